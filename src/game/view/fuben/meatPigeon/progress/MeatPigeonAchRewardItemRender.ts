/** A task of the rogue-like run. */
import { carbonCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Reply } from '#game/model/Reply';
import { taskClaimState } from '#game/view/common/rows/claims';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';

/**
 * Turns a task of the server's reply into a reward row: title and rewards come from its config
 * row, state and progress from the reply.
 */
type RogueTask = Reply<'SC_MEAT_PIGEON_INFO'>['tasks'][number];

const BY_CHAPTERS = 1;

export class MeatPigeonAchRewardItemRender extends RewardRow<RogueTask> {
  protected describe({ id, progress, status }: RogueTask): RewardRecord {
    const { params = [], rewards = [], text = '', type } = ConfigUtil.getRow('ROUGE_TASK_FIG', id) ?? {};
    // Tasks of type 1 keep their target in the second parameter, the others in the first.
    const target = (type === BY_CHAPTERS ? params[1] : params[0]) ?? 0;
    // With a target of 5, a progress of 2.7 reads 2 of 5 while open and 5 of 5 in any other state.
    const state = taskClaimState(status);
    return {
      title: text,
      rewards,
      state,
      progress: [state === 'open' ? Math.floor(progress) : target, target],
    };
  }

  protected claim({ id }: RogueTask): void {
    carbonCtrl().claimRogueAchievement(id);
  }
}
