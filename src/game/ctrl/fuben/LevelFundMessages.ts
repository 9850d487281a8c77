/** The fund that pays for stages of the campaign. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { CarbonModel } from '../../model/CarbonModel.ts';

/**
 * Hands the state of the fund to the carbon model, announces it, and sends the claim.
 */
const { CS_GET_LEVEL_FUNDS_REWARD, SC_GET_LEVEL_FUNDS_INFO } = ServerConst.MESSAGE_ID;

export class LevelFundMessages extends MessageFamily<CarbonModel> {
  onLevelFunds = this.keep(SC_GET_LEVEL_FUNDS_INFO, this.model.onLevelFunds, MessageConst.LEVEL_FUNDS_UPDATE);

  /** All that waits. */
  claimLevelFunds(): void {
    // The body is empty, so a caller cannot pick out a single stage to be paid.
    GameGlobal.socket.send(CS_GET_LEVEL_FUNDS_REWARD, {});
  }
}
