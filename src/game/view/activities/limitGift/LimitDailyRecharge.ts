/** Rewards for what is recharged on a day, and for the days on which it was. */
import { activities } from '#core/features';
import { ActivityListPanel } from '../ActivityListPanel.ts';
import { LimitDailyRechargeRenderer } from './LimitDailyRechargeRenderer.ts';

export class LimitDailyRecharge extends ActivityListPanel<unknown> {
  constructor(activity: number) {
    super({
      activity,
      cell: LimitDailyRechargeRenderer,
      rows: () => activities().getDailyRechargeRows(activity),
      isTimeless: true,
    });
  }
}
