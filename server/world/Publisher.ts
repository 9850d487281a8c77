/** The publisher's HTTP services, as features answer them. */
import type { IncomingMessage } from 'node:http';
import type { Orders } from '../../sdk/services.ts';
import { wholeOrNot } from './WholeOrNot.ts';
import type { World } from './World.ts';

/** Status and JSON text. */
export type JsonAnswer = readonly [status: number, text: string];

type Service = (ask: unknown, world: World, host: URL) => unknown;

const LONGEST_BODY = 2 ** 16;
/** The publisher tells of it until it has heard that it is done, and then never again. */
const TOLD_UNTIL_DONE = 'pay' satisfies keyof Orders;

/** `name` is what follows `api/` in the address. */
export async function askPublisher(
  world: World,
  name: string,
  url: URL,
  request: IncomingMessage,
): Promise<JsonAnswer> {
  const isOrder = request.method === 'POST';
  const services = isOrder ? world.features.orders : world.features.questions;
  const service = (services as Record<string, Service | undefined>)[name];
  if (!service) return [404, '{}'];
  const ask = isOrder ? await readJson(request) : Object.fromEntries(url.searchParams);
  world.agenda.settle();
  const answer = ask && wholeOrNot(() => service(ask, world, url));
  if (name === TOLD_UNTIL_DONE && !(await world.save())) return [503, '{}'];
  return answer === undefined ? [400, '{}'] : [200, JSON.stringify(answer)];
}

/** Nothing for what is no record. */
async function readJson(request: IncomingMessage): Promise<object | undefined> {
  let text = '';
  for await (const part of request.setEncoding('utf8')) {
    text += part;
    if (text.length > LONGEST_BODY) return undefined;
  }
  try {
    const value = JSON.parse(text);
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch {
    return undefined;
  }
}
