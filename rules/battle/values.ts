/** What a buff is worth, by its arguments and by what shares are taken of. */
import { BattleConst } from '#data/const/BattleConst';
import type { BuffCfg } from './BuffCfg.ts';

const { RATE_BASE } = BattleConst;

/** `base` is what shares are taken of; both bonuses raise healing. */
export type Value = (cfg: BuffCfg, base: number, bonus: number, healBonus: number) => number;

/** It only sets things off. */
export const nothing: Value = () => 0;
export const argument: Value = cfg => cfg.arg;
export const amount: Value = (cfg, base) => cfg.arg || base;
export const share: Value = cfg => cfg.arg / RATE_BASE;
export const one: Value = () => 1;
export const shareOfBase: Value = (cfg, base) => Math.floor((cfg.arg / RATE_BASE) * base);
/** The same, and it is counted anew when the same buff comes again. */
export const renewedShare: Value = (...values) => shareOfBase(...values);
export const secondShare: Value = cfg => cfg.number(2) / RATE_BASE;
export const healing: Value = (cfg, base, bonus, healBonus) =>
  Math.floor((cfg.arg / RATE_BASE + bonus) * (healBonus + 1) * base);
