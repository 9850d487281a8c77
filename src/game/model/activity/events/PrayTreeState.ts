/** The tree of prayers: it grows with each prayer, and brings something at every step. */
import { Family } from '#core/base/Family';
import { activityCtrl, game } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount } from '#data/tables/Tables';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { Reply } from '../../Reply.ts';

const { TASK_COMPLETE, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;

export interface PrayTreeStep {
  stageId: number;
  need: number;
  rewards: readonly ItemCount[];
  /** Prayers so far. */
  num: number;
  /** 0 until it is reached, then of `ActivityConst.TASK_STATE`. */
  status: number;
}

export class PrayTreeState extends Family {
  prayTree: Reply<'SC_PRAY_TREE_INFO'> | null = null;
  prayTreeRefreshTimer = 0;

  isPrayTreeUp(): boolean {
    return !Util.isPast(this.prayTree?.endTime ?? 0);
  }

  setPrayTree(tree: Reply<'SC_PRAY_TREE_INFO'>): void {
    this.prayTree = tree;
  }

  getPrayTreeSteps(activity: number): PrayTreeStep[] {
    if (!this.prayTree) return [];
    const { claimedSteps, value } = this.prayTree;
    return rowsOfActivity(ConfigUtil.getTable('ACTVITY_WARM_UP_FIG'), activity).map(
      ([id, { need, rewards }]) => {
        const reached = claimedSteps.includes(id) ? TASK_REWARD_GETTED : TASK_COMPLETE;
        return { stageId: id, need, rewards, num: value, status: value < need ? 0 : reached };
      },
    );
  }

  hasPrayTreeReward(): boolean {
    const steps = this.getPrayTreeSteps(this.prayTree?.actId ?? 0);
    return steps.some(({ status }) => status === TASK_COMPLETE);
  }

  /** On a new day: asks for the tree, which may stand by now. */
  checkPrayTreeWindow(): void {
    if (game().daysSinceOpen > 0) activityCtrl().requestPrayTree();
  }
}
