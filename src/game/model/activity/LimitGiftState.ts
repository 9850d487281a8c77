/** The hub of limited offers. */
import { Family } from '#core/base/Family';
import { ActivityConst } from '#core/const/ActivityConst';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { RunningActivity } from './RunningActivity.ts';

export class LimitGiftState extends Family {
  getLimitGiftTabs(): RunningActivity[] {
    // Restricted settings empty the hub before any activity is looked at.
    if (GameGlobal.settings.restricted) return [];
    // What has ended is already left out here, but `isRunning` is not asked, so one yet to start
    // can be listed.
    return activities()
      .listOpenActivities()
      .filter(({ cfg }) => cfg.listed === 1 && cfg.group === ActivityConst.GROUP.LIMIT_ACTIVITY)
      .map(({ act_id }) => ({ actId: act_id }));
  }
}
