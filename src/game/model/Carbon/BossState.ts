/** The bosses that players fight together. */
import { Family } from '#core/base/Family';
import type { Reply } from '../Reply.ts';

export type BossStatus = Reply<'SC_BOSS_DAMAGE_RANK'>['bosses'][number];

export class BossState extends Family {
  /** There are no records of them yet. */
  bossRecords: object[] | null = null;
  bossStatuses: readonly BossStatus[] = [];
  bossTimesLeft = 0;
  bossInspireCount = 0;
  bossTimesBought = 0;
  /** A window lists the gains of the sweep through personal bosses. */
  forwardGainsA = false;

  getBossStatus(bossId: number): BossStatus | undefined {
    return this.bossStatuses.find(status => status.bossId === bossId);
  }

  isBossEventActive(): boolean {
    return false;
  }

  /** Of the bosses in the field. */
  hasMonsterRedDot(): boolean {
    return false;
  }

  // ---- the player has reached another level

  rebuildBossLists(): void {}

  filterUnlockedBosses(): void {}
}
