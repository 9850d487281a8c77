/** Offers gifts to single players for a while, after what they have done. */
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE, seconds } from '#data/const/time';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import { sendMail } from '../../chat/mail.ts';
import { earn, showGains } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { deedsSoFar } from '../deeds.ts';

interface Offer {
  gift: number;
  startedAt: number;
  /** How often it can still be bought, and how often what was bought can be taken. */
  left: number;
  waiting: number;
}

declare module '../../world/Role.ts' {
  interface RoleParts {
    /** `deeds` is how much had been done when a gift was offered last. */
    specialGifts: { offers: Offer[]; deeds: Record<number, number> };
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

const endOf = ({ gift, startedAt }: Offer): number =>
  startedAt + (readRow('POPUP_GIFT_FIG', gift)?.minutes ?? 0) * MINUTE;
const isForSale = ({ world }: Role, offer: Offer): boolean =>
  offer.left > 0 && world.clock.now < endOf(offer);
const offerOf = ({ state }: Role, id: number) => state.specialGifts.offers.find(({ gift }) => gift === id);

function tell(role: Role): void {
  const { specialGifts } = role.state;
  specialGifts.offers = specialGifts.offers.filter(offer => offer.waiting > 0 || isForSale(role, offer));
  const gifts = specialGifts.offers.map(({ gift, left, startedAt, waiting }) => ({
    giftId: gift,
    status: waiting > 0 ? BOUGHT : FOR_SALE,
    startTime: seconds(startedAt),
    count: left,
  }));
  role.send(SC_UPWINDOWGIFT_INFO, { gifts });
}

/** Tells whether there was something new to offer. */
function offerMore(role: Role): boolean {
  const { campaign, id: roleId, specialGifts } = role.state;
  const { agenda, clock } = role.world;
  const deeds = deedsSoFar(role);
  const due = Object.entries(readTable('POPUP_GIFT_FIG')).filter(([id, { deed, stage, times }]) => {
    const since = (deeds[deed] ?? 0) - (specialGifts.deeds[Number(id)] ?? 0);
    return campaign.stage > stage && since >= times && !offerOf(role, Number(id));
  });
  for (const [id, { count, deed }] of due) {
    const offer = { gift: Number(id), startedAt: clock.now, left: count, waiting: 0 };
    specialGifts.offers.push(offer);
    specialGifts.deeds[offer.gift] = deeds[deed] ?? 0;
    agenda.add('specialGiftEnds', endOf(offer), { role: roleId });
  }
  return due.length > 0;
}

function offerAndTell(role: Role): void {
  offerMore(role);
  tell(role);
}

export const specialGifts = {
  beginner: { specialGifts: { offers: [], deeds: {} } },
  enter: offerAndTell,
  newDay: offerAndTell,
  answered(role) {
    if (offerMore(role)) tell(role);
  },
  due: { specialGiftEnds: (world, { role }) => tell(world.findRole(role)) },
  requests: {
    [CS_GET_UPWINDOWGIFT](role, { giftId }) {
      const offer = offerOf(role, giftId);
      if (!offer || offer.waiting === 0) throw new Refusal(CANNOT_BE_CLAIMED);
      offer.waiting--;
      const rewards = readRow('POPUP_GIFT_FIG', giftId)?.rewards ?? [];
      earn(role, rewards, SOURCE_ALL_ACTIVITY);
      showGains(role, rewards, SOURCE_ALL_ACTIVITY);
      tell(role);
    },
  },
  sales: {
    [CHARGE_TYPE.SPECIAL_GIFT]: {
      check(role, { id }) {
        const offer = offerOf(role, id);
        if (!offer || !isForSale(role, offer)) throw new Refusal(SOLD_OUT);
      },
      deliver(role, { id }) {
        const offer = offerOf(role, id);
        if (!offer) return;
        offer.left--;
        offer.waiting++;
        tell(role);
      },
      /** An offer is short, and a payment may take longer. */
      deliverLate(role, { id, name }, isRepeated) {
        if (isRepeated) throw new Refusal(SOLD_OUT);
        const text = `您购买的“${name}”已随信奉上，请查收。`;
        sendMail(role, name, text, readRow('POPUP_GIFT_FIG', id)?.rewards ?? []);
      },
    },
  },
} satisfies Feature;
