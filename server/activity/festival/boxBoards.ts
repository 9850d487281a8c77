/** Boards of covered boxes: each holds another thing, and nobody knows where. So many opened ones are rewarded besides. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { award, trade } from '../../shop/bag.ts';
import { oneOf } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { checkClaim, NOT_POSSIBLE, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { runningActivities } from '../ActivityRuns.ts';

/**
 * Lets a role pay to open the boxes of one board after another, while the openings on all boards
 * together make further rewards claimable. What a cell holds is settled only when it is opened, by
 * a draw among the boxes not yet found, so the notes pair each cell with its box. Jade found by
 * players or residents goes into a list for the server, which tell sends together with the
 * progress and the board.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const { TASK_GETTED, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;
/** Where there is no box. */
const CENTRE = 13;
const MOST_RECORDS = 10;

interface Find {
  name: string;
  value: number;
}

declare module '../../world/World.ts' {
  interface WorldState {
    /** By server: who has found jade, the last one first. */
    boxFinds?: Record<number, Find[]>;
  }
}

interface Boards {
  /** 0 after the last one. */
  round: number;
  /**
   * The cell is the player's choice, box the index of the row drawn for it. Holds the present
   * board only.
   */
  opened: { cell: number; box: number }[];
  /** On all boards. */
  count: number;
  /** Orders of the rewards on the way. */
  claimed: number[];
}

const KINDS = [ActivityConst.KIND.SKY_LIGHT_TYPE];
const boards = new ActivityNotes<Boards>(KINDS, () => ({ round: 1, opened: [], count: 0, claimed: [] }), {
  left: (notes, activity) => wayOf(activity, notes).flatMap(({ rewards }) => rewards),
});

/**
 * Gives undefined for a round without a row. Opening is refused then, and the last box of a board
 * uses this to learn whether another board follows.
 */
const boardOf = (activity: number, round: number) =>
  Object.values(readTable('BLIND_BOX_BASE_FIG')).find(
    row => row.activity === activity && row.round === round,
  );
const boxesOf = (activity: number, round: number) =>
  Object.values(readTable('BLIND_BOX_FIG')).filter(row => row.activity === activity && row.round === round);
const rewardsOn = (activity: number) =>
  Object.values(readTable('SKY_LIGHT_FIG')).filter(row => row.activity === activity);
/** What is reached and not taken. */
const wayOf = (activity: number, { claimed, count }: Boards) =>
  rewardsOn(activity).filter(({ need, order }) => need <= count && !claimed.includes(order));

/**
 * Creates the list on first use and returns the stored array itself, so that noteFind can change
 * it in place.
 */
const findsOn = ({ state, world }: Role): Find[] => {
  world.state.boxFinds ??= {};
  world.state.boxFinds[state.server] ??= [];
  return world.state.boxFinds[state.server] as Find[];
};

function noteFind(role: Role, [item, value]: ItemCount): void {
  if (item !== JADE) return;
  const finds = findsOn(role);
  finds.unshift({ name: role.state.name, value });
  // The minimum matters for short lists: setting the length of a list of 4 to 10 would add six
  // empty slots.
  finds.length = Math.min(finds.length, MOST_RECORDS);
}

function tell(role: Role, actId: number): void {
  const { claimed, count, opened, round } = boards.of(role, actId);
  role.send(ID.SC_SKY_LIGHT_DATA, {
    actId,
    progress: count,
    states: rewardsOn(actId).map(({ order }) => (claimed.includes(order) ? TASK_REWARD_GETTED : TASK_GETTED)),
  });
  role.send(ID.SC_RECHARGE_TURNTABLE_WELFARE_LOG_INFO, { actId, records: findsOn(role) });
  role.send(ID.SC_BLIND_BOX_INFO, { actId, round, opened });
}

function tellAll(role: Role): void {
  for (const [activity] of boards.all(role)) tell(role, activity);
}

/** Residents open some as well; only what others hear of is noted. */
function lookIn(resident: Role): void {
  for (const activity of runningActivities(resident, KINDS)) {
    // Draws from the first board and looks only at the first reward of the box. Nothing is paid,
    // awarded or noted as opened.
    const [thing] = oneOf(boxesOf(activity, 1))?.rewards ?? [];
    if (thing) noteFind(resident, thing);
  }
}

export const boxBoards = {
  enter: tellAll,
  newDay: tellAll,
  habits: [{ timesADay: 3, act: lookIn }],
  requests: {
    [ID.CS_BLIND_BOX_CHOOSE_INFO](role, { act_id, cell }) {
      const notes = boards.of(role, act_id);
      const board = boardOf(act_id, notes.round);
      const boxes = boxesOf(act_id, notes.round);
      // The centre takes a number but has no box, so cells reach one past the count of boxes: 24
      // boxes lie on cells 1 to 25 without 13.
      const isBox = Number.isInteger(cell) && cell >= 1 && cell <= boxes.length + 1 && cell !== CENTRE;
      if (!board || !isBox || notes.opened.some(one => one.cell === cell)) throw new Refusal(NOT_POSSIBLE);
      // Leaving out the boxes found already makes each turn up once a board.
      const left = boxes.filter(({ index }) => !notes.opened.some(({ box }) => box === index));
      const found = oneOf(left);
      if (!found) throw new Refusal(NOT_POSSIBLE);
      // Goes before every change of the notes, so a trade that throws leaves the board as it was.
      trade(role, [board.cost], found.rewards, SOURCE_ALL_ACTIVITY);
      notes.count++;
      notes.opened.push({ cell, box: found.index });
      for (const thing of found.rewards) noteFind(role, thing);
      // The list was made before this opening, so a length of 1 means that the last box has just
      // been opened. The board is cleared and the next round begins, or 0 is set if there is none.
      if (left.length === 1) {
        notes.opened = [];
        notes.round = boardOf(act_id, notes.round + 1) ? notes.round + 1 : 0;
      }
      tell(role, act_id);
    },
    [ID.CS_SKY_LIGHT_GET_REWARD](role, { act_id, order }) {
      const notes = boards.of(role, act_id);
      const reward = wayOf(act_id, notes).find(row => row.order === order);
      // A taken reward is missing from wayOf just like one not yet reached, so the second argument
      // is needed to tell the two apart.
      checkClaim(reward, notes.claimed.includes(order));
      notes.claimed.push(order);
      award(role, reward.rewards, SOURCE_ALL_ACTIVITY);
      tell(role, act_id);
    },
  },
} satisfies Feature;
