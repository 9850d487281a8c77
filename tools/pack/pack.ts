/** Makes all files that the client loads in production, except its scripts. */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { ResConst } from '#data/const/ResConst';
import type { ArtIndex } from '../../art/ArtIndex.ts';
import { addArt } from './addArt.ts';
import { gatherFirstScreens } from './firstScreens.ts';
import { addGardenMaps } from './gardenMaps.ts';
import { drawLetters, writingOf } from './letters.ts';
import { hash, Output } from './Output.ts';
import { ResourceRoot } from './ResourceRoot.ts';
import { readData } from './readData.ts';
import { tableParts } from './tableParts.ts';

export interface PackOptions {
  /** The house that holds `data/` and `.generated/`. */
  home?: string;
  /** The client's version, as the page's settings tell it; else that of the house. */
  version?: string;
  /** Only for pages whose settings name keys of their own. */
  configKey?: string;
  resourceKey?: string;
}

/** What the main screen shows at once, and what its other pages, many windows and the first battles show after it. */
const MAIN_ART = /^mainScreen-|^bg_home_png$/;
const NEXT_ART = /^(firstLevels|ui)-/;
/** Of the dungeons' page, and the ground on which line-ups for them stand. */
const DUNGEONS_ART = /^dungeons-|^bg_(battle_1_1|dungeons)_png$/;

/** Fills `outDir`, the resource root of the page's settings. A second run writes only what has changed. */
export async function pack(outDir: string, options: PackOptions = {}): Promise<void> {
  const { home = '.', configKey = ResConst.CONFIG_KEY, resourceKey = ResConst.RESOURCE_KEY } = options;
  const version = options.version ?? JSON.parse(readFileSync(join(home, 'package.json'), 'utf8')).version;
  const output = new Output(outDir, hash(configKey, resourceKey, ...ownCode()));
  const root = new ResourceRoot(output, configKey);
  const generated = (file: string) => readFileSync(join(home, '.generated', file));

  const data = await readData(home);
  const { tables, startTexts, gameTexts, names: people, words } = data;
  root.addText('start', ResConst.START_SCHEMA, generated('schemas/login.json').toString());
  root.addText('start', ResConst.START_TEXTS, JSON.stringify(startTexts));
  root.addText('start', ResConst.NAMES, JSON.stringify(people));
  root.addText('start', ResConst.WORDS, JSON.stringify({ words }));
  root.addText('game', ResConst.GAME_SCHEMA, generated('schemas/game.json').toString());
  root.addText('game', ResConst.GAME_TEXTS, JSON.stringify(gameTexts));
  for (const [i, text] of tableParts(tables).entries()) root.addTables(i + 1, text);

  const startTheme = generated('themes/start.json').toString();
  const gameTheme = generated('themes/game.json').toString();
  root.addTheme(ResConst.START_THEME, startTheme);
  root.addTheme(ResConst.GAME_THEME, gameTheme);

  const letters = await drawLetters(writingOf(home, data, startTheme, gameTheme));
  for (const { name, part, bold, content } of letters) {
    root.add(part, { name, type: 'font', bold, url: `art/${name}.letters` }, content);
  }

  const drawn: ArtIndex = JSON.parse(generated('art/index.json').toString());
  const [art, gathered] = await gatherFirstScreens(drawn, file => generated(`art/${file}`));
  addArt(root, art, file => gathered.get(file) ?? generated(`art/${file}`), resourceKey);
  addGardenMaps(root, art, configKey);

  const names = [...art.atlases, ...art.files]
    .filter(({ package: part }) => part === 'game')
    .map(({ name }) => name);
  const lettersOf = (wanted: string) =>
    letters.filter(({ group }) => group === wanted).map(({ name }) => name);
  const { DUNGEONS_GROUP, MAIN_GROUP, NEXT_GROUP, START_GROUP } = ResConst;
  root.finish(version, {
    start: { [START_GROUP]: lettersOf(START_GROUP) },
    game: {
      [MAIN_GROUP]: [...lettersOf(MAIN_GROUP), ...names.filter(name => MAIN_ART.test(name))],
      [NEXT_GROUP]: [...lettersOf(NEXT_GROUP), ...names.filter(name => NEXT_ART.test(name))],
      [DUNGEONS_GROUP]: names.filter(name => DUNGEONS_ART.test(name)),
    },
  });
}

/** Other code may make other files of the same sources. */
function ownCode(): Buffer[] {
  const folder = import.meta.dirname;
  return readdirSync(folder).map(file => readFileSync(join(folder, file)));
}
