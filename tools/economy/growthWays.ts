/** What comes back of the work on things that heroes wear, once a better one has taken it over or eaten them. */
import { SOUL_JADE } from '#data/const/items';
import { handOver, type Thing } from '#rules/growth/handOver';
import { paidFor } from '#rules/growth/paidWork';
import { feedExp, raiseSoul } from '#rules/growth/soulGrowth';
import { equipmentId, gearOf } from '../../data/tables/hero/gear.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { type Info, itemRecord } from '../../server/shop/BagChange.ts';
import { readRow } from '../../server/world/TableRows.ts';
import type { Way } from './ways.ts';

/**
 * Compares what work on a worn thing took with what is left of it afterwards. `growthWays` pairs
 * each thing of a chain with each better one, and `handedOn` passes every work from the first to
 * the second: five things make ten pairs, so three works give thirty hand-overs. Souls have no
 * chain; `eaten` raises each of them and reckons what it is then worth as food.
 */
interface Chain {
  /** From the plainest to the best. */
  things: readonly number[];
  found: Partial<Info>;
  /**
   * Tried one at a time, each laid over `found`; they aren't steps that follow one another.
   */
  works: readonly Partial<Info>[];
}

const charms = { found: { level: 1 }, works: [{ level: 10 }, { level: 60 }] };
const gear = { found: {}, works: [{ level: 10 }, { level: 40, refine: 8, train: 10 }] };
const CHAINS: readonly Chain[] = [
  ...[1, 2, 3, 4].map(slot => ({
    things: [3, 4, 5, 6, 7].map(quality => equipmentId(quality, slot)),
    found: {},
    works: [{ level: 60 }, { refine: 34 }, { star: 10 }],
  })),
  { things: gearOf('artifact'), ...gear },
  { things: gearOf('mount'), ...gear },
  { things: gearOf('fateStar'), ...charms },
  { things: gearOf('talisman'), ...charms },
];

const nameOf = (itemId: number): string => readRow('ITEM', itemId)?.name ?? '';
const thing = (itemId: number, info: Partial<Info>): Thing => ({
  itemId,
  info: itemRecord(itemId, 1, info).equipInfo,
});
const paid = ({ info, itemId }: Thing): ItemCount[] => paidFor(readRow, itemId, info);

/** Each item by itself, so that none hides what another one gains. */
function handedOn(from: Thing, to: Thing): Way[] {
  const handed = handOver(readRow, from, to);
  // What is handed back, and what the work that now stands in both things costs. Changes are laid
  // over the old info, so whatever the hand-over doesn't name stays as it was.
  const back = [
    ...handed.left,
    ...paid(thing(from.itemId, { ...from.info, ...handed.from })),
    ...paid(thing(to.itemId, { ...to.info, ...handed.to })),
  ];
  const spent = new Map(paid(from));
  // Items of both sides: one that comes back without having been spent starts from 0, and one that
  // is lost altogether has an empty `to`.
  return [...new Set([...spent.keys(), ...back.map(([item]) => item)])].map(item => ({
    what: `raise ${nameOf(from.itemId)}, put on ${nameOf(to.itemId)}, and begin anew with both`,
    kind: 'turn',
    from: [[item, spent.get(item) ?? 0]],
    to: back.filter(([other]) => other === item),
  }));
}

const PLAIN = { level: 1, exp: 0 };

function eaten(soul: number): Way {
  const meals = 100;
  const food = feedExp(readRow, SOUL_JADE, PLAIN);
  const raised = raiseSoul(readRow, soul, PLAIN, meals * food);
  // Less what the soul feeds without any work, or its own worth would look like a return. If one
  // soul jade feeds 10, a hundred put in 1000; a soul that then feeds 800 more brings back 80.
  const gained = feedExp(readRow, soul, raised) - feedExp(readRow, soul, PLAIN);
  return {
    what: `feed ${nameOf(soul)}, and another soul with it`,
    kind: 'turn',
    from: [[SOUL_JADE, meals]],
    to: [[SOUL_JADE, gained / food]],
  };
}

export const growthWays = (): Way[] => [
  ...CHAINS.flatMap(({ found, things, works }) =>
    things.flatMap((from, i) =>
      things
        .slice(i + 1)
        .flatMap(to => works.flatMap(work => handedOn(thing(from, { ...found, ...work }), thing(to, found)))),
    ),
  ),
  ...gearOf('soul').map(eaten),
];
