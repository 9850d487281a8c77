/** The main line of tasks. */
import { Family } from '#core/base/Family';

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

  isFirstMainTaskPending(): boolean {
    return this.mainTaskList[0]?.taskId === 1;
  }
}
