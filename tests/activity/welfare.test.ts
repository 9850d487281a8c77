/** What every day brings, and what the first payment and the month cards bring. */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { dateOf } from '#data/const/time';
import type { SignItemRenderer } from '#game/view/activities/welfare/SignItemRenderer';
import { windows } from '#game/view/activities/welfare/windows';
import { sumCosts } from '#rules/growth/growthCosts';
import { CARD_JADE } from '#rules/prices/monthCards';
import { startPlay } from '#tests/bench/play';
import { GameClient } from '#tests/server/GameClient';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { ALREADY_TAKEN, CANNOT_BE_CLAIMED, IS_OVER, SOLD_OUT } from '../../server/world/Refusal.ts';
import { rowsOf } from '../../server/world/TableRows.ts';

/**
 * Checks daily rewards from both ends. Tests built on serveVeteran send requests to a server and
 * read back its replies, letters and stored state; tests built on startPlay hand ready-made
 * replies to the client's windows and look at what these show and send. Replies are consumed one
 * after another by next, so a test has to read or skip the earlier ones before it can judge a
 * later one. Time moves by hand, through switches.clock or by adding to clock.ahead and settling
 * the agenda.
 */
const ID = ServerConst.MESSAGE_ID;
const JADE = 1001;
const NEWEST = 24;
const HOUR = 3_600_000;
const [FIRST_RECHARGE, MONTH_CARD] = [2002, 3001];
const orderFor = (itemId: number) => ({ channelId: '', orderInfo: JSON.stringify({ itemId }) });

test('who signs in gets the day once; missed days of the month have a price, others cannot be had', async () => {
  const { server, player } = await serveVeteran();
  const sign = (id: number) => player.send(ID.CS_GET_SIGN_REWARD, { id });
  // The last moments of a month, however long it is.
  server.switches.clock({ time: '23:00' });
  // A day is written as month * 100 + day without a year, so 15 March is 315.
  const [, month, day] = dateOf(server.world.clock.now);
  const today = month * 100 + day;
  await sign(today);
  expect((await player.next(ID.SC_SIGN_REWARD_UPDATE)).signDays).toEqual([today]);
  // For 315 these are the day just signed, the next day 316, the same day a month later 415, and a
  // number that is no date. The error has to name the sign request, which ties the refusal to this
  // very call.
  for (const id of [today, today + 1, (today + 100) % 1200, 9999]) {
    await sign(id);
    expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_GET_SIGN_REWARD);
  }
});

test("gifts for time online are there on a server's first day, and come once: by request or by letter", async () => {
  const { server, player } = await serveVeteran();
  const claim = { id: 1 };
  // His server is old.
  server.world.state.clock.ahead += HOUR;
  // Moving the clock alone runs nothing; settling the agenda lets what fell due in that hour
  // happen before the next request.
  server.world.agenda.settle();
  expect(await player.refusal(ID.CS_GET_ONLINE_REWARD, claim)).toBe(IS_OVER);

  const newcomer = new GameClient(server);
  await newcomer.begin('newcomer', NEWEST);
  // The same claim gets three answers in turn: too early at first, granted after an hour, then
  // already taken. The order of these steps is what tells the refusals apart.
  expect(await newcomer.refusal(ID.CS_GET_ONLINE_REWARD, claim)).toBe(CANNOT_BE_CLAIMED);
  server.world.state.clock.ahead += HOUR;
  server.world.agenda.settle();
  await newcomer.gains(ID.CS_GET_ONLINE_REWARD, claim);
  expect(await newcomer.refusal(ID.CS_GET_ONLINE_REWARD, claim)).toBe(ALREADY_TAKEN);
  server.switches.clock({ time: '00:00' });
  const letters = newcomer.state.mail.all.filter(({ title }) => title === '在线奖励');
  // Gift 1 was claimed by request, so the letter owes the rewards of the rows above 1.
  const rest = rowsOf('ONLINE_GIFT_FIG').flatMap(([id, { rewards }]) => (id > 1 ? rewards : []));
  // Equal items are added up and sorted by item id, so neither the order nor the splitting of the
  // goods matters.
  const sums = (goods: readonly ItemCount[]) => sumCosts(goods).sort(([one], [other]) => one - other);
  // Comparing with a list of one also proves that exactly one such letter came.
  expect(letters.map(({ goods }) => sums(goods))).toEqual([sums(rest)]);
  expect(await newcomer.refusal(ID.CS_GET_ONLINE_REWARD, { id: 2 })).toBe(IS_OVER);
});

test('the first payment brings something on three days', async () => {
  const { server, player } = await serveVeteran();
  // Gives how many claims the request added, 1 or 0, whether or not the server refused it. The
  // request counts from zero, so row 2 is asked for as id 1.
  const claim = async (row: number) => {
    const before = player.state.firstRecharge.claimed.length;
    await player.send(ID.CS_FIRST_RECHARGE_AWARD, { id: row - 1 });
    // All that came before it is answered with this one.
    await player.send(ID.CS_GET_SIGN_REWARD, { id: 0 });
    // Signing for day 0 is sure to be refused, and that error serves as an end mark: errors before
    // it belong to the claim and are skipped.
    while ((await player.next(ID.SC_SYS_ERROR)).request !== ID.CS_GET_SIGN_REWARD);
    return player.state.firstRecharge.claimed.length - before;
  };
  expect(await claim(2)).toBe(0);
  const jade = () => player.state.bag[JADE] ?? 0;
  const before = jade();
  expect(await payFor(server, player, FIRST_RECHARGE)).toBe(true);
  expect(jade()).toBe(before + 360);
  expect(await player.refusal(ID.CS_RECHARGE, orderFor(FIRST_RECHARGE))).toBe(SOLD_OUT);
  const taken: number[][] = [];
  // All three rows are tried on each day, so a row that opens too early or pays twice shows up as
  // a 1 off the diagonal.
  for (let day = 1; day <= 3; day++) {
    taken.push([await claim(2), await claim(3), await claim(4)]);
    // Midnight starts the next day; noon leads away from it, so that 00:00 in the next round is
    // another midnight.
    server.switches.clock({ time: '00:00' });
    server.switches.clock({ time: '12:00' });
  }
  expect(taken).toEqual([
    [1, 0, 0],
    [0, 1, 0],
    [0, 0, 1],
  ]);
});

test('a month card brings jade once a day, for a month', async () => {
  const { server, player } = await serveVeteran();
  const jade = () => player.state.bag[JADE] ?? 0;
  await payFor(server, player, MONTH_CARD);
  // State 0 means that today's jade still waits, state 1 that it is taken.
  expect((await player.next(ID.SC_MONTH_CARD_UPDATE)).cardInfo).toMatchObject([{ id: MONTH_CARD, state: 0 }]);
  const before = jade();
  await player.send(ID.CS_MONTH_CARD_REWARD, { id: MONTH_CARD });
  expect((await player.next(ID.SC_MONTH_CARD_UPDATE)).cardInfo).toMatchObject([{ id: MONTH_CARD, state: 1 }]);
  expect(jade()).toBe(before + CARD_JADE[0]);
  await player.send(ID.CS_MONTH_CARD_REWARD, { id: MONTH_CARD });
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_MONTH_CARD_REWARD);
  // It cannot be bought again while it lasts.
  await player.send(ID.CS_RECHARGE, orderFor(MONTH_CARD));
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_RECHARGE);

  // It lasts to the end of its last day, and is told to be over by the next one.
  player.state.monthCards[MONTH_CARD] = { endsAt: server.world.clock.now - 1000, takenAt: 0 };
  // The card now ended a second ago, and takenAt 0 makes the day's jade unclaimed again.
  const had = jade();
  await player.send(ID.CS_MONTH_CARD_REWARD, { id: MONTH_CARD });
  // Skips updates until one shows the card as taken; an empty list counts as not yet.
  while ((await player.next(ID.SC_MONTH_CARD_UPDATE)).cardInfo[0]?.state !== 1);
  expect(jade()).toBe(had + CARD_JADE[0]);
  server.switches.clock({ time: '00:00' });
  expect((await player.next(ID.SC_MONTH_CARD_UPDATE)).cardInfo).toEqual([]);
});

test('the month shows what can be signed for: today by a tap, missed days for a price', () => {
  const game = startPlay({ windows });
  const welfare = { onlineTime: 0, onlineIds: [], monthCards: [] };
  // Today is 3 January and only the 1st is signed, so places 0 to 3 are a signed day, a missed
  // one, today and a day to come.
  game.reply(ID.SC_ACTIVITY_DATA, { ...welfare, signDay: 103, signDays: [101] });
  const { dayList } = game.open('SIGN_VIEW').dayScroller;
  const day = (place: number) => dayList.cellAt(place) as SignItemRenderer;
  const states = [0, 1, 2, 3].map(place => [day(place).signedGrp.visible, day(place).stateLbl.visible]);
  expect(states).toEqual([
    [true, false],
    [false, true],
    [false, true],
    [false, false],
  ]);
  // The signed day and the coming one must send nothing, so a single request is left, for 103.
  for (const place of [0, 3, 2]) game.tap(day(place));
  expect(game.sent(ID.CS_GET_SIGN_REWARD)).toEqual([{ id: 103 }]);
  game.tap(day(1));
  expect(GameGlobal.viewer.getView('ALERT_UI')).toBeDefined();
});

// The signDay 210 carries no year, so the length of February has to come from the clock.
test.each([
  ['2024-02-10T12:00:00', 29],
  ['2026-02-10T12:00:00', 28],
])('at %s the month has %i days', (now, days) => {
  const game = startPlay({ windows, now });
  const welfare = { onlineTime: 0, onlineIds: [], monthCards: [], signDays: [] };
  game.reply(ID.SC_ACTIVITY_DATA, { ...welfare, signDay: 210 });
  expect(game.open('SIGN_VIEW').dayScroller.dayList.items).toHaveLength(days);
});

test('a tap on a day that waits claims it, one on another day only shows it', () => {
  // Day 1 is taken, day 2 waits and day 4 is not reached yet.
  const game = startPlay({ windows, role: { loginDays: 2 } });
  game.reply(ID.SC_LOGIN_AWARD_INFO, { days: [1] });
  const { dayList, titleDayLbl } = game.open('SIGN_DAY8');
  for (const place of [0, 3, 1]) {
    const day = dayList.cellAt(place);
    if (day) game.tap(day);
    game.frames(2);
    expect(titleDayLbl.text).toBe(`第${place + 1}天奖励`);
  }
  // The id counts from zero: day 2 at place 1 is claimed as 1.
  expect(game.sent(ID.CS_GET_SEVEN_LOGIN_REWARD)).toEqual([{ id: 1 }]);
});

test('once a week the month card is offered after the window of the first recharge, not at the entry', async () => {
  const { server, player } = await serveVeteran();
  const ids = player.replies.map(({ id }) => id);
  const offer = ids.indexOf(ID.SC_AUTO_WINDOW);
  // A missing offer has index -1, which would pass as being earlier, so its presence is checked as
  // well.
  expect([offer >= 0, offer < ids.indexOf(ID.SC_DUP_INFO_LIST)]).toEqual([true, true]);
  // The same role enters again within the week and must not get the offer twice.
  const replies = await new GameClient(server).enter('veteran', 8);
  expect(replies.some(({ id }) => id === ID.SC_AUTO_WINDOW)).toBe(false);
});
