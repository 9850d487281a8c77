import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** From the longest, as far as they take more than ten seconds. */
const LONGEST = [
  'windows-leave-nothing',
  'ready-buttons',
  'led-by-the-hand',
  'interruptions',
  'windows-after-a-lost-line',
  'ready-buttons-midway',
  'main-line',
  'paid-once',
  'tasks-by-purse',
  'jumps-in-world',
  'windows-in-a-new-week',
  'stand-where-you-stood',
  'every-way',
  'dots',
  'opens-by-itself',
  'endings',
  'windows-tell-the-truth',
  'union-server',
  'tapped-twice',
  'free-is-free',
  'any-news',
  'whereabouts',
  'server',
  'world-time',
  'store',
  'limits',
  'ways-to-things',
];

/** They begin first, then what else plays in a whole world or opens all windows: no core waits for the last of them. */
class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const turnOf = ({ moduleId }: TestSpecification): number => {
      const turn = LONGEST.indexOf(basename(moduleId, '.test.ts'));
      if (turn >= 0) return turn;
      return (
        LONGEST.length + (/#tests\/bench\/(inWorld|gameWindows)/.test(readFileSync(moduleId, 'utf8')) ? 0 : 1)
      );
    };
    const turns = new Map(files.map(file => [file, turnOf(file)]));
    return (await super.sort(files)).sort((a, b) => (turns.get(a) ?? 0) - (turns.get(b) ?? 0));
  }
}

/** They look at single parts, load modules anew or replace them, or change the time zone; the game as a whole isn't there. */
const APART = [
  'tests/core/**/*.test.ts',
  'tests/engine/**/*.test.ts',
  'tests/login/host-page.test.ts',
  'tests/battle/arms.test.ts',
];
/** All code but the tests, and what each of them begins with. */
const GAME = /(?<!\.test|\/bench\/(moment|headless))\.tsx?$/;
const unit = { setupFiles: ['tests/support/bench/moment.ts', 'tests/support/bench/headless.ts'] };

// Worker threads ignore a changed time zone, so tests run in processes.
export default defineConfig({
  // The skins' own JSX runtime stands behind `#skin`.
  oxc: { jsx: { runtime: 'automatic', importSource: '#skin' } },
  test: {
    pool: 'forks',
    // Whole battles, servers and browsers take their time on a busy machine.
    testTimeout: 600_000,
    hookTimeout: 600_000,
    sequence: { sequencer: LongestFirst },
    // A file that has not changed is read from the disk as it was translated last time.
    experimental: { fsModuleCache: true },
    projects: [
      {
        extends: true,
        test: {
          ...unit,
          name: 'unit',
          include: ['tests/**/*.test.ts'],
          exclude: ['tests/browser/**', ...APART],
          // Loading the game takes longer than most tests: each process does it once. What ended tests leave is soon cleared away then.
          isolate: false,
          // Node.js does that by itself, five times as fast as the test runner. Only test files are the runner's, since Node.js never lets
          // go of a module, nor of the world in it.
          server: { deps: { external: [GAME] } },
          execArgv: ['--import=tsx', '--max-old-space-size=2000', '--max-semi-space-size=64'],
        },
      },
      { extends: true, test: { ...unit, name: 'unit-apart', include: APART } },
      { extends: true, test: { name: 'browser', include: ['tests/browser/*.test.ts'] } },
    ],
  },
});
