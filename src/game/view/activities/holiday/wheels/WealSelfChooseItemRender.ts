/** A place on the wheel that the player fills: empty, with a prize, or won. */
import type { PoolPrize } from '#game/model/activity/SelfChooseWheelState';
import type { ItemPair } from '../../../common/cells/ItemCell.ts';
import { PrizeCell } from '../../../common/prizes/PrizeCell.ts';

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
    this.greatGrp.visible = this.data.prize?.tier === RAREST;
    this.takenGrp.visible = this.data.isWon;
  }
}
