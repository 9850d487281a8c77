/** Asks for help on the way into the universe: everybody, or somebody by name. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, common } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countDown, stopCountdown } from '#core/utils/ui/countDown';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { Button, Label } from '#engine';
import type { Barrier } from '#game/model/common/Barrier';
import { unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { floatImages } from '../ascent/floatImages.ts';
import { askingCost } from './helpers.ts';
import { TrialBeHelpRender } from './TrialBeHelpRender.ts';

/**
 * Lets the player ask for help, publicly for a price or by searching for a name, and shows a
 * public request while it waits. The server's answer lands in trialHelpInfo, and refresh derives
 * the whole display from its state: ASKS shows the request with its countdown, HELPED or anything
 * else shows a line of text. Entering the window asks for that info anew, while onOpen draws what
 * is already held. Whether the two features are open is checked in onOpen alone; whether a request
 * is possible is checked through barriers.
 */
const { UNIVER_DJ, UNIVER_ZD } = SystemConst.FEATURE_ID;
const RULES = 235;
const { ASKS, HELPED } = ArenaConst.TRIAL_HELP;
const TIPS = {
  helped: '已有道友答应相助，安心登天吧',
  asksOne: '公开求助期间，不能另找他人',
  asksAll: '已经在公开求助了',
};

export interface TrialBeHelpView extends Skin<'TrialBeHelpSkin'> {}
export class TrialBeHelpView extends BaseView {
  constructor() {
    super();
    this.skinName = 'TrialBeHelpSkin';
    this.requestGrp.ownList.itemRenderer = TrialBeHelpRender;
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.findBtn, () => GameGlobal.viewer.show('FIND_HELP_VIEW', false));
    UIUtil.onTap(this.publishBtn, this.publish, this);
    UIUtil.onTap(this.ruleBtn, () => Util.showRuleText(RULES));
    keepFresh(this, this.refresh);
    listen(this, {
      [MessageConst.DEVIL_BEHELP_SUCCESS_ClOSE]: this.closeWhenHelped,
    });
  }

  override onEnter(): void {
    super.onEnter();
    floatImages([this.islandImg1, this.islandImg2, this.islandImg3]);
    arenaCtrl().requestTrialHelpInfo();
  }

  override onOpen(): void {
    this.costList.items = [askingCost()];
    const isPublic = gate(UNIVER_DJ, this.publishBtn, this.publishLockLbl);
    // The cost belongs to the public request, so it is hidden with that feature closed.
    setShown(this.costList, isPublic);
    gate(UNIVER_ZD, this.findBtn, this.findLockLbl);
    this.refresh();
  }

  private refresh(): void {
    const info = arena().trialHelpInfo;
    const asks = info?.state === ASKS;
    this.requestGrp.visible = asks;
    this.noneLbl.visible = !asks;
    this.noneLbl.text = info?.state === HELPED ? TIPS.helped : getText('NO_HELP_ASKED');
    showBarrier(this.findBtn, () => barrierToAsk(TIPS.asksOne));
    // The state comes first: whoever asks already, or has a helper, is told so before the price is
    // looked at.
    showBarrier(this.publishBtn, () => barrierToAsk(TIPS.asksAll) ?? barrierToSpend(askingCost()));
    const { ownList, timeLbl } = this.requestGrp;
    // This stands before the early return, so the clock of a request that was withdrawn or
    // answered does not run on.
    stopCountdown(timeLbl);
    if (!asks || !info) return;
    // One entry makes one row; TrialBeHelpRender takes its contents from the player.
    ownList.items = [info];
    countDown(timeLbl, info.endTime, {
      text: left => `求助中，剩余 ${Util.formatRemaining(left)}`,
      // The end of the time changes nothing here by itself; the server is asked for the state that
      // now holds.
      done: () => arenaCtrl().requestTrialHelpInfo(),
    });
  }

  /** After an answer: a request that still waits stays in sight. */
  private closeWhenHelped(): void {
    if (arena().trialHelpInfo?.state === HELPED) this.close();
  }

  private publish(): void {
    // The request goes out from the alert's callback, after the player has seen the price. It
    // names no one person, hence the role id 0.
    GameGlobal.viewer.open('COST_COMMON_ALERT', '向三界公开求助？', askingCost(), () =>
      arenaCtrl().requestTrialHelpAnswer(ArenaConst.ASK_HELP.ASK_ALL, 0),
    );
  }
}

/** `asks` is told to whoever asks already. */
function barrierToAsk(asks: string): Barrier | undefined {
  const { state } = arena().trialHelpInfo ?? {};
  // HELPED gives the helped tip and ASKS gives the caller's text. Any other state, or no info yet,
  // passes both checks and returns undefined, which lets the caller's ?? go on to its next check.
  return unless(state !== HELPED, TIPS.helped) ?? unless(state !== ASKS, asks);
}

/** Tells whether the feature is open; if not, its button says when it will be. */
function gate(feature: FeatureId, button: Button, lock: Label): boolean {
  const barrier = common().barrierTo(feature);
  button.enabled = !barrier;
  lock.text = barrier?.text ?? '';
  // The barrier itself serves as the condition: undefined means that the feature is open and hides
  // the label.
  setShown(lock, barrier);
  return !barrier;
}
