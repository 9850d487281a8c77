/** What the fighters of a side have done, for the window that compares both sides. */
import { BattleConst } from '#data/const/BattleConst';
import type { BattleHero } from './BattleHero.ts';

const { DAMAGE, INJURED, CURE } = BattleConst.STAT_KIND;

export interface SideStatistics {
  heros: FighterStatistics[];
  max_atk: number;
  /** Place in the list of whoever has dealt the most damage. */
  mvp: number;
  totalDamage: number;
  totalInjured: number;
  totalCure: number;
  /** Of the battle: 0 for a victory of the own side. */
  result: number;
}

interface FighterStatistics {
  /** Place in the list, from 0. */
  pos: number;
  id: number;
  damage: number;
  injured: number;
  cure: number;
  die: boolean;
  star: number;
}

/** In points of the life that players know from their heroes. */
export function sideStatistics(
  fighters: readonly BattleHero[],
  result: number,
  lifeShare: number,
): SideStatistics {
  const heros = fighters.map((hero, pos) => ({
    pos,
    id: hero.configId,
    die: hero.dead,
    star: hero.star,
    damage: hero.getStat(DAMAGE) / lifeShare,
    injured: hero.getStat(INJURED) / lifeShare,
    cure: hero.getStat(CURE) / lifeShare,
  }));
  const total = (count: 'damage' | 'injured' | 'cure') => heros.reduce((sum, hero) => sum + hero[count], 0);
  const most = Math.max(0, ...heros.map(({ damage }) => damage));
  return {
    heros,
    max_atk: most,
    mvp: most > 0 ? heros.findIndex(({ damage }) => damage === most) : 0,
    totalDamage: total('damage'),
    totalInjured: total('injured'),
    totalCure: total('cure'),
    result,
  };
}
