/** What buffs without a duration do as they arrive. */
import { BattleConst } from '#data/const/BattleConst';
import type { BattleHero } from '../BattleHero.ts';
import { CODE } from '../effectCodes.ts';
import { FloatSign } from '../floatTexts.ts';
import type { Arrival } from './receiving.ts';

/**
 * Each Instant works out an amount from the arrival and applies it to the hero in one go, without
 * a Buff being made for it. takeBuff in receiving.ts calls them for buffs whose time is 0, once
 * rebound and immunity have been ruled out.
 */
const { RATE_BASE } = BattleConst;

export type Instant = (hero: BattleHero, arrival: Arrival) => void;

const heal: Instant = (hero, { cfg, base, caster, bonus, healBonus }) => {
  // A base of 2000 with arg 5000, bonus 0.1 and healBonus 0.2 heals 2000 * 0.6 * 1.2 = 1440.
  let amount = Math.floor(base * (cfg.arg / RATE_BASE + bonus) * Math.max(0, 1 + healBonus));
  if (caster.effect(CODE.DOUBLE_HIT) === 3) amount = Math.floor(amount * 0.5);
  const received = hero.effect(CODE.CURE_ADD);
  // Any change to received healing leaves at least 1, even one of -10000.
  if (received !== 0) amount = Math.floor(Math.max(1, amount * (1 + received / RATE_BASE)));
  if (amount < 0) {
    hero.loseHp(-amount, caster, FloatSign.DAMAGE);
    return;
  }
  hero.heal(amount, caster, FloatSign.HEAL);
  if (caster.effect(CODE.TREAT_TIME) !== 1) return;
  for (const buff of caster.buffsOfType(CODE.TREAT_TIME))
    hero.castBuffs(buff.cfg.ids, hero, 'buff with healing', amount);
};

/** Damage past armour and luck, for opponents only. */
const hurt =
  (amountOf: (hero: BattleHero, arrival: Arrival) => number): Instant =>
  (hero, arrival) => {
    if (hero.isEnemy !== arrival.caster.isEnemy)
      hero.sufferDirectly(amountOf(hero, arrival), arrival.caster, FloatSign.DAMAGE);
  };

const ofHealth = hurt((hero, { cfg }) =>
  Math.floor(((cfg.arg === 1 ? hero.maxHp : hero.hp) * cfg.number(2)) / RATE_BASE),
);
/**
 * The lost health is the caster's: attack 1000 at arg 5000 and 2000 lost at 1000 make 500 + 200 =
 * 700.
 */
const ofLostHealth = hurt(
  (_hero, { cfg, caster }) =>
    (caster.attack * cfg.arg + (caster.maxHp - caster.hp) * cfg.number(2)) / RATE_BASE,
);

const onMarked: Instant = (hero, { cfg, caster }) => {
  const marks = cfg.rest(2);
  // One mark is enough and more add nothing; unlike in hurt, no side is checked.
  if (hero.buffs.some(({ id }) => marks.includes(id)))
    hero.sufferDirectly((caster.attack * cfg.arg) / RATE_BASE, caster, FloatSign.DAMAGE);
};

export const instant = {
  heal,
  gainEnergy: (hero, { cfg }) => hero.gainEnergy(cfg.arg),
  hurtByHealth: ofHealth,
  hurtByLostHealth: ofLostHealth,
  hurtMarked: onMarked,
} satisfies Record<string, Instant>;
