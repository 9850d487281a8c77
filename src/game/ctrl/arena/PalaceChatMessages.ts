/** What is said in the devils' palace. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ArenaModel } from '../../model/ArenaModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { ArenaCtrl } from '../ArenaCtrl.ts';

const { CS_PALACE_SEND_MESSAGE, SC_PALACE_MESSAGE_LISE, SC_PALACE_MESSAGE_NEW } = ServerConst.MESSAGE_ID;

export class PalaceChatMessages extends MessageFamily<ArenaModel> {
  constructor(ctrl: ArenaCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_PALACE_MESSAGE_LISE, this.onCrossChatHistory, this);
    GameGlobal.socket.addListener(SC_PALACE_MESSAGE_NEW, this.onCrossChatLine, this);
  }

  requestSendCrossChat(channel: number, content: string): void {
    GameGlobal.socket.send(CS_PALACE_SEND_MESSAGE, { channel, type: 0, content });
  }

  onCrossChatHistory(reply: Reply<'SC_PALACE_MESSAGE_LISE'>): void {
    this.model.addCrossChatLines(reply);
    tell(MessageConst.DEVIL_PALACE_CHAT_UPDATA);
  }

  onCrossChatLine(reply: Reply<'SC_PALACE_MESSAGE_NEW'>): void {
    this.model.addCrossChatLine(reply);
    tell(MessageConst.DEVIL_PALACE_CHAT_UPDATA);
  }
}
