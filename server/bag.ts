/** What a role owns, by item. Money is part of it, though clients hear of it as properties of the role. */
import type { ItemSource } from '#core/const/CommonConst';
import { PackageConst } from '#core/const/PackageConst';
import { PlayerConst } from '#core/const/PlayerConst';
import { ServerConst } from '#core/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { tables } from '../data/tables/items.ts';
import type { ItemCount, ItemRow } from '../data/tables/Tables.ts';
import type { Feature } from './Feature.ts';
import { Refusal } from './Refusal.ts';
import type { Role } from './Role.ts';

const { SC_BAG_DATA_LIST, SC_BAG_DATA_UPDATE, SC_BAG_HISTROY_GETTED_ITEMS, SC_PLAYER_ATTR } =
  ServerConst.MESSAGE_ID;
const { TYPE_CURRENCY, TYPE_EQUIP, TYPE_HERO, TYPE_PROP } = PackageConst.ITEM_TYPE;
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
/** Types that the gallery shows. */
const COLLECTED: readonly number[] = [TYPE_EQUIP, TYPE_HERO];
/** Names the item. */
const LACKING = 28;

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

const rows: Readonly<Record<number, ItemRow | undefined>> = tables.ITEM;
const kindOf = (item: number): number => rows[item]?.bagKind ?? PackageConst.BAG_KIND.TYPE_PROP;

/** Nobody has worked on it yet. */
const PLAIN: ItemRecord['equipInfo'] = {
  ...{ level: 0, refine: 0, star: 0, train: 0, exp: 0, gems: [], enchantAttrs: [], enchantCandidates: [] },
  ...{ ascended: false, boundGroup: 0, randomAttrs: [], extraValues: [] },
};

type ItemRecord = Replies[typeof SC_BAG_DATA_UPDATE]['changed'][number];

/** Things of one kind lie on one heap, so the item tells them apart. */
export const itemRecord = (itemId: number, count = 1, equipInfo = {}): ItemRecord => ({
  ...{ uid: itemId, itemId, count, serverExtra: 0 },
  equipInfo: { ...PLAIN, ...equipInfo },
});

/** Adds what is above 0 and takes what is below; the player hears it at once. */
function change(role: Role, item: number, count: number, reason: ItemSource): void {
  const value = countOf(role, item) + count;
  role.state.bag[item] = value;
  const property = MONEY[item as Money];
  if (property) role.send(SC_PLAYER_ATTR, { reason, changes: [{ id: property, value }] });
  else {
    const changed = value > 0 ? [itemRecord(item, value)] : [];
    role.send(SC_BAG_DATA_UPDATE, {
      ...{ kind: kindOf(item), reason, changed },
      removed: value > 0 ? [] : [item],
    });
  }
}

export function earn(role: Role, items: readonly ItemCount[], reason: ItemSource): void {
  for (const [item, count] of items) change(role, item, count, reason);
}

/** Takes the whole price, or refuses and takes nothing. */
export function pay(role: Role, price: readonly ItemCount[], reason: ItemSource): void {
  const lacking = price.find(([item, count]) => countOf(role, item) < count);
  if (lacking) throw new Refusal(LACKING, rows[lacking[0]]?.name ?? '');
  for (const [item, count] of price) change(role, item, -count, reason);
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

  enter(role) {
    const bags = new Map<number, ItemRecord[]>();
    for (const [id, count] of Object.entries(role.state.bag)) {
      const item = Number(id);
      if (item in MONEY || count <= 0) continue;
      const kind = kindOf(item);
      bags.set(kind, [...(bags.get(kind) ?? []), itemRecord(item, count)]);
    }
    role.send(SC_BAG_DATA_LIST, { bags: [...bags].map(([kind, items]) => ({ kind, items })) });
    const ids = Object.keys(role.state.bag).map(Number);
    role.send(SC_BAG_HISTROY_GETTED_ITEMS, {
      ids: ids.filter(id => COLLECTED.includes(rows[id]?.type ?? 0)),
    });
  },
} satisfies Feature;
