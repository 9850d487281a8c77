/** The levels of the boss game, by how far the player has come. */

import { miniGames } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { RowOf } from '#data/tables/Tables';

export const GAME = MiniGameConst.MODE.BOSS;

export type BossHero = RowOf<'MINIGAME_1_HERO_FIG'>;
export type BossLevel = RowOf<'MINIGAME_1_MAP_FIG'> & {
  readonly passed: boolean;
  readonly locked: boolean;
};

/** The lowest first. One beyond the highest that was won is open. */
export function bossLevels(): BossLevel[] {
  const best = miniGames().serverValue(GAME);
  return Object.values(ConfigUtil.getTable('MINIGAME_1_MAP_FIG') ?? {})
    .filter(({ game }) => game === GAME)
    .map(row => ({ ...row, passed: row.level <= best, locked: row.level > best + 1 }))
    .sort((a, b) => a.level - b.level);
}

export const heroesOf = ({ heroes }: BossLevel): BossHero[] =>
  heroes.flatMap(key => {
    const hero = ConfigUtil.getRow('MINIGAME_1_HERO_FIG', key);
    return hero?.game === GAME ? [hero] : [];
  });

/** Heroes that fight on a level at most. */
export const MOST_HEROES = 5;

/** Whom the level calls for. */
export const adviceFor = ({ hints: [nature, remedy] }: BossLevel): string => `${nature}之敌，宜选${remedy}`;
