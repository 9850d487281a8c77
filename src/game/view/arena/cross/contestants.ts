/** What lists tell of players of the contest. */
import { getText } from '#core/getText';
import type { CrossMatchData } from '#game/model/arena/records';
import type { HeadLook } from '../../common/rows/people.ts';

/**
 * Translates the record's field names to those that the rows expect. Only figureClass keeps its
 * own.
 */
export const headOf = ({ figureClass, figureKind, headFrame, headId }: CrossMatchData): HeadLook => ({
  face: headId,
  frame: headFrame,
  kind: figureKind,
  figureClass,
});

/** Victories and defeats. */
export const recordText = ({ countA: wins, countB: losses }: CrossMatchData): string => {
  // The text after the first number makes the whole sum a string, so 3 and 1 are joined and not
  // added.
  return wins + getText('ARENA_CROSS_SERVER_RANK_DES1') + losses + getText('ARENA_CROSS_SERVER_RANK_DES2');
};
