/** One tap does one thing, and a touch belongs to what the player has seen. */
import { expect, test, vi } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { ServerConst } from '#data/const/ServerConst';
import { Button } from '#engine';
import { startGame } from '#tests/bench/game';
import { FakeWebSocket } from '#tests/bench/sockets';

const { CS_REQUEST_FRIEND_INFO, CS_SHOP_BUY, SC_BAG_SHOW_GETTED_ITEMS } = ServerConst.MESSAGE_ID;

// ---- requests

const buy = (id: number) => GameGlobal.socket.send(CS_SHOP_BUY, { id, num: 1, extra: 0 });
const list = () => GameGlobal.socket.send(CS_REQUEST_FRIEND_INFO, {});
const buyAndList = () => {
  buy(1);
  list();
};

type Game = ReturnType<typeof startGame>;
/** A number waits so many ms. */
type Step = number | ((game: Game) => void);

// A number in `sent` is the id of a purchase, `list` a request for the friend list. With a delay
// of 200, a purchase repeated after 150 ms is still under way and dropped, while after 250 ms it
// is answered and goes out again. Equal requests made in the same moment all count. A different
// purchase in between lets the first one go again, and a new purchase lets the list be asked for
// anew, but a dropped one does not.
test.each<[string, sent: readonly (number | 'list')[], steps: Step[]]>([
  ['a request under way is not sent again', [1], [() => buy(1), 150, () => buy(1)]],
  ['an answered one is', [1, 1], [() => buy(1), 250, () => buy(1)]],
  ['other news are no answer', [1], [() => buy(1), 100, gain, () => buy(1)]],
  ['different ones follow each other', [1, 2, 1], [() => buy(1), 50, () => buy(2), 50, () => buy(1)]],
  ['three at once are three', [1, 1, 1], [() => [1, 1, 1].forEach(buy), 100, () => [1, 1, 1].forEach(buy)]],
  ['a list is asked for anew after a purchase', ['list', 1, 'list'], [list, 50, buyAndList]],
  ['but not after one that repeats', [1, 'list'], [buyAndList, 50, buyAndList]],
  ['who hears news may ask anew', [1, 1], [() => buy(1), 100, hearAndBuy]],
  ['a new connection knows nothing', [1, 1], [() => buy(1), 50, reconnect, () => buy(1)]],
])('on a slow line: %s', (_, sent, steps) => {
  const game = startGame({ delay: 200 });
  for (const step of steps) typeof step === 'number' ? game.wait(step) : step(game);
  // Purchases and lists are compared separately, so their order relative to each other is not
  // checked.
  expect(game.sent(CS_SHOP_BUY).map(({ id }) => id)).toEqual(sent.filter(id => id !== 'list'));
  expect(game.sent(CS_REQUEST_FRIEND_INFO)).toHaveLength(sent.filter(id => id === 'list').length);
});

function gain(game: Game): void {
  game.reply(SC_BAG_SHOW_GETTED_ITEMS, { reason: 0, groups: [] });
}

/**
 * The same news that does not free a repeated purchase does allow one made by a listener while the
 * news is being handled, because that is a reaction to something new.
 */
function hearAndBuy(game: Game): void {
  GameGlobal.socket.addListener(SC_BAG_SHOW_GETTED_ITEMS, () => buy(1), game);
  gain(game);
}

/**
 * What was under way on the old connection can no longer be answered there, so it must not hold
 * back requests on the new one.
 */
function reconnect(game: Game): void {
  FakeWebSocket.last.end();
  game.connect();
}

test('a server that says nothing for long may be asked again', () => {
  const game = startGame({ silent: true });
  // The purchases are made at 0, 19,000 and 20,100 ms. The second is still held back and the third
  // goes out, so two are sent.
  for (const pause of [19_000, 1100, 0]) {
    buy(1);
    game.wait(pause);
  }
  expect(game.sent(CS_SHOP_BUY)).toHaveLength(2);
});

test('who asks for what is under way waits for the same answer', () => {
  const game = startGame({ delay: 200 });
  const done = vi.fn();
  const view = game.stage.addChild(new BaseView());
  for (let i = 0; i < 2; i++) {
    // The second `ask` comes while the first request is under way. Its purchase is not sent, yet
    // it still has to be told when the answer comes, hence one request and two calls of `done`.
    ask(view, { send: () => buy(1), answer: SC_BAG_SHOW_GETTED_ITEMS, done });
    game.wait(50);
  }
  gain(game);
  expect([game.sent(CS_SHOP_BUY).length, done.mock.calls.length]).toEqual([1, 2]);
});

// ---- touches

/** A dialog with a button in the middle of the screen. */
class Dialog extends BaseView {
  taps = 0;
  /**
   * Field initialisers run before the rest of the constructor, so the button exists when the
   * listener is attached to it.
   */
  readonly button = this.addChild(
    Object.assign(new Button(), { width: 100, height: 100, centerX: 0, centerY: 0 }),
  );

  constructor() {
    super();
    // Filling the screen puts the centred button of every dialog at the same point. This is what
    // lets the second tap on one window land on the button of another.
    Object.assign(this, { percentWidth: 100, percentHeight: 100 });
    this.button.on('tap', () => {
      // Counted before `answer` runs, because `Buyer` uses the count as the id of its purchase.
      this.taps++;
      this.answer();
    });
  }

  protected answer(): void {}
}

class Opener extends Dialog {
  protected override answer(): void {
    GameGlobal.viewer.open('GET_REWARDS');
  }
}
class Closer extends Dialog {
  protected override answer(): void {
    this.close();
  }
}
/**
 * Each tap buys another id, 1, then 2 and so on. With one id, the dropping of repeated requests
 * would hide a tap that came through too many.
 */
class Buyer extends Dialog {
  protected override answer(): void {
    buy(this.taps);
  }
}
/** It lies over all features. */
class Bar extends Dialog {
  override hasMask = false;
  /**
   * Holds for the bar itself: its button still takes taps, as they are counted below.
   */
  override touchable = false;
}

const windows = { SHOP_WIN: Opener, GET_REWARDS: Dialog, RULE_UI: Closer, RANK_UI: Buyer, ALERT_UI: Bar };

test('the second tap on what opens a window does not reach that window', () => {
  const game = startGame({ windows });
  const opener = game.open('SHOP_WIN');
  game.doubleTap(opener.button);
  const dialog = GameGlobal.viewer.getView('GET_REWARDS') as BaseView as Dialog;
  expect([opener.taps, dialog.taps]).toEqual([1, 0]);
  // After this pause the new window takes touches, and then two taps in quick succession both
  // count, since neither of them opens or closes anything.
  game.wait(200);
  game.doubleTap(dialog.button, 1);
  expect(dialog.taps).toBe(2);
});

test('nor does the second tap on what closes one reach what lay below', () => {
  const game = startGame({ windows });
  const below = game.open('GET_REWARDS');
  game.doubleTap(game.open('RULE_UI').button);
  expect(below.taps).toBe(0);
  // With 320 instead of the usual pause the second tap comes late enough to be meant for the
  // window below.
  game.doubleTap(game.open('RULE_UI').button, 320);
  expect(below.taps).toBe(1);
});

test('a finger that stays, as on a joystick, is felt once the moment is over', () => {
  const game = startGame({ windows });
  const { button } = GameGlobal.viewer.open('RANK_UI') as BaseView as Dialog;
  const felt = vi.fn();
  button.on('touchBegin', felt);
  const { x, y } = button.toStage(50, 50);
  const { touches } = game.stage;
  // The waits add up to 0, 100 and 300 ms after opening. The finger goes down at once and only
  // moves afterwards, yet `touchBegin` reaches the button at the third step, exactly once.
  for (const [step, wait] of [0, 100, 200].entries()) {
    game.wait(wait);
    if (step === 0) touches.begin(0, x, y);
    else touches.move(0, x + step, y);
    expect(felt).toHaveBeenCalledTimes(step === 2 ? 1 : 0);
  }
  touches.end(0, x, y);
});

test('what lies above a window takes touches whatever becomes of that window', () => {
  const game = startGame({ windows });
  const bar = game.open('ALERT_UI');
  game.tap(bar.button);
  for (const turn of ['open', 'hide', 'show', 'close'] as const) {
    GameGlobal.viewer[turn]('GET_REWARDS');
    game.doubleTap(bar.button, 50);
  }
  // One tap before the loop and two in each of its four turns make 9, so not a single one was
  // swallowed.
  expect(bar.taps).toBe(9);
});

test('quick taps that ask for something are as many as the player makes, but a double tap is one', () => {
  const game = startGame({ windows });
  const buyer = game.open('RANK_UI');
  game.doubleTap(buyer.button, 150);
  // The window stays open here, so it is the purchase that makes the second tap count as part of a
  // double tap. At 150 one of two counts, at 200 both do: 1 + 2 = 3.
  expect(game.sent(CS_SHOP_BUY)).toHaveLength(1);
  game.doubleTap(buyer.button, 200);
  expect(game.sent(CS_SHOP_BUY)).toHaveLength(3);
});
