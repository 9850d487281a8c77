/** What the arenas' windows show of players and their games. Those of the contest have their server before their names. */
import type { Reply } from '../Reply.ts';

/** Somebody to fight in the sky arena. */
export type ArenaOpponentData = Reply<'SC_ARENA_PANELINFO'>['opponents'][number];

/** The holder of a seat in the first stage. */
export type CrossTestMatchData = Reply<'SC_CROSS_TESTMATCHPANEL'>['players'][number];

/** One game; its left player has won it. */
export type CrossBtlResultInfoData = CrossMatchLogData['entries'][number];
export type CrossMatchLogData = Reply<'SC_CROSS_BTLRESULTMSG'>;

export type CrossGuessData = Reply<'SC_CROSS_MATCHGUESSINFO'>['guesses'][number];

/** Somebody in a group, in a bracket or on a list of ranks. */
export interface CrossMatchData extends Readonly<Contestant> {
  /** Of whoever has lost a pair of the bracket: to whom, in which round, and its games. */
  beatenBy?: number;
  outRound?: number;
  pairResults?: readonly PairResult[];
}
type Contestant = Reply<'SC_CROSS_FINALMATCHPANEL'>['players'][number];

/** A game of a pair, seen from the pair's own left and right. */
export interface PairResult {
  /** Of the game to watch; empty for none. */
  readonly vadioId: string;
  readonly leftId: number;
  readonly rightId: number;
  readonly left: string;
  readonly right: string;
  /** The pair's left player has won it. */
  readonly isWin: boolean;
  readonly round: number;
  /** The number of the game within its pair. */
  readonly times: number;
  readonly leftData?: CrossMatchData | undefined;
  readonly rightData?: CrossMatchData | undefined;
}
