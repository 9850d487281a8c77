/** The tree of prayers: some prayers a day let it grow, now and then one brings a prize, and each step has its reward. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { seconds } from '#data/const/time';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, IS_OVER, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { DayCount } from '../../world/time/DayCount.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { runOf } from '../ActivityRuns.ts';

/**
 * Each prayer uses up one of the day's actions, raises a growth value and may bring the next
 * prize, while table rows whose need that value reaches can be claimed once. Both changing
 * requests start with current, which refuses when no activity runs, then alter the notes in place
 * and end with tell, which sends the whole state anew.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;

interface Prayers {
  value: number;
  claimed: number[];
  /** Places of the prizes that prayers have brought. */
  marked: number[];
}

const prayers = new ActivityNotes<Prayers>(
  [ActivityConst.KIND.PRAY_TREE],
  () => ({
    value: 0,
    claimed: [],
    marked: [],
  }),
  { left: (notes, activity) => waitingSteps(activity, notes).flatMap(([, { rewards }]) => rewards) },
);
const aDay = new DayCount('treePrayers', 5);

/**
 * A prayer adds least plus a whole number from 0 to more - 1, so between 20 and 40.
 */
const GROWTH = { least: 20, more: 21 };

const stepsOf = (activity: number) => rowsOfActivity(readTable('ACTVITY_WARM_UP_FIG'), activity);
const waitingSteps = (activity: number, { claimed, value }: Prayers) =>
  stepsOf(activity).filter(([id, { need }]) => value >= need && !claimed.includes(id));

/**
 * Stays silent when nothing runs, where current would refuse, since entering and a new day come
 * here without any request.
 */
function tell(role: Role): void {
  const [running] = prayers.all(role);
  if (!running) return;
  const [actId, { claimed, marked, value }] = running;
  const [, end = 0] = runOf(role, actId) ?? [];
  role.send(ID.SC_PRAY_TREE_INFO, {
    value,
    claimedSteps: claimed,
    markedPrizes: marked,
    actId,
    endTime: seconds(end),
    actionsLeft: aDay.left(role),
  });
}

function current(role: Role): [activity: number, notes: Prayers] {
  const [running] = prayers.all(role);
  if (!running) throw new Refusal(IS_OVER);
  return running;
}

export const prayTree = {
  enter: tell,
  newDay: tell,
  requests: {
    [ID.CS_PRAY_TREE_INFO]: tell,
    [ID.CS_PRAY_TREE_SEND](role) {
      const [activity, notes] = current(role);
      aDay.use(role);
      notes.value += GROWTH.least + Math.floor(GROWTH.more * Math.random());
      // Luck and prizes come from the activity's first row only; without one the tree still grows,
      // but no prize can come.
      const { luck = 0, prizes = [] } = stepsOf(activity)[0]?.[1] ?? {};
      // Places are compared instead of items, so equal prizes stay distinct. Prizes come in table
      // order: with three of them and marked [0], left is [1, 2] and place 1 is next.
      const left = prizes.map((_, place) => place).filter(place => !notes.marked.includes(place));
      const [place] = left;
      const prize = place === undefined ? undefined : prizes[place];
      // Place 0 is valid, hence the test against undefined. Luck is a percentage: at 30, a roll of
      // 29.9 wins and 30 does not.
      if (place !== undefined && prize && 100 * Math.random() < luck) {
        notes.marked.push(place);
        award(role, [prize], SOURCE_ALL_ACTIVITY);
      }
      tell(role);
    },
    [ID.CS_GET_PRAY_TREE_REWARD](role, { stepId }) {
      const [activity, notes] = current(role);
      if (!waitingSteps(activity, notes).some(([id]) => id === stepId)) throw new Refusal(CANNOT_BE_CLAIMED);
      notes.claimed.push(stepId);
      const rewards = readRow('ACTVITY_WARM_UP_FIG', stepId)?.rewards ?? [];
      award(role, rewards, SOURCE_ALL_ACTIVITY);
      tell(role);
    },
  },
} satisfies Feature;
