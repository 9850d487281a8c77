/** The lane runner: enemies stop the hero, boosts help it, and the boss must fall before it is reached. */
import { expect, test } from 'vitest';
import { miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { MiniGameState } from '#game/model/miniGame/RecordState';
import { OWN_ROLE, startPlay } from '#tests/bench/play';

const { GAME4 } = MiniGameConst.GAME;
const COINS = 1002;
const COUNTDOWN = 3800;
/** From the start up to the boss. */
const RUN = 28_000;

/** Draws decide what lies on the lanes: below a third an enemy, above two thirds more speed. */
function start(state: MiniGameState, draw: number) {
  const game = startPlay({
    storage: { gameData: JSON.stringify({ r: { [OWN_ROLE]: { MINI_GAME: { [GAME4]: state } } } }) },
    settings: { launchGameId: GAME4 },
  });
  // The draws are fixed only while the view opens, since that is when the lanes are filled.
  // Afterwards the real function is put back, so the run itself and later tests draw freely.
  const random = Math.random;
  Math.random = () => draw;
  const main = game.open('MINI_GAME_4_MAIN');
  Math.random = random;
  return { game, main };
}

const result = () => GameGlobal.viewer.getView('MINI_GAME_RESULT');

test('whoever shoots the boss down goes on to the next level, and leaves with the reward', () => {
  // A draw of 0.9 lies above two thirds, so no enemy stands in the way to the boss.
  const { game, main } = start({ heroAttrs: { 52011: { 1: 90 } } }, 0.9);
  game.tap(main.menuGrp.startBtn);
  game.wait(COUNTDOWN + RUN);
  expect(result()?.state).toBe('won');
  // The level does not rise with the victory itself. It goes from 1 to 2 when the result closes,
  // and the 1000 coins are there by then.
  expect(miniGames().currentLevel).toBe(1);
  result()?.close();
  expect([miniGames().currentLevel, miniGames().currencyAmount(GAME4, COINS)]).toEqual([2, 1000]);
  expect(GameGlobal.viewer.getView('MINI_GAME_4_MAIN')).toBeUndefined();
});

test('an enemy that still stands stops the run, once', () => {
  // Draws of 0 put enemies on the lanes, and this hero has no attributes stored to clear them
  // away.
  const { game, main } = start({ level: 60 }, 0);
  game.tap(main.menuGrp.startBtn);
  game.wait(COUNTDOWN + 8000);
  expect([result()?.state, miniGames().currentLevel]).toEqual(['lost', 60]);
  result()?.close();
  // Three more seconds show that the run which has ended does not report a second defeat.
  game.wait(3000);
  expect(result()).toBeUndefined();
});

test('only a swipe of more than fifty points changes the lane', () => {
  const { game, main } = start({}, 0.9);
  // The hero is the last child of the field, so its place is read from there.
  const hero = () => main.fieldGrp.children.at(-1)?.x;
  const swipe = (way: number) => {
    game.stage.touches.begin(0, 300, 600);
    game.stage.touches.end(0, 300 + way, 600);
    game.wait(200);
    return hero();
  };
  // The swipes follow each other on one hero: 50 points leave it at 217, 51 take it to 532, and 51
  // the other way bring it back.
  expect([50, 51, -51].map(swipe)).toEqual([217, 532, 217]);
});

test('a boost is bought where there is none, and used up by the next run', () => {
  const { game, main } = start({ currencies: { [COINS]: 10_500 } }, 0.9);
  // With none in store the tap asks whether to buy one. The confirmation takes 10,000 of the
  // 10,500 coins.
  game.tap(main.menuGrp.boostGrp1);
  const question = GameGlobal.viewer.getView('ALERT_UI');
  if (question) game.tap(question.confirmBtn);
  expect([miniGames().boostCount(1), miniGames().currencyAmount(GAME4, COINS)]).toEqual([1, 500]);
  game.wait(50);
  // What has just been bought is chosen without another tap.
  expect(main.menuGrp.boostGrp1.chosenImg.visible).toBe(true);
  game.tap(main.menuGrp.startBtn);
  // The start of the run already uses it up, not its end.
  expect(miniGames().boostCount(1)).toBe(0);
});
