/** The first seven days: each has tasks and a shop, and their points open boxes. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { isFreeGift } from '#game/model/activity/newcomer/SevenDayState';
import { taskRow } from '#game/model/activity/welfare/TaskData';
import { type DayTab, DayTabRenderer } from '../../common/cells/DayTabRenderer.ts';
import { PointBar } from '../../common/parts/PointBar.ts';
import { leaveWhenOver } from '../leaveWhenOver.ts';
import { SevenLimitBuyItemRender } from './SevenLimitBuyItemRender.ts';
import { type SevenDayTask, SevenTaskItemRender } from './SevenTaskItemRender.ts';

/**
 * Shows one of the seven days at a time, chosen in the day bar and split by a second bar into
 * kinds of tasks and the shop. Control runs downwards: refresh rebuilds the day tabs and the
 * points and calls showDay, which rebuilds the kind tabs and calls showKind, which fills the task
 * or the gift list. The chosen day is kept in a field and the chosen kind in its bar, so news of a
 * change redraws without moving the player. onOpen must set the day before the first refresh.
 */
const { TASK_COMPLETE, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;
const RULES =
  '从踏入仙途的第一天起，每天开启一组新任务与特惠礼包。\n完成任务可获得奖励与10点积分，积分可开启上方宝箱。\n活动持续七天，结束时未领取的奖励会随信奉上。';
const [TASK_TITLE, SHOP_TITLE] = ['完成今日目标，领取奖励', '今日特惠，限量供应'];
/**
 * This type has to differ from every showType of a task, since waits and showKind tell the shop
 * from the tasks by it alone.
 */
const shopTab = () => ({ name: getText('LIMITED_OFFERS'), type: 99_999 });

/** What can be claimed first, what was claimed last. */
const rank = ({ taskId, taskState }: SevenDayTask) =>
  taskId + 1_000_000 * (taskState === TASK_COMPLETE ? 0 : taskState);

interface KindTab {
  name: string;
  /** Of tasks, or that of the shop. */
  type: number;
}

export interface SevenTaskUI extends Skin<'SevenTaskSkin'> {}
export class SevenTaskUI extends BaseView {
  private readonly pointBar: PointBar;
  /** From 1; 0 until the window has opened. */
  private day = 0;
  private kinds: readonly KindTab[] = [];

  constructor() {
    super();
    this.skinName = 'SevenTaskSkin';
    this.bannerImg.source = 'act_banner_seven_days_png';
    this.dayBar.itemRenderer = DayTabRenderer;
    this.taskScroller.taskList.itemRenderer = SevenTaskItemRender;
    this.giftScroller.giftList.itemRenderer = SevenLimitBuyItemRender;
    this.pointBar = new PointBar(this.pointGrp, () =>
      activityCtrl().claimSevenDayTask(0, ActivityConst.SEVEN_DAY_CLAIM.BOXES, 0),
    );
    this.pointGrp.boxList.on('itemTap', () => tell(MessageConst.SEVEN_TASK_REWARD_TIP_CHANGE));
    UIUtil.onTap(this.ruleBtn, () => GameGlobal.viewer.open('RULE_UI', RULES, getText('SEVEN_DAY_GOALS')));
    UIUtil.onChange(this.dayBar, this.chooseDay, this);
    UIUtil.onChange(this.kindBar, this.showKind, this);
    listen(this, { [MessageConst.SEVEN_TASK_CHANGE]: this.refresh });
    leaveWhenOver(this, () => !activities().sevenDayTasks);
  }

  override onOpen(): void {
    this.day = activities().sevenDayTasks?.currentDay ?? 0;
    this.kindBar.selectedIndex = 0;
    this.refresh();
  }

  override tick(): void {
    const { endTime = 0 } = activities().sevenDayTasks ?? {};
    this.timeGrp.timeLbl.text = Util.formatDuration(endTime);
  }

  private refresh(): void {
    const event = activities().sevenDayTasks;
    if (!event) return;
    // Indices count from 0 but currentDay from 1: on day 3 the indices 0 to 2 are open, and 3 and
    // above are locked.
    this.dayBar.items = event.days.map(
      (_, index): DayTab => ({
        name: `第${Util.numeralWord(index + 1)}天`,
        red: activities().hasSevenDayReward(index + 1),
        locked: index >= event.currentDay,
      }),
    );
    this.dayBar.selectedIndex = this.day - 1;
    const boxRows = Object.values(ConfigUtil.getTable('ACTIVITY_TYPE_71_FIG') ?? {});
    // Rows of the table and boxes of the event are matched by position, so both must keep the same
    // order. A box without a record counts as not taken.
    this.pointBar.show(
      event.points,
      boxRows.map((row, index) => ({ ...row, taken: event.boxes[index]?.state === TASK_REWARD_GETTED })),
      `${event.points}/${event.maxPoints}`,
    );
    this.showDay();
  }

  private chooseDay(): void {
    const day = this.dayBar.selectedIndex + 1;
    if (day > (activities().sevenDayTasks?.currentDay ?? 0)) {
      GameGlobal.tips.refuse(getText('DAY_NOT_YET'));
      // The bar has already moved to the refused day. It goes back to the one still shown, or bar
      // and lists would disagree.
      this.dayBar.selectedIndex = this.day - 1;
    } else {
      this.day = day;
      this.showDay();
    }
  }

  private get tasks(): SevenDayTask[] {
    // Before the window has opened, day is 0; index -1 then finds nothing and the list is empty.
    const { tasks = [] } = activities().sevenDayTasks?.days[this.day - 1] ?? {};
    // Copies, so that the day isn't written into the tasks of the model.
    return tasks.map(task => ({ ...task, day: this.day }));
  }

  /** One tab for each type of tasks, and the shop. */
  private showDay(): void {
    // The map keeps one entry for each type: tasks of types 2, 1 and 2 give the tabs 1 and 2, then
    // the shop. Tasks without a row or a type get no tab.
    const names = new Map(
      this.tasks.flatMap(task => {
        const { showType, tabName = '' } = taskRow(task) ?? {};
        return showType ? [[showType, tabName] as const] : [];
      }),
    );
    const types = [...names.keys()].sort((a, b) => a - b);
    this.kinds = [...types.map(type => ({ type, name: names.get(type) ?? '' })), shopTab()];
    // Read before the items are replaced, to keep the player's choice. No selection (-1) becomes
    // the first tab, and the limit below covers a day with fewer kinds: index 3 of three tabs
    // becomes 2.
    const chosen = Math.max(0, this.kindBar.selectedIndex);
    this.kindBar.items = this.kinds;
    this.kindBar.selectedIndex = Math.min(chosen, this.kinds.length - 1);
    // The dots are set on the cells, so this has to follow the new items.
    this.kinds.forEach(({ type }, index) => {
      UIUtil.setRedDot(this.kindBar.cellAt(index), this.waits(type));
    });
    // Even if the chosen index is the same as before, the tasks behind it may belong to another
    // day or have changed state.
    this.showKind();
  }

  private waits(type: number): boolean {
    if (type === shopTab().type) return activities().getSevenDayGifts(this.day).some(isFreeGift);
    return this.tasks.some(task => task.taskState === TASK_COMPLETE && taskRow(task)?.showType === type);
  }

  private showKind(): void {
    const type = this.kinds[this.kindBar.selectedIndex]?.type;
    const isShop = type === shopTab().type;
    setShown(this.taskScroller, !isShop);
    setShown(this.giftScroller, isShop);
    this.aboveLbl.text = isShop ? SHOP_TITLE : TASK_TITLE;
    if (isShop) this.giftScroller.giftList.items = activities().getSevenDayGifts(this.day);
    else
      this.taskScroller.taskList.items = this.tasks
        .filter(task => taskRow(task)?.showType === type)
        .sort((a, b) => rank(a) - rank(b));
  }
}
