/** The two workshops of the home base: terms of work that raise their levels, and what they make. */
import { BuildConst } from '#data/const/BuildConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { momentOf } from '#rules/baseBuildings';
import { finishPrice, forgeKindOf, MOST_AT_ONCE, termOf } from '#rules/workshops';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import type { ProductRow } from '../../data/tables/build/workshops.ts';
import { countDeed } from '../activity/deeds.ts';
import { pay, times, trade } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, NOT_POSSIBLE, NOT_YET, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { checkOpen } from './buildings.ts';

/**
 * Runs paid terms of work that give a workshop experience, and trades materials for products which
 * need a certain workshop level. A term starts with a request that stores its kind and end and
 * puts an entry on the agenda. It ends when that entry falls due or when the player pays to finish
 * early; both ways lead through finishTerm, which alone turns a term into experience and levels.
 * doneAt tells whether a term runs, so it is set and cleared together with the agenda entry.
 */
const ID = ServerConst.MESSAGE_ID;
const { WORKSHOP } = BuildConst.BUILD_KIND;
const { SOURCE_GETPAPER, SOURCE_LIANDAN, SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;

interface Workshop {
  level: number;
  exp: number;
  /** Of the last term: 1 for a short one, 2 for a long one. */
  termKind: number;
  /** 0 while no term runs. */
  doneAt: number;
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** By number, 1 and 2. */
    workshops: Record<number, Workshop>;
  }
}

declare module '../world/time/Agenda.ts' {
  interface Dues {
    /**
     * Carries ids, not objects; the handler looks the role up when the term ends.
     */
    termIsOver: { role: number; workshop: number };
  }
}

const IS_BUSY = 4194;

const workshopsAt = (level: number) => ({
  workshops: Object.fromEntries([1, 2].map(type => [type, { level, exp: 0, termKind: 0, doneAt: 0 }])),
});

function find(role: Role, type: number): Workshop {
  checkOpen(role, WORKSHOP);
  const workshop = role.state.workshops[type];
  if (!workshop) throw new Refusal(NOT_POSSIBLE);
  return workshop;
}

/** Nothing at the highest level. */
const neededExp = (type: number, level: number): number =>
  readRow('DONGFU_SHUGE_FIG', `${type}_${level}`)?.exp ?? 0;

function tellWorkshops(role: Role): void {
  // doneAt is in milliseconds and goes out as whole seconds, rounded up: 70001 becomes 71, and 0
  // stays 0.
  const workshops = Object.entries(role.state.workshops).map(([type, { doneAt, ...workshop }]) => ({
    type: Number(type),
    ...workshop,
    termEndTime: Math.ceil(doneAt / 1000),
  }));
  role.send(ID.SC_SHUGELIST, { workshops });
}

/**
 * Needed when a term is finished early. An entry left behind would still fall due, and if the next
 * term were running by then, finishTerm would end that one too soon. Matching role and workshop
 * spares the role's other workshop.
 */
function dropEnd({ state, world }: Role, type: number): void {
  world.agenda.drop('termIsOver', about => about.role === state.id && about.workshop === type);
}

/** The experience may suffice for several levels; beyond the highest there is none. */
function finishTerm(role: Role, type: number): void {
  const workshop = role.state.workshops[type];
  if (!workshop?.doneAt) return;
  workshop.doneAt = 0;
  workshop.exp += termOf(readRow, type, workshop.termKind)?.exp ?? 0;
  // If two levels need 100 and 120, a workshop with 250 points rises twice and keeps 30. The test
  // for needed above 0 stops the loop at the highest level, where neededExp gives 0 and the second
  // test would hold forever.
  for (let needed = neededExp(type, workshop.level); needed > 0 && workshop.exp >= needed; ) {
    workshop.exp -= needed;
    workshop.level++;
    needed = neededExp(type, workshop.level);
  }
  if (neededExp(type, workshop.level) === 0) workshop.exp = 0;
  tellWorkshops(role);
}

/**
 * Once it returns, the caller may use the row as present. The call to find also checks that the
 * building is open.
 */
function checkProduct(role: Role, workshop: number, row: ProductRow | undefined): asserts row {
  if (!row) throw new Refusal(NOT_POSSIBLE);
  if (find(role, workshop).level < row.level) throw new Refusal(NOT_YET);
}

/** What the second workshop makes; the forge passes its orders on, by the kind that the forge knows them by. */
export function makeGear(role: Role, kind: number, entry: number): void {
  const row = readRow('DONGFU_SHUGELIANQI_FIG', entry);
  checkProduct(role, 2, row);
  // The entry alone decides what is made, so it has to agree with the kind that was ordered.
  if (forgeKindOf(row.kind) !== kind) throw new Refusal(NOT_POSSIBLE);
  trade(role, row.cost, [[row.productId, 1]], SOURCE_GETPAPER);
  role.send(ID.SC_COMPOUND_SUCCESS, {});
}

export const workshops = {
  beginner: workshopsAt(1),
  veteran: workshopsAt(4),

  enter: tellWorkshops,

  due: { termIsOver: (world, { role, workshop }) => finishTerm(world.findRole(role), workshop) },

  requests: {
    [ID.CS_SHUGE_UPREQUEST](role, { type, year }) {
      const workshop = find(role, type);
      const term = termOf(readRow, type, year);
      if (!term) throw new Refusal(NOT_POSSIBLE);
      if (neededExp(type, workshop.level) === 0) throw new Refusal(AT_THE_END);
      if (workshop.doneAt) throw new Refusal(IS_BUSY);
      pay(role, [term.cost], SOURCE_PROPUSE);
      const { agenda, clock } = role.world;
      // finishTerm looks up the experience by this kind, so it has to be stored until the end.
      workshop.termKind = year;
      // The start is rounded up to a whole second: at 10500 ms, a term of 60 seconds ends at
      // second 71.
      workshop.doneAt = momentOf(Math.ceil(clock.now / 1000) + term.seconds);
      countDeed(role, DEED.STUDY);
      agenda.add('termIsOver', workshop.doneAt, { role: role.state.id, workshop: type });
      tellWorkshops(role);
    },

    [ID.CS_FINISH_SHUGE_UPREQUEST](role, { type }) {
      const { doneAt, termKind } = find(role, type);
      const term = termOf(readRow, type, termKind);
      // termKind outlives its term, so finding a term proves nothing; doneAt shows whether one is
      // running.
      if (!doneAt || !term) throw new Refusal(NOT_POSSIBLE);
      pay(role, [finishPrice(term, Math.ceil(doneAt / 1000), role.world.clock.now)], SOURCE_PROPUSE);
      dropEnd(role, type);
      finishTerm(role, type);
    },

    [ID.CS_START_REFINE_REQUEST](role, { df_item_tid: entry, num }) {
      const row = readRow('DONGFU_SHUGELIANDIAN_FIG', entry);
      checkProduct(role, 1, row);
      if (num < 1 || num > MOST_AT_ONCE) throw new Refusal(NOT_POSSIBLE);
      trade(role, times(row.cost, num), [[row.productId, num]], SOURCE_LIANDAN);
      countDeed(role, DEED.BREW, num);
      role.send(ID.SC_REFINEDAN_RESULT, { state: 1 });
    },
  },
} satisfies Feature;
