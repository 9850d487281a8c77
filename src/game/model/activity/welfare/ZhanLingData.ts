/** A battle pass: points become levels, and each level has a free reward and one for those who have paid. */

import { BaseClass } from '#core/base/BaseClass';
import { activities } from '#core/features';
import { ActivityConst } from '#data/const/ActivityConst';
import type { Seconds } from '#data/const/time';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';

const { DAY_TASK_TYPE, MONTH_TASK_TYPE, WEEK_TASK_TYPE } = ActivityConst.PERIOD_TASK_KIND;
const { DAILY, MONTH, WEEK } = ActivityConst.PERIOD;
const { TASK_COMPLETE } = ActivityConst.TASK_STATE;
const TAKEN = 1;

export interface BattlePassLevelEntry {
  actId: number;
  level: number;
  /** All points that it takes, and those since the level before. */
  exp: number;
  expSpan: number;
  freeRewards: readonly ItemCount[];
  paidRewards: readonly ItemCount[];
  isReached: boolean;
  freeTaken: boolean;
  paidTaken: boolean;
  isPaid: boolean;
  /** Of the pass: the same on all levels. */
  paidPass: number;
  passLevel: number;
  levelCount: number;
  /** Their rewards can be taken now. */
  freeWaits: boolean;
  paidWaits: boolean;
}

export class ZhanLingData extends BaseClass {
  actId = 0;
  state = 0;
  /** Seconds. */
  endTime: Seconds = 0;
  exp = 0;
  level = 0;
  /** The level that comes next; nothing at the highest. */
  nextLevelRow: RowOf<'TASK_ACT_AWARD_FIG'> | null = null;
  paidPass = 0;
  boughtCounts: readonly number[] = [0, 0, 0];
  freeTaken: readonly boolean[] = [];
  paidTaken: readonly boolean[] = [];

  override parseRecord(reply: Reply<'SC_ZHAN_LING_INFO'>): void {
    const { actId, boughtCounts, endTime, exp, freeTaken, paidPass, paidTaken, state } = reply;
    this.actId = actId;
    this.state = state;
    this.endTime = endTime;
    this.exp = exp;
    this.paidPass = paidPass;
    this.boughtCounts = boughtCounts;
    this.freeTaken = freeTaken.map(mark => mark === TAKEN);
    this.paidTaken = paidTaken.map(mark => mark === TAKEN);
    this.nextLevelRow = this.findNextLevelRow(exp);
    this.level = this.nextLevelRow ? this.nextLevelRow.level - 1 : this.getLevelCount();
  }

  getLevelRows(): RowOf<'TASK_ACT_AWARD_FIG'>[] {
    return activities().getBattlePassLevels(this.actId);
  }

  getLevelCount(): number {
    return this.getLevelRows().length;
  }

  /** The first level that takes more points. */
  findNextLevelRow(exp: number): RowOf<'TASK_ACT_AWARD_FIG'> | null {
    return this.getLevelRows().find(row => row.exp > exp) ?? null;
  }

  getLevelRow(level: number): RowOf<'TASK_ACT_AWARD_FIG'> | null {
    return this.getLevelRows().find(row => row.level === level) ?? null;
  }

  get isShown(): boolean {
    return this.state > 0;
  }

  get isPaid(): boolean {
    return this.paidPass > 0;
  }

  getTrack(): BattlePassLevelEntry[] {
    const { actId, isPaid, level: passLevel, paidPass } = this;
    const rows = this.getLevelRows();
    return rows.map(({ exp, free, level, paid, span: expSpan }, i) => {
      const isReached = passLevel >= level;
      const freeTaken = this.freeTaken[i] ?? false;
      const paidTaken = isPaid && (this.paidTaken[i] ?? false);
      return {
        actId,
        level,
        exp,
        expSpan,
        freeRewards: free,
        paidRewards: paid,
        isReached,
        freeTaken,
        paidTaken,
        isPaid,
        paidPass,
        passLevel,
        levelCount: rows.length,
        freeWaits: isReached && !freeTaken && free.length > 0,
        paidWaits: isReached && isPaid && !paidTaken && paid.length > 0,
      };
    });
  }

  hasLevelReward(): boolean {
    return this.getTrack().some(({ freeWaits, paidWaits }) => freeWaits || paidWaits);
  }

  get hasUnseenRedDot(): boolean {
    return this.hasLevelReward();
  }

  /** `kind` 0 asks for the rewards of levels, any other for those of a period's tasks or their boxes. */
  hasRewardOfKind(kind: number, boxes: number): boolean {
    return kind === 0 ? this.hasLevelReward() : this.hasTaskReward(kind, boxes);
  }

  /** Among its tasks of a period, or their boxes. */
  hasTaskReward(period: number, boxes: number): boolean {
    const tasks = [
      ...activities().getBattlePassTasks(this.actId, period),
      ...activities().getBattlePassPeriodTasks(this.actId, period, boxes),
    ];
    return tasks.some(({ taskState }) => taskState === TASK_COMPLETE);
  }

  hasDailyWeeklyTaskReward(): boolean {
    return this.hasTaskReward(DAILY, DAY_TASK_TYPE) || this.hasTaskReward(WEEK, WEEK_TASK_TYPE);
  }

  hasMonthlyTaskReward(): boolean {
    return this.hasTaskReward(MONTH, MONTH_TASK_TYPE);
  }
}
