/** A guild on the list that members look at. */
import { union } from '#core/features';
import type { UnionBaseData } from '#game/model/union/UnionBaseData';
import { type RankRecord, RankRow } from '../common/rows/RankRow.ts';
import { fullUnionName } from './looks.ts';

/**
 * Turns a guild into the record that `RankRow` shows: level and captain make up the note, the
 * members the value, such as 18/30, and `isOwn` marks the player's own guild.
 */
export class UnionListItemRenderer extends RankRow<UnionBaseData> {
  protected describe(guild: UnionBaseData): RankRecord {
    const { id, rank, level, captainName, memberCount, maxMembers } = guild;
    return {
      rank,
      name: fullUnionName(guild),
      note: `${level}级　盟主 ${captainName}`,
      value: `${memberCount}/${maxMembers}`,
      isOwn: union().isOwnUnion(id),
    };
  }
}
