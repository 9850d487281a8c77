/** What great activities sell in a window of their own, for money or for jade. It is taken there as well. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { SEARCH_KIND } from '../../../data/tables/activity/events/relicSearch.ts';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import { pay } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { NOT_POSSIBLE, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { checkOffer, leftIn, offersOf, saleOfGifts, takeGift } from '../GiftOffers.ts';
import { boughtOf, countBought, type Gifts, noGifts, waitingOf } from '../Gifts.ts';

/**
 * Keeps one set of gift notes per activity for four kinds of activities. Gifts sold for money come
 * in through the sale at the end, and those for jade through a request that pays and counts them;
 * a separate request takes a gift. After such a change the client gets the state of the one row,
 * and on entering or on a new day the states of all.
 */
const { CS_GET_NEW_DIRECT_REWARD, CS_GET_NEW_DIRECT_REWARD_GEM, SC_NEW_DIRECT_ACT_INFO } =
  ServerConst.MESSAGE_ID;
const { SC_NEW_DIRECT_CHILD_INFO } = ServerConst.MESSAGE_ID;
const { KIND } = ActivityConst;

/** Kinds of activities that sell so. */
const gifts = new ActivityNotes<Gifts>(
  [KIND.BLIND_BOX_TYPE, KIND.ELF, KIND.PRAY_ALTAR, SEARCH_KIND],
  noGifts,
  { left: leftIn, name: ' gifts' },
);

/**
 * A row that cannot be found passes on undefined as its limit, so the state is still built.
 */
const stateOf = (notes: Gifts, childId: number) => ({
  childId,
  bought: boughtOf(notes, childId, readRow('DIRECT_BIG_RECHARGE_FIG', childId)?.buyLimit),
  waiting: waitingOf(notes, childId),
});

const tellAll = (role: Role) =>
  role.send(SC_NEW_DIRECT_ACT_INFO, {
    states: gifts.all(role).map(([actId, notes]) => ({
      actId,
      children: offersOf(actId).map(([id]) => stateOf(notes, id)),
    })),
  });

const tellOne = (role: Role, actId: number, row: number) =>
  role.send(SC_NEW_DIRECT_CHILD_INFO, { actId, ...stateOf(gifts.of(role, actId), row) });

export const eventRecharges = {
  enter: tellAll,
  newDay: tellAll,
  requests: {
    [CS_GET_NEW_DIRECT_REWARD](role, { child_id }) {
      // What takeGift returns is the activity of the gift, which tellOne needs to find the notes
      // again.
      tellOne(role, takeGift(role, gifts, child_id), child_id);
    },
    [CS_GET_NEW_DIRECT_REWARD_GEM](role, { child_id }) {
      const row = readRow('DIRECT_BIG_RECHARGE_FIG', child_id);
      // A row without a price in jade, or with a price of 0, cannot be bought this way.
      if (!row?.consume) throw new Refusal(NOT_POSSIBLE);
      const notes = gifts.of(role, row.activity);
      // The offer is checked before the jade is paid, and the purchase is counted last, so an
      // error in either earlier step leaves the count alone.
      checkOffer(role, notes, child_id);
      pay(role, [[JADE, row.consume]], CommonConst.ITEM_SOURCE.SOURCE_ALL_ACTIVITY);
      countBought(notes, child_id);
      tellOne(role, row.activity, child_id);
    },
  },
  sales: { [CHARGE_TYPE.EVENT_GIFT]: saleOfGifts(gifts, tellOne) },
} satisfies Feature;
