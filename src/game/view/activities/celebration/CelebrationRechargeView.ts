/** What the celebration sells for money or jade. */
import { BaseActView } from '#core/base/BaseActView';
import { activities } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { EventRechargeItemRender } from '../EventRechargeItemRender.ts';

/**
 * Shows the player's stock of COIN and the recharge rows of the running celebration. refresh draws
 * both from the current state, and without a celebration the id and the stock fall back to 0. A
 * tap on the purse explains the item.
 */
const COIN = ActivityConst.CELEBRATION_ITEM.SHOP;

export interface CelebrationRechargeView extends Skin<'CelebrationRechargeSkin'> {}
export class CelebrationRechargeView extends BaseActView {
  constructor() {
    super();
    this.skinName = 'CelebrationRechargeSkin';
    this.rowList.itemRenderer = EventRechargeItemRender;
    this.purseGrp.iconImg.source = UIUtil.iconById(COIN);
    UIUtil.onTap(this.purseGrp, () => Util.showItemInfo(COIN));
  }

  override refresh(): void {
    const { actId = 0, coins = 0 } = activities().celebration ?? {};
    this.purseGrp.countLbl.text = `${coins}`;
    this.rowList.items = activities().getActivityRechargeRows(actId);
    // It reads the list that was just set, so it has to follow that assignment.
    setShown(this.emptyGrp, this.rowList.items.length === 0);
  }
}
