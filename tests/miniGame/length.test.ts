/** The length game: the pole must reach the other cliff, and not beyond it. */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { startPlay } from '#tests/bench/play';

const FIRST_LENGTH = 80;

/** Holds the screen until the pole would end so many points behind the edge of the other cliff. */
function play(beyond: number) {
  const game = startPlay();
  const main = game.open('MINI_GAME_LENGTH_MAIN');
  game.stage.touches.begin(0, 375, 900);
  game.stage.touches.end(0, 375, 900);
  game.wait(1100);
  const { poleImg, targetImg } = main.playGrp;
  expect(poleImg.width).toBe(FIRST_LENGTH);
  const needed = targetImg.x + beyond - poleImg.x - FIRST_LENGTH;
  game.stage.touches.begin(0, 375, 900);
  game.frames(Math.ceil(needed / 2));
  game.stage.touches.end(0, 375, 900);
  game.wait(5 * 750 + 1600);
  return { game, result: GameGlobal.viewer.getView('MINI_GAME_LENGTH_RESULT') };
}

test.each([
  [-4, 'lost'],
  [4, 'won'],
  [170, 'won'],
  [190, 'lost'],
])('a pole that ends %i points behind the edge: %s', (beyond, state) => {
  const { game, result } = play(beyond);
  expect(result?.state).toBe(state);
  const main = GameGlobal.viewer.getView('MINI_GAME_LENGTH_MAIN');
  const width = main?.playGrp.targetImg.width ?? 0;
  if (result) game.tap(result.confirmBtn);
  game.wait(6000);
  expect(GameGlobal.viewer.getView('MINI_GAME_LENGTH_MAIN')).toBe(main);
  // Whoever has come across finds the next cliff narrower.
  expect((main?.playGrp.targetImg.width ?? 0) < width).toBe(state === 'won');
});

test('time runs out after half a minute, and whoever does nothing then leaves', () => {
  const game = startPlay();
  game.open('MINI_GAME_LENGTH_CHAPTER');
  game.open('MINI_GAME_LENGTH_MAIN');
  game.wait(31_100);
  expect(GameGlobal.viewer.getView('MINI_GAME_LENGTH_RESULT')?.state).toBe('lost');
  game.wait(5100);
  expect(GameGlobal.viewer.getView('MINI_GAME_LENGTH_CHAPTER')).toBeUndefined();
});
