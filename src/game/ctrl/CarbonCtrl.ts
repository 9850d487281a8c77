/** Speaks with the server of everything that is fought for: campaign, dungeons, mines, the rogue-like run. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { BattleConst } from '#core/const/BattleConst';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { SystemConst } from '#core/const/SystemConst';
import { battleCtrl, tasks } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Replies } from '#data/messages/Messages';
import { CarbonModel, type DungeonRecord } from '../model/CarbonModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.CARBON]: CarbonCtrl;
  }
}

const { SC_DUP_INFO_LIST, SC_CARBON_FEISHENGINFO, CS_CARBON_STONE_INFO, CS_MEAT_PIGEON_HERO_OP } =
  ServerConst.MESSAGE_ID;
const { CS_BATTLE_TO_YUANZHENG, CS_CARBON_ANCIENTBATTLE_SENDPLAYER, CS_CARBON_MATERIAL } =
  ServerConst.MESSAGE_ID;
const { CS_BOSS_DAMAGE_RANK, SC_BOSS_DAMAGE_RANK } = ServerConst.MESSAGE_ID;
const { Campaign } = BattleConst.BATTLE_TYPE;

/** The number of the text. */
const NOT_READY = 4151;

export class CarbonCtrl extends BaseCtrl<CarbonModel> {
  override init(): void {
    this.initModel(CarbonModel);
    GameGlobal.socket.addListener(SC_DUP_INFO_LIST, this.onDungeonRecord, this);
    GameGlobal.socket.addListener(SC_CARBON_FEISHENGINFO, this.onUniverseState, this);
    GameGlobal.socket.addListener(SC_BOSS_DAMAGE_RANK, this.onBossStatus, this);
  }

  /** The boss of the stage that the player fights for. */
  challengeCurrentStage(): void {
    const { model } = this;
    if (model.canChallengeStage()) {
      battleCtrl().startBattle(Campaign, model.getCurrentStageId(), 1);
    } else GameGlobal.tips.tipCode(NOT_READY);
  }

  /** The next reward of the way beyond a stage; without one, the first that the player has not claimed. */
  findNextChapterEntry(stage = 0): { id: number | string; needNum: number } | undefined {
    const entries = ConfigUtil.progressRewards();
    if (stage > 0) return entries.find(({ needNum }) => needNum > stage);
    const { claimedIds } = tasks();
    return entries.find(({ id }) => !claimedIds.includes(Number(id)));
  }

  /** Whether the player may go on an expedition. */
  requestStageCapInfo(): void {
    GameGlobal.socket.send(CS_BATTLE_TO_YUANZHENG, {});
  }

  /** Of the bosses that all players share. */
  requestBossStatus(): void {
    GameGlobal.socket.send(CS_BOSS_DAMAGE_RANK, {});
  }

  /** The war across the servers. */
  requestCrossWarInfo(): void {
    GameGlobal.socket.send(CS_CARBON_ANCIENTBATTLE_SENDPLAYER, {});
  }

  /** The dungeons that give materials every day. */
  requestDailyInfo(): void {
    GameGlobal.socket.send(CS_CARBON_MATERIAL, {});
  }

  requestMineInfo(): void {
    GameGlobal.socket.send(CS_CARBON_STONE_INFO, {});
  }

  /** Begins a chapter of the rogue-like run (1), takes its first hero (2) or asks how the run stands (3). */
  sendRogueChapterOp(opType: number, opParam: number, chapterId: number): void {
    GameGlobal.socket.send(CS_MEAT_PIGEON_HERO_OP, { opType, opParam, chapterId });
  }

  private onDungeonRecord(record: DungeonRecord): void {
    this.model.onDungeonRecord(record);
    GameGlobal.messager.dispatch(MessageConst.DUP_INFO_CHANGED, record.battleType);
  }
  private onBossStatus({ bosses }: Replies[typeof SC_BOSS_DAMAGE_RANK]): void {
    this.model.bossStatuses = bosses;
    GameGlobal.messager.dispatch(MessageConst.BOSS_BATTLE_DATA_CHANGE);
  }
  private onUniverseState({ state }: Replies[typeof SC_CARBON_FEISHENGINFO]): void {
    this.model.universeState = state;
    GameGlobal.messager.dispatch(MessageConst.IMMORTAL);
  }
}
