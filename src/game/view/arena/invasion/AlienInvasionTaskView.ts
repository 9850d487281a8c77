/** The tasks of the invasion: what can be claimed first. */
import { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { CommonConst } from '#data/const/CommonConst';
import { byClaim, rewardClaimState } from '#game/view/common/rows/claims';
import { AlienInvasionTaskRender, type AlienTask } from './AlienInvasionTaskRender.ts';

/**
 * Joins the task table with the states kept in the arena and lists the result in claim order. It
 * refreshes on opening and through keepFresh.
 */
const { OPEN, TAKEN } = CommonConst.REWARD_STATE;

export interface AlienInvasionTaskView extends Skin<'AlienInvasionTaskSkin'> {}
export class AlienInvasionTaskView extends BaseView {
  constructor() {
    super();
    this.skinName = 'AlienInvasionTaskSkin';
    this.rewardScroller.rewardList.itemRenderer = AlienInvasionTaskRender;
    keepFresh(this, this.refreshTasks);
  }

  override onOpen(): void {
    this.refreshTasks();
  }

  refreshTasks(): void {
    const { alienTasks } = arena();
    // Until the states are there, the list is left as it is.
    if (!alienTasks) return;
    const rows = Object.entries(ConfigUtil.getTable('CROSS_INVADE_TASK_FIG') ?? {});
    const tasks = rows.flatMap(([id, { rewards: reward, target: num, text: des }], i): AlienTask[] => {
      // States match table rows by position, not by id: the third row takes alienTasks[2]. A row
      // beyond the end of the states counts as OPEN.
      const flag = alienTasks[i] ?? OPEN;
      // A flag above TAKEN drops the task, since flatMap adds nothing for an empty array.
      return flag > TAKEN ? [] : [{ id: Number(id), des, num, reward, statu: rewardClaimState(flag) }];
    });
    this.rewardScroller.rewardList.items = byClaim(tasks, ({ statu }) => statu);
  }
}
