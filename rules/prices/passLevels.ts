/** Levels of a battle pass that are bought: they come in packages, as points. */
import { ActivityConst } from '#data/const/ActivityConst';
import type { RowOf } from '#data/tables/Tables';

const { DAILY, MONTH, WEEK } = ActivityConst.PERIOD;

/** Of each package. */
export const MOST_PACKAGES = 2;
/** Items that its tasks give: points of the day, the week and the whole pass, for which all of them count. */
export const PASS_POINTS = { [DAILY]: 40_063, [WEEK]: 40_064, [MONTH]: 40_065 } as const;

/** So many of the pass's levels are worth that much. */
export const levelPoints = (
  levels: readonly Pick<RowOf<'TASK_ACT_AWARD_FIG'>, 'span'>[],
  count: number,
): number => count * (levels[0]?.span ?? 0);
