/** Healing, and the way of damage to a fighter's health: what heals it first, what its shields take, who shares it. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { FloatText } from '../BattleFrame.ts';
import type { BattleHero } from '../BattleHero.ts';
import { CODE } from '../effectCodes.ts';
import { FloatFlag, FloatSign } from '../floatTexts.ts';
import { type CarriedBuff, HITTER } from './hitBuffs.ts';

const { RATE_BASE, EVENT, STAT_KIND } = BattleConst;
const { ATTR } = HeroConst;
const { DAMAGE, INJURED, CURE } = STAT_KIND;

interface Loss extends Partial<FloatText> {
  /** Where the caster stood when he struck. */
  readonly casterPos?: number | undefined;
}

export const guarding = {
  // ---- what rises over the fighter

  say(this: BattleHero, text: string, flag: number = FloatFlag.WORD, more: Partial<FloatText> = {}): void {
    this.events.push({ type: EVENT.DAMAGE, text, flag, ...more });
  },

  sayHurt(this: BattleHero, sign: string, amount: number, more?: Partial<FloatText>): void {
    const flag = this.isEnemy ? FloatFlag.ENEMY_HURT : FloatFlag.OWN_HURT;
    this.say(sign + Math.floor(amount), flag, more);
  },

  gainEnergy(this: BattleHero, amount: number): void {
    if (!this.energySkill || amount === 0) return;
    this.energySkill.update(amount);
    const sign = amount > 0 ? FloatSign.HEAL : '';
    this.say(FloatSign.ENERGY + sign + amount, FloatFlag.ENERGY);
  },

  // ---- health

  /** What goes beyond the greatest health counts for nobody. */
  heal(this: BattleHero, amount: number, healer: BattleHero, sign: string, more?: Partial<FloatText>): void {
    if (this.dead || amount <= 0) return;
    const gained = Math.min(Math.max(0, this.maxHp - this.hp), amount);
    this.hp += gained;
    this.say(sign + Math.floor(amount), FloatFlag.WORD, more);
    healer.addStat(CURE, gained);
    if (this.isBoss) this.healReceived += gained;
  },

  /**
   * Damage that is no hit: it meets shields, but neither armour nor the buffs that answer hits. Tells whether it has cost
   * health.
   */
  sufferDirectly(
    this: BattleHero,
    amount: number,
    caster: BattleHero,
    sign: string,
    casterPos?: number,
  ): boolean {
    const left = this.guard(amount);
    if (left > 0) this.loseHp(left, caster, sign, { casterPos });
    else caster.addStat(DAMAGE, amount);
    return left > 0;
  },

  /** Gives what is left of the damage. */
  guard(this: BattleHero, damage: number): number {
    this.healOnHit();
    const left = this.absorbShield(damage);
    return left > 0 ? this.shareDamage(left) : 0;
  },

  loseHp(this: BattleHero, amount: number, caster: BattleHero, sign: string, loss: Loss = {}): void {
    const { casterPos = caster.pos, ...more } = loss;
    const taken = Math.min(amount, Math.max(0, this.hp));
    this.hp -= amount;
    this.sayHurt(sign, amount, more);
    this.addStat(INJURED, taken);
    caster.addStat(DAMAGE, taken);
    if (!this.dead) caster.addDamageStat(casterPos, amount, this.configId);
    this.checkDeath();
  },

  /** Before every hit, even one that shields take. */
  healOnHit(this: BattleHero): void {
    const share = this.effect(CODE.BEHURT_ADD_HP);
    if (share === 0) return;
    const received = 1 + this.effect(CODE.CURE_ADD) / RATE_BASE;
    this.heal(
      share * (1 + (this.attr(ATTR.CURE_ADD) || this.base(ATTR.CURE_ADD))) * received,
      this,
      FloatSign.HEAL_ON_HIT,
    );
  },

  /** The shield that was made of health. */
  absorbShield(this: BattleHero, damage: number, silent = false): number {
    if (this.effect(CODE.BLOOD_SHIELD) === 0) return damage;
    let left = damage;
    for (const buff of this.buffsOfType(CODE.BLOOD_SHIELD)) {
      if (left <= 0) break;
      if (buff.value <= 0) continue;
      const absorbed = Math.min(buff.value, left);
      const holds = buff.value > left;
      if (holds || !silent) this.sayHurt(FloatSign.DAMAGE, absorbed);
      this.addStat(INJURED, absorbed);
      buff.value -= absorbed;
      left -= absorbed;
      this.events.push({ type: EVENT.BLOOD_UPDATE, value: buff.value });
      if (!holds) buff.end();
    }
    return left;
  },

  /** Whoever is linked takes a part, up to a share of its own health. */
  shareDamage(this: BattleHero, damage: number): number {
    if (this.effect(CODE.SHARE_HURT) === 0) return damage;
    let left = damage;
    for (const { cfg, caster } of this.buffsOfType(CODE.SHARE_HURT)) {
      const share = cfg.arg / RATE_BASE;
      if (left <= 0) break;
      if (!caster || caster.dead || caster === this || share <= 0 || share >= 1) continue;
      const most = (cfg.number(2) / RATE_BASE) * caster.base(ATTR.HP);
      const shared = Math.min(share * left, most);
      left -= shared;
      caster.takeShare(shared);
    }
    return left;
  },

  takeShare(this: BattleHero, damage: number): void {
    this.sayHurt(FloatSign.DAMAGE, damage);
    this.healOnHit();
    const left = this.absorbShield(damage, true);
    if (left <= 0) return;
    this.addStat(INJURED, Math.min(left, Math.max(0, this.hp)));
    this.hp -= left;
    this.checkDeath();
  },

  /** What is left of its defence against a hit. */
  defenceFactor(this: BattleHero, entries: readonly CarriedBuff[], attacker: BattleHero): number {
    let factor = 1;
    const piercing = entries.find(({ cfg }) => cfg.code === CODE.IGNORE_DEF && cfg.target !== HITTER)?.cfg;
    if (piercing && this.checkCond(piercing.cond) && this.randomDraw('pierce') <= piercing.rate)
      factor -= piercing.arg / RATE_BASE;
    const perAlly = attacker.effect(CODE.SUB_DEF_BY_ALIVE);
    const count = perAlly > 0 ? this.battle.aliveCount(attacker.sideKind) : 0;
    if (count > 1) factor -= (perAlly * (count - 1)) / RATE_BASE;
    return Math.max(0, factor);
  },
};
