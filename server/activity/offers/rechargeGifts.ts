/** Gifts that are bought with money during an activity, and then taken. */
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import type { Feature } from '../../world/Feature.ts';
import type { Role } from '../../world/Role.ts';
import { readRow } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { leftIn, offersOf, saleOfGifts, takeGift } from '../GiftOffers.ts';
import { boughtOf, type Gifts, noGifts, waitingOf } from '../Gifts.ts';

/**
 * Keeps the gifts bought per activity and sends them as lists of row ids, one state for each
 * activity. The sale at the end counts an order, and two different requests take a gift in the
 * same way. After either, the state of that activity is built anew from the notes and sent whole.
 */
const ID = ServerConst.MESSAGE_ID;
const { DIRECT_RECHARGE_TYEP, GIFT_TYPE } = ActivityConst.KIND;
/** Of `limitType`; all others count by the day, and so does the activity that sells them. */
const WHOLE_ACTIVITY = 1;

const gifts = new ActivityNotes<Gifts>([DIRECT_RECHARGE_TYEP, GIFT_TYPE], noGifts, {
  left: leftIn,
  // One row that counts by the day is enough to make the notes of the whole activity daily.
  isDaily: activity => offersOf(activity).some(([, { limitType }]) => limitType !== WHOLE_ACTIVITY),
});

function stateOf(actId: number, notes: Gifts) {
  const rewardIds = offersOf(actId).map(([id]) => id);
  // A missing row counts as limit 0.
  const limitOf = (row: number) => readRow('DIRECT_BIG_RECHARGE_FIG', row)?.buyLimit ?? 0;
  // Claimed means bought up to the limit with nothing left to take. With a limit of 2, both bought
  // and one waiting, the row is reached but not claimed; once that one is taken it is in both
  // lists. With one bought and taken, it is in neither.
  const claimed = rewardIds.filter(
    row => boughtOf(notes, row) >= limitOf(row) && waitingOf(notes, row) === 0,
  );
  return {
    actId,
    rewardIds,
    reached: rewardIds.filter(row => waitingOf(notes, row) > 0 || claimed.includes(row)),
    claimed,
    buys: rewardIds
      .map(id => ({ id, count: boughtOf(notes, id, limitOf(id)) }))
      .filter(({ count }) => count > 0),
  };
}

const tellAll = (role: Role) =>
  role.send(ID.SC_MID_DIRECT_RECHARGE_DATA, {
    states: gifts.all(role).map(([activity, notes]) => stateOf(activity, notes)),
  });
const tellOne = (role: Role, activity: number) =>
  role.send(ID.SC_MID_DIRECT_RECHARGE_UPDATE, { state: stateOf(activity, gifts.of(role, activity)) });

function take(role: Role, id: number): void {
  // The activity to report comes from takeGift, as the request names just the row.
  tellOne(role, takeGift(role, gifts, id));
}

export const rechargeGifts = {
  enter: tellAll,
  newDay: tellAll,
  requests: {
    /** The order itself tells what is bought. */
    [ID.CS_MID_DIRECT_RECHARGE]() {},
    [ID.CS_GET_MID_DIRECT_RECHARGE_REWARD]: (role, { id }) => take(role, id),
    [ID.CS_GET_DIRECT_RECHARGE_REWARD]: (role, { id }) => take(role, id),
  },
  sales: { [CHARGE_TYPE.GIFT]: saleOfGifts(gifts, tellOne) },
} satisfies Feature;
