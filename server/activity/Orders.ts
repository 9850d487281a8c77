/**
 * Numbers of orders. Each tells by itself what was ordered, by whom and when, so nothing is kept of those that nobody pays,
 * and a payment may come as late as it likes.
 */
import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { DAY, dayStart } from '#data/const/time';
import type { Role } from '../world/Role.ts';

export interface Order {
  product: number;
  at: number;
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** By number: those of earlier versions, whose numbers tell nothing, as long as they are not paid. */
    unpaidOrders?: Record<string, Order>;
  }
}

/** The publisher tells of a payment within minutes, unless one of the servers is away. */
const LATEST = 7 * DAY;

const signOf = ({ state, world }: Role, text: string): string =>
  createHmac('sha256', world.secret).update(`order ${state.id} ${text}`).digest('hex').slice(0, 24);

const numberFor = (role: Role, ...parts: readonly (number | string)[]): string => {
  const text = parts.join('-');
  return `${text}-${signOf(role, text)}`;
};

/** Those of a day that are not paid yet, as many as there is `left` to be had. */
function openOrders(role: Role, product: number, left: number): string[] {
  const today = dayStart(role.world.clock.now);
  const open: string[] = [];
  for (let place = 1; open.length < left; place++) {
    const number = numberFor(role, product, today, place);
    if (!role.state.purchases[number]) open.push(number);
  }
  return open;
}

/** Where not more than so many are `left`, whoever orders again and again gets the same orders in turn. */
export function newOrder(role: Role, product: number, left?: number): string {
  const { payments } = role.state;
  const { now } = role.world.clock;
  payments.orderedAt = now;
  payments.ordered++;
  if (left === undefined) return numberFor(role, product, now, randomBytes(4).toString('hex'));
  const open = openOrders(role, product, left);
  return open[payments.ordered % open.length] ?? '';
}

/** Whether the publisher may still tell of something that was ordered before that moment. */
export const isExpected = ({ world }: Role, moment: number): boolean => world.clock.now < moment + LATEST;

/** Whether anything that the role has ordered may still be paid. */
export const mayBePaid = (role: Role): boolean => isExpected(role, role.state.payments.orderedAt);

/** Nothing for a number that the role has not got from here. */
export function readOrder(role: Role, number: string): Order | undefined {
  const noted = role.state.unpaidOrders?.[number];
  if (noted) return noted;
  const [, text = '', sign = ''] = /^(\d+-\d+-\w+)-(\w+)$/.exec(number) ?? [];
  const expected = Buffer.from(signOf(role, text));
  const given = Buffer.from(sign);
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
  const [product = 0, at = 0] = text.split('-').map(Number);
  return { product, at };
}
