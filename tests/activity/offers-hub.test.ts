/** The hub of limited offers: what its panels ask the server, and when they show what came of it. */
import { expect, test, vi } from 'vitest';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Component, List } from '#engine';
import type { ActivityListPanel } from '#game/view/activities/ActivityListPanel';
import type { HolidayTurnRechargeItem } from '#game/view/activities/holiday/wheels/HolidayTurnRechargeItem';
import { windows as plans } from '#game/view/activities/invest/windows';
import type { LimitLuckTurnView } from '#game/view/activities/limitGift/LimitLuckTurnView';
import type { LimitRechargeTurnView } from '#game/view/activities/limitGift/LimitRechargeTurnView';
import { windows as offers } from '#game/view/activities/limitGift/windows';
import type { RewardBoxItemRenderer } from '#game/view/common/cells/RewardBoxItemRenderer';
import type { PrizeCell } from '#game/view/common/prizes/PrizeCell';
import type { RewardRow } from '#game/view/common/rows/RewardRow';
import { startPlay } from '#tests/bench/play';

const ID = ServerConst.MESSAGE_ID;
const [TURNS, LUCK, PLAN] = [21_021, 21_024, 2004];
/**
 * The types of tab under which the hub shows these offers. They are not ids of activities: one tab
 * can hold several of those.
 */
const [WHEELS, LOOP_GIFTS] = [15, 7];
const { SOURCE_LUCK_WHEEL, SOURCE_TURN_RECHARGE, SOURCE_YI_JIAN } = CommonConst.ITEM_SOURCE;

/**
 * Starts the game with 120 jade and the given activities under way. They began a minute ago and
 * last a day from then, in seconds, so that no test runs into their end.
 */
function startHub(...ids: number[]) {
  const game = startPlay({ windows: { ...offers, ...plans }, role: { resource1001: 120 } });
  const startTime = Math.floor(Date.now() / 1000) - 60;
  const running = ids.map(actId => ({ actId, state: 1, startTime, endTime: startTime + 86_400 }));
  game.reply(ID.SC_ALL_ACT_STATUS, { activities: running });
  return game;
}

/** The one that stands behind the second row of tabs. */
const wheelIn = <Panel>(hub: { getCurrentPanel(): Component | undefined }) =>
  (hub.getCurrentPanel() as Component & Skin<'ActivityTabsSkin'>).panelGrp.children[0] as Panel;

/**
 * What the server sends when items were gained. The reason names the source, by which the client
 * can tell whether a wheel or a flight has to finish before the prize is told.
 */
const gained = (reason: number, itemId: number, count: number) => ({
  reason,
  groups: [{ order: 0, items: [{ itemId, count, isExtra: false }] }],
});
const isTold = () => GameGlobal.viewer.getView('GET_REWARDS') !== undefined;

test('a prize is marked and told once the light stands on it, and a refusal frees the wheel', () => {
  const game = startHub(TURNS);
  const state = { id: TURNS, spins: 2, progress: 0, target: 60, claimed: [] as number[] };
  game.reply(ID.SC_TURNINFO, { wheels: [state] });
  const { wheelGrp } = wheelIn<LimitRechargeTurnView>(game.open('LIMIT_GIFT', WHEELS));
  // Looks at the second cell of the wheel, since the prize won below has the number 2 at its end:
  // 21,021 × 100 + 2 = 2,102,102.
  const isMarked = () => {
    const cell = (wheelGrp.cellGrp.children[1] as List).cellAt(0) as unknown as HolidayTurnRechargeItem;
    return cell.takenGrp.visible;
  };

  game.tap(wheelGrp.spinBtn);
  // The error names the request it answers, and this sets the wheel free. The next tap asks again
  // and the one after it is ignored, so three taps make two requests.
  game.reply(ID.SC_SYS_ERROR, { kind: 1, code: 100, request: ID.CS_TURNRECHARGE_REWARD, args: [] });
  game.tap(wheelGrp.spinBtn);
  game.tap(wheelGrp.spinBtn);
  expect(game.sent(ID.CS_TURNRECHARGE_REWARD)).toEqual([{ id: TURNS }, { id: TURNS }]);

  const won = TURNS * 100 + 2;
  const [[item, count] = [0, 0]] = ConfigUtil.getRow('REWARD_TURNTABLE_FIG', won)?.rewards ?? [];
  // The answer already lists the prize as claimed, but the wheel must not give it away early.
  // After 2.5 seconds the light is still running and nothing is marked or told; after 4.5 seconds
  // mark, window and button all come together.
  game.reply(ID.SC_TURNINFO_UPDATE, { wheel: { ...state, spins: 1, claimed: [won] } });
  game.reply(ID.SC_BAG_SHOW_GETTED_ITEMS, gained(SOURCE_TURN_RECHARGE, item, count));
  game.wait(2500);
  expect([isMarked(), isTold(), wheelGrp.spinBtn.enabled]).toEqual([false, false, false]);
  game.wait(2000);
  expect([isMarked(), isTold(), wheelGrp.spinBtn.enabled]).toEqual([true, true, true]);
});

test('a wheel whose tab was left before the answer goes on when the player comes back', () => {
  const game = startHub(TURNS, 21_011);
  const state = { id: TURNS, spins: 2, progress: 0, target: 60, claimed: [] as number[] };
  game.reply(ID.SC_TURNINFO, { wheels: [state] });
  const hub = game.open('LIMIT_GIFT', WHEELS);
  const { wheelGrp } = wheelIn<LimitRechargeTurnView>(hub);
  game.tap(wheelGrp.spinBtn);
  // Opening the hub again with another type changes the tab while the request is still unanswered.
  // The prize then arrives with no wheel on the screen for the light to run on.
  hub.onOpen(LOOP_GIFTS);
  const won = TURNS * 100 + 2;
  const [[item, count] = [0, 0]] = ConfigUtil.getRow('REWARD_TURNTABLE_FIG', won)?.rewards ?? [];
  game.reply(ID.SC_TURNINFO_UPDATE, { wheel: { ...state, spins: 1, claimed: [won] } });
  game.reply(ID.SC_BAG_SHOW_GETTED_ITEMS, gained(SOURCE_TURN_RECHARGE, item, count));
  // Two frames are enough here. The prize is told without a run of the light, and the button must
  // not stay locked from the tap before.
  game.frames(2);
  expect([isTold(), wheelGrp.spinBtn.enabled]).toEqual([true, true]);
});

test('the wheel of luck turns once, five or a hundred times, and opens all boxes at once', () => {
  const game = startHub(LUCK);
  const state = { actId: LUCK, draws: 6, drawn: 35, claimed: [] };
  // Without draws, a tap for a hundred turns leads to a dialog and sends nothing. The tick stays,
  // so the button still speaks of a hundred until the box is tapped again.
  game.reply(ID.SC_WHEEL_REWARD, { ...state, draws: 0 });
  const panel = wheelIn<LimitLuckTurnView>(game.open('LIMIT_GIFT', WHEELS));
  const { manyBtn } = panel.wheelGrp;
  game.tap(panel.hundredBox);
  game.tap(manyBtn);
  expect(GameGlobal.viewer.topViewId()).toBe('ALERT_UI');
  GameGlobal.viewer.close('ALERT_UI');
  game.reply(ID.SC_WHEEL_REWARD, state);
  expect(manyBtn.label).toBe('转一百次');
  game.tap(panel.hundredBox);
  game.tap(panel.skipBox);
  game.tap(manyBtn);
  expect(game.sent(ID.CS_WHEEL_DRAW_JUMP_CLICK_BOX)).toEqual([{ actId: LUCK, state: 1 }]);
  // One request in all: the earlier tap without draws has not gone out, and with the tick removed
  // the button asks for five turns.
  expect(game.sent(ID.CS_WHEEL_DRAW_AWARD)).toEqual([{ times: 5, actId: LUCK }]);
  // The new count and the items come before the cells that were hit. Nothing may be told until
  // those cells are known; as the run of the light is skipped, the window then opens without any
  // wait.
  game.reply(ID.SC_WHEEL_REWARD, { ...state, draws: 1 });
  game.reply(ID.SC_BAG_SHOW_GETTED_ITEMS, gained(SOURCE_LUCK_WHEEL, 1001, 20));
  expect(isTold()).toBe(false);
  game.reply(ID.SC_WHEEL_DRAW_TEN, { cells: [LUCK * 100 + 3] });
  expect([isTold(), manyBtn.enabled]).toEqual([true, true]);

  GameGlobal.viewer.close('GET_REWARDS');
  // The second box is tapped, but both boxes reached after 35 draws are asked for in one request,
  // 2,102,401 and 2,102,402.
  const box = panel.boxGrp.boxList.cellAt(1) as unknown as RewardBoxItemRenderer;
  game.tap(box.boxGrp.boxImg);
  const reached = [1, 2].map(number => LUCK * 100 + number);
  expect(game.sent(ID.CS_WHEEL_DRAW_GET_BOX_REWARD)).toEqual([{ ids: reached, actId: LUCK }]);
});

test('after several draws the light runs to what the last one has won', () => {
  const game = startHub(LUCK);
  const state = { actId: LUCK, draws: 5, drawn: 0, claimed: [] };
  game.reply(ID.SC_WHEEL_REWARD, state);
  const { wheelGrp } = wheelIn<LimitLuckTurnView>(game.open('LIMIT_GIFT', WHEELS));
  const prizes = activities().getLuckTurnPrizes(LUCK);
  game.tap(wheelGrp.manyBtn);
  game.reply(ID.SC_WHEEL_REWARD, { ...state, draws: 0 });
  // The cells come in the order of the draws, first the prize at index 4, then the one at index 2.
  // The light must stop on index 2, which a run to the first prize would miss.
  game.reply(ID.SC_WHEEL_DRAW_TEN, { cells: [4, 2].map(place => prizes[place]?.id ?? 0) });
  game.wait(6000);
  const lights = (wheelGrp.cellGrp.children as List[]).map(list => (list.cellAt(0) as PrizeCell).lightImg);
  expect(lights.findIndex(({ visible }) => visible)).toBe(2);
});

test('gifts for jade have a red dot until the player has looked at them, free ones until they are taken', () => {
  const [DAILY, WEEKLY] = [21_011, 21_012];
  const game = startHub(DAILY, WEEKLY);
  // Two gifts for each activity, one of them bought and one not. They differ in the first gift,
  // which is free for the weekly activity and not for the daily one.
  const gifts = (activity: number, free: number) => [
    { id: activity * 100 + 1, bought: 1, free },
    { id: activity * 100 + 2, bought: 0, free: 0 },
  ];
  game.reply(ID.SC_LOOP_DIRECT_ACT_INFO, {
    groups: [
      { actId: WEEKLY, endTime: 0, gifts: gifts(WEEKLY, 1) },
      { actId: DAILY, endTime: 0, gifts: gifts(DAILY, 0) },
    ],
  });
  const dots = () => [DAILY, WEEKLY].map(activity => activities().hasLoopGiftRedDot(activity));
  expect(dots()).toEqual([true, true]);
  // The hub opens on the daily gifts, though the weekly ones came first in the message. Looking at
  // them puts out their dot; the weekly dot stays even when marked as seen, because of the free
  // gift.
  game.open('LIMIT_GIFT', LOOP_GIFTS);
  expect(dots()).toEqual([false, true]);
  activities().markLoopGiftSeen(WEEKLY);
  expect(dots()).toEqual([false, true]);
});

test.each([
  ['is told once it has flown, also with such a tab beside it', false],
  ['is told at once to whoever has left and come back meanwhile', true],
])('all that was claimed %s', (_, hasLeft) => {
  const [TOTAL, DAYS] = [21_003, 27_003];
  const game = startHub(TOTAL, DAYS);
  const [TOTALS_TAB, DAYS_TAB] = [13, 29];
  const tabs = [
    { actId: TOTAL, type: TOTALS_TAB, icon: 'limit_gift', name: '', weight: 2 },
    { actId: DAYS, type: DAYS_TAB, icon: 'limit_gift', name: '', weight: 1 },
  ];
  vi.spyOn(activities(), 'getLimitGiftTabs').mockReturnValue(tabs);
  // One reward is reached and unclaimed in each activity, so both tabs have something to claim
  // when the button is tapped.
  const states = [TOTAL, DAYS].map(actId => {
    const reached = activities().getRechargeDayRewards(actId).slice(0, 1);
    return { actId, recharge: 6, days: 1, isToday: true, reached: reached.map(({ id }) => id), claimed: [] };
  });
  game.reply(ID.SC_RECHARGE_ACTIVITY_PANEL_DATA, { states });
  // The hub is opened on the one tab and then turned to the other, so both panels have been in
  // use. The neighbour must not tell the gain while the items of the claiming panel are still
  // flying.
  const hub = game.open('LIMIT_GIFT', DAYS_TAB);
  hub.onOpen(TOTALS_TAB);
  game.tap((hub.getCurrentPanel() as ActivityListPanel<unknown>).footGrp.claimAllBtn);
  if (hasLeft) {
    hub.close();
    game.open('LIMIT_GIFT', TOTALS_TAB);
  }
  game.reply(ID.SC_BAG_SHOW_GETTED_ITEMS, gained(SOURCE_YI_JIAN, 1002, 5));
  // Whoever has left and come back has a new panel that knows nothing of a flight, so the gain is
  // told at once. Otherwise it has to wait until the items have flown.
  expect(isTold()).toBe(hasLeft);
  game.wait(2000);
  expect(isTold()).toBe(true);
});

test.each([
  ['all days together fly away first', 'all', false],
  ['a single day is told at once', 'one', true],
] as const)('what a plan brings: %s', (_, claimed, atOnce) => {
  const game = startHub(PLAN);
  const reached = activities()
    .getInvestPlanRewards(PLAN)
    .slice(0, 2)
    .map(({ id }) => id);
  // The first two days of the plan are reached and neither is claimed, so claiming all and
  // claiming one send different lists of ids.
  game.reply(ID.SC_INVESTPLANINFO, { plans: [{ actId: PLAN, reached, claimed: [] }] });
  const { panelGrp } = game.open('INVEST_PLAN_REWARD_INFO_VIEW', PLAN);
  const { footGrp, rowScroller } = panelGrp.children[0] as ActivityListPanel<unknown>;
  const first = rowScroller.rowList.children[0] as RewardRow<unknown>;
  game.tap(claimed === 'all' ? footGrp.claimAllBtn : first.claimBtn);
  expect(game.sent(ID.CS_GET_INVESTREWARD)).toEqual([
    { ids: claimed === 'all' ? reached : reached.slice(0, 1), act_id: PLAN },
  ]);
  // The reason is the same in both cases. What decides whether items fly first is the button that
  // was tapped, not the message.
  game.reply(ID.SC_BAG_SHOW_GETTED_ITEMS, gained(SOURCE_YI_JIAN, 1002, 5));
  expect(isTold()).toBe(atOnce);
  game.wait(3000);
  expect(isTold()).toBe(true);
});

test('the player exchanges no more than the limit and the price allow', () => {
  const game = startHub();
  const row = { id: 5, actId: 0, prizes: [[200_229, 1]], times: 5, end: false, sort: 1 } as const;
  const chosen: number[] = [];
  // The purse holds 120. At a price of 10 it would do for twelve, but two are left, so 2; at 50 it
  // pays for 2 of five; at 30 with -1, which sets no limit, it pays for 4.
  for (const [restTimes, times, price] of [
    [2, 5, 10],
    [5, 5, 50],
    [-1, -1, 30],
  ] as const) {
    const record = { ...row, times, restTimes, cost: [[1001, price]] } as const;
    const dialog = game.open('EXCHANGE_CHOOSE_POP_VIEW', record, '', count => chosen.push(count));
    // The first tap comes before a number is chosen. It must neither report anything nor close the
    // dialog, or chosen would hold more than one entry for each case.
    game.tap(dialog.yesBtn);
    game.tap(dialog.maxBtn);
    game.tap(dialog.yesBtn);
    game.wait(500);
  }
  expect(chosen).toEqual([2, 2, 4]);
});

test.each([
  ['draws for heroes', 16, 27_007, 'HolidayEliteRecruitSkin'],
  ['rewards for spending', 30, 27_004, 'ActivityListSkin'],
  ['rewards for recharging on several days', 29, 27_003, 'ActivityListSkin'],
])('the hub has a tab for %s', (_, type, actId, skin) => {
  const game = startHub(actId);
  const tab = { actId, type, icon: 'limit_gift', name: '', weight: 1 };
  // The list of tabs is given by hand, so that the one tab is there whatever the calendar says.
  // The name of the skin then shows which kind of panel the hub has built for the type.
  vi.spyOn(activities(), 'getLimitGiftTabs').mockReturnValue([tab]);
  expect(game.open('LIMIT_GIFT', type).getCurrentPanel()?.skinName).toBe(skin);
});
