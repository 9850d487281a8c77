/** The tasks of the celebration, day by day. Past days can be looked at again, later ones have not come. */
import { BaseActView } from '#core/base/BaseActView';
import { activities } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { clock } from '#engine';
import { DayBar, type EventDays } from '../../common/parts/DayBar.ts';
import { CelebrationTaskItemRender } from './CelebrationTaskItemRender.ts';

/**
 * Lists the tasks of one day under a bar of days. `enter` starts the bar from the celebration's
 * state, and `refresh` hands it fresh figures before it asks the bar which day's tasks to list.
 * The bar's callback leads through `showDay` back into `refresh`, so the list is filled in one
 * place.
 */
const { TASK_COMPLETE } = ActivityConst.TASK_STATE;
const GAP = 6;

const hasReward = (day: number): boolean =>
  activities()
    .getCelebrationTasks(day)
    .some(({ data, isOverdue }) => data.taskState === TASK_COMPLETE && !isOverdue);

function daysOfCelebration(): EventDays {
  // Without a celebration the count comes to 0; the leading 0 in `Math.max` keeps an empty task
  // list from giving -Infinity.
  const { day: today = 0, tasks = [] } = activities().celebration ?? {};
  return { count: Math.max(0, ...tasks.map(({ day }) => day)), today, hasReward };
}

export interface CelebrationTaskView extends Skin<'CelebrationTaskSkin'> {}
export class CelebrationTaskView extends BaseActView {
  private readonly days: DayBar;

  constructor() {
    super();
    this.skinName = 'CelebrationTaskSkin';
    this.days = new DayBar(this.dayBar, () => this.showDay());
    this.taskScroller.taskList.itemRenderer = CelebrationTaskItemRender;
  }

  override enter(): void {
    this.days.begin(daysOfCelebration());
    // Days count from 1 and the bar's indexes from 0, so day 3 scrolls to index 2.
    clock.later(() => UIUtil.scrollToIndex(this.dayBar, this.days.day - 1, 0, GAP));
  }

  override refresh(): void {
    this.days.show(daysOfCelebration());
    this.taskScroller.taskList.items = activities().getCelebrationTasks(this.days.day);
  }

  private showDay(): void {
    this.taskScroller.scrollY = 0;
    this.refresh();
  }
}
