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

/** `output` is the folder to fill. Without `standIn`, the page plays in the publisher's app only. */
export async function buildClient({ output = OUTPUT, minify = true, standIn = true } = {}): Promise<void> {
  buildMessages();
  buildFamilies();
  buildWindows();
  await buildSkins({ pictures: picturesOf(await buildArt()) });
  rmSync(join(output, 'js'), { recursive: true, force: true });
  const [scripts] = await Promise.all([bundle(output, { minify }), pack(join(output, RESOURCE_ROOT))]);
  await writePage(output, scripts, { standIn });
}
