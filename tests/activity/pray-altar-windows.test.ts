/** What the windows of the pray altar make of what the server tells. */
import { expect, test } from 'vitest';
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { PrayAltar } from '#game/model/activity/events/PrayAltarState';
import type { PrayAltarRewardItemRenderer } from '#game/view/activities/prayAltar/PrayAltarRewardItemRenderer';
import type { PrayAltarTaskItemRenderer } from '#game/view/activities/prayAltar/PrayAltarTaskItemRenderer';
import { windows as altar } from '#game/view/activities/prayAltar/windows';
import { windows as alerts } from '#game/view/alert/windows';
import { windows as dialogs } from '#game/view/common/windows';
import { startPlay } from '#tests/bench/play';
import { prayAltarOf } from '#tests/records/prayAltarOf';

const ID = ServerConst.MESSAGE_ID;
const [NEXT, COMPLETE, CLAIMED] = [1, 3, 4];
/**
 * A full choice: one prize of the first pool, two of the second and five of the third, eight in
 * all.
 */
const CHOSEN = { firstChoice: 1, secondChoices: [6, 7], thirdChoices: [12, 13, 14, 15, 16] };

/**
 * Starts the client at a fixed time with one altar. Fields that a test doesn't name come from
 * prayAltarOf.
 */
const play = (known: Partial<PrayAltar>, now = '2024-05-20T12:00:00') => {
  const game = startPlay({ windows: { ...altar, ...alerts, ...dialogs }, now });
  game.reply(ID.SC_PRAY_ALTAR_GET_INFO, { altars: [prayAltarOf(known)] });
  return game;
};

test('eight prizes are picked and sent together, also when the server has told of no free places', () => {
  // The lists are shorter than their pools allow, so the client has to work out the free places
  // itself. Prize 12 is already taken, which is why just four are picked from the third pool
  // below.
  const game = play({ secondChoices: [], thirdChoices: [12] });
  const main = game.open('PRAY_ALTAR_MAIN_VIEW');
  expect([main.drawGrp.chooseBtn.visible, main.drawGrp.drawBtn.visible]).toEqual([true, false]);
  game.tap(main.drawGrp.chooseBtn);
  const pools = GameGlobal.viewer.getView('PRAY_ALTAR_REWARD_VIEW');
  if (!pools) throw new Error('The pools are closed');
  const pick = (pool: number, prize: number) => {
    const cell = pools.poolList.cellAt(pool) as PrayAltarRewardItemRenderer;
    const { callback, is_select } = cell.prizeList.items[prize] as {
      callback: (on: boolean) => void;
      is_select: boolean;
    };
    // The callback gets the opposite of the present state, so the same pick chooses a prize or
    // gives it back. The cell is looked up for each pick because that state changes.
    callback(!is_select);
  };
  for (const [pool, prize] of [
    [0, 0],
    [1, 0],
    [1, 1],
    [2, 1],
    [2, 2],
    [2, 3],
    [2, 4],
  ] as const)
    pick(pool, prize);
  // There is no room for a third one; then a place is freed and taken again.
  pick(1, 2);
  // Prize 6 gives up the first place, and the choice is incomplete. Prize 8 then takes that very
  // place, so the second pool is sent as [8, 7], not [7, 8].
  pick(1, 0);
  expect(pools.confirmBtn.touchable).toBe(false);
  pick(1, 2);
  game.tap(pools.confirmBtn);
  game.tap(game.open('PRAY_ALTAR_SELECTED_VIEW', [[1], [8, 7], [12, 13, 14, 15, 16]]).yesBtn);
  expect(game.sent(ID.CS_PRAY_ALTAR_SELECT_REWARD)).toEqual([
    { reward1: 1, reward2: [8, 7], reward3: [12, 13, 14, 15, 16] },
  ]);
  expect(GameGlobal.viewer.getView('PRAY_ALTAR_REWARD_VIEW')).toBeUndefined();
  // A 0 stands for a free place. This incomplete choice isn't sent, even though the controller is
  // called directly.
  activityCtrl().choosePrayAltarRewards([[5], [7, 0], [9]]);
  expect(game.sent(ID.CS_PRAY_ALTAR_SELECT_REWARD)).toHaveLength(1);
});

test('boxes open one after the other, even without their figures, and only then is there another draw', async () => {
  const game = play({ ...CHOSEN, prayItems: 20 });
  const main = game.open('PRAY_ALTAR_MAIN_VIEW');
  game.tap(main.drawGrp.tenBox);
  game.tap(main.drawGrp.drawBtn);
  game.tap(main.drawGrp.drawBtn);
  expect(game.sent(ID.CS_PRAY_ALTAR_LOTTERY)).toEqual([{ recruitNum: 10 }]);
  const rewards = [
    { itemId: 1001, count: 888 },
    { itemId: 1001, count: 150 },
  ];
  const counts = { prayItems: 18, score: 120, points: 3, currency: 60 };
  game.reply(ID.SC_PRAY_ALTAR_LOTTERY, { rewards, ...counts });
  const results = GameGlobal.viewer.getView('PRAY_ALTAR_GET_VIEW');
  if (!results) throw new Error('The results are closed');
  expect(results.summaryLbl.text).toBe('祈福值 +3　积分 +120　获得 +60 祈愿币');
  game.tap(results.againBtn);
  // The boxes are still opening, so this tap sends nothing. Three seconds are enough for both.
  expect(game.sent(ID.CS_PRAY_ALTAR_LOTTERY)).toHaveLength(1);
  game.wait(3000);
  game.tap(results.againBtn);
  expect(game.sent(ID.CS_PRAY_ALTAR_LOTTERY)).toHaveLength(2);

  // Without the animation another draw is possible as soon as the answer is there.
  activities().prayAltarSkipAnimation = true;
  game.reply(ID.SC_PRAY_ALTAR_LOTTERY, { rewards, ...counts });
  game.tap(results.againBtn);
  expect(game.sent(ID.CS_PRAY_ALTAR_LOTTERY)).toHaveLength(3);
  // Whoever has left hears of the rewards all the same.
  results.close();
  main.close();
  game.reply(ID.SC_PRAY_ALTAR_LOTTERY, { rewards, ...counts });
  game.frames();
  expect(GameGlobal.viewer.getView('GET_REWARDS')?.contentGrp.rewardList.items).toEqual([
    [1001, 888],
    [1001, 150],
  ]);
});

test('a chase counts the taps of its five seconds only; who leaves before its end keeps the token', () => {
  const game = play({ ...CHOSEN, robItems: 2 });
  const den = game.open('PRAY_ALTAR_ROBBERS_VIEW');
  // The tap after one second comes too early to count. After two seconds the round is on, and its
  // three taps count.
  const chase = () => {
    game.tap(den.footGrp.startBtn);
    game.wait(1000);
    game.tap(den.targetGrp);
    game.wait(1000);
    for (let tap = 0; tap < 3; tap++) game.tap(den.targetGrp);
    expect(den.roundGrp.timeLbl.text).toBe('5');
  };
  chase();
  game.wait(5000);
  game.tap(den.targetGrp);
  expect(game.sent(ID.CS_PRAY_ALTAR_ROBBERS)).toEqual([]);
  game.wait(1100);
  // The result is sent about a second after the round has ended. The tap made in between doesn't
  // count, so 3 is reported.
  expect(game.sent(ID.CS_PRAY_ALTAR_ROBBERS)).toEqual([{ getNum: 3 }]);
  game.reply(ID.SC_PRAY_ALTAR_ROBBERS, { rewards: [{ itemId: 1002, count: 500 }], gain: 1007, robItems: 1 });
  expect(game.tips()).toContain('获得福号 1007');
  GameGlobal.viewer.close('GET_REWARDS');
  chase();
  den.close();
  // Eight more seconds go beyond the time at which the first chase sent its result, so a count of
  // one shows that closing stopped the round.
  game.wait(8000);
  expect(game.sent(ID.CS_PRAY_ALTAR_ROBBERS)).toHaveLength(1);
});

test('tasks of past days go last when they have ended with their day, and an altar that is over goes at midnight', () => {
  const task = (taskId: number, day: number, taskState: number) => ({
    taskId,
    day,
    taskState,
    taskProgress: 0,
  });
  const tasks = [
    task(4_600_110, 1, COMPLETE),
    task(4_600_111, 1, NEXT),
    task(4_600_112, 1, COMPLETE),
    task(4_600_130, 3, CLAIMED),
  ];
  const game = play({ ...CHOSEN, day: 2, tasks }, '2024-05-20T23:59:50');
  const days = activities().getPrayAltarTasksByDay();
  // Of the first day, task 12 can still be claimed, 11 is unfinished and 10 has ended with its
  // day, so it goes last though it is complete. The second day keeps an empty list, so that the
  // index still tells the day.
  expect(days.map(day => day.map(({ taskId }) => taskId % 100))).toEqual([[12, 11, 10], [], [30]]);
  expect([activities().hasPrayAltarTaskReward(), activities().hasPrayAltarRedDot()]).toEqual([true, true]);
  const { dayBar, taskScroller } = game.open('PRAY_ALTAR_TASK_VIEW');
  game.tap(dayBar.cellAt(0) as never);
  game.frames();
  const missed = taskScroller.taskList.cellAt(2) as PrayAltarTaskItemRenderer | undefined;
  expect([missed?.claimBtn.visible, missed?.claimBtn.label, missed?.claimBtn.touchable]).toEqual([
    true,
    '已过期',
    false,
  ]);
  const main = game.open('PRAY_ALTAR_MAIN_VIEW');
  // An altar that is over stays known for now, and its windows stay open; a tap on its button just
  // brings a tip.
  game.reply(ID.SC_PRAY_ALTAR_GET_INFO, { altars: [prayAltarOf({ endTime: 0 })] });
  expect([main.linkGrp.robBtn.visible, activities().hasPrayAltarRedDot()]).toEqual([false, false]);
  game.tap(main.drawGrp.chooseBtn);
  expect(game.tips()).toEqual(['祈愿已结束']);
  const ranks = game.open('PRAY_ALTAR_RANK_VIEW');
  // From 23:59:50 this leads one second past midnight. The empty list then removes the altar and
  // takes both windows off the stage.
  game.wait(11_000);
  game.reply(ID.SC_PRAY_ALTAR_GET_INFO, { altars: [] });
  expect(activities().getPrayAltar()).toBeNull();
  expect([main.stage, ranks.stage]).toEqual([null, null]);
});
