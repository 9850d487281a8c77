/** How far the player has come in the campaign and in the dungeons. */
import type { Replies } from '#data/messages/Messages';
import { BaseModel } from '../../core/base/BaseModel.ts';
import { ActivityConst } from '../../core/const/ActivityConst.ts';
import { BattleConst } from '../../core/const/BattleConst.ts';
import { MessageConst } from '../../core/const/MessageConst.ts';
import type { ServerConst } from '../../core/const/ServerConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';

export type DungeonRecord = Replies[typeof ServerConst.MESSAGE_ID.SC_DUP_INFO_LIST];

const no = (): boolean => false;

export class CarbonModel extends BaseModel {
  /** By battle type. */
  readonly dungeonRecords: Partial<Record<number, DungeonRecord>> = {};
  /** Won floors of the line-up tower lead to the next one. */
  lineupAutoChallenge = false;
  /** 1 once the player has a place in the universe. */
  universeState = 0;

  onDungeonRecord(record: DungeonRecord): void {
    this.dungeonRecords[record.battleType] = record;
  }

  /** The campaign's stage that the player fights for; 0 until the server has told it. */
  getCurrentStageId(): number {
    return this.dungeonRecords[BattleConst.BATTLE_TYPE.Campaign]?.entries[0]?.entryId ?? 0;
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

  // ---- a new day

  refreshTick(): void {
    GameGlobal.messager.dispatch(MessageConst.LEVEL_FUNDS_UPDATE);
  }

  refreshCheck(): void {
    GameGlobal.messager.dispatch(MessageConst.CARBON_CHECK_SHINE);
  }
}
