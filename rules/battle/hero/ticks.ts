/** What buffs do with every step and every round. */
import type { BattleHero } from '../BattleHero.ts';
import type { Buff } from '../Buff.ts';
import { FloatSign } from '../floatTexts.ts';

type Tick = (hero: BattleHero, buff: Buff) => void;

/** The look of numbers that rise as a fighter recovers. */
const RECOVERING = { skillEffect: 'heal' };

export const ticks = {
  sufferWound: (hero, buff) => hero.sufferWound(buff),
  // Fractions are dropped, and the fighter itself is passed along, not the buff's caster.
  heal: (hero, buff) => hero.heal(Math.floor(buff.tick()), hero, FloatSign.HEAL, RECOVERING),
  gainEnergy: (hero, buff) => hero.gainEnergy(buff.tick()),
  // A missing caster counts like a fallen one, but neither matters until the buff is due.
  endWithCaster(_hero, buff) {
    if (buff.isDue && (!buff.caster || buff.caster.dead)) buff.end();
  },
  // The first id is left out of the cast. Without an opponent the fighter itself stands in.
  castByTime(hero, buff) {
    if (buff.tick() === 1) hero.castBuffs(buff.cfg.ids.slice(1), hero.opponent ?? hero, 'buff by time');
  },

  castEachRound: (hero, { cfg }) => hero.castBuffs(cfg.ids, hero.opponent, 'buff of each round'),
  castInRound(hero, { cfg }) {
    if (cfg.arg === hero.battle.round) hero.castBuffs(cfg.list(2), hero.opponent, 'buff of this round');
  },
  // At a count of 0 nothing starts. From 1, with a first id of 2, calls make it 2, then 3, which
  // revives for certain.
  returnAsGhost(hero, buff) {
    if (hero.effect(buff.type) > 0) hero.returnAsGhost(buff);
  },
} satisfies Record<string, Tick>;
