/** The lucky star. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

/**
 * Sends the requests of the lucky star and spreads the replies. Only the star's own state goes
 * into the model, through `keep`. Draws, log, ranking and prizes are passed on as news with the
 * whole reply, so a window must be listening before it asks.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

/**
 * Adds this activity's news to the shared list of events. Each tuple holds the arguments that go
 * with the news, so an empty one means that it carries none and its listeners read the model.
 */
declare module '#core/GameMessager' {
  interface Events {
    LUCKY_STAR_UPDATE: [];
    /** What was drawn. */
    PROTOCOL_LOTTER: [draws: Reply<'SC_PROTOCOLS_LOTTERRESPONSE'>];
    GET_PROTOCOL_LOG: [log: Reply<'SC_PROTOCOLS_LOG'>];
    GET_PROTOCOL_RANK: [board: Reply<'SC_PROTOCOLS_RANKDATA'>];
    /** All that the player has drawn. */
    GET_PROTOCOL_MYINFO: [prizes: Reply<'SC_PROTOCOLS_MYINFODATA'>];
  }
}

export class LuckyStarMessages extends MessageFamily<ActivityModel> {
  /**
   * This handler is a field and is set up before the constructor's own lines run; the four below
   * it are added there.
   */
  onLuckyStarReply = this.keep(ID.SC_PROTOCOLS_INFO, this.model.setLuckyStar, M.LUCKY_STAR_UPDATE);

  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    // These methods use no `this` as they stand, but the context goes along, so one that starts to
    // use the model will find it.
    socket.addListener(ID.SC_PROTOCOLS_LOTTERRESPONSE, this.onLuckyDrawReply, this);
    socket.addListener(ID.SC_PROTOCOLS_LOG, this.onLuckyLogReply, this);
    socket.addListener(ID.SC_PROTOCOLS_RANKDATA, this.onLuckyRankReply, this);
    socket.addListener(ID.SC_PROTOCOLS_MYINFODATA, this.onLuckyPrizesReply, this);
  }

  onLuckyDrawReply(draws: Reply<'SC_PROTOCOLS_LOTTERRESPONSE'>): void {
    // The draws are not kept here: if nobody listens at this moment, they are gone for this class.
    tell(M.PROTOCOL_LOTTER, draws);
  }

  onLuckyLogReply(log: Reply<'SC_PROTOCOLS_LOG'>): void {
    tell(M.GET_PROTOCOL_LOG, log);
  }

  onLuckyRankReply(board: Reply<'SC_PROTOCOLS_RANKDATA'>): void {
    tell(M.GET_PROTOCOL_RANK, board);
  }

  onLuckyPrizesReply(prizes: Reply<'SC_PROTOCOLS_MYINFODATA'>): void {
    tell(M.GET_PROTOCOL_MYINFO, prizes);
  }

  /** The last draws of all players come with it. */
  requestLuckyStar(): void {
    GameGlobal.socket.send(ID.CS_PROTOCOLS_GETLOG, {});
  }

  luckyStarDraw(count: number): void {
    GameGlobal.socket.send(ID.CS_PROTOCOLS_LOTTER, { recriutNum: count });
  }

  requestLuckyRank(kind: number): void {
    // The reply comes as GET_PROTOCOL_RANK, and `kind` is not remembered here, so a listener has
    // to tell from the board itself which ranking it got.
    GameGlobal.socket.send(ID.CS_PROTOCOLS_GETRANK, { rankType: kind });
  }

  requestLuckyPrizes(): void {
    GameGlobal.socket.send(ID.CS_PROTOCOLS_MYINFO, {});
  }

  claimLuckyTask(taskType: number, task: number): void {
    GameGlobal.socket.send(ID.CS_PROTOCOLS_GETREWARD, { taskType, taskId: task });
  }
}
