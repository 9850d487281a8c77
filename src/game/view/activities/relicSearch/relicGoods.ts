/** What the shop of the search for relics sells, and how much the player has spent there. */
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import { spentInRelicShop } from '#game/model/rules/prices/relicShop';

export interface RelicGoods {
  readonly id: number;
  readonly cfg: RowOf<'RELIC_SEARCH_SHOP_FIG'>;
}

export const boughtGoods = (id: number): number =>
  activities().relicSearchShop?.bought.find(goods => goods.id === id)?.count ?? 0;

export const listGoods = (): RelicGoods[] =>
  Object.entries(ConfigUtil.getTable('RELIC_SEARCH_SHOP_FIG') ?? {})
    .filter(([, { activity }]) => activity === activities().relicSearch?.actId)
    .map(([id, cfg]) => ({ id: Number(id), cfg }));

export const coinsSpent = (): number => spentInRelicShop(listGoods(), boughtGoods);
