/** The wheel that players fill with single prizes. Spent jade turns it, and each prize is won once. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { sendMail } from '../../chat/mail.ts';
import { earn, pay, showGains } from '../../shop/bag.ts';
import { draw } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { NO_TURNS, NOT_POSSIBLE, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { countSpent } from '../deeds.ts';

/**
 * Lets players fill a wheel of fourteen places and turn it with jade they have spent, until each
 * place is won. The state is never stored but follows from `options` and `won`: choosing, turning,
 * done, and after a paid reset choosing again. Spending is brought up to date before turns are
 * shown or used. `spent` and `turned` outlast a reset, so turns left over and the count towards
 * the boxes carry on to the next wheel.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY, SOURCE_OPTIONAL } = CommonConst.ITEM_SOURCE;
const PLACES = 14;
const { CHOOSING, DONE, TURNING } = ActivityConst.WHEEL_STATE;
const WON = 2;

interface Fortune {
  /** What the role had spent when the wheel came, and since then. */
  before: number | null;
  spent: number;
  turned: number;
  /** Prizes by their index, and the places that were won. */
  options: number[];
  won: number[];
}

const fortunes = new ActivityNotes<Fortune>(
  [ActivityConst.KIND.SELF_CHOOSE_TURN2_TYPE],
  () => ({
    before: null,
    spent: 0,
    turned: 0,
    options: [],
    won: [],
  }),
  {
    /** Turns that were left make themselves, if there is something to win, also on a wheel that nobody has filled. */
    left(notes, activity) {
      // An empty wheel has to be filled first, or its state would not be TURNING and the loop
      // would give nothing. The loop ends when the turns run out or all places are won, and each
      // turn brings along the box that it reaches.
      if (stateOf(notes) === CHOOSING) notes.options = firstChoice(activity);
      const prizes: ItemCount[] = [];
      while (stateOf(notes) === TURNING && turnsLeft(activity, notes) > 0)
        prizes.push(turn(activity, notes), ...(boxAt(activity, notes.turned)?.rewards ?? []));
      return prizes;
    },
  },
);

const poolOf = (activity: number) =>
  Object.values(readTable('RECHARGE_TURN_FULI_FIG')).filter(row => row.activity === activity);
const ruleOf = (activity: number) => readRow('TREASURE_PARAM_FIG', activity);
/**
 * With a `hintAmount` of 100, 350 spent and 2 turns made, 3 - 2 = 1 turn is left. Without a rule
 * the division by infinity gives 0, so there are no turns.
 */
const turnsLeft = (activity: number, { spent, turned }: Fortune): number =>
  Math.floor(spent / (ruleOf(activity)?.hintAmount ?? Number.POSITIVE_INFINITY)) - turned;
/**
 * Clearing both lists is all that it takes to bring the wheel back to choosing.
 */
const stateOf = ({ options, won }: Fortune): number =>
  options.length === 0 ? CHOOSING : won.length < PLACES ? TURNING : DONE;

function tell(role: Role, id: number, notes: Fortune): void {
  const places = Array.from({ length: PLACES }, (_, place) => place);
  role.send(ID.SC_SELF_CHOOSE_TURN_INFO2, {
    id,
    state: stateOf(notes),
    spinsLeft: turnsLeft(id, notes),
    options: places.map(place => notes.options[place] ?? 0),
    results: places.map(place => (notes.won.includes(place) ? WON : 0)),
    spinCount: notes.turned,
  });
}

function tellAll(role: Role): void {
  for (const [activity, notes] of fortunes.all(role)) {
    countSpent(role, notes, 'spent');
    tell(role, activity, notes);
  }
}

function turn(activity: number, notes: Fortune): ItemCount {
  const pool = poolOf(activity);
  const prizeAt = (place: number) => pool.find(({ index }) => index === notes.options[place]);
  const left = notes.options.map((_, place) => place).filter(place => !notes.won.includes(place));
  // The draw is for a place and not for the prize, so that the place can be marked as won. The
  // number 1 only fills the pair.
  const chances = left.map(place => ({
    rate: prizeAt(place)?.weight ?? 0,
    reward: [[place, 1] as const],
  }));
  // Only open places take part, so the total is summed anew each time. Of weights 10, 30 and 60,
  // once the 60 is won the total is 40 and the 10 has a chance of one in four.
  const [place] = draw(
    chances,
    chances.reduce((sum, { rate }) => sum + rate, 0),
  );
  notes.won.push(place);
  notes.turned++;
  return prizeAt(place)?.reward ?? [0, 0];
}

/**
 * The count must match exactly. As `turned` goes up by one, a box is met on one turn only, and it
 * has to be looked up after each turn.
 */
const boxAt = (activity: number, turned: number) =>
  Object.values(readTable('ACT_BOX_FIG')).find(row => row.activity === activity && row.count === turned);

/** For whoever has made none. */
function firstChoice(activity: number): number[] {
  const limits = ruleOf(activity)?.tierLimits ?? [];
  const ofTier = (tier: number) => poolOf(activity).filter(prize => prize.tier === tier);
  return limits.flatMap((most, i) => ofTier(i + 1).slice(0, most)).map(({ index }) => index);
}

/** As many of each tier as it gives, and nothing twice. */
function isPossible(activity: number, chosen: readonly number[]): boolean {
  // This walks over the pool and not over the choice, so an index named twice is found once.
  // Fourteen entries with one double give 13 prizes and are refused, as is an index that the pool
  // doesn't have. `tier` runs from 0 here and from 1 in the table.
  const prizes = poolOf(activity).filter(({ index }) => chosen.includes(index));
  const limits = ruleOf(activity)?.tierLimits ?? [];
  return (
    chosen.length === PLACES &&
    prizes.length === PLACES &&
    limits.every((most, tier) => prizes.filter(prize => prize.tier === tier + 1).length <= most)
  );
}

export const fortuneWheel = {
  enter: tellAll,
  newDay: tellAll,
  answered(role) {
    for (const [activity, notes] of fortunes.all(role))
      if (countSpent(role, notes, 'spent')) tell(role, activity, notes);
  },
  requests: {
    [ID.CS_SELF_CHOOSE_TURN_SELECT2](role, { id, itemIndexList }) {
      const notes = fortunes.of(role, id);
      if (stateOf(notes) !== CHOOSING || !isPossible(id, itemIndexList)) throw new Refusal(NOT_POSSIBLE);
      notes.options = [...itemIndexList];
      tell(role, id, notes);
    },
    [ID.CS_SELF_CHOOSE_TURN_DRAW2](role, { id }) {
      const notes = fortunes.of(role, id);
      if (stateOf(notes) !== TURNING) throw new Refusal(NOT_POSSIBLE);
      // Jade spent since the last count may just have earned the turn that is asked for.
      countSpent(role, notes, 'spent');
      if (turnsLeft(id, notes) <= 0) throw new Refusal(NO_TURNS);
      const prize = turn(id, notes);
      earn(role, [prize], SOURCE_OPTIONAL);
      const box = boxAt(id, notes.turned);
      if (box)
        sendMail(role, '自选转盘累计奖励', `您已累计转动${box.count}次，特奉上奖励，请查收。`, box.rewards);
      tell(role, id, notes);
      showGains(role, [prize], SOURCE_OPTIONAL);
    },
    [ID.CS_SELF_CHOOSE_TURN_RESET](role, { id }) {
      const notes = fortunes.of(role, id);
      const price = ruleOf(id)?.unlockPrice;
      if (stateOf(notes) !== DONE || !price) throw new Refusal(NOT_POSSIBLE);
      // Payment comes before the lists are emptied, so if it throws, the finished wheel stays as
      // it was.
      pay(role, [price], SOURCE_ALL_ACTIVITY);
      notes.options = [];
      notes.won = [];
      tell(role, id, notes);
    },
  },
} satisfies Feature;
