/** Claims the rewards of tasks and activities. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { ServerConst } from '#core/const/ServerConst';
import type { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityModel } from '../model/ActivityModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.ACTIVITY]: ActivityCtrl;
  }
}

export class ActivityCtrl extends BaseCtrl<ActivityModel> {
  override init(): void {
    this.initModel(ActivityModel);
  }

  /** `taskType` is one of `ActivityConst.TASK_KIND` or `BOX_TASK`. */
  claimTasks(taskIds: readonly number[], taskType: number): void {
    GameGlobal.socket.send(ServerConst.MESSAGE_ID.CS_GET_TASK_REWARD, { taskType, taskIds: [...taskIds] });
  }
}
