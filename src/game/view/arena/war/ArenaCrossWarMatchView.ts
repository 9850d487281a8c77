/** Whom the player meets in the war: after a while of searching the opponent comes in, and the fight begins. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl, battles, carbon, heroes, login, player } from '#core/features';
import { listen } from '#core/news';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { BattleConst } from '#data/const/BattleConst';
import { farName } from '#data/const/farName';
import { clock, ease, stopTweens, tween } from '#engine';
import type { RoleCard } from '#game/model/PlayerModel';
import { isRobot } from '#game/view/common/rows/people';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { campImage } from './warCamps.ts';

type SidePart = Skins['ArenaCrossWarMatchSkin']['ownGrp'];

/** Milliseconds: of the search, of the opponent's way in, until the fight may begin, and until it does. */
const SEARCH = 3000;
const SLIDE = 500;
const TO_BUTTON = 1000;
/**
 * Counted from the moment the opponent is revealed, while TO_BUTTON counts from the end of the
 * slide. After opening, the reveal comes at 3000 ms, the versus sign at 3500, the button at 4500
 * and the fight by itself at about 7500, which leaves some three seconds for a tap.
 */
const TO_FIGHT = 4500;
/** Where the opponent waits. */
const OFF_SCREEN = 1500;
const [SEARCHING, FOUND] = ['寻找对手', '狭路相逢'];
const HOP = { height: 30, time: 100, pause: 500 };

/**
 * Merges the parts of the skin into the class as typed fields. This gives types only; the
 * constructor has to set skinName before it touches a part.
 */
export interface ArenaCrossWarMatchView extends Skin<'ArenaCrossWarMatchSkin'> {}
/**
 * Runs as a chain: onOpen shows the search, a timer calls revealOpponent, the end of the slide
 * calls showVersus, and either the button or tick calls startFight. The match itself is read from
 * carbon() and must already be there when the view opens.
 */
export class ArenaCrossWarMatchView extends BaseView {
  override closeOnMask = false;

  private readonly ownFigure = new HeroAnim();
  private readonly enemyFigure = new HeroAnim();
  private readonly enemyX: number;
  /** When the fight begins by itself; 0 before and after. */
  private deadline = 0;
  /**
   * All that after() has started, including timers that have already run, so that onExit can
   * cancel whatever is still waiting.
   */
  private timers: (number | null)[] = [];

  constructor() {
    super();
    this.skinName = 'ArenaCrossWarMatchSkin';
    // The resting place from the skin, kept before onOpen moves the group off the screen; the
    // slide ends here.
    this.enemyX = this.enemyGrp.x;
    this.ownGrp.figureGrp.addChild(this.ownFigure);
    this.enemyGrp.figureGrp.addChild(this.enemyFigure);
    UIUtil.onTap(this.fightBtn, this.startFight, this);
    listen(this, { [MessageConst.PLAYER_SPECIA_UPDATE]: this.onRoleCard });
  }

  /**
   * Cancelling the timers also ends the hopping of the dots, which otherwise starts itself anew,
   * and keeps a pending reveal from happening after the view has gone.
   */
  override onExit(): void {
    for (const timer of this.timers) clock.cancel(timer);
    this.timers = [];
    this.ownFigure.release();
    this.enemyFigure.release();
  }

  override onOpen(): void {
    const { crossWarLevel, crossWarOpponentLevel, crossWarOpponentName } = carbon();
    this.ownGrp.nameLbl.text = farName({ name: player().roleName, serverId: login().selectedServer });
    this.ownGrp.campImg.source = campImage(crossWarLevel);
    this.enemyGrp.nameLbl.text = crossWarOpponentName;
    this.enemyGrp.campImg.source = campImage(crossWarOpponentLevel);
    // Set before the reveal, since the slide starts from wherever the group is then.
    this.enemyGrp.x = OFF_SCREEN;
    this.versusImg.visible = this.fightBtn.visible = false;
    this.dotGrp.visible = this.unknownImg.visible = true;
    this.titleLbl.text = SEARCHING;
    this.timeLbl.text = '';
    this.deadline = 0;
    this.showBoth();
    this.bounceDots();
    this.after(SEARCH, () => this.revealOpponent());
  }

  override tick(): void {
    if (!this.deadline) return;
    // Held at 0, so a late tick does not show a negative time. The seconds are rounded down: 4500
    // ms left reads 4, and 999 ms reads 0 shortly before the fight starts.
    const left = Math.max(0, this.deadline - Util.serverNow());
    this.timeLbl.text = `开战倒计时 ${Math.floor(left / 1000)}`;
    if (left === 0) this.startFight();
  }

  private after(time: number, act: () => void): void {
    this.timers.push(clock.after(time, act));
  }

  // ---- who they are

  private showBoth(): void {
    const { chModelId, shownFigure } = heroes();
    showSide(this.ownGrp, this.ownFigure, chModelId, shownFigure);
    const model = carbon();
    const { crossWarOpponentId: id, crossWarOpponentFigureClass: enemyClass } = model;
    const plain = UIUtil.roleModelId(model.crossWarOpponentFigureKind, enemyClass);
    // A robot is drawn at once from what the match tells of it. For a real player the looks are
    // requested, with the server taken from the name, and onRoleCard draws them when they arrive.
    if (!isRobot(id)) player().requestRoleCard(id, Number(ToolUtil.serverPart(model.crossWarOpponentName)));
    else showSide(this.enemyGrp, this.enemyFigure, model.crossWarOpponentLook, plain);
  }

  /**
   * Cards of other players come by the same message, so the id is compared with the opponent's.
   * Missing model ids count as 0.
   */
  private onRoleCard({ ch_model_id = 0, face_model_id = 0, rid }: Partial<RoleCard>): void {
    if (rid === carbon().crossWarOpponentId)
      showSide(this.enemyGrp, this.enemyFigure, ch_model_id, face_model_id);
  }

  // ---- the scene

  private bounceDots(): void {
    const { children: dots } = this.dotGrp;
    for (const [i, dot] of dots.entries()) {
      // Each child of dotGrp is itself a group, and its first child is the mark that hops. The hop
      // is therefore measured from 0 inside that group.
      const [mark] = (dot as SidePart).children;
      if (!mark) continue;
      stopTweens(mark);
      mark.y = 0;
      tween(mark)
        .wait(HOP.time * i)
        .to({ y: -HOP.height }, HOP.time)
        .to({ y: 0 }, HOP.time);
    }
    // The next round waits until the last dot has landed. With three dots the last one lands at
    // 400 ms and the round repeats at 800. It goes on until showVersus hides the group.
    this.after(HOP.time * dots.length + HOP.pause, () => {
      if (this.dotGrp.visible) this.bounceDots();
    });
  }

  private revealOpponent(): void {
    this.unknownImg.visible = false;
    this.titleLbl.text = FOUND;
    tween(this.enemyGrp)
      .to({ x: this.enemyX }, SLIDE, ease.quadOut)
      .call(() => this.showVersus());
    // Measured in server time, as tick compares it. Calling tick right away shows the countdown
    // without waiting for the next one.
    this.deadline = Util.serverNow() + TO_FIGHT;
    this.tick();
  }

  private showVersus(): void {
    this.dotGrp.visible = false;
    this.versusImg.visible = true;
    this.versusImg.scaleX = 2.5;
    this.versusImg.scaleY = 2.5;
    tween(this.versusImg).to({ scaleX: 0.9, scaleY: 0.9 }, 200, ease.quadOut);
    this.after(TO_BUTTON, () => {
      this.fightBtn.visible = true;
    });
  }

  /**
   * Reached by the tap or by the countdown. Clearing the deadline first keeps tick from starting
   * the fight again.
   */
  private startFight(): void {
    this.deadline = 0;
    this.timeLbl.text = '';
    const model = carbon();
    // Copied out before the model forgets the match, because the request below still needs all
    // three.
    const { crossWarMatchId, crossWarOpponentId, crossWarOpponentName } = model;
    this.close();
    // Without a match id the view just closes and no challenge is sent.
    if (!crossWarMatchId) return;
    model.forgetCrossWarMatch();
    battles().rememberOpponentServer(crossWarOpponentId, Number(ToolUtil.serverPart(crossWarOpponentName)));
    battleCtrl().challenge(BattleConst.BATTLE_TYPE.AncientBattle, crossWarMatchId, {
      back: ['CARBON_WIN', 'ARENA_MAIN_VIEW', 'ARENA_CROSS_WAR_VIEW'],
      opponent: crossWarOpponentName,
    });
  }
}

/**
 * Draws one side. A look without a config row hides the look image, but the figure is played in
 * either case.
 */
function showSide({ lookImg }: SidePart, figure: HeroAnim, lookId: number, figureId: number | string): void {
  const look = heroes().getLookConfig(lookId);
  lookImg.visible = look !== undefined;
  if (look) {
    lookImg.source = look.image ?? '';
    lookImg.scaleX = look.scale ?? 1;
    lookImg.scaleY = look.scale ?? 1;
  }
  figure.playFigure(figureId);
}
