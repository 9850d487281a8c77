/** Draws that favour a hero whom the player has chosen. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import type { DrawType } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the state of the draw in the model and sends the three requests a player can make about
 * it. No request touches the model here; it changes when a state message arrives.
 */
const { CS_ELITE_RECRUIT_CHANGE, CS_ELITE_RECRUIT_DRAW, CS_ELITE_RECRUIT_REWARD, SC_ELITE_RECRUIT_DATA } =
  ServerConst.MESSAGE_ID;

export class EliteRecruitMessages extends MessageFamily<ActivityModel> {
  onEliteRecruitState = this.keep(
    SC_ELITE_RECRUIT_DATA,
    this.model.onEliteRecruitState,
    MessageConst.ACTIVITY_ELITE_RECRUIT_UPDATE,
  );

  recruitDraw(activity: number, type: DrawType): void {
    GameGlobal.socket.send(CS_ELITE_RECRUIT_DRAW, { actId: activity, drawType: type });
  }

  /**
   * The hero travels as `upId`, and nothing here checks that the hero can be chosen.
   */
  setRecruitTarget(activity: number, hero: number): void {
    GameGlobal.socket.send(CS_ELITE_RECRUIT_CHANGE, { actId: activity, upId: hero });
  }

  /**
   * The list is copied because the caller's array is readonly, and a later change to it then can't
   * reach the request.
   */
  claimRecruitReward(activity: number, boxes: readonly number[]): void {
    GameGlobal.socket.send(CS_ELITE_RECRUIT_REWARD, { actId: activity, ids: [...boxes] });
  }
}
