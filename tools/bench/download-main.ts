/** All of the game that a player needs who comes back on another phone. */
import type { Benchmark } from '../bench.ts';
import { downloadedUntil } from '../downloaded.ts';

export default {
  what: 'all that comes until the main screen stands',
  against: '3.5 MB',
  aim: 1,
  unit: 'MB',
  measure: async () => ({
    ours: await downloadedUntil('MAIN_UI', 'user=veteran', game => game.enter()),
    theirs: 3.5,
  }),
} satisfies Benchmark;
