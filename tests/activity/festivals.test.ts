/** What festivals give for coming, recharging and spending, and that nothing of it is lost. */
import { expect, test, vi } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { activities, battles, carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { ItemCount } from '#data/tables/Tables';
import type { Button } from '#engine';
import type { ActivityConfig } from '#game/model/activity/OpenActivityState';
import type { ActivityListPanel } from '#game/view/activities/ActivityListPanel';
import { panelFor } from '#game/view/activities/holiday/panels';
import type { HolidayRechargeRebate } from '#game/view/activities/holiday/rewards/HolidayRechargeRebate';
import { HolidayRechargeSevenDayItem } from '#game/view/activities/holiday/rewards/HolidayRechargeSevenDayItem';
import { windows } from '#game/view/activities/holiday/windows';
import { panels as offers } from '#game/view/activities/limitGift/panels';
import { startPlay } from '#tests/bench/play';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { readRow, readTable } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const { UNLOCK_RULE } = ActivityConst;
const [JADE, COIN] = [1001, 1002];
const [FAIR_LOGIN, FAIR_SPENDING, FEAST_REBATE, FEAST_RANK] = [27_001, 27_004, 27_102, 27_103];
const [TUESDAY, WEDNESDAY, THURSDAY, FRIDAY, SUNDAY] = [2, 3, 4, 5, 7];
const NOON = '12:00';

/**
 * One server and one player serve all tests down to the one about earnings. They run in order on a
 * common clock, so each sets the weekday it needs first.
 */
const { server, player } = await serveVeteran();
// Whatever day it is today, no festival is half over, and none has ended yet.
server.switches.clock({ weekday: TUESDAY, time: NOON });
// Letters the veteran already has would otherwise mix with those the festivals send.
player.state.mail.all = [];
const jade = () => player.state.bag[JADE] ?? 0;
/** What has come by mail, each item on one heap. */
const mailedBy = (activity: string) =>
  player.state.mail.all.filter(({ title }) => title === `${activity}奖励`).map(({ goods }) => heaps(goods));
/**
 * Adds up the counts per item, so that rewards compare equal whatever their order or split: [1001,
 * 10] and [1001, 5] become 15 of item 1001. As a declaration it is hoisted and can be used by the
 * function above it.
 */
function heaps(goods: readonly ItemCount[]): Record<number, number> {
  const sums: Record<number, number> = {};
  for (const [item, count] of goods) sums[item] = (sums[item] ?? 0) + count;
  return sums;
}
const refused = async (request: number) => expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(request);

test('each day at the fair brings a gift once, and those that were left come by mail', async () => {
  // Friday is the first day of the fair, so only the gift of day 1 can be taken yet.
  server.switches.clock({ weekday: FRIDAY, time: NOON });
  const claim = (...days: number[]) =>
    player.send(ID.CS_GET_SEVEN_LOGIN_REWARD_INFO, {
      actId: FAIR_LOGIN,
      ids: days.map(day => FAIR_LOGIN * 100 + day),
    });
  await claim(1);
  await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS);
  // In turn: a day already taken, a day still to come, both in one request, and no day at all.
  // Each is refused as a whole.
  for (const days of [[1], [2], [1, 2], []]) {
    await claim(...days);
    await refused(ID.CS_GET_SEVEN_LOGIN_REWARD_INFO);
  }
  // The Tuesday after that Sunday lies behind the fair, which runs for four days from Friday to
  // Monday. Ending it is what sends the letters.
  server.switches.clock({ weekday: SUNDAY, time: NOON });
  server.switches.clock({ weekday: TUESDAY, time: NOON });
  // Day 1 was claimed above and must be missing from the letter; days 2 to 4 are added up into one
  // heap per item.
  const gifts = [2, 3, 4].flatMap(day => readRow('LOGIN_REWARD_FIG', FAIR_LOGIN * 100 + day)?.rewards ?? []);
  expect(mailedBy('灯会登录')).toContainEqual(heaps(gifts));
});

test('only jade that is spent during the fair counts', async () => {
  server.switches.clock({ weekday: FRIDAY, time: NOON });
  // Two journeys are free.
  for (let journeys = 0; journeys < 3; journeys++) await player.send(ID.CS_GET_QUICK_GUAJI_REWARD, {});
  // Other activities may count it as well.
  let { state } = await player.next(ID.SC_CONSUMPTION_UPDATE_VO);
  // Updates of other activities are skipped until that of the fair comes.
  while (state.actId !== FAIR_SPENDING) ({ state } = await player.next(ID.SC_CONSUMPTION_UPDATE_VO));
  // The third journey costs 50 jade, and exactly that is counted: what the player spent before the
  // fair does not appear.
  expect(state).toEqual({ actId: FAIR_SPENDING, spent: 50, claimed: [] });
  await player.send(ID.CS_GET_CONSUMPTION_REWARD, {
    act_Id: FAIR_SPENDING,
    cfg_Ids: [FAIR_SPENDING * 100 + 1],
  });
  // After 50 jade even the first reward is still out of reach.
  await refused(ID.CS_GET_CONSUMPTION_REWARD);
});

test('a rebate grows with its rate, also for what was recharged before', async () => {
  server.switches.clock({ weekday: TUESDAY, time: NOON });
  // The amount asked for is far beyond what is due. The gains below show that the server pays by
  // its own reckoning and not by this number.
  const claim = () =>
    player.send(ID.CS_RECAHRGE_REBATE_DRAW, { act_id: FEAST_REBATE, rebate_num: 1_000_000 });
  // Nothing has been recharged during this feast yet, so there is nothing to draw.
  await claim();
  await refused(ID.CS_RECAHRGE_REBATE_DRAW);
  const gains: number[] = [];
  // 30 yuan at 10 %, then 128 in all at 15 %.
  for (const product of [2, 3, 2]) {
    await payFor(server, player, product);
    // The second payment is not followed by a claim. Its rebate has to come with the next one,
    // which shows that nothing is lost by waiting.
    if (product === 3) continue;
    // Measured after the payment, so that the jade bought with it does not count as rebate.
    const before = jade();
    await claim();
    // What was due is drawn in full by the first claim, so another one finds nothing, whatever
    // amount it names.
    await player.send(ID.CS_RECAHRGE_REBATE_DRAW, { act_id: FEAST_REBATE, rebate_num: 0 });
    await refused(ID.CS_RECAHRGE_REBATE_DRAW);
    gains.push(jade() - before);
  }
  // The second gain is the difference between what the whole sum earns and what was already drawn:
  // 192 less 45 makes 147.
  expect(gains).toEqual([45, 192 - 45]);
});

test('who recharges most is paid when the feast is over', async () => {
  server.switches.clock({ weekday: WEDNESDAY, time: NOON });
  for (let payments = 0; payments < 3; payments++) await payFor(server, player, 7);
  await player.send(ID.CS_RECHARGE_RANK_REQUEST, { actId: FEAST_RANK });
  // By Friday the feast is over and its ranking is settled.
  server.switches.clock({ weekday: FRIDAY, time: NOON });
  const best = readRow('RECH_RANK_FIG', FEAST_RANK * 100 + 1);
  // Comparing the whole list demands exactly one letter, which holds the ordinary and the extra
  // rewards of the first place together.
  expect(mailedBy('充值排行')).toEqual([heaps([...(best?.rewards ?? []), ...(best?.extraRewards ?? [])])]);
  await player.send(ID.CS_RECHARGE_RANK_REQUEST, { actId: FEAST_RANK });
  await refused(ID.CS_RECHARGE_RANK_REQUEST);
});

// Earnings that pile up must be reckoned by when they arose. If the rate at the moment of taking
// counted, the span across the end of the feast would come out like a usual one.
test('heroes earn twice as much while the feast lasts, whenever that is taken', async () => {
  // The first claim clears what has piled up until the start, so the second brings the coins of
  // the span alone. All three spans last four hours and can be compared directly.
  const earned = async (from: [weekday: number, time: string], to: [weekday: number, time: string]) => {
    server.switches.clock({ weekday: from[0], time: from[1] });
    await player.gains(ID.CS_GET_GUAJI_REWARD, {});
    server.switches.clock({ weekday: to[0], time: to[1] });
    const gains = await player.gains(ID.CS_GET_GUAJI_REWARD, {});
    return gains.find(([item]) => item === COIN)?.[1] ?? 0;
  };
  const feast = await earned([WEDNESDAY, '04:00'], [WEDNESDAY, '08:00']);
  // Two hours fall into the feast and two come after it, so the base is the mean of 200 and 100,
  // which is 150.
  const acrossItsEnd = await earned([THURSDAY, '22:00'], [FRIDAY, '02:00']);
  const usual = await earned([FRIDAY, '04:00'], [FRIDAY, '08:00']);
  const { clock, features } = server.world;
  // The bonus of the cards is added to the percentage and not multiplied with it. With a bonus of
  // 20 the feast would bring 220 against 120, about 1.83 times as much and not twice.
  const cards = features.earnings(server.world.findRole(player.state.id), clock.now);
  // Two digits leave room for the rounding to whole coins.
  expect(feast / usual).toBeCloseTo((200 + cards) / (100 + cards), 2);
  expect(acrossItsEnd / usual).toBeCloseTo((150 + cards) / (100 + cards), 2);
});

// The numbers are how many days ago the festival began and how many popups are expected.
test.each([
  ['begins today makes itself known', 0, 1],
  ['began yesterday is no news', 1, 0],
])('a festival that %s', (_, daysAgo, popups) => {
  const game = startPlay({ windows, open: [SystemConst.FEATURE_ID.ACTIVITY] });
  const now = Math.floor(Date.now() / 1000);
  const running = { state: 1, startTime: now - 10 - daysAgo * 86_400, endTime: now + 86_400 };
  game.reply(ID.SC_ALL_ACT_STATUS, { activities: [{ actId: FAIR_LOGIN, ...running }] });
  Object.assign(battles(), { idleInfo: { receivedAt: 1 } });
  const told: unknown[] = [];
  GameGlobal.messager.addListener(MessageConst.AUTO_POPUP_FUNC, popup => told.push(popup), told);
  activities().showLoginPopups();
  expect(told).toHaveLength(popups);
});

// An offer appears when its mark is reached exactly, not whenever it is exceeded. For stages the
// current one is that after the last one won: winning stage 20 makes it 21, while 22 means that
// stage 20 was won earlier.
test.each([
  ['comes to its level', UNLOCK_RULE.HERO_LEVEL, 10, 10, true],
  ['was beyond its level', UNLOCK_RULE.HERO_LEVEL, 10, 11, false],
  ['wins its stage', UNLOCK_RULE.PASS_LEVEL, 20, 21, true],
  ['has won its stage before', UNLOCK_RULE.PASS_LEVEL, 20, 22, false],
])('an offer makes itself known once, to whoever %s', (_, rule, value, reached, isKnown) => {
  startPlay({ windows, role: { level: reached } });
  carbon().getCurrentStageId = () => reached;
  const tips = { 1: { id: 1, activity: FAIR_LOGIN, mode: rule, level: value } };
  // Whatever table is asked for, this single offer comes back, so the test does not depend on the
  // real rows.
  vi.spyOn(ConfigUtil, 'getTable').mockReturnValue(tips as never);
  const reach = () => activities().firePopupOnProgress(rule, value);
  // Reaching the same mark a second time stays silent in all four cases.
  expect([reach(), reach()]).toEqual([isKnown, false]);
});

test('what has begun makes itself known and leads to its tab, also from the other festival', () => {
  const game = startPlay({ windows, open: [SystemConst.FEATURE_ID.ACTIVITY] });
  const now = Math.floor(Date.now() / 1000);
  const running = { state: 1, startTime: now - 10, endTime: now + 86_400 };
  const activities = [FAIR_SPENDING, FAIR_LOGIN, FEAST_REBATE].map(actId => ({ actId, ...running }));
  game.reply(ID.SC_ALL_ACT_STATUS, { activities });
  // The window opens on the feast, while the activity of the tip belongs to the fair. The tap
  // below has to switch the same window to the other festival.
  const hub = game.open('HOLIDAY_MAIN_VIEW', ActivityConst.GROUP.COMBINED_ACTIVITY);
  expect(hub.titleLbl.text).toBe('盛会');
  game.tap(game.open('HOLIDAY_TIPS_VIEW', FAIR_LOGIN).goBtn);
  expect(GameGlobal.viewer.getView('HOLIDAY_TIPS_VIEW')).toBeUndefined();
  expect(hub.titleLbl.text).toBe('灯会');
  // The tab is that of the login gifts, though the spending activity stands before it in the
  // reply: the tip chooses the tab, not the order.
  expect(GameGlobal.viewer.getView('HOLIDAY_MAIN_VIEW')?.getCurrentKind()).toBe(
    ActivityConst.KIND.SEVEN_LOGIN_TYPE,
  );
});

test('a festival that ends while it is open says so for each of its parts, and goes with its button when the player has read it', () => {
  const game = startPlay({ windows, open: [SystemConst.FEATURE_ID.ACTIVITY] });
  carbon().hasAnyDungeonNotice = () => true;
  const now = Math.floor(Date.now() / 1000);
  // The first part ends after 70 seconds and the last after 170, so the waits of 72 and then 100
  // seconds pass one end each.
  const [first, last] = [FAIR_LOGIN, FAIR_SPENDING].map((actId, i) => ({
    ...{ actId, state: 1, startTime: now - 10, endTime: now + 70 + 100 * i },
  }));
  game.reply(ID.SC_ALL_ACT_STATUS, { activities: [first, last] as never });
  const button =
    GameGlobal.viewer.getView('BATTLE_UI')?.activityButtonLayer.upperGrp.rowFrame.rowGrp.holidayBtn;
  const fair = game.open('HOLIDAY_MAIN_VIEW');
  game.wait(72_000);
  expect(fair.tabScroller.tabBar.items).toMatchObject([{ key: FAIR_SPENDING }]);
  // What stands in its place now may sell something: the player reads first why it is there.
  const notice = GameGlobal.viewer.getView('ALERT_UI');
  // One part is still running, so the button stays while the notice is shown.
  expect([button?.visible, notice?.contentLab.text]).toEqual([true, '活动已结束']);
  game.tap(notice?.confirmBtn as Button);
  // Confirming the first notice leaves the window open for the part that remains.
  expect(fair.stage).toBe(game.stage);
  game.wait(100_000);
  const alert = GameGlobal.viewer.getView('ALERT_UI');
  // With the last part over the button is gone at once, but the window waits until the notice has
  // been confirmed.
  expect([alert?.contentLab.text, button?.visible, fair.stage]).toEqual(['活动已结束', false, game.stage]);
  game.tap(alert?.confirmBtn as Button);
  expect(fair.stage).toBeNull();
});

test.each([
  ['the festival', 'HOLIDAY_MAIN_VIEW', false],
  ['another window', 'HOLIDAY_TIPS_VIEW', true],
] as const)('the end of a festival pushes aside a question of %s', (_, asker, isAskedAgain) => {
  const game = startPlay({ windows, open: [SystemConst.FEATURE_ID.ACTIVITY] });
  const now = Math.floor(Date.now() / 1000);
  const fair = { actId: FAIR_LOGIN, state: 1, startTime: now - 10, endTime: now + 70 };
  game.reply(ID.SC_ALL_ACT_STATUS, { activities: [fair] });
  const { viewer } = GameGlobal;
  game.open('HOLIDAY_MAIN_VIEW');
  if (asker === 'HOLIDAY_TIPS_VIEW') game.open(asker, FAIR_LOGIN);
  let answers = 0;
  // Counts how often the question is confirmed, which tells an answer apart from a question that
  // merely went away.
  viewer.open('ALERT_UI', '购买？', () => answers++);
  game.wait(72_000);
  expect(viewer.getView('ALERT_UI')?.contentLab.text).toBe('活动已结束');
  game.tap(viewer.getView('ALERT_UI')?.confirmBtn as Button);
  const question = viewer.getView('ALERT_UI');
  // Confirming the notice must not count as a yes to the purchase behind it, so no answer is
  // recorded yet. The question of the tip comes back, while that of the festival goes for good.
  expect([question?.contentLab.text, answers]).toEqual([isAskedAgain ? '购买？' : undefined, 0]);
  if (question) game.tap(question.confirmBtn);
  // The question that returned still has its callback and is answered once; the other one never
  // is.
  expect([viewer.getView('ALERT_UI'), answers]).toEqual([undefined, Number(isAskedAgain)]);
});

test('a festival has a tab for each of its activities; what waits has a dot and is claimed at once', () => {
  const game = startPlay({ windows, open: [SystemConst.FEATURE_ID.ACTIVITY] });
  const now = Math.floor(Date.now() / 1000);
  const running = { state: 1, startTime: now - 10, endTime: now + 86_400 };
  game.reply(ID.SC_ALL_ACT_STATUS, {
    activities: [FAIR_LOGIN, FAIR_SPENDING, FEAST_REBATE].map(actId => ({ actId, ...running })),
  });
  // Three days have come and day 2 is taken, so claiming all at once must ask for days 1 and 3 and
  // leave out day 2.
  game.reply(ID.SC_SEVEN_LOGIN_REWARD_INFO, {
    actId: FAIR_LOGIN,
    loginDays: 3,
    claimed: [FAIR_LOGIN * 100 + 2],
  });
  const fair = game.open('HOLIDAY_MAIN_VIEW');
  // The rebate is running as well but belongs to the other festival, so it has no tab here.
  expect(fair.tabScroller.tabBar.items).toMatchObject([{ key: FAIR_LOGIN }, { key: FAIR_SPENDING }]);
  const panel = fair.getCurrentPanel() as ActivityListPanel<unknown>;
  game.tap(panel.footGrp.claimAllBtn);
  expect(game.sent(ID.CS_GET_SEVEN_LOGIN_REWARD_INFO)).toEqual([
    { actId: FAIR_LOGIN, ids: [FAIR_LOGIN * 100 + 1, FAIR_LOGIN * 100 + 3] },
  ]);

  const feast = game.open('HOLIDAY_MAIN_VIEW', ActivityConst.GROUP.COMBINED_ACTIVITY, FEAST_REBATE);
  const rebate = feast.getCurrentPanel() as HolidayRechargeRebate;
  game.reply(ID.SC_RECHARGE_REBATE, {
    actId: FEAST_REBATE,
    rebateNum: 90,
    rebateRate: 10,
    rechargeTotal: 98,
  });
  expect(rebate.nextLbl.text).toBe('累计充值满328元，返利提升至 6%');
  game.tap(rebate.claimBtn);
  // The request carries the amount the server last told.
  expect(game.sent(ID.CS_RECAHRGE_REBATE_DRAW)).toEqual([{ act_id: FEAST_REBATE, rebate_num: 90 }]);
  game.reply(ID.SC_RECHARGE_REBATE, { actId: FEAST_REBATE, rebateNum: 0, rebateRate: 10, rechargeTotal: 98 });
  game.tap(rebate.claimBtn);
  // With no rebate left the tap sends nothing: the one message is still that of the first claim.
  // An alert appears instead.
  expect(game.sent(ID.CS_RECAHRGE_REBATE_DRAW)).toHaveLength(1);
  expect(GameGlobal.viewer.getView('ALERT_UI')).toBeDefined();
});

test('each activity of the festivals and of the limited offers has a panel', () => {
  const { COMBINED_ACTIVITY, HOLIDAY_ACTIVITY, LIMIT_ACTIVITY } = ActivityConst.GROUP;
  // Tells for each group how to find the panel of a row. The two festivals share one lookup, while
  // limited offers go by their showType, taken as 0 where a row has none.
  const hubs = new Map<number | undefined, (row: ActivityConfig) => unknown>([
    [HOLIDAY_ACTIVITY, panelFor],
    [COMBINED_ACTIVITY, panelFor],
    [LIMIT_ACTIVITY, ({ showType = 0 }) => offers[showType]],
  ]);
  const members = Object.values(readTable('ACTIVITY_TIME_FIG')).filter(({ group }) => hubs.has(group));
  // Without this check an empty selection would let the next one pass without having looked at
  // anything.
  expect(members.length).toBeGreaterThan(0);
  // Comparing the rows themselves and not their number makes a failure name the activities that
  // lack a panel.
  expect(members.filter(row => !hubs.get(row.group)?.(row))).toEqual([]);
});

test('a day of recharging leads to the shop unless it comes too late, and says what it waits for', () => {
  startPlay();
  const row = new HolidayRechargeSevenDayItem();
  const record = {
    id: 1,
    activity: 27_003,
    money: 0,
    recharge: 0,
    days: 0,
    isRech: false,
    des: '',
    canGet: false,
  };
  // All states are set on the same row one after the other, so a button or label left over from
  // the state before would show. A hidden openLbl yields false, whatever text it still holds.
  const stateOn = (nowDay: number, dayNeed: number, tooLate = false) => {
    row.data = { ...record, getted: false, rewards: [], nowDay, dayNeed, tooLate };
    return [row.goBtn.visible, row.titleLbl.text.trim(), row.openLbl.visible && row.openLbl.text];
  };
  // Day 2 is announced as opening later while nowDay is 0, and counts the missing days once nowDay
  // is 1. When it is too late, the button to the shop disappears and the label gives the reason.
  expect([stateOn(0, 1), stateOn(0, 2), stateOn(1, 2), stateOn(3, 2, true)]).toEqual([
    [true, '还需充值1天', false],
    [true, '第2天开启', false],
    [true, '还需充值2天', false],
    [false, '还需充值2天', '剩余天数不足'],
  ]);
});
