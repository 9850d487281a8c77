/** Buffs that a fighter casts, on whomever their rows name. */
import { HeroConst } from '#data/const/HeroConst';
import { SECOND } from '#data/const/time';
import type { BattleHero } from '../BattleHero.ts';
import type { BuffCfg } from '../BuffCfg.ts';
import { CODE, RESISTED } from '../effectCodes.ts';
import { DELAY } from './attributes.ts';

const { ATTR } = HeroConst;
const { HUDUN_MANXUE, DUN_MAXHP, ADD_HP_NOW_2, ADD_HP_BY_TAR_HP, DUN_BINGJIA, TREAT_DUN, HUIXUE_TEAM } = CODE;

const MOST_CHANCE = 100;

/** Shares of the health of whoever has them, where a side or the battle itself gives them. */
export const ofOwnHealth: readonly number[] = [HUDUN_MANXUE, ADD_HP_NOW_2, DUN_MAXHP];

export const casting = {
  /** `reference` is whom the fighter has in view; `amount` is what was healed, for buffs that build on that. */
  castBuffRow(this: BattleHero, cfg: BuffCfg, reference: BattleHero | null, label: string, amount = 0): void {
    const targets = this.selectTargets(cfg, reference);
    const healed = { all: amount, each: amount / targets.length };
    const healBonus = this.attr(ATTR.CURE_ADD) || this.base(ATTR.CURE_ADD);
    for (const target of targets) {
      if (target.dead) continue;
      const chance = this.chanceOn(target, cfg);
      const draw = this.randomDraw(label);
      if (draw > chance || !target.checkCond(cfg.cond)) continue;
      const { base, caster } = this.baseFor(cfg.code, target, reference, healed);
      target.addBuff(cfg, base, caster, 0, healBonus);
    }
  },

  /** What shares of the buff are taken of, and who counts as its caster. */
  baseFor(
    this: BattleHero,
    code: number,
    target: BattleHero,
    reference: BattleHero | null,
    healed: Record<'all' | 'each', number>,
  ): { base: number; caster: BattleHero } {
    if (code === HUDUN_MANXUE || code === ADD_HP_NOW_2 || code === ADD_HP_BY_TAR_HP)
      return { base: target.base(ATTR.HP), caster: reference ?? this };
    if (code === DUN_MAXHP || code === DUN_BINGJIA) return { base: this.base(ATTR.HP), caster: this };
    if (code === TREAT_DUN) return { base: healed.all, caster: this };
    if (code === HUIXUE_TEAM) return { base: healed.each, caster: reference ?? this };
    return { base: this.attack, caster: this };
  },

  /** Of the buff to take hold. `factor` is for the second hit of a double one. */
  chanceOn(this: BattleHero, target: BattleHero, { code, rate }: BuffCfg, factor = 1): number {
    const chance = RESISTED.includes(code)
      ? (rate + this.attr(ATTR.CONTROL) - target.attr(ATTR.IMMUNE_CTRL)) * factor
      : rate;
    return Math.min(MOST_CHANCE, Math.max(0, chance));
  },

  /** Those that are missing in the table are left out. */
  castBuffs(
    this: BattleHero,
    ids: readonly number[],
    reference: BattleHero | null,
    label: string,
    amount = 0,
  ): void {
    for (const cfg of this.battle.buffCfgs(ids)) this.castBuffRow(cfg, reference, label, amount);
  },

  /** What its side brings into the battle. Shares of health hold for what follows in the list too. */
  applyStartBuffs(this: BattleHero, buffs: readonly BuffCfg[]): void {
    let base = 0;
    for (const cfg of buffs) {
      if (ofOwnHealth.includes(cfg.code)) base = this.base(ATTR.HP);
      const given = base;
      const add = () => this.addBuff(cfg, given, this);
      const isDelayed = cfg.cond?.length === 2 && cfg.cond[0] === DELAY;
      const delay = isDelayed ? (cfg.cond?.[1] ?? 0) : 0;
      if (!this.checkCond(cfg.cond) || this.randomDraw('start buff') > cfg.rate) continue;
      if (delay > 0) this.timers.add({ run: add, time: delay * SECOND, real: true });
      else add();
    }
  },

  applyPetBuff(this: BattleHero, cfg: BuffCfg, petType: number): void {
    const base = ofOwnHealth.includes(cfg.code) ? this.base(ATTR.HP) : 0;
    if (this.checkCond(cfg.cond) && this.randomDraw('pet buff') <= cfg.rate)
      this.addBuff(cfg, base, this, 0, 0, petType);
  },

  addBuffById(
    this: BattleHero,
    id: number,
    base: number,
    caster: BattleHero,
    bonus = 0,
    healBonus = 0,
  ): void {
    const cfg = this.battle.buffCfg(id);
    if (cfg) this.addBuff(cfg, base, caster, bonus, healBonus);
  },
};
