/** While a festival says so, heroes earn twice as much on their way. */
import { ActivityConst } from '#data/const/ActivityConst';
import { FESTIVAL_BONUS } from '#rules/festivals';
import type { Feature } from '../../world/Feature.ts';
import { runningActivities } from '../ActivityRuns.ts';

export const doubleRewards = {
  earnings: (role, moment) =>
    runningActivities(role, [ActivityConst.KIND.DOUBLE_REWARD_TYPE], moment).length > 0 ? FESTIVAL_BONUS : 0,
} satisfies Feature;
