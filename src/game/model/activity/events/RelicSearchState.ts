/** The search for relics: the player's own record, and the shop. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { tell } from '#core/news';
import { filled } from '#core/utils/filled';
import type { Reply } from '../../Reply.ts';
import { RelicSearchData } from './RelicSearchData.ts';

/**
 * Holds one search record and one shop reply, and patches both with the smaller replies that
 * follow. A full record has to come first, since counters, guild totals and purchases are dropped
 * while there is none. Counter and rank replies bring totals, not progress by task: the total is
 * copied into each task and markReachedTasks then derives its state, which the red dot reads.
 */
const { RELIC_SEARCH_SHOP_UPDATE, RELIC_SEARCH_UPDATE } = MessageConst;

export class RelicSearchState extends Family {
  relicSearch: RelicSearchData | null = null;
  relicSearchShop: Reply<'SC_YJTB_SHOP'> | null = null;

  setRelicSearch(record: Reply<'SC_YJTB_ROLE_INFO'>['searches'][number] | null): void {
    // What was bought belongs to the search in which it was.
    if (record?.endTime !== this.relicSearch?.endTime) this.relicSearchShop = null;
    // The end times must be compared before this, because the new record is written over the old
    // one in place.
    if (record) {
      // One object serves as long as records keep coming, so references to it stay valid until a
      // null record drops it.
      this.relicSearch ??= new RelicSearchData();
      this.relicSearch.applyServerRecord(record);
    } else this.relicSearch = null;
    tell(RELIC_SEARCH_UPDATE);
  }

  updateRelicSearchCounters({
    depth,
    guildTotal,
    prizeCounter,
    tickets,
  }: Reply<'SC_YJTB_RECRUIT_INFO'>): void {
    const search = this.relicSearch;
    if (!search) return;
    filled(search, { depth, prizeCounter, tickets });
    this.setRelicGuildTotal(guildTotal);
    // Each personal task counts the same depth: at depth 30 a task with target 30 becomes reached,
    // one with target 40 does not.
    for (const task of search.personalTasks) task.progress = depth;
    search.markReachedTasks(search.personalTasks);
    tell(RELIC_SEARCH_UPDATE);
  }

  applyRelicSearchRank({ guildValue }: Reply<'SC_YJTB_RANK'>): void {
    this.setRelicGuildTotal(guildValue);
  }

  private setRelicGuildTotal(total: number): void {
    const search = this.relicSearch;
    if (!search) return;
    for (const task of search.guildTasks) task.progress = total;
    search.markReachedTasks(search.guildTasks);
  }

  setRelicSearchShop(shop: Reply<'SC_YJTB_SHOP'>): void {
    this.relicSearchShop = shop;
    tell(RELIC_SEARCH_SHOP_UPDATE);
  }

  applyRelicShopPurchase({ coins, count, id, shopLevel }: Reply<'SC_YJTB_SHOP_BUY_INFO'>): void {
    const { relicSearch, relicSearchShop: shop } = this;
    if (!relicSearch || !shop) return;
    relicSearch.coins = coins;
    shop.shopLevel = shopLevel;
    const known = shop.bought.find(goods => goods.id === id);
    // The count replaces the old one and is not added to it. An id of 0 that is not in the list
    // adds no row, so such a reply changes just coins and level.
    if (known) known.count = count;
    else if (id) shop.bought.push({ id, count });
    tell(RELIC_SEARCH_SHOP_UPDATE);
  }

  hasRelicSearchRechargeReward(): boolean {
    const { actId = 0, endTime = 0 } = this.relicSearch ?? {};
    return endTime !== 0 && activities().hasEventRechargeReward(actId);
  }

  hasRelicSearchRedDot(): boolean {
    const search = this.relicSearch;
    // An end time of 0 and a missing record both stop here. Tickets and isAllDone do not look at
    // the end time themselves, so this has to come first.
    if (!search?.endTime) return false;
    return (
      search.hasClaimableTask(search.personalTasks) ||
      search.hasClaimableTask(search.guildTasks) ||
      search.tickets > 0 ||
      this.hasRelicSearchRechargeReward() ||
      search.isAllDone()
    );
  }
}
