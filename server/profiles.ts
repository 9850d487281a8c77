/** What players see of each other. */
import { ServerConst } from '#core/const/ServerConst';
import type { RecordOf, Replies } from '#data/messages/Messages';
import type { totem } from '#data/messages/Records';
import { type GearKind, gearOf } from '../data/tables/gear.ts';
import { ladder } from './arena.ts';
import { itemRecord } from './BagChange.ts';
import { gradeAt, workAt, wornEquipment } from './equipment.ts';
import type { Feature } from './Feature.ts';
import { lineupEntries, lineupOf, PLACE, powerOf } from './HeroRoster.ts';
import type { Role } from './Role.ts';

/**
 * Puts together one large profile of a role and sends it to whoever looks at the role, and to the
 * role itself when it enters. Gear slots, relics, gods, beasts and totems are not stored but
 * worked out from the level, and gear also from the lineup, so they follow both without being
 * updated.
 */
const ID = ServerConst.MESSAGE_ID;

declare module './Role.ts' {
  interface RoleParts {
    /** What others tell of the role. Without a guild its name is empty. */
    fame: { guild: string; position: number; tower: number };
  }
}

type Profile = Replies[typeof ID.SC_OTHER_PLAYER]['profile'];
type Worn = Profile['equipment'];

/** Milliseconds that a question takes to another server. */
const FAR = 1500;

/** Heroes wear these from the given level on, in so many slots. */
const GEAR: Record<GearKind, readonly [level: number, slots: number]> = {
  artifact: [60, 1],
  mount: [70, 1],
  fateStar: [40, 6],
  talisman: [50, 4],
  soul: [100, 2],
};

/**
 * Each place in the lineup has its own block of numbers, counted from 1. If `PLACE` were 100, the
 * first slot of the first hero would be 101 and the third slot of the second hero 203.
 */
const positionOf = (place: number, slot: number) => PLACE * (place + 1) + slot + 1;

const slots = (count: number) => Array.from({ length: count }, (_, slot) => slot);

/** Slots beside each other hold different things. */
function charmsOf(role: Role, kind: GearKind) {
  const { level } = role.state.player;
  const [fromLevel, count] = GEAR[kind];
  const all = gearOf(kind);
  if (level < fromLevel) return [];
  return lineupOf(role).flatMap((_, place) =>
    slots(count).map(slot => {
      // Starts at the grade for the level, goes on by one for each slot and wraps at the end: with
      // five things and grade 3, three slots take indexes 3, 4 and 0. An empty list gives no valid
      // index, and so id 0.
      const id = all[(gradeAt(level, all.length) + slot) % all.length] ?? 0;
      return { lineupPosition: positionOf(place, slot), item: itemRecord(id, 1, workAt(level)) };
    }),
  );
}

/**
 * Some lists of the profile call the item `propInfo`; the others take what `charmsOf` returns as
 * it is.
 */
const gearWorn = (role: Role, kind: GearKind): Worn =>
  charmsOf(role, kind).map(({ lineupPosition, item: propInfo }) => ({ lineupPosition, propInfo }));

/** The first gods, relics and beasts come to those who have reached these levels. */
const companions = (level: number, from: number, most: number) =>
  slots(Math.max(0, Math.min(most, Math.floor((level - from) / 20)))).map(i => i + 1);

const FIRST_TOTEM = 2_000_001;

/** The best of the role's totems is the one in use. */
function totemsOf({ state: { player } }: Role) {
  // Whole steps of 20 above level 60 count, so the first totem comes at 80 and the fifth at 160.
  // Level 125 gives floor(65 / 20) = 3 totems, the third at stage 4.
  const totems = companions(player.level, 60, 5).map(
    (number): RecordOf<typeof totem> => ({
      id: FIRST_TOTEM + number - 1,
      stage: Math.min(6, number + 1),
      level: Math.min(100, player.level),
      exp: 0,
    }),
  );
  // Stages rise with the number, so the last totem is the best. Without totems 0 is selected.
  return { totems, bonds: [], selected: totems.at(-1)?.id ?? 0, trainLevel: 5 * totems.length };
}

/**
 * Only reads the role, and builds everything anew at each call. At level 130 it lists two relics,
 * one god and two beasts.
 */
function profileOf(role: Role): Profile {
  const { id, name, sex, camp, player, looks, fame } = role.state;
  const { level, vipLevel } = player;
  const { totems, bonds, selected, trainLevel } = totemsOf(role);
  return {
    roleId: id,
    sex,
    roleName: name,
    level,
    vipLevel,
    power: powerOf(role),
    unionName: fame.guild,
    unionPosition: fame.position,
    arenaRank: ladder.rankOf(role),
    towerRecord: String(fame.tower),
    modelPair: [looks.worn[1] ?? 0, looks.worn[2] ?? 0],
    figureKind: sex,
    figureClass: camp,
    universeState: level > 150 ? 1 : 0,
    faceModelId: looks.worn[6] ?? 0,
    lookPartId: looks.worn[7] ?? 0,
    lineupData: role.state.heroes.field,
    currentFormationId: 1,

    heroes: lineupEntries(role),
    formations: [{ id: 1, level: Math.ceil(level / 10) }],
    equipment: wornEquipment(role),
    artifacts: gearWorn(role, 'artifact'),
    mounts: gearWorn(role, 'mount'),
    fateStars: charmsOf(role, 'fateStar'),
    talismans: charmsOf(role, 'talisman'),
    souls: charmsOf(role, 'soul'),
    relics: companions(level, 90, 3).map(relic => ({
      id: relic,
      level: 10,
      star: 1 + relic,
      starExp: 0,
      skillLevel: 1,
      formationPos: relic,
      slotBookIds: [1, 3, 5, 6, 0, 0],
      slotStates: [1, 1, 1, 1, 0, 0],
    })),
    gods: companions(level, 110, 3).map(god => ({ id: god, level: 10, star: god, templeSlot: god })),
    guardMonsters: companions(level, 80, 4).map(beast => ({
      id: beast,
      level: 2,
      equipLevels: [1, 1, 1, 1, 1, 1],
      fateLevels: [1, 1, 1, 1],
      position: beast,
    })),

    warbooks: [],
    divineBeasts: [],
    kunList: [],
    spiritAnimals: [],
    petFosters: [],
    maids: [],
    totemList: totems,
    secondTotemList: bonds,
    currentTotemId: selected,
    totemDan: trainLevel,
    baguaInfo: { tag: 0, state: 0, pieces: [], suits: [] },
  };
}

/** Each tells one of a profile's lists. */
const OWN_COLLECTIONS = [
  ID.SC_HERO_EQUIPLIST,
  ID.SC_ARTIFACT_INFO,
  ID.SC_MOUNT_INFO,
  ID.SC_HERO_FATESTAR_LIST,
  ID.SC_HERO_TALISMAN_lIST,
  ID.SC_HERO_XIAN_HUN_EQUIP_LIST,
  ID.SC_DEMON_WEAPON_DATA_UPDATE,
  ID.SC_GODS_INFO,
  ID.SC_PROTECTOR_BEAST_INFO,
] as const;

export const profiles = {
  beginner: { fame: { guild: '', position: 0, tower: 0 } },

  /** The role sees of itself what others see. */
  enter(role) {
    const profile = profileOf(role);
    for (const id of OWN_COLLECTIONS) role.send(id, profile);
    // The profile names its totem lists differently, so totems are sent in the form that
    // `totemsOf` returns.
    role.send(ID.SC_HERO_STAGE_INFO_CHANGE, totemsOf(role));
  },
  requests: {
    [ID.CS_LOOK_OTHER_PLAYER](role, { playerId }) {
      const other = role.world.findRole(playerId);
      // The profile is built when the answer leaves, so after the delay it shows the role as it is
      // then. `unref` keeps a waiting answer from holding up the end of the process.
      const answer = () => role.send(ID.SC_OTHER_PLAYER, { profile: profileOf(other) });
      if (other.state.server === role.state.server) answer();
      else setTimeout(answer, FAR).unref();
    },
  },
} satisfies Feature;
