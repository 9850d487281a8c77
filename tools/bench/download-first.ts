/** Scripts, texts and pictures of the first window. */
import type { Benchmark } from '../bench.ts';
import { downloadedUntil } from '../downloaded.ts';

export default {
  what: 'all that comes until the login window stands',
  against: '0.5 MB',
  aim: 1,
  unit: 'MB',
  // Here the window waits for the name of an account.
  measure: async () => ({ ours: await downloadedUntil('LOGIN_UI', 'platform=debug&debug=1'), theirs: 0.5 }),
} satisfies Benchmark;
