/** Tasks that nobody can bring further right now, whatever is tapped. */
import { ActivityConst } from '#core/const/ActivityConst';
import { BuildConst } from '#core/const/BuildConst';
import { JumpConst } from '#core/const/JumpConst';
import { battles, carbon, heroes, house, jumpCtrl, player, recruit, union } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { canTravelOn } from '#game/view/battle/idleEarnings';
import { barrierToUpgrade } from '#game/view/build/upgradePath';
import { bossHours } from '#game/view/fuben/boss/bossHours';
import { barrierToPay, GROWTH } from './barrierToGrowth.ts';
import { jumpTargets } from './jumpTargets.ts';

const { GARRISON, HALL, JOURNEYS, PLACED } = ActivityConst.TASK_COUNT;
const { HIRE, MAIN } = BuildConst.BUILD_KIND;
const { TYPE } = JumpConst;

type Question = (target: number) => Barrier | undefined;

const unlessSpent = (isLeft: boolean, what: string) => unless(isLeft, `今日${what}已用完，明日可继续`);

const unlessBuilding = (kind: number) => () => {
  const building = house().findBuildingByType(kind);
  if (!building) return undefined;
  const name = house().buildingNames[kind];
  return building.isUpgrading
    ? { text: `${name}升级中，${Util.formatSeconds(building.secondsLeft)}后完成` }
    : (barrierToUpgrade(building) ?? barrierToPay([building.row?.cost ?? []]));
};

/** By what counts. */
const COUNTS: Partial<Record<number, Question>> = {
  ...GROWTH,
  [JOURNEYS]: () => {
    const { idleInfo } = battles();
    return unlessSpent(!idleInfo || canTravelOn(idleInfo), '免费快速游历');
  },
  [HALL]: unlessBuilding(MAIN),
  [GARRISON]: unlessBuilding(HIRE),
  /** A place has to open, and somebody to be there for it. */
  [PLACED]: target =>
    heroes().barrierToPlace(target - 1) ??
    (heroes().getLineupCandidates().length > 0 ? undefined : recruit().barrierToDraw()),
};

/** Likewise by where it is done. */
const PLACES: Partial<Record<number, Question>> = {
  [TYPE.RECRUIT]: () => recruit().barrierToDraw(),
  [TYPE.WORLD_BOSS]: () =>
    unless(carbon().isBossEventActive(), `世界首领每日${bossHours()}降临`) ??
    unlessSpent(carbon().bossTimesLeft > 0, '首领挑战次数'),
  [TYPE.FUBEN]: () => unless(player().resource1018 > 0, '体力不足，稍后恢复'),
  [TYPE.GUILD_BUILD]: () => unlessSpent(player().unionId <= 0 || union().hasBuildRedDot(), '仙盟捐献'),
  [TYPE.DAILY]: () => unlessSpent(carbon().hasDailyRedDot(), getText('FUBEN_RCFB')),
};

/** What the task waits for; nothing when it can go on. */
export function barrierToTask(task: number): Barrier | undefined {
  const { counts, jump, target = 0 } = ConfigUtil.getRow('TASK_FIG', task) ?? {};
  if (!jump) return undefined;
  const closed = jumpCtrl().barrierTo(jumpTargets[jump].first?.() ?? jump);
  return closed ?? (counts ? COUNTS[counts] : PLACES[jump])?.(target);
}

/** In their order, but those that wait behind all others. */
export const waitingLast = <Task extends { taskId: number }>(tasks: readonly Task[]): Task[] => {
  const waits = ({ taskId }: Task) => barrierToTask(taskId) !== undefined;
  return [...tasks.filter(task => !waits(task)), ...tasks.filter(waits)];
};
