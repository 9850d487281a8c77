/** Draws one source file in a process of its own, so that the build uses all cores. */
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Drawn } from './Drawn.ts';
import { draw, type Source } from './draw.ts';
import { write } from './write.ts';

/** What the painter sends back: what it has drawn, or why it could not. */
export type Report = Pick<Drawn, 'atlases' | 'files'> | { error: string };

async function paint(name: string, script: string, folder: string): Promise<Report> {
  try {
    const source: Source = await import(pathToFileURL(script).href);
    const { atlases, files, contents } = await draw(name, source);
    for (const [file, content] of Object.entries(contents)) write(join(folder, file), content);
    return { atlases, files };
  } catch (error) {
    const { message, cause } = error as Error;
    return { error: [message, cause instanceof Error && cause.message].filter(Boolean).join(': ') };
  }
}

const [name = '', script = '', folder = ''] = process.argv.slice(2);
process.send?.(await paint(name, script, folder));
