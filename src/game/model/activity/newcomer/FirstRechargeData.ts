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

  update({ claimMarks, rechargeEntries }: Reply<'SC_FIRST_RECHARGE_INFO'>): void {
    this.claimMarks = claimMarks;
    this.rechargeEntries = rechargeEntries;
  }

  getRows(): FirstRechargeDay[] {
    const time = this.rechargeEntries.find(({ type }) => type === TYPE)?.time ?? 0;
    const daysSince = Util.daysSince(time);
    return Object.entries(ConfigUtil.getTable('FIRST_RECHARGE_FIG') ?? {})
      .filter(([, { type }]) => type === TYPE)
      .map(([key, { day, rewards }]) => {
        const id = Number(key);
        const canGet = daysSince >= day;
        return { id, day, rewards, canGet, getted: canGet && (this.claimMarks[id - FIRST_ROW] ?? 0) > 0 };
      });
  }

  /** Until all of it is taken. */
  override hasRedDot(): boolean {
    return this.getRows().some(({ getted }) => !getted);
  }

  override hasClaimable(): boolean {
    return this.getRows().some(({ canGet, getted }) => canGet && !getted);
  }
}
