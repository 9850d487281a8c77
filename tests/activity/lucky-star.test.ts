/** The lucky star: tickets draw numbers, tasks bring tickets, and boards pay when nobody draws any more. */
import { expect, test, vi } from 'vitest';
import { activities, carbon, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { COIN, JOURNEY_COINS, LUCKY_TICKET } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import type { LuckyStarLogRender } from '#game/view/activities/luckyStar/LuckyStarLogRender';
import { windows } from '#game/view/activities/luckyStar/windows';
import type { DayTabRenderer } from '#game/view/common/cells/DayTabRenderer';
import type { PrizedPlace } from '#game/view/common/rows/PrizedRankRow';
import { startPlay } from '#tests/bench/play';
import { NEWCOMER } from '#tests/players/newcomer';
import { luckyStarOf } from '#tests/records/luckyStarOf';
import { AnyPlayer } from '#tests/server/AnyPlayer';
import { GameClient } from '#tests/server/GameClient';
import { serveVeteran } from '#tests/server/serveVeteran';

const ID = ServerConst.MESSAGE_ID;
const [JADE, FIRST_TASK] = [1001, 4_000_110];

// The steps follow one week in order: Monday noon with no ticket yet, a task that brings two, a
// draw that uses one, Sunday midnight with its mail, and the next Monday with an empty ticket
// count. The clock moves in this one world, so a step put elsewhere would meet a different day or
// purse.
test('numbers are worth what they end with; on Sunday the boards pay, and tickets end with the week', async () => {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: 1, time: '12:00' });
  const { state } = player;
  const draw = (recriutNum: number) => player.send(ID.CS_PROTOCOLS_LOTTER, { recriutNum });
  // Waits for the next error the server sends and gives back the id of the request it answers.
  // Comparing that id shows that it was this very request that was turned down, and not another
  // one.
  const refused = async () => (await player.next(ID.SC_SYS_ERROR)).request;
  await draw(1);
  expect(await refused()).toBe(ID.CS_PROTOCOLS_LOTTER);

  await player.send(ID.CS_PROTOCOLS_GETREWARD, { taskType: 0, taskId: FIRST_TASK });
  // The same task is claimed twice. The second claim must be refused, so that the two tickets
  // counted below come from the first one alone.
  await player.send(ID.CS_PROTOCOLS_GETREWARD, { taskType: 0, taskId: FIRST_TASK });
  expect(await refused()).toBe(ID.CS_PROTOCOLS_GETREWARD);
  expect(state.bag[LUCKY_TICKET]).toBe(2);
  const jade = state.bag[JADE] ?? 0;
  // The number is the random value times 100,000 without its fraction: 0.958885 gives 95,888. The
  // server runs in the same process, so the fixed value reaches its draw, and it has to be in
  // place before the request is sent.
  vi.spyOn(Math, 'random').mockReturnValue(0.958885);
  await draw(1);
  const { points, results, tickets } = await player.next(ID.SC_PROTOCOLS_LOTTERRESPONSE);
  // Real chance comes back only after the answer has been read, since the draw may still be under
  // way until then.
  vi.restoreAllMocks();
  expect([points, results[0]?.number, tickets]).toEqual([388, 95_888, 1]);
  // The points are paid as jade too: 388 points for 95,888 make the purse 388 fuller.
  expect(state.bag[JADE]).toBe(jade + 388);
  // One ticket is left, which is too few for ten draws.
  await draw(10);
  expect(await refused()).toBe(ID.CS_PROTOCOLS_LOTTER);

  // Turning the clock to Sunday midnight is enough to have both boards paid by mail. Other letters
  // may lie in the box as well, so the two titles need only be among them.
  server.switches.clock({ weekday: 7, time: '00:00' });
  expect(state.mail.all.map(({ title }) => title)).toEqual(
    expect.arrayContaining(['积分榜奖励', '星运榜奖励']),
  );
  // The second ticket has not been used, so this refusal comes from the day and not from an empty
  // purse.
  await draw(1);
  expect(await refused()).toBe(ID.CS_PROTOCOLS_LOTTER);
  server.switches.clock({ weekday: 1, time: '00:00' });
  expect(state.bag[LUCKY_TICKET] ?? 0).toBe(0);
});

test('the log tells what each winner got, however far its reader has come', async () => {
  const { server, player: winner } = await serveVeteran();
  const reader = new GameClient(server);
  await reader.begin('newcomer', 8);
  server.switches.clock({ weekday: 1, time: '12:00' });
  winner.state.bag[LUCKY_TICKET] = 1;
  // The coins are counted before the draw, because the log is checked against what the winner's
  // bag really gained. A log that worked the amount out for the reader, who stands elsewhere in
  // the game, would show a different count.
  const coins = winner.state.bag[COIN] ?? 0;
  // 0.12345 makes the number 12,345.
  vi.spyOn(Math, 'random').mockReturnValue(0.12345);
  await winner.send(ID.CS_PROTOCOLS_LOTTER, { recriutNum: 1 });
  await winner.next(ID.SC_PROTOCOLS_LOTTERRESPONSE);
  vi.restoreAllMocks();
  await reader.send(ID.CS_PROTOCOLS_GETLOG, {});
  const [last] = (await reader.next(ID.SC_PROTOCOLS_LOG)).entries;
  expect(last?.number).toBe(12_345);
  expect(last?.rewards).toEqual([{ itemId: COIN, count: (winner.state.bag[COIN] ?? 0) - coins }]);
});

test('reels show the number before its result, hasty taps are refused, and the record only rises', () => {
  const game = startPlay({ windows });
  // The record of 500 is higher than the 123 drawn below, so a record that simply took over the
  // latest number would be noticed. Two tickets make sure that the second tap is not refused for
  // want of one.
  activities().luckyStar = luckyStarOf({ tickets: 2, bestNumber: 500 });
  const view = game.open('LUCKY_STAR');
  game.tap(view.oneBtn);
  game.tap(view.oneBtn);
  expect(game.sent(ID.CS_PROTOCOLS_LOTTER)).toEqual([{ recriutNum: 1 }]);
  const result = { number: 123, score: 8, rewards: [{ itemId: 1002, count: 5 }] };
  game.reply(ID.SC_PROTOCOLS_LOTTERRESPONSE, { results: [result], tickets: 1, points: 8 });
  // The state takes over the answer at once, while the result window waits for the reels. Three
  // seconds later it is there, with 123 filled up to five digits.
  expect(activities().luckyStar).toMatchObject({ tickets: 1, points: 8, bestNumber: 500 });
  expect(GameGlobal.viewer.getView('LUCKY_RESULT_SINGLE_VIEW')).toBeUndefined();
  game.wait(3000);
  expect(GameGlobal.viewer.getView('LUCKY_RESULT_SINGLE_VIEW')?.resultList.items).toMatchObject([
    { digits: [0, 0, 1, 2, 3], badge: '双辉' },
  ]);
});

test('the log tells of journey coins as what they bring, not in minutes', () => {
  const game = startPlay({ windows });
  activities().setLuckyStar(luckyStarOf({}));
  // The stage is fixed at 1 so that the row of CAMPAIGN_FIG read below is the one the log reckons
  // with.
  vi.spyOn(carbon(), 'getCurrentStageId').mockReturnValue(1);
  const { logList } = game.open('LUCKY_STAR');
  const rewards = [{ itemId: JOURNEY_COINS, count: 15 }];
  game.reply(ID.SC_PROTOCOLS_LOG, { entries: [{ playerName: '云中君', number: 123, rewards }] });
  // Looks up how many coins one journey coin stands for on stage 1. Were it 4, the 15 in the log
  // would have to read as 60.
  const [, each = 0] = ConfigUtil.getRow('CAMPAIGN_FIG', 1)?.idleItems.find(([item]) => item === COIN) ?? [];
  const { text } = (logList.cellAt(0) as LuckyStarLogRender).textLbl;
  expect(text).toBe(`云中君 摇出 123，获得 铜贝×${15 * each}`);
});

test('each place of a board has its reward, and only claimable tasks of days that have come are told', () => {
  const game = startPlay({ windows });
  const task = { taskId: FIRST_TASK, day: 2, state: 3, progress: 1 };
  activities().setLuckyStar(luckyStarOf({ tasks: [task] }));
  expect(activities().hasLuckyStarTaskReward()).toBe(false);
  activities().setLuckyStar(luckyStarOf({ tasks: [task], currentDay: 2 }));
  expect(activities().hasLuckyStarTaskReward()).toBe(true);
  const { dayBar, rowScroller } = game.open('LUCKY_TASK_VIEW', 1);
  // Both days have come, so neither tab shows a lock. Tabs count from 0, hence day 2 is the
  // selected index 1, and the rows are the tasks of that day.
  const locks = [0, 1].map(day => (dayBar.cellAt(day) as DayTabRenderer).lockImg.visible);
  expect([locks, dayBar.selectedIndex, rowScroller.rowList.items]).toEqual([[false, false], 1, [task]]);
  // The same claimable task on the same day gives no hint once the end time has passed or the
  // activity is marked as ended.
  for (const over of [{ endTime: 0 }, { ended: 1 }]) {
    activities().setLuckyStar(luckyStarOf({ tasks: [task], currentDay: 2, ...over }));
    expect(activities().hasLuckyStarTaskReward()).toBe(false);
  }
  const rewards = activities().getLuckyStarRankRewards(2);
  // Places 1 to 50 must follow each other without a gap, as place n is read at index n - 1; so
  // index 2 below is place 3.
  expect(rewards.map(({ index }) => index)).toEqual(Array.from({ length: 50 }, (_, i) => i + 1));
  expect(rewards[2]?.reward).toEqual(activities().getLuckyStarRankReward(3, 2));
});

test('the points that places take hold up to a place', () => {
  const game = startPlay({ windows });
  activities().setLuckyStar(luckyStarOf({}));
  const window = game.open('LUCKY_RANK_VIEW', ActivityConst.LUCKY_KIND.LUCKY_TYPE_SOURCERANK);
  game.reply(ID.SC_PROTOCOLS_RANKDATA, { entries: [] });
  const notes = (window.rankList.items as PrizedPlace[]).map(({ note }) => note);
  // These places lie at the edges of the steps: 800 points for place 1, 500 for 2 and 3, 300 from
  // 4 to 10, and 50 at 11.
  expect([1, 2, 3, 4, 10, 11].map(place => notes[place - 1])).toEqual(
    [800, 500, 500, 300, 300, 50].map(points => `需${points}积分`),
  );
});

test('a place that the points are too few for shows the reward that will be paid', () => {
  const game = startPlay({ windows });
  activities().setLuckyStar(luckyStarOf({ points: 320 }));
  const window = game.open('LUCKY_RANK_VIEW', ActivityConst.LUCKY_KIND.LUCKY_TYPE_SOURCERANK);
  // The entry carries the player's own roleId, by which the window can tell it from the others.
  const own = { rank: 1, roleId: player().roleId, name: '', value: 320 };
  game.reply(ID.SC_PROTOCOLS_RANKDATA, { entries: [own] });
  const [shown] = window.ownList.items as PrizedPlace[];
  const fourth = (window.rankList.items as PrizedPlace[])[3];
  // Rank 1 needs 800 points and place 4 needs 300. With 320 points the player keeps rank 1 on the
  // screen but sees the reward of place 4.
  expect([shown?.rank, shown?.rewards]).toEqual([1, fourth?.rewards]);
});

test('a server that opens on a Sunday has its first star on the second Monday, for newcomers have enough to see', async () => {
  const { server } = await serveVeteran();
  const { switches, world } = server;
  switches.clock({ weekday: 7, time: '12:00', day: 1 });
  const newcomer = new AnyPlayer(world, world.createRole(NEWCOMER));
  // The first round looks on the opening Sunday, the second after the first Monday has gone by;
  // both times nothing may have been told. Going on to Tuesday lets the next weekday 1 be the
  // Monday of the following week. After the second round the star runs, and the newcomer hears of
  // it on entering.
  for (let monday = 0; monday < 2; monday++) {
    expect(newcomer.told(ID.SC_PROTOCOLS_INFO)).toEqual([]);
    switches.clock({ weekday: 1, time: '12:00' });
    switches.clock({ weekday: 2, time: '12:00' });
  }
  newcomer.enter();
  expect(newcomer.told(ID.SC_PROTOCOLS_INFO)).toMatchObject([{ ended: 0 }]);
});
