/** A rank in the arena; without one, the player stands beyond the last that is paid. */
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';

export const ownRankText = (rank: number): string =>
  rank > 0 ? String(rank) : ConfigUtil.maxRewardRank() + getText('CARBON_ARENA_RANK_WAI');
