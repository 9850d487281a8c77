/** A prize that a wheel gives once. */
import { setShown } from '#core/utils/ui/setShown';
import type { TurnPrize } from '#game/model/activity/offers/TurnRechargeState';
import type { ItemPair } from '#game/view/common/cells/ItemCell';
import { PrizeCell } from '#game/view/common/prizes/PrizeCell';

/**
 * Draws one prize of the wheel as a PrizeCell, with one mark for a great prize and another for a
 * prize already taken.
 */
export interface HolidayTurnRechargeItem extends Skin<'SinglePrizeSkin'> {}
export class HolidayTurnRechargeItem extends PrizeCell<TurnPrize> {
  constructor() {
    super('SinglePrizeSkin');
  }

  protected override prizeOf({ config }: TurnPrize): ItemPair {
    // Only the first reward is shown; without one the pair [0] keeps the cell from getting
    // undefined.
    return config.rewards[0] ?? [0];
  }

  protected override onData(): void {
    super.onData();
    setShown(this.greatGrp, this.data.config.isGreat);
    setShown(this.takenGrp, this.data.geted);
  }
}
