/** The bosses that players fight together: the one that comes at its hours, and the generals in the field. */
import { Family } from '#core/base/Family';
import { common, player } from '#core/features';
import { CarbonConst } from '#data/const/CarbonConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Seconds } from '#data/const/time';
import type { Reply } from '../Reply.ts';
import { BossData } from './BossData.ts';
import { type BossStatus, bossStatusAsSeen } from './bossStatusAsSeen.ts';

/** The player's own, on the screen. */
interface BossFight {
  readonly bossId: number;
  /** The damage that has been seen, and that of the whole fight. */
  readonly seen: () => number;
  readonly total: () => number;
  /** What the boss has left there. */
  readonly life: () => number;
}

const { SERVER_BOSS, WORLD_BOSS } = CarbonConst.BOSS_TYPE;
const { KILL_HERO, WORLD_BOSS: WORLD_BOSS_FEATURE } = SystemConst.FEATURE_ID;
const THERE = 1;
const DEAD = 2;

export class BossState extends Family {
  /** Nothing until the server has told them. */
  bossRecords: BossData[] | null = null;
  bossStatuses: readonly BossStatus[] = [];
  private fight: BossFight | null = null;
  /** From before that fight, so they count none of it. */
  private oldStatuses: readonly BossStatus[] = [];

  /** Fights with the world boss, and how often the player was heartened for them. */
  bossTimesLeft = 0;
  bossTimesBought = 0;
  bossInspireCount = 0;

  fieldBossTimesLeft = 0;
  /** The second when the next fight comes back. */
  fieldBossRefreshTime: Seconds = 0;
  /** A window lists the gains of the sweep through personal bosses itself. None does yet. */
  listsBossSweep = false;

  onBossList({ bosses, field, inspireCount, timesBought, timesLeft }: Reply<'SC_BOSS_INFO'>): void {
    this.bossRecords = bosses.map(record => {
      const boss = new BossData();
      boss.parseRecord(record);
      return boss;
    });
    this.onFieldBossInfo(field);
    this.bossTimesLeft = timesLeft;
    this.bossTimesBought = timesBought;
    this.bossInspireCount = inspireCount;
  }

  onBossStatus({ bosses }: Reply<'SC_BOSS_DAMAGE_RANK'>): void {
    this.bossStatuses = bosses;
    for (const status of bosses) this.bossRecords?.find(({ id }) => id === status.bossId)?.update(status);
  }

  onFieldBossInfo({ refreshTime, timesLeft }: Reply<'SC_BOSS_TIMES_RESET'>): void {
    this.fieldBossTimesLeft = timesLeft;
    this.fieldBossRefreshTime = refreshTime;
  }

  get worldBoss(): BossData | undefined {
    return this.bossRecords?.find(({ type }) => type === WORLD_BOSS);
  }

  /** Those that match the player's way so far. */
  get fieldBossList(): BossData[] {
    return this.bossRecords?.filter(boss => boss.type === SERVER_BOSS && boss.isListed()) ?? [];
  }

  /** `null` when it is over. */
  watchBossFight(fight: BossFight | null): void {
    this.fight = fight;
    this.oldStatuses = this.bossStatuses;
  }

  /** As the player has seen it: no window knows more of a fight than the screen has shown. */
  getBossStatus(bossId: number): BossStatus | undefined {
    const { bossStatuses, fight, oldStatuses } = this;
    const status = bossStatuses.find(one => one.bossId === bossId);
    if (!status || fight?.bossId !== bossId) return status;
    const counted = bossStatuses === oldStatuses ? 0 : fight.total();
    const { roleId, roleName: name } = player();
    const unseen = counted - fight.seen();
    return { ...bossStatusAsSeen(status, unseen, { name, roleId }), currentHp: fight.life() };
  }

  isBossEventActive(): boolean {
    return this.worldBoss?.state === THERE && common().isSystemOpen(WORLD_BOSS_FEATURE);
  }

  /** Of the bosses in the field. */
  hasMonsterRedDot(): boolean {
    if (this.fieldBossTimesLeft <= 0 || !common().isSystemOpen(KILL_HERO)) return false;
    return this.fieldBossList.some(boss => boss.state !== DEAD && boss.isUnlocked());
  }
}
