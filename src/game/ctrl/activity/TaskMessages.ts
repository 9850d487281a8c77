/** Claims the rewards of tasks. */
import { MessageFamily } from '#core/base/Family';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import type { ActivityModel } from '../../model/ActivityModel.ts';

const { CS_GET_TASK_REWARD } = ServerConst.MESSAGE_ID;

export class TaskMessages extends MessageFamily<ActivityModel> {
  /** `taskType` is one of `ActivityConst.TASK_KIND` or `BOX_TASK`. */
  claimTasks(taskIds: readonly number[], taskType: number): void {
    GameGlobal.socket.send(CS_GET_TASK_REWARD, { taskType, taskIds: [...taskIds] });
  }
}
