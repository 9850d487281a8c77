/** The lucky star: each ticket draws a number of five digits. Points and the best number have a board each. */

import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { LUCKY_TICKET } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { seconds } from '#data/const/time';
import { listedFrom, paidPlace } from '#rules/luckyPlaces';
import { DAY_OF_REST, LUCKY_BOARD, STAR } from '../../../data/tables/activity/events/luckyStar.ts';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { serversSince } from '../../account/servers.ts';
import { sendMail } from '../../chat/mail.ts';
import { itemRecords, receivedBy } from '../../shop/BagChange.ts';
import { award, countOf, earn, pay, showGains } from '../../shop/bag.ts';
import { Board, rewardOfRank } from '../../world/Board.ts';
import type { Feature } from '../../world/Feature.ts';
import { isCount } from '../../world/isCount.ts';
import { LastTold } from '../../world/LastTold.ts';
import { IS_OVER, NOT_POSSIBLE, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { weekly } from '../../world/time/Recurrence.ts';
import type { World } from '../../world/World.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { closingOf, isResting, runOf } from '../ActivityRuns.ts';
import { eagernessIn, turnsOf } from '../ActivityTurns.ts';
import { DayTasks, noTasks, type TaskNotes } from '../DayTasks.ts';
import { takeTokens } from '../Tokens.ts';

/**
 * Turns tickets into random numbers, and numbers into points and items by matching their digits
 * against patterns. A role's own results live in its notes, the two rankings in boards, and the
 * last draws of each server in the world's state. Players and residents both pass through score,
 * which feeds boards and log alike. Drawing is refused while the star rests, and payPlaces mails
 * the places as the day of rest begins.
 */
declare module '../../world/World.ts' {
  interface WorldState {
    /** The last draws on each server, the newest first. */
    luckyDraws?: Record<number, { role: number; number: number }[]>;
  }
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY, SOURCE_NZQK } = CommonConst.ITEM_SOURCE;
/**
 * Numbers run from 0 to 99,999, which is what five digits can hold.
 */
const NUMBERS = 100_000;
const DIGITS = 5;
const MOST_AT_ONCE = 10;
const [LOGGED, LISTED] = [20, 50];

interface Draws extends TaskNotes {
  points: number;
  bestNumber: number;
  /** By item. */
  drawn: Record<number, number>;
}

const draws = new ActivityNotes<Draws>(
  [ActivityConst.KIND.BLIND_BOX_TYPE],
  () => ({
    ...noTasks(),
    points: 0,
    bestNumber: 0,
    drawn: {},
  }),
  { left: leftOf },
);
const tasks = new DayTasks(STAR);

/**
 * Begins the tasks of the day whenever the notes are fetched, so callers need not think of it.
 */
function notesOf(role: Role): Draws {
  const notes = draws.of(role, STAR);
  tasks.begin(role, notes);
  return notes;
}

/** Tickets end with the star. */
function leftOf(notes: Draws, _: number, role: Role): ItemCount[] {
  return [...tasks.left(role, notes), ...takeTokens(role, [LUCKY_TICKET])];
}

// ---- numbers

const numberRows = Object.values(readTable('NZQK_NUMBER_REWARD')).filter(({ activity }) => activity === STAR);

/**
 * Leading zeros count: 42 is matched as 0, 0, 0, 4, 2. A negative digit in a pattern fits any
 * digit, so one that asks for 4 and 2 at the end and leaves the rest open fits 42. The first
 * fitting row wins, so the order of rows matters; without one the number is worth nothing.
 */
function worthOf(number: number) {
  const digits = [...String(number).padStart(DIGITS, '0')].map(Number);
  const row = numberRows.find(({ pattern }) => pattern.every((digit, i) => digit < 0 || digit === digits[i]));
  return { score: row?.score ?? 0, rewards: row?.rewards ?? [] };
}

const randomNumber = (): number => Math.floor(NUMBERS * Math.random());

function log({ state, world }: Role, number: number): void {
  world.state.luckyDraws ??= {};
  const known = world.state.luckyDraws[state.server] ?? [];
  // The new draw goes in front and the list is cut to twenty, which drops the oldest.
  world.state.luckyDraws[state.server] = [{ role: state.id, number }, ...known].slice(0, LOGGED);
}

// ---- boards

/** What residents have from the first morning on. All numbers are worth a multiple of four. */
const [LEAST, MORE, SPREAD] = [12, 40, 7919];
/**
 * Rounding before multiplying keeps the points of residents multiples of four, like those of the
 * numbers. An eagerness of 0.5 gives 12 + 20 = 32, and so 128 points.
 */
const points = new Board('luckyPoints', {
  scoreOf: resident => 4 * Math.round(LEAST + MORE * eagernessIn(resident, STAR)),
  least: listedFrom(readRow),
});
/**
 * Nothing is random here: a resident keeps its number until the count of weeks moves on. If id and
 * weeks add up to 15, 7919 times 15 is 118,785, and the remainder is 18,785.
 */
const numbers = new Board('luckyNumbers', {
  scoreOf: ({ state: { id }, world }) => (SPREAD * (id + world.clock.weeksSince(0))) % NUMBERS,
});
const BOARDS: Record<number, Board> = { [LUCKY_BOARD.NUMBER]: numbers, [LUCKY_BOARD.POINTS]: points };

/** Residents more eager than that buy tickets as well, so that the first places are fought for. */
const BUYS_FROM = 0.85;

/**
 * Points add up, while a number counts only if it beats the best so far. Each draw is logged,
 * whatever it was worth.
 */
function score(role: Role, number: number, more: number): void {
  points.add(role, more);
  if (number > numbers.scoreOf(role)) numbers.set(role, number);
  log(role, number);
}

function paidRank(role: Role, kind: number): number {
  const rank = BOARDS[kind]?.rankOf(role) ?? 0;
  // Rank 0 stands for no place on the board and must not reach paidPlace. The rank by number is
  // paid as it is; the one by points also depends on the score.
  if (rank === 0 || kind !== LUCKY_BOARD.POINTS) return rank;
  return paidPlace(readRow, rank, points.scoreOf(role));
}

const NAMES = { [LUCKY_BOARD.NUMBER]: '星运榜', [LUCKY_BOARD.POINTS]: '积分榜' };

/**
 * Goes through the boards one after the other, so a role with a place on both gets two mails.
 * Without a row for the rank there is no mail.
 */
function payPlaces(world: World): void {
  for (const kind of Object.values(LUCKY_BOARD)) {
    const rows = Object.values(readTable('NZQK_RANK_REWARD')).filter(row => row.kind === kind);
    const name = NAMES[kind];
    for (const role of world.players) {
      const rank = paidRank(role, kind);
      const row = rewardOfRank(rows, rank);
      const text = `您在幸运星的${name}中获得第${rank}名的奖励，请查收。`;
      if (row) sendMail(role, `${name}奖励`, text, row.rewards);
    }
  }
}

// ---- what the player hears

function infoOf(role: Role) {
  const notes = notesOf(role);
  return {
    actId: STAR,
    endTime: seconds(closingOf(role, STAR)),
    points: notes.points,
    bestNumber: notes.bestNumber,
    tickets: countOf(role, LUCKY_TICKET),
    currentDay: tasks.today(role),
    ended: Number(isResting(role, STAR)),
    tasks: tasks
      .records(role, notes)
      .map(({ taskId, day, taskState: state, taskProgress: progress }) => ({ taskId, day, state, progress })),
  };
}

/** As the role's client knows it. */
const told = new LastTold();

/** A server that opens on the day of rest has had no star yet. */
const hasShone = ({ state, world }: Role, closing: number): boolean =>
  world.clock.openedAt(serversSince(state.server)) < closing;

function tell(role: Role, onlyNews = false): void {
  // Without a run there is no closing time to compare with, so runOf is asked first.
  if (!runOf(role, STAR) || !hasShone(role, closingOf(role, STAR))) return;
  const info = infoOf(role);
  // isNews is asked on full sends too, hence its place before onlyNews.
  if (!told.isNews(role, info) && onlyNews) return;
  role.send(ID.SC_PROTOCOLS_INFO, info);
}

function tellLog(role: Role): void {
  const { state, world } = role;
  const known = world.state.luckyDraws?.[state.server] ?? [];
  role.send(ID.SC_PROTOCOLS_LOG, {
    entries: known.map(({ role: id, number }) => {
      const winner = world.findRole(id);
      // The log holds just role and number; the rewards are worked out from the number again, as
      // they would be received by the winner and not by the reader.
      const rewards = itemRecords(receivedBy(winner, worthOf(number).rewards));
      return { playerName: winner.state.name, number, rewards };
    }),
  });
}

function drawNumbers(role: Role, count: number): void {
  const notes = notesOf(role);
  // Both checks stand before the payment, so a refused request costs no tickets.
  if (isResting(role, STAR)) throw new Refusal(IS_OVER);
  if (!isCount(count, MOST_AT_ONCE)) throw new Refusal(NOT_POSSIBLE);
  pay(role, [[LUCKY_TICKET, count]], SOURCE_NZQK);
  const results = Array.from({ length: count }, () => {
    const number = randomNumber();
    const worth = worthOf(number);
    // Each number is counted at once in the notes, on the boards and in the log; the items are
    // only gathered here and go into the bag together below.
    notes.points += worth.score;
    notes.bestNumber = Math.max(notes.bestNumber, number);
    // A tally by item over all draws, which the request for the role's own information reads.
    for (const [item, gained] of worth.rewards) notes.drawn[item] = (notes.drawn[item] ?? 0) + gained;
    score(role, number, worth.score);
    return { number, ...worth };
  });
  const gains = results.flatMap(({ rewards }) => rewards);
  earn(role, gains, SOURCE_NZQK);
  // Sent after earning and paying, so the tickets in it are those that remain. The results go out
  // before the gains are shown.
  role.send(ID.SC_PROTOCOLS_LOTTERRESPONSE, {
    results: results.map(({ rewards, ...result }) => ({ ...result, rewards: itemRecords(rewards) })),
    tickets: countOf(role, LUCKY_TICKET),
    points: notes.points,
  });
  showGains(role, gains, SOURCE_NZQK);
}

export const luckyStar = {
  enter: role => tell(role),
  newDay: role => tell(role),
  answered: role => tell(role, true),
  regularly: [
    { when: weekly([DAY_OF_REST], '00:00'), happens: payPlaces },
    turnsOf(STAR, { boards: [points, numbers] }),
  ],
  habits: [
    {
      timesADay: 6,
      act(resident) {
        const eager = eagernessIn(resident, STAR);
        // Eagerness is the chance to act at each turn: with 0.3 a resident draws about three times
        // out of ten. Nothing happens without a run or while the star rests.
        if (Math.random() >= eager || !runOf(resident, STAR) || isResting(resident, STAR)) return;
        for (let draws = eager > BUYS_FROM ? 2 : 1; draws > 0; draws--) {
          const number = randomNumber();
          // Residents pay no tickets and get no items; their draws reach just the boards and the
          // log.
          score(resident, number, worthOf(number).score);
        }
      },
    },
  ],
  requests: {
    [ID.CS_PROTOCOLS_GETLOG](role) {
      tell(role);
      tellLog(role);
    },
    [ID.CS_PROTOCOLS_LOTTER]: (role, { recriutNum }) => drawNumbers(role, recriutNum),
    [ID.CS_PROTOCOLS_GETRANK](role, { rankType }) {
      // An unknown kind has no board and gets an empty list instead of a refusal. Ranks are
      // numbered by the order in which the board returns the places.
      const places = BOARDS[rankType]?.best(role, LISTED) ?? [];
      role.send(ID.SC_PROTOCOLS_RANKDATA, {
        entries: places.map(({ name, roleId, value }, i) => ({ rank: i + 1, roleId, name, value })),
      });
    },
    [ID.CS_PROTOCOLS_MYINFO](role) {
      const drawn = Object.entries(notesOf(role).drawn);
      role.send(ID.SC_PROTOCOLS_MYINFODATA, {
        items: drawn.map(([itemId, count]) => ({ itemId: Number(itemId), count })),
      });
    },
    [ID.CS_PROTOCOLS_GETREWARD](role, { taskId }) {
      // notesOf has begun the tasks by the time claim looks at them.
      const rewards = tasks.claim(role, notesOf(role), taskId);
      award(role, rewards, SOURCE_ALL_ACTIVITY);
    },
  },
} satisfies Feature;
