/** The windows that lead new players on, and what their lists show of what the server tells. */
import { describe, expect, test } from 'vitest';
import { activities, carbon, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import type { List } from '#engine';
import type { NewTaskItemRenderer } from '#game/view/activities/newcomer/NewTaskItemRenderer';
import type { SevenLimitBuyItemRender } from '#game/view/activities/newcomer/SevenLimitBuyItemRender';
import type { SevenTaskItemRender } from '#game/view/activities/newcomer/SevenTaskItemRender';
import { windows } from '#game/view/activities/newcomer/windows';
import { windows as dialogs } from '#game/view/common/windows';
import type { LevelFundsItemRenderer } from '#game/view/levelFunds/LevelFundsItemRenderer';
import { windows as fundWindows } from '#game/view/levelFunds/windows';
import { startPlay } from '#tests/bench/play';

const ID = ServerConst.MESSAGE_ID;
const { BOX_TASK, TASK_KIND } = ActivityConst;
/**
 * The states as the server numbers them: still to come, under way, ready to be claimed, and
 * claimed.
 */
const [NEXT, CURRENT, DONE, CLAIMED] = [1, 2, 3, 4];

const task = (taskId: number, taskState: number, taskProgress = 0) => ({ taskId, taskState, taskProgress });
const idsIn = (list: List) => (list.items as readonly { taskId: number }[]).map(({ taskId }) => taskId);

/**
 * Starts the game with the windows needed here and tells it the campaign stage, because the fund
 * further down depends on how far the player has come. Stage 20 is the usual case.
 */
const play = (stage = 20) => {
  const game = startPlay({ windows: { ...windows, ...fundWindows, ...dialogs } });
  const entries = [{ entryId: stage, progress: 0 }];
  const battleType = BattleConst.BATTLE_TYPE.Campaign;
  game.reply(ID.SC_DUP_INFO_LIST, { battleType, entries, finished: false });
  return game;
};

test('of each group the aim that matters is shown: those before it are done, those after it still to come', () => {
  const game = play();
  // The server names one aim for each group, and the client fills in the others. From 3103 under
  // way with 12 it follows that 3101 and 3102 are claimed and 3104 is still to come, all with the
  // same progress of 12.
  game.reply(ID.SC_TASK_DATA, {
    tasks: [task(3103, CURRENT, 12), task(3302, DONE, 20), task(31_805, CLAIMED, 1)],
    mainTasks: [],
  });
  const states = activities().targetTasks.filter(({ taskId }) => taskId >= 3101 && taskId <= 3104);
  expect(states.map(({ taskProgress, taskState }) => [taskState, taskProgress])).toEqual([
    [CLAIMED, 12],
    [CLAIMED, 12],
    [CURRENT, 12],
    [NEXT, 12],
  ]);
  const window = game.open('TASK_VIEW');
  // What can be claimed stands first, then what is under way, and a group that is through comes
  // last. That group was told as 31,805 but is shown by 31,801.
  expect(idsIn(window.taskList)).toEqual([3302, 3103, 31_801]);
  game.tap(window.claimAllBtn);
  // The answer puts the next aim in the place of the claimed one. It is not reached yet, so the
  // second tap finds nothing to claim and the list of requests stays at one.
  game.reply(ID.SC_TASK_DATA_UPDATE, { kind: 2, tasks: [{ ...task(3303, CURRENT, 20), startTime: 0 }] });
  expect(activities().hasTargetTaskReward()).toBe(false);
  game.tap(window.claimAllBtn);
  expect(game.sent(ID.CS_GET_TASK_REWARD)).toEqual([{ taskType: TASK_KIND.ACHIEVE_TASK, taskIds: [3302] }]);
});

describe('the chapter', () => {
  test('shows what can be claimed first, and how far the next chest is', () => {
    const game = play();
    // The first entry heads the chapter and is no row of the list. Of the other three, one is
    // claimed and one is done, which makes 2/3; the one that can be claimed moves to the top.
    const mainTasks = [task(3, NEXT), task(1201, CLAIMED), task(1202, NEXT, 4), task(1205, DONE, 20)];
    game.reply(ID.SC_TASK_DATA, { tasks: [], mainTasks });
    const window = game.open('NEW_TASK_UI');
    expect(idsIn(window.taskList)).toEqual([1205, 1202, 1201]);
    expect([window.countLbl.text, window.milestoneCountLbl.text]).toEqual(['已完成 2/3', '1/2']);
    game.tap((window.taskList.cellAt(0) as NewTaskItemRenderer).claimBtn);
    expect(game.sent(ID.CS_GET_TASK_REWARD)).toEqual([{ taskType: TASK_KIND.MAIN_TASK, taskIds: [1205] }]);
  });

  // The last value of the header says which chests were taken. With 0 the chest is ready at 2/2;
  // with 3 the goal moves on to 6, so the same two chapters read 2/6 and the chest stays shut.
  test.each([
    ['behind its chapter', task(4, NEXT), true, '2/2'],
    ['that was taken', task(4, NEXT, 3), false, '2/6'],
    ['left after the last chapter', task(7, CLAIMED, 3), true, '6/6'],
  ])('gives the chest %s', (_, header, isReady, count) => {
    const game = play();
    game.reply(ID.SC_TASK_DATA, { tasks: [], mainTasks: [header, task(1301, NEXT)] });
    const { chestList, milestoneCountLbl } = game.open('NEW_TASK_UI');
    expect(milestoneCountLbl.text).toBe(count);
    expect(chestList.items).toMatchObject([{ canget: isReady, hadget: false }]);
    (chestList.items[0] as { callback: () => void }).callback();
    const rewards = GameGlobal.viewer.getView('BOX_REWARD_UI');
    expect(rewards?.claimButton.visible).toBe(isReady);
    // A chest that is not ready shows its contents without a button to claim them, so there is
    // nothing more to tap.
    if (!isReady || !rewards) return;
    game.tap(rewards.claimButton);
    expect(game.sent(ID.CS_GET_TASK_REWARD)).toMatchObject([{ taskType: BOX_TASK.BOTTOM_BOX_TASK }]);
  });
});

describe('the seven days', () => {
  // Builds the message of the seven days, with the second day as the current one. The end lies
  // 1000 seconds ahead, in seconds and not in milliseconds, so the activity is still running.
  const info = (days: readonly ReturnType<typeof task>[][]) => ({
    days: days.map(tasks => ({ tasks })),
    currentDay: 2,
    boxes: [{ state: NEXT }],
    points: 10,
    maxPoints: 390,
    endTime: Math.floor(Date.now() / 1000) + 1000,
  });

  test('later days cannot be looked into, and their gifts are no news', () => {
    const game = play();
    game.reply(
      ID.SC_SEVEN_TASK_INFO,
      info([[task(70_101, CLAIMED)], [task(70_201, DONE)], [task(70_301, DONE)]]),
    );
    const gifts = [101, 201].map(id => ({ id: 70_000 + id, bought: 1 }));
    const window = game.open('SEVEN_TASK_UI');
    // The first day has its task claimed and is still red, because nothing has been told about its
    // gifts. Once both gifts are known as bought, that dot goes out, while the second day keeps
    // its own for the task that is done. The third day has such a task too, but is locked.
    expect(window.dayBar.items).toMatchObject([{ red: true }, { red: true }, { red: false, locked: true }]);
    game.reply(ID.SC_FLASHSALE_INFO, { gifts });
    expect(window.dayBar.items).toMatchObject([{ red: false }, { red: true }, { red: false }]);
    // The locked third day is tapped before the first one. Afterwards the list must hold the tasks
    // of the first day and nothing of the third.
    for (const chosen of [2, 0]) {
      const cell = window.dayBar.cellAt(chosen);
      if (cell) game.tap(cell);
    }
    expect(idsIn(window.taskScroller.taskList)).toEqual([70_101]);
    const last = window.dayBar.cellAt(1);
    if (last) game.tap(last);
    game.tap((window.taskScroller.taskList.cellAt(0) as SevenTaskItemRender).claimBtn);
    expect(game.sent(ID.CS_SEVEN_REWARD_GET)).toEqual([{ id: 2, type: 1, taskId: 70_201 }]);
    // A message without days means that the seven days are over. The open window must go, and a
    // notice is confirmed first if there is one.
    game.reply(ID.SC_SEVEN_TASK_INFO, { ...info([]), currentDay: 0 });
    const notice = GameGlobal.viewer.getView('ALERT_UI');
    if (notice) game.tap(notice.confirmBtn);
    expect(GameGlobal.viewer.getView('SEVEN_TASK_UI')).toBeUndefined();
  });

  test('a gift can have a privilege level, and is only ordered by those who can pay', () => {
    const game = play();
    game.reply(ID.SC_SEVEN_TASK_INFO, { ...info([[], [], [], []]), currentDay: 4 });
    const { giftScroller } = game.open('SEVEN_TASK_UI');
    const buy = (place: number) => {
      const gift = giftScroller.giftList.cellAt(place) as SevenLimitBuyItemRender;
      game.tap(gift.buyBtn);
    };
    // Without tasks, a day has only its shop.
    giftScroller.scrollY = 300;
    // The third gift asks for privilege level 1. The player is told so by a tip, and no order is
    // sent.
    buy(2);
    giftScroller.scrollY = 0;
    expect(game.tips()).toEqual(['贵宾达到1级才能购买']);
    // The first gift is free and is ordered at once. The second costs more than the player has,
    // which opens a dialog and sends nothing; with 10,000 in the purse the same tap orders it.
    buy(0);
    buy(1);
    expect(GameGlobal.viewer.getView('ALERT_UI')).toBeDefined();
    const free = { id: 70_401 };
    expect(game.sent(ID.CS_BUY_FLASHSALEGOODS)).toEqual([free]);
    GameGlobal.viewer.close('ALERT_UI');
    player().resource1001 = 10_000;
    buy(1);
    expect(game.sent(ID.CS_BUY_FLASHSALEGOODS)).toEqual([free, { id: 70_402 }]);
  });
});

test('the fund can be tapped where something waits, and stays for those who have bought it', () => {
  const game = play();
  const endTime = Math.floor(Date.now() / 1000) + 1000;
  game.reply(ID.SC_GET_LEVEL_FUNDS_INFO, { isBought: false, endTime, freeTaken: [], paidTaken: [] });
  const row = (place: number) =>
    game.open('LEVEL_FUNDS_VIEW').fundList.cellAt(place) as LevelFundsItemRenderer;
  // Taps the free and the paid half of the first two rows. The number returned covers all requests
  // since the start of the test, so 1 and then 2 mean one new request for each round.
  const taps = () => {
    for (const place of [0, 1])
      for (const part of ['freeGrp', 'paidGrp'] as const) game.tap(row(place)[part]);
    return game.sent(ID.CS_GET_LEVEL_FUNDS_REWARD).length;
  };
  // Stage 20 is still fought for.
  expect(taps()).toBe(1);
  // The free half of the first row is taken, so the one new request comes from its paid half. The
  // end time is long past, and it is the purchase that keeps the fund open: without it, the same
  // message closes the fund.
  const bought = { isBought: true, endTime: 1, freeTaken: [1], paidTaken: [] };
  game.reply(ID.SC_GET_LEVEL_FUNDS_INFO, bought);
  expect(taps()).toBe(2);
  expect([carbon().isLevelFundsOpen(), carbon().hasLevelFundsRedDot()]).toEqual([true, true]);
  game.reply(ID.SC_GET_LEVEL_FUNDS_INFO, { ...bought, isBought: false });
  expect(carbon().isLevelFundsOpen()).toBe(false);
});
