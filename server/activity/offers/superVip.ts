/** Super VIPs have paid much in one day, or in all. They get a reward once. */
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SUPER_VIP_REWARD } from '../../../data/tables/activity/offers/vip.ts';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { checkClaim } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readParameter } from '../../world/TableRows.ts';
import { paidOn } from '../payments.ts';

/**
 * Opens super VIP once a role's payments reach a limit for one day or one for all time, and gives
 * a fixed reward once. A payment can only open it and a claim only marks the reward as taken;
 * neither is reset here, so the status outlasts the day that brought it. The client gets both
 * flags along with the sum paid today.
 */
declare module '../../world/Role.ts' {
  interface RoleParts {
    superVip: { isOpen: boolean; isClaimed: boolean };
  }
}

const { CS_GET_VIP_REWARD, SC_GET_VIP_INFO } = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;

function tell(role: Role): void {
  const { isClaimed, isOpen } = role.state.superVip;
  role.send(SC_GET_VIP_INFO, {
    recharge: paidOn(role, role.world.clock.now),
    opened: Number(isOpen),
    claimed: Number(isClaimed),
  });
}

const blank = { isOpen: false, isClaimed: false };

export const superVip = {
  beginner: { superVip: blank },
  veteran: { superVip: { ...blank, isOpen: true } },
  enter: tell,
  newDay: tell,
  paid(role, _, at) {
    const { payments, superVip } = role.state;
    const [inOneDay, inAll] = readParameter(PARAMETER.SUPER_VIP).map(Number);
    // Relies on payments.ts, which enters the purchase and raises the total before it calls paid;
    // otherwise the payment at hand would be missing. The day is that of the order. With limits of
    // 100 and 500, paying 60 twice in a day opens it, as 120 >= 100.
    superVip.isOpen ||= paidOn(role, at) >= Number(inOneDay) || payments.total >= Number(inAll);
    tell(role);
  },
  requests: {
    [CS_GET_VIP_REWARD](role) {
      const { superVip } = role.state;
      checkClaim(superVip.isOpen, superVip.isClaimed);
      superVip.isClaimed = true;
      award(role, SUPER_VIP_REWARD, SOURCE_ALL_ACTIVITY);
      tell(role);
    },
  },
} satisfies Feature;
