/** What the shop of the search for relics sells, and how much the player has spent there. */
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import { spentInRelicShop } from '#rules/prices/relicShop';
import { rowsOfActivity } from '#rules/rowsOfActivity';

export interface RelicGoods {
  readonly id: number;
  readonly cfg: RowOf<'RELIC_SEARCH_SHOP_FIG'>;
}

export const boughtGoods = (id: number): number =>
  activities().relicSearchShop?.bought.find(goods => goods.id === id)?.count ?? 0;

export const listGoods = (): RelicGoods[] =>
  rowsOfActivity(ConfigUtil.getTable('RELIC_SEARCH_SHOP_FIG'), activities().relicSearch?.actId).map(
    ([id, cfg]) => ({ id, cfg }),
  );

export const coinsSpent = (): number => spentInRelicShop(listGoods(), boughtGoods);
