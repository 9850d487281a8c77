/**
 * Puts what earlier versions have saved where it belongs today, at each start; what has no place any more is gone then.
 * Nobody else knows how it was. Fields that are only new, `beginner` of their feature brings.
 */
import { ActivityConst } from '#data/const/ActivityConst';
import { DIG_TICKET } from '#data/const/items';
import { worthOf } from '../../../data/tables/shop/Worth.ts';
import type { Order } from '../../activity/Orders.ts';
import type { RoleState } from '../Role.ts';
import { readRow } from '../TableRows.ts';
import type { WorldState } from '../World.ts';

/** What roles no longer have. */
interface Former {
  /** By activity: what was bought, and what of it was taken, until the gifts come back. */
  loopGifts?: Record<number, { until: number; bought: object; taken: object }> | undefined;
  welfare: { onlineGifts?: number[] };
  payments: { orders?: Record<string, Order> };
}

/** Each place of the festivals had tickets of its own. Some of them are still of use elsewhere. */
const BECAME = new Map(
  Object.values(ActivityConst.TREASURE_ITEM)
    .filter(item => !readRow('ITEM', item))
    .map(item => [item as number, DIG_TICKET]),
);

function takeOverItems({ bag, mail }: RoleState): void {
  for (const [item, now] of BECAME) {
    const count = bag[item];
    if (!count) continue;
    bag[now] = (bag[now] ?? 0) + count;
    delete bag[item];
  }
  for (const letter of mail.all)
    letter.goods = letter.goods.map(([item, count]) => [BECAME.get(item) ?? item, count]);
}

/** They had parts of their own before all notes of what ends lay together. */
function takeOverNotes(state: RoleState & Former): void {
  if (state.loopGifts) {
    for (const [activity, { until, ...notes }] of Object.entries(state.loopGifts))
      state.activityNotes[`loopGifts ${activity}`] = { since: until, notes };
    state.loopGifts = undefined;
  }
  const { onlineGifts: taken } = state.welfare;
  if (taken?.length) state.activityNotes.onlineGifts ??= { since: 0, notes: { taken } };
  delete state.welfare.onlineGifts;
}

/** It was not noted what they had cost: half of what they are worth. */
function takeOverTokens({ paidTokens, tokenCosts }: RoleState): void {
  for (const [item, paid] of Object.entries(paidTokens))
    tokenCosts[Number(item)] ??= worthOf([[Number(item), paid]]) / 2;
}

function takeOverOrders(state: RoleState & Former): void {
  const { orders = {} } = state.payments;
  if (Object.keys(orders).length > 0) state.unpaidOrders = orders;
  delete state.payments.orders;
}

export function takeOverRole(state: RoleState): void {
  takeOverItems(state);
  takeOverNotes(state);
  takeOverTokens(state);
  takeOverOrders(state);
  // The battle that the role watches may be over at any time.
  if (state.battle.fought) state.battle.fought.begun ??= 0;
}

export function takeOverWorld({ festivalBeasts = {} }: WorldState): void {
  for (const beast of Object.values(festivalBeasts)) beast.opened ??= {};
}
