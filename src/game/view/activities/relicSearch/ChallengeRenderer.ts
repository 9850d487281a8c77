/** A task of the search for relics. */
import { ActivityConst } from '#core/const/ActivityConst';
import { activityCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { RELIC_ROW, type RelicTaskState } from '#game/model/activity/events/RelicSearchData';
import { taskClaimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

const rowOf = ({ taskId }: RelicTaskState) => ConfigUtil.getRow('RELIC_SEARCH_TASK_FIG', taskId);

export class ChallengeRenderer extends RewardRow<RelicTaskState> {
  protected describe(task: RelicTaskState): RewardRecord {
    const { rewards = [], target = 0, text = '' } = rowOf(task) ?? {};
    return {
      title: text,
      rewards,
      state: taskClaimState(task.state),
      progress: [Math.min(task.progress, target), target],
    };
  }

  protected claim(task: RelicTaskState): void {
    const { kind } = rowOf(task) ?? {};
    if (!kind) return;
    activityCtrl().claimRelicTask(
      kind === RELIC_ROW.OWN ? ActivityConst.RELIC_CLAIM.TASK : ActivityConst.RELIC_CLAIM.GUILD_TASK,
      task.taskId,
    );
  }
}
