/**
 * Whatever has a limit, a place or a time, asked for several times first and then carried out several times: nobody has more
 * than he may.
 */
import { expect, test, vi } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { PackageConst } from '#data/const/PackageConst';
import { RED } from '#data/const/qualities';
import { ServerConst } from '#data/const/ServerConst';
import { AnyPlayer } from '#tests/server/AnyPlayer';
import { CHARGE_TYPE } from '../../data/tables/activity/recharge.ts';
import { jadeFor } from '../../data/tables/shop/Worth.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { deeds } from '../../server/activity/deeds.ts';
import { post } from '../../server/chat/mail.ts';
import { countOf, earn, pay } from '../../server/shop/bag.ts';
import { Features } from '../../server/world/Features.ts';
import { NOT_NOW } from '../../server/world/Refusal.ts';
import type { Role } from '../../server/world/Role.ts';
import { copyOf } from '../../server/world/store/CopyOf.ts';
import { readParameter, readRow, rowsOf } from '../../server/world/TableRows.ts';
import { TestSwitches } from '../../server/world/TestSwitches.ts';
import { World } from '../../server/world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const { TYPE_EQUIP, TYPE_HERO, TYPE_PROP } = PackageConst.ITEM_TYPE;
const { SOURCE_SALE } = CommonConst.ITEM_SOURCE;
/**
 * Loaded once and shared by all worlds of this file. A spy set on it therefore reaches every one
 * of them and has to be restored before the test ends.
 */
const features = await Features.load();

/**
 * Each call makes a world of its own, whose log is collected in an array. A test that expects the
 * log to be empty thereby also proves that nothing failed quietly.
 */
function start() {
  const log: string[] = [];
  const world = new World({ features, secret: '', log: text => log.push(text) });
  const [veteran] = world.rolesOf('veteran') as [Role];
  return { log, world, switches: new TestSwitches(world), veteran };
}

// ---- what is sold for money

/** Nothing for what can't be had. */
function order(player: AnyPlayer, product: number): string | undefined {
  // The returned text is the order's number as found in the `params` of the answer. It is what
  // `payFor` has to hand in again.
  player.ask(ID.CS_RECHARGE, { channelId: '', orderInfo: JSON.stringify({ itemId: product }) });
  const [info] = player.told(ID.SC_RECHARGE_ORDER_INFO);
  return info && JSON.parse(info.order).params;
}

function payFor({ role }: AnyPlayer, product: number, order_id: string): void {
  const money = readRow('RECHARGE_FIG', product)?.price;
  // The notice of payment goes straight to the handler, with the price from the table and the
  // role's id as text. Were there no handler, the answer would be undefined and the check below
  // would fail.
  const answer = features.orders.pay?.(
    { money, order_id, role_id: `${role.state.id}` },
    role.world,
    {} as URL,
  );
  expect(answer).toEqual({ paid: true });
}

/** Milliseconds and seconds of today. */
const MOMENTS = /1[78]\d{8}(\d{3}(\.\d+)?)?/g;

/** All that it has, without what only tells of the payments themselves, and whom it meets. */
function belongings({ role: { state } }: AnyPlayer) {
  // The rest becomes a text, so two players can be compared at one stroke. What is left out here
  // would differ between them even if they had bought the same.
  const { account, arena, id, mail, name, parting, payments, purchases, ...rest } = state;
  return JSON.stringify(rest).replace(MOMENTS, '');
}

const TIMES = 3;
/** A week begins on some day, and most activities come within one. */
const DAYS = 7;

test('several orders before the first payment are no more than can be had one after the other, and bring the same', () => {
  const { log, switches, veteran, world } = start();
  // What all payments together bring is another matter.
  vi.spyOn(features, 'paid').mockReturnValue(undefined);
  // Every draw gets the same roll, so what is won by chance can't tell the two apart.
  vi.spyOn(Math, 'random').mockReturnValue(0.4);
  const playerCalled = (name: string) => {
    const state = { ...copyOf(veteran.state), account: name, name };
    // Of the highest privilege level already.
    state.payments.total = 10 ** 8;
    return new AnyPlayer(world, world.createRole(state));
  };
  // Both start from copies of the same state. The patient one pays for each order before he asks
  // for the next; the hasty one collects his orders first and pays afterwards.
  const [patient, hasty] = [playerCalled('甲'), playerCalled('乙')];
  // A product is done with on the first day on which it can be ordered. Those not to be had yet
  // are asked for again on the days that follow.
  const tried = new Set<number>();
  // The clock goes on to the next midnight after each round, which makes seven different days.
  for (let day = 0; day < DAYS; day++, switches.clock({ time: '00:00' }))
    for (const [product, { type }] of rowsOf('RECHARGE_FIG')) {
      // The first of all payments is known by that.
      if (tried.has(product) || type === CHARGE_TYPE.FIRST_RECHARGE) continue;
      // Refused orders drop out. The same number may come back several times, and then it is paid
      // for several times below without bringing more.
      const orders = Array.from({ length: TIMES }, () => order(hasty, product)).flatMap(one => one ?? []);
      if (orders.length === 0) continue;
      tried.add(product);
      for (const one of orders) payFor(hasty, product, one);
      let bought = 0;
      // Stops at the first refusal. Of a product that can be had once, one is bought here, so the
      // three early orders of the other player must come down to one number.
      for (; bought < TIMES; bought++) {
        const one = order(patient, product);
        if (!one) break;
        payFor(patient, product, one);
      }
      const what = [product, readRow('RECHARGE_FIG', product)?.name];
      // The product stands on both sides only to be named when the check fails. The checks are
      // soft, so one bad product doesn't hide the others.
      expect.soft([what, new Set(orders).size]).toEqual([what, bought]);
      expect.soft([what, belongings(hasty) === belongings(patient)]).toEqual([what, true]);
    }
  vi.restoreAllMocks();
  expect(log).toEqual([]);
  // Guards against a loop that skips nearly everything and so proves nothing.
  expect(tried.size).toBeGreaterThan(60);
});

test('what is sold by the day is there again in the morning', () => {
  const { log, switches, veteran, world } = start();
  vi.spyOn(features, 'paid').mockReturnValue(undefined);
  const player = new AnyPlayer(world, veteran);
  // Whatever can be bought twelve times in a row counts as having no limit.
  const MOST = 12;
  const soldOut = rowsOf('RECHARGE_FIG').filter(([product]) => {
    let bought = 0;
    // The next order is placed before the count goes up. For a product sold once a day, the first
    // order is paid, the second is refused and `bought` ends at 1, so it is sold out. At 0 it was
    // not on offer, and at 12 it has no limit; both are left out.
    for (let one = order(player, product); one && bought < MOST; one = order(player, product), bought++)
      payFor(player, product, one);
    return bought > 0 && bought < MOST;
  });
  switches.clock({ time: '00:00' });
  // An order is enough to show that it is on sale again; nothing is paid for here.
  const back = soldOut.filter(([product]) => order(player, product));
  vi.restoreAllMocks();
  const { GARDEN, GIFT, LOOP_GIFT } = CHARGE_TYPE;
  expect(new Set(back.map(([, { type }]) => type))).toEqual(new Set([GARDEN, GIFT, LOOP_GIFT]));
  expect(log).toEqual([]);
});

test('an activity that fails keeps nobody from what he has paid for', () => {
  const { log, veteran, world } = start();
  const player = new AnyPlayer(world, veteran);
  // It comes first.
  vi.spyOn(deeds, 'paid').mockImplementation(() => {
    throw new Error('It fails');
  });
  const [product = 0, { price } = { price: 0 }] =
    rowsOf('RECHARGE_FIG').find(([, { type }]) => type === CHARGE_TYPE.JADE) ?? [];
  const owned = countOf(veteran, JADE);
  payFor(player, product, order(player, product) ?? '');
  vi.restoreAllMocks();
  // The failure is caught but not lost: it stands in the log, and just once.
  expect(log).toEqual([expect.stringContaining('It fails')]);
  // The second part of `jadeFor` is the number of jade. More than that may have come with the
  // purchase, but not less.
  expect(countOf(veteran, JADE)).toBeGreaterThanOrEqual(owned + jadeFor(price)[1]);
});

// ---- what has to be there

test.each([
  ['a sword', TYPE_EQUIP],
  ['a hero', TYPE_HERO],
  ['a stone', TYPE_PROP],
])('a price that names %s several times takes several', (_, type) => {
  const { veteran: role } = start();
  const [item = 0] = rowsOf('ITEM').find(([, row]) => row.type === type && row.quality === RED) ?? [];
  earn(role, [[item, 2]], SOURCE_SALE);
  const owned = countOf(role, item);
  // The price names the item once for each piece owned. With 2 owned, three entries of one are
  // refused although each could be paid by itself, and two entries leave 0. The refused attempt
  // must have taken nothing, or the second could not succeed.
  const each: ItemCount[] = Array.from({ length: owned }, () => [item, 1]);
  expect(() => pay(role, [...each, [item, 1]], SOURCE_SALE)).toThrow('Refused');
  pay(role, each, SOURCE_SALE);
  expect(countOf(role, item)).toBe(0);
});

test('a relic site is robbed no more often than it may be, however many robbers fight at once', () => {
  const { veteran, world } = start();
  const GRAVE = 1;
  // The limit comes from the table, and two more robbers than that are sent.
  const most = readRow('GOLD_MINE_FIG', GRAVE)?.value ?? 0;
  const endsAt = world.clock.now + 3_600_000;
  veteran.state.relicSites.site = { kind: GRAVE, endsAt, attacks: [] };
  const robbers = Array.from({ length: most + 2 }, (_, i) => {
    // Seven signs give seven different names, which is enough as long as the limit is no more than
    // 5.
    const state = { ...copyOf(veteran.state), account: `robber${i}`, name: `盗${'甲乙丙丁戊己庚'[i]}` };
    return new AnyPlayer(world, world.createRole(state));
  });
  const raid = { type: BattleConst.BATTLE_TYPE.YuanGu_gong, id: veteran.state.id, bossFlag: 0, autoFlag: 0 };
  // All fights begin before any has ended, when no robbery has been counted yet. So each is
  // allowed, and the limit has to hold at the end of the fights.
  for (const robber of robbers) expect(robber.ask(ID.CS_BATTLE_CAMPAIGN, raid)).toBeUndefined();
  const paid = robbers.filter(robber => {
    const { fought } = robber.role.state.battle;
    // Every robber wins, and with `begun: 0` the fight is old enough for its report to count at
    // once.
    Object.assign(fought ?? {}, { won: true, begun: 0 });
    const report = { battleKey: fought?.key ?? 0, result: 0, round: 0, time: 0 };
    robber.ask(ID.CS_BATTLE_END_RESULT, report);
    // An empty list of rewards gives 0 and counts as not paid, so only those who got something
    // remain.
    return robber.told(ID.SC_BATTLE_RESULT)[0]?.rewards.length;
  });
  expect([paid.length, veteran.state.relicSites.site.attacks.length]).toEqual([most, most]);
});

/** The parameter with the likes of a day. */
const LIKES = 1933;

test('nobody likes more players than a day has likes', () => {
  const { veteran, world } = start();
  const player = new AnyPlayer(world, veteran);
  const [likes = 0] = readParameter(LIKES);
  // Two people more than there are likes. The numbers before are kept because residents may
  // already have been liked.
  const people = world.residentsOn(veteran.state.server).slice(0, likes + 2);
  const before = people.map(({ state }) => state.likes.received);
  for (const { state } of people) player.ask(ID.CS_SEND_UPVOTE, { rid: state.id, sid: 0 });
  const given = people.map(({ state }, i) => state.likes.received - (before[i] ?? 0));
  // With 3 likes a day the five people must have gained 1, 1, 1, 0, 0: those asked for first get
  // them.
  expect(given).toEqual(people.map((_, i) => Number(i < likes)));
});

// ---- what takes its time

function startNewcomer() {
  const { world } = start();
  const newcomer = { account: 'new', server: 24, name: '初来', sex: 1, camp: 1, faction: 1 };
  const player = new AnyPlayer(world, world.createRole(newcomer));
  const { campaign } = player.role.state;
  // The stage is read at the moment of the challenge, so after a win the next call goes for the
  // next stage. The progress is set anew each time to let the boss be fought.
  const challenge = () => {
    campaign.progress = 99;
    const id = campaign.stage;
    return player.ask(ID.CS_BATTLE_CAMPAIGN, {
      type: BattleConst.BATTLE_TYPE.Campaign,
      id,
      bossFlag: 1,
      autoFlag: 0,
    });
  };
  // Nobody really waits: the clock is put ahead, and settling the agenda carries out what has
  // fallen due by then. Without the second step the time would pass and nothing would happen.
  const wait = (ms: number) => {
    world.state.clock.ahead += ms;
    world.agenda.settle();
  };
  return { campaign, challenge, player, wait, world };
}

test('a battle brings nothing before its end can have been seen', () => {
  const { campaign, challenge, player, wait } = startNewcomer();
  expect(challenge()).toBeUndefined();
  const [{ battleKey } = { battleKey: 0 }] = player.told(ID.SC_BATTLE_DATA);
  const { time = 0 } = player.role.state.battle.fought ?? {};
  const report = { battleKey, result: 0, round: 0, time: 0 };
  // All three reports come at once, long before the fight can be over, and none may move the
  // stage.
  for (let times = 0; times < 3; times++) player.ask(ID.CS_BATTLE_END_RESULT, report);
  expect(campaign.stage).toBe(1);
  player.heard = [];
  // At double speed.
  wait(time / 2);
  expect(player.told(ID.SC_BATTLE_RESULT)).toHaveLength(1);
  expect(campaign.stage).toBe(2);
});

test('who is cut off from a battle hears of its end as he returns, and may fight on; nobody gains time by it', () => {
  const { campaign, challenge, player, wait, world } = startNewcomer();
  // A second AnyPlayer for the same role plays the return after a lost connection. The value is
  // the number of results he hears, or the refusal if there was no fight.
  const fight = () => {
    const code = challenge();
    return code ?? new AnyPlayer(world, player.role).told(ID.SC_BATTLE_RESULT).length;
  };
  expect([fight(), campaign.stage]).toEqual([1, 2]);
  // The next one takes its place, and it counts all the same.
  expect([challenge(), challenge(), campaign.stage]).toEqual([undefined, undefined, 3]);
  let hurry = 0;
  // Challenges follow without any waiting, so the fights run ahead of the clock. Fewer than six
  // may begin like that; the bound of 20 only makes sure that the loop ends.
  while (hurry < 20 && challenge() === undefined) hurry++;
  expect(hurry).toBeLessThan(6);
  expect(challenge()).toBe(NOT_NOW);
  // Twenty seconds make up for enough of the lead that a new fight is allowed.
  wait(20_000);
  expect(challenge()).toBeUndefined();
});

test.each<[string, (player: AnyPlayer) => unknown]>([
  ['leaves it', player => player.ask(ID.CS_BATTLE_QUIT, { id: 0 })],
  [
    'leaves a boss',
    player => player.ask(ID.CS_BATTLE_BOSS_END, { battleType: BattleConst.BATTLE_TYPE.Boss }),
  ],
  ['comes back', player => player.enter()],
])('whoever %s in the middle of a lost fight has lost it', (_, goAway) => {
  const { challenge, player } = startNewcomer();
  challenge();
  // The loss is fixed before the player goes, and he never reports it. Going away alone must bring
  // exactly one result, and that is a defeat.
  Object.assign(player.role.state.battle.fought ?? {}, { won: false });
  goAway(player);
  expect(player.told(ID.SC_BATTLE_RESULT)).toMatchObject([{ result: 1 }]);
});

test('a gift that is kept for three days waits until the third midnight', () => {
  const { switches, veteran, world } = start();
  new AnyPlayer(world, veteran);
  post(veteran, { title: '补给', text: '', goods: [[JADE, 5]], days: 3 });
  // The gift was posted last, so this is its id.
  const { lastId } = veteran.state.mail;
  const waits = () => veteran.state.mail.all.some(({ id }) => id === lastId);
  // Each turn goes on to the next midnight. The gift is still there after the first and the second
  // and gone after the third.
  const nights = Array.from({ length: 3 }, () => {
    switches.clock({ time: '00:00' });
    return waits();
  });
  expect(nights).toEqual([true, true, false]);
});
