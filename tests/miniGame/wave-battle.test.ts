/** The wave battle: waves pay at once, the boss comes when it is called, and cards are turned over for nothing. */
import { expect, test } from 'vitest';
import { miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { OWN_ROLE, startPlay } from '#tests/bench/play';

const { GAME3 } = MiniGameConst.GAME;
const COINS = 1002;

/**
 * Begins from a saved game: attributes and level are laid into the store under the own role before
 * the client starts, so it finds them as if they had been earned.
 */
function start(attrs: Record<number, number>, level = 1) {
  const game = startPlay({
    storage: {
      gameData: JSON.stringify({ r: { [OWN_ROLE]: { MINI_GAME: { [GAME3]: { attrs, level } } } } }),
    },
    settings: { launchGameId: GAME3 },
  });
  return { game, main: game.open('MINI_GAME_3_MAIN') };
}

test('the second wave comes again until the boss is called; its reward leads to the next level', () => {
  const { game, main } = start({ 1: 60, 5: 300 });
  const { viewer } = GameGlobal;
  // Time goes on second by second until the button shows. The limit of 90 turns a battle that
  // never gets there into a failed check instead of an endless loop.
  for (let second = 0; second < 90 && !main.bossBtn.visible; second++) game.wait(1000);
  const coins = miniGames().currencyAmount(GAME3, COINS);
  // Nobody calls the boss for 20 seconds: the coins must go on growing, and the mark of the third
  // wave must stay hidden.
  game.wait(20_000);
  expect(miniGames().currencyAmount(GAME3, COINS)).toBeGreaterThan(coins);
  expect([main.bossBtn.visible, main.topGrp.waveImg3.visible]).toEqual([true, false]);

  game.tap(main.bossBtn);
  for (let second = 0; second < 90 && !viewer.getView('GET_REWARDS'); second++) game.wait(1000);
  // Read while the reward is still shown; the difference of 1000 proves that the boss pays when
  // that view closes.
  const before = miniGames().currencyAmount(GAME3, COINS);
  viewer.getView('GET_REWARDS')?.close();
  expect(miniGames().currencyAmount(GAME3, COINS) - before).toBe(1000);
  // The next level begins after a pause, so its number is not checked at once.
  game.wait(3300);
  expect([miniGames().currentLevel, main.topGrp.levelLbl.text]).toEqual([2, '第2关']);
});

test('a hero who falls begins the same level anew', () => {
  // The weakest attributes against level 60 make sure that the hero falls.
  const { game, main } = start({ 1: 1, 5: 1 }, 60);
  for (let second = 0; second < 60 && !main.bannerGrp.visible; second++) game.wait(1000);
  expect(main.bannerGrp.bannerLbl.text).toBe('再接再厉');
  game.wait(3500);
  // The level is still 60 and the banner is gone, so the battle has begun again without a step
  // forward or back.
  expect([miniGames().currentLevel, main.bannerGrp.visible]).toEqual([60, false]);
});

test('each card brings its prize once', () => {
  const { game } = start({ 1: 1, 5: 1 });
  const cards = game.open('MINI_GAME_3_RECRUIT');
  const [first, second] = cards.cardList.children;
  // Counts in the model and not on the screen, so a card that is still turning cannot mislead the
  // count.
  const openCards = () =>
    miniGames()
      .recruitCards()
      .filter(({ isOpen }) => isOpen).length;
  if (first) game.tap(first);
  // One turns at a time.
  if (second) game.tap(second);
  game.wait(500);
  // By now the first card lies open, and tapping it again must use up nothing. Of three taps one
  // counts: one open card, and three free turns left.
  if (first) game.tap(first);
  game.wait(500);
  expect([openCards(), miniGames().freeRecruitsLeft()]).toEqual([1, 3]);
});
