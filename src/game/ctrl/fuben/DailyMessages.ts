/** The dungeons that give materials every day; other dungeons sweep and sell attempts by the same requests. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { CarbonModel } from '../../model/CarbonModel.ts';

const { CS_CARBON_BUY_DUP_TIMES, CS_CARBON_MATERIAL, CS_CARBON_SWEEP_DUP, SC_CARBON_MATERIAL } =
  ServerConst.MESSAGE_ID;

export class DailyMessages extends MessageFamily<CarbonModel> {
  onDailyReply = this.keep(
    SC_CARBON_MATERIAL,
    this.model.onDailyReply,
    MessageConst.DAILY_DUP_DATA_CHANGE,
    MessageConst.CARBON_CHECK_SHINE,
  );

  requestDailyInfo(): void {
    GameGlobal.socket.send(CS_CARBON_MATERIAL, {});
  }

  /** `dupType` is the battle type of the dungeon. */
  buyDungeonTimes(dupType: number, childType: number, times: number): void {
    GameGlobal.socket.send(CS_CARBON_BUY_DUP_TIMES, { dupType, childType, times });
  }

  sweepDungeon(dupType: number, id: number, time: number, param = 0): void {
    GameGlobal.socket.send(CS_CARBON_SWEEP_DUP, { dupType, id, time, param });
  }
}
