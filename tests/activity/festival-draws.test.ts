/** Draws of festivals bring whom the player has chosen, and the wheel what was put on it. */
import { afterEach, expect, test, vi } from 'vitest';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { CommonConst } from '#data/const/CommonConst';
import { GREAT_BREAK_STONE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { TreasureMJItem } from '#game/view/activities/holiday/dig/TreasureMJItem';
import type { HolidayEliteRecruit } from '#game/view/activities/holiday/recruit/HolidayEliteRecruit';
import type { HolidayTurnSelfChoose } from '#game/view/activities/holiday/wheels/HolidayTurnSelfChoose';
import type { HolidayTurnSelfChoose2 } from '#game/view/activities/holiday/wheels/HolidayTurnSelfChoose2';
import { windows } from '#game/view/activities/holiday/windows';
import { asReceived } from '#rules/gains/journeyGains';
import type { RateGroup } from '#rules/prices/rateGroups';
import { type PlayOptions, startPlay } from '#tests/bench/play';
import { serveVeteran } from '#tests/server/serveVeteran';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { readRow } from '../../server/world/TableRows.ts';

/**
 * Tests the draws from both ends. The first three tests send requests to a running server for one
 * player and read its answers; they share that player's goods and counts and the server's clock,
 * so what one test does stays for the next. The others open windows in a game that gets its
 * replies from the test, mostly through openTab, and look at what is shown and what is sent.
 * Chance is pinned where a test needs the worst of luck.
 */
const ID = ServerConst.MESSAGE_ID;
const [ELITE, WHEEL, FORTUNE] = [27_007, 27_008, 27_108];
const HERO = 55_006;
const JADE = 1001;

const { server, player } = await serveVeteran();
/**
 * Turns goods from a table into what this player really gets at his stage of the campaign, so that
 * they can be compared with what the server hands out.
 */
const received = (goods: ItemCount) => asReceived(readRow, player.state.campaign.stage, goods);
// The first two tests rely on this day for their activities; the third moves the clock to its own.
server.switches.clock({ weekday: 6, time: '12:00' });
/**
 * An error names the message it answers, so a refusal of something else does not pass for this
 * one.
 */
const refused = async (request: number) => expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(request);
/**
 * Gives the ids of the first group of goods in the order they are shown, or an empty list if there
 * is no group.
 */
const gains = async () =>
  (await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS)).groups[0]?.items.map(({ itemId }) => itemId) ?? [];

// Done here rather than in the test, so that chance comes back even if the test fails halfway.
afterEach(() => {
  vi.restoreAllMocks();
});

test('the chosen hero is sure to come with the sixtieth draw, and boxes open on the way', async () => {
  // As unlucky as one can be.
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  const choose = (upId: number) => player.send(ID.CS_ELITE_RECRUIT_CHANGE, { actId: ELITE, upId });
  await choose(55_021);
  await refused(ID.CS_ELITE_RECRUIT_CHANGE);
  await choose(HERO);
  await player.next(ID.SC_ELITE_RECRUIT_DATA);
  const found: number[] = [];
  const promised: number[] = [];
  for (let draws = 0; draws < 6; draws++) {
    await player.send(ID.CS_ELITE_RECRUIT_DRAW, { actId: ELITE, drawType: 2 });
    // Tells how many draws are left after these ten, before the goods themselves are read.
    promised.push((await player.next(ID.SC_ELITE_RECRUIT_DATA)).headlineCount);
    found.push((await gains()).filter(item => item === HERO).length);
  }
  expect(found).toEqual([0, 0, 0, 0, 0, 1]);
  // Each draw of ten takes 10 off the sixty. The last one reaches 0, brings the hero, and the
  // count starts again at 60.
  expect(promised).toEqual([50, 40, 30, 20, 10, 60]);
  // The id of a box is made from the activity and its place: 27_007 * 100 + 1 is 2_700_701.
  const claim = (...boxes: number[]) =>
    player.send(ID.CS_ELITE_RECRUIT_REWARD, { actId: ELITE, ids: boxes.map(box => ELITE * 100 + box) });
  await claim(1, 2, 3);
  await gains();
  // Box 1 has been taken already, and box 4 is not to be had after sixty draws.
  for (const boxes of [[1], [4]]) {
    await claim(...boxes);
    await refused(ID.CS_ELITE_RECRUIT_REWARD);
  }
});

test('the wheel holds what was chosen, and twenty turns bring something great besides', async () => {
  const select = (...options: number[]) =>
    player.send(ID.CS_SELF_CHOOSE_TURN_SELECT, { act_id: WHEEL, select_data: options });
  // One choice too few, an option 3 where a tier has two, and an option 0.
  for (const wrong of [
    [1, 1],
    [1, 1, 3],
    [0, 1, 1],
  ]) {
    await select(...wrong);
    await refused(ID.CS_SELF_CHOOSE_TURN_SELECT);
  }
  await select(2, 2, 2);
  const spin = (type: number) => player.send(ID.CS_SELF_CHOOSE_TURN_DRAW, { act_id: WHEEL, type });
  await spin(1);
  await gains();
  // The single spin of type 1 is granted once; the same request again is refused.
  await spin(1);
  await refused(ID.CS_SELF_CHOOSE_TURN_DRAW);
  // Each tier has two rows, one for each option. The second option of tiers 1, 2 and 3 is
  // therefore row 2, 4 and 6 after WHEEL * 100.
  const onWheel = [1, 2, 3].flatMap(
    tier =>
      readRow('OPTIONAL_TURN_TABLE', WHEEL * 100 + 2 * tier)?.rewards.map(
        ([item, count]) => received([item, count])[0],
      ) ?? [],
  );
  const [featured] = readRow('TREASURE_PARAM_FIG', WHEEL)?.featured ?? [];
  await spin(3);
  const first = await gains();
  await spin(3);
  const second = await gains();
  // The first spin and two tens make 21, so the twentieth turn falls into the second ten. That is
  // why it brings eleven things, with the featured one in front.
  expect([first.length, second.length, second[0]]).toEqual([10, 11, featured]);
  // The featured prize is left out of the comparison, as it comes on top of what the wheel holds.
  expect([...first, ...second.slice(1)].filter(item => !onWheel.includes(item))).toEqual([]);
});

test('spent jade turns the wheel, on which each prize is won once, until a new round is paid for', async () => {
  server.switches.clock({ weekday: 2, time: '12:00' });
  // Raises the count of spent jade directly, without buying anything or touching the bag.
  const spend = (jade: number) => {
    player.state.deeds[DEED.SPEND_JADE] = (player.state.deeds[DEED.SPEND_JADE] ?? 0) + jade;
  };
  const select = (...prizes: number[]) =>
    player.send(ID.CS_SELF_CHOOSE_TURN_SELECT2, { id: FORTUNE, itemIndexList: prizes });
  const spin = () => player.send(ID.CS_SELF_CHOOSE_TURN_DRAW2, { id: FORTUNE, type: 1 });
  // Two of the first tier, three of the second, four of the third and five of the last: 2 + 3 + 4
  // + 5 = 14.
  const fourteen = [1, 2, 5, 6, 7, 9, 10, 11, 12, 14, 15, 16, 17, 18];
  // Three of the rarest, the same twice, one too few.
  for (const wrong of [[3, ...fourteen.slice(0, 13)], [1, ...fourteen.slice(0, 13)], fourteen.slice(1)]) {
    await select(...wrong);
    await refused(ID.CS_SELF_CHOOSE_TURN_SELECT2);
  }
  await select(...fourteen);
  // The wheel is filled, but no jade has been spent for it yet, so there is no turn to make.
  await spin();
  await refused(ID.CS_SELF_CHOOSE_TURN_DRAW2);
  // Enough for the fourteen turns of this round; with the 8 * 1000 spent later it has to last for
  // the second round as well.
  spend(20 * 1000);
  const won: string[] = [];
  for (let turns = 0; turns < 14; turns++) {
    await spin();
    const { groups } = await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS);
    won.push(...(groups[0]?.items.map(({ count, itemId }) => `${itemId} ${count}`) ?? []));
  }
  // Written as item and count, in the same form as what was won. Prize 1 is row 27_108 * 100 + 1,
  // that is 2_710_801.
  const chosen = fourteen.map(index =>
    received(readRow('RECHARGE_TURN_FULI_FIG', FORTUNE * 100 + index)?.reward ?? [0, 0]).join(' '),
  );
  // Both are sorted because the order of winning is left to chance. Equal lists mean that no prize
  // came twice and none was left out.
  expect(won.sort()).toEqual(chosen.sort());
  expect(player.state.mail.all.filter(({ title }) => title === '自选转盘累计奖励')).toHaveLength(2);
  // All fourteen prizes are gone, so nothing can be turned until the reset.
  await spin();
  await refused(ID.CS_SELF_CHOOSE_TURN_DRAW2);
  // Has to come before the new choice, which fills the wheel of the next round.
  await player.send(ID.CS_SELF_CHOOSE_TURN_RESET, { id: FORTUNE });
  await select(...fourteen);
  const stones = () => player.state.bag[GREAT_BREAK_STONE] ?? 0;
  const before = stones();
  await spin();
  await gains();
  // Turns that are left as the feast ends make themselves, and open the box for all of them.
  spend(8 * 1000);
  await player.send(ID.CS_SELF_CHOOSE_TURN_RESET, { id: FORTUNE });
  await refused(ID.CS_SELF_CHOOSE_TURN_RESET);
  // The wheel holds 6 of these stones in all. If the first turn won 2 of them, 4 are still to
  // come.
  const onWheel = 6 - (stones() - before);
  // Three midnights take the clock past the end of the feast.
  for (let day = 0; day < 3; day++) server.switches.clock({ time: '00:00' });
  const letter = player.state.mail.all.find(({ title }) => title === '自选转盘奖励');
  // The rest of the wheel and one stone from the box: with 4 still on it, the letter has to bring
  // 5. A prize left unturned would show here if it held stones.
  expect(letter?.goods.find(([item]) => item === GREAT_BREAK_STONE)?.[1]).toBe(onWheel + 1);
});

/**
 * Opens the window of the holiday at the tab of one activity and returns its panel. The caller
 * names the type of the panel, which nothing checks at run time, so it has to fit the activity.
 * Options come last and replace the defaults for role, windows or features.
 */
function openTab<Panel>(
  activity: number,
  tell: (game: ReturnType<typeof startPlay>) => void,
  options: PlayOptions = {},
) {
  const role = { resource1001: 90_000 };
  const game = startPlay({ windows, role, open: [SystemConst.FEATURE_ID.ACTIVITY], ...options });
  const now = Math.floor(Date.now() / 1000);
  game.reply(ID.SC_ALL_ACT_STATUS, {
    activities: [{ actId: activity, state: 1, startTime: now - 10, endTime: now + 86_400 }],
  });
  // Comes before the window is opened, so that the panel finds the state of its activity when it
  // is built.
  tell(game);
  // The window is opened by the group of the activity, not by its id.
  const { group } = readRow('ACTIVITY_TIME_FIG', activity) ?? {};
  return { game, panel: game.open('HOLIDAY_MAIN_VIEW', group).getCurrentPanel() as Panel };
}

test('the shovel strikes once until the server has answered', () => {
  const PLACE = 28_201;
  const { game, panel } = openTab<TreasureMJItem>(
    PLACE,
    bench => bench.reply(ID.SC_TREASURE_MJ_INFO, { actId: PLACE, count: 0, stages: [], freeAt: 0 }),
    { delay: 200 },
  );
  game.doubleTap(panel.drawGrp.oneGrp.drawBtn, 500);
  game.wait(1000);
  // Two taps on the button, and yet a single message.
  expect(game.sent(ID.CS_TREASURE_MJ_LOTTERY)).toEqual([{ act_id: PLACE, type: 3 }]);
  game.tap(panel.drawGrp.tenGrp.drawBtn);
  game.wait(1000);
  // The earlier strike does not block the shovel for good: the other button sends the second
  // message.
  expect(game.sent(ID.CS_TREASURE_MJ_LOTTERY)).toHaveLength(2);
});

test('a hero is chosen before the choice is sent, and stands in the middle then', () => {
  const state = { actId: ELITE, headlineCount: 10, freeDraws: 1, drawCount: 12, claimedIds: [] };
  const { game, panel } = openTab<HolidayEliteRecruit>(ELITE, bench =>
    bench.reply(ID.SC_ELITE_RECRUIT_DATA, { ...state, upId: 0 }),
  );
  game.tap(panel.drawGrp.oneGrp.drawBtn);
  // A draw needs no chosen hero, as upId is still 0 here.
  expect(game.sent(ID.CS_ELITE_RECRUIT_DRAW)).toEqual([{ actId: ELITE, drawType: 3 }]);
  game.tap(panel.chooseBtn);
  const pick = GameGlobal.viewer.getView('ELITE_RECRUIT_CHANGE_VIEW');
  if (!pick) throw new Error('Nobody to choose from');
  game.frames();
  // Nobody has been picked yet, so this brings a tip and sends nothing.
  game.tap(pick.confirmBtn);
  expect(game.tips()).toHaveLength(1);
  const cell = pick.heroList.cellAt(1);
  if (cell) game.tap(cell);
  game.tap(pick.confirmBtn);
  // One message in all: the confirmation without a pick left none behind.
  expect(game.sent(ID.CS_ELITE_RECRUIT_CHANGE)).toEqual([{ actId: ELITE, upId: HERO }]);
  game.reply(ID.SC_ELITE_RECRUIT_DATA, { ...state, upId: HERO });
  expect(panel.threeGrp.firstGrp.nameLbl.text).toBe('红绫');
});

test('the pointer runs to what was won before the rewards are told', () => {
  const state = { activityId: WHEEL, selectedOptions: [1, 1, 1], progress: 0, featuredItemId: 0 };
  const { game, panel } = openTab<HolidayTurnSelfChoose>(WHEEL, bench =>
    bench.reply(ID.SC_SELF_CHOOSE_TURN_INFO, { ...state, freeSpins: 1 }),
  );
  game.tap(panel.drawGrp.oneGrp.drawBtn);
  expect(game.sent(ID.CS_SELF_CHOOSE_TURN_DRAW)).toEqual([{ act_id: WHEEL, type: 1 }]);
  // The turn is already used up in the state while the pointer has yet to run, so the panel must
  // not take this reply for the end of it.
  game.reply(ID.SC_SELF_CHOOSE_TURN_INFO, { ...state, freeSpins: 0 });
  game.reply(ID.SC_BAG_SHOW_GETTED_ITEMS, {
    reason: 521,
    groups: [{ order: 0, items: [{ itemId: JADE, count: 100, isExtra: false }] }],
  });
  game.wait(3000);
  // After 3 seconds the choice is still locked, and the rewards are held back though they have
  // arrived.
  expect([panel.chooseBtn.enabled, GameGlobal.viewer.getView('GET_REWARDS')]).toEqual([false, undefined]);
  // By now 4.2 seconds have passed. Ten prizes stand 36 degrees apart and the first is at 0, so
  // the fourth is at 3 * 36 = 108.
  game.wait(1200);
  // It is the fourth of ten prizes.
  expect(panel.wheelGrp.pointerImg.rotation % 360).toBeCloseTo(108);
  expect(panel.chooseBtn.enabled).toBe(true);
});

test('no tier of the wheel gives more than its share', () => {
  const places = Array.from({ length: 14 }, () => 0);
  const { game, panel } = openTab<HolidayTurnSelfChoose2>(FORTUNE, bench =>
    bench.reply(ID.SC_SELF_CHOOSE_TURN_INFO2, {
      id: FORTUNE,
      state: 1,
      spinsLeft: 1,
      options: places,
      results: places,
      spinCount: 0,
    }),
  );
  game.tap(panel.wheelGrp.chooseBtn);
  const pick = GameGlobal.viewer.getView('WEAL_SELF_CHOOSE_POP_VIEW');
  if (!pick) throw new Error('Nothing to choose from');
  game.frames();
  const tier = pick.tierScroller.tierList.cellAt(0) as unknown as Skin<'WealTierSkin'>;
  // Places count from 0 and choices from 1. Place 3 and place 0 give choices 4 and 1, and place 1
  // is one too many. The second tap on place 0 takes choice 1 back, so place 1 can be chosen after
  // all, which leaves 2 and 4.
  for (const place of [3, 0, 1, 0, 1]) {
    const cell = tier.itemList.cellAt(place);
    if (cell) game.tap(cell);
  }
  // The third was refused, and the first one made room for it.
  expect([game.tips().length, activities().selectedChoices]).toEqual([1, [2, 4]]);
  // Two choices do not fill the fourteen places, so confirming sends nothing to the server.
  game.tap(pick.confirmBtn);
  expect(game.sent(ID.CS_SELF_CHOOSE_TURN_SELECT2)).toEqual([]);
});

test('the wheel of fourteen prizes is soon done', () => {
  const places = Array.from({ length: 14 }, (_, i) => i + 1);
  const state = { id: FORTUNE, state: 2, options: places, spinCount: 0 };
  const { game, panel } = openTab<HolidayTurnSelfChoose2>(FORTUNE, bench =>
    bench.reply(ID.SC_SELF_CHOOSE_TURN_INFO2, { ...state, spinsLeft: 2, results: places.map(() => 0) }),
  );
  // The goods told below have to be those of prize 14, which is also the place marked as won.
  const [itemId = 0, count = 0] = readRow('RECHARGE_TURN_FULI_FIG', FORTUNE * 100 + 14)?.reward ?? [];
  game.tap(panel.wheelGrp.spinBtn);
  // A 2 marks a place whose prize has been won; the others stay at 0.
  game.reply(ID.SC_SELF_CHOOSE_TURN_INFO2, {
    ...state,
    spinsLeft: 1,
    results: places.map(place => (place === 14 ? 2 : 0)),
  });
  game.reply(ID.SC_BAG_SHOW_GETTED_ITEMS, {
    reason: CommonConst.ITEM_SOURCE.SOURCE_OPTIONAL,
    groups: [{ order: 0, items: [{ itemId, count, isExtra: false }] }],
  });
  // The rewards have to appear between 1.3 and 2.3 seconds after the replies.
  game.wait(1300);
  expect(GameGlobal.viewer.getView('GET_REWARDS')).toBeUndefined();
  game.wait(1000);
  expect(GameGlobal.viewer.getView('GET_REWARDS')).toBeDefined();
});

test('the wheel that players fill tells its odds, before the choice and of what is left', () => {
  const odds = () => activities().oddsOfWheel(FORTUNE);
  const game = startPlay();
  // The state follows from the first option: 1 while nothing is chosen, 2 once the wheel is
  // filled.
  const tell = (options: number[], results: number[]) =>
    game.reply(ID.SC_SELF_CHOOSE_TURN_INFO2, {
      id: FORTUNE,
      state: options[0] ? 2 : 1,
      spinsLeft: 1,
      options,
      results,
      spinCount: 0,
    });
  const none = Array.from({ length: 14 }, () => 0);
  tell(none, none);
  // The shares stand as 1 to 6 to 16 to 40, which makes 63 in all: 1 / 63 is 1.59 percent, and 40
  // / 63 is 63.49.
  expect(odds().map(({ rate }) => rate)).toEqual([1.59, 9.52, 25.4, 63.49]);
  tell([1, 2, 5, 6, 7, 9, 10, 11, 12, 14, 15, 16, 17, 18], [2, ...none.slice(1)]);
  // One of the two rarest is gone, and half of that tier's share with it. That leaves 62.5 in all:
  // 0.5 / 62.5 is 0.8 percent, and 40 / 62.5 is 64. The lengths count the prizes that can still be
  // won, 13 together.
  expect(odds().map(({ rate, reward }) => [rate, reward.length])).toEqual([
    [0.8, 1],
    [9.6, 3],
    [25.6, 4],
    [64, 5],
  ]);
});

test('the chances of what lies on the wheel can be seen', () => {
  const { game, panel } = openTab<HolidayTurnSelfChoose>(WHEEL, bench =>
    bench.reply(ID.SC_SELF_CHOOSE_TURN_INFO, {
      activityId: WHEEL,
      selectedOptions: [1, 1, 1],
      progress: 0,
      featuredItemId: 0,
      freeSpins: 0,
    }),
  );
  game.tap(panel.rateBtn);
  // If the window did not open, the list is empty and the sum 0, so the test fails rather than
  // passes unseen.
  const rates = (GameGlobal.viewer.getView('RATE_INFO_VIEW')?.rateScroller.rateList.items ??
    []) as RateGroup[];
  // Compared exactly, so the rounded rates of the groups have to add up to 100 with nothing lost.
  expect(rates.reduce((sum, { rate }) => sum + rate, 0)).toBe(100);
});
