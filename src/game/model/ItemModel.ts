/** What the player owns, and where more of it comes from. */
import { BaseModel } from '../../core/base/BaseModel.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';

/** Bought for money. */
const JADE = 1001;
const NO_SHOP = '仙玉不足';
const GO_TO_SHOP = '仙玉不足，是否前往充值？';

export class ItemModel extends BaseModel {
  showItemSource(item: number): void {
    const { settings, tips, viewer } = GameGlobal;
    if (item !== JADE) viewer.open('ITEM_FROM', item);
    else if (settings.hideActivities || (settings.simpleMode && settings.restricted)) tips.tip(NO_SHOP);
    else viewer.open('ALERT_UI', GO_TO_SHOP, () => viewer.show('CHARGE_WIN'));
  }
}
