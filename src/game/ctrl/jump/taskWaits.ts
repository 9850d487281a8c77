/** Tasks that nobody can bring further right now, whatever is tapped. */
import { ActivityConst } from '#core/const/ActivityConst';
import { BuildConst } from '#core/const/BuildConst';
import { JumpConst } from '#core/const/JumpConst';
import { battles, carbon, house, jumpCtrl, union } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { canTravelOn } from '#game/view/battle/idleEarnings';
import { barrierOf } from '#game/view/build/upgradePath';
import { bossHours } from '#game/view/fuben/boss/bossHours';

const { HALL, JOURNEYS } = ActivityConst.TASK_COUNT;
const { TYPE } = JumpConst;

const noMoreToday = (what: string) => `今日${what}已用完，明日可继续`;

const WAITS: Partial<Record<number, () => string | undefined>> = {
  [JOURNEYS]: () => {
    const { idleInfo } = battles();
    return idleInfo && !canTravelOn(idleInfo) ? noMoreToday('免费快速游历') : undefined;
  },
  [HALL]: () => {
    const hall = house().findBuildingByType(BuildConst.BUILD_KIND.MAIN);
    if (hall?.isUpgrading) return `洞府主殿升级中，${Util.formatSeconds(hall.secondsLeft)}后完成`;
    return hall && barrierOf(hall);
  },
};

/** Likewise for what is to be done, by its place. */
const PLACE_WAITS: Partial<Record<number, () => string | undefined>> = {
  [TYPE.WORLD_BOSS]: () => (carbon().isBossEventActive() ? undefined : `世界首领每日${bossHours()}降临`),
  [TYPE.GUILD_BUILD]: () => (union().hasBuildRedDot() ? undefined : noMoreToday('仙盟捐献')),
  [TYPE.DAILY]: () => (carbon().hasDailyRedDot() ? undefined : noMoreToday(getText('FUBEN_RCFB'))),
};

/** What the task waits for; nothing when it can go on, or has yet to open. */
export function whyTaskWaits(task: number): string | undefined {
  const { counts, jump } = ConfigUtil.getRow('TASK_FIG', task) ?? {};
  if (!jump || !jumpCtrl().canJumpToSystem(jump, false)) return undefined;
  return counts ? WAITS[counts]?.() : PLACE_WAITS[jump]?.();
}

/** In their order, but those that wait behind all others. */
export const waitingLast = <Task extends { taskId: number }>(tasks: readonly Task[]): Task[] => {
  const waits = ({ taskId }: Task) => whyTaskWaits(taskId) !== undefined;
  return [...tasks.filter(task => !waits(task)), ...tasks.filter(waits)];
};
