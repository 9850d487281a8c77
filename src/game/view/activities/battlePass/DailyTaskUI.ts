/** The tasks of the battle passes: those of the day and of the week for all of them, or those of one whole pass. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import type { DisplayNode } from '#engine';
import { markedIn } from '#game/ctrl/jump/findAction';
import { type TaskData, taskRewards, taskRow } from '#game/model/activity/welfare/TaskData';
import { PASS_POINTS } from '#rules/prices/passLevels';
import { PointBar, type PointBox } from '../../common/parts/PointBar.ts';
import { showClaimAll } from '../../common/rows/claims.ts';
import { TaskItemRender } from './TaskItemRender.ts';

const { PERIOD, PERIOD_TASK_KIND, TASK_KIND, TASK_STATE } = ActivityConst;
/**
 * Only a task in the first state can be claimed. The second marks a box whose reward has been
 * taken.
 */
const { TASK_COMPLETE, TASK_REWARD_GETTED } = TASK_STATE;

/** Whose tasks are shown. */
export const MODE = { ALL: TASK_KIND.DAILY_TASK, PASS: 0 } as const;

const { DAY_TASK_TYPE, MONTH_TASK_TYPE, WEEK_TASK_TYPE } = PERIOD_TASK_KIND;
/** Each has a tab. */
const PERIODS = [
  { name: 'DAILY_TASK_TITLE', period: PERIOD.DAILY, boxes: DAY_TASK_TYPE, hint: 'DAY_RESET_ZERO_CLOCK' },
  { name: 'WEEK_TASK_TITLE', period: PERIOD.WEEK, boxes: WEEK_TASK_TYPE, hint: 'WEEK_RESET_ZERO_CLOCK' },
] as const;
/**
 * The empty hint makes `refresh` leave the label alone, as `tick` writes the time left there for a
 * single pass.
 */
const WHOLE_PASS = { period: PERIOD.MONTH, boxes: MONTH_TASK_TYPE, hint: '' } as const;

/**
 * The task stays with its box, so that a tap on the box can tell which pass it belongs to.
 */
interface TaskBox extends PointBox {
  readonly task: TaskData;
}

export interface DailyTaskUI extends Skin<'DailyTaskSkin'> {}
export class DailyTaskUI extends BaseView {
  /** 0 for all passes. */
  private activity = 0;
  private readonly pointBar: PointBar<TaskBox>;

  constructor() {
    super();
    this.skinName = 'DailyTaskSkin';
    this.taskScroller.taskList.itemRenderer = TaskItemRender;
    // One tap claims every finished box of the same pass, not just the one tapped. The boxes are
    // read again at that moment, and `claim` drops those that are not done.
    this.pointBar = new PointBar<TaskBox>(this.pointGrp, ({ task }) =>
      this.claim(this.boxes.filter(({ activityId }) => activityId === task.activityId)),
    );
    this.pointGrp.boxList.on('itemTap', () => tell(MessageConst.SEVEN_TASK_REWARD_TIP_CHANGE));
    UIUtil.onChange(this.tabBar, this.refresh, this);
    UIUtil.onTap(this.claimAllBtn, () => this.claim(this.tasks));
    UIUtil.onTap(this.passBtn, this.showPasses, this);
    keepFresh(this, this.refresh);
  }

  /**
   * An activity counts only together with the pass mode. In that mode without an activity, the
   * window shows the tasks of all passes.
   */
  override onOpen(mode: number = MODE.ALL, activity = 0): void {
    this.activity = mode === MODE.PASS ? activity : 0;
    this.state = this.activity ? 'pass' : 'all';
    this.tabBar.items = PERIODS.map(({ name }) => ({ name: getText(name) }));
    // The tab is chosen before the refresh, because `shown` reads its index to find the period.
    this.tabBar.selectedIndex = 0;
    this.refresh();
  }

  /** For the hand: all rewards at once, boxes, other tabs; then the way out. */
  override findHandPart(): DisplayNode {
    const { claimAllBtn, closeBtn, pointGrp, tabBar, tasks } = this;
    return tasks.some(isReady) ? claimAllBtn : (markedIn(pointGrp) ?? markedIn(tabBar) ?? closeBtn);
  }

  /**
   * A single pass ignores the tabs. Otherwise an index without a tab falls back to the daily
   * tasks.
   */
  private get shown() {
    return this.activity ? WHOLE_PASS : (PERIODS[this.tabBar.selectedIndex] ?? PERIODS[0]);
  }
  /**
   * Collected anew at each read, as are the boxes, so `refresh` takes both once and works with the
   * same lists throughout.
   */
  private get tasks(): TaskData[] {
    return activities().collectBattlePassTasks(this.shown.period, this.activity);
  }
  private get boxes(): TaskData[] {
    return activities().collectBattlePassBoxTasks(this.shown.period, this.shown.boxes, this.activity);
  }

  override tick(): void {
    // A pass that is not found counts as ending at 0. For all passes the label keeps the reset
    // hint that `refresh` gave it.
    const { endTime = 0 } = activities().getBattlePass(this.activity) ?? {};
    if (this.activity) this.hintLbl.text = getText('TIME_LEFT_IS', Util.formatDuration(endTime));
  }

  private refresh(): void {
    const { boxes, shown, tasks } = this;
    this.taskScroller.taskList.items = tasks;
    setShown(this.emptyGrp, tasks.length === 0);
    this.pointGrp.iconImg.source = UIUtil.iconById(PASS_POINTS[shown.period]);
    // The furthest progress of any box is what the bar shows: boxes at 40 and 60 give 60. The
    // leading 0 is the result when there are no boxes, where `Math.max` alone would give minus
    // infinity.
    const points = Math.max(0, ...boxes.map(({ taskProgress }) => taskProgress));
    // The target of the last box is the total in the text, so the order of the boxes matters. A
    // progress of 60 and a last target of 100 read 60/100; without boxes it is 0/0.
    const last = boxes.at(-1);
    this.pointBar.show(
      points,
      boxes.map(task => ({
        task,
        points: taskRow(task)?.target ?? 0,
        rewards: taskRewards(task),
        taken: task.taskState === TASK_REWARD_GETTED,
      })),
      `${points}/${(last && taskRow(last)?.target) ?? 0}`,
    );
    if (shown.hint) this.hintLbl.text = getText(shown.hint);
    showClaimAll(this.claimAllBtn, tasks.some(isReady));
    // Both tabs get their red dots at each refresh, so the one that is not chosen also shows when
    // something waits there.
    PERIODS.forEach(({ boxes: kind, period }, place) => {
      UIUtil.setRedDot(this.tabBar.cellAt(place), activities().hasBattlePassRewardOfKind(period, kind));
    });
  }

  private showPasses(): void {
    GameGlobal.viewer.open('GOD_TRIAL_MAIN_VIEW');
    this.close();
  }

  /** All of them that are done; each pass has requests of its own. */
  private claim(tasks: readonly TaskData[]): void {
    const ready = tasks.filter(isReady);
    // The set gives each pass one request with all its finished tasks: three of them, from passes
    // 7, 7 and 9, make two requests, the first with two task ids. When nothing is done, the loop
    // does not run and nothing is sent.
    for (const activity of new Set(ready.map(({ activityId }) => activityId))) {
      const own = ready.filter(({ activityId }) => activityId === activity);
      activityCtrl().claimActivityTasks(
        activity,
        own.map(({ taskId }) => taskId),
      );
    }
  }
}

/**
 * It may stand below the class because the methods that use it run only after the whole module has
 * loaded.
 */
const isReady = ({ taskState }: TaskData) => taskState === TASK_COMPLETE;
