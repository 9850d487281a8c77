/** What horcruxes give once they are awake. Client and server count alike. */
import { HorcruxConst } from '#data/const/HorcruxConst';
import type { AttrPair } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';

const { FIGHT_ATTR } = HorcruxConst.EFFECT;

/** Of several with the same effect the first counts, in the order in which they woke. */
export function horcruxValue(read: ReadRow, awake: readonly number[], effect: number): number {
  for (const id of awake) {
    const { effects = [], value = 0 } = read('HORCRUX', id) ?? {};
    if (effects[0]?.[0] === effect && value > 0) return value;
  }
  return 0;
}

/** Of the horcruxes themselves, and of suits that are all awake. */
export function horcruxAttrs(read: ReadRow, awake: readonly number[]): AttrPair[] {
  const attrs = awake.flatMap(id =>
    (read('HORCRUX', id)?.effects ?? []).flatMap(([effect, , attr = 0, value = 0]): AttrPair[] =>
      effect === FIGHT_ATTR ? [[attr, value]] : [],
    ),
  );
  for (let key = 1; ; key++) {
    const suit = read('HORCRUX_SUIT', key);
    if (!suit) return attrs;
    if (suit.members.every(id => awake.includes(id))) attrs.push(...suit.attrs);
  }
}
