/** The players of a name: the player chooses whom to help, or whom to ask. */

import { BaseView } from '#core/base/BaseView';
import { arenaCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { farName } from '#data/const/farName';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { Reply } from '#game/model/Reply';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { helpCost, type TrialHelpPlayer } from './helpers.ts';
import { TrialFindInfoRender } from './TrialFindInfoRender.ts';

/** The player looks for somebody who helps. */
const { HELPER } = ArenaConst.FIND_HELP;

export interface TrialFindInfoView extends Skin<'TrialFindInfoSkin'> {}
/**
 * Takes the reply of a name search and acts on the row that the player selects. The reply's type
 * decides what confirming means: with HELPER the chosen player is asked for help, free of charge
 * and at once; otherwise the player offers help, which has a price and passes through a cost alert
 * first.
 */
export class TrialFindInfoView extends BaseView {
  private type: number = HELPER;

  constructor() {
    super();
    this.skinName = 'TrialFindInfoSkin';
    this.playerScroller.playerList.itemRenderer = TrialFindInfoRender;
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.noBtn, this.close, this);
    UIUtil.onTap(this.yesBtn, this.confirm, this);
    // The check reads the type each time it runs, because onOpen sets it long after the
    // constructor. Asking for help costs nothing and so has no barrier.
    keepBarrier(this.yesBtn, () => (this.type === HELPER ? undefined : barrierToSpend(helpCost())));
  }

  override onOpen({ players, type }: Reply<'SC_UNIVERSE_FINDINFO'>): void {
    this.type = type;
    const { playerList } = this.playerScroller;
    playerList.items = players;
    // The first player is chosen in advance, so confirming works without a tap on the list.
    playerList.selectedIndex = 0;
    setShown(this.costList, type !== HELPER);
    this.costList.items = [helpCost()];
  }

  private confirm(): void {
    const peer = this.playerScroller.playerList.selectedItem as TrialHelpPlayer | null;
    // An empty list leaves nobody selected, and nothing is sent.
    if (!peer) return;
    if (this.type === HELPER) {
      this.sendAndClose(() => arenaCtrl().requestTrialHelpAnswer(ArenaConst.ASK_HELP.ASK_ONE, peer.roleId));
      return;
    }
    const cost = helpCost();
    GameGlobal.viewer.open('COST_COMMON_ALERT', getText('HELP_ASCEND_ASK', farName(peer)), cost, () =>
      this.sendAndClose(() => arenaCtrl().requestTrialHelpInvite(ArenaConst.GIVE_HELP.TO_FOUND, peer.roleId)),
    );
  }
}
