/** Gifts are offered after deeds, for a while, and never lost once they were paid for. */
import { expect, test, vi } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { PayOrder } from '#core/HostPage';
import { ServerConst } from '#data/const/ServerConst';
import { DAY, hourOf, MINUTE } from '#data/const/time';
import { windows } from '#game/view/activities/specialGift/windows';
import { startPlay } from '#tests/bench/play';
import { orderOf, payFor, payOrder } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { waitingOf } from '../../server/activity/Gifts.ts';
import { specialGifts } from '../../server/activity/offers/specialGifts.ts';
import { Features } from '../../server/world/Features.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow, readTable } from '../../server/world/TableRows.ts';
import { World } from '../../server/world/World.ts';

const ID = ServerConst.MESSAGE_ID;
/** Of each day, and after twenty draws; with a hero, and of another group. */
const [DAILY, AFTER_DRAWS, GEAR, WITH_HERO] = [25_001, 25_002, 25_011, 25_021];
/**
 * The states of an offer as the server sends them: open to buy, and paid for but not taken yet.
 */
const [FOR_SALE, BOUGHT] = [1, 2];

test('a gift is offered after deeds, bought once, and taken once it was paid for', async () => {
  const { server, player } = await serveVeteran();
  // Each call waits for a message about the gifts, so the checks below follow the order in which
  // the server tells of the changes.
  const gifts = async () => (await player.next(ID.SC_UPWINDOWGIFT_INFO)).gifts;
  const gift = async (id: number) => (await gifts()).find(({ giftId }) => giftId === id);
  const take = (giftId: number) => player.send(ID.CS_GET_UPWINDOWGIFT, { giftId });
  // Forgets when the veteran was last offered each gift, so that earlier offers play no part in
  // the test.
  player.state.specialGifts.offeredAt = {};
  const refused = async () => (await player.next(ID.SC_SYS_ERROR)).request;

  // Twenty draws, which is what the second gift asks for. The deed is written straight into the
  // state; the offer shows up in the answers that follow.
  player.state.deeds[2] = 20;
  // Nothing can be taken before it is paid for.
  await take(DAILY);
  expect(await refused()).toBe(ID.CS_GET_UPWINDOWGIFT);
  await payFor(server, player, DAILY);
  expect(await gift(AFTER_DRAWS)).toMatchObject({ status: FOR_SALE, count: 1 });
  // Once bought, none is left to buy, but the gift stays in the list until it is taken.
  expect(await gift(DAILY)).toMatchObject({ status: BOUGHT, count: 0 });
  // A second order is refused while the first purchase still waits.
  await player.send(ID.CS_RECHARGE, { channelId: '', orderInfo: JSON.stringify({ itemId: DAILY }) });
  expect(await refused()).toBe(ID.CS_RECHARGE);
  await take(DAILY);
  // Taking it ends the offer, so it is gone from the list.
  expect(await gift(DAILY)).toBeUndefined();
});

test('what is paid for after its end comes by mail, and what was bought before waits', async () => {
  const { server, player } = await serveVeteran();
  player.state.specialGifts.offeredAt = {};
  await payFor(server, player, GEAR);
  // The order is written while the gift is on offer, but paid only after its end.
  const order = await orderOf(player, WITH_HERO);
  // Two steps, over midnight and on to late evening, bring the clock past the end of the offer.
  server.switches.clock({ time: '00:00' });
  server.switches.clock({ time: '23:00' });
  // The payment still has to be accepted, since the order was valid when it was written. The gift
  // then comes by mail, under its own name.
  expect(await payOrder(server, order)).toBe(true);
  const titles = player.state.mail.all.map(({ title }) => title);
  expect(titles).toContain(readRow('POPUP_GIFT_FIG', WITH_HERO)?.name);
  // The other gift was paid for in time. It isn't mailed but can still be taken, even though its
  // offer is over.
  expect(waitingOf(player.state.specialGifts, GEAR)).toBe(1);
});

test('whatever a player does, a gift that seems rare comes once a week, and never by night', async () => {
  const features = await Features.load();
  const { answered, due, newDay } = specialGifts;
  const world = new World({ features, secret: '', log: () => {} });
  const [player] = world.rolesOf('veteran') as [Role];
  // For each gift the moments at which it began. An offer that is seen in several hours has one
  // start, so the set counts it once.
  const begun = new Map<number, Set<number>>();
  world.clock.set({ time: '00:00' });
  // Two weeks, hour by hour: 336 steps from midnight.
  for (let hour = 0; hour < 14 * 24; hour++) {
    // The clock wants two digits for the hour: "7:00" becomes "07:00".
    world.clock.set({ time: `${hour % 24}:00`.padStart(5, '0') });
    // No server runs here, so the test itself does what a new day, the end of an offer and an
    // answer to the player would set off.
    if (hour % 24 === 0) newDay(player);
    // All deeds grow by 1000 an hour and the login days by one, so that at no hour a gift is held
    // back for want of deeds.
    for (const deed of Object.values(DEED)) player.state.deeds[deed] = 1000 * (hour + 1);
    player.state.player.loginDays = hour + 1;
    // Offers that have run out go before new ones are made.
    due.specialGiftEnds(world, { role: player.state.id });
    answered(player);
    for (const { gift, startedAt } of player.state.specialGifts.offers)
      begun.set(gift, (begun.get(gift) ?? new Set()).add(startedAt));
  }
  // A gift seems rare if its offer lasts less than a day.
  const rare = Object.entries(readTable('POPUP_GIFT_FIG')).filter(
    ([, { minutes }]) => minutes * MINUTE < DAY,
  );
  expect(rare.length).toBeGreaterThan(5);
  for (const [id, { minutes }] of rare) {
    const starts = [...(begun.get(Number(id)) ?? [])];
    // Two starts in two weeks, however much the player does. The id is passed along so that a
    // failure names the gift.
    expect(starts.length, id).toBe(2);
    // The hours of the start and of the last moment. One less than the end keeps an offer from
    // 22:00 to midnight at hours 22 and 23, while one that ran on into the night would give an
    // hour below 8.
    const hours = starts.flatMap(start => [start, start + minutes * MINUTE - 1].map(hourOf));
    expect(Math.min(...hours), id).toBeGreaterThanOrEqual(8);
  }
});

/**
 * In seconds, while Date.now counts milliseconds.
 */
const startTime = Math.floor(Date.now() / 1000);
const offered = (giftId: number, status = FOR_SALE) => ({ giftId, status, startTime, count: 1 });

test('only what comes later is news, and the first of it makes itself known', () => {
  const game = startPlay({ windows });
  const tell = vi.spyOn(GameGlobal.messager, 'dispatch');
  // Other events pass through the same dispatcher, so only the calls for this one are kept.
  const news = () => tell.mock.calls.filter(([event]: unknown[]) => event === MessageConst.AUTO_SPECIAL_GIFT);
  const reply = (...gifts: number[]) =>
    game.reply(ID.SC_UPWINDOWGIFT_INFO, { gifts: gifts.map(gift => offered(gift)) });
  // The first list is what the player finds on arrival, and so none of it is news.
  reply(DAILY);
  expect([news(), activities().hasSpecialGiftOffer()]).toEqual([[], false]);
  // Two gifts are added at once. Both are marked as new, but only the first is announced, so that
  // windows don't pile up.
  reply(DAILY, GEAR, WITH_HERO);
  expect(news()).toEqual([[MessageConst.AUTO_SPECIAL_GIFT, GEAR]]);
  expect([DAILY, GEAR, WITH_HERO].map(gift => activities().isGiftNew(gift))).toEqual([false, true, true]);
  expect(activities().hasSpecialGiftOffer()).toBe(true);
  // One that takes the place of another is none.
  reply(DAILY, GEAR, AFTER_DRAWS);
  // There are three offers before and after, so the exchange causes no second announcement.
  expect([news().length, activities().isGiftNew(AFTER_DRAWS)]).toEqual([1, false]);
  // Opens the window at the given gift and tells whether it bears the mark.
  const isMarked = (gift: number) => game.open('SPECIAL_GIFT_VIEW', gift).newGrp.visible;
  expect([DAILY, GEAR].map(isMarked)).toEqual([false, true]);
});

test('the window sells a gift, lets the player take it, and closes after the last one', () => {
  const paid: PayOrder[] = [];
  const game = startPlay({ windows, sdk: { pay: order => paid.push(order) } });
  const gifts = (...list: ReturnType<typeof offered>[]) =>
    game.reply(ID.SC_UPWINDOWGIFT_INFO, { gifts: list });
  gifts(offered(DAILY), offered(GEAR), offered(AFTER_DRAWS, BOUGHT));
  const window = game.open('SPECIAL_GIFT_VIEW', AFTER_DRAWS);
  // Three gifts are on offer but there are two tabs: the window shows those of the same group as
  // the gift it was opened with.
  expect([window.tabScroller.tabBar.items.length, window.buyBtn.label]).toEqual([2, '领取']);
  game.tap(window.buyBtn);
  expect(game.sent(ID.CS_GET_UPWINDOWGIFT)).toEqual([{ giftId: AFTER_DRAWS }]);
  // Leads to the gift that isn't paid for yet, where the same button orders instead of taking.
  game.tap(window.prevBtn);
  game.tap(window.buyBtn);
  expect(game.sent(ID.CS_RECHARGE).map(({ orderInfo }) => JSON.parse(orderInfo).itemId)).toEqual([DAILY]);
  // The gift that remains is of the other group, so nothing is left for this window and it closes.
  gifts(offered(GEAR));
  expect(GameGlobal.viewer.getView('SPECIAL_GIFT_VIEW')).toBeUndefined();
});
