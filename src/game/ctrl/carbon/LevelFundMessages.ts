/** The fund that pays for stages of the campaign. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Sends the claim with an empty body, so the client does not say which rewards it means. Funds in
 * the model change when the info message comes in, and LEVEL_FUNDS_UPDATE follows once they are
 * stored.
 */
const { CS_GET_LEVEL_FUNDS_REWARD, SC_GET_LEVEL_FUNDS_INFO } = ServerConst.MESSAGE_ID;

export class LevelFundMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_GET_LEVEL_FUNDS_INFO, this.onLevelFunds, this);
  }

  /** All that waits. */
  claimLevelFunds(): void {
    GameGlobal.socket.send(CS_GET_LEVEL_FUNDS_REWARD, {});
  }

  /**
   * Takes in each info message alike, whether or not a claim came before it.
   */
  onLevelFunds(reply: Reply<'SC_GET_LEVEL_FUNDS_INFO'>): void {
    this.model.onLevelFunds(reply);
    tell(MessageConst.LEVEL_FUNDS_UPDATE);
  }
}
