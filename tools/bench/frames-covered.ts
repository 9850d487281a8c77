/** A window in which nothing moves, over the main screen, where everything does. */
import type { GameGlobal } from '#core/GameGlobal';
import type { Benchmark } from '../bench.ts';
import { inBuiltGame } from '../builtGame.ts';
import { cardCounts } from '../CardCounter.ts';

declare const Main: { services: typeof GameGlobal };

const SECONDS = 10;
/** Milliseconds until the last news have passed. */
const NEWS = 12_000;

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
      // The bar above the window stays in sight, and news of other players may pass through it at any time.
      await game.page.evaluate(() => {
        Main.services.tips.marquee = () => {};
      });
      await game.page.waitForTimeout(NEWS);
      const before = await cardCounts(game.page);
      await game.page.waitForTimeout(SECONDS * 1000);
      return { ours: (await cardCounts(game.page)).frames - before.frames, theirs: 1 };
    }),
} satisfies Benchmark;
