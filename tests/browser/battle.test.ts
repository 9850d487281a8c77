/** Players and server see the same battle. */
import { expect, test } from 'vitest';
import type { ReadRow } from '#rules/growth/heroGrowth';
import { readRow } from '../../server/world/TableRows.ts';
import { openBrowser, openScript } from '../../tools/browser.ts';
import { framesBy } from '../support/battles/battleFrames.ts';
import { teamBattle } from '../support/battles/teams.ts';

test('a battle goes the same way in a browser as on the server', async () => {
  const browser = await openBrowser();
  try {
    const page = await openScript(browser, 'tests/browser/battlePage.ts');
    for (const seed of [3, 9]) {
      const data = teamBattle(seed);
      // Collects the rows that the battle asks for on this side, as the page can't read the
      // server's tables.
      const rows: Record<string, unknown> = {};
      const getRow: ReadRow = (name, key) => {
        const row = readRow(name, key);
        rows[`${name} ${key}`] = row;
        return row;
      };
      // Has to run before the page is asked, because reading the frames is what fills the rows. A
      // row that only the browser wanted would be undefined there.
      const frames = framesBy(getRow, data).join('\n');
      const seen = await page.evaluate<string>(
        `page.fight(${JSON.stringify(data)}, ${JSON.stringify(rows)})`,
      );
      // Compared as a boolean, so that a failure doesn't print two whole battles.
      expect(seen === frames).toBe(true);
    }
  } finally {
    await browser.close();
  }
});
