/** Speaks with the server of activities, offers and tasks. Each family has its messages in `activity/`. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { joinFamilies } from '#core/base/Family';
import type { SystemConst } from '#data/const/SystemConst';
import { families } from '#families/ActivityCtrl';
import { ActivityModel } from '../model/ActivityModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.ACTIVITY]: ActivityCtrl;
  }
}

export class ActivityCtrl extends BaseCtrl<ActivityModel> {
  override init(): void {
    this.initModel(ActivityModel);
    joinFamilies(this, families);
  }
}
