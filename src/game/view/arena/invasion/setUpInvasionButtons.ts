/** What leads from the windows of the invasion to those around it. */
import type { BaseView } from '#core/base/BaseView';
import type { ViewId } from '#core/const/ViewConst';
import { arena, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { JumpConst } from '#data/const/JumpConst';
import type { Button, Component, Group } from '#engine';
import { keepOfficialBadge, type OfficialBadge } from '../universe/officialPower.ts';
import { RULES } from './centres.ts';

/**
 * Names the parts a window must have so that setUpInvasionButtons can wire it. That function takes
 * the window itself, ties its buttons to the views around the invasion, and keeps the badge and
 * the red dot of the tasks up to date.
 */
export interface InvasionParts {
  readonly buttonGrp: Group & Record<'taskBtn' | 'rankBtn' | 'rewardBtn' | 'logBtn' | 'shopBtn', Button>;
  readonly officialGrp: OfficialBadge;
  readonly ruleBtn: Component;
  readonly closeBtn: Component;
}

export function setUpInvasionButtons(window: BaseView & InvasionParts): void {
  const { logBtn, rankBtn, rewardBtn, shopBtn, taskBtn } = window.buttonGrp;
  const { viewer } = GameGlobal;
  const windows: readonly (readonly [Component, ViewId])[] = [
    [taskBtn, 'ALIEN_TASK_VIEW'],
    [rankBtn, 'ALIEN_RANK_VIEW'],
    [rewardBtn, 'ALIEN_REWARD_VIEW'],
    [logBtn, 'ALIEN_INVASION_LOG_VIEW'],
  ];
  // Each button gets its own pair from the loop, so a new window needs just one more entry above.
  for (const [button, view] of windows) UIUtil.onTap(button, () => viewer.show(view));
  UIUtil.onTap(shopBtn, () => jumpCtrl().jumpToSystem(JumpConst.TYPE.SHOP_INVASION));
  UIUtil.onTap(window.closeBtn, () => {
    viewer.show('UNIVERSE_MAIN_WIN');
    window.close();
  });
  UIUtil.onTap(window.ruleBtn, () => Util.showRuleText(RULES));
  keepOfficialBadge(window, window.officialGrp);
  const showTasks = () => {
    const { alienTasks } = arena();
    // Before the tasks are known the dot is left as it is. After that, a single 1 in the list is
    // enough to show it: [0, 1, 2] does, [0, 2] does not.
    if (alienTasks) UIUtil.setRedDot(taskBtn, alienTasks.includes(1), 15, 25);
  };
  // Draws the dot whenever the window is put on the stage, besides the updates through keepFresh.
  window.on('added', showTasks);
  keepFresh(window, showTasks);
}
