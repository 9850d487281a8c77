/** Joins what the files of `tables/` give. A table may have rows in several files, and each row stands in one. */
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { featureFiles } from './featureFiles.ts';
import { addShopSources } from './shopSources.ts';

type Rows = Readonly<Record<string, unknown>>;
type JoinedTables = Record<string, Record<string, unknown>>;

const FOLDER = join(import.meta.dirname, 'tables');

export async function loadTables(): Promise<JoinedTables> {
  const parts = [...featureFiles(FOLDER).values()].map(async file => {
    const { tables } = await import(/* @vite-ignore */ pathToFileURL(join(FOLDER, file)).href);
    return [file, tables] as const;
  });
  return joinTables(await Promise.all(parts));
}

/** Each part comes with the name of its file. */
export function joinTables(
  parts: Iterable<readonly [file: string, tables: Record<string, Rows>]>,
): JoinedTables {
  const all: JoinedTables = {};
  for (const [file, tables] of parts) {
    for (const [name, rows] of Object.entries(tables)) {
      all[name] ??= {};
      for (const [key, row] of Object.entries(rows)) {
        if (Object.hasOwn(all[name], key))
          throw new Error(`${file} gives row ${key} of ${name}, which another file gives already`);
        all[name][key] = row;
      }
    }
  }
  return addShopSources(all);
}
