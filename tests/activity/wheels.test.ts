/** Wheels of prizes: what turns them, what they give, and what is left when they end. */
import { expect, test } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { asReceived } from '#rules/gains/journeyGains';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { readRow, readTable } from '../../server/world/TableRows.ts';

/**
 * Turns the wheels against a real server, with payments and purchases as the fuel. Which wheel
 * runs depends on the weekday, so each test first sets the clock and then pays or buys. The server
 * answers such a step with an update of spins and progress, and a turn also with the items shown.
 * The tests read these in the order sent, so a skipped update would shift what later steps see.
 */
const ID = ServerConst.MESSAGE_ID;
const [RECHARGE, WITH_TICKETS, SPENDING, LUCK] = [21_021, 21_022, 21_023, 21_024];
/** The products for 328 and 648. */
const [DEAR, DEAREST] = [6, 7];
const [JADE, TICKET] = [1001, 200_919];

test('a wheel turns for what was recharged, and gives each prize once', async () => {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: 2, time: '12:00' });
  const turn = () => player.send(ID.CS_TURNRECHARGE_REWARD, { id: RECHARGE });
  // Nothing is recharged yet, so the wheel refuses to turn. Waiting for the refusal also keeps it
  // from mixing with later replies.
  await player.refusal(ID.CS_TURNRECHARGE_REWARD, { id: RECHARGE });
  await payFor(server, player, DEAREST);
  const { wheel } = await player.next(ID.SC_TURNINFO_UPDATE);
  // A spin costs 60: 648 is 10 * 60 with 48 left over.
  expect([wheel.spins, wheel.progress, wheel.target]).toEqual([10, 48, 60]);
  await payFor(server, player, DEAR);
  // At 60 each, 648 and 328 together would make 16 spins, but 14 are expected. That is also the
  // number of prizes: twelve are turned below and two are left.
  expect((await player.next(ID.SC_TURNINFO_UPDATE)).wheel.spins).toBe(14);
  let claimed: readonly number[] = [];
  for (let turns = 1; turns <= 12; turns++) {
    await turn();
    const { wheel: turned } = await player.next(ID.SC_TURNINFO_UPDATE);
    const { spins } = turned;
    claimed = turned.claimed;
    // The set grows by one with each turn, which proves that no prize comes twice.
    expect([new Set(claimed).size, spins]).toEqual([turns, 14 - turns]);
    const { groups } = await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS);
    // The newest prize is the last of the claimed ones. If its row were not found, the prize would
    // be [0, 0] and the comparison below would fail.
    const [prize = [0, 0] as const] = readRow('REWARD_TURNTABLE_FIG', claimed.at(-1) ?? 0)?.rewards ?? [];
    // What arrives can depend on the stage reached in the campaign, so the row of the table is
    // converted before it is compared.
    const [itemId, count] = asReceived(readRow, player.state.campaign.stage, prize);
    expect(groups[0]?.items).toEqual([{ itemId, count, isExtra: false }]);
  }
  // It stands there until Thursday; turns that were left make themselves.
  server.switches.clock({ weekday: 5, time: '12:00' });
  const letters = player.state.mail.all.filter(({ title }) => title === '充值转盘奖励');
  // The table holds the prizes of several wheels, hence the filter by activity.
  const left = Object.entries(readTable('REWARD_TURNTABLE_FIG')).filter(
    ([id, { activity }]) => activity === RECHARGE && !claimed.includes(Number(id)),
  );
  expect(left).toHaveLength(2);
  // Of the same thing, a letter holds the sum.
  const things = new Set(left.map(([, { rewards }]) => rewards[0]?.[0]));
  expect(letters.map(({ goods }) => goods.length)).toEqual([things.size]);

  const tickets = () => player.state.bag[TICKET] ?? 0;
  const before = tickets();
  await player.send(ID.CS_TURNRECHARGE_REWARD, { id: WITH_TICKETS });
  // The ticket is counted only after the prize was shown, when the turn is surely done.
  await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS);
  expect(before - tickets()).toBe(1);
});

test('a wheel turns for jade that is spent from its first day on', async () => {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: 1, time: '12:00' });
  const buy = () => player.send(ID.CS_LOOP_DIRECT_OP, { act_id: 0, child_id: 2_101_202, op_type: 2 });
  const before = player.state.bag[JADE] ?? 0;
  // Each purchase costs 882 and a spin 1000: the first leaves 882 and no spin, the second makes
  // 1764, which is one spin and 764.
  for (const [spins, progress] of [
    [0, 882],
    [1, 764],
  ]) {
    await buy();
    const { wheel } = await player.next(ID.SC_TURNINFO_UPDATE);
    expect([wheel.id, wheel.spins, wheel.progress]).toEqual([SPENDING, spins, progress]);
  }
  expect(before - (player.state.bag[JADE] ?? 0)).toBe(1764);
});

test('draws of luck are made at once or one by one, and their number opens boxes', async () => {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: 1, time: '12:00' });
  const draw = (times: number) => player.send(ID.CS_WHEEL_DRAW_AWARD, { times, actId: LUCK });
  const open = (ids: number[]) => player.send(ID.CS_WHEEL_DRAW_GET_BOX_REWARD, { ids, actId: LUCK });
  const refusedFor = async (request: number) =>
    expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(request);
  const [FIRST_BOX, SECOND_BOX] = [2_102_401, 2_102_402];
  await payFor(server, player, 4);
  expect((await player.next(ID.SC_WHEEL_REWARD)).draws).toBe(12);
  // More draws than the 12 he has are refused, and so is a negative number, which must not add
  // draws.
  await draw(100);
  await refusedFor(ID.CS_WHEEL_DRAW_AWARD);
  await draw(-5);
  await refusedFor(ID.CS_WHEEL_DRAW_AWARD);
  // No draw has been made yet, so not even the first box is open.
  await open([FIRST_BOX]);
  await refusedFor(ID.CS_WHEEL_DRAW_GET_BOX_REWARD);
  // Five draws at a time take 12 down to 7 and then to 2.
  for (const draws of [7, 2]) {
    await draw(5);
    expect((await player.next(ID.SC_WHEEL_REWARD)).draws).toBe(draws);
    expect((await player.next(ID.SC_WHEEL_DRAW_TEN)).cells).toHaveLength(5);
  }
  await open([FIRST_BOX, SECOND_BOX]);
  // Ten draws open the first box but not the second. The request for both is not refused as a
  // whole: what is reached is given.
  expect((await player.next(ID.SC_WHEEL_REWARD)).claimed).toEqual([FIRST_BOX]);
  await open([FIRST_BOX]);
  await refusedFor(ID.CS_WHEEL_DRAW_GET_BOX_REWARD);
});
