/** What players get for heroes that they can spare, and for the silk that binds heroes to each other. */
import { AWAKENING_LOTUS, DIVINE_SHARD, HERO_SOUL } from '#data/const/items';
import { numbered } from '../Rows.ts';
import type { HeroTradeRow, ItemCount, TableData } from '../Tables.ts';
import { heroes } from './heroes.ts';

/** Left of a hero who is dismissed. */
export const soulsOf = (quality: number): ItemCount => [HERO_SOUL, 2 ** (quality + 1)];

const SILK = 200_807;

const trades = (quality: number, type: number, gain: ItemCount): HeroTradeRow[] =>
  heroes.filter(hero => hero.quality === quality).map(({ id }) => ({ type, cost: [[id, 1]], gain: [gain] }));

const all: readonly HeroTradeRow[] = [
  ...trades(6, 1, [DIVINE_SHARD, 8]),
  ...trades(5, 2, [SILK, 2]),
  { type: 3, cost: [[SILK, 5]], gain: [[AWAKENING_LOTUS, 5]] },
];

export const tables = {
  HERO_TRADE_FIG: numbered(all),
} satisfies TableData;
