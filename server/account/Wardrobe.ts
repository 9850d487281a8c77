/**
 * Wearing, taking off, exchanging and raising what the line-up wears, for every kind of it. Places are told as 100 × the
 * hero's place in the line-up + slot; what is worn lies in no bag.
 */
import { CommonConst, type ItemSource } from '#data/const/CommonConst';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { RecordOf } from '#data/messages/Messages';
import type { wornCharm, wornGear } from '#data/messages/Records';
import type { GearKind } from '../../data/tables/hero/gear.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { handOn } from '../hero/HandedWork.ts';
import { PLACE, tellLineup } from '../hero/HeroRoster.ts';
import { BagChange, type Info, type Piece, pieceRecord } from '../shop/BagChange.ts';
import { checkPrice, findPieces } from '../shop/bag.ts';
import { NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const { ITEM_TYPE } = PackageConst;
const { FEATURE_ID } = SystemConst;
const S = CommonConst.ITEM_SOURCE;

export type WornKind = 'equipment' | GearKind;
export type Worn = Record<number, Piece>;

interface Rules {
  type: number;
  slots: number;
  /** Nothing is worn before it has opened. */
  feature?: FeatureId;
  /** Whether the hero at that place has the slot by now. */
  hasSlot?: (role: Role, place: number, slot: number) => boolean;
  /** No hero wears two things of one family. */
  family?: (piece: Piece) => number | undefined;
  reasons: readonly [wear: ItemSource, takeOff: ItemSource];
  tell: (role: Role, changed: Worn, emptied: number[]) => void;
}

const EQUIPMENT_REASONS = [S.SOURCE_MOUNT_HERO_EQUIP, S.SOURCE_DEMOUNT_HERO_EQUIP] as const;
const CHARM_REASONS = [S.SOURCE_MOUNT_HERO_LIFE, S.SOURCE_DEMOUNT_HERO_LIFE] as const;

const RULES: Record<WornKind, Rules> = {
  equipment: {
    type: ITEM_TYPE.TYPE_EQUIP,
    slots: 4,
    reasons: EQUIPMENT_REASONS,
    tell: (role, changed, emptied) =>
      role.send(ID.SC_HERO_EQUIP_UPDATE, { equipment: gearRecords(changed), emptied }),
  },
  artifact: {
    type: ITEM_TYPE.TYPE_SHENBING,
    slots: 1,
    feature: FEATURE_ID.SHENGBING,
    reasons: EQUIPMENT_REASONS,
    tell: (role, changed, emptied) =>
      role.send(ID.SC_ARTIFACT_UPDATE, { artifacts: gearRecords(changed), emptied }),
  },
  mount: {
    type: ITEM_TYPE.TYPE_RIDE,
    slots: 1,
    feature: FEATURE_ID.RIDES,
    reasons: EQUIPMENT_REASONS,
    tell: (role, changed, emptied) =>
      role.send(ID.SC_MOUNT_UPDATE, { mounts: gearRecords(changed), emptied }),
  },
  fateStar: {
    type: ITEM_TYPE.TYPE_FATE_STAR,
    slots: 6,
    feature: FEATURE_ID.FATE_STAR,
    family: ({ itemId }) => readRow('LIFE_STAR_FIG', itemId)?.type,
    reasons: CHARM_REASONS,
    tell: (role, changed, emptied) =>
      role.send(ID.SC_HERO_FATE_STAR_UPDATE, { fateStars: charmRecords(changed), emptied }),
  },
  talisman: {
    type: ITEM_TYPE.TYPE_TALISMAN,
    slots: 4,
    /** Heroes get talismans together with gems. */
    feature: FEATURE_ID.EQUIP_GEM,
    family: ({ itemId }) => readRow('CIMELIA_FIG', itemId)?.type,
    reasons: [S.SOURCE_WEAR_TALISMAN, S.SOURCE_REMOVE_TALISMAN],
    tell: (role, changed, emptied) =>
      role.send(ID.SC_HERO_TALISMAN_UPDATE, { talismans: charmRecords(changed), emptied }),
  },
  soul: {
    type: ITEM_TYPE.TYPE_XIANHUN,
    slots: 6,
    feature: FEATURE_ID.SOUL,
    hasSlot: ({ state }, place, slot) => {
      const { breakLevel = Number.POSITIVE_INFINITY } = readRow('XIANHUN_POS_UNLOCK_FIG', slot) ?? {};
      const id = state.heroes.lineup[place - 1];
      const hero = state.heroes.all.find(({ instanceId }) => instanceId === id);
      return (hero?.breakLevel ?? 0) >= breakLevel;
    },
    /** A soul's star is its type. */
    family: ({ info }) => info.star,
    reasons: CHARM_REASONS,
    tell: (role, changed, emptied) =>
      role.send(ID.SC_HERO_XIAN_HUN_EQUIP_UPDATE, { souls: charmRecords(changed), emptied }),
  },
};

// ---- what is worn

export const gearRecords = (worn: Readonly<Worn>): RecordOf<typeof wornGear>[] =>
  Object.entries(worn).map(([key, piece]) => ({
    lineupPosition: Number(key),
    propInfo: pieceRecord(piece),
  }));

export const charmRecords = (worn: Readonly<Worn>): RecordOf<typeof wornCharm>[] =>
  Object.entries(worn).map(([key, piece]) => ({ lineupPosition: Number(key), item: pieceRecord(piece) }));

export const wornOf = ({ state }: Role, kind: WornKind): Worn =>
  kind === 'equipment' ? state.equipment.worn : state.gear[kind];

const placeOf = (key: number): number => Math.floor(key / PLACE);

/** What a hero wears by its place in the line-up. */
export function wornAt(worn: Readonly<Worn>, place: number): Piece[] {
  const pieces: Piece[] = [];
  for (const key in worn) if (placeOf(Number(key)) === place) pieces.push(worn[key] as Piece);
  return pieces;
}

/** By its unique id. */
export function findWorn(role: Role, kind: WornKind, uid: number): Piece {
  const piece = Object.values(wornOf(role, kind)).find(one => one.uid === uid);
  if (!piece) throw new Refusal(NOT_POSSIBLE);
  return piece;
}

/** What is under the keys now. Heroes are as strong as what they wear. */
function tellWorn(role: Role, kind: WornKind, keys: readonly number[]): void {
  const worn = wornOf(role, kind);
  const changed = keys.flatMap(key => (worn[key] ? [[key, worn[key]] as const] : []));
  const emptied = keys.filter(key => !worn[key]);
  RULES[kind].tell(role, Object.fromEntries(changed), emptied);
  const places = new Set(keys.map(placeOf));
  tellLineup(
    role,
    [...places].flatMap(place => role.state.heroes.lineup[place - 1] ?? []),
  );
}

// ---- wearing

/** `worn` is how everything will be. */
function checkPlace(role: Role, kind: WornKind, worn: Readonly<Worn>, key: number): void {
  const piece = worn[key];
  if (!piece) return;
  const { family, feature, hasSlot, slots, type } = RULES[kind];
  const [place, slot] = [placeOf(key), key % PLACE];
  const row = readRow('ITEM', piece.itemId);
  const isThere =
    role.state.heroes.lineup[place - 1] !== undefined &&
    slot >= 1 &&
    slot <= slots &&
    (hasSlot?.(role, place, slot) ?? true);
  const isOpen = feature === undefined || role.state.features.open.includes(feature);
  const fits = row?.type === type && (kind !== 'equipment' || row.subType === slot);
  const isAlone = !family || wornAt(worn, place).every(one => one === piece || family(one) !== family(piece));
  if (!isThere || !isOpen || !fits || !isAlone) throw new Refusal(NOT_POSSIBLE);
}

/** Puts on what lies in the bag; what was worn there goes back into it. All of it, or a refusal and nothing. */
export function wear(role: Role, kind: WornKind, items: readonly { uid: number; key: number }[]): void {
  const worn = wornOf(role, kind);
  const found = findPieces(
    role,
    items.map(({ uid }) => uid),
  );
  const pieces = new Map(found.map(piece => [piece.uid, piece]));
  const chosen = items.flatMap(({ uid, key }) => {
    const piece = pieces.get(uid);
    return piece ? { piece, key } : [];
  });
  const keys = chosen.map(({ key }) => key);
  if (pieces.size < items.length || new Set(keys).size < keys.length) throw new Refusal(NOT_POSSIBLE);
  const after = { ...worn, ...Object.fromEntries(chosen.map(({ piece, key }) => [key, piece])) };
  for (const key of keys) checkPlace(role, kind, after, key);

  const change = new BagChange(role, RULES[kind].reasons[0]);
  for (const { piece, key } of chosen) {
    const replaced = worn[key];
    change.drop(piece);
    // What each kind hands on stands in the rules that clients reckon with, too: their dots look ahead.
    if (replaced) change.add(handOn(replaced, piece)).put(replaced);
    worn[key] = piece;
  }
  change.tell();
  tellWorn(role, kind, keys);
}

/** Puts what is worn back into the bag. */
export function takeOff(role: Role, kind: WornKind, uids: readonly number[]): void {
  const worn = wornOf(role, kind);
  const taken = Object.entries(worn).filter(([, { uid }]) => uids.includes(uid));
  if (taken.length < new Set(uids).size) throw new Refusal(NOT_POSSIBLE);
  const change = new BagChange(role, RULES[kind].reasons[1]);
  for (const [key, piece] of taken) {
    delete worn[Number(key)];
    change.put(piece);
  }
  change.tell();
  tellWorn(
    role,
    kind,
    taken.map(([key]) => Number(key)),
  );
}

/** Two heroes, or two slots of one, change what they wear; the second may wear nothing there. */
export function exchange(role: Role, kind: WornKind, from: number, to: number): void {
  const worn = wornOf(role, kind);
  const { [from]: moved, [to]: replaced, ...others } = worn;
  if (!moved || from === to) throw new Refusal(NOT_POSSIBLE);
  const after: Worn = { ...others, [to]: moved };
  if (replaced) after[from] = replaced;
  for (const key of [from, to]) checkPlace(role, kind, after, key);

  worn[to] = moved;
  if (replaced) worn[from] = replaced;
  else delete worn[from];
  tellWorn(role, kind, [from, to]);
}

// ---- what becomes of it

interface Work {
  piece: Piece;
  /** What it has gained; the rest stays as it is. */
  gained: Partial<Info>;
}

interface Improvement {
  readonly kind: WornKind;
  readonly works: readonly Work[];
  readonly price: readonly ItemCount[];
  readonly reason: ItemSource;
}

/** Pays for work on worn things and tells what has become of them, or refuses and changes nothing. */
export function improve(role: Role, { kind, price, reason, works }: Improvement): void {
  checkPrice(role, price);
  new BagChange(role, reason).take(price).tell();
  for (const { piece, gained } of works) piece.info = { ...piece.info, ...gained };
  const improved = works.map(({ piece }) => piece);
  const keys = Object.entries(wornOf(role, kind)).flatMap(([key, piece]) =>
    improved.includes(piece) ? Number(key) : [],
  );
  tellWorn(role, kind, keys);
}
