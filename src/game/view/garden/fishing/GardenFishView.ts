/** Fishing in the garden: the line is cast, something bites or not, and the player may let it go on by itself. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { garden, gardenCtrl, heroes, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, whenConnectionEnds } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { GardenConst } from '#data/const/GardenConst';
import { BAIT, SCALES } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { SHOP } from '#data/const/shops';
import type { ValueOf } from '#data/const/ValueOf';
import { type Armature, clock, Image, type NodeEvent, stopTweens, tween } from '#engine';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { CatalogueEntry } from '#game/model/GardenModel';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { type AutoSettings, isKept } from './catches.ts';
import { fishPicture, fishRow } from './fishFacts.ts';

/**
 * Runs a cast as a chain of rod animations, with the server's answer in the middle. startCast
 * throws the line, the end of the throw leads to waitForBite, and a moment later the request goes
 * out. News or a failure then calls reelIn, and the end of the last animation calls endCast, which
 * shows the catch, tells that there is none, or goes on by itself. fishState tells the animation
 * handler which step comes next, while castInProgress and isAsked tell the message handlers
 * whether news can be an answer.
 */
const RULE = 251;
/** Of the bowls, from which on fishing can go on by itself. */
const AUTO_LEVEL = 2;
/** Milliseconds: from the splash to the request, and for a turn of the sign. */
const PATIENCE = 1000;
const TURN = 3000;
/** The fish hangs by its mouth. */
const FISH = { pivotX: 30, pivotY: 84, scale: 0.6, turn: 90 };

/** Where rods are held. */
const GRIP = { x: 203, y: 36 };

const { CS_GARDEN_FISH_OP, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;
const { FISHING } = ArtConst;
const { FISHING_ACT, FISHING_FAIL, FISHING_STATE: STATE } = GardenConst;

export interface GardenFishView extends Skin<'GardenFishSkin'> {}
export class GardenFishView extends BaseView {
  override hasMask = false;

  /**
   * Goes from NONE through THROW, WAIT, GET and RESULT back to NONE. A refusal leads from WAIT
   * straight to NONE.
   */
  private fishState: ValueOf<typeof STATE> = STATE.NONE;
  /**
   * True from startCast to resetCast. It keeps a second cast from starting and decides how onNews
   * takes what it hears.
   */
  private castInProgress = false;
  /** The server knows of the cast, so what it tells next is the answer. */
  private isAsked = false;
  private autoFishing = false;
  private autoSettings: AutoSettings = {};
  /** The rule has just sold the catch. */
  private autoSold = false;
  /**
   * Set by onFail, cleared by the next cast, and read by tipNothing once the line is in.
   */
  private resultCode = 0;
  /**
   * The rod last asked for, set before its figure has arrived, so that a late figure of another
   * rod can be told apart.
   */
  private loadedRod = 0;
  private rod: Armature | null = null;
  /** As it was before the catch. */
  private catalogueSnapshot: readonly CatalogueEntry[] = [];
  private readonly fishImg = new Image();
  private readonly angler = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'GardenFishSkin';
    const { viewer } = GameGlobal;
    const { bookBtn, bowlBtn, mapBtn, rodBtn, shopBtn } = this.sideGrp;
    UIUtil.onTap(this.topGrp.ruleBtn, () => Util.showRuleText(RULE, this.topGrp.titleLbl.text));
    UIUtil.onTap(this.topGrp.baitGrp.iconImg, () => Util.showItemInfo(BAIT));
    UIUtil.onTap(this.topGrp.scaleGrp.iconImg, () => Util.showItemInfo(SCALES));
    UIUtil.onTap(mapBtn, () => viewer.open('GARDEN_MAP_LIST_VIEW'));
    UIUtil.onTap(shopBtn, () => viewer.open('GARDEN_SHOP_VIEW', SHOP.WATERSIDE));
    UIUtil.onTap(rodBtn, () => viewer.open('GARDEN_FISH_POD_VIEW'));
    UIUtil.onTap(bowlBtn, () => viewer.open('GARDEN_FISH_BOWL_VIEW'));
    UIUtil.onTap(bookBtn, () => viewer.open('GARDEN_FISH_IMAGE_VIEW'));
    UIUtil.onTap(this.footGrp.castBtn, this.startCast, this);
    UIUtil.onTap(this.footGrp.autoBtn, this.onAutoTap, this);
    this.figureGrp.addChild(this.angler);
    this.fishImg.pivotX = FISH.pivotX;
    this.fishImg.pivotY = FISH.pivotY;
    this.fishImg.scaleX = this.fishImg.scaleY = FISH.scale;
    listen(this, {
      [MessageConst.GARDEN_INFO_UPDATE]: waters => this.onNews(waters !== undefined),
      [MessageConst.GARDEN_FISH_FAIL]: this.onFail,
      [MessageConst.PACKAGE_DATA_CHANGE]: this.refreshCounts,
      [MessageConst.GARDEN_FISH_SELL_REWARD]: sold => {
        // The sender may pass a function to learn whether the rule made the sale. The flag holds
        // from the sale in endCast until onNews clears it.
        if (typeof sold === 'function') sold(this.autoSold);
      },
      ...whenConnectionEnds(this.onRefused),
    });
  }

  override applySafeArea(): void {
    // The inset is added to the top each part has: 20 with an inset of 44 becomes 64.
    if (!GameGlobal.hasTopInset) return;
    for (const part of [this.topGrp, this.sideGrp]) part.top = (part.top ?? 0) + GameGlobal.topInset;
  }

  override onEnter(): void {
    this.fitStage();
    GameGlobal.socket.addListener(
      SC_SYS_ERROR,
      ({ code, request }) => {
        // Errors of other requests don't touch the cast.
        if (code !== 0 && request === CS_GARDEN_FISH_OP) this.onRefused();
      },
      this,
    );
  }

  override onOpen(): void {
    // Comes before showCaughtFish, which passes the snapshot on to the window of the catch.
    this.catalogueSnapshot = garden().fishCatalogue();
    this.angler.playFigure(heroes().faceModelId, () => this.takeRod());
    this.refreshCounts();
    this.loadRodFigure();
    this.refreshButtons(5);
    this.showCaughtFish();
  }

  override onExit(): void {
    this.rod = Util.removeSkeleton(this.rod);
    this.angler.release();
  }

  /** The fish follows the hook. */
  override update(): void {
    // Nothing moves unless the fish hangs in the rod's group and a rod is loaded.
    const place = this.fishImg.parent && this.rod?.slotPlace(FISHING.HOOK);
    if (!place) return;
    this.fishImg.x = place.x;
    this.fishImg.y = place.y;
    this.fishImg.rotation = place.rotation + FISH.turn;
  }

  private refreshCounts(): void {
    const { baitGrp, scaleGrp } = this.topGrp;
    baitGrp.countLbl.text = Util.formatDecimalUnits(items().getItemCount(BAIT));
    scaleGrp.countLbl.text = Util.formatDecimalUnits(items().getItemCount(SCALES));
    showBarrier(this.footGrp.castBtn, () => barrierToSpend([BAIT, 1]));
  }

  /** The dots stand so many points below the upper edge. */
  private refreshButtons(top: number): void {
    const { bookBtn, bowlBtn } = this.sideGrp;
    // This only greys the button; onAutoTap checks the level itself and tells the player what is
    // needed.
    UIUtil.setGray(this.footGrp.autoBtn, garden().bowlLevel() < AUTO_LEVEL);
    UIUtil.setRedDot(bowlBtn, garden().canUpgradeBowl(), top, 5);
    UIUtil.setRedDot(bookBtn, garden().hasUnclaimedFishReward(), top, 5);
  }

  // ---- the rod

  private takeRod(): void {
    const hand = this.angler.emptyHand();
    if (!hand) return;
    const { figureGrp, rodGrp } = this;
    // Moves the group so that the grip lies in the hand, whatever the two scales are. With the
    // figure's centre at 0, both scales at 1 and the hand at x 100, the centre goes to 100 - 203 =
    // -103.
    rodGrp.centerX = (figureGrp.centerX ?? 0) + hand.x * figureGrp.scaleX - GRIP.x * rodGrp.scaleX;
    rodGrp.centerY = (figureGrp.centerY ?? 0) + hand.y * figureGrp.scaleY - GRIP.y * rodGrp.scaleY;
  }

  private loadRodFigure(): void {
    const rod = garden().currentRod();
    // Also called on news between casts, so an unchanged rod must not be loaded again.
    if (rod === this.loadedRod) return;
    this.loadedRod = rod;
    this.rod = Util.removeSkeleton(this.rod);
    Util.loadSkeleton(ArtConst.GARDEN_ROD + rod, armature => {
      // Loading takes time: if the view has left the stage or another rod was asked for meanwhile,
      // this figure is dropped.
      if (!this.stage || this.loadedRod !== rod) {
        Util.removeSkeleton(armature);
        return;
      }
      this.rod = this.rodGrp.addChild(armature);
      armature.on('complete', this.onAnimationComplete, this);
      armature.on('frameEvent', this.onFrameEvent, this);
      armature.play(FISHING.IDLE, -1);
    });
  }

  private startCast(): void {
    // Checked before anything else, so that running out of bait also ends the fishing that goes on
    // by itself.
    if (!items().hasEnough(BAIT, 1, true)) {
      if (this.autoFishing) this.setAutoFishing(false);
      return;
    }
    // Without a rod no animation would ever complete, and the cast would never end.
    if (this.castInProgress || !this.rod) return;
    this.castInProgress = true;
    this.isAsked = false;
    this.resultCode = 0;
    this.promptGrp.visible = false;
    this.footGrp.castBtn.enabled = false;
    this.fishState = STATE.THROW;
    this.rod.play(FISHING.THROW, 1);
  }

  private onAnimationComplete(): void {
    // WAIT and NONE have no branch, so the ends of their looping animations change nothing.
    if (this.fishState === STATE.THROW) this.waitForBite();
    else if (this.fishState === STATE.GET) {
      this.fishState = STATE.RESULT;
      this.rod?.play(FISHING.RESULT, 1);
    } else if (this.fishState === STATE.RESULT) this.endCast();
  }

  /** The request goes out even if the player leaves meanwhile: the catch waits for his return. */
  private waitForBite(): void {
    this.fishState = STATE.WAIT;
    this.rod?.play(FISHING.WAIT, -1);
    clock.after(PATIENCE, () => {
      // Set just before the request: news that comes during the throw or the pause belongs to
      // something else and must not reel in.
      this.isAsked = true;
      gardenCtrl().fishingOp(FISHING_ACT.CAST);
    });
  }

  /** Something else waits, or the connection has gone: the line comes in, with what the last cast has caught. */
  private onRefused(): void {
    // Only a cast that waits for its answer can be refused; in any other step this does nothing.
    if (this.fishState !== STATE.WAIT || !this.isAsked) return;
    this.setAutoFishing(false);
    this.resetCast();
    this.showCaughtFish();
  }

  private reelIn(): void {
    // News and a failure may both arrive for one cast. The first one moves the state on, and the
    // second finds it changed.
    if (this.fishState !== STATE.WAIT) return;
    this.fishState = STATE.GET;
    this.rod?.play(FISHING.REEL, 1);
  }

  private onFrameEvent({ data }: NodeEvent<string>): void {
    const fish = garden().hookedFish();
    const row = fish && fishRow(fish.id);
    // Only the frame event that calls for the fish counts. With nothing on the hook the line comes
    // up bare.
    if (data !== FISHING.FISH || !row) return;
    this.fishImg.source = fishPicture(row);
    this.rodGrp.addChild(this.fishImg);
  }

  /**
   * Undoes what startCast did to the buttons and the state, but leaves resultCode, which
   * tipNothing still reads afterwards.
   */
  private resetCast(): void {
    this.castInProgress = false;
    this.promptGrp.visible = true;
    this.footGrp.castBtn.enabled = true;
    this.fishState = STATE.NONE;
    this.rod?.play(FISHING.IDLE, -1);
    this.fishImg.removeFromParent();
  }

  private endCast(): void {
    // Has to come first, since startCast below returns at once while a cast is in progress.
    this.resetCast();
    const fish = garden().hookedFish();
    if (this.autoFishing && !fish) {
      this.tipNothing();
      this.startCast();
      return;
    }
    const row = fish && fishRow(fish.id);
    if (this.autoFishing && fish && row) {
      // The older catalogue matters here: if the new one already held this catch as the record,
      // 800 would be compared with 800 and never count as heavier.
      if (!isKept(fish, row.quality, this.catalogueSnapshot, this.autoSettings)) {
        // The next cast isn't started here. The flag lets onNews start it when news of the waters
        // follows the sale.
        this.autoSold = true;
        gardenCtrl().fishingOp(FISHING_ACT.SELL);
        return;
      }
      // A catch worth keeping ends the automatic run, and the player decides in the window that
      // opens.
      this.setAutoFishing(false);
    }
    if (fish) this.showCaughtFish();
    else this.tipNothing();
    // Renewed only after the window was given the old one, so the next catch is compared with a
    // catalogue that includes this one.
    this.catalogueSnapshot = garden().fishCatalogue();
  }

  private showCaughtFish(): void {
    const fish = garden().hookedFish();
    if (fish) GameGlobal.viewer.open('GARDEN_FISH_GET_VIEW', fish.id, fish.weight, this.catalogueSnapshot);
  }

  private tipNothing(): void {
    const isEmpty = this.resultCode === FISHING_FAIL.NONE;
    GameGlobal.tips.say(isEmpty ? '鱼儿没有上钩' : '鱼太重，挣脱了鱼钩');
  }

  // ---- what the server tells

  /** News of the maps are no answer to a cast. */
  private onNews(isOfWaters: boolean): void {
    // During a cast, news can only reel in. After a sale by the rule it starts the next cast, and
    // otherwise it may bring a changed rod or a waiting catch.
    if (this.castInProgress) {
      if (isOfWaters && this.isAsked) this.reelIn();
    } else if (this.autoSold && isOfWaters) {
      // Cleared before the new cast, so that one sale starts no more than one.
      this.autoSold = false;
      this.catalogueSnapshot = garden().fishCatalogue();
      this.startCast();
    } else {
      this.loadRodFigure();
      // Of a cast before the player left.
      if (isOfWaters && !GameGlobal.viewer.getView('GARDEN_FISH_GET_VIEW')) this.showCaughtFish();
    }
    this.refreshButtons(10);
  }

  private onFail(code: number): void {
    if (!this.castInProgress) return;
    // Kept for the tip in endCast, since the line is reeled in first.
    this.resultCode = code;
    this.reelIn();
  }

  // ---- by itself

  private onAutoTap(): void {
    const { tips, viewer } = GameGlobal;
    if (garden().bowlLevel() < AUTO_LEVEL) tips.refuse('鱼缸升至2级后开启自动垂钓');
    else if (this.autoFishing) this.setAutoFishing(false);
    else
      viewer.open('GARDEN_FISH_AUTO_SET_VIEW', (settings: AutoSettings) => {
        // Stored before the start, because the casts that follow are judged by these settings.
        this.autoSettings = settings;
        this.setAutoFishing(true);
      });
  }

  /**
   * Turning it off leaves a cast under way to finish. Turning it on during one starts no second
   * cast, and endCast carries on from there.
   */
  private setAutoFishing(on: boolean): void {
    this.autoFishing = on;
    const { textLbl, turnImg } = this.autoParts;
    textLbl.text = on ? '停止垂钓' : getText('AUTO_FISHING');
    // Stops the sign in both cases, so that two turns never run at once.
    stopTweens(turnImg);
    if (!on) return;
    // Begins before startCast, which calls back with false if the bait is gone and then has to
    // find this turn to stop it. Counting from the present angle avoids a jump.
    tween(turnImg, { loop: true }).to({ rotation: turnImg.rotation + 360 }, TURN);
    this.startCast();
  }

  private get autoParts() {
    return this.footGrp.autoBtn as unknown as Skin<'GardenAutoButton'>;
  }
}
