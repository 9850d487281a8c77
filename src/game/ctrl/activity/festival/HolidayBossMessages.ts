/** The beasts that come to the fair. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the state, ranking and record of the bosses in the model, each with news of its own, and
 * sends claims and purchases. Both requests name the day as well as the activity, so the caller
 * must know which day it means.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class HolidayBossMessages extends MessageFamily<ActivityModel> {
  onHolidayBossState = this.keep(
    ID.SC_COMBINED_BOSS_INFO,
    this.model.onHolidayBossState,
    M.COMBINED_BOSS_DATA_CHANGE,
  );
  onHolidayBossRank = this.keep(
    ID.SC_COMBINED_BOSS_RANK_INFO,
    this.model.onHolidayBossRank,
    M.COMBINED_BOSS_RANK_DATA_CHANGE,
  );

  /**
   * `TurnRechargeMessages` names the same news for its full list of states, so a listener can't
   * tell from the news alone which of the two has changed.
   */
  onCombinedBossRecord = this.keep(
    ID.SC_TREASURE_LOG,
    this.model.onCombinedBossRecord,
    M.TREASURE_LOG_DATA_CHANGE,
  );

  /** The first box is 1. */
  claimHolidayBossBox(activity: number, day: number, box: number): void {
    GameGlobal.socket.send(ID.CS_GET_COMBINED_BOSS_REWARD_INFO, { actId: activity, day, id: box });
  }

  buyHolidayBossCount(activity: number, day: number, count: number): void {
    GameGlobal.socket.send(ID.CS_GET_COMBINED_BOSS_COUNT_INFO, { actId: activity, day, count });
  }
}
