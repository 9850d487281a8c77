/** What a hit comes to: whether it hits, how hard, and whether critically. Runs on whoever is hit. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { HitOptions } from '../BattleFrame.ts';
import type { BattleHero } from '../BattleHero.ts';
import { CombSkill } from '../CombSkill.ts';
import { CODE } from '../effectCodes.ts';
import { FloatWord } from '../floatTexts.ts';
import type { Skill } from '../Skill.ts';
import type { AttackValues } from './delivering.ts';
import type { SplitBuffs } from './hitBuffs.ts';
import { atLeastOne, pastDefence } from './hitRules.ts';

const { ATTR } = HeroConst;
const { RATE_BASE } = BattleConst;

/** An attribute without a name: less of the skill's ratio for the one who is hit. */
const RATIO_RESIST = 35;

/** Rows of the parameters: the share of an attack that defence can only weaken, between heroes and with monsters. */
const HEROES_SHARE = 16;
const MONSTERS_SHARE = 17;

const LEAST_HIT = 0.7;
const [LEAST_CRIT, MOST_CRIT] = [0.05, 0.4];
const FULL_SIDE = 6;

export const hitting = {
  resolveHit(
    this: BattleHero,
    values: AttackValues,
    attacker: BattleHero,
    skill: Skill,
    split: SplitBuffs,
    healBonus = 0,
    options?: HitOptions,
  ): void {
    const value = (id: number) => values[id] ?? 0;
    const hit = Math.min(1, Math.max(LEAST_HIT, value(ATTR.HIT_RATE) - this.attr(ATTR.DODGE_RATE)));
    // The draw is made in any case, so that what follows does not depend on the skill.
    if (this.randomDraw('hit') > hit && !skill.neverMiss) {
      this.say(FloatWord.DODGE);
      return;
    }
    const attack = value(attacker.attackKind === 1 ? ATTR.ATT_P : ATTR.ATT_M);
    const factor = this.defenceFactor(split.buffs, attacker);
    const skillFactor = 1 + value(ATTR.SKILL_ADD) - this.attr(ATTR.SKILL_RESIST);
    const bonus = 1 + value(ATTR.DAM) - this.attr(ATTR.RES);
    let damage = this.pastDefence(attack, attacker, factor) * bonus;
    damage = atLeastOne(damage) * skillFactor;
    // So little depends on luck alone.
    damage = Math.floor(damage < 10 ? 5 + 5 * this.randomDraw('little damage') : damage);

    const crit = Math.max(LEAST_CRIT, Math.min(value(ATTR.CRIT_RATE) - this.attr(ATTR.TENACITY), MOST_CRIT));
    const isCritical = this.randomDraw('critical') <= crit;
    if (isCritical) damage *= 2 + value(CODE.CRIT_DAMAGE);
    damage = atLeastOne(damage * this.skillRatio(values, attacker, skill));
    this.battle.trace('hit', attacker.frameKey, this.frameKey, skill.id, damage, isCritical);

    this.receiveHitBuffs(damage, attack, attacker, split.buffs, healBonus);
    this.takeDamage(damage, attacker, isCritical, split.buffs, skill, options);
    this.checkDeath();
  },

  pastDefence(this: BattleHero, attack: number, attacker: BattleHero, factor: number): number {
    const areHeroes = attacker.sideKind === 1 && this.sideKind === 1;
    const share = this.battle.getNumber(areHeroes ? HEROES_SHARE : MONSTERS_SHARE) / RATE_BASE;
    const own = this.attr(attacker.attackKind === 1 ? ATTR.DEF_P : ATTR.DEF_M) * factor;
    return pastDefence(attack, own === 0 ? 1 : Math.max(0, own), share);
  },

  /** Share of the attack that the skill deals with all that raises and lowers it. */
  skillRatio(this: BattleHero, values: AttackValues, attacker: BattleHero, skill: Skill): number {
    const members = skill instanceof CombSkill ? skill.members : [attacker];
    const awakening = members.reduce((sum, member) => sum + member.talentBonusFor(skill), 0);
    const ofKind = values[skill.hasEnergy ? ATTR.SKILL_SP_ADD : ATTR.SKILL_NORAL_ADD] ?? 0;
    const missing = FULL_SIDE - this.battle.aliveCount(attacker.isEnemy ? 1 : 0);
    const resistance = attacker.talentLevel > 0 ? 0 : Math.max(0, this.effect(CODE.SHENGE_DEF)) / RATE_BASE;
    return (
      skill.ratio +
      Math.max(0, missing) * Math.max(0, skill.secondRatio) +
      awakening -
      this.attr(RATIO_RESIST) -
      resistance +
      ofKind
    );
  },
};
