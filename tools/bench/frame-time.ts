/** What the engine layer costs over PixiJS: the processor time of a frame in which everything moves. */
import { fileURLToPath } from 'node:url';
import type { Benchmark } from '../bench.ts';
import { openBrowser, openScript } from '../browser.ts';
import { median } from '../median.ts';
import type * as scenes from './frame-time/scenes.ts';

/** Each page compiles its scripts anew, now luckier, now less so. */
const PAGES = 9;

export default {
  what: 'frame with 2,000 moving images in 200 nested groups',
  against: 'the same in bare PixiJS',
  aim: 0.95,
  async measure() {
    const browser = await openBrowser();
    try {
      const entry = fileURLToPath(new URL('./frame-time/scenes.ts', import.meta.url));
      const times: { ours: number; theirs: number }[] = [];
      while (times.length < PAGES) {
        const page = await openScript(browser, entry, { viewport: { width: 375, height: 667 } });
        times.push(
          await page.evaluate(() => (globalThis as unknown as { page: typeof scenes }).page.measure()),
        );
        await page.close();
      }
      return { ours: median(times.map(time => time.ours)), theirs: median(times.map(time => time.theirs)) };
    } finally {
      await browser.close();
    }
  },
} satisfies Benchmark;
