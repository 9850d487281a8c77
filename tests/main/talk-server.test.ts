/** What players of the local server say to each other, who are friends, and who gives something away. */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ChatConst } from '#data/const/ChatConst';
import { CommonConst } from '#data/const/CommonConst';
import { RED } from '#data/const/qualities';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { linkMarker } from '#rules/chat/links';
import { anotherVeteran } from '#tests/server/AnyPlayer';
import { GameClient } from '#tests/server/GameClient';
import { say } from '../../server/chat/chat.ts';
import { giveEnvelope } from '../../server/chat/envelopes.ts';
import { answerTo, remark } from '../../server/chat/SmallTalk.ts';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { countOf } from '../../server/shop/bag.ts';
import { tellOfHero } from '../../server/shop/luck.ts';
import { enterGuild, leaveGuild } from '../../server/union/UnionMembers.ts';
import { type Guild, guildsOn } from '../../server/union/Unions.ts';
import { personOf } from '../../server/world/people/People.ts';
import type { Role } from '../../server/world/Role.ts';
import { rowsOf } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const { CHANNEL_SYSTEM, CHANNEL_UNION, CHANNEL_WORLD } = ChatConst.CHANNEL;
const { BUZHEN_INFO, RED_BAG } = ChatConst.NOTICE_KIND;
const { SOURCE_RED_RAIN } = CommonConst.ITEM_SOURCE;
/**
 * The server number everybody here plays on. It also shows in chat, where the name of the player
 * is expected as 8服 墨池听雨.
 */
const HOME = 8;
const MINUTE = 60_000;

let server: GameServer;
let client: GameClient;
/**
 * What the client was told while entering, kept apart so that tests can look up news sent before
 * their first line ran.
 */
let told: GameClient['replies'];

beforeEach(async () => {
  // Residents act on the full minute, and would speak, ask and give in the middle of a test.
  server = await startServer({ root: 'tests', log: () => {} });
  const { clock, state } = server.world;
  clock.set({ time: '10:07' });
  // Set after the clock has jumped to 10:07 and from that same clock, so no gap lies between the
  // two when a test begins.
  state.settledAt = clock.now;
  // Spoken before the client enters, so it reaches him as something said earlier and not as a
  // fresh line.
  say(server.world.residentsOn(HOME)[0] as Role, CHANNEL_WORLD, '早上好');
  client = new GameClient(server);
  told = await client.enter('veteran', HOME);
});
afterEach(() => server.close());

/**
 * Gives a list, since one kind of news may come several times or not at all. Callers take the
 * first entry, which is undefined if none came, hence their `?.`.
 */
const entryNews = <Id extends keyof Replies>(id: Id) =>
  told.filter(reply => reply.id === id).map(({ record }) => record as Replies[Id]);

/** Lets so much time go by in the game, with all that is due in it. */
function letPass(ms: number): void {
  // Nobody really waits: the clock is pushed ahead first, and only then is the agenda settled,
  // which thus sees the new time. In the other order, what falls due within the stretch would stay
  // undone.
  server.world.state.clock.ahead += ms;
  server.world.agenda.settle();
}

/**
 * Asked anew on each call, because every test gets a server of its own from `beforeEach`.
 */
const residents = (): Role[] => server.world.residentsOn(HOME);
const friendsOf = (role: Role) => role.state.friends.friends;

/** Until the answer holds: residents also talk of their own accord. */
async function until<Id extends keyof Replies>(
  id: Id,
  fits: (record: Replies[Id]) => boolean,
): Promise<Replies[Id]> {
  // Replies that do not fit are passed over. The loop has no limit of its own, so if nothing ever
  // fits, only a failing `next` or the time limit of the test ends it.
  for (;;) {
    const record = await client.next(id);
    if (fits(record)) return record;
  }
}

test('others hear at once whom somebody has recruited; his own screen is about to show it', async () => {
  const other = anotherVeteran(server.world, '云中客');
  // The first hero in the table whose quality is at least RED, as a pair of id and row, of which
  // only the id is kept.
  const [great = 0] = rowsOf('HERO').find(([, { quality }]) => quality >= RED) ?? [];
  const newsFor = (listener: Role) => {
    // The calls are read right after `tellOfHero` returns, so the news has to go out within that
    // call; anything sent later would be missed. Each listener is spied on once and the hero is
    // announced anew for him.
    const heard = vi.spyOn(listener, 'send');
    tellOfHero(other.role, great);
    return heard.mock.calls.map(([id]) => id);
  };
  expect(newsFor(other.role)).toEqual([]);
  expect(newsFor(server.world.findRole(client.state.id))).toEqual([ID.SC_CHAT_ITEM_DATA]);
});

test('who comes reads what was said before, speaks, and is answered', async () => {
  const [before] = entryNews(ID.SC_CHAT_DATA);
  // The greeting from `beforeEach` is a single line and would not do: more than four means that
  // the server has a history of its own to show.
  expect(before?.lines.length).toBeGreaterThan(4);
  await client.send(ID.CS_CHAT, { channel: CHANNEL_WORLD, type: 0, content: '大家好 &lt;b>' });
  // Waits for his own sender id, since a resident may get a word in between. The escaped `&lt;b>`
  // has to come back exactly as it was sent, neither unescaped nor escaped a second time.
  const own = await until(ID.SC_CHAT_ITEM_DATA, ({ line }) => line.senderId === client.state.id);
  expect(own.line).toMatchObject({ channel: CHANNEL_WORLD, content: '大家好 &lt;b>', name: '8服 墨池听雨' });
  letPass(12_000);
  // Any line by somebody else will do. What residents say varies, so the wording is not compared.
  const { line } = await until(ID.SC_CHAT_ITEM_DATA, ({ line }) => line.senderId !== client.state.id);
  expect([line.channel, line.content === '']).toEqual([CHANNEL_WORLD, false]);
});

// Each row holds a title, a channel and a text. The blank row has two spaces, so spaces alone
// count as nothing. U+202E reverses the direction of the text after it, and U+0301 is an accent
// that stacks on the letter before it. The last row is plain text, so there it is the channel that
// has to be refused.
test.each<[string, number, string]>([
  ['markup', CHANNEL_WORLD, '<font size="90">看我</font>'],
  ["a link that only the server's lines have", CHANNEL_WORLD, linkMarker(RED_BAG, '抢', 1, 9_999_999_999)],
  ['markup within a link', CHANNEL_WORLD, linkMarker(BUZHEN_INFO, '<font size="90">看我</font>')],
  ['nothing', CHANNEL_WORLD, '  '],
  ['a forbidden word', CHANNEL_WORLD, '加我领 内部.福利'],
  ['an endless line', CHANNEL_WORLD, '长'.repeat(401)],
  ['line breaks', CHANNEL_WORLD, `一${'\n'.repeat(40)}二`],
  ['what turns the text behind it', CHANNEL_WORLD, '一\u202e二'],
  ['marks that pile up', CHANNEL_WORLD, `一${'\u0301'.repeat(40)}`],
  ['news of the server', CHANNEL_SYSTEM, '停服维护'],
])('nobody may say %s', async (_, channel, content) => {
  // The number of the refusal is not compared, so a row passes whichever rule turns it down.
  await client.refusal(ID.CS_CHAT, { channel, type: 0, content });
});

test('players may show their line-up, but not talk without a pause, nor too early', async () => {
  // Hides the imported `say` within this test: here it is the message that is sent three times
  // over.
  const say = { channel: CHANNEL_WORLD, type: 0, content: linkMarker(BUZHEN_INFO, '【阵容】') };
  await client.send(ID.CS_CHAT, say);
  await until(ID.SC_CHAT_ITEM_DATA, ({ line }) => line.content === say.content);
  // No time is let pass after the accepted line, so the same message now comes too soon.
  expect(await client.refusal(ID.CS_CHAT, say)).toBe(4161);
  // Changes the state by which the server itself judges. The pause is still not over, yet 290 is
  // expected and not 4161, so the level has to be looked at before the pause.
  client.state.player.level = 4;
  expect(await client.refusal(ID.CS_CHAT, say)).toBe(290);
  // Back to a sufficient level, or 290 would again come first and hide the refusal that is
  // expected for the guild channel.
  client.state.player.level = 90;
  client.state.fame.guild = '';
  expect(await client.refusal(ID.CS_CHAT, { ...say, channel: CHANNEL_UNION })).toBe(188);
});

test('a resident becomes a friend some seconds after the question, answers letters, and can be left', async () => {
  const [info] = entryNews(ID.SC_GET_FRIEND_INFO);
  const { id, name } = info?.recommendations[0] ?? { id: 0, name: '' };
  // The same letter is sent three times in this test: refused before the friendship, delivered
  // during it, and refused again after it.
  await client.refusal(ID.CS_SEND_PRIVATE_MESSAGE, { id, content: '在吗' });
  await client.send(ID.CS_ADD_FRIEND, { ids: [id] });
  await client.send(ID.CS_FIND_PLAYER, { name });
  const { players } = await client.next(ID.SC_FIND_FRIEND_REPLY);
  // The search shows that the question is noted, though the resident has not answered it yet.
  expect(players.find(player => player.id === id)?.applied).toBe(1);
  letPass(13_000);
  expect(await client.next(ID.SC_NOTIFY_FRIEND_REPLY)).toEqual({ kind: 1, result: 1, name });
  // Friendship stands in the lists of both sides; this is the resident's.
  expect(friendsOf(server.world.findRole(id))).toContain(client.state.id);

  await client.send(ID.CS_SEND_PRIVATE_MESSAGE, { id, content: '在吗' });
  // The first notice is for the player's own letter and bears the id of the friend. The second,
  // after eleven seconds, is for the resident's answer.
  expect(await client.next(ID.SC_RECEIVE_FRIEND_MESSAGE)).toEqual({ id });
  letPass(11_000);
  await client.next(ID.SC_RECEIVE_FRIEND_MESSAGE);
  await client.send(ID.CS_REQUEST_FRIEND_INFO, {});
  const { conversations } = await client.next(ID.SC_GET_FRIEND_INFO);
  // Direction 0 is a letter the player wrote, 1 one he received. One question and one answer
  // therefore give [0, 1], in this order.
  expect(conversations.map(({ id, lines }) => [id, lines.map(({ direction }) => direction)])).toEqual([
    [id, [0, 1]],
  ]);

  await client.send(ID.CS_DELETE_FRIEND, { id });
  expect(await client.next(ID.SC_UPDATE_FRIEND)).toEqual({ id });
  // Leaving takes effect on the other side too: the player's id has gone from the resident's list.
  expect(friendsOf(server.world.findRole(id))).toEqual([]);
  await client.refusal(ID.CS_SEND_PRIVATE_MESSAGE, { id, content: '在吗' });
});

test('nobody floods a friend with letters', async () => {
  const id = residents()[0]?.state.id ?? 0;
  // Written on the player's side only, which is enough for sending letters and saves the question
  // and the wait.
  client.state.friends.friends = [id];
  const letter = { id, content: '在吗' };
  for (let letters = 0; letters < 10; letters++) {
    await client.send(ID.CS_SEND_PRIVATE_MESSAGE, letter);
    // Each letter is confirmed before the next goes out, so all ten have been accepted when the
    // eleventh is tried.
    await client.next(ID.SC_RECEIVE_FRIEND_MESSAGE);
  }
  expect(await client.refusal(ID.CS_SEND_PRIVATE_MESSAGE, letter)).toBe(4161);
  // The refused eleventh leaves no trace. No game time is let pass either, so no answer of the
  // resident adds to the ten.
  expect(client.state.privateTalk[id]).toHaveLength(10);
});

test('who has applied is accepted or refused once, and blocked players are heard no more', async () => {
  const [first, second] = client.state.friends.applications as [number, number];
  // One id twice and one that is not among the applications: the answer may name only the real
  // applicant, and only once.
  await client.send(ID.CS_ADD_FRIEND_REPLY, { ids: [first, first, 5], agree: 1 });
  expect(await client.next(ID.SC_ADD_FRIEND_APPLY_RESPONSE)).toEqual({ ids: [first] });
  await client.send(ID.CS_ADD_FRIEND_REPLY, { ids: [second], agree: 0 });
  await client.next(ID.SC_ADD_FRIEND_APPLY_RESPONSE);
  // A new friend is added at the end, behind those the player already had. The refused one leaves
  // the applications without becoming a friend.
  expect([client.state.friends.friends.slice(-1), client.state.friends.applications]).toEqual([[first], []]);

  await client.send(ID.CS_ADD_BLACKLIST, { id: first, name: '' });
  const { friends, blacklist } = await client.next(ID.SC_GET_FRIEND_INFO);
  expect([friends.some(({ id }) => id === first), blacklist.some(({ id }) => id === first)]).toEqual([
    false,
    true,
  ]);
  expect(await client.refusal(ID.CS_ADD_FRIEND, { ids: [first] })).toBe(4163);
  // The order matters: the blocked player speaks first. Were he heard, `until` would stop at his
  // line and the sender would be `first`.
  for (const id of [first, second]) say(server.world.findRole(id), CHANNEL_WORLD, '有人吗');
  const { line } = await until(ID.SC_CHAT_ITEM_DATA, ({ line }) => line.content === '有人吗');
  expect(line.senderId).toBe(second);
});

test('a full list takes no more friends', async () => {
  const { friends } = client.state;
  const [applicant] = friends.applications as [number];
  // Fifty entries made of at most eight ids, so entries 0, 8 and 16 are the same resident. The
  // list counts as full by its length, not by how many different friends it has.
  friends.friends = Array.from({ length: 50 }, (_, i) => residents()[i % 8]?.state.id as number);
  expect(await client.refusal(ID.CS_ADD_FRIEND, { ids: [applicant] })).toBe(4162);
  expect(await client.refusal(ID.CS_ADD_FRIEND_REPLY, { ids: [applicant], agree: 1 })).toBe(4162);
});

test('a share of a red envelope is taken once, and others empty it', async () => {
  const [list] = entryNews(ID.SC_REDBAG_LIST);
  const envelope = list?.envelopes[0];
  expect(envelope?.state).toBe(0);
  const grab = { channel: 1, index: envelope?.index ?? 0 };
  const jade = () => countOf(server.world.findRole(client.state.id), 1001);
  const before = jade();
  await client.send(ID.CS_SNATCH_REDBAG, grab);
  const { senderName, amount } = await client.next(ID.SC_RED_SNATCH_REDBAG);
  expect([senderName, amount > 0, jade() - before]).toEqual([envelope?.senderName, true, amount]);
  expect(await client.refusal(ID.CS_SNATCH_REDBAG, grab)).toBe(4165);
  // The same index in the other channel finds nothing: an envelope is known by channel and index
  // together.
  expect(await client.refusal(ID.CS_SNATCH_REDBAG, { ...grab, channel: 2 })).toBe(4167);

  // Looks the envelope up anew each time; the result is undefined once the server no longer keeps
  // it.
  const left = () => server.world.state.envelopes?.all.find(({ index }) => index === grab.index)?.shares;
  expect(left()).toHaveLength(11);
  letPass(20 * MINUTE);
  // Emptied but still kept, hence an empty list and not undefined. After 31 minutes in all, the
  // answer is 4167 as for an unknown envelope, no longer 4165 for a share already taken.
  expect(left()).toEqual([]);
  letPass(11 * MINUTE);
  expect(await client.refusal(ID.CS_SNATCH_REDBAG, grab)).toBe(4167);

  // Those of a guild are for its members.
  const [resident] = residents();
  // Puts the resident into the given guild before he gives, then asks for the newest envelope. It
  // has a single share of 5, so whoever gets it gets exactly 5.
  const giveTo = (guild: string) => {
    if (resident) resident.state.fame.guild = guild;
    giveEnvelope(resident as Role, 2, [5]);
    return { channel: 2, index: server.world.state.envelopes?.lastIndex ?? 0 };
  };
  expect(await client.refusal(ID.CS_SNATCH_REDBAG, giveTo('别的仙盟'))).toBe(4167);
  await client.send(ID.CS_SNATCH_REDBAG, giveTo(client.state.fame.guild));
  expect((await client.next(ID.SC_RED_SNATCH_REDBAG)).amount).toBe(5);
});

test('a red packet from the sky holds something for whoever catches it, once', async () => {
  const jade = countOf(server.world.findRole(client.state.id), 1001);
  const caught = async () => {
    await client.send(ID.CS_RANDOM_RED_PACKET_GET, {});
    const answer = await until(ID.SC_PLAYER_ATTR, ({ reason }) => reason === SOURCE_RED_RAIN);
    // The message carries the new total, not the gain. The jade counted at the start is taken off,
    // so every call gives the gain since then.
    return Number(answer.changes[0]?.value) - jade;
  };
  expect(await caught()).toBe(0);
  // From 10:07 to 10:20, by which time a packet has to have been announced.
  letPass(13 * MINUTE);
  await client.next(ID.SC_RANDOM_RED_PACKET);
  const found = await caught();
  expect([0, 5, 8, 10, 18]).toContain(found);
  // Measured from the start, a second catch that brings nothing gives the same number again; a
  // second gain would raise it.
  expect(await caught()).toBe(found);
});

test('whoever has left a moment ago was there a moment ago', async () => {
  const guest = new GameClient(server);
  await guest.begin('guest', HOME, '云中客');
  // Three hours online: a time noted only on arrival would by now be 10,800 seconds old and fail
  // the check below.
  letPass(3 * 60 * MINUTE);
  guest.close();
  const role = server.world.findRole(guest.state.id);
  // The server learns of the closed connection a little later, so this waits until the role has
  // lost its client.
  await vi.waitFor(() => expect(role.client).toBeNull());
  expect(server.world.clock.now / 1000 - personOf(role).lastOnlineTime).toBeLessThan(60);
});

test('nobody lifts a block by accepting what was asked before, and who was not heard may ask again', async () => {
  const guest = new GameClient(server);
  await guest.begin('guest', HOME, '云中客');
  const [one, other] = [client.state, guest.state];
  await client.send(ID.CS_ADD_FRIEND, { ids: [other.id] });
  await guest.next(ID.SC_NOTIFY_ADD_FRIEND);
  await client.send(ID.CS_ADD_BLACKLIST, { id: other.id, name: '' });
  // Blocking also takes back the open question, and the guest is told so. He accepts it all the
  // same, which must neither make a friendship nor lift the block.
  expect(await guest.next(ID.SC_ADD_FRIEND_APPLY_RESPONSE)).toEqual({ ids: [one.id] });
  await guest.send(ID.CS_ADD_FRIEND_REPLY, { ids: [one.id], agree: 1 });
  await guest.next(ID.SC_ADD_FRIEND_APPLY_RESPONSE);
  expect([one.friends.blocked.includes(other.id), other.friends.friends]).toEqual([true, []]);

  await guest.send(ID.CS_ADD_FRIEND, { ids: [one.id] });
  // The server answers in order.
  await guest.send(ID.CS_SEND_PRIVATE_MESSAGE, { id: one.id, content: '在吗' });
  // Once an error has come, the question sent before the letter has been dealt with. Its absence
  // from the list is then a result and not merely a matter of looking too early.
  await guest.next(ID.SC_SYS_ERROR);
  expect(one.friends.applications).not.toContain(other.id);
  await client.send(ID.CS_REMOVE_BLACKLIST, { id: other.id });
  await until(ID.SC_GET_FRIEND_INFO, ({ blacklist }) => blacklist.every(({ id }) => id !== other.id));
  // The question that was not heard must not count as still open, or this one would not get
  // through.
  await guest.send(ID.CS_ADD_FRIEND, { ids: [one.id] });
  await client.next(ID.SC_NOTIFY_ADD_FRIEND);
  expect(one.friends.applications).toContain(other.id);
});

test('whoever changes the guild is told of its red envelopes', async () => {
  const mate = residents().find(({ state }) => state.fame.guild === client.state.fame.guild) as Role;
  giveEnvelope(mate, 2, [5, 5]);
  const count = (fits: (count: number) => boolean) =>
    until(ID.SC_REDBAG_LIST, ({ kind, envelopes }) => kind === 2 && fits(envelopes.length));
  // Takes the list with the mate's envelope off the queue before leaving, so that the last wait is
  // met by news of the return.
  await count(length => length > 0);
  // The name is kept before `leaveGuild`, since the guild to return to is looked up by it.
  const { guild } = client.state.fame;
  const role = server.world.findRole(client.state.id);
  leaveGuild(role);
  await count(length => length === 0);
  enterGuild(role, guildsOn(server.world, HOME).find(({ name }) => name === guild) as Guild);
  await count(length => length > 0);
});

test('residents speak of what they have, and answer what was said', () => {
  const NEWEST = 24;
  const speakers = (on: number) => server.world.residentsOn(on);
  // Remarks vary from call to call, so forty are drawn from each speaker. The empty list means
  // that nothing has been said before.
  const said = (speaker: Role) => Array.from({ length: 40 }, () => remark(speaker, []));
  const newcomers = speakers(NEWEST).filter(({ state }) => state.player.level < 15);
  expect(newcomers.length).toBeGreaterThan(5);
  expect(newcomers.flatMap(said).join()).not.toMatch(/世界首领|云舟|坐骑|天梯|仙盟/);
  expect(speakers(HOME).flatMap(said).join()).toMatch(/世界首领/);

  const heard = newcomers.flatMap(said);
  // Even when everything drawn above has already been heard, each newcomer still has to find
  // something to say.
  expect(newcomers.filter(newcomer => !remark(newcomer, heard))).toEqual([]);

  const [speaker] = speakers(HOME) as [Role];
  // Forty answers are joined into one text: `toMatch` needs its words in just one place, while
  // `not.toMatch` rules them out for all forty.
  const answers = (content: string) => Array.from({ length: 40 }, () => answerTo(speaker, content)).join();
  expect(answers('各位道友晚上好')).toMatch(/^(道友好|你好)/);
  expect(answers('仙盟争霸今晚九点一起来吗？')).toMatch(/算我一个|叫我|下次一定/);
  for (const content of ['盟主在吗？', '一起打首领吗', '多谢道友'])
    expect(answers(content)).not.toMatch(/商店|升上去|指点/);
});
