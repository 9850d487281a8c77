/** The wheel of luck: draws for what is recharged, and boxes for the number of draws. */

import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { sumCosts } from '#rules/growth/growthCosts';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { award, earn, showGains } from '../../shop/bag.ts';
import { draw } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { isCount } from '../../world/isCount.ts';
import { CANNOT_BE_CLAIMED, NOT_POSSIBLE, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readParameter, readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';

/**
 * Turns recharged money into draws and the number of draws into boxes. Payments raise `sum`, draws
 * raise `drawn`, and what may still be drawn is worked out from the two each time and not stored.
 * Requests and the settling of leftovers share `drawCells` and `prizesOf`: the first counts and
 * draws table rows, the second turns them into goods.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_LUCK_WHEEL, SOURCE_LUCK_WHEEL_BOX } = CommonConst.ITEM_SOURCE;
/** The client has a text of its own for it. */
const NO_DRAWS = 444;
const MOST_AT_ONCE = 100;

interface Luck {
  /** What was recharged. */
  sum: number;
  drawn: number;
  claimed: number[];
}

const luck = new ActivityNotes<Luck>(
  [ActivityConst.KIND.LUCK_TURN_TYPE],
  () => ({
    sum: 0,
    drawn: 0,
    claimed: [],
  }),
  {
    /** Draws that were left make themselves. */
    left(notes, activity) {
      // The draws must be made before the boxes are looked up, because `drawCells` raises `drawn`
      // and may thereby reach more of them.
      const prizes = prizesOf(drawCells(activity, notes, drawsOf(notes)));
      return sumCosts([...prizes, ...rewardsOf(readyBoxes(activity, notes))]);
    },
  },
);

const price = readParameter(PARAMETER.LUCK_PRICE)[0];
/**
 * At a price of 10, a sum of 35 and 2 draws made, 3 - 2 = 1 is left. The odd 5 stay in the sum and
 * count towards the next draw.
 */
const drawsOf = ({ drawn, sum }: Luck): number => Math.floor(sum / price) - drawn;

/**
 * What is drawn is the id of the row, not its goods, since the client is sent the cells on which
 * the wheel stops.
 */
const chancesOf = (activity: number) =>
  rowsOfActivity(readTable('WHELLAWARD_FIG'), activity).map(([id, { rate }]) => ({
    rate,
    reward: [[id, 1] as const],
  }));

const readyBoxes = (activity: number, { claimed, drawn }: Luck): number[] =>
  rowsOfActivity(readTable('ACT_BOX_FIG'), activity)
    .filter(([id, row]) => row.count <= drawn && !claimed.includes(id))
    .map(([id]) => id);
const rewardsOf = (boxes: readonly number[]) =>
  boxes.flatMap(id => readRow('ACT_BOX_FIG', id)?.rewards ?? []);

function tell(role: Role, actId: number, notes: Luck): void {
  const { claimed, drawn } = notes;
  role.send(ID.SC_WHEEL_REWARD, { actId, draws: drawsOf(notes), drawn, claimed });
}

function tellAll(role: Role): void {
  for (const [activity, notes] of luck.all(role)) tell(role, activity, notes);
}

function drawCells(activity: number, notes: Luck, times: number): number[] {
  notes.drawn += times;
  const chances = chancesOf(activity);
  return Array.from({ length: times }, () => draw(chances)[0]);
}

const prizesOf = (cells: readonly number[]) =>
  sumCosts(cells.flatMap(id => readRow('WHELLAWARD_FIG', id)?.rewards ?? []));

export const luckWheel = {
  enter: tellAll,
  newDay: tellAll,
  // `price` here is what the player has just paid and hides the price of a draw from above. The
  // sum grows by the whole payment.
  paid(role, { price }, at) {
    luck.countInAll(role, at, notes => {
      notes.sum += price;
    });
    tellAll(role);
  },
  requests: {
    [ID.CS_WHEEL_DRAW_AWARD](role, { actId, times }) {
      const notes = luck.of(role, actId);
      if (!isCount(times, MOST_AT_ONCE)) throw new Refusal(NOT_POSSIBLE);
      // This must come before `drawCells`, which adds to `drawn` without asking whether the draws
      // are covered.
      if (drawsOf(notes) < times) throw new Refusal(NO_DRAWS);
      const cells = drawCells(actId, notes, times);
      const rewards = prizesOf(cells);
      tell(role, actId, notes);
      award(role, rewards, SOURCE_LUCK_WHEEL);
      role.send(times === 1 ? ID.SC_WHEEL_DRAW : ID.SC_WHEEL_DRAW_TEN, { cells });
    },
    [ID.CS_WHEEL_DRAW_GET_BOX_REWARD](role, { actId, ids }) {
      const notes = luck.of(role, actId);
      // The list starts from the boxes that are ready and keeps those asked for. An id that is
      // named twice counts once, and one that is unknown, unreached or claimed drops out without
      // spoiling the rest. A refusal follows only when nothing remains.
      const boxes = readyBoxes(actId, notes).filter(id => ids.includes(id));
      if (boxes.length === 0) throw new Refusal(CANNOT_BE_CLAIMED);
      notes.claimed.push(...boxes);
      earn(role, rewardsOf(boxes), SOURCE_LUCK_WHEEL_BOX);
      // Several boxes may hold the same item, so the amounts are added up for display.
      showGains(role, sumCosts(rewardsOf(boxes)), SOURCE_LUCK_WHEEL_BOX);
      tell(role, actId, notes);
    },
    /** Only the player's own screen depends on it. */
    [ID.CS_WHEEL_DRAW_JUMP_CLICK_BOX]() {},
  },
} satisfies Feature;
