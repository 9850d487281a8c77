/** What the line-up wears of the role's own equipment. */
import { HeroConst } from '#core/const/HeroConst';
import { ServerConst } from '#core/const/ServerConst';
import { outfitGains } from '#game/model/rules/gains/outfitGains';
import { wornAttrs } from '#game/model/rules/growth/wornAttrs';
import { equipmentId } from '../../data/tables/hero/gear.ts';
import { exchange, gearRecords, takeOff, type Worn, wear, wornAt } from '../account/Wardrobe.ts';
import { type Info, type Piece, pieceRecord } from '../shop/BagChange.ts';
import type { Feature } from '../world/Feature.ts';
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

/** Newcomers have yet to find their first piece. */
function dressed(level: number, heroes: number): RoleParts['equipment'] {
  if (level < 10) return { worn: {} };
  const quality = 3 + gradeAt(level, QUALITIES);
  const info = workAt(level);
  const keys = Array.from({ length: heroes }, (_, i) => SLOTS.map(slot => PLACE * (i + 1) + slot)).flat();
  const piece = (key: number) => ({
    uid: FIRST_UID + key,
    itemId: equipmentId(quality, key % PLACE),
    info: { ...info },
  });
  return { worn: Object.fromEntries(keys.map(key => [key, piece(key)])) };
}

/** Two heroes in gold, the first with a sword on which everything has been done; another half dressed, and the rest in red. */
function veteranWorn(): RoleParts['equipment'] {
  const { worn } = dressed(180, 6);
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
  grown: (level, heroes) => ({ equipment: dressed(level, heroes) }),

  strength(role, { hero, place }) {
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
