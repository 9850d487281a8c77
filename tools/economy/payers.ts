/**
 * What one payment brings in all: a role pays once and takes whatever comes of it, and is compared with one that hasn't paid.
 * Tables can't tell, since the same yuan count in a dozen activities.
 */
import { jadeFor, worthOf } from '../../data/tables/shop/Worth.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { reachLevel } from '../../server/account/player.ts';
import { NEWEST_SERVER } from '../../server/account/servers.ts';
import { newOrder } from '../../server/activity/Orders.ts';
import { reachStage } from '../../server/battle/campaign.ts';
import type { Features } from '../../server/world/Features.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';
import { World } from '../../server/world/World.ts';

export interface Moment {
  readonly name: string;
  /** Of the server. */
  readonly day: number;
  readonly weekday: number;
  readonly time: string;
  /** How far the roles are. */
  readonly stage: number;
}

export const MOMENTS: readonly Moment[] = [
  { name: 'on the first day', day: 1, weekday: 6, time: '20:00', stage: 21 },
  { name: 'in the third week', day: 16, weekday: 2, time: '20:00', stage: 150 },
  { name: 'on a Thursday, before the places are paid', day: 18, weekday: 4, time: '23:50', stage: 150 },
];

/** Jade for ¥6, ¥30, ¥216 and ¥648, and gifts for ¥30 and ¥98. */
const PRODUCTS = [1, 2, 5, 7, 2_100_201, 2_600_203];
/** By then all that counts payments has ended once. */
const DAYS = 15;

/** As the publisher does. */
export function payFor(role: Role, product: number): void {
  const payment = {
    money: readRow('RECHARGE_FIG', product)?.price,
    order_id: newOrder(role, product),
    role_id: `${role.state.id}`,
  };
  role.world.features.orders.pay?.(payment, role.world, new URL('http://publisher'));
}

type Goods = Record<number, number>;

/** By the title of the letter; and what was had at once. */
function gainsOf({ state: { bag, mail } }: Role): Map<string, Goods> {
  const gains = new Map<string, Goods>([['at once', { ...bag }]]);
  for (const { goods, title } of mail.all) {
    const known = gains.get(title) ?? {};
    for (const [item, count] of goods) known[item] = (known[item] ?? 0) + count;
    gains.set(title, known);
  }
  return gains;
}

/** In jade, what one has more than the other. */
const worthMore = (one: Goods, other: Goods = {}): number =>
  worthOf(
    Object.entries(one).flatMap(([item, count]): ItemCount[] => {
      const more = count - (other[Number(item)] ?? 0);
      return more === 0 ? [] : [[Number(item), more]];
    }),
  );

export interface Outcome {
  readonly what: string;
  /** Times its price. */
  readonly share: number;
  readonly parts: readonly string[];
}

export function whatPaymentsBring(
  features: Features,
  { day, stage, time, weekday }: Moment,
  log: (text: string) => void,
): Outcome[] {
  const world = new World({ features, secret: '', log });
  const { agenda, clock } = world;
  clock.set({ time: '00:05', weekday });
  clock.set({ time, day });
  agenda.settle();
  const begin = (account: string) => {
    const about = { account, server: NEWEST_SERVER, name: account, sex: 1, camp: 1, faction: 1 };
    const role = world.createRole({ veteran: false, ...about });
    reachStage(role, stage);
    reachLevel(role, Math.max(12, Math.ceil(stage / 3)));
    features.enter(role);
    return role;
  };
  const free = begin('free');
  const payers = PRODUCTS.map(product => [product, begin(`payer${product}`)] as const);
  for (const [product, role] of payers) payFor(role, product);
  for (let passed = 0; passed < DAYS; passed++) {
    clock.set({ time: '00:01' });
    agenda.settle();
    for (const role of [free, ...payers.map(([, payer]) => payer)]) {
      agenda.catchUp(role);
      features.enter(role);
    }
  }
  const others = gainsOf(free);
  return payers.map(([product, role]) => {
    const { name = '', price = 0 } = readRow('RECHARGE_FIG', product) ?? {};
    const [, paid] = jadeFor(price);
    const parts = [...gainsOf(role)].map(
      ([from, goods]) => [from, worthMore(goods, others.get(from)) / paid] as const,
    );
    return {
      what: `¥${price} for ${name}`,
      share: parts.reduce((sum, [, share]) => sum + share, 0),
      parts: parts.flatMap(([from, share]) => (share > 0.005 ? [`${from} ${share.toFixed(2)}`] : [])),
    };
  });
}
