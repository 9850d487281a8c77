/** The search for relics, whose shop has a currency of its own. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';
import { clearAtMidnight } from '../clearAtMidnight.ts';

/**
 * Sends draws, purchases and claims for the search and brings the replies into the model.
 * Counters, shop and purchases go through `keep`. The state of the search and the ranking have
 * handlers of their own: the first also watches for the end of the search, the second passes the
 * boards on with its news.
 */
const ID = ServerConst.MESSAGE_ID;

type RelicClaim = ValueOf<typeof ActivityConst.RELIC_CLAIM>;

/**
 * Two of these pieces of news carry nothing, so their listeners read the model; the ranking brings
 * its boards along.
 */
declare module '#core/GameMessager' {
  interface Events {
    RELIC_SEARCH_UPDATE: [];
    /** The boards have come. */
    RELIC_SEARCH_RANK_UPDATE: [boards: Reply<'SC_YJTB_RANK'>];
    RELIC_SEARCH_SHOP_UPDATE: [];
  }
}

export class RelicSearchMessages extends MessageFamily<ActivityModel> {
  /**
   * No news is named for these three replies, in contrast to the ranking below, which tells its
   * own.
   */
  onRelicSearchDrawReply = this.keep(ID.SC_YJTB_RECRUIT_INFO, this.model.updateRelicSearchCounters);
  onRelicShopReply = this.keep(ID.SC_YJTB_SHOP, this.model.setRelicSearchShop);
  onRelicShopBuyReply = this.keep(ID.SC_YJTB_SHOP_BUY_INFO, this.model.applyRelicShopPurchase);

  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    // Added after `super(ctrl)`, when the three fields above have been set up as well.
    socket.addListener(ID.SC_YJTB_ROLE_INFO, this.onRelicSearchReply, this);
    socket.addListener(ID.SC_YJTB_RANK, this.onRelicRankReply, this);
  }

  relicSearchDraw(count: number): void {
    GameGlobal.socket.send(ID.CS_YJTB_RECRUIT, { recruitNum: count });
  }

  requestRelicRank(): void {
    GameGlobal.socket.send(ID.CS_YJTB_RANK, {});
  }

  requestRelicShop(): void {
    GameGlobal.socket.send(ID.CS_YJTB_GET_SHOP, {});
  }

  buyActivityGoods(id: number, count: number): void {
    // Nothing is booked here; the purchase reaches the model with SC_YJTB_SHOP_BUY_INFO.
    GameGlobal.socket.send(ID.CS_YJTB_SHOP_BUY, { buyId: id, buyNum: count });
  }

  /** `id` is that of the task, or the number of the stage. */
  claimRelicTask(kind: RelicClaim, id: number): void {
    GameGlobal.socket.send(ID.CS_YJTB_GET_TASK_REWARD, { taskType: kind, taskId: id });
  }

  onRelicSearchReply({ searches: [search] }: Reply<'SC_YJTB_ROLE_INFO'>): void {
    // An empty list means that there is no search, and the model is given null instead of
    // undefined.
    this.model.setRelicSearch(search ?? null);
    // Null does not count as ended, so an empty reply arranges nothing for midnight.
    const hasEnded = () => this.model.relicSearch !== null && this.model.relicSearch.endTime <= 0;
    // The same check runs now and again at midnight. A search with `endTime` 0 stays until then
    // and is removed, unless one with a positive `endTime` has taken its place.
    if (hasEnded()) clearAtMidnight(hasEnded, () => this.model.setRelicSearch(null));
  }

  onRelicRankReply(reply: Reply<'SC_YJTB_RANK'>): void {
    // The model comes before the news, so listeners can use either the reply or the model.
    this.model.applyRelicSearchRank(reply);
    tell(MessageConst.RELIC_SEARCH_RANK_UPDATE, reply);
  }
}
