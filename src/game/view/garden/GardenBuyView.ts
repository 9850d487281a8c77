/** Sells keys or dew for the garden. */
import { BaseView } from '#core/base/BaseView';
import { GardenConst } from '#core/const/GardenConst';
import { garden } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GardenBuyItemRenderer } from './GardenBuyItemRenderer.ts';

const TITLES: Readonly<Record<number, string>> = {
  [GardenConst.ITEM_KIND.KEY]: '花钥',
  [GardenConst.ITEM_KIND.POTION]: '晨露',
};
/** Points: the list scrolls when it is higher, and the frame ends so far below it. */
const MOST = 486;
const FOOT = 55;

export interface GardenBuyView extends Skin<'GardenBuySkin'> {}
export class GardenBuyView extends BaseView {
  private kind = 0;

  constructor() {
    super();
    this.skinName = 'GardenBuySkin';
    this.panelGrp.listScroller.purchaseList.itemRenderer = GardenBuyItemRenderer;
    keepFresh(this, this.refresh);
  }

  /** One of `GardenConst.ITEM_KIND`. */
  override onOpen(kind: number): void {
    this.kind = kind;
    this.panelGrp.titleLbl.text = TITLES[kind] ?? '';
    this.refresh();
  }

  private refresh(): void {
    const { listScroller } = this.panelGrp;
    const { purchaseList } = listScroller;
    purchaseList.items = garden().purchaseList(this.kind);
    listScroller.height = Math.min(MOST, purchaseList.height);
    this.panelGrp.height = (listScroller.top ?? 0) + listScroller.height + FOOT;
  }
}
