/** Once a day, whoever closes the window of the first recharge hears of the month card too, unless it is owned. */
import { ServerConst } from '#data/const/ServerConst';
import type { Feature } from '../../world/Feature.ts';
import { DayCount } from '../../world/time/DayCount.ts';
import { hasMonthCard } from '../welfare/monthCards.ts';

const offers = new DayCount('cardOffer', 1);

export const cardOffer = {
  enter(role) {
    if (hasMonthCard(role) || offers.left(role) === 0) return;
    offers.use(role);
    role.send(ServerConst.MESSAGE_ID.SC_AUTO_WINDOW, { showExtraEntries: 0, firstChargeNotice: 1 });
  },
} satisfies Feature;
