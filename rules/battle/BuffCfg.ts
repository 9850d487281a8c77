/** A row of the buff table as battles read it: nothing is missing, chances are fractions, its effect is at hand. */
import { BattleConst } from '#data/const/BattleConst';
import type { BuffRow } from '#data/tables/Tables';

/** Seconds that stand for a whole battle. */
const WHOLE_BATTLE = [-1, 99_999];

type Argument = number | readonly number[];

export class BuffCfg {
  readonly buffId: number;
  /** What it does; one of `CODE`. */
  readonly code: number;
  /** The effect: its code and its arguments. Only a buff's first one counts. */
  readonly param: readonly Argument[];
  /** The first argument: a number, or ids. */
  readonly arg: number;
  readonly ids: readonly number[];
  /** Of an immunity: it also keeps away what strengthens. */
  readonly sparesNothing: boolean;
  /** An attribute, and the highest share of it with which the buff takes hold. */
  readonly cond: readonly number[] | undefined;
  readonly rate: number;
  /** Seconds; 0 for what happens at once. */
  readonly time: number;
  readonly isWholeBattle: boolean;
  /** Most of them on one fighter; 0 for one that begins anew when it comes again. */
  readonly maxStack: number;
  /** 0 for those that do not end with a round. */
  readonly rounds: number;
  readonly target: number;
  readonly targetCount: number;
  readonly range: number;
  readonly showTimer: boolean;

  constructor(buffId: number, row: BuffRow) {
    const [param = [], second] = row.param;
    this.buffId = buffId;
    this.param = param;
    this.code = this.number(0);
    this.arg = this.number(1);
    this.ids = this.list(1);
    this.sparesNothing = Number(second?.[0] ?? second) > 0;
    this.cond = row.cond;
    this.rate = (row.rate ?? 0) / BattleConst.RATE_BASE;
    this.time = row.time ?? 0;
    this.isWholeBattle = WHOLE_BATTLE.includes(this.time);
    this.maxStack = row.maxStack ?? 0;
    this.rounds = row.rounds ?? 0;
    this.target = row.target ?? 0;
    this.targetCount = row.targetCount ?? 0;
    this.range = row.range ?? 0;
    this.showTimer = Boolean(row.showTimer);
  }

  /** That element of the effect; its code is element 0. */
  number(place: number): number {
    const argument = this.param[place];
    return typeof argument === 'number' ? argument : 0;
  }

  list(place: number): readonly number[] {
    const argument = this.param[place];
    return typeof argument === 'number' ? [argument] : (argument ?? []);
  }

  /** The elements from that one on. */
  rest(place: number): readonly number[] {
    return this.param.slice(place).flat();
  }
}
