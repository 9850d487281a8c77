/** Once a week, whoever closes the window of the first recharge hears of the month card too, unless it is owned. */
import { ServerConst } from '#data/const/ServerConst';
import type { Feature } from '../../world/Feature.ts';
import { mayOpen, noteOpened, OFFER } from '../LoudOffers.ts';
import { hasMonthCard } from '../welfare/monthCards.ts';

/** By then the fund for stages has had its day. */
const STAGE = 90;

export const cardOffer = {
  enter(role) {
    if (hasMonthCard(role) || role.state.campaign.stage <= STAGE || !mayOpen(role, OFFER.MONTH_CARD)) return;
    noteOpened(role, OFFER.MONTH_CARD);
    role.send(ServerConst.MESSAGE_ID.SC_AUTO_WINDOW, { showExtraEntries: 0, firstChargeNotice: 1 });
  },
} satisfies Feature;
