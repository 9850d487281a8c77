/** The pray altar: players choose eight prizes, and each prayer brings one of them. A robber can be chased for more. */

import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { DAY, seconds } from '#data/const/time';
import { sumCosts } from '#rules/growth/growthCosts';
import { POOL_PLACES } from '#rules/prayAltar';
import {
  ALTAR,
  HITS_FOR_LOOT,
  LOOT,
  LOOT_OF_A_HIT,
  POOL_RATES,
  TASK_OF_THE_DAY,
} from '../../../data/tables/activity/events/prayAltar.ts';
import type { ItemCount, RowOf } from '../../../data/tables/Tables.ts';
import { itemRecords, receivedBy } from '../../shop/BagChange.ts';
import { award, countOf, earn, pay, times, trade } from '../../shop/bag.ts';
import { Board } from '../../world/Board.ts';
import { oneByWeight, oneOf } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { isCount } from '../../world/isCount.ts';
import { LastTold } from '../../world/LastTold.ts';
import { NOT_POSSIBLE, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readParameter, readRow, readTable } from '../../world/TableRows.ts';
import { daily } from '../../world/time/Recurrence.ts';
import type { World } from '../../world/World.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { runOf, runOn } from '../ActivityRuns.ts';
import { eagernessIn, turnsOf } from '../ActivityTurns.ts';
import { DayTasks, noTasks, type TaskNotes } from '../DayTasks.ts';
import { takeTokens } from '../Tokens.ts';
import { drawLucky, forgetLuck, giveLuck, luckFor } from './AltarLuck.ts';

/**
 * Keeps a role's chosen prizes, blessings, score and purchases in notes for the length of an
 * altar. A prayer pays incense, draws from the chosen pools and puts the new score on the board; a
 * chase pays a token and brings loot and a ticket for the nightly draw. As the notes are closed,
 * leftOf puts them into lastAltar, from which the views still read for a day. Whatever changes
 * something goes through prayersOf, which refuses once the altar is over.
 */
declare module '../../world/Role.ts' {
  interface RoleParts {
    /** What the role did at the altar that has ended last; it can be looked at for a day. */
    lastAltar: { prayers?: Prayers };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const { PRAY: INCENSE, ROB: ROB_TOKEN, SHOP: ALTAR_COIN } = ActivityConst.PRAY_ALTAR_ITEM;
const MOST_AT_ONCE = 10;
const ON_PODIUM = 3;
/** Nobody taps faster, not even with both thumbs. */
const HITS_A_SECOND = 16;
/**
 * Both the draw and the time told to players come from this value. The draw falls before midnight,
 * so on an altar's last day it can still find the altar running.
 */
const LAST_SECOND = '23:59:59';

interface Prayers extends TaskNotes {
  /** Rows of the pools, by pool; 0 for free places. */
  choice: number[][];
  /**
   * Rises with the prizes and is used up by great prayers, unlike the score, which is only added
   * to.
   */
  blessings: number;
  score: number;
  /** By item. */
  drawn: Record<number, number>;
  /**
   * By row of the shop, to be held against that row's limit.
   */
  bought: Record<number, number>;
}

const noPrayers = (): Prayers => ({
  ...noTasks(),
  choice: POOL_PLACES.map(places => Array.from({ length: places }, () => 0)),
  blessings: 0,
  score: 0,
  drawn: {},
  bought: {},
});

const prayers = new ActivityNotes<Prayers>([ActivityConst.KIND.PRAY_ALTAR], noPrayers, {
  left: leftOf,
  // Of all the notes, just the blessings are picked to be kept; choice, score and purchases are
  // not.
  kept: ({ blessings }) => ({ blessings }),
});
const tasks = new DayTasks(ALTAR, TASK_OF_THE_DAY);

/** Refuses while there is no altar. */
function prayersOf(role: Role): Prayers {
  const notes = prayers.of(role, ALTAR);
  tasks.begin(role, notes);
  return notes;
}

/**
 * No altar now, but one at this time yesterday. That holds for the first day after the end, as
 * long as no new altar has begun.
 */
const endedToday = ({ state, world }: Role): boolean =>
  runOn(world, state.server, ALTAR) === undefined &&
  runOn(world, state.server, ALTAR, world.clock.now - DAY) !== undefined;

/** Also of the altar that has ended today. */
const recentPrayersOf = (role: Role): Prayers =>
  endedToday(role) ? (role.state.lastAltar.prayers ?? noPrayers()) : prayersOf(role);

// ---- the board

const places = Object.values(readTable('PRAY_ALTAR_RANK_REWARD_FIG'));
/**
 * The smallest score that the last row of rewards asks for; the board gets it as its least. An
 * empty table gives 0.
 */
const least = places.at(-1)?.least ?? 0;

/** Points of what residents pray at a time, some more than others. A prayer is worth ten at least. */
const prayedBy = (resident: Role): number => 10 * (1 + Math.round(4 * eagernessIn(resident, ALTAR)));
/** Times a day. */
const PRAYING = 4;
/**
 * Residents are given the points of a whole day's praying. An eagerness of 0.5 brings 10 times 3,
 * so 30 at a time and 120 here.
 */
const board = new Board('prayAltar', { scoreOf: resident => PRAYING * prayedBy(resident), least });

function payPlaces(world: World, server: number): void {
  const text = (rank: number) => `您在祈愿坛的祈愿榜上位列第${rank}名，奖励请查收。`;
  board.reward(world, places, { title: '祈愿榜奖励', text }, server);
}

// ---- what the player hears

function altarsOf(role: Role) {
  const isOver = endedToday(role);
  const end = runOf(role, ALTAR)?.[1];
  // With neither a running altar nor one that has just ended there is nothing to send, and reading
  // the notes below would refuse.
  if (end === undefined && !isOver) return [];
  const notes = recentPrayersOf(role);
  // The first pool goes out as a single number and the others as lists. The defaults cover notes
  // that lack a pool.
  const [[firstChoice = 0] = [], secondChoices = [], thirdChoices = []] = notes.choice;
  return [
    {
      actId: ALTAR,
      endTime: end === undefined ? 0 : seconds(end),
      points: notes.blessings,
      day: isOver ? 0 : tasks.today(role),
      firstChoice,
      secondChoices,
      thirdChoices,
      tasks: isOver ? [] : tasks.records(role, notes),
      prayItems: countOf(role, INCENSE),
      score: notes.score,
      currency: countOf(role, ALTAR_COIN),
      robItems: countOf(role, ROB_TOKEN),
    },
  ];
}

/** As the role's client knows it. */
const told = new LastTold();

function tell(role: Role, onlyNews = false): void {
  const altars = altarsOf(role);
  // isNews is asked before onlyNews, so it is asked on full sends too.
  if (told.isNews(role, altars) || !onlyNews) role.send(ID.SC_PRAY_ALTAR_GET_INFO, { altars });
}

function tellShop(role: Role): void {
  const bought = Object.entries(recentPrayersOf(role).bought);
  role.send(ID.SC_PRAY_ALTAR_SHOP_OP, {
    currency: countOf(role, ALTAR_COIN),
    bought: bought.map(([id, count]) => ({ id: Number(id), count })),
  });
}

// ---- prayers

type Prize = RowOf<'PRAY_ALTAR_BASE_REWARD_FIG'>;

function choose(role: Role, choice: number[][]): void {
  const isWhole = POOL_PLACES.every((places, i) => {
    const chosen = choice[i] ?? [];
    // Pools are numbered from 1 in the table and from 0 in the list.
    const isOfPool = (id: number) => readRow('PRAY_ALTAR_BASE_REWARD_FIG', id)?.pool === i + 1;
    // A set drops duplicates, so its size shows whether a prize was chosen twice. Each pool must
    // be filled completely and from its own rows.
    return chosen.length === places && new Set(chosen).size === places && chosen.every(isOfPool);
  });
  if (!isWhole) throw new Refusal(NOT_POSSIBLE);
  // Stored only after the whole choice has passed, so a refused one leaves the earlier choice in
  // place.
  prayersOf(role).choice = choice;
}

/** Enough blessings make the next prayer a great one. */
function answerOf(notes: Prayers, pools: readonly (readonly Prize[])[]): Prize | undefined {
  const full = readParameter(PARAMETER.ALTAR_BLESSING)[0];
  const isGreat = notes.blessings >= full;
  // Only the full amount is taken off, and what was above it stays. If 100 were needed and 105
  // there, 5 would remain before the new prize adds its own.
  if (isGreat) notes.blessings -= full;
  // A great prayer draws from the first pool for certain. Otherwise a pool is drawn by the rate at
  // its position, so the pools must keep the order of POOL_RATES.
  const pool = isGreat ? pools[0] : oneByWeight(pools, one => POOL_RATES[pools.indexOf(one)] ?? 0);
  const prize = oneOf(pool ?? []);
  notes.blessings += prize?.gainFirst ?? 0;
  notes.score += prize?.gainSecond ?? 0;
  return prize;
}

function pray(role: Role, count: number): void {
  const notes = prayersOf(role);
  // Ids without a row vanish here, which leaves their pool short. The check below then refuses to
  // pray before all places are filled.
  const pools = notes.choice.map(chosen =>
    chosen.flatMap(id => readRow('PRAY_ALTAR_BASE_REWARD_FIG', id) ?? []),
  );
  const isWhole = pools.every((prizes, i) => prizes.length === POOL_PLACES[i]);
  if (!isCount(count, MOST_AT_ONCE) || !isWhole) throw new Refusal(NOT_POSSIBLE);
  pay(role, [[INCENSE, count]], SOURCE_ALL_ACTIVITY);
  // The prayers are answered one after another on the same notes, so one of them can fill the
  // blessings and make the next one in the same request great.
  const prizes = Array.from({ length: count }, () => answerOf(notes, pools) ?? []).flat();
  const gains = prizes.flatMap(({ rewards }) => rewards);
  const coins = prizes.reduce((sum, { gainCurrency }) => sum + gainCurrency, 0);
  for (const [item, gained] of gains) notes.drawn[item] = (notes.drawn[item] ?? 0) + gained;
  // The coins are earned with the prizes but left out of the rewards in the message, where they
  // show in the currency.
  earn(role, [...gains, [ALTAR_COIN, coins]], SOURCE_ALL_ACTIVITY);
  // Sets the total of the notes and does not add to it; adding would count earlier prayers again.
  board.set(role, notes.score);
  role.send(ID.SC_PRAY_ALTAR_LOTTERY, {
    rewards: itemRecords(receivedBy(role, gains)),
    prayItems: countOf(role, INCENSE),
    score: notes.score,
    points: notes.blessings,
    currency: countOf(role, ALTAR_COIN),
  });
}

// ---- the robber

/** What he drops depends on how often he was hit, and nobody can hit him more often than a round is long. */
function lootOf(taps: number): ItemCount[] {
  // With a round of 30 seconds at most 480 hits would count, however many taps are reported.
  const hits = Math.min(taps, HITS_A_SECOND * readParameter(PARAMETER.ALTAR_ROUND_TIME)[0]);
  if (hits === 0) return [];
  // Each full set of HITS_FOR_LOOT hits brings one weighted draw, and a started set brings none.
  // The fixed loot of a hit is added for every hit that counts.
  const loot = Array.from({ length: Math.floor(hits / HITS_FOR_LOOT) }, () =>
    oneByWeight(LOOT, ([weight]) => weight),
  );
  return sumCosts([...times([LOOT_OF_A_HIT], hits), ...loot.flatMap(found => (found ? [found[1]] : []))]);
}

function rob(role: Role, taps: number): void {
  // Called for its refusal without an altar; the notes it returns are not needed.
  prayersOf(role);
  // Zero taps are allowed: the token is spent and there is no loot, but giveLuck below still hands
  // out a number.
  if (!Number.isSafeInteger(taps) || taps < 0) throw new Refusal(NOT_POSSIBLE);
  pay(role, [[ROB_TOKEN, 1]], SOURCE_ALL_ACTIVITY);
  const loot = lootOf(taps);
  earn(role, loot, SOURCE_ALL_ACTIVITY);
  role.send(ID.SC_PRAY_ALTAR_ROBBERS, {
    rewards: itemRecords(receivedBy(role, loot)),
    gain: giveLuck(role),
    robItems: countOf(role, ROB_TOKEN),
  });
}

// ---- the shop and the end

function buy(role: Role, id: number, count: number): void {
  const notes = prayersOf(role);
  const row = readRow('PRAY_ALTAR_ShOP_FIG', id);
  if (!row || !isCount(count)) throw new Refusal(NOT_POSSIBLE);
  const bought = (notes.bought[id] ?? 0) + count;
  // The limit holds for the whole altar and not for one request: with a limit of 5 and 3 bought, 2
  // more pass and 3 do not.
  if (bought > row.limit) throw new Refusal(SOLD_OUT);
  // The trade comes first, so that a refusal for lack of coins leaves the count of purchases as it
  // was.
  trade(role, [[ALTAR_COIN, row.cost * count]], times([row.reward], count), SOURCE_ALL_ACTIVITY);
  notes.bought[id] = bought;
}

/** What was reached and not taken comes by mail; what belongs to the altar goes with it. */
function leftOf(notes: Prayers, _: number, role: Role): readonly ItemCount[] {
  // Without this, the views of the day after would fall back to empty notes.
  role.state.lastAltar = { prayers: notes };
  return [...tasks.left(role, notes), ...takeTokens(role, [INCENSE, ROB_TOKEN, ALTAR_COIN])];
}

const nextDraw = ({ now }: World['clock']): number => daily(LAST_SECOND)(now, now);

export const prayAltar = {
  beginner: { lastAltar: {} },
  enter: role => tell(role),
  newDay: role => tell(role),
  answered: role => tell(role, true),
  regularly: [
    turnsOf(ALTAR, { boards: [board], end: payPlaces, begin: forgetLuck }),
    {
      when: daily(LAST_SECOND),
      happens(world) {
        // Each server has its own tickets, and those without an altar at that second have no draw.
        for (const server of world.servers) if (runOn(world, server, ALTAR)) drawLucky(world, server);
      },
    },
  ],
  habits: [
    {
      timesADay: PRAYING,
      act(resident) {
        // Adds to the board directly, since residents have no score in notes that could be set as
        // a total.
        if (runOf(resident, ALTAR)) board.add(resident, prayedBy(resident));
      },
    },
    {
      timesADay: 2,
      act(resident) {
        // Residents get tickets without a chase and take part in the same draw as the players.
        if (runOf(resident, ALTAR)) giveLuck(resident);
      },
    },
  ],
  requests: {
    [ID.CS_PRAY_ALTAR_SELECT_REWARD](role, { reward1, reward2, reward3 }) {
      // The single prize of the first pool is wrapped in a list, so that all three pools have the
      // same shape for choose.
      choose(role, [[reward1], reward2, reward3]);
    },
    [ID.CS_PRAY_ALTAR_LOTTERY]: (role, { recruitNum }) => pray(role, recruitNum),
    [ID.CS_PRAY_ALTAR_ROBBERS]: (role, { getNum }) => rob(role, getNum),
    [ID.CS_PRAY_ALTAR_GET_TASK_REWARD](role, { taskId }) {
      const rewards = tasks.claim(role, prayersOf(role), taskId);
      award(role, rewards, SOURCE_ALL_ACTIVITY);
    },
    [ID.CS_PRAY_ALTAR_SHOP_OP](role, { buyId, buyNum, opType }) {
      if (opType === ActivityConst.ALTAR_SHOP.BUY) buy(role, buyId, buyNum);
      // Sent after a purchase and on mere looking alike, and also on the day after the end.
      tellShop(role);
    },
    [ID.CS_PRAY_ALTAR_RANK](role) {
      const top = board.best(role, ON_PODIUM).map(({ value: score, ...place }) => ({ ...place, score }));
      role.send(ID.SC_PRAY_ALTAR_RANK, { actId: ALTAR, myRank: board.rankOf(role), top });
    },
    [ID.CS_PRAY_ALTAR_GET_LOG](role) {
      // Without an altar there is no next draw, and the time is 0.
      const nextTime = runOf(role, ALTAR) ? seconds(nextDraw(role.world.clock)) : 0;
      role.send(ID.SC_PRAY_ALTAR_GET_LOG, { nextTime, ...luckFor(role) });
    },
    [ID.CS_PRAY_ALTAR_GET_REWARD_LOG](role) {
      // Reads the recent notes, so the gains can still be looked up on the day after the altar.
      const drawn = Object.entries(recentPrayersOf(role).drawn);
      role.send(ID.SC_PRAY_ALTAR_GET_REWARD_LOG, {
        items: drawn.map(([itemId, count]) => ({ itemId: Number(itemId), count })),
      });
    },
  },
} satisfies Feature;
