/** The wheel whose prizes players choose, group by group. */
import { Family } from '#core/base/Family';
import { activities, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';

type WheelState = Reply<'SC_SELF_CHOOSE_TURN_INFO'>;
export type WheelOption = RowOf<'OPTIONAL_TURN_TABLE'>;

export class SelfChooseTurnState extends Family {
  // Both by activity.
  selfChooseTurnStates: Partial<Record<number, WheelState>> = {};
  /** What the player is about to choose: the option of each tier. */
  selfChooseTurnChoices: Partial<Record<number, number[]>> = {};

  onSelfChooseTurnState(state: WheelState): void {
    this.selfChooseTurnStates[state.activityId] = state;
    this.selfChooseTurnChoices[state.activityId] = [...state.selectedOptions];
    activities().redDots[state.activityId] = this.hasSelfChooseTurnRedDot(state.activityId);
    activities().rollUpRedDots();
  }

  /** A free turn or a ticket waits. */
  hasSelfChooseTurnRedDot(activity: number): boolean {
    const state = this.selfChooseTurnStates[activity];
    if (!state) return false;
    const ticket = activities().getTreasureTicket(activity);
    return state.freeSpins > 0 || items().getItemCount(ticket) > 0;
  }

  getWheelTiers(activity: number): WheelOption[][] {
    const rows = Object.values(ConfigUtil.getTable('OPTIONAL_TURN_TABLE') ?? {}).filter(
      row => row.activity === activity,
    );
    return [1, 2, 3].map(tier => rows.filter(row => row.tier === tier));
  }

  /** What lies on the wheel, in the order of its places. */
  getWheelPrizes(activity: number): WheelOption['rewards'] {
    const { selectedOptions = [] } = this.selfChooseTurnStates[activity] ?? {};
    return this.getWheelTiers(activity).flatMap(
      (options, tier) => options.find(({ option }) => option === selectedOptions[tier])?.rewards ?? [],
    );
  }
}
