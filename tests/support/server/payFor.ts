/** Orders something that is sold for money, and pays for it as a player does in the publisher's app. */
import { ServerConst } from '#data/const/ServerConst';
import type { GameServer } from '../../../server/GameServer.ts';
import { readRow } from '../../../server/world/TableRows.ts';
import type { GameClient } from './GameClient.ts';

const { CS_RECHARGE, SC_RECHARGE_ORDER_INFO } = ServerConst.MESSAGE_ID;

export interface Payment {
  role_id: string;
  order_id: string;
  money: number;
}

export async function orderOf(player: GameClient, product: number): Promise<Payment> {
  await player.send(CS_RECHARGE, { channelId: '', orderInfo: JSON.stringify({ itemId: product }) });
  const { order } = await player.next(SC_RECHARGE_ORDER_INFO);
  return {
    role_id: `${player.state.id}`,
    order_id: JSON.parse(order).params,
    money: readRow('RECHARGE_FIG', product)?.price ?? 0,
  };
}

/** Tells whether the publisher took it. */
export async function payOrder(server: GameServer, payment: Payment): Promise<boolean> {
  const answer = await fetch(`${server.address}api/pay`, {
    method: 'POST',
    body: JSON.stringify(payment),
    // On a busy machine the server may have closed the line by the time of the next payment.
    headers: { connection: 'close' },
  });
  return ((await answer.json()) as { paid: boolean }).paid;
}

export const payFor = async (server: GameServer, player: GameClient, product: number): Promise<boolean> =>
  payOrder(server, await orderOf(player, product));
