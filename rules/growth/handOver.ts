/**
 * A new thing takes over what was worked into the one whose place it takes. What was paid for the old one buys steps of the
 * new one, the other way round as well, and the rest comes back: nothing is lost by it, and nothing gained.
 */
import { PackageConst } from '#data/const/PackageConst';
import type { RecordOf } from '#data/messages/Messages';
import type { item as itemRecord } from '#data/messages/Records';
import type { ItemCount } from '#data/tables/Tables';
import { outfitGains } from '../gains/outfitGains.ts';
import { affordableSteps } from './affordableSteps.ts';
import { sumCosts } from './growthCosts.ts';
import type { ReadRow } from './heroGrowth.ts';
import { paidOn, type Way, type WornType, waysOf } from './paidWork.ts';
import { expEaten, raiseSoul } from './soulGrowth.ts';
import { strengthOf } from './strength.ts';
import { wornAttrs } from './wornAttrs.ts';

type Info = RecordOf<typeof itemRecord>['equipInfo'];

export interface Thing {
  readonly itemId: number;
  readonly info: Info;
}

export interface HandedOver {
  /** What has changed of the old thing, and of the new one. */
  readonly from: Partial<Info>;
  readonly to: Partial<Info>;
  /** Comes back. */
  readonly left: readonly ItemCount[];
}

type Part = (read: ReadRow, from: Thing, to: Thing) => HandedOver;

const NOTHING: HandedOver = { from: {}, to: {}, left: [] };

const qualityOf = (read: ReadRow, { itemId }: Thing): number => read('ITEM', itemId)?.quality ?? 0;

const merged = (parts: readonly HandedOver[]): HandedOver => ({
  from: Object.assign({}, ...parts.map(({ from }) => from)),
  to: Object.assign({}, ...parts.map(({ to }) => to)),
  left: sumCosts(parts.flatMap(({ left }) => left)),
});

function alongWay(read: ReadRow, from: Thing, to: Thing, way: Way): HandedOver {
  const { costOf, first, growth } = way;
  const [old, own] = [from.info[growth], to.info[growth]];
  const [paid, ownPaid] = [from, to].map(({ info, itemId }) => paidOn(read, itemId, way, info[growth]));
  const buy = ({ itemId }: Thing, purse: readonly ItemCount[] = []) => {
    const owned = new Map(purse);
    return affordableSteps(costOf(read, itemId), first, old - first, item => owned.get(item) ?? 0);
  };
  const taken = buy(to, paid);
  if (first + taken.count <= own) return NOTHING;
  const given = buy(from, ownPaid);
  const spent = new Map(sumCosts([...taken.costs, ...given.costs]));
  return {
    from: { [growth]: first + given.count },
    to: { [growth]: first + taken.count },
    left: sumCosts([...(paid ?? []), ...(ownPaid ?? [])]).map(([item, count]) => [
      item,
      count - (spent.get(item) ?? 0),
    ]),
  };
}

const steps: Part = (read, from, to) =>
  merged(waysOf(read, from.itemId).map(way => alongWay(read, from, to, way)));

/** Of each socket, the better one goes along. They cost the same in all pieces. */
const gems: Part = (_, { info: { gems: old } }, { info: { gems: own } }) => {
  const at = (all: Info['gems'], socket: number) => all.find(({ pos }) => pos === socket);
  const sockets = [...new Set([...old, ...own].map(({ pos }) => pos))].sort((a, b) => a - b);
  const pairs = sockets.map(socket =>
    [at(old, socket), at(own, socket)].sort((a, b) => (b?.value ?? 0) - (a?.value ?? 0)),
  );
  return {
    to: { gems: pairs.flatMap(([better]) => better ?? []) },
    from: { gems: pairs.flatMap(([, other]) => other ?? []) },
    left: [],
  };
};

/** What only counts together: the better of both goes along. */
const whole =
  (...keys: (keyof Info)[]): Part =>
  (read, from, to) => {
    const partOf = ({ info }: Thing): Partial<Info> => Object.fromEntries(keys.map(key => [key, info[key]]));
    const strength = (part: Partial<Info>): number => {
      const thing = { itemId: to.itemId, info: { ...to.info, ...part } };
      return strengthOf([...wornAttrs(read, thing.itemId, thing.info), ...outfitGains(read, [thing], 0)]);
    };
    const [old, own] = [partOf(from), partOf(to)];
    return strength(old) > strength(own) ? { from: own, to: old, left: [] } : NOTHING;
  };

/** What one soul has eaten feeds the other. */
const food: Part = (read, from, to) => {
  const fed = ({ itemId }: Thing, by: Thing) =>
    raiseSoul(read, itemId, { level: 1, exp: 0 }, expEaten(read, by.itemId, by.info));
  const taken = fed(to, from);
  const { exp, level } = to.info;
  const isMore = taken.level > level || (taken.level === level && taken.exp > exp);
  return isMore ? { from: fed(from, to), to: taken, left: [] } : NOTHING;
};

const { ITEM_TYPE } = PackageConst;
const PARTS: Record<WornType, readonly Part[]> = {
  [ITEM_TYPE.TYPE_EQUIP]: [
    steps,
    gems,
    whole('ascended', 'boundGroup', 'enchantAttrs', 'enchantCandidates'),
    whole('extraValues'),
  ],
  [ITEM_TYPE.TYPE_FATE_STAR]: [steps],
  [ITEM_TYPE.TYPE_TALISMAN]: [steps, whole('extraValues')],
  [ITEM_TYPE.TYPE_SHENBING]: [steps],
  [ITEM_TYPE.TYPE_RIDE]: [steps],
  [ITEM_TYPE.TYPE_XIANHUN]: [food],
};

/** Whoever puts on something worse leaves its work where it is. */
export function handOver(read: ReadRow, from: Thing, to: Thing): HandedOver {
  const parts = PARTS[(read('ITEM', to.itemId)?.type ?? 0) as WornType] ?? [];
  return qualityOf(read, to) < qualityOf(read, from)
    ? NOTHING
    : merged(parts.map(part => part(read, from, to)));
}

/** The new thing as it is afterwards. */
export const inPlaceOf = (read: ReadRow, from: Thing, to: Thing): Thing => ({
  itemId: to.itemId,
  info: { ...to.info, ...handOver(read, from, to).to },
});
