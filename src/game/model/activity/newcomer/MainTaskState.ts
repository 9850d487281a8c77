/** The main line of tasks. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { activities, guide, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { RowOf } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';

const { TASK_COMPLETE, TASK_GETTED, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;

/** Of an update. */
const MAIN_LINE = 1;
/** The tutorial goes on with the reward of this task. */
const GUIDED_TASK = 1246;

export interface MainTask {
  taskId: number;
  /** Of `ActivityConst.TASK_STATE`. */
  taskState: number;
  /** Of the chapter: the last chest that was taken. */
  taskProgress: number;
}

export class MainTaskState extends Family {
  /** The chapter stands first, its tasks follow. */
  mainTaskList: MainTask[] = [];
  /** The last state that was seen of each task, so that news are told once. */
  mainTaskStatusMemory = new Map<number, number>();

  isFirstMainTaskPending(): boolean {
    return this.mainTaskList[0]?.taskId === 1;
  }

  /** With the last chest. */
  isMainLineOver(): boolean {
    const [chapter] = this.mainTaskList;
    return chapter?.taskState === TASK_REWARD_GETTED && chapter.taskProgress === chapter.taskId;
  }

  /** As it stands when the player enters the game; none of it is news. */
  takeMainTasks(list: readonly MainTask[]): void {
    if (list.length === 0) return;
    this.mainTaskList = [...list];
    this.mainTaskStatusMemory = new Map(list.map(({ taskId, taskState }) => [taskId, taskState]));
  }

  /** The whole main line, or one task with a target. */
  onTaskUpdate({ kind, tasks }: Reply<'SC_TASK_DATA_UPDATE'>): void {
    if (kind === MAIN_LINE) this.updateMainTasks(tasks);
    else activities().updateTargetTasks(tasks.slice(0, 1));
  }

  /**
   * Tells the story of what is new, and once more that of a task whose reward waits. One story at a time: the rest is told
   * with the next news.
   */
  updateMainTasks(list: Reply<'SC_TASK_DATA_UPDATE'>['tasks']): void {
    if (list.length === 0) return;
    this.mainTaskList = list;
    for (const { taskId, taskState } of list) {
      const isNews = this.mainTaskStatusMemory.get(taskId) !== taskState;
      this.mainTaskStatusMemory.set(taskId, taskState);
      if (!isNews && taskState !== TASK_COMPLETE) continue;
      const row = ConfigUtil.getRow('TASK_FIG', taskId);
      const isLed = this.isFirstMainTaskPending() || jumpCtrl().goal === taskId;
      if (isNews && row && taskState === TASK_COMPLETE && isLed) tell(MessageConst.JUMP_TASK_FINISH, true);
      const story = row && storyOf(row, taskState);
      if (story) {
        tellStory(story, taskState);
        return;
      }
      if (taskState === TASK_REWARD_GETTED && taskId === GUIDED_TASK) guide().setPendingGuide(true);
    }
  }
}

function storyOf(row: RowOf<'TASK_FIG'>, state: number): number | undefined {
  const stories: Partial<Record<number, number>> = {
    [TASK_GETTED]: row.saidAtStart,
    [TASK_COMPLETE]: row.saidWhenDone,
    [TASK_REWARD_GETTED]: row.saidAfter,
  };
  return stories[state];
}

/** After the window with the reward. */
function tellStory(story: number, state: number): void {
  const { viewer } = GameGlobal;
  const open = () => void viewer.open('DIALOG', story);
  const rewards = state === TASK_REWARD_GETTED ? viewer.getView('GET_REWARDS') : undefined;
  if (rewards) rewards.setCloseCallback(open);
  else if (activities().mayPopUp) open();
}
