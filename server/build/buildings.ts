/** The buildings of the home base: the work on them, and what the mines bring. */
import { BuildConst } from '#data/const/BuildConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE } from '#data/const/time';
import type { RecordOf } from '#data/messages/Messages';
import type { building } from '#data/messages/main/house';
import {
  buildingRow,
  GROWING,
  isMine,
  isUnlocked,
  MINERS_TITLE,
  MINES,
  mineIncome,
  momentOf,
  speedUpSeconds,
} from '#rules/baseBuildings';
import { sumCosts } from '#rules/growth/growthCosts';
import { OWN_CHARACTER } from '#rules/growth/heroGrowth';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { hasMonthCard } from '../activity/welfare/monthCards.ts';
import { findHero, tellStrength } from '../hero/HeroRoster.ts';
import { earn, pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, NOT_POSSIBLE, NOT_YET, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { learnFormations } from './formations.ts';

const ID = ServerConst.MESSAGE_ID;
const { MAIN, RES_1, TECHNOLOGY } = BuildConst.BUILD_KIND;
const { SOURCE_BUILD_REAP, SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;

interface Building {
  level: number;
  /** When the work on the next level is done; 0 while nobody works on it. */
  doneAt: number;
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** By kind. */
    buildings: Record<number, Building>;
    /** Since when each mine has brought something that was not fetched, by kind. */
    mines: Record<number, number>;
  }
}

declare module '../world/time/Agenda.ts' {
  interface Dues {
    buildingIsDone: { role: number; kind: number };
    minesAreReady: { role: number };
  }
}

const QUEUE_IS_FULL = 4190;
const MAIN_IS_TOO_LOW = 4191;

/** After so long players are told that it is worth their while to come. */
const WORTH_FETCHING = 5 * MINUTE;
/** More does not fit into a mine. */
const FULL = 12 * 60 * MINUTE;
const MINUTES_OF_HOUR = 60;
/** New players can pay for their first levels with it. */
const GATHERED_BEFORE = 2 * 60 * MINUTE;

export const levelOf = ({ state }: Role, kind: number): number => state.buildings[kind]?.level ?? 0;

export const isBuildingOpen = ({ state }: Role, kind: number): boolean =>
  isUnlocked(readRow, kind, { level: state.player.level, stage: state.campaign.stage });

export function checkOpen(role: Role, kind: number): void {
  if (!isBuildingOpen(role, kind)) throw new Refusal(NOT_YET);
}

// ---- what clients are told

/** 0 rests, 1 produces, 2 has something to fetch. */
function mineState(role: Role, kind: number): number {
  const since = role.state.mines[kind];
  if (since === undefined) return 0;
  return role.world.clock.now - since < WORTH_FETCHING ? 1 : 2;
}

function recordOf(role: Role, kind: number): RecordOf<typeof building> {
  const { level, doneAt } = role.state.buildings[kind] ?? { level: 0, doneAt: 0 };
  const since = role.state.mines[kind];
  return {
    type: kind,
    level,
    endTime: Math.ceil(doneAt / 1000),
    outputTime: since === undefined ? 0 : Math.ceil((since + MINUTE) / 1000),
    state: mineState(role, kind),
  };
}

function tellBuildings(role: Role, kinds: readonly number[]): void {
  role.send(ID.SC_BUILD_UPDATE_LISTDATA, { buildings: kinds.map(kind => recordOf(role, kind)) });
}

function tellAll(role: Role): void {
  openMines(role);
  role.send(ID.SC_BUILD_LIST_DATA, { buildings: GROWING.map(kind => recordOf(role, kind)) });
}

// ---- work

/** What the next level takes, or a refusal. */
function checkUpgrade(role: Role, kind: number): { cost: readonly ItemCount[]; duration: number } {
  const { clock } = role.world;
  const building = role.state.buildings[kind];
  const row = buildingRow(readRow, kind, building?.level ?? 0);
  if (!building || !row) throw new Refusal(NOT_POSSIBLE);
  checkOpen(role, kind);
  const { cost, duration } = row;
  if (!cost) throw new Refusal(AT_THE_END);
  const busy = Object.values(role.state.buildings).filter(({ doneAt }) => doneAt > clock.now);
  if (building.doneAt > clock.now || busy.length > (hasMonthCard(role) ? 1 : 0))
    throw new Refusal(QUEUE_IS_FULL);
  const reached = kind === MAIN ? findHero(role, OWN_CHARACTER).level : levelOf(role, MAIN);
  if (reached < row.needLevel) throw new Refusal(kind === MAIN ? NOT_YET : MAIN_IS_TOO_LOW);
  return { cost, duration };
}

/** Replaces what was planned before. */
function planEnd({ state, world }: Role, kind: number, doneAt: number): void {
  const building = state.buildings[kind];
  if (building) building.doneAt = doneAt;
  world.agenda.drop('buildingIsDone', about => about.role === state.id && about.kind === kind);
  world.agenda.add('buildingIsDone', doneAt, { role: state.id, kind });
}

function finish(role: Role, kind: number): void {
  const building = role.state.buildings[kind];
  if (!building?.doneAt) return;
  building.level++;
  building.doneAt = 0;
  tellBuildings(role, [kind]);
  learnFormations(role);
  tellStrength(role);
}

// ---- mines

/** A mine begins when the player has reached it, with what has gathered there before. */
function openMines(role: Role): void {
  const { mines } = role.state;
  const opened = MINES.filter(kind => mines[kind] === undefined && isBuildingOpen(role, kind));
  for (const kind of opened) mines[kind] = role.world.clock.now - GATHERED_BEFORE;
  if (opened.length > 0) planReadiness(role);
}

function planReadiness({ state, world }: Role): void {
  world.agenda.drop('minesAreReady', about => about.role === state.id);
  world.agenda.add('minesAreReady', world.clock.now + WORTH_FETCHING, { role: state.id });
}

/** Of whole minutes. */
function outputOf(role: Role, kind: number): ItemCount[] {
  const { clock } = role.world;
  const minutes = Math.floor(Math.min(FULL, clock.now - (role.state.mines[kind] ?? clock.now)) / MINUTE);
  const hours = minutes / MINUTES_OF_HOUR;
  const hasTitle = role.state.looks.owned.includes(MINERS_TITLE);
  const income = mineIncome(readRow, {
    type: kind,
    level: levelOf(role, kind),
    gathering: levelOf(role, TECHNOLOGY),
    hasTitle,
  });
  return income.map(([item, anHour]) => [item, anHour * hours]);
}

const wholes = (items: readonly ItemCount[]): ItemCount[] =>
  items.flatMap(([item, count]) => (count >= 1 ? [[item, Math.floor(count)] as const] : []));

export const buildings = {
  beginner: {
    buildings: Object.fromEntries(GROWING.map(kind => [kind, { level: 1, doneAt: 0 }])),
    mines: {},
  },
  veteran: {
    buildings: Object.fromEntries(GROWING.map(kind => [kind, { level: kind === MAIN ? 7 : 9, doneAt: 0 }])),
    /** Since ever, so they are full. */
    mines: Object.fromEntries(MINES.map(kind => [kind, 0])),
  },
  grown: level => ({
    buildings: Object.fromEntries(
      GROWING.map(kind => [kind, { level: 1 + Math.floor(level / (kind === MAIN ? 28 : 15)), doneAt: 0 }]),
    ),
    mines: {},
  }),

  /** The main building helps the whole line-up. */
  strength: role => readRow('DONGFU_RENMAI_FIG', levelOf(role, MAIN))?.attrs ?? [],

  enter: tellAll,

  due: {
    buildingIsDone: (world, { role, kind }) => finish(world.findRole(role), kind),
    minesAreReady(world, { role: id }) {
      const role = world.findRole(id);
      tellBuildings(role, [RES_1]);
    },
  },

  requests: {
    [ID.CS_DONGFU_REQUEST]: tellAll,

    [ID.CS_BUILD_LVLUP](role, { build_id: kind }) {
      const { cost, duration } = checkUpgrade(role, kind);
      pay(role, cost, SOURCE_PROPUSE);
      planEnd(role, kind, momentOf(Math.ceil(role.world.clock.now / 1000) + duration));
      tellBuildings(role, [kind]);
    },

    [ID.CS_REDUCE_BUILDCD_REQUEST](role, { buildId: kind, itemTid: items, itemNum: counts }) {
      const { now } = role.world.clock;
      const { doneAt = 0 } = role.state.buildings[kind] ?? {};
      const price = items.map((item, i): ItemCount => [item, counts[i] ?? 0]);
      const seconds = price.map(([item, count]) => count * speedUpSeconds(readRow, item, kind));
      if (doneAt <= now || price.length === 0 || !seconds.every(one => one > 0)) {
        throw new Refusal(NOT_POSSIBLE);
      }
      pay(role, price, SOURCE_PROPUSE);
      const left = doneAt - 1000 * seconds.reduce((sum, one) => sum + one, 0);
      if (left > now) {
        planEnd(role, kind, left);
        tellBuildings(role, [kind]);
      } else {
        role.world.agenda.drop(
          'buildingIsDone',
          about => about.role === role.state.id && about.kind === kind,
        );
        finish(role, kind);
      }
    },

    /**
     * Players come to all mines in a row. Whoever fetches what is in one brings along what is in the others, so they hear
     * of all gains at once; in the next ones there is nothing then, and that is no fault.
     */
    [ID.CS_BUILD_REAP](role, { build_id: kind }) {
      if (!isMine(kind)) throw new Refusal(NOT_POSSIBLE);
      const gains = wholes(sumCosts(MINES.flatMap(mine => outputOf(role, mine))));
      if (gains.length === 0) return;
      const { now } = role.world.clock;
      const fetched = MINES.filter(mine => role.state.mines[mine] !== undefined);
      for (const mine of fetched) role.state.mines[mine] = now;
      planReadiness(role);
      earn(role, gains, SOURCE_BUILD_REAP);
      tellBuildings(role, fetched);
    },
  },
} satisfies Feature;
