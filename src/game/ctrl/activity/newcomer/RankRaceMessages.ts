/** The race for ranks on a new server. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

/**
 * Asks for one board by its kind, stores the reply in the model and passes it on as news. It
 * listens by hand, because the news carries the board itself.
 */
const { CS_GET_SERVICEOPEN_INFO, SC_SERVICEOPEN_RANK } = ServerConst.MESSAGE_ID;

/**
 * Adds the news to the shared list of events, so that the compiler checks that it carries exactly
 * one board.
 */
declare module '#core/GameMessager' {
  interface Events {
    /** One of the boards has come. */
    SERVICE_OPEN_DATA: [board: Reply<'SC_SERVICEOPEN_RANK'>];
  }
}

export class RankRaceMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_SERVICEOPEN_RANK, this.onServiceOpenRank, this);
  }

  requestServiceOpenRank(kind: number): void {
    GameGlobal.socket.send(CS_GET_SERVICEOPEN_INFO, { rank_type: kind });
  }

  onServiceOpenRank(reply: Reply<'SC_SERVICEOPEN_RANK'>): void {
    // The board is stored before the news goes out, so listeners that read the model don't see the
    // former one.
    this.model.setServiceOpenRank(reply);
    tell(MessageConst.SERVICE_OPEN_DATA, reply);
  }
}
