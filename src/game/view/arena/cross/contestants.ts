/** What lists tell of players of the contest. */
import { GameGlobal } from '#core/GameGlobal';
import type { CrossMatchData } from '#game/model/arena/records';
import type { HeadLook } from '../../common/rows/people.ts';

export const headOf = ({ figureClass, figureKind, headFrame, headId }: CrossMatchData): HeadLook => ({
  face: headId,
  frame: headFrame,
  kind: figureKind,
  figureClass,
});

/** Victories and defeats. */
export const recordText = ({ losses, wins }: CrossMatchData): string => {
  const { language } = GameGlobal;
  return (
    wins +
    language.getText('ARENA_CROSS_SERVER_RANK_DES1') +
    losses +
    language.getText('ARENA_CROSS_SERVER_RANK_DES2')
  );
};
