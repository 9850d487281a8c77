/**
 * Numbers of orders. Each tells by itself what was ordered, by whom and when, so nothing is kept of those that nobody pays,
 * and a payment may come as late as it likes.
 */
import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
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

const signOf = ({ state, world }: Role, text: string): string =>
  createHmac('sha256', world.secret).update(`order ${state.id} ${text}`).digest('hex').slice(0, 24);

export function newOrder(role: Role, product: number): string {
  const text = [product, role.world.clock.now, randomBytes(4).toString('hex')].join('-');
  return `${text}-${signOf(role, text)}`;
}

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
