/** Builds all that players download, from sources to the folder that a web server hands out. */
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { picturesOf } from '../art/ArtIndex.ts';
import { buildArt } from '../art/build.ts';
import { buildFamilies } from './buildFamilies.ts';
import { buildWindows } from './buildWindows.ts';
import { bundle } from './bundle.ts';
import { buildMessages } from './messages/buildMessages.ts';
import { pack } from './pack/pack.ts';
import { RESOURCE_ROOT, writePage } from './page.ts';
import { buildSkins } from './skins/buildSkins.ts';

export const OUTPUT = 'dist';

/** Drawing everything for the first time takes a while: says how far it is, a quarter at a time. */
function tellDrawn(done: number, all: number): void {
  const quarters = (count: number) => Math.floor((4 * count) / all);
  if (all > 8 && quarters(done) > quarters(done - 1))
    console.log(`Drawing pictures and sounds: ${25 * quarters(done)} %`);
}

/** `output` is the folder to fill. Without `standIn`, the page plays in the publisher's app only. */
export async function buildClient({ output = OUTPUT, minify = true, standIn = true } = {}): Promise<void> {
  buildMessages();
  buildFamilies();
  buildWindows();
  await buildSkins({ pictures: picturesOf(await buildArt(tellDrawn)) });
  rmSync(join(output, 'js'), { recursive: true, force: true });
  const [scripts] = await Promise.all([bundle(output, { minify }), pack(join(output, RESOURCE_ROOT))]);
  await writePage(output, scripts, { standIn });
}
