/** How far a reward is from the player's bag, and in which order lists show such rewards. */

import { UIUtil } from '#core/utils/UIUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import type { Button } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { showBarrier } from '../parts/showBarrier.ts';

export type ClaimState = 'ready' | 'open' | 'taken';

const ORDER: Record<ClaimState, number> = { ready: 0, open: 1, taken: 2 };

export const claimState = (reached: boolean, taken: boolean): ClaimState =>
  taken ? 'taken' : reached ? 'ready' : 'open';

const { READY, TAKEN } = CommonConst.REWARD_STATE;
const { TASK_COMPLETE, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;

/** Of the state that the server gives to a task. */
export const taskClaimState = (state: number): ClaimState =>
  claimState(state === TASK_COMPLETE, state === TASK_REWARD_GETTED);

/** Of one of `CommonConst.REWARD_STATE`. */
export const rewardClaimState = (state: number): ClaimState => claimState(state === READY, state === TAKEN);

/** What can be claimed first, what has been claimed last; else the order stays. */
export const byClaim = <Row>(rows: readonly Row[], stateOf: (row: Row) => ClaimState): Row[] =>
  [...rows].sort((a, b) => ORDER[stateOf(a)] - ORDER[stateOf(b)]);

/** What a row brings now; none where it is not reached or was taken. */
export const waitingRewards = <Rewards>(row: {
  readonly canGet: boolean;
  readonly getted: boolean;
  readonly rewards: Rewards;
}): Rewards | null => (row.canGet && !row.getted ? row.rewards : null);

/** What keeps the player from claiming all together. */
export const barrierToClaim = (isWaiting: boolean): Barrier | undefined =>
  unless(isWaiting, '暂无可领取的奖励');

/** The button for that calls as long as something waits, and doesn't look ready else. */
export function showClaimAll(button: Button, isWaiting: boolean): void {
  UIUtil.setRedDot(button, isWaiting);
  showBarrier(button, () => barrierToClaim(isWaiting));
}
