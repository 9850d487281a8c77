/** Figures that versions under review do not show, and the one that stands in for them. */
export const HIDDEN_FIGURES: readonly number[] = [55_015, 55_115, 55_215, 55_315, 55_415];
export const STAND_IN = 52_011;
