/** Rewards for buying one product or another during an activity. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount } from '#data/tables/Tables';
import { moneyAmount, pricedDescription } from '../../common/realMoney.ts';
import type { Reply } from '../../Reply.ts';

/**
 * Keeps the state of each activity and builds a row for each of its reward ids by joining the
 * reward's config with the product that has to be bought. Purchases are known by product and
 * claims by reward, so the two flags of a row are looked up with different ids. Storing a state
 * also sets the red dot.
 */
type SingleState = Reply<'SC_SINGLERECHARGE_INFOCOM'>;

export interface SingleRechargeRow {
  /** The product that has to be bought. */
  id: number;
  /**
   * The key of the reward's config row, under which a claim is recorded.
   */
  rewardId: number;
  actId: number;
  need: number;
  /** `{1}` stands for the price. */
  des: string;
  rewards: readonly ItemCount[];
  group: number;
  /**
   * True from the purchase on, also after the claim. Rewards for the same product all get it from
   * one purchase.
   */
  canGet: boolean;
  getted: boolean;
}

export class SingleRechargeState extends Family {
  /** By activity. */
  singleRechargeStates: Partial<Record<number, SingleState>> = {};

  setSingleRechargeState(state: SingleState): void {
    this.singleRechargeStates[state.actId] = state;
    // Lit while more was bought than claimed: 2 against 1 lights it, 2 against 2 does not.
    activities().redDots[state.actId] = state.bought.length > state.claimed.length;
    activities().rollUpRedDots();
  }

  /** What can be claimed first, then the cheapest; what was claimed last. */
  getSingleRechargeRows(activity = 2006): SingleRechargeRow[] {
    const state = this.singleRechargeStates[activity];
    // Without a state the reward ids are unknown, so there are no rows.
    if (!state) return [];
    return state.rewardIds
      .flatMap(rewardId => rewardRow(state, rewardId))
      .sort(
        (a, b) =>
          Number(a.getted) - Number(b.getted) || Number(b.canGet) - Number(a.canGet) || a.need - b.need,
      );
  }

  /** Other rewards can be had in its place. */
  hasOtherRewards({ actId, group }: SingleRechargeRow): boolean {
    const rows = Object.values(ConfigUtil.getTable('SINGLERECHARGE_FIG') ?? {});
    // The row itself is among those counted, so it takes a second one to make a choice.
    return rows.filter(row => row.activity === actId && row.group === group).length > 1;
  }
}

function rewardRow({ actId, bought, claimed }: SingleState, rewardId: number): SingleRechargeRow[] {
  const row = ConfigUtil.getRow('SINGLERECHARGE_FIG', rewardId);
  const product = row && ConfigUtil.getRow('RECHARGE_FIG', row.recharge);
  // One check covers both a missing reward and a missing product; the empty array lets `flatMap`
  // drop the row.
  if (!product) return [];
  return [
    {
      id: row.recharge,
      rewardId,
      actId,
      need: moneyAmount(product),
      des: pricedDescription(row),
      rewards: row.rewards,
      group: row.group,
      canGet: bought.includes(row.recharge),
      getted: claimed.includes(rewardId),
    },
  ];
}
