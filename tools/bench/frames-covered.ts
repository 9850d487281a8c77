/** A window in which nothing moves, over the main screen, where everything does. */
import type { Benchmark } from '../bench.ts';
import { inBuiltGame } from '../builtGame.ts';
import { cardCounts } from '../CardCounter.ts';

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
      const before = await cardCounts(game.page);
      await game.page.waitForTimeout(SECONDS * 1000);
      return { ours: (await cardCounts(game.page)).frames - before.frames, theirs: 1 };
    }),
} satisfies Benchmark;
