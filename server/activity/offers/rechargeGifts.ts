/** Gifts that are bought with money during an activity, and then taken. */
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import type { RowOf } from '../../../data/tables/Tables.ts';
import type { Feature } from '../../world/Feature.ts';
import type { Role } from '../../world/Role.ts';
import { readRow } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import {
  boughtOf,
  type Gifts,
  leftIn,
  noGifts,
  offersOf,
  saleOfGifts,
  takeGift,
  waitingOf,
} from '../Gifts.ts';
import { mailLeftovers } from '../Leftovers.ts';

const ID = ServerConst.MESSAGE_ID;
const { DIRECT_RECHARGE_TYEP, GIFT_TYPE } = ActivityConst.KIND;
/** Of `limitType`; all others count by the day. */
const WHOLE_ACTIVITY = 1;

const isDailyOffer = ({ limitType }: RowOf<'DIRECT_BIG_RECHARGE_FIG'>) => limitType !== WHOLE_ACTIVITY;

const gifts = new ActivityNotes<Gifts>([DIRECT_RECHARGE_TYEP, GIFT_TYPE], noGifts, { left: leftIn });

function stateOf(actId: number, notes: Gifts) {
  const rewardIds = offersOf(actId).map(([id]) => id);
  const isSoldOut = (row: number) =>
    boughtOf(notes, row) >= (readRow('DIRECT_BIG_RECHARGE_FIG', row)?.buyLimit ?? 0);
  const claimed = rewardIds.filter(row => isSoldOut(row) && waitingOf(notes, row) === 0);
  return {
    actId,
    rewardIds,
    reached: rewardIds.filter(row => waitingOf(notes, row) > 0 || claimed.includes(row)),
    claimed,
    buys: rewardIds.map(id => ({ id, count: boughtOf(notes, id) })).filter(({ count }) => count > 0),
  };
}

const tellAll = (role: Role) =>
  role.send(ID.SC_MID_DIRECT_RECHARGE_DATA, {
    states: gifts.all(role).map(([activity, notes]) => stateOf(activity, notes)),
  });
const tellOne = (role: Role, activity: number) =>
  role.send(ID.SC_MID_DIRECT_RECHARGE_UPDATE, { state: stateOf(activity, gifts.of(role, activity)) });

function take(role: Role, id: number): void {
  tellOne(role, takeGift(role, gifts, id));
}

/** Offers of each day begin anew. */
function renew(role: Role): void {
  for (const [activity, notes] of gifts.all(role)) {
    const daily = offersOf(activity).filter(([, offer]) => isDailyOffer(offer));
    const isDaily = new Set(daily.map(([id]) => id));
    const left = Object.fromEntries(Object.entries(notes.bought).filter(([id]) => isDaily.has(Number(id))));
    mailLeftovers(role, activity, leftIn({ ...notes, bought: left }));
    for (const id of isDaily) {
      delete notes.bought[id];
      delete notes.taken[id];
    }
  }
}

export const rechargeGifts = {
  enter: tellAll,
  newDay(role) {
    renew(role);
    tellAll(role);
  },
  requests: {
    /** The order itself tells what is bought. */
    [ID.CS_MID_DIRECT_RECHARGE]() {},
    [ID.CS_GET_MID_DIRECT_RECHARGE_REWARD]: (role, { id }) => take(role, id),
    [ID.CS_GET_DIRECT_RECHARGE_REWARD]: (role, { id }) => take(role, id),
  },
  sales: {
    [CHARGE_TYPE.GIFT]: saleOfGifts(gifts, tellOne, isDailyOffer),
  },
} satisfies Feature;
