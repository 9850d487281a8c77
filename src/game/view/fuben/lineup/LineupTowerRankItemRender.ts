/** A place on the board of a map of the line-up tower. */
import { GameGlobal } from '#core/GameGlobal';
import type { Reply } from '#game/model/Reply';
import { type RankRecord, RankRow } from '../../common/rows/RankRow.ts';

export type LineupPlace = Reply<'SC_LINEUP_TOWER_RANK_INFO'>['list'][number] & {
  readonly rank: number;
  readonly isOwn?: boolean;
};

export const passedText = (levels: number): string => `${levels}阵`;

export class LineupTowerRankItemRender extends RankRow<LineupPlace> {
  protected describe({ rank, name, value, headId: face, isOwn = false }: LineupPlace): RankRecord {
    return { rank, name, value: passedText(value), isOwn, head: { face, kind: 1, figureClass: 1 } };
  }

  protected override choose({ roleId }: LineupPlace): void {
    GameGlobal.viewer.open('PERSONAL_NEW_VIEW', roleId, false, 0);
  }
}
