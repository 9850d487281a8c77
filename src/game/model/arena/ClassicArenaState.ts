/** The arena of the player's own server. */
import { Family } from '#core/base/Family';
import { common } from '#core/features';
import { SystemConst } from '#data/const/SystemConst';
import type { Gain } from '../package/gainRoutes.ts';
import type { Reply } from '../Reply.ts';

type ArenaInfo = Reply<'SC_CARBON_ARENA_DATA'>;
export type LadderEntry = ArenaInfo['ladder'][number];

/** While nobody is known to stand on the ladder. */
const LAST_RANK = 1000;

export class ClassicArenaState extends Family {
  /** 0 for unranked. */
  arenaRank = 0;
  arenaChallengesLeft = 0;
  arenaBoughtTimes = 0;
  /** Those around the player, the best first. */
  arenaLadder: readonly LadderEntry[] = [];
  /** Of the last one on it. */
  arenaLastTierRank = LAST_RANK;
  /** Whom the player has challenged last, if that one is to be crushed. */
  crushedRival = 0;
  /** The rank that was paid last; 0 for unranked. */
  arenaRewardInfo = 0;
  /** Of the last rise, until the player has seen it: the rank before, and what it brought. */
  rankBeforeUp = 0;
  rankUpRewards: readonly Gain[] | null = null;

  setArenaInfo({ rank, challengesLeft, boughtTimes, ladder, paidRank }: ArenaInfo): void {
    this.arenaRank = rank;
    this.arenaChallengesLeft = challengesLeft;
    this.arenaBoughtTimes = boughtTimes;
    this.arenaRewardInfo = paidRank;
    this.arenaLadder = ladder.sort((a, b) => a.rank - b.rank);
    this.arenaLastTierRank = ladder.at(-1)?.rank ?? LAST_RANK;
  }

  hasArenaChallenges(): boolean {
    return this.arenaChallengesLeft > 0 && common().isSystemOpen(SystemConst.FEATURE_ID.ARENA);
  }
}
