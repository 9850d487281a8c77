/** What a role owns. Money is part of it. */
import { CommonConst, type ItemSource } from '#data/const/CommonConst';
import { JOURNEY_COINS, JOURNEY_INSIGHT, STAMINA } from '#data/const/items';
import { isMoney, MONEY, type Money } from '#data/const/money';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { tables } from '../../data/tables/shop/items.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isHero, plainHeroes } from '../hero/HeroRoster.ts';
import { veteranPieces } from '../hero/VeteranPieces.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { HAS_BEEN_WORKED_ON, LACKING, NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import {
  BagChange,
  bagOf,
  type ItemRecord,
  isPiece,
  isPlain,
  itemOfHeap,
  itemRecord,
  type Piece,
  pieceRecord,
  receivedBy,
} from './BagChange.ts';

const ID = ServerConst.MESSAGE_ID;
const S = CommonConst.ITEM_SOURCE;
const { TYPE_CURRENCY, TYPE_EQUIP, TYPE_HERO, TYPE_PROP } = PackageConst.ITEM_TYPE;
const TOTEMS = 201;

/** By type of item. */
const PLENTY: Partial<Record<number, number>> = {
  [TYPE_CURRENCY]: 66_666_666,
  [TYPE_PROP]: 999,
  [PackageConst.ITEM_TYPE.TYPE_CHIP]: 99,
  [PackageConst.ITEM_TYPE.TYPE_XIANHUN]: 999,
  [TOTEMS]: 99,
};
/** Types that the gallery shows. */
const COLLECTED: readonly number[] = [TYPE_EQUIP, TYPE_HERO];

/** Names the item. */
const IS_GONE = 4113;

/** It has a cap. */
const FULL_STAMINA = { [STAMINA]: 100 };
/** They become money before anybody holds them. */
const NEVER_HELD = { [JOURNEY_COINS]: 0, [JOURNEY_INSIGHT]: 0 };

/** Of pieces and heroes, only plain ones are counted and spent. */
export function countOf(role: Role, item: number): number {
  const { state } = role;
  if (isHero(item)) return plainHeroes(role, hero => hero.configId === item).length;
  if (!isPiece(item)) return state.bag[item] ?? 0;
  return state.pieces.all.filter(piece => piece.itemId === item && isPlain(piece)).length;
}

/** The fields under which the role's record tells of its money. */
export function moneyOf(role: Role) {
  const fields = Object.keys(MONEY).map(item => [`resource${item}`, countOf(role, Number(item))]);
  return Object.fromEntries(fields) as Record<`resource${Money}`, number>;
}

export function earn(role: Role, items: readonly ItemCount[], reason: ItemSource): void {
  new BagChange(role, reason).add(items).tell();
}

/** Refuses when there is too little of anything. */
export function checkPrice(role: Role, price: readonly ItemCount[]): void {
  const left = new Map<number, number>();
  for (const [item, count] of price) {
    left.set(item, (left.get(item) ?? countOf(role, item)) - count);
    if ((left.get(item) ?? 0) < 0) throw new Refusal(LACKING, readRow('ITEM', item)?.name ?? '');
  }
}

/** Takes the whole price, or refuses and takes nothing. */
export function pay(role: Role, price: readonly ItemCount[], reason: ItemSource): void {
  checkPrice(role, price);
  new BagChange(role, reason).take(price).tell();
}

/** Gives the goods for the whole price and shows them, or refuses and changes nothing. */
export function trade(
  role: Role,
  price: readonly ItemCount[],
  goods: readonly ItemCount[],
  reason: ItemSource,
): void {
  checkPrice(role, price);
  new BagChange(role, reason).take(price).add(goods).tell();
  showGains(role, goods, reason);
}

/** Opens the reward window; the bags change by themselves. */
export function showGains(role: Role, gains: readonly ItemCount[], reason: ItemSource): void {
  const items = receivedBy(role, gains).map(([itemId, count]) => ({ itemId, count, isExtra: false }));
  role.send(ID.SC_BAG_SHOW_GETTED_ITEMS, { reason, groups: [{ order: 0, items }] });
}

/** Gives the goods and shows them. */
export function award(role: Role, goods: readonly ItemCount[], reason: ItemSource): void {
  earn(role, goods, reason);
  showGains(role, goods, reason);
}

/** Every one of them, or none. */
export function findPieces({ state }: Role, uids: readonly number[]): Piece[] {
  const found = state.pieces.all.filter(({ uid }) => uids.includes(uid));
  if (found.length !== new Set(uids).size) throw new Refusal(IS_GONE);
  return found;
}

export const times = (items: readonly ItemCount[], factor: number): ItemCount[] =>
  items.map(([item, count]) => [item, count * factor]);

/** Above all that a client may think of. */
const FIRST_UID = 10_000_000;
const pieces = veteranPieces(FIRST_UID);

export const bag = {
  beginner: { bag: FULL_STAMINA, pieces: { lastUid: FIRST_UID, all: [] } },
  /** All that there is, new items as well. */
  veteran: {
    bag: {
      ...Object.fromEntries(Object.entries(tables.ITEM).map(([id, { type }]) => [id, PLENTY[type] ?? 0])),
      ...FULL_STAMINA,
      ...NEVER_HELD,
    },
    pieces: { lastUid: FIRST_UID + pieces.length, all: pieces },
  },

  enter(role) {
    const { bag, pieces } = role.state;
    const heaps = Object.entries(bag).filter(
      ([id, count]) => count > 0 && !isMoney(Number(id)) && !isPiece(Number(id)),
    );
    const records = [
      ...heaps.map(([id, count]) => itemRecord(Number(id), count)),
      ...pieces.all.map(pieceRecord),
    ];
    const bags = new Map<number, ItemRecord[]>(Object.values(PackageConst.BAG_KIND).map(kind => [kind, []]));
    for (const record of records) bags.get(bagOf(record.itemId))?.push(record);
    role.send(ID.SC_BAG_DATA_LIST, { bags: [...bags].map(([kind, items]) => ({ kind, items })) });
    const ids = Object.keys(bag).map(Number);
    role.send(ID.SC_BAG_HISTROY_GETTED_ITEMS, {
      ids: ids.filter(id => COLLECTED.includes(readRow('ITEM', id)?.type ?? 0)),
    });
  },

  requests: {
    /** Pieces of something, whole sets at a time. */
    [ID.CS_BAG_PROP_USE_BY_ID_LIST](role, { ids }) {
      const made = ids.map(({ uid, count }): ItemCount => {
        const [whole = 0, needed = 0] = readRow('ITEM', uid)?.compose ?? [];
        if (!needed || !isCount(count / needed)) throw new Refusal(NOT_POSSIBLE);
        return [whole, count / needed];
      });
      const used = ids.map(({ uid, count }): ItemCount => [uid, count]);
      checkPrice(role, used);
      new BagChange(role, S.SOURCE_USE_FRAGEMENT).take(used).add(made).tell();
    },

    [ID.CS_BAG_PROP_SELL_BY_ID](role, { type, id, count }) {
      const [piece] = role.state.pieces.all.filter(({ uid }) => uid === id);
      const item = piece?.itemId ?? itemOfHeap(id);
      const price = readRow('ITEM', item)?.price;
      if (!price || bagOf(item) !== type || !isCount(count)) throw new Refusal(NOT_POSSIBLE);
      if (piece && !isPlain(piece)) throw new Refusal(HAS_BEEN_WORKED_ON);
      const change = new BagChange(role, S.SOURCE_SALE);
      if (piece) change.drop(piece);
      else {
        checkPrice(role, [[item, count]]);
        change.take([[item, count]]);
      }
      const gains = times([price], piece ? 1 : count);
      change.add(gains).tell();
      showGains(role, gains, S.SOURCE_SALE);
    },
  },
} satisfies Feature;
