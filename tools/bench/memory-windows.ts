/** What pictures take of the graphics card's memory on a walk through many windows: a small phone has little of it. */
import type { Benchmark } from '../bench.ts';
import { inBuiltGame } from '../builtGame.ts';
import { cardCounts } from '../CardCounter.ts';

const WINDOWS = 50;
/** Milliseconds for which the player looks at each. */
const LOOK = 1500;

export default {
  what: `the most memory that pictures take while ${WINDOWS} windows open in turns`,
  against: '150 MB',
  aim: 1,
  unit: 'MB',
  async measure() {
    const { samples } = await import('../../tests/support/records/samples.ts');
    const ids = Object.keys(samples);
    const every = ids.length / WINDOWS;
    return inBuiltGame({ query: 'user=veteran', framesPerSecond: 12 }, async game => {
      await game.enter();
      for (let i = 0; i < WINDOWS; i++) {
        const id = ids[Math.floor(i * every)] as keyof typeof samples;
        await game.show(id, samples[id]);
        await game.page.waitForTimeout(LOOK);
        await game.close(id);
      }
      return { ours: (await cardCounts(game.page)).most / 1e6, theirs: 150 };
    });
  },
} satisfies Benchmark;
