/** What the player is to do against the devils, and what all together. */
import { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { CommonConst } from '#data/const/CommonConst';
import { byClaim, rewardClaimState } from '#game/view/common/rows/claims';
import { DevilComesTaskRender, type DevilTask } from './DevilComesTaskRender.ts';

const { READY } = CommonConst.REWARD_STATE;
/**
 * The order matters: the index of a tab picks its list of flags in refreshStates, and the index
 * plus 1 is the kind of its tasks.
 */
const TABS = ['个人', '五方合力'];

export interface DevilComesTaskUI extends Skin<'DevilComesTaskSkin'> {}
export class DevilComesTaskUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'DevilComesTaskSkin';
    this.rewardScroller.rewardList.itemRenderer = DevilComesTaskRender;
    this.tabBar.items = TABS.map(name => ({ name }));
    UIUtil.onChange(this.tabBar, this.onTabChange, this);
    keepFresh(this, this.refreshStates);
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    this.onTabChange();
  }

  /**
   * Goes back to the top on a change of tab alone. News of the states calls refreshStates directly
   * and leaves the scroll position as it is.
   */
  private onTabChange(): void {
    this.rewardScroller.scrollY = 0;
    this.refreshStates();
  }

  private refreshStates(): void {
    // In the order of the tabs: the first list belongs to the player's own tasks, the second to
    // the common ones.
    const flags = [arena().devilTaskFlagsA, arena().devilTaskFlagsB];
    const { selectedIndex } = this.tabBar;
    const tasks = Object.entries(ConfigUtil.getTable('XUKONG_TASK_FIG') ?? {})
      .filter(([, { kind }]) => kind === selectedIndex + 1)
      .flatMap(([id, row]): DevilTask[] => {
        // Places are counted from 1, so the task at place 3 reads flag 2. A task for which no flag
        // has come is left out of the list.
        const flag = flags[selectedIndex]?.[row.place - 1];
        return flag === undefined ? [] : [{ id: Number(id), row, state: rewardClaimState(flag) }];
      });
    // Ordered by the state of the claim, so a row can change its place after a reward is taken.
    this.rewardScroller.rewardList.items = byClaim(tasks, ({ state }) => state);
    // Goes through both tabs, not just the selected one, so that a reward waiting under the other
    // is seen too. A tab whose cell does not exist yet is passed over.
    flags.forEach((states, i) => {
      const tab = this.tabBar.cellAt(i);
      if (tab) UIUtil.setRedDot(tab, states.includes(READY), 0, 0);
    });
  }
}
