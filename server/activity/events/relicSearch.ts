/**
 * The search for relics: each spade digs one floor. Floors complete tasks, those of the guild's members together complete
 * tasks of the guild, and there is a board for players and one for guilds.
 */

import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { DAY, seconds } from '#data/const/time';
import { sumCosts } from '#rules/growth/growthCosts';
import { rateGroupsOf } from '#rules/prices/rateGroups';
import { relicShopLevel } from '#rules/prices/relicShop';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import {
  COINS_OF_A_FLOOR,
  RELIC_TASK,
  SEARCH,
  SEARCH_KIND,
  SPADES_OF_A_DAY,
} from '../../../data/tables/activity/events/relicSearch.ts';
import type { ItemCount, RowOf } from '../../../data/tables/Tables.ts';
import { sendMail } from '../../chat/mail.ts';
import { award, countOf, earn, pay, showGains, times, trade } from '../../shop/bag.ts';
import { guildOf, guildsOn } from '../../union/Unions.ts';
import { Board, rewardOfRank } from '../../world/Board.ts';
import { draw } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { isCount } from '../../world/isCount.ts';
import { LastTold } from '../../world/LastTold.ts';
import { playersOn } from '../../world/people/Audience.ts';
import { looksOf } from '../../world/people/People.ts';
import { CANNOT_BE_CLAIMED, NOT_POSSIBLE, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import type { World } from '../../world/World.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { runOf, runOn } from '../ActivityRuns.ts';
import { eagernessIn, turnsOf } from '../ActivityTurns.ts';

/**
 * Lets roles dig floors for spades and pays them in finds, coins, task rewards and places on two
 * boards. A dig raises the role's own depth and then goes through score, which adds the floors to
 * the guild's total and to the player board; personal tasks measure the depth, guild tasks that
 * total. Requests to dig, claim or shop fetch the notes through searchOf, which also hands out the
 * day's spades. When the activity ends, guild places and unclaimed rewards are settled while the
 * guild totals still stand, and the next beginning empties them.
 */
declare module '../../world/World.ts' {
  interface WorldState {
    /** By server and guild: floors that members have dug for it. */
    relicGuilds?: Record<number, Record<number, number>>;
  }
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY, SOURCE_RELIC_SEARCH_REWARD } = CommonConst.ITEM_SOURCE;
const { SEARCH_COST: SPADE, SHOP_COST: OLD_COIN } = ActivityConst.SEARCH_COST_ITEM;
const { SINGLE, UNION } = ActivityConst.SIDE;
const MOST_AT_ONCE = 100;
const ON_PODIUM = 3;
/** Of a task. */
const { OPEN, REACHED, TAKEN } = ActivityConst.RELIC_STATE;
/** What a claim is for. */
const { RELIC_CLAIM: CLAIM } = ActivityConst;

type TaskRow = RowOf<'RELIC_SEARCH_TASK_FIG'>;
type TaskState = { readonly taskId: number; readonly state: number };

interface Search {
  depth: number;
  /** Floors since the last great prize. */
  counter: number;
  /** From 1. */
  stage: number;
  /**
   * Ids of personal and guild tasks alike. Finished stages are not listed, since the stage number
   * itself shows how far the role has come.
   */
  claimed: number[];
  /**
   * Pieces bought, by id of the goods. Both the limits and the level of the shop are worked out
   * from this.
   */
  bought: Record<number, number>;
  /** On which the last spades were given. */
  day: number;
}

const searches = new ActivityNotes<Search>(
  [SEARCH_KIND],
  () => ({
    depth: 0,
    counter: 0,
    stage: 1,
    claimed: [],
    bought: {},
    day: 0,
  }),
  { left: (notes, _, role) => leftOf(role, notes), kept: ({ counter }) => ({ counter }) },
);

/** Refuses while nobody searches. */
function searchOf(role: Role): Search {
  const search = searches.of(role, SEARCH);
  const day = role.world.clock.daysSince(runOf(role, SEARCH)?.[0] ?? 0) + 1;
  // Days of the run count from 1, so the 0 of fresh notes differs and the first call gives spades
  // at once. The day is noted with the gift, so later calls on the same day give none, and a role
  // that was last here on day 1 and returns on day 4 gets the spades of one day, not of three.
  if (search.day !== day) {
    search.day = day;
    earn(role, [[SPADE, SPADES_OF_A_DAY]], SOURCE_ALL_ACTIVITY);
  }
  return search;
}

const rowsOf = <Row extends { activity: number }>(table: Record<string, Row>) =>
  rowsOfActivity(table, SEARCH);

// ---- the boards

const placesOf = (kind: number) =>
  rowsOf(readTable('RELIC_SEARCH_RANK_FIG')).flatMap(([, row]) => (row.kind === kind ? [row] : []));
const [ownPlaces, guildPlaces] = [placesOf(SINGLE), placesOf(UNION)];

/** Floors that residents dig at a time, some more diligently than others. */
const floorsOf = (resident: Role): number => 2 + Math.round(7 * eagernessIn(resident, SEARCH));
/**
 * A resident's score is four turns of digging plus 0 to 6 taken from the id, which sets equally
 * eager ones apart: with 5 floors a turn and id 10 it is 4 * 5 + 3 = 23.
 */
const board = new Board('relicSearch', {
  scoreOf: resident => 4 * floorsOf(resident) + (resident.state.id % 7),
  least: ownPlaces[0]?.least ?? 0,
});

/** What each guild has dug, by its id. */
function guildTotals(world: World, server: number): Record<number, number> {
  // Once built, the totals stay in the world's state and are changed in place by score, so the sum
  // over the residents below is not made again.
  const known = world.state.relicGuilds?.[server];
  if (known) return known;
  const totals: Record<number, number> = {};
  // Residents carry the name of their guild while totals go by id, hence the map. Those whose
  // guild is not among the server's guilds are passed over.
  const guilds = new Map(guildsOn(world, server).map(({ id, name }) => [name, id]));
  for (const resident of world.residentsOn(server)) {
    const guild = guilds.get(resident.state.fame.guild);
    if (guild) totals[guild] = (totals[guild] ?? 0) + board.scoreOf(resident);
  }
  world.state.relicGuilds = { ...world.state.relicGuilds, [server]: totals };
  return totals;
}

/**
 * A role without a guild looks up id 0, and where nothing is stored the total is 0.
 */
const guildTotal = (role: Role): number =>
  guildTotals(role.world, role.state.server)[guildOf(role)?.id ?? 0] ?? 0;

function score(role: Role, floors: number): void {
  // Must come before board.add: a first call sums up the residents' board scores, and if the new
  // floors were already among them, they would be added to the guild a second time below.
  const totals = guildTotals(role.world, role.state.server);
  const guild = guildOf(role);
  if (guild) totals[guild.id] = (totals[guild.id] ?? 0) + floors;
  board.add(role, floors);
}

/** The best first. */
const listedGuilds = (world: World, server: number) => {
  const totals = guildTotals(world, server);
  return guildsOn(world, server)
    .map(guild => ({ guild, total: totals[guild.id] ?? 0 }))
    .filter(({ total }) => total > 0)
    .sort((a, b) => b.total - a.total);
};

/**
 * Counts from 1. Without a guild, or with one that has no floors and so is not listed, findIndex
 * gives -1 and the rank becomes 0.
 */
const guildRank = (role: Role): number => {
  const own = guildOf(role)?.id;
  return listedGuilds(role.world, role.state.server).findIndex(({ guild }) => guild.id === own) + 1;
};

/** Guilds are only paid for by those who have dug themselves. */
function payGuildPlace(role: Role): void {
  const place = guildRank(role);
  const rewards = board.scoreOf(role) > 0 ? rewardOfRank(guildPlaces, place)?.rewards : undefined;
  if (rewards)
    sendMail(role, '寻宝仙盟榜奖励', `您的仙盟在遗迹寻宝中位列第${place}名，奖励请查收。`, rewards);
}

/**
 * A guild's entry carries its id as roleId and its flag as look. The role's own rank and guild
 * rank are sent apart from the lists, so they are told even when they lie below the podium.
 */
function tellRanks(role: Role): void {
  const { state, world } = role;
  role.send(ID.SC_YJTB_RANK, {
    actId: SEARCH,
    myRank: board.rankOf(role),
    guildRank: guildRank(role),
    guildValue: guildTotal(role),
    players: board.best(role, ON_PODIUM).map(place => {
      const { figureClass, figureKind: look } = looksOf(world.findRole(place.roleId));
      return { ...place, look, figureClass };
    }),
    guilds: listedGuilds(world, state.server)
      .slice(0, ON_PODIUM)
      .map(({ guild: { flag, id, name, server }, total }) => ({
        roleId: id,
        serverId: server,
        name,
        value: total,
        look: flag,
        figureClass: 0,
      })),
  });
}

// ---- challenges

const tasks = rowsOf(readTable('RELIC_SEARCH_TASK_FIG'));

/**
 * TAKEN is tested first, so a claimed task stays taken whatever the progress. With target 10, a
 * progress of 9 is OPEN and 10 is REACHED; a row without a target counts as 0 and is reached from
 * the start.
 */
const stateOf = ({ claimed }: Search, id: number, { target = 0 }: TaskRow, progress: number) => ({
  taskId: id,
  state: claimed.includes(id) ? TAKEN : progress >= target ? REACHED : OPEN,
  progress,
});

/** Of the stage that the role has come to. */
const ownTasks = (search: Search) =>
  tasks
    .filter(([, { kind, stage }]) => kind === RELIC_TASK.OWN && stage === search.stage)
    .map(([id, row]) => stateOf(search, id, row, search.depth));

/**
 * Progress is that of the guild the role belongs to now, but the claim is noted for the role
 * alone, so one member's claim takes nothing from another. The stage plays no part here.
 */
const guildTasks = (role: Role, search: Search) => {
  const total = guildTotal(role);
  return tasks
    .filter(([, { kind }]) => kind === RELIC_TASK.GUILD)
    .map(([id, row]) => stateOf(search, id, row, total));
};

/** Refuses while tasks of the stage are not done or not claimed. */
function finishStage(search: Search, stage: number): readonly ItemCount[] {
  const reward = tasks.find(([, row]) => row.kind === RELIC_TASK.STAGE && row.stage === stage)?.[1];
  // Only the present stage can be finished, which keeps the order and prevents a second payment:
  // once stage 2 is paid the role stands at 3, and another claim for 2 is refused.
  const isDone = stage === search.stage && ownTasks(search).every(({ state }) => state === TAKEN);
  if (!reward || !isDone) throw new Refusal(CANNOT_BE_CLAIMED);
  // Opens the tasks of the next stage. They are measured by the same total depth, so floors dug
  // earlier count for them and some may be reached at once.
  search.stage++;
  return reward.rewards;
}

/**
 * Decides by the states handed in, so the caller must work them out freshly for each request. Only
 * REACHED passes: an id that is unknown, open or taken is refused. Noting the id is what turns the
 * task to TAKEN when states are next built.
 */
function claimTask(search: Search, states: readonly TaskState[], id: number): readonly ItemCount[] {
  if (!states.some(({ state, taskId }) => taskId === id && state === REACHED))
    throw new Refusal(CANNOT_BE_CLAIMED);
  search.claimed.push(id);
  return readRow('RELIC_SEARCH_TASK_FIG', id)?.rewards ?? [];
}

/** All that could have been claimed: done tasks complete their stage, and that opens the next one. */
function leftOf(role: Role, search: Search): ItemCount[] {
  // One pass is enough for guild tasks, because finishing a stage opens no new ones.
  const left = guildTasks(role, search).flatMap(({ state, taskId }) =>
    state === REACHED ? claimTask(search, [{ state, taskId }], taskId) : [],
  );
  // Each round claims the reached tasks of one stage and moves on. With one task a stage, targets
  // 10, 20 and 50 and a depth of 30, stages 1 and 2 are paid and the third round returns. Every
  // stage with tasks needs its STAGE row in the table, since finishStage refuses without one.
  for (;;) {
    const own = ownTasks(search);
    for (const { state, taskId } of own) if (state === REACHED) left.push(...claimTask(search, own, taskId));
    // These states date from before the claims just made, so REACHED here means claimed by now and
    // only OPEN holds the stage back. An empty list means that there is no further stage, and
    // without this test the loop would go on to finishStage.
    if (own.length === 0 || own.some(({ state }) => state === OPEN)) return left;
    left.push(...finishStage(search, search.stage));
  }
}

// ---- the shop

const goods = rowsOf(readTable('RELIC_SEARCH_SHOP_FIG')).map(([id, cfg]) => ({ id, cfg }));

const shopLevelOf = ({ bought }: Search): number => relicShopLevel(goods, id => bought[id] ?? 0);

const tellShop = (role: Role, search: Search) =>
  role.send(ID.SC_YJTB_SHOP, {
    shopLevel: shopLevelOf(search),
    bought: Object.entries(search.bought).map(([id, count]) => ({ id: Number(id), count })),
  });

function buy(role: Role, id: number, count: number): void {
  const search = searchOf(role);
  const row = goods.find(one => one.id === id)?.cfg;
  // The level follows from earlier purchases only, so this one cannot unlock its own tier.
  if (!row || !isCount(count) || row.tier > shopLevelOf(search)) throw new Refusal(NOT_POSSIBLE);
  const bought = (search.bought[id] ?? 0) + count;
  // A limit of 0 or none means no bound. With a limit of 5 and 3 bought, 2 more pass, while 3 more
  // are refused as a whole.
  if (row.limit && bought > row.limit) throw new Refusal(SOLD_OUT);
  trade(role, [[OLD_COIN, row.cost * count]], times([row.reward], count), SOURCE_ALL_ACTIVITY);
  // Noted after the trade, so that a trade that throws leaves the count as it was.
  search.bought[id] = bought;
  role.send(ID.SC_YJTB_SHOP_BUY_INFO, {
    shopLevel: shopLevelOf(search),
    coins: countOf(role, OLD_COIN),
    id,
    count: bought,
  });
}

// ---- what the player hears

const purseOf = (role: Role) => ({
  actId: SEARCH,
  tickets: countOf(role, SPADE),
  coins: countOf(role, OLD_COIN),
});

function recordsOf(role: Role) {
  const { state, world } = role;
  const [, end] = runOf(role, SEARCH) ?? [];
  if (end !== undefined) {
    // Has to run before purseOf, as it may give the day's spades and the tickets sent must include
    // them.
    const search = searchOf(role);
    return [
      {
        ...purseOf(role),
        depth: search.depth,
        prizeCounter: search.counter,
        endTime: seconds(end),
        challengeStage: search.stage,
        personalTasks: ownTasks(search),
        guildTasks: guildTasks(role, search),
      },
    ];
  }
  // For a day after the end the role still sees its purse and its depth, now taken from the board,
  // with everything else at zero or empty. Later the list is empty.
  if (!runOn(world, state.server, SEARCH, world.clock.now - DAY)) return [];
  const nothing = { prizeCounter: 0, endTime: 0, challengeStage: 0, personalTasks: [], guildTasks: [] };
  return [{ ...purseOf(role), depth: board.scoreOf(role), ...nothing }];
}

/** As the role's client knows it. */
const told = new LastTold();

function tell(role: Role, onlyNews = false): void {
  const records = recordsOf(role);
  // isNews stands first so that it is also asked on a full telling; after onlyNews it would be
  // skipped there, and LastTold would not be handed these records.
  if (!told.isNews(role, records) && onlyNews) return;
  role.send(ID.SC_YJTB_ROLE_INFO, { searches: records });
}

// ---- digging

const draws = readRow('TREASURE_PARAM_FIG', SEARCH);
const [finds, greatFinds] = [rateGroupsOf(draws?.rates ?? []), rateGroupsOf(draws?.rates2 ?? [])];
const toGreatFind = draws?.sureAfter ?? 0;

function digFloor(search: Search): ItemCount {
  search.depth++;
  // Runs from 0 to toGreatFind - 1, and the return to 0 brings the great find. If toGreatFind were
  // 50, a counter of 48 would become 49 with an ordinary draw, and the next floor would give 0 and
  // draw from greatFinds.
  search.counter = (search.counter + 1) % toGreatFind;
  return draw(search.counter === 0 ? greatFinds : finds);
}

function digDown(role: Role, count: number): void {
  // Comes before the payment, so the spades of a new day can already be spent on this dig.
  const own = searchOf(role);
  if (!isCount(count, MOST_AT_ONCE)) throw new Refusal(NOT_POSSIBLE);
  // Paid before any floor is dug: if this throws, depth and counter have not moved.
  pay(role, [[SPADE, count]], SOURCE_RELIC_SEARCH_REWARD);
  const found = Array.from({ length: count }, () => digFloor(own));
  const gains = [...sumCosts(found), [OLD_COIN, COINS_OF_A_FLOOR * count] as const];
  earn(role, gains, SOURCE_RELIC_SEARCH_REWARD);
  // Precedes the message, whose guildTotal has to include the new floors.
  score(role, count);
  role.send(ID.SC_YJTB_RECRUIT_INFO, {
    tickets: countOf(role, SPADE),
    depth: own.depth,
    prizeCounter: own.counter,
    guildTotal: guildTotal(role),
  });
  showGains(role, gains, SOURCE_RELIC_SEARCH_REWARD);
}

/**
 * For a stage, id is the number of the stage and not of a task. A kind that is neither STAGE nor
 * TASK is looked up among the guild tasks, so an unknown one can claim nothing else.
 */
function claim(role: Role, kind: number, id: number): readonly ItemCount[] {
  const own = searchOf(role);
  if (kind === CLAIM.STAGE) return finishStage(own, id);
  if (kind === CLAIM.TASK) return claimTask(own, ownTasks(own), id);
  return claimTask(own, guildTasks(role, own), id);
}

// ---- its beginning and its end

function end(world: World, server: number): void {
  const text = (rank: number) => `您在遗迹寻宝的个人榜上位列第${rank}名，奖励请查收。`;
  board.reward(world, ownPlaces, { title: '寻宝个人榜奖励', text }, server);
  for (const role of world.players.filter(({ state }) => state.server === server)) {
    payGuildPlace(role);
    // Now, while the floors of the guilds are known.
    searches.settleLast(role, SEARCH);
  }
}

function begin(world: World, server: number): void {
  // An empty record, not a removed one: guildTotals takes it as known and starts from nothing,
  // whereas a missing entry would be filled from the residents' board scores.
  world.state.relicGuilds = { ...world.state.relicGuilds, [server]: {} };
  // They have heard of the new day already.
  for (const role of playersOn(world, server)) tell(role, true);
}

export const relicSearch = {
  enter: role => tell(role),
  /** Spades are for those who come: the days that a role was away bring none. */
  newDay(role) {
    // Telling reaches searchOf through recordsOf, and that call gives the spades, so a role
    // without a client must be passed over.
    if (role.client) tell(role);
  },
  answered: role => tell(role, true),
  regularly: [turnsOf(SEARCH, { boards: [board], end, begin })],
  habits: [
    {
      timesADay: 2,
      // Residents only score: they pay no spades and open no notes of their own.
      act(resident) {
        if (runOf(resident, SEARCH)) score(resident, floorsOf(resident));
      },
    },
  ],
  requests: {
    [ID.CS_YJTB_RECRUIT]: (role, { recruitNum }) => digDown(role, recruitNum),
    [ID.CS_YJTB_GET_TASK_REWARD](role, { taskId, taskType }) {
      const rewards = claim(role, taskType, taskId);
      award(role, rewards, SOURCE_ALL_ACTIVITY);
    },
    [ID.CS_YJTB_RANK]: tellRanks,
    [ID.CS_YJTB_GET_SHOP]: role => tellShop(role, searchOf(role)),
    [ID.CS_YJTB_SHOP_BUY]: (role, { buyId, buyNum }) => buy(role, buyId, buyNum),
  },
} satisfies Feature;
