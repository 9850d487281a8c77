/** A boss that all players of a server share: what the tables say of it at its level, and how it stands. */
import { BaseClass } from '#core/base/BaseClass';
import { carbon, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { HeroConst } from '#data/const/HeroConst';
import { type Milliseconds, SECOND } from '#data/const/time';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import type { Reply } from '../Reply.ts';

type BossRecord = Reply<'SC_BOSS_INFO'>['bosses'][number];

const PLAIN_MAP = 1001;
const UNKNOWN_HP = 100;

/** Kinds of rules. */
const [LEVEL, STAGE] = [1, 2];

export class BossData extends BaseClass {
  id = 0;
  level = 0;
  /** Until it comes back. */
  remainSeconds = 0;
  /** Of the world boss: 0 away, 1 there, 2 beaten. In the field: 0 unhurt, 1 fought, 2 dead. */
  state = 0;
  /** One of `CarbonConst.BOSS_TYPE`. */
  type = 0;
  /** A row of the monster table. */
  bossId = 0;
  config: RowOf<'BOSS_FIG'> | null = null;
  /** For each fight. */
  rewards: readonly ItemCount[] = [];
  mapId = PLAIN_MAP;
  maxHp = UNKNOWN_HP;
  /** By the server's time. */
  respawnTime: Milliseconds = 0;

  override parseRecord(record: BossRecord): void {
    this.id = record.id;
    this.takeState(record);
    this.config = ConfigUtil.getRow('BOSS_FIG', this.id) ?? null;
    if (!this.config) return;
    this.type = this.config.kind;
    this.bossId = this.config.monster ?? 0;
    const row = this.levelRow();
    if (!row) return;
    this.rewards = ConfigUtil.getRewardList(row.rewardId);
    this.mapId = row.mapId;
    this.maxHp = this.battleMaxHp(row.battleId);
  }

  /** Takes what the server says later of the same boss. */
  update(record: Omit<BossRecord, 'id'>): void {
    this.takeState(record);
    const row = this.levelRow();
    if (row) this.maxHp = this.battleMaxHp(row.battleId);
  }

  private takeState({ level, remainSeconds, state }: Omit<BossRecord, 'id'>): void {
    this.level = level;
    this.remainSeconds = remainSeconds;
    this.state = state;
    const now = Util.serverNow();
    this.respawnTime = now - (now % SECOND) + SECOND * remainSeconds;
  }

  private levelRow(): RowOf<'BOSS_LEV_FIG'> | undefined {
    return ConfigUtil.getRow('BOSS_LEV_FIG', `${this.id}_${this.level}`);
  }

  /** Of whoever leads the group. */
  battleMaxHp(battleId: number): number {
    const { attrs = [] } = ConfigUtil.getGroupBossRow(battleId) ?? {};
    return attrs.find(([attr]) => attr === HeroConst.ATTR.HP)?.[1] ?? 1;
  }

  isUnlocked(): boolean {
    const [rule] = this.config?.unlockRule ?? [];
    if (!rule) return false;
    const [kind, from, to = Number.POSITIVE_INFINITY] = rule;
    if (kind === LEVEL) return from <= player().level && player().level <= to;
    return kind === STAGE && carbon().getCurrentStageId() > from;
  }

  /** Whether the list shows it. */
  isListed(): boolean {
    const [kind, from, to = Number.POSITIVE_INFINITY] = this.config?.listRule ?? [0, 0];
    const counted = { [LEVEL]: player().level, [STAGE]: carbon().getCurrentStageId() }[kind];
    return counted !== undefined && from <= counted && counted <= to;
  }
}
