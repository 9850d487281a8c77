/*
 * Runs `split` of a bench script in a page of 375 by 667 and prints its answer.
 */
import { openBrowser, openScript } from './browser.ts';
const browser = await openBrowser();
const page = await openScript(browser, 'tools/bench/frame-time/_split.ts', { viewport: { width: 375, height: 667 } });
console.log(await page.evaluate(() => (globalThis as any).page.split()));
await browser.close();
