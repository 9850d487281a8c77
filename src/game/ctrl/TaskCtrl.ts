/** Claims the rewards along the campaign. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import { TaskModel } from '../model/TaskModel.ts';

/**
 * Claims a reward by the id of its task and keeps the model in step with the server. One message
 * sets the list, two others change it by what was completed or claimed, and all three share
 * TASK_INFO_CHANGE, so a listener can't tell from the news alone which of them came.
 */
declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.TASK]: TaskCtrl;
  }
}

const { CS_REQUEST_TASK_AWARD, SC_TASK_INFO } = ServerConst.MESSAGE_ID;
const { SC_TASK_CAN_GET_LIST_UPDATE, SC_TASK_GETTED_LIST_UPDATE } = ServerConst.MESSAGE_ID;

export class TaskCtrl extends BaseCtrl<TaskModel> {
  onTaskList = this.keep(SC_TASK_INFO, list => this.model.setTaskList(list), MessageConst.TASK_INFO_CHANGE);
  onTasksCompleted = this.keep(
    SC_TASK_CAN_GET_LIST_UPDATE,
    completed => this.model.addCompleted(completed),
    MessageConst.TASK_INFO_CHANGE,
  );
  onTaskClaimed = this.keep(
    SC_TASK_GETTED_LIST_UPDATE,
    claimed => this.model.markClaimed(claimed),
    MessageConst.TASK_INFO_CHANGE,
  );

  override init(): void {
    this.initModel(TaskModel);
  }

  claim(id: number): void {
    // The task is not marked here; that happens when SC_TASK_GETTED_LIST_UPDATE arrives.
    GameGlobal.socket.send(CS_REQUEST_TASK_AWARD, { id });
  }
}
