/** The people of a server that has just opened begin with it, and grow with its days. */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { NEWEST_SERVER } from '../../server/account/servers.ts';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { powerOf } from '../../server/hero/HeroRoster.ts';

let server: GameServer;
// Every test gets a server of its own, because moving the clock would change the people for the
// next one.
beforeEach(async () => {
  server = await startServer({ root: 'dist', log: () => {} });
});
afterEach(() => server.close());

/**
 * Pairs of level and power, read anew at each call. Lists taken before the clock moves keep the
 * old numbers.
 */
const on = (id: number) =>
  server.world.residentsOn(id).map(role => [role.state.player.level, powerOf(role)] as const);
const highest = (id: number) => Math.max(...on(id).map(([level]) => level));

test('they begin near level 5, and a week later the first are where eager players are', () => {
  expect(highest(NEWEST_SERVER)).toBeLessThan(12);
  const [before, old] = [on(NEWEST_SERVER), on(NEWEST_SERVER - 1)];
  // Both lists must be taken before this jump to the eighth day.
  server.switches.clock({ time: '00:01', day: 8 });

  const after = on(NEWEST_SERVER);
  expect(highest(NEWEST_SERVER)).toBeGreaterThan(30);
  expect(highest(NEWEST_SERVER)).toBeLessThan(80);
  // People are compared by their place in the list, so that order has to stay the same as they
  // grow.
  expect(after.every(([level], i) => level >= (before[i]?.[0] ?? 0))).toBe(true);
  expect(after[0]?.[1]).toBeGreaterThan(5 * (before[0]?.[1] ?? 0));
  // The older server must not have changed at all in the same week.
  expect(on(NEWEST_SERVER - 1)).toEqual(old);
});
