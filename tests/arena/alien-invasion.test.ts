/** The invasion from other worlds: four centres that carry off each other's cores for an hour. */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { GameClient } from '#tests/server/GameClient';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { powerOf } from '../../server/hero/HeroRoster.ts';

const ID = ServerConst.MESSAGE_ID;
const [HEAVEN, CORES] = [1001, 1004];
const [ENTER, LEAVE] = [1, 2];
/**
 * Kinds of targets for CS_UNIVERSE_OPERATE; the id sent with them is that of a core, a monster or
 * a role.
 */
const [CORE, INVADER, MONSTER, FIGHTER] = [10, 11, 12, 13];
/** Answers of the maps. */
const [GONE, NOT_ALLOWED, PAUSE] = [2, 9, 13];
/**
 * The same code refuses a wrong hour, a wrong centre and a wounded invader, so each test has to
 * see to it that no other ground applies.
 */
const NOT_NOW = 4155;
const MINUTE = 60_000;
const [COINS, JADE] = [1002, 1001];
/** The veteran's own centre is the first. */
const ABROAD = 2;

/**
 * One server and two players serve the whole file. The tests build on each other: coins, deeds,
 * wounds and the time are carried over, so they must run in this order and cannot be run alone.
 */
let server: GameServer;
let player: GameClient;
let friend: GameClient;

beforeAll(async () => {
  server = await startServer({ root: 'tests', log: console.error });
  player = new GameClient(server);
  await player.enter('veteran', 8);
  // Of the second centre.
  const role = { account: 'friend', veteran: true, server: 9, name: '远客', sex: 1, camp: 1, faction: 1 };
  // The role has to exist in the world before its account can enter.
  server.world.createRole(role);
  friend = new GameClient(server);
  await friend.enter('friend', 9);
  // One minute before the invasion opens: the first test is refused now and let in after a single
  // minute.
  server.switches.clock({ weekday: 2, time: '19:59' });
});
afterAll(() => server.close());

/**
 * Read at each call instead of being kept, because the state may be replaced. The cast takes for
 * granted that an invasion has been set up.
 */
const field = () => server.world.state.invasion as NonNullable<typeof server.world.state.invasion>;
/**
 * Moving the clock alone would leave things that have fallen due undone; the agenda is made to
 * catch up before the test goes on.
 */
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
  // News of the invasion may have been sent before. It is passed over first, so that the next one
  // is the answer to this request.
  await settle();
  await player.send(ID.CS_ALIEN_CROSS_INFO, {});
  return player.next(ID.SC_ALIEN_CROSS_INFO);
};
const join = (center_id: number) => player.send(ID.CS_ALIEN_CROSS_PLENAS, { center_id });
/**
 * Returns when the server has dealt with the request, whatever it has answered, so own() can be
 * read right after it.
 */
const move = async (mapId: number, type = ENTER) => {
  await player.send(ID.CS_ALIEN_CROSS_MAP, { mapId, type });
  await settle();
};
/**
 * Undefined when the role is not on the field, which is how the tests see that somebody has gone
 * home.
 */
const own = (client = player) => field().fighters.find(({ role }) => role === client.state.id);
/** The map's answer, 0 for a battle that has begun. */
const operate = async (type: number, id: number, client = player) => {
  // Tips that came earlier must not be taken for this answer, so the search begins behind the
  // replies counted here. It looks for a tip after settling, because a battle that begins brings
  // none to wait for.
  const before = client.replies.length;
  await client.send(ID.CS_UNIVERSE_OPERATE, { type, id, value: 0 });
  await settle(client);
  const tip = client.replies.slice(before).find(reply => reply.id === ID.SC_UNIVERSE_TIP);
  return (tip?.record as { result: number } | undefined)?.result ?? 0;
};

const finish = async (client = player) => {
  // The key is taken from the battle that operate has just begun; without one there is nothing to
  // finish.
  const battleKey = client.state.battle.lastKey;
  await client.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 1, time: 1 });
  return client.next(ID.SC_BATTLE_RESULT);
};

test('nobody invades outside of its hours, the own centre, or without paying', async () => {
  expect(await player.refusal(ID.CS_ALIEN_CROSS_PLENAS, { center_id: ABROAD })).toBe(NOT_NOW);
  pass(MINUTE);
  // The hour has come, so it is the centre that is refused: 1 is the player's own, 0 and 5 lie
  // outside of the four.
  for (const center_id of [1, 0, 5])
    expect(await player.refusal(ID.CS_ALIEN_CROSS_PLENAS, { center_id })).toBe(NOT_NOW);
  const coins = player.state.bag[COINS] ?? 0;
  // One coin less than the price of 50,000. The old sum is put back afterwards, so that the exact
  // payment can be checked.
  player.state.bag[COINS] = 49_999;
  expect(await player.refusal(ID.CS_ALIEN_CROSS_PLENAS, { center_id: ABROAD })).toBeGreaterThan(0);
  player.state.bag[COINS] = coins;
  await join(ABROAD);
  expect(await player.next(ID.SC_ALIEN_INVASION_INFO)).toMatchObject({ centreId: ABROAD, mapId: 0 });
  expect(player.state.bag[COINS]).toBe(coins - 50_000);
  // From here on the residents stand still, and what the next tests find on the maps is their own
  // doing.
  holdOthers(Number.MAX_SAFE_INTEGER);
});

/** Residents fight as well, and wait until then. */
const holdOthers = (busyUntil: number) => {
  // Both players are left out, so they can go on fighting. It reaches those who are on the field
  // at this moment, not those who join later.
  const own = [player.state.id, friend.state.id];
  for (const fighter of field().fighters) if (!own.includes(fighter.role)) fighter.busyUntil = busyUntil;
};

test('an invader goes from the hub to its maps, and one step out at a time', async () => {
  await move(HEAVEN);
  expect(await operate(MONSTER, 1)).toBe(0);
  await finish();
  // The join was counted in the test before, the hunt with this victory.
  expect(player.state.invasion.deeds).toEqual({ join: 1, hunt: 1 });
  await move(CORES);
  expect(own()).toMatchObject({ centre: ABROAD, mapId: CORES });
  expect(await operate(MONSTER, 1)).toBe(GONE);
  // Leaving the cores leads to the hub of the same centre, map 0, and not home. He goes back at
  // once, because the next test needs him at the cores.
  await move(CORES, LEAVE);
  expect(own()).toMatchObject({ centre: ABROAD, mapId: 0 });
  await move(CORES);
});

test('whoever breaks a core carries it home; it cannot be attacked again at once', async () => {
  // Centres are counted from 1, the list from 0.
  const core = field().cores[ABROAD - 1] as ReturnType<typeof field>['cores'][number];
  // Place and health are set, so the outcome does not depend on what has happened to the core so
  // far.
  Object.assign(core, { at: ABROAD, health: 30_000_000 });
  expect(await operate(CORE, ABROAD)).toBe(0);
  // The blow is dealt as the battle begins, before the client reports its end. The report then
  // tells the same loss: 30,000,000 less what is left.
  expect(core.health).toBeLessThan(30_000_000);
  const { extraValues, result } = await finish();
  expect([result, extraValues[0]]).toEqual([0, 30_000_000 - core.health]);
  expect(await operate(CORE, ABROAD)).toBe(PAUSE);
  // Lifts the pause that has just been proved; otherwise the second attack would be refused as
  // well.
  player.state.invasion.coreAt = 0;
  core.health = 1;
  expect(await operate(CORE, ABROAD)).toBe(0);
  // No more than it had.
  expect((await finish()).extraValues[0]).toBe(1);
  // The core is now at centre 1, the invader's home, and whole again with 60,000,000. As it has
  // left centre 2, another attack finds it gone.
  expect(core).toMatchObject({ at: 1, health: 60_000_000 });
  expect(await operate(CORE, ABROAD)).toBe(GONE);
});

test('a defender meets the invader: the loser is wounded for some minutes, and both have it counted', async () => {
  // The defender passes through the first map to the cores. That is the map to which he must
  // return at the end of this test.
  await friend.send(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: HEAVEN, type: ENTER });
  await friend.send(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: CORES, type: ENTER });
  await settle(friend);
  expect(own(friend)).toMatchObject({ centre: ABROAD, mapId: CORES });
  expect(await operate(CORE, 1, friend)).toBe(NOT_ALLOWED);
  // With so little life left the invader loses for certain. The two times are cleared, since
  // somebody busy or wounded might not be open to attack.
  Object.assign(own() ?? {}, { life: 30, busyUntil: 0, woundedUntil: 0 });
  expect(await operate(INVADER, player.state.id, friend)).toBe(0);
  await finish(friend);
  await settle(friend);
  expect(friend.state.invasion.deeds).toEqual({ defence: 1 });
  expect((await settle()).logB.at(-1)).toMatchObject({ kind: 3, name: '远客' });
  expect(own()?.woundedUntil).toBeGreaterThan(server.world.clock.now);
  // The wounded can neither fight nor move on to another map; the next test shows that he can go
  // home.
  expect(await operate(FIGHTER, friend.state.id)).toBe(NOT_ALLOWED);
  expect(await player.refusal(ID.CS_ALIEN_CROSS_MAP, { mapId: HEAVEN, type: ENTER })).toBe(NOT_NOW);
  // The guardians of the cores go back to the map from which they have come.
  await friend.send(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: CORES, type: LEAVE });
  await settle(friend);
  expect([own(friend), friend.state.worldMap.mapId]).toEqual([undefined, HEAVEN]);
});

test('the wounded may go home at once; the second request changes nothing, and the report comes', async () => {
  await move(0, LEAVE);
  await move(0, LEAVE);
  expect(own()).toBeUndefined();
  // The report has already been passed over while move was settling, so it is looked for among the
  // replies instead of being awaited.
  const report = player.replies.findLast(({ id }) => id === ID.SC_ALIEN_SINGLE_RESULT)?.record;
  expect(report).toMatchObject({ centreId: ABROAD, value1: 1, value3: 2, value4: 1 });
});

test('a task is paid once, and only when it is done', async () => {
  await player.send(ID.CS_ALIEN_GETREWARD_TASK, { id: 1 });
  await settle();
  expect(player.state.invasion.claimed).toEqual([1]);
  // The first has just been paid, the third is not done, and there is no task 99.
  for (const id of [1, 3, 99])
    expect(await player.refusal(ID.CS_ALIEN_GETREWARD_TASK, { id })).toBeGreaterThan(0);
});

test('as it ends everybody is led home and paid, and the best are shown until it begins anew', async () => {
  holdOthers(0);
  // It is now 20:05, and the second stay begins with the join.
  pass(5 * MINUTE);
  await join(3);
  await settle();
  // The end of the first stay is not that of this one.
  pass(19 * MINUTE);
  // The clock shows 20:24. The stay that was paid for at 20:00 would have run out at 20:20, so he
  // is still here because of the new one. One minute later its twenty minutes are over as well.
  expect(own()).toBeDefined();
  pass(MINUTE);
  expect(own()).toBeUndefined();
  await join(3);
  await move(CORES);
  // This goes past 21:00, when the invasion is over for everybody, not just for those whose stay
  // has run out.
  pass(40 * MINUTE);
  expect(field().fighters).toEqual([]);
  const { bestCentreId, bestPlayers, centres, startTime } = await info();
  // Centres with the same score share the better place: with 5, 9, 9 and 3 points, the first
  // centre has two above it and is third.
  const place = 1 + centres.filter(({ score }) => score > (centres[0]?.score ?? 0)).length;
  const lettersOfCentre = () => player.state.mail.all.filter(({ text }) => text.includes('所在的位面排名'));
  expect(lettersOfCentre().map(({ text }) => text)).toEqual([
    expect.stringContaining(`您所在的位面排名第${place}，`),
  ]);
  expect([bestPlayers.length, bestCentreId > 0]).toEqual([3, true]);
  // The start is told in seconds, the clock counts milliseconds. It already lies ahead, so the
  // client has been given the next invasion.
  expect(1000 * startTime).toBeGreaterThan(server.world.clock.now);
  expect(await player.refusal(ID.CS_ALIEN_CROSS_PLENAS, { center_id: ABROAD })).toBe(NOT_NOW);
  // Nobody has seen the next ones, but somebody has won them; whoever stays away shares nothing.
  server.switches.clock({ weekday: 1, time: '12:00' });
  // The letters are counted after the news has arrived, because the elements are evaluated from
  // left to right. The one letter is still that of the first invasion.
  expect([(await info()).bestPlayers.length, lettersOfCentre().length]).toEqual([3, 1]);
});

test('the own plane grows by so many upgrades a day, each at its price, and strengthens the heroes', async () => {
  const role = server.world.findRole(player.state.id);
  const power = powerOf(role);
  const jade = player.state.bag[JADE] ?? 0;
  const upgrade = async (type: number) => {
    await player.send(ID.CS_PLANES_UPGRADE, { type });
    return player.next(ID.SC_PLANES_INFO);
  };
  // Copied, so that the upgrades cannot change the values with which the plane is compared later.
  const before = { ...player.state.plane };
  for (let done = 0; done < 3; done++) await upgrade(1);
  // The price depends on how many upgrades the day has seen: two at 6 and the third at 12, 24 in
  // all.
  expect(player.state.bag[JADE]).toBe(jade - 6 - 6 - 12);
  // The third one filled the energy, and counted twice.
  expect(player.state.plane).toMatchObject({ energy: 0, steps: before.steps + 3, level: 13, exp: 40 });
  expect(powerOf(role)).toBeGreaterThan(power);
  // The last one brings the next star.
  player.state.plane.steps = 33;
  for (let done = 3; done < 10; done++) await upgrade(2);
  expect(player.state.plane).toMatchObject({ stage: before.stage + 1, steps: 0 });
  expect(await player.refusal(ID.CS_PLANES_UPGRADE, { type: 2 })).toBeGreaterThan(0);
  // Type 3 claims the reward of the day and is no upgrade, so the count stays at 10. It is given
  // once.
  expect(await upgrade(3)).toMatchObject({ dayRewardState: 1, upgradesToday: 10 });
  expect(await player.refusal(ID.CS_PLANES_UPGRADE, { type: 3 })).toBeGreaterThan(0);
});
