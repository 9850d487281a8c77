/** Whatever the player gains is told, also when it comes while something else is on the screen. */
import { expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { startPlay } from '#tests/play';

const [COIN, JADE] = [1002, 1001];
const gain = (...rewards: readonly (readonly [number, number])[]) =>
  tell(MessageConst.SHOW_GET_REWARDS, rewards);
const shown = () => GameGlobal.viewer.getView('GET_REWARDS')?.contentGrp.rewardList.items;

class Hub extends BaseView {
  override hasMask = false;
}

test('rewards that come while others are read follow them, and equal things add up', () => {
  const game = startPlay();
  gain([COIN, 10], [JADE, 5], [COIN, 20]);
  game.frames();
  gain([COIN, 1]);
  gain([COIN, 2], [JADE, 3]);
  expect(shown()).toEqual([
    [COIN, 30],
    [JADE, 5],
  ]);
  GameGlobal.viewer.close('GET_REWARDS');
  game.frames();
  expect(shown()).toEqual([
    [COIN, 3],
    [JADE, 3],
  ]);
  GameGlobal.viewer.close('GET_REWARDS');
  game.frames();
  expect(shown()).toBeUndefined();
});

test('a reward window below another window comes up again for the next reward', () => {
  const game = startPlay({ windows: { HOLIDAY_MAIN_VIEW: Hub } });
  gain([COIN, 10]);
  const rewards = GameGlobal.viewer.getView('GET_REWARDS');
  const hub = GameGlobal.viewer.open('HOLIDAY_MAIN_VIEW');
  gain([JADE, 10]);
  game.frames();
  expect(hub?.parent?.nodes.at(-1)).toBe(rewards);
  GameGlobal.viewer.close('GET_REWARDS');
  game.frames();
  expect(shown()).toEqual([[JADE, 10]]);
});
