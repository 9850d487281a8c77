/** The invasion from other worlds: four centres that carry off each other's cores for an hour. */
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { BattleConst } from '#core/const/BattleConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameClient } from '#tests/GameClient';
import { type GameServer, startServer } from '../server/GameServer.ts';

/**
 * Runs the invasion on one server with two clients from different centres and prints what happens
 * along the way. The clock starts a minute before the opening and is moved by pass, so the steps
 * of the test depend on each other's time. Requests go out through small helpers that wait for a
 * later answer, so that replies are read only once they have arrived.
 */
const ID = ServerConst.MESSAGE_ID;
const [HEAVEN, CORES] = [1001, 1004];
const [ENTER, LEAVE] = [1, 2];
const [CORE, INVADER, MONSTER, FIGHTER] = [10, 11, 12, 13];
const MINUTE = 60_000;
const [COINS, JADE] = [1002, 1001];
/** The veteran's own centre is the first. */
const ABROAD = 2;

let server: GameServer;
let player: GameClient;
let friend: GameClient;

beforeAll(async () => {
  server = await startServer({ root: 'tests', log: console.error });
  player = new GameClient(server);
  await player.enter('veteran', 8);
  // Of the second centre.
  const role = { account: 'friend', veteran: true, server: 9, name: '远客', sex: 1, camp: 1, faction: 1 };
  server.world.createRole(role);
  friend = new GameClient(server);
  await friend.enter('friend', 9);
  // One minute before eight; the test itself steps over the start.
  server.switches.clock({ weekday: 2, time: '19:59' });
});
afterAll(() => server.close());

/**
 * Holds only once the invasion exists in the state; the cast does not check it.
 */
const field = () => server.world.state.invasion as NonNullable<typeof server.world.state.invasion>;
const pass = (time: number) => {
  server.world.state.clock.ahead += time;
  server.world.agenda.settle();
};
/** All that was told before has arrived, and is gone past. */
const settle = async (client = player) => {
  await client.send(ID.CS_GETAILEN_LOGS, {});
  return client.next(ID.SC_ALIEN_LOGS);
};
const info = async () => {
  // Earlier updates of the same kind are passed first, so the one read next answers this request.
  await settle();
  await player.send(ID.CS_ALIEN_CROSS_INFO, {});
  return player.next(ID.SC_ALIEN_CROSS_INFO);
};
const join = (center_id: number) => player.send(ID.CS_ALIEN_CROSS_PLENAS, { center_id });
const move = async (mapId: number, type = ENTER) => {
  await player.send(ID.CS_ALIEN_CROSS_MAP, { mapId, type });
  await settle();
};
/**
 * Undefined as long as the role has not joined.
 */
const own = (client = player) => field().fighters.find(({ role }) => role === client.state.id);
/** The map's answer, 0 for a battle that has begun. */
const operate = async (type: number, id: number, client = player) => {
  // Remembers how many replies there were, so a tip from an earlier call is not taken for this
  // one's.
  const before = client.replies.length;
  await client.send(ID.CS_UNIVERSE_OPERATE, { type, id, value: 0 });
  await settle(client);
  const tip = client.replies.slice(before).find(reply => reply.id === ID.SC_UNIVERSE_TIP);
  return (tip?.record as { result: number } | undefined)?.result ?? 0;
};

test('smoke', async () => {
  // Reaches 20:00, when it begins; the next step leads to 20:20.
  pass(MINUTE);
  pass(20 * MINUTE);
  console.log(field().cores, field().fighters.length, field().log.slice(-5));
  console.log(await info());
  await join(ABROAD);
  await settle();
  console.log(own());
  await move(CORES);
  console.log(
    own(),
    player.replies.slice(-3).map(r => r.id),
  );
  const c = field().cores.find(({ at }) => at === ABROAD);
  // A core must be found at that centre before it can be attacked; the battle this begins is then
  // closed with the key the server kept for it.
  console.log(c && (await operate(CORE, c.centre)), field().cores);
  await player.send(ID.CS_BATTLE_END_RESULT, {
    result: 0,
    battleKey: player.state.battle.lastKey,
    round: 1,
    time: 1,
  });
  console.log(await player.next(ID.SC_BATTLE_RESULT));
  console.log(player.state.invasion);
  // Twenty minutes and 41 more make 21:01, a minute past the end of the hour, when the letters can
  // be read.
  pass(41 * MINUTE);
  console.log(player.state.mail.all.slice(-5).map(m => m.text));
});
void describe;
void BattleConst;
void expect;
void HEAVEN;
void LEAVE;
void INVADER;
void MONSTER;
void FIGHTER;
void COINS;
void JADE;
