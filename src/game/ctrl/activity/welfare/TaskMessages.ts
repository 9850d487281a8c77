/** Hears how tasks go on, and claims their rewards. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';
import type { Jump } from '../../jump/targetKinds.ts';

const { CS_GET_TASK_REWARD, SC_TASK_DATA, SC_TASK_DATA_UPDATE } = ServerConst.MESSAGE_ID;

export class TaskMessages extends MessageFamily<ActivityModel> {
  onTargetTasks = this.keep(SC_TASK_DATA, this.model.onTargetTasks, MessageConst.TARGET_INFO_CHANGE);

  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_TASK_DATA_UPDATE, this.onTaskUpdate, this);
  }

  /** `taskType` is one of `ActivityConst.TASK_KIND` or `BOX_TASK`. */
  claimTasks(taskIds: readonly number[], taskType: number): void {
    GameGlobal.socket.send(CS_GET_TASK_REWARD, { taskType, taskIds: [...taskIds] });
  }

  /** To where the task is done; `param` goes to the window there. */
  jumpToTaskSource(task: number, param?: Jump['param']): boolean {
    return this.model.jumpToTaskSource(task, param);
  }

  onTaskUpdate(reply: Reply<'SC_TASK_DATA_UPDATE'>): void {
    this.model.onTaskUpdate(reply);
    tell(MessageConst.TARGET_INFO_CHANGE, reply);
  }
}
