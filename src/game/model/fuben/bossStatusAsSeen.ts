/** How a boss that many fight stands for somebody who fights it now. */
import type { Reply } from '../Reply.ts';

export type BossStatus = Reply<'SC_BOSS_DAMAGE_RANK'>['bosses'][number];

/**
 * The server has decided the player's fight and counts all of it. Until the screen has shown the rest, the player has done so much
 * less.
 */
export function bossStatusAsSeen(
  status: BossStatus,
  unseen: number,
  { name, roleId }: { name: string; roleId: number },
): BossStatus {
  const damage = Math.max(0, status.ownEntry.damage - unseen);
  const own = { rank: 0, playerId: roleId, name, damage };
  const rankList = [...status.rankList.filter(({ playerId }) => playerId !== roleId), own]
    .filter(entry => entry.damage > 0)
    .sort((one, next) => next.damage - one.damage)
    .map((entry, i) => ({ ...entry, rank: i + 1 }));
  const place = rankList.find(({ playerId }) => playerId === roleId)?.rank ?? 0;
  // Behind those that the list tells of, the place is at least the one that the fight will bring.
  const rank = damage > 0 ? Math.max(place, status.ownEntry.rank) : 0;
  return { ...status, rankList, ownEntry: { rank, damage } };
}
