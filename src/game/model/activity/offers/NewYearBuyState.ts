/** The sale at the turn of the year. What is sold is known to its window alone. */

import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { PARAMETER } from '#data/const/parameters';

const MIDNIGHT = '零点';

export interface NewYearSlot {
  /** When it begins. */
  time: string;
  /** From 1. */
  index: number;
}

/** The hours between which each slot lasts. */
export const slotHours = () => ConfigUtil.getParam(PARAMETER.NEW_YEAR_SLOTS);

export class NewYearBuyState extends Family {
  newYearBuyUnseenToday = false;

  /** Finds out as well whether the player has been there today. */
  isNewYearBuyRunning(): boolean {
    const sale = activities()
      .listOpenActivities()
      .find(({ cfg }) => cfg.group === ActivityConst.GROUP.NEWYEARBUY);
    if (!sale) return false;
    this.newYearBuyUnseenToday =
      LocalDataUtil.getRoleValue<number>('NEW_YEAR_BUY_RED', 0) < Util.todayStart();
    return !Util.isPast(sale.status.endTime);
  }

  /** Those of today that are not over. */
  getNewYearBuySlots(current: number): NewYearSlot[] {
    return slotHours()
      .map(([from], i) => ({ time: from === 0 ? MIDNIGHT : `${from}点`, index: i + 1 }))
      .filter(({ index }) => index >= current);
  }

  emitNewYearBuyRefresh(): void {
    tell(MessageConst.NEW_YEAR_BUY_TIP_UPDATE);
  }
}
