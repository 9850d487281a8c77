/** The wheel of luck. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

/**
 * Keeps the state of the wheel in the model, but passes the result of a spin straight on as news.
 * Replies to one draw and to several end in the same method, so listeners get one kind of news
 * with the cells. The requests take the activity as their last argument, unlike those of the
 * neighbouring classes.
 */
const { CS_WHEEL_DRAW_AWARD, CS_WHEEL_DRAW_GET_BOX_REWARD, CS_WHEEL_DRAW_JUMP_CLICK_BOX } =
  ServerConst.MESSAGE_ID;
const { SC_WHEEL_DRAW, SC_WHEEL_DRAW_TEN, SC_WHEEL_REWARD } = ServerConst.MESSAGE_ID;

export class LuckTurnMessages extends MessageFamily<ActivityModel> {
  onLuckTurnState = this.keep(SC_WHEEL_REWARD, this.model.storeLuckTurnState, MessageConst.WHEEL_REWARD);

  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(SC_WHEEL_DRAW, this.onLuckTurnResult, this);
    socket.addListener(SC_WHEEL_DRAW_TEN, this.onLuckTurnResult2, this);
  }

  spinLuckTurn(times: number, activity: number): void {
    GameGlobal.socket.send(CS_WHEEL_DRAW_AWARD, { times, actId: activity });
  }

  /**
   * The flag is sent as a number: `true` becomes 1 and `false` becomes 0.
   */
  setLuckTurnState(skips: boolean, activity: number): void {
    GameGlobal.socket.send(CS_WHEEL_DRAW_JUMP_CLICK_BOX, { actId: activity, state: Number(skips) });
  }

  claimTurnBoxes(boxes: readonly number[], activity: number): void {
    GameGlobal.socket.send(CS_WHEEL_DRAW_GET_BOX_REWARD, { ids: [...boxes], actId: activity });
  }

  /**
   * The cells are not stored here, so whoever shows the spin must be listening when the reply
   * comes.
   */
  onLuckTurnResult({ cells }: Reply<'SC_WHEEL_DRAW'>): void {
    tell(MessageConst.LUCKY_TURN_DRAW_RETURN, cells);
  }

  /** Of several draws. */
  onLuckTurnResult2(reply: Reply<'SC_WHEEL_DRAW_TEN'>): void {
    this.onLuckTurnResult(reply);
  }
}
