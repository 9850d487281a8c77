/** A level of a battle pass: what it brings to everybody, and to those who have paid. */
import { activityCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { PASS_REWARD } from '#game/ctrl/activity/BattlePassMessages';
import type { BattlePassLevelEntry } from '#game/model/activity/ZhanLingData';
import { ItemIcon3Renderer } from '../../common/cells/ItemIcon3Renderer.ts';

export interface GodTrialItemRender extends Skin<'GodTrialItemSkin'> {}
export class GodTrialItemRender extends ItemRenderer<BattlePassLevelEntry> {
  constructor() {
    super();
    this.skinName = 'GodTrialItemSkin';
    this.freeList.itemRenderer = ItemIcon3Renderer;
    this.paidList.itemRenderer = ItemIcon3Renderer;
    UIUtil.onTap(this.freeList, () => this.claim(PASS_REWARD.FREE));
    UIUtil.onTap(this.paidList, () => this.claim(PASS_REWARD.PAID));
  }

  protected override onData(): void {
    const { freeRewards, freeTaken, isPaid, isReached, level, paidRewards, paidTaken } = this.data;
    const state = (rewards: readonly ItemCount[], lock: boolean, getted: boolean) =>
      rewards.map(reward => ({ reward, lock, getted, get: isReached && lock && !getted }));
    this.levelLbl.text = `${level}`;
    this.levelImg.source = isReached ? 'panel_chosen_png' : 'panel_note_png';
    this.freeList.items = state(freeRewards, true, freeTaken);
    this.paidList.items = state(paidRewards, isPaid, paidTaken);
  }

  private claim(type: typeof PASS_REWARD.FREE | typeof PASS_REWARD.PAID): void {
    const { actId, freeTaken, isPaid, isReached, level, paidTaken } = this.data;
    const canClaim = type === PASS_REWARD.FREE ? !freeTaken : isPaid && !paidTaken;
    if (isReached && canClaim) activityCtrl().claimBattlePass(actId, level, type);
  }
}
