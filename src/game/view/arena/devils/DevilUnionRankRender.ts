/** A guild, and what its members have done to the devils on all sides. */
import { Util } from '#core/utils/Util';
import type { Reply } from '#game/model/Reply';
import { type RankRecord, RankRow } from '#game/view/common/rows/RankRow';
import { flagImage } from '#game/view/union/looks';

/**
 * The rank is added from the place in the list. The player's own row is made by the window and may
 * carry an empty name.
 */
export type DevilGuildRank = Reply<'SC_DEVIL_COMES_RANK'>['guilds'][number] & {
  readonly rank: number;
  readonly isOwn?: boolean;
};

const NO_GUILD = '未加入仙盟';

export class DevilUnionRankRender extends RankRow<DevilGuildRank> {
  /**
   * An empty name means no guild: the row then shows the fixed words and has no flag, since
   * spreading an empty string adds no field.
   */
  protected describe({ flagId, isOwn = false, name, rank, serverId, value }: DevilGuildRank): RankRecord {
    return {
      isOwn,
      rank,
      name: name || NO_GUILD,
      note: `${serverId}服`,
      value: Util.formatDecimalUnits(value),
      ...(name && { flag: flagImage(flagId) }),
    };
  }
}
