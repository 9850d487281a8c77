/** How far the player has come in the campaign and in the dungeons. Each kind of dungeon keeps its state in `fuben/`. */
import { BaseModel } from '#core/base/BaseModel';
import { joinFamilies } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { highestLevel, once } from '#core/utils/config/maxima';
import { ActivityConst } from '#data/const/ActivityConst';
import { BattleConst } from '#data/const/BattleConst';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import type { RowOf } from '#data/tables/Tables';
import { families } from '#families/CarbonModel';
import type { CarbonCtrl } from '../ctrl/CarbonCtrl.ts';
import type { GainedItem } from './package/ShowGettedItemsData.ts';

export type DungeonRecord = Replies[typeof ServerConst.MESSAGE_ID.SC_DUP_INFO_LIST];

/** The last one before the expedition. */
const lastKnownStage = (stages: Readonly<Record<string, RowOf<'CAMPAIGN_FIG'>>>): number =>
  Number(Object.keys(stages).findLast(stage => !stages[stage]?.expedition) ?? Number.POSITIVE_INFINITY);

export class CarbonModel extends BaseModel<CarbonCtrl> {
  /** By battle type. */
  readonly dungeonRecords: Partial<Record<number, DungeonRecord>> = {};
  /** Properties of the player with ids above 6000, by id. */
  readonly propertyMap: Record<number, number> = {};
  /** A window lists the gains of the sweep over the isle of spirit animals itself. None does yet. */
  listsIsleSweep = false;
  /** What the expedition has brought. */
  gotItemsNotice: readonly GainedItem[] = [];

  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    joinFamilies(this, families);
  }

  onDungeonRecord(record: DungeonRecord): void {
    this.dungeonRecords[record.battleType] = record;
  }

  getDupRecord(battleType: number): DungeonRecord | undefined {
    return this.dungeonRecords[battleType];
  }

  /** The campaign's stage that the player fights for; 0 until the server has told it. */
  getCurrentStageId(): number {
    return this.dungeonRecords[BattleConst.BATTLE_TYPE.Campaign]?.entries[0]?.entryId ?? 0;
  }

  /** Nothing lies beyond the last stage, for which nobody fights. */
  isCampaignWon(): boolean {
    return this.getCurrentStageId() >= highestLevel('CAMPAIGN_FIG');
  }

  /** Enough has been fought on the way, and the boss shows itself. */
  canChallengeStage(): boolean {
    const record = this.getDupRecord(BattleConst.BATTLE_TYPE.Campaign);
    const [stage] = record?.entries ?? [];
    if (!record || record.finished || !stage || this.isCampaignWon()) return false;
    return stage.progress >= ConfigUtil.getField('CAMPAIGN_FIG', stage.entryId, 'needed', 0);
  }

  /** Where players wait until they go on an expedition. */
  getStageCap(): number {
    return once('CAMPAIGN_FIG', lastKnownStage);
  }

  isStageCapLifted(): boolean {
    return this.getCurrentStageId() > this.getStageCap();
  }

  /** Offers and most activities show only from here on. */
  hasAnyDungeonNotice(): boolean {
    return this.getCurrentStageId() > ActivityConst.PROGRESS_GATE;
  }

  // ---- a new day

  refreshTick(): void {
    GameGlobal.messager.dispatch(MessageConst.LEVEL_FUNDS_UPDATE);
  }

  refreshCheck(): void {
    GameGlobal.messager.dispatch(MessageConst.CARBON_CHECK_SHINE);
  }
}
