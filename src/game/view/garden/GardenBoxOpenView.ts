/** A chest in the garden: what lies in it, and what opens it. Some can be opened in a better way. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { gardenCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { GardenConst } from '#data/const/GardenConst';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import { type Barrier, isFree, offering, onlyTold } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { CostItem3Renderer } from '../common/cells/CostItem3Renderer.ts';
import { ItemIconRenderer } from '../common/cells/ItemIconRenderer.ts';

const { BOX, CELL_KIND, ITEM_KIND } = GardenConst;
/**
 * Sent along with the event to say how the chest is opened. A chest with a single way sends 0
 * instead.
 */
const FIRST_WAY = 1;
const SECOND_WAY = 2;

/**
 * The panel of a single way; the two panels of a double chest are filled through the same type.
 */
type Way = Skin<'GardenBoxSkin'>['singleGrp']['wayGrp'];

/**
 * The cost list wants an array, so a missing cost becomes an empty one.
 */
const listOf = (cost: ItemCount | undefined): readonly ItemCount[] => (cost ? [cost] : []);

export interface GardenBoxOpenView extends Skin<'GardenBoxSkin'> {}
export class GardenBoxOpenView extends BaseView {
  private event = 0;
  private row: RowOf<'GARDEN_EVENT_FIG'> | undefined;
  private onClosed: (() => void) | undefined;

  constructor() {
    super();
    this.skinName = 'GardenBoxSkin';
    const { firstGrp, secondGrp } = this.doubleGrp;
    for (const way of [this.singleGrp.wayGrp, firstGrp, secondGrp]) {
      way.rewardList.itemRenderer = ItemIconRenderer;
      way.costList.itemRenderer = CostItem3Renderer;
    }
    UIUtil.onTap(this.closeBtn, this.leave, this);
    UIUtil.onTap(this.singleGrp.wayGrp.openBtn, () => this.openBy(0));
    UIUtil.onTap(firstGrp.openBtn, () => this.openBy(FIRST_WAY));
    UIUtil.onTap(secondGrp.openBtn, () => this.openBy(SECOND_WAY));
    // No row is known yet in the constructor. The barrier is therefore a function that reads the
    // row when it is asked, and the same binding serves each chest opened later.
    for (const button of [this.singleGrp.wayGrp.openBtn, firstGrp.openBtn])
      keepBarrier(button, () => barrierToSpend(this.row?.cost));
    keepBarrier(secondGrp.openBtn, () => this.barrierToOpenBetter);
  }

  /** `onClosed` runs however the window closes. */
  override onOpen(event: number, onClosed?: () => void): void {
    this.event = event;
    // Stored before the early returns below, so that onExit finds it even when the window closes
    // at once.
    this.onClosed = onClosed;
    const row = ConfigUtil.getRow('GARDEN_EVENT_FIG', event);
    this.row = row;
    // BOX_2 has one way to open it and BOX_3 has two. For anything else both panels stay hidden.
    this.singleGrp.visible = row?.box === BOX.BOX_2;
    this.doubleGrp.visible = row?.box === BOX.BOX_3;
    if (row?.kind !== CELL_KIND.BOX || !row.box) {
      this.close();
      return;
    }
    if (row.box === BOX.BOX_1) {
      // The simplest chest shows nothing: it is opened straight away if the cost can be met, and
      // the window closes in either case.
      if (isFree(barrierToSpend(row.cost))) gardenCtrl().triggerEvent(event, 0);
      this.close();
      return;
    }
    this.showWays(row);
  }

  override onMaskTap(): void {
    this.leave();
  }

  override onExit(): void {
    this.onClosed?.();
    // Dropped after its call, so that one opening does not report its end twice.
    this.onClosed = undefined;
  }

  private showWays({ cost, rewardId = 0, secondCost, secondRewardId = 0 }: RowOf<'GARDEN_EVENT_FIG'>): void {
    const fill = (way: Way, reward: number, price: ItemCount | undefined) => {
      way.rewardList.items = ConfigUtil.getRewardList(reward);
      way.costList.items = listOf(price);
    };
    // The single panel and the first of the pair get the same goods and price. Both are filled,
    // and onOpen has already settled which is seen.
    fill(this.singleGrp.wayGrp, rewardId, cost);
    fill(this.doubleGrp.firstGrp, rewardId, cost);
    fill(this.doubleGrp.secondGrp, secondRewardId, secondCost);
  }

  private openBy(way: number): void {
    // Does not go through `leave`, which is for a chest that stays unopened.
    this.sendAndClose(() => gardenCtrl().triggerEvent(this.event, way));
  }

  /** What that takes is sold. */
  private get barrierToOpenBetter(): Barrier | undefined {
    const { settings, viewer } = GameGlobal;
    const barrier = barrierToSpend(this.row?.secondCost);
    // In restricted mode the player only hears what is missing and is not led to the window that
    // sells keys.
    if (settings.restricted) return onlyTold(barrier);
    return offering(barrier, () => viewer.open('GARDEN_BUY_VIEW', ITEM_KIND.KEY));
  }

  private leave(): void {
    // Tells the garden that the chest was left, so that GardenMainView can refresh its sign. The
    // close button and a tap on the mask both come here.
    tell(MessageConst.GARDEN_EVENT_RESET, this.event);
    this.close();
  }
}
