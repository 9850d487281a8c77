/** The guilds of the local server: founded, joined, led and left by players and residents. */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { UnionConst } from '#data/const/UnionConst';
import type { Replies } from '#data/messages/Messages';
import { GameClient } from '#tests/server/GameClient';
import { NEWEST_SERVER } from '../../server/account/servers.ts';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { guildsOn, membersOf } from '../../server/union/Unions.ts';
import { personOf } from '../../server/world/people/People.ts';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
const { LEGION_CAPTAIN, LEGION_CAPTAIN_ASSITANT, LEGION_ELILE, LEGION_NORMAL } = UnionConst.POSITION;
const { RESULT } = UnionConst;
const HOME = 8;
const [SECOND, HOUR, DAY] = [1000, 3_600_000, 86_400_000];

let server: GameServer;
let client: GameClient;

beforeEach(async () => {
  // Residents act on the full minute.
  server = await startServer({ root: 'tests', log: () => {} });
  // The clock is set before the client enters, and the time up to then is marked as settled, so
  // what happens in a test comes from its own `letPass`.
  const { clock, state } = server.world;
  clock.set({ time: '10:07' });
  state.settledAt = clock.now;
  client = new GameClient(server);
});
afterEach(() => server.close());

/**
 * Shifts the clock and has the agenda settle at once. A longer span given in one call is settled
 * in one go, which is why some tests pass days one by one.
 */
function letPass(ms: number): void {
  server.world.state.clock.ahead += ms;
  server.world.agenda.settle();
}

/** The veteran as a player of level 40 who has just found out about guilds. */
async function enterAlone(): Promise<void> {
  await client.enter('veteran', HOME);
  Object.assign(client.state.fame, { guild: '', position: 0 });
  Object.assign(client.state.player, { level: 40, vipLevel: 0 });
  // Somebody else leads the guild now.
  Object.assign(residents()[0]?.state.fame ?? {}, { position: LEGION_CAPTAIN });
}

const residents = (): Role[] => server.world.residentsOn(HOME);
/**
 * Takes the next result code that has come, so each call uses one up. A test that skips one will
 * read it at its next call.
 */
const result = async () => (await client.next(ID.SC_UNION_RET_CODE)).code;
const ownGuild = async () => {
  await client.send(ID.CS_REQUEST_UNION_INFO, {});
  return client.next(ID.SC_RECEIVE_UNION_INFO);
};
const guilds = async () => {
  await client.send(ID.CS_REQUEST_UNION_LIST, {});
  return client.next(ID.SC_RECEIVE_UNION_LIST);
};
const members = async () => {
  await client.send(ID.CS_REQUEST_MEMBER_INFO, {});
  return (await client.next(ID.SC_RECEIVE_MEMBER_INFO)).members;
};
/**
 * A form that the server accepts. Tests replace single fields of it, so a refusal can be put down
 * to the field that was changed.
 */
const form = { name: '云深处', announcement: '', flagModelId: 2, limitParam: 10, settings: 1 };

type Union = Replies[typeof ID.SC_RECEIVE_UNION_LIST]['unions'][number];
/**
 * Picks guilds that must be asked first and whose level the player meets, who is at 40 after
 * `enterAlone`. Others would take him at once or not at all, and the questions could not be seen
 * waiting.
 */
const asks = ({ joinMode, joinLevel }: Union) => joinMode === 1 && joinLevel <= 40;

test('a guild takes somebody in some seconds after the question, and tells what was said there', async () => {
  await enterAlone();
  const [first, second] = (await guilds()).unions.filter(asks) as [Union, Union];
  await client.send(ID.CS_REQUEST_JOIN_UNION, { unionList: [first.id] });
  expect(await result()).toBe(RESULT.LANG_LEGION_REQUEST_SUCCEED);
  // Two questions may wait side by side. Withdrawing the first leaves only the second guild free
  // to answer, so it is known beforehand which one he will join.
  await client.send(ID.CS_REQUEST_JOIN_UNION, { unionList: [second.id] });
  expect((await guilds()).appliedUnionIds).toEqual([first.id, second.id]);
  await client.send(ID.CS_CANCEL_JION_UNION, { unionList: [first.id] });
  expect((await guilds()).appliedUnionIds).toEqual([second.id]);

  letPass(10 * SECOND);
  expect(await client.next(ID.SC_UNION_ID_CHANGE)).toEqual({ id: second.id });
  expect((await client.next(ID.SC_CHAT_DATA)).lines).not.toEqual([]);
  // The count is compared with the list read before he joined, so exactly one member must have
  // been added in these seconds.
  expect((await ownGuild()).union).toMatchObject({ name: second.name, memberCount: second.memberCount + 1 });
  expect((await guilds()).appliedUnionIds).toEqual([]);
  expect(await client.refusal(ID.CS_REQUEST_JOIN_UNION, { unionList: [first.id] })).toBe(
    RESULT.LANG_LEGION_ALREADY_HAS_LEGION,
  );

  // Leaving sets the guild's id to 0 and starts a time in which asking is refused. An hour later
  // the same question is accepted again.
  await client.send(ID.CS_QUIT_UNION, {});
  expect((await ownGuild()).union.id).toBe(0);
  expect(await client.refusal(ID.CS_REQUEST_JOIN_UNION, { unionList: [first.id] })).toBe(
    RESULT.LANG_LEGION_REQ_COOL,
  );
  letPass(HOUR);
  await client.send(ID.CS_REQUEST_JOIN_UNION, { unionList: [first.id] });
  expect((await guilds()).appliedUnionIds).toEqual([first.id]);
});

test('a founder takes in whoever asks, and shares the work', async () => {
  await enterAlone();
  // Founding costs 300 jade. With 299 it is refused, and of 400 there are 100 left.
  client.state.bag[1001] = 299;
  expect(await client.refusal(ID.CS_REQUEST_CREATE_UNION, form)).toBe(28);
  client.state.bag[1001] = 400;
  await client.send(ID.CS_REQUEST_CREATE_UNION, form);
  const { id } = await client.next(ID.SC_UNION_ID_CHANGE);
  expect(await result()).toBe(RESULT.LANG_LEGION_CREATE_SUCCEED);
  expect(client.state.bag[1001]).toBe(100);
  expect(await ownGuild()).toMatchObject({
    ownPosition: LEGION_CAPTAIN,
    union: { id, name: '云深处', level: 1, memberCount: 1, flagImageId: 2, joinLevel: 10 },
  });

  // Within this minute residents ask to be let in. The test needs two of them, one to accept and
  // one to turn down; a missing one would get id 0 and fail the checks.
  letPass(60 * SECOND);
  await client.send(ID.CS_REQUEST_ASK_INFO, {});
  const [applicant, other] = (await client.next(ID.SC_RECEIVE_ASK_INFO)).applicants;
  const [friend = 0, stranger = 0] = [applicant?.id, other?.id];
  await client.send(ID.CS_ALLOW_JOIN_UNION, { playerList: [friend] });
  await client.send(ID.CS_REJECT_JOIN_UNION, { playerList: [stranger] });
  expect((await members()).map(member => member.id)).toEqual(expect.arrayContaining([friend]));
  expect((await members()).map(member => member.id)).not.toContain(stranger);

  // An empty notice is allowed, unlike an empty name.
  await client.send(ID.CS_MODIFY_ANNOUNCEMENT, { announcement: '' });
  expect(await result()).toBe(RESULT.LANG_LEGION_ANNOUNCEMENT_SUCCEED);

  // Asks the server for the members at each call, so it shows the office as it is after the last
  // request.
  const positionOfFriend = async () => (await members()).find(member => member.id === friend)?.position;
  await client.send(ID.CS_APPOINT_SOMEONE, { type: 1, id: friend, official: LEGION_CAPTAIN_ASSITANT });
  expect(await positionOfFriend()).toBe(LEGION_CAPTAIN_ASSITANT);
  // A captain can't simply walk out while others are in the guild; he has to hand over the office
  // first.
  expect(await client.refusal(ID.CS_QUIT_UNION, {})).toBe(RESULT.LANG_LEGION_CANNOT_QUIT_DIRECTLY);
  // This is no swap of offices: the friend, a deputy until now, becomes captain, and the founder
  // ends as a plain member. That is why both requests after it are refused for want of rights.
  await client.send(ID.CS_EXCHANGE_OFFICIAL, { id: friend });
  expect(await positionOfFriend()).toBe(LEGION_CAPTAIN);
  expect((await ownGuild()).ownPosition).toBe(LEGION_NORMAL);
  expect(await client.refusal(ID.CS_KICK_UNION_MEMBER, { id: friend })).toBe(RESULT.LANG_LEGION_NO_PRI);
  const accept = { playerList: [stranger] };
  expect(await client.refusal(ID.CS_ALLOW_JOIN_UNION, accept)).toBe(RESULT.LANG_LEGION_NO_PRI);
});

test('two guilds that players found in the same hour both live a week later, and residents keep theirs', async () => {
  const founders = [new GameClient(server), new GameClient(server)];
  for (const [i, founder] of founders.entries()) {
    const name = ['云中客', '山中人'][i] ?? '';
    await founder.begin(`founder${i}`, NEWEST_SERVER, name);
    // A new player has neither the feature, the level nor the jade for a guild. These are given by
    // hand, so that the test needn't play up to them.
    founder.state.features.open.push(SystemConst.FEATURE_ID.GUILD);
    Object.assign(founder.state.player, { level: 40 });
    founder.state.bag[1001] = 400;
    await founder.send(ID.CS_REQUEST_CREATE_UNION, { ...form, name: `${name}盟`, settings: 0 });
    expect((await founder.next(ID.SC_UNION_ID_CHANGE)).id).toBeGreaterThan(0);
  }
  // Sizes are kept by name so that both moments can be compared. A guild that has gone by the
  // second one is missing there, and is counted as 0 below.
  const sizes = () =>
    Object.fromEntries(
      guildsOn(server.world, NEWEST_SERVER).map(guild => [guild.name, membersOf(server.world, guild).length]),
    );
  const before = sizes();
  // Settles after each day rather than once after seven.
  for (let day = 0; day < 7; day++) letPass(DAY);
  const after = sizes();
  // The name of the guild goes along as the message, so a failure tells which of the two died out.
  for (const { state } of founders) expect(after[state.fame.guild], state.fame.guild).toBeGreaterThan(5);
  // A guild may shrink, but not below 5, or below its earlier size if that was smaller: one of 12
  // may fall to 5, while one of 3 has to keep all 3.
  const emptied = Object.keys(before).filter(name => (after[name] ?? 0) < Math.min(5, before[name] ?? 0));
  expect(emptied).toEqual([]);
});

test('the last one who leaves closes the guild, and links to it never lead to another', async () => {
  await enterAlone();
  const found = async () => {
    await client.send(ID.CS_REQUEST_CREATE_UNION, form);
    return (await client.next(ID.SC_UNION_ID_CHANGE)).id;
  };
  // Both guilds get the same name from the same form, so only the id can tell them apart. The hour
  // between them ends the wait that begins when somebody leaves a guild.
  const first = await found();
  await client.send(ID.CS_QUIT_UNION, {});
  expect((await guilds()).unions.map(({ name }) => name)).not.toContain('云深处');
  letPass(HOUR);
  expect(await found()).not.toBe(first);
});

// Each case spoils one field of a form that is otherwise good. A dot within a name doesn't make it
// a different one, and a character that shows as blank is refused like markup, not like an empty
// name.
test.each([
  ['without a name', { name: ' ' }, RESULT.LANG_LEGION_NAME_EMPTY],
  ['with the name of another', { name: '醉梦轩' }, RESULT.LANG_LEGION_NAME_REPITITION],
  ['with a name that looks like another', { name: '醉梦·轩' }, RESULT.LANG_LEGION_NAME_REPITITION],
  ['with markup for a name', { name: '<b>云</b>' }, 4109],
  ['with letters that nobody sees', { name: '云\u3164' }, 4109],
  ['with markup in its notice', { announcement: '<font size="99">来</font>' }, 4160],
  ['with a flag that there is not', { flagModelId: 9 }, 4112],
  ['for levels that the form does not offer', { limitParam: 7 }, 4112],
])('nobody founds a guild %s', async (_, wrong, code) => {
  await enterAlone();
  expect(await client.refusal(ID.CS_REQUEST_CREATE_UNION, { ...form, ...wrong })).toBe(code);
});

// The second column is the player's own office, the third that of the mate he tries to remove. The
// appointment is tried on a plain member in each case, so there it is only the player's own office
// that stands in the way.
test.each<[string, number, number, number]>([
  ['a member', LEGION_NORMAL, LEGION_NORMAL, RESULT.LANG_LEGION_NO_PRI],
  ['one of the elite', LEGION_ELILE, LEGION_NORMAL, RESULT.LANG_LEGION_NO_PRI],
  [
    'a deputy, of another deputy,',
    LEGION_CAPTAIN_ASSITANT,
    LEGION_CAPTAIN_ASSITANT,
    RESULT.LANG_LEGION_NO_PRI,
  ],
])('%s gets rid of nobody, and appoints no deputies', async (_, own, others, code) => {
  await client.enter('veteran', HOME);
  client.state.fame.position = own;
  // Looks among the residents of the player's guild for one who holds the office. With none it
  // gives 0, which is nobody's id, and the refusal would then have another reason.
  const mateAt = (position: number) =>
    residents().find(
      ({ state: { fame } }) => fame.guild === client.state.fame.guild && fame.position === position,
    )?.state.id ?? 0;
  expect(await client.refusal(ID.CS_KICK_UNION_MEMBER, { id: mateAt(others) })).toBe(code);
  const office = { type: 1, id: mateAt(LEGION_NORMAL), official: LEGION_CAPTAIN_ASSITANT };
  expect(await client.refusal(ID.CS_APPOINT_SOMEONE, office)).toBe(code);
});

test.each([
  ['deputies', LEGION_CAPTAIN_ASSITANT, 2],
  ['of the elite', LEGION_ELILE, 5],
])('a guild has as many %s as its captain may appoint', async (_, official, most) => {
  await client.enter('veteran', HOME);
  const { fame } = client.state;
  const mates = residents().filter(({ state }) => state.fame.guild === fame.guild);
  // Takes all offices away first, so that the count starts from nothing and doesn't depend on whom
  // the world has appointed.
  for (const { state } of mates) state.fame.position = LEGION_NORMAL;
  fame.position = LEGION_CAPTAIN;
  // Takes one mate more than there are places and sets him aside. For deputies that makes three:
  // two are appointed, and the third is refused because the offices are full.
  const offices = mates.slice(0, most + 1).map(({ state: { id } }) => ({ type: 1, id, official }));
  const last = offices.pop() as (typeof offices)[number];
  for (const office of offices) {
    await client.send(ID.CS_APPOINT_SOMEONE, office);
    expect(await result()).toBe(RESULT.LANG_LEGION_APPOINT_SUCCEED);
  }
  expect(await client.refusal(ID.CS_APPOINT_SOMEONE, last)).toBe(RESULT.LANG_LEGION_OFFICIAL_FULL);
});

test('a captain who stays away for days is voted out', async () => {
  await client.enter('veteran', HOME);
  const { fame } = client.state;
  fame.position = LEGION_NORMAL;
  // The clock counts in milliseconds and `lastOnlineTime` in seconds, so the clock is divided by
  // 1000 before the difference is turned into days.
  const daysAway = (role: Role) => (server.world.clock.now / 1000 - personOf(role).lastOnlineTime) / 86_400;
  // Moves the resident into the player's guild as well as making him captain, since whoever has
  // been away for the right time may belong to another one.
  const led = (captain: Role | undefined) =>
    Object.assign((captain as Role).state.fame, { guild: fame.guild, position: LEGION_CAPTAIN });
  const captain = residents().find(role => daysAway(role) < 1);
  led(captain);
  expect(await client.refusal(ID.CS_IMPEACH_CAPTAIN, {})).toBe(RESULT.LANG_LEGION_CANNOT_IMPEACH);

  // On every day, some residents have been on a journey for that long.
  Object.assign((captain as Role).state.fame, { position: LEGION_NORMAL });
  // Three days away are enough to be voted out, while the captain before him had been away for
  // less than one.
  led(residents().find(role => daysAway(role) >= 3));
  await client.send(ID.CS_IMPEACH_CAPTAIN, {});
  expect((await ownGuild()).union.electionFlag).toBe(1);
  await client.send(ID.CS_RUN_FOR_CAPTAIN, {});
  // Nobody has read the results so far. The elements are worked out from left to right, so the
  // first is the answer to the vote and the second the one to standing for captain.
  expect([await result(), await result()]).toEqual([
    RESULT.LANG_LEGION_IMPEACH_SUCCEED,
    RESULT.LANG_LEGION_JOIN_ELECTION_SUCCEED,
  ]);
  // The election is over within the hour. The player wins it, and the flag goes back to 0.
  letPass(HOUR);
  // What others gave meanwhile has been told, too.
  await vi.waitFor(async () =>
    expect(await ownGuild()).toMatchObject({ ownPosition: LEGION_CAPTAIN, union: { electionFlag: 0 } }),
  );

  // Now the player, who has appointed nobody, stays away, and the members choose another one.
  for (const { state } of residents())
    if (state.fame.guild === fame.guild) state.fame.position = LEGION_NORMAL;
  client.close();
  // As long as the server holds a connection, the player isn't away. It notices the closing a
  // little later, so the days may pass only after that.
  await vi.waitFor(() => expect(server.world.findRole(client.state.id).client).toBeNull());
  // Nine single days, to leave time for his absence to grow long enough and for an election to
  // follow. He learns of the change by mail.
  for (let day = 1; day <= 9; day++) letPass(DAY);
  expect(client.state.fame.position).not.toBe(LEGION_CAPTAIN);
  expect(client.state.mail.all.map(({ title }) => title)).toContain('盟主易位');
});

test("on a server's first day guilds take whoever is there, and no captain is missed yet", async () => {
  const NEWEST = 24;
  server.world.clock.set({ time: '10:07', day: 1 });
  await client.begin('newcomer', NEWEST);
  const people = server.world.residentsOn(NEWEST);
  // A guild that asked for more than the highest level here could be joined by nobody on the first
  // day.
  const highest = Math.max(...people.map(({ state }) => state.player.level));
  for (const { joinLevel } of (await guilds()).unions) expect(joinLevel).toBeLessThanOrEqual(highest);

  // Some are on a journey, but lists say of nobody that he was away before the server has opened.
  const since = (role: Role) => server.world.clock.now / 1000 - personOf(role).lastOnlineTime;
  // Takes the resident who has been away longest, the likeliest to be voted out. Even he has been
  // gone for less than a day, as the server has been open no longer.
  const [captain] = people.toSorted((a, b) => since(b) - since(a)) as [Role];
  expect(since(captain)).toBeLessThan(86_400);
  Object.assign(client.state.fame, { guild: '凌霄阁', position: LEGION_NORMAL });
  // Clears the offices before one captain is named, so that the vote is about the absent resident
  // and nobody else.
  for (const { state } of people) if (state.fame.guild === '凌霄阁') state.fame.position = LEGION_NORMAL;
  Object.assign(captain.state.fame, { guild: '凌霄阁', position: LEGION_CAPTAIN });
  expect(await client.refusal(ID.CS_IMPEACH_CAPTAIN, {})).toBe(RESULT.LANG_LEGION_CANNOT_IMPEACH);
});
