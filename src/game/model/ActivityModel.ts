/** Which activities run, and what of them waits for the player. Each family keeps its state in `activity/`. */
import { BaseModel } from '#core/base/BaseModel';
import { joinFamilies } from '#core/base/Family';
import { families } from '#families/ActivityModel';
import type { ActivityCtrl } from '../ctrl/ActivityCtrl.ts';

export class ActivityModel extends BaseModel<ActivityCtrl> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    joinFamilies(this, families);
  }
}
