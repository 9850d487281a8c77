/** The books of the technique hall: their levels, and the copies that were studied. */
import { BuildConst } from '#data/const/BuildConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { whyNotStudy } from '#rules/conditions/techniques';
import { techniqueGains, techniqueRow } from '#rules/gains/techniques';
import { techniqueGroups } from '../../data/tables/build/techniques.ts';
import { tellStrength } from '../hero/HeroRoster.ts';
import { pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { risesAt } from '../world/people/Growth.ts';
import { AT_THE_END, NOT_POSSIBLE, NOT_YET, Refusal, refuseFor } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { checkOpen, levelOf } from './buildings.ts';

/**
 * Lets a player raise the level of a book for its upgrade cost, or study a further copy, which
 * uses up one of that item. Both requests check the hall and the book, then the limits, then take
 * the payment, and write the entry before they tell the client and call tellStrength. Level and
 * count share one entry for each item, so a request that changes one carries the other over.
 */
const {
  CS_GONGFA_REQUEST,
  CS_GONGFA_TUPO_REQUEST,
  CS_GONGFA_UPSTEP_REQUEST,
  SC_DONGFU_DATA,
  SC_GONGFA_UPSTEP,
} = ServerConst.MESSAGE_ID;
const { ACADEMY } = BuildConst.BUILD_KIND;
const { SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;

interface Technique {
  level: number;
  /** Copies that were studied. */
  count: number;
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** By item; what was never touched is missing. */
    techniques: Record<number, Technique>;
  }
}

const all = techniqueGroups.flatMap(({ items }) => items);

/**
 * The default is a fresh object that is not stored, so whoever changes something has to write the
 * entry back.
 */
const techniqueOf = ({ state }: Role, item: number): Technique =>
  state.techniques[item] ?? { level: 0, count: 0 };

/**
 * Type and item must belong together: an item that only group 1 lists is refused with type 2.
 * Without this, a request could put entries for arbitrary item numbers into the state.
 */
function check(role: Role, type: number, item: number): void {
  checkOpen(role, ACADEMY);
  if (!techniqueGroups.some(group => group.type === type && group.items.includes(item))) {
    throw new Refusal(NOT_POSSIBLE);
  }
}

const tellTechniques = (role: Role): void =>
  role.send(SC_DONGFU_DATA, {
    groups: techniqueGroups.map(({ type, items }) => ({
      type,
      list: items.map(itemId => ({ itemId, ...techniqueOf(role, itemId) })),
    })),
  });

/**
 * The place is the index in the joined list of all groups, and levelOf is the parameter here, not
 * the imported function. Levels stop at 10, so 13 becomes 10.
 */
const learnt = (levelOf: (place: number) => number) => ({
  techniques: Object.fromEntries(all.map((item, i) => [item, { level: Math.min(10, levelOf(i)), count: 0 }])),
});

export const techniques = {
  beginner: { techniques: {} },
  veteran: learnt(() => 3),
  grown: level => learnt(place => risesAt(level - 4, 40, place, all.length)),

  strength: role =>
    Object.entries(role.state.techniques).flatMap(([item, technique]) =>
      techniqueGains(readRow, { itemId: Number(item), ...technique }),
    ),

  /** What the player could learn counts before he has opened the hall. */
  enter: tellTechniques,

  requests: {
    [CS_GONGFA_REQUEST]: tellTechniques,

    [CS_GONGFA_UPSTEP_REQUEST](role, { type, item_tid: item }) {
      check(role, type, item);
      const technique = techniqueOf(role, item);
      const row = techniqueRow(readRow, item, technique.level);
      // The cost of the next level stands in the row of the current one; a missing row or cost
      // marks the end.
      if (!row?.upgradeCost) throw new Refusal(AT_THE_END);
      if (levelOf(role, ACADEMY) < row.needLevel) throw new Refusal(NOT_YET);
      pay(role, row.upgradeCost, SOURCE_PROPUSE);
      const level = technique.level + 1;
      role.state.techniques[item] = { ...technique, level };
      role.send(SC_GONGFA_UPSTEP, { type, itemId: item, level });
      tellStrength(role);
    },

    [CS_GONGFA_TUPO_REQUEST](role, { type, item_tid: item }) {
      check(role, type, item);
      const { count, level } = techniqueOf(role, item);
      refuseFor(whyNotStudy(count, levelOf(role, ACADEMY)));
      pay(role, [[item, 1]], SOURCE_PROPUSE);
      role.state.techniques[item] = { level, count: count + 1 };
      // Sends the whole list again, because the upgrade message carries a level but no count.
      tellTechniques(role);
      tellStrength(role);
    },
  },
} satisfies Feature;
