/** How the sky arena shows military ranks. */

import { player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ArtConst } from '#data/const/ArtConst';
import type { RowOf } from '#data/tables/Tables';

export const militaryRow = (rank: number): RowOf<'ARENA_FIG'> | undefined =>
  ConfigUtil.getRow('ARENA_FIG', rank) ?? undefined;

/** In the form that fits the player, also for others. */
export const militaryTitle = (rank: number): string =>
  militaryRow(rank)?.[player().figureKind === 1 ? 'name' : 'name2'] ?? '';

export const militarySign = (rank: number): string => {
  const icon = militaryRow(rank)?.icon;
  return icon ? `military_${icon}${ArtConst.IMAGE}` : '';
};
