/**
 * Tests don't depend on when and where they run. Their time begins at the same moment and goes on by a thousandth of a
 * second whenever somebody looks at the clock; whoever needs more of it moves it. Chance falls alike in every run.
 * `START` in the environment names another moment: `START=2026-12-31T23:57 npm run unit`. The machine stands far from the game's
 * own time zone, so that whatever counts by its hours shows; `TZ` names another place.
 */
import { when } from './when.ts';

const { START = '2026-03-11T10:00' } = process.env;
process.env.TZ ??= 'America/Los_Angeles';

/** Files share their globals with those before them. */
const machine = globalThis as { RealDate?: DateConstructor };
machine.RealDate ??= Date;
const { RealDate } = machine;
let now = when(START);

globalThis.Date = class extends RealDate {
  constructor(...given: [] | ConstructorParameters<typeof RealDate>) {
    if (given.length === 0) super(now++);
    else super(...(given as [number]));
  }

  static override now(): number {
    return now++;
  }
} as DateConstructor;

let seed = 1;
Math.random = () => {
  seed = (seed * 48_271) % 0x7fffffff;
  return seed / 0x7fffffff;
};
