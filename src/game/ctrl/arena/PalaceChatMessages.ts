/** What is said in the devils' palace. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ArenaModel } from '../../model/ArenaModel.ts';

/**
 * Leads the palace chat into the arena model, both the history and single new lines, and sends
 * what the player writes. Sending adds nothing to the model here.
 */
const { CS_PALACE_SEND_MESSAGE, SC_PALACE_MESSAGE_LISE, SC_PALACE_MESSAGE_NEW } = ServerConst.MESSAGE_ID;

export class PalaceChatMessages extends MessageFamily<ArenaModel> {
  onCrossChatHistory = this.keep(
    SC_PALACE_MESSAGE_LISE,
    this.model.addCrossChatLines,
    MessageConst.DEVIL_PALACE_CHAT_UPDATA,
  );
  /**
   * Shares its news with the history, so listeners cannot tell from the news id which of the two
   * came.
   */
  onCrossChatLine = this.keep(
    SC_PALACE_MESSAGE_NEW,
    this.model.addCrossChatLine,
    MessageConst.DEVIL_PALACE_CHAT_UPDATA,
  );

  requestSendCrossChat(channel: number, content: string): void {
    // `type` is 0 for everything sent from here; only channel and content vary.
    GameGlobal.socket.send(CS_PALACE_SEND_MESSAGE, { channel, type: 0, content });
  }
}
