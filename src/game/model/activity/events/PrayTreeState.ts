/** The tree of prayers: it grows with each prayer, and brings something at every step. */
import { Family } from '#core/base/Family';
import { activityCtrl, game } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { ItemCount } from '#data/tables/Tables';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { Reply } from '../../Reply.ts';

export interface PrayTreeStep {
  stageId: number;
  need: number;
  rewards: readonly ItemCount[];
  isReached: boolean;
  isClaimed: boolean;
}

export class PrayTreeState extends Family {
  prayTree: Reply<'SC_PRAY_TREE_INFO'> | null = null;
  prayTreeRefreshTimer = 0;

  isPrayTreeUp(): boolean {
    return Util.remainingMs(this.prayTree?.endTime ?? 0) > 0;
  }

  getPrayTreeSteps(): PrayTreeStep[] {
    const { actId, claimedSteps = [], value = 0 } = this.prayTree ?? {};
    return rowsOfActivity(ConfigUtil.getTable('ACTVITY_WARM_UP_FIG'), actId).map(
      ([id, { need, rewards }]) => ({
        stageId: id,
        need,
        rewards,
        isReached: value >= need,
        isClaimed: claimedSteps.includes(id),
      }),
    );
  }

  hasPrayTreeReward(): boolean {
    return this.getPrayTreeSteps().some(({ isClaimed, isReached }) => isReached && !isClaimed);
  }

  /** On a new day: asks for the tree, which may stand by now. */
  checkPrayTreeWindow(): void {
    if (game().daysSinceOpen > 0) activityCtrl().requestPrayTree();
  }
}
