/** A suit of horcruxes, and what must be recharged for each of them. */
import { horcrux } from '#core/features';
import { ItemRenderer } from '#engine';
import type { RechargeDayReward } from '#game/model/activity/offers/RechargeRewardState';
import { HorcruxWelfareRenderer } from './HorcruxWelfareRenderer.ts';

/**
 * Shows one suit as a row: its name, the effect of the full set, and a list with one cell for each
 * reward day.
 */
export interface HorcruxWelfareSuitRenderer extends Skin<'HorcruxWelfareSuitSkin'> {}
export class HorcruxWelfareSuitRenderer extends ItemRenderer<readonly RechargeDayReward[]> {
  constructor() {
    super();
    this.skinName = 'HorcruxWelfareSuitSkin';
    this.rewardList.itemRenderer = HorcruxWelfareRenderer;
  }

  protected override onData(): void {
    // The suit is not handed in but found through the first item of the first reward; without one,
    // both labels are emptied.
    const suit = horcrux().getSuitOf(this.data[0]?.rewards[0]?.[0] ?? 0);
    this.nameLbl.text = suit?.name ?? '';
    this.effectLbl.text = suit ? `集齐效果：${suit.effectText}` : '';
    this.rewardList.items = this.data;
  }
}
