/** The relic sites that players search, hold and rob. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Sends the requests for searching, taking and finishing relic sites, and passes the replies to
 * the carbon model. A search and the taking of its find are two requests, with chooseRelicType as
 * the way around both. Three replies are stored and announced through keep, while a reward is
 * stored and opens its window.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class RelicMessages extends MessageFamily<CarbonModel> {
  onRelicInfo = this.keep(
    ID.SC_CARBON_RELIC_DATA,
    this.model.onRelicInfo,
    M.CARBON_RELIC_DATA_UPDATE,
    M.CARBON_CHECK_SHINE,
  );
  onRelicCounters = this.keep(
    ID.SC_CARBON_RELIC_DATA_UPDATE,
    this.model.onRelicCounters,
    M.RELIC_DATA_CHANGE,
  );
  /**
   * Two pieces of news follow: one for this message, and the RELIC_DATA_CHANGE that
   * onRelicCounters gives too. Listeners to the general one thus hear of both.
   */
  onRelicSite = this.keep(
    ID.SC_CARBON_RELIC_DELETE,
    this.model.onRelicSite,
    M.CARBON_RELIC_DELETE,
    M.RELIC_DATA_CHANGE,
  );

  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_CARBON_RELIC_REWARD, this.onRelicReward, this);
  }

  /** Brings other sites into sight. */
  requestRelicInfo(): void {
    // The send is wrapped in a function and given to order, so it goes out only when order calls
    // it. The other requests here are sent at once.
    GameGlobal.socket.order(() => GameGlobal.socket.send(ID.CS_CARBON_RELIC_REFRESH, {}));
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

  notifyRelicExpired(): void {
    // Despite its name this is a request to the server and gives no news to the views.
    GameGlobal.socket.send(ID.CS_CARBON_RELIC_REWARD_PREVIEW, {});
  }

  claimRelicReward(): void {
    GameGlobal.socket.send(ID.CS_CARBON_RELIC_GET_REWARD, {});
  }

  onRelicReward(reply: Reply<'SC_CARBON_RELIC_REWARD'>): void {
    // Stored first, because the window is opened without arguments and has to find the reward
    // elsewhere.
    this.model.relicReward = reply;
    GameGlobal.viewer.open('CARBON_RELIC_REWARD');
  }
}
