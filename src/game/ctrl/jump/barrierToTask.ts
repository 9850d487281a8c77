/** Tasks that nobody can bring further right now, whatever is tapped. */

import { battles, features, heroes, house, jumpCtrl, recruit } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { BuildConst } from '#data/const/BuildConst';
import type { Deed } from '#data/tables/activity/Deeds';
import type { TaskCount } from '#data/tables/shop/Aims';
import { barrierToUpgrade } from '#game/model/build/barrierToBuild';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToEarnings, canTravelOn } from '#game/model/fuben/idleEarnings';
import { barrierToLevels, barrierToPay, GROWTH } from './barrierToGrowth.ts';
import { jumpTargets } from './jumpTargets.ts';
import { unlessSpent } from './leftAtPlaces.ts';

const {
  ARENA,
  ARRAYED,
  EARNINGS,
  EQUIPMENT,
  GARRISON,
  HALL,
  JOURNEYS,
  LEVEL,
  PLACED,
  POSTED,
  PREVIEWS,
  STAGE,
  TOWER,
} = ActivityConst.TASK_COUNT;
const { DEED } = ActivityConst;
const { HIRE, MAIN } = BuildConst.BUILD_KIND;
/** The workshop that brews, and the one whose terms of study tasks ask for. */
const [BREWERY, FORGE] = [1, 2];
const SHORT_TERM = 1;

type Question = (target: number) => Barrier | undefined;

const unlessBuilding = (kind: number) => () => {
  const building = house().findBuildingByType(kind);
  if (!building) return undefined;
  const name = house().buildingNames[kind];
  return building.isUpgrading
    ? { text: `${name}升级中，${Util.formatSeconds(building.secondsLeft)}后完成` }
    : (barrierToUpgrade(building) ?? barrierToPay([building.row?.cost]));
};

/** Where it is done says all that there is to wait for. */
const anytime: Question = () => undefined;

const journey: Question = () => {
  const { idleInfo } = battles();
  return unlessSpent(!idleInfo || canTravelOn(idleInfo), '免费快速游历');
};

/** Whoever is asked for has to be there, or to be drawn first. */
const ofSomebody = (someone: () => readonly unknown[]) => () =>
  someone().length > 0 ? undefined : recruit().barrierToDraw();

const SOMEBODY = {
  [PLACED]: () => heroes().getLineupCandidates(),
  [POSTED]: () => house().garrisonCandidates(),
};
const toDismiss = () => heroes().bagHeroes();

/** By what counts. */
const COUNTS: Readonly<Record<TaskCount, Question>> = {
  ...GROWTH,
  [LEVEL]: anytime,
  [EARNINGS]: barrierToEarnings,
  [PREVIEWS]: () =>
    unless(features().nextFeaturePreview()?.isOpen ?? false, '暂无可领取的功能预告奖励，通关后再来'),
  [TOWER]: anytime,
  [ARENA]: anytime,
  [ARRAYED]: anytime,
  [JOURNEYS]: journey,
  [STAGE]: () => battles().barrierToWin('STAGES'),
  [HALL]: unlessBuilding(MAIN),
  [GARRISON]: unlessBuilding(HIRE),
  /** A place has to open first. */
  [PLACED]: target => heroes().barrierToPlace(target - 1) ?? ofSomebody(SOMEBODY[PLACED])(),
  [POSTED]: ofSomebody(SOMEBODY[POSTED]),
};

/** By what is done. */
const DEEDS: Readonly<Record<Deed, Question>> = {
  [DEED.LOGIN]: anytime,
  [DEED.RECRUIT]: anytime,
  [DEED.WIN_BATTLE]: anytime,
  [DEED.ARENA]: anytime,
  [DEED.TOWER]: anytime,
  [DEED.EARNINGS]: barrierToEarnings,
  [DEED.JOURNEY]: journey,
  [DEED.SHOP]: anytime,
  [DEED.HERO_LEVEL]: barrierToLevels,
  [DEED.EQUIPMENT]: () => GROWTH[EQUIPMENT](0),
  [DEED.DONATE]: anytime,
  [DEED.BOSS]: anytime,
  [DEED.CLOUD]: anytime,
  [DEED.BOAT]: anytime,
  [DEED.CHAT]: anytime,
  [DEED.SPEND_JADE]: anytime,
  [DEED.RECHARGE]: anytime,
  [DEED.DUNGEON]: anytime,
  [DEED.SKY_ARENA]: anytime,
  [DEED.RELIC]: anytime,
  [DEED.MINE]: anytime,
  [DEED.INVASION]: anytime,
  [DEED.BREW]() {
    const { level = 0, products = [] } = house().workshopByType(BREWERY) ?? {};
    return barrierToPay(products.flatMap(([, row]) => (row.level <= level ? [row.cost] : [])));
  },
  [DEED.STUDY]() {
    const workshop = house().workshopByType(FORGE);
    const term = workshop?.termOf(SHORT_TERM);
    return workshop?.isBusy || !term ? undefined : barrierToPay([[term.cost]]);
  },
  [DEED.DISMISS]: ofSomebody(toDismiss),
};

/** For whom the task asks, where there is nobody: the player is led to draw somebody first. */
export function lacksSomebody(task: number): boolean {
  const { counts, deed } = ConfigUtil.getRow('TASK_FIG', task) ?? {};
  if (deed === DEED.DISMISS) return toDismiss().length === 0;
  return (counts === PLACED || counts === POSTED) && SOMEBODY[counts]().length === 0;
}

/** What the task waits for; nothing when it can go on. */
export function barrierToTask(task: number): Barrier | undefined {
  const { counts, deed, jump, target = 0 } = ConfigUtil.getRow('TASK_FIG', task) ?? {};
  if (!jump) return undefined;
  const question = counts ? COUNTS[counts] : deed ? DEEDS[deed] : anytime;
  return jumpCtrl().barrierToLead(jumpTargets[jump].first?.() ?? jump) ?? question(target);
}

/** In their order, but those that wait behind all others. What is done waits for its reward only. */
export const waitingLast = <Task extends { taskId: number; taskState: number }>(
  tasks: readonly Task[],
): Task[] => {
  const waits = ({ taskId, taskState }: Task) =>
    taskState < ActivityConst.TASK_STATE.TASK_COMPLETE && barrierToTask(taskId) !== undefined;
  return [...tasks.filter(task => !waits(task)), ...tasks.filter(waits)];
};
