import { readFileSync } from 'node:fs';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** Tests that play in a whole world or open all windows begin first: then no core waits for the last of them. */
class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const isLong = ({ moduleId }: TestSpecification) =>
      /#tests\/(inWorld|gameWindows)/.test(readFileSync(moduleId, 'utf8'));
    const sorted = await super.sort(files);
    return [...sorted.filter(isLong), ...sorted.filter(file => !isLong(file))];
  }
}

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
          name: 'unit',
          include: ['tests/**/*.test.ts'],
          exclude: ['tests/browser/**'],
          setupFiles: ['tests/support/moment.ts', 'tests/support/headless.ts'],
        },
      },
      { extends: true, test: { name: 'browser', include: ['tests/browser/*.test.ts'] } },
    ],
  },
});
