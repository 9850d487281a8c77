/*
 * Builds example arguments for opening the mini game windows: a table level supplies hero keys,
 * these become a team, and both go into args.
 */
import type { WindowArguments } from '#core/GameViewer';
import { tables } from '#data/tables/miniGame/miniGames';

const level = {
  ...(tables.MINIGAME_1_MAP_FIG[4] as (typeof tables.MINIGAME_1_MAP_FIG)[number]),
  passed: false,
  locked: false,
};
/**
 * Takes at most five heroes, in the level's own order.
 */
const team = level.heroes
  .slice(0, 5)
  .map(key => tables.MINIGAME_1_HERO_FIG[key] as (typeof tables.MINIGAME_1_HERO_FIG)[number]);

/**
 * satisfies checks the entries against WindowArguments yet keeps their narrower types.
 */
export const args = {
  MINI_GAME_RESULT: [
    true,
    [
      [1001, 10],
      [1002, 1000],
    ],
    5,
  ],
  MINI_GAME_BOSS_BATTLE: [level, team],
  MINI_GAME_BOSS_HERO_INFO: [team[0]],
  MINI_GAME_BOSS_PREPARE: [level],
  MINI_GAME_4_SELECT: [52_011],
  MINI_GAME_GUAJI_HERO_SELECT: [52_011],
  MINI_GAME_GUAJI_RESULT: [
    true,
    [
      [1001, 10],
      [1002, 1000],
    ],
  ],
  MINI_GAME_LENGTH_RESULT: [true],
  MINI_GAME_TOWER_RESULT: [true, 24],
  MINI_GAME_TOWER_SELECT: [52_011],
} satisfies WindowArguments;
