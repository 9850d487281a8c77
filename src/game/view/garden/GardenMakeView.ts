/** Makes wine of petals and dew, of as many as there are. */
import { BaseView } from '#core/base/BaseView';
import { gardenCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { GardenConst } from '#data/const/GardenConst';
import { PARAMETER } from '#data/const/parameters';
import type { ItemCount } from '#data/tables/Tables';
import { tween } from '#engine';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem4Renderer } from '../common/cells/CostItem4Renderer.ts';
import { ItemIconRenderer } from '../common/cells/ItemIconRenderer.ts';
import { showBarrier } from '../common/parts/showBarrier.ts';

/**
 * Turns two ingredients into as many batches of wine as both allow, and sends that number to the
 * controller on a tap. refresh() works out the number from the player's resources and keeps it
 * with the matching costs, which the lists, the barrier on the button and make() then share. It
 * runs on opening and is also handed to keepFresh, so make() sends the figure that was last shown.
 * The floating arrow is independent of this and starts on entering.
 */
const FLOAT = { way: 10, time: 700 };

export interface GardenMakeView extends Skin<'GardenMakeSkin'> {}
export class GardenMakeView extends BaseView {
  private costs: readonly ItemCount[] = [];
  private count = 0;

  constructor() {
    super();
    this.skinName = 'GardenMakeSkin';
    this.materialList.itemRenderer = CostItem4Renderer;
    this.productList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.makeBtn, this.make, this);
    UIUtil.onTap(this.buyBtn, this.buy, this);
    keepFresh(this, this.refresh);
  }

  override onEnter(): void {
    const { arrowImg } = this.arrowGrp;
    // The resting height is read once, and each round of the loop ends on it, so the arrow doesn't
    // creep downwards.
    const top = arrowImg.y;
    tween(arrowImg, { loop: true })
      .to({ y: top + FLOAT.way }, FLOAT.time)
      .to({ y: top }, FLOAT.time);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const [first, second, product] = ConfigUtil.getParam(PARAMETER.GARDEN_RECIPE);
    if (!first || !second || !product) return;
    // One of each goes into a batch, so the scarcer ingredient decides: 7 of one and 4 of the
    // other give a count of 4, costs of 4 and 4, and four times the product. With a count of 0 the
    // recipe's own costs are shown instead, so the barrier is asked about real amounts rather than
    // zeros.
    const count = Math.min(player().getResourceAmount(first[0]), player().getResourceAmount(second[0]));
    this.count = count;
    this.costs =
      count > 0
        ? [
            [first[0], count],
            [second[0], count],
          ]
        : [first, second];
    this.materialList.items = this.costs;
    showBarrier(this.makeBtn, () => barrierToSpend(...this.costs));
    // At a count of 0 the yield of one batch is still shown, not an amount of 0.
    this.productList.items = [[product[0], product[1] * (count || 1)]];
  }

  private make(): void {
    gardenCtrl().makeItem(this.count);
  }

  private buy(): void {
    const { settings, viewer } = GameGlobal;
    if (!settings.restricted) viewer.open('GARDEN_BUY_VIEW', GardenConst.ITEM_KIND.POTION);
  }
}
