/** Claims the rewards along the campaign. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import type { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { Reply } from '../model/Reply.ts';
import { TaskModel } from '../model/TaskModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.TASK]: TaskCtrl;
  }
}

const { CS_REQUEST_TASK_AWARD, SC_TASK_INFO } = ServerConst.MESSAGE_ID;
const { SC_TASK_CAN_GET_LIST_UPDATE, SC_TASK_GETTED_LIST_UPDATE } = ServerConst.MESSAGE_ID;

export class TaskCtrl extends BaseCtrl<TaskModel> {
  override init(): void {
    this.initModel(TaskModel);
    const { socket } = GameGlobal;
    socket.addListener(SC_TASK_INFO, this.onTaskList, this);
    socket.addListener(SC_TASK_CAN_GET_LIST_UPDATE, this.onTasksCompleted, this);
    socket.addListener(SC_TASK_GETTED_LIST_UPDATE, this.onTaskClaimed, this);
  }

  claim(id: number): void {
    GameGlobal.socket.send(CS_REQUEST_TASK_AWARD, { id });
  }

  private onTaskList(list: Reply<'SC_TASK_INFO'>): void {
    this.model.setTaskList(list);
    tell(MessageConst.TASK_INFO_CHANGE);
  }

  private onTasksCompleted(completed: Reply<'SC_TASK_CAN_GET_LIST_UPDATE'>): void {
    this.model.addCompleted(completed);
    tell(MessageConst.TASK_INFO_CHANGE);
  }

  private onTaskClaimed(claimed: Reply<'SC_TASK_GETTED_LIST_UPDATE'>): void {
    this.model.markClaimed(claimed);
    tell(MessageConst.TASK_INFO_CHANGE);
  }
}
