/** The main screen, where heroes walk and numbers count: what its minutes cost the graphics card's line. */
import type { Benchmark } from '../bench.ts';
import { givenWithin, inBuiltGame } from '../builtGame.ts';

const MINUTE = 60;
/** Seconds in which the heroes have met their first foes. */
const SETTLE = 40;

export default {
  what: 'pictures sent to the graphics card in a minute of the main screen',
  against: '10 MB',
  aim: 1,
  unit: 'MB',
  measure: () =>
    inBuiltGame({ query: 'user=veteran', framesPerSecond: 20 }, async game => {
      await game.enter();
      await game.untilComplete('MAIN_UI');
      await game.page.waitForTimeout(SETTLE * 1000);
      const { sent } = await givenWithin(game, MINUTE);
      return { ours: sent / 1e6, theirs: 10 };
    }),
} satisfies Benchmark;
