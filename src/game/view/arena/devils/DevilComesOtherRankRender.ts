/** A player of one side, and what he has done to the devils. */
import { Util } from '#core/utils/Util';
import type { Reply } from '#game/model/Reply';
import { openProfile } from '#game/view/common/parts/openProfile';
import { type RankRecord, RankRow } from '#game/view/common/rows/RankRow';

/**
 * The server's entry has no rank of its own here: the board adds it from the place in the list.
 * The mark for the own row is set by the board too.
 */
export type DevilRank = Reply<'SC_DEVIL_COMES_RANK'>['players'][number] & {
  readonly rank: number;
  readonly isOwn?: boolean;
};

export class DevilComesOtherRankRender extends RankRow<DevilRank> {
  /**
   * The four fields of the looks are gathered by the rest pattern and become the head of the row.
   */
  protected describe({ isOwn = false, name, rank, serverId, value, ...looks }: DevilRank): RankRecord {
    const { figureClass, figureKind, headFrame, headId } = looks;
    return {
      isOwn,
      name,
      rank,
      note: `${serverId}服`,
      value: Util.formatDecimalUnits(value),
      head: { face: headId, kind: figureKind, figureClass, frame: headFrame },
    };
  }

  /**
   * The role is passed together with its server, as the board names a server for each player.
   */
  protected override choose({ roleId, serverId }: DevilRank): void {
    openProfile(roleId, serverId);
  }
}
