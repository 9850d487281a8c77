/** A place of the race, who holds it, and what it brings. */

import type { ItemLike } from '../../common/cells/ItemCell.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { type RankRecord, RankRow } from '../../common/rows/RankRow.ts';

/**
 * Draws one place of the race as a row with its rewards. A `RacePlace` already is a `RankRecord`,
 * so `describe` hands it on unchanged. `onData` leaves the ranking part to the base row and then
 * fills the reward list.
 */
export interface RacePlace extends RankRecord {
  readonly role: number;
  readonly rewards: readonly ItemLike[];
}

export interface ServiceOpenItemRender extends Skin<'ServiceOpenItemSkin'> {}
export class ServiceOpenItemRender extends RankRow<RacePlace> {
  constructor() {
    super('ServiceOpenItemSkin');
    this.rewardList.itemRenderer = SmallItemRenderer;
  }

  protected describe(place: RacePlace): RankRecord {
    return place;
  }

  protected override onData(): void {
    super.onData();
    this.rewardList.items = this.data.rewards;
  }
}
