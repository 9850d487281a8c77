/** Takes what clients report of their errors, for the developers at the console. */
import type { Feature } from './Feature.ts';
import type { World } from './World.ts';

const LONGEST = 4000;

/** As JSON, so that a report cannot forge lines of the log. */
function note({ log }: World, kind: string, report: object): object {
  log(`${kind}: ${JSON.stringify(report).slice(0, LONGEST)}`);
  return {};
}

export const reports = {
  questions: { 'battle-error': (error, world) => note(world, 'Battle error', error) },
  orders: { error: (error, world) => note(world, 'Client error', error) },
} satisfies Feature;
