/** The palace of silence as the server keeps it: its hour, its two floors, boxes that change hands, and what it all brings. */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE } from '#data/const/time';
import type { Requests } from '#data/messages/Messages';
import { UPPER_FLOOR } from '#rules/palaceFloors';
import { anotherVeteran } from '#tests/server/AnyPlayer';
import { GameClient } from '#tests/server/GameClient';
import { tables } from '../../data/tables/arena/devilPalace.ts';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { dayKind, guestsOn, hours, palaceOf, tellSelf } from '../../server/palace/PalaceFloors.ts';

const ID = ServerConst.MESSAGE_ID;
const { PALACE_BOSS, PALACE_MON, PALACE_PVP } = BattleConst.BATTLE_TYPE;
const JADE = 1001;
const [WON, LOST] = [0, 1];
const [CLOSED, TOO_LITTLE, OUTSIDE] = [802, 800, 808];
const [NOT_POSSIBLE, CANNOT_BE_FOUGHT, NOT_NOW, IS_TOO_LATE] = [4112, 4150, 4155, 4252];
/**
 * `needed` is the number of points that opens the way from the first floor to the upper one.
 */
const { bossId, needed } = tables.PUB_ZOM_BASE_FIG[1];

let server: GameServer;
let player: GameClient;

/** Residents act by the clock, which only the tests move. */
beforeAll(async () => {
  // Only the date is faked. Timers stay real, so that waiting for the server's answers still
  // works.
  vi.useFakeTimers({ toFake: ['Date'] });
  server = await startServer({ root: 'tests', log: () => {} });
  player = new GameClient(server);
  await player.enter('veteran', 8);
});
afterAll(async () => {
  await server.close();
  vi.useRealTimers();
});

const palace = () => palaceOf(server.world);
/**
 * Looked up at each call, since the entry is deleted before every test: a guest kept in a variable
 * would be an old one.
 */
const own = () => palace().guests[player.state.id] as ReturnType<typeof guestsOn>[number];
const bag = (item: number) => player.state.bag[item] ?? 0;
const residentsUpstairs = () =>
  guestsOn(server.world, UPPER_FLOOR).filter(({ role }) => role !== player.state.id);
/** All that was told before has arrived, and is gone past. */
const ranking = async () => {
  await player.send(ID.CS_PALACE_RANK_REQUEST, {});
  return player.next(ID.SC_PALACE_RANK_INFO);
};
/**
 * Resolves only when the ranking asked for after it has arrived, by which time the request itself
 * has been dealt with. So the state of the world can be read right after it.
 */
const ask = async <Id extends keyof Requests>(id: Id, request: Requests[Id]) => {
  await player.send(id, request);
  return ranking();
};
/**
 * A tuple of id and request, so that the same challenge can be spread into `send` and into
 * `refusal`.
 */
const challenge = (type: number, id: number) =>
  [ID.CS_BATTLE_CAMPAIGN, { type, id, bossFlag: 0, autoFlag: 0 }] as const;
const fight = async (type: number, id: number) => {
  await player.send(...challenge(type, id));
  const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
  // The client always reports 0, a victory. The server gives its own result: the boss below wins
  // against a weak lineup all the same.
  await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 1, time: 1 });
  return player.next(ID.SC_BATTLE_RESULT);
};

/** Every test begins as if the player had not been there before. */
beforeEach(async () => {
  // Some tests leave the palace closed behind them; the clock is set back to an evening only then.
  if (!hours.isOn(server.world)) server.switches.clock({ weekday: 6, time: '19:10' });
  // The order matters: he leaves while his entry still exists, then the entry goes, and entering
  // makes a new one without points, boxes or deaths.
  await ask(ID.CS_PALACE_EXIT_REQUEST, {});
  delete palace().guests[player.state.id];
  await ask(ID.CS_DEVIL_PALACE_ENTER_QUIT, {});
});

test('it is open for an hour on two evenings; whoever is outside is told so when he walks', async () => {
  server.switches.clock({ time: '20:00' });
  // At 20:00 the hour is over and he has been led out, so a step on its map is refused.
  expect(await player.refusal(ID.CS_MAP_MOVE_REQUEST, { mapId: 100_103, x: 1000, y: 1000 })).toBe(OUTSIDE);
  await player.send(ID.CS_DEVIL_PALACE_ENTER_QUIT, {});
  expect(await player.next(ID.SC_SYS_ERROR)).toMatchObject({ code: CLOSED, request: ID.SC_SYS_ERROR });
  // Later on, most have gone up.
  server.switches.clock({ weekday: 7, time: '19:02' });
  await player.send(ID.CS_DEVIL_PALACE_ENTER_QUIT, {});
  const { self, units } = await player.next(ID.SC_MAP_OTHERS_INFO);
  expect(self.roleId).toBe(player.state.id);
  // Players of several servers meet here, not only those of server 8.
  expect(new Set(units.map(({ serverId }) => serverId)).size).toBeGreaterThan(3);
  server.switches.clock({ time: '19:10' });
});

test('monsters give the points that open the way up, where players and the boss can be fought', async () => {
  // Ten points short, so that a single monster makes up the difference.
  own().points = needed - 10;
  expect(await player.refusal(ID.CS_DEVIL_PALACE_NEXT, {})).toBe(TOO_LITTLE);
  // The boss lives on the upper floor and cannot be reached from the lower one.
  expect(await player.refusal(...challenge(PALACE_BOSS, bossId))).toBe(CANNOT_BE_FOUGHT);
  const monster = palace().monsters.find(one => one.floor === 1 && !one.returnsAt) as { id: number };
  // A resident may be fighting this monster just now, which would keep the player from it.
  Object.assign(monster, { busyUntil: 0 });
  const { extraValues } = await fight(PALACE_MON, monster.id);
  expect(own().points).toBe(needed - 10 + (extraValues[0] ?? 0));
  // The monster has fallen, so a second fight comes too late until it returns.
  expect(await player.refusal(...challenge(PALACE_MON, monster.id))).toBe(IS_TOO_LATE);

  await player.send(ID.CS_DEVIL_PALACE_NEXT, {});
  const { floor } = await player.next(ID.SC_PALACE_BARRIER_INFO);
  expect(floor).toBe(UPPER_FLOOR);
  const before = palace().boss.health;
  const { ownValue } = await ranking();
  const result = await fight(PALACE_BOSS, bossId);
  // For the boss two values come back, first the points and then the damage.
  const [points = 0, damage = 0] = result.extraValues;
  expect((await ranking()).ownValue).toBe(ownValue + points);
  // Others strike it meanwhile.
  expect(damage).toBeGreaterThan(0);
  expect(before - palace().boss.health).toBeGreaterThanOrEqual(damage);

  // It is as strong as the monsters of the player's stage: whoever still stands in the end has won, and falls otherwise.
  const { stage } = player.state.campaign;
  const { heroes } = player.state;
  const { lineup } = heroes;
  // The stage the player has reached sets the strength of the boss. At 1 he outlasts it, and at
  // 6000, with a single hero, he falls.
  for (const [reached, outcome] of [
    [1, WON],
    [6000, LOST],
  ] as const) {
    // Both are put back before each fight: a dead player could not fight, and a boss worn down by
    // the last one would be another test.
    Object.assign(own(), { reviveAt: 0 });
    palace().boss.health = before;
    player.state.campaign.stage = reached;
    heroes.lineup = outcome === LOST ? lineup.slice(0, 1) : lineup;
    expect((await fight(PALACE_BOSS, bossId)).result).toBe(outcome);
    // Only the defeat makes him wait for his return.
    expect(own().reviveAt > server.world.clock.now).toBe(outcome === LOST);
  }
  player.state.campaign.stage = stage;
  heroes.lineup = lineup;

  // It leaves boxes behind, and returns.
  Object.assign(own(), { reviveAt: 0 });
  // One blow fells it. The count of boxes is taken before, so that the six it leaves can be told
  // from those already lying there.
  palace().boss.health = 1;
  const { length } = palace().boxes;
  await fight(PALACE_BOSS, bossId);
  expect([palace().boss.health, palace().boxes.length]).toEqual([0, length + 6]);
  // Seven minutes after 19:10 it is back with new life.
  server.switches.clock({ time: '19:17' });
  expect(palace().boss.health).toBeGreaterThan(0);
});

test('boxes are carried for a while, and taken by whoever beats their bearer', async () => {
  own().points = needed;
  await ask(ID.CS_DEVIL_PALACE_NEXT, {});
  // Taken before any box is picked up: `palace().boxes` shrinks with each one, this list does not.
  const [first, ...others] = palace().boxes;
  await ask(ID.CS_PALACE_COLLECT_BOX_REQUEST, { boxId: first?.id ?? 0 });
  expect(own().boxes).toHaveLength(1);
  // The box is with the player himself now, so it no longer lies there for anybody.
  expect(await player.refusal(ID.CS_PALACE_COLLECT_BOX_REQUEST, { boxId: first?.id ?? 0 })).toBe(IS_TOO_LATE);
  for (const { id } of others.slice(0, 2)) await ask(ID.CS_PALACE_COLLECT_BOX_REQUEST, { boxId: id });

  // The weakest of all carries a silver one.
  const victim = residentsUpstairs().reduce((a, b) =>
    server.world.findRole(a.role).state.player.level < server.world.findRole(b.role).state.player.level
      ? a
      : b,
  );
  const silver = 210_242;
  // Neither in a fight nor dead, so that he can be challenged, and with one box that cannot run
  // out before he is beaten.
  Object.assign(victim, {
    busyUntil: 0,
    reviveAt: 0,
    boxes: [{ itemId: silver, expiresAt: Number.POSITIVE_INFINITY }],
  });
  expect((await fight(PALACE_PVP, victim.role)).extraValues).toEqual([30]);
  expect(victim).toMatchObject({ boxes: [], reviveAt: expect.any(Number) });
  expect(victim.reviveAt).toBeGreaterThan(0);
  // The box of the beaten one is added behind those the player has, and the victory is counted.
  expect([own().boxes.at(-1)?.itemId, own().wins]).toEqual([silver, 1]);
  // He carries it from the beginning.
  expect(own().boxes.every(({ expiresAt }) => expiresAt > server.world.clock.now)).toBe(true);
  // Three picked up and one won make four, which is as much as one can carry; a fifth is refused.
  const [next] = palace().boxes;
  if (next)
    expect(await player.refusal(ID.CS_PALACE_COLLECT_BOX_REQUEST, { boxId: next.id })).toBe(NOT_POSSIBLE);

  // Outside, where nobody could take them from him, they are never his.
  const had = bag(silver);
  // The boxes picked up may be silver too, so it is counted how many should reach the bag.
  const silvers = own().boxes.filter(({ itemId }) => itemId === silver).length;
  await ask(ID.CS_PALACE_EXIT_REQUEST, {});
  server.switches.clock({ time: '19:20' });
  await ask(ID.CS_DEVIL_PALACE_ENTER_QUIT, {});
  // He was outside until 19:20 and still has his four boxes, with none of them in the bag: the
  // time outside does not ripen them.
  expect([own().boxes.length, bag(silver)]).toEqual([4, had]);
  expect(own().boxes.every(({ expiresAt }) => expiresAt > server.world.clock.now)).toBe(true);

  // Nobody disturbs him until they are, not even a lost line, and he is told so.
  own().sparedUntil = Number.POSITIVE_INFINITY;
  await player.select(player.state.id);
  server.switches.clock({ time: '19:24' });
  // By 19:24 he has carried them long enough, in spite of the new login. They leave his hands and
  // lie in the bag.
  expect([own().boxes, bag(silver)]).toEqual([[], had + silvers]);
  // Waits until the news of the items must have arrived, before the replies are searched for it.
  await ranking();
  const told = player.replies.filter(({ id }) => id === ID.SC_BAG_SHOW_GETTED_ITEMS);
  expect(JSON.stringify(told)).toContain(`"itemId":${silver}`);
});

test('what somebody carries waits for him who was led out with a lost line', () => {
  const { world } = server;
  const one = anotherVeteran(world, '乙二');
  const enter = () => one.ask(ID.CS_DEVIL_PALACE_ENTER_QUIT, {});
  enter();
  const guest = () => palace().guests[one.role.state.id] as ReturnType<typeof guestsOn>[number];
  // The box has two minutes to go, and this is the number followed through the whole test.
  const box = { itemId: 1, expiresAt: world.clock.now + 2 * MINUTE };
  guest().boxes = [box];
  one.leave();
  world.state.clock.ahead += MINUTE / 2;
  one.enter();
  // He was away for half a minute, and there are still two minutes to go counted from now: the end
  // has moved by as long as he was gone.
  expect(guest().boxes[0]?.expiresAt).toBe(world.clock.now + 2 * MINUTE);
  one.leave();
  world.state.clock.ahead += 10 * MINUTE;
  world.agenda.settle();
  // After ten minutes without a line he is led out, which floor 0 stands for, but his box is kept
  // for him.
  expect([guest().floor, guest().boxes.length]).toEqual([0, 1]);
  // First the line is restored, then he walks into the palace again; the box goes on only with the
  // second.
  one.enter();
  enter();
  expect(guest().floor).toBeGreaterThan(0);
  // Again a full two minutes, although more than ten have passed since he got it.
  expect(guest().boxes[0]?.expiresAt).toBe(world.clock.now + 2 * MINUTE);
  one.leave();
});

test('the dead neither fight nor climb; they wait, or pay more each time', async () => {
  // He has the points to go up, so it is only his death that the refusal below can come from.
  Object.assign(own(), { points: needed, reviveAt: server.world.clock.now + 40_000, reborns: 1 });
  expect(await player.refusal(ID.CS_DEVIL_PALACE_NEXT, {})).toBe(NOT_NOW);
  const jade = bag(JADE);
  await ask(ID.CS_PALACE_CLEAR_REBORNCD_REQUEST, {});
  // Coming back at once costs 40 jade this time, ends the wait and raises the count from 1 to 2.
  expect([jade - bag(JADE), own().reviveAt, own().reborns]).toEqual([40, 0, 2]);
  // Whoever is alive cannot pay for coming back.
  expect(await player.refusal(ID.CS_PALACE_CLEAR_REBORNCD_REQUEST, {})).toBe(NOT_NOW);
  own().reviveAt = server.world.clock.now + 40_000;
  server.switches.clock({ time: '19:25' });
  // Waiting it out costs nothing but counts as well, so the next return that is paid for will not
  // be cheaper for it.
  expect([own().reviveAt, own().reborns]).toEqual([0, 3]);
});

test('points are claimed once; at the end all are led out, and what is left comes by mail', async () => {
  const monster = palace().monsters.find(one => one.floor === 1 && !one.returnsAt) as { id: number };
  // Six are enough, but residents may be quicker now and then.
  for (let i = 0; i < 8; i++) {
    // The same monster is made ready again each time, without waiting for it to return.
    Object.assign(monster, { busyUntil: 0, returnsAt: 0 });
    await fight(PALACE_MON, monster.id);
  }
  // The table has rewards for more than one kind of day, so the first one is looked for among
  // those of today's kind. Its keys are strings, while the request wants a number.
  const [first] = Object.entries(tables.PUB_ZOM_SCORE_REACH_FIG)
    .map(([id, row]) => ({ ...row, id: Number(id) }))
    .filter(({ kind }) => kind === dayKind(server.world));
  const claim = [ID.CS_PALACE_GET_SCORE_REWARD_REQUEST, { rewardId: first?.id ?? 0 }] as const;
  expect(await player.gains(...claim)).toEqual(first?.rewards);
  // The same reward a second time is refused, so the points do not pay twice.
  expect(await player.refusal(...claim)).toBe(4103);
  tellSelf(server.world.findRole(player.state.id));

  const letters = player.state.mail.all.length;
  const box = 210_243;
  const had = bag(box);
  // It would run for another hour, past 20:00, so that it is the end of the evening and not its
  // own time that brings it into the bag.
  own().boxes.push({ itemId: box, expiresAt: server.world.clock.now + 3_600_000 });
  // Nobody may fight him until then, or the box could be lost before the end.
  own().sparedUntil = Number.POSITIVE_INFINITY;
  server.switches.clock({ time: '20:00' });
  expect(bag(box)).toBe(had + 1);
  expect(await player.next(ID.SC_MAP_OTHER_LEAVE_REQUES)).toMatchObject({ mapId: 100_103 });
  // Only letters that came after `letters` was counted are looked at, so those of earlier evenings
  // do not disturb.
  const told = player.state.mail.all.slice(letters).filter(({ title }) => title === '寂灭宫奖励');
  // Three letters in this order: the rewards not claimed, what the points of all together bring,
  // and the own rank.
  expect(told.map(({ text }) => text)).toEqual([
    '您还有积分奖励未领取，请查收。',
    expect.stringContaining('众修士的积分合计已达'),
    expect.stringContaining('您此次排名第'),
  ]);
  await player.send(ID.CS_PALACE_LAST_RANK_REQUEST, {});
  const last = await player.next(ID.SC_PALACE_LAST_RANK_INFO);
  // The ranking of the last evening is the one in which this evening ended, with the same value
  // for the player.
  expect([last.ownValue, last.ownRank > 0, last.entries.length > 20]).toEqual([
    (await ranking()).ownValue,
    true,
    true,
  ]);

  // Also after an evening on which the server was away.
  server.switches.clock({ weekday: 3, time: '12:00' });
  await player.send(ID.CS_PALACE_LAST_RANK_REQUEST, {});
  expect((await player.next(ID.SC_PALACE_LAST_RANK_INFO)).entries.length).toBeGreaterThan(20);
});
