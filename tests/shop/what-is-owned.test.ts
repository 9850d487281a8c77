/** Server and client count the same things alike, and whoever owns enough gets whatever a shop sells. */
import { expect, test } from 'vitest';
import { items, player, shop } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { CarbonConst } from '#data/const/CarbonConst';
import { CommonConst } from '#data/const/CommonConst';
import { GardenConst } from '#data/const/GardenConst';
import { MINE_STONE, MINE_TOKEN, MINE_VIGOUR } from '#data/const/items';
import { goodsPrice } from '#rules/prices/prices';
import { seenBelow } from '#tests/players/below';
import { startOnDay } from '#tests/players/newcomer';
import { tables } from '../../data/tables/shop/items.ts';
import { BagChange, isPiece } from '../../server/shop/BagChange.ts';
import { countOf } from '../../server/shop/bag.ts';

const { CURRENCY_1, CURRENCY_2, CURRENCY_3 } = CarbonConst;
/** They are no part of what a role owns: mine, run and garden keep and tell them. */
const OF_PLACES: readonly number[] = [
  MINE_VIGOUR,
  MINE_TOKEN,
  MINE_STONE,
  CURRENCY_1,
  CURRENCY_2,
  CURRENCY_3,
  GardenConst.POWER_ITEM,
];

/**
 * Every id of the item table but pieces and what places keep. The keys of an object are strings,
 * hence the conversion.
 */
const things = Object.keys(tables.ITEM)
  .map(Number)
  .filter(id => !isPiece(id) && !OF_PLACES.includes(id));

test('the client counts what the server holds, of everything, as one enters and as it grows', async () => {
  const { role, settle } = await startOnDay(0, 0);
  // Compares three counts of each thing: the server's, the client's items and the client's
  // resources. Where they disagree, the id and the counts are given in this order, so a failure
  // shows which side is off.
  const differences = () =>
    things.flatMap(id => {
      const counts = [countOf(role, id), items().getItemCount(id), player().getResourceAmount(id)];
      // A set keeps equal numbers once: 5, 5, 5 leaves one entry and passes, while 5, 5, 0 leaves
      // two.
      return new Set(counts).size > 1 ? [[id, ...counts]] : [];
    });
  expect(differences()).toEqual([]);
  // Five of everything are added at the server, and telling passes the change on to the client. It
  // has to settle before the two can be compared again.
  new BagChange(role, CommonConst.ITEM_SOURCE.SOURCE_GM).add(things.map(id => [id, 5] as const)).tell();
  await settle();
  expect(differences()).toEqual([]);
});

test('every open shop sells, for each money that it takes', async () => {
  const { game, role, settle } = await startOnDay(0, 0);
  // One offer for each money in each shop. Entries of a map with the same key replace each other,
  // so the last goods for a money is the one tried: of two for jade and one for coins, the second
  // and the third.
  const offers = shop()
    .listTabs()
    .flat()
    .flatMap(({ data }) => [...new Map(data.map(goods => [goodsPrice(goods.cfg)[0], goods]))]);
  // Guards the loop below, which would pass with nothing to try if the shops were empty.
  expect(new Set(offers.map(([money]) => money)).size).toBeGreaterThan(10);
  const refused: unknown[] = [];
  for (const [money, goods] of offers) {
    const before = countOf(role, money);
    // As the cards of the shops open it.
    Util.showItemInfo(goods.cfg.item[0], false, true, goods);
    await settle();
    const id = GameGlobal.viewer.topViewId();
    const view = id && GameGlobal.viewer.getView(id);
    const button = view && seenBelow(view).find(({ name }) => name === 'confirmBtn');
    // Without a window or a button nothing is tapped. The money then stays as it was, and the
    // goods is noted as refused.
    if (button) game.tap(button);
    await settle();
    // A sale shows by the money having fallen at the server, whatever the window says. The last
    // tip is kept to tell why it failed.
    if (countOf(role, money) >= before) refused.push([goods.id, money, game.tips().at(-1)]);
  }
  expect(refused).toEqual([]);
});
