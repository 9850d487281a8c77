/** Which skill a fighter uses in its turn. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { BattleHero } from '../BattleHero.ts';
import { CODE } from '../effectCodes.ts';
import type { Skill } from '../Skill.ts';
import { FOLLOW } from './acting.ts';

/**
 * Picks between the normal skill, the energy skill and the extra skills that can replace it.
 * chooseSkill first rules out whatever forces the normal skill, then asks isCastFree, spends the
 * energy and leaves the last word to variantOf. isCastFree may draw luck and write to
 * effectValues, so asking for a skill is not a mere query.
 */
const { HP } = HeroConst.ATTR;

/** What an energy skill becomes: by what its side has left of its health, or by a buff. */
const { SKILL_SUB_TYPE_1: BY_SIDE_HP, SKILL_SUB_TYPE_2: BY_VARIANT } = BattleConst.SKILL_SUB_TYPE;

export const choosing = {
  chooseSkill(this: BattleHero, actionKind: number): Skill {
    const { energySkill, normalSkill } = this;
    // Some counterattacks use the energy skill.
    const countersWithSkill = this.effect(CODE.COUNTER_SKILL_ATT) === 2;
    const isFollowUp = this.effect(CODE.FOLLOW_ATK) === 2 || this.effect(CODE.FOLLOW_ATK_2) === 2;
    if (isFollowUp || this.effect(CODE.CONFUSION) > 0 || actionKind === FOLLOW) return normalSkill;
    if ((this.counterAction && !countersWithSkill) || !energySkill || !this.canCast()) return normalSkill;

    const isFree = this.isCastFree(countersWithSkill);
    if (!isFree && !energySkill.isFull()) return normalSkill;
    energySkill.consume(isFree);
    return this.variantOf(energySkill);
  },

  // A won draw or a granted skill returns before the counter effect is lowered from 2 to 1, so the
  // effect stays at 2 then.
  isCastFree(this: BattleHero, countersWithSkill: boolean): boolean {
    const chance = this.effect(CODE.SKILL_NO_ENERGY);
    if (chance > 0 && this.randomDraw('free cast') <= chance) return true;
    if (this.effect(CODE.ADD_USE_SKILL) > 0) return true;
    if (countersWithSkill) this.effectValues[CODE.COUNTER_SKILL_ATT] = 1;
    return countersWithSkill;
  },

  variantOf(this: BattleHero, energySkill: Skill): Skill {
    const { extraSkills } = this;
    // An effect of 1 grants the first extra skill; 0 gives the index -1, which finds nothing.
    const granted = extraSkills[this.effect(CODE.ADD_USE_SKILL) - 1];
    if (granted) return granted;
    if (energySkill.targetKind === BY_SIDE_HP) {
      const living = this.allies.filter(({ dead }) => !dead);
      const sum = (count: (hero: BattleHero) => number) => living.reduce((all, hero) => all + count(hero), 0);
      // Living allies whose HP attributes add up to 2000 are strong with 1100 left, as 2000 <
      // 2200, but not with 1000, exactly half.
      const isStrong = sum(hero => hero.attr(HP)) < 2 * sum(({ hp }) => hp);
      return extraSkills[isStrong ? 0 : 1] ?? energySkill;
    }
    if (energySkill.targetKind === BY_VARIANT) {
      const variant = this.effect(CODE.SPECIAL_SKILL_CHANGE);
      return extraSkills[Math.max(0, variant)] ?? extraSkills[0] ?? energySkill;
    }
    return energySkill;
  },
};
