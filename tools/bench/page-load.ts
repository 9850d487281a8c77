/**
 * How long a player waits for the login window, with nothing in the browser's cache. Unlike the other benchmarks this one
 * knows no competitor, so it needs a machine that has nothing else to do.
 */
import type { Benchmark } from '../bench.ts';
import { openBrowser } from '../browser.ts';
import { startBuiltServer } from '../builtGame.ts';
import { GamePage } from '../GamePage.ts';
import { median } from '../median.ts';

const ROUNDS = 5;

export default {
  what: 'from the address to the login window',
  against: 'two seconds',
  aim: 1,
  async measure() {
    const server = await startBuiltServer();
    const browser = await openBrowser();
    const times: number[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      const start = performance.now();
      const game = await GamePage.open(browser, server.address, '', {}, { framesPerSecond: 0 });
      await game.until('LOGIN_UI');
      times.push(performance.now() - start);
      await game.page.close();
    }
    await browser.close();
    await server.close();
    return { ours: median(times), theirs: 2000 };
  },
} satisfies Benchmark;
