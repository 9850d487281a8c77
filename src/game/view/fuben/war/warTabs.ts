/** The boards of the war across the servers: one for players, one for their camps. */
import { carbon, player } from '#core/features';

export const WAR_TABS = [
  { text: '个人', type: 1 },
  { text: '阵营', type: 2 },
] as const;
export type WarBoard = (typeof WAR_TABS)[number]['type'];

/** 0 for whoever has none yet. */
export function ownWarRank(board: WarBoard): number {
  const model = carbon();
  return board === 1 ? model.crossWarRankOf(player().roleId) : model.crossWarLevelValue(model.crossWarLevel);
}
