/** A place on the board of a map of the line-up tower. */
import type { Reply } from '#game/model/Reply';
import { openProfile } from '#game/view/common/parts/openProfile';
import { type RankRecord, RankRow } from '../../common/rows/RankRow.ts';

/**
 * Turns a place on the board into the record that RankRow draws, and opens the player's profile
 * when the row is chosen. rank and isOwn are added to the reply's entry by the view.
 */
export type LineupPlace = Reply<'SC_LINEUP_TOWER_RANK_INFO'>['list'][number] & {
  readonly rank: number;
  readonly isOwn?: boolean;
};

export const passedText = (levels: number): string => `${levels}阵`;

export class LineupTowerRankItemRender extends RankRow<LineupPlace> {
  protected describe({ figureClass, figureKind: kind, headId: face, ...place }: LineupPlace): RankRecord {
    const { isOwn = false, name, rank, value } = place;
    // Only the player's own row carries the unit: 12 levels read 12阵 there and 12 elsewhere.
    return {
      rank,
      name,
      value: isOwn ? passedText(value) : `${value}`,
      isOwn,
      head: { face, kind, figureClass },
    };
  }

  protected override choose({ roleId }: LineupPlace): void {
    openProfile(roleId);
  }
}
