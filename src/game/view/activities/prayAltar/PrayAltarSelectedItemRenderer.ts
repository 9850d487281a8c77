/** What was chosen from one pool of the pray altar. */
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { POOL_NAMES } from './PrayAltarRewardItemRenderer.ts';

/**
 * Shows one pool of the choice, with its title and the prizes taken from it. The type counts from
 * 1 as in the picking view, so type 2 takes the second of the shared pool names, and an unknown
 * type leaves the title empty.
 */
export interface ChosenPrizes {
  readonly type: number;
  readonly rewards: readonly ItemCount[];
}

export interface PrayAltarSelectedItemRenderer extends Skin<'PrayAltarChosenSkin'> {}
export class PrayAltarSelectedItemRenderer extends ItemRenderer<ChosenPrizes> {
  constructor() {
    super();
    this.skinName = 'PrayAltarChosenSkin';
    this.prizeList.itemRenderer = SmallItemRenderer;
  }

  protected override onData(): void {
    this.titleLbl.text = POOL_NAMES[this.data.type - 1] ?? '';
    this.prizeList.items = this.data.rewards;
  }
}
