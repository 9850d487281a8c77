/** Where tickets come from: tasks day by day, or gifts that are bought. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ActivityConst } from '#data/const/ActivityConst';
import { DayBar, type EventDays } from '../../common/parts/DayBar.ts';
import { byClaim, taskClaimState } from '../../common/rows/claims.ts';
import { EventRechargeItemRender } from '../EventRechargeItemRender.ts';
import { leaveWhenOver } from '../leaveWhenOver.ts';
import { LuckTaskRender } from './LuckTaskRender.ts';

/**
 * Lists either the tasks of a chosen day or the gifts for sale, depending on the kind the window
 * is opened with. `onOpen` settles the kind in `hasTasks` and picks title, skin state and row
 * renderer by it; `refresh` then fills the rows that fit. `DayBar` holds the chosen day and gets
 * `refresh` as its callback.
 */
const { LUCKY_TYPE_TASK } = ActivityConst.LUCKY_KIND;

/**
 * Built anew for each use, so it follows the activity state. The highest day among the tasks is
 * the count; the leading 0 keeps an empty list from giving minus infinity.
 */
const daysOfStar = (): EventDays => ({
  count: Math.max(0, ...activities().luckyStarTasks.map(({ day }) => day)),
  today: activities().luckyStar?.currentDay ?? 0,
  // The bar counts days from 1, the reward check from 0: day 3 asks for 2.
  hasReward: day => activities().hasLuckyStarDayReward(day - 1),
});

export interface LuckyTaskView extends Skin<'LuckyTaskSkin'> {}
export class LuckyTaskView extends BaseView {
  private readonly days: DayBar;
  private hasTasks = true;

  constructor() {
    super();
    this.skinName = 'LuckyTaskSkin';
    this.days = new DayBar(this.dayBar, () => this.refresh());
    keepFresh(this, this.refresh);
    leaveWhenOver(this, () => Boolean(activities().luckyStar?.ended));
  }

  /** `kind` is one of `ActivityConst.LUCKY_KIND`. */
  override onOpen(kind: number): void {
    // Any kind but the task one counts as gifts.
    this.hasTasks = kind === LUCKY_TYPE_TASK;
    this.state = this.hasTasks ? 'tasks' : 'recharge';
    this.titleLbl.text = this.hasTasks ? getText('DAILY_TASK_TITLE') : getText('TICKET_GIFTS');
    // The renderer has to match the rows that `refresh` supplies, so both hang on `hasTasks`,
    // which must be set before.
    this.rowScroller.rowList.itemRenderer = this.hasTasks ? LuckTaskRender : EventRechargeItemRender;
    this.days.begin(daysOfStar());
    this.refresh();
  }

  private refresh(): void {
    const { rowList } = this.rowScroller;
    if (!this.hasTasks) {
      rowList.items = activities().getActivityRechargeRows(activities().luckyStar?.actId ?? 0);
      return;
    }
    // The bar is brought up to date before its `day` is read for the tasks.
    this.days.show(daysOfStar());
    const tasks = activities().getLuckyStarTasksOfDay(this.days.day);
    rowList.items = byClaim(tasks, ({ state }) => taskClaimState(state));
  }
}
