/** The sky arena. */
import { Family } from '#core/base/Family';
import type { Reply } from '../Reply.ts';
import type { ArenaOpponentData } from './records.ts';

export class SkyArenaState extends Family {
  /** A row of the military ranks; 0 before the first fight. */
  skyRank = 0;
  skyPoints = 0;
  skySubLevel = 0;
  /** Today. */
  skyChallengesLeft = 0;
  skyBoughtTimes = 0;
  skyOpponents: readonly ArenaOpponentData[] = [];
  /** The rank that the player has seen last; 0 before the first fight since the game began. */
  skyPreviousRank = 0;

  setSkyArenaInfo(info: Reply<'SC_ARENA_PANELINFO'>): void {
    this.skyRank = info.rank;
    this.skyPoints = info.points;
    this.skySubLevel = info.subLevel;
    this.skyChallengesLeft = info.challengesLeft;
    this.skyBoughtTimes = info.boughtTimes;
    this.skyOpponents = info.opponents;
  }

  /** From now on, only higher ranks are news. */
  rememberSkyRank(): void {
    if (this.skyRank && this.skySubLevel) this.skyPreviousRank = this.skyRank;
  }

  hasSkyChallenges(): boolean {
    return this.skyChallengesLeft > 0;
  }
}
