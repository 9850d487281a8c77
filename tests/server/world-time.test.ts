/*
 * Runs the clock of the world, its agenda and the counters built on them against a faked date, and
 * checks what happens, at what time and how often. A small garden feature notes its acts in one
 * shared list, and the log writes there too, so the order of acts and failures can be read from
 * it. The tests begin on a Friday at noon with an empty store. Worlds started within one test
 * share that store, which is how a restart is played. Moving the date alone does nothing: acts
 * come when the agenda settles, or when a role enters, asks or catches up.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { clockTime, when } from '#tests/bench/when';
import { AnyPlayer } from '#tests/server/AnyPlayer';
import { MemoryStore } from '#tests/server/MemoryStore';
import { newOrder } from '../../server/activity/Orders.ts';
import type { Feature } from '../../server/world/Feature.ts';
import { Features } from '../../server/world/Features.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';
import { DayCount } from '../../server/world/time/DayCount.ts';
import { GameClock } from '../../server/world/time/GameClock.ts';
import { daily, every, weekly } from '../../server/world/time/Recurrence.ts';
import { Refill } from '../../server/world/time/Refill.ts';
import { WeekCount } from '../../server/world/time/WeekCount.ts';
import { World } from '../../server/world/World.ts';

/**
 * Adds the garden's own kind of due act to the agenda's type, so that adding, dropping and
 * handling it are checked against the same fields. It has no effect at run time.
 */
declare module '../../server/world/time/Agenda.ts' {
  interface Dues {
    bedIsRipe: { role: number; bed: number };
  }
}

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** What has happened in the garden, and at what time of the world. */
let happened: string[];
/**
 * Outlives the single world: what one saves or leaves on closing is what the next one in the same
 * test begins with.
 */
let store: MemoryStore;

/**
 * The time is that of the world while the act happens, cut to hours and minutes, and not that of
 * the machine.
 */
const note = ({ clock }: World, what: string) => happened.push(`${clockTime(clock.now).slice(0, 5)} ${what}`);

const garden: Feature = {
  newDay: role => note(role.world, 'new day'),
  due: {
    bedIsRipe: (world, { bed }) => {
      note(world, `bed ${bed}`);
      // The note is written before the throw, so the list shows both that the act was tried and
      // that it failed.
      if (bed === 13) throw new Error('Nobody sows there');
    },
  },
  regularly: [
    { when: daily('18:30'), happens: world => note(world, 'rain') },
    { when: weekly([7], '20:00:00'), happens: world => note(world, 'market') },
  ],
};

async function start(): Promise<World> {
  const features = await Features.load([garden]);
  // Of a logged text only the first line is kept, as the stack of an error would differ from
  // machine to machine.
  return new World({ features, secret: '', log: text => happened.push(text.split('\n')[0] ?? ''), store });
}

/** A Friday. */
const NOON = when('2026-01-02T12:00');

beforeEach(() => {
  // Only the date is faked. Real timers and setImmediate keep running, and the test with many
  // players waits for them.
  vi.useFakeTimers({ now: NOON, toFake: ['Date'] });
  happened = [];
  store = new MemoryStore();
});
afterEach(() => {
  vi.useRealTimers();
});

const veteranOf = (world: World): Role => world.rolesOf('veteran')[0] as Role;

const enterGame = (role: Role) => role.world.clients.add({ role } as never);

test('what falls due happens in order and at its time, also after a jump of the clock', async () => {
  const world = await start();
  enterGame(veteranOf(world));
  const plant = (bed: number, at: number) => world.agenda.add('bedIsRipe', at, { role: 1, bed });
  plant(2, NOON + DAY);
  plant(13, NOON + HOUR);
  plant(3, NOON + DAY);
  plant(4, NOON + 3 * DAY);
  plant(5, NOON + 2 * HOUR);
  // Bed 5 would have been due at 14:00, so its absence below shows that the drop worked.
  world.agenda.drop('bedIsRipe', ({ bed }) => bed === 5);
  world.agenda.settle();
  expect(happened).toEqual([]);

  // The jump goes from Friday noon to Sunday 21:00. Bed 4 is due on Monday at noon and stays out.
  world.clock.set({ weekday: 7, time: '21:00' });
  world.agenda.settle();
  // A second settling at the same time must add nothing to the list.
  world.agenda.settle();
  // Each act sees the time at which it was due, not 21:00. Beds 2 and 3 share a time and keep the
  // order in which they were planted, and the failure of bed 13 does not hold up what comes after
  // it.
  expect(happened).toEqual([
    '13:00 bed 13',
    'Error: Nobody sows there',
    '18:30 rain',
    '00:00 new day',
    '12:00 bed 2',
    '12:00 bed 3',
    '18:30 rain',
    '00:00 new day',
    '18:30 rain',
    '20:00 market',
  ]);
});

test('a server that was away makes up for it, once', async () => {
  const before = await start();
  before.agenda.add('bedIsRipe', NOON + HOUR, { role: 1, bed: 1 });
  await before.close();
  // The server is off from 12:00 to 19:00, so the bed of 13:00 and the rain of 18:30 are both made
  // up for, each at its own time.
  vi.setSystemTime(NOON + 7 * HOUR);
  const after = await start();
  after.agenda.settle();
  expect(happened).toEqual(['13:00 bed 1', '18:30 rain']);
  await after.close();
  (await start()).agenda.settle();
  // The third start finds in the store that both are done, so the count stays at two.
  expect(happened).toHaveLength(2);
});

test('a clock that is set back brings no day again and stops nothing, and one that is set right costs none', async () => {
  const before = await start();
  before.agenda.settle();
  vi.setSystemTime(NOON + 7 * HOUR);
  before.agenda.settle();
  vi.setSystemTime(NOON - DAY);
  // The machine is now 31 hours behind, yet the world keeps the latest time it has had and goes on
  // from there, as the half minute below shows.
  expect(before.clock.now).toBe(NOON + 7 * HOUR);
  vi.setSystemTime(NOON - DAY + MINUTE / 2);
  before.agenda.settle();
  expect(before.clock.now).toBe(NOON + 7 * HOUR + MINUTE / 2);
  await before.close();
  // What was saved may lag a little behind, so up to half an hour may be lost over a restart, but
  // not the day.
  expect((await start()).clock.now).toBeGreaterThanOrEqual(NOON + 6.5 * HOUR);

  vi.setSystemTime(NOON + 9 * HOUR);
  // The date of the machine has overtaken the world's, so the lead is gone. Were the 31 hours
  // still added, the clock would stand 40 hours after noon.
  expect(before.clock.now).toBe(NOON + 9 * HOUR);
  expect(happened).toEqual(['18:30 rain']);
});

test('a clock that was ahead for a moment stops nothing later, though the machine sleeps and the server is off', () => {
  const world = { clock: { ahead: 0, openedAt: NOON } };
  const before = new GameClock(world);
  // Hours beyond the ten days by which the clock was ahead for a moment.
  const passed = ({ now }: GameClock) => Math.round((now - NOON - 10 * DAY) / HOUR);
  vi.setSystemTime(NOON + 10 * DAY);
  expect(passed(before)).toBe(0);
  vi.setSystemTime(NOON);
  expect(passed(before)).toBe(0);
  // After this jump the machine is still ten days behind the world, so the lead stays and the
  // eight hours count in full.
  vi.setSystemTime(NOON + 8 * HOUR);
  expect(passed(before)).toBe(8);
  const { now: settledAt } = before;
  vi.setSystemTime(NOON + 16 * HOUR);
  // The new clock knows only the state of the world and the last settled time, and still counts
  // the eight hours in which nothing ran.
  expect(passed(new GameClock(world, settledAt))).toBe(16);
});

test('a role that comes back hears of every day that has begun', async () => {
  const world = await start();
  const role = veteranOf(world);
  vi.setSystemTime(NOON + 2 * DAY);
  world.agenda.settle();
  // Drops the rain that settling brought. The role is not among the clients, so his two midnights
  // are still waiting for him.
  happened = [];
  world.agenda.catchUp(role);
  expect(happened).toEqual(['00:00 new day', '00:00 new day']);
});

test('where many play, a new day comes to one after the other: before he is answered, and once, also if the server is killed meanwhile', async () => {
  const world = await start();
  const players = Array.from({ length: 15 }, (_, i) => {
    const role = { account: `${i}`, name: `道友${i}`, server: 24, sex: 1, camp: 1, faction: 1 };
    return new AnyPlayer(world, world.createRole(role));
  });
  const days = new Map<string, number>();
  const { newDay } = world.features;
  // Counts by account and then calls the original, which has been taken off its object and needs
  // it back as its receiver.
  world.features.newDay = role => {
    days.set(role.state.account, (days.get(role.state.account) ?? 0) + 1);
    newDay.call(role.world.features, role);
  };
  // Brings the world to 23:00 and marks all before as settled, so that only midnight lies ahead.
  // The order is made before it and paid after it.
  world.state.clock.ahead += 11 * HOUR;
  world.state.settledAt = world.clock.now;
  const buyer = players[2] as AnyPlayer;
  const order = { money: readRow('RECHARGE_FIG', 1)?.price, order_id: newOrder(buyer.role, 1) };
  world.state.clock.ahead += HOUR;
  world.agenda.settle();
  // Midnight has come, but settling has not given the new day to anybody yet; it is handed out
  // afterwards, or earlier to whoever turns up.
  expect(days.size).toBe(0);
  const payment = { ...order, role_id: `${buyer.role.state.id}` };
  expect(world.features.orders.pay?.(payment, world, new URL('http://localhost'))).toEqual({ paid: true });
  buyer.leave();
  buyer.enter();
  // The day of his creation and the new one make two. Paying, leaving and entering again must not
  // add a third.
  expect(buyer.role.state.player.loginDays).toBe(2);
  days.clear();
  const [first, second, last] = [players[0], players[1], players.at(-1)] as [AnyPlayer, AnyPlayer, AnyPlayer];
  last.ask(ServerConst.MESSAGE_ID.CS_HEART_BEAT, {});
  // His request brings the day to him alone, ahead of the others.
  expect([...days]).toEqual([['14', 1]]);
  second.leave();

  await world.save();
  // Plays a killed server: the old world is not closed, and the new one has only what was saved.
  // The last player has had his day and gets no other, while the first one's comes now.
  const again = new World({ features: world.features, secret: '', log: () => {}, store });
  for (const { role } of [first, last]) new AnyPlayer(again, again.findRole(role.state.id));
  expect([...days]).toEqual([
    ['14', 1],
    ['0', 1],
  ]);

  // In the old world the first player is still waiting, so his count from the new one is taken
  // away.
  days.delete('0');
  // Thirteen of fifteen are awaited: the buyer has had his day before the list was cleared, and
  // the second player has left. Each turn of the loop gives the server room to go on.
  while (days.size < players.length - 2) await new Promise(setImmediate);
  expect(new Set(days.values())).toEqual(new Set([1]));
  second.enter();
  expect(days.get('1')).toBe(1);
});

test('acts that come often are not made up for longer than a day', () => {
  const next = every(10 * MINUTE);
  expect(next(NOON, NOON + HOUR)).toBe(NOON + 10 * MINUTE);
  // After 30 days only the last day is made up for, from its first ten minutes on, which leaves
  // 144 acts instead of 4320.
  expect(next(NOON, NOON + 30 * DAY)).toBe(NOON + 29 * DAY + 10 * MINUTE);
});

test('so many a day, and so many more for jade', async () => {
  const world = await start();
  const role = veteranOf(world);
  // Two a day are free, and one more can be bought each day.
  const fights = new DayCount('fights', 2, 1);
  const buy = () => fights.buy(role, [[1001, 50]], 1);
  const jade = role.state.bag[1001] ?? 0;
  fights.use(role, 2);
  expect(() => fights.use(role)).toThrow('Refused');
  buy();
  expect(buy).toThrow('Refused');
  fights.use(role);
  expect([fights.left(role), jade - (role.state.bag[1001] ?? 0)]).toEqual([0, 50]);
  vi.setSystemTime(NOON + 12 * HOUR);
  // Midnight brings the two free ones back, and the right to buy starts anew.
  expect([fights.left(role), fights.bought(role)]).toEqual([2, 0]);

  // What was paid for counts until it is used.
  fights.use(role);
  buy();
  vi.setSystemTime(NOON + 13 * HOUR);
  expect(fights.left(role)).toBe(2);
  vi.setSystemTime(NOON + 36 * HOUR);
  // Of the two left on Saturday one was free and lapses at midnight; the paid one is added to
  // Sunday's two.
  expect([fights.left(role), fights.bought(role)]).toEqual([3, 0]);
  buy();
  fights.use(role, 3);
  vi.setSystemTime(NOON + 60 * HOUR);
  // Sunday had two free and two paid ones, and three were used, the free ones first. One paid is
  // left and joins Monday's two.
  expect(fights.left(role)).toBe(3);
  fights.use(role, 3);
  vi.setSystemTime(NOON + 84 * HOUR);
  expect(fights.left(role)).toBe(2);

  // The fourth day is a Monday.
  const raids = new WeekCount('raids', 1);
  raids.use(role);
  vi.setSystemTime(NOON + 9 * DAY);
  // Used on Tuesday, the raid is still spent on Sunday and comes back on Monday.
  expect(raids.left(role)).toBe(0);
  vi.setSystemTime(NOON + 10 * DAY);
  expect(raids.left(role)).toBe(1);
});

test('what was used up comes back one by one, and the player hears of each', async () => {
  const world = await start();
  const role = veteranOf(world);
  const stamina = new Refill('stamina', {
    most: 3,
    interval: 10 * MINUTE,
    tell: role => note(role.world, `stamina ${stamina.left(role)}`),
  });
  stamina.use(role, 2);
  vi.setSystemTime(NOON + 4 * MINUTE);
  stamina.use(role);
  expect(() => stamina.use(role)).toThrow('Refused');
  // The second use, four minutes later, does not restart the interval that the first one began.
  expect(stamina.nextAt(role)).toBe(NOON + 10 * MINUTE);
  vi.setSystemTime(NOON + HOUR);
  world.agenda.settle();
  // Settling at 13:00 tells of each step at its own time, and the count given there is the one of
  // that time. At three it is full and the steps end.
  expect(happened).toEqual(['12:10 stamina 1', '12:20 stamina 2', '12:30 stamina 3']);
  stamina.add(role, 2);
  // What is added may go beyond the most. Nothing is then on its way, which is told as 0.
  expect([stamina.left(role), stamina.nextAt(role)]).toEqual([5, 0]);
});
