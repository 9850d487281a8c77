/*
 * Stacks two named tints on one display group and checks after each step which filter the group
 * carries. The started game's clock is moved on by hand, and the helper runs an update before it
 * reads the filter.
 */
import { expect, test } from 'vitest';
import { type ColorMatrix, Group } from '#engine';
import { LivethingFilterCtrl } from '#game/view/battle/LivethingFilterCtrl';
import { startGame } from '#tests/bench/game';

const [RED, BLUE] = [1, 2].map(strength => [strength, ...Array(19).fill(0)] as unknown as ColorMatrix) as [
  ColorMatrix,
  ColorMatrix,
];

test('the latest tint shows, and the one below it once it is over', () => {
  const game = startGame();
  const fighter = new Group();
  const tints = new LivethingFilterCtrl([fighter]);
  const shown = () => {
    tints.update();
    return fighter.filters?.[0];
  };
  tints.add('poison', RED);
  tints.add('hit', BLUE, 200);
  expect(shown()).toBe(BLUE);
  game.wait(150);
  // Adding the same tint again starts its 200 ms anew: it still shows 150 ms later, 300 ms after
  // the first add, and is gone after 250 ms.
  tints.add('hit', BLUE, 200);
  game.wait(150);
  expect(shown()).toBe(BLUE);
  game.wait(100);
  expect(shown()).toBe(RED);
  tints.remove('poison');
  // Read without an update in between, so the removal itself has to take the filter off.
  expect(fighter.filters).toEqual([]);
});
