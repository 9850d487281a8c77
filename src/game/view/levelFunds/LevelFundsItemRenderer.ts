/** What a stage brings: to everybody, and to those who have bought the fund. A tap on what waits takes all that waits. */
import { carbon, carbonCtrl } from '#core/features';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import type { ItemCount } from '#data/tables/Tables';
import { type Group, ItemRenderer, type List } from '#engine';
import type { LevelFundRow } from '#game/model/fuben/LevelFundState';
import { ItemIcon3Renderer, type RewardState } from '../common/cells/ItemIcon3Renderer.ts';

export interface LevelFundsItemRenderer extends Skin<'LevelFundsItemSkin'> {}
export class LevelFundsItemRenderer extends ItemRenderer<LevelFundRow> {
  constructor() {
    super();
    this.skinName = 'LevelFundsItemSkin';
    for (const column of [this.freeGrp, this.paidGrp]) column.rewardList.itemRenderer = ItemIcon3Renderer;
    UIUtil.onTap(this.freeGrp, () => this.claim(this.isFreeReady));
    UIUtil.onTap(this.paidGrp, () => this.claim(this.isPaidReady));
  }

  private get isFreeReady(): boolean {
    return !this.data.locked && !this.data.freeTaken;
  }
  private get isPaidReady(): boolean {
    return !this.data.locked && carbon().isLevelFundsBought() && !this.data.paidTaken;
  }

  protected override onData(): void {
    const { free, freeTaken, locked, paid, paidTaken, stage } = this.data;
    this.stageLbl.text = `${stage}关`;
    this.stateLbl.text = locked ? getText('NOT_REACHED') : getText('REACHED');
    this.stateImg.source = locked ? 'panel_note_png' : 'panel_chosen_png';
    showRewards(this.freeGrp, free, { lock: !locked, get: this.isFreeReady, getted: freeTaken });
    const isOpen = !locked && carbon().isLevelFundsBought();
    showRewards(this.paidGrp, paid, { lock: isOpen, get: this.isPaidReady, getted: paidTaken });
    UIUtil.setRedDot(this.freeGrp, this.isFreeReady);
    UIUtil.setRedDot(this.paidGrp, this.isPaidReady);
  }

  private claim(isReady: boolean): void {
    if (isReady) carbonCtrl().claimLevelFunds();
  }
}

function showRewards(
  { rewardList }: Group & { readonly rewardList: List },
  rewards: readonly ItemCount[],
  state: Omit<RewardState, 'reward'>,
): void {
  rewardList.items = rewards.map(reward => ({ reward, ...state }));
}
