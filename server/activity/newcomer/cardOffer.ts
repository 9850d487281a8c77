/** Once a week, whoever closes the window of the first recharge hears of the month card too, unless it is owned. */
import { ServerConst } from '#data/const/ServerConst';
import type { Feature } from '../../world/Feature.ts';
import { MONTH_CARD, mayMakeKnown } from '../offers/specialGifts.ts';
import { hasMonthCard } from '../welfare/monthCards.ts';

/** The first recharge is offered here, and that is enough for a day. */
const FIRST_RECHARGE = 16;

export const cardOffer = {
  enter(role) {
    const { campaign, specialGifts } = role.state;
    if (hasMonthCard(role) || campaign.stage <= FIRST_RECHARGE || !mayMakeKnown(role, MONTH_CARD)) return;
    specialGifts.offeredAt[MONTH_CARD] = role.world.clock.now;
    role.send(ServerConst.MESSAGE_ID.SC_AUTO_WINDOW, { showExtraEntries: 0, firstChargeNotice: 1 });
  },
} satisfies Feature;
