/** The tasks of the main line: what the button of the battle screen shows of them, and how the server counts them. */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { jumpTargets } from '#game/ctrl/jump/jumpTargets';
import { chooseMainTask } from '#game/view/battle/screen/mainTask';
import { tables as all } from '#tests/bench/gameData';
import { startPlay } from '#tests/bench/play';
import { tell } from '#tests/bench/tell';
import { GameClient } from '#tests/server/GameClient';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables as opening } from '../../data/tables/main/features.ts';
import { tables as tasks } from '../../data/tables/shop/tasks.ts';
import { type GameServer, startServer } from '../../server/GameServer.ts';

const ID = ServerConst.MESSAGE_ID;
const { BOX_TASK, TASK_COUNT, TASK_KIND } = ActivityConst;
const { STAGE } = TASK_COUNT;
const [TO_DO, DONE, CLAIMED] = [1, 3, 4];

const task = (taskId: number, taskState: number, taskProgress = 0) => ({ taskId, taskState, taskProgress });
/**
 * The chapter itself comes first, under its bare number, and its tasks follow with running
 * numbers: those of chapter 1 begin at 901 + 100 = 1001, those of chapter 2 at 1101.
 */
const chapter = (id: number, states: readonly number[], chapterState = TO_DO) => [
  task(id, chapterState),
  ...states.map((state, i) => task(901 + 100 * id + i, state)),
];

// Chapter 1 shows the first task that is not yet claimed, even if a later one is done: 1002 waits
// before 1003. In chapter 2 a done task goes before an earlier one that is still to do, so 1102 is
// shown and not 1101.
test.each([
  ['the first chapter in its order', 1, [CLAIMED, CLAIMED, TO_DO], 1003],
  ['the first chapter in its order, whatever is done beyond', 1, [CLAIMED, TO_DO, DONE], 1002],
  ['later rewards first', 2, [TO_DO, DONE, CLAIMED], 1102],
  ['later what is to be done next', 2, [CLAIMED, TO_DO, TO_DO], 1102],
  ['the last one when all are done', 2, [CLAIMED, CLAIMED, CLAIMED], 1103],
])('the task that is shown: %s', (_, id, states, shown) => {
  expect(chooseMainTask(chapter(id, states))?.taskId).toBe(shown);
});

test('no task waits for a main building that is higher than the highest', () => {
  const rows = Object.values(all.TASK_FIG ?? {}) as { counts?: number; target: number }[];
  // Rows that count something else give 0, so their targets cannot pass for levels of the
  // building.
  const highest = Math.max(...rows.map(({ counts, target }) => (counts === TASK_COUNT.HALL ? target : 0)));
  expect(all.DONGFU_RENMAI_FIG).toHaveProperty([highest]);
});

describe('the button', () => {
  const screen = () => {
    const view = GameGlobal.viewer.getView('BATTLE_UI');
    if (!view) throw new Error('The battle screen is not open');
    return view;
  };
  // The campaign is told before the tasks, as the button's count depends on the stage. Stage 2 is
  // the one being fought for unless a test says otherwise.
  const play = (mainTasks: ReturnType<typeof chapter>, stage = 2) => {
    const game = startPlay();
    const entries = [{ entryId: stage, progress: 0 }];
    game.reply(ID.SC_DUP_INFO_LIST, {
      battleType: BattleConst.BATTLE_TYPE.Campaign,
      entries,
      finished: false,
    });
    game.reply(ID.SC_TASK_DATA, { tasks: [], mainTasks });
    return game;
  };

  test('claims what is done, and then leads to the next task', () => {
    const game = play(chapter(1, [DONE, TO_DO]));
    const { mainTaskButton: button } = screen();
    expect([button.textLbl.text, button.countLbl.text]).toEqual(['通关第1关', '点击领取奖励']);
    // The same button does two things: with a done task a tap asks for the reward, and with one
    // still to do it leads there. The label moves on once the server has told the new states, so
    // the reply has to come between the two taps.
    game.tap(button);
    expect(game.sent(ID.CS_GET_TASK_REWARD)).toEqual([{ taskType: TASK_KIND.MAIN_TASK, taskIds: [1001] }]);
    const tasks = chapter(1, [CLAIMED, TO_DO]).map(entry => ({ ...entry, startTime: 0 }));
    game.reply(ID.SC_TASK_DATA_UPDATE, { kind: 1, tasks });
    expect(button.textLbl.text).toBe('任一英雄升至3级');
    game.tap(button);
    expect(GameGlobal.viewer.getView('BATTLE_UI')?.jumpedTasks.has(1002)).toBe(true);
  });

  test('tells the story of a task when it is done, and again until its reward is taken', () => {
    const game = play(chapter(1, [TO_DO, TO_DO]));
    const { viewer } = GameGlobal;
    // The dialog is closed after each look, so it is found the next time only if the update has
    // opened it anew. That is why DONE stands twice in the row below: the second one shows that
    // the story is repeated.
    const isTold = (state: number) => {
      const tasks = chapter(1, [state, TO_DO]).map(entry => ({ ...entry, startTime: 0 }));
      game.reply(ID.SC_TASK_DATA_UPDATE, { kind: 1, tasks });
      const story = viewer.getView('DIALOG');
      viewer.close('DIALOG', true);
      return story !== undefined;
    };
    expect([TO_DO, DONE, DONE, CLAIMED].map(isTold)).toEqual([false, true, true, false]);
  });

  test('counts stages without the one that is fought for', () => {
    // Stage 3 is still being fought for, so a progress of 3 is shown as 2 of 3.
    play([task(1, TO_DO), task(1001, CLAIMED), task(1002, CLAIMED), task(1003, TO_DO, 3)], 3);
    expect(screen().mainTaskButton.countLbl.text).toBe('主线（2/3）');
  });

  // Chapter 7 has 1601 as its first task, by 901 + 100 * 7. With the chapter and its task claimed
  // nothing follows, and the button hides just as it does for an empty list.
  test.each([
    ['all chapters are done', [task(7, CLAIMED, 7), task(1601, CLAIMED)]],
    ['there are none', []],
  ])('is away when %s', (_, tasks) => {
    play(tasks);
    expect(screen().mainTaskButton.visible).toBe(false);
  });
});

test.each([
  ['while it stands', 1000, 1],
  ['not once it has gone', -1000, 0],
])('the tree of prayers is asked about every ninety seconds, %s', (_, left, count) => {
  const game = startPlay();
  const entries = [{ entryId: 100, progress: 0 }];
  game.reply(ID.SC_DUP_INFO_LIST, { battleType: BattleConst.BATTLE_TYPE.Campaign, entries, finished: false });
  // The end is given in seconds while the clock of the platform runs in milliseconds, hence the
  // division. A thousand seconds outlast the 141 that the test lets pass; minus a thousand means
  // that the tree has gone before it starts.
  activities().prayTree = {
    actId: 1,
    value: 0,
    claimedSteps: [],
    markedPrizes: [],
    endTime: Math.floor(Date.now() / 1000) + left,
    actionsLeft: 0,
  };
  // Each update starts the ninety seconds again. The second one comes after 50 seconds, so 89
  // seconds later nothing has been asked, though 139 have passed since the first. Two more seconds
  // make 91, and the question is sent once if the tree still stands.
  tell(MessageConst.PRAY_TREE_INFO_UPDATE);
  game.wait(50_000);
  tell(MessageConst.PRAY_TREE_INFO_UPDATE);
  game.wait(89_000);
  expect(game.sent(ID.CS_PRAY_TREE_INFO)).toEqual([]);
  game.wait(2000);
  expect(game.sent(ID.CS_PRAY_TREE_INFO)).toHaveLength(count);
});

test('the main line leads nowhere before the place has opened', () => {
  const rows = Object.values(tasks.TASK_FIG);
  for (const { chapter, jump, text } of rows) {
    // Stage tasks up to and including the task's own chapter count as a measure of how far the
    // player has come. The highest target is lowered by one, since that stage may still be fought
    // for: a target of 11 gives stage 10, and with it level 1 + 0.3 * 10 = 4.
    const before = rows.filter(row => row.counts === STAGE && row.chapter <= chapter);
    const stage = Math.max(...before.map(({ target }) => target)) - 1;
    // Without anything else, three stages and a third make a level.
    const level = 1 + 0.3 * stage;
    // A task without a jump has no features to check, and a target whose features are a function
    // is passed over. For the others a condition of kind 1 is measured by level and any other kind
    // by stage. The text stands on both sides of the comparison, so a failure names its task.
    const { features = [] } = jump ? jumpTargets[jump] : {};
    for (const feature of typeof features === 'function' ? [] : features)
      for (const [kind = 0, value = 0] of opening.SYSTEM_OPEN_FIG[feature]?.conditions ?? [])
        expect([text, (kind === 1 ? level : stage) >= Number(value)]).toEqual([text, true]);
  }
});

describe('the server', () => {
  let server: GameServer;
  let client: GameClient;
  beforeEach(async () => {
    server = await startServer({ root: 'dist', log: () => {} });
    client = new GameClient(server);
  });
  afterEach(() => server.close());

  const claim = (taskType: number, ...taskIds: number[]) =>
    client.gains(ID.CS_GET_TASK_REWARD, { taskType, taskIds });
  const refused = (taskType: number, ...taskIds: number[]) =>
    client.refusal(ID.CS_GET_TASK_REWARD, { taskType, taskIds });

  test('a chapter is done task by task, and nothing is paid twice or early', async () => {
    await client.enter('veteran', 8);
    // The veteran goes back to the start of the first chapter but keeps the rest of his progress,
    // so his tasks can be claimed without being played through.
    Object.assign(client.state.tasks, { chapter: 1, claimed: [], isFinished: false, chest: 0 });
    // The chest of the chapter stays shut while tasks are unclaimed.
    await refused(BOX_TASK.TOP_BOX_TASK, 1);
    client.state.deeds[DEED.RECRUIT] = 1;
    for (const id of [1001, 1002, 1003, 1004, 1005])
      expect(await claim(TASK_KIND.MAIN_TASK, id)).not.toEqual([]);
    // Three ways to be paid wrongly: a task that is claimed already, the same one twice in a
    // single request, and one of the next chapter. The double request must leave no trace, as 1007
    // is claimed properly further down.
    await refused(TASK_KIND.MAIN_TASK, 1001);
    await refused(TASK_KIND.MAIN_TASK, 1007, 1007);
    await refused(TASK_KIND.MAIN_TASK, 1101);
    // Without earnings 1006 is not done. Collecting the idle reward counts as the deed, and the
    // same claim then goes through.
    client.state.deeds[DEED.EARNINGS] = 0;
    await refused(TASK_KIND.MAIN_TASK, 1006);
    await client.gains(ID.CS_GET_GUAJI_REWARD, {});
    await claim(TASK_KIND.MAIN_TASK, 1006, 1007);
    // The chest closes the chapter: the next one begins, and its list of claimed tasks starts
    // empty.
    await claim(BOX_TASK.TOP_BOX_TASK, 1);
    expect(client.state.tasks).toMatchObject({ chapter: 2, claimed: [] });
    await refused(BOX_TASK.BOTTOM_BOX_TASK, 3);
  });
});
