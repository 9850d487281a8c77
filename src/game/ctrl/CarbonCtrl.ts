/** Speaks with the server of everything that is fought for. Each kind of dungeon has its messages in `fuben/`. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { joinFamilies } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl, tasks } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { families } from '#families/CarbonCtrl';
import { CarbonModel, type DungeonRecord } from '../model/CarbonModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.CARBON]: CarbonCtrl;
  }
}

const { CS_BATTLE_TO_YUANZHENG, SC_DUP_INFO_LIST } = ServerConst.MESSAGE_ID;
const { Campaign } = BattleConst.BATTLE_TYPE;

/** The number of the text. */
const NOT_READY = 4151;

export class CarbonCtrl extends BaseCtrl<CarbonModel> {
  override init(): void {
    this.initModel(CarbonModel);
    GameGlobal.socket.addListener(SC_DUP_INFO_LIST, this.onDungeonRecord, this);
    joinFamilies(this, families);
  }

  /** The boss of the stage that the player fights for. */
  challengeCurrentStage(): void {
    const { model } = this;
    if (model.canChallengeStage()) {
      battleCtrl().startBattle(Campaign, model.getCurrentStageId(), 1);
    } else GameGlobal.tips.refuse(codeText(NOT_READY));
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

  private onDungeonRecord(record: DungeonRecord): void {
    this.model.onDungeonRecord(record);
    tell(MessageConst.DUP_INFO_CHANGED, record.battleType);
    tell(MessageConst.TASK_INFO_CHANGE);
  }
}
