/** The idle shooter: enemies, then the boss, then the next level; whoever leaves or falls gets nothing. */
import { expect, test } from 'vitest';
import { miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { MiniGameState } from '#game/model/miniGame/RecordState';
import { OWN_ROLE, startPlay } from '#tests/bench/play';

const { GUAJI } = MiniGameConst.GAME;
const COINS = 1002;
/** From the tap to the first enemies. */
const BANNER = 3100;

/**
 * Stores the attributes, the level and 500 coins, opens the game and taps start. It returns when
 * the banner is over, so each test begins with the first enemies.
 */
function start(attrs: Record<number, number>, level = 1) {
  const state: MiniGameState = { attrs, level, currencies: { [COINS]: 500 } };
  const game = startPlay({
    storage: { gameData: JSON.stringify({ r: { [OWN_ROLE]: { MINI_GAME: { [GUAJI]: state } } } }) },
    settings: { launchGameId: GUAJI },
  });
  const main = game.open('MINI_GAME_GUAJI_MAIN');
  game.tap(main.menuGrp.startBtn);
  game.wait(BANNER);
  return { game, main };
}

const result = () => GameGlobal.viewer.getView('MINI_GAME_GUAJI_RESULT');

test('after the boss has fallen too, the next level begins', () => {
  const { game, main } = start({ 1: 100, 5: 300 });
  // Ends with the result, or after two minutes without one.
  for (let second = 0; second < 120 && !result(); second++) game.wait(1000);
  expect(result()?.state).toBe('won');
  // The victory is booked before the result is confirmed: the level is 2 already, and the 500
  // coins have grown by 1000.
  expect([miniGames().guajiLevel, miniGames().currencyAmount(GUAJI, COINS)]).toEqual([2, 1500]);
  if (result()) game.tap(result()?.confirmBtn ?? main);
  game.wait(BANNER);
  // After the confirmation the next level starts without the menu, so the button for stopping is
  // there at once.
  expect([main.topGrp.levelLbl.text, main.topGrp.stopBtn.visible]).toEqual(['第2关', true]);

  game.tap(main.topGrp.stopBtn);
  // Stopping leads back to the menu without a result, and the level that was reached is kept.
  expect([miniGames().guajiLevel, main.menuGrp.visible, result()]).toEqual([2, true, undefined]);
});

test('a hero who stands still among them falls, and the game ends with the result', () => {
  const { game } = start({ 1: 1, 5: 1 }, 9);
  game.wait(30_000);
  // A defeat leaves the level at 9, where it was. Closing the result here closes the whole game.
  expect([result()?.state, miniGames().guajiLevel]).toEqual(['lost', 9]);
  result()?.close();
  expect(GameGlobal.viewer.getView('MINI_GAME_GUAJI_MAIN')).toBeUndefined();
});

test('the pad steers by where the finger goes from where it began', () => {
  const { game, main } = start({ 1: 1, 5: 300 });
  const { fieldGrp } = main.viewGrp;
  // The place of the field is noted before the touch, as the field is what moves: it slides left
  // when the hero goes right.
  const { x } = fieldGrp;
  const { x: left, y: top } = main.padGrp.toStage(110, 110);
  game.stage.touches.begin(0, left, top);
  game.stage.touches.move(0, left + 30, top);
  game.frames(20);
  // Twenty frames with the finger 30 points to the right move the field by 50, which is 2.5 a
  // frame.
  expect(x - fieldGrp.x).toBe(50);
  game.stage.touches.end(0, left + 30, top);
  game.frames(20);
  // After the finger is lifted twenty more frames add nothing.
  expect(x - fieldGrp.x).toBe(50);
});
