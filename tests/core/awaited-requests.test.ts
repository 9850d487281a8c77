/*
 * Follows a request from the tap on a button to its end, which is success, failure or the closing
 * of its window. A small shop sends a purchase through `ask`, and the tests play the server: they
 * answer, refuse, stay silent or cut the line. What they then compare is how often the shop heard
 * of success and failure, how many purchases went out and which tips the player saw. The time a
 * request may take passes on the bench's clock.
 */
import { expect, test, vi } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { awaited } from '#core/utils/ui/showTaken';
import { ServerConst } from '#data/const/ServerConst';
import { Button } from '#engine';
import { startGame } from '#tests/bench/game';
import { FakeWebSocket } from '#tests/bench/sockets';

const { CS_SHOP_BUY, SC_BAG_SHOW_GETTED_ITEMS, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;

/** A shop with one button; the tests raise `owned` before its answer comes. */
class Shop extends BaseView {
  static owned = 0;
  readonly heard = { done: vi.fn(), failed: vi.fn() };
  readonly buyBtn = new Button();

  constructor() {
    super();
    this.buyBtn.width = this.buyBtn.height = 100;
    this.addChild(this.buyBtn).on('tap', this.buy, this);
  }

  private buy(): void {
    ask(this, {
      send: () => GameGlobal.socket.send(CS_SHOP_BUY, { id: 1, num: 1, extra: 0 }),
      answer: SC_BAG_SHOW_GETTED_ITEMS,
      // Read again when an answer comes: the message alone proves nothing, as it may belong to
      // some other gain.
      grows: () => Shop.owned,
      button: this.buyBtn,
      ...this.heard,
    });
  }
}

function start(options: { silent?: boolean } = {}) {
  // The count is static and outlives a test, so it is reset before each shop opens.
  Shop.owned = 0;
  const game = startGame({ windows: { SHOP_WIN: Shop }, ...options });
  const shop = game.open('SHOP_WIN');
  const gain = () => game.reply(SC_BAG_SHOW_GETTED_ITEMS, { reason: 0, groups: [] });
  const purchases = () => game.sent(CS_SHOP_BUY).length;
  const calls = () => [shop.heard.done.mock.calls.length, shop.heard.failed.mock.calls.length];
  return { calls, gain, game, purchases, shop };
}

test('only what has grown is celebrated, and until then further taps ask for nothing', () => {
  const { calls, gain, game, purchases, shop } = start();
  game.tap(shop.buyBtn);
  gain();
  // A refusal of some other request must not end this one, and the tap after it must send nothing.
  game.reply(SC_SYS_ERROR, { kind: 1, code: 5, request: CS_SHOP_BUY + 2, args: [] });
  game.tap(shop.buyBtn);
  expect([purchases(), calls()]).toEqual([1, [0, 0]]);
  Shop.owned++;
  // The first answer after the growth ends the request. The second finds nobody waiting, and the
  // long wait shows that no late failure follows.
  gain();
  gain();
  game.wait(20_000);
  expect([calls(), game.tips()]).toEqual([[1, 0], []]);
  game.tap(shop.buyBtn);
  expect(purchases()).toBe(2);
});

test('two questions that one message answers both end', () => {
  const { game } = start();
  const done = vi.fn();
  const view = new BaseView();
  game.stage.addChild(view);
  const send = () => GameGlobal.socket.send(CS_SHOP_BUY, { id: 1, num: 1, extra: 0 });
  // Without `grows`, the first answer is enough, and one message serves every question that waits
  // for it.
  for (let i = 0; i < 3; i++) ask(view, { send, answer: SC_BAG_SHOW_GETTED_ITEMS, done });
  game.reply(SC_BAG_SHOW_GETTED_ITEMS, { reason: 0, groups: [] });
  expect(done).toHaveBeenCalledTimes(3);
});

// The last entry of a row is the number of tips. A lost line is told to the player once; a
// refusal, or an answer that stays away while the server still reacts, adds none here.
test.each<[string, (game: ReturnType<typeof start>['game']) => void, tips: number]>([
  ['is refused', game => game.reply(SC_SYS_ERROR, { kind: 1, code: 5, request: CS_SHOP_BUY, args: [] }), 0],
  ['is cut off', () => FakeWebSocket.last.end(), 1],
  ['goes down with a broken line', () => FakeWebSocket.last.end({ failed: true }), 1],
  ['is done without the answer', game => game.wait(10_100), 0],
])('a request that %s fails once and frees the button', (_, happen, tips) => {
  const { calls, gain, game, purchases, shop } = start();
  game.tap(shop.buyBtn);
  happen(game);
  expect([calls(), game.tips().length]).toEqual([[0, 1], tips]);
  // Success that arrives after the failure changes nothing: a request ends once.
  Shop.owned++;
  gain();
  expect(calls()).toEqual([0, 1]);
  if (!GameGlobal.socket.isConnected()) game.connect();
  game.tap(shop.buyBtn);
  expect(purchases()).toBe(2);
});

test('a server that says nothing at all is told of', () => {
  const { calls, game, shop } = start({ silent: true });
  game.tap(shop.buyBtn);
  game.wait(10_100);
  expect([calls(), game.tips()]).toEqual([[0, 1], ['服务器没有回应，请稍后再试']]);
});

test('a button takes the next tap soon after the server has taken the first, whatever it answers', () => {
  const { game, purchases, shop } = start();
  game.tap(shop.buyBtn);
  // No answer has come after 1.5 seconds, yet the second tap sends. Compare the first test, where
  // a tap without any wait is swallowed.
  game.wait(1500);
  game.tap(shop.buyBtn);
  expect([purchases(), game.tips()]).toEqual([2, []]);
});

test('a button that asks twice is grey until both answers have come', () => {
  const { game } = start();
  const button = Object.assign(new Button(), { width: 100, height: 100 });
  const answers: (() => void)[] = [];
  game.stage.addChild(button).on('tap', () => {
    // `awaited` isn't told of the button; it is called during the tap and finds it from there.
    // What it returns must be called when the answer is in.
    for (let i = 0; i < 2; i++) answers.push(awaited(() => {}));
  });
  game.tap(button);
  const greys = [button.filters !== null];
  game.wait(400);
  // The empty function comes first so that the state before any answer is recorded too. The
  // results are: not grey right after the tap, grey after 400 ms, still grey after one answer,
  // free after both.
  for (const answer of [() => {}, ...answers]) {
    answer();
    greys.push(button.filters !== null);
  }
  expect(greys).toEqual([false, true, true, false]);
});

test('without a connection the player is told, and can tap again', () => {
  const { calls, game, purchases, shop } = start();
  FakeWebSocket.last.end();
  game.tap(shop.buyBtn);
  // The failure comes at once instead of after the time limit, and nothing is kept for later: once
  // connected, the next tap makes the first purchase.
  expect([calls(), game.tips()]).toEqual([[0, 1], ['正在重新连接，请稍后再试']]);
  game.connect();
  game.tap(shop.buyBtn);
  expect([calls(), purchases()]).toEqual([[0, 1], 1]);
});

test('a window that has left hears nothing more', () => {
  const { calls, gain, game, shop } = start();
  game.tap(shop.buyBtn);
  shop.close();
  Shop.owned++;
  gain();
  game.wait(20_000);
  // Closing drops the question silently, so neither outcome is reported, even long after the time
  // limit.
  expect([calls(), game.tips()]).toEqual([[0, 0], []]);
});
