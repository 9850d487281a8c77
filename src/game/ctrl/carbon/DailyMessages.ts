/** The dungeons that give materials every day. */
import { MessageFamily } from '#core/base/Family';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import type { CarbonModel } from '../../model/CarbonModel.ts';

/**
 * Sends one request with an empty body; it adds no listener of its own and does not touch the
 * model.
 */
const { CS_CARBON_MATERIAL } = ServerConst.MESSAGE_ID;

export class DailyMessages extends MessageFamily<CarbonModel> {
  requestDailyInfo(): void {
    GameGlobal.socket.send(CS_CARBON_MATERIAL, {});
  }
}
