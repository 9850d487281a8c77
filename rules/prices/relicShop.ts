/** The shop of the search for relics opens its better goods to those who spend much there. */
import type { RowOf } from '#data/tables/Tables';

interface Goods {
  readonly id: number;
  readonly cfg: Pick<RowOf<'RELIC_SEARCH_SHOP_FIG'>, 'cost' | 'opensAt' | 'tier'>;
}

/** Coins, by how often each of the goods was bought. */
export const spentInRelicShop = (goods: readonly Goods[], boughtOf: (id: number) => number): number =>
  goods.reduce((sum, { cfg, id }) => sum + cfg.cost * boughtOf(id), 0);

/** The highest tier that is open. */
export const relicShopLevel = (goods: readonly Goods[], boughtOf: (id: number) => number): number => {
  const spent = spentInRelicShop(goods, boughtOf);
  return Math.max(0, ...goods.map(({ cfg: { opensAt, tier } }) => (opensAt <= spent ? tier : 0)));
};
