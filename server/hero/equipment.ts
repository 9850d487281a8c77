/** What the line-up wears of the role's own equipment. */
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import { outfitGains } from '#rules/gains/outfitGains';
import { wornAttrs } from '#rules/growth/wornAttrs';
import { equipmentId } from '../../data/tables/hero/gear.ts';
import { exchange, gearRecords, takeOff, type Worn, wear, wornAt } from '../account/Wardrobe.ts';
import { type Info, type Piece, pieceRecord } from '../shop/BagChange.ts';
import type { Feature } from '../world/Feature.ts';
import { levelsSince } from '../world/people/Growth.ts';
import type { Role, RoleParts } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { PLACE } from './HeroRoster.ts';

const ID = ServerConst.MESSAGE_ID;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** Piece by 100 × place in the line-up + slot. What is worn lies in no bag. */
    equipment: { worn: Worn };
  }
}

export const wornEquipment = ({ state }: Role) => gearRecords(state.equipment.worn);

export const wornGains = (piece: Piece) => wornAttrs(readRow, piece.itemId, pieceRecord(piece).equipInfo);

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

/** Most pieces are there from the beginning, and with each level comes another one. */
const FIRST_PIECES = 22;
/** Those who play by themselves work ahead, on one piece after the other. */
const [AHEAD, APART] = [13, 10];

/** How far a piece is; 0 before it is there. At first it gains two levels for each of its owner. */
function workedAt(level: number, piece: number): number {
  const since = levelsSince(level, -FIRST_PIECES, piece, 1);
  return Math.max(0, Math.min(level + AHEAD - (piece % APART), 1 + 2 * since));
}

function dressed(heroes: number, levelOf: (piece: number) => number): RoleParts['equipment'] {
  const keys = Array.from({ length: heroes }, (_, i) => SLOTS.map(slot => PLACE * (i + 1) + slot)).flat();
  const pieces = keys.flatMap((key, i) => {
    const level = levelOf(i);
    if (level === 0) return [];
    const itemId = equipmentId(3 + gradeAt(level, QUALITIES), key % PLACE);
    return [[key, { uid: FIRST_UID + key, itemId, info: workAt(level) }]];
  });
  return { worn: Object.fromEntries(pieces) };
}

/** Two heroes in gold, the first with a sword on which everything has been done; another half dressed, and the rest in red. */
function veteranWorn(): RoleParts['equipment'] {
  const { worn } = dressed(6, () => 180);
  for (const [key, piece] of Object.entries(worn)) {
    if (Number(key) > 3 * PLACE) piece.itemId = equipmentId(6, Number(key) % PLACE);
  }
  for (const slot of [2, 4]) delete worn[3 * PLACE + slot];
  const [sword] = Object.values(worn);
  const { CAST_GOLD, FORGE_EXP, FORGE_LV } = HeroConst.FORGE_OP;
  const enchantments: readonly (readonly [type: number, value: number])[] = [
    [HeroConst.ATTR.ATT_P, 1500],
    [HeroConst.ATTR.CRIT_RATE, 320],
    [HeroConst.ATTR.HP, 9000],
  ];
  Object.assign(sword?.info ?? {}, {
    gems: SLOTS.map(pos => ({ pos, value: 9 - pos })),
    ascended: true,
    boundGroup: 1,
    enchantAttrs: enchantments.map(([type, value], i) => ({
      position: i + 1,
      attr: { type, value },
      flag: false,
      enchantId: 1,
      randomAttrId: 0,
    })),
    extraValues: [
      { type: CAST_GOLD, value: 3 },
      { type: FORGE_LV, value: 2 },
      { type: FORGE_EXP, value: 400 },
    ],
  } satisfies Partial<Info>);
  return { worn };
}

export const equipment = {
  beginner: { equipment: { worn: {} } },
  veteran: { equipment: veteranWorn() },
  grown: (level, heroes) => ({ equipment: dressed(heroes, piece => workedAt(level, piece)) }),

  strengthAt(role, { hero, place }) {
    const pieces = wornAt(role.state.equipment.worn, place);
    const worn = pieces.map(piece => ({ itemId: piece.itemId, info: pieceRecord(piece).equipInfo }));
    const camp = readRow('HERO', hero.configId)?.camp ?? 0;
    return [...pieces.flatMap(wornGains), ...outfitGains(readRow, worn, camp)];
  },

  enter(role) {
    role.send(ID.SC_HERO_EQUIPLIST, { equipment: wornEquipment(role) });
  },
  requests: {
    [ID.CS_HERO_EQUIP_MOUNT]: (role, { id, position }) =>
      wear(role, 'equipment', [{ uid: id, key: position }]),
    [ID.CS_HERO_EQUIP_DEMOUNT]: (role, { id }) => takeOff(role, 'equipment', [id]),
    [ID.CS_HERO_EQUIP_SWAP]: (role, { srcPosition, dstPosition }) =>
      exchange(role, 'equipment', srcPosition, dstPosition),
    [ID.CS_AUTO_DRESS_BEST_EQUIP](role, { items }) {
      wear(
        role,
        'equipment',
        items.map(({ id, pos }) => ({ uid: id, key: pos })),
      );
    },
    [ID.CS_TAKEOFF_ALL_EQUIP]: (role, { ids }) => takeOff(role, 'equipment', ids),
  },
} satisfies Feature;
