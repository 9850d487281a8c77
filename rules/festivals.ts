/** Percent more of what heroes earn on their way, while a festival doubles it. */
export const FESTIVAL_BONUS = 100;
