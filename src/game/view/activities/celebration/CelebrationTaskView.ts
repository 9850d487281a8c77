/** The tasks of the celebration, day by day. Past days can be looked at again, later ones have not come. */
import { BaseActView } from '#core/base/BaseActView';
import { ActivityConst } from '#core/const/ActivityConst';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { clock } from '#engine';
import { type DayTab, DayTabRenderer } from '../../common/cells/DayTabRenderer.ts';
import { CelebrationTaskItemRender } from './CelebrationTaskItemRender.ts';

const { TASK_COMPLETE } = ActivityConst.TASK_STATE;
const GAP = 6;

export interface CelebrationTaskView extends Skin<'CelebrationTaskSkin'> {}
export class CelebrationTaskView extends BaseActView {
  /** The last one that was open. */
  private lastDayIndex = 0;

  constructor() {
    super();
    this.skinName = 'CelebrationTaskSkin';
    this.dayBar.itemRenderer = DayTabRenderer;
    this.taskScroller.taskList.itemRenderer = CelebrationTaskItemRender;
    UIUtil.onChange(this.dayBar, this.onDayTap, this);
  }

  private get days(): number {
    return Math.max(0, ...(activities().celebration?.tasks.map(({ day }) => day) ?? []));
  }

  private get today(): number {
    return activities().celebration?.day ?? 0;
  }

  override enter(): void {
    this.lastDayIndex = Math.max(0, Math.min(this.today, this.days) - 1);
    clock.later(() => UIUtil.scrollToIndex(this.dayBar, this.lastDayIndex, 0, GAP));
  }

  override refresh(): void {
    this.dayBar.items = Array.from({ length: this.days }, (_, i): DayTab => {
      const locked = i >= this.today;
      return { name: `第${i + 1}天`, locked, red: !locked && hasReward(i + 1) };
    });
    this.dayBar.selectedIndex = this.lastDayIndex;
    this.taskScroller.taskList.items = activities().getCelebrationTasks(this.lastDayIndex + 1);
  }

  private onDayTap(): void {
    const { selectedIndex } = this.dayBar;
    if (selectedIndex >= this.today) GameGlobal.tips.tipLang('DAY_NOT_YET');
    else {
      this.lastDayIndex = selectedIndex;
      this.taskScroller.scrollY = 0;
    }
    this.refresh();
  }
}

const hasReward = (day: number): boolean =>
  activities()
    .getCelebrationTasks(day)
    .some(({ data, isOverdue }) => data.taskState === TASK_COMPLETE && !isOverdue);
