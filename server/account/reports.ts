/** Takes what clients report of their errors, for the developers at the console. */
import { MINUTE } from '#data/const/time';
import type { Feature } from '../world/Feature.ts';
import type { World } from '../world/World.ts';

const LONGEST = 4000;
/** One broken client would fill the log. */
const MOST_IN_A_MINUTE = 20;

/** When the latest reports of each world came. */
const latest = new WeakMap<World, number[]>();

/** As JSON, so that a report cannot forge lines of the log. */
export function note(world: World, kind: string, report: object): object {
  const now = Date.now();
  const times = (latest.get(world) ?? []).filter(time => time > now - MINUTE);
  latest.set(world, times);
  if (times.length >= MOST_IN_A_MINUTE) return {};
  times.push(now);
  world.log(`${kind}: ${JSON.stringify(report).slice(0, LONGEST)}`);
  if (times.length === MOST_IN_A_MINUTE) world.log('More reports in this minute are left out');
  return {};
}

export const reports = {
  questions: { 'battle-error': (error, world) => note(world, 'Battle error', error) },
  orders: { error: (error, world) => note(world, 'Client error', error) },
} satisfies Feature;
