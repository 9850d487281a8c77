/** Behind the main line, its button goes on with what is left to reach: the day's contests first, then the long-running aims. */

import { activities, carbon, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { barrierToTask } from '#game/ctrl/jump/barrierToTask';
import type { TargetTask } from '#game/model/activity/newcomer/TargetTaskState';
import { shownProgress, taskRow } from '#game/model/activity/welfare/TaskData';

const { ARENA_TOP, FLY, WORLD_BOSS } = JumpConst.TYPE;
const { TASK_COMPLETE } = ActivityConst.TASK_STATE;

export const TAKE_REWARD = '点击领取奖励';

export interface LaterGoal {
  readonly text: string;
  readonly note: string;
  /** Its reward waits. */
  readonly isReady: boolean;
  readonly follow: () => unknown;
}

/** Once, or while the day still gives something there. */
const PLACES: readonly (readonly [where: JumpType, text: string, isLeft: () => boolean])[] = [
  [FLY, '渡过天劫，飞升天界', () => carbon().universeState !== 1],
  [WORLD_BOSS, '挑战世界首领', () => true],
  [ARENA_TOP, '挑战天梯，争夺名次', () => true],
];

function shareDone(task: TargetTask): number {
  const row = taskRow(task);
  const [done, all] = row ? shownProgress(row, task.taskProgress) : [0, 1];
  return done / all;
}

function goalOf(task: TargetTask): LaterGoal {
  const row = taskRow(task);
  const isReady = task.taskState === TASK_COMPLETE;
  return {
    text: row?.text ?? '',
    note: isReady || !row ? TAKE_REWARD : `目标（${shownProgress(row, task.taskProgress).join('/')}）`,
    isReady,
    follow: () =>
      isReady
        ? jumpCtrl().openAndPoint('TASK_VIEW')
        : GameGlobal.viewer.getView('BATTLE_UI')?.leadToTask(task.taskId),
  };
}

/** Of the aims, the one that is nearest. None when all is reached, or has to wait. */
export function nextGoal(): LaterGoal | undefined {
  const aims = activities().getCurrentTargetTasks();
  const ready = aims.find(({ taskState }) => taskState === TASK_COMPLETE);
  if (ready) return goalOf(ready);
  const place = PLACES.find(([where, , isLeft]) => isLeft() && !jumpCtrl().barrierToLead(where));
  if (place) {
    const [where, text] = place;
    const follow = () => jumpCtrl().startGuidedJump(where, undefined, 'BATTLE_UI');
    return { text, note: '点击前往', isReady: false, follow };
  }
  const [nearest] = aims
    .filter(({ taskId, taskState }) => taskState < TASK_COMPLETE && !barrierToTask(taskId))
    .sort((a, b) => shareDone(b) - shareDone(a));
  return nearest && goalOf(nearest);
}
