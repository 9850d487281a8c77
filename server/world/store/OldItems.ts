/** Gives roles of earlier versions what their items have become, in the bag and in letters. */
import { ActivityConst } from '#data/const/ActivityConst';
import { DIG_TICKET } from '#data/const/items';
import type { RoleState } from '../Role.ts';
import { readRow } from '../TableRows.ts';

/** Each place of the festivals had tickets of its own. Some of them are still of use elsewhere. */
const BECAME = new Map(
  Object.values(ActivityConst.TREASURE_ITEM)
    .filter(item => !readRow('ITEM', item))
    .map(item => [item as number, DIG_TICKET]),
);

export function takeOverItems({ bag = {}, mail }: Partial<RoleState>): void {
  for (const [item, now] of BECAME) {
    const count = bag[item];
    if (!count) continue;
    bag[now] = (bag[now] ?? 0) + count;
    delete bag[item];
  }
  for (const letter of mail?.all ?? [])
    letter.goods = letter.goods.map(([item, count]) => [BECAME.get(item) ?? item, count]);
}
