/** Kinds of what is sold for money. */

/** Each kind of product is delivered by the feature that names it under `sales`. */
export const CHARGE_TYPE = {
  JADE: 1,
  MONTH_CARD: 2,
  LIFE_CARD: 3,
  FIRST_RECHARGE: 4,
  GIFT: 5,
  LEVEL_FUND: 12,
  PASS_LEVELS: 6,
  PAID_PASS: 7,
  LOOP_GIFT: 20,
  CUSTOM_GIFT: 26,
  SPECIAL_GIFT: 24,
  INVEST: 25,
  GARDEN: 46,
  EVENT_GIFT: 21,
  NEW_YEAR: 22,
  TREASURE_GOODS: 23,
} as const;
