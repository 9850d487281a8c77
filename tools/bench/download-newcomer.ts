/** What comes over the line for somebody new: scripts, tables, sounds, and pictures that may or may not be seen. */
import type { Benchmark } from '../bench.ts';
import { inBuiltGame } from '../builtGame.ts';
import { playOn } from '../newcomer.ts';

/** Whoever reads nothing gets as far in these as others in ten. */
const MINUTES = 5;
const LINE = 6;

export default {
  what: 'all that comes in the first ten minutes of play',
  against: '8 MB',
  aim: 1,
  unit: 'MB',
  measure: () =>
    inBuiltGame({ query: 'user=newcomer', line: LINE, framesPerSecond: 20 }, async game => {
      await game.enter();
      await playOn(game, MINUTES);
      return { ours: game.downloaded / 1e6, theirs: 8 };
    }),
} satisfies Benchmark;
