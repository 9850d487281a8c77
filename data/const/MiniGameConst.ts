/** The mini games, their states and the heroes that they offer. */
export const MiniGameConst = {
  FIGURE_ID: 52011,
  /** Offered in restricted mode, where other heroes are not. */
  HERO_LIST: [53001, 53004, 53005, 53007, 54002, 54012, 55005, 55006, 55013, 55019],
  HERO_LIST_2: [53001, 53004, 53005, 54007, 53007, 54010, 55008, 55021, 55006, 54017],
  MODE: { BOSS: 1 },
  GAME: { TOWER: 1, GUAJI: 2, GAME3: 3, GAME4: 4, LENGTH: 5, BOSS: 6, AUTOBATTLE: 7 },
  STATE: { INIT: 0, START: 1, RUN: 2, RESULT: 3 },
  ATTR: { ATTACK: 1, HP: 5, ATTACK_PER: 6, HP_PER: 10, CRIT_RATE: 13, ATTACK_SPEED: 18 },
  ATTR_NAME: { 18: '攻速' },
  DIRECTION: { NORMAL: 0, HORIZONTAL: 1, VERTICAL: 2 },
} as const;
