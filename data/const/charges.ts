/** Kinds of what is sold for money. The feature that names one under `sales` on the server delivers it. */
export const CHARGE_TYPE = {
  JADE: 1,
  MONTH_CARD: 2,
  LIFE_CARD: 3,
  FIRST_RECHARGE: 4,
  GIFT: 5,
  PASS_LEVELS: 6,
  PAID_PASS: 7,
  LEVEL_FUND: 12,
  LOOP_GIFT: 20,
  EVENT_GIFT: 21,
  NEW_YEAR: 22,
  TREASURE_GOODS: 23,
  SPECIAL_GIFT: 24,
  INVEST: 25,
  CUSTOM_GIFT: 26,
  GARDEN: 46,
} as const;

/** What gifts that come back cost. */
export const PAID_IN = { MONEY: 1, JADE: 2 } as const;
