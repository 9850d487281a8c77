/** The steps of the spirit gathering, which make the line-up stronger. */
import { BuildConst } from '#data/const/BuildConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { tellStrength } from '../hero/HeroRoster.ts';
import { pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { risesAt } from '../world/people/Growth.ts';
import { AT_THE_END, NOT_YET, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { checkOpen, levelOf } from './buildings.ts';

/**
 * Keeps one level for each type and lets a player pay to raise them one step at a time. A table
 * row found by type and current level drives this: it holds the attributes of that level, the
 * price of the next step and the building level which the step needs. An upgrade therefore reads
 * the row before it changes the level, and the strength hook adds up the attributes of the rows
 * that the stored levels point to.
 */
const { CS_JULINGCHI_STEPINFO_REQUEST, CS_JULINGCHI_UPSTEP_REQUEST } = ServerConst.MESSAGE_ID;
const { SC_JULINGCHI_STEP_LISTDATA, SC_JULINGCHI_UPSTEP } = ServerConst.MESSAGE_ID;
const { TECHNOLOGY } = BuildConst.BUILD_KIND;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** The level of each type, from 1. */
    spiritSteps: Record<number, number>;
  }
}

const TYPES = [1, 2, 3, 4, 5, 6, 7];
/**
 * Caps only the levels that stepsAt hands out; an upgrade ends where the row has no cost.
 */
const HIGHEST = 50;

const stepsAt = (stepOf: (type: number) => number) => ({
  spiritSteps: Object.fromEntries(TYPES.map(type => [type, Math.min(HIGHEST, stepOf(type))])),
});

/**
 * Type 3 at level 12 reads the key 3_12. There may be no such row, so callers need a fallback.
 */
const rowOf = ({ state }: Role, type: number) =>
  readRow('DONGFU_JULINGCHI_STUDY_FIG', `${type}_${state.spiritSteps[type]}`);

export const spiritSteps = {
  beginner: stepsAt(() => 0),
  veteran: stepsAt(() => 12),
  grown: level => stepsAt(type => risesAt(level - 4, 10, type - 1, TYPES.length)),

  strength: role => TYPES.flatMap(type => rowOf(role, type)?.attrs ?? []),

  requests: {
    [CS_JULINGCHI_STEPINFO_REQUEST](role) {
      const steps = TYPES.map(type => ({ type, level: role.state.spiritSteps[type] ?? 0 }));
      role.send(SC_JULINGCHI_STEP_LISTDATA, { steps });
    },

    [CS_JULINGCHI_UPSTEP_REQUEST](role, { type }) {
      checkOpen(role, TECHNOLOGY);
      const { buildingLevel = 0, cost } = rowOf(role, type) ?? {};
      if (!cost) throw new Refusal(AT_THE_END);
      if (levelOf(role, TECHNOLOGY) < buildingLevel) throw new Refusal(NOT_YET);
      // Paying comes before the level is written, so a payment that throws leaves the level as it
      // was.
      pay(role, cost, CommonConst.ITEM_SOURCE.SOURCE_PROPUSE);
      const level = (role.state.spiritSteps[type] ?? 0) + 1;
      role.state.spiritSteps[type] = level;
      role.send(SC_JULINGCHI_UPSTEP, { type, level });
      tellStrength(role);
    },
  },
} satisfies Feature;
