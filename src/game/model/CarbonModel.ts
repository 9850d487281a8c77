/** How far the player has come in the campaign and in the dungeons. */
import { BaseModel } from '#core/base/BaseModel';
import { ActivityConst } from '#core/const/ActivityConst';
import { BattleConst } from '#core/const/BattleConst';
import { MessageConst } from '#core/const/MessageConst';
import type { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { highestLevel } from '#core/utils/config/maxima';
import type { Replies } from '#data/messages/Messages';
import type { HolyData } from './Carbon/HolyData.ts';
import type { GainedItem } from './package/ShowGettedItemsData.ts';

export type BossStatus = Replies[typeof ServerConst.MESSAGE_ID.SC_BOSS_DAMAGE_RANK]['bosses'][number];
export type DungeonRecord = Replies[typeof ServerConst.MESSAGE_ID.SC_DUP_INFO_LIST];

const no = (): boolean => false;

export class CarbonModel extends BaseModel {
  /** By battle type. */
  readonly dungeonRecords: Partial<Record<number, DungeonRecord>> = {};
  /** Won floors of the line-up tower lead to the next one. */
  lineupAutoChallenge = false;
  /** 1 once the player has a place in the universe. */
  universeState = 0;
  /** Properties of the player with ids above 6000, by id. */
  readonly propertyMap: Record<number, number> = {};
  /** A new floor of the tower waits. */
  towerNoticeFlag = false;
  /** The highest floor that the player has won. */
  ownTowerRecord = 0;

  // world bosses; there are no records of them yet
  bossRecords: object[] | null = null;
  bossStatuses: readonly BossStatus[] = [];
  bossTimesLeft = 0;
  bossInspireCount = 0;
  bossTimesBought = 0;

  // relic sites
  relicOccupyBonus = 0;
  relicOccupyUsed = 0;
  relicAttacksUsed = 0;
  /** Seconds. */
  relicTimeStamp = 0;
  /** The kind of site that the last search has found; 0 for none. */
  relicSearchResult = 0;

  /** Items 1023 to 1025. */
  mineStoneA = 0;
  mineStoneB = 0;
  mineStoneC = 0;

  /** Coins, blessings and talent points of the rogue-like run, and the points of its leaderboard. */
  rogueCoin = 0;
  dungeonCurrencyA = 0;
  dungeonCurrencyB = 0;
  dungeonCurrencyC = 0;

  holyData: HolyData | null = null;

  /** A window lists the gains of the sweep that runs: of personal bosses, or of the isle of spirit animals. */
  forwardGainsA = false;
  forwardGainsB = false;
  /** What the expedition has brought. */
  gotItemsNotice: readonly GainedItem[] = [];

  onDungeonRecord(record: DungeonRecord): void {
    this.dungeonRecords[record.battleType] = record;
  }

  getDupRecord(battleType: number): DungeonRecord | undefined {
    return this.dungeonRecords[battleType];
  }

  /** The floor of the tower that the player fights for. */
  getTowerFloor(): number {
    return this.getDupRecord(BattleConst.BATTLE_TYPE.Tower)?.entries[0]?.entryId ?? 1;
  }

  /** The campaign's stage that the player fights for; 0 until the server has told it. */
  getCurrentStageId(): number {
    return this.dungeonRecords[BattleConst.BATTLE_TYPE.Campaign]?.entries[0]?.entryId ?? 0;
  }

  /** There is nothing beyond it. */
  getMaxStageId(): number {
    return highestLevel('CAMPAIGN_FIG');
  }

  /** Enough has been fought on the way, and the boss shows itself. */
  canChallengeStage(): boolean {
    const record = this.getDupRecord(BattleConst.BATTLE_TYPE.Campaign);
    const [stage] = record?.entries ?? [];
    if (!record || record.finished || !stage) return false;
    return stage.progress >= ConfigUtil.getField('CAMPAIGN_FIG', stage.entryId, 'needed', 0);
  }

  /** Where players wait until they may go on an expedition. There are no expeditions yet. */
  getStageCap(): number {
    return Number.POSITIVE_INFINITY;
  }
  isStageCapLifted = no;

  getBossStatus(bossId: number): BossStatus | undefined {
    return this.bossStatuses.find(status => status.bossId === bossId);
  }

  /** Offers and most activities show only from here on. */
  hasAnyDungeonNotice(): boolean {
    return this.getCurrentStageId() > ActivityConst.PROGRESS_GATE;
  }

  // ---- what waits in the dungeons, which are still to come

  dungeonNoticeA = no;
  dungeonNoticeB = no;
  dungeonNoticeC = no;
  dungeonNoticeD = no;
  isBossEventActive = no;
  isLevelFundsOpen = no;
  hasLevelFundsRedDot = no;

  /** When the offer ends, in milliseconds. */
  levelFundsTimeLeft(): number {
    return 0;
  }

  // ---- the player has reached another level

  rebuildBossLists(): void {}

  filterUnlockedBosses(): void {}

  // ---- a new day

  refreshTick(): void {
    GameGlobal.messager.dispatch(MessageConst.LEVEL_FUNDS_UPDATE);
  }

  refreshCheck(): void {
    GameGlobal.messager.dispatch(MessageConst.CARBON_CHECK_SHINE);
  }
}
