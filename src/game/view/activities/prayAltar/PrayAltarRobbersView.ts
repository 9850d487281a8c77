/** The chase after the robber: for some seconds the player taps as fast as possible, and what he drops is the player's. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl, items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { ArtConst } from '#data/const/ArtConst';
import { PrayAltarConst } from '#data/const/PrayAltarConst';
import { PARAMETER } from '#data/const/parameters';
import { SECOND } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import { assets, clock, FrameClip, tween } from '#engine';
import { CostItem3Renderer } from '../../common/cells/CostItem3Renderer.ts';
import { AltarRobber } from './AltarRobber.ts';
import { leaveWithAltar } from './altarTexts.ts';

/**
 * Runs the chase as a chain of steps: startRound plays the intro, beginRound starts the clock,
 * update counts down and lets the robber fall, and endRound sends the number of taps after a short
 * rest. The loot comes back by a message to onLoot. Two fields guard the chain: isBusy holds from
 * the start button to endRound, while roundStart is set only as long as taps count.
 */
const { ACTION, SKELETON_DATA } = ArtConst;
const { FLIGHT, LOOT_CLIP } = PrayAltarConst;
const { ROB } = ActivityConst.PRAY_ALTAR_ITEM;
const RULE = 245;
/** The robber lies on the ground so long before he drops what he has. */
const REST = 1000;
const FLIGHTS = 30 * SECOND;
/** Points beside the middle from which the band and its word come, and to which they go. */
const [FAR, WORD_FAR] = [700, 600];
const [READY, GO] = ['大盗现身', '开始缉盗！'];

export interface PrayAltarRobbersView extends Skin<'PrayAltarRobbersSkin'> {}
export class PrayAltarRobbersView extends BaseView {
  private readonly robber: AltarRobber;
  /**
   * Only a starting value; onEnter replaces it with the parameter.
   */
  private roundTime = 5 * SECOND;
  /** 0 between two rounds. */
  private roundStart = 0;
  private taps = 0;
  private isBusy = false;
  /**
   * The repeated flight and the end of each round, gathered so that onExit can cancel them and
   * none fires on a view that was left.
   */
  private timers: number[] = [];

  constructor() {
    super();
    this.skinName = 'PrayAltarRobbersSkin';
    this.hasMask = false;
    this.robber = new AltarRobber(this.targetGrp.figureGrp);
    const { footGrp, sideGrp, topGrp } = this;
    footGrp.costList.itemRenderer = CostItem3Renderer;
    const { viewer } = GameGlobal;
    UIUtil.onTap(topGrp.closeBtn, this.close, this);
    UIUtil.onTap(topGrp.ruleBtn, () => Util.showRuleText(RULE));
    UIUtil.onTap(sideGrp.logBtn, () => viewer.open('PRAY_ALTAR_LOG_VIEW'));
    UIUtil.onTap(sideGrp.sourceBtn, () => viewer.open('PRAY_ALTAR_GET_ROBBERS_VIEW'));
    UIUtil.onTap(footGrp.startBtn, this.startRound, this);
    // Counts when the finger goes down, without waiting for it to lift, which suits fast tapping.
    this.targetGrp.on('touchBegin', this.hit, this);
    keepFresh(this, this.showCost);
    leaveWithAltar(this);
    listen(this, { [MessageConst.PRAY_ALTAR_ROBBERS_REWARD]: this.onLoot });
  }

  override applySafeArea(): void {
    if (GameGlobal.hasTopInset) this.topGrp.top = GameGlobal.topInset;
  }

  override onEnter(): void {
    this.fitStage();
    this.roundTime = SECOND * ConfigUtil.getParam(PARAMETER.ALTAR_ROUND_TIME, 0);
    this.introGrp.visible = false;
    this.robber.appear();
    this.showLoot();
    this.letFly();
    this.timers = [clock.every(FLIGHTS, this.letFly, this)];
    tween(this.roundGrp.hintGrp, { loop: true })
      .to({ scaleX: 0.8, scaleY: 0.8 }, 200)
      .to({ scaleX: 1, scaleY: 1 }, 200);
    // Brings the view to its state between rounds: the buttons shown, the round's own parts hidden
    // and the figure at its plain size.
    this.setPlaying(false);
  }

  override onExit(): void {
    for (const timer of this.timers) clock.cancel(timer);
    this.robber.leave();
    // The children are copied first, so that taking clips away does not upset the loop over them.
    for (const place of this.lootPlaces)
      for (const clip of [...place.children]) Util.removeMovieClip(clip as FrameClip);
  }

  override onOpen(): void {
    this.showCost();
  }

  // ---- what glitters and flies around him

  private get lootPlaces() {
    const { lootGrp11, lootGrp12, lootGrp21, lootGrp22, lootGrp31, lootGrp32 } = this.sceneGrp;
    return [lootGrp11, lootGrp12, lootGrp21, lootGrp22, lootGrp31, lootGrp32];
  }

  private showLoot(): void {
    for (const [i, place] of this.lootPlaces.entries()) {
      const clip = place.addChild(new FrameClip());
      // Two neighbouring places share a clip: places 0 and 1 take number 1, places 2 and 3 number
      // 2, places 4 and 5 number 3. The order in lootPlaces has to keep these pairs together.
      Util.loadMovieClip(this, clip, `${LOOT_CLIP}${Math.floor(i / 2) + 1}`, () =>
        clip.play(ACTION.PLAY, -1),
      );
    }
  }

  private letFly(): void {
    const { theme = '' } = activities().getActivityConfig(activities().getPrayAltar()?.actId ?? 0) ?? {};
    const name = FLIGHT + theme;
    // A theme may have no flight of its own loaded; then nothing flies this time, and the next
    // turn of the timer looks again.
    if (!assets.has(name + SKELETON_DATA)) return;
    Util.playSkeletonOnce(name, '1', this.sceneGrp.flightGrp1);
    Util.playSkeletonOnce(name, '2', this.sceneGrp.flightGrp2);
  }

  // ---- a round

  private setPlaying(isPlaying: boolean): void {
    // Sets the guard together with what is visible, so the start button is back exactly when a new
    // round may begin.
    this.isBusy = isPlaying;
    const { footGrp, sideGrp, topGrp } = this;
    for (const part of [footGrp, sideGrp, topGrp]) part.visible = !isPlaying;
    this.roundGrp.visible = isPlaying;
    this.targetGrp.figureGrp.scaleX = this.targetGrp.figureGrp.scaleY = isPlaying ? 1.3 : 1;
  }

  private startRound(): void {
    if (this.isBusy) return;
    // Without the item the player is led to where it can be had, and no round starts.
    if (!items().hasEnough(ROB, 1, true)) {
      GameGlobal.viewer.open('PRAY_ALTAR_GET_ROBBERS_VIEW');
      return;
    }
    // Set here already, because setPlaying(true) comes only after the intro, and a second tap
    // during it would start another.
    this.isBusy = true;
    const { bandImg, wordLbl } = this.introGrp;
    this.introGrp.visible = true;
    // Everything is put back to its start, since an earlier intro leaves the band at 700 on the
    // far side and the word at five times its size.
    bandImg.centerX = -FAR;
    wordLbl.centerX = -WORD_FAR;
    wordLbl.scaleX = wordLbl.scaleY = 1;
    wordLbl.text = READY;
    tween(bandImg).wait(50).to({ centerX: 0 }, 200).wait(300).to({ centerX: FAR }, 200);
    // The first word passes in 700 milliseconds, and after 100 more the second one appears in the
    // middle. The whole takes 1600, and its last step begins the round, so a change of these times
    // moves the start as well.
    tween(wordLbl)
      .to({ centerX: 0 }, 200)
      .wait(300)
      .to({ centerX: WORD_FAR }, 200)
      .wait(100)
      .call(() => {
        wordLbl.text = GO;
      })
      .set({ centerX: 0, scaleX: 1.5, scaleY: 1.5 })
      .to({ scaleX: 0.8, scaleY: 0.8 }, 100)
      .to({ scaleX: 1, scaleY: 1 }, 100)
      .wait(500)
      .to({ scaleX: 5, scaleY: 5 }, 100)
      .call(() => this.beginRound());
  }

  private beginRound(): void {
    this.introGrp.visible = false;
    this.taps = 0;
    this.showTaps();
    this.roundStart = Util.serverNow();
    this.setPlaying(true);
    // Called at once, so that the label does not show the time of an earlier round until the next
    // update.
    this.update();
  }

  /** The time is the server's, so that a hidden page does not make a round longer. */
  override update(): void {
    if (!this.roundStart) return;
    const left = this.roundStart + this.roundTime - Util.serverNow();
    if (left > 0) {
      // Rounded up: with 2.5 seconds left it says 3, and it never shows 0 while taps still count.
      this.roundGrp.timeLbl.text = `${Math.ceil(left / SECOND)}`;
      return;
    }
    // Cleared before the fall, which ends the counting of taps and keeps the next update from
    // ending the same round twice. isBusy stays set until endRound.
    this.roundStart = 0;
    this.robber.fall();
    this.timers.push(clock.after(REST, this.endRound, this));
  }

  private hit(): void {
    // The target can be touched between rounds and during the intro too; such touches do not
    // count.
    if (!this.roundStart) return;
    this.taps++;
    this.showTaps();
    this.robber.hit();
  }

  private showTaps(): void {
    this.roundGrp.tapsLbl.text = `连击 ${this.taps}`;
  }

  private endRound(): void {
    this.setPlaying(false);
    this.robber.idle();
    // Sent for each finished round, even with 0 taps.
    activityCtrl().prayAltarRob(this.taps);
  }

  // ---- news

  private showCost(): void {
    const { costList, startBtn } = this.footGrp;
    // Governs only how the button looks here; startRound checks the item itself.
    const canStart = activities().hasPrayAltarRobItem();
    costList.items = [[ROB, 1]];
    UIUtil.setGray(startBtn, !canStart);
    UIUtil.setRedDot(startBtn, canStart, -5, -5);
  }

  private onLoot(rewards: readonly ItemCount[], luckId: number): void {
    // A round may bring no items, and then no reward view opens. The lucky number is told either
    // way.
    if (rewards.length > 0) GameGlobal.viewer.open('GET_REWARDS', rewards);
    GameGlobal.tips.say(`获得福号 ${luckId}`);
  }
}
