/** Players and server see the same battle. */
import { expect, test } from 'vitest';
import { openBrowser, openScript } from '../../tools/browser.ts';
import { fight } from './battlePage.ts';

test('a battle goes the same way in a browser as on the server', async () => {
  const browser = await openBrowser();
  try {
    const page = await openScript(browser, 'tests/browser/battlePage.ts');
    for (const seed of [3, 9]) {
      const seen = await page.evaluate<string>(`page.fight(${seed})`);
      expect(seen === fight(seed)).toBe(true);
    }
  } finally {
    await browser.close();
  }
});
