/** What a player can do to another as often as he likes: it neither covers the other one's screen nor fills his mail. */
import { expect, test } from 'vitest';
import { ArenaConst } from '#data/const/ArenaConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { UnionConst } from '#data/const/UnionConst';
import type { AnyPlayer } from '#tests/server/AnyPlayer';
import { playTogether } from '#tests/server/together';
import { hearOf } from '../../server/chat/tidings.ts';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
const { LEGION_CAPTAIN, LEGION_ELILE, LEGION_NORMAL } = UnionConst.POSITION;
/**
 * The two values of type in the request for appointing someone.
 */
const [APPOINT, DISMISS] = [1, 2];
const NOW = { weekday: 3, time: '10:00' };
/**
 * Thirty rounds against a limit of ten: a deed that came through every time would exceed it
 * clearly.
 */
const TIMES = 30;
/** Of what comes over the open windows, or as a letter. */
const BEARABLE = 10;
/**
 * The messages that count as a disturbance. Others may reach him in every round without failing
 * the test.
 */
const SHOWN: readonly number[] = [ID.SC_SYS_ERROR, ID.SC_UNIVERSE_ASSIGN_HELP, ID.SC_UNIVERSE_ASSIGN_BEHELP];

/**
 * One round of what is repeated; it must leave things so that the next round can do the same
 * again.
 */
type Deeds = (player: AnyPlayer, other: number) => unknown;

test.each<[string, Deeds]>([
  [
    'appoints and dismisses him',
    (player, id) => {
      player.ask(ID.CS_APPOINT_SOMEONE, { type: APPOINT, id, official: LEGION_ELILE });
      // Back to the normal position, so that the next round has someone to appoint again.
      player.ask(ID.CS_APPOINT_SOMEONE, { type: DISMISS, id, official: LEGION_NORMAL });
    },
  ],
  [
    'asks him for help',
    (player, peerRid) => {
      // The state is put back by hand, so that each round can ask as if none had gone before.
      player.role.state.universe.state = 0;
      player.ask(ID.CS_UNIVERSE_SEEK_HELP, { type: ArenaConst.ASK_HELP.ASK_ONE, peerRid });
    },
  ],
  [
    'wants to be his friend, and thinks better of it',
    (player, id) => {
      player.ask(ID.CS_ADD_FRIEND, { ids: [id] });
      // The blacklist undoes the request, and taking him off it again clears the way for the next
      // one.
      player.ask(ID.CS_ADD_BLACKLIST, { id, name: '' });
      player.ask(ID.CS_REMOVE_BLACKLIST, { id });
    },
  ],
  ['likes him', (player, rid) => player.ask(ID.CS_SEND_UPVOTE, { rid, sid: 0 })],
])('whoever %s again and again is soon heard no more', (_, deeds) => {
  const [player, other] = playTogether(2, NOW).players as [AnyPlayer, AnyPlayer];
  // Both are put into one guild directly, the player as its captain, because the appointing needs
  // a guild and a rank.
  player.role.state.fame = { guild: '凌霄阁', position: LEGION_CAPTAIN };
  other.role.state.fame = { guild: '凌霄阁', position: LEGION_NORMAL };
  const { mail } = other.role.state;
  // Letters are counted by the last id and not by the length of the list, so one that has been
  // removed since still counts.
  const before = mail.lastId;
  // Forgets what came while he entered; from here on everything heard follows from the deeds.
  other.heard = [];
  for (let times = 0; times < TIMES; times++) deeds(player, other.role.state.id);
  // Guards the limits below: if every deed were refused, he would hear nothing, and they would
  // hold without proving anything.
  expect(other.heard.length).toBeGreaterThan(0);
  expect(other.heard.filter(({ id }) => SHOWN.includes(id)).length).toBeLessThan(BEARABLE);
  expect(mail.lastId - before).toBeLessThan(BEARABLE);
});

test('many players fill nobody’s mail; the latest news and all gifts stay', () => {
  const { players, world } = playTogether(1, NOW);
  const [{ role }] = players as [AnyPlayer];
  const { mail, server } = role.state;
  // Letters that were there from the start are left out of the count.
  const before = mail.all.length;
  const people = world.residentsOn(server);
  const [first, last] = [people[0] as Role, people.at(-1) as Role];
  // The gift is the oldest of the new letters, so it would be the first to go if the mail simply
  // dropped from the front.
  hearOf(role, 'station', first, { what: '灵脉', goods: [[JADE, 5]] });
  const MOST = 100;
  // Goes round all residents until at least 200 pieces of news are told. With 150 residents that
  // is two rounds and 300 letters. Since rounds are never broken off, the very last news comes
  // from the last resident.
  for (let told = 0; told < 2 * MOST; told += people.length)
    for (const one of people) hearOf(role, 'seat', one, { what: '7' });
  const all = role.state.mail.all.slice(before);
  // The latest hundred pieces of news, and the gift beside them.
  expect(all).toHaveLength(MOST + 1);
  expect([all[0]?.goods, all.at(-1)?.text]).toEqual([[[JADE, 5]], expect.stringContaining(last.state.name)]);
});
