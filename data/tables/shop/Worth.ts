/**
 * What things are worth, in jade. Shops, exchanges and offers take their prices from here, and all that they say of
 * themselves: whoever adds a thing or a currency says here what it is worth, and nowhere else.
 */
import { ActivityConst } from '#data/const/ActivityConst';
import {
  BOND,
  BOUND_JADE,
  BREAK_PILL,
  CLOUD_COIN,
  COIN,
  CROSS_TOKEN,
  CRYSTAL,
  DEW,
  DIG_TICKET,
  FATE_STAR_STONE,
  GUILD_MERIT,
  HERO_EXP,
  HERO_SOUL,
  IRON,
  JADE,
  JOURNEY_COINS,
  JOURNEY_INSIGHT,
  LUCK_TOKEN,
  MERIT,
  MOUNT_HERB,
  PRESTIGE,
  RECRUIT_TICKET,
  REFINE_STONE,
  SCALES,
  SHARD,
  SPIRIT_FLASK,
  SPIRIT_WATER,
  STAR_DUST,
  STAR_IRON,
  STAR_PILL,
  TALISMAN_ELIXIR,
  WAR_MERIT,
  WEAPON_ORE,
  WHEEL_TICKET,
  WINE,
} from '#data/const/items';
import { PackageConst } from '#data/const/PackageConst';
import { DRAW_TICKET } from '../arena/universe.ts';
import { techniqueGroups } from '../build/techniques.ts';
import { horcruxIds } from '../hero/horcrux.ts';
import { relicGoods } from '../hero/relics.ts';
import { totemIds } from '../hero/totems.ts';
import { shapeCards } from '../hero/transforms.ts';
import type { ItemCount } from '../Tables.ts';
import { tables } from './items.ts';

const { ITEM_TYPE } = PackageConst;
const { CELEBRATION_ITEM, PRAY_ALTAR_ITEM, SEARCH_COST_ITEM } = ActivityConst;

/** So many of a currency are worth one jade. Nothing can be sold for what is missing here. */
export const PER_JADE = {
  [JADE]: 1,
  [BOUND_JADE]: 1,
  [COIN]: 500,
  [HERO_EXP]: 500,
  [SPIRIT_WATER]: 125,
  /** Of melted equipment. */
  [IRON]: 20,
  [MERIT]: 5,
  [GUILD_MERIT]: 5,
  [WAR_MERIT]: 5,
  [PRESTIGE]: 5,
  [HERO_SOUL]: 10,
  [BOND]: 2,
  [STAR_DUST]: 2.5,
  [CLOUD_COIN]: 150,
  [CROSS_TOKEN]: 1,
  [CRYSTAL]: 2.5,
  [WINE]: 0.05,
  [SCALES]: 40,
  [DEW]: 20,
  /** Tokens of activities. */
  [CELEBRATION_ITEM.SHOP]: 0.3,
  [SEARCH_COST_ITEM.SHOP_COST]: 0.3,
  [PRAY_ALTAR_ITEM.SHOP]: 0.3,
  [SHARD]: 0.05,
  [LUCK_TOKEN]: 0.2,
} as const;
export type Currency = keyof typeof PER_JADE;

/** An hour of a journey brings coins for so much jade, and insight for half of it. */
const COINS_OF_AN_HOUR = 20;

/** A yuan buys so much jade: 98 of them are some three days of patience. */
const JADE_OF_A_YUAN = 30;

/** The jade that so many yuan buy. */
export const jadeFor = (yuan: number): ItemCount => [JADE, Math.round(yuan * JADE_OF_A_YUAN)];

/** Of something purple; each colour above it is worth three times as much. */
const PURPLE = 4;
const OF_TYPE: Partial<Record<number, number>> = {
  [ITEM_TYPE.TYPE_CHIP]: 10,
  [ITEM_TYPE.TYPE_TALISMAN]: 100,
  /** A soul lasts, and heroes have room for six. */
  [ITEM_TYPE.TYPE_XIANHUN]: 60,
  /** Totems. */
  201: 60,
};
const OF_OTHERS = 20;
/** What all players use up day by day is sold for coins, and costs less. */
const DAILY_NEED = 4;
const DAILY_NEEDS: readonly number[] = [
  REFINE_STONE,
  STAR_IRON,
  200_303,
  200_311,
  200_312,
  200_313,
  200_314,
  200_321,
  200_322,
  200_331,
  200_332,
  200_333,
  200_334,
  200_801,
  STAR_PILL,
  BREAK_PILL,
  TALISMAN_ELIXIR,
  FATE_STAR_STONE,
  WEAPON_ORE,
  202_312,
  202_302,
  MOUNT_HERB,
  202_322,
  202_301,
];

/** Horcruxes are the aim of months; totems, shapes and relics make heroes stronger for ever. Of something purple, too. */
const LASTING: readonly (readonly [ids: readonly number[], worth: number])[] = [
  [horcruxIds, 200],
  [totemIds, 600],
  [shapeCards, 150],
  [relicGoods.relics, 200],
];
/** Heroes, by quality: what a draw brings is worth no more than the draw. */
const HEROES: Partial<Record<number, number>> = { 4: 20, 5: 60, 6: 360, 7: 3000 };

/** What is worth something else than its kind and colour tell. */
const WORTH: Partial<Record<number, number>> = {
  [JOURNEY_COINS]: COINS_OF_AN_HOUR / 60,
  [JOURNEY_INSIGHT]: COINS_OF_AN_HOUR / 2 / 60,
  [RECRUIT_TICKET]: 100,
  [SPIRIT_FLASK]: 4,
  200104: COINS_OF_AN_HOUR,
  200105: 15,
  200101: 0.02,
  200102: 0.1,
  /** Chests of the palace, and the ticket of a hero's return. */
  210241: 30,
  210242: 100,
  210243: 350,
  200230: 100,
  /** Draws of the universe, and numbers of the lucky star. */
  [DRAW_TICKET]: 40,
  3001001: 20,
  /** Half of the guesses about the contest are right. */
  200906: 70,
  /** Of the garden: keys, bait, petals, and three rods. */
  40363: 40,
  40365: 4,
  40367: 20,
  40371: 200,
  40372: 750,
  40373: 3000,
  /** Of the spirit animal. */
  364001: 5,
  364002: 10,
  364003: 2,
  364004: 10,
  /** What calls a holy beast takes ten of these. */
  366001: 40,
  366002: 40,
  366003: 120,
  366004: 120,
  /** Thirty pieces make a mirror. */
  210003: 10,
  /** What awakens heroes, and the silk that binds them: spare heroes are exchanged for these. */
  200804: 30,
  200805: 40,
  200806: 40,
  200807: 30,
  /** What a turn of the wheel and a step of an event bring. */
  [WHEEL_TICKET]: 100,
  [PRAY_ALTAR_ITEM.PRAY]: 98,
  [PRAY_ALTAR_ITEM.ROB]: 60,
  [SEARCH_COST_ITEM.SEARCH_COST]: 51,
  [CELEBRATION_ITEM.SMASH]: 58,
  /** As much as the draw that they stand for. */
  40251: 100,
  40253: 100,
  40256: 100,
  40257: 100,
  [DIG_TICKET]: 100,
  203001: 300,
  203002: 400,
  209901: 200,
  209902: 500,
  210002: 200,
  /** Each book of a group is dearer than the one before. */
  ...Object.fromEntries(techniqueGroups.flatMap(({ items }) => items.map((book, i) => [book, 40 * (i + 1)]))),
  390999: 30,
};

type Things = Readonly<Record<number, { type: number; quality: number }>>;

function worthOfOne(item: number): number {
  const rate = (PER_JADE as Partial<Record<number, number>>)[item];
  const known = rate ? 1 / rate : WORTH[item];
  if (known !== undefined) return known;
  const { quality, type } = (tables.ITEM as Things)[item] ?? {};
  if (type === undefined || quality === undefined) throw new Error(`Nobody knows what ${item} is worth`);
  if (type === ITEM_TYPE.TYPE_CURRENCY) throw new Error(`${item} is a currency without a rate`);
  const lasting = LASTING.find(([ids]) => ids.includes(item));
  if (lasting) return lasting[1] * 3 ** (quality - PURPLE);
  const hero = type === ITEM_TYPE.TYPE_HERO && HEROES[quality];
  const purple = DAILY_NEEDS.includes(item) ? DAILY_NEED : (OF_TYPE[type] ?? OF_OTHERS);
  return hero || purple * 3 ** (quality - PURPLE);
}

/** In jade. */
export const worthOf = (goods: readonly ItemCount[]): number =>
  goods.reduce((sum, [item, count]) => sum + count * worthOfOne(item), 0);

/** What goods cost in a currency, or a share of it. */
export const priceIn = (currency: Currency, goods: readonly ItemCount[], share = 1): ItemCount => [
  currency,
  Math.max(1, Math.round(share * worthOf(goods) * PER_JADE[currency])),
];

/** What an offer says of its price: 5 for half of what the goods are worth. */
export const discountOf = (goods: readonly ItemCount[], jade: number): number =>
  Math.round((10 * jade) / worthOf(goods));

/** So much money buys jade of the same worth. */
export const yuanFor = (goods: readonly ItemCount[]): number => worthOf(goods) / JADE_OF_A_YUAN;

/** What is paid for is worth so many per cent of the money, in jade. */
export const percentOf = (goods: readonly ItemCount[], yuan: number): number =>
  Math.round((100 * yuanFor(goods)) / yuan);
