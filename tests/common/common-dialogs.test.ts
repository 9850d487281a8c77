/** The dialogs in which players buy, exchange and agree, and the windows that show what they get. */
import { expect, test, vi } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { activities, guide, guideCtrl, heroes, items, jumpCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { OpenArguments, ViewOf } from '#core/GameViewer';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { BuyNumUI } from '#game/view/common/parts/BuyNumUI';
import { windows } from '#game/view/common/windows';
import { startPlay } from '#tests/bench/play';
import { fingertip } from '#tests/players/fingertip';
import { itemRecord } from '../../server/shop/BagChange.ts';

const { CS_SHOP_BUY, SC_BAG_DATA_LIST, SC_BAG_SHOW_GETTED_ITEMS, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;
const { SOURCE_JIN_SHENG_LING, SOURCE_SHOP_BUY } = CommonConst.ITEM_SOURCE;

type Game = ReturnType<typeof startPlay>;

const start = (role = {}): Game => startPlay({ windows, role });

type WindowId = keyof typeof windows;

const isOpen = (id: WindowId) => GameGlobal.viewer.getView(id) !== undefined;

/**
 * The view is asked for after the wait instead of being taken from the call that opens it. It can
 * be undefined in spite of the cast, when the game refuses to open the window; the last test
 * relies on that.
 */
function open<Id extends WindowId>(game: Game, id: Id, ...args: OpenArguments<Id>): ViewOf<Id> {
  GameGlobal.viewer.open(id, ...args);
  // Windows that grow to their place are there then.
  game.wait(200);
  return GameGlobal.viewer.getView(id) as ViewOf<Id>;
}

/**
 * All items come in a single group, as one message of gains. The reason tells the game where they
 * are from, and some dialogs wait for a certain one.
 */
const gains = (reason: number, ...items: [itemId: number, count: number][]) => ({
  reason,
  groups: [{ order: 0, items: items.map(([itemId, count]) => ({ itemId, count, isExtra: false })) }],
});

function ownItems(game: Game, ...items: [id: number, count: number, info?: object][]): void {
  game.reply(SC_BAG_DATA_LIST, { bags: [{ kind: 1, items: items.map(([...item]) => itemRecord(...item)) }] });
}

// ---- the picker

function startPicker(max: number, limitItem = 0, noTip = false) {
  // The picker is tried on its skin alone, without a dialog around it. The named parts are spread
  // into the result for easy reach, and the group itself is handed out as part, because a spread
  // copy could not be taken off the stage.
  const game = startPlay();
  const { buyNum } = game.wear('CommonBuySkin');
  const picker = new BuyNumUI(buyNum);
  picker.setLimits(max, limitItem, noTip);
  picker.count = 1;
  game.frames();
  return { game, picker, ...buyNum, part: buyNum };
}

test.each([
  ['a tap', 0, 2],
  ['one step', 90, 2],
  ['five steps that grow', 400, 16],
  ['until the limit', 2000, 50],
])('a held plus button counts up: %s', (_, time, expected) => {
  const { game, picker, plusBtn, countLbl } = startPicker(50);
  // The steps grow by one each time: from 1, five of them add 1, 2, 3, 4 and 5, which makes 16.
  game.hold(plusBtn, time);
  // The button was let go before this wait, so a count that still ran would show here.
  game.wait(500);
  expect([picker.count, countLbl.text]).toEqual([expected, String(expected)]);
});

// A limitItem of 0 names no item. When the limit comes from an item, a tap still speaks only of
// the limit, while holding also names what is lacking. For jade that is an event instead of a tip,
// and noTip silences it.
test.each<[string, limitItem: number, noTip: boolean, time: number, tips: string[], asksForJade: number]>([
  ['nothing left for sale', 0, false, 200, ['已达购买上限'], 0],
  ['too little of an item, when tapped', 1002, false, 0, ['已达购买上限'], 0],
  ['too little of an item, when held', 1002, false, 200, ['铜贝不足', '已达购买上限'], 0],
  ['too little jade, when held', 1001, false, 200, ['已达购买上限'], 1],
  ['too little of what is not named', 1002, true, 200, ['已达购买上限'], 0],
])('at the limit the picker tells of %s', (_, limitItem, noTip, time, tips, asksForJade) => {
  const { game, picker, plusBtn } = startPicker(3, limitItem, noTip);
  // The count is already at the limit, so every step of the hold is refused, and the tips must
  // still not pile up.
  picker.count = 3;
  const offer = vi.fn();
  GameGlobal.messager.addListener('NOT_ENOUGH_MOENY', offer, null);
  game.hold(plusBtn, time);
  expect([game.tips(), offer.mock.calls.length, picker.count]).toEqual([tips, asksForJade, 3]);
});

test('a picker never goes below one, and says so once a press', () => {
  const { game, picker, minusBtn, minBtn, maxBtn } = startPicker(0);
  picker.setLimits(40, 0);
  game.tap(maxBtn);
  expect(picker.count).toBe(40);
  game.hold(minusBtn, 250);
  // Three growing steps down: 40 less 1, 2 and 3 is 34.
  expect(picker.count).toBe(34);
  game.tap(minBtn);
  // Several steps are refused during this hold, but only one tip may come of it. Setting the count
  // to 0 by code is lifted to 1 as well.
  game.hold(minusBtn, 500);
  picker.count = 0;
  expect([picker.count, game.tips()]).toEqual([1, ['至少购买一份']]);
});

test('a picker rests when its press is taken away or its window closes', () => {
  const { game, picker, plusBtn, part } = startPicker(999);
  // Puts a finger down and leaves it there; each use ends the press in a way other than letting
  // go.
  const press = () => {
    const { x, y } = plusBtn.toStage(20, 20);
    game.stage.touches.begin(0, x, y);
  };
  press();
  game.stage.touches.cancel(0);
  press();
  part.removeFromParent();
  // Long enough for a timer left running to show, as a hold of 400 already counts to 16.
  game.wait(500);
  expect(picker.count).toBe(1);
});

// ---- buying

test.each<[string, money: object, price: number, step: number, left: number, most: number, total: number]>([
  ['what the money pays for', { resource1001: 120 }, 50, 0, 5, 2, 100],
  ['prices that rise', { resource1001: 350 }, 100, 20, -1, 2, 220],
  ['what is left', { resource1001: 9999 }, 50, 0, 3, 3, 150],
  ['at least one', { resource1001: 10 }, 50, 0, -1, 1, 50],
  ['what is free', {}, 0, 0, 8, 8, 0],
  ['what is free and endless', {}, 0, 0, -1, 9999, 0],
])('a buy dialog offers %s', (_, role, price, step, left, most, total) => {
  const game = start(role);
  // The step is added to the price with each piece: 100 and 120 make 220, and a third at 140 would
  // exceed 350. A left of -1 sets no limit, so only money counts, or 9999 when the thing is free.
  // With too little money for one, the dialog still offers one.
  const dialog = open(game, 'COMMON_BUY_UI', price, step, left, null);
  game.tap(dialog.buyNum.maxBtn);
  expect([Number(dialog.buyNum.countLbl.text), dialog.costList.items]).toEqual([most, [[1001, total]]]);
});

test('a purchase is handed over once, and only when it can be paid', () => {
  const game = start({ resource1001: 40 });
  const shop = { buy: vi.fn() };
  // The last argument is what the callback is called on, checked through the mock's contexts
  // below.
  let dialog = open(game, 'COMMON_BUY_UI', 50, 0, 5, shop.buy, 1001, shop);
  game.tap(dialog.buyBtn);
  expect([game.tips(), isOpen('COMMON_BUY_UI')]).toEqual([['仙玉不足'], true]);

  player().resource1001 = 100;
  dialog = open(game, 'COMMON_BUY_UI', 50, 0, 5, shop.buy, 1001, shop);
  game.tap(dialog.buyNum.plusBtn);
  // The place is worked out while the dialog is open. The first tap closes it, and the second
  // lands on the same spot and must not buy again.
  const { x, y } = dialog.buyBtn.toStage(80, 40);
  game.tapAt(x, y);
  game.tapAt(x, y);
  // The callback receives the count and then what was left: 2 of 5.
  expect(shop.buy.mock.calls).toEqual([[2, 5]]);
  expect(shop.buy.mock.contexts).toEqual([shop]);
  expect(isOpen('COMMON_BUY_UI')).toBe(false);
});

test('other currencies are counted by themselves', () => {
  const game = start({ resource1001: 9999, resource1009: 25, resource1020: 3 });
  const buy = vi.fn();
  const dialog = open(game, 'COMMON_BUY_UI', 10, 0, 5, buy, 1009);
  game.tap(dialog.buyNum.maxBtn);
  // 25 pay for two at 10 each. The button for all needs 50 for the five that are left, so it does
  // nothing but give a tip until the money is there.
  expect(dialog.costList.items).toEqual([[1009, 20]]);
  game.tap(dialog.allBtn);
  expect(buy).not.toHaveBeenCalled();
  Object.assign(player(), { resource1009: 50 });
  game.frames();
  game.tap(dialog.allBtn);
  expect(buy.mock.calls).toEqual([[5, 5]]);

  // Bought as 1023 but paid in 1025, which is what the cost shows. No button for all is offered
  // here, nor further down where what is left has no end.
  const mine = open(game, 'COMMON_BUY_UI', 10, 0, 5, buy, 1023);
  expect([mine.costList.items, mine.allBtn.visible]).toEqual([[[1025, 10]], false]);
  game.tap(mine.buyBtn);
  // The first tip is from the tap on allBtn with only 25, the second from this purchase. The one
  // call is still the earlier one.
  expect([game.tips(), buy.mock.calls.length]).toEqual([['声望不足', '灵石不足'], 1]);
  expect(open(game, 'COMMON_BUY_UI', 10, 0, -1, buy, 1009).allBtn.visible).toBe(false);
  expect(open(game, 'COMMON_BUY_UI', 1, 0, 3, buy, 1020).limitLbl.text).toBe('本次最多可买 3 份');
});

test('prices told one by one are added up', () => {
  const game = start({ resource1002: 35 });
  const buy = vi.fn();
  // Each further piece has its own price, and the length of the list is the limit. With 35, the
  // first two fit at 30, and the third would bring it to 70.
  const prices = [10, 20, 40].map(price => [1002, price] as const);
  const dialog = open(game, 'COMMON_BUY_2_UI', '<b>购买</b>次数', prices, buy);
  game.tap(dialog.buyNum.maxBtn);
  expect([dialog.descLbl.text, dialog.costList.items]).toEqual(['购买次数', [[1002, 30]]]);
  game.tap(dialog.buyBtn);
  expect([buy.mock.calls, isOpen('COMMON_BUY_2_UI')]).toEqual([[[2]], false]);

  const source = vi.spyOn(items(), 'showItemSource').mockReturnValue();
  // buy is a mock and takes no money, so 35 are still there and 50 are too many. Instead of
  // buying, the dialog shows where the item comes from and stays open.
  game.tap(open(game, 'COMMON_BUY_2_UI', '', [[1002, 50]], buy).buyBtn);
  expect([buy.mock.calls.length, isOpen('COMMON_BUY_2_UI')]).toEqual([1, true]);
  expect(source.mock.calls).toEqual([[1002, true]]);
});

test('missing material is bought once, and the level-up goes on when it comes', () => {
  const game = start({ resource1001: 500 });
  const levelUp = vi.fn();
  const dialog = open(game, 'COMMON_BUY_NEED', 3001, 12, 1001, 240, '购买？', levelUp, true);
  // The tick is kept with the heroes and not in the dialog, so it outlasts this window.
  game.tap(dialog.autoBox);
  expect(heroes().autoBuyLevelMaterial).toBe(true);

  const { x, y } = dialog.yesBtn.toStage(80, 40);
  game.tapAt(x, y);
  // The second tap falls while the first purchase is unanswered and sends nothing.
  game.tapAt(x, y);
  const purchase = { id: 3001, num: 12, extra: 1 };
  expect(game.sent(CS_SHOP_BUY)).toEqual([purchase]);
  // The error names the request it answers. That ends the waiting, so the next tap may send the
  // purchase again.
  game.reply(SC_SYS_ERROR, { kind: 1, code: 4111, request: CS_SHOP_BUY, args: [] });
  game.tapAt(x, y);
  expect(game.sent(CS_SHOP_BUY)).toEqual([purchase, purchase]);

  // The dialog has stayed open until now. Gains with this reason let the level-up go on and close
  // it; a purchase that was merely sent does not.
  game.reply(SC_BAG_SHOW_GETTED_ITEMS, gains(SOURCE_JIN_SHENG_LING, [200801, 12]));
  expect([levelUp.mock.calls.length, isOpen('COMMON_BUY_NEED')]).toEqual([1, false]);
});

// ---- exchanging

const SWORD = 300041;

test.each<[string, owned: number, each: number, most: number]>([
  ['as many as there is material for', 5, 2, 2],
  ['at most 999', 2500, 2, 999],
])('an exchange takes %s', (_, owned, each, most) => {
  const game = start();
  // Both stacks are the same sword, but the one with a level must not be used up. So 5 at 2 each
  // give 2 exchanges, and not 6 out of 12. In the other case 2500 would do for 1250, which is cut
  // to 999.
  const [plain, worked] = [itemRecord(SWORD, owned), { ...itemRecord(SWORD, 7, { level: 3 }), uid: 1 }];
  game.reply(SC_BAG_DATA_LIST, { bags: [{ kind: 3, items: [plain, worked] }] });
  const dialog = open(game, 'COMMON_EXCHANGE_VIEW', [54002, 1], [SWORD, each], 1);
  game.tap(dialog.maxBtn);
  // One more than the most must change nothing.
  game.tap(dialog.plusBtn);
  expect([dialog.countInput.text, dialog.costList.items]).toEqual([String(most), [[SWORD, each * most]]]);
});

test('an exchange is confirmed with a number, and the next one begins at 0', () => {
  const game = start();
  ownItems(game, [340001, 100]);
  const [exchange, cancel] = [vi.fn(), vi.fn()];
  // The callback for cancelling comes before the one for exchanging.
  const dialog = open(game, 'COMMON_EXCHANGE_VIEW', [54002, 1], [340001, 2], 2, '', cancel, exchange);
  const { countInput, plusBtn, yesBtn } = dialog;
  // Two steps while it is held, and one for letting go.
  game.hold(plusBtn, 500);
  expect(countInput.text).toBe('3');
  game.tap(plusBtn);
  expect(countInput.text).toBe('4');
  countInput.type('x');
  game.tap(yesBtn);
  // A letter is refused as it is typed, and confirming without a count gives the second tip.
  expect([game.tips(), exchange.mock.calls]).toEqual([['请输入数字', '请选择兑换数量'], []]);
  countInput.type('12');
  game.tap(yesBtn);
  // The first tap has set the count back to 0, so this one finds nothing to exchange, though the
  // dialog is still open.
  game.tap(yesBtn);
  expect([exchange.mock.calls, countInput.text, isOpen('COMMON_EXCHANGE_VIEW')]).toEqual([[[12]], '0', true]);

  const { x, y } = plusBtn.toStage(20, 20);
  // The finger is still down when the dialog closes. Counting must end with it, and closing by
  // code is not an answer, so cancel stays silent.
  game.stage.touches.begin(0, x, y);
  dialog.close();
  game.wait(1000);
  expect([countInput.text, cancel.mock.calls]).toEqual(['0', []]);
});

// ---- agreeing

test('a question about money sees to it that there is enough', () => {
  const game = start({ resource1001: 99, resource1002: 5 });
  const [yes, no] = [vi.fn(), vi.fn()];
  // Jade is the currency where none is given: 99 are one short of 100, and 5 of the other are one
  // short of 6. Both questions stay open without calling yes; a cost of exactly 99 goes through.
  game.tap(open(game, 'COMMON_ALERT', 100, '重试？', yes, no).yesBtn);
  game.tap(open(game, 'COMMON_ALERT', 6, '重试？', yes, no, null, 1002).yesBtn);
  expect([game.tips(), yes.mock.calls, isOpen('COMMON_ALERT')]).toEqual([['仙玉不足', '铜贝不足'], [], true]);
  game.tap(open(game, 'COMMON_ALERT', 99, '重试？', yes, no).yesBtn);
  game.tap(open(game, 'COMMON_ALERT', 99, '重试？', yes, no).noBtn);
  expect([yes.mock.calls.length, no.mock.calls.length, isOpen('COMMON_ALERT')]).toEqual([1, 1, false]);
});

test.each([
  ['does not lead to spending jade', 1001, undefined],
  ['leads on where something else is paid', 1002, 'yesBtn'],
])('the hand %s', (_, currency, expected) => {
  // There is enough of both currencies, so only the kind of money decides whether the hand points
  // at the button.
  const game = start({ resource1001: 100, resource1002: 100 });
  open(game, 'COMMON_ALERT', 5, '出发？', null, null, null, currency);
  jumpCtrl().pointAgain('COMMON_ALERT');
  game.wait(1500);
  expect(fingertip()?.parent?.name).toBe(expected);
});

test('both answers tell of the tick', () => {
  const game = start();
  const answer = vi.fn();
  const ask = (...more: string[]) => open(game, 'ALERT_CHECKBOX_VIEW', '去选？', answer, answer, ...more);
  const dialog = ask('心愿', '去选', '直接招募', '今日不再提醒');
  const texts = [dialog.titleLbl.text, dialog.yesBtn.label, dialog.noBtn.label, dialog.checkBox.label];
  expect(texts).toEqual(['心愿', '去选', '直接招募', '今日不再提醒']);
  game.tap(dialog.checkBox);
  game.tap(dialog.noBtn);
  game.tap(ask().yesBtn);
  // The tick is handed over as it stands, with yes and no alike. The second question starts
  // without a tick although the first was left with one.
  expect(answer.mock.calls).toEqual([[true], [false]]);
});

test('the cost stands within the question, however long that is', () => {
  const game = start();
  const yes = vi.fn();
  const ask = (tail: string, single = false) =>
    open(game, 'COST_COMMON_ALERT', tail, [1001, 50], yes, null, null, single, '助战');
  const short = ask('求助吗？', true);
  // These parts are used again after the second question, which is shown in the same window with
  // its layout worked out anew.
  const { leadGrp, tailLbl } = short.sentenceGrp;
  // A short tail follows on the same line, to the right of the cost; the long one below moves
  // under it.
  expect(tailLbl.toStage(0, 0).x).toBeGreaterThan(leadGrp.toStage(leadGrp.width, 0).x);
  expect(short.yesBtn.toStage(short.yesBtn.width / 2, 0).x).toBeCloseTo(375);
  game.tapAt(375, 60);
  expect(isOpen('COST_COMMON_ALERT')).toBe(true);

  ask('邀请这位道友前来助战，并把战利品的一半分给对方，确定这样做吗？');
  expect(tailLbl.toStage(0, 0).y).toBeGreaterThan(leadGrp.toStage(0, leadGrp.height).y);
  game.tap(short.yesBtn);
  expect([yes.mock.calls.length, isOpen('COST_COMMON_ALERT')]).toEqual([1, false]);
});

// ---- rewards

test('what is given back is listed before it is agreed to', () => {
  const game = start({ resource1001: 5 });
  const agree = vi.fn();
  // Of 21 entries the first has a count of 0 and is left out, which leaves 20.
  const rewards = [
    [1001, 0],
    [340001, 5],
    ...Array.from({ length: 19 }, () => [340002, 1] as const),
  ] as const;
  const dialog = open(game, 'COMMON_REWARD_ALERT', '分解？', rewards, [[1001, 6]], agree);
  expect(dialog.rewardList.items).toHaveLength(20);
  // Two rows, and enough of the third to hint at more.
  expect(dialog.rewardList.height).toBe(330);
  // Giving back costs 6 and only 5 are there, so another window opens in place of the agreement.
  // Without costs, the same rewards are agreed to at once.
  game.tap(dialog.yesBtn);
  expect([agree.mock.calls.length, isOpen('ALERT_UI' as WindowId)]).toEqual([0, true]);
  GameGlobal.viewer.close('ALERT_UI');
  game.tap(open(game, 'COMMON_REWARD_ALERT', '分解？', rewards, [], agree).yesBtn);
  expect([agree.mock.calls.length, isOpen('COMMON_REWARD_ALERT')]).toEqual([1, false]);
});

test('an empty list of rewards says so', () => {
  const game = start();
  expect(open(game, 'COMMON_REWARD_VIEW', []).emptyGrp.visible).toBe(true);
  expect(open(game, 'COMMON_REWARD_VIEW', [[1001, 5]]).emptyGrp.visible).toBe(false);
});

test('gains open the reward window, five in a line', () => {
  const game = start();
  const props = Object.keys(ConfigUtil.getTable('ITEM') ?? {})
    .map(Number)
    .filter(id => id > 200_000);
  const area = (count: number) => {
    // Equal ones would be one entry.
    const items = props.slice(0, count).map((id): [number, number] => [id, 1]);
    game.reply(SC_BAG_SHOW_GETTED_ITEMS, gains(SOURCE_SHOP_BUY, ...items));
    game.wait(200);
    const view = GameGlobal.viewer.getView('GET_REWARDS');
    // No window opens for an empty gain, and both sizes are undefined then.
    const { width, height } = view?.contentGrp.rewardList ?? {};
    view?.close();
    return [width, height];
  };
  // The widths fit cells of 120 with gaps of 20: three make 400, five make 680. Seven take two
  // lines and 147 more height. At that rate the eight lines for 40 would need 1149, but the list
  // ends at 640 and has to scroll.
  expect([area(3), area(7), area(40), area(0)]).toEqual([
    [400, 120],
    [680, 267],
    [680, 640],
    [undefined, undefined],
  ]);
});

test('when the reward window closes, what waited for it goes on in order', () => {
  const game = start();
  const { messager, viewer } = GameGlobal;
  // Everyone who waits writes into this one list, so their order can be compared.
  const told: unknown[] = [];
  const hear = (what: string) => () => told.push(what);
  guide().setPendingGuide(true);
  vi.spyOn(guideCtrl(), 'showGuideStep').mockImplementation(step => told.push(step));
  messager.addListener('TASK_BOX_GUIDE', hear('closed'), null);
  // push returns the new length, so the answer is true, as if there had been a gift to show.
  vi.spyOn(activities(), 'popPendingGift').mockImplementation(() => Boolean(told.push('gift')));

  const { captionLbl } = open(game, 'GET_REWARDS', [[1001, 5]], 0, hear('callback')).contentGrp;
  game.wait(300);
  const { x, y } = captionLbl.toStage(10, 10);
  // The tap lands on the caption, within the content, and closes the window all the same.
  game.tapAt(x, y);
  expect([told, viewer.getView('GET_REWARDS')]).toEqual([[100_000, 'closed', 'callback', 'gift'], undefined]);
  expect(guide().hasPendingGuide()).toBe(false);
});

test('a great hero among the rewards is turned up first', () => {
  const game = start();
  activities().highlightRewardItemId = 55021;
  // The spy lets the calls through. The hero card is opened from within the reward window, so it
  // is the last call.
  const show = vi.spyOn(GameGlobal.viewer, 'open');
  const { rewardList } = open(game, 'GET_REWARDS', [[55021, 1]]).contentGrp;
  const [id, heroes] = show.mock.calls.at(-1) ?? [];
  expect([id, heroes, rewardList.visible]).toEqual(['RECRUIT_GET_HERO_CARD_UI', [55021], false]);
  GameGlobal.viewer.close('RECRUIT_GET_HERO_CARD_UI');
  expect(rewardList.visible).toBe(true);
});

test('a bubble of rewards stands above the finger, and on the screen', () => {
  const game = start();
  // Gives the left, bottom and right edge. At x 300 the bubble begins at the finger and ends just
  // above it; at 700 it is pushed left until its right edge is at 740.
  const corner = (x: number, y: number) => {
    const { contentGrp } = open(game, 'REWARD_TIPS', [[1001, 5], 1002], x, y);
    return [contentGrp.x, contentGrp.y + contentGrp.height, contentGrp.x + contentGrp.width];
  };
  expect(corner(300, 900).slice(0, 2)).toEqual([300, 900]);
  expect(corner(700, 900)[2]).toBe(740);
  game.tapAt(100, 100);
  expect(isOpen('REWARD_TIPS')).toBe(false);
});

test('prizes do not cover new heroes', () => {
  const game = start();
  expect(open(game, 'PRIZE_UI', [1001], '宝匣').titleLbl.text).toBe('宝匣');
  GameGlobal.viewer.close('PRIZE_UI');
  // A bare view is enough, since all that matters is that a window with this id is open.
  GameGlobal.viewer.register('RECRUIT_GET_HERO_UI', BaseView);
  GameGlobal.viewer.open('RECRUIT_GET_HERO_UI');
  expect(open(game, 'PRIZE_UI', [1001])).toBeUndefined();
});
