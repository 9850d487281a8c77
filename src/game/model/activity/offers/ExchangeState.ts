/** What is exchanged for the tokens of activities. */
import { Family } from '#core/base/Family';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount } from '#data/tables/Tables';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { Reply } from '../../Reply.ts';

export interface ExchangeRow {
  id: number;
  actId: number;
  cost: readonly ItemCount[];
  prizes: readonly ItemCount[];
  /** How often it can be exchanged, or `NO_LIMIT`, and how often still. */
  times: number;
  restTimes: number;
  /** It cannot be exchanged any more. */
  end: boolean;
  sort: number;
}

/** Of `times`. */
export const NO_LIMIT = -1;

export class ExchangeState extends Family {
  /** By activity. */
  exchangeStates: Partial<Record<number, Reply<'SC_LIMITEXCHANGE_INFOCOM'>>> = {};
  /** By activity: how often its list was looked at since the game began. */
  exchangeViewCounts: Partial<Record<number, number>> = {};

  onExchangeState(state: Reply<'SC_LIMITEXCHANGE_INFOCOM'>): void {
    this.exchangeStates[state.actId] = state;
  }

  /** What has a limit and is left comes first. */
  getExchangeRows(activity = 2009): ExchangeRow[] {
    const counts = new Map(this.exchangeStates[activity]?.counts.map(({ count, id }) => [id, count]));
    const rows = rowsOfActivity(ConfigUtil.getTable('EXCHANGEACT_FIG'), activity)
      .map(([id, { cost, limit, prizes, sort = 0 }]) => {
        const count = counts.get(id) ?? 0;
        return {
          id,
          actId: activity,
          cost,
          prizes,
          times: limit,
          restTimes: limit - count,
          end: limit !== NO_LIMIT && count >= limit,
          sort,
        };
      })
      .sort((a, b) => a.sort - b.sort || a.id - b.id);
    return [
      ...rows.filter(({ restTimes }) => restTimes > 0),
      ...rows.filter(({ restTimes }) => restTimes <= 0),
    ];
  }

  isExchangeUnviewed(activity: number): boolean {
    return !this.exchangeViewCounts[activity];
  }

  markExchangeViewed(activity: number): void {
    this.exchangeViewCounts[activity] = (this.exchangeViewCounts[activity] ?? 0) + 1;
  }
}
