/** Somebody who spends 6 yuan a day: the first recharge, and then the gift of the day at that price. */
import { readRow } from '../../server/world/TableRows.ts';
import { ID, type Player } from './Player.ts';

/**
 * Orders one product in the game, reports the payment to the server over HTTP, and then asks for
 * the rewards. The order has to come first, because the payment carries the id from its answer.
 */
const FIRST_RECHARGE = 2002;
const DAILY_GIFT = 2_100_102;
const LATER_DAYS = [2, 3, 4];

export async function spendMoney(player: Player, server: string, day: number): Promise<void> {
  const product = day === 1 ? FIRST_RECHARGE : DAILY_GIFT;
  await player.ask(ID.CS_RECHARGE, { channelId: '', orderInfo: JSON.stringify({ itemId: product }) });
  const { order } = player.answer(ID.SC_RECHARGE_ORDER_INFO) ?? {};
  if (!order) throw new Error(`Product ${product} is not for sale`);
  const money = readRow('RECHARGE_FIG', product)?.price;
  const body = JSON.stringify({ role_id: `${player.state.id}`, order_id: JSON.parse(order).params, money });
  // `server` must end in a slash, as the path is joined straight on.
  await fetch(`${server}api/pay`, { method: 'POST', body });
  if (day > 1) await player.ask(ID.CS_GET_DIRECT_RECHARGE_REWARD, { id: product });
  for (const id of LATER_DAYS) await player.ask(ID.CS_FIRST_RECHARGE_AWARD, { id });
}
