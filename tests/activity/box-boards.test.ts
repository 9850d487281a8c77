/** Boards of covered boxes: what the game makes of the server's messages, and how they are played. */
import { expect, test, vi } from 'vitest';
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { GameTips } from '#core/GameTips';
import { ActivityConst } from '#data/const/ActivityConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import type { BoardBoxRenderer } from '#game/view/activities/holiday/boxes/BoardBoxRenderer';
import type { HolidayBoxBoard } from '#game/view/activities/holiday/boxes/HolidayBoxBoard';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { startPlay } from '#tests/bench/play';

const ID = ServerConst.MESSAGE_ID;
const ACTIVITY = 36_001;

/** With these rows in the tables of the game. */
function play(tables: Record<string, Record<number, object>>) {
  // The game starts with its own tables, and the rows are swapped in afterwards.
  const game = startPlay();
  // The original is bound before the spy takes its place. A lookup by name within the mock would
  // call the mock again without end.
  const getTable = GameGlobal.config.getTable.bind(GameGlobal.config) as (name: string) => unknown;
  // A table named here is replaced as a whole, not merged with its own rows. Tables that are not
  // named are read as before.
  vi.spyOn(GameGlobal.config, 'getTable').mockImplementation(
    name => (tables[name] ?? getTable(name)) as never,
  );
  return game;
}

// Thirteen boxes of kind 1 and one of kind 2, which comes last in the table.
test('a board shows all boxes around its centre before it is played, and then only those that are open', () => {
  const boxes = Array.from({ length: 14 }, (_, i) => [
    i + 1,
    { activity: ACTIVITY, round: 1, kind: i < 13 ? 1 : 2, index: i + 1, rewards: [] },
  ]);
  const game = play({
    BLIND_BOX_FIG: Object.fromEntries(boxes),
    BLIND_BOX_BASE_FIG: { 1: { activity: ACTIVITY, round: 1, cost: [1001, 50] } },
  });
  const board = () =>
    activities()
      .getBoxBoard(ACTIVITY, 1)
      .map(({ status }) => status)
      .join('');
  // Twelve statuses of 1, then the centre with 2, then another 1: the centre is place 13, or cell
  // 12 counted from 0. The value beside the board is the cost from the base row.
  expect([board(), activities().getActivityFieldValue(ACTIVITY)]).toEqual(['11111111111121', [1001, 50]]);
  // Cells are counted from 1 here. Cell 99 lies outside the board of fourteen and must be ignored
  // without an error.
  game.reply(ID.SC_BLIND_BOX_INFO, {
    actId: ACTIVITY,
    round: 1,
    opened: [
      { cell: 3, box: 7 },
      { cell: 99, box: 1 },
    ],
  });
  expect([board(), activities().currentBoxRounds[ACTIVITY]?.round]).toEqual(['00100000000000', 1]);
  // The third cell shows box 7 and not the third row of the table, because the server decides
  // which box lies under a cell.
  expect(activities().getBoxBoard(ACTIVITY, 1)[2]?.cfg).toMatchObject({ index: 7 });
});

test('counts, winners and rewards on a way are told, with a red dot for what can be claimed', () => {
  const row = (order: number, need: number) => ({ activity: ACTIVITY, order, need, rewards: [] });
  const game = play({ SKY_LIGHT_FIG: { 1: row(1, 10), 2: row(2, 50), 3: row(3, 5), 4: row(4, 1) } });
  // Three states for four rows. The fourth has none, and so counts as 2 although its need of 1 is
  // reached.
  game.reply(ID.SC_SKY_LIGHT_DATA, { actId: ACTIVITY, progress: 20, states: [2, 2, 4] });
  const { progressRewardRows, redDots } = activities();
  // Higher statuses come first, and equal ones keep their order. Progress 20 lifts the first row,
  // which needs 10, from 2 to 3, while the second needs 50 and stays at 2.
  expect(progressRewardRows.map(({ cfg, status }) => [cfg.order, status])).toEqual([
    [3, 4],
    [1, 3],
    [2, 2],
    [4, 2],
  ]);
  expect(redDots[ACTIVITY]).toBe(true);
  game.reply(ID.SC_RECHARGE_TURNTABLE_WELFARE_INFO, { actId: ACTIVITY, status: 1, counts: [2, 5] });
  // The message sets the red dot of the activity anew, so the one left by the rewards above goes
  // out. Each count is paired with its tier by its place.
  expect([redDots[ACTIVITY], activities().getTierCountTexts(ACTIVITY)]).toEqual([
    false,
    [{ name: '6元档　2次' }, { name: '30元档　5次' }],
  ]);
  const records = [{ name: '叶凡', value: 88 }];
  game.reply(ID.SC_RECHARGE_TURNTABLE_WELFARE_LOG_INFO, { actId: ACTIVITY, records });
  // A record is made of several pieces of text, which are joined here to compare the whole
  // sentence.
  const [{ name }] = activities().getActivityRecordTexts(ACTIVITY) as [{ name: { text: string }[] }];
  expect(name.map(({ text }) => text).join('')).toBe('恭喜 叶凡 在活动中获得 88 仙玉');
});

test('rewards behind the boards stand in the order of their groups', () => {
  const row = (group: number, index: number) => ({
    activity: ACTIVITY,
    rewards: [],
    position: [group, index],
    rare: 0,
    pass: 1,
  });
  play({ BLIND_BOX_BIG_FIG: { 1: row(2, 1), 2: row(1, 2), 3: row(1, 1) } });
  const ids = (group?: number) =>
    activities()
      .getPositionedRewards(ACTIVITY, group)
      .map(({ id }) => id);
  // Without a group, the first reward of each group is given: row 3 at [1, 1] and row 1 at [2, 1].
  // Group 1 gives both of its rows by index, and an unknown group gives an empty list.
  expect([ids(), ids(1), ids(9)]).toEqual([[3, 1], [3, 2], []]);
});

test('a player opens all boxes of a board during the feast, each once, and the way through them is rewarded', async () => {
  // The finger would catch some of the envelopes that fall.
  vi.spyOn(GameTips.prototype, 'dropBonus').mockImplementation(() => {});
  const { game, role, settle, switches } = await startInWorld({ windows });
  switches.clock({ weekday: 3, time: '12:00' });
  await settle();
  const { viewer } = GameGlobal;
  const BOARDS = 27_109;
  viewer.open('HOLIDAY_MAIN_VIEW', ActivityConst.GROUP.COMBINED_ACTIVITY, BOARDS);
  await settle();
  const panel = viewer.getView('HOLIDAY_MAIN_VIEW')?.getCurrentPanel() as HolidayBoxBoard;
  /** What has opened above the festival is closed again. */
  const goOn = async () => {
    await settle();
    // Lets the timers of the game run on before the windows are closed.
    game.wait(1200);
    // The id on top is read again after each closing, since several windows may lie above each
    // other. It ends at the festival, or when no window is left.
    for (let top = viewer.topViewId(); top && top !== 'HOLIDAY_MAIN_VIEW'; top = viewer.topViewId())
      viewer.close(top, true);
    await settle();
  };
  const tap = async (cell: number) => {
    // Cells of the list are counted from 0, unlike those in the messages.
    game.tap((panel.boxList.cellAt(cell) as BoardBoxRenderer).frameImg);
    await goOn();
  };
  expect(activities().hasActivityRedDot(BOARDS)).toBe(true);
  // A reward is waiting before any box is opened, and claiming it puts out the red dot.
  activityCtrl().claimProgressReward(BOARDS, 1);
  await goOn();
  expect(activities().hasActivityRedDot(BOARDS)).toBe(false);
  const jade = role.state.bag[JADE] ?? 0;
  // The centre cannot be opened, so the tap must cost no jade.
  await tap(12);
  expect(role.state.bag[JADE]).toBe(jade);
  await tap(0);
  // The second tap on an open box opens nothing and leaves one entry.
  await tap(0);
  expect(activities().boxBoardStates[BOARDS]?.opened).toHaveLength(1);
  // 23 more boxes beside the one already open make 24 of the 25 cells. The last of them brings the
  // next round with an empty board.
  for (let cell = 1; cell < 25; cell++) if (cell !== 12) await tap(cell);
  expect(activities().boxBoardStates[BOARDS]).toMatchObject({ round: 2, opened: [] });
  // The progress outlives the change of round, and at 24 a new reward waits.
  expect(activities().progressRewardValue).toBe(24);
  expect(activities().hasActivityRedDot(BOARDS)).toBe(true);
});
