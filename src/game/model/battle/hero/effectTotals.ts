/** How the buffs on a fighter add up, by effect code. */
import { BattleConst } from '#core/const/BattleConst';
import { HeroConst } from '#core/const/HeroConst';
import type { BattleHero } from '../BattleHero.ts';
import type { Buff } from '../Buff.ts';
import { CODE, CODE_COUNT, CONTROLS } from '../effectCodes.ts';

const { RATE_BASE } = BattleConst;
const { ATTR } = HeroConst;

type Rule = (hero: BattleHero, buff: Buff) => void;

/** States that outlive the step, and the buff that has set them. */
const carried: readonly number[] = [
  CODE.FOLLOW_ATK,
  CODE.FOLLOW_ATK_2,
  CODE.DOUBLE_HIT,
  CODE.DOUBLE_HIT_2,
  CODE.COUNTER_SKILL_ATT,
  CODE.GHOST,
  CODE.ADD_ATTACK_NOW,
  CODE.ADD_USE_SKILL,
];

/**
 * Builds on what the slot already holds, so buffs of 30 and 20 with the same type make 50. That
 * holds only because addEffects clears the slots before each count.
 */
const sum: Rule = (hero, { type, value }) => {
  hero.effectValues[type] = hero.effect(type) + value;
};
/**
 * Nothing adds up here: of several buffs with the same type, the one that comes last in the hero's
 * buffs decides.
 */
const set: Rule = (hero, { type, value }) => {
  hero.effectValues[type] = value;
};
const flag: Rule = (hero, { type }) => {
  hero.effectValues[type] = 1;
};
/** 1 is ready, which each round makes it; hits and turns go on from there. */
const state: Rule = (hero, { type }) => {
  // Outside a new round the slot keeps the number that addEffects has carried over. Writing 1 at
  // each recount would throw away the progress made within the round.
  if (hero.battle.newRound) hero.effectValues[type] = 1;
};
/**
 * The value goes to the slot of ATTR.CURE_ADD, not to one chosen by the buff's type, and adds to
 * what is there.
 */
const healingBonus: Rule = (hero, { value }) => {
  hero.effectValues[ATTR.CURE_ADD] = hero.effect(ATTR.CURE_ADD) + value;
};
/**
 * The buff's own value is overwritten at each recount, so it follows changes of maxHp. An argument
 * of a quarter of RATE_BASE and a maxHp of 2000 give 500; nothing is rounded.
 */
const shareOfHealth: Rule = (hero, buff) => {
  buff.value = (buff.cfg.arg / RATE_BASE) * hero.maxHp;
  sum(hero, buff);
};
const sumOfArguments: Rule = (hero, buff) => {
  buff.value = buff.cfg.arg;
  sum(hero, buff);
};

/**
 * Indexed by effect code. A code that no follow call names stays undefined, and its buffs add
 * nothing to the totals.
 */
const rules: (Rule | undefined)[] = Array.from({ length: CODE_COUNT });
/**
 * A later call replaces the rule that an earlier one gave to the same code, so the order of the
 * calls matters wherever lists overlap.
 */
const follow = (rule: Rule, codes: readonly number[]) => {
  for (const code of codes) rules[code] = rule;
};
follow(sum, [
  ATTR.ATT_P,
  ATTR.ATT_M,
  ATTR.DEF_P,
  ATTR.DEF_M,
  ATTR.ATT_P_PER,
  ATTR.ATT_M_PER,
  ATTR.DEF_P_PER,
  ATTR.DEF_M_PER,
  ATTR.HP_PER,
  ATTR.HIT_RATE,
  ATTR.DODGE_RATE,
  ATTR.CRIT_RATE,
  ATTR.TENACITY,
  ATTR.DAM,
  ATTR.RES,
  ATTR.SKILL_ADD,
  ATTR.ENERGY_RECOVER,
  ATTR.SKILL_RESIST,
  ATTR.CUR_HP,
  ATTR.IMMUNE_CTRL,
  ATTR.CONTROL,
  ATTR.SPEED,
  CODE.CRIT_DAMAGE,
  ATTR.SPEED_PER,
  CODE.SUCK_HP,
  CODE.HP_REC_BY_HIT,
  CODE.BACK_HURT,
  CODE.DIDANG,
  CODE.DEBUFF_ADD_TIME,
  CODE.CURE_ADD,
  CODE.NORMAL_SKILL_ADD,
  CODE.SPECIAL_SKILL_ADD,
  CODE.REBOUND_CONTROL,
  CODE.DEBUFF_HURT_SUB,
]);
follow(set, [...CONTROLS, CODE.CONFUSION, CODE.SKILL_NO_ENERGY, CODE.SHENGE_DEF, CODE.SPECIAL_SKILL_CHANGE]);
follow(flag, [
  CODE.ADD_BUFF_BY_SEC,
  CODE.HURT_ADD,
  CODE.BE_CRIT_ADD,
  CODE.HIT_ADD,
  CODE.CAST_ADD,
  CODE.TREAT_TIME,
  CODE.IGNORE_FANSHANG,
  CODE.IGNORE_FANJI,
  CODE.CHANGE_BUFF_TIME,
  CODE.HURT_BUFF_DEL,
  CODE.BLOOD_SHIELD,
  CODE.SHARE_HURT,
  CODE.USE_SKILL_ADD,
]);
follow(state, [
  CODE.FOLLOW_ATK,
  CODE.FOLLOW_ATK_2,
  CODE.DOUBLE_HIT,
  CODE.DOUBLE_HIT_2,
  CODE.COUNTER_SKILL_ATT,
]);
follow(healingBonus, [CODE.CURE_ADD_LASTING]);
follow(shareOfHealth, [CODE.BEHURT_ADD_HP]);
follow(sumOfArguments, [
  CODE.SUB_DEF_BY_ALIVE,
  CODE.ADD_HURT_FIXED_VALUE,
  CODE.SUB_HURT_FIXED_VALUE,
  CODE.ADD_SKILL_HURT,
]);

/** Adds them up anew. */
export function addEffects(hero: BattleHero): void {
  // Read before the fill, which would wipe them, and put back before the buffs are counted,
  // because the state rule may leave its slot untouched.
  const states = carried.map(code => hero.effect(code));
  hero.effectValues.fill(0);
  for (const [i, code] of carried.entries()) hero.effectValues[code] = states[i] ?? 0;
  hero.buffs.forEach(buff => {
    rules[buff.type]?.(hero, buff);
  });
}
