/** The coming of the devils: everybody withstands as many of their waves as possible, and the best are listed. */
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables, WAVES } from '../../data/tables/fuben/stagedInvasion.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import { countDeed } from '../activity/deeds.ts';
import type { BattleKind } from '../battle/BattleKind.ts';
import { inWaves, monsterSide } from '../battle/BattleSides.ts';
import { award, pay } from '../shop/bag.ts';
import { Board } from '../world/Board.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { playersOn } from '../world/people/Audience.ts';
import { CANNOT_BE_FOUGHT, checkClaim, NONE_LEFT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import type { World } from '../world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const { OPEN, READY, TAKEN } = CarbonConst.FIRST_REWARD;
const { MoShenJianLin } = BattleConst.BATTLE_TYPE;
const { SOURCE_MSJL_TASK } = CommonConst.ITEM_SOURCE;

interface Run {
  /** Waves that were beaten. */
  round: number;
  /** Seconds. */
  time: number;
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** `cleared` stages were won whole. By stage, the best run. */
    stagedInvasion: { cleared: number; runs: Partial<Record<number, Run>>; claimed: number[] };
  }
}

/**
 * The number of prices is also handed to DayCount as its last argument, so a longer price list in
 * the parameters changes more than the cost.
 */
const [mostAttempts = 0] = readParameter(PARAMETER.INVASION_ATTEMPTS);
const prices = readParameter(PARAMETER.INVASION_ATTEMPT_PRICES);
const attempts = new DayCount('stagedInvasion', mostAttempts, prices.length);

/**
 * Object keys are strings, so they become numbers here. Whole-number keys come in ascending order,
 * and that is the order in which the stages are sent.
 */
const IDS = Object.keys(tables.BARBARIAN_INVASION_FIG).map(Number);

// ---- ranks

/** Of equals, the quicker one is better. */
const LONGEST = 10_000;
/**
 * Packs a run into one number in which waves outweigh seconds: 5 waves in 72 seconds give 49,928,
 * and 5 waves in 96 seconds give 49,904. The time has to stay below LONGEST, or a slow run would
 * read as one with fewer waves. A score of 0 stands for no run.
 */
const scoreOf = ({ round, time }: Run): number => round * LONGEST - time;
/**
 * Undoes scoreOf by rounding up to the next full wave count: 49,928 / 10,000 rounds up to 5, and
 * 50,000 - 49,928 gives back the 72 seconds.
 */
const runOf = (score: number): Run => {
  const round = Math.ceil(score / LONGEST);
  return { round, time: round * LONGEST - score };
};

/** Residents have gone as far as players of their level, some quicker than others. */
const firstRun = (id: number, { state: { id: role, player } }: Role): number =>
  player.level >= 36 + 9 * id ? scoreOf({ round: WAVES, time: 100 + ((role * 37 + id * 53) % 140) }) : 0;

/**
 * One board for each stage of the table. The score given for a resident follows from his id and
 * the stage alone, once his level suffices, so asking again yields the same time: resident 10 on
 * stage 1 gets 100 + (423 % 140) = 103 seconds, from level 45 on.
 */
const boards: Readonly<Record<number, Board>> = Object.fromEntries(
  IDS.map(id => [
    id,
    new Board(`invasion${id}`, { grows: true, scoreOf: resident => firstRun(id, resident) }),
  ]),
);
/**
 * Stage ids also arrive from requests and stored runs, so an unknown one ends in a refusal instead
 * of an undefined board.
 */
const boardOf = (id: number): Board => {
  const board = boards[id];
  if (!board) throw new Refusal(NOT_NOW);
  return board;
};

const SHOWN = 10;

/**
 * The rank is the place in the board's list, so the entries have to come best first. The board
 * holds bare scores, and runOf turns them back into waves and seconds.
 */
const ranksOf = (world: World, server: number, id: number) => ({
  id,
  runs: boardOf(id)
    .entries(world, server)
    .slice(0, SHOWN)
    .map(({ role: roleId, score }, i) => ({
      rank: i + 1,
      roleId,
      name: world.findRole(roleId).state.name,
      ...runOf(score),
    })),
});

function record(role: Role, id: number, run: Run): void {
  const { state, world } = role;
  const board = boardOf(id);
  // A run that merely equals the old score changes nothing and sends nothing.
  if (scoreOf(run) <= board.scoreOf(role)) return;
  // The board and the role's own runs are both updated before anything is sent, because ranksOf
  // reads the former and tellOwnRuns reads both.
  board.set(role, scoreOf(run));
  state.stagedInvasion.runs[id] = run;
  const ranks = { records: [ranksOf(world, state.server, id)] };
  for (const player of playersOn(world, state.server)) {
    player.send(ID.SC_CARBON_INVASION_RANK_DATA, ranks);
    // A better run of one role can push others down, so each player on the server gets his own
    // ranks anew.
    tellOwnRuns(player);
  }
}

// ---- what is told

function firstRewardState({ state: { stagedInvasion } }: Role, id: number): number {
  // Stages are cleared in order, so one number tells them all: with 4 cleared and 1 to 3 claimed,
  // stage 4 is READY and stage 5 is OPEN. The look at the boards keeps ids such as 0, which are
  // not above the cleared number, from counting as READY.
  if (!boards[id] || id > stagedInvasion.cleared) return OPEN;
  return stagedInvasion.claimed.includes(id) ? TAKEN : READY;
}

/**
 * The stage after the last cleared one is open too, so a beginner with 0 cleared finds stage 1
 * open and stage 2 closed. A recorded run makes a stage quick even if not all waves were beaten.
 */
function tellStages(role: Role): void {
  const { cleared, runs } = role.state.stagedInvasion;
  role.send(ID.SC_CARBON_INVASION_DATA, {
    timesLeft: attempts.left(role),
    timesBought: attempts.bought(role),
    levels: IDS.map(id => ({
      id,
      isClose: id > cleared + 1,
      isQuick: runs[id] !== undefined,
      firstRewardState: firstRewardState(role, id),
    })),
  });
}

function tellOwnRuns(role: Role): void {
  const { id: roleId, name, stagedInvasion } = role.state;
  // The rank is not stored with the run but asked of the board at each sending, since runs of
  // others move it.
  const records = Object.entries(stagedInvasion.runs).flatMap(([key, run]) => {
    const id = Number(key);
    return run ? [{ id, runs: [{ rank: boardOf(id).rankOf(role), roleId, name, ...run }] }] : [];
  });
  role.send(ID.SC_CARBON_INVASION_RANK_MY, { records });
}

function rewardFor(id: number, round: number) {
  // The stage lists pairs of a wave count and the key of a reward row, and the count must match
  // exactly. Without a match the key is 0, and if that row is missing, gains and cost are both
  // empty.
  const [, reward = 0] = readRow('BARBARIAN_INVASION_FIG', id)?.rewards.find(([of]) => of === round) ?? [];
  return readRow('BARBARIAN_REWARD_FIG', reward) ?? { rewards: [], cost: [] };
}

function give(role: Role, gains: readonly ItemCount[]): void {
  award(role, gains, SOURCE_MSJL_TASK);
}

// ---- battles

/** Each wave is so much stronger than the one before. */
const GROWTH = 0.08;

const battles: BattleKind = {
  challenge(role, { id }) {
    const row = readRow('BARBARIAN_INVASION_FIG', id);
    const isReached = id <= role.state.stagedInvasion.cleared + 1;
    if (!row || !isReached || !isOpen(role, SystemConst.FEATURE_ID.INVASION))
      throw new Refusal(CANNOT_BE_FOUGHT);
    // An attempt is checked here but used in end, so a battle without a beaten wave costs none.
    attempts.check(role);
    // The growth is added, not compounded: a strength of 100 gives 100, 108, 116 and so on.
    const waves = row.battleIds.map((group, i) => monsterSide(group, row.strength * (1 + GROWTH * i)));
    const [first, ...next] = waves;
    // A stage without battle groups has no first wave and cannot be fought.
    if (!first) throw new Refusal(CANNOT_BE_FOUGHT);
    return { defender: inWaves(first, ...next) };
  },

  /** What counts is how many waves were beaten; who has beaten none has not used an attempt. */
  end(role, { id, waves: round, waveTime }) {
    countDeed(role, DEED.INVASION);
    // Asked again, because the quick request may have used the last attempt since the challenge.
    // The deed above is counted in either case.
    if (round === 0 || attempts.left(role) === 0) return;
    attempts.use(role);
    // Milliseconds become full seconds, rounded up: 71,200 counts as 72.
    const run = { round, time: Math.ceil(waveTime / 1000) };
    record(role, id, run);
    const { stagedInvasion } = role.state;
    // Winning an earlier stage again must not lower the number: with 4 cleared, a win on stage 2
    // leaves 4.
    if (round >= WAVES) stagedInvasion.cleared = Math.max(stagedInvasion.cleared, id);
    tellStages(role);
    // Beating a single wave already counts as won here; the number of waves decides the gains.
    return { won: true, gains: rewardFor(id, round).rewards, extraValues: [run.round, run.time] };
  },
};

/** Residents try to be quicker than they were. */
function tryAgain(resident: Role): void {
  const id = oneOf(IDS) ?? 1;
  const score = boardOf(id).scoreOf(resident);
  // A resident without a run on this stage has nothing to improve.
  if (score === 0) return;
  const { round, time } = runOf(score);
  // The wave count stays, and the time varies by up to a tenth either way: 200 seconds become 180
  // to 220. It never falls below 45, and record drops whatever is not quicker.
  record(resident, id, { round, time: Math.max(45, Math.round(time * (0.9 + 0.2 * Math.random()))) });
}

export const stagedInvasion = {
  beginner: { stagedInvasion: { cleared: 0, runs: {}, claimed: [] } },
  veteran: {
    stagedInvasion: {
      cleared: 4,
      runs: {
        1: { round: WAVES, time: 72 },
        2: { round: WAVES, time: 96 },
        3: { round: WAVES, time: 143 },
        4: { round: WAVES, time: 187 },
      },
      claimed: [1, 2, 3],
    },
  },

  enter(role) {
    const { state, world } = role;
    for (const [id, run] of Object.entries(state.stagedInvasion.runs)) {
      const board = boardOf(Number(id));
      // Runs that a role starts with, such as those of the veteran, have not gone through record.
      // They are put on the board here, before the ranks are sent.
      if (run && board.rankOf(role) === 0) board.set(role, scoreOf(run));
    }
    tellStages(role);
    tellOwnRuns(role);
    role.send(ID.SC_CARBON_INVASION_RANK_DATA, { records: IDS.map(id => ranksOf(world, state.server, id)) });
  },
  newDay: tellStages,
  habits: [{ timesADay: 2, act: tryAgain }],
  battles: { [MoShenJianLin]: battles },

  requests: {
    [ID.CS_CARBON_INVASION_QUICK](role, { id }) {
      const best = role.state.stagedInvasion.runs[id];
      if (!best) throw new Refusal(NOT_NOW);
      // Cost and rewards follow the best run, so a stage that was not won whole pays for the waves
      // beaten then.
      const { cost, rewards } = rewardFor(id, best.round);
      attempts.check(role);
      // Whatever check or pay throws ends the request before an attempt is used or a reward is
      // given.
      pay(role, cost, SOURCE_MSJL_TASK);
      attempts.use(role);
      countDeed(role, DEED.INVASION);
      give(role, rewards);
      tellStages(role);
    },

    [ID.CS_CARBON_INVASION_FIRST](role, { dupId }) {
      checkClaim(firstRewardState(role, dupId) === READY, firstRewardState(role, dupId) === TAKEN);
      // Marked as claimed before the reward is given, so that a repeated request finds it TAKEN.
      role.state.stagedInvasion.claimed.push(dupId);
      give(role, readRow('BARBARIAN_INVASION_FIG', dupId)?.firstRewards ?? []);
      tellStages(role);
    },

    /** Nobody has more of them at once than a day gives. */
    [ID.CS_BUY_MYZZ_TIME](role, { buyNum }) {
      const bought = attempts.bought(role);
      // With 3 attempts a day and 1 left, there is room for 2 more.
      const room = mostAttempts - attempts.left(role);
      if (!isCount(buyNum, room)) throw new Refusal(NONE_LEFT);
      // Each further attempt has its own price. With prices of 50, 100 and 150 and one already
      // bought, two more cost 100 + 150 = 250.
      const price = prices.slice(bought, bought + buyNum).reduce((sum, next) => sum + next, 0);
      attempts.buy(role, [[JADE, price]], SOURCE_MSJL_TASK, buyNum);
      tellStages(role);
    },
  },
} satisfies Feature;
