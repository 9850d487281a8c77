/** A rank in the arena; without one, the player stands beyond the last that is paid. */
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';

export const ownRankText = (rank: number): string =>
  rank > 0 ? String(rank) : ConfigUtil.maxRewardRank() + GameGlobal.language.getText('CARBON_ARENA_RANK_WAI');
