/** A place on the wheel that the player fills: empty, with a prize, or won. */
import type { PoolPrize } from '#game/model/activity/festival/SelfChooseWheelState';
import type { ItemPair } from '#game/view/common/cells/ItemCell';
import { PrizeCell } from '#game/view/common/prizes/PrizeCell';

/**
 * Describes a place on the wheel and draws it as a PrizeCell. A place without a prize is drawn
 * from the pair [0], and a won one gets its mark over the prize.
 */
export interface WheelPlace {
  readonly prize: PoolPrize | undefined;
  readonly isWon: boolean;
}

const RAREST = 1;

export interface WealSelfChooseItemRender extends Skin<'SinglePrizeSkin'> {}
export class WealSelfChooseItemRender extends PrizeCell<WheelPlace> {
  constructor() {
    super('SinglePrizeSkin');
  }

  protected override prizeOf({ prize }: WheelPlace): ItemPair {
    return prize?.reward ?? [0];
  }

  protected override onData(): void {
    super.onData();
    // An empty place has no tier, so the comparison fails and the mark stays hidden.
    this.greatGrp.visible = this.data.prize?.tier === RAREST;
    this.takenGrp.visible = this.data.isWon;
  }
}
