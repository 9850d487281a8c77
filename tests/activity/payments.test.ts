/** What is sold for money comes once for each payment, to whoever ordered it. */
import { expect, test } from 'vitest';
import { chargeCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { PayOrder } from '#core/HostPage';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ServerConst } from '#data/const/ServerConst';
import { windows as commonWindows } from '#game/view/common/windows';
import { windows as featureWindows } from '#game/view/feature/windows';
import type { ChargeItemRenderer } from '#game/view/recharge/ChargeItemRenderer';
import { windows } from '#game/view/recharge/windows';
import { sumCosts } from '#rules/growth/growthCosts';
import { startPlay } from '#tests/bench/play';
import { chooseGifts } from '#tests/server/buyEverything';
import { GameClient } from '#tests/server/GameClient';
import { orderOf, type Payment, payFor, payOrder } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { jadeFor, worthOf } from '../../data/tables/shop/Worth.ts';
import { receivedBy } from '../../server/shop/BagChange.ts';
import { readRow, readTable } from '../../server/world/TableRows.ts';

const {
  CS_CUSTOM_GIFT_GET_REWARD,
  CS_MAIL_READ,
  CS_RECHARGE,
  SC_MAIL_LIST_UPDATE,
  SC_MONTH_CARD_UPDATE,
  SC_PAY_RESULT,
  SC_RECHARGE_ORDER_INFO,
  SC_RECHARGE_UPDATE,
  SC_SYS_ERROR,
} = ServerConst.MESSAGE_ID;
const JADE = 1001;
/** The second amount, with as much again for the first purchase. */
const [PRODUCT, AMOUNT, PRICE] = [2, 900, 30];

test('jade comes once for each payment, and twice as much for the first', async () => {
  const { server, player: buyer } = await serveVeteran();
  const jade = () => buyer.state.bag[JADE] ?? 0;
  const before = jade();
  const { total } = buyer.state.payments;
  const order = await orderOf(buyer, PRODUCT);
  // The amount and the role must agree with what was ordered. These two refusals must also leave
  // the order open, since the same one is paid just below.
  expect(await payOrder(server, { ...order, money: 1 })).toBe(false);
  expect(await payOrder(server, { ...order, role_id: '1' })).toBe(false);
  expect(jade()).toBe(before);
  // The publisher tells of it until it has heard an answer.
  for (let times = 0; times < 2; times++) expect(await payOrder(server, order)).toBe(true);
  // 900 for the price and 900 for the first purchase make 1800. The second telling is answered
  // with true as well but adds nothing; if it counted, there would be at least 2700.
  expect(jade()).toBe(before + 2 * AMOUNT);
  expect((await buyer.next(SC_RECHARGE_UPDATE)).ids).toEqual([PRODUCT]);

  // Who has left meanwhile gets it all the same, also a week later.
  const late = await orderOf(buyer, PRODUCT);
  for (let day = 0; day < 7; day++) server.switches.clock({ time: '00:00' });
  buyer.close();
  // The payment must wait until the connection has ended, or it would still find the buyer online.
  // The state is read even after that, so it doesn't hang on messages to this client.
  await buyer.closed();
  expect(await payOrder(server, late)).toBe(true);
  expect(jade()).toBe(before + 3 * AMOUNT);
  expect(buyer.state.payments.total).toBe(total + 2 * PRICE);
  const purchase = { product: PRODUCT, price: PRICE, at: expect.any(Number) };
  expect(Object.values(buyer.state.purchases)).toEqual([purchase, purchase]);
});

test.each([
  ['the paid pass', 2_200_110],
  ['the level fund', 5001],
  ['the card for life', 3002],
])('%s, which nobody can have twice, has one order a day', async (_, product) => {
  const { server, player: buyer } = await serveVeteran();
  const today = [await orderOf(buyer, product), await orderOf(buyer, product)];
  // Asking again on the same day gives back the same order, so paying for both is one payment told
  // twice.
  expect(today[0]).toEqual(today[1]);
  server.switches.clock({ time: '00:00' });
  const tomorrow = await orderOf(buyer, product);
  for (const order of today) expect(await payOrder(server, order)).toBe(true);
  // Whoever pays for both of them gets jade of the same worth.
  const jade = () => {
    // The jade may lie in the bag or in a letter, so both are added up. The counts of a letter are
    // summed without a look at the item, which holds only while these letters carry nothing but
    // jade.
    const { bag, mail } = buyer.state;
    const letters = mail.all.filter(({ title }) => title === '购买补偿').flatMap(({ goods }) => goods);
    return letters.reduce((sum, [, count]) => sum + count, bag[JADE] ?? 0);
  };
  const before = jade();
  expect(await payOrder(server, tomorrow)).toBe(true);
  // 30 jade for each unit of money is also the rate of the plain product above, where 30 brings
  // 900.
  expect(jade()).toBe(before + 30 * tomorrow.money);
});

test.each([
  ['the gift of a day', 2_100_102, '每日特惠奖励'],
  ['the gift of a week', 2_100_201, '七日直购奖励'],
  ['a gift that comes back each day', 2_101_104, '循环礼包奖励'],
])('%s that is paid late comes, and leaves those of the new time', async (_, product, letter) => {
  const { server, player: buyer } = await serveVeteran();
  // Sunday shortly before midnight ends both a day and a week, so the step to 00:10 puts the order
  // into the past for the daily gifts and the weekly one alike.
  server.switches.clock({ weekday: 7, time: '23:50' });
  const late = await orderOf(buyer, product);
  server.switches.clock({ time: '00:10' });
  // One of the new time is bought first.
  expect(await payFor(server, buyer, product)).toBe(true);
  // Noted after the first purchase of the new time, so that its letter isn't taken for that of the
  // late payment. This needs new letters to be added at the end.
  const { length } = buyer.state.mail.all;
  expect(await payOrder(server, late)).toBe(true);
  expect(buyer.state.mail.all.slice(length).filter(({ title }) => title === letter)).toHaveLength(1);
  // The second table is asked when the first has no limit for the product. The loop starts at 1
  // for the gift already bought: with a limit of 3, two more must go through. If the late payment
  // had used up a place, the last of them would fail.
  const limit =
    readRow('DIRECT_BIG_RECHARGE_FIG', product)?.buyLimit ?? readRow('LOOP_GIFT', product)?.buyLimit ?? 0;
  for (let bought = 1; bought < limit; bought++) expect(await payFor(server, buyer, product)).toBe(true);
  await buyer.send(CS_RECHARGE, { channelId: '', orderInfo: JSON.stringify({ itemId: product }) });
  expect((await buyer.next(SC_SYS_ERROR)).request).toBe(CS_RECHARGE);
});

test('the pass that was ordered on its last evening and paid after midnight brings its levels, and no pass of the new weeks', async () => {
  const { server, player: buyer } = await serveVeteran();
  const [PASS, PAID_PASS] = [22_001, 2_200_110];
  server.switches.clock({ day: 28, time: '23:58' });
  const notes = () => buyer.state.activityNotes[PASS]?.notes as { exp: number; isPaid: boolean };
  const late = await orderOf(buyer, PAID_PASS);
  notes().exp = 3000;
  server.switches.clock({ time: '00:00' });
  // Taken after midnight, so that letters sent by the change of day itself are left out and only
  // those of the late payment count.
  const { lastId } = buyer.state.mail;
  for (let times = 0; times < 2; times++) expect(await payOrder(server, late)).toBe(true);
  expect(notes().isPaid).toBe(false);
  const letters = buyer.state.mail.all.filter(({ id, title }) => id > lastId && title === '仙途战令奖励');
  const goods = letters.flatMap(letter => letter.goods);
  // A level is reached when its exp is at most 3000, the limit included. Of these levels just the
  // paid rewards are expected.
  const levels = Object.values(readTable('TASK_ACT_AWARD_FIG')).filter(({ exp }) => exp <= 3000);
  expect(new Map(goods)).toEqual(new Map(sumCosts(levels.flatMap(({ paid }) => paid))));
});

test.each([
  ['the paid pass', [2_200_110]],
  ['levels without it', [2_200_103]],
  ['the pass, then levels', [2_200_110, 2_200_103]],
  ['levels, then the pass', [2_200_103, 2_200_110]],
  ['more levels than there are', [2_200_110, 2_200_103, 2_200_102, 2_200_101]],
])(
  '%s: ordered on the last evening, it brings its worth once, whether it is paid before midnight or after',
  async (_, products) => {
    // Plays the whole story on a server of its own. The two runs differ only in whether midnight
    // comes after the payments or before them, so their goods can be compared directly.
    const buyUntil = async (isLate: boolean) => {
      const { server, player: buyer } = await serveVeteran();
      server.switches.clock({ day: 28, time: '23:58' });
      const { lastId } = buyer.state.mail;
      const orders: Payment[] = [];
      for (const product of products) orders.push(await orderOf(buyer, product));
      if (isLate) server.switches.clock({ time: '00:00' });
      for (const order of orders) expect(await payOrder(server, order)).toBe(true);
      // The run in time needs its midnight too: what nobody has claimed goes out by letter when
      // the pass ends.
      if (!isLate) server.switches.clock({ time: '00:00' });
      const titles = ['仙途战令奖励', '购买补偿'];
      const letters = buyer.state.mail.all.filter(({ id, title }) => id > lastId && titles.includes(title));
      return { goods: sumCosts(letters.flatMap(({ goods }) => goods)), orders };
    };
    const [inTime, late] = [await buyUntil(false), await buyUntil(true)];
    expect(late.goods).toEqual(inTime.goods);
    // The money of all orders together sets the measure. If that came to 6000, the goods would
    // have to be worth at least 6000 and less than 6900, so paying for too many levels neither
    // loses money nor gains much.
    const [, price] = jadeFor(inTime.orders.reduce((sum, { money }) => sum + money, 0));
    expect(worthOf(inTime.goods) / price).toBeGreaterThanOrEqual(1);
    expect(worthOf(inTime.goods) / price).toBeLessThan(1.15);
  },
);

test("a gift of one's own choice that is paid for on two days before it is told of comes twice", async () => {
  const { server, player: buyer } = await serveVeteran();
  server.switches.clock({ weekday: 6, time: '12:00' });
  const role = server.world.findRole(buyer.state.id);
  chooseGifts(role);
  const GIFT = 2_700_504;
  const orders: Payment[] = [];
  // The clock moves after each order: they are made on Saturday at noon and at the starts of
  // Sunday and Monday. After the last one it stands at the start of Tuesday, and none has been
  // paid yet.
  for (let day = 0; day < 3; day++, server.switches.clock({ time: '00:00' }))
    orders.push(await orderOf(buyer, GIFT));
  const { activity = 0, fixedItems = [], slotPools = [] } = readRow('CUSTOM_GIFT_FIG', GIFT) ?? {};
  const goods = receivedBy(role, [...fixedItems, ...slotPools.flatMap(pool => pool.slice(0, 1))]);
  const letters = () => buyer.state.mail.all.filter(({ title }) => title === '自选礼包奖励');
  // The fair has ended by now.
  for (const order of orders) expect(await payOrder(server, order)).toBe(true);
  expect(await buyer.refusal(CS_CUSTOM_GIFT_GET_REWARD, { actId: activity, childId: GIFT })).toBeGreaterThan(
    0,
  );
  // Three orders of different days are three payments, each with a letter of its own. Both sides
  // go through receivedBy for the same role, which makes them comparable.
  expect(letters().map(letter => receivedBy(role, letter.goods))).toEqual([goods, goods, goods]);
});

test('a gift that was ordered on the last evening of its festival and paid after midnight comes by letter', async () => {
  const { server } = await serveVeteran();
  const buyer = new GameClient(server);
  await buyer.begin('late', 24, '云中客');
  server.switches.progress({ account: 'late', level: 100, stage: 300 });
  const GIFT = 2_600_204;
  server.switches.clock({ day: 14, time: '23:58' });
  const late = await orderOf(buyer, GIFT);
  server.switches.clock({ time: '00:00' });
  expect(await payOrder(server, late)).toBe(true);
  const letters = buyer.state.mail.all.filter(({ title }) => title === '开服好礼奖励');
  const goods = letters.flatMap(letter => letter.goods);
  expect(goods).toEqual(sumCosts(readRow('DIRECT_BIG_RECHARGE_FIG', GIFT)?.rewards ?? []));
});

test('the receipts of a day stand in one letter, until it is read', async () => {
  const { server, player: buyer } = await serveVeteran();
  const receipts = () => buyer.state.mail.all.filter(({ title }) => title === '购买凭证');
  const orders = [
    await orderOf(buyer, PRODUCT),
    await orderOf(buyer, PRODUCT),
    await orderOf(buyer, PRODUCT),
  ];
  for (const order of orders.slice(0, 2)) await payOrder(server, order);
  expect(receipts()).toHaveLength(1);
  for (const { order_id } of orders.slice(0, 2)) expect(receipts()[0]?.text).toContain(order_id);
  await buyer.send(CS_MAIL_READ, { mailId: receipts().map(({ id }) => id) });
  await buyer.next(SC_MAIL_LIST_UPDATE);
  await payOrder(server, orders[2] as Payment);
  // The clock hasn't moved, so it is the reading alone that makes the third receipt start a new
  // letter.
  expect(receipts()).toHaveLength(2);
});

test('nobody can order what is not for sale', async () => {
  const { player: buyer } = await serveVeteran();
  for (const orderInfo of ['', 'null', '{"itemId":999999}']) {
    await buyer.send(CS_RECHARGE, { channelId: '', orderInfo });
    expect((await buyer.next(SC_SYS_ERROR)).request).toBe(CS_RECHARGE);
  }
});

test('a tap on a product takes the order to the host, and what was bought brings no bonus any more', () => {
  const paid: PayOrder[] = [];
  const game = startPlay({ windows, sdk: { pay: order => paid.push(order) } });
  const { productList } = game.open('CHARGE_WIN').productScroller;
  const bonuses = () =>
    productList.items.map((_, i) => (productList.cellAt(i) as ChargeItemRenderer).bonusGrp.visible);
  expect(bonuses().slice(0, 2)).toEqual([true, true]);
  const [first] = productList.children;
  if (!first) throw new Error('Nothing is for sale');
  game.tap(first);
  expect(game.sent(CS_RECHARGE).map(({ orderInfo }) => JSON.parse(orderInfo).itemId)).toEqual([1]);
  // The tap has only asked the server. The host is called once this answer has come, with its
  // params passed on and the price and the role added by the client.
  game.reply(SC_RECHARGE_ORDER_INFO, { order: '{"itemId":1,"params":"order-7"}' });
  expect(paid).toMatchObject([
    { itemId: 1, params: 'order-7', itemCfg: { price: 6 }, roleId: player().roleId },
  ]);
  game.reply(SC_RECHARGE_UPDATE, { ids: [1] });
  expect(bonuses().slice(0, 2)).toEqual([false, true]);
});

test('there is one order at a time, until the host has closed its question', () => {
  const questions: (() => void)[] = [];
  const game = startPlay({
    windows,
    delay: 200,
    sdk: { pay: (_, closed) => questions.push(closed) > 0 },
  });
  const { productList } = game.open('CHARGE_WIN').productScroller;
  const [first, second] = productList.children;
  if (!first || !second) throw new Error('Too little is for sale');
  const orders = () => game.sent(CS_RECHARGE).length;
  game.doubleTap(first, 190);
  game.tap(second);
  expect(orders()).toBe(1);
  game.reply(SC_RECHARGE_ORDER_INFO, { order: '{"itemId":1,"params":"order-7"}' });
  game.wait(1000);
  game.tap(first);
  // Neither the answer nor a second of waiting frees the shop while the question is open.
  expect([orders(), questions.length]).toEqual([1, 1]);
  questions[0]?.();
  game.tap(second);
  expect(orders()).toBe(2);

  // This one is refused.
  game.wait(300);
  // No answer came for the second order and no question is open, so nothing holds the shop back
  // any longer.
  game.tap(second);
  expect(orders()).toBe(3);
});

test('a month card is greeted once it is owned, and nothing else that costs the same', () => {
  const game = startPlay({
    windows: { ...windows, ...commonWindows, ...featureWindows },
    sdk: { pay: () => true },
  });
  const CARD = 3001;
  const product = ConfigUtil.getRow('RECHARGE_FIG', CARD);
  if (!product) throw new Error(`${CARD} is not for sale`);
  const greeting = () => GameGlobal.viewer.getView('FEATURE_UNLOCK')?.panelGrp.nameLbl.text;
  // The result names an amount but no product, so the client can't tell from it alone what was
  // paid for.
  const tellPaid = () => game.reply(SC_PAY_RESULT, { result: 1, money: product.price });
  chargeCtrl().pay(product);
  // It was the jade for the same price, which was ordered before.
  tellPaid();
  game.frames(2);
  expect(greeting()).toBeUndefined();
  const rewards = game.open('GET_REWARDS', [[1001, 300]]);
  // This message tells that the card is owned. The payment after it has the same amount as the
  // first one, yet now it leads to a greeting.
  game.reply(SC_MONTH_CARD_UPDATE, { cardInfo: [{ id: CARD, state: 0, endTime: 0 }] });
  tellPaid();
  game.frames(2);
  // What came with it is read first.
  expect(greeting()).toBeUndefined();
  rewards.close();
  game.frames(2);
  expect(greeting()).toBe(product.name);
});
