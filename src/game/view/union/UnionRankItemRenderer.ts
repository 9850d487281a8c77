/** A guild and its place among the others. */
import { union } from '#core/features';
import type { UnionBaseData } from '#game/model/union/UnionBaseData';
import { type RankRecord, RankRow } from '../common/rows/RankRow.ts';

/**
 * Fills a `RankRow` much as `UnionListItemRenderer` does, but takes the bare `name` and puts the
 * experience in the note where that one has the captain.
 */
export class UnionRankItemRenderer extends RankRow<UnionBaseData> {
  protected describe({ id, rank, name, level, exp, memberCount, maxMembers }: UnionBaseData): RankRecord {
    const members = `${memberCount}/${maxMembers}`;
    return { rank, name, note: `${level}级　经验 ${exp}`, value: members, isOwn: union().isOwnUnion(id) };
  }
}
