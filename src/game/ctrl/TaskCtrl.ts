/** Claims the rewards along the campaign. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import type { SystemConst } from '#core/const/SystemConst';
import { TaskModel } from '../model/TaskModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.TASK]: TaskCtrl;
  }
}

export class TaskCtrl extends BaseCtrl<TaskModel> {
  override init(): void {
    this.initModel(TaskModel);
  }
}
