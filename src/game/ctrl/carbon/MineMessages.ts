/** The mines that players hold and rob. */
import { MessageFamily } from '#core/base/Family';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import type { CarbonModel } from '../../model/CarbonModel.ts';

const { CS_CARBON_STONE_INFO } = ServerConst.MESSAGE_ID;

export class MineMessages extends MessageFamily<CarbonModel> {
  requestMineInfo(): void {
    GameGlobal.socket.send(CS_CARBON_STONE_INFO, {});
  }
}
