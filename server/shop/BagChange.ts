/** All that one request changes in a role's bags and purse. The player hears of it in one go, each bag once. */
import type { ItemSource } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { MONEY, type Money } from '#data/const/money';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import type { RecordOf } from '#data/messages/Messages';
import type { item } from '#data/messages/Records';
import { asReceived } from '#rules/gains/journeyGains';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { countDeed } from '../activity/deeds.ts';
import {
  addHero,
  type HeroRecord,
  isHero,
  plainHeroes,
  removeHeroes,
  tellHeroes,
} from '../hero/HeroRoster.ts';
import { soulAsFound } from '../hero/SoulLines.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';

const { SC_BAG_DATA_UPDATE, SC_PLAYER_ATTR } = ServerConst.MESSAGE_ID;
const { BAG_KIND, ITEM_TYPE } = PackageConst;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** Item to how many lie on its heap. What is used up stays as 0: the role has had it. */
    bag: Record<number, number>;
    pieces: { lastUid: number; all: Piece[] };
  }
}

export type ItemRecord = RecordOf<typeof item>;
export type Info = ItemRecord['equipInfo'];

/** A thing that heroes can wear: one of its own, with whatever has been worked into it. */
export interface Piece {
  uid: number;
  itemId: number;
  info: Partial<Info>;
}

const PLAIN: Info = {
  level: 0,
  refine: 0,
  star: 0,
  train: 0,
  exp: 0,
  gems: [],
  enchantAttrs: [],
  enchantCandidates: [],
  ascended: false,
  boundGroup: 0,
  randomAttrs: [],
  extraValues: [],
};

/** Unique ids of heaps: above those of pieces, and unlike the ids of items, which clients must not take for them. */
const FIRST_HEAP = 1_000_000_000;
const uidOfHeap = (item: number): number => FIRST_HEAP + item;
export const itemOfHeap = (uid: number): number => uid - FIRST_HEAP;

export const itemRecord = (
  itemId: number,
  count = 1,
  info: Partial<Info> = {},
  uid = uidOfHeap(itemId),
): ItemRecord => ({
  uid,
  itemId,
  count,
  serverExtra: 0,
  equipInfo: { ...PLAIN, ...info },
});

export const pieceRecord = ({ uid, itemId, info }: Piece): ItemRecord => itemRecord(itemId, 1, info, uid);

/** Type of item to the level at which it is found; these are one of their own. */
const FIRST_LEVEL: Partial<Record<number, number>> = {
  [ITEM_TYPE.TYPE_EQUIP]: 0,
  [ITEM_TYPE.TYPE_RIDE]: 0,
  [ITEM_TYPE.TYPE_SHENBING]: 0,
  [ITEM_TYPE.TYPE_FATE_STAR]: 1,
  [ITEM_TYPE.TYPE_TALISMAN]: 1,
  [ITEM_TYPE.TYPE_XIANHUN]: 1,
};
/** Subtype of what lies among the souls: all else there is food for them. */
const SOUL = 2;

const typeOf = (itemId: number): number => readRow('ITEM', itemId)?.type ?? 0;

export const isPiece = (itemId: number): boolean => {
  const { type = 0, subType } = readRow('ITEM', itemId) ?? {};
  return type in FIRST_LEVEL && (type !== ITEM_TYPE.TYPE_XIANHUN || subType === SOUL);
};

/** Only what heroes wear, and heroes, have bags of their own. */
export const bagOf = (itemId: number): number => {
  const { type = 0, bagKind = BAG_KIND.TYPE_PROP } = readRow('ITEM', itemId) ?? {};
  return type in FIRST_LEVEL || type === ITEM_TYPE.TYPE_HERO ? bagKind : BAG_KIND.TYPE_PROP;
};

/** As it was found; a soul is found with a type and random attributes. */
export function newPiece(itemId: number, uid: number): Piece {
  const found = typeOf(itemId) === ITEM_TYPE.TYPE_XIANHUN ? soulAsFound(itemId, uid) : { star: 0 };
  return { uid, itemId, info: { level: FIRST_LEVEL[typeOf(itemId)] ?? 0, ...found } };
}

/** Nobody has worked on it. */
export function isPlain({ itemId, info }: Piece): boolean {
  const { level, refine = 0, star = 0, train = 0, gems = [], ascended, extraValues = [] } = info;
  const stars = typeOf(itemId) === ITEM_TYPE.TYPE_XIANHUN ? 0 : star;
  const isWorked = refine + stars + train + gems.length + extraValues.length > 0 || ascended;
  return level === FIRST_LEVEL[typeOf(itemId)] && !isWorked;
}

/** What goods are when the role gets them now. */
export const receivedBy = ({ state }: Role, goods: readonly ItemCount[]): ItemCount[] =>
  goods.map(its => asReceived(readRow, state.campaign.stage, its));

/** As messages carry things and how many of each. */
export const itemRecords = (goods: readonly ItemCount[]) =>
  goods.map(([itemId, count]) => ({ itemId, count }));

export class BagChange {
  private readonly role: Role;
  private readonly reason: ItemSource;
  private readonly money = new Map<number, number>();
  /** Bag to what has become of its things by their unique ids; nothing is left of some. */
  private readonly bags = new Map<number, Map<number, ItemRecord | null>>();
  private readonly newHeroes: HeroRecord[] = [];
  private readonly goneHeroes: number[] = [];

  constructor(role: Role, reason: ItemSource) {
    this.role = role;
    this.reason = reason;
  }

  add(items: readonly ItemCount[]): this {
    for (const [item, count] of receivedBy(this.role, items)) {
      if (isPiece(item)) for (let i = 0; i < count; i++) this.addPiece(item);
      else if (isHero(item)) for (let i = 0; i < count; i++) this.addHero(item);
      else this.changeHeap(item, count);
    }
    return this;
  }

  /** They must be there. Of pieces and heroes, it takes plain ones. */
  take(items: readonly ItemCount[]): this {
    const { pieces } = this.role.state;
    for (const [item, count] of items) {
      if (isHero(item)) {
        this.dropHeroes(plainHeroes(this.role, hero => hero.configId === item).slice(0, count));
      } else if (isPiece(item)) {
        // Anew for each, as a price may name the same thing several times.
        const plain = pieces.all.filter(piece => piece.itemId === item && isPlain(piece));
        for (const piece of plain.slice(0, count)) this.drop(piece);
      } else this.changeHeap(item, -count);
      if (item === JADE) countDeed(this.role, DEED.SPEND_JADE, count);
    }
    return this;
  }

  drop(piece: Piece): this {
    const { pieces } = this.role.state;
    pieces.all = pieces.all.filter(one => one !== piece);
    this.note(piece.itemId, piece.uid, null);
    return this;
  }

  /** Puts back what was outside the bags for a while. */
  put(piece: Piece): this {
    this.role.state.pieces.all.push(piece);
    this.note(piece.itemId, piece.uid, pieceRecord(piece));
    return this;
  }

  dropHeroes(heroes: readonly HeroRecord[]): this {
    removeHeroes(this.role, heroes);
    this.goneHeroes.push(...heroes.map(({ instanceId }) => instanceId));
    return this;
  }

  /** Takes what has been worked into the piece for what it is now. */
  rework(piece: Piece, info: Partial<Info>): this {
    piece.info = info;
    this.note(piece.itemId, piece.uid, pieceRecord(piece));
    return this;
  }

  tell(): void {
    const { money, reason, role } = this;
    if (money.size > 0) {
      role.send(SC_PLAYER_ATTR, { reason, changes: [...money].map(([id, value]) => ({ id, value })) });
    }
    for (const [kind, things] of this.bags) {
      const all = [...things];
      role.send(SC_BAG_DATA_UPDATE, {
        kind,
        reason,
        changed: all.flatMap(([, record]) => record ?? []),
        removed: all.flatMap(([uid, record]) => (record ? [] : uid)),
      });
    }
    tellHeroes(role, this.newHeroes, this.goneHeroes, reason);
  }

  private addHero(item: number): void {
    this.role.state.bag[item] ??= 0;
    this.newHeroes.push(addHero(this.role, item));
  }

  private addPiece(item: number): void {
    const { bag, pieces } = this.role.state;
    const piece = newPiece(item, ++pieces.lastUid);
    pieces.all.push(piece);
    bag[item] ??= 0;
    this.note(item, piece.uid, pieceRecord(piece));
  }

  private changeHeap(item: number, more: number): void {
    const { bag } = this.role.state;
    const count = (bag[item] ?? 0) + more;
    bag[item] = count;
    const property = MONEY[item as Money];
    if (property) this.money.set(property, count);
    else this.note(item, uidOfHeap(item), count > 0 ? itemRecord(item, count) : null);
  }

  private note(item: number, uid: number, record: ItemRecord | null): void {
    const kind = bagOf(item);
    const things = this.bags.get(kind) ?? new Map();
    this.bags.set(kind, things.set(uid, record));
  }
}
