/** Gifts that are bought with money during an activity, and then taken. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Reply } from '../../Reply.ts';
import { type SoldRow, soldRow } from './soldRow.ts';

/**
 * Keeps one list of states and turns the reward ids of an activity into rows with prices. Both
 * replies end in a recount of the red dots. Purchases, reached and claimed rewards are matched by
 * the group of their config row and not by id, so all rewards of a group share one count and one
 * standing.
 */
type GiftState = Reply<'SC_MID_DIRECT_RECHARGE_UPDATE'>['state'];
type Buy = GiftState['buys'][number];

export interface RechargeGiftRow extends SoldRow {
  rewardId: number;
  canGet: boolean;
  getted: boolean;
  buyTimes: number;
  /**
   * All purchases of the activity, not just those of this row's group.
   */
  buyInfos: readonly Buy[];
}

const groupOf = (row: number) => ConfigUtil.getField('DIRECT_BIG_RECHARGE_FIG', row, 'group', 0);

export class RechargeGiftState extends Family {
  rechargeGiftStates: GiftState[] = [];

  setRechargeGiftStates({ states }: Reply<'SC_MID_DIRECT_RECHARGE_DATA'>): void {
    this.rechargeGiftStates = states;
    this.refreshGiftDots();
  }

  updateRechargeGiftState({ state }: Reply<'SC_MID_DIRECT_RECHARGE_UPDATE'>): void {
    // A state whose activity is not in the list yet is not added.
    this.rechargeGiftStates = this.rechargeGiftStates.map(known =>
      known.actId === state.actId ? state : known,
    );
    this.refreshGiftDots();
  }

  refreshGiftDots(): void {
    // Compares how many there are, not which: 3 reached and 2 claimed light the dot.
    for (const { actId, claimed, reached } of this.rechargeGiftStates)
      activities().redDots[actId] = reached.length > claimed.length;
    activities().rollUpRedDots();
  }

  /** The cheapest first. */
  getRechargeGiftRows(activity: number): RechargeGiftRow[] {
    // If an activity is listed twice the last one counts, as it does for the dots, where later
    // writes replace earlier ones.
    const state = this.rechargeGiftStates.findLast(({ actId }) => actId === activity);
    if (!state) return [];
    return state.rewardIds.flatMap(rewardId => giftRow(state, rewardId)).sort((a, b) => a.need - b.need);
  }

  getGroupBuyCount(row: number, buys: readonly Buy[]): number {
    const group = groupOf(row);
    // Purchases of 2 and 1 within the group give 3; none give 0.
    return buys.filter(({ id }) => groupOf(id) === group).reduce((sum, { count }) => sum + count, 0);
  }

  isSameRechargeGroup(row: number, other: number): boolean {
    return groupOf(row) === groupOf(other);
  }
}

function giftRow({ actId, buys, claimed, reached }: GiftState, rewardId: number): RechargeGiftRow[] {
  const row = ConfigUtil.getRow('DIRECT_BIG_RECHARGE_FIG', rewardId);
  if (!row) return [];
  const sold = soldRow(actId, row);
  const bought = activities().getGroupBuyCount(rewardId, buys);
  const isOfGroup = (id: number) => groupOf(id) === sold.group;
  const canGet = reached.some(isOfGroup);
  // A claim alone does not finish the group while purchases are left. With a limit of 3 and one
  // claim, 1 bought is not `getted`; 3 bought is, if the group is also reached. With 0 bought the
  // claim is enough, and `buyTimes` then shows 3.
  const getted = claimed.some(isOfGroup) && (bought === 0 || (canGet && bought === sold.buyLimit));
  const buyTimes = getted ? sold.buyLimit : bought;
  return [{ ...sold, rewardId, canGet, getted, buyTimes, buyInfos: buys }];
}
