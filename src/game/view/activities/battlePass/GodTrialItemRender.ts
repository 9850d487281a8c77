/** A level of a battle pass: what it brings to everybody, and to those who have paid. */

import { activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import type { BattlePassLevelEntry } from '#game/model/activity/welfare/ZhanLingData';
import { ItemIcon3Renderer } from '../../common/cells/ItemIcon3Renderer.ts';

const TAKEN = '这份奖励已领取';
const [REACHED, AHEAD] = [0x0d420d, 0x482b10];

export interface GodTrialItemRender extends Skin<'GodTrialItemSkin'> {}
export class GodTrialItemRender extends ItemRenderer<BattlePassLevelEntry> {
  constructor() {
    super();
    this.skinName = 'GodTrialItemSkin';
    this.freeList.itemRenderer = ItemIcon3Renderer;
    this.paidList.itemRenderer = ItemIcon3Renderer;
    // The tap belongs to the whole list, so all rewards of one side of the level are claimed
    // together, whichever icon is touched.
    UIUtil.onTap(this.freeList, () => this.claim(ActivityConst.PASS_REWARD.FREE));
    UIUtil.onTap(this.paidList, () => this.claim(ActivityConst.PASS_REWARD.PAID));
  }

  protected override onData(): void {
    const { exp, freeRewards, freeTaken, freeWaits, isPaid, isReached, level } = this.data;
    const { paidRewards, paidTaken, paidWaits } = this.data;
    // All rewards of a side share the same three flags, as they are claimed and taken as one.
    const state = (rewards: readonly ItemCount[], lock: boolean, get: boolean, getted: boolean) =>
      rewards.map(reward => ({ reward, lock, get, getted }));
    this.levelLbl.text = `${level}`;
    this.expLbl.text = `${Util.formatDecimalUnits(exp)}点`;
    this.expLbl.color = isReached ? REACHED : AHEAD;
    this.levelImg.source = isReached ? 'panel_chosen_png' : 'panel_note_png';
    // Despite its name, `lock` is true where the side is open to the player: constantly for the
    // free one, and for the other once the pass is paid.
    this.freeList.items = state(freeRewards, true, freeWaits, freeTaken);
    this.paidList.items = state(paidRewards, isPaid, paidWaits, paidTaken);
  }

  private claim(type: typeof ActivityConst.PASS_REWARD.FREE | typeof ActivityConst.PASS_REWARD.PAID): void {
    const { actId, freeTaken, freeWaits, level, paidTaken, paidWaits } = this.data;
    const isFree = type === ActivityConst.PASS_REWARD.FREE;
    // What waits is claimed, and what has been taken is refused with a text. A side that is
    // neither, such as a level still ahead, does not react. Both flags come from the row's data at
    // the time of the tap.
    if (isFree ? freeWaits : paidWaits) activityCtrl().claimBattlePass(actId, level, type, false);
    else if (isFree ? freeTaken : paidTaken) GameGlobal.tips.refuse(TAKEN);
  }
}
