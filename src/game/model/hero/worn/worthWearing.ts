/** What lies in the bag, compared with what a hero wears: it takes over the work on the old thing, and may still give less. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { AttrPair } from '#data/tables/Tables';
import { inPlaceOf, type Thing } from '#rules/growth/handOver';
import { strengthOf } from '#rules/growth/strength';
import { wornAttrs } from '#rules/growth/wornAttrs';
import type { BagPropItemData } from '../../package/BagPropItemData.ts';

export const thingOf = ({ equipInfo, itemId }: BagPropItemData): Thing => ({ itemId, info: equipInfo });

export const gainsOf = ({ info, itemId }: Thing): AttrPair[] => wornAttrs(ConfigUtil.getRow, itemId, info);

/** Whether the hero is at least as strong with it. `gains` tells what a thing brings this hero. */
export function isNoLoss(
  worn: BagPropItemData,
  found: BagPropItemData,
  gains: (thing: Thing) => readonly AttrPair[] = gainsOf,
): boolean {
  const changed = inPlaceOf(ConfigUtil.getRow, thingOf(worn), thingOf(found));
  return strengthOf(gains(changed)) >= strengthOf(gains(thingOf(worn)));
}
