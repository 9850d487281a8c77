/** A long list under a real finger and a real mouse wheel. */
import type { Browser, CDPSession, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openBrowser, openScript } from '../../tools/browser.ts';

let browser: Browser;
let page: Page;
let fingers: CDPSession;

beforeAll(async () => {
  browser = await openBrowser();
  // Half as wide as the stage: a step of one on the page is two points of the list.
  const viewport = { width: 375, height: 667 };
  page = await openScript(browser, 'tests/browser/listPage.ts', { viewport, hasTouch: true });
  fingers = await page.context().newCDPSession(page);
  await page.evaluate('page.open()');
});
afterAll(() => browser.close());

const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
  fingers.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 100, y }] });

const seen = () =>
  page.evaluate(
    '({ place: page.list.scrollY, chosen: page.list.selectedIndex, cells: page.list.numChildren })',
  );

test('a finger drags the list and taps what it shows, the wheel turns it', async () => {
  await touch('touchStart', 450);
  for (const y of [430, 250, 50]) await touch('touchMove', y);
  await expect.poll(seen).toEqual({ place: 760, chosen: -1, cells: 14 });
  // A finger that rests flings nothing.
  await page.waitForTimeout(200);
  await touch('touchEnd');
  await touch('touchStart', 45);
  await touch('touchEnd');
  await expect.poll(seen).toEqual({ place: 760, chosen: 8, cells: 14 });
  await page.mouse.move(100, 100);
  await page.mouse.wheel(0, 100);
  await expect.poll(seen).toEqual({ place: 960, chosen: 8, cells: 14 });
});
