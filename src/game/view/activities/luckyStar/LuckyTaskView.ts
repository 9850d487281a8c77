/** Where tickets come from: tasks day by day, or gifts that are bought. */
import { BaseView } from '#core/base/BaseView';
import { ActivityConst } from '#core/const/ActivityConst';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { type DayTab, DayTabRenderer } from '../../common/cells/DayTabRenderer.ts';
import { byClaim, taskClaimState } from '../../common/rows/claims.ts';
import { EventRechargeItemRender } from '../EventRechargeItemRender.ts';
import { LuckTaskRender } from './LuckTaskRender.ts';

const { LUCKY_TYPE_TASK } = ActivityConst.LUCKY_KIND;

export interface LuckyTaskView extends Skin<'LuckyTaskSkin'> {}
export class LuckyTaskView extends BaseView {
  private hasTasks = true;
  private selectedTab = 0;

  constructor() {
    super();
    this.skinName = 'LuckyTaskSkin';
    this.dayBar.itemRenderer = DayTabRenderer;
    UIUtil.onChange(this.dayBar, this.onTabChange, this);
    keepFresh(this, this.refresh);
  }

  /** `kind` is one of `ActivityConst.LUCKY_KIND`. */
  override onOpen(kind: number): void {
    this.hasTasks = kind === LUCKY_TYPE_TASK;
    this.state = this.hasTasks ? 'tasks' : 'recharge';
    this.titleLbl.text = this.hasTasks ? getText('DAILY_TASK_TITLE') : getText('TICKET_GIFTS');
    this.rowScroller.rowList.itemRenderer = this.hasTasks ? LuckTaskRender : EventRechargeItemRender;
    this.selectedTab = Math.max(0, Math.min(this.today, this.days) - 1);
    this.refresh();
  }

  private get today(): number {
    return activities().luckyStar?.currentDay ?? 0;
  }

  private get days(): number {
    return Math.max(0, ...activities().luckyStarTasks.map(({ day }) => day));
  }

  private refresh(): void {
    const { rowList } = this.rowScroller;
    if (!this.hasTasks) {
      rowList.items = activities().getActivityRechargeRows(activities().luckyStar?.actId ?? 0);
      return;
    }
    this.dayBar.items = Array.from({ length: this.days }, (_, i): DayTab => {
      return { name: `第${i + 1}天`, locked: i >= this.today, red: activities().hasLuckyStarDayReward(i) };
    });
    this.dayBar.selectedIndex = this.selectedTab;
    const tasks = activities().getLuckyStarTasksOfDay(this.selectedTab + 1);
    rowList.items = byClaim(tasks, ({ state }) => taskClaimState(state));
  }

  private onTabChange(): void {
    if (this.dayBar.selectedIndex >= this.today) GameGlobal.tips.tipLang('DAY_NOT_YET');
    else this.selectedTab = this.dayBar.selectedIndex;
    this.refresh();
  }
}
