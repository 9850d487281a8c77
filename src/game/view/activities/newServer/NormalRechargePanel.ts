/** What recharging brings in the first weeks of a server: rewards for all of it, or gifts for a price of their own. */
import { activities } from '#core/features';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ActivityTab } from '#game/model/activity/TabState';
import { ActivityListPanel } from '../ActivityListPanel.ts';
import { rechargeRewards } from '../limitGift/LimitCumulativeRechargeView.ts';
import { NormalRechargeItemRender2 } from './NormalRechargeItemRender2.ts';

export class NormalRechargePanel extends ActivityListPanel<unknown> {
  constructor({ actId: activity, showtype }: Pick<ActivityTab, 'actId' | 'showtype'>) {
    super(
      showtype === ActivityConst.TAB.DIRECT_PURCHASE_TYPE
        ? {
            activity,
            cell: NormalRechargeItemRender2,
            rows: () => activities().getRechargeGiftRows(activity),
          }
        : rechargeRewards(activity),
    );
  }
}
