/** A place on a board, who holds it, and what it brings. */
import type { ItemLike } from '../cells/ItemCell.ts';
import { SmallItemRenderer } from '../cells/SmallItemRenderer.ts';
import { type RankRecord, RankRow } from './RankRow.ts';

/**
 * Extends the ranking row with a reward list: a place already is a RankRecord, so describe returns
 * it as it is, and onData lets the base class fill rank, name and value before it hands over the
 * rewards.
 */
export interface PrizedPlace extends RankRecord {
  readonly role: number;
  readonly rewards: readonly ItemLike[];
}

export interface PrizedRankRow extends Skin<'PrizedRankRowSkin'> {}
export class PrizedRankRow extends RankRow<PrizedPlace> {
  constructor() {
    super('PrizedRankRowSkin');
    this.rewardList.itemRenderer = SmallItemRenderer;
  }

  protected describe(place: PrizedPlace): RankRecord {
    return place;
  }

  protected override onData(): void {
    super.onData();
    this.rewardList.items = this.data.rewards;
  }
}
