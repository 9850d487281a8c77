/** The boxes for so many draws, along a bar: a tap on one that is reached takes all of these. */
import { activities, activityCtrl } from '#core/features';
import type { CellClass } from '#engine';
import { type BarPart, PointBar } from '#game/view/common/parts/PointBar';

export function recruitBoxes(part: BarPart, activity: () => number, cell?: CellClass): { refresh(): void } {
  const claim = () =>
    activityCtrl().claimRecruitReward(activity(), activities().getClaimableRecruitRewards(activity()));
  const bar = new PointBar(part, claim, cell);
  return {
    refresh() {
      const { claimedIds = [], drawCount = 0 } = activities().eliteRecruitStates[activity()] ?? {};
      const boxes = activities()
        .getRecruitRewardRows(activity())
        .map(({ id, item: { count: points, rewards } }) => ({
          points,
          rewards,
          taken: claimedIds.includes(id),
        }));
      bar.show(drawCount, boxes);
    },
  };
}
