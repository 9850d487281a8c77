/** Wheels that turn for what is recharged or spent, or for a ticket. Each of their prizes is won once. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { WHEEL_TICKET } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { award, pay } from '../../shop/bag.ts';
import { draw } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { NO_TURNS, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { countSpent } from '../deeds.ts';

/**
 * Wheels of three modes share one set of notes. On money wheels `paid` raises `sum`, on jade
 * wheels `countSpent` does, and ticket wheels leave it alone and cost a ticket per turn. `stateOf`
 * makes turns out of `sum`. `drawPrize` adds the row id of the prize to `claimed`, which both uses
 * up a turn and takes the prize off the wheel.
 */
const { CS_TURNRECHARGE_REWARD, SC_TURNINFO, SC_TURNINFO_UPDATE } = ServerConst.MESSAGE_ID;
const { SOURCE_TURN_RECHARGE } = CommonConst.ITEM_SOURCE;
const { CONSUMPTION_TURN_TYPE, TURN_RECHARGE } = ActivityConst.KIND;
const { TURN_MODE } = ActivityConst;

interface Turns {
  /** What was recharged or spent since the wheel stands there. */
  sum: number;
  /** The jade that the role had spent by then. */
  before: number | null;
  claimed: number[];
}

/**
 * In `left`, the number of turns is fixed before the first draw. It has to be, since `drawPrize`
 * adds to `claimed` and so lowers `spins` as it goes.
 */
const turns = new ActivityNotes<Turns>(
  [TURN_RECHARGE, CONSUMPTION_TURN_TYPE],
  () => ({
    sum: 0,
    before: null,
    claimed: [],
  }),
  {
    /** Turns that were left make themselves. */
    left: (notes, activity) =>
      Array.from({ length: stateOf(activity, notes).spins }, () => drawPrize(activity, notes)).flat(),
  },
);

const prizesOf = (activity: number) =>
  rowsOfActivity(readTable('REWARD_TURNTABLE_FIG'), activity).map(([id, row]) => ({ ...row, id }));
/**
 * Read from the first prize, like the price in `stateOf`, so the rows of one wheel have to agree
 * on both.
 */
const modeOf = (activity: number) => prizesOf(activity)[0]?.mode;

function stateOf(id: number, { claimed, sum }: Turns) {
  const prizes = prizesOf(id);
  const target = prizes[0]?.price ?? 1;
  // No more turns are earned than there are prizes. With a target of 100, 8 prizes, a sum of 250
  // and one prize won, 2 turns are earned, 1 is left and the progress is 50. At a sum of 950, 8
  // turns are earned and the progress stays at 100, though 150 are over.
  const earned = Math.min(prizes.length, Math.floor(sum / target));
  return {
    id,
    spins: Math.max(0, earned - claimed.length),
    progress: Math.min(target, sum - earned * target),
    target,
    claimed,
  };
}

const tellOne = (role: Role, activity: number, notes: Turns) =>
  role.send(SC_TURNINFO_UPDATE, { wheel: stateOf(activity, notes) });

const spendingWheels = (role: Role) =>
  turns.all(role).filter(([activity]) => modeOf(activity) === TURN_MODE.JADE);

function tellAll(role: Role): void {
  // Comes first, so that the states sent below include what was spent.
  for (const [, notes] of spendingWheels(role)) countSpent(role, notes, 'sum');
  role.send(SC_TURNINFO, { wheels: turns.all(role).map(([activity, notes]) => stateOf(activity, notes)) });
}

const leftOn = (activity: number, { claimed }: Turns) =>
  prizesOf(activity).filter(({ id }) => !claimed.includes(id));

/**
 * Needs a prize that is still left. Weights count among those: of 50, 30 and 20, once the 50 is
 * won, the others come up at 30 and 20 in 50. The row id takes the item's place in the pair, so
 * that `draw` gives back which row was won.
 */
function drawPrize(activity: number, notes: Turns): readonly ItemCount[] {
  const left = leftOn(activity, notes);
  const chances = left.map(({ id, weight }) => ({ rate: weight, reward: [[id, 1] as const] }));
  const [won] = draw(
    chances,
    chances.reduce((sum, { rate }) => sum + rate, 0),
  );
  notes.claimed.push(won);
  return left.find(({ id }) => id === won)?.rewards ?? [];
}

export const turnWheels = {
  enter: tellAll,
  newDay: tellAll,
  answered(role) {
    for (const [activity, notes] of spendingWheels(role))
      if (countSpent(role, notes, 'sum')) tellOne(role, activity, notes);
  },
  paid(role, { price }, at) {
    turns.countInAll(role, at, (notes, activity) => {
      if (modeOf(activity) === TURN_MODE.MONEY) notes.sum += price;
    });
    for (const [activity, notes] of turns.all(role))
      if (modeOf(activity) === TURN_MODE.MONEY) tellOne(role, activity, notes);
  },
  requests: {
    [CS_TURNRECHARGE_REWARD](role, { id: activity }) {
      const notes = turns.of(role, activity);
      const withTicket = modeOf(activity) === TURN_MODE.TICKET;
      const canTurn = withTicket || stateOf(activity, notes).spins > 0;
      if (leftOn(activity, notes).length === 0 || !canTurn) throw new Refusal(NO_TURNS);
      // The ticket goes before the draw: if `pay` throws, no prize has been marked as won.
      if (withTicket) pay(role, [[WHEEL_TICKET, 1]], SOURCE_TURN_RECHARGE);
      const rewards = drawPrize(activity, notes);
      tellOne(role, activity, notes);
      award(role, rewards, SOURCE_TURN_RECHARGE);
    },
  },
} satisfies Feature;
