/** A new piece of equipment takes over what was worked into the one that it replaces: nobody becomes weaker by it. */
import { outfitGains } from '#game/model/rules/gains/outfitGains';
import { attrsOf } from '#game/model/rules/growth/attrValues';
import { type Growth, stepCost } from '#game/model/rules/growth/equipmentSteps';
import { sumCosts } from '#game/model/rules/growth/growthCosts';
import { equipmentGains } from '#game/model/rules/growth/itemGrowth';
import { powerOf } from '#game/model/rules/growth/strength';
import { wornAttrs } from '#game/model/rules/growth/wornAttrs';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { type Info, type Piece, pieceRecord } from '../shop/BagChange.ts';
import { readRow } from '../world/TableRows.ts';

const qualityOf = ({ itemId }: Piece): number => readRow('ITEM', itemId)?.quality ?? 0;
const PLAIN = { level: 0, refine: 0, star: 0, train: 0, gems: [], extraValues: [] };

function gainOf({ itemId }: Piece, growth: Growth, steps: number): number {
  const gains = equipmentGains(readRow, itemId, { ...PLAIN, [growth]: steps });
  return gains.reduce((sum, [, value]) => sum + value, 0);
}

/** Steps of better things cost more and give more, so as much work is fewer of them. */
const EXCHANGED = ['level', 'star'] as const;

interface Exchange {
  steps: number;
  /** What was paid and is not needed for them. */
  left: ItemCount[];
}

/** At least as many steps as give what the old ones gave, and more for what is left of their price. */
function exchange(from: Piece, to: Piece, growth: (typeof EXCHANGED)[number]): Exchange {
  const [old, own] = [from.info[growth] ?? 0, to.info[growth] ?? 0];
  const most = Math.max(old, own);
  const spent = (piece: Piece, steps: number) =>
    Array.from({ length: steps }, (_, i) => stepCost(readRow, growth, piece.itemId)(i) ?? []).flat();
  const purse = new Map(sumCosts([...spent(from, old), ...spent(to, own)]));
  let steps = 0;
  for (; steps < most; steps++) {
    const cost = stepCost(readRow, growth, to.itemId)(steps) ?? [];
    const isPaid = cost.every(([item, count]) => (purse.get(item) ?? 0) >= count);
    if (!isPaid && gainOf(to, growth, steps) >= gainOf(from, growth, old)) break;
    for (const [item, count] of cost) purse.set(item, Math.max(0, (purse.get(item) ?? 0) - count));
  }
  return { steps, left: sumCosts([...purse]) };
}

/** Of each socket, the better gem goes along. */
function exchangeGems(from: Piece, to: Piece): void {
  const [old = [], own = []] = [from.info.gems, to.info.gems];
  const at = (gems: Info['gems'], socket: number) => gems.find(({ pos }) => pos === socket);
  const sockets = [...new Set([...old, ...own].map(({ pos }) => pos))].sort((a, b) => a - b);
  const pairs = sockets.map(socket =>
    [at(old, socket), at(own, socket)].sort((a, b) => (b?.value ?? 0) - (a?.value ?? 0)),
  );
  to.info.gems = pairs.flatMap(([better]) => better ?? []);
  from.info.gems = pairs.flatMap(([, other]) => other ?? []);
}

/** What a piece is identified for, and what only golden ones have: each list goes along as a whole. */
const KEPT_TOGETHER = [
  ['ascended', 'boundGroup', 'enchantAttrs', 'enchantCandidates'],
  ['extraValues'],
] as const satisfies readonly (readonly (keyof Info)[])[];

/** The better of both goes along. */
function exchangeWhole(from: Piece, to: Piece, keys: readonly (keyof Info)[]): void {
  const partOf = (piece: Piece): Partial<Info> => {
    const { equipInfo } = pieceRecord(piece);
    return Object.fromEntries(keys.map(key => [key, equipInfo[key]]));
  };
  const [old, own] = [partOf(from), partOf(to)];
  const worth = (part: Partial<Info>): number => {
    const { equipInfo: info } = pieceRecord({ ...to, info: part });
    const gains = [
      ...wornAttrs(readRow, to.itemId, info),
      ...outfitGains(readRow, [{ itemId: to.itemId, info }], 0),
    ];
    return powerOf(attrsOf(gains));
  };
  if (worth(old) <= worth(own)) return;
  Object.assign(to.info, old);
  Object.assign(from.info, own);
}

/** Gives back what was paid and is not needed. Whoever puts on something worse leaves its work where it is. */
export function handOn(from: Piece, to: Piece): readonly ItemCount[] {
  if (qualityOf(to) < qualityOf(from)) return [];
  const left = EXCHANGED.flatMap(growth => {
    const exchanged = exchange(from, to, growth);
    to.info[growth] = exchanged.steps;
    from.info[growth] = 0;
    return exchanged.left;
  });
  // All four pieces of a hero are worth more together once they are refined as far.
  const refined = [from.info.refine ?? 0, to.info.refine ?? 0];
  to.info.refine = Math.max(...refined);
  from.info.refine = Math.min(...refined);
  exchangeGems(from, to);
  for (const keys of KEPT_TOGETHER) exchangeWhole(from, to, keys);
  return sumCosts(left);
}
