/** Recruiting: what is drawn, what is told of it, and the parameters that steer it. */
import type { ValueOf } from './ValueOf.ts';

export const RecruitConst = {
  DRAW: { ONE: 3, TEN: 4, FREE: 5 },
  /** After draws the counts and the free time are new as well. */
  UPDATE: { DRAWS: 3, WISHES: 5 },

  /** A day. */
  FREE_DRAWS: 5,
  /** The wishes for great heroes come last. */
  WISHES: 4,

  /** Rows of `SYSTEM_PARAM_FIG`. */
  PARAM: {
    /** Without a ticket. */
    ONE_COST: 27,
    TEN_COST: 28,
    /** After so many draws a great hero is sure to come. */
    CYCLE: 31,
    TICKET: 188,
    HIGH_WISHES: 1855,
    LOW_WISHES: 1856,
    EVENT_DAYS: 1857,
    /** Draws after which wishes can be made. */
    WISH_PROGRESS: 1858,
  },
} as const;

export type DrawType = ValueOf<typeof RecruitConst.DRAW>;
