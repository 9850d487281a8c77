/** What the line-up wears of the role's own equipment. */
import { CommonConst } from '#core/const/CommonConst';
import { PackageConst } from '#core/const/PackageConst';
import { ServerConst } from '#core/const/ServerConst';
import type { RecordOf } from '#data/messages/Messages';
import type { wornGear } from '#data/messages/Records';
import { wornAttrs } from '#game/model/battle/wornAttrs';
import { equipmentId } from '../data/tables/gear.ts';
import { BagChange, type Piece, pieceRecord } from './BagChange.ts';
import { findPieces } from './bag.ts';
import type { Feature } from './Feature.ts';
import { PLACE, tellLineup } from './HeroRoster.ts';
import { NOT_POSSIBLE, Refusal } from './Refusal.ts';
import type { Role, RoleParts } from './Role.ts';
import { readRow } from './TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_DEMOUNT_HERO_EQUIP, SOURCE_MOUNT_HERO_EQUIP } = CommonConst.ITEM_SOURCE;

declare module './Role.ts' {
  interface RoleParts {
    /** Piece by 100 × place in the line-up + slot. What is worn lies in no bag. */
    equipment: { worn: Record<number, Piece> };
  }
}

const records = (worn: Readonly<Record<number, Piece>>): RecordOf<typeof wornGear>[] =>
  Object.entries(worn).map(([key, piece]) => ({
    lineupPosition: Number(key),
    propInfo: pieceRecord(piece),
  }));

export const wornEquipment = ({ state }: Role) => records(state.equipment.worn);

/** What a hero wears by its place in the line-up. */
export const wornAt = (worn: Readonly<Record<number, Piece>>, place: number): Piece[] =>
  Object.entries(worn).flatMap(([key, piece]) => (Math.floor(Number(key) / PLACE) === place ? piece : []));

export const wornGains = (piece: Piece) => wornAttrs(readRow, piece.itemId, pieceRecord(piece).equipInfo);

/** What is worn anew, by its key, and the keys under which nothing is left. Heroes are as strong as what they wear. */
function tellWorn(role: Role, changed: Readonly<Record<number, Piece>>, emptied: number[]): void {
  role.send(ID.SC_HERO_EQUIP_UPDATE, { equipment: records(changed), emptied });
  const places = new Set([...Object.keys(changed), ...emptied].map(key => Math.floor(Number(key) / PLACE)));
  tellLineup(
    role,
    [...places].flatMap(place => role.state.heroes.lineup[place - 1] ?? []),
  );
}

/** Whether the piece goes there. */
function fits(role: Role, { itemId }: Piece, key: number): boolean {
  const { type, subType } = readRow('ITEM', itemId) ?? {};
  const place = Math.floor(key / PLACE);
  return (
    type === PackageConst.ITEM_TYPE.TYPE_EQUIP &&
    subType === key % PLACE &&
    role.state.heroes.lineup[place - 1] !== undefined
  );
}

const QUALITIES = 5;
const SLOTS = [1, 2, 3, 4];

/** Below all that is found later. */
const FIRST_UID = 9_000_000;

/** The better a role is, the better is what it wears: one of so many grades, from 0. */
export const gradeAt = (level: number, grades: number): number =>
  Math.min(grades - 1, Math.floor((level * grades) / 180));

/** What has been worked into each thing by then. */
export const workAt = (level: number) => ({
  level,
  refine: Math.floor(level / 10),
  star: Math.min(10, Math.floor(level / 30)),
});

/** Newcomers have yet to find their first piece. */
function dressed(level: number, heroes: number): RoleParts['equipment'] {
  if (level < 10) return { worn: {} };
  const quality = 3 + gradeAt(level, QUALITIES);
  const info = workAt(level);
  const keys = Array.from({ length: heroes }, (_, i) => SLOTS.map(slot => PLACE * (i + 1) + slot)).flat();
  const piece = (key: number) => ({ uid: FIRST_UID + key, itemId: equipmentId(quality, key % PLACE), info });
  return { worn: Object.fromEntries(keys.map(key => [key, piece(key)])) };
}

export const equipment = {
  beginner: { equipment: { worn: {} } },
  veteran: { equipment: dressed(180, 6) },
  grown: (level, heroes) => ({ equipment: dressed(level, heroes) }),

  strength: (role, { place }) => wornAt(role.state.equipment.worn, place).flatMap(wornGains),

  enter(role) {
    role.send(ID.SC_HERO_EQUIPLIST, { equipment: wornEquipment(role) });
  },
  requests: {
    /** What was worn there goes back into the bag. */
    [ID.CS_AUTO_DRESS_BEST_EQUIP](role, { items }) {
      const { worn } = role.state.equipment;
      const pieces = findPieces(
        role,
        items.map(({ id }) => id),
      );
      const chosen = items.flatMap(({ id, pos }) => {
        const piece = pieces.find(({ uid }) => uid === id);
        return piece && fits(role, piece, pos) ? { piece, pos } : [];
      });
      const places = new Set(chosen.map(({ pos }) => pos));
      if (chosen.length < items.length || places.size < items.length) throw new Refusal(NOT_POSSIBLE);

      const change = new BagChange(role, SOURCE_MOUNT_HERO_EQUIP);
      for (const { piece, pos } of chosen) {
        const replaced = worn[pos];
        change.drop(piece);
        if (replaced) change.put(replaced);
        worn[pos] = piece;
      }
      change.tell();
      const changed = Object.fromEntries(chosen.map(({ piece, pos }) => [pos, piece]));
      tellWorn(role, changed, []);
    },

    [ID.CS_TAKEOFF_ALL_EQUIP](role, { ids }) {
      const { worn } = role.state.equipment;
      const taken = Object.entries(worn).filter(([, { uid }]) => ids.includes(uid));
      const change = new BagChange(role, SOURCE_DEMOUNT_HERO_EQUIP);
      for (const [key, piece] of taken) {
        delete worn[Number(key)];
        change.put(piece);
      }
      change.tell();
      tellWorn(
        role,
        {},
        taken.map(([key]) => Number(key)),
      );
    },
  },
} satisfies Feature;
