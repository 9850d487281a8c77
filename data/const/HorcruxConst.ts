/** What a horcrux gives, and in which battles. */
export const HorcruxConst = {
  EFFECT: {
    NONE: 0,
    KG_OUTPUT: 1,
    GUAJI_TIME: 2,
    PASS_LV_RONG: 3,
    MONTHCARD_MONEY: 4,
    MONTHCARD_MONEY_2: 5,
    RECHARGE_MONEY: 6,
    FIGHT_ATTR: 7,
    MINI_OUTPUT: 8,
  },
  SCOPE: { NONE: 0, PVE: 1, PVP: 2, ALL: 3 },
} as const;
