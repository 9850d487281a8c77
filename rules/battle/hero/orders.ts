/** Buffs that are no buffs: they take others away, grant turns, or stand for further buffs. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { BattleHero } from '../BattleHero.ts';
import { CODE, LAST_ATTRIBUTE, SHIELDS } from '../effectCodes.ts';
import { FloatWord } from '../floatTexts.ts';
import type { Arrival } from './receiving.ts';

/**
 * These take the place of holding a buff: takeBuff in receiving.ts hands the arrival over and does
 * not add it to the list. An order changes the hero at once, by dropping buffs and bringing
 * effectValues into line, by queueing a turn through actNext, or by casting and adding other
 * buffs, which then arrive on their own.
 */
const { RATE_BASE, EVENT } = BattleConst;
const { ATT_P } = HeroConst.ATTR;

export type Order = (hero: BattleHero, arrival: Arrival, petType: number | undefined) => void;

const isSameSide = (hero: BattleHero, { caster }: Arrival) => hero.isEnemy === caster.isEnemy;

/** From its own side, a dispel frees of what weakens; from the other, it takes what strengthens. */
const dispel: Order = (hero, arrival, petType) => {
  const { buffId, code: dispelCode, ids } = arrival.cfg;
  const sameSide = isSameSide(hero, arrival);
  const sums = new Map<number, number>();
  const gone = hero.buffs.filter(({ cfg, type, value }) => {
    if (!ids.includes(type) || cfg.isWholeBattle) return false;
    return isSigned(type) ? (sameSide ? value < 0 : value > 0) : true;
  });
  for (const buff of gone) {
    const { type, value } = buff;
    hero.dropBuff(buff);
    if (isSigned(type)) sums.set(type, (sums.get(type) ?? 0) + value);
    else {
      hero.effectValues[type] = 0;
      hero.tellBuffGone(type);
    }
  }
  for (const [code, sum] of sums) {
    const total = hero.effect(code);
    // From its own side the sum is negative, so taking it off raises the total: 300 with -200
    // dispelled gives 500.
    const left = total === 0 ? 0 : total - sum;
    hero.effectValues[code] = Math.max(0, left);
    if (left <= 0) hero.tellBuffGone(code);
  }
  if (gone.some(({ type }) => SHIELDS.includes(type))) hero.updateShieldTotal();
  hero.events.push({ type: EVENT.ADD_BUFF, id: buffId, buff: dispelCode, petType });
  hero.say(FloatWord.DISPEL);
};
/**
 * Such codes hold a total of several values, of which a dispel takes its part; any other code is
 * cleared to 0.
 */
const isSigned = (code: number) => code <= LAST_ATTRIBUTE || code === CODE.BACK_HURT;

const dispelAtRandom: Order = (hero, arrival) => hero.dispelRandomly(isSameSide(hero, arrival), arrival.cfg);

const removeNamed: Order = (hero, { cfg }) => {
  for (const id of cfg.ids) hero.removeBuffsById(id);
};

const actAgain: Order = (hero, { cfg }) => {
  // Kept apart from followUpUsed, so this turn does not use up the one that canFollowUp allows.
  if (hero.extraActionTaken) return;
  hero.actNext();
  hero.effectValues[cfg.code] = 1;
  hero.extraActionTaken = true;
  hero.extraActionCount++;
};

/** The argument says which of the extra skills, from 1. */
const useExtraSkill: Order = (hero, { cfg }) => {
  // Refused while an earlier grant still stands in the effect value, or once number(2) turns have
  // been given.
  if (hero.effect(cfg.code) > 0 || hero.extraSkillActionCount >= cfg.number(2)) return;
  hero.actNext();
  hero.effectValues[cfg.code] = cfg.arg;
  hero.extraSkillActionCount++;
};

const castOneOf: Order = (hero, { cfg }) => {
  // A draw of 0.5 among three ids gives place 1, the second id. With no ids, slice below yields an
  // empty list rather than undefined.
  const place = Math.floor(hero.randomDraw('one of several buffs') * cfg.ids.length);
  hero.castBuffs(cfg.ids.slice(place, place + 1), hero, 'one of several buffs');
};

/** Two of its four buffs weaken the one, two strengthen the other by the same amount. */
const stealAttack: Order = (hero, { cfg, caster }) => {
  const [first = 0, second = 0, third = 0, fourth = 0] = cfg.ids;
  const share = (hero.battle.buffCfg(first)?.arg ?? 0) / RATE_BASE;
  // Reckoned before the target is weakened, which would shrink it. A negative arg in the first
  // buff makes it a gain: attack 2000 with arg -1000 gives the caster 200.
  const stolen = -hero.attr(ATT_P) * share;
  hero.addBuffById(first, 0, caster);
  hero.addBuffById(second, 0, caster);
  caster.addBuffById(third, stolen, caster);
  caster.addBuffById(fourth, stolen, caster);
};

const weakenByAttack: Order = (hero, { cfg, caster }) => {
  // An attack of 3000 with arg 500 gives -150.
  const amount = (-caster.attack * cfg.arg) / RATE_BASE;
  hero.addBuffById(cfg.number(2), amount, caster);
  hero.addBuffById(cfg.number(3), amount, caster);
};

const changeEnergy: Order = (hero, { cfg, caster }) => {
  // Without an energy skill the further buff is left out as well.
  if (!hero.energySkill) return;
  hero.gainEnergy(cfg.arg);
  hero.castBuffs([cfg.number(2)], caster, 'buff with energy');
};

export const orders = {
  dispel,
  dispelAtRandom,
  removeNamed,
  actAgain,
  useExtraSkill,
  castOneOf,
  stealAttack,
  weakenByAttack,
  changeEnergy,
};
