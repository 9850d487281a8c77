/** Kinds, currencies and difficulties of the dungeons and of the rogue-like run. */
export const CarbonConst = {
  /** Item ids: the run's coins, blessings and talent points, and the points of its leaderboard. */
  CURRENCY_1: 40337,
  CURRENCY_2: 40351,
  CURRENCY_3: 40336,
  CURRENCY_4: 40352,

  STAGES_PER_FLOOR: 5,

  DIFFICULTY_NAME: ['', '简单', '普通', '精英', '困难', '地狱'],

  BOSS_TYPE: { PERSONAL_BOSS: 1, SERVER_BOSS: 2, WORLD_BOSS: 3, NORTH_BOSS: 4 },
  MATERIAL_KIND: { EXP: 1, COIN: 2, STEP: 3, REFINE: 4, STONE: 5 },
  /** By kind of material, the column of the privileges that limits how many attempts are sold a day. */
  MATERIAL_LIMIT: { 1: 'dailyExp', 2: 'dailyCoin', 3: 'dailyStep', 4: 'dailyRefine', 5: 'dailyStone' },
  /** Of the mine; nobody fights there. */
  PEACEFUL_STATION: 3,
  /** `MAX` is one past the last kind. */
  DUNGEON_KIND: {
    DAILY: 1,
    CLOUD: 2,
    BOSS: 3,
    MONSTER: 4,
    PVP: 5,
    TOWER: 6,
    RELIC: 7,
    INVASION: 8,
    BOAT: 9,
    MOUNT: 10,
    FLY: 11,
    CHAOTIC: 12,
    LINEUP_TOWER: 13,
    MEAT_PIGEON: 14,
    GARDEN: 15,
    MAX: 16,
  },
  LINEUP_MAP: { RSZL: 1, MFZL: 2, SKZL: 3 },
  DIFFICULTY: { EASY: 1, COMMON: 2, ELITE: 3, DIFFICULTY: 4, HELL: 5 },
  STAGE_KIND: { NORMAL: 1, ELITE: 2, BOSS: 3, COIN: 4 },

  /** Of the world boss: away, there, beaten. In the field: unhurt, fought, dead. */
  BOSS_STATE: { QUIET: 0, FOUGHT: 1, DOWN: 2 },
  /** Of the reward for the first victory over a stage of the invasion. */
  FIRST_REWARD: { OPEN: 0, TAKEN: 1, READY: 2 },
  LINEUP_TOWER_ACT: { FIGHT: 1, SWEEP: 2 },

  /** Chapters of the dungeon for teams; those behind them need a feature of their own. */
  PLAIN_TEAM_CHAPTERS: 10,
  /** What players ask of a level for teams: to open a room there, to join one or any, or which there are. */
  TEAM_JOIN: { OPEN: 1, ROOM: 2, ANY: 3, LIST: 4 },
  /** What is done in a room. */
  ROOM_ACT: { HERO: 1, REMOVE: 3, START: 4, LEAVE: 5 },
  TEAM_RANK: { CHAPTER: 1, LEVEL: 2 },

  /** Of the rogue-like run. `OFFERED` is only told: artifacts are on offer after a battle. */
  RUN_ACT: { BEGIN: 1, TAKE_FIRST: 2, ASK: 3, OFFERED: 5 },
  /** `PICK` takes one of the artifacts on offer, `CLAIM` the blessing that waits. */
  BLESSING_ACT: { ASK: 1, DRAW: 2, PICK: 3, CLAIM: 4 },
  TALENT_ACT: { ASK: 1, FORGET: 2, LEARN: 3 },
  /** `LOCK` also unlocks; `REFRESH` brings other goods. */
  RUN_TASK: { OPEN: 1, READY: 3, TAKEN: 4 },
  RUN_SHOP_ACT: { ASK: 1, BUY: 2, SELL: 3, LOCK: 4, REFRESH: 5 },

  /** The map of the chaotic battle, piece by piece from 1: its height, and where its node stands. */
  CHAOTIC_PIECES: [
    { x: 364, y: 51, height: 276 },
    { x: 283, y: 5, height: 243 },
    { x: 263, y: -16, height: 184 },
    { x: 199, y: -60, height: 148 },
    { x: 526, y: 1, height: 182 },
    { x: 395, y: -31, height: 182 },
    { x: 301, y: -45, height: 141 },
    { x: 364, y: 51, height: 276 },
  ],
  /** Side of a node. */
  CHAOTIC_NODE: 150,
} as const;
