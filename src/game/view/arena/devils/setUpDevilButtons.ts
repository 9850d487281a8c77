/** What leads from the windows of the devils' coming to those around it. */

import type { BaseView } from '#core/base/BaseView';
import type { ViewId } from '#core/const/ViewConst';
import { arena, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { JumpConst } from '#data/const/JumpConst';
import type { Button, Component } from '#engine';
import { RULES } from './devils.ts';

type Buttons = Readonly<Record<'logBtn' | 'rewardBtn' | 'taskBtn' | 'rankBtn' | 'shopBtn', Button>>;

/**
 * The rule button is taken from the window itself, while the other five may sit in a group of it,
 * as with the side group of the main window. Meant to be called once for a window, from its
 * constructor, since it adds listeners.
 */
export function setUpDevilButtons(
  window: BaseView & { readonly ruleBtn: Component },
  { logBtn, rankBtn, rewardBtn, shopBtn, taskBtn }: Buttons,
): void {
  const windows: readonly (readonly [Button, ViewId])[] = [
    [logBtn, 'DEVIL_COMES_LOGUI'],
    [rewardBtn, 'DEVIL_COMES_REWARDUI'],
    [taskBtn, 'DEVIL_COMES_TASKUI'],
    [rankBtn, 'DEVIL_COMES_RANKUI'],
  ];
  for (const [button, id] of windows) UIUtil.onTap(button, () => GameGlobal.viewer.show(id));
  UIUtil.onTap(shopBtn, () => jumpCtrl().jumpToSystem(JumpConst.TYPE.SHOP_DEVIL));
  UIUtil.onTap(window.ruleBtn, () => Util.showRuleText(RULES));
  // The dot tells of a reward to be claimed. It is set when the window is added to the stage and
  // again through keepFresh, so it is right on opening as well as after news.
  const showTasks = () => UIUtil.setRedDot(taskBtn, arena().hasDevilReward(), 15, 25);
  window.on('added', showTasks);
  keepFresh(window, showTasks);
}
