/** The rule texts behind the help buttons. */
export const PlayRuleConst = {
  TYPE: {
    TECHNOLOGY: 211,
    MINI: 212,
    SKILL: 213,
    RELIC: 214,
    BOSS: 215,
    TOWER: 216,
    WORLD_BOSS: 218,
    BOAT: 219,
    BUILD_MAIN: 222,
    FORMATION: 224,
  },
} as const;
