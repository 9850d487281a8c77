/** The coming of the devils, stage by stage. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Sends sweeps, claims and purchases to the server, and passes three kinds of replies to the
 * shared model. Nothing is counted down or marked as claimed when a request goes out; the model
 * changes when a reply arrives. News follows each change and carries no data, so it must stay
 * behind the model call.
 */
const ID = ServerConst.MESSAGE_ID;

export class InvasionMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_CARBON_INVASION_DATA, this.onInvasionInfo, this);
    socket.addListener(ID.SC_CARBON_INVASION_RANK_DATA, this.onInvasionRank, this);
    socket.addListener(ID.SC_CARBON_INVASION_RANK_MY, this.onOwnInvasionRecords, this);
  }

  /** Gets what the player's best run brings, without a fight. */
  sweepInvasion(id: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_INVASION_QUICK, { id });
  }

  claimInvasionFirstReward(dupId: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_INVASION_FIRST, { dupId });
  }

  buyInvasionTimes(buyNum: number): void {
    GameGlobal.socket.send(ID.CS_BUY_MYZZ_TIME, { buyNum });
  }

  /**
   * Of the three replies, this one also sends CARBON_CHECK_SHINE; the two about ranks leave that
   * check alone.
   */
  onInvasionInfo(reply: Reply<'SC_CARBON_INVASION_DATA'>): void {
    this.model.onInvasionInfo(reply);
    tell(MessageConst.INVASION_INFOS_CHANGE);
    tell(MessageConst.CARBON_CHECK_SHINE);
  }

  onInvasionRank(reply: Reply<'SC_CARBON_INVASION_RANK_DATA'>): void {
    this.model.onInvasionRank(reply);
    tell(MessageConst.INVASION_RANKS_DATA_CHANGE);
  }

  /**
   * The player's own records come apart from the general ranks and have their own news, so either
   * can be refreshed without the other.
   */
  onOwnInvasionRecords(reply: Reply<'SC_CARBON_INVASION_RANK_MY'>): void {
    this.model.onOwnInvasionRecords(reply);
    tell(MessageConst.INVASION_MY_RANK_DATA_CHANGE);
  }
}
