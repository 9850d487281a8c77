/** What the month card and the one for life bring, in this order. */

/** Jade every day. */
export const CARD_JADE = [45, 120] as const;
/** Percent more of what the heroes earn on their way. */
export const CARD_BONUS = [10, 30] as const;
export const CARD_DAYS = [30, Number.POSITIVE_INFINITY] as const;
