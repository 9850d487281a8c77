/** What the first payment brings: a reward on its day, and on each of the next two. */

import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { seconds } from '#data/const/time';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { checkClaim, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';

/**
 * Remembers when a role first paid and lets it claim the rewards of a table, each from a certain
 * day on. `paid` notes the time of the first payment, and claims, the message and the check of the
 * sale depend on it. Delivering the sale hands out jade but does not note the payment. Taken
 * rewards are kept by row number from 1, while requests count from 0.
 */
declare module '../../world/Role.ts' {
  interface RoleParts {
    /** 0 before the first payment; `claimed` are rows of its rewards. */
    firstRecharge: { at: number; claimed: number[] };
  }
}

const { CS_FIRST_RECHARGE_AWARD, SC_FIRST_RECHARGE_INFO } = ServerConst.MESSAGE_ID;
const { SOURCE_FIRST_RECHARGE } = CommonConst.ITEM_SOURCE;
const TYPE = 1;

function tell(role: Role): void {
  const { at, claimed } = role.state.firstRecharge;
  const rows = Object.keys(readTable('FIRST_RECHARGE_FIG')).map(Number);
  role.send(SC_FIRST_RECHARGE_INFO, {
    claimMarks: rows.map(row => Number(claimed.includes(row))),
    rechargeEntries: at > 0 ? [{ type: TYPE, time: seconds(at) }] : [],
  });
}

function checkFirst({ state: { firstRecharge } }: Role): void {
  if (firstRecharge.at > 0) throw new Refusal(SOLD_OUT);
}

export const firstRecharge = {
  beginner: { firstRecharge: { at: 0, claimed: [] } },
  enter: tell,
  newDay: tell,
  paid(role, _, at) {
    const { firstRecharge } = role.state;
    // A later payment must not move `at`, or the days of the rewards would be counted anew.
    if (firstRecharge.at > 0) return;
    firstRecharge.at = at;
    tell(role);
  },
  requests: {
    /** One less than the reward's row. */
    [CS_FIRST_RECHARGE_AWARD](role, { id }) {
      const { at, claimed } = role.state.firstRecharge;
      const row = readRow('FIRST_RECHARGE_FIG', id + 1);
      // The day of the payment is day 1, so a row for day 3 opens once two days have passed.
      // Without `at > 0`, days would be counted from time 0 for a role that never paid, and the
      // rows would seem long reached.
      const isReached = row && at > 0 && role.world.clock.daysSince(at) + 1 >= row.day;
      checkClaim(isReached, claimed.includes(id + 1));
      claimed.push(id + 1);
      // `row` is read here without a check of its own, so `checkClaim` has to throw when there is
      // no such row.
      award(role, row.rewards, SOURCE_FIRST_RECHARGE);
      tell(role);
    },
  },
  sales: {
    [CHARGE_TYPE.FIRST_RECHARGE]: {
      left: () => 1,
      check: checkFirst,
      deliver(role, { amount = 0 }) {
        award(role, [[JADE, amount]], SOURCE_FIRST_RECHARGE);
      },
    },
  },
} satisfies Feature;
