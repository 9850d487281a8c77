/** Divine weapons, mounts, fate stars, talismans and souls that the line-up wears. */
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import type { GearKind } from '../../data/tables/hero/gear.ts';
import { TREASURES } from '../../data/tables/hero/Treasures.ts';
import {
  charmRecords,
  exchange,
  gearRecords,
  takeOff,
  type Worn,
  wear,
  wornAt,
} from '../account/Wardrobe.ts';
import type { Feature } from '../world/Feature.ts';
import { levelsSince } from '../world/people/Growth.ts';
import type { Role } from '../world/Role.ts';
import { gradeAt, workAt, wornGains } from './equipment.ts';
import { PLACE } from './HeroRoster.ts';
import { soulAsFound } from './SoulLines.ts';

const ID = ServerConst.MESSAGE_ID;

declare module '../world/Role.ts' {
  interface RoleParts {
    gear: Record<GearKind, Worn>;
  }
}

/**
 * From which level on those who play by themselves wear and raise them, how many a level come then, in so many slots, and
 * how far they are raised. No two steps fall on one level.
 */
const SLOTS: Record<GearKind, readonly [fromLevel: number, aLevel: number, slots: number, highest: number]> =
  {
    artifact: [34, 0.34, 1, 45],
    mount: [35, 0.34, 1, 35],
    fateStar: [30, 1, 6, 60],
    talisman: [27, 1, 4, 45],
    soul: [43, 1, 6, 12],
  };
const KINDS = Object.keys(SLOTS) as GearKind[];

/** Below all that is found later, and apart from equipment. */
const FIRST_UID = 9_100_000;
const UIDS_OF_KIND = 1000;

/** The first hero is ahead of the others. */
const BEHIND = 5;
/** Nor do all kinds become better on the same level. */
const APART = 2;
/** The second one is only half dressed. */
const slotsOf = (place: number, slots: number): number => (place === 2 ? Math.ceil(slots / 2) : slots);

/** Slots beside each other hold things of different types, the better the higher the level. */
function treasureFor(kind: GearKind, slot: number, level: number): number {
  const ofType = TREASURES[kind].filter(({ type }) => type === slot);
  // Of a type of souls there is only one.
  const choice = kind === 'soul' ? TREASURES.soul : ofType;
  const grade = gradeAt(level, choice.length);
  return choice.at(kind === 'soul' ? (grade + 1 - slot) % choice.length : grade)?.id ?? 0;
}

function wornAtLevel(kind: GearKind, level: number, heroes: number): Worn {
  const [fromLevel, aLevel, slots, highest] = SLOTS[kind];
  const worn: Worn = {};
  for (let place = 1; place <= heroes; place++) {
    for (let slot = 1; slot <= slotsOf(place, slots); slot++) {
      const since = levelsSince(level, fromLevel, Object.keys(worn).length, aLevel);
      if (since < 0) return worn;
      const key = PLACE * place + slot;
      const itemId = treasureFor(
        kind,
        slot,
        Math.max(0, level - BEHIND * (place - 1) - slot - APART * KINDS.indexOf(kind)),
      );
      const uid = FIRST_UID + UIDS_OF_KIND * KINDS.indexOf(kind) + key;
      const raised = Math.min(since, highest) - BEHIND * (place - 1);
      const info = workAt(Math.max(1, raised));
      worn[key] = { uid, itemId, info: { ...info, ...(kind === 'soul' && soulAsFound(itemId, uid)) } };
    }
  }
  return worn;
}

function gearAtLevel(level: number, heroes: number): Record<GearKind, Worn> {
  const worn = (kind: GearKind) => wornAtLevel(kind, level, heroes);
  return {
    artifact: worn('artifact'),
    mount: worn('mount'),
    fateStar: worn('fateStar'),
    talisman: worn('talisman'),
    soul: worn('soul'),
  };
}

const FIRST_SLOT = PLACE + 1;

/** A refined soul waits for an answer, and a golden talisman holds another one. */
function veteranGear(): Record<GearKind, Worn> {
  const gear = gearAtLevel(200, 6);
  const [soul, talisman] = [gear.soul[FIRST_SLOT], gear.talisman[FIRST_SLOT]];
  if (soul) soul.info.enchantCandidates = soulAsFound(soul.itemId, soul.uid + 1).enchantAttrs;
  if (talisman) talisman.info.extraValues = [{ type: HeroConst.FORGE_OP.TALISMAN_INLAY, value: 335_004 }];
  return gear;
}

/** As profiles and the messages of each kind have it. */
export const gearLists = ({ state: { gear } }: Role) => ({
  artifacts: gearRecords(gear.artifact),
  mounts: gearRecords(gear.mount),
  fateStars: charmRecords(gear.fateStar),
  talismans: charmRecords(gear.talisman),
  souls: charmRecords(gear.soul),
});

export const gear = {
  beginner: { gear: gearAtLevel(1, 0) },
  veteran: { gear: veteranGear() },
  grown: (level, heroes) => ({ gear: gearAtLevel(level, heroes) }),

  strengthAt: (role, { place }) =>
    KINDS.flatMap(kind => wornAt(role.state.gear[kind], place).flatMap(piece => wornGains(piece))),

  enter(role) {
    const lists = gearLists(role);
    role.send(ID.SC_ARTIFACT_INFO, lists);
    role.send(ID.SC_MOUNT_INFO, lists);
    role.send(ID.SC_HERO_FATESTAR_LIST, lists);
    role.send(ID.SC_HERO_TALISMAN_lIST, lists);
    role.send(ID.SC_HERO_XIAN_HUN_EQUIP_LIST, lists);
  },
  requests: {
    [ID.CS_HERO_FATE_STAR_MOUNT]: (role, { id, position }) =>
      wear(role, 'fateStar', [{ uid: id, key: position }]),
    [ID.CS_HERO_FATE_STAR_DEMOUNT]: (role, { id }) => takeOff(role, 'fateStar', [id]),
    [ID.CS_HERO_FATE_STAR_SWAP]: (role, { srcPosition, dstPosition }) =>
      exchange(role, 'fateStar', srcPosition, dstPosition),

    [ID.CS_HERO_TALISMAN_MOUNT]: (role, { id, pos }) => wear(role, 'talisman', [{ uid: id, key: pos }]),
    [ID.CS_HERO_TALISMAN_DEMOUNT]: (role, { id }) => takeOff(role, 'talisman', [id]),
    [ID.CS_HERO_TALISMAN_SWAP]: (role, { src, dst }) => exchange(role, 'talisman', src, dst),

    [ID.CS_HERO_XIAN_HUN_EQUIP_MOUNT]: (role, { id, position }) =>
      wear(role, 'soul', [{ uid: id, key: position }]),
    [ID.CS_HERO_XIAN_HUN_EQUIP_DEMOUNT]: (role, { id }) => takeOff(role, 'soul', [id]),
  },
} satisfies Feature;
