/** Rewards for the stages that players reach: at the server, and in their window. */
import { expect, test } from 'vitest';
import { carbon, tasks } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { windows } from '#game/view/task/windows';
import { startPlay } from '#tests/bench/play';
import { GameClient } from '#tests/server/GameClient';
import { startServer } from '../../server/GameServer.ts';

const ID = ServerConst.MESSAGE_ID;
const OLD = 8;

test('the reward of a stage is given once, and only to who has won it', async () => {
  const server = await startServer({ root: 'dist', log: () => {} });
  const client = new GameClient(server);
  const told = await client.enter('veteran', OLD);
  // The login itself tells which rewards wait: 28 and 29 for this player, while 30 is not yet won.
  expect(told.find(({ id }) => id === ID.SC_TASK_INFO)?.record).toMatchObject({ claimable: [28, 29] });
  expect(await client.gains(ID.CS_REQUEST_TASK_AWARD, { id: 28 })).not.toEqual([]);
  // The same request as before, which now has to fail because the reward has been taken.
  await client.refusal(ID.CS_REQUEST_TASK_AWARD, { id: 28 });
  await client.refusal(ID.CS_REQUEST_TASK_AWARD, { id: 30 });
  server.switches.progress({ stage: 591 });
  // Only what is newly won is told: 29 still waits too, but is not repeated.
  expect(await client.next(ID.SC_TASK_CAN_GET_LIST_UPDATE)).toEqual({ ids: [30] });
  await server.close();
});

interface Row {
  id: number;
  currvalue: number;
}

/**
 * Plays the server's part without one: the campaign stands at the given stage, which is not won
 * yet, and rewards 1 and 2 are told as claimable, whatever has been claimed.
 */
function play(stage: number, claimed: number[]) {
  const game = startPlay({ windows });
  const entries = [{ entryId: stage, progress: 0 }];
  const battleType = BattleConst.BATTLE_TYPE.Campaign;
  game.reply(ID.SC_DUP_INFO_LIST, { battleType, entries, finished: false });
  game.reply(ID.SC_TASK_INFO, { claimable: [1, 2], claimed });
  return game;
}

test('up to the cap there are the early rewards; beyond it the others follow once all are taken', () => {
  // Stages 3, 6 and 10 are won.
  const game = play(11, [1]);
  // Reward 1 is in both lists, and having been claimed outweighs being claimable.
  expect(tasks().claimableIds).toEqual([2]);
  // Replaces two answers of the model before the window opens, so that the cap lies at stage 10
  // and still holds.
  Object.assign(carbon(), { getStageCap: () => 10, isStageCapLifted: () => false });
  const win = game.open('TASK_AWARD_WIN');
  const shown = () => (win.taskList.items as Row[]).map(({ id }) => id);
  // What can be claimed stands before what has been taken, though its id is higher.
  expect(shown()).toEqual([2, 1]);
  const claimBtn = win.taskList.cellAt(0)?.find('claimBtn');
  // The second tap comes before any answer, and must not send a second request.
  for (const _ of [1, 2]) game.tap(claimBtn as never);
  expect(game.sent(ID.CS_REQUEST_TASK_AWARD)).toEqual([{ id: 2 }]);
  game.reply(ID.SC_TASK_GETTED_LIST_UPDATE, { id: 2 });
  // With both taken, the early rewards stay in the window as long as the cap holds.
  expect([shown(), tasks().hasClaimable()]).toEqual([[2, 1], true]);
  // The cap is lifted first, and the reply then makes the list go on to the later rewards: 3,
  // which can be claimed, and after it 4.
  carbon().isStageCapLifted = () => true;
  game.reply(ID.SC_TASK_CAN_GET_LIST_UPDATE, { ids: [3] });
  expect(shown().slice(0, 2)).toEqual([3, 4]);
  // The fifth stage of the expedition is the next one with a reward, and none of it is won yet.
  expect(win.taskList.items[1]).toMatchObject({ realLevel: 15, maximum: 5, currvalue: 0 });
  // Whoever goes on fighting needs no window.
  game.tap(win.taskList.cellAt(1)?.find('goBtn') as never);
  expect(GameGlobal.viewer.getView('TASK_AWARD_WIN')).toBeUndefined();
});
