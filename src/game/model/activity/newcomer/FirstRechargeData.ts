/** What the first payment brings: a reward on its day, and on each of the next two. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { ItemCount } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';
import { BaseActivityData } from '../BaseActivityData.ts';

export interface FirstRechargeDay {
  id: number;
  day: number;
  rewards: readonly ItemCount[];
  canGet: boolean;
  getted: boolean;
}

const TYPE = 1;
/** The row to which the first mark belongs. */
const FIRST_ROW = 2;

export class FirstRechargeData extends BaseActivityData {
  claimMarks: number[] = [];
  rechargeEntries: Reply<'SC_FIRST_RECHARGE_INFO'>['rechargeEntries'] = [];

  /**
   * Both lists are replaced together. Rows are built from them on each request, so nothing else
   * has to be refreshed here.
   */
  update({ claimMarks, rechargeEntries }: Reply<'SC_FIRST_RECHARGE_INFO'>): void {
    this.claimMarks = claimMarks;
    this.rechargeEntries = rechargeEntries;
  }

  findTypeRecord(type: number): Reply<'SC_FIRST_RECHARGE_INFO'>['rechargeEntries'][number] | null {
    return this.rechargeEntries.find(entry => entry.type === type) ?? null;
  }

  getRows(type = TYPE): FirstRechargeDay[] {
    // The days are counted from the time in the entry of this type, so each type runs on its own
    // clock.
    const daysSince = Util.daysSince(this.findTypeRecord(type)?.time ?? 0);
    return Object.entries(ConfigUtil.getTable('FIRST_RECHARGE_FIG') ?? {})
      .filter(([, row]) => row.type === type)
      .map(([key, { day, rewards }]) => {
        const id = Number(key);
        const canGet = daysSince >= day;
        // Marks are stored by position, not by id: row 2 reads `claimMarks[0]`, row 4 reads
        // `claimMarks[2]`. An absent mark counts as 0. A mark counts as taken only once its day is
        // reached.
        return { id, day, rewards, canGet, getted: canGet && (this.claimMarks[id - FIRST_ROW] ?? 0) > 0 };
      });
  }

  /** Until all of it is taken. */
  override hasRedDot(): boolean {
    // Days still to come count as not taken, so the dot stays on between two rewards, while
    // `hasClaimable` is false.
    return this.getRows().some(({ getted }) => !getted);
  }

  override hasClaimable(): boolean {
    return this.getRows().some(({ canGet, getted }) => canGet && !getted);
  }
}
