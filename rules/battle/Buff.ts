/** A buff on a fighter: what it is worth, who gave it, and how long it lasts. Times are milliseconds of the battle. */
import { BattleConst } from '#data/const/BattleConst';
import { SECOND } from '#data/const/time';
import type { BattleHero } from './BattleHero.ts';
import type { BuffCfg } from './BuffCfg.ts';
import { CODE } from './effectCodes.ts';
import { effectOf } from './effects.ts';
import { nothing, renewedShare } from './values.ts';

export class Buff {
  readonly id: number;
  readonly cfg: BuffCfg;
  /** Its effect code. */
  readonly type: number;
  value: number;
  caster: BattleHero | null;
  /** Damage is counted for that position, whoever stands there later. */
  casterPos: number;
  duration: number;
  startTime: number;
  /** Gathered towards the next tick. */
  tickElapsed = 0;
  /** It ends as that round begins; 0 for those that do not end with a round. */
  expireRound = 0;

  /** Shares are taken of `base`; `bonus` and `healBonus` raise healing. */
  constructor(cfg: BuffCfg, base: number, caster: BattleHero, startTime: number, bonus = 0, healBonus = 0) {
    this.id = cfg.buffId;
    this.cfg = cfg;
    this.type = cfg.code;
    this.value = (effectOf(cfg.code)?.value ?? nothing)(cfg, base, bonus, healBonus);
    this.caster = caster;
    this.casterPos = caster.pos;
    this.startTime = startTime;
    this.duration = cfg.isWholeBattle ? Number.MAX_VALUE : cfg.time * SECOND;
    // Healing begins at once.
    if (this.type === CODE.ADD_HP_NOW) this.tickElapsed = SECOND;
  }

  /** The same buff has come again. */
  reset(base: number, caster: BattleHero, now: number, seconds: number): void {
    this.tickElapsed = 0;
    this.startTime = now;
    if (effectOf(this.type)?.value === renewedShare) this.value = renewedShare(this.cfg, base, 0, 0);
    if (seconds !== -1) this.duration = Math.max(seconds * SECOND, this.duration);
    this.caster = caster;
    this.casterPos = caster.pos;
  }

  /** Gives the time at which it ends. */
  update(dt: number): number {
    this.tickElapsed += dt;
    return this.endTime;
  }

  get endTime(): number {
    return this.startTime + this.duration;
  }

  /** A second has passed since the last tick. */
  get isDue(): boolean {
    return this.tickElapsed >= SECOND;
  }

  /** Its value once a second, else 0; for buffs with an interval of their own, 1 after each. */
  tick(): number {
    const hasInterval = this.type === CODE.ADD_BUFF_BY_SEC;
    const interval = hasInterval ? (this.cfg.ids[0] ?? SECOND) : SECOND;
    if (this.tickElapsed < interval) return 0;
    this.tickElapsed -= interval;
    return hasInterval ? 1 : this.value;
  }

  /** Ends with the next step. */
  end(): void {
    this.duration = 0;
  }

  /** Succeeds when the draw is at or below it. */
  get chance(): number {
    return this.cfg.arg / BattleConst.RATE_BASE;
  }
}
