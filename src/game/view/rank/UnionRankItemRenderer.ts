/** A guild and its place among the others. */
import { union } from '#core/features';
import type { UnionBaseData } from '#game/model/union/UnionBaseData';
import { type RankRecord, RankRow } from '../common/rows/RankRow.ts';
import { flagImage } from '../union/looks.ts';

/**
 * Turns a guild into the record that RankRow draws, with its flag, its level and experience as the
 * note, and its members as the value.
 */
export class UnionRankItemRenderer extends RankRow<UnionBaseData> {
  protected describe(guild: UnionBaseData): RankRecord {
    const { id, rank, name, level, exp, flagImageId, memberCount, maxMembers } = guild;
    // The value is members against places: 18 of 30 shows as 18/30.
    return {
      rank,
      name,
      flag: flagImage(flagImageId),
      note: `${level}级　经验 ${exp}`,
      value: `${memberCount}/${maxMembers}`,
      isOwn: union().isOwnUnion(id),
    };
  }
}
