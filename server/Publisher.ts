/** The publisher's HTTP services, as features answer them. */
import type { IncomingMessage } from 'node:http';
import type { World } from './World.ts';

/** Status and JSON text. */
export type JsonAnswer = readonly [status: number, text: string];

/**
 * The result goes into JSON without being awaited, so a service must answer synchronously;
 * undefined from it becomes status 400.
 */
type Service = (ask: unknown, world: World, host: URL) => unknown;

/**
 * Compared with the decoded text's length, not its bytes: 65536 units still pass, one more ends
 * the reading.
 */
const LONGEST_BODY = 2 ** 16;

export class Publisher {
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  /** `name` is what follows `api/` in the address. */
  async answer(name: string, url: URL, request: IncomingMessage): Promise<JsonAnswer> {
    const { questions, orders } = this.world.features;
    const services = (request.method === 'POST' ? orders : questions) as Record<string, Service | undefined>;
    const service = services[name];
    if (!service) return [404, '{}'];
    const ask = request.method === 'POST' ? await readJson(request) : Object.fromEntries(url.searchParams);
    // A body that could not be read leaves `ask` undefined, which skips the service and ends in
    // the same 400.
    const answer = ask && service(ask, this.world, url);
    return answer === undefined ? [400, '{}'] : [200, JSON.stringify(answer)];
  }
}

/** Nothing for what is no record. */
async function readJson(request: IncomingMessage): Promise<object | undefined> {
  let text = '';
  // Decoding in the stream keeps a character whole when its bytes arrive in two parts.
  for await (const part of request.setEncoding('utf8')) {
    text += part;
    if (text.length > LONGEST_BODY) return undefined;
  }
  try {
    const value = JSON.parse(text);
    // Arrays pass too, so a service has to check the fields it reads.
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch {
    return undefined;
  }
}
