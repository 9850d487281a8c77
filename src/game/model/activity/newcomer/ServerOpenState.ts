/** What belongs to the first weeks of a server. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount } from '#data/tables/Tables';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { Reply } from '../../Reply.ts';
import type { ActivityTab } from '../TabState.ts';

/** Something that is sold below its price. */
export interface DiscountRow {
  id: number;
  name: string;
  rewards: readonly ItemCount[];
  cost: ItemCount;
  originalCost: ItemCount;
  vip: number;
  sort: number;
  limit: number;
  type: number;
  times: number;
  /** It is sold out. */
  buy: boolean;
}

export class ServerOpenState extends Family {
  /**
   * Null until the first record arrives. The shop can be listed before that, with nothing counted
   * as bought.
   */
  showcase: Reply<'SC_LURUXYGIFTBAG_INFO'> | null = null;

  /**
   * Asked anew on each call and not kept here, so the two checks below follow whatever the
   * activities report at that moment.
   */
  getServerOpenTabs(): ActivityTab[] {
    return activities().getGroupTabsByShowType(ActivityConst.GROUP.SERVER_OPEN_ACT);
  }

  hasServerOpenActivities(): boolean {
    return this.getServerOpenTabs().length > 0;
  }

  /** Nothing ever waits behind the tab that gathers the treasure boxes: its activity is 0. */
  hasServerOpenActRedDot(): boolean {
    return this.getServerOpenTabs().some(({ actId }) => activities().hasActivityRedDot(actId));
  }

  setShowcase(record: Reply<'SC_LURUXYGIFTBAG_INFO'>): void {
    this.showcase = record;
  }

  /**
   * Joins the fixed offers of the activity with what the last record says was bought. Rows are
   * ordered by `sort`, and equal ones by id, so the list keeps a steady order.
   */
  getDiscountShopRows(activity: number): DiscountRow[] {
    return rowsOfActivity(ConfigUtil.getTable('FAVORABLE_GIFT_FIG'), activity)
      .map(([id, { cost, fullCost, limit, name, rewards, sort, type, vip }]) => {
        // An offer that the record does not mention was bought 0 times.
        const times = this.showcase?.buys.find(bought => bought.id === id)?.times ?? 0;
        // With a limit of 2, one purchase leaves it on sale and the second sells it out.
        const buy = times === limit;
        return { id, name, rewards, cost, originalCost: fullCost, vip, sort, limit, type, times, buy };
      })
      .sort((a, b) => a.sort - b.sort || a.id - b.id);
  }
}
