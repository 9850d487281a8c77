/** Reads what the game is fed with out of `data/`, and refuses what two files claim. */
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import type { ConfigTable, NameConfig } from '#core/GameConfig';
import { featureFiles } from '../../data/featureFiles.ts';
import { joinTables } from '../../data/tableFiles.ts';
import { runFiles } from '../runFiles.ts';

type Texts = Record<string, string>;

export interface GameData {
  /** Table name to table. */
  tables: Record<string, ConfigTable>;
  /** Those of `login.ts` come with the login road, all others with the game. */
  startTexts: Texts;
  gameTexts: Texts;
  names: NameConfig;
  words: string[];
}

/**
 * Runs all data files in one go, then picks the exports by name. A file that lacks its export, or
 * a text key given twice, stops the whole read.
 */
export async function readData(home: string): Promise<GameData> {
  const tableFiles = filesIn(home, 'data/tables');
  const textFiles = filesIn(home, 'data/texts');
  const files = [...tableFiles, ...textFiles, 'data/names.ts', 'data/words.ts'];
  // `runFiles` gives the modules in the order of `files`, so the index alone pairs each with its
  // path.
  const modules = new Map((await runFiles(home, files)).map((module, i) => [files[i] as string, module]));
  const exported = <Value>(file: string, name: string): Value => {
    const value = modules.get(file)?.[name];
    if (value === undefined) throw new Error(`${file} exports no "${name}"`);
    return value as Value;
  };

  const tables = joinTables(tableFiles.map(file => [file, exported(file, 'tables')] as const)) as Record<
    string,
    ConfigTable
  >;
  const texts = (chosen: readonly string[]) => merge<string>(chosen, file => exported(file, 'texts'));
  // The slash matters: `data/texts/login.ts` counts, while a file whose name merely ends in
  // `login.ts` does not.
  const isLogin = (file: string) => file.endsWith('/login.ts');
  // The result is dropped on purpose. The two merges below each see only their own files, so a key
  // that both `login.ts` and another file give would pass them; merging all files together throws
  // for it.
  texts(textFiles);
  return {
    tables,
    startTexts: texts(textFiles.filter(isLogin)),
    gameTexts: texts(textFiles.filter(file => !isLogin(file))),
    names: exported('data/names.ts', 'names'),
    words: exported('data/words.ts', 'words'),
  };
}

/**
 * Paths stay relative to `home`, as `runFiles` imports them. A folder that doesn't exist counts as
 * an empty one.
 */
function filesIn(home: string, folder: string): string[] {
  const path = join(home, folder);
  return existsSync(path) ? [...featureFiles(path).values()].map(file => `${folder}/${file}`) : [];
}

function merge<Value>(
  files: readonly string[],
  read: (file: string) => Record<string, Value>,
): Record<string, Value> {
  const all: Record<string, Value> = {};
  for (const file of files) {
    for (const [name, value] of Object.entries(read(file))) {
      // `hasOwn` keeps inherited names such as `toString` from counting as given already.
      if (Object.hasOwn(all, name))
        throw new Error(`${file} gives ${name}, which another file gives already`);
      all[name] = value;
    }
  }
  return all;
}
