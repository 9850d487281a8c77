/** A window in which nothing moves, over the main screen, where everything does. */
import type { Benchmark } from '../bench.ts';
import { givenWithin, inBuiltGame } from '../builtGame.ts';

const SECONDS = 10;

export default {
  what: 'frames drawn within ten seconds of a still window over the main screen',
  against: 'none',
  aim: 0,
  unit: 'frames',
  measure: () =>
    inBuiltGame({ query: 'user=veteran', framesPerSecond: 20 }, async game => {
      await game.enter();
      await game.tapAndSettle('MAIN_BOTTOM_UI.tabBtn2');
      await game.untilComplete('PACKAGE_WIEW');
      await game.page.waitForTimeout(5000);
      return { ours: (await givenWithin(game, SECONDS)).frames, theirs: 1 };
    }),
} satisfies Benchmark;
