/** Hears how tasks go on, and claims their rewards. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_GET_TASK_REWARD, SC_TASK_DATA, SC_TASK_DATA_UPDATE } = ServerConst.MESSAGE_ID;
const MAIN_LINE = 1;

export class TaskMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_TASK_DATA, this.onTargetTasks, this);
    GameGlobal.socket.addListener(SC_TASK_DATA_UPDATE, this.onTaskUpdate, this);
  }

  /** `taskType` is one of `ActivityConst.TASK_KIND` or `BOX_TASK`. */
  claimTasks(taskIds: readonly number[], taskType: number): void {
    GameGlobal.socket.send(CS_GET_TASK_REWARD, { taskType, taskIds: [...taskIds] });
  }

  onTargetTasks({ mainTasks, tasks }: Reply<'SC_TASK_DATA'>): void {
    this.model.updateTargetTasks(tasks.map(task => ({ ...task, startTime: 0 })));
    this.model.takeMainTasks(mainTasks);
    tell(MessageConst.TARGET_INFO_CHANGE);
  }

  onTaskUpdate({ kind, tasks }: Reply<'SC_TASK_DATA_UPDATE'>): void {
    if (kind === MAIN_LINE) this.model.updateMainTasks(tasks);
    else this.model.updateTargetTasks(tasks.slice(0, 1));
    tell(MessageConst.TARGET_INFO_CHANGE);
  }
}
