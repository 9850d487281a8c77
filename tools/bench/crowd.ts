/** A world map full of people: each has a skeleton and a picture of its own. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { ArtConst } from '#core/const/ArtConst';
import { ART_FOLDER, buildArt } from '../../art/build.ts';
import { outfits } from '../../data/tables/main/Outfits.ts';
import type { Benchmark } from '../bench.ts';
import { openBrowser, openScript } from '../browser.ts';
import type * as scenes from './crowd/scenes.ts';

const PEOPLE = 30;

async function people(): Promise<scenes.Person[]> {
  const { files } = await buildArt();
  const fileOf = new Map(files.map(({ name, file }) => [name, join(ART_FOLDER, file)]));
  const read = (name: string) => readFileSync(fileOf.get(name) ?? name);
  // With fewer outfits than `PEOPLE` the crowd shrinks, and the twins with it, as their number
  // follows this list.
  return outfits.slice(0, PEOPLE).map(({ id }) => {
    const name = ArtConst.FIGURE + id;
    // All of it has to survive the way into the page as plain data, so the picture travels inside
    // its own address and the page needs no server for it.
    return {
      data: JSON.parse(read(name + ArtConst.SKELETON_DATA).toString()),
      pieces: JSON.parse(read(name + ArtConst.SKELETON_ATLAS).toString()),
      picture: `data:image/webp;base64,${read(name + ArtConst.SKELETON_IMAGE).toString('base64')}`,
    };
  });
}

export default {
  what: 'frame with 30 different people',
  against: 'the same one 30 times',
  aim: 1.3,
  async measure() {
    const browser = await openBrowser();
    try {
      const entry = fileURLToPath(new URL('./crowd/scenes.ts', import.meta.url));
      // High enough for both scenes, one above the other: 2 × 667 = 1334.
      const page = await openScript(browser, entry, { viewport: { width: 750, height: 1334 } });
      // The figures of `people` are read here in Node before the page is called; `measure` then
      // runs in the browser.
      return await page.evaluate(
        crowd => (globalThis as unknown as { page: typeof scenes }).page.measure(crowd),
        await people(),
      );
    } finally {
      // Also when measuring fails, or the browser would go on running.
      await browser.close();
    }
  },
} satisfies Benchmark;
