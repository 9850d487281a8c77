/*
 * These tests look at the crowd of residents from two sides: as plain lists made for a server and
 * a day, and as roles living in a started world whose clock is moved by switches. Doubles are
 * found by collecting figures or names in a Set and comparing its size with the number of people.
 * The growth tests walk through levels or hours in order and compare each value with the one
 * before it. The tests that start a server change its state freely, since each has a world of its
 * own.
 */
import { expect, test } from 'vitest';
import { heroes } from '../../data/tables/hero/heroes.ts';
import { range } from '../../data/tables/Rows.ts';
import { NEWEST_SERVER, ZONES, zoneOf } from '../../server/account/servers.ts';
import { startServer } from '../../server/GameServer.ts';
import { powerOf, tellStrength } from '../../server/hero/HeroRoster.ts';
import { MAPS, peopleOn } from '../../server/universe/MapPeople.ts';
import { type Resident, residentsOf, rosterAt } from '../../server/world/people/Residents.ts';

/**
 * Both are indexes into `looks.worn`.
 */
const [TITLE, FIGURE] = [1, 6] as const;
const NOVICE = 10001;

/**
 * A resident without a player counts as level 0 and so sorts behind the others.
 */
const levelOf = ({ player }: Resident) => player?.level ?? 0;
/**
 * Residents without a figure share the one entry `undefined`, so two of them already make the set
 * smaller than the crowd.
 */
const figuresOf = (people: readonly Resident[]) => new Set(people.map(({ looks }) => looks?.worn?.[FIGURE]));

test.each([1, 8, 90])(
  'on day %i nobody is there twice: neither on a server nor among the strongest of all or of a contest',
  day => {
    const servers = range(1, NEWEST_SERVER).map(server => residentsOf(server, day));
    for (const people of servers) {
      expect(figuresOf(people).size).toBe(people.length);
      expect(new Set(people.map(({ name }) => name)).size).toBe(people.length);
    }
    // `flat` makes a new array, so sorting it leaves the lists per server in their order.
    const strongest = servers.flat().sort((a, b) => levelOf(b) - levelOf(a));
    expect(figuresOf(strongest.slice(0, 50)).size).toBe(50);
    for (const zone of range(0, ZONES - 1)) {
      // Filtering keeps the order, so these are the highest levels of the zone. A zone with fewer
      // than 48 residents fails too.
      const contestants = strongest.filter(({ server }) => zoneOf(server) === zone).slice(0, 48);
      expect(figuresOf(contestants).size).toBe(48);
    }
    const novices = strongest.filter(({ looks }) => looks?.worn?.[TITLE] === NOVICE);
    expect(Math.max(...novices.map(levelOf))).toBeLessThan(60);
  },
);

test('no level brings a resident more than a tenth of its strength', async () => {
  const { world } = await startServer({ root: 'dist', log: () => {} });
  const [role] = world.residentsOn(NEWEST_SERVER);
  if (!role) throw new Error('Nobody lives there');
  const leaps = range(0, heroes.length - 1).flatMap(resident => {
    // Nothing exceeds 1.1 times infinity, so level 1 is never a leap.
    let before = Number.POSITIVE_INFINITY;
    return range(1, 168).flatMap(level => {
      const roster = rosterAt(level, resident);
      // One resident of the world serves as a dummy: its state is overwritten for each level, and
      // its strength is told anew before it is read.
      Object.assign(role.state, world.features.grown(level, roster.lineup.length), { heroes: roster });
      tellStrength(role);
      const [power, last] = [powerOf(role), before];
      before = power;
      // From 100 to 112 is reported as a ratio of 1.120, from 100 to 109 is not. Collecting texts
      // lets a failure show every leap at once.
      return power > 1.1 * last ? [`${resident} at ${level}: ${(power / last).toFixed(3)}`] : [];
    });
  });
  expect(leaps).toEqual([]);
});

test('people of a new server come further hour by hour, and the night brings nothing', async () => {
  const server = await startServer({ root: 'dist', log: () => {} });
  const { switches, world } = server;
  switches.clock({ time: '07:00' });
  switches.clock({ day: 1 });
  // The agenda is settled before the levels are read, so that they belong to the hour the clock
  // has just been set to.
  const best = () => {
    world.agenda.settle();
    return Math.max(...world.residentsOn(NEWEST_SERVER).map(({ state }) => state.player.level));
  };
  const days = range(1, 4).map(() =>
    range(8, 31).map(hour => {
      // Hours run past midnight: 31 % 24 is 7, so each row holds 24 readings, from 08:01 to 07:01
      // the next morning.
      switches.clock({ time: `${String(hour % 24).padStart(2, '0')}:01` });
      return best();
    }),
  );
  for (const hours of days) {
    // `i` counts from the second reading, so `hours[i]` is the one before `level`.
    const steps = hours.slice(1).map((level, i) => level - (hours[i] ?? 0));
    expect(Math.max(...steps)).toBeLessThan(4);
    // Step 12 leads from 20:01 to 21:01, so from 20:01 until 07:01 nobody at the top may gain a
    // level.
    expect(steps.slice(12).every(step => step === 0)).toBe(true);
  }
  expect(best()).toBeGreaterThan(50);
  await server.close();
});

test('nobody is there twice where servers meet, on the boards of all and on the world maps', async () => {
  const server = await startServer({ root: 'dist', log: () => {} });
  const { world } = server;
  const figures = (roles: readonly number[]) =>
    new Set(roles.map(id => world.findRole(id).state.looks.worn[FIGURE])).size;
  // Both evenings are passed before anything is read, so the boards of either are there to be
  // looked at.
  server.switches.clock({ weekday: 2, time: '20:30' });
  server.switches.clock({ weekday: 6, time: '19:30' });
  // Only the list under key 0 of each board is taken, and boards where it is missing or empty drop
  // out.
  const shared = Object.entries(world.state.boards ?? {}).flatMap(([name, { 0: board }]) =>
    board?.length ? [[name, board.slice(0, 50).map(({ role }) => role)] as const] : [],
  );
  const crowds = MAPS.map(map => [`map ${map}`, peopleOn(world, map).map(({ role }) => role)] as const);
  expect(shared.length).toBeGreaterThan(3);
  for (const [place, roles] of [...shared, ...crowds]) expect(figures(roles), place).toBe(roles.length);
  await server.close();
});
