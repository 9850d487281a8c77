/** What a long list costs when its window opens: only the cells that can be seen are made. */
import { fileURLToPath } from 'node:url';
import type { Benchmark } from '../bench.ts';
import { openBrowser, openScript } from '../browser.ts';
import type * as scene from './list-window/scene.ts';

export default {
  what: 'opening a window with a list of 5,000 entries',
  against: 'the same window with 20',
  aim: 1,
  // Two lists of 20 differ by as much.
  spread: 0.01,
  async measure() {
    const browser = await openBrowser();
    try {
      const entry = fileURLToPath(new URL('./list-window/scene.ts', import.meta.url));
      const page = await openScript(browser, entry, { viewport: { width: 375, height: 667 } });
      return await page.evaluate(() => (globalThis as unknown as { page: typeof scene }).page.measure());
    } finally {
      await browser.close();
    }
  },
} satisfies Benchmark;
