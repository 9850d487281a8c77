/** Orders of what is sold for money. The publisher takes the payment and tells of it. */
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { dateOf, dayStart } from '#data/const/time';
import { MAIL_STATE } from '#rules/chat/mails';
import { itemsOfProduct } from '#rules/conditions/sales';
import { canUse } from '../account/openFeatures.ts';
import { continueMail, sendMail } from '../chat/mail.ts';
import { award } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { NOT_OPEN, NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow, readTable } from '../world/TableRows.ts';
import { wholeOrNot } from '../world/WholeOrNot.ts';
import { mailWorth } from './Leftovers.ts';
import { newOrder, readOrder } from './Orders.ts';
import { checkSale, type Product } from './Sale.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    payments: {
      /** All that was ever paid. */
      total: number;
      /** What was ever bought. */
      products: number[];
      /** How often something was ordered, and when last, be it paid or not. */
      ordered: number;
      orderedAt: number;
    };
    /** All that was paid, by the number of its order: what, for how many yuan, and when it was ordered. */
    purchases: Record<string, { product: number; at: number; price: number }>;
  }
}

const { CS_RECHARGE, SC_PAY_RESULT, SC_RECHARGE_ORDER_INFO, SC_RECHARGE_UPDATE, SC_PLAYER_ATTR } =
  ServerConst.MESSAGE_ID;
const { PRO_PAY_TOTAL, PRO_VIP } = PlayerConst.PROPERTY;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
/** What has brought the veteran's privilege level. */
const VETERAN_TOTAL = readRow('PRIVILEGE_FIG', 12)?.recharged ?? 0;

function findProduct(id: number): Product | undefined {
  const row = readRow('RECHARGE_FIG', id);
  return row && { ...row, id };
}

/** What the client says that it wants: its order info is JSON text. */
function productOf(orderInfo: string): Product | undefined {
  try {
    return findProduct(Number(JSON.parse(orderInfo).itemId));
  } catch {
    return undefined;
  }
}

/** The highest privilege level that such a total brings. */
function vipLevelFor(total: number): number {
  const levels = Object.entries(readTable('PRIVILEGE_FIG')).filter(
    ([, row]) => (row.recharged ?? 0) <= total,
  );
  return Math.max(...levels.map(([level]) => Number(level)));
}

function count(role: Role, { id, price }: Product): void {
  const { payments, player } = role.state;
  payments.total += price;
  if (!payments.products.includes(id)) payments.products.push(id);
  player.vipLevel = Math.max(player.vipLevel, vipLevelFor(payments.total));
  const changes = [
    { id: PRO_PAY_TOTAL, value: payments.total },
    { id: PRO_VIP, value: player.vipLevel },
  ];
  role.send(SC_PLAYER_ATTR, { reason: SOURCE_ALL_ACTIVITY, changes });
  role.send(SC_RECHARGE_UPDATE, { ids: payments.products });
}

/** What the player has in hand when he asks about a payment; it also comes to whoever was away by then. */
function receiptFor(
  { state: { payments, player } }: Role,
  { name, price }: Product,
  number: string,
  orderedAt: number,
): string {
  const level = vipLevelFor(payments.total + price);
  const guest = level > player.vipLevel ? `\n您已升为贵宾${level}级，特权详见充值页。` : '';
  const [year, month, day] = dateOf(orderedAt);
  return `您于${year}年${month}月${day}日购买「${name}」，实付${price}元，款项已经到账。${guest}\n订单号：${number}`;
}

const RECEIPT = '购买凭证';

/** Those of a day stand in one letter, so that they don't hide what others bring. */
function sendReceipt(role: Role, text: string): void {
  const { mail } = role.state;
  const [last] = mail.all.filter(({ title }) => title === RECEIPT).slice(-1);
  const isOfToday = last && role.world.clock.daysSince(last.sentAt) === 0 && last.state === MAIL_STATE.UNREAD;
  if (isOfToday) continueMail(role, last.id, { title: RECEIPT, text: `${last.text}\n\n${text}` });
  else sendMail(role, RECEIPT, text);
}

/** Jade is worth more the first time. */
function deliverJade(role: Role, { id, amount = 0, bonus = 0 }: Product): void {
  const isFirst = !role.state.payments.products.includes(id);
  const goods = [[JADE, amount + (isFirst ? bonus : 0)]] as const;
  award(role, goods, SOURCE_ALL_ACTIVITY);
}

/** Tells whether the role got it, or could have it no more. */
function isGranted(deliver: () => void): boolean {
  try {
    wholeOrNot(deliver);
    return true;
  } catch (error) {
    if (error instanceof Refusal) return false;
    throw error;
  }
}

function deliver(role: Role, product: Product, orderedAt: number): void {
  const sale = role.world.features.sales[product.type];
  if (sale && isGranted(() => sale.deliver(role, product, orderedAt))) return;
  const text = `您购买的「${product.name}」无法重复拥有，或已经下架，现以等值仙玉相赠，请查收。`;
  mailWorth(role, text, product.price);
}

/** What was recharged on the day of that moment. */
export const paidOn = ({ state }: Role, moment: number): number =>
  Object.values(state.purchases)
    .filter(({ at }) => dayStart(at) === dayStart(moment))
    .reduce((sum, { price }) => sum + price, 0);

export const payments = {
  beginner: { payments: { total: 0, products: [], ordered: 0, orderedAt: 0 }, purchases: {} },
  veteran: { payments: { total: VETERAN_TOTAL, products: [], ordered: 0, orderedAt: 0 } },

  requests: {
    [CS_RECHARGE](role, { orderInfo }) {
      const product = productOf(orderInfo);
      const sale = product && role.world.features.sales[product.type];
      if (!sale) throw new Refusal(NOT_POSSIBLE);
      if (!canUse(role, itemsOfProduct(readRow, product.id))) throw new Refusal(NOT_OPEN);
      const left = checkSale(sale, role, product);
      const order = { itemId: product.id, params: newOrder(role, product.id, left) };
      role.send(SC_RECHARGE_ORDER_INFO, { order: JSON.stringify(order) });
    },
  },
  orders: {
    /** The publisher tells of a payment until it has heard that it is `paid`. */
    pay({ money, order_id, role_id }, world) {
      const refuse = () => {
        // Somebody has paid it: whoever runs the server must be able to find it.
        world.log(`Nobody has ordered this payment: ${JSON.stringify({ money, order_id, role_id })}`);
        return { paid: false };
      };
      const role = world.players.find(({ state }) => `${state.id}` === role_id);
      const number = `${order_id}`;
      if (!role) return refuse();
      const known = role.state.purchases[number];
      if (known) return Number(money) === known.price ? { paid: true } : refuse();
      const order = readOrder(role, number);
      const product = order && findProduct(order.product);
      if (!product || Number(money) !== product.price) return refuse();
      const { at } = order;
      // It counts for the day on which it was ordered. What has ended since must have done so first, also for who is away.
      world.agenda.takeTurn(role);
      world.agenda.catchUp(role);
      sendReceipt(role, receiptFor(role, product, number, at));
      deliver(role, product, at);
      role.state.purchases[number] = { product: product.id, at, price: product.price };
      count(role, product);
      world.features.paid(role, product, at);
      role.send(SC_PAY_RESULT, { result: 1, money: product.price });
      return { paid: true };
    },
  },
  sales: { 1: { deliver: deliverJade } },
} satisfies Feature;
