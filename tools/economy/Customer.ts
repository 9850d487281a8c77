/** Somebody who pays as players do: asks for an order, pays it at the publisher, and takes what he has bought. */
import { ActivityConst } from '#data/const/ActivityConst';
import { JOURNEY_COINS, JOURNEY_INSIGHT } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { CHARGE_TYPE } from '../../data/tables/activity/recharge.ts';
import { jadeFor } from '../../data/tables/shop/Worth.ts';
import { newOrder } from '../../server/activity/Orders.ts';
import { receivedBy } from '../../server/shop/BagChange.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';
import { AnyPlayer } from '../../tests/support/server/AnyPlayer.ts';
import { type Goods, worthMore } from './worthMore.ts';

const { CS_GET_MID_DIRECT_RECHARGE_REWARD, CS_GET_NEW_DIRECT_REWARD, CS_RECHARGE, SC_RECHARGE_ORDER_INFO } =
  ServerConst.MESSAGE_ID;
const { PRAY_ALTAR_ITEM, SEARCH_COST_ITEM } = ActivityConst;
/** They come with draws, and are worth what draws are worth without them. */
const COINS_OF_DRAWS: readonly number[] = [PRAY_ALTAR_ITEM.SHOP, SEARCH_COST_ITEM.SHOP_COST];

const AT_ONCE = 'at once';

const worthOfMore = (one?: Goods, other?: Goods): number => worthMore(one, other, COINS_OF_DRAWS);

export interface Return {
  /** Times what was paid. */
  readonly share: number;
  readonly parts: readonly string[];
}

/** As the publisher does. */
export function payFor(role: Role, product: number, order = newOrder(role, product)): void {
  const { state, world } = role;
  const payment = { money: readRow('RECHARGE_FIG', product)?.price, order_id: order, role_id: `${state.id}` };
  world.features.orders.pay?.(payment, world, new URL('http://publisher'));
}

export class Customer extends AnyPlayer {
  /** In yuan. */
  paid = 0;
  /** In jade: what draws have brought more than was given for them. It evens out, and doesn't count. */
  private luck = 0;

  /** Tells whether it was for sale. */
  buy(product: number): boolean {
    const { price = 0, type } = readRow('RECHARGE_FIG', product) ?? {};
    this.ask(CS_RECHARGE, { channelId: '', orderInfo: JSON.stringify({ itemId: product }) });
    const [info] = this.told(SC_RECHARGE_ORDER_INFO);
    if (!info) return false;
    payFor(this.role, product, JSON.parse(info.order).params);
    this.paid += price;
    const { activity = 0 } = readRow('DIRECT_BIG_RECHARGE_FIG', product) ?? {};
    if (type === CHARGE_TYPE.EVENT_GIFT)
      this.ask(CS_GET_NEW_DIRECT_REWARD, { act_id: activity, child_id: product });
    if (type === CHARGE_TYPE.GIFT) this.ask(CS_GET_MID_DIRECT_RECHARGE_REWARD, { id: product });
    return true;
  }

  /** Tells whether it was granted. */
  draw(...[request, record]: Parameters<AnyPlayer['ask']>): boolean {
    const before = this.owned();
    const refusal = this.ask(request, record);
    this.luck += worthOfMore(this.owned(), before);
    return refusal === undefined;
  }

  /** What his money has brought, beside somebody who has done the same without paying. */
  returnBeside(other: Customer): Return {
    const [, paid] = jadeFor(this.paid);
    const [own, others] = [this.gains(), other.gains()];
    const parts = [...new Set([...own.keys(), ...others.keys()])].map(from => {
      const luck = from === AT_ONCE ? this.luck - other.luck : 0;
      return [from, (worthOfMore(own.get(from), others.get(from)) - luck) / paid] as const;
    });
    return {
      share: parts.reduce((sum, [, share]) => sum + share, 0),
      parts: parts.flatMap(([from, share]) =>
        Math.abs(share) > 0.005 ? [`${from} ${share.toFixed(2)}`] : [],
      ),
    };
  }

  /** Coins and insight as the minutes in which heroes earn them, since further on more of them are worth the same. */
  private owned(): Goods {
    const owned: Goods = { ...this.role.state.bag };
    for (const minutes of [JOURNEY_COINS, JOURNEY_INSIGHT]) {
      const [[money = 0, rate = 0] = []] = receivedBy(this.role, [[minutes, 1]]);
      if (rate > 0) owned[minutes] = (owned[money] ?? 0) / rate;
      delete owned[money];
    }
    return owned;
  }

  /** By the title of the letter; and what was had at once. */
  private gains(): Map<string, Goods> {
    const gains = new Map([[AT_ONCE, this.owned()]]);
    for (const { goods, title } of this.role.state.mail.all) {
      const known = gains.get(title) ?? {};
      for (const [item, count] of goods) known[item] = (known[item] ?? 0) + count;
      gains.set(title, known);
    }
    return gains;
  }
}
