/** The configuration tables as they stand in the house, for developers whose page asks for them. */
import { readdir, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { readData } from '../../tools/pack/readData.ts';

const HOUSE = join(import.meta.dirname, '../..');
const FILES = join(HOUSE, 'data');
/** Milliseconds between looks at the files, whoever asks how often. */
const PAUSE = 1000;

let lookedAt = Number.NEGATIVE_INFINITY;
let tables: Promise<Record<string, unknown>> = Promise.resolve({});
let version: Promise<number> = Promise.resolve(0);

/** The table's rows as JSON, if there is such a table. */
export async function liveTable(name: string): Promise<string | undefined> {
  if (performance.now() - lookedAt > PAUSE) {
    lookedAt = performance.now();
    [version, tables] = renewed(version, tables);
  }
  const all = await tables;
  return Object.hasOwn(all, name) ? JSON.stringify(all[name]) : undefined;
}

/** The tables are read again only when a file has changed. */
function renewed(before: typeof version, known: typeof tables): [typeof version, typeof tables] {
  const latest = lastChange();
  const read = async () => {
    if ((await latest) === (await before)) return known;
    return (await readData(HOUSE)).tables;
  };
  return [latest, read()];
}

async function lastChange(): Promise<number> {
  const files = await readdir(FILES, { recursive: true });
  const times = await Promise.all(files.map(async file => (await stat(join(FILES, file))).mtimeMs));
  return Math.max(...times);
}
