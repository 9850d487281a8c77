/**
 * The letters that the game is written in, the same on every phone: of each weight what its texts hold, in files that come
 * when somebody can read them. `npm run bench -- download` says what players wait for.
 */
import { existsSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import subset from 'subset-font';
import { ResConst } from '#data/const/ResConst';
import type { Package } from '../../art/ArtIndex.ts';
import { encodedOnce } from '../../art/store.ts';
import { joinPieces } from '../../engine/ui/text/letterPieces.ts';
import { codeFiles } from '../codeFiles.ts';
import type { GameData } from './readData.ts';

/** What is written, by when it can be seen first. */
export interface Writing {
  /** Of the first window and those beside it. */
  readonly first: readonly unknown[];
  readonly all: readonly unknown[];
}

export interface LetterFile {
  readonly name: string;
  readonly part: Package;
  /** The group that it comes with. */
  readonly group: string;
  readonly bold: boolean;
  readonly content: Buffer;
}

const require = createRequire(import.meta.url);
const FONT = '@fontsource/noto-serif-sc';
const { version } = require(`${FONT}/package.json`);
const WEIGHTS = { regular: 400, bold: 700 } as const;

/** Letters in fewer texts may come once the main screen stands: until then few texts hold one of them. */
const OFTEN = 6;

/** So many letters go into one piece of a file: less than a third of a frame's work for a cheap telephone. */
const PIECE = 250;

/** Texts of the login road that its first windows show; the letters of all others come with the game. */
const FIRST_TEXTS = /^(GAME_NAME|SERVER_|NEAR_SERVER|LOADING_)/;

/** Ideographs are all equally wide. All else comes first, so that texts keep their sizes when the others come. */
const IDEOGRAPH = /\p{Script=Han}/u;
/** The sample by which ideographs are measured. */
const SAMPLE = '一';

/** Folders whose code writes to players, beside what texts, tables and skins say. */
const CODE = ['src', 'rules', 'server'];

/** What the game's sources write: a letter that one of them brings comes with the next build. */
export function writingOf(home: string, data: GameData, startTheme: string, gameTheme: string): Writing {
  const { startTexts, gameTexts, names, tables } = data;
  const firstTexts = Object.entries(startTexts).filter(([key]) => FIRST_TEXTS.test(key));
  const first = [JSON.parse(startTheme), firstTexts];
  const code = CODE.map(folder => join(home, folder))
    .filter(folder => existsSync(folder))
    .flatMap(codeFiles)
    .map(file => readFileSync(file, 'utf8'));
  return { first, all: [...first, startTexts, gameTexts, names, tables, JSON.parse(gameTheme), code] };
}

export function drawLetters({ first, all }: Writing): Promise<LetterFile[]> {
  const uses = usesIn(all);
  const begun = new Set([' ', SAMPLE, ...usesIn(first).keys()]);
  const start: string[] = [];
  const often: string[] = [];
  const seldom: string[] = [];
  for (const [letter, count] of [...uses].sort(([one], [other]) => (one < other ? -1 : 1))) {
    if (begun.has(letter) || !IDEOGRAPH.test(letter)) start.push(letter);
    else (count < OFTEN ? seldom : often).push(letter);
  }
  const { MAIN_GROUP, NEXT_GROUP, START_GROUP } = ResConst;
  return Promise.all([
    draw('font_start', 'regular', START_GROUP, start),
    draw('font_start_bold', 'bold', START_GROUP, start),
    // Nearly all of the main screen is written in bold letters, which stand in for the others meanwhile.
    draw('font_main_bold', 'bold', MAIN_GROUP, often),
    draw('font_next', 'regular', NEXT_GROUP, [...often, ...seldom]),
    draw('font_next_bold', 'bold', NEXT_GROUP, seldom),
  ]);
}

/** Letter to the number of texts that hold it. */
function usesIn(texts: readonly unknown[]): Map<string, number> {
  const uses = new Map<string, number>();
  const read = (value: unknown): void => {
    if (typeof value === 'string') {
      for (const letter of new Set(value)) if (letter >= ' ') uses.set(letter, (uses.get(letter) ?? 0) + 1);
    } else if (typeof value === 'object' && value) Object.values(value).forEach(read);
  };
  read(texts);
  return uses;
}

async function draw(
  name: string,
  weight: keyof typeof WEIGHTS,
  group: string,
  chosen: readonly string[],
): Promise<LetterFile> {
  const font = `${FONT}/files/noto-serif-sc-chinese-simplified-${WEIGHTS[weight]}-normal.woff2`;
  const starts = [...chosen.keys()].filter(i => i % PIECE === 0);
  const drawPiece = async (start: number) => {
    const letters = chosen.slice(start, start + PIECE).join('');
    const content = await encodedOnce(Buffer.from(letters), `${font} ${version}`, () =>
      subset(readFileSync(require.resolve(font)), letters, {
        targetFormat: 'woff2',
        // Each letter is drawn by itself.
        noLayoutClosure: true,
      }),
    );
    return { letters, font: content };
  };
  const part = group === ResConst.START_GROUP ? 'start' : 'game';
  const content = Buffer.from(joinPieces(await Promise.all(starts.map(drawPiece))));
  return { name, part, group, bold: weight === 'bold', content };
}
