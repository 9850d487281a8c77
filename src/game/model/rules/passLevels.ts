/** Levels of a battle pass that are bought: they come in packages, as points. */
import type { RowOf } from '#data/tables/Tables';

/** Of each package. */
export const MOST_PACKAGES = 2;
/** Points of the day also count for the whole pass. */
export const DAY_POINTS = 40_063;

/** So many of the pass's levels are worth that much. */
export const levelPoints = (
  levels: readonly Pick<RowOf<'TASK_ACT_AWARD_FIG'>, 'span'>[],
  count: number,
): number => count * (levels[0]?.span ?? 0);
