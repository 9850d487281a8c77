/**
 * Whoever buys something in the last minutes of a day, a week or an activity has what he has paid for: whether or not he still
 * takes it, whether the publisher tells of it before midnight or afterwards, and also when he pays twice meanwhile.
 */
import { expect, test, vi } from 'vitest';
import { CHARGE_TYPE } from '#data/const/charges';
import { ServerConst } from '#data/const/ServerConst';
import { addDays, dayStart, HOUR, MINUTE } from '#data/const/time';
import { sumCosts } from '#rules/growth/growthCosts';
import { chooseGifts } from '#tests/server/buyEverything';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { jadeFor } from '../../data/tables/shop/Worth.ts';
import { closingOf, runningActivities, runOf } from '../../server/activity/ActivityRuns.ts';
import { newOrder } from '../../server/activity/Orders.ts';
import { checkSale, type Product } from '../../server/activity/Sale.ts';
import { Features } from '../../server/world/Features.ts';
import { Refusal } from '../../server/world/Refusal.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow, rowsOf } from '../../server/world/TableRows.ts';
import { wholeOrNot } from '../../server/world/WholeOrNot.ts';
import { World } from '../../server/world/World.ts';
import { type Goods, worthMore } from '../../tools/economy/worthMore.ts';

const { CS_CUSTOM_GIFT_GET_REWARD, CS_GET_NEW_DIRECT_REWARD, CS_TREASURE_MJ_DIRECT_REWARD } =
  ServerConst.MESSAGE_ID;
/** They have days, weeks and months of their own, and wait in them. */
const { LOOP_GIFT } = CHARGE_TYPE;
/** Every activity ends in them. */
const DAYS = 43;
/** The dearest jade reaches what is given for recharging. */
const DEAREST = 7;

const world = new World({
  features: await Features.load(),
  secret: '',
  log: text => expect.soft(text).toBe(''),
});
const { agenda, clock, features } = world;
const role = world.createRole({
  account: 'late',
  name: '云中客',
  veteran: true,
  server: 24,
  sex: 1,
  camp: 1,
  faction: 1,
});
const midnights = features.regularly.filter(({ when }) => {
  const midnight = dayStart(clock.now);
  return when(midnight - HOUR, midnight) === midnight;
});

function passMidnight(): void {
  for (const { happens } of midnights) world.attempt(() => happens(world));
  agenda.catchUp(role);
}

/** Whatever is refused. */
function take({ id }: Product): void {
  const { requests } = features;
  const child = rowsOf('CUSTOM_GIFT_FIG').find(([, { recharge }]) => recharge === id)?.[0];
  const asks = [
    [CS_GET_NEW_DIRECT_REWARD, { child_id: id }],
    [CS_CUSTOM_GIFT_GET_REWARD, { childId: child }],
    [CS_TREASURE_MJ_DIRECT_REWARD, { rank: id }],
  ] as const;
  for (const [request, record] of asks)
    world.attempt(() => wholeOrNot(() => requests[request]?.(role, record as never)));
}

/** All that he has, what lies in his letters, and offers that wait for him alone: they do so as long as he likes. */
function goodsOf({ state: { bag, mail, specialGifts } }: Role): Goods {
  const waiting = Object.entries(specialGifts.bought).flatMap(([id, count]) =>
    count > (specialGifts.taken[Number(id)] ?? 0)
      ? (readRow('POPUP_GIFT_FIG', Number(id))?.rewards ?? [])
      : [],
  );
  const owned = Object.entries(bag).map(([item, count]) => [Number(item), count] as const);
  return Object.fromEntries(sumCosts([...owned, ...mail.all.flatMap(({ goods }) => goods), ...waiting]));
}

/** Whatever else may still bring him something. */
function prospectsOf({ state }: Role): unknown {
  const { activityNotes, dailyCounts, firstRecharge, garden, levelFunds, payments, superVip } =
    state as never;
  const all = { activityNotes, dailyCounts, firstRecharge, garden, levelFunds, payments, superVip };
  // No task counts what was recharged.
  return JSON.parse(JSON.stringify(all, (key, value) => (key === `${DEED.RECHARGE}` ? undefined : value)));
}

interface Outcome {
  goods: Goods;
  prospects: unknown;
  /** Something came as plain jade. */
  isReplaced: boolean;
}

interface Purchase {
  product: Product;
  count: number;
  /** When the publisher tells of it. */
  paidAt: number;
  isTaken?: boolean;
  /** The midnight after which the outcome counts. */
  end: number;
}

/** What comes of ordering it now. Nothing of it stays. */
function outcome({ count, end, isTaken, paidAt, product }: Purchase): Outcome | undefined {
  const sale = features.sales[product.type];
  const midnight = addDays(dayStart(clock.now), 1);
  let result: Outcome | undefined;
  const pay = () => {
    for (const order_id of orders) {
      const payment = { money: product.price, order_id, role_id: `${role.state.id}` };
      expect(features.orders.pay?.(payment, world, new URL('http://localhost'))).toEqual({ paid: true });
    }
  };
  const orders: string[] = [];
  try {
    wholeOrNot(() => {
      for (let i = 0; i < count; i++)
        orders.push(newOrder(role, product.id, sale && checkSale(sale, role, product)));
      if (paidAt < midnight) clock.at(paidAt, pay);
      if (isTaken) take(product);
      clock.at(midnight, passMidnight);
      if (paidAt >= midnight) clock.at(paidAt, pay);
      if (end > midnight) clock.at(end, passMidnight);
      const isReplaced = role.state.mail.all.some(({ title }) => title === '购买补偿');
      result = { goods: goodsOf(role), prospects: prospectsOf(role), isReplaced };
      throw new Refusal(0);
    });
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
  }
  return result;
}

test('of all that is sold', () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  // Wheels bring the same, too.
  vi.spyOn(Math, 'random').mockReturnValue(0.4);
  clock.set({ time: '23:58', day: 1 });
  const tried = new Set<string>();
  const cheated = new Set<string>();
  for (let day = 0; day < DAYS; day++) {
    agenda.catchUp(role);
    role.state.enteredAt = clock.now;
    features.enter(role);
    chooseGifts(role);
    const midnight = addDays(dayStart(clock.now), 1);
    const [inTime, late] = [clock.now, midnight + 2 * MINUTE];
    const ending = runningActivities(role).filter(activity => closingOf(role, activity) === midnight);
    for (const [id, row] of rowsOf('RECHARGE_FIG')) {
      const product = { ...row, id };
      const activity = Math.floor(id / 100);
      const endsWithIt = ending.includes(activity);
      // What is recharged counts for all that ends.
      const evening = id === DEAREST ? `${ending}` : endsWithIt;
      if (tried.has(`${id} ${evening}`)) continue;
      const isNew = ![...tried].some(one => one.startsWith(`${id} `));
      const [, end = midnight] = (endsWithIt && runOf(role, activity)) || [];
      const once = { product, count: 1, end };
      const expected = outcome({ ...once, paidAt: inTime });
      if (!expected) continue;
      tried.add(`${id} ${evening}`);
      const blame = (what: string) => cheated.add(`${product.name} ${what}`);
      try {
        expect(outcome({ ...once, paidAt: late })).toEqual(expected);
      } catch (error) {
        blame(`brings something else when it is told of late: ${(error as Error).message}`);
      }
      if (isNew && outcome({ ...once, count: 2, paidAt: late })?.isReplaced)
        blame('comes once for two payments');
      if (!endsWithIt || row.type === LOOP_GIFT) continue;
      const [, price] = jadeFor(product.price);
      const without = outcome({ ...once, count: 0, paidAt: inTime })?.goods;
      for (const goods of [expected.goods, outcome({ ...once, paidAt: inTime, isTaken: true })?.goods])
        if (worthMore(goods, without) < price) blame('is worth less than its price');
    }
    clock.set({ time: '00:00' });
    passMidnight();
    clock.set({ time: '23:58' });
  }
  vi.useRealTimers();
  expect([...cheated]).toEqual([]);
  expect(tried.size).toBeGreaterThan(150);
});
