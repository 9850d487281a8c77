/** Items that many features know by number. Names of all others stand in the item table. */
export const JADE = 1001;
export const COIN = 1002;
/** Heroes pay for their levels with it. */
export const HERO_EXP = 1004;
