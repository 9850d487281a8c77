/** Whatever the player gains is told, also when it comes while something else is on the screen. */
import { expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { GREAT_BREAK_STONE, GREAT_STAR_STONE } from '#data/const/items';
import { startPlay } from '#tests/bench/play';

/** None of them is so small that it needs no window. */
const [STAR_STONE, BREAK_STONE] = [GREAT_STAR_STONE, GREAT_BREAK_STONE];
const gain = (...rewards: readonly (readonly [number, number])[]) =>
  tell(MessageConst.SHOW_GET_REWARDS, rewards);
/**
 * Undefined while the window is closed, which tells "no window" apart from an empty list.
 */
const shown = () => GameGlobal.viewer.getView('GET_REWARDS')?.contentGrp.rewardList.items;

class Hub extends BaseView {
  override hasMask = false;
}

test('rewards that come while others are read follow them, and equal things add up', () => {
  const game = startPlay();
  // Equal stones add up within one gain: 10 + 20 = 30.
  gain([STAR_STONE, 10], [BREAK_STONE, 5], [STAR_STONE, 20]);
  game.frames();
  gain([STAR_STONE, 1]);
  gain([STAR_STONE, 2], [BREAK_STONE, 3]);
  // The two later gains have not touched the list being read. They wait and are joined: 1 + 2 = 3
  // star stones and 3 break stones in one window, not two.
  expect(shown()).toEqual([
    [STAR_STONE, 30],
    [BREAK_STONE, 5],
  ]);
  GameGlobal.viewer.close('GET_REWARDS');
  game.frames();
  expect(shown()).toEqual([
    [STAR_STONE, 3],
    [BREAK_STONE, 3],
  ]);
  GameGlobal.viewer.close('GET_REWARDS');
  game.frames();
  // The queue is empty now, so closing does not bring the window back.
  expect(shown()).toBeUndefined();
});

test('a reward window below another window comes up again for the next reward', () => {
  const game = startPlay({ windows: { HOLIDAY_MAIN_VIEW: Hub } });
  gain([STAR_STONE, 10]);
  const rewards = GameGlobal.viewer.getView('GET_REWARDS');
  const hub = GameGlobal.viewer.open('HOLIDAY_MAIN_VIEW');
  gain([BREAK_STONE, 10]);
  game.frames();
  // The last child is drawn on top. It must be the very window opened before the hub, raised and
  // not built a second time.
  expect(hub?.parent?.nodes.at(-1)).toBe(rewards);
  GameGlobal.viewer.close('GET_REWARDS');
  game.frames();
  // Being raised does not replace the first reward; the second is shown only after the first is
  // closed.
  expect(shown()).toEqual([[BREAK_STONE, 10]]);
});
