/** Offers gifts to single players for a while, after what they have done. */
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { addDays, DAY, dayStart, HOUR, MINUTE, seconds } from '#data/const/time';
import { itemsOfProduct } from '#rules/conditions/sales';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import type { RowOf } from '../../../data/tables/Tables.ts';
import { canUse } from '../../account/openFeatures.ts';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { deedsSoFar } from '../deeds.ts';
import { boughtOf, countBought, countTaken, type Gifts, noGifts, waitingOf } from '../Gifts.ts';
import { mailPurchase } from '../Leftovers.ts';
import { hasRested, isLoud, mayOpen, noteOpened } from '../LoudOffers.ts';

/**
 * Opens gifts for a limited time once a role has done enough since the same gift was last offered.
 * One step looks for due rows of POPUP_GIFT_FIG, adds offers and resets their counters; another
 * drops closed offers and sends the rest to the client. Buying and taking are separate: a sale
 * only counts the purchase, and a later request hands out the rewards. An agenda entry at the end
 * of each offer makes the role's list be told again.
 */
interface Offer {
  gift: number;
  startedAt: number;
}

declare module '../../world/Role.ts' {
  interface RoleParts {
    /** By gift: how much had been done when it was offered last, and when that was. */
    specialGifts: Gifts & {
      /**
       * May still hold closed offers until the next tell, so readers check isOpen or isForSale as
       * well.
       */
      offers: Offer[];
      deeds: Record<number, number>;
      offeredAt: Record<number, number>;
    };
  }
}
declare module '../../world/time/Agenda.ts' {
  interface Dues {
    specialGiftEnds: { role: number };
  }
}

const { CS_GET_UPWINDOWGIFT, SC_UPWINDOWGIFT_INFO } = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const [FOR_SALE, BOUGHT] = [1, 2];
const MORNING = 8 * HOUR;

/**
 * A gift that has no row lasts 0 minutes, so its offer is over as soon as it starts.
 */
const endOf = ({ gift, startedAt }: Offer): number =>
  startedAt + (readRow('POPUP_GIFT_FIG', gift)?.minutes ?? 0) * MINUTE;
const leftOf = ({ state }: Role, gift: number): number => {
  const { count = 0 } = readRow('POPUP_GIFT_FIG', gift) ?? {};
  return count - boughtOf(state.specialGifts, gift, count);
};
/**
 * The end itself is excluded, so the agenda entry for that very moment already finds the offer
 * over.
 */
const isForSale = (role: Role, offer: Offer): boolean =>
  leftOf(role, offer.gift) > 0 && role.world.clock.now < endOf(offer);
/**
 * A gift that was bought and not taken keeps its offer open past the end. Otherwise tell would
 * drop it before the player could take it.
 */
const isOpen = (role: Role, offer: Offer): boolean =>
  waitingOf(role.state.specialGifts, offer.gift) > 0 || isForSale(role, offer);
const offerOf = ({ state }: Role, id: number) => state.specialGifts.offers.find(({ gift }) => gift === id);

/** Short offers begin and end while people are awake; others last from midnight to midnight. */
function beginningOf({ minutes }: RowOf<'POPUP_GIFT_FIG'>, now: number): number | undefined {
  const today = dayStart(now);
  // An offer of 1440 minutes found at 15:00 starts at the midnight before, so 9 hours of it are
  // left.
  if (minutes * MINUTE >= DAY) return today;
  // An offer of 120 minutes can begin from 8:00 until 22:00. At 23:00 it would run past midnight,
  // so it has to wait for another day.
  const isByDay = now >= today + MORNING && now + minutes * MINUTE <= addDays(today, 1);
  return isByDay ? now : undefined;
}

function tell(role: Role): void {
  const { specialGifts } = role.state;
  // Dropping an offer here also decides later payments: deliver mails the goods when it no longer
  // finds the offer.
  specialGifts.offers = specialGifts.offers.filter(offer => isOpen(role, offer));
  const gifts = specialGifts.offers.map(({ gift, startedAt }) => ({
    giftId: gift,
    status: waitingOf(specialGifts, gift) > 0 ? BOUGHT : FOR_SALE,
    startTime: seconds(startedAt),
    count: leftOf(role, gift),
  }));
  role.send(SC_UPWINDOWGIFT_INFO, { gifts });
}

/** Tells whether there was something new to offer. */
function offerMore(role: Role): boolean {
  const { campaign, id: roleId, specialGifts } = role.state;
  const { agenda, clock } = role.world;
  const deeds = deedsSoFar(role);
  const { now } = clock;
  const isOffered = (id: number) =>
    specialGifts.offers.some(offer => offer.gift === id && isOpen(role, offer));
  const due = Object.entries(readTable('POPUP_GIFT_FIG')).flatMap(([key, row]) => {
    const id = Number(key);
    // With 12 deeds now and 9 at the last offer, 3 count, which is enough for a row whose times is
    // 3. Before the first offer all deeds count.
    const since = (deeds[row.deed] ?? 0) - (specialGifts.deeds[id] ?? 0);
    const startedAt = beginningOf(row, now);
    const isRested = isLoud(id) ? mayOpen(role, id) : hasRested(role, id, row.days);
    // The stage must be passed, not just reached. An offer that is still open is not made again,
    // since the deletes below would wipe out a purchase that waits to be taken.
    const isDue = campaign.stage > row.stage && since >= row.times && isRested && !isOffered(id);
    const isOfUse = isDue && canUse(role, itemsOfProduct(readRow, id));
    return isOfUse && startedAt !== undefined ? [{ id, row, startedAt }] : [];
  });
  // At most one loud offer opens in a run, the first in table order. The deeds of the others are
  // not noted, so they keep counting towards a later run.
  const [loud] = due.filter(({ id }) => isLoud(id));
  for (const { id, row, startedAt } of due) {
    if (isLoud(id) && id !== loud?.id) continue;
    const offer = { gift: id, startedAt };
    specialGifts.offers.push(offer);
    // Both counters belong to a single offer. Clearing them gives the new one its full count
    // again.
    delete specialGifts.bought[id];
    delete specialGifts.taken[id];
    // From here on only further deeds count towards the next offer of this gift.
    specialGifts.deeds[id] = deeds[row.deed] ?? 0;
    noteOpened(role, id);
    agenda.add('specialGiftEnds', endOf(offer), { role: roleId });
  }
  return due.length > 0;
}

function offerAndTell(role: Role): void {
  offerMore(role);
  tell(role);
}

export const specialGifts = {
  beginner: { specialGifts: { ...noGifts(), offers: [], deeds: {}, offeredAt: {} } },
  enter: offerAndTell,
  newDay: offerAndTell,
  answered(role) {
    // Sends nothing unless an offer was added, whereas entering and a new day send the list in any
    // case.
    if (offerMore(role)) tell(role);
  },
  due: { specialGiftEnds: (world, { role }) => tell(world.findRole(role)) },
  requests: {
    [CS_GET_UPWINDOWGIFT](role, { giftId }) {
      countTaken(role.state.specialGifts, giftId);
      const rewards = readRow('POPUP_GIFT_FIG', giftId)?.rewards ?? [];
      award(role, rewards, SOURCE_ALL_ACTIVITY);
      tell(role);
    },
  },
  sales: {
    [CHARGE_TYPE.SPECIAL_GIFT]: {
      check(role, { id }) {
        const offer = offerOf(role, id);
        // Checked when the order is made. Delivery does not ask again whether the time is over, as
        // the payment has been made by then.
        if (!offer || !isForSale(role, offer)) throw new Refusal(SOLD_OUT);
      },
      left: (role, { id }) => leftOf(role, id),
      /** An offer is short, and a payment may take longer. */
      deliver(role, { id, name }, at) {
        const offer = offerOf(role, id);
        // An order from before the day on which the present offer began belongs to an earlier one.
        // Its goods go by mail and use up nothing of the new offer. For an offer begun on Tuesday
        // at 10:00, an order of Monday is mailed and one of Tuesday is counted.
        if (!offer || dayStart(offer.startedAt) > at)
          return mailPurchase(role, name, readRow('POPUP_GIFT_FIG', id)?.rewards ?? []);
        countBought(role.state.specialGifts, id);
        tell(role);
      },
    },
  },
} satisfies Feature;
