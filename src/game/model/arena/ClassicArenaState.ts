/** The arena of the player's own server. */
import { Family } from '#core/base/Family';
import type { Gain } from '../package/gainRoutes.ts';

export class ClassicArenaState extends Family {
  /** 0 for unranked. */
  arenaRank = 0;
  /** Of the last rise, until the player has seen it: the rank before, and what it brought. */
  rankBeforeUp = 0;
  rankUpRewards: readonly Gain[] | null = null;
}
