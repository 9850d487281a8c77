/** The shop window: which shops and goods it shows, and what it does when they change. */
import { expect, test } from 'vitest';
import { game as gameModel, shop } from '#core/features';
import { Util } from '#core/utils/Util';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { SHOP, type ShopId } from '#data/const/shops';
import { DAY, HOUR, seconds } from '#data/const/time';
import { windows } from '#game/view/shop/windows';
import { startPlay } from '#tests/bench/play';

const { SC_SHOP_BUYDATAUPDATE, SC_SHOP_DATA, SC_SHOP_MYSTERYDATAUPDATE } = ServerConst.MESSAGE_ID;
const { ARENA } = SystemConst.FEATURE_ID;
const [TICKETS, GIFT] = [1001, 1002];

/**
 * Puts the game into a known state before the window opens: the role has no VIP level, nine
 * tickets count as bought, goods 2003 is the only one that changes, and a refresh time of 0 stands
 * for none. The reply has to come before the window is opened, so that the window is built from
 * it.
 */
function openShop(shop?: ShopId) {
  const game = startPlay({ windows, open: [ARENA], role: { level: 50, vipLevel: 0 } });
  // A server that opened just now is still in its first week, which the gift needs. The second
  // test moves this time back.
  gameModel().openTime = Util.serverNow();
  game.reply(SC_SHOP_DATA, {
    bought: [{ id: TICKETS, num: 9 }],
    changing: [{ id: 2003, num: 0 }],
    refreshTime: 0,
  });
  return { game, win: game.open('SHOP_WIN', shop) };
}

const namesOf = (tabs: readonly unknown[]) => tabs.map(tab => (tab as { name: string }).name);
/**
 * The list holds rows of goods, so the rows are flattened before the ids are read.
 */
const idsOf = (rows: readonly unknown[]) => (rows as { id: number }[][]).flat().map(({ id }) => id);

test('only open shops are listed, and one that is closed opens the first', () => {
  const { win } = openShop(SHOP.TALISMAN);
  expect(namesOf(win.groupBar.items)).toEqual(['珍宝', '争锋']);
  expect(namesOf(win.tabBar.items)).toEqual(['珍宝阁', '神秘商店', '铜贝商店']);
  expect(win.tabBar.selectedIndex).toBe(0);
});

test('purchases are counted, what is bought up for good leaves, and what is locked comes last', () => {
  const { game, win } = openShop(SHOP.TREASURE);
  const goods = () => idsOf(win.goodsScroller.goodsList.items);
  // Nine tickets bought don't move them from the front, as the tenth is still to be had.
  expect(goods().slice(0, 2)).toEqual([TICKETS, GIFT]);
  // For honoured guests.
  expect(goods().slice(-2)).toEqual([1012, 1013]);
  game.reply(SC_SHOP_BUYDATAUPDATE, { id: GIFT, num: 1 });
  expect(goods()).not.toContain(GIFT);
  // The number is the new total and no increase: after the 9 told at the start, 10 gives 10 and
  // not 19.
  game.reply(SC_SHOP_BUYDATAUPDATE, { id: TICKETS, num: 10 });
  expect(shop().boughtCount(TICKETS)).toBe(10);
  // Unlike the gift, the tickets stay listed when they are used up, for their limit ends with the
  // day.
  expect(goods()).toContain(TICKETS);
  // The gift is for the first week only.
  game.reply(SC_SHOP_DATA, { bought: [], changing: [], refreshTime: 0 });
  for (const [passed, isOffered] of [
    [6, true],
    [1, false],
  ] as const) {
    // The shifts add up: after 6 days the gift is still offered, and one more makes 7, when it is
    // gone.
    gameModel().openTime -= passed * DAY;
    game.reply(SC_SHOP_MYSTERYDATAUPDATE, { changing: [], refreshTime: 0 });
    expect(goods().includes(GIFT)).toBe(isOffered);
  }
});

test('shops whose goods change by the clock say when', () => {
  const { game, win } = openShop(SHOP.CHANGING);
  expect(win.refreshLbl.visible).toBe(false);
  game.reply(SC_SHOP_MYSTERYDATAUPDATE, {
    changing: [],
    refreshTime: seconds(Util.serverNow() + 2 * HOUR),
  });
  // Two hours less the five seconds waited here give the 01:59:55 of the label.
  game.wait(5000);
  expect([win.refreshLbl.visible, win.refreshLbl.text]).toEqual([true, '距上新 01:59:55']);
});
