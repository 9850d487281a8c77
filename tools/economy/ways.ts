/** All ways in which something becomes something else, read from the tables: what it takes, and what it brings on average. */
import { JADE, JOURNEY_COINS, JOURNEY_INSIGHT, RECRUIT_TICKET } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { RED } from '#data/const/qualities';
import { asReceived } from '#rules/gains/journeyGains';
import { POWER_GAIN, POWER_PRICE } from '#rules/petRules';
import { SPOILS } from '../../data/tables/activity/festival/festivalBoss.ts';
import { HIGHEST_LEVEL, WORLD_BOSS_ID } from '../../data/tables/fuben/bosses.ts';
import { STAGE_CAP } from '../../data/tables/fuben/campaign.ts';
import { soulsOf } from '../../data/tables/hero/bonds.ts';
import { range } from '../../data/tables/Rows.ts';
import { BONDS_OF_A_DRAW, RECRUIT_RATES } from '../../data/tables/shop/recruits.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { expectedOn, STAMINA_OF_PURCHASE } from '../../server/fuben/cloud.ts';
import { times } from '../../server/shop/bag.ts';
import { readParameter, readRow, rowsOf } from '../../server/world/TableRows.ts';
import { eventWays } from './eventWays.ts';
import { growthWays } from './growthWays.ts';

/**
 * Each pair is an item and its count, for a single use of the way. `circlesOf` puts the two sides
 * against each other; neither it nor `returnsIn` looks at `kind`.
 */
export interface Way {
  what: string;
  /** Some are there a few times a day only; draws, and what turns a thing into another, give back less than they take. */
  kind: 'buy' | 'draw' | 'turn' | 'attempt';
  /**
   * Counts may be fractions, as discounted prices are not rounded. A way that takes several
   * different things is passed over when single items are valued in `returnsIn`.
   */
  from: readonly ItemCount[];
  /**
   * Chances are already multiplied in: a hero who comes in one draw of fifty stands here with a
   * count of 0.02.
   */
  to: readonly ItemCount[];
}

/**
 * Values of `useKind` in the item table. The first kind gives everything in its drop row at once,
 * the second lets the player pick one entry of it.
 */
const [OPENS, OFFERS] = [1, 13];
/** Prices of further attempts at the dungeons that give materials every day. */
const ATTEMPTS = 155;
/** Of recruiting. */
const CYCLE = 31;

/**
 * The discount is in ten-thousandths of the price: 200 at 8,000 costs 160. A discount of 0 means
 * that none is set, so the full price is taken.
 */
function shops(): Way[] {
  return rowsOf('SHOP_FIG').map(
    ([
      ,
      {
        cost: [money, price],
        discount,
        item,
        shop,
      },
    ]) => ({
      what: `buy in ${readRow('SHOP_WIN_FIG', shop)?.name ?? `the garden's shop ${shop}`}`,
      kind: 'buy',
      from: [[money, (price * (discount || 10_000)) / 10_000]],
      to: [item],
    }),
  );
}

/**
 * One item can yield several ways side by side, such as selling and taking apart; `returnsIn`
 * later keeps whichever brings the most.
 */
function bag(): Way[] {
  return rowsOf('ITEM').flatMap(([id, { compose, price, remains, useKind, useValues = [] }]): Way[] => {
    const one = [[id, 1]] as const;
    // Looked up whatever the `useKind`, but used only for the two kinds below. Without a drop row
    // the list is empty: opening then brings nothing, and there is nothing to choose.
    const inside = readRow('DROP_FIG', useValues[0] ?? 0)?.rewards ?? [];
    // The pair stands on the piece, not on the whole: `compose` of [500, 30] on item 400 means
    // that 30 of item 400 become one of item 500.
    const [whole, pieces] = compose ?? [];
    return [
      ...(whole && pieces
        ? [{ what: 'compose', kind: 'turn', from: [[id, pieces]], to: [[whole, 1]] } as const]
        : []),
      ...(price ? [{ what: 'sell', kind: 'turn', from: one, to: [price] } as const] : []),
      ...(remains ? [{ what: 'take apart', kind: 'turn', from: one, to: [remains] } as const] : []),
      ...(useKind === OPENS ? [{ what: 'open', kind: 'turn', from: one, to: inside } as const] : []),
      ...(useKind === OFFERS
        ? inside.map(its => ({ what: 'choose', kind: 'turn', from: one, to: [its] }) as const)
        : []),
    ];
  });
}

function heroes(): Way[] {
  const pool = rowsOf('RECRUIT_HERO_FIG').map(([, { hero }]) => hero);
  const qualityOf = (hero: number) => readRow('HERO', hero)?.quality ?? 0;
  // Splits a chance evenly among the heroes of one quality: 0.06 over three heroes is 0.02 for
  // each. If the pool has none of that quality, the result is empty and that chance brings
  // nothing.
  const anyOf = (quality: number, chance: number) => {
    const equals = pool.filter(hero => qualityOf(hero) === quality);
    return equals.map((hero): ItemCount => [hero, chance / equals.length]);
  };
  /** One in so many draws is sure to bring a great hero. */
  const sure = 1 / readParameter(CYCLE)[0];
  // The rates are percentages and hold only for the draws that are not the sure one. With a cycle
  // of 50, a rate of 10 becomes 0.98 × 10 / 100 = 0.098. The keys arrive as strings, so they must
  // become numbers before `anyOf` compares them strictly.
  const drawn = Object.entries(RECRUIT_RATES).flatMap(([quality, rate]) =>
    anyOf(Number(quality), ((1 - sure) * rate) / 100),
  );
  // A red hero may stand here twice, once by the rates and once by the sure draw. That does no
  // harm, as the counts of equal items are added up when goods are valued.
  const draw = [...drawn, ...anyOf(RED, sure), BONDS_OF_A_DRAW];
  const [, ten = 0] = readParameter(28);
  return [
    { what: 'recruit ten', kind: 'draw', from: [[JADE, ten]], to: times(draw, 10) },
    { what: 'recruit', kind: 'draw', from: [[RECRUIT_TICKET, 1]], to: draw },
    ...pool.map(
      (hero): Way => ({ what: 'dismiss', kind: 'turn', from: [[hero, 1]], to: [soulsOf(qualityOf(hero))] }),
    ),
    ...rowsOf('HERO_TRADE_FIG').map(
      ([, { cost, gain }]): Way => ({ what: 'exchange bonds', kind: 'turn', from: cost, to: gain }),
    ),
  ];
}

/**
 * Rows whose price may be absent or zero are mostly dropped by a condition, as they take nothing
 * that could be compared with what they bring.
 */
function others(): Way[] {
  return [
    ...rowsOf('CORPS_DONATION_FIG').map(
      ([, { cost, merit }]): Way => ({ what: 'give to the guild', kind: 'turn', from: [cost], to: [merit] }),
    ),
    ...rowsOf('SIGN_GIFT_FIG').flatMap(([day, { makeUp, month, rewards }]): Way[] =>
      // All months are alike.
      month === 1
        ? [{ what: `sign in later for day ${day % 100}`, kind: 'buy', from: [makeUp], to: rewards }]
        : [],
    ),
    ...readParameter(PARAMETER.QUICK_JOURNEY_PRICES).flatMap((price, i): Way[] => {
      // Prices and hours are two lists matched by position. Two hours give 120 of both journey
      // items, which are counted by the minute; the coins get their real worth through `journey`.
      const minutes = 60 * (readParameter(PARAMETER.QUICK_JOURNEY_HOURS)[i] ?? 0);
      const to = [JOURNEY_COINS, JOURNEY_INSIGHT].map((item): ItemCount => [item, minutes]);
      return price ? [{ what: `quick journey ${i + 1}`, kind: 'buy', from: [[JADE, price]], to }] : [];
    }),
    ...rowsOf('COMBIEND_BOSS_CFG').map(
      ([, { cost }]): Way => ({ what: 'hunt the beast again', kind: 'buy', from: [cost], to: SPOILS }),
    ),
    ...rowsOf('MAID_GIVE_FIG').map(
      ([, { cost, rewards }]): Way => ({
        what: "care for the animal's tree",
        kind: 'buy',
        from: cost,
        to: rewards,
      }),
    ),
    ...rowsOf('MAID_HOUSEWORK_FIG').map(
      ([, { description, need, rewards }]): Way => ({
        what: `send the animal's guardian: ${description}`,
        kind: 'buy',
        from: [[JADE, (need * POWER_PRICE) / POWER_GAIN]],
        to: rewards,
      }),
    ),
    ...rowsOf('EXCHANGEACT_FIG').map(
      ([, { cost, prizes }]): Way => ({ what: 'exchange tokens', kind: 'buy', from: cost, to: prizes }),
    ),
    ...rowsOf('FAVORABLE_GIFT_FIG').map(
      ([, { cost, name, rewards }]): Way => ({ what: name, kind: 'buy', from: [cost], to: rewards }),
    ),
    ...rowsOf('LIMITBUY_FIG').flatMap(([, { cost, rewards }]): Way[] =>
      cost[1] ? [{ what: 'gift of the seven days', kind: 'buy', from: [cost], to: rewards }] : [],
    ),
    ...rowsOf('LOOP_GIFT').flatMap(([, { name, payment, price, rewards }]): Way[] =>
      payment === 2 && price ? [{ what: name, kind: 'buy', from: [[JADE, price]], to: rewards }] : [],
    ),
    ...rowsOf('XCQJ_REWARD_FIG').flatMap(([, { cost, reward }]): Way[] =>
      cost ? [{ what: 'sale of the new year', kind: 'buy', from: [cost], to: [reward] }] : [],
    ),
    ...rowsOf('DIRECT_BIG_RECHARGE_FIG').flatMap(([, { consume, description, rewards }]): Way[] =>
      consume ? [{ what: description, kind: 'buy', from: [[JADE, consume]], to: rewards }] : [],
    ),
    /** Once a day, so it is no circle by itself; but nobody may live on it. */
    ...rowsOf('NORTHING_DUP_FIG').map(([, { mapName, rewardsA, rewardsB }]): Way => {
      // Only the first price of the list is used, and all of it is set against a single sweep.
      const [price = 0] = readParameter(PARAMETER.STAMINA_PRICES);
      return {
        what: `buy stamina and sweep ${mapName}`,
        kind: 'attempt',
        from: [[JADE, price]],
        to: [...rewardsA, ...rewardsB],
      };
    }),
    ...rowsOf('NORTHING_DUP_FIG').map(([layer, { mapName }]): Way => {
      // Unlike the sweep above, this spreads the purchase over all the stamina it gives, so what a
      // layer brings on average is multiplied by that amount.
      const [price = 0] = readParameter(PARAMETER.STAMINA_PRICES);
      return {
        what: `buy stamina and walk through ${mapName}`,
        kind: 'attempt',
        from: [[JADE, price]],
        to: times(expectedOn(layer), STAMINA_OF_PURCHASE),
      };
    }),
    {
      what: 'call other beasts and tame them',
      kind: 'attempt',
      from: [readParameter(PARAMETER.NEW_BEASTS_PRICE)],
      to: readParameter(PARAMETER.TAMING_REWARD),
    },
    ...rowsOf('BUSINESS_PARTNER_FIG').map(
      ([, { cost, gain }]): Way => ({
        what: 'coins for exploits',
        kind: 'buy',
        from: [[JADE, cost]],
        to: [[JOURNEY_COINS, gain]],
      }),
    ),
    ...rowsOf('DAILY_FIGHT_FIG').map(([, { dungeonName, dungeonRewards, kind }]): Way => {
      // Each entry is a kind of dungeon, the item to pay with and the price. A kind without an
      // entry falls back to a price of 0, which `circlesOf` never reports.
      const [, item = 0, price = 0] = readParameter(ATTEMPTS).find(([of]) => of === kind) ?? [];
      return {
        what: `one more attempt at ${dungeonName}`,
        kind: 'buy',
        from: [[item, price]],
        to: dungeonRewards,
      };
    }),
    ...range(1, HIGHEST_LEVEL).map((level): Way => {
      const { rewardId = 0 } = readRow('BOSS_LEV_FIG', `${WORLD_BOSS_ID}_${level}`) ?? {};
      const to = readRow('DROP_FIG', rewardId)?.rewards ?? [];
      return {
        what: 'one more fight with the world boss',
        kind: 'buy',
        from: [readParameter(PARAMETER.BOSS_FIGHT_PRICE)],
        to,
      };
    }),
    ...rowsOf('XUKONG_BOSS_FIG').map(([, { bossId, buy }]): Way => {
      const [item, price] = buy;
      // Whatever the boss, the rewards are those of its first level.
      const { rewardId = 0 } = readRow('BOSS_LEV_FIG', `${bossId}_1`) ?? {};
      const to = readRow('DROP_FIG', rewardId)?.rewards ?? [];
      return { what: 'one more attack on the devil', kind: 'buy', from: [[item, price]], to };
    }),
    ...rowsOf('BOAT_FIG').flatMap(([, { cost, name, rewards }]): Way[] =>
      cost?.[1] ? [{ what: `send the ${name}`, kind: 'attempt', from: [cost], to: rewards }] : [],
    ),
  ];
}

/** An hour's coins are the most for whoever has come the furthest. */
const journey: Way = {
  what: 'receive the coins of a journey',
  kind: 'attempt',
  from: [[JOURNEY_COINS, 1]],
  to: [asReceived(readRow, STAGE_CAP, [JOURNEY_COINS, 1])],
};

/**
 * `journey` has to be in the list, or journey coins would have no worth in ordinary coins and
 * quick journeys would look poorer than they are.
 */
export const waysOf = (): Way[] => [
  ...shops(),
  ...bag(),
  ...heroes(),
  ...eventWays(),
  ...others(),
  ...growthWays(),
  journey,
];

/** How much of a currency one of each thing brings in the end, by the best of all ways. */
function returnsIn(money: number, ways: readonly Way[]): ReadonlyMap<number, number> {
  // The currency is worth exactly 1 of itself; whatever is not in the map counts as 0 until some
  // way gives it a value.
  const best = new Map([[money, 1]]);
  const worthIn = (goods: readonly ItemCount[]) =>
    goods.reduce((sum, [item, count]) => sum + count * (best.get(item) ?? 0), 0);
  // No chain has more links than this.
  for (let links = 0; links < 12; links++)
    for (const { from, to } of ways) {
      const [[item, count] = [0, 1], ...more] = from;
      // Worth of one piece of what is taken. If A sells for 5 and a box holds two A, the box is
      // worth 10; should the box come before A in the list, it gets 0 in the first pass and 10 in
      // the second.
      const value = worthIn(to) / count;
      // With several things taken, the return cannot be credited to one of them. The currency
      // itself must stay at 1, or a circle would raise the measure by which everything else is
      // valued.
      if (more.length === 0 && item !== money && value > (best.get(item) ?? 0)) best.set(item, value);
    }
  return best;
}

/** Ways that bring back more of what they take, however it is turned around. */
export function circlesOf(ways: readonly Way[], currencies: readonly number[]): string[] {
  // Values are relative to one currency, so they are worked out anew for each.
  return currencies.flatMap(money => {
    const value = returnsIn(money, ways);
    return ways.flatMap(({ from, to, what }) => {
      // Only the share paid in this currency counts; whatever else the way takes is not added to
      // the price.
      const paid = from.find(([item]) => item === money)?.[1];
      const back = to.reduce((sum, [item, count]) => sum + count * (value.get(item) ?? 0), 0);
      // Breaking even is no circle. Paying 100 for three things worth 40 each gives 120 and is
      // reported as 100 → 120.0; a way that takes none of the currency is left out.
      return paid && back > paid
        ? [`${readRow('ITEM', money)?.name} ${paid} → ${back.toFixed(1)}: ${what}`]
        : [];
    });
  });
}
