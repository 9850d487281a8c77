/** Tasks that nobody can bring further right now, whatever is tapped. */
import { ActivityConst } from '#core/const/ActivityConst';
import { BuildConst } from '#core/const/BuildConst';
import { battles, heroes, house, jumpCtrl, recruit } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { barrierToUpgrade } from '#game/model/build/barrierToBuild';
import { canTravelOn } from '#game/model/Carbon/idleEarnings';
import type { Barrier } from '#game/model/common/Barrier';
import { barrierToPay, GROWTH } from './barrierToGrowth.ts';
import { jumpTargets } from './jumpTargets.ts';
import { unlessSpent } from './leftAtPlaces.ts';

const { GARRISON, HALL, JOURNEYS, PLACED, STAGE } = ActivityConst.TASK_COUNT;
const { HIRE, MAIN } = BuildConst.BUILD_KIND;

type Question = (target: number) => Barrier | undefined;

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
  [STAGE]: () => battles().barrierToWin('STAGES'),
  [HALL]: unlessBuilding(MAIN),
  [GARRISON]: unlessBuilding(HIRE),
  /** A place has to open, and somebody to be there for it. */
  [PLACED]: target =>
    heroes().barrierToPlace(target - 1) ??
    (heroes().getLineupCandidates().length > 0 ? undefined : recruit().barrierToDraw()),
};

/** What the task waits for; nothing when it can go on. */
export function barrierToTask(task: number): Barrier | undefined {
  const { counts, jump, target = 0 } = ConfigUtil.getRow('TASK_FIG', task) ?? {};
  if (!jump) return undefined;
  return jumpCtrl().barrierToLead(jumpTargets[jump].first?.() ?? jump) ?? COUNTS[counts ?? 0]?.(target);
}

/** In their order, but those that wait behind all others. */
export const waitingLast = <Task extends { taskId: number }>(tasks: readonly Task[]): Task[] => {
  const waits = ({ taskId }: Task) => barrierToTask(taskId) !== undefined;
  return [...tasks.filter(task => !waits(task)), ...tasks.filter(waits)];
};
