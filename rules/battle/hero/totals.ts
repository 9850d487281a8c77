/** How the buffs of one effect on a fighter add up. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { BattleHero } from '../BattleHero.ts';
import type { Buff } from '../Buff.ts';

const { RATE_BASE } = BattleConst;
const { ATTR } = HeroConst;

export type Total = (hero: BattleHero, buff: Buff) => void;

export const none: Total = () => {};
/** Whatever has set it looks after it, and it outlives the step. */
export const kept: Total = () => {};
export const sum: Total = (hero, { type, value }) => {
  hero.effectValues[type] = hero.effect(type) + value;
};
export const last: Total = (hero, { type, value }) => {
  hero.effectValues[type] = value;
};
export const flag: Total = (hero, { type }) => {
  hero.effectValues[type] = 1;
};
/** It outlives the step as well. 1 is ready, which each round makes it; hits and turns go on from there. */
export const state: Total = (hero, { type }) => {
  if (hero.battle.newRound) hero.effectValues[type] = 1;
};
export const healingBonus: Total = (hero, { value }) => {
  hero.effectValues[ATTR.CURE_ADD] = hero.effect(ATTR.CURE_ADD) + value;
};
export const shareOfHealth: Total = (hero, buff) => {
  buff.value = (buff.cfg.arg / RATE_BASE) * hero.maxHp;
  sum(hero, buff);
};
export const sumOfArguments: Total = (hero, buff) => {
  buff.value = buff.cfg.arg;
  sum(hero, buff);
};
