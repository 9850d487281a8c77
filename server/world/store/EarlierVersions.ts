/**
 * Puts what earlier versions have saved where it belongs today, at each start; what has no place any more is gone then.
 * Nobody else knows how it was. Fields that are only new, `beginner` of their feature brings.
 */
import { ActivityConst } from '#data/const/ActivityConst';
import { DIG_TICKET } from '#data/const/items';
import { addDays, dayStart } from '#data/const/time';
import { worthOf } from '../../../data/tables/shop/Worth.ts';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { noGifts } from '../../activity/Gifts.ts';
import type { Order } from '../../activity/Orders.ts';
import type { RoleState } from '../Role.ts';
import { readRow, readTable } from '../TableRows.ts';
import type { WorldState } from '../World.ts';

/** What roles no longer have. */
interface Former {
  /** By activity: what was bought, and what of it was taken, until the gifts come back. */
  loopGifts?: Record<number, { until: number; bought: object; taken: object }> | undefined;
  welfare: { onlineGifts?: number[] };
  payments: { orders?: Record<string, Order> };
  superVip: { sum?: number; paidAt?: number };
  specialGifts: { offers: { gift: number; startedAt: number; left?: number; waiting?: number }[] };
}

/** What notes of activities have held. */
interface FormerNotes {
  /** Of gifts that players choose: each for itself. */
  chosen: Record<number, { bought: number; chosen: ItemCount[]; waits: boolean }>;
  /** Of what was recharged by the day, with the last day on which each amount was reached. */
  daily: {
    sum: number;
    claimed: number[];
    tracks: Record<number, { day: number; level: number; status: number }>;
  };
  /** Of all that was recharged, and on how many days. */
  recharged: { sum: number; days: number; lastAt: number; claimed: number[] };
}

/** Each place of the festivals had tickets of its own. Some of them are still of use elsewhere. */
const BECAME = new Map(
  Object.values(ActivityConst.TREASURE_ITEM)
    .filter(item => !readRow('ITEM', item))
    .map(item => [item as number, DIG_TICKET]),
);

function takeOverItems({ bag, mail }: RoleState): void {
  for (const [item, now] of BECAME) {
    const count = bag[item];
    if (!count) continue;
    bag[now] = (bag[now] ?? 0) + count;
    delete bag[item];
  }
  for (const letter of mail.all)
    letter.goods = letter.goods.map(([item, count]) => [BECAME.get(item) ?? item, count]);
}

/** They had parts of their own before all notes of what ends lay together. */
function takeOverNotes(state: RoleState & Former): void {
  if (state.loopGifts) {
    for (const [activity, { until, ...notes }] of Object.entries(state.loopGifts))
      state.activityNotes[`loopGifts ${activity}`] = { since: until, notes };
    state.loopGifts = undefined;
  }
  const { onlineGifts: taken } = state.welfare;
  if (taken?.length) state.activityNotes.onlineGifts ??= { since: 0, notes: { taken } };
  delete state.welfare.onlineGifts;
}

/** Gifts of one's own choice had records of their own. */
function chosenGifts(former: FormerNotes['chosen']) {
  const notes = { ...noGifts(), chosen: {} as Record<number, ItemCount[]>, before: {} };
  for (const [key, { bought, chosen, waits }] of Object.entries(former)) {
    const id = Number(key);
    notes.bought[id] = bought;
    notes.taken[id] = bought - Number(waits);
    if (chosen.length > 0) notes.chosen[id] = chosen;
  }
  return notes;
}

/** So many days back, the last one first. */
const daysBefore = (last: number, count: number): number[] =>
  Array.from({ length: count }, (_, i) => addDays(last, -i));

/** Of the days before the last one, only their number was known, and all that they have brought was had. */
function dailyRecharges({ claimed, sum, tracks }: FormerNotes['daily'], today: number) {
  const steps = Object.values(readTable('CONTINUE_DAILY_RECHARGE'));
  const days: Record<number, { sum: number; claimed: number[] }> = { [today]: { sum, claimed } };
  const taken: Record<number, number> = {};
  const rows = Object.keys(readTable('DAILYRECH_FIG')).map(Number);
  for (const [key, { day, level, status }] of Object.entries(tracks)) {
    const amount = Number(key);
    const reached = steps.filter(
      step => step.price === amount && (step.level < level || (step.level === level && step.day <= day)),
    ).length;
    const past = reached - Number(sum >= amount);
    for (const before of daysBefore(addDays(today, -1), past))
      days[before] = { sum: Math.max(amount, days[before]?.sum ?? 0), claimed: rows };
    taken[amount] = reached - Number(status === ActivityConst.RECHARGE_REWARD_STATE.CANGET);
  }
  return { days, taken };
}

function rechargeSums({ claimed, days, lastAt, sum }: FormerNotes['recharged']) {
  const all = daysBefore(dayStart(lastAt), days).map((day, i) => [day, i === 0 ? sum : 0]);
  return { sums: Object.fromEntries(all), claimed };
}

/** Offers that were counted anew each day, while their notes were those of a week. */
const DAILY_GIFTS = 21_001;

function takeOverActivities({ activityNotes, caughtUpAt = 0, enteredAt }: RoleState): void {
  const today = dayStart(Math.max(enteredAt, caughtUpAt));
  const { CUSTOM_GIFT_TYPE, GOD_SEVEN_TYPE } = ActivityConst.KIND;
  for (const [key, run] of Object.entries(activityNotes)) {
    const { notes } = run;
    const kind = readRow('ACTIVITY_TIME_FIG', Number(key))?.kind;
    if (kind === CUSTOM_GIFT_TYPE && !('bought' in notes))
      run.notes = chosenGifts(notes as FormerNotes['chosen']);
    else if ('tracks' in notes) run.notes = dailyRecharges(notes as FormerNotes['daily'], today);
    else if ('lastAt' in notes) run.notes = rechargeSums(notes as FormerNotes['recharged']);
    else if (kind === GOD_SEVEN_TYPE && 'last' in notes) delete notes.last;
    else if (Number(key) === DAILY_GIFTS) run.since = today;
  }
}

function takeOverOffers({ specialGifts }: RoleState & Former): void {
  for (const offer of specialGifts.offers) {
    const { gift, left, waiting = 0 } = offer;
    if (left === undefined) continue;
    const bought = (readRow('POPUP_GIFT_FIG', gift)?.count ?? 0) - left;
    specialGifts.bought[gift] = bought;
    specialGifts.taken[gift] = bought - waiting;
    delete offer.left;
    delete offer.waiting;
  }
}

/** It was not noted what they had cost: half of what they are worth. */
function takeOverTokens({ paidTokens, tokenCosts }: RoleState): void {
  for (const [item, paid] of Object.entries(paidTokens))
    tokenCosts[Number(item)] ??= worthOf([[Number(item), paid]]) / 2;
}

/** They are reckoned from the purchases. */
function takeOverSums({ superVip }: RoleState & Former): void {
  delete superVip.sum;
  delete superVip.paidAt;
}

function takeOverOrders(state: RoleState & Former): void {
  const { orders = {} } = state.payments;
  if (Object.keys(orders).length > 0) state.unpaidOrders = orders;
  delete state.payments.orders;
  // It was not noted when something was ordered last, and may still be paid.
  state.payments.orderedAt ||= state.enteredAt;
}

export function takeOverRole(state: RoleState): void {
  takeOverItems(state);
  takeOverNotes(state);
  takeOverActivities(state);
  takeOverOffers(state);
  takeOverSums(state);
  takeOverTokens(state);
  takeOverOrders(state);
  // The battle that the role watches may be over at any time.
  if (state.battle.fought) state.battle.fought.begun ??= 0;
}

export function takeOverWorld({ festivalBeasts = {} }: WorldState): void {
  for (const beast of Object.values(festivalBeasts)) beast.opened ??= {};
}
