/** What the guard of a layer leaves: more for whoever strikes it down for the first time. */
import { carbon } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount } from '#data/tables/Tables';

export function guardRewards(layer: number): readonly ItemCount[] {
  const { firstRewards = [], rewardsB = [] } = ConfigUtil.getRow('NORTHING_DUP_FIG', layer) ?? {};
  return layer < carbon().cloudTopLayer ? rewardsB : [...firstRewards, ...rewardsB];
}
