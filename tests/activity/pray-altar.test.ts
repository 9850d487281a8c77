/** The pray altar: eight prizes are chosen, prayers bring them, a robber is chased, and letters come at the end. */
import { expect, test, vi } from 'vitest';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { ALTAR } from '../../data/tables/activity/events/prayAltar.ts';
import { worthOf } from '../../data/tables/shop/Worth.ts';
import { settleEnded } from '../../server/activity/EndingNotes.ts';

/**
 * Four of the five tests talk to a server in the same process, and the last one calls settleEnded
 * on the role directly. play gives each test a veteran player and helpers, of which pray, rob and
 * buyGift send a request and wait for its reply. The usual order is to buy the gift for incense
 * and tokens, to send CHOICE, and then to pray or chase; a prayer before a choice is refused.
 * Results are read from the replies and from player.state, and days pass when the server's clock
 * is moved.
 */
const ID = ServerConst.MESSAGE_ID;
const { PRAY: INCENSE, ROB: ROB_TOKEN, SHOP: COIN } = ActivityConst.PRAY_ALTAR_ITEM;
const JADE = 1001;
/** Of the first day: a login that ends with it, and recruits that can be done later as well. */
const [LOGIN, RECRUITS] = [4_600_110, 4_600_113];
/** 90 sticks of incense and five tokens for money. */
const GIFT = 4_600_104;
const CHOICE = { reward1: 1, reward2: [6, 7], reward3: [12, 13, 14, 15, 16] };

const play = async () => {
  const { server, player } = await serveVeteran();
  const own = (item: number) => player.state.bag[item] ?? 0;
  // This compares only the request id. Where two equal claims are sent in a row, the bag or the
  // notes have to show which of them was refused.
  const refused = async (request: number) =>
    expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(request);
  const pray = async (recruitNum: number) => {
    await player.send(ID.CS_PRAY_ALTAR_LOTTERY, { recruitNum });
    return player.next(ID.SC_PRAY_ALTAR_LOTTERY);
  };
  const rob = async (getNum: number) => {
    await player.send(ID.CS_PRAY_ALTAR_ROBBERS, { getNum });
    return player.next(ID.SC_PRAY_ALTAR_ROBBERS);
  };
  // Paying leaves the gift waiting; the goods reach the bag when the second request takes it. Both
  // steps answer with the same kind of message, so both replies are awaited here.
  const buyGift = async () => {
    await payFor(server, player, GIFT);
    await player.next(ID.SC_NEW_DIRECT_CHILD_INFO);
    await player.send(ID.CS_GET_NEW_DIRECT_REWARD, { act_id: ALTAR, child_id: GIFT });
    await player.next(ID.SC_NEW_DIRECT_CHILD_INFO);
  };
  const letters = (title: string) => player.state.mail.all.filter(letter => letter.title === title);
  return { server, player, own, refused, pray, rob, buyGift, letters };
};

test('only a whole choice is taken, and prayers bring what was chosen, with a great prize when the blessings are full', async () => {
  const { player, own, refused, pray, buyGift } = await play();
  await buyGift();
  await buyGift();
  expect([own(INCENSE), own(ROB_TOKEN)]).toEqual([64, 10]);
  await player.send(ID.CS_PRAY_ALTAR_LOTTERY, { recruitNum: 1 });
  await refused(ID.CS_PRAY_ALTAR_LOTTERY);
  // In turn: a prize that CHOICE has in the second group, one prize twice, four prizes where five
  // are needed, and a place left at 0.
  for (const wrong of [
    { reward1: 6 },
    { reward2: [6, 6] },
    { reward3: [12, 13, 14, 15] },
    { reward3: [12, 13, 14, 15, 0] },
  ]) {
    await player.send(ID.CS_PRAY_ALTAR_SELECT_REWARD, { ...CHOICE, ...wrong });
    await refused(ID.CS_PRAY_ALTAR_SELECT_REWARD);
  }
  await player.send(ID.CS_PRAY_ALTAR_SELECT_REWARD, CHOICE);

  // The last pool, and in it the last of the chosen.
  vi.spyOn(Math, 'random').mockReturnValue(0.99);
  // A prayer costs one incense: two gifts brought 64, and 54 are left after ten. Each batch brings
  // 20 points, so five of them reach 100, and the prayer after that is the great one.
  const drawn = [await pray(10), await pray(10), await pray(10), await pray(10), await pray(10)];
  expect(drawn[0]).toMatchObject({ prayItems: 54, score: 100, points: 20, currency: 50 });
  expect(new Set(drawn.flatMap(({ rewards }) => rewards.map(({ itemId }) => itemId))).size).toBe(1);
  const great = await pray(1);
  vi.restoreAllMocks();
  // Five batches make a score of 500 and 250 coins. The great prayer adds 100 and 50, as much as a
  // batch of ten, and sets the points back to 0.
  expect(great).toMatchObject({ rewards: [{ itemId: JADE, count: 888 }], points: 0, score: 600 });
  expect(own(COIN)).toBe(300);
  await player.send(ID.CS_PRAY_ALTAR_LOTTERY, { recruitNum: 11 });
  await refused(ID.CS_PRAY_ALTAR_LOTTERY);
});

test('a chase takes one token and no more hits than a round has room for', async () => {
  const { player, own, refused, rob, buyGift } = await play();
  await player.send(ID.CS_PRAY_ALTAR_ROBBERS, { getNum: 10 });
  await refused(ID.CS_PRAY_ALTAR_ROBBERS);
  await buyGift();
  const coinsOf = ({ rewards }: Awaited<ReturnType<typeof rob>>) =>
    rewards.find(({ itemId }) => itemId === 1002)?.count ?? 0;
  // The chases run one after the other, and each costs a token, even the one without a hit: 5 - 3
  // = 2. The last pays what 80 hits would at the rate of the second.
  const [none, some, many] = [await rob(0), await rob(20), await rob(1_000_000)];
  expect(none.rewards).toEqual([]);
  expect(coinsOf(some)).toBeGreaterThan(0);
  expect(coinsOf(many)).toBe(4 * coinsOf(some));
  expect([own(ROB_TOKEN), none.gain]).toEqual([2, expect.any(Number)]);
  await player.send(ID.CS_PRAY_ALTAR_GET_LOG, {});
  expect((await player.next(ID.SC_PRAY_ALTAR_GET_LOG)).own).toEqual(
    [none, some, many].map(({ gain }) => ({ luckId: gain })),
  );
});

test('tasks are claimed once and some only on their day; the shop sells so many', async () => {
  const { server, player, own, refused, pray, buyGift } = await play();
  const claim = (taskId: number) => player.send(ID.CS_PRAY_ALTAR_GET_TASK_REWARD, { taskId });
  await claim(LOGIN);
  await claim(LOGIN);
  await refused(ID.CS_PRAY_ALTAR_GET_TASK_REWARD);
  expect([own(INCENSE), own(ROB_TOKEN)]).toEqual([5, 1]);
  await claim(RECRUITS);
  await refused(ID.CS_PRAY_ALTAR_GET_TASK_REWARD);

  await buyGift();
  await player.send(ID.CS_PRAY_ALTAR_SELECT_REWARD, CHOICE);
  await pray(10);
  await pray(10);
  const buy = (buyId: number, buyNum: number) =>
    player.send(ID.CS_PRAY_ALTAR_SHOP_OP, { opType: 2, buyId, buyNum });
  const [tokens, coins] = [own(ROB_TOKEN), own(COIN)];
  await buy(4, 1);
  expect((await player.next(ID.SC_PRAY_ALTAR_SHOP_OP)).bought).toEqual([{ id: 4, count: 1 }]);
  expect([own(ROB_TOKEN), own(COIN)]).toEqual([tokens + 1, coins - 18]);
  for (const count of [0, -1, 0.5, 5]) {
    await buy(4, count);
    await refused(ID.CS_PRAY_ALTAR_SHOP_OP);
  }
  // On the next day the login of the first one is worth nothing any more.
  server.switches.clock({ time: '00:00' });
  await claim(LOGIN + 10);
  await claim(LOGIN);
  await refused(ID.CS_PRAY_ALTAR_GET_TASK_REWARD);
  expect(player.state.activityNotes[ALTAR]?.notes).toMatchObject({ claimedTasks: [LOGIN, LOGIN + 10] });
});

test('at the end the places are paid and the rest comes by mail; what was reached stays for a day', async () => {
  const { server, player, own, pray, rob, buyGift, letters } = await play();
  await buyGift();
  await payFor(server, player, GIFT);
  await player.send(ID.CS_PRAY_ALTAR_SELECT_REWARD, CHOICE);
  const { score } = await pray(10);
  await rob(5);
  // The part of one gift that is still in the bag, measured by worth. It has to be worked out now,
  // because the end of the altar empties the bag.
  const share =
    worthOf([
      [INCENSE, own(INCENSE)],
      [ROB_TOKEN, own(ROB_TOKEN)],
    ]) /
    worthOf([
      [INCENSE, 32],
      [ROB_TOKEN, 5],
    ]);
  // Only the log is requested and awaited. The altars come from the latest info that the server
  // has sent by then.
  const known = async () => {
    await player.send(ID.CS_PRAY_ALTAR_GET_LOG, {});
    const luck = await player.next(ID.SC_PRAY_ALTAR_GET_LOG);
    const last = player.replies.findLast(({ id }) => id === ID.SC_PRAY_ALTAR_GET_INFO)?.record;
    return { luck, altars: (last as Replies[typeof ID.SC_PRAY_ALTAR_GET_INFO]).altars };
  };
  server.switches.clock({ time: '00:00' });
  const { luck } = await known();
  expect([luck.winners.length > 0, luck.own]).toEqual([true, []]);

  // Goes on day by day until the end of the altar takes the incense away. Some must be left after
  // the prayers, otherwise the loop would not run and the altar would still be open.
  while (own(INCENSE)) server.switches.clock({ time: '00:00' });
  expect([own(ROB_TOKEN), own(COIN)]).toEqual([0, 0]);
  expect((await known()).altars).toMatchObject([{ endTime: 0, score, firstChoice: 1 }]);
  await player.send(ID.CS_PRAY_ALTAR_GET_REWARD_LOG, {});
  expect((await player.next(ID.SC_PRAY_ALTAR_GET_REWARD_LOG)).items.length).toBeGreaterThan(0);
  expect(letters('祈愿榜奖励')).toHaveLength(1);
  // What was paid for comes back as the jade that it has cost: the gift that waits, and what is left of the other one.
  const jade = letters('祈愿坛奖励').flatMap(({ goods }) => goods.filter(([item]) => item === JADE));
  // The waiting gift brings 2940 jade, and the used one its share of 1470, rounded up. sort
  // compares the numbers as text, which is enough here because both sides are sorted alike.
  expect(jade.map(([, count]) => count).sort()).toEqual([Math.ceil(1470 * share), 2940].sort());
  server.switches.clock({ time: '00:00' });
  expect((await known()).altars).toEqual([]);
});

test('blessings count on when the altar comes again', async () => {
  const { server, player } = await play();
  const { activityNotes } = player.state;
  const notes = activityNotes[ALTAR]?.notes;
  // Of an altar that is over.
  activityNotes[ALTAR] = { since: 1, notes: { ...notes, blessings: 7, score: 5 } };
  settleEnded(server.world.findRole(player.state.id));
  expect(activityNotes[ALTAR].notes).toEqual({ blessings: 7 });
});
