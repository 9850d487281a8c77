/**
 * Every test begins at the same moment, whatever the clock says, and time runs on from there. `START` in the environment
 * names another one: `START=2026-12-31T23:57 npm run unit`.
 */
const moment = process.env.START ?? '2026-03-11T10:00';

// Files that share a process each begin anew.
const known = globalThis as { RealDate?: DateConstructor };
known.RealDate ??= Date;
const { RealDate } = known;
const ahead = new RealDate(moment).getTime() - RealDate.now();

globalThis.Date = class extends RealDate {
  constructor(...given: [] | ConstructorParameters<typeof RealDate>) {
    if (given.length === 0) super(RealDate.now() + ahead);
    else super(...(given as [number]));
  }

  static override now(): number {
    return RealDate.now() + ahead;
  }
} as DateConstructor;
