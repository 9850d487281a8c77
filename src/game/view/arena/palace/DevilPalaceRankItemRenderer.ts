/** A place on a ranking of the palace of silence, with the points that were made. */

import { farName } from '#data/const/farName';
import type { Reply } from '#game/model/Reply';
import { type RankRecord, RankRow } from '#game/view/common/rows/RankRow';

export type PalaceRanking = Reply<'SC_PALACE_RANK_INFO'>;
export type PalaceRank = PalaceRanking['entries'][number] & { readonly isOwn?: boolean };

export class DevilPalaceRankItemRenderer extends RankRow<PalaceRank> {
  protected describe(entry: PalaceRank): RankRecord {
    const { isOwn = false, note, rank, value } = entry;
    return { rank, place: `第${rank}名`, note, isOwn, name: farName(entry), value: `积分 ${value}` };
  }
}
