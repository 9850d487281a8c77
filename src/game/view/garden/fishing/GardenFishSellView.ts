/** Asks before a fish is sold: the one on the hook, or one out of a bowl. */
import { BaseView } from '#core/base/BaseView';
import { gardenCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { GardenConst } from '#data/const/GardenConst';
import { ItemIconRenderer4 } from '../../common/cells/ItemIconRenderer4.ts';
import { fishPrice, fishRow, showFacts, showPortrait } from './fishFacts.ts';

const { SELL, SELL_FROM_BOWL } = GardenConst.FISHING_ACT;

export interface GardenFishSellView extends Skin<'GardenFishSellSkin'> {}
export class GardenFishSellView extends BaseView {
  private uid: number | undefined;

  constructor() {
    super();
    this.skinName = 'GardenFishSellSkin';
    this.priceList.itemRenderer = ItemIconRenderer4;
    UIUtil.onTap(this.sellBtn, this.sell, this);
  }

  /** `uid` is that of a fish in a bowl. */
  override onOpen(fish: number, weight: number, uid?: number): void {
    this.uid = uid;
    const row = fishRow(fish);
    if (!row) {
      this.close();
      return;
    }
    showPortrait(this.portraitGrp, row);
    showFacts(this.factsGrp, fish, weight);
    this.priceList.items = [fishPrice(row, weight)];
  }

  private sell(): void {
    const { uid } = this;
    this.sendAndClose(() => gardenCtrl().fishingOp(uid === undefined ? SELL : SELL_FROM_BOWL, uid));
  }
}
