/** A player on one of the boards of the invasion. */

import type { Reply } from '#game/model/Reply';
import { openProfile } from '#game/view/common/parts/openProfile';
import { type RankRecord, RankRow } from '#game/view/common/rows/RankRow';
import { centreName } from './centres.ts';

/**
 * Draws a player's row on a rank board and opens his profile when it is chosen. The record is the
 * server's entry with a rank added and a value that may also be text, so that a figure that is not
 * known can be shown as a sign.
 */
export type AlienRank = Omit<Reply<'SC_ALIEN_CROSS_RANK'>['players'][number], 'value'> & {
  readonly rank: number;
  readonly value: number | string;
  readonly isOwn?: boolean;
};

/**
 * Takes the place of the centre's name when centreName finds none.
 */
const NO_CENTRE = '未知位面';

export class AlienRankRender extends RankRow<AlienRank> {
  protected describe(entry: AlienRank): RankRecord {
    const { centreId, figureClass, figureKind, headFrame, headId, isOwn = false, name, rank, value } = entry;
    return {
      isOwn,
      name,
      rank,
      value,
      note: centreName(centreId) || NO_CENTRE,
      head: { face: headId, kind: figureKind, figureClass, frame: headFrame },
    };
  }

  protected override choose({ roleId, serverId }: AlienRank): void {
    // The server id goes along with the role id, as the player may belong to another server.
    openProfile(roleId, serverId);
  }
}
