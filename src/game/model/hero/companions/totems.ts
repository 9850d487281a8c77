/** What windows ask of a player's totems, the own or another's. Kind 1 stands for totems, kind 2 for bonds between them. */
import { items, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import {
  bondRow,
  TOTEM_FOOD,
  type Totem,
  type TotemBond,
  TRAINING_ITEM,
  totemLevelCost,
  totemLevelRow,
  totemStageRow,
} from '#rules/gains/totemGains';

type Lists = readonly [totems: readonly Totem[], bonds: readonly TotemBond[]];

const MAX_STAGE = 6;
const MAX_LEVEL = 100;

export function findTotem([totems, bonds]: Lists, id: number, kind: number): Totem | TotemBond | 0 {
  if (kind === 1) return totems.find(totem => totem.id === id) ?? 0;
  return (kind === 2 && bonds.find(({ type }) => type === id)) || 0;
}

/** 0 without it, 1 with it, 2 for the totem that is in use. */
export function totemState(lists: Lists, selected: number, id: number, kind: number): 0 | 1 | 2 {
  if (!findTotem(lists, id, kind)) return 0;
  return kind === 1 && id === selected ? 2 : 1;
}

const owned = (item: number) => player().getResourceAmount(item);

/** Whether the player has what the next stage takes. The first item may be made up for by its substitute. */
export function canRaiseStage(totem: Totem): boolean {
  const row = totemStageRow(ConfigUtil.getRow, totem);
  const [price] = row?.cost ?? [];
  if (totem.stage >= MAX_STAGE || !row || !price) return false;
  const held = owned(price[0]) + owned(row.substitute);
  return held > 0 && held >= price[1];
}

/** Whether the player has the experience that is lacking to the next level. */
export function canRaiseLevel(totem: Totem): boolean {
  const row = totemLevelRow(ConfigUtil.getRow, totem);
  if (totem.level >= MAX_LEVEL || !row) return false;
  const held = owned(TOTEM_FOOD) * (ConfigUtil.getItem(TOTEM_FOOD)?.useValues?.[0] ?? 0);
  return held > 0 && held >= row.exp - totem.exp;
}

/** Whether the player can pay for the next level, which takes no notice of experience gained before. */
function canPayLevel(totem: Totem): boolean {
  const cost = totemLevelCost(ConfigUtil.getRow, totem);
  return cost !== undefined && owned(cost[0]) >= cost[1];
}

/** What can be done now for a totem that the player has, or else to wake it. */
export function totemNotices(id: number, totem?: Totem) {
  const { cost = [] } = ConfigUtil.getRow('JT_FIG', id) ?? {};
  return {
    active: !totem && items().hasAllCosts(cost),
    uplevel: totem !== undefined && canPayLevel(totem),
    upstar: totem !== undefined && canRaiseStage(totem),
    train: totem !== undefined && owned(TRAINING_ITEM) > 0,
  };
}

// ---- bonds

export type BondRow = RowOf<'JT_JIBAN_FIG'>;

/** One of each, at the level that the player has reached; without the bond it is the first one. */
export function bondRows(bonds: readonly TotemBond[]): BondRow[] {
  const types = new Set(Object.values(ConfigUtil.getTable('JT_JIBAN_FIG') ?? {}).map(({ type }) => type));
  return [...types].flatMap(type => {
    const { level = 0 } = bonds.find(bond => bond.type === type) ?? {};
    return bondRow(ConfigUtil.getRow, { type, level }) ?? [];
  });
}

/** Whether the bond can be made, or raised: both totems must be there, and ahead of it. */
export function canTie([totems, bonds]: Lists, { level, totems: pair, type }: BondRow): boolean {
  const stages = pair.map(id => totems.find(totem => totem.id === id)?.stage ?? -1);
  if (!bonds.some(bond => bond.type === type)) return stages.every(stage => stage >= 0);
  const hasNext = bondRow(ConfigUtil.getRow, { type, level: level + 1 }) !== undefined;
  return hasNext && stages.every(stage => stage > level);
}
