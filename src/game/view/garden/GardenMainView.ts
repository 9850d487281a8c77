/** The garden: the player walks over one of its maps and finds there what can be gathered, opened and traded. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { garden, gardenCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LogUtil } from '#core/utils/LogUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { GardenConst } from '#data/const/GardenConst';
import { DEW, GARDEN_KEY } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { SHOP as SHOPS } from '#data/const/shops';
import type { RowOf } from '#data/tables/Tables';
import { clock, FrameClip, type MapObject, stopTweens, tween } from '#engine';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import type { Point } from '../common/map/steps.ts';
import { barrierToBuyPower, buyPower } from './buyPower.ts';
import { dropItems } from './map/dropItems.ts';
import { GardenGround } from './map/GardenGround.ts';
import { GardenThings } from './map/GardenThings.ts';
import { GardenWalk } from './map/GardenWalk.ts';
import { lastPlace } from './map/lastPlace.ts';
import { loadGardenMap } from './map/loadGardenMap.ts';

const RULE = 250;

/** Milliseconds. */
const LOADING = { most: 20_000, step: 1000, steps: 9 };
/**
 * Milliseconds between two savings of the place while the figure walks.
 */
const SAVE_AFTER = 2000;
const APPEARS = { after: 500, time: 1000, frameRate: 7, scale: 1.2 };
/** After the player's blow begins. */
const BLOW_LANDS = 300;
/** So many frames of walking between two looks at what is near. */
const LOOK_AFTER = 10;
const DOT = 10;

const { BOX, ENTER_MAP, FISHING, ITEM, OPEN_FOG, SHOP } = GardenConst.CELL_KIND;

export interface GardenMainView extends Skin<'GardenMainSkin'> {}
export class GardenMainView extends BaseView {
  override hasMask = false;

  /**
   * Set as soon as a map begins to load, not when it is ready. A load that ends late compares
   * itself with this number.
   */
  private shownMap = 0;
  /**
   * Null from the clearing of one map until the next is ready.
   */
  private ground: GardenGround | null = null;
  private readonly walk: GardenWalk;
  private readonly things = new GardenThings();
  private clip: FrameClip | null = null;

  /**
   * The thing last acted on. Neither the drops nor the update that follow name it, so `onDrops`
   * and `refresh` find it through this.
   */
  private lastEvent = 0;
  /**
   * Begins at the present amount, so that the first look at the purse does not announce all of it
   * as a gain.
   */
  private lastPower = garden().powerAmount();
  private steps = 0;
  private savedAt = 0;
  private loadingTimer = 0;
  /**
   * Asks that the fishing window be opened once the next map is ready.
   */
  private fishesNext = false;

  constructor() {
    super();
    this.skinName = 'GardenMainSkin';
    this.walk = new GardenWalk(this, () => this.onStep());
    const { viewer } = GameGlobal;
    const { dewGrp, keyGrp, powerGrp, ruleBtn } = this.topGrp;
    UIUtil.onTap(ruleBtn, () => Util.showRuleText(RULE, this.topGrp.titleLbl.text));
    UIUtil.onTap(powerGrp.addBtn, () => buyPower());
    keepBarrier(powerGrp.addBtn, barrierToBuyPower);
    UIUtil.onTap(keyGrp.addBtn, () => {
      if (!GameGlobal.settings.restricted) viewer.open('GARDEN_BUY_VIEW', GardenConst.ITEM_KIND.KEY);
    });
    UIUtil.onTap(keyGrp.iconImg, () => Util.showItemInfo(GARDEN_KEY));
    UIUtil.onTap(dewGrp.iconImg, () => Util.showItemInfo(DEW));
    UIUtil.onTap(this.sideGrp.mapBtn, () => viewer.open('GARDEN_MAP_VIEW'));
    UIUtil.onTap(this.sideGrp.taskBtn, () => viewer.open('GARDEN_TASK_VIEW', this.shownMap));
    UIUtil.onTap(this.sideGrp.makeBtn, () => viewer.open('GARDEN_MAKE_VIEW'));
    UIUtil.onTap(this.sideGrp.fishBtn, this.openFishing, this);
    listen(this, {
      [MessageConst.GARDEN_INFO_UPDATE]: this.refresh,
      [MessageConst.PACKAGE_DATA_CHANGE]: this.refresh,
      [MessageConst.GARDEN_EVENT_OP]: this.act,
      [MessageConst.GARDEN_DROP_ITEMS]: this.onDrops,
      [MessageConst.GARDEN_EVENT_RESET]: event => {
        // The thing may no longer stand on the map when the message comes, hence the optional
        // call.
        if (typeof event === 'number') this.things.signOf(event)?.refreshDisplay();
      },
      [MessageConst.GARDEN_SWITCH_FISH_MAP]: map => {
        // Raised before the switch is asked for, so it is already set when the new map arrives.
        this.fishesNext = true;
        gardenCtrl().switchMap(map);
      },
    });
  }

  override applySafeArea(): void {
    if (GameGlobal.hasTopInset) {
      for (const part of [this.topGrp, this.sideGrp]) part.top = (part.top ?? 0) + GameGlobal.topInset;
    }
  }

  override onEnter(): void {
    this.fitStage();
    this.arrowImg.visible = false;
    // Hidden at first; refreshFishing takes a hidden button as the sign that fishing was not open
    // until now.
    this.sideGrp.fishBtn.visible = false;
    this.walk.showJoystick(this);
    this.savedAt = Util.serverNow();
  }

  override onOpen(): void {
    // Not waited for: the purses below need no map and are filled while it loads. A failed load is
    // dealt with inside loadMap.
    void this.loadMap();
    this.refreshPurses();
    this.refreshFishing();
  }

  override onExit(): void {
    // Must come before clearMap, which drops the ground; without a ground nothing is saved.
    this.savePlace();
    this.clearMap();
    this.walk.release();
  }

  override update(): void {
    this.walk.update();
  }

  // ---- the map

  private async loadMap(map = garden().currentMap()): Promise<void> {
    // `refresh` runs often, and a map that is shown or still loading must not be started again.
    if (map === this.shownMap) return;
    this.clearMap();
    this.shownMap = map;
    this.topGrp.titleLbl.text = ConfigUtil.getRow('GARDEN_MAP_FIG', map)?.name ?? '';
    this.showLoading();
    try {
      const tileMap = await loadGardenMap(map);
      // The player may have left, or gone on to another map.
      if (!this.stage || this.shownMap !== map) return;
      // Bound before the map joins the display, so that the event cannot pass unheard.
      tileMap.on('loaded', () => this.onMapReady(new GardenGround(tileMap)));
      this.mapGrp.addChild(tileMap);
    } catch (error) {
      LogUtil.error('Garden', `Map ${map} cannot be had:`, error);
      // Once the player has left, onExit has cleared up already and no message is due.
      if (!this.stage) return;
      this.endLoading();
      GameGlobal.tips.refuse('地图加载失败，请稍后再试');
    }
  }

  private showLoading(): void {
    GameGlobal.viewer.open('CUSTOM_LOADING_VIEW', 100, null, LOADING.most);
    let step = 1;
    UIUtil.setLoadingProgress(10);
    // Progress that is only acted: it begins at 10 and gains 10 each second. After eight ticks
    // `step` is 9, the bar stands at 90 and the timer ends. The last stretch is left to
    // endLoading.
    this.loadingTimer = clock.every(LOADING.step, () => {
      step++;
      UIUtil.setLoadingProgress(step * 10);
      if (step === LOADING.steps) clock.cancel(this.loadingTimer);
    });
  }

  private endLoading(): void {
    clock.cancel(this.loadingTimer);
    UIUtil.setLoadingProgress(100);
  }

  /**
   * Puts away what belongs to the map shown or loading. It runs before another map is loaded and
   * when the window closes, so it must also cope with there being no map yet.
   */
  private clearMap(): void {
    clock.cancel(this.loadingTimer);
    this.things.leave();
    this.clip = Util.removeMovieClip(this.clip);
    this.walk.leave();
    // Ends an unfinished `appear`, which would otherwise go on changing the figure on the next
    // map.
    stopTweens(this.walk.figure);
    // Lets the next map through the guard in onMapReady.
    this.ground = null;
    this.mapGrp.removeChildren();
  }

  private onMapReady(ground: GardenGround): void {
    // Pictures come again when the map returns to the stage.
    if (this.ground || !this.stage) return;
    this.ground = ground;
    this.endLoading();
    if (ground.eventLayer) ground.eventLayer.depthSorted = true;
    // The things and the figure must both be in place before the first look around, which compares
    // the one with the other.
    this.things.enter(ground);
    this.placeFigure(ground);
    this.refresh();
    this.things.lookAround(this.walk.figure);
    if (!this.fishesNext) return;
    this.fishesNext = false;
    this.openFishing();
  }

  private placeFigure(ground: GardenGround): void {
    const [x = 0, y = 0] = ConfigUtil.getRow('GARDEN_MAP_FIG', this.shownMap)?.start ?? [];
    const start = { x, y };
    const place = lastPlace.read(this.shownMap);
    // A remembered place means that the player was here before: he stands there again, or at the
    // start if the place can no longer be stood on, and walks at once. Only without one does the
    // figure appear in light.
    if (place) {
      this.walk.enter(ground, ground.canStandAt(place) ? place : start);
      this.walk.canWalk = true;
      return;
    }
    this.walk.enter(ground, start);
    this.appear(ground, start);
  }

  /** On a new map the figure comes out of a burst of light. */
  private appear(ground: GardenGround, { x, y }: Point): void {
    const { figure } = this.walk;
    this.walk.canWalk = false;
    figure.alpha = 0;
    const clip = new FrameClip();
    this.clip = clip;
    clip.x = x;
    clip.y = y - 1;
    clip.scaleX = clip.scaleY = APPEARS.scale;
    ground.eventLayer?.addChild(clip);
    // Reached when the light has played out, or from the tween if the light never loaded. Should
    // both happen, the second call sets the same values again.
    const end = () => {
      clip.visible = false;
      this.walk.canWalk = true;
    };
    tween(figure)
      .wait(APPEARS.after)
      .call(() =>
        Util.loadMovieClip(this, clip, ArtConst.EFFECT_CLIP, () => {
          clip.frameRate = APPEARS.frameRate;
          // Listened for before the clip plays, since its end is what lets the figure walk.
          clip.on('complete', end);
          clip.play(ArtConst.ACTION.PLAY, 1);
        }),
      )
      .to({ alpha: 1 }, APPEARS.time)
      // Without its light the figure can walk now.
      .call(() => {
        if (!clip.data) end();
      });
  }

  private savePlace(): void {
    this.savedAt = Util.serverNow();
    // Without a ground the figure does not yet stand on `shownMap`, and its old position would be
    // stored under the new map.
    if (this.ground) lastPlace.save(this.shownMap, this.walk.figure);
  }

  private onStep(): void {
    // Looks on steps 0, 10, 20 and so on, rather than on each one.
    if (this.steps % LOOK_AFTER === 0) this.things.lookAround(this.walk.figure);
    this.steps++;
    // The time is looked at only while walking; a figure that stands still has nothing new to
    // save.
    if (Util.serverNow() - this.savedAt > SAVE_AFTER) this.savePlace();
  }

  // ---- what stands there

  /** `onClosed` runs once the window about the thing has gone. */
  private act(id: number, onClosed?: () => void): void {
    const place = this.things.placeOf(id);
    if (!place || garden().isEventDone(id)) return;
    const { kind, power = 0 } = place.cfg;
    // Checked before any window opens or anything is sent. As no window will close later,
    // `onClosed` is called here.
    if (garden().powerAmount() < power) {
      GameGlobal.tips.refuse('体力不足，稍后恢复，也可购买');
      onClosed?.();
      return;
    }
    // Noted only after the checks, so a refused tap does not change where drops come from.
    this.lastEvent = id;
    const { viewer } = GameGlobal;
    // The chest window takes over `onClosed` and calls it when it goes.
    if (kind === BOX) viewer.open('GARDEN_BOX_OPEN_VIEW', id, onClosed);
    else if (kind === ITEM) this.strike(id, place.object);
    else if (kind === SHOP) viewer.open('GARDEN_SHOP_VIEW', SHOPS.STALLS, id);
    else if (kind === FISHING || kind === OPEN_FOG) gardenCtrl().triggerEvent(id);
    else if (kind === ENTER_MAP) {
      // Opened before the event is sent, so that the window is there when `refresh` wants to play
      // the unlocking in it.
      viewer.open('GARDEN_MAP_VIEW');
      gardenCtrl().triggerEvent(id);
    }
  }

  private strike(id: number, { width, x }: MapObject): void {
    const { figure } = this.walk;
    const gather = () => gardenCtrl().triggerEvent(id);
    // Turns towards the middle of the thing: with x 100 and width 40 that is 120, so a figure at
    // 150 faces −1, to the left.
    this.walk.face(x + width / 2 < figure.x ? -1 : 1);
    // With no action under way there is no blow to wait for, so the thing is gathered at once.
    if (figure.currentAction === '') {
      gather();
      return;
    }
    figure.playAttack(false, gather);
    // Looked up again after the delay, because the thing may have gone by then.
    clock.after(BLOW_LANDS, () => this.things.signOf(id)?.shake());
  }

  private onDrops(drops: readonly { itemId: number; count: number }[]): void {
    const from = this.things.placeOf(this.lastEvent)?.object;
    // Items fall from the thing they came out of. If it is gone, or the map has no layer for them,
    // they are shown as a plain list of rewards.
    if (from && this.ground?.eventLayer) dropItems(this.ground.eventLayer, from, drops);
    else GameGlobal.tips.showRewards(drops.map(({ count, itemId }) => [itemId, count]));
  }

  // ---- around the map

  private refresh(): void {
    this.refreshPurses();
    // Read before removeDone, which may take this very thing away; the fishing button and the
    // unlocking below still need its row.
    const last = this.things.placeOf(this.lastEvent)?.cfg;
    this.things.removeDone();
    this.things.lookAround(this.walk.figure);
    this.refreshFishing(last);
    UIUtil.setRedDot(this.sideGrp.taskBtn, garden().hasEntryRedDot(), DOT, DOT);
    const level = garden().gardenLevel();
    if (last?.kind === ENTER_MAP && this.shownMap < level)
      GameGlobal.viewer.getView('GARDEN_MAP_VIEW')?.playUnlockEffect(level);
    if (this.shownMap === garden().currentMap()) return;
    // Forgotten so that placeFigure finds nothing and the figure appears at the start of the new
    // map.
    lastPlace.forget();
    void this.loadMap();
  }

  private refreshPurses(): void {
    const { dewGrp, keyGrp, powerGrp } = this.topGrp;
    const [most = 0] = ConfigUtil.getParam(PARAMETER.GARDEN_POWER);
    const power = garden().powerAmount();
    powerGrp.countLbl.text = `${power}/${most}`;
    // One comes back now and then; more at once were bought.
    const gained = power - this.lastPower;
    // From 30 to 31 nothing is said; from 30 to 80 a gain of 50 is shown. Spending gives a
    // negative number and stays silent too.
    if (gained > 1) tell(MessageConst.SHOW_GET_TIPS, GardenConst.POWER_ITEM, gained);
    this.lastPower = power;
    dewGrp.countLbl.text = Util.formatDecimalUnits(items().getItemCount(DEW));
    keyGrp.countLbl.text = Util.formatDecimalUnits(items().getItemCount(GARDEN_KEY));
  }

  /** The first fishing place that the player opens is shown to him. */
  private refreshFishing(lastEvent?: RowOf<'GARDEN_EVENT_FIG'>): void {
    const { fishBtn } = this.sideGrp;
    const isOpen = garden().isFishingOpen(this.shownMap);
    // Has to be asked before the button is shown below. After that it is visible, so the hint does
    // not come again at the next refresh.
    if (isOpen && !fishBtn.visible && lastEvent?.kind === FISHING && lastEvent.map === 1) {
      GameGlobal.tips.say('可以在此垂钓了');
      UIUtil.pointAt(this, fishBtn, true);
    }
    fishBtn.visible = isOpen;
    UIUtil.setRedDot(fishBtn, garden().canUpgradeBowl() || garden().hasUnclaimedFishReward(), DOT, DOT);
  }

  private openFishing(): void {
    UIUtil.guideA(this, this.sideGrp.fishBtn, false);
    // Asked again here, because this is also reached without a tap, after a switch to a fishing
    // map.
    if (garden().isFishingOpen(this.shownMap)) GameGlobal.viewer.open('GARDEN_FISH_VIEW');
    else GameGlobal.tips.refuse('此处尚不能垂钓');
  }
}
