/** What leads new players on: aims that follow each other, their first seven days, and the fund for stages. */
import { expect, test } from 'vitest';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { GameClient } from '#tests/server/GameClient';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import type { GameServer } from '../../server/GameServer.ts';

const ID = ServerConst.MESSAGE_ID;
const { TASK_KIND, TASK_STATE } = ActivityConst;
const { TASK_COMPLETE, TASK_GETTED } = TASK_STATE;
const JADE = 1001;

const lettersOf = ({ state }: GameClient, title: string) =>
  state.mail.all.filter(letter => letter.title === title).length;

/** The next midnight is the one at which the fund ends. */
function endFund({ switches }: GameServer, { state }: GameClient): void {
  // The start of the fund is moved back by thirteen days, given in milliseconds. One midnight is
  // then enough to end it, and the clock need not run through the days between.
  state.levelFunds.since -= 13 * 86_400_000;
  switches.clock({ time: '00:00' });
}

test('of each row of aims one is under way, and the next one follows its reward', async () => {
  const { player } = await serveVeteran();
  const { LEVEL, STRENGTHEN } = { LEVEL: 3101, STRENGTHEN: 3801 };
  const claim = (...taskIds: number[]) => ({ taskType: TASK_KIND.ACHIEVE_TASK, taskIds });
  // Refused are an empty claim, an aim not reached, the one after the current, the same one twice,
  // and a good one together with a bad one. The last two must leave the good one unclaimed, or the
  // claim that follows could not succeed.
  for (const ids of [[], [STRENGTHEN], [LEVEL + 1], [LEVEL, LEVEL], [LEVEL, STRENGTHEN]])
    await player.refusal(ID.CS_GET_TASK_REWARD, claim(...ids));
  expect(await player.gains(ID.CS_GET_TASK_REWARD, claim(LEVEL, 3301))).toHaveLength(4);
  const { tasks } = await player.next(ID.SC_TASK_DATA_UPDATE);
  // The aim that follows is already reached by a veteran, so it arrives complete.
  expect(tasks).toMatchObject([{ taskId: LEVEL + 1, taskState: TASK_COMPLETE }]);
  await player.refusal(ID.CS_GET_TASK_REWARD, claim(LEVEL));
  // The state is changed by hand, which sends no message. The request after it makes the server
  // look at the aims again and tell what has changed: at level 4 the first aim is no longer
  // complete and shows a progress of 4.
  player.state.targets.claimed = [];
  player.state.player.level = 4;
  await player.send(ID.CS_GET_GUAJI_REWARD, {});
  const changed = await player.next(ID.SC_TASK_DATA_UPDATE);
  expect(changed.tasks).toMatchObject([{ taskId: LEVEL, taskState: TASK_GETTED, taskProgress: 4 }]);
});

test('the seven days open one after the other; points open boxes, and what is left comes by mail', async () => {
  const { server, player } = await serveVeteran();
  // The hundreds carry the day: day 1 gives 70,101 and day 2 gives 70,201. The places added below
  // pick other tasks of the same day.
  const loginTask = (day: number) => 70_001 + 100 * day;
  const claim = (day: number, taskId = loginTask(day)) => ({ id: day, type: 1, taskId });
  const boxes = { id: 0, type: 2, taskId: 0 };
  player.state.sevenDays.firstDay = 1;
  // Refused are a day that has not come, a task under the wrong day, a second claim, and the boxes
  // while the points are too few.
  await player.refusal(ID.CS_SEVEN_REWARD_GET, claim(2));
  await player.refusal(ID.CS_SEVEN_REWARD_GET, claim(1, loginTask(2)));
  await player.gains(ID.CS_SEVEN_REWARD_GET, claim(1));
  await player.refusal(ID.CS_SEVEN_REWARD_GET, claim(1));
  await player.refusal(ID.CS_SEVEN_REWARD_GET, boxes);

  const nextDay = () => server.switches.clock({ time: '00:00' });
  nextDay();
  for (const place of [0, 3, 4, 5])
    await player.gains(ID.CS_SEVEN_REWARD_GET, claim(2, loginTask(2) + place));
  // A day that has passed can still be claimed from. Together with the four tasks of day 2 this
  // gives enough points for a box with 100 jade.
  await player.gains(ID.CS_SEVEN_REWARD_GET, claim(1, loginTask(1) + 3));
  expect(await player.gains(ID.CS_SEVEN_REWARD_GET, boxes)).toContainEqual([JADE, 100]);
  await player.refusal(ID.CS_SEVEN_REWARD_GET, boxes);

  // One midnight has made it day 2, five more make it day 7, and the midnight that follows ends
  // the seven days.
  player.state.sevenDays.firstDay += 5;
  nextDay();
  // Reads on through the waiting messages until one without days comes, which is the one that
  // closes the activity. Earlier ones still list days and are passed over.
  while ((await player.next(ID.SC_SEVEN_TASK_INFO)).days.length > 0);
  expect(lettersOf(player, '七日目标奖励')).toBe(1);
  await player.refusal(ID.CS_SEVEN_REWARD_GET, claim(7));
});

test('gifts of the seven days are sold on their day, so many to each, and one is free', async () => {
  const { player } = await serveVeteran();
  const buy = (day: number, place: number) => ({ id: 70_001 + 100 * day + place });
  const jade = () => player.state.bag[JADE] ?? 0;
  const before = jade();
  // The veteran is on the fifth day, so gifts of day 5 are sold and those of day 6 are not. The
  // first gift costs nothing and can be had once; the second takes 576 jade.
  await player.gains(ID.CS_BUY_FLASHSALEGOODS, buy(5, 0));
  expect(jade()).toBe(before);
  await player.refusal(ID.CS_BUY_FLASHSALEGOODS, buy(5, 0));
  await player.refusal(ID.CS_BUY_FLASHSALEGOODS, buy(6, 0));
  await player.gains(ID.CS_BUY_FLASHSALEGOODS, buy(5, 1));
  expect(jade()).toBe(before - 576);
  player.state.bag[JADE] = 0;
  await player.refusal(ID.CS_BUY_FLASHSALEGOODS, buy(5, 1));
});

test('the fund gives something for each stage that is won, and more to those who buy it; they keep it', async () => {
  const { server, player } = await serveVeteran();
  const claim = () => player.gains(ID.CS_GET_LEVEL_FUNDS_REWARD, {});
  const [PRODUCT, ORDER] = [5001, { channelId: '', orderInfo: JSON.stringify({ itemId: 5001 }) }];
  player.state.campaign.stage = 31;
  expect(await claim()).toHaveLength(3);
  await player.refusal(ID.CS_GET_LEVEL_FUNDS_REWARD, {});
  await payFor(server, player, PRODUCT);
  // The payment opens the paid side of the stages that were already claimed for free, so three
  // rewards in jade come at once.
  expect((await claim()).filter(([item]) => item === JADE)).toEqual([
    [JADE, 150],
    [JADE, 150],
    [JADE, 200],
  ]);
  await player.refusal(ID.CS_RECHARGE, ORDER);
  endFund(server, player);
  // The fund is past its end, yet the buyer wins further stages and can still claim for them.
  player.state.campaign.stage = 46;
  expect(await claim()).toContainEqual([JADE, 200]);
});

test('the fund ends for those who have not bought it; what they have reached comes by mail', async () => {
  const { server, player } = await serveVeteran();
  endFund(server, player);
  expect(lettersOf(player, '冲关基金奖励')).toBe(1);
  expect(player.state.levelFunds.free).toHaveLength(12);
  // The mail has marked all twelve free rewards as taken. Clearing the marks leaves something to
  // claim, so the refusal can only come from the end of the fund.
  player.state.levelFunds.free = [];
  await player.refusal(ID.CS_GET_LEVEL_FUNDS_REWARD, {});
});
