/** Lets a role pay for all that is for sale to it now, once. */
import { ServerConst } from '#data/const/ServerConst';
import { runOf } from '../../../server/activity/ActivityRuns.ts';
import { checkSale } from '../../../server/activity/Sale.ts';
import type { Role } from '../../../server/world/Role.ts';
import { rowsOf } from '../../../server/world/TableRows.ts';

const { CS_CHOOSE_CUSTOM_GIFT } = ServerConst.MESSAGE_ID;

/** Some gifts are made up by whoever buys them. One that is paid for stays as it was. */
export function chooseGifts(role: Role): void {
  const { features } = role.world;
  for (const [childId, { activity: actId, slotPools }] of rowsOf('CUSTOM_GIFT_FIG')) {
    const chooseItem = slotPools.map(([[itemId, count] = [0, 0]]) => ({ itemId, count }));
    const request = { actId, childId, chooseItem };
    if (runOf(role, actId))
      role.world.attempt(() => features.requests[CS_CHOOSE_CUSTOM_GIFT]?.(role, request as never));
  }
}

export function buyEverything(role: Role): void {
  const { clock, features } = role.world;
  chooseGifts(role);
  for (const [id, row] of rowsOf('RECHARGE_FIG')) {
    const product = { ...row, id };
    const sale = features.sales[row.type];
    try {
      if (sale) checkSale(sale, role, product);
    } catch {
      continue;
    }
    sale?.deliver(role, product, clock.now);
    features.paid(role, product, clock.now);
  }
}
