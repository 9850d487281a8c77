/** Turns all skins into the theme data that the client loads, and into types for the classes that wear them. */
import { readdirSync } from 'node:fs';
import { basename, join, relative } from 'node:path';
import type { Package } from '../../art/ArtIndex.ts';
import { write as writeFile } from '../../art/write.ts';
import type { PartData, SkinData, ThemeData } from '../../engine/skin/SkinData.ts';
import { checkSkin } from './checkSkin.ts';
import { loadSkins, type Skin } from './loadSkins.ts';
import { partTypes } from './partTypes.ts';

/** Folders of the windows that the login road opens. They make the start theme, with every skin that they wear. */
const START_FOLDERS = ['login', 'loading', 'alert', 'tips'];

export interface SkinBuild {
  /** The house that holds `skins/` and `src/`; the result goes to its `.generated/`. */
  home?: string;
  /** Names of all pictures and what each comes with; given, a skin that shows one it will not have is an error. */
  pictures?: ReadonlyMap<string, Package>;
}

/** Writes `themes/start.json`, `themes/game.json` and `types/skins.d.ts`; throws one error that lists all problems. */
export async function buildSkins({ home = '.', pictures }: SkinBuild = {}): Promise<void> {
  const problems: string[] = [];
  const skins = await loadSkins(home, problems);
  const start = startSkins(skins);
  const known = { skins: new Set(skins.keys()), ...(pictures && { pictures }) };
  for (const { name, file, data } of skins.values()) {
    problems.push(
      ...checkSkin(data, { ...known, early: start.has(name) }).map(
        problem => `${file}: in ${name}, ${problem}`,
      ),
    );
  }
  if (problems.length > 0) throw new Error(`The skins have faults:\n  ${problems.join('\n  ')}`);

  const write = (file: string, text: string) => writeFile(join(home, '.generated', file), text);
  const theme = (chosen: Skin[]): ThemeData =>
    Object.fromEntries(chosen.map(({ name, data }) => [name, data]));
  const all = [...skins.values()];
  write('themes/start.json', JSON.stringify(theme(all.filter(skin => start.has(skin.name)))));
  write('themes/game.json', JSON.stringify(theme(all.filter(skin => !start.has(skin.name)))));
  write('types/skins.d.ts', partTypes(all, classFinder(home)));
}

function startSkins(skins: ReadonlyMap<string, Skin>): Set<string> {
  const start = new Set<string>();
  const add = (name: string) => {
    const skin = skins.get(name);
    if (!skin || start.has(name)) return;
    start.add(name);
    for (const worn of wornBy(skin.data)) add(worn);
  };
  for (const { name, file } of skins.values()) {
    if (START_FOLDERS.some(folder => file.startsWith(`skins/${folder}/`))) add(name);
  }
  return start;
}

/** The names of the skins that parts and list cells of this one wear. */
function wornBy({ children }: SkinData): string[] {
  const worn = (part: PartData): string[] => [
    ...(typeof part.skin === 'string' ? [part.skin] : part.skin ? wornBy(part.skin) : []),
    ...(typeof part.props?.itemSkin === 'string' ? [part.props.itemSkin] : []),
    ...wornBy(part.children ? { children: part.children } : {}),
  ];
  return (children ?? []).flatMap(worn);
}

/** Game classes stand in files of their name. */
function classFinder(home: string): (className: string) => string | undefined {
  let files: Map<string, string> | undefined;
  return className => {
    files ??= new Map(
      readdirSync(join(home, 'src'), { recursive: true, encoding: 'utf8' })
        .filter(file => file.endsWith('.ts'))
        .map(file => [
          basename(file, '.ts'),
          relative('.generated/types', join('src', file)).replaceAll('\\', '/'),
        ]),
    );
    return files.get(className);
  };
}
