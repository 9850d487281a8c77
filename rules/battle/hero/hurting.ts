/**
 * The way of a hit to a fighter's health: what the attacker adds, how the buffs of both answer, what shields take, and
 * what comes back. Runs on whoever is hit. The order decides the battle's draws.
 */
import { BattleConst } from '#data/const/BattleConst';
import { exchangeSort } from '../../exchangeSort.ts';
import type { HitOptions } from '../BattleFrame.ts';
import type { BattleHero } from '../BattleHero.ts';
import type { Buff } from '../Buff.ts';
import { CODE, SHIELDS } from '../effectCodes.ts';
import { effectOf } from '../effects.ts';
import { FloatFlag, FloatSign } from '../floatTexts.ts';
import type { Skill } from '../Skill.ts';
import { type CarriedBuff, HITTER } from './hitBuffs.ts';
import { atLeastOne, type Hit } from './hitRules.ts';

/**
 * takeDamage puts the damage into one Hit, which the steps change in place until shields or
 * sharing leave nothing, or loseHpToHit takes the rest and answerHit settles what comes back.
 * Other state lies on the fighters: for further turns, effectValues marks a buff as ready (1),
 * spent (2) or, with DOUBLE_HIT, at its second hit (3), while followUpUsed and counterAction limit
 * how many turns can be won. Such turns are queued through actNext, so the current hit runs to its
 * end first.
 */
const { RATE_BASE, STAT_KIND } = BattleConst;
const { DAMAGE, INJURED } = STAT_KIND;

export const hurting = {
  takeDamage(
    this: BattleHero,
    damage: number,
    attacker: BattleHero,
    isCritical: boolean,
    carried: readonly CarriedBuff[],
    skill: Skill,
    options?: HitOptions,
  ): void {
    const hit: Hit = { damage, attacker, target: this, skill, isCritical };
    this.addCarriedDamage(hit, carried);
    if (skill.hasEnergy) this.spendSkillBonus(hit);
    for (const buff of attacker.buffs.current()) {
      effectOf(buff.type)?.works.hitting?.(hit, buff);
      // A critical rule runs right after the same buff's ordinary rule, so it sees the damage
      // before later buffs have changed it.
      if (isCritical) effectOf(buff.type)?.works.hittingCritically?.(hit, buff);
    }
    if (isCritical && this.effect(CODE.BE_CRIT_ADD) === 1) {
      for (const { cfg } of this.buffsOfType(CODE.BE_CRIT_ADD))
        this.castBuffs(cfg.ids, attacker, 'hit critically');
    }
    for (const buff of this.buffs.current()) effectOf(buff.type)?.works.hit?.(hit, buff);
    // Fixed amounts come after the shares of both sides, which therefore do not scale them; the
    // two cuts below still do.
    this.addFixedDamage(hit);
    this.healOnHit();

    // When shields take everything, the rest is skipped: no hurt rules, no loss of health, no life
    // steal or reflection.
    if (!this.passShields(hit, options)) return;
    hit.damage = Math.floor(hit.damage * (1 - this.effect(CODE.DIDANG)));
    if (attacker.effect(CODE.DOUBLE_HIT) === 3) hit.damage = Math.floor(hit.damage * 0.5);
    // Kept because absorbShield and shareDamage may take it all; the attacker is then credited
    // with this amount, since loseHpToHit is not reached.
    const full = hit.damage;
    hit.damage = this.absorbShield(hit.damage);
    if (hit.damage > 0) hit.damage = this.shareDamage(hit.damage);
    if (hit.damage <= 0) {
      attacker.addStat(DAMAGE, full);
      return;
    }
    for (const buff of this.buffs.current()) effectOf(buff.type)?.works.hurt?.(hit, buff);
    this.loseHpToHit(hit, options);
    this.answerHit(hit, carried, options);
  },

  addCarriedDamage(this: BattleHero, hit: Hit, carried: readonly CarriedBuff[]): void {
    const { attacker } = hit;
    for (const { cfg } of carried) {
      if (cfg.code === CODE.ADD_HIT_DAMAGE && cfg.target !== HITTER) {
        if (this.checkCond(cfg.cond) && this.randomDraw('more damage') <= cfg.rate)
          hit.damage += Math.floor((hit.damage * cfg.arg) / RATE_BASE);
      } else if (cfg.code === CODE.ADD_ATTACK_ONE && attacker.canFollowUp()) {
        // Here arg is the chance itself. After a success canFollowUp is false, so later buffs of
        // this kind make no draw.
        if (this.randomDraw('another turn') <= cfg.arg / RATE_BASE) attacker.followUp(cfg.code);
      }
    }
  },

  /** The first hit of an energy skill spends what its attacker has saved for it. */
  spendSkillBonus(this: BattleHero, hit: Hit): void {
    const { attacker } = hit;
    const bonus = attacker.effect(CODE.ADD_SKILL_HURT);
    if (bonus <= 0) return;
    hit.damage += Math.floor((hit.damage * bonus) / RATE_BASE);
    // Value and buffs go together; with the value left standing, the skill's next hit would gain
    // the bonus too.
    attacker.effectValues[CODE.ADD_SKILL_HURT] = 0;
    for (const buff of attacker.buffsOfType(CODE.ADD_SKILL_HURT)) attacker.dropBuff(buff);
    attacker.tellBuffGone(CODE.ADD_SKILL_HURT);
  },

  addFixedDamage(this: BattleHero, hit: Hit): void {
    const more = hit.attacker.effect(CODE.ADD_HURT_FIXED_VALUE);
    const less = this.effect(CODE.SUB_HURT_FIXED_VALUE);
    // Damage of 50 with 20 more and 100 less would be -30 and becomes 1; a hit already at 0 stays
    // there.
    if (hit.damage > 0 && (more > 0 || less > 0)) hit.damage = atLeastOne(hit.damage + more - less);
  },

  /** Those that end first take it first. Tells whether anything has passed. */
  passShields(this: BattleHero, hit: Hit, params?: HitOptions): boolean {
    const shields = SHIELDS.flatMap(code => this.buffsOfType(code));
    if (shields.length === 0) return true;
    exchangeSort(shields, (one, next) => one.endTime > next.endTime);
    for (const shield of shields) {
      // A shield equal to the damage breaks too. A hit of 300 on shields of 100 and 500 breaks the
      // first and leaves the second with 300.
      const holds = shield.value > hit.damage;
      const value = holds ? hit.damage : shield.value;
      hit.damage -= value;
      if (holds) shield.value -= value;
      else this.breakShields(shield);
      this.say(FloatSign.SHIELD, FloatFlag.SHIELD, { value, params });
      hit.attacker.addStat(DAMAGE, value);
      this.addStat(INJURED, value);
      if (hit.damage <= 0) break;
    }
    this.updateShieldTotal();
    return hit.damage > 0;
  },

  /** With one shield of a kind, all of them are gone. */
  breakShields(this: BattleHero, { type }: Buff): void {
    for (const buff of this.buffsOfType(type)) this.dropBuff(buff);
    this.tellBuffGone(type);
  },

  loseHpToHit(this: BattleHero, hit: Hit, params?: HitOptions): void {
    const { attacker, damage, skill } = hit;
    // Statistics count only health that was there: 500 damage on 300 health counts 300, though hp
    // goes on to -200. It is left below 0 because the next two steps tell a kill by that.
    const taken = Math.min(damage, Math.max(0, this.hp));
    this.hp -= damage;
    // Comes before followKill, since a first hit that was enough gives the further turn back here,
    // and followKill may then use it.
    this.armSecondHit(attacker);
    if (this.hp < 0) this.followKill(attacker);
    const { id: skillid, effectId: effectid, sound } = skill;
    const sign = (hit.isCritical ? FloatSign.CRITICAL : '') + FloatSign.DAMAGE;
    this.sayHurt(sign, damage, { skillid, effectid, sound, heroId: attacker.configId, params });
    this.addStat(INJURED, taken);
    attacker.addStat(DAMAGE, taken);
    if (!this.dead) attacker.addDamageStat(attacker.pos, damage, this.configId);
  },

  /** The second of a double hit follows, unless the first was enough. */
  armSecondHit(this: BattleHero, attacker: BattleHero): void {
    if (attacker.effect(CODE.DOUBLE_HIT) !== 2) return;
    const isEnough = this.hp < 0;
    // 1 makes the double hit ready again; 3 marks the second hit, which takeDamage and the heal in
    // instantEffects.ts cut to half.
    attacker.effectValues[CODE.DOUBLE_HIT] = isEnough ? 1 : 3;
    if (isEnough) attacker.followUpUsed = false;
    else attacker.actNext();
  },

  followKill(this: BattleHero, attacker: BattleHero): void {
    for (const { cfg, chance } of attacker.buffsOfType(CODE.FOLLOW_ATK_2)) {
      // Checked for every buff, because a success sets the value to 2 and so ends the loop at the
      // next one.
      if (attacker.effect(CODE.FOLLOW_ATK_2) !== 1 || !attacker.canFollowUp()) return;
      if (this.checkCond(cfg.cond) && this.randomDraw('turn after a kill') <= chance)
        attacker.followUp(CODE.FOLLOW_ATK_2);
    }
  },

  /** What heals either of them, and what falls back on the attacker. */
  answerHit(this: BattleHero, hit: Hit, carried: readonly CarriedBuff[], params?: HitOptions): void {
    const { attacker, damage } = hit;
    const back = this.effect(CODE.HP_REC_BY_HIT);
    if (back > 0) this.heal(Math.floor(damage * back), this, FloatSign.HEAL_ON_HIT, { params });
    const reflected = Math.floor(damage * this.effect(CODE.BACK_HURT));
    if (reflected > 0 && attacker.effect(CODE.IGNORE_FANSHANG) !== 1)
      attacker.takeReflection(reflected, this, params);
    const steal = (share: number) =>
      attacker.heal(Math.floor(damage * share), attacker, FloatSign.LIFE_STEAL, { params });
    // The standing effect is a plain share, while the carried buffs below give ten-thousandths and
    // are divided by RATE_BASE.
    steal(attacker.effect(CODE.SUCK_HP));
    for (const { cfg } of carried) {
      if (cfg.target !== HITTER || cfg.code !== CODE.SUCK_HP || cfg.time !== 0) continue;
      if (this.checkCond(cfg.cond) && this.randomDraw('life steal') <= cfg.rate) steal(cfg.arg / RATE_BASE);
    }
  },

  /** Its number has the colour of the side that strikes back. */
  takeReflection(this: BattleHero, damage: number, from: BattleHero, params?: HitOptions): void {
    const left = this.dead ? 0 : this.guard(damage);
    const flag = from.isEnemy ? FloatFlag.ENEMY_HURT : FloatFlag.OWN_HURT;
    if (left > 0) this.loseHp(left, from, FloatSign.REFLECTION, { flag, params });
  },

  // ---- further turns

  /** One in each round, and none in answer to an answer. */
  canFollowUp(this: BattleHero): boolean {
    return !this.followUpUsed && !this.counterAction;
  },

  followUp(this: BattleHero, code: number): void {
    this.actNext();
    // Marks this buff as spent, while the flag below blocks the other kinds of further turn.
    this.effectValues[code] = 2;
    this.followUpUsed = true;
  },

  actNext(this: BattleHero): void {
    this.battle.insertActions([this], this.battle.nextIndex);
  },

  /** Strikes back in the next turn. */
  counter(this: BattleHero): void {
    this.actNext();
    // Leaves followUpUsed alone, yet makes canFollowUp false, so an answer earns no further turn.
    this.counterAction = true;
  },
};
