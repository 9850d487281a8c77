/** The formations of the home base: those that a role knows, and the one that its heroes stand in. */
import { BuildConst } from '#data/const/BuildConst';
import { CommonConst } from '#data/const/CommonConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import type { RecordOf } from '#data/messages/Messages';
import type { formation } from '#data/messages/Records';
import { tables } from '../../data/tables/build/formations.ts';
import type { AttrPair } from '../../data/tables/Tables.ts';
import { tellStrength } from '../hero/HeroRoster.ts';
import { pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { isBuildingOpen, levelOf } from './buildings.ts';

const ID = ServerConst.MESSAGE_ID;
const { ARCHAEOLOGY } = BuildConst.BUILD_KIND;

type Formation = RecordOf<typeof formation>;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** `current` is the id of the one in use; 0 for none. */
    formations: { current: number; all: Formation[] };
  }
}

/**
 * Whole-number keys of an object come in ascending order, so a slice from the front takes the
 * formations with the lowest ids.
 */
const IDS = Object.keys(tables.HERO_TACTICAL_FIG).map(Number);

/**
 * The ids are cut from the front of the table and all get the same level, with formation 1 in use.
 * A veteran, with 6 and 6, knows the first six, each at level 6.
 */
const formationsAt = (level: number, known: number) => ({
  formations: { current: 1, all: IDS.slice(0, known).map(id => ({ id, level })) },
});

/** Kind of a condition to what it counts. */
const COUNTS = {
  // The current level of the building counts; work that is still going on does not.
  1: (role: Role) => levelOf(role, ARCHAEOLOGY),
  // The state holds the stage that is being fought for, so a role at stage 5 has won 4.
  2: ({ state }: Role) => state.campaign.stage - 1,
} as const;

/** Those whose conditions the role meets by now. */
function learn(role: Role): Formation[] {
  // This is the array in the state itself, so the push below already stores what was learnt.
  const { all } = role.state.formations;
  if (!isBuildingOpen(role, ARCHAEOLOGY)) return [];
  const learnt = IDS.filter(id => {
    // A formation without conditions passes, because `every` holds for an empty list: it is learnt
    // as soon as the building is open. Where there are several conditions, all must be met, and
    // known ones are skipped so that none is added twice.
    const { unlock = [] } = readRow('HERO_TACTICAL_FIG', id) ?? {};
    return (
      !all.some(known => known.id === id) && unlock.every(([kind, value]) => COUNTS[kind](role) >= value)
    );
  });
  const formations = learnt.map(id => ({ id, level: 1 }));
  all.push(...formations);
  return formations;
}

/** To be called when a building has gone on. */
export function learnFormations(role: Role): void {
  // This also serves as the `answered` hook below, so it has to stay silent when nothing new was
  // learnt.
  const items = learn(role);
  if (items.length === 0) return;
  role.send(ID.SC_FORMATION_UPDATE, { items });
  tellStrength(role);
}

/**
 * Rows are keyed by id and level, as `3_2` for formation 3 at level 2. Each known formation gives
 * its `attrs`; the one in use adds `inUseAttrs` on top. A missing row gives nothing.
 */
function gainsOf({ id, level }: Formation, isUsed: boolean): readonly AttrPair[] {
  const { attrs = [], inUseAttrs = [] } = readRow('HERO_TACTICAL_TRAIN_FIG', `${id}_${level}`) ?? {};
  return isUsed ? [...attrs, ...inUseAttrs] : attrs;
}

function find(role: Role, id: number): Formation {
  const known = role.state.formations.all.find(one => one.id === id);
  if (!known) throw new Refusal(NOT_POSSIBLE);
  return known;
}

export const formations = {
  beginner: { formations: { current: 0, all: [] } },
  veteran: formationsAt(6, 6),
  // At level 50 this makes two formations (50 / 40, rounded up) of level 4 (1 + 45 / 15). Below
  // level 20 they stay at level 1.
  grown: level => formationsAt(1 + Math.floor(Math.max(0, level - 5) / 15), Math.ceil(level / 40)),

  strength(role) {
    const { all, current } = role.state.formations;
    return all.flatMap(one => gainsOf(one, one.id === current));
  },

  enter(role) {
    // Learning comes first, so that the full list sent below already has the new ones and needs no
    // separate update.
    const learnt = learn(role);
    const { all, current } = role.state.formations;
    role.send(ID.SC_FORMATION_DATA, { activeId: current, items: all });
    if (learnt.length > 0) tellStrength(role);
  },
  /** The campaign may have gone on, or the building may have opened. */
  answered: learnFormations,
  requests: {
    [ID.CS_FORMATION_LEVEL_UP](role, { id }) {
      const known = find(role, id);
      // The row of the present level holds the price of the next one; a row without a price marks
      // the last level.
      const { cost } = readRow('HERO_TACTICAL_TRAIN_FIG', `${id}_${known.level}`) ?? {};
      if (!cost) throw new Refusal(AT_THE_END);
      pay(role, cost, CommonConst.ITEM_SOURCE.SOURCE_BUILD_LANGONGFANG);
      known.level++;
      role.send(ID.SC_FORMATION_UPDATE, { items: [known] });
      tellStrength(role);
    },

    [ID.CS_FORMATION_USE](role, { id }) {
      // `find` throws for a formation that the role does not know, before the assignment happens,
      // so the old choice stays.
      role.state.formations.current = find(role, id).id;
      const changes = [{ id: PlayerConst.PROPERTY.PRO_TACTICAL_USE_ID, value: id }];
      role.send(ID.SC_PLAYER_ATTR, { reason: 0, changes });
      tellStrength(role);
    },
  },
} satisfies Feature;
