/**
 * Shows skins alone, without the game: `npx tsx tools/skins/look.ts Showcase` builds what is missing, opens the skin
 * in a browser and saves `.look/Showcase.png`. `--state NAME` chooses one of its states, `--height POINTS` a longer or
 * shorter phone.
 */
import { mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { picturesOf } from '../../art/ArtIndex.ts';
import { ART_FOLDER, buildArt } from '../../art/build.ts';
import type { ThemeData } from '../../engine/skin/SkinData.ts';
import { openBrowser, openScript } from '../browser.ts';
import { buildSkins } from './buildSkins.ts';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    state: { type: 'string' },
    height: { type: 'string' },
  },
});

const art = await buildArt();
await buildSkins({ pictures: picturesOf(art) });
const read = (name: string): ThemeData => JSON.parse(readFileSync(`.generated/themes/${name}.json`, 'utf8'));
const theme = { ...read('start'), ...read('game') };

mkdirSync('.look', { recursive: true });
const browser = await openBrowser();
for (const skin of positionals) {
  const { width = 750, height = 1334 } = (theme[skin]?.props ?? {}) as { width?: number; height?: number };
  const viewport = { width, height: Number(values.height ?? height) };
  const page = await openScript(browser, 'tools/skins/page.ts', { viewport }, { framesPerSecond: 12 });
  page.on('console', message => console.log(message.text()));
  await page.route('**/art/*', route =>
    route.fulfill({ path: join(ART_FOLDER, route.request().url().split('/art/')[1] ?? '') }),
  );
  await page.evaluate(`page.wear(${JSON.stringify([art, theme, skin, width, values.state]).slice(1, -1)})`);
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(800);
  const path = `.look/${skin}.png`;
  await page.screenshot({ path });
  console.log(path);
  await page.close();
}
await browser.close();
