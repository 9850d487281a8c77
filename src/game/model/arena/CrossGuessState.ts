/** The player's guesses at how the contest across the servers ends. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { tell } from '#core/news';
import type { Reply } from '../Reply.ts';
import type { CrossGuessData } from './records.ts';

export class CrossGuessState extends Family {
  guessRecord: Reply<'SC_CROSS_MATCHGUESSINFO'> | null = null;
  myGuesses: readonly CrossGuessData[] = [];
  /** Question to the role that the player has picked, before it is bet on. */
  guessPlayerChoice: Partial<Record<number, number>> = {};

  setGuessInfo(record: Reply<'SC_CROSS_MATCHGUESSINFO'>): void {
    this.guessRecord = record;
    this.myGuesses = record.guesses;
  }

  setGuessPlayerChoice(role: number, question: number): void {
    this.guessPlayerChoice[question] = role;
    tell(MessageConst.CROSS_GUESS_DATA);
  }
}
