/** Phases, players and ranks of the arenas and of the alien invasion. */
export const ArenaConst = {
  /** Phases of the cross-server arena, in their order. */
  CROSS_STATE: { NONE: 0, REPORT: 1, ELECT_WAIT: 2, ELECT: 3, FINAL_WAIT: 4, FINAL: 5, RESULT: 6 },
  ORIGIN: { LOCAL: 0, FOREIGNER: 1 },
  INVASION_RANK: { ALL_SCORE: 1, KILL: 2, DEFANSE: 3, PLANES: 4 },
  INTRUDER_STATE: {
    INTRUDER_NORMAL: 0,
    INTRUDER_HIDE: 1,
    INTRUDER_BATTLE: 2,
    INTRUDER_DIE: 3,
    INTRUDER_LEAVE: 4,
  },
} as const;
