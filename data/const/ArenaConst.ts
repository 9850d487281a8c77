/** Phases, players and ranks of the arenas and of the alien invasion, and what is asked of the server there. */
export const ArenaConst = {
  /** Phases of the cross-server arena, in their order. */
  CROSS_STATE: { NONE: 0, REPORT: 1, ELECT_WAIT: 2, ELECT: 3, FINAL_WAIT: 4, FINAL: 5, RESULT: 6 },
  /** Its stages; between two of them it waits. */
  CROSS_STAGE: { SEATS: 1011, MATCHES: 1012, FINAL: 1013 },
  /** Item id: bets on the contest are made with it. */
  CROSS_TICKET: 200_906,

  /** Kind of a challenge to the last of the ladder, who stands below the player: nobody needs to watch. */
  CRUSH: 4,

  MAP_SWITCH: { ENTER: 1, LEAVE: 2 },
  /** Who is to be shown on a map: others than before, or those who are there, as they are now. */
  MAP_UNITS: { OTHERS: 1, SAME: 2 },
  /** What is done to somebody on a map: the first six on the world maps, the others in an invasion. */
  MAP_ACT: {
    TALK: 3,
    LEARN: 5,
    ROB: 6,
    EXPEL: 7,
    POST: 8,
    HUNT: 9,
    CORE: 10,
    INVADER: 11,
    MONSTER: 12,
    FIGHTER: 13,
  },
  MAP_TASK_ACT: { START: 1, CLAIM: 2 },
  PILL_ACT: { BUY: 1, TAKE: 2 },
  MAP_DRAW: { ONE: 1, TEN: 2 },
  POST_ACT: { TAKE: 1, RESIGN: 2 },
  /** With the planes: two ways to pay for an upgrade, and the present of the day. */
  PLANES_ACT: { GEM_TYPE: 1, ITEM_TYPE: 2, GET: 3 },
  /** Of whoever helps through the trial: to somebody found by name or in the list of those who ask. */
  GIVE_HELP: { TO_FOUND: 1, TO_LISTED: 2, REFUSE: 3 },
  ASK_HELP: { WITHDRAW: 0, ASK_ONE: 1, ASK_ALL: 2, REFUSE: 3 },
  FIND_HELP: { HELPER: 1, HELPED: 2 },

  /** Of a world's task: nobody has begun it, or it runs. */
  MAP_TASK_STATE: { OPEN: 1, RUNNING: 2 },
  /** Of whoever is on the way through the trial: somebody helps, or is asked to. */
  TRIAL_HELP: { NONE: 0, HELPED: 1, ASKS: 2 },
  /** While the devils come: over, one is there, the next one is on its way. */
  DEVIL_STATE: { CLOSED: 0, OPEN: 1, PAUSED: 2 },
  /** Of people and monsters in the devils' palace. */
  PALACE_STATE: { FREE: 1, FIGHTING: 2, BEATEN: 3 },
  /** Of an opponent in the sky arena. */
  RIVAL: { LOST_TO: 0, OPEN: 1, BEATEN: 2 },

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
