/** Fills the lists of the windows that show a ranking of the palace of silence. */
import { login, player, union } from '#core/features';
import type { Group, List } from '#engine';
import type { PalaceRank, PalaceRanking } from './DevilPalaceRankItemRenderer.ts';

interface Lists {
  readonly rankList: List;
  readonly ownList: List;
  readonly emptyGrp: Group;
}

/** Without a ranking, which is still on its way, they are empty. */
export function showRanking({ emptyGrp, ownList, rankList }: Lists, ranking: PalaceRanking | null): void {
  rankList.items = ranking?.entries ?? [];
  emptyGrp.visible = ranking?.entries.length === 0;
  const own: PalaceRank = {
    rank: ranking?.ownRank ?? 0,
    value: ranking?.ownValue ?? 0,
    isOwn: true,
    name: player().roleName,
    serverId: login().getServerId() ?? 0,
    note: (player().unionId > 0 && union().ownUnion?.name) || '',
  };
  ownList.items = ranking ? [own] : [];
}
