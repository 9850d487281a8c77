/** What a role owns, by item. Money is part of it, though clients hear of it as properties of the role. */
import type { ItemSource } from '#core/const/CommonConst';
import { PackageConst } from '#core/const/PackageConst';
import { PlayerConst } from '#core/const/PlayerConst';
import { ServerConst } from '#core/const/ServerConst';
import { tables } from '../data/tables/items.ts';
import type { Feature } from './Feature.ts';
import type { Role } from './Role.ts';

const { TYPE_CURRENCY, TYPE_PROP } = PackageConst.ITEM_TYPE;
const { PROPERTY } = PlayerConst;

declare module './Role.ts' {
  interface RoleParts {
    /** Item to how many. What is used up stays as 0, or a veteran would find it again. */
    bag: Record<number, number>;
  }
}

const MONEY = {
  1001: PROPERTY.PRO_PLAYER_GOLD,
  1002: PROPERTY.PRO_PLAYER_COIN,
  1003: PROPERTY.PRO_PLAYER_GOLD_INNER,
  1004: PROPERTY.PRO_HERO_EXP,
  1005: PROPERTY.PRO_PLAYER_FEATS,
  1008: PROPERTY.PRO_HERO_SOUL,
  1009: PROPERTY.PRO_PRESTIGE,
  1010: PROPERTY.PRO_EQUIP_IRON,
  1011: PROPERTY.RPO_ARROW,
  1012: PROPERTY.PRO_CROSS_CUR,
  1013: PROPERTY.PRO_INTEGRAL,
  1017: PROPERTY.PRO_PLAYER_STARDUST,
  1018: PROPERTY.PRO_FORAGE,
  1020: PROPERTY.PRO_CLOUD_COIN,
  1021: PROPERTY.PRO_PLAYER_LINGYE,
  1022: PROPERTY.PRO_PLAYER_LINGLI,
  210235: PROPERTY.PRO_PLAYER_HONOR,
  210236: PROPERTY.PRO_PLAYER_WARORDER,
  210238: PROPERTY.PRO_PLAYER_GUAJIBI,
} as const;

type Money = keyof typeof MONEY;

/** By type of item. */
const PLENTY: Partial<Record<number, number>> = { [TYPE_CURRENCY]: 66_666_666, [TYPE_PROP]: 999 };
/** It has a cap. */
const FULL_STAMINA = { 1018: 100 };

export function countOf({ state }: Role, item: number): number {
  return state.bag[item] ?? 0;
}

/** The fields under which the role's record tells of its money. */
export function moneyOf(role: Role) {
  const fields = Object.keys(MONEY).map(item => [`resource${item}`, countOf(role, Number(item))]);
  return Object.fromEntries(fields) as Record<`resource${Money}`, number>;
}

export function earn(role: Role, item: Money, count: number, reason: ItemSource): void {
  const value = countOf(role, item) + count;
  role.state.bag[item] = value;
  role.send(ServerConst.MESSAGE_ID.SC_PLAYER_ATTR, { reason, changes: [{ id: MONEY[item], value }] });
}

export const bag = {
  beginner: { bag: {} },
  /** All that there is, new items as well. */
  veteran: {
    bag: {
      ...Object.fromEntries(Object.entries(tables.ITEM).map(([id, { type }]) => [id, PLENTY[type] ?? 0])),
      ...FULL_STAMINA,
    },
  },
} satisfies Feature;
