/** One of the two workshops. */
import { BaseClass } from '#core/base/BaseClass';
import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { Seconds } from '#data/const/time';
import type { RecordOf } from '#data/messages/Messages';
import type { workshop } from '#data/messages/main/house';
import type { ProductRow } from '#data/tables/build/workshops';
import type { ItemCount } from '#data/tables/Tables';
import { secondsUntil } from '#rules/baseBuildings';
import { finishPrice, type Term, termOf } from '#rules/workshops';
import { rowAt } from '../package/rowAt.ts';

const PRODUCTS = {
  1: 'DONGFU_SHUGELIANDIAN_FIG',
  2: 'DONGFU_SHUGELIANQI_FIG',
} as const;

export class ShugeInfoData extends BaseClass {
  /** 1 or 2. */
  type = 0;
  /** Of the running term: 1 for a short one, 2 for a long one. */
  termKind = 0;
  level = 0;
  exp = 0;
  /** 0 while none runs. */
  termEndTime: Seconds = 0;

  override parseRecord({ type, termKind, level, exp, termEndTime }: RecordOf<typeof workshop>): void {
    this.type = type;
    this.termKind = termKind;
    this.level = level;
    this.exp = exp;
    this.termEndTime = termEndTime;
  }

  /** What the next level takes; 0 at the highest. */
  get neededExp(): number {
    return rowAt('DONGFU_SHUGE_FIG', this.type, this.level)?.exp ?? 0;
  }

  get isMax(): boolean {
    return this.neededExp === 0;
  }

  get isBusy(): boolean {
    return !this.isMax && this.termEndTime > 0;
  }

  get secondsLeft(): number {
    return secondsUntil(this.termEndTime, Util.serverNow());
  }

  /** What it makes, or will make at higher levels, by row. */
  get products(): [entry: number, row: ProductRow][] {
    const rows: Record<number, ProductRow> =
      ConfigUtil.getTable(this.type === 1 ? PRODUCTS[1] : PRODUCTS[2]) ?? {};
    return Object.entries(rows).map(([entry, row]) => [Number(entry), row]);
  }

  termOf(termKind: number): Term | undefined {
    return termOf(ConfigUtil.getRow, this.type, termKind);
  }

  /** Terms are ten or a hundred times as long and as dear. */
  get termSeconds(): number {
    return (this.termOf(1)?.seconds ?? 0) / 10;
  }
  get termCost(): ItemCount | undefined {
    const [item, count = 0] = this.termOf(1)?.cost ?? [];
    return item === undefined ? undefined : [item, count / 10];
  }

  /** Of the running term. */
  get finishNowCost(): ItemCount | undefined {
    const term = this.termOf(this.termKind);
    return term && finishPrice(term, this.termEndTime, Util.serverNow());
  }

  canBuyTerm(termKind: number): boolean {
    const term = this.termOf(termKind);
    return !this.isMax && this.termEndTime <= 0 && term !== undefined && items().hasEnough(...term.cost);
  }
}
