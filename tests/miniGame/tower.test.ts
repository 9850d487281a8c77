/** The tower game: who is stronger wins, the top leads to the next tower, and the wheel pays for itself. */
import { beforeEach, expect, test } from 'vitest';
import { miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { startPlay } from '#tests/bench/play';

/**
 * Milliseconds after which a fight is over and its outcome can be read.
 */
const FIGHT = 2100;
/**
 * Asked anew each time, because the result view comes and goes within a test.
 */
const result = () => GameGlobal.viewer.getView('MINI_GAME_TOWER_RESULT');

let game: ReturnType<typeof startPlay>;
beforeEach(() => {
  // Each test begins with one hero in the tower; the wheel test relies on that number.
  game = startPlay({ role: { resource1001: 100 } });
  miniGames().towerGain(53_001, 1);
});

test('floor by floor the hero grows, and the top leads to the next tower', () => {
  const main = game.open('MINI_GAME_TOWER_MAIN');
  // Row 0 is the top of the tower, so the climb begins at the last of its three rows.
  for (const floor of [2, 1, 0]) {
    game.tap(main.towerList.cellAt(floor) ?? main);
    // Whoever fights is left alone.
    game.tap(main.towerList.cellAt(0) ?? main);
    // Had the tap on the top row counted during a fight, the order of the floors and the power
    // reached would differ.
    game.wait(FIGHT);
  }
  expect([miniGames().towerLevel, miniGames().towerBestPower, miniGames().towerCurrency]).toEqual([
    2, 9, 110,
  ]);
  game.tap(result()?.confirmBtn ?? main);
  // The second tower has four floors where the first had three.
  expect([main.towerList.items.length, main.topGrp.levelLbl.text]).toEqual([4, '第2座塔']);
});

test('an equal enemy wins, and after the defeat the tower can be tried again or left', () => {
  const main = game.open('MINI_GAME_TOWER_MAIN');
  // The hero goes straight to the top without having grown on the floors below.
  game.tap(main.towerList.cellAt(0) ?? main);
  game.wait(FIGHT);
  expect(result()?.state).toBe('lost');
  expect(miniGames().towerLevel).toBe(1);
  // The list itself is kept, not a copy: after the retry a different array shows that the tower
  // was built anew.
  const before = main.towerList.items;
  game.tap(result()?.confirmBtn ?? main);
  expect([result(), main.towerList.items === before]).toEqual([undefined, false]);
  game.tap(main.towerList.cellAt(0) ?? main);
  game.wait(FIGHT);
  game.tap(result()?.closeBtn ?? main);
  expect(GameGlobal.viewer.getView('MINI_GAME_TOWER_MAIN')).toBeUndefined();
});

test('the wheel gives its prize once it stands, and takes its price only from the tower', () => {
  const wheel = game.open('MINI_GAME_TOWER_LOTTERY');
  game.tap(wheel.spinBtn);
  // While the wheel turns, neither a second tap nor a tap on the mask may start another spin or
  // close the view.
  game.tap(wheel.spinBtn);
  wheel.onMaskTap();
  // Read after the spin has begun, so the price is already gone and the difference below is the
  // prize alone.
  const before = miniGames().towerCurrency;
  game.wait(5100);
  const gained = miniGames().towerCurrency - before;
  // The prize is left to chance: either the currency grows, or a second hero joins the one from
  // the setup.
  expect(gained > 0 || miniGames().towerHeroes().length === 2).toBe(true);
  GameGlobal.viewer.close('GET_REWARDS');
  // The rewards had to be closed first, as they lie over the button. This spin can no longer be
  // paid and ends in an alert.
  game.tap(wheel.spinBtn);
  expect(GameGlobal.viewer.getView('ALERT_UI')).toBeDefined();
});
