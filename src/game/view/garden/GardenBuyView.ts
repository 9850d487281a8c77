/** Sells keys or dew for the garden. */
import { BaseView } from '#core/base/BaseView';
import { garden } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GardenConst } from '#data/const/GardenConst';
import { GardenBuyItemRenderer } from './GardenBuyItemRenderer.ts';

/**
 * A kind that is not listed gets an empty title.
 */
const TITLES: Readonly<Record<number, string>> = {
  [GardenConst.ITEM_KIND.KEY]: '花钥',
  [GardenConst.ITEM_KIND.POTION]: '晨露',
};

export interface GardenBuyView extends Skin<'GardenBuySkin'> {}
export class GardenBuyView extends BaseView {
  /**
   * Kept because `refresh` takes no argument and can also be called through keepFresh, long after
   * onOpen.
   */
  private kind = 0;

  constructor() {
    super();
    this.skinName = 'GardenBuySkin';
    this.purchaseList.itemRenderer = GardenBuyItemRenderer;
    keepFresh(this, this.refresh);
  }

  /** One of `GardenConst.ITEM_KIND`. */
  override onOpen(kind: number): void {
    // Set before `refresh`, which reads it to choose the purchases; otherwise the list would be
    // that of the kind opened before.
    this.kind = kind;
    this.titleLbl.text = TITLES[kind] ?? '';
    this.refresh();
  }

  private refresh(): void {
    this.purchaseList.items = garden().purchaseList(this.kind);
  }
}
