/** The relic sites that players search, hold and rob. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Sends what the player does with relic sites, and lets the server's replies change the shared
 * model. A search takes two steps, first the search and then the confirmation, while choosing a
 * kind goes by a single message. Replies about sites and counters are stored and then announced; a
 * reward is stored and then opens its own window.
 */
const ID = ServerConst.MESSAGE_ID;

export class RelicMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_CARBON_RELIC_DATA, this.onRelicInfo, this);
    socket.addListener(ID.SC_CARBON_RELIC_DATA_UPDATE, this.onRelicCounters, this);
    socket.addListener(ID.SC_CARBON_RELIC_DELETE, this.onRelicSite, this);
    socket.addListener(ID.SC_CARBON_RELIC_REWARD, this.onRelicReward, this);
  }

  /** Brings other sites into sight. */
  requestRelicInfo(): void {
    GameGlobal.socket.send(ID.CS_CARBON_RELIC_REFRESH, {});
  }

  /** Ends the time of the player's own site. */
  finishRelicNow(): void {
    GameGlobal.socket.send(ID.CS_CARBON_RELIC_SPEED, {});
  }

  requestRelicSearch(): void {
    GameGlobal.socket.send(ID.CS_CARBON_RELIC_REFRESH_CHOOSE, {});
  }

  /** Takes the site that was found. */
  confirmRelicSearch(): void {
    GameGlobal.socket.send(ID.CS_CARBON_RELIC_OPEN, {});
  }

  /** Takes a site of that kind without a search. */
  chooseRelicType(id: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_RELIC_OPEN_LINE, { id });
  }

  /**
   * Sends the message for a reward preview; what comes back as SC_CARBON_RELIC_REWARD is shown by
   * `onRelicReward`.
   */
  notifyRelicExpired(): void {
    GameGlobal.socket.send(ID.CS_CARBON_RELIC_REWARD_PREVIEW, {});
  }

  claimRelicReward(): void {
    GameGlobal.socket.send(ID.CS_CARBON_RELIC_GET_REWARD, {});
  }

  onRelicInfo(reply: Reply<'SC_CARBON_RELIC_DATA'>): void {
    this.model.onRelicInfo(reply);
    tell(MessageConst.CARBON_RELIC_DATA_UPDATE);
    tell(MessageConst.CARBON_CHECK_SHINE);
  }

  /**
   * Shares its news with `onRelicSite`, so a listener to RELIC_DATA_CHANGE cannot tell from it
   * which of the two has come.
   */
  onRelicCounters(reply: Reply<'SC_CARBON_RELIC_DATA_UPDATE'>): void {
    this.model.onRelicCounters(reply);
    tell(MessageConst.RELIC_DATA_CHANGE);
  }

  /**
   * Two pieces of news go out, the one about the site before the general one, and both after the
   * model has changed.
   */
  onRelicSite(reply: Reply<'SC_CARBON_RELIC_DELETE'>): void {
    this.model.onRelicSite(reply);
    tell(MessageConst.CARBON_RELIC_DELETE);
    tell(MessageConst.RELIC_DATA_CHANGE);
  }

  onRelicReward(reply: Reply<'SC_CARBON_RELIC_REWARD'>): void {
    // Has to come before the window opens, which gets no data through the call.
    this.model.relicReward = reply;
    GameGlobal.viewer.open('CARBON_RELIC_REWARD');
  }
}
