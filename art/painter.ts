/** Draws one source file in a process of its own, so that the build uses all cores. */

import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { draw, type Source } from './draw.ts';
import { write } from './write.ts';

const [name = '', script = '', folder = ''] = process.argv.slice(2);
const source: Source = await import(pathToFileURL(script).href);
const { atlases, files, contents } = await draw(name, source);
for (const [file, content] of Object.entries(contents)) write(join(folder, file), content);
process.send?.({ atlases, files });
