/** What the draws and shops of events bring: chosen as whoever wants as much as possible of one thing would choose. */
import { ActivityConst } from '#data/const/ActivityConst';
import { JADE, LUCKY_TICKET, SHARD } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { POOL_PLACES } from '#rules/prayAltar';
import { DRAWS_FOR_TREASURE } from '#rules/prices/drawPrice';
import type { RateList } from '#rules/prices/rateGroups';
import {
  HITS_FOR_LOOT,
  LOOT,
  LOOT_OF_A_HIT,
  POOL_RATES,
} from '../../data/tables/activity/events/prayAltar.ts';
import { COINS_OF_A_FLOOR, SEARCH } from '../../data/tables/activity/events/relicSearch.ts';
import { GUESS_TICKET } from '../../data/tables/arena/contest.ts';
import { worthOf } from '../../data/tables/shop/Worth.ts';
import type { ItemCount, RowOf } from '../../data/tables/Tables.ts';
import { times } from '../../server/shop/bag.ts';
import { readParameter, readRow, readTable } from '../../server/world/TableRows.ts';
import type { Way } from './ways.ts';

/**
 * Turns the draws and shop offers of events into ways: what each takes, and what it brings on
 * average, so that counts are often fractions. `draws` reads odds from TREASURE_PARAM_FIG and
 * reckons by the hundred, `otherDraws` works out the rest from rules of their own, and `shops`
 * makes one way of each row. Where players choose their prizes, a taste chooses for them, and the
 * same draw is told once for each taste. `eventWays` joins the three lists.
 */
const { CELEBRATION_ITEM, KIND, PRAY_ALTAR_ITEM, SEARCH_COST_ITEM } = ActivityConst;

/** Of so many things for which the player cares more than for others. */
type Taste = (goods: readonly ItemCount[]) => number;
const TASTES: Readonly<Record<string, Taste>> = {
  'the best': worthOf,
  jade: goods => goods.reduce((sum, [item, count]) => sum + (item === JADE ? count : 0), 0),
};

const bestOf = <Row>(rows: readonly Row[], valueFor: (row: Row) => number, count: number): Row[] =>
  rows.toSorted((a, b) => valueFor(b) - valueFor(a)).slice(0, count);
const sumOf = (numbers: readonly number[]): number => numbers.reduce((sum, number) => sum + number, 0);

/** Of odds as windows show them. */
const expected = (rates: RateList): ItemCount[] =>
  rates.flatMap(([head, ...things]) =>
    things.map(
      ([, item = 0, count = 0]): ItemCount => [item, (count * (head?.[1] ?? 0)) / 100 / things.length],
    ),
  );

// ---- draws that have their odds in the table

/** What each draw brings besides: a token for the shop, or its part of a prize that is sure after so many. */
function besides(activity: number, { sureAfter }: RowOf<'TREASURE_PARAM_FIG'>): ItemCount[] {
  const [hero] = Object.values(readTable('UP_DRAW_FIG')).find(({ actId }) => actId === activity)?.hero ?? [];
  const [, , treasure] = readParameter(PARAMETER.LOOKING_TREASURES).find(([find]) => find === activity) ?? [];
  // All of this is for a single draw, since `draws` multiplies it by a hundred: a hero who is sure
  // after 50 draws counts as 0.02 here and as 2 there.
  return [
    ...(hero ? [[hero, 1 / sureAfter] as const] : []),
    ...(treasure ? [[treasure, 1 / DRAWS_FOR_TREASURE] as const] : []),
    ...(activity === SEARCH ? [[SEARCH_COST_ITEM.SHOP_COST, COINS_OF_A_FLOOR] as const] : []),
    ...(readRow('ACTIVITY_TIME_FIG', activity)?.kind === KIND.TREASURE_MJ ? [[SHARD, 1] as const] : []),
  ];
}

const HUNDRED = 100;

/** With the boxes that a hundred draws bring. */
function draws(): Way[] {
  return Object.entries(readTable('TREASURE_PARAM_FIG')).flatMap(([id, row]): Way[] => {
    const { costItemId, rates, rates2, singleCost, sureAfter } = row;
    if (rates.length === 0) return [];
    const activity = Number(id);
    const boxes = Object.values(readTable('ACT_BOX_FIG')).flatMap(box =>
      box.activity === activity && box.count <= HUNDRED ? [...box.rewards] : [],
    );
    // One draw in `sureAfter` goes by the second odds and the others by the first, so that both
    // make up one draw: at 50 these are 0.02 and 0.98.
    const great = rates2 ? 1 / sureAfter : 0;
    const one = [
      ...times(expected(rates), 1 - great),
      ...times(expected(rates2 ?? []), great),
      ...besides(activity, row),
    ];
    const to = [...times(one, HUNDRED), ...boxes];
    const what = `a hundred draws of ${readRow('ACTIVITY_TIME_FIG', activity)?.name ?? row.name ?? activity}`;
    // Keyed by item: if the single cost is in the draw's own ticket, the later entry wins, and one
    // way is left at one ticket a draw. Otherwise two ways lead to the same goods, one for each
    // means of payment.
    const payments = new Map([singleCost, [costItemId, 1] as const]);
    return [...payments].map(([item, count]) => ({
      what,
      kind: 'draw',
      from: [[item, HUNDRED * count]],
      to,
    }));
  });
}

// ---- others

/** Blessings make some prayers great ones. */
function prayer(valueFor: Taste): ItemCount[] {
  const pools = POOL_PLACES.map((places, i) => {
    const prizes = Object.values(readTable('PRAY_ALTAR_BASE_REWARD_FIG')).filter(
      ({ pool }) => pool === i + 1,
    );
    return bestOf(prizes, ({ rewards }) => valueFor(rewards), places);
  });
  // Average blessings of one prayer, counting the first prize of each pool, which is the best for
  // this taste. Divided by what a great prayer takes, they give its share: 5 where 100 are needed
  // make one in twenty great.
  const blessings = sumOf(pools.map(([prize], i) => ((prize?.gainFirst ?? 0) * (POOL_RATES[i] ?? 0)) / 100));
  const great = blessings / readParameter(PARAMETER.ALTAR_BLESSING)[0];
  return pools.flatMap((prizes, i) => {
    // Great prayers go to the first pool, and the others follow the rates. With one in twenty
    // great, a first pool at 10 percent gets 0.095 + 0.05 = 0.145, and another at 30 percent gets
    // 0.285. The prizes of a pool share this evenly.
    const rate = ((1 - great) * (POOL_RATES[i] ?? 0)) / 100 + (i === 0 ? great : 0);
    return prizes.flatMap(({ gainCurrency, rewards }) =>
      times([...rewards, [PRAY_ALTAR_ITEM.SHOP, gainCurrency]], rate / prizes.length),
    );
  });
}

/** The wheel for which players choose one of the options of each tier. */
function wishes(valueFor: Taste): ItemCount[] {
  const options = Object.values(readTable('OPTIONAL_TURN_TABLE'));
  // Chances are in ten-thousandths: 4 of a thing at 2500 count as 1. Options are compared by these
  // averages, so a dear prize with a tiny chance doesn't win by its worth alone.
  const onWheel = ({ rewards }: RowOf<'OPTIONAL_TURN_TABLE'>) =>
    rewards.map(([item, count, chance]): ItemCount => [item, (count * chance) / 10_000]);
  return [...new Set(options.map(({ tier }) => tier))].flatMap(tier =>
    bestOf(
      options.filter(option => option.tier === tier),
      option => valueFor(onWheel(option)),
      1,
    ).flatMap(onWheel),
  );
}

/** The first pattern that fits counts, the rarest being the first. */
function luckyNumber(): ItemCount[] {
  // The chance that rarer patterns have taken already. Negative digits fit anything, so three
  // fixed ones have 0.001; after a pattern of four, which took 0.0001, 0.0009 are left. This needs
  // rows that go from rare to common, and numbers that fit a rarer one to fit the next as well: in
  // another order, a share would fall below zero.
  let before = 0;
  return Object.values(readTable('NZQK_NUMBER_REWARD')).flatMap(({ pattern, rewards }) => {
    const chance = 0.1 ** pattern.filter(digit => digit >= 0).length;
    const own = chance - before;
    before = chance;
    return times(rewards, own);
  });
}

/** Hits a second of a quick thumb. */
const TAPS = 7;

/**
 * Each hit brings something, and only full rounds of HITS_FOR_LOOT bring a drop: 140 hits at 30 a
 * drop would make 4. Weights are read as percent of these drops.
 */
function loot(): ItemCount[] {
  const hits = TAPS * readParameter(PARAMETER.ALTAR_ROUND_TIME)[0];
  const drops = Math.floor(hits / HITS_FOR_LOOT);
  return [
    ...times([LOOT_OF_A_HIT], hits),
    ...LOOT.flatMap(([weight, found]) => times([found], (drops * weight) / HUNDRED)),
  ];
}

/** Half of the guesses are right, and the others are consoled. */
function guess(): ItemCount[] {
  // In ten-thousandths of the prize: at 2000, a right guess and a wrong one bring 1.2 prizes
  // together, so 0.6 each.
  const [consolation] = readParameter(PARAMETER.GUESS_CONSOLATION);
  return times(readParameter(PARAMETER.GUESS_PRIZE), (1 + consolation / 10_000) / 2);
}

const draw = (what: string, price: ItemCount, to: readonly ItemCount[]): Way => ({
  what,
  kind: 'draw',
  from: [price],
  to,
});

function otherDraws(): Way[] {
  const wheel = Object.values(readTable('TREASURE_PARAM_FIG')).find(({ progressMax }) => progressMax);
  return [
    ...Object.entries(TASTES).flatMap(([taste, valueFor]) => [
      draw(`pray for ${taste}`, [PRAY_ALTAR_ITEM.PRAY, 1], prayer(valueFor)),
      ...(wheel?.featured && wheel.progressMax
        ? [
            draw(`turn the wheel of wishes for ${taste}`, wheel.singleCost, [
              ...wishes(valueFor),
              ...times([wheel.featured], 1 / wheel.progressMax),
            ]),
          ]
        : []),
    ]),
    draw('chase the robber', [PRAY_ALTAR_ITEM.ROB, 1], loot()),
    draw('draw a lucky number', [LUCKY_TICKET, 1], luckyNumber()),
    draw('guess about the contest', [GUESS_TICKET, 1], guess()),
    ...Object.values(readTable('GOLD_EGG_PARY_FIG')).map(({ rates }) =>
      draw('smash an egg', [CELEBRATION_ITEM.SMASH, 1], expected(rates)),
    ),
    ...Object.values(readTable('BLIND_BOX_BASE_FIG')).map(({ cost: [item, price], round }) => {
      const boxes = Object.values(readTable('BLIND_BOX_FIG')).filter(box => box.round === round);
      // Whoever opens all of them knows what comes.
      return {
        what: `open board ${round} of boxes`,
        kind: 'buy',
        from: [[item, price * boxes.length]],
        to: boxes.flatMap(({ rewards }) => rewards),
      } as const;
    }),
  ];
}

const sale = (what: string, price: ItemCount, thing: ItemCount): Way => ({
  what,
  kind: 'buy',
  from: [price],
  to: [thing],
});

/**
 * Rows hold only a number as their cost, and the coin is named here. Each table needs its own, or
 * its goods would be weighed against the coin of another shop.
 */
const shops = (): Way[] => [
  ...Object.values(readTable('PRAY_ALTAR_ShOP_FIG')).map(({ cost, reward }) =>
    sale('buy at the altar', [PRAY_ALTAR_ITEM.SHOP, cost], reward),
  ),
  ...Object.values(readTable('ELF_STORE_FIG')).map(({ cost, reward }) =>
    sale('buy at the flower market', [CELEBRATION_ITEM.SHOP, cost], reward),
  ),
  ...Object.values(readTable('RELIC_SEARCH_SHOP_FIG')).map(({ cost, reward }) =>
    sale('buy for old coins', [SEARCH_COST_ITEM.SHOP_COST, cost], reward),
  ),
];

export const eventWays = (): Way[] => [...draws(), ...otherDraws(), ...shops()];
