/** What leads from the windows of the invasion to those around it. */
import type { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { arena, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { JumpConst } from '#data/const/JumpConst';
import type { Button, Component, Group, Label } from '#engine';
import { RULES } from './centres.ts';

/**
 * Wires the buttons that an invasion window has in common with others of its kind, and keeps their
 * state up to date. The constructor connects the taps and listens for changes of tasks and office;
 * refresh then draws the red dot and the official's badge from the arena state. Nothing is drawn
 * by the constructor itself, so the badge and the dot are right only after the first refresh.
 */
type ButtonsPart = Group & Record<'taskBtn' | 'rankBtn' | 'rewardBtn' | 'logBtn' | 'shopBtn', Button>;
type OfficialPart = Group & { readonly numberLbl: Label };

export interface InvasionParts {
  readonly buttonGrp: ButtonsPart;
  readonly officialGrp: OfficialPart;
  readonly ruleBtn: Component;
  readonly closeBtn: Component;
}

export class InvasionButtons {
  private readonly parts: InvasionParts;

  constructor(window: BaseView & InvasionParts) {
    this.parts = window;
    const { buttonGrp, officialGrp, ruleBtn } = window;
    const { viewer } = GameGlobal;
    // Each of these buttons does no more than show a window, so a new one of that sort needs only
    // a pair here.
    const windows: readonly (readonly [Component, ViewId])[] = [
      [buttonGrp.taskBtn, 'ALIEN_TASK_VIEW'],
      [buttonGrp.rankBtn, 'ALIEN_RANK_VIEW'],
      [buttonGrp.rewardBtn, 'ALIEN_REWARD_VIEW'],
      [buttonGrp.logBtn, 'ALIEN_INVASION_LOG_VIEW'],
    ];
    for (const [button, view] of windows) UIUtil.onTap(button, () => viewer.show(view));
    UIUtil.onTap(buttonGrp.shopBtn, () => jumpCtrl().jumpToSystem(JumpConst.TYPE.SHOP_INVASION));
    UIUtil.onTap(window.closeBtn, () => {
      // The main window is shown before this one closes.
      viewer.show('UNIVERSE_MAIN_WIN');
      window.close();
    });
    UIUtil.onTap(ruleBtn, () => Util.showRuleText(RULES));
    // The number is read at the tap, not when the button is wired, so a change of office in
    // between counts.
    UIUtil.onTap(officialGrp, () => viewer.open('ARENA_OFFCIAL_ITEM_INFO_VIEW', arena().officialNumber));
    // The window owns the listener, but refresh needs this object for its parts, hence the third
    // argument.
    listen(
      window,
      {
        [MessageConst.ALIEN_TASK_UPDATE]: this.refresh,
        [MessageConst.UNIVERSE_JOB_UPDATE]: this.refresh,
      },
      this,
    );
  }

  refresh(): void {
    const { buttonGrp, officialGrp } = this.parts;
    const { alienTasks, officialNumber } = arena();
    // While the tasks are unknown the dot stays as it was. A single state of 1 is enough to light
    // it: [0, 1, 2] does, [0, 2] does not.
    if (alienTasks) UIUtil.setRedDot(buttonGrp.taskBtn, alienTasks.includes(1), 15, 25);
    // The number 0 hides the badge.
    officialGrp.visible = officialNumber > 0;
    officialGrp.numberLbl.text = String(officialNumber);
  }
}
