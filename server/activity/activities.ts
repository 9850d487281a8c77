/** Tells which activities run. */

import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { seconds } from '#data/const/time';
import { isOpen } from '../account/openFeatures.ts';
import type { Feature } from '../world/Feature.ts';
import type { Role } from '../world/Role.ts';
import { runningActivities, runOf } from './ActivityRuns.ts';
import { settleEnded } from './EndingNotes.ts';
import { tellMissed } from './Missed.ts';
import { tellSpans } from './TimedNotes.ts';

/**
 * Sends a role the running activities with their start and end in seconds, when it enters, when
 * the feature opens for it and on each new day. Until the feature is open, just the kinds in
 * FOR_EVERYBODY are asked for.
 */
const { ACTIVITY } = SystemConst.FEATURE_ID;
const RUNS = 1;
/** Heroes earn more by it before the player has met any festival. */
const FOR_EVERYBODY = [ActivityConst.KIND.DOUBLE_REWARD_TYPE];

function tellActivities(role: Role): void {
  const running = runningActivities(role, isOpen(role, ACTIVITY) ? undefined : FOR_EVERYBODY);
  const activities = running.map(actId => {
    // A run that is not found gives an empty list, so both times fall back to 0.
    const [startTime = 0, endTime = 0] = (runOf(role, actId) ?? []).map(seconds);
    return { actId, state: RUNS, startTime, endTime };
  });
  role.send(ServerConst.MESSAGE_ID.SC_ALL_ACT_STATUS, { activities });
}

export const activities = {
  beginner: { activityNotes: {}, endedNotes: {}, missed: { activities: [] }, paidTokens: {}, tokenCosts: {} },
  enter(role) {
    tellMissed(role);
    tellActivities(role);
    tellSpans(role);
  },
  opened: { [ACTIVITY]: tellActivities },
  newDay(role) {
    // Ended activities are settled before the messages about the new day go out.
    settleEnded(role);
    tellActivities(role);
    tellSpans(role);
  },
} satisfies Feature;
