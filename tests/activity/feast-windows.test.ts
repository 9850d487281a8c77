/** What the windows of the celebration and of the sale at the turn of the year make of what the server tells. */
import { expect, test } from 'vitest';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Group } from '#engine';
import type { CelebrationSmashEggView } from '#game/view/activities/celebration/CelebrationSmashEggView';
import type { CelebrationTaskView } from '#game/view/activities/celebration/CelebrationTaskView';
import { windows as feasts } from '#game/view/activities/celebration/windows';
import type { NewYearBuyItemRender } from '#game/view/activities/newYear/NewYearBuyItemRender';
import type { NewYearBuyView } from '#game/view/activities/newYear/NewYearBuyView';
import { windows as sales } from '#game/view/activities/newYear/windows';
import { windows as alerts } from '#game/view/alert/windows';
import type { RewardRow } from '#game/view/common/rows/RewardRow';
import { startPlay } from '#tests/bench/play';
import { celebrationOf } from '#tests/records/celebrationOf';
import { NEW_YEAR_SALE } from '../../data/tables/activity/offers/newYearBuy.ts';

/**
 * Plays the server's part by hand: the tests feed replies to a running game, then look at its
 * windows, its tips and the messages it sends. The common start knows the windows of the feast, of
 * the sale and of alerts, and gives the role some jade and progress in the campaign. A later reply
 * about the same activity replaces the earlier one, and that is how the tests let a day pass, a
 * feast end or an offer change while a window is open.
 */
const ID = ServerConst.MESSAGE_ID;
/**
 * States of a task as the server numbers them; 2 does not occur in these tests.
 */
const [NEXT, COMPLETE, CLAIMED] = [1, 3, 4];
const TASKS = ActivityConst.CELEBRATION_TAB.TASK;

/** Far enough in the campaign to be invited. */
const play = () => {
  // Alerts belong here too, because buying in the sale asks for consent in one.
  const windows = { ...feasts, ...sales, ...alerts };
  const game = startPlay({ windows, role: { resource1001: 1000 } });
  const battleType = BattleConst.BATTLE_TYPE.Campaign;
  game.reply(ID.SC_DUP_INFO_LIST, {
    battleType,
    entries: [{ entryId: 20, progress: 0 }],
    finished: false,
  });
  return game;
};

test('tasks that ended with their day come after those that can be done, and cannot be claimed', () => {
  const game = play();
  const task = (taskId: number, taskState: number) => ({ taskId, taskState, taskProgress: 0, day: 1 });
  // The first three end with the first day.
  const tasks = [
    task(2_800_110, CLAIMED),
    task(2_800_111, COMPLETE),
    task(2_800_113, NEXT),
    task(2_800_114, COMPLETE),
  ];
  // The feast is on its second day while the tasks are of the first, so those that end with their
  // day are over.
  game.reply(ID.SC_ELF_STORE_INFO, { celebrations: [celebrationOf({ day: 2, tasks })] });
  const listed = activities().getCelebrationTasks(1);
  // What can be claimed leads, then what can still be done, then what ended unclaimed. The claimed
  // task comes last and does not count as overdue, though its day is past.
  expect(listed.map(({ data, isOverdue }) => [data.taskId, isOverdue])).toEqual([
    [2_800_114, false],
    [2_800_113, false],
    [2_800_111, true],
    [2_800_110, false],
  ]);
  // This is owed to 2_800_114; 2_800_111 is complete as well, but too late.
  expect(activities().hasCelebrationTaskReward()).toBe(true);
  const window = game.open('CELEBRATION_MAIN_VIEW');
  window.selectTab(TASKS);
  const { taskScroller } = window.panelGrp.children.at(-1) as CelebrationTaskView;
  const rows = taskScroller.taskList.children as readonly RewardRow<unknown>[];
  // Takes the first visible one of a row's two buttons. A claimed row shows neither and gives
  // undefined.
  const buttons = rows.map(({ claimBtn, goBtn }) => [claimBtn, goBtn].find(({ visible }) => visible));
  expect(buttons.map(button => button && [button.label, button.touchable])).toEqual([
    ['领取', true],
    ['前往', true],
    ['已过期', false],
    undefined,
  ]);
  // The same tasks while the first day still runs: none of them is overdue.
  game.reply(ID.SC_ELF_STORE_INFO, { celebrations: [celebrationOf({ day: 1, tasks })] });
  expect(
    activities()
      .getCelebrationTasks(1)
      .filter(({ isOverdue }) => isOverdue),
  ).toEqual([]);
});

test('once the celebration is over, its window keeps only the ranking, and then closes by itself', () => {
  const game = play();
  game.reply(ID.SC_ELF_STORE_INFO, { celebrations: [celebrationOf({})] });
  const window = game.open('CELEBRATION_MAIN_VIEW');
  expect(window.tabBar.items).toHaveLength(6);
  // An end at 0 is long past, but the celebration is still listed: this is the stretch in which
  // the ranking remains.
  game.reply(ID.SC_ELF_STORE_INFO, { celebrations: [celebrationOf({ endTime: 0 })] });
  expect(window.tabBar.items).toHaveLength(1);
  // The window asks for the ranking by itself, and asks once.
  expect(game.sent(ID.CS_ELF_STORE_RANK)).toHaveLength(1);
  game.reply(ID.SC_ELF_STORE_INFO, { celebrations: [] });
  // A closed window has no stage, and a single tip tells the player why it went.
  expect([window.stage, game.tips()]).toEqual([null, ['花朝节已经结束']]);
});

test('the egg that was tapped breaks, also when the server first tells how many are left', () => {
  const game = play();
  game.reply(ID.SC_ELF_STORE_INFO, { celebrations: [celebrationOf({ hammers: 2 })] });
  const window = game.open('CELEBRATION_MAIN_VIEW');
  // Gives the index of a tab whose dot is visible and nothing for the others, since flatMap drops
  // empty arrays.
  const withDots = window.tabBar.children.flatMap((tab, place) =>
    (tab as Group).children.some(({ name, visible }) => name === 'redDot' && visible) ? place : [],
  );
  expect(withDots).toEqual([2]);
  window.selectTab(3);
  const panel = window.panelGrp.childAt(1) as CelebrationSmashEggView;
  game.tap(panel.eggGrp2);
  // Neither this reply nor the goods say which egg was hit, so the tap itself has to be remembered
  // until the goods arrive.
  game.reply(ID.SC_ELF_STORE_SMASH_EGGS, { eggsLeft: 2, hammers: 1 });
  const items = [{ itemId: 1002, count: 5, isExtra: false }];
  const reason = CommonConst.ITEM_SOURCE.SMASH_EGGS;
  game.reply(ID.SC_BAG_SHOW_GETTED_ITEMS, { reason, groups: [{ order: 0, items }] });
  // One mark for each egg, counted from 0: eggGrp2 is the third.
  expect(LocalDataUtil.getRoleValue('SMASH_EGGS')).toEqual([0, 0, 1]);
  // A hammer is left, yet the broken egg takes no second blow, and the number of messages stays at
  // 1.
  game.tap(panel.eggGrp2);
  expect(game.sent(ID.CS_ELF_STORE_SMASH_EGGS)).toHaveLength(1);
});

test('what left the sale while the player was asked is not bought', () => {
  const game = play();
  const now = Math.floor(Date.now() / 1000);
  const sale = { actId: NEW_YEAR_SALE, state: 1, startTime: now - 60, endTime: now + 86_400 };
  game.reply(ID.SC_ALL_ACT_STATUS, { activities: [sale] });
  const window = game.open('NEWYEAR_BUY_MAIN_VIEW');
  const slotGifts = [{ id: 28_101_111, total: 60, sold: 0, bought: 0 }];
  // The gifts are the same in each of these messages and the slot alone changes, so it is the slot
  // that decides whether the offer still stands.
  const tell = (slot: number) =>
    game.reply(ID.SC_NEWYEARBUY_INFO, { actId: NEW_YEAR_SALE, day: 1, slot, slotGifts, dayGifts: [] });
  tell(1);
  const panel = window.panelGrp.childAt(0) as NewYearBuyView;
  const ask = () => {
    // An alert before it has to be gone.
    game.wait(500);
    game.tap((panel.giftList.cellAt(0) as NewYearBuyItemRender).buyBtn);
    return GameGlobal.viewer.getView('ALERT_UI') as
      | { confirmBtn: Parameters<typeof game.tap>[0] }
      | undefined;
  };
  const first = ask();
  // Comes between the question and the consent, so the offer has to be checked once more when the
  // player confirms.
  tell(2);
  // If no alert came up, nothing is tapped, and the tip expected next is missing.
  if (first) game.tap(first.confirmBtn);
  expect(game.tips().at(-1)).toBe('这件好物已经下架');
  expect(game.sent(ID.CS_NEWYEARBUY_BUY)).toEqual([]);
  tell(1);
  const second = ask();
  if (second) game.tap(second.confirmBtn);
  // Back in slot 1 the same gift can be bought. One message in all also shows that the first
  // consent sent none.
  expect(game.sent(ID.CS_NEWYEARBUY_BUY)).toEqual([{ id: 28_101_111 }]);
});
