/** What so many points of the guild battle bring. */
import { union, unionCtrl } from '#core/features';
import type { RowOf } from '#data/tables/Tables';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

interface ScoreReward {
  readonly cfg: RowOf<'CORPS_WAR_SCORE_REWARD_FIG'>;
  readonly idx: number;
}

/**
 * `describe` reads score and claims from the model each time it runs, while the row itself carries
 * only the configuration and its index.
 */
export class UnionRewardItemRenderer extends RewardRow<ScoreReward> {
  static override keyOf({ idx }: ScoreReward): unknown {
    return idx;
  }

  protected override describe({ cfg, idx }: ScoreReward): RewardRecord {
    const { battleData } = union();
    const { score } = battleData.scoreRewardState;
    const isReached = score >= cfg.score;
    // A claimed reward counts as taken before the score is looked at. For 100 points, a score of
    // 80 gives `open`, 100 gives `ready`, and after the claim it is `taken`.
    return {
      title: `本场积分达到${cfg.score}`,
      rewards: cfg.rewards,
      state: battleData.isScoreRewardClaimed(idx) ? 'taken' : isReached ? 'ready' : 'open',
      progress: [score, cfg.score],
    };
  }

  protected override claim({ idx }: ScoreReward): void {
    // The same `idx` by which `describe` asks whether the reward is claimed.
    unionCtrl().claimScoreReward(idx);
  }
}
