/** Somebody who asks for help, with what it costs and brings. */

import { arenaCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { ArenaConst } from '#data/const/ArenaConst';
import { farName } from '#data/const/farName';
import { ItemRenderer } from '#engine';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { ItemIconRenderer4 } from '#game/view/common/cells/ItemIconRenderer4';
import { HeadCircleItem } from '#game/view/common/parts/HeadCircleItem';
import { openProfile } from '#game/view/common/parts/openProfile';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { helpCost, helpReward, showPeer, type TrialHelpPlayer } from './helpers.ts';

/**
 * Draws one player who asks for help, with the price and the reward of helping, and sends the
 * offer. Price and reward come from the shared parameters and are the same for every row; only the
 * head, level and name depend on the entry. The help button is guarded by a check of the price,
 * and a tap leads through a cost alert before the server is asked.
 */
export interface TrialHelpRender extends Skin<'TrialHelpRenderSkin'> {}
export class TrialHelpRender extends ItemRenderer<TrialHelpPlayer> {
  private readonly head: HeadCircleItem;

  constructor() {
    super();
    this.skinName = 'TrialHelpRenderSkin';
    this.costList.itemRenderer = CostItem3Renderer;
    this.rewardList.itemRenderer = ItemIconRenderer4;
    // The head lives in a group of the skin, so it can be built only after skinName is set.
    this.head = new HeadCircleItem(this.headGrp, () => {
      const { roleId, serverId } = this.data;
      openProfile(roleId, serverId);
    });
    UIUtil.onTap(this.helpBtn, this.help, this);
    // The cost is worked out again at each check, not kept from the constructor.
    keepBarrier(this.helpBtn, () => barrierToSpend(helpCost()));
  }

  protected override onData(): void {
    showPeer(this.head, this.data);
    this.headGrp.levelLbl.text = String(this.data.level);
    this.nameLbl.text = farName(this.data);
    this.costList.items = [helpCost()];
    this.rewardList.items = [helpReward()];
  }

  private help(): void {
    const cost = helpCost();
    // The id is taken before the alert opens. The list may be refilled while the alert waits, and
    // this.data could then be somebody else.
    const { roleId } = this.data;
    // TO_LISTED marks an offer made from this list; TrialFindInfoView sends TO_FOUND for a player
    // found by name.
    GameGlobal.viewer.open('COST_COMMON_ALERT', getText('HELP_ASCEND_ASK', farName(this.data)), cost, () =>
      arenaCtrl().requestTrialHelpInvite(ArenaConst.GIVE_HELP.TO_LISTED, roleId),
    );
  }
}
