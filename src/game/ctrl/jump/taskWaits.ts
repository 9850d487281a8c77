/** Tasks that nobody can bring further right now, whatever is tapped. */
import { ActivityConst } from '#core/const/ActivityConst';
import { BuildConst } from '#core/const/BuildConst';
import { battles, house } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { canTravelOn } from '#game/view/battle/idleEarnings';
import { barrierOf } from '#game/view/build/upgradePath';

const { HALL, JOURNEYS } = ActivityConst.TASK_COUNT;

const NO_MORE_TODAY = '今日免费快速游历已用完，明日可继续';

const WAITS: Partial<Record<number, () => string | undefined>> = {
  [JOURNEYS]: () => {
    const { idleInfo } = battles();
    return idleInfo && !canTravelOn(idleInfo) ? NO_MORE_TODAY : undefined;
  },
  [HALL]: () => {
    const hall = house().findBuildingByType(BuildConst.BUILD_KIND.MAIN);
    if (hall?.isUpgrading) return `洞府主殿升级中，${Util.formatSeconds(hall.secondsLeft)}后完成`;
    return hall && barrierOf(hall);
  },
};

/** What the task waits for; nothing when it can go on. */
export function whyTaskWaits(task: number): string | undefined {
  const counts = ConfigUtil.getRow('TASK_FIG', task)?.counts;
  return counts && WAITS[counts]?.();
}

/** In their order, but those that wait behind all others. */
export const waitingLast = <Task extends { taskId: number }>(tasks: readonly Task[]): Task[] => {
  const waits = ({ taskId }: Task) => whyTaskWaits(taskId) !== undefined;
  return [...tasks.filter(task => !waits(task)), ...tasks.filter(waits)];
};
