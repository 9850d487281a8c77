/*
 * Checks who lives in a world, what is kept of them, and how they hear, rank, draw and get
 * letters. Most tests build a bare World on a store in memory, change its state directly and read
 * the outcome; some open a second world on the same store to see what survived. Two others start a
 * whole server, speak to it through a client and move its clock, so that nightly work is done at
 * once. Those two share the variables for server and client, and each has to close its server
 * itself.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ChatConst } from '#data/const/ChatConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { rateGroupsOf } from '#rules/prices/rateGroups';
import { when } from '#tests/bench/when';
import { AnyPlayer } from '#tests/server/AnyPlayer';
import { GameClient } from '#tests/server/GameClient';
import { MemoryStore } from '#tests/server/MemoryStore';
import { ladder } from '../../server/arena/arena.ts';
import { sendMail } from '../../server/chat/mail.ts';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { powerOf, recentPower, tellStrength } from '../../server/hero/HeroRoster.ts';
import { Board } from '../../server/world/Board.ts';
import { draw } from '../../server/world/Draws.ts';
import { Features } from '../../server/world/Features.ts';
import { GreatEvent } from '../../server/world/GreatEvent.ts';
import { type Channel, listeners } from '../../server/world/people/Audience.ts';
import type { Role } from '../../server/world/Role.ts';
import { ActivityHours } from '../../server/world/time/ActivityHours.ts';
import { World } from '../../server/world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const { CHANNEL_CROSS, CHANNEL_UNION, CHANNEL_UNIVERSE, CHANNEL_WORLD } = ChatConst.CHANNEL;
const JADE = 1001;
const HOME = 8;

// ---- the world without players

let features: Features;
/**
 * The defaults are worked out at each call: a world gets a fresh store unless one is passed, and
 * the features as they are after the first `beforeEach`. Passing the same store twice is how a
 * restart is played.
 */
const worldOf = (store = new MemoryStore(), more = features): World =>
  new World({ features: more, secret: '', log: () => {}, store });
const veteranOf = (world: World) => world.rolesOf('veteran')[0] as Role;

beforeEach(async () => {
  // Loaded for the first test only and shared by those after it.
  features ??= await Features.load();
});
afterEach(() => {
  // Two tests put a false date in place; the real one has to be back even if they fail.
  vi.useRealTimers();
});

test('some hundred people live on all servers, the same in every world', () => {
  // Two worlds made independently must agree on every id, server and name, so the people can't
  // depend on chance.
  const [one, other] = [worldOf(), worldOf()];
  const names = ({ roles }: World) => roles.map(({ state }) => `${state.id} ${state.server} ${state.name}`);
  expect(names(one)).toEqual(names(other));
  expect(one.roles.length).toBeGreaterThan(300);
  expect(new Set(one.roles.map(({ state }) => state.server)).size).toBe(24);
  expect(one.roles.every(({ state }) => state.id > 200_000)).toBe(true);
  // Names may occur again on another server, but not twice on the same one.
  expect(new Set(one.roles.map(({ state }) => `${state.server} ${state.name}`)).size).toBe(one.roles.length);
});

test('of the residents, only those are saved to whom something has happened', async () => {
  const store = new MemoryStore();
  const world = worldOf(store);
  const [liked, seen] = world.residentsOn(3) as [Role, Role];
  liked.state.likes.received += 5;
  // This resident has likes too, but had them from the start. That alone is no reason to save him.
  expect(seen.state.likes.received).toBeGreaterThan(0);
  await world.close();
  // Beside the veteran and the resident who was liked, only a record under 0 is written.
  expect(new Set(store.records.keys())).toEqual(new Set([0, liked.state.id, veteranOf(world).state.id]));
  const later = worldOf(store);
  // The liked one comes from the store, the other is made anew with the same name. The number of
  // people stays the same, so a saved resident takes his old place and isn't added a second time.
  expect(later.findRole(liked.state.id).state.likes).toEqual(liked.state.likes);
  expect(later.findRole(seen.state.id).state).toMatchObject({ name: seen.state.name });
  expect(later.roles.length).toBe(world.roles.length);
});

test('what the disk refuses is written with the next changes', async () => {
  const store = new MemoryStore();
  // Only the first write fails; those after it reach the store as usual.
  const write = vi.spyOn(store, 'write').mockRejectedValueOnce(new Error('The disk is full'));
  const world = worldOf(store);
  const { state } = veteranOf(world);
  state.bag[JADE] = 7;
  // Waits until the refused write has been tried. Nothing is changed after that, and closing must
  // still bring the 7 pieces to the store.
  await vi.waitFor(() => expect(write).toHaveBeenCalled());
  await world.close();
  expect(store.records.get(state.id)).toMatchObject({ bag: { [JADE]: 7 } });
});

test.each<[string, Channel, string[]]>([
  ['the world', CHANNEL_WORLD, ['own', 'mate', 'neighbour']],
  ['the guild', CHANNEL_UNION, ['own', 'mate']],
  ['all servers', CHANNEL_CROSS, ['own', 'mate', 'neighbour', 'far']],
  ['the universe', CHANNEL_UNIVERSE, ['own', 'mate', 'neighbour', 'far']],
])('what is said to %s reaches those who are there', (_, channel, expected) => {
  const world = worldOf();
  const join = (name: string, server: number, guild: string): Role => {
    const role = world.createRole({ account: name, server, name, sex: 1, camp: 1, faction: 1 });
    role.state.fame.guild = guild;
    // An object with nothing but a role will do as a client, as the test only asks who would
    // listen and sends nothing.
    world.clients.add({ role } as never);
    return role;
  };
  const own = join('own', HOME, '凌霄阁');
  join('mate', HOME, '凌霄阁');
  join('neighbour', HOME, '');
  // Of the same guild name but on another server, so guild talk must not reach him, while talk to
  // all servers does.
  join('far', 3, '凌霄阁');
  expect(listeners(own, channel).map(({ state }) => state.name)).toEqual(expected);
});

test('on a board the best are first, and equals in the order in which they came', () => {
  const world = worldOf();
  const people = world.residentsOn(HOME).slice(0, 3) as [Role, Role, Role];
  const [a, b, c] = people;
  const board = new Board('test');
  // Points are set or added up: c has 2 and then 3, which makes 5 like a. As a came to 5 earlier,
  // a is second and c third behind b with 7.
  board.set(a, 5);
  board.set(b, 7);
  board.add(c, 2);
  board.add(c, 3);
  expect(people.map(role => board.rankOf(role))).toEqual([2, 1, 3]);
  // The two change places: c goes from third to first and b from first to third, while a stays
  // second. Merely moving everyone down by one would have made a third.
  board.overtake(c, b);
  expect(people.map(role => board.rankOf(role))).toEqual([2, 3, 1]);
  // The veteran isn't on the board yet, so b gains nothing by overtaking him and stays third. Then
  // the veteran takes the first place from c, who ends up fourth, behind everybody.
  board.overtake(b, veteranOf(world));
  board.overtake(veteranOf(world), c);
  expect([...people, veteranOf(world)].map(role => board.rankOf(role))).toEqual([2, 3, 4, 1]);
  // Nobody from server 3 has any points, and a board lists each server by itself.
  expect(board.entries(world, 3)).toEqual([]);
});

test('an event counts points in its hours, and pays its ranks by mail', async () => {
  // Only the date is false. Timers run on as usual, so waiting for the features to load still
  // works. The day is a Friday, one hour before the event opens.
  vi.useFakeTimers({ now: when('2026-01-02T19:00'), toFake: ['Date'] });
  const event = new GreatEvent('test event', {
    schedule: { days: [5], hours: ['20:00', '21:00'] },
    rewards: [
      { rank: [1, 1], rewards: [[JADE, 100]] },
      { rank: [2, 9], rewards: [[JADE, 10]] },
    ],
    letter: { title: '排名奖励', text: rank => `第${rank}名` },
  });
  // The event's regular work is handed over as a feature of its own, so this world's agenda opens
  // and closes it.
  const world = worldOf(new MemoryStore(), await Features.load([{ regularly: event.regularly }]));
  const role = veteranOf(world);
  // Setting the clock isn't enough; only settling lets the event begin or end at the new time.
  const go = (time: string) => {
    world.clock.set({ time });
    world.agenda.settle();
  };
  expect(() => event.score(role, 1)).toThrow('Refused');
  const hours = ['20:00', '21:00'].map(time => when(`2026-01-02T${time}`));
  expect(Object.values(event.hours.next(world))).toEqual(hours);
  go('20:00');
  // With 3 points against the resident's 4 the veteran is second. That falls into the ranks from 2
  // to 9, so his letter brings 10 jade and not 100.
  event.score(role, 3);
  event.score(world.residentsOn(HOME)[0] as Role, 4);
  go('21:00');
  expect(() => event.score(role, 1)).toThrow('Refused');
  expect(role.state.mail.all.filter(({ title }) => title === '排名奖励')).toMatchObject([
    { text: '第2名', goods: [[JADE, 10]] },
  ]);
  // The ranks can still be seen after the end. They are cleared when the event opens again the
  // next Friday, and 0 means not on the board.
  expect(event.board.rankOf(role)).toBe(2);
  world.clock.set({ weekday: 5, time: '20:30' });
  world.agenda.settle();
  expect(event.board.rankOf(role)).toBe(0);
});

// The opening minute belongs to the activity and the closing one doesn't: at 12:00 it is on, at
// 12:30 it is over. While it is on, `next` gives the span that is running, otherwise the one to
// come.
test.each<[string, boolean, string, string, string]>([
  ['11:59', false, '12:00', '12:30', '12:00'],
  ['12:00', true, '12:00', '12:30', '12:05'],
  ['12:29', true, '12:00', '12:30', '18:35'],
  ['12:30', false, '18:30', '19:00', '18:35'],
])('an activity with two times a day at %s', (time, isOn, start, end, nextAct) => {
  vi.useFakeTimers({ now: when(`2026-01-05T${time}`), toFake: ['Date'] });
  const hours = new ActivityHours({
    days: [1],
    openTimes: [
      [
        [12, 0],
        [12, 30],
      ],
      [
        [18, 30],
        [19, 0],
      ],
    ],
  });
  const world = worldOf();
  const at = (clock: string) => when(`2026-01-05T${clock}`);
  const now = at(time);
  expect([hours.isOn(world), hours.next(world)]).toEqual([isOn, { start: at(start), end: at(end) }]);
  // Work every five minutes keeps to the open hours. After 12:00 it is due at 12:05, but at 12:29
  // no further turn fits in before 12:30, so it waits for the evening.
  expect(hours.every(5 * 60_000)(now, now)).toBe(at(nextAct));
});

test('draws follow the rates that players see', () => {
  // The entry with -1 holds the weight of its group, the last number of each other entry its
  // weight within the group. So 1001 has 25 of 100, and the other 75 are shared 5 to 6 by 1002 and
  // 1003.
  const groups = rateGroupsOf([
    [
      [-1, 25],
      [1, 1001, 20],
    ],
    [
      [-1, 75],
      [1, 1002, 5],
      [1, 1003, 6],
    ],
  ]);
  const random = vi.spyOn(Math, 'random');
  // Rolls are chosen at the borders: 0.249 still falls into the first 25 of 100 and 0.25 no longer
  // does. In the second group a low roll gives 1002 and a high one 1003.
  const drawn = [0, 0.249, 0.25, 0.999].map(roll => {
    random.mockReturnValue(roll);
    return draw(groups)[0];
  });
  expect(drawn).toEqual([1001, 1001, 1002, 1003]);
  random.mockRestore();
  // Without the first group the weights come to 75 and not to 100. Such a table must be refused,
  // with the sum in the message.
  expect(() => draw(groups.slice(1))).toThrow('75');
});

// ---- a player among them

let server: GameServer;
let client: GameClient;
/**
 * Sets the shared server and client, and returns all that the player is told as he enters.
 */
const enter = async () => {
  server = await startServer({ root: 'tests', log: () => {} });
  client = new GameClient(server);
  return client.enter('veteran', HOME);
};

test('letters come while one plays and while one is away, and what is in them can be taken once', async () => {
  const told = await enter();
  try {
    const mailsOf = (replies: typeof told) => {
      const list = replies.find(({ id }) => id === ID.SC_GET_MAIL_LIST)?.record;
      return (list as Replies[typeof ID.SC_GET_MAIL_LIST] | undefined)?.mails.map(({ id, state }) => [
        id,
        state,
      ]);
    };
    const welcome = mailsOf(told);
    // Three letters welcome a newcomer, numbered from 1 and with state 0, so those sent below
    // begin with 4.
    expect(welcome).toEqual([1, 2, 3].map(id => [id, 0]));
    const role = veteranOf(server.world);
    sendMail(role, '问候', '别来无恙');
    sendMail(role, '薄礼', '请笑纳', [[JADE, 30]]);
    sendMail(role, '厚礼', '请笑纳', [[JADE, 70]]);
    const { mail } = await client.next(ID.SC_MIAL_RECEIVE);
    expect(mail).toMatchObject({ id: 4, state: 0, title: '问候', content: '别来无恙', attachments: [] });

    // Both are read, but only 4 changes its state; 5 still has its goods to be taken.
    await client.send(ID.CS_MAIL_READ, { mailId: [4, 5] });
    expect(await client.next(ID.SC_MAIL_LIST_UPDATE)).toEqual({ changes: [{ id: 4, state: 1 }] });
    // Letter 4 has no goods and 99 doesn't exist, yet neither spoils the claim: 5 and 6 together
    // bring 30 + 70 = 100. The same claim a second time is refused.
    const claim = { mailIdList: [4, 5, 6, 99] };
    expect(await client.gains(ID.CS_RECEIVE_MAIL_AWARD, claim)).toEqual([[JADE, 100]]);
    await client.refusal(ID.CS_RECEIVE_MAIL_AWARD, claim);
    // Sent after the claim and never read, so clearing the letters leaves this one, number 7,
    // along with the unread welcome. Only 4, 5 and 6 go.
    sendMail(role, '再问候', '');
    await client.send(ID.CS_DELATEALL_MAIL, {});
    expect(await client.next(ID.SC_MAIL_LIST_DELETE)).toEqual({ ids: [4, 5, 6] });

    const later = new GameClient(server);
    expect(mailsOf(await later.enter('veteran', HOME))).toEqual([...(welcome ?? []), [7, 0]]);
    // One of those that welcome new players waits for three days.
    for (let night = 0; night < 3; night++) server.switches.clock({ time: '00:00' });
    expect(await later.next(ID.SC_MAIL_LIST_DELETE)).toEqual({ ids: [3] });
    // The other gift waits for as long as it takes.
    for (let week = 0; week < 2; week++) server.switches.clock({ weekday: 1, time: '00:00' });
    expect(role.state.mail.all.filter(({ title }) => title === '入门贺礼')).toHaveLength(1);
  } finally {
    // Closed even when a check fails, so that no server runs on into the next test.
    await server.close();
  }
});

test('overnight residents change places in the arena, and the player is paid for his own', async () => {
  await enter();
  try {
    // Asked for again at each call, since the ladder changes overnight.
    const order = () => ladder.entries(server.world, HOME).map(({ role }) => role);
    const before = order();
    expect(ladder.rankOf(veteranOf(server.world))).toBe(before.length);
    server.switches.clock({ time: '21:00' });
    const { mail } = await client.next(ID.SC_MIAL_RECEIVE);
    expect(mail.attachments.length).toBeGreaterThan(0);
    // This is 20:59 of the following day: a night has passed, but the next payment at 21:00 has
    // not come.
    server.switches.clock({ time: '20:59' });
    expect(order()).not.toEqual(before);
    // Sorted, both lists are the same: people have changed places, but nobody was lost or listed
    // twice.
    expect([...order()].sort()).toEqual([...before].sort());
  } finally {
    await server.close();
  }
});

test('lists tell how strong a player is, also when he has left and lost something, and by a server that has begun anew', async () => {
  const store = new MemoryStore();
  const world = worldOf(store);
  const one = new AnyPlayer(world, world.rolesOf('veteran')[0] as Role);
  const { role } = one;
  // He leaves before anything is lost, so the lower strength below has to come from `tellStrength`
  // and not from his leaving.
  one.leave();
  const [before, counted] = [recentPower(role), powerOf(role)];
  expect(before).toBe(counted);
  // Without formations he is weaker. The number for the lists is told anew right after the change
  // and must have fallen.
  role.state.formations.all = [];
  tellStrength(role);
  const after = recentPower(role);
  expect(after).toBeLessThan(before);
  await world.save();
  // A second world on the same store has only what was saved. The number in its lists and the one
  // worked out afresh must both be the lowered one.
  const again = worldOf(store).findRole(role.state.id);
  expect([recentPower(again), powerOf(again)]).toEqual([after, after]);
});
