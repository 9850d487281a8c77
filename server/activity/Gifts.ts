/** Gifts that are bought during an activity and then taken: what a role has of them, and how they are sold. */
import { CommonConst } from '#data/const/CommonConst';
import { dayStart } from '#data/const/time';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { ItemCount, RowOf } from '../../data/tables/Tables.ts';
import { earn, showGains, times } from '../shop/bag.ts';
import { CANNOT_BE_CLAIMED, IS_OVER, NOT_POSSIBLE, Refusal, SOLD_OUT } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow, readTable } from '../world/TableRows.ts';
import type { ActivityNotes } from './ActivityNotes.ts';
import { isResting, runOf } from './ActivityRuns.ts';
import { mailRewards } from './Leftovers.ts';
import type { Sale } from './Sale.ts';
import { afterTheEnd, notePaid } from './Tokens.ts';

const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;

export interface Gifts {
  /** By row: how often it was bought, and how often what was bought was taken. */
  bought: Record<number, number>;
  taken: Record<number, number>;
}

export const noGifts = (): Gifts => ({ bought: {}, taken: {} });

export const offersOf = (activity: number) => rowsOfActivity(readTable('DIRECT_BIG_RECHARGE_FIG'), activity);
const offerOf = (product: number) =>
  Object.entries(readTable('DIRECT_BIG_RECHARGE_FIG')).find(([, { recharge }]) => recharge === product);

export const boughtOf = ({ bought }: Gifts, row: number): number => bought[row] ?? 0;
export const waitingOf = (notes: Gifts, row: number): number =>
  boughtOf(notes, row) - (notes.taken[row] ?? 0);

/** What was paid for and not taken. */
export const leftIn = (notes: Gifts): ItemCount[] =>
  Object.keys(notes.bought)
    .map(Number)
    .flatMap(row => {
      const offer = readRow('DIRECT_BIG_RECHARGE_FIG', row);
      return offer ? times(afterTheEnd(offer), waitingOf(notes, row)) : [];
    });

/** Tells the activity to which the gift belongs. */
export function takeGift(role: Role, gifts: ActivityNotes<Gifts>, id: number): number {
  const row = readRow('DIRECT_BIG_RECHARGE_FIG', id);
  if (!row) throw new Refusal(NOT_POSSIBLE);
  const notes = gifts.of(role, row.activity);
  if (waitingOf(notes, id) <= 0) throw new Refusal(CANNOT_BE_CLAIMED);
  notes.taken[id] = (notes.taken[id] ?? 0) + 1;
  earn(role, row.rewards, SOURCE_ALL_ACTIVITY);
  notePaid(role, row);
  showGains(role, row.rewards, SOURCE_ALL_ACTIVITY);
  return row.activity;
}

/** Refuses what is sold out, and what could no more be used. */
export function checkOffer(role: Role, notes: Gifts, row: number): void {
  if (isResting(role, readRow('DIRECT_BIG_RECHARGE_FIG', row)?.activity ?? 0)) throw new Refusal(IS_OVER);
  if (boughtOf(notes, row) >= (readRow('DIRECT_BIG_RECHARGE_FIG', row)?.buyLimit ?? 0))
    throw new Refusal(SOLD_OUT);
}

export const saleOfGifts = (
  gifts: ActivityNotes<Gifts>,
  tell: (role: Role, activity: number, row: number) => void,
  isDaily: (offer: RowOf<'DIRECT_BIG_RECHARGE_FIG'>) => boolean = () => false,
): Sale => ({
  check(role, { id }) {
    const [row, offer] = offerOf(id) ?? [];
    if (!offer) throw new Refusal(NOT_POSSIBLE);
    checkOffer(role, gifts.of(role, offer.activity), Number(row));
  },
  deliver(role, { id }) {
    const [row, offer] = offerOf(id) ?? [];
    if (!offer) return;
    const notes = gifts.of(role, offer.activity);
    notes.bought[Number(row)] = boughtOf(notes, Number(row)) + 1;
    tell(role, offer.activity, Number(row));
  },
  deliverOld(role, { id }, orderedAt) {
    const [, offer] = offerOf(id) ?? [];
    const [start = 0] = (offer && runOf(role, offer.activity)) ?? [];
    const since = offer && isDaily(offer) ? dayStart(role.world.clock.now) : start;
    if (!offer || start === 0 || orderedAt >= since) return false;
    notePaid(role, offer);
    mailRewards(role, offer.activity, offer.rewards);
    return true;
  },
  /** The activity has ended meanwhile: it comes as for whoever had paid in time and not taken it. */
  deliverLate(role, { id }, isRepeated) {
    const [, offer] = offerOf(id) ?? [];
    if (!offer || isRepeated || runOf(role, offer.activity)) throw new Refusal(SOLD_OUT);
    mailRewards(role, offer.activity, afterTheEnd(offer));
  },
});
