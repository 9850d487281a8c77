/** What a buff is worth, by its effect code. */
import { BattleConst } from '#core/const/BattleConst';
import { HeroConst } from '#core/const/HeroConst';
import type { BuffCfg } from './BuffCfg.ts';
import { CODE, SHIELDS, STUNS, WOUNDS } from './effectCodes.ts';

const { RATE_BASE } = BattleConst;
const { ATTR } = HeroConst;

type Rule = (cfg: BuffCfg, base: number, bonus: number, healBonus: number) => number;

const argument: Rule = cfg => cfg.arg;
/**
 * An argument of 0 counts as not given, and the base passed by the caller stands in for it.
 */
const amount: Rule = (cfg, base) => cfg.arg || base;
const share: Rule = cfg => cfg.arg / RATE_BASE;
const one: Rule = () => 1;
/**
 * Rounded down to whole points: with an argument of half RATE_BASE, a base of 101 gives 50. The
 * two zeros only fill the signature, since share reads nothing but the argument.
 */
const shareOfBase: Rule = (cfg, base) => Math.floor(share(cfg, base, 0, 0) * base);
const secondShare: Rule = cfg => cfg.number(2) / RATE_BASE;
/**
 * The bonus is added to the rate, while healBonus scales the result. With an argument of a quarter
 * of RATE_BASE, bonus 0.25, healBonus 0.5 and base 1000, this is 0.5 × 1.5 × 1000 = 750.
 */
const healing: Rule = (cfg, base, bonus, healBonus) =>
  Math.floor((cfg.arg / RATE_BASE + bonus) * (healBonus + 1) * base);

const amounts = [
  ATTR.ATT_P,
  ATTR.ATT_M,
  ATTR.DEF_P,
  ATTR.DEF_M,
  ATTR.ENERGY_RECOVER,
  ATTR.SPEED,
  CODE.ENERGY_NOW,
  CODE.DISPERSE,
  CODE.HP_CHANGE_ATK,
  CODE.DEBUFF_ADD_TIME,
  CODE.SHENGE_DEF,
  CODE.CURE_ADD,
];
const shares = [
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
  ATTR.SKILL_RESIST,
  ATTR.IMMUNE_CTRL,
  ATTR.CONTROL,
  CODE.CRIT_DAMAGE,
  ATTR.SPEED_PER,
  CODE.SUCK_HP,
  CODE.HP_REC_BY_HIT,
  CODE.BACK_HURT,
  CODE.DIDANG,
  CODE.IGNORE_DEF,
  CODE.CURE_ADD_LASTING,
  CODE.CONFUSION,
  CODE.SKILL_NO_ENERGY,
  CODE.NORMAL_SKILL_ADD,
  CODE.SPECIAL_SKILL_ADD,
  CODE.MAX_HURT_HP,
  CODE.REBOUND_CONTROL,
  CODE.DEBUFF_HURT_SUB,
  CODE.HURT_BUFF_DEL,
];

/**
 * Should a code occur in several of these lists, the last entry wins, as in any Map built from
 * pairs. The Rule constants have to be defined above this point, whereas the function rule is
 * hoisted and may follow.
 */
const rules = new Map<number, Rule>([
  ...rule(amounts, amount),
  ...rule(shares, share),
  ...rule([...STUNS, CODE.SILENCE, CODE.TAUNT, CODE.NO_DEAD], one),
  ...rule([...SHIELDS, ...WOUNDS], shareOfBase),
  ...rule([CODE.DAMAGE_NOW, CODE.BLEED_2], secondShare),
  ...rule([CODE.SPECIAL_SKILL_CHANGE, CODE.CHANGE_BUFF_TIME, CODE.ROUND_ADD_BUFF], argument),
  [CODE.ADD_HP_NOW, healing],
]);

function rule(codes: readonly number[], value: Rule): [number, Rule][] {
  return codes.map(code => [code, value]);
}

/** 0 for those that only set things off. */
export function buffValue(cfg: BuffCfg, base: number, bonus = 0, healBonus = 0): number {
  // A code without an entry in the map ends up as 0 here instead of failing, so a new code that
  // carries a value needs its rule above.
  return rules.get(cfg.code)?.(cfg, base, bonus, healBonus) ?? 0;
}

const renewed: readonly number[] = [
  CODE.HUDUN,
  CODE.HUDUN_MANXUE,
  CODE.DUN_MAXHP,
  CODE.TREAT_DUN,
  CODE.BLEED,
  CODE.POISONING,
  CODE.FIRING,
];

/** Takes a new value when the same buff comes again. */
export const isRenewed = (code: number): boolean => renewed.includes(code);
