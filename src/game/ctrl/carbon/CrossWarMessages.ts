/** The war across the servers. */
import { MessageFamily } from '#core/base/Family';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import type { CarbonModel } from '../../model/CarbonModel.ts';

const { CS_CARBON_ANCIENTBATTLE_SENDPLAYER } = ServerConst.MESSAGE_ID;

export class CrossWarMessages extends MessageFamily<CarbonModel> {
  requestCrossWarInfo(): void {
    GameGlobal.socket.send(CS_CARBON_ANCIENTBATTLE_SENDPLAYER, {});
  }
}
