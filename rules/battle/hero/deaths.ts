/** What keeps a fighter from death, or brings it back. Each tells whether it has. */
import type { BattleHero } from '../BattleHero.ts';
import type { Buff } from '../Buff.ts';

type Rescue = (hero: BattleHero, buff: Buff) => boolean;

export const deaths = {
  save(hero, buff) {
    hero.saveFromDeath(buff);
    return true;
  },
  revive(hero, buff) {
    const returns = hero.checkCond(buff.cfg.cond) && hero.rollRevival(buff);
    if (returns) hero.reviveAtOnce(buff);
    return returns;
  },
  becomeGhost(hero, { type }) {
    const isFirst = hero.effect(type) === 0;
    if (isFirst) hero.becomeGhost();
    return isFirst;
  },
} satisfies Record<string, Rescue>;
