/** Gifts that an activity sells for money. */
import { CommonConst } from '#data/const/CommonConst';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { earn, showGains } from '../shop/bag.ts';
import { IS_OVER, NOT_POSSIBLE, Refusal, SOLD_OUT } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow, readTable } from '../world/TableRows.ts';
import type { ActivityNotes } from './ActivityNotes.ts';
import { isResting } from './ActivityRuns.ts';
import { boughtOf, countBought, countTaken, type Gifts, waitingGoods } from './Gifts.ts';
import type { Sale } from './Sale.ts';
import { afterTheEnd, notePaid } from './Tokens.ts';

const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;

export const offersOf = (activity: number) => rowsOfActivity(readTable('DIRECT_BIG_RECHARGE_FIG'), activity);

/** What was paid for and not taken. */
export const leftIn = (gifts: Gifts): ItemCount[] =>
  waitingGoods(gifts, row => {
    const offer = readRow('DIRECT_BIG_RECHARGE_FIG', row);
    // Goods come once for each purchase not yet taken: bought 3 times and taken once, they come
    // twice. A row that the table no longer has brings nothing.
    return offer ? afterTheEnd(offer) : [];
  });

/** Tells the activity to which the gift belongs. */
export function takeGift(role: Role, gifts: ActivityNotes<Gifts>, id: number): number {
  const row = readRow('DIRECT_BIG_RECHARGE_FIG', id);
  if (!row) throw new Refusal(NOT_POSSIBLE);
  // Throws when no bought gift waits, so it has to come before `earn`: a refused request then
  // hands out nothing.
  countTaken(gifts.of(role, row.activity), id);
  earn(role, row.rewards, SOURCE_ALL_ACTIVITY);
  // Keeps count and cost of the paid tokens among the rewards, from which `takeTokens` later works
  // out the jade to give back.
  notePaid(role, row);
  showGains(role, row.rewards, SOURCE_ALL_ACTIVITY);
  return row.activity;
}

/** Refuses what is sold out, and what could no more be used. */
export function checkOffer(role: Role, gifts: Gifts, row: number): void {
  // An unknown row, or one without a limit, gets a limit of 0 and so is refused rather than sold
  // without end.
  const { activity = 0, buyLimit = 0 } = readRow('DIRECT_BIG_RECHARGE_FIG', row) ?? {};
  if (isResting(role, activity)) throw new Refusal(IS_OVER);
  if (boughtOf(gifts, row) >= buyLimit) throw new Refusal(SOLD_OUT);
}

/**
 * Finds the gift by the charge product in its `recharge` column; the first match counts. Table
 * keys are strings, hence `Number`.
 */
function offerOf(product: number) {
  const found = Object.entries(readTable('DIRECT_BIG_RECHARGE_FIG')).find(
    ([, { recharge }]) => recharge === product,
  );
  if (!found) throw new Refusal(NOT_POSSIBLE);
  return { row: Number(found[0]), activity: found[1].activity };
}

export const saleOfGifts = (
  gifts: ActivityNotes<Gifts>,
  tell: (role: Role, activity: number, row: number) => void,
): Sale => ({
  check(role, { id }) {
    const { activity, row } = offerOf(id);
    checkOffer(role, gifts.of(role, activity), row);
  },
  left(role, { id }) {
    const { activity, row } = offerOf(id);
    const { buyLimit = 0 } = readRow('DIRECT_BIG_RECHARGE_FIG', row) ?? {};
    // May fall below 0 when more was paid for than is sold: limit 2, bought 3 gives -1.
    // `checkSale` refuses anything from 0 down.
    return buyLimit - boughtOf(gifts.of(role, activity), row);
  },
  deliver(role, { id }, at) {
    const { activity, row } = offerOf(id);
    // Only raises the bought count; the goods are handed over in `takeGift`. The limit is not
    // checked again, as the money is already paid.
    gifts.count(role, activity, at, notes => countBought(notes, row));
    if (gifts.isOn(role, activity)) tell(role, activity, row);
  },
});
