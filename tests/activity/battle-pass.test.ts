/** Tasks bring points, points bring levels, and each level brings its rewards once. */
import { expect, test } from 'vitest';
import { ActivityConst } from '#core/const/ActivityConst';
import { ChatConst } from '#core/const/ChatConst';
import { ServerConst } from '#core/const/ServerConst';
import { PASS_REWARD } from '#game/ctrl/activity/BattlePassMessages';
import { payFor } from '#tests/payFor';
import { serveVeteran } from '#tests/serveVeteran';
import { PASS, tables } from '../../data/tables/activity/battlePass.ts';

const ID = ServerConst.MESSAGE_ID;
const { TASK_COMPLETE, TASK_GETTED, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;
/** A word on a channel, and a box that opens with the first points of the day. */
const [CHAT, BOX] = [720_009, 720_051];
const [TWELVE_LEVELS, PAID_PASS] = [2_200_102, tables.TASK_ACT_FIG[PASS].paidPass];

const play = async () => {
  const { server, player } = await serveVeteran();
  const stateOf = (record: { tasks: { taskId: number; taskState: number }[] }, task: number) =>
    record.tasks.find(({ taskId }) => taskId === task)?.taskState;
  const claim = (task: number) => player.send(ID.CS_GET_ACT_TASK_REWARD, { act_id: PASS, task_ids: [task] });
  const pass = () => player.next(ID.SC_ZHAN_LING_INFO);
  const take = (level: number, type: number) =>
    player.send(ID.CS_ZHAN_LING_GET_REWARD, { actId: PASS, lv: level, type, oneKey: Number(type === 0) });
  return { server, player, stateOf, claim, pass, take };
};

test('a task of the day is done by doing it, claimed once, and comes again the next day', async () => {
  const { server, player, stateOf, claim, pass } = await play();
  await claim(CHAT);
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_GET_ACT_TASK_REWARD);
  await player.send(ID.CS_CHAT, { channel: ChatConst.CHANNEL.CHANNEL_WORLD, type: 0, content: '各位仙友好' });
  expect(stateOf(await player.next(ID.SC_ACT_TASK_DATA), CHAT)).toBe(TASK_COMPLETE);
  await claim(CHAT);
  expect((await pass()).exp).toBe(10);
  expect(stateOf(await player.next(ID.SC_ACT_TASK_DATA), CHAT)).toBe(TASK_REWARD_GETTED);
  await claim(BOX);
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_GET_ACT_TASK_REWARD);
  server.switches.clock({ time: '00:00' });
  expect(stateOf(await player.next(ID.SC_ACT_TASK_DATA), CHAT)).toBe(TASK_GETTED);
});

test('levels can be bought, and the paid rewards open with the paid pass', async () => {
  const { server, player, pass, take } = await play();
  await payFor(server, player, TWELVE_LEVELS);
  expect((await pass()).exp).toBe(1200);
  await take(1, PASS_REWARD.PAID);
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_ZHAN_LING_GET_REWARD);
  await take(1, PASS_REWARD.FREE);
  expect((await pass()).freeTaken.slice(0, 2)).toEqual([1, 0]);
  await payFor(server, player, PAID_PASS);
  await pass();
  await take(12, PASS_REWARD.ALL);
  const { freeTaken, paidTaken } = await pass();
  const sum = (marks: readonly number[]) => marks.reduce((all, mark) => all + mark, 0);
  expect([sum(freeTaken), sum(paidTaken)]).toEqual([12, 12]);
  await take(12, PASS_REWARD.ALL);
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_ZHAN_LING_GET_REWARD);
});
