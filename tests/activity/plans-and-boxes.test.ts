/** What a plan brings for each day, and what treasure boxes cost. */
import { expect, test } from 'vitest';
import { activities } from '#core/features';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { DAY } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import { startPlay } from '#tests/bench/play';
import { GameClient } from '#tests/server/GameClient';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { runOf } from '../../server/activity/ActivityRuns.ts';
import { readRow } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const PLAN = 2004;
/**
 * Rows of a plan are numbered from its id: day 3 of plan 2004 is 200403.
 */
const day = (n: number) => PLAN * 100 + n;
const BOX = 2_601_301;
const JADE = 1001;

test('a plan that is bought on a Wednesday brings three days at once, then one each day, and the rest by mail', async () => {
  const { server, player } = await serveVeteran();
  const plan = async () => (await player.next(ID.SC_INVEST_PLAN_INFO_UPDATA)).plan;
  const claim = (...ids: number[]) => player.send(ID.CS_GET_INVESTREWARD, { ids, act_id: PLAN });
  server.switches.clock({ weekday: 3, time: '12:00' });
  await claim(day(1));
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_GET_INVESTREWARD);
  await payFor(server, player, PLAN);
  // Days are counted from Monday, not from the purchase. On Wednesday, weekday 3, days 1 to 3 are
  // open at once.
  expect(await plan()).toEqual({ actId: PLAN, reached: [day(1), day(2), day(3)], claimed: [] });
  await claim(day(2), day(3), day(4));
  // Day 4 hasn't come yet. It is left out without spoiling the claim of days 2 and 3, which move
  // from reached to claimed.
  expect(await plan()).toEqual({ actId: PLAN, reached: [day(1)], claimed: [day(2), day(3)] });
  await player.send(ID.CS_RECHARGE, { channelId: '', orderInfo: JSON.stringify({ itemId: PLAN }) });
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_RECHARGE);

  server.switches.clock({ weekday: 4, time: '12:00' });
  const { plans } = await player.next(ID.SC_INVESTPLANINFO);
  // Thursday adds day 4, and day 1 is still there because it was never claimed.
  expect(plans.find(({ actId }) => actId === PLAN)?.reached).toEqual([day(1), day(4)]);
  server.switches.clock({ weekday: 1, time: '12:00' });
  const letter = player.state.mail.all.find(({ title }) => title === '修行连礼奖励');
  // The next Monday ends the plan. Days 2 and 3 were taken, so the letter owes the other five, and
  // their jade is added up from the table for comparison.
  const left = [1, 4, 5, 6, 7].flatMap(n => readRow('INVESTPLAN_FIG', day(n))?.rewards ?? []);
  const jade = (goods: readonly ItemCount[]) =>
    goods.filter(([item]) => item === JADE).reduce((sum, [, count]) => sum + count, 0);
  expect(jade(letter?.goods ?? [])).toBe(jade(left));
});

test('a treasure box is paid for in jade, and only so often, while the server is new', async () => {
  const { server } = await serveVeteran();
  const player = new GameClient(server);
  await player.begin('guest', 24, '云中客');
  server.switches.clock({ day: 3, time: '12:00' });
  player.state.bag[JADE] = 100_000;
  const { cost, limit = 0 } = readRow('FAVORABLE_GIFT_FIG', BOX) ?? {};
  const buy = () => player.send(ID.CS_BUY_LURUXYGIFTBAG, { id: BOX });
  const before = player.state.bag[JADE] ?? 0;
  for (let times = 1; times <= limit; times++) {
    await buy();
    expect((await player.next(ID.SC_LURUXYGIFTBAG_INFO)).buys).toEqual([{ id: BOX, times }]);
  }
  await buy();
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_BUY_LURUXYGIFTBAG);
  // The refused purchase must cost nothing: with a limit of 3 the bag is short of three times the
  // cost, not four.
  expect(player.state.bag[JADE]).toBe(before - limit * (cost?.[1] ?? 0));
  // Its festival doesn't come again.
  const role = server.world.findRole(player.state.id);
  // Half a day is taken off to hit the middle of a day: day 14 is looked up 13.5 days after the
  // opening. The three later days must find no run.
  const days = [14, 15, 29, 40].filter(day =>
    runOf(role, 26_013, role.world.clock.openedAt(0) + (day - 0.5) * DAY),
  );
  expect(days).toEqual([14]);
});

test('a plan is for sale before its first day', () => {
  const game = startPlay({ open: [SystemConst.FEATURE_ID.ACTIVITY] });
  // The times of an activity are in seconds, while Date.now() gives milliseconds.
  const startTime = Math.floor(Date.now() / 1000);
  const running = { actId: PLAN, state: 1, startTime, endTime: startTime + 86_400 };
  game.reply(ID.SC_ALL_ACT_STATUS, { activities: [running] });
  game.reply(ID.SC_INVESTPLANINFO, { plans: [{ actId: PLAN, reached: [], claimed: [] }] });
  game.tap(game.open('INVEST_PLAN_VIEW').buyBtn);
  const orders = game.sent(ID.CS_RECHARGE).map(({ orderInfo }) => JSON.parse(orderInfo).itemId);
  // The product to order stands in the row of the first day, though no day is reached yet.
  expect(orders).toEqual([readRow('INVESTPLAN_FIG', day(1))?.recharge]);
});

test('days of a plan and boxes know what was taken', () => {
  const game = startPlay();
  game.reply(ID.SC_INVESTPLANINFO, { plans: [{ actId: PLAN, reached: [day(2)], claimed: [day(1)] }] });
  const days = activities().getInvestPlanRewards();
  // A claimed day has both flags set, a reached one just canGet, and one still to come neither.
  expect(days.map(({ canGet, getted }) => [canGet, getted]).slice(0, 3)).toEqual([
    [true, true],
    [true, false],
    [false, false],
  ]);
  // idx is the row's own number, while day is how far the plan has come, here 2. The red dot is on
  // because day 2 waits to be claimed.
  expect([days[6]?.idx, days[6]?.day, activities().redDots[PLAN]]).toEqual([7, 2, true]);
  expect(activities().getInvestPlanTotals()[0]).toEqual([JADE, 7 * 63]);
  game.reply(ID.SC_INVEST_PLAN_INFO_UPDATA, {
    plan: { actId: PLAN, reached: [], claimed: [day(1), day(2)] },
  });
  expect(activities().redDots[PLAN]).toBe(false);

  const activity = readRow('FAVORABLE_GIFT_FIG', BOX)?.activity ?? 0;
  game.reply(ID.SC_LURUXYGIFTBAG_INFO, { buys: [{ id: BOX, times: 2 }] });
  expect(activities().getDiscountShopRows(activity)).toMatchObject([{ times: 2, limit: 3, buy: false }]);
  game.reply(ID.SC_LURUXYGIFTBAG_INFO, { buys: [{ id: BOX, times: 3 }] });
  // buy turns true when the limit is used up, so it tells that nothing is left to buy, not that
  // something can be bought.
  expect(activities().getDiscountShopRows(activity)).toMatchObject([{ times: 3, buy: true }]);
});
