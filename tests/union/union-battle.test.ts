/** The guild battle: fields that open with victories, fights on them, points, ranks and what they bring. */
import { afterEach, expect, test, vi } from 'vitest';
import { union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { ServerConst } from '#data/const/ServerConst';
import { UnionConst } from '#data/const/UnionConst';
import { attacker } from '#data/messages/union/unionBattle';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { GameClient } from '#tests/server/GameClient';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { enterGuild } from '../../server/union/UnionMembers.ts';
import { addGuild } from '../../server/union/Unions.ts';
import { warOn, warriorOf } from '../../server/union/UnionWar.ts';
import { unionApplications } from '../../server/union/unionApplications.ts';
import { NOT_NOW } from '../../server/world/Refusal.ts';

const ID = ServerConst.MESSAGE_ID;
const { FIGHTING, READY, SAFE } = UnionConst.BATTLE_STATUS;
const HOME = 8;
const [SECOND, MINUTE, DAY] = [1000, 60_000, 86_400_000];
const [JADE, MERIT] = [1001, 1006];
const [FIELD_IS_CLOSED, CANNOT_BE_CLAIMED, IS_DOWN, IS_BUSY] = [231, 4103, 4240, 4241];

let server: GameServer;
let client: GameClient;

/** Two minutes before the battle. */
async function start(): Promise<void> {
  // The clock is set before anybody enters, and the time up to 12:58 is marked as settled, so the
  // tests begin from a known minute with the battle still ahead.
  server = await startServer({ root: 'tests', log: () => {} });
  const { clock, state } = server.world;
  clock.set({ time: '12:58' });
  state.settledAt = clock.now;
  client = new GameClient(server);
  await client.enter('veteran', HOME);
}
afterEach(() => server?.close());

/**
 * Moving the clock alone does nothing; the agenda has to settle for what has come due to happen.
 * Messages that this causes may reach the client later, which is why some tests wait for them.
 */
function letPass(ms: number): void {
  server.world.state.clock.ahead += ms;
  server.world.agenda.settle();
}

const war = () => warOn(server.world, HOME);
/**
 * Looks the warrior up anew at each call, so a check sees the present state. It may find nothing
 * for somebody who has not taken part.
 */
const own = () => war().warriors[client.state.id];
const letters = () => client.state.mail.all.map(({ title }) => title);

async function enterField(id: number) {
  await client.send(ID.CS_JOIN_BTL, { id });
  return (await client.next(ID.SC_RECEIVE_BTL_FIELD_INFO)).field.infos;
}

/** The weakest of other guilds, who is ready; nobody else fights. */
async function rivalOn(field: number): Promise<number> {
  // Leaves out the members of the player's own guild, who are no rivals.
  const others = (await enterField(field)).filter(({ playerUnionName }) => playerUnionName !== '凌霄阁');
  const levelOf = (id: number) => server.world.findRole(id).state.player.level;
  // The lowest level comes first, which makes the rival the same one however the server orders the
  // field. With nobody there the id is 0, and the challenge that follows has no opponent.
  const [id = 0] = others.map(({ playerId }) => playerId).sort((a, b) => levelOf(a) - levelOf(b));
  // Residents may already be fighting on the field. Dropping their fights and clearing the rival's
  // times of falling and of safety keeps the challenge from being refused for reasons that depend
  // on chance.
  war().fights = [];
  Object.assign(war().warriors[id] ?? {}, { fellAt: 0, safeUntil: 0 });
  return id;
}

/**
 * The key from the battle data ties the reported end to this fight. The report says 0, which the
 * first test below sees counted as a victory: 20 points and a streak of 1.
 */
async function fight(id: number) {
  await client.send(ID.CS_CHALLENGE_PLAYER, { id });
  const { battleKey } = await client.next(ID.SC_BATTLE_DATA);
  // The window closes for the fight, and the player stays there all the same.
  await client.send(ID.CS_EXIT_BATTLE, {});
  await client.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
  return client.next(ID.SC_BATTLE_RESULT);
}

test('at its hour members fight on the fields, rise and fall, and are paid by rank', async () => {
  await start();
  expect(await client.refusal(ID.CS_JOIN_BTL, { id: 1 })).toBe(FIELD_IS_CLOSED);
  // From 12:58 this leads to 13:01, a minute into the battle.
  letPass(3 * MINUTE);
  // Reads on until a message says that the battle is on, as an earlier one may say otherwise.
  await vi.waitFor(async () => expect(await client.next(ID.SC_BATTLE_ACT_INFO)).toEqual({ active: true }));
  // The battle is on now, yet the sixth field stays closed: it needs victories that nobody has won
  // so far.
  expect(await client.refusal(ID.CS_JOIN_BTL, { id: 6 })).toBe(FIELD_IS_CLOSED);

  const rival = await rivalOn(1);
  const { result, rewards } = await fight(rival);
  // Points are shown among the rewards under item 0, so the 20 here are the same 20 that the
  // warrior's score has below.
  expect([result, rewards[0]]).toEqual([0, { itemId: 0, count: 20 }]);
  expect(own()).toMatchObject({ field: 1, score: 20, streak: 1 });
  expect(await client.refusal(ID.CS_CHALLENGE_PLAYER, { id: rival })).toBe(IS_BUSY);

  // Somebody beats the player, who did not stay to see it.
  war().fights = [{ attacker: rival, defender: client.state.id, won: true, endsAt: 0 }];
  // The fight put in by hand ends at 0, long past, so the next settling decides it. Its winner is
  // the attacker, and the player loses his streak and gains a defeat.
  letPass(3 * SECOND);
  expect(own()).toMatchObject({ streak: 0, defeats: 1 });
  expect(await client.refusal(ID.CS_CHALLENGE_PLAYER, { id: rival })).toBe(IS_DOWN);
  // Taken before the request, as the price is found from the difference.
  const jade = client.state.bag[JADE] ?? 0;
  await client.send(ID.CS_REQUEST_FAST_ALIVE, {});
  // Other news of the player's status may come first, so this reads until he is safe. Only then is
  // the jade surely paid.
  await vi.waitFor(async () => expect((await client.next(ID.SC_RECEIVE_BTL_INFO)).status).toBe(SAFE));
  // The price isn't one fixed number; anything from 51 to 60 passes.
  const paid = jade - (client.state.bag[JADE] ?? 0);
  expect([paid > 50, paid <= 60]).toEqual([true, true]);

  // It is a little after 13:31 now, and the battle ended at 13:30.
  letPass(30 * MINUTE);
  expect(war().isOn).toBe(false);
  // Lays the player low once more by hand. The refusal then comes from the battle being over, and
  // not from his being on his feet.
  Object.assign(own() ?? {}, { fellAt: server.world.clock.now });
  expect(await client.refusal(ID.CS_REQUEST_FAST_ALIVE, {})).toBe(NOT_NOW);
  // The only fight he won gave 20 points, so more than 100 means that points also came in while
  // time passed.
  expect(own()?.score).toBeGreaterThan(100);
  expect(letters()).toContain('仙盟争霸排名奖励');
  expect(war().best.name).not.toBe('');
});

test('newcomers are called to it as soon as they can join a guild', async () => {
  await start();
  letPass(3 * MINUTE);
  const newcomer = new GameClient(server);
  const news = await newcomer.begin('newcomer', HOME);
  // The battle is on, but a newcomer is told that it isn't, as his level is too low. Reaching
  // level 15 brings the true answer without his asking for it.
  expect(news.find(({ id }) => id === ID.SC_BATTLE_ACT_INFO)?.record).toEqual({ active: false });
  server.switches.progress({ account: 'newcomer', level: 15 });
  expect(await newcomer.next(ID.SC_BATTLE_ACT_INFO)).toEqual({ active: true });
});

test('points bring rewards once, and those that nobody has claimed come by mail', async () => {
  await start();
  letPass(3 * MINUTE);
  // The score is set directly, to spare the test the fights. `warriorOf` is used because the
  // player has not entered a field, so `own()` may have nothing to give.
  Object.assign(warriorOf(server.world.findRole(client.state.id)), { score: 100 });
  const request = (index: number) => [ID.CS_UNION_SCORE_REWARD_GAIN, { index }] as const;
  expect(await client.gains(...request(3))).toContainEqual([MERIT, 100]);
  // The third reward is refused because it was taken a moment ago, the fourth although it was
  // never taken. Both refusals carry the same code.
  expect(await client.refusal(...request(3))).toBe(CANNOT_BE_CLAIMED);
  expect(await client.refusal(...request(4))).toBe(CANNOT_BE_CLAIMED);
  // A day later that battle is long over, and what was left unclaimed has been sent. The 125 merit
  // in the letter is apart from the 100 that the player took himself.
  letPass(DAY);
  const letter = client.state.mail.all.find(({ title }) => title === '仙盟争霸积分奖励');
  expect(letter?.goods).toContainEqual([MERIT, 125]);
});

// ---- what the player sees

const fighter = (playerId: number, status: number) => blank(attacker, { playerId, status });

// No server runs here: each `reply` plays a message into the game. The player is number 7, and he
// is left out both of the first list and when his own joining is told.
test('the fighters of a field follow what the server tells, without the player', () => {
  const game = startPlay({ role: { roleId: 7 } });
  const there = () =>
    union()
      .battleData.membersOf(2)
      .map(({ playerId, status }) => [playerId, status]);
  const infos = [fighter(7, READY), fighter(8, READY)];
  game.reply(ID.SC_RECEIVE_BTL_FIELD_INFO, { field: { fieldId: 2, infos } });
  expect(there()).toEqual([[8, READY]]);
  const changes = [{ playerId: 8, newStatus: FIGHTING, statusFlag: 0 }];
  game.reply(ID.SC_UPDATE_UNION_BATTLE_STATUS, { changes });
  for (const id of [7, 9])
    game.reply(ID.SC_JOIN_BTL_RESPONSE, { fieldId: 2, joined: true, member: fighter(id, READY) });
  expect(there()).toEqual([
    [8, FIGHTING],
    [9, READY],
  ]);
  // Leaving is told by the same message as joining, with `joined: false`. The member is found by
  // his id, so the status sent along makes no difference.
  game.reply(ID.SC_JOIN_BTL_RESPONSE, { fieldId: 2, joined: false, member: fighter(8, READY) });
  expect(there()).toEqual([[9, READY]]);
});

test('the map leads to open fields, and a fight back to the same one', () => {
  const game = startPlay({ role: { unionId: 1 } });
  const map = game.open('UNION_BATTLE_VIEW');
  const { fieldGrp1, fieldGrp3 } = map.fieldsGrp;
  // This tap fails because no battle is on. The one on the third field fails later although the
  // battle is on, as one victory is too few for it. Hence two equal notices, and no request until
  // the first field is tapped again.
  game.tap(fieldGrp1);
  game.reply(ID.SC_UPDATE_BATTLE_SCORE_NUM, { count: 1 });
  game.reply(ID.SC_BATTLE_ACT_INFO, { active: true });
  game.tap(fieldGrp3);
  expect(game.tips()).toEqual(['战场尚未开放', '战场尚未开放']);
  game.tap(fieldGrp1);
  expect(game.sent(ID.CS_JOIN_BTL)).toEqual([{ id: 1 }]);
  game.reply(ID.SC_UNION_BATTLE_JION_SUCCED, {});
  const isShown = () => GameGlobal.viewer.getView('UNION_BATTLE_CHALLENGE_WIN') !== undefined;
  expect([isShown(), union().lastFieldId]).toEqual([true, 1]);
  // While the window is open, 20 seconds pass without a request for the members. Once it is
  // closed, one goes out within a second.
  game.wait(20_000);
  expect(game.sent(ID.CS_REQUEST_BTL_FIELD_MEMBER)).toEqual([]);
  GameGlobal.viewer.close('UNION_BATTLE_CHALLENGE_WIN');
  game.wait(1000);
  expect(game.sent(ID.CS_REQUEST_BTL_FIELD_MEMBER)).toHaveLength(1);
  // Opened without a field, the window has to fall back on the last one, which is why
  // `lastFieldId` was checked above.
  GameGlobal.viewer.open('UNION_BATTLE_CHALLENGE_WIN');
  expect(isShown()).toBe(true);
  game.reply(ID.SC_BATTLE_ACT_INFO, { active: false });
  expect(isShown()).toBe(false);
});

test('whoever can’t pay for getting up at once reads the price all the same', () => {
  const game = startPlay({ role: { unionId: 1 } });
  game.reply(ID.SC_BATTLE_ACT_INFO, { active: true });
  const { reviveBtn } = game.open('UNION_BATTLE_CHALLENGE_WIN', 1);
  // A time in seconds as the status stands for a player who has fallen, here at this very moment.
  union().battleData.status = Math.floor(Util.serverNow() / 1000);
  game.wait(1000);
  game.tap(reviveBtn);
  const alert = GameGlobal.viewer.getView('ALERT_UI') as unknown as Skin<'AlertSkin'>;
  // The last digit is left open, as the price moves with the time since the fall.
  expect(alert.contentLab.text).toMatch(/是否花费 [56]\d仙玉/);
  game.tap(alert.confirmBtn);
  // The player is given no jade. The price is shown first, and only confirming it leads to a
  // notice; the request is never sent.
  expect([game.tips().length, game.sent(ID.CS_REQUEST_FAST_ALIVE)]).toEqual([1, []]);
});

test('the map tells who leads, and until when', () => {
  const game = startPlay({ role: { unionId: 1 }, now: '2024-05-20T13:10' });
  // The ranks come in the order 2, 1, and the scores are 30 less the rank: 29 and 28. The map has
  // to sort them, and fills the third place with a line saying that it is vacant.
  const ranks = [2, 1].map(rank => ({ rank, name: `第${rank}盟`, score: 30 - rank, marked: true }));
  game.reply(ID.SC_RECEIVE_THREE_BATTLE_INFO, { ranks });
  game.reply(ID.SC_BATTLE_ACT_INFO, { active: true });
  const map = game.open('UNION_BATTLE_VIEW');
  const leaders = () => map.leadersScr.leadersLbl.text.split('\n');
  expect(leaders()).toEqual(['1　第1盟　29分', '2　第2盟　28分', '3　虚位以待']);
  // With six entries there are six lines: the list isn't cut at three, and no vacant line is
  // added.
  game.reply(ID.SC_RECEIVE_THREE_BATTLE_INFO, { ranks: [...ranks, ...ranks, ...ranks] });
  game.reply(ID.SC_BATTLE_ACT_INFO, { active: true });
  expect(leaders()).toHaveLength(6);
  // From 13:10 there are 20 minutes left until the end at 13:30.
  expect(map.countdownLbl.text).toBe('距离结束 20:00');
});

// The change counts in hundredths of a percent, and halves are rounded upwards: 250 is 2.5 and
// becomes 3, while -150 is -1.5 and becomes -1, not -2.
test.each([
  [0, '战力不变'],
  [250, '战力+3%'],
  [-150, '战力-1%'],
])('a change of %i is told as %s', (change, told) => {
  startPlay();
  Object.assign(union().battleData, { change });
  expect(union().battleData.changeText.text).toBe(told);
});

// The first reward needs 30 points, so 29 and 30 lie on either side of the limit. Once its index
// is among the claimed ones, the same 30 points call for nothing.
test.each([
  ['too few points', 29, [], false],
  ['enough points', 30, [], true],
  ['enough points, which were rewarded', 30, [1], false],
])('%s for the first reward', (_, score, claimed, calls) => {
  const game = startPlay();
  game.reply(ID.SC_SERVER_OPEN_TIME, { openTime: Math.floor(Util.serverNow() / 1000), mergeTime: 0 });
  game.reply(ID.SC_UNION_SCORE_REWARD_INDEX, { claimed, score });
  expect(union().battleData.hasScoreRewardRedDot()).toBe(calls);
});

test('residents seek another guild only when no battle is on', async () => {
  await start();
  const { world } = server;
  // The founder is no resident. His guild gives those who look for another one a place to go.
  const founder = { account: 'founder', name: '新月客', server: HOME, sex: 1, camp: 1, faction: 1 };
  const guild = addGuild(world, HOME, '新月楼');
  guild.isOpen = true;
  enterGuild(world.createRole(founder), guild, UnionConst.POSITION.LEGION_CAPTAIN);
  // Lets every resident try three times and counts those whose guild has changed. Whoever had no
  // guild before isn't counted, as joining a first one is no change of guild.
  const seek = () => {
    const residents = world.residentsOn(HOME);
    const before = residents.map(({ state }) => state.fame.guild);
    for (let times = 0; times < 3; times++)
      for (const one of residents) world.attempt(() => unionApplications.habits[0]?.act(one));
    return residents.filter(({ state }, i) => before[i] && before[i] !== state.fame.guild).length;
  };
  letPass(3 * MINUTE);
  expect([war().isOn, seek()]).toEqual([true, 0]);
  // It is 14:01 now, half an hour after the end, and the same attempts must move somebody.
  letPass(60 * MINUTE);
  expect([war().isOn, seek() > 0]).toEqual([false, true]);
});

test('below the ranks stands the own place, also that of who is not among them', () => {
  const game = startPlay();
  const place = (rank: number, name: string, marked = false) => ({ rank, name, score: 100 - rank, marked });
  // In the first list the player is missing, so his row comes from `battleData`: rank 61 with 3
  // points. In the second two guilds are marked, and the name of his own picks rank 5 with 100 - 5
  // = 95. In the third his own name gives rank 4 and 96.
  const lists = [
    { kind: 1, entries: [place(1, '云中君')] },
    { kind: 2, entries: [place(1, '听雨轩', true), place(5, '凌霄阁', true)] },
    { kind: 3, entries: [place(1, '云中君'), place(4, '叶凡')] },
  ];
  Object.assign(union().battleData, { rank: 61, score: 3 });
  union().ownUnion.name = '凌霄阁';
  const window = game.open('UNION_BATTLE_LIST_WIN');
  game.reply(ID.SC_RECEIVE_BATTLE_RANK_INFO, { lists });
  const own = lists.map((_, tab) => {
    game.tap(window.subBar.cellAt(tab) as never);
    const row = window.ownList.cellAt(0) as never as Skin<'RankRowSkin'>;
    return [row.rankLbl.text, row.nameLbl.text, row.valueLbl.text];
  });
  expect(own).toEqual([
    ['61', '叶凡', '3积分'],
    ['5', '【凌霄阁】', '95积分'],
    ['4', '叶凡', '96积分'],
  ]);
});
