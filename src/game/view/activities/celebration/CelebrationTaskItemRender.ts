/** A task of the celebration. Some are worth nothing once their day is over. */
import { activityCtrl, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import type { CelebrationTask } from '#game/model/activity/events/CelebrationState';
import { taskRewards } from '#game/model/activity/welfare/TaskData';
import { taskClaimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

export class CelebrationTaskItemRender extends RewardRow<CelebrationTask> {
  protected describe({ cfg, data, isOverdue }: CelebrationTask): RewardRecord {
    const { target = 1, text = '' } = cfg ?? {};
    return {
      title: text,
      rewards: taskRewards(data),
      state: isOverdue ? 'open' : taskClaimState(data.taskState),
      progress: [data.taskProgress, target],
      leads: !isOverdue,
    };
  }

  protected override onData(): void {
    super.onData();
    this.openLbl.text = this.data.isOverdue ? getText('OUT_DATE') : getText('NOT_REACHED');
  }

  protected claim({ data }: CelebrationTask): void {
    activityCtrl().claimCelebrationTask(data.taskId);
  }

  protected override go({ cfg }: CelebrationTask): void {
    if (cfg && jumpCtrl().leadToSystem(cfg.jump, undefined, cfg.parts))
      GameGlobal.viewer.close('CELEBRATION_MAIN_VIEW', true);
  }
}
