/** What members do for their guild: they give, learn, and wear down rebels together. */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { jumpCtrl, union } from '#core/features';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { unionRecord } from '#data/messages/union/union';
import { battles } from '#game/view/union/battles';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { GameClient } from '#tests/server/GameClient';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import { ownGuild } from '../../server/union/Unions.ts';

/**
 * Message ids of the client and the server in one table; sent and awaited messages are both looked
 * up here.
 */
const ID = ServerConst.MESSAGE_ID;
const { Union_Mijing } = BattleConst.BATTLE_TYPE;
/**
 * Item ids, used as keys into the bag of the client.
 */
const [JADE, MERIT] = [1001, 1006];
/**
 * Codes of the refusals, which client.refusal hands back when a request is turned down.
 */
const [NONE_LEFT, NOT_POSSIBLE, NOT_YET, NO_MERIT, STILL_AWAY] = [100, 4112, 4122, 202, 114];

/**
 * One server and one client serve the first three tests, which run in order and build on each
 * other: the 900 merit from the gifts is still in the bag when the skills are paid for.
 */
let server: GameServer;
let client: GameClient;

beforeAll(async () => {
  server = await startServer({ root: 'tests', log: () => {} });
  const { clock, state } = server.world;
  clock.set({ time: '10:07' });
  // Read after the clock was set, so that settledAt lies at the same 10:07 and not at the time of
  // the real start.
  state.settledAt = clock.now;
  client = new GameClient(server);
  await client.enter('veteran', 8);
});
afterAll(() => server.close());

/**
 * Both look things up afresh at each call, on the side of the server. What a test writes into
 * guild() therefore changes the guild that the server reckons with.
 */
const role = () => server.world.findRole(client.state.id);
const guild = () => ownGuild(role());

test('gifts let the guild and the merit of the giver grow, up to ten a day', async () => {
  // A known start, so that the sums below come out: nine gifts cost 9 × 20 = 180 jade and bring 9
  // × 100 = 900 merit, and the guild passes level 1 with 80 exp to spare.
  Object.assign(guild(), { level: 1, exp: 0 });
  const [jade = 0, merit = 0] = [JADE, MERIT].map(item => client.state.bag[item]);
  await client.send(ID.CS_DONATE_TO_UNION, { id: 2, num: 9 });
  expect(await client.next(ID.SC_DONATE_RET)).toEqual({ result: 1 });
  expect([JADE, MERIT].map(item => client.state.bag[item])).toEqual([jade - 180, merit + 900]);
  expect(guild()).toMatchObject({ level: 2, exp: 80 });
  // Nine of the ten gifts are used up. Two more are refused as a whole, though one would still
  // fit, and zero or a negative number gets a code of its own instead of counting as a small gift.
  for (const [num, code] of [
    [2, NONE_LEFT],
    [0, NOT_POSSIBLE],
    [-5, NOT_POSSIBLE],
  ] as const)
    expect(await client.refusal(ID.CS_DONATE_TO_UNION, { id: 2, num })).toBe(code);
});

test('a skill makes the heroes stronger, as far as merit and guild allow', async () => {
  // Set by hand, as the gifts alone have brought the guild to level 2. Level 3 allows the steps
  // from 104 and 105 and holds back the one from 106.
  guild().level = 3;
  const power = powerOf(role());
  const merit = client.state.bag[MERIT] ?? 0;
  await client.send(ID.CS_LEARN_SKILL, { id: 104 });
  // The request names the step to take, and the list that comes back has the id after it: 104 goes
  // in, 105 comes out.
  expect((await client.next(ID.SC_RECEIVE_SKILL_INFO)).skillIds).toEqual([105, 204, 304, 404]);
  expect(powerOf(role())).toBeGreaterThan(power);
  expect(client.state.bag[MERIT]).toBe(merit - 300);
  // A step that is already done can't be bought again, so a request that is sent twice costs merit
  // once.
  expect(await client.refusal(ID.CS_LEARN_SKILL, { id: 104 })).toBe(NOT_POSSIBLE);
  await client.send(ID.CS_LEARN_SKILL, { id: 105 });
  await client.next(ID.SC_LEARN_SKILL_RET);
  expect(await client.refusal(ID.CS_LEARN_SKILL, { id: 106 })).toBe(NOT_YET);
  // One less than the 300 that the step from 104 took. The guild level would allow this step, so
  // merit is what it fails on.
  client.state.bag[MERIT] = 299;
  expect(await client.refusal(ID.CS_LEARN_SKILL, { id: 204 })).toBe(NO_MERIT);
});

/**
 * Plays one fight against the rebel with this id, from request to reward. The battleKey out of the
 * battle data has to go back with the end result, and the news about the rebels is awaited before
 * the rewards. Both are returned, so that a test can compare wounds and gains of the same fight.
 */
async function fight(id: number) {
  await client.send(ID.CS_BATTLE_CAMPAIGN, { type: Union_Mijing, id, bossFlag: 0, autoFlag: 0 });
  const { battleKey } = await client.next(ID.SC_BATTLE_DATA);
  await client.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
  const info = await client.next(ID.SC_RECEIVE_REBEL_INFO);
  return { info, rewards: (await client.next(ID.SC_BATTLE_RESULT)).rewards };
}

test('a rebel keeps its wounds, falls, and comes back', async () => {
  const first = await fight(3);
  // Ids count from 1 and the list from 0, so rebel 3 is at index 2. The hpRate of an unhurt rebel
  // is 10,000.
  const wounded = first.info.rebels[2]?.hpRate ?? 0;
  expect(first.info.challengesUsed).toBe(1);
  expect(first.rewards).toEqual([{ itemId: MERIT, count: 40 }]);
  expect(wounded).toBeLessThan(10_000);

  // Leaves the first rebel with next to nothing, so that the coming fight surely brings it down.
  // Were there no rebels, the value would go into a throwaway object and the checks below would
  // fail.
  Object.assign(guild().rebels?.[0] ?? {}, { left: 0.0001 });
  const last = await fight(1);
  expect(last.info).toMatchObject({ challengesUsed: 2, rebelCountA: 1, rebelCountB: 1 });
  // The first is down, the second untouched, and the third still has the wounds of the fight
  // before.
  expect(last.info.rebels.map(({ hpRate }) => hpRate)).toEqual([0, 10_000, wounded]);
  expect(last.rewards.length).toBeGreaterThan(2);
  const again = { type: Union_Mijing, id: 1, bossFlag: 0, autoFlag: 0 };
  expect(await client.refusal(ID.CS_BATTLE_CAMPAIGN, again)).toBe(STILL_AWAY);
  // Twenty minutes in milliseconds, after which the fallen rebel is back.
  server.world.state.clock.ahead += 20 * 60_000;
  // Residents may have been at it at once, and what they did has been told, too.
  await vi.waitFor(async () => {
    await client.send(ID.CS_REQUEST_REBEL_INFO, {});
    expect((await client.next(ID.SC_RECEIVE_REBEL_INFO)).rebels[0]?.hpRate).toBeGreaterThan(8000);
  }, 10_000);
  // With 50 beaten in all, the two counts can be told apart: rebelCountB follows this number,
  // while rebelCountA stays below it. It may be more than 50, as others can beat rebels meanwhile.
  Object.assign(guild().beaten ?? {}, { ever: 50 });
  await client.send(ID.CS_REQUEST_REBEL_INFO, {});
  const { rebelCountA, rebelCountB } = await client.next(ID.SC_RECEIVE_REBEL_INFO);
  expect([rebelCountA < 50, rebelCountB >= 50]).toEqual([true, true]);
});

// ---- what the player sees

test('any number of gifts above none can be typed, and the steps end with what is left today', () => {
  const game = startPlay({ role: { resource1001: 1000 } });
  // Six of ten are given, so four are left. The 1000 jade would pay for fifty gifts at 20 each, so
  // the day sets the limit here and not the purse.
  game.reply(ID.SC_RECEIVE_DONATE_INFO, { donationsToday: 6 });
  const gift = { id: 2, name: '', color: 0, cost: [JADE, 20], exp: 0, merit: 0 } as const;
  const { countGrp, donateBtn } = game.open('UNION_BUILD_ALERT_VIEW', gift);
  game.tap(countGrp.minusBtn);
  expect(countGrp.countInput.text).toBe('1');
  countGrp.countInput.type('4');
  game.tap(countGrp.plusBtn);
  expect([countGrp.countInput.text, game.tips()]).toEqual(['4', ['已达今日捐献上限']]);
  countGrp.countInput.type('0');
  game.tap(donateBtn);
  expect(game.sent(ID.CS_DONATE_TO_UNION)).toEqual([]);
  // Letters are dropped and 12 goes out, though four are left: the buttons stop at the limit of
  // the day, but a typed number is left to the server to judge.
  countGrp.countInput.type('12abc');
  game.tap(donateBtn);
  expect(game.sent(ID.CS_DONATE_TO_UNION)).toEqual([{ id: 2, num: 12 }]);
});

test('the guild calls as long as there is something to do', () => {
  const game = startPlay({ role: { unionId: 3 } });
  const tell = (ownPosition: number, personalUnionCurrency: number) =>
    game.reply(ID.SC_RECEIVE_UNION_INFO, {
      ownPosition,
      personalUnionCurrency,
      union: blank(unionRecord, { id: 3, level: 1 }),
    });
  // Gifts and fights are used up for today, so the skills alone can light the red dot in the next
  // two checks.
  game.reply(ID.SC_RECEIVE_DONATE_INFO, { donationsToday: 10 });
  const fights = { rebelCountA: 0, rebelCountB: 0, rebels: [] };
  game.reply(ID.SC_RECEIVE_REBEL_INFO, { challengesUsed: 3, ...fights });
  game.reply(ID.SC_RECEIVE_SKILL_INFO, { skillIds: [300, 100, 400, 200] });
  // A price that takes all is no reason to call.
  tell(4, 60);
  expect(union().hasRedDot()).toBe(false);
  tell(4, 61);
  expect(union().hasRedDot()).toBe(true);
  // No merit for skills any more, but one of the three fights is open again, and that is enough.
  tell(4, 0);
  game.reply(ID.SC_RECEIVE_REBEL_INFO, { challengesUsed: 2, ...fights });
  expect(union().hasRedDot()).toBe(true);
});

test('rebels stand by their ranks, and the fight bears the name of the one who was chosen', () => {
  const game = startPlay({ role: { unionId: 3 } });
  const rebels = [1, 2, 3].map(rebelId => ({ rebelId, killTime: 0, hpRate: 50 }));
  const counts = { challengesUsed: 0, rebelCountA: 0, rebelCountB: 0 };
  // Opened before the rebels are known, so the view has to fill itself when the reply comes.
  const { challengeBtn, healthBar, tabsGrp } = game.open('UNION_REBEL_VIEW');
  game.reply(ID.SC_RECEIVE_REBEL_INFO, { ...counts, rebels });
  const { tabGrp1, tabGrp2, tabGrp3 } = tabsGrp;
  expect([tabGrp1, tabGrp2, tabGrp3].map(({ kindLbl }) => kindLbl.text)).toEqual([
    '魁首',
    '大头目',
    '小头目',
  ]);
  // Half a per cent.
  expect(healthBar.labelFunction?.(0, 0)).toBe('1%');
  game.tap(tabGrp2);
  game.tap(challengeBtn);
  expect(game.sent(ID.CS_BATTLE_CAMPAIGN)).toMatchObject([{ type: Union_Mijing, id: 2 }]);
  const name = tabGrp2.nameLbl.elements.map(({ text }) => text).join('');
  // The title needs nothing but the id of the target, hence the cast. It has to match the name on
  // the tab, whose text is put together from several elements.
  expect(battles[Union_Mijing]?.title?.({ targetId: 2 } as never)).toBe(name);
});

test('a skill that was learnt shows its new level', () => {
  const game = startPlay({ role: { unionId: 3 } });
  game.reply(ID.SC_RECEIVE_SKILL_INFO, { skillIds: [300, 100, 400, 200] });
  const { titleLbl2 } = game.open('UNION_SKILL_VIEW');
  // Comes while the window is open: the title has to follow the message, without a new opening.
  game.reply(ID.SC_RECEIVE_SKILL_INFO, { skillIds: [300, 101, 400, 200] });
  expect(titleLbl2.text).toContain('1级');
});

test('the hand goes on to a skill that the merit pays for, and rests when there is none', () => {
  const game = startPlay({ role: { unionId: 3 } });
  const own = (personalUnionCurrency: number) =>
    game.reply(ID.SC_RECEIVE_UNION_INFO, {
      ownPosition: 4,
      personalUnionCurrency,
      union: blank(unionRecord, { id: 3, level: 1 }),
    });
  own(61);
  game.reply(ID.SC_RECEIVE_SKILL_INFO, { skillIds: [300, 100, 400, 200] });
  const view = game.open('UNION_SKILL_VIEW');
  expect(view.findHandPart()).toBe(view.growthGrp.buttonsGrp.goBtn);
  // The merit is still 61, and one skill alone has moved on, from 100 to 105. That sends the hand
  // from the button to another cell of the bar.
  game.reply(ID.SC_RECEIVE_SKILL_INFO, { skillIds: [300, 105, 400, 200] });
  expect(view.findHandPart()).toBe(view.skillBar.cellAt(1));
  own(0);
  jumpCtrl().stayWhile(() => true);
  expect(view.findHandPart()).toBeNull();
});
