/** The panel that sells a thing in the window that tells about it. */
import { expect, test, vi } from 'vitest';
import { activities, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Goods } from '#game/view/common/parts/ShopBuyNewView';
import { windows } from '#game/view/package/windows';
import { startPlay } from '#tests/bench/play';
import { relicSearchOf } from '#tests/records/relicSearchOf';

const { CS_SHOP_BUY } = ServerConst.MESSAGE_ID;
const [GRAIN, JADE] = [200_101, 1001];

/**
 * Seven is the id that a purchase must send. By default nothing was bought yet, there is no limit,
 * and one piece costs 10 jade.
 */
const offer = (num = 0, limit = 0, price = 10, discount = 0): Goods => ({
  id: 7,
  num,
  cfg: { cost: [JADE, price], discount, limit_num: limit },
});

/**
 * Returns the panel and also show, which opens the same window for other goods. The tests go on
 * using the first panel after that, so it has to be the one that the window keeps.
 */
function open(goods: Goods, jade = 100) {
  const game = startPlay({ windows });
  player().resource1001 = jade;
  const show = (sold: Goods) => {
    Util.showItemInfo(GRAIN, null, true, sold);
    game.wait(200);
    const view = GameGlobal.viewer.getView('ITEM_FROM');
    if (!view) throw new Error('The window is not open');
    return view.buyGrp;
  };
  const isOpen = () => GameGlobal.viewer.getView('ITEM_FROM') !== undefined;
  return { game, isOpen, panel: show(goods), show };
}

test('the total follows the count, with the discount in whole per cent', () => {
  const { game, panel } = open(offer(0, 0, 150, 8050), 1000);
  game.tap(panel.plusBtn);
  // 8050 counts as 80 per cent, so 150 becomes 120 and two cost 240; with 80.5 per cent it would
  // be 241.5. Of 1000 jade eight can be paid, 960, and a ninth would need 1080.
  expect(panel.costList.items).toEqual([[JADE, 240]]);
  game.tap(panel.maxBtn);
  expect([panel.countInput.text, panel.costList.items]).toEqual(['8', [[JADE, 960]]]);
});

test.each<[string, Goods, jade: number, tip: string]>([
  ['what may be bought', offer(3, 3), 100, '已达购买上限'],
  ['the money', offer(), 10, '仙玉不足'],
  ['what is bought at once', offer(0, 0, 0), 0, '每次最多购买999份'],
])('the count ends with %s, and the panel says so', (_, goods, jade, tip) => {
  const { game, panel } = open(goods, jade);
  game.tap(panel.maxBtn);
  // The most is read from the field and not written down: what counts is that one more tap leaves
  // it as it is and gives one tip.
  const most = panel.countInput.text;
  game.tap(panel.plusBtn);
  expect([panel.countInput.text, game.tips()]).toEqual([most, [tip]]);
});

// What can't be carried out ends in different ways. Typing 0 closes the window without a word, an
// empty field keeps it open with two tips, and 5000 with jade for 999 keeps it open too. With jade
// enough for all, 5000 is cut to 999 and bought. Three where only two are left buys nothing, yet
// the window closes.
test.each<[string, Goods, jade: number, typed: string, bought: number, tips: string[], stays: boolean]>([
  ['a plain count', offer(1, 5), 100, '4', 4, [], false],
  ['nothing', offer(), 100, '0', 0, [], false],
  ['an empty field', offer(), 100, '', 0, ['请输入数字', '请输入购买数量'], true],
  ['more than the money pays for', offer(), 9990, '5000', 0, ['仙玉不足'], true],
  ['more than is sold at once', offer(), 50_000, '5000', 999, ['每次最多购买999份'], false],
  ['more than is left', offer(1, 3), 100, '3', 0, ['已达购买上限'], false],
])('%s is confirmed', (_, goods, jade, typed, bought, tips, stays) => {
  const { game, isOpen, panel } = open(goods, jade);
  panel.countInput.type(typed);
  game.tap(panel.confirmBtn);
  // A bought of 0 means that no message may go out at all.
  expect(game.sent(CS_SHOP_BUY)).toEqual(bought ? [{ id: 7, num: bought, extra: 0 }] : []);
  expect([game.tips(), isOpen()]).toEqual([tips, stays]);
});

test('features sell in their own way, and the last goods shown are bought once', () => {
  const { game, panel, show } = open(offer());
  const buy = vi.fn();
  show({ ...offer(1, 3), callback: buy });
  panel.countInput.type('2');
  game.tap(panel.confirmBtn);
  // One call with the count alone, and nothing sent to the shop: the callback takes the place of
  // the message.
  expect([buy.mock.calls, game.sent(CS_SHOP_BUY)]).toEqual([[[2]], []]);
});

test('what costs the coins of an activity is paid with those', () => {
  const coin = ActivityConst.SEARCH_COST_ITEM.SHOP_COST;
  const { game, panel, show } = open(offer());
  const buy = vi.fn();
  // The key is callBack here and callback in the test before; both are called with the count.
  show({ ...offer(), cfg: { cost: [coin, 3] }, callBack: buy });
  game.tap(panel.confirmBtn);
  // No coins are known yet, so nothing is bought, and the panel stays for the next try. With 7
  // coins at 3 each, the most is 2.
  expect(buy).not.toHaveBeenCalled();
  activities().relicSearch = relicSearchOf({ coins: 7 });
  game.tap(panel.maxBtn);
  game.tap(panel.confirmBtn);
  expect(buy.mock.calls).toEqual([[2]]);
});

test('where more of the price is to be had, the panel leads there and goes', () => {
  const { game, isOpen, panel, show } = open(offer(), 0);
  const [buy, lacks] = [vi.fn(), vi.fn()];
  show({ ...offer(), callback: buy, lacks });
  game.tap(panel.confirmBtn);
  // lacks is called once without arguments and replaces the tip about missing jade.
  expect([buy.mock.calls, lacks.mock.calls, game.tips(), isOpen()]).toEqual([[], [[]], [], false]);
});
