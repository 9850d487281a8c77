/** What great activities sell in a window of their own. It is bought with money or jade, and then taken. */
import { Family } from '#core/base/Family';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Reply } from '../../Reply.ts';
import { type SoldRow, soldRow } from './soldRow.ts';

type RechargeState = Reply<'SC_NEW_DIRECT_ACT_INFO'>['states'][number];

export interface EventRechargeRow extends SoldRow {
  childId: number;
  canGet: boolean;
  getted: boolean;
  buyTimes: number;
  /** Jade; 0 for what is bought with money. */
  consume: number;
}

export class EventRechargeState extends Family {
  eventRechargeStates: RechargeState[] = [];

  setEventRechargeStates({ states }: Reply<'SC_NEW_DIRECT_ACT_INFO'>): void {
    this.eventRechargeStates = states;
  }

  updateEventRechargeState({ actId, bought, childId, waiting }: Reply<'SC_NEW_DIRECT_CHILD_INFO'>): void {
    for (const state of this.eventRechargeStates) {
      const child = state.actId === actId && state.children.find(known => known.childId === childId);
      if (!child) continue;
      child.bought = bought;
      child.waiting = waiting;
    }
  }

  /** What can be taken first, then what is for sale, each by its price. */
  getActivityRechargeRows(activity: number): EventRechargeRow[] {
    const state = this.eventRechargeStates.find(({ actId }) => actId === activity);
    const rows = (state?.children ?? []).flatMap(child => rechargeRow(activity, child));
    const order = ({ canGet, getted }: EventRechargeRow) => (getted ? 2 : canGet ? 0 : 1);
    return rows.sort((a, b) => order(a) - order(b) || a.need - b.need);
  }

  hasEventRechargeReward(activity: number): boolean {
    return this.getActivityRechargeRows(activity).some(({ canGet, getted }) => canGet && !getted);
  }
}

function rechargeRow(
  activity: number,
  { bought, childId, waiting }: RechargeState['children'][number],
): EventRechargeRow[] {
  const row = ConfigUtil.getRow('DIRECT_BIG_RECHARGE_FIG', childId);
  if (!row) return [];
  const sold = soldRow(activity, row);
  return [
    {
      ...sold,
      childId,
      canGet: waiting > 0,
      getted: waiting <= 0 && bought >= sold.buyLimit,
      buyTimes: bought,
      consume: row.consume ?? 0,
    },
  ];
}
