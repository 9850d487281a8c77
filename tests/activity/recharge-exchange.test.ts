/** Rewards for buying one product or another, and the goods for which their tokens are exchanged. */
import { expect, test } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { readRow } from '../../server/world/TableRows.ts';

/**
 * Both tests send a request and then await either the new state or an error that names the
 * request. A purchase earns a reward that the player may swap for another one before claiming it,
 * and what is not claimed comes by mail when the week is over. An exchange takes tokens from the
 * bag and adds to the count of its offer.
 */
const ID = ServerConst.MESSAGE_ID;
const SINGLE = 21_005;
/** The product for thirty, and the rewards of which the player can choose one. */
const THIRTY = 2;
const [FIRST, SECOND] = [2_100_520, 2_100_521];

test('the player chooses one reward for a purchase, and gets it once', async () => {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: 1, time: '12:00' });
  const state = async () => player.next(ID.SC_SINGLERECHARGE_INFOCOM);
  const claim = (gift_id: number) => player.send(ID.CS_SINGLERECHARGE_AWARDNEW, { act_id: SINGLE, gift_id });
  const change = (id: number) => player.send(ID.CS_CHANGEANOTHER_AWARDCOM, { id });
  const refused = async (request: number) => (await player.next(ID.SC_SYS_ERROR)).request === request;

  await claim(FIRST);
  expect(await refused(ID.CS_SINGLERECHARGE_AWARDNEW)).toBe(true);
  await payFor(server, player, THIRTY);
  expect((await state()).bought).toEqual([THIRTY]);
  await change(FIRST);
  const { rewardIds } = await state();
  // The swap takes FIRST off the list and puts SECOND in its place; from then on a claim has to
  // name SECOND.
  expect([rewardIds.includes(FIRST), rewardIds.includes(SECOND)]).toEqual([false, true]);
  await claim(FIRST);
  expect(await refused(ID.CS_SINGLERECHARGE_AWARDNEW)).toBe(true);
  await claim(SECOND);
  expect((await state()).claimed).toEqual([SECOND]);
  // Neither the same again nor the other one.
  await claim(SECOND);
  expect(await refused(ID.CS_SINGLERECHARGE_AWARDNEW)).toBe(true);
  await change(SECOND);
  expect(await refused(ID.CS_CHANGEANOTHER_AWARDCOM)).toBe(true);

  await payFor(server, player, 1);
  // It is Monday noon already, so 11:00 on a Monday means the next one, almost a week later. The
  // reward for product 1 is still unclaimed and is mailed; that for THIRTY was claimed and brings
  // no letter.
  server.switches.clock({ weekday: 1, time: '11:00' });
  const letters = player.state.mail.all.filter(({ title }) => title === '单笔充值奖励');
  const { rewards = [] } = readRow('SINGLERECHARGE_FIG', 2_100_510) ?? {};
  // As maps, the goods are compared without regard to their order.
  expect(letters.map(({ goods }) => new Map(goods))).toEqual([new Map(rewards)]);
});

test('goods are exchanged as often as their limit and the tokens allow', async () => {
  const { player } = await serveVeteran();
  const [TOKEN, LIMITED, UNLIMITED] = [200_920, 2_100_601, 2_100_606];
  const tokens = () => player.state.bag[TOKEN] ?? 0;
  const exchange = (id: number, count: number) => player.send(ID.CS_EXCHANGE_GOODSCOM, { id, count });
  const refused = async () => (await player.next(ID.SC_SYS_ERROR)).request === ID.CS_EXCHANGE_GOODSCOM;
  const before = tokens();
  await exchange(LIMITED, 2);
  const { counts } = await player.next(ID.SC_LIMITEXCHANGE_INFOCOM);
  expect(counts).toEqual([{ id: LIMITED, count: 2 }]);
  // Two exchanges at 36 tokens each.
  expect(before - tokens()).toBe(72);
  // The last count is worked out before the loop starts. It stays one too many, because refused
  // exchanges take no tokens and this offer costs one token apiece.
  for (const [id, count] of [
    [LIMITED, 9],
    [LIMITED, 0],
    [LIMITED, -1],
    [UNLIMITED, tokens() + 1],
  ] as const) {
    await exchange(id, count);
    expect(await refused()).toBe(true);
  }
  expect(before - tokens()).toBe(72);
  await exchange(UNLIMITED, tokens());
  await player.next(ID.SC_LIMITEXCHANGE_INFOCOM);
  expect(tokens()).toBe(0);
});
