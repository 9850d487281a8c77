/** Points to reach in the palace of silence, and what is claimed for them. */

import { arenaCtrl } from '#core/features';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import { type ClaimState, claimState } from '#game/view/common/rows/claims';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';

/**
 * One row of the score rewards: the player's points against those needed, the rewards, and a claim
 * for them. The view that lists the rows works out `status` beforehand, and `stateOf` turns it
 * into the claim state that both the row and the sorting use. A claim sends the table row's number
 * to the server.
 */
export interface ScoreReward {
  readonly pointnum: number;
  readonly reward: readonly ItemCount[];
  readonly myScore: number;
  /** 2 to be claimed, 1 still to be reached, 0 claimed. */
  readonly status: number;
  /** Row of the table. */
  readonly index: number;
}

export const stateOf = ({ status }: ScoreReward): ClaimState => claimState(status === 2, status === 0);

const [REACHED, SHORT] = [ON_PAPER.enough, ON_PAPER.short];

export class DevilScoreRewardItemRender extends RewardRow<ScoreReward> {
  /**
   * Records are built anew at each refresh, so the table row tells which one is which.
   */
  static override keyOf({ index }: ScoreReward): unknown {
    return index;
  }

  /**
   * This reply carries `claimedRewards`, from which the new status is worked out.
   */
  protected override readonly answer = ServerConst.MESSAGE_ID.SC_PALACE_SELF_INFO;

  protected describe(record: ScoreReward): RewardRecord {
    const { myScore, pointnum, reward, status } = record;
    // Only a score that still falls short gets the other colour; a claimed row keeps that of a
    // reached one.
    const textColor = status === 1 ? SHORT : REACHED;
    return {
      title: [
        { text: '寂灭宫积分 ' },
        { text: `${myScore}`, style: { textColor } },
        { text: `/${pointnum}`, style: { textColor: REACHED } },
      ],
      rewards: reward,
      state: stateOf(record),
    };
  }

  protected claim({ index }: ScoreReward): void {
    arenaCtrl().requestPalaceScoreReward(index);
  }
}
