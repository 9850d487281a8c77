/** Buffs that come with hits. */
import { HeroConst } from '#data/const/HeroConst';
import type { BattleHero } from '../BattleHero.ts';
import type { BuffCfg } from '../BuffCfg.ts';
import { CODE, RESISTED, WOUNDS } from '../effectCodes.ts';
import { ofOwnHealth } from './casting.ts';

const { ATTR } = HeroConst;
const { HUDUN_MANXUE, ADD_HP_NOW_2, DUN_MAXHP, DUN_BINGJIA, BLEED, POISONING, FIRING, DOUBLE_HIT } = CODE;

/** Target of a row that means whoever hits. */
export const HITTER = 16;

/** They are part of the hit itself. */
const ofTheHit: readonly number[] = [
  CODE.ADD_HIT_DAMAGE,
  CODE.IGNORE_DEF,
  CODE.FOLLOW_ATK,
  CODE.FOLLOW_ATK_2,
  DOUBLE_HIT,
  CODE.ADD_ATTACK_ONE,
];

/** What a cast gives along: buffs that aim by themselves, and those that ride on its hits. */
export interface SplitBuffs {
  skillBuffs: TargetedBuff[];
  buffs: CarriedBuff[];
}
export interface CarriedBuff {
  cfg: BuffCfg;
  /** Raises healing. */
  extra: number;
}
export interface TargetedBuff extends CarriedBuff {
  targets: readonly BattleHero[];
}

/** Half the chance to control with the second hit of a double one. */
export const secondHitFactor = (hero: BattleHero) => (hero.effect(DOUBLE_HIT) === 3 ? 0.5 : 1);

export const hitBuffs = {
  /** For one of its own side, who is not hurt. */
  giveHitBuffs(
    this: BattleHero,
    entries: readonly CarriedBuff[],
    target: BattleHero,
    base: number,
    healBonus = 0,
  ): void {
    for (const { cfg, extra } of entries) {
      const { code } = cfg;
      if (code === BLEED || code === POISONING || code === FIRING) continue;
      const chance = this.chanceOn(target, cfg, secondHitFactor(this));
      if (!target.checkCond(cfg.cond) || this.randomDraw('given buff') > chance) continue;
      target.addBuff(cfg, this.healthFor(code, target) ?? base, this, extra, healBonus);
    }
  },

  /** Shares of health: whose, by the buff's code. Nothing for shares of something else. */
  healthFor(this: BattleHero, code: number, target: BattleHero): number | undefined {
    if (code === HUDUN_MANXUE || code === ADD_HP_NOW_2) return target.base(ATTR.HP);
    if (code === DUN_MAXHP || code === DUN_BINGJIA) return this.base(ATTR.HP);
    return undefined;
  },

  /** Wounds build on the damage of the hit. */
  receiveHitBuffs(
    this: BattleHero,
    damage: number,
    attack: number,
    attacker: BattleHero,
    entries: readonly CarriedBuff[],
    healBonus = 0,
  ): void {
    for (const { cfg, extra } of entries) {
      const { code } = cfg;
      if (cfg.target === HITTER || ofTheHit.includes(code)) continue;
      const isWound = WOUNDS.includes(code);
      if (isWound && damage === 0) continue;
      const isOfHealth = ofOwnHealth.includes(code) || code === DUN_BINGJIA;
      const base = isWound ? damage : isOfHealth ? this.base(ATTR.HP) : attack;
      // Unlike with buffs that are cast, whoever is hit brings its control against the hitter's resistance.
      const chance = RESISTED.includes(code) ? this.chanceOn(attacker, cfg, secondHitFactor(this)) : cfg.rate;
      if (!this.checkCond(cfg.cond) || this.randomDraw('hit buff') > chance) continue;
      this.addBuff(cfg, base, attacker, extra, healBonus);
    }
  },
};
