/** What a fighter has done, counted for the window that shows it after the battle. */
import type { BattleHero } from '../BattleHero.ts';

export const statistics = {
  /** `kind` is one of `BattleConst.STAT_KIND`. */
  getStat(this: BattleHero, kind: number): number {
    return this.stats[kind] ?? 0;
  },

  addStat(this: BattleHero, kind: number, amount: number): void {
    this.stats[kind] = this.getStat(kind) + amount;
  },

  addDamageStat(this: BattleHero, pos: number, amount: number, targetId: number): void {
    const record = this.damageRecords[pos];
    if (!record) return;
    record.damage += amount;
    record.targets[targetId] = (record.targets[targetId] ?? 0) + amount;
  },
};
