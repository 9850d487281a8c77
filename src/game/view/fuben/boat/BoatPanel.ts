/** The river of clouds, on which the player's boat travels among those of others. */

import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countDown } from '#core/utils/ui/countDown';
import { setShown } from '#core/utils/ui/setShown';
import { comesWithAnswer } from '#core/viewer/reading';
import { JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { SHOP } from '#data/const/shops';
import { SECOND } from '#data/const/time';
import { type Image, tween } from '#engine';
import { type Barrier, offering, warnUnless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { remainingTime } from '#game/model/fuben/BoatState';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { isPastHalf } from '#rules/conditions/hurry';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { CostItem2Renderer } from '../../common/cells/CostItem2Renderer.ts';
import { buyAttempts } from '../../common/parts/buyAttempts.ts';
import { BoatOther } from './BoatOther.ts';
import { BoatSelf } from './BoatSelf.ts';

/**
 * Draws the player's boat and those of others from the `boatData` of the carbon model, and lets
 * the player send a boat, speed it up, look for others or buy more journeys. Entering draws what
 * is already known and asks for news; BOAT_INFO_CHANGE then leads to `refreshView`, which hands
 * the records to the boat views. Between answers, `tick` updates those views and counts down the
 * pause of the refresh button. `refreshPending` ties a tap on that button to the next redraw,
 * which may then say that nobody is near.
 */
const RULES = 43;
/** Seconds until others can be brought into sight again. */
const REFRESH_REST = 4;

/** Seconds after which the server surely has given a robbery back. */
const GRACE = 2;

/** Points of the boats of others. */
const PLACES: readonly Partial<Record<'left' | 'right' | 'top', number>>[] = [
  { left: 0, top: 0 },
  { right: 0, top: 50 },
  { left: 20, top: 270 },
  { right: -10, top: 320 },
];

/** Points that a stream of clouds drifts to either side, and the time of it. */
const DRIFT = 160;
/**
 * For one way; there and back takes 18000.
 */
const DRIFT_TIME = 9000;

const NOBODY_ELSE = '附近没有其他云舟';
const TOO_LATE = '航程已过半，无法加速';

export interface BoatPanel extends Skin<'BoatPanelSkin'> {}
export class BoatPanel extends DungeonView {
  /**
   * There are as many views as places, so boats beyond the fourth are not shown.
   */
  private readonly otherViews: readonly BoatOther[] = PLACES.map(place =>
    Object.assign(new BoatOther(), place),
  );
  private readonly selfView = new BoatSelf();
  /**
   * Ticks until the refresh button works again; 0 means that it isn't pausing.
   */
  private refreshCooldown = 0;
  /** The player has asked for others. */
  private refreshPending = false;

  constructor() {
    super('BoatPanelSkin', RULES);
    for (const view of this.otherViews) this.othersGrp.addChild(view);
    this.selfGrp.addChild(this.selfView);
    this.costList.itemRenderer = CostItem2Renderer;
    this.costList.items = [[JADE, ConfigUtil.getParam(PARAMETER.BOAT_SPEED_UP, 0)]];
    UIUtil.onTap(this.mainBtn, this.onMainButton, this);
    keepBarrier(this.mainBtn, () => this.barrierToGoOn());
    UIUtil.onTap(this.escortGrp.addBtn, this.onBuyTap, this);
    UIUtil.onTap(this.refreshBtn, this.onRefreshTap, this);
    UIUtil.onTap(this.shopBtn, () => GameGlobal.viewer.open('SHOP_WIN', SHOP.BOAT));
    UIUtil.onTap(this.logBtn, () => GameGlobal.viewer.open('BOAT_LOG_POP'));
    comesWithAnswer(this.othersGrp, this.selfGrp, this.escortGrp, this.robLbl, this.costList, this.mainBtn);
    listen(this, { [MessageConst.BOAT_INFO_CHANGE]: this.refreshView });
  }

  override onEnter(): void {
    // Must come before `refreshView`, or a tap from an earlier visit could bring up the message
    // that nobody is near.
    this.refreshPending = false;
    this.endCooldown();
    this.refreshView();
    carbonCtrl().requestBoatInfo();
    drift(this.streamImg1, -DRIFT);
    drift(this.streamImg2, DRIFT);
  }

  override onExit(): void {
    carbonCtrl().requestBoatList();
  }

  override tick(): void {
    this.secondTick();
  }

  private refreshView(): void {
    const { boatData } = carbon();
    // Before the first answer there is nothing to draw, so the view stays as it is.
    if (!boatData) return;
    const { escortsLeft, otherBoats, ownBoat, robRecoverTime, robsLeft } = boatData;
    const { tips } = GameGlobal;
    const mostRobberies = ConfigUtil.getParam(PARAMETER.BOAT_ROBBERIES, 0);
    this.escortGrp.leftLbl.text = `${escortsLeft}/${player().allowance('boatTimes')}`;
    this.robLbl.text = `${getText('CARBON_BOAT_FIREBOAT_DES1')}${robsLeft}/${mostRobberies}`;
    setShown(this.recoverLbl, robsLeft < mostRobberies);
    // The end is set `GRACE` seconds late, and `text` takes them off again. With 10 seconds to go,
    // `left` covers 12 and the label says 10; during the last 2 it is empty, and then `done` asks
    // the server. With all robberies there, the end is 0 and the label is hidden.
    countDown(this.recoverLbl, robsLeft < mostRobberies ? robRecoverTime / SECOND + GRACE : 0, {
      text(left) {
        const wait = left - GRACE * SECOND;
        return wait > 0 ? `${Util.formatCountdown(wait)}后恢复` : '';
      },
      done: () => carbonCtrl().requestBoatInfo(),
    });

    // Goes over the views, not the boats: with three boats the fourth view gets undefined, so it
    // doesn't keep an earlier one.
    for (const [i, view] of this.otherViews.entries()) view.setBoat(otherBoats[i]);
    this.selfView.setBoat(ownBoat);
    const isUnderWay = ownBoat.boatId !== 0;
    const label = isUnderWay ? 'CARBON_BOAT_PANEL_SPEEDUP' : 'CARBON_BOAT_PANEL_BUILD';
    this.mainBtn.label = getText(label);
    setShown(this.costList, isUnderWay);
    if (!isUnderWay && otherBoats.length === 0 && this.refreshPending) tips.refuse(NOBODY_ELSE);
    // Reset after the check above, so one tap brings the message once at most. Any redraw uses it
    // up, whether or not it answers that tap.
    this.refreshPending = false;
  }

  /**
   * Counts calls, not time, so it needs one call a second. After a tap sets 4, the button reads 3,
   * 2 and 1, and the fourth call frees it. The boats come first because the early return below is
   * meant for the button alone.
   */
  secondTick(): void {
    for (const view of [...this.otherViews, this.selfView]) view.update();
    if (this.refreshCooldown === 0) return;
    this.refreshCooldown--;
    if (this.refreshCooldown === 0) this.endCooldown();
    else this.refreshBtn.label = `${this.refreshCooldown}秒`;
  }

  private endCooldown(): void {
    this.refreshCooldown = 0;
    this.refreshBtn.label = getText('OTHERS_PLEASE');
    this.refreshBtn.enabled = true;
  }

  private onRefreshTap(): void {
    carbonCtrl().refreshBoats();
    this.refreshCooldown = REFRESH_REST;
    this.refreshPending = true;
    // Stays off until `endCooldown`, even if the answer comes sooner.
    this.refreshBtn.enabled = false;
  }

  private onBuyTap(): void {
    const { boatData } = carbon();
    const [item = 0, price = 0] = ConfigUtil.getParam(PARAMETER.BOAT_PRICE);
    if (!boatData) return;
    const attempts = { item, price, bought: boatData.timesBought, limit: player().allowance('boatBuyTimes') };
    buyAttempts(attempts, times => carbonCtrl().buyBoatTimes(times));
  }

  /** To set sail, or to arrive sooner. The question comes first, also to who can't pay. */
  private barrierToGoOn(): Barrier | undefined {
    const { ownBoat } = carbon().boatData ?? {};
    // Missing data ends up here just like a boat that hasn't set sail; `barrierToSail` then counts
    // 0 journeys and warns.
    if (!ownBoat?.boatId) return barrierToSail();
    const isLate = isPastHalf(remainingTime(ownBoat), ownBoat.needTime);
    const price = barrierToSpend([JADE, ConfigUtil.getParam(PARAMETER.BOAT_SPEED_UP, 0)]);
    // Being late outweighs the price: past half of the journey the player gets the warning,
    // whatever can be paid. Otherwise the barrier of the price is given `onMainButton` as its
    // action, which opens the question.
    return warnUnless(!isLate, TOO_LATE) ?? offering(price, () => this.onMainButton());
  }

  /**
   * Chooses by the boat as it is at the tap, like `barrierToGoOn`; the two must agree on what a
   * `boatId` of 0 means. Lateness and journeys left are checked there and not here.
   */
  private onMainButton(): void {
    const { boatData } = carbon();
    const { viewer } = GameGlobal;
    if (!boatData) return;
    if (boatData.ownBoat.boatId === 0) viewer.open('BOAT_CHARTER');
    else {
      const question = getText('CARBON_BOAT_PANEL_SHORTENTIME');
      // Finishing the journey is handed to the question as its callback and isn't requested by the
      // tap itself.
      viewer.open('COMMON_ALERT', ConfigUtil.getParam(PARAMETER.BOAT_SPEED_UP, 0), question, () =>
        carbonCtrl().finishBoatNow(),
      );
    }
  }
}

const barrierToSail = () =>
  warnUnless((carbon().boatData?.escortsLeft ?? 0) > 0, getText('CARBON_BOAT_PANEL_LACKBUILDTIMES'));

/**
 * Starts half the way to one side and swings about the middle: 160 goes from -80 to 80 and back,
 * -160 the other way round, so the two streams move against each other. The round ends where it
 * began, so the loop has no jump.
 */
function drift(stream: Image, by: number): void {
  stream.centerX = -by / 2;
  tween(stream, { loop: true })
    .to({ centerX: by / 2 }, DRIFT_TIME)
    .to({ centerX: -by / 2 }, DRIFT_TIME);
}
