/** The rogue-like run. */
import { Family } from '#core/base/Family';

export class RogueState extends Family {
  /** Coins, blessings and talent points of the run, and the points of its leaderboard. */
  rogueCoin = 0;
  dungeonCurrencyA = 0;
  dungeonCurrencyB = 0;
  dungeonCurrencyC = 0;
}
