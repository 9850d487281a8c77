/** A role's first seven days: tasks that open day by day, boxes for their points, and a shop. */

import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { addDays, dayStart } from '#data/const/time';
import { FAREWELL, SHOP } from '../../../data/tables/activity/newcomer/sevenDays.ts';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { sendMail } from '../../chat/mail.ts';
import { award, pay } from '../../shop/bag.ts';
import { taskRecord, taskRewards } from '../../shop/TaskProgress.ts';
import type { Feature } from '../../world/Feature.ts';
import { LastTold } from '../../world/LastTold.ts';
import {
  CANNOT_BE_CLAIMED,
  checkClaim,
  IS_OVER,
  NOT_POSSIBLE,
  Refusal,
  SOLD_OUT,
  VIP_IS_LOW,
} from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';

/**
 * The day of the event follows from when the role was made, and the points from how many tasks
 * were claimed; neither is stored. Claims just change the notes: `answered` then calls
 * `tellTasks`, which sends the task state if it is news to the client. Gifts are not part of that
 * state and are told on entering and after a purchase. On the first day after the event, `newDay`
 * mails what was left unclaimed and sends an empty state.
 */
declare module '../../world/Role.ts' {
  interface RoleParts {
    sevenDays: {
      /** The day of the event on which the role was made. */
      firstDay: number;
      /** Tasks and boxes whose reward was taken, and gifts to how often they were bought. */
      tasks: number[];
      boxes: number[];
      gifts: Record<number, number>;
    };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_SALE, SOURCE_SEVENTASKGOAL_REWARD } = CommonConst.ITEM_SOURCE;
const { TASK_COMPLETE, TASK_NEXT, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;
const { BOXES, TASK } = ActivityConst.SEVEN_DAY_CLAIM;
const POINTS_OF_TASK = 10;

const days = Object.values(readTable('ACTIVITY_TYPE_70_FIG'));
/**
 * `infoOf` takes `maxPoints` from the last box, so the points have to rise with the order of the
 * rows.
 */
const boxes = Object.entries(readTable('ACTIVITY_TYPE_71_FIG')).map(([id, row]) => ({
  ...row,
  id: Number(id),
}));

/**
 * A role is at `firstDay` on the day it was made: a veteran who starts at 5 is at day 7 two days
 * later.
 */
const today = ({ state, world }: Role): number =>
  state.sevenDays.firstDay + world.clock.daysSince(state.createdAt);
const isOn = (role: Role): boolean => today(role) <= days.length;

/** The midnight after the last day. */
const endOf = (role: Role): number => addDays(dayStart(role.world.clock.now), days.length - today(role) + 1);

/**
 * Counts tasks whose reward was taken, not those that are merely done. An id noted twice would
 * count twice.
 */
const pointsOf = ({ state }: Role): number => POINTS_OF_TASK * state.sevenDays.tasks.length;
/**
 * Days count from 1, and a day outside the table has no tasks.
 */
const tasksOfDay = (role: Role, day: number) =>
  (days[day - 1]?.tasks ?? []).map(id => taskRecord(role, id, role.state.sevenDays.tasks.includes(id)));
const readyBoxes = (role: Role) =>
  boxes.filter(({ id, points }) => points <= pointsOf(role) && !role.state.sevenDays.boxes.includes(id));

function infoOf(role: Role) {
  // `ready.includes(box)` below compares objects. That works because `readyBoxes` filters the same
  // `boxes` and makes no copies.
  const ready = readyBoxes(role);
  return {
    days: days.map((_, index) => ({ tasks: tasksOfDay(role, index + 1) })),
    currentDay: today(role),
    boxes: boxes.map(box => {
      const isTaken = role.state.sevenDays.boxes.includes(box.id);
      return { state: isTaken ? TASK_REWARD_GETTED : ready.includes(box) ? TASK_COMPLETE : TASK_NEXT };
    }),
    points: pointsOf(role),
    maxPoints: boxes.at(-1)?.points ?? 0,
    endTime: Math.floor(endOf(role) / 1000),
  };
}

const NOTHING = { days: [], currentDay: 0, boxes: [], points: 0, maxPoints: 0, endTime: 0 };

/** As the role's client knows it. */
const told = new LastTold();

function tellTasks(role: Role): void {
  const info = infoOf(role);
  // `answered` comes through here too, so info the client already has must stop here, or it would
  // be sent again each time.
  if (!told.isNews(role, info)) return;
  // First, as the tasks draw the window anew.
  if (info.currentDay === days.length) role.send(ID.SC_LIMITBUYGROUP, { actId: SHOP, group: FAREWELL });
  role.send(ID.SC_SEVEN_TASK_INFO, info);
}

function tellGifts(role: Role): void {
  const gifts = Object.entries(role.state.sevenDays.gifts);
  role.send(ID.SC_FLASHSALE_INFO, { gifts: gifts.map(([id, bought]) => ({ id: Number(id), bought })) });
}

function give(role: Role, rewards: readonly ItemCount[]): void {
  award(role, rewards, SOURCE_SEVENTASKGOAL_REWARD);
}

function claimTask(role: Role, day: number, id: number): void {
  const task = tasksOfDay(role, day).find(({ taskId }) => taskId === id);
  // The day is checked apart from the state, because `taskRecord` is not told the day and a task
  // of a later day could count as complete. An id that is not among that day's tasks makes both
  // arguments false.
  checkClaim(day <= today(role) && task?.taskState === TASK_COMPLETE, task?.taskState === TASK_REWARD_GETTED);
  role.state.sevenDays.tasks.push(id);
  give(role, taskRewards([id]));
}

function takeBoxes(role: Role): readonly ItemCount[] {
  // Listed before the ids are noted, since afterwards `readyBoxes` no longer finds these boxes.
  const ready = readyBoxes(role);
  role.state.sevenDays.boxes.push(...ready.map(({ id }) => id));
  return ready.flatMap(({ rewards }) => rewards);
}

/** Tasks that are done bring their points first. */
function sendLeftovers(role: Role): void {
  const done = days
    .flatMap((_, index) => tasksOfDay(role, index + 1))
    .filter(({ taskState }) => taskState === TASK_COMPLETE)
    .map(({ taskId }) => taskId);
  // Has to come before `takeBoxes`, which goes by the points. With 4 tasks claimed and 3 more
  // done, the points rise from 40 to 70, and boxes that need up to 70 are mailed as well.
  role.state.sevenDays.tasks.push(...done);
  const goods = [...taskRewards(done), ...takeBoxes(role)];
  if (goods.length > 0)
    sendMail(role, '七日目标奖励', '七日目标已经结束，您还有奖励未领取，现已随信奉上，请查收。', goods);
}

const nothingYet = { firstDay: 1, tasks: [], boxes: [], gifts: {} };

export const sevenDays = {
  beginner: { sevenDays: nothingYet },
  /** So there is something to be seen of most days. */
  veteran: { sevenDays: { ...nothingYet, firstDay: 5 } },

  enter(role) {
    // Makes the state count as news again, so that a role that enters is sent it even if nothing
    // has changed since.
    told.forget(role);
    if (!isOn(role)) return;
    tellTasks(role);
    tellGifts(role);
  },
  newDay(role) {
    // Past the event, the branch below matches a single day, so the later days bring neither a
    // letter nor another empty state.
    if (isOn(role)) tellTasks(role);
    else if (today(role) === days.length + 1) {
      sendLeftovers(role);
      role.send(ID.SC_SEVEN_TASK_INFO, NOTHING);
    }
  },
  answered(role) {
    if (isOn(role)) tellTasks(role);
  },
  requests: {
    [ID.CS_SEVEN_REWARD_GET](role, { id: day, taskId, type }) {
      if (!isOn(role)) throw new Refusal(IS_OVER);
      // For a task, the request's `id` is the day. A request for boxes takes those that are ready
      // together, and is refused if there are none.
      if (type === TASK) claimTask(role, day, taskId);
      else if (type === BOXES && readyBoxes(role).length > 0) give(role, takeBoxes(role));
      else throw new Refusal(CANNOT_BE_CLAIMED);
    },
    [ID.CS_BUY_FLASHSALEGOODS](role, { id }) {
      const { player, sevenDays } = role.state;
      const gift = readRow('LIMITBUY_FIG', id);
      const [lowest = 0, highest = 0] = gift?.levels ?? [];
      // Gifts of earlier days stay on offer, and both ends of the level range belong to it. An id
      // without a row is not offered.
      const isOffered = gift && gift.day <= today(role) && lowest <= player.level && player.level <= highest;
      if (!isOn(role)) throw new Refusal(IS_OVER);
      if (!isOffered) throw new Refusal(NOT_POSSIBLE);
      if (player.vipLevel < gift.vipLevel) throw new Refusal(VIP_IS_LOW);
      const bought = sevenDays.gifts[id] ?? 0;
      if (bought >= gift.limit) throw new Refusal(SOLD_OUT);
      // A gift that costs 0 skips the payment. The purchase is counted after it, so if `pay`
      // throws, nothing of the limit is used up.
      if (gift.cost[1] > 0) pay(role, [gift.cost], SOURCE_SALE);
      sevenDays.gifts[id] = bought + 1;
      award(role, gift.rewards, SOURCE_SALE);
      tellGifts(role);
    },
  },
} satisfies Feature;
