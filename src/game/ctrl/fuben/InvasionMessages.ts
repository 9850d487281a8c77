/** The coming of the devils, stage by stage. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { CarbonModel } from '../../model/CarbonModel.ts';

/**
 * Sends the requests for sweeps, first rewards and attempts, and passes three replies to the
 * carbon model. The stages, the common ranking and the player's own records arrive in separate
 * messages with separate news, so one can be renewed without the others.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class InvasionMessages extends MessageFamily<CarbonModel> {
  /**
   * Only this one of the three replies also asks for a check of the shine.
   */
  onInvasionInfo = this.keep(
    ID.SC_CARBON_INVASION_DATA,
    this.model.onInvasionInfo,
    M.INVASION_INFOS_CHANGE,
    M.CARBON_CHECK_SHINE,
  );
  onInvasionRank = this.keep(
    ID.SC_CARBON_INVASION_RANK_DATA,
    this.model.onInvasionRank,
    M.INVASION_RANKS_DATA_CHANGE,
  );
  onOwnInvasionRecords = this.keep(
    ID.SC_CARBON_INVASION_RANK_MY,
    this.model.onOwnInvasionRecords,
    M.INVASION_MY_RANK_DATA_CHANGE,
  );

  /** Gets what the player's best run brings, without a fight. */
  sweepInvasion(id: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_INVASION_QUICK, { id });
  }

  claimInvasionFirstReward(dupId: number): void {
    // The stage goes as dupId here, but as id in a sweep, and the two names cannot be swapped.
    GameGlobal.socket.send(ID.CS_CARBON_INVASION_FIRST, { dupId });
  }

  buyInvasionTimes(buyNum: number): void {
    GameGlobal.socket.send(ID.CS_BUY_MYZZ_TIME, { buyNum });
  }
}
