/** Tasks bring points, points bring levels, and each level brings its rewards once. */
import { expect, test } from 'vitest';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { ChatConst } from '#data/const/ChatConst';
import { GREAT_BREAK_STONE, JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import type { List } from '#engine';
import type { GodTrialItemRender } from '#game/view/activities/battlePass/GodTrialItemRender';
import { windows } from '#game/view/activities/battlePass/windows';
import { startPlay } from '#tests/bench/play';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { PASS, tables } from '../../data/tables/activity/welfare/battlePass.ts';

const ID = ServerConst.MESSAGE_ID;
const { TASK_COMPLETE, TASK_GETTED, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;
/** A word on a channel, and a box that opens with the first points of the day. */
const [CHAT, BOX] = [720_009, 720_051];
/**
 * Products whose purchase raises the pass by levels. The first brings 1200 points, twelve levels
 * of 100 each.
 */
const [TWELVE_LEVELS, MANY_LEVELS] = [2_200_102, 2_200_103];
/**
 * The product is read from the row of the pass, so that the payment unlocks the paid rewards of
 * this pass and no other.
 */
const PAID_PASS = tables.TASK_ACT_FIG[PASS].paidPass;

/** The first box of the four weeks. */
const FIRST_OF_PASS = 720_251;
/**
 * Joins the rewards of consecutive rows, so (BOX, 3) covers 720051 to 720053. A row that does not
 * exist adds nothing.
 */
const inBoxes = (first: number, count: number): ItemCount[] =>
  Array.from({ length: count }, (_, i) => tables.DROP_FIG[first + i]?.rewards ?? []).flat();
/**
 * Adds up one item over the whole list, because the same item may stand in it several times.
 * Comparing sums leaves open how a letter groups or orders its goods.
 */
const sumOf = (goods: readonly ItemCount[], wanted: number): number =>
  goods.reduce((sum, [item, count]) => sum + (item === wanted ? count : 0), 0);

/**
 * Each call serves a new veteran, so no points or claims pass from one test to the next.
 */
const play = async () => {
  const { server, player } = await serveVeteran();
  // Gives undefined when the record does not list the task, which then fails the comparison with a
  // state.
  const stateOf = (record: { tasks: { taskId: number; taskState: number }[] }, task: number) =>
    record.tasks.find(({ taskId }) => taskId === task)?.taskState;
  const claim = (task: number) => player.send(ID.CS_GET_ACT_TASK_REWARD, { act_id: PASS, task_ids: [task] });
  const pass = () => player.next(ID.SC_ZHAN_LING_INFO);
  // oneKey becomes 1 just for type 0, and 0 for the other types.
  const take = (level: number, type: number) =>
    player.send(ID.CS_ZHAN_LING_GET_REWARD, { actId: PASS, lv: level, type, oneKey: Number(type === 0) });
  return { server, player, stateOf, claim, pass, take };
};

test('a task of the day is done by doing it, claimed once, and comes again the next day', async () => {
  const { server, player, stateOf, claim, pass } = await play();
  // The task is not done yet, so the claim is refused. The error carries the id of the request
  // that it answers.
  await claim(CHAT);
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_GET_ACT_TASK_REWARD);
  await player.send(ID.CS_CHAT, { channel: ChatConst.CHANNEL.CHANNEL_WORLD, type: 0, content: '各位仙友好' });
  expect(stateOf(await player.next(ID.SC_ACT_TASK_DATA), CHAT)).toBe(TASK_COMPLETE);
  await claim(CHAT);
  // The points come with the claim and not with the deed: after the word on the channel the task
  // is merely complete.
  expect((await pass()).exp).toBe(10);
  expect(stateOf(await player.next(ID.SC_ACT_TASK_DATA), CHAT)).toBe(TASK_REWARD_GETTED);
  // Ten points do not open the first box yet.
  await claim(BOX);
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_GET_ACT_TASK_REWARD);
  // Midnight puts the claimed task back to its first state, so it can be done again.
  server.switches.clock({ time: '00:00' });
  expect(stateOf(await player.next(ID.SC_ACT_TASK_DATA), CHAT)).toBe(TASK_GETTED);
});

test('a box that the points of the day have opened comes by letter when the day ends', async () => {
  const { server, player } = await play();
  // The points are written straight into the notes of the pass, which spares the test the tasks
  // that would bring them. If the daily period were missing, the assignment would go to a
  // throwaway object and no letter would come.
  const pass = player.state.activityNotes[PASS]?.notes as { periods: Record<number, { points: number }> };
  Object.assign(pass.periods[ActivityConst.PERIOD.DAILY] ?? {}, { points: 70 });
  const letters = () => player.state.mail.all.filter(({ title }) => title === '仙途战令奖励');
  // The second midnight shows that the same boxes are not sent again: one letter is expected after
  // two days.
  for (let day = 0; day < 2; day++) server.switches.clock({ time: '00:00' });
  // 70 points open three boxes, so the jade of the letter is that of 720051 to 720053.
  expect(letters().map(({ goods }) => sumOf(goods, JADE))).toEqual([sumOf(inBoxes(BOX, 3), JADE)]);
});

test('levels can be bought, and the paid rewards open with the paid pass', async () => {
  const { server, player, pass, take } = await play();
  // 1200 points put the player at level 12, which the claims below rely on.
  await payFor(server, player, TWELVE_LEVELS);
  expect((await pass()).exp).toBe(1200);
  // Level 1 is reached, but its paid reward stays closed until the paid pass is bought.
  await take(1, ActivityConst.PASS_REWARD.PAID);
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_ZHAN_LING_GET_REWARD);
  await take(1, ActivityConst.PASS_REWARD.FREE);
  // A claim for one level marks that level alone: the first mark is 1 and the second still 0,
  // although level 2 is reached too.
  expect((await pass()).freeTaken.slice(0, 2)).toEqual([1, 0]);
  await payFor(server, player, PAID_PASS);
  // Takes the record that the payment brings, so that the next one read is the answer to the
  // claim.
  await pass();
  // Level 1 was already taken from the free rewards. The claim for all must pass over it and still
  // fill the rest of both rows.
  await take(12, ActivityConst.PASS_REWARD.ALL);
  const { freeTaken, paidTaken } = await pass();
  // Marks are 0 or 1, so their sum is the number of levels taken: twelve free and twelve paid.
  const sum = (marks: readonly number[]) => marks.reduce((all, mark) => all + mark, 0);
  expect([sum(freeTaken), sum(paidTaken)]).toEqual([12, 12]);
  // With nothing left to take, the same claim is refused and not answered with an empty one.
  await take(12, ActivityConst.PASS_REWARD.ALL);
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_ZHAN_LING_GET_REWARD);
});

test('what was done for a pass still opens its boxes and levels when nobody has claimed it by the end', async () => {
  const { server, player } = await play();
  const { deeds, mail } = player.state;
  // The deeds are raised without any claim, so whatever the pass owes for them must come in the
  // letter. A deed that was not counted before starts from 0.
  for (const deed of [DEED.RECRUIT, DEED.WIN_BATTLE, DEED.SPEND_JADE])
    deeds[deed] = (deeds[deed] ?? 0) + 8000;
  // Older servers are at another pass already.
  server.switches.clock({ day: 20 });
  // No message has been sent to claim anything up to here, so the letter is the one place where
  // the rewards can arrive.
  server.switches.clock({ time: '00:00' });
  const letter = mail.all.find(({ title }) => title === '仙途战令奖励');
  // 320 points are three levels and two boxes.
  const { TASK_ACT_AWARD_FIG: levels } = tables;
  // At 100 points a level, 320 points make three levels, and 20 are left over. Only the free
  // rewards are added, because the paid pass was not bought.
  const earned = [...inBoxes(FIRST_OF_PASS, 2), ...[1, 2, 3].flatMap(level => levels[level]?.free ?? [])];
  // If no letter has come, its sum is 0 and differs from what was earned. The item stands in the
  // pair so that a failure names it.
  for (const item of [JADE, GREAT_BREAK_STONE])
    expect([item, sumOf(letter?.goods ?? [], item)]).toEqual([item, sumOf(earned, item)]);
});

test('nobody pays for levels beyond the highest', async () => {
  const { server, player } = await play();
  await payFor(server, player, MANY_LEVELS);
  // The product travels as JSON inside the order, not as a field of its own.
  const order = (itemId: number) => ({ channelId: '', orderInfo: JSON.stringify({ itemId }) });
  // A second package of this size would lead past the highest level, so the order itself is
  // refused, before any payment. The smaller one still fits once, and after it even that is
  // refused.
  await player.refusal(ID.CS_RECHARGE, order(MANY_LEVELS));
  await payFor(server, player, TWELVE_LEVELS);
  await player.refusal(ID.CS_RECHARGE, order(TWELVE_LEVELS));
});

const SECONDS_LEFT = 1000;

/** A pass at a level whose rewards are taken as far as they can be. */
const openPass = (level: number, paidPass: number, showExtraEntries = true) => {
  const game = startPlay({ windows, settings: { showExtraEntries } });
  // Forty marks, one for each level. At level 12 the first twelve are 1 and the others 0, so
  // nothing that is reached is left to claim.
  const taken = Array.from({ length: 40 }, (_, i) => Number(i < level));
  // The message gives the end in seconds, while Date.now() counts milliseconds.
  const endTime = Math.floor(Date.now() / 1000) + SECONDS_LEFT;
  // Paid rewards are marked as taken even when the pass is not paid, so the free and paid rows
  // can't differ in what is left.
  const [freeTaken, paidTaken, boughtCounts] = [taken, taken, [0, 0, 0]];
  const state = { actId: PASS, state: 1, endTime, exp: level * 100, paidPass, boughtCounts };
  game.reply(ID.SC_ZHAN_LING_INFO, { ...state, freeTaken, paidTaken });
  return game;
};

// Below level 40 the button offers levels, whether the pass is paid or not. At 40 there are no
// more to buy, so it offers the paid pass, and with that bought too it just shows a tip.
test.each<[level: number, paidPass: number, leadsTo: 'ZHANLING_BUYLV_VIEW' | 'ZHANLING_UPGRADE_VIEW' | null]>(
  [
    [12, 0, 'ZHANLING_BUYLV_VIEW'],
    [12, 1, 'ZHANLING_BUYLV_VIEW'],
    [40, 0, 'ZHANLING_UPGRADE_VIEW'],
    [40, 1, null],
  ],
)('with nothing to claim at level %i of pass %i, the button leads to %s', (level, paidPass, leadsTo) => {
  const game = openPass(level, paidPass);
  game.tap(game.open('GOD_TRIAL_VIEW', PASS).claimAllBtn);
  // With nothing to take, the tap must not trouble the server with a claim.
  expect(game.sent(ID.CS_ZHAN_LING_GET_REWARD)).toEqual([]);
  if (leadsTo) expect(GameGlobal.viewer.getView(leadsTo)).toBeDefined();
  else expect(game.tips()).toHaveLength(1);
});

test('hosts without extra offers sell no levels, and nobody sells what has ended', () => {
  // The setting hides the purchase of levels, while the paid pass is still offered as long as the
  // pass runs.
  const game = openPass(3, 0, false);
  const { buyLevelBtn, paidPassBtn } = game.open('GOD_TRIAL_VIEW', PASS);
  expect([buyLevelBtn.visible, paidPassBtn.visible]).toEqual([false, true]);
  // Waits exactly until endTime, turned into milliseconds. From then on the button of the paid
  // pass is gone.
  game.wait(1000 * SECONDS_LEFT);
  expect(paidPassBtn.visible).toBe(false);
});

// At level 14 there are 26 levels left and all three packages fit. At 30 there are 10 left, enough
// for the first alone, and at 40 none.
test.each([
  [14, [true, true, true]],
  [30, [true, false, false]],
  [40, [false, false, false]],
])('at level %i only those packages are for sale whose levels there are', (level, forSale) => {
  const { packageList } = openPass(level, 0).open('ZHANLING_BUYLV_VIEW', PASS);
  // The cells are typed as plain list items, so the cast names the skin whose button is checked.
  const row = (place: number) => packageList.cellAt(place) as unknown as Skin<'OfferRowSkin'>;
  expect(forSale.map((_, place) => row(place).buyBtn.state !== 'disabled')).toEqual(forSale);
});

test('the tasks lead to all passes', () => {
  const game = openPass(40, 0);
  // The button replaces the window of daily tasks by that of the passes, so the first must be
  // closed and the second open.
  game.tap(game.open('DAILY_TASK_UI').passBtn);
  expect(GameGlobal.viewer.getView('DAILY_TASK_UI')).toBeUndefined();
  expect(GameGlobal.viewer.getView('GOD_TRIAL_MAIN_VIEW')?.passList.items).toHaveLength(1);
});

test('a level shows what everybody gets, and beside it what the paid pass adds', () => {
  const game = openPass(1, 0);
  const row = game.open('GOD_TRIAL_VIEW', PASS).levelScroller.levelList.cellAt(0) as GodTrialItemRender;
  const rewardsOf = ({ items }: List) => (items as { reward: ItemCount }[]).map(({ reward }) => reward);
  // The first entry of the track belongs to level 1, like the first cell of the list.
  const [level] = activities().getBattlePass(PASS)?.getTrack() ?? [];
  // Compared in order, so the row must show the goods as the track lists them, with free and paid
  // ones kept apart.
  expect([rewardsOf(row.freeList), rewardsOf(row.paidList)]).toEqual([
    level?.freeRewards,
    level?.paidRewards,
  ]);
});
