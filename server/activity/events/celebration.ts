/**
 * The celebration. Tasks bring petals and hammers; hammers smash eggs, petals buy what the shop has. All petals that were
 * ever gathered raise the shop's level and the role's place on the board.
 */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { DAY, seconds } from '#data/const/time';
import { rateGroupsOf } from '#rules/prices/rateGroups';
import { CELEBRATION, TASK_OF_THE_DAY } from '../../../data/tables/activity/events/celebration.ts';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { award, countOf, earn, pay, showGains, times, trade } from '../../shop/bag.ts';
import { Board } from '../../world/Board.ts';
import { draw } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { isCount } from '../../world/isCount.ts';
import { LastTold } from '../../world/LastTold.ts';
import { CANNOT_BE_CLAIMED, NO_TURNS, NOT_POSSIBLE, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import type { World } from '../../world/World.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { runOf, runOn } from '../ActivityRuns.ts';
import { eagernessIn, turnsOf } from '../ActivityTurns.ts';
import { DayTasks, noTasks, type TaskNotes } from '../DayTasks.ts';
import { takeTokens } from '../Tokens.ts';

/**
 * Keeps a Feast of notes for each role and reaches it through feastOf, which also begins the tasks
 * and lays the eggs of the day. Petals in the bag and petals spent add up to points, and both the
 * shop's level and the board's score are worked out from these. Requests change the notes and the
 * bag; tell then sends the new state and lifts the score on the board. When notes are closed,
 * leftOf gathers the rewards that were reached and not claimed.
 */
const ID = ServerConst.MESSAGE_ID;
const { SMASH_EGGS, SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const { SHOP: PETAL, SMASH: HAMMER } = ActivityConst.CELEBRATION_ITEM;
const { SHOP_OPERATION: OPERATION } = ActivityConst;
const TOKENS = [PETAL, HAMMER];
/** Every day has new ones. */
const EGGS = 3;
const ON_PODIUM = 3;

interface Feast extends TaskNotes {
  /** Petals. */
  spent: number;
  /**
   * The highest level whose reward was taken. It starts at 1, the level of a role without points,
   * so there is nothing to claim for that one.
   */
  claimedLevel: number;
  bought: Record<number, number>;
  eggs: { day: number; left: number };
}

const feasts = new ActivityNotes<Feast>(
  [ActivityConst.KIND.ELF],
  () => ({
    ...noTasks(),
    spent: 0,
    claimedLevel: 1,
    bought: {},
    eggs: { day: 0, left: 0 },
  }),
  { left: leftOf },
);

const tasks = new DayTasks(CELEBRATION, TASK_OF_THE_DAY);

/** Refuses while there is no celebration. */
function feastOf(role: Role): Feast {
  // The caller gets the stored notes themselves, so what it changes in them stays changed.
  const feast = feasts.of(role, CELEBRATION);
  tasks.begin(role, feast);
  const day = tasks.today(role);
  // Eggs are renewed when the notes are first looked at on another day. Eggs left from the day
  // before are not added: the count goes back to three.
  if (feast.eggs.day !== day) feast.eggs = { day, left: EGGS };
  return feast;
}

// ---- the level of the shop

const pointsOf = (role: Role, { spent }: Feast): number => countOf(role, PETAL) + spent;

/**
 * Counts the thresholds that were reached and adds one. With thresholds of 100 and 300, 150 points
 * reach one of them and give level 2. Rows without points do not count, and the order of rows does
 * not matter.
 */
const levelFor = (points: number): number =>
  Object.values(readTable('ELF_STEP_UNLOCK_FIG')).filter(row => row.points && row.points <= points).length +
  1;

/** What the next level brings. */
const levelRewards = (level: number): readonly ItemCount[] =>
  readRow('ELF_STEP_UNLOCK_FIG', level)?.rewards ?? [];

// ---- the board

/** Petals that residents gather at a time, some more diligently than others. */
const gatheredBy = (resident: Role): number => 7 + Math.round(45 * eagernessIn(resident, CELEBRATION));

/**
 * Residents need no notes here: gatheredBy gives the board their score, and the same amount is
 * added whenever their habit acts.
 */
const board = new Board('celebration', { scoreOf: gatheredBy });

function payRanks(world: World, server: number): void {
  const text = (rank: number) => `您在花朝节的花榜上位列第${rank}名，奖励请查收。`;
  board.reward(world, Object.values(readTable('ELS_RANK_REWARD_FIG')), { title: '花榜奖励', text }, server);
}

// ---- what the player hears

function recordsOf(role: Role) {
  // The end of the run decides which of two answers the client gets. feastOf refuses without a
  // celebration, so it may be called only inside the branch below.
  const [, end] = runOf(role, CELEBRATION) ?? [];
  if (end !== undefined) {
    const feast = feastOf(role);
    const day = tasks.today(role);
    return [
      {
        actId: CELEBRATION,
        endTime: seconds(end),
        day,
        tasks: tasks.records(role, feast),
        coins: countOf(role, PETAL),
        level: levelFor(pointsOf(role, feast)),
        claimedLevel: feast.claimedLevel,
        hammers: countOf(role, HAMMER),
        eggsLeft: feast.eggs.left,
      },
    ];
  }
  const { state, world } = role;
  // Looks a day back: a celebration that ran then and is over now is sent once more with zeros and
  // no end time. Later the list is empty.
  if (!runOn(world, state.server, CELEBRATION, world.clock.now - DAY)) return [];
  const nothing = { day: 0, tasks: [], coins: 0, level: 0, claimedLevel: 0, hammers: 0, eggsLeft: 0 };
  return [{ actId: CELEBRATION, endTime: 0, ...nothing }];
}

/** As the role's client knows it. */
const told = new LastTold();

function tell(role: Role, onlyNews = false): void {
  const celebrations = recordsOf(role);
  // isNews stands first so that it is asked on full sends too. With the conditions swapped, a call
  // without onlyNews would skip it.
  if (!told.isNews(role, celebrations) && onlyNews) return;
  role.send(ID.SC_ELF_STORE_INFO, { celebrations });
  // The zeros of an ended celebration are sent as well, but from here on notes are needed, and
  // feastOf would refuse.
  if (!feasts.isOn(role, CELEBRATION)) return;
  const points = pointsOf(role, feastOf(role));
  // The score is only ever raised here. Buying cannot lower the points, as petals move from the
  // bag to spent.
  if (points > board.scoreOf(role)) board.set(role, points);
}

function tellShop(role: Role): void {
  const feast = feastOf(role);
  const points = pointsOf(role, feast);
  role.send(ID.SC_ELF_STORE_SHOP, {
    coins: countOf(role, PETAL),
    level: levelFor(points),
    claimedLevel: feast.claimedLevel,
    points,
    bought: Object.entries(feast.bought).map(([id, count]) => ({ id: Number(id), count })),
  });
}

// ---- what the player does

function buy(role: Role, id: number, count: number): void {
  const feast = feastOf(role);
  const row = readRow('ELF_STORE_FIG', id);
  // The level is checked here again, whatever the client shows, and a count must pass isCount
  // before it is used in sums.
  if (!row || !isCount(count) || row.level > levelFor(pointsOf(role, feast))) throw new Refusal(NOT_POSSIBLE);
  const bought = (feast.bought[id] ?? 0) + count;
  if (bought > row.limit) throw new Refusal(SOLD_OUT);
  // The trade goes before the notes, so that a refusal for lack of petals leaves them as they
  // were. Three pieces at 20 petals take 60 from the bag and add 60 to spent: the points stay the
  // same.
  trade(role, [[PETAL, row.cost * count]], times([row.reward], count), SOURCE_ALL_ACTIVITY);
  feast.spent += row.cost * count;
  feast.bought[id] = bought;
}

/**
 * Takes one level at a time. A role at level 3 that has claimed level 1 can call this twice; the
 * third call is refused.
 */
function levelUp(role: Role): void {
  const feast = feastOf(role);
  if (feast.claimedLevel >= levelFor(pointsOf(role, feast))) throw new Refusal(CANNOT_BE_CLAIMED);
  // Read before the count goes up, because the row of a level holds the reward for leaving it:
  // going from 1 to 2 pays row 1.
  const rewards = levelRewards(feast.claimedLevel);
  feast.claimedLevel++;
  award(role, rewards, SOURCE_ALL_ACTIVITY);
}

/** What was reached and not taken. */
function leftOf(feast: Feast, _: number, role: Role): readonly ItemCount[] {
  const done = tasks.left(role, feast);
  // Tasks that are done bring their petals first.
  const petals = done.reduce((sum, [item, count]) => sum + (item === PETAL ? count : 0), 0);
  // Petals from unclaimed tasks count towards the level, as if they had been claimed in time. With
  // claimedLevel 2 and level 4 reached, rows 2 and 3 are paid.
  const reached = levelFor(pointsOf(role, feast) + petals);
  const levels = Array.from({ length: reached - feast.claimedLevel }, (_, i) =>
    levelRewards(feast.claimedLevel + i),
  );
  // Tokens are taken last: the points above are counted from petals that must still be in the bag.
  return [...done, ...levels.flat(), ...takeTokens(role, TOKENS)];
}

export const celebration = {
  enter: role => tell(role),
  newDay: role => tell(role),
  answered: role => tell(role, true),
  regularly: [turnsOf(CELEBRATION, { boards: [board], end: payRanks })],
  habits: [
    {
      timesADay: 4,
      act(resident) {
        // Residents gather only while the celebration runs, and straight onto the board, without
        // petals or notes.
        if (runOf(resident, CELEBRATION)) board.add(resident, gatheredBy(resident));
      },
    },
  ],
  requests: {
    [ID.CS_ELF_STORE_SHOP](role, { buyId, buyNum, opType }) {
      if (opType === OPERATION.BUY) buy(role, buyId, buyNum);
      else if (opType === OPERATION.LEVEL_UP) levelUp(role);
      // The shop is sent after any operation, so a request that neither buys nor levels up simply
      // reads it.
      tellShop(role);
    },
    [ID.CS_ELF_STORE_SMASH_EGGS](role) {
      const { eggs } = feastOf(role);
      const pool = Object.values(readTable('GOLD_EGG_PARY_FIG')).find(row => row.activity === CELEBRATION);
      // Refused before the hammer is paid, so a role without eggs keeps it.
      if (eggs.left === 0 || !pool) throw new Refusal(NO_TURNS);
      pay(role, [[HAMMER, 1]], SMASH_EGGS);
      eggs.left--;
      const gains = [draw(rateGroupsOf(pool.rates))];
      earn(role, gains, SMASH_EGGS);
      // The egg breaks before the player hears how many are left.
      showGains(role, gains, SMASH_EGGS);
      role.send(ID.SC_ELF_STORE_SMASH_EGGS, { eggsLeft: eggs.left, hammers: countOf(role, HAMMER) });
    },
    [ID.CS_ELF_STORE_TASK_REWARD](role, { taskId }) {
      const feast = feastOf(role);
      const rewards = tasks.claim(role, feast, taskId);
      award(role, rewards, SOURCE_ALL_ACTIVITY);
    },
    [ID.CS_ELF_STORE_RANK](role) {
      const places = board.best(role, ON_PODIUM);
      const own = { ownRank: board.rankOf(role), ownValue: board.scoreOf(role) };
      role.send(ID.SC_ELF_STORE_RANK, { actId: CELEBRATION, places, ...own });
    },
  },
} satisfies Feature;
