/** The celebration: what its tasks bring, what eggs and the shop take for it, and how it ends. */
import { expect, test } from 'vitest';
import { activities } from '#core/features';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { startPlay } from '#tests/bench/play';
import { celebrationOf } from '#tests/records/celebrationOf';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { CELEBRATION } from '../../data/tables/activity/events/celebration.ts';
import { runOf } from '../../server/activity/ActivityRuns.ts';
import { readRow } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const { LOOK, BUY, LEVEL_UP } = ActivityConst.SHOP_OPERATION;
const { SHOP: PETAL, SMASH: HAMMER } = ActivityConst.CELEBRATION_ITEM;
const [JADE, FIRST_GOODS, LOCKED_GOODS] = [1001, 1, 4];
/** Of the first day: two that end with it, and one that can be done later as well. */
const [LOGIN, EARNINGS, LASTING] = [2_800_110, 2_800_111, 2_800_113];
/** For jade, and for money. */
const [JADE_BASKET, BASKET] = [2_800_101, 2_800_103];

const play = async () => {
  const { server, player } = await serveVeteran();
  // An item that the bag has never held is read as 0.
  const own = (item: number) => player.state.bag[item] ?? 0;
  // Waits for the answer of the shop, so it suits just those requests that succeed. Requests that
  // are to be refused are sent directly and followed by refused().
  const shop = async (opType: number, buyId = 0, buyNum = 0) => {
    await player.send(ID.CS_ELF_STORE_SHOP, { opType, buyId, buyNum });
    return player.next(ID.SC_ELF_STORE_SHOP);
  };
  const claim = (taskId: number) => player.send(ID.CS_ELF_STORE_TASK_REWARD, { taskId });
  const smash = () => player.send(ID.CS_ELF_STORE_SMASH_EGGS, {});
  // Takes the next error and checks that it belongs to the given request, so each refusal must be
  // read before another one is expected.
  const refused = async (request: number) =>
    expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(request);
  const letters = (title: string) => player.state.mail.all.filter(letter => letter.title === title);
  return { server, player, own, shop, claim, smash, refused, letters };
};

test('a task brings a hammer once, and a hammer breaks one egg', async () => {
  const { player, own, claim, smash, refused } = await play();
  expect([own(HAMMER), own(PETAL)]).toEqual([0, 0]);
  // Without a hammer no egg can be broken.
  await smash();
  await refused(ID.CS_ELF_STORE_SMASH_EGGS);
  await claim(LOGIN);
  // Both claims go out before an answer is read. The first succeeds and the second is refused, so
  // the bag holds the reward once: one hammer and 20 petals.
  await claim(LOGIN);
  await refused(ID.CS_ELF_STORE_TASK_REWARD);
  expect([own(HAMMER), own(PETAL)]).toEqual([1, 20]);
  await smash();
  // One of the day's three eggs is gone, and so is the hammer.
  expect(await player.next(ID.SC_ELF_STORE_SMASH_EGGS)).toEqual({ eggsLeft: 2, hammers: 0 });
});

test('petals raise the shop, also those that were spent, and each level is rewarded once', async () => {
  const { server, player, own, shop, refused } = await play();
  // These goods need a higher level than the shop has at the start.
  await player.send(ID.CS_ELF_STORE_SHOP, { opType: BUY, buyId: LOCKED_GOODS, buyNum: 1 });
  await refused(ID.CS_ELF_STORE_SHOP);
  await payFor(server, player, BASKET);
  // Paying is not enough: the petals arrive when the basket is taken. The reply is awaited before
  // the shop is asked.
  await player.send(ID.CS_GET_NEW_DIRECT_REWARD, { act_id: CELEBRATION, child_id: BASKET });
  await player.next(ID.SC_NEW_DIRECT_CHILD_INFO);
  // 200 petals raise the shop to level 2, while claimedLevel stays at 1 until the reward is
  // claimed.
  expect(await shop(LOOK)).toMatchObject({ coins: 200, points: 200, level: 2, claimedLevel: 1 });
  // Cost and limit come from the table, so the sums below follow it when prices change.
  const { cost, limit } = readRow('ELF_STORE_FIG', FIRST_GOODS) ?? { cost: 0, limit: 0 };
  const bought = { id: FIRST_GOODS, count: limit };
  // Spending lowers the coins, but neither the points nor the level that rests on them.
  const spent = { coins: 200 - cost * limit, points: 200, level: 2 };
  expect(await shop(BUY, FIRST_GOODS, limit)).toMatchObject({ ...spent, bought: [bought] });
  // The limit is used up, so even one more is refused. Zero and negative counts are no purchase.
  for (const count of [1, 0, -1]) {
    await player.send(ID.CS_ELF_STORE_SHOP, { opType: BUY, buyId: FIRST_GOODS, buyNum: count });
    await refused(ID.CS_ELF_STORE_SHOP);
  }
  // Read after the purchases, so that the difference is the reward of the level alone, 60 jade.
  const before = own(JADE);
  expect((await shop(LEVEL_UP)).claimedLevel).toBe(2);
  expect(own(JADE)).toBe(before + 60);
  // Level 2 has been rewarded and no further one is reached.
  await player.send(ID.CS_ELF_STORE_SHOP, { opType: LEVEL_UP, buyId: 0, buyNum: 0 });
  await refused(ID.CS_ELF_STORE_SHOP);
});

test('baskets for jade are paid at once, and none is taken that was not bought', async () => {
  const { player, own, refused } = await play();
  const basket = { act_id: CELEBRATION, child_id: JADE_BASKET };
  // Taking comes after buying, so this is refused while nothing is bought.
  await player.send(ID.CS_GET_NEW_DIRECT_REWARD, basket);
  await refused(ID.CS_GET_NEW_DIRECT_REWARD);
  // A basket that is sold for money cannot be had through the request that pays with jade.
  await player.send(ID.CS_GET_NEW_DIRECT_REWARD_GEM, { ...basket, child_id: BASKET });
  await refused(ID.CS_GET_NEW_DIRECT_REWARD_GEM);
  const before = own(JADE);
  await player.send(ID.CS_GET_NEW_DIRECT_REWARD_GEM, basket);
  // The jade goes at once, but the basket is still waiting to be taken by a request of its own.
  expect(await player.next(ID.SC_NEW_DIRECT_CHILD_INFO)).toMatchObject({ bought: 1, waiting: 1 });
  expect(own(JADE)).toBe(before - 150);
});

test('the next day brings new eggs and ends the tasks of the day before, but not all of them', async () => {
  const { server, player, claim, refused, smash } = await play();
  await claim(LOGIN);
  // Leaves two eggs, so that the three of the next day can only come from the renewal.
  await smash();
  await player.next(ID.SC_ELF_STORE_SMASH_EGGS);
  const { deeds } = player.state;
  // The deed is done on the first day but not claimed. Its task ends at midnight all the same, and
  // the claim below is refused.
  deeds[DEED.EARNINGS] = (deeds[DEED.EARNINGS] ?? 0) + 2;
  server.switches.clock({ time: '00:00' });
  // Done after midnight, and it still completes the task of the first day that lasts.
  deeds[DEED.RECRUIT] = (deeds[DEED.RECRUIT] ?? 0) + 5;
  await claim(EARNINGS);
  await refused(ID.CS_ELF_STORE_TASK_REWARD);
  await claim(LASTING);
  // The show of goods tells that the claim succeeded. The information read next belongs to the
  // second day.
  await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS);
  const { celebrations } = await player.next(ID.SC_ELF_STORE_INFO);
  expect(celebrations[0]).toMatchObject({ day: 2, eggsLeft: 3 });
});

test('at its end places are paid and the rest comes by mail; the ranking stays for a day', async () => {
  const { server, player, own, claim, letters } = await play();
  await claim(LOGIN);
  // The basket is paid but not taken, so that the end has something left to send.
  await payFor(server, player, BASKET);
  await player.next(ID.SC_NEW_DIRECT_CHILD_INFO);
  const { deeds } = player.state;
  // Completes two lasting tasks without claiming them. They are the other part of what must come
  // by mail.
  for (const deed of [DEED.RECRUIT, DEED.HERO_LEVEL]) deeds[deed] = (deeds[deed] ?? 0) + 10;
  // Goes on from midnight to midnight until the petals are taken from the bag, which marks the
  // end. The length of the celebration need not be known here.
  while (player.state.bag[PETAL]) server.switches.clock({ time: '00:00' });
  expect(own(HAMMER)).toBe(0);
  // At first the celebration is still told with endTime 0, and after another midnight the list is
  // empty.
  for (const known of [[0], []]) {
    await player.send(ID.CS_ELF_STORE_RANK, {});
    // Only the 20 petals of the claimed task count. Those of the unopened basket and of the
    // unclaimed tasks do not enter the ranking.
    expect((await player.next(ID.SC_ELF_STORE_RANK)).ownValue).toBe(20);
    // The last of all replies is taken, because this information may have been told several times
    // by then.
    const last = player.replies.findLast(({ id }) => id === ID.SC_ELF_STORE_INFO)?.record;
    const { celebrations } = last as Replies[typeof ID.SC_ELF_STORE_INFO];
    expect(celebrations.map(({ endTime }) => endTime)).toEqual(known);
    server.switches.clock({ time: '00:00' });
  }
  expect(letters('花榜奖励')).toHaveLength(1);
  // Two tasks with the level that their petals have opened; then the basket, whose petals come back as the jade that they have
  // cost beside its tickets.
  const left = letters('花朝节奖励').flatMap(({ goods }) => goods);
  // The two tasks have neighbouring ids, and their rewards stand in the rows with the same ids.
  const ofTasks = [LASTING, LASTING + 1].flatMap(task => readRow('DROP_FIG', task)?.rewards ?? []);
  const earned = [...ofTasks, ...(readRow('ELF_STEP_UNLOCK_FIG', 1)?.rewards ?? [])];
  const jade = earned.reduce((sum, [item, count]) => sum + (item === JADE ? count : 0), 0);
  // The jade of the tasks and the level is one entry, and the 600 for the basket another. A single
  // sum of both would not match.
  for (const count of [jade, 600]) expect(left).toContainEqual([JADE, count]);
});

test('petals of a letter that is opened after the end count the next time', async () => {
  const { server, player, shop } = await play();
  await shop(LOOK);
  const role = server.world.findRole(player.state.id);
  // Moves the clock by whole days, 86,400,000 milliseconds each, until the run is as wanted. The
  // agenda is settled once afterwards, so what was due on the way is handled at the end.
  const waitUntil = (isOn: boolean) => {
    while ((runOf(role, CELEBRATION) !== undefined) !== isOn) server.world.state.clock.ahead += 86_400_000;
    server.world.agenda.settle();
  };
  waitUntil(false);
  // Put into the bag between two celebrations, as if taken from a late letter.
  player.state.bag[PETAL] = 20;
  waitUntil(true);
  // The petals count both as coins to spend and as points towards the level.
  expect(await shop(LOOK)).toMatchObject({ coins: 20, points: 20 });
});

// In the second case a celebration that has ended is followed by a new one before midnight. The
// clearing at midnight must then leave the new one alone.
test.each([
  ['goes at midnight', [0], undefined],
  ['stays when it has begun anew by then', [0, 2_000_000_000], 2_000_000_000],
])('what has ended %s', (_, endTimes, kept) => {
  const game = startPlay({ now: '2026-06-01T23:59:50' });
  for (const endTime of endTimes)
    game.reply(ID.SC_ELF_STORE_INFO, { celebrations: [celebrationOf({ endTime })] });
  // The clock starts ten seconds before midnight, so eleven seconds lead just past it.
  game.wait(11_000);
  expect(activities().celebration?.endTime).toBe(kept);
});
