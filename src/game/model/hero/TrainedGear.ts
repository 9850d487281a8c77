/** A divine weapon or a mount that a hero wears: both grow by levels, refinements and stars. */
import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { AttrValues } from '../battle/attrValues.ts';
import { qualityKeyOf } from '../battle/heroGrowth.ts';
import { GEAR, type GearKind } from '../battle/itemGrowth.ts';
import { gearAttrs } from '../battle/wornAttrs.ts';
import { WornGear } from './WornGear.ts';

export abstract class TrainedGear extends WornGear {
  protected abstract readonly kind: GearKind;

  /** What it gives altogether. */
  get attrValues(): AttrValues {
    const { itemId, equipInfo } = this.propInfo;
    return gearAttrs(ConfigUtil.getRow, itemId, equipInfo, this.kind) ?? [];
  }

  /** Whether the player can pay for the next one. */
  protected canTake(step: 'level' | 'refine'): boolean {
    const { quality, equipInfo } = this.propInfo;
    const row = ConfigUtil.getRow(GEAR[this.kind][step], equipInfo[step]);
    const cost = row?.[`${qualityKeyOf(quality)}Cost`];
    return cost !== undefined && items().hasAllCosts(cost);
  }

  /** It takes more of the same thing, on which nobody has worked. */
  protected canTakeStar(): boolean {
    const { itemId, quality, equipInfo } = this.propInfo;
    const row = ConfigUtil.getRow(GEAR[this.kind].star, equipInfo.star);
    const count = row?.[`${qualityKeyOf(quality)}Cost`];

    return count !== undefined && items().countWithKindRules(itemId) >= count;
  }
}
