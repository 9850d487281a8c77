/** Who hears news while others come and go. */
import { expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { listen, tell } from '#core/news';
import { startGame } from '#tests/bench/game';

const { TARGET_INFO_CHANGE } = MessageConst;

test('a window that closes itself on news silences nobody who listens behind it', () => {
  const heard: string[] = [];
  class Listening extends BaseView {
    constructor() {
      super();
      listen(this, { [TARGET_INFO_CHANGE]: this.onNews });
    }
    /**
     * It is handed to `listen` as a bare method, so it depends on being called with the view as
     * `this`.
     */
    private onNews(): void {
      heard.push(String(this.viewId));
      if (this.viewId !== 'SHOP_WIN') this.close();
    }
  }
  const game = startGame({ windows: { RULE_UI: Listening, ITEM_FROM: Listening, SHOP_WIN: Listening } });
  const order = ['RULE_UI', 'ITEM_FROM', 'SHOP_WIN'] as const;
  for (const id of order) game.open(id);
  tell(TARGET_INFO_CHANGE);
  // The first two windows close while the news is still going round, and the ones behind them must
  // hear it all the same.
  expect(heard).toEqual(order);
  tell(TARGET_INFO_CHANGE);
  // Only SHOP_WIN is still open for the second round.
  expect(heard).toEqual([...order, 'SHOP_WIN']);
});

test('a listener that is taken out makes the next one miss the news, and one that comes hears them', () => {
  startGame();
  const { messager } = GameGlobal;
  const heard: string[] = [];
  const last = () => heard.push('last');
  const first = () => {
    heard.push('first');
    messager.removeListener(TARGET_INFO_CHANGE, first, null);
    // This happens in the middle of a round, which makes the places in the list matter.
    messager.addListener(TARGET_INFO_CHANGE, last, null);
  };
  messager.addListener(TARGET_INFO_CHANGE, first, null);
  messager.addListener(TARGET_INFO_CHANGE, () => heard.push('second'), null);
  messager.addListener(TARGET_INFO_CHANGE, () => heard.push('third'), null);
  tell(TARGET_INFO_CHANGE);
  // When 'first' leaves place 0, 'second' moves into it while the round goes on to place 1, where
  // 'third' now stands. 'last' was appended before the end was reached, so it is heard in the same
  // round.
  expect(heard).toEqual(['first', 'third', 'last']);
});
