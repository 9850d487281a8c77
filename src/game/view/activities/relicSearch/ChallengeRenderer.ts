/** A task of the search for relics. */

import { activityCtrl, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { RELIC_ROW, type RelicTaskState } from '#game/model/activity/events/RelicSearchData';
import { taskClaimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

/**
 * Shows one task of the relic search, the player's own or the guild's, and claims its reward. Both
 * describing and claiming look up the table row by task id, and its kind decides between the two
 * sorts.
 */
const NO_GUILD = '加入仙盟后参与';

const rowOf = ({ taskId }: RelicTaskState) => ConfigUtil.getRow('RELIC_SEARCH_TASK_FIG', taskId);

export class ChallengeRenderer extends RewardRow<RelicTaskState> {
  protected describe(task: RelicTaskState): RewardRecord {
    const { kind, rewards = [], target = 0, text = '' } = rowOf(task) ?? {};
    // Any kind but the player's own needs a guild; a unionId of 0 or less means there is none, and
    // the row is locked with the text above.
    const lacksGuild = kind !== RELIC_ROW.OWN && player().unionId <= 0;
    return {
      title: text,
      rewards,
      state: taskClaimState(task.state),
      progress: [task.progress, target],
      ...(lacksGuild && { locked: NO_GUILD }),
    };
  }

  protected claim(task: RelicTaskState): void {
    const { kind } = rowOf(task) ?? {};
    // Without a kind the right claim type can't be told, so nothing is sent.
    if (!kind) return;
    activityCtrl().claimRelicTask(
      kind === RELIC_ROW.OWN ? ActivityConst.RELIC_CLAIM.TASK : ActivityConst.RELIC_CLAIM.GUILD_TASK,
      task.taskId,
    );
  }
}
