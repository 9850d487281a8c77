/** What roles of earlier versions had, they have today, however often the server has started since. */
import { expect, test } from 'vitest';
import { ActivityConst } from '#data/const/ActivityConst';
import { DIG_TICKET, JADE, LUCKY_TICKET } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { addDays, dayStart, weekStart } from '#data/const/time';
import { AnyPlayer } from '#tests/server/AnyPlayer';
import { MemoryStore } from '#tests/server/MemoryStore';
import { worthOf } from '../../data/tables/shop/Worth.ts';
import type { RowOf } from '../../data/tables/Tables.ts';
import { takeTokens } from '../../server/activity/Tokens.ts';
import { Features } from '../../server/world/Features.ts';
import type { PlainRecord } from '../../server/world/store/WorldStore.ts';
import { readRow, rowsOf } from '../../server/world/TableRows.ts';
import { World } from '../../server/world/World.ts';

const ID = ServerConst.MESSAGE_ID;
/**
 * Also the lastRoleId of the saved world below, so the two fit together.
 */
const ROLE = 1_000_002;
/**
 * Lies in the old bag and in an old letter, and must have become DIG_TICKET in both.
 */
const OLD_TICKET = ActivityConst.TREASURE_ITEM.YIWU;
const ORDER = { order_id: '0f8fad5b-d9cb-469f-a165-70867728950e', role_id: `${ROLE}` };

/** For money, and it comes back every day. */
const isDaily = ({ payment, period, price }: RowOf<'LOOP_GIFT'>) => payment === 1 && period === 1 && price;
/**
 * The first daily gift is looked up in the table, so the test does not hang on a certain row. The
 * empty defaults are for the type checker.
 */
const [GIFT, { activity = 0, recharge = 0 }] = rowsOf('LOOP_GIFT').find(([, row]) => isDaily(row)) ?? [0, {}];
/**
 * The order is paid further down with exactly the price of the product it names.
 */
const money = readRow('RECHARGE_FIG', recharge)?.price;

/** The same day. */
const midnight = addDays(dayStart(Date.now()), 1);

/**
 * A store as it was once written: key 0 holds the world itself, every other key a role. Several
 * parts have a shape that is no longer used, which is what the tests are about; bringing it up to
 * date here would empty them.
 */
const saved: Record<number, PlainRecord> = {
  0: {
    clock: { ahead: 0, openedAt: Date.now() },
    settledAt: Date.now(),
    dues: [],
    lastRoleId: ROLE,
    festivalBeasts: { 24: { row: 1, health: 5, most: 10 } },
  },
  [ROLE]: {
    id: ROLE,
    account: 'old',
    name: '云中客',
    sex: 1,
    camp: 1,
    faction: 1,
    server: 24,
    enteredAt: Date.now(),
    bag: { [OLD_TICKET]: 3, [LUCKY_TICKET]: 10 },
    mail: {
      lastId: 1,
      all: [{ id: 1, state: 1, sentAt: Date.now(), title: '', text: '', goods: [[OLD_TICKET, 4]] }],
    },
    paidTokens: { [LUCKY_TICKET]: 10 },
    loopGifts: { [activity]: { until: midnight, bought: { [GIFT]: 2 }, taken: { [GIFT]: 1 } } },
    welfare: { signedDays: [], loginDays: [], onlineGifts: [1], online: 0, onlineSince: 0 },
    payments: {
      total: 6,
      products: [recharge],
      orders: { [ORDER.order_id]: { product: recharge, at: Date.now() } },
    },
    battle: {
      lastKey: 1,
      ahead: 0,
      fought: { key: 1, type: 1, id: 1, bossFlag: 0, time: 9, isReplay: true },
    },
  },
};

/** What was bought and recharged this week, as it was kept. */
const [CHOSEN_GIFT, DAILY_GIFT, SPECIAL_GIFT] = [2_700_504, 2_100_103, 25_001];
const { CANGET, GETTED, UN_RECHARGE } = ActivityConst.RECHARGE_REWARD_STATE;
/**
 * Serves twice: as the tracks saved below and as the milestones the player must be told.
 */
const MILESTONES = [
  { money: 30, day: 2, level: 1, status: GETTED },
  { money: 98, day: 0, level: 1, status: UN_RECHARGE },
];
/**
 * Notes belong to a run of their activity; with the start of this week they count as those of the
 * current one.
 */
const since = weekStart(Date.now());
const TOTAL_NAME = readRow('ACTIVITY_TIME_FIG', 21_003)?.name;
// For 21004 the money becomes the key: { money: 30, day: 2, level: 1 } is kept as tracks[30] with
// day and level. For 27005 everything about a gift still lies together under its id, where today
// bought, taken and chosen are separate.
Object.assign(saved[ROLE] as PlainRecord, {
  activityNotes: {
    21001: { since, notes: { bought: { [DAILY_GIFT]: 1 }, taken: {} } },
    21003: { since, notes: { sum: 130, days: 3, lastAt: Date.now(), claimed: [] } },
    21004: {
      since,
      notes: {
        sum: 30,
        claimed: [],
        tracks: Object.fromEntries(MILESTONES.map(({ money: amount, ...track }) => [amount, track])),
      },
    },
    27005: { since, notes: { [CHOSEN_GIFT]: { bought: 2, chosen: [[JADE, 1]], waits: true } } },
  },
  specialGifts: {
    offers: [{ gift: SPECIAL_GIFT, startedAt: Date.now(), left: 0, waiting: 1 }],
    deeds: {},
    offeredAt: {},
  },
});

/**
 * Loaded once for all the worlds of these tests.
 */
const features = await Features.load();

/**
 * Every part of a record is stored as a JSON text of its own. A new store is built for each test,
 * and no world can change the objects in saved through it.
 */
async function storeSaved(): Promise<MemoryStore> {
  const store = new MemoryStore();
  const textsOf = (record: PlainRecord) =>
    new Map(Object.entries(record).map(([part, value]) => [part, JSON.stringify(value)]));
  await store.write(new Map(Object.entries(saved).map(([id, record]) => [Number(id), textsOf(record)])));
  return store;
}

/**
 * A line in the log counts as a failure, since no text but the empty one is accepted. The soft
 * check reports it and lets the test go on.
 */
const worldOf = (store: MemoryStore): World =>
  new World({ features, secret: '', log: text => expect.soft(text).toBe(''), store });

test.each([1, 3])('at start %i, all of it is there', async start => {
  const store = await storeSaved();
  const open = () => worldOf(store);
  // With start 3 two worlds are opened and closed beforehand. Each may write back what it has
  // converted, so a conversion that is not harmless when repeated shows up in the third.
  for (let i = 1; i < start; i++) await open().close();

  const world = open();
  const role = world.findRole(ROLE);
  const { bag, mail } = role.state;
  // The numbers stay as they were, 3 in the bag and 4 in the letter; only the item is another.
  expect([bag[DIG_TICKET], mail.all[0]?.goods]).toEqual([3, [[DIG_TICKET, 4]]]);

  // The saved beast had no such list yet and gets an empty one.
  expect(world.state.festivalBeasts?.[24]?.opened).toEqual({});
  // Of 2 bought one was still waiting, so 2 - 1 = 1 counts as taken.
  expect(role.state.activityNotes[27_005]?.notes).toEqual({
    bought: { [CHOSEN_GIFT]: 2 },
    taken: { [CHOSEN_GIFT]: 1 },
    chosen: { [CHOSEN_GIFT]: [[JADE, 1]] },
    before: {},
  });
  const player = new AnyPlayer(world, role);
  expect(player.told(ID.SC_CON_RECARGE_INFO)[0]?.milestones).toEqual(MILESTONES);
  const [daily] = player.told(ID.SC_DAILYRECH_PANEL);
  expect(daily?.rows.map(({ state }) => state)).toEqual([CANGET, CANGET, UN_RECHARGE, UN_RECHARGE]);
  const total = player
    .told(ID.SC_RECHARGE_ACTIVITY_PANEL_DATA)[0]
    ?.states.find(({ actId }) => actId === 21_003);
  // The day of the last recharge was kept as a moment; since that was just now, the player is told
  // that today already counts.
  expect(total).toMatchObject({ recharge: 130, days: 3, isToday: true });
  const bought = player.told(ID.SC_MID_DIRECT_RECHARGE_DATA)[0]?.states.find(({ actId }) => actId === 21_001);
  expect(bought).toMatchObject({ reached: [DAILY_GIFT], buys: [{ id: DAILY_GIFT, count: 1 }] });
  expect(player.told(ID.SC_UPWINDOWGIFT_INFO)[0]?.gifts).toMatchObject([{ giftId: SPECIAL_GIFT, count: 0 }]);
  const [told] = player.told(ID.SC_LOOP_DIRECT_ACT_INFO);
  const gifts = told?.groups.find(({ actId }) => actId === activity)?.gifts;
  expect(gifts).toContainEqual({ id: GIFT, bought: 2, free: 1 });
  expect(player.told(ID.SC_ACTIVITY_DATA)[0]?.onlineIds).toEqual([1]);
  // This order already stands in the role's payments, and paying it must still be answered with
  // success.
  expect(world.features.orders.pay?.({ ...ORDER, money }, world, new URL('http://localhost'))).toEqual({
    paid: true,
  });
  // Comes last because it takes the tickets away: all ten turn into jade at half their worth.
  expect(takeTokens(role, [LUCKY_TICKET])).toEqual([[JADE, worthOf([[LUCKY_TICKET, 10]]) / 2]]);
  await world.close();
  // Closing has written the role, and the old part must be gone from the store; otherwise the next
  // start would convert it once more.
  expect(store.records.get(ROLE)).not.toHaveProperty('loopGifts');
});

test('what was ordered before the update adds to what was recharged then, and brings nothing twice', async () => {
  const world = worldOf(await storeSaved());
  const role = world.findRole(ROLE);
  // Finds the letters by their title, built from the name in the table; reading them anew each
  // time also shows those just arrived.
  const rewards = () => role.state.mail.all.filter(({ title }) => title === `${TOTAL_NAME}奖励`);
  // The activity has ended meanwhile.
  world.clock.at(addDays(since, 8), () => {
    world.agenda.catchUp(role);
    expect(rewards()).toHaveLength(1);
    // The payment arrives after the settling; it is accepted, but must not bring the same reward
    // again.
    const answer = world.features.orders.pay?.({ ...ORDER, money }, world, new URL('http://localhost'));
    expect(answer).toEqual({ paid: true });
  });
  // Checked once more outside the shifted time.
  expect(rewards()).toHaveLength(1);
  await world.close();
});
