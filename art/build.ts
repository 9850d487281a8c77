/** Draws all pictures, clips, figures and sounds of the game into `.generated/art/`, and only what changed. */
import { fork } from 'node:child_process';
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build, type Plugin } from 'esbuild';
import { ArtConst } from '#data/const/ArtConst';
import type { ArtFile, ArtIndex, Atlas } from './ArtIndex.ts';
import type { Report } from './painter.ts';
import { keepDrawn, takeDrawn, tidyStore } from './store.ts';
import { titles } from './titles.ts';
import { write } from './write.ts';

const HOME = resolve(dirname(fileURLToPath(import.meta.url)), '..');
export const ART_FOLDER = join(HOME, '.generated/art');
const LEDGER = join(ART_FOLDER, 'ledger.json');

/** Folders whose files each give pictures, clips, figures or sounds; folders below them hold what these share. */
const SOURCES = ['pictures', 'places', 'figures', 'effects', 'sounds'];

/** Libraries that shape what is drawn. */
const LIBRARIES = [
  '@napi-rs/canvas',
  '@iconify-json/game-icons',
  '@fontsource/ma-shan-zheng',
  '@breezystack/lamejs',
  'mpg123-decoder',
  'sharp',
];

interface Entry {
  /** Hash of all code that the source runs, and of the names that it uses. */
  fingerprint: string;
  atlases: Atlas[];
  files: ArtFile[];
}
type Ledger = Record<string, Entry>;

function readLedger(): Ledger {
  try {
    return JSON.parse(readFileSync(LEDGER, 'utf8'));
  } catch {
    return {};
  }
}

/** Leaves the names out of the scripts: a new one must not draw again what does not use it. */
const NAMES_MODULE = 'names.mjs';
const namesApart: Plugin = {
  name: 'names apart',
  setup({ onResolve }) {
    onResolve({ filter: /^#data\/const\/ArtConst$|\/titles\.ts$/ }, () => ({
      path: `./${NAMES_MODULE}`,
      external: true,
    }));
  },
};

/** The names and titles that a script may ask for; what it counts through stands in it without the number. */
function namesIn(script: string): string {
  const words = new Set(script.match(/\w+/g));
  const asked = ([key]: readonly [string, unknown]) =>
    [/$/, /\d+$/, /_\d+$/].some(number => words.has(key.replace(number, '')));
  return JSON.stringify([ArtConst, titles].map(names => Object.entries(names).filter(asked)));
}

const outputs = (entry?: Entry) => (entry ? [...entry.atlases, ...entry.files].map(({ file }) => file) : []);

/** Each source with all that it imports, as one script: what it is made of, and what runs it. */
async function bundles(): Promise<Record<string, string>> {
  const sources = SOURCES.flatMap(folder =>
    readdirSync(join(HOME, 'art', folder), { withFileTypes: true })
      .filter(file => file.isFile() && file.name.endsWith('.ts'))
      .map(file => `art/${folder}/${file.name}`),
  );
  const { outputFiles } = await build({
    absWorkingDir: HOME,
    entryPoints: ['art/painter.ts', ...sources],
    outbase: 'art',
    outdir: '/',
    bundle: true,
    write: false,
    format: 'esm',
    platform: 'node',
    packages: 'external',
    plugins: [namesApart],
    minifySyntax: true,
    minifyWhitespace: true,
  });
  return Object.fromEntries(outputFiles.map(({ path, text }) => [path.slice(1, -'.js'.length), text]));
}

/** Runs a source with the painter; both are scripts by now, which need no TypeScript. */
async function paint(name: string, painter: string, script: string): Promise<Report> {
  const path = join(ART_FOLDER, `code/${name.replace('/', '-')}-${process.pid}.mjs`);
  write(path, script);
  const child = fork(painter, [name, path, ART_FOLDER], { execArgv: [] });
  const report = await new Promise<Report>(resolve => {
    child.on('message', message => resolve(message as Report));
    child.on('error', ({ message }) => resolve({ error: message }));
    child.on('exit', code => code !== 0 && resolve({ error: `the painter ended with code ${code}` }));
  });
  rmSync(path);
  return report;
}

/** `onDrawn` hears how many of the sources that need drawing are done. */
export async function buildArt(onDrawn?: (done: number, all: number) => void): Promise<ArtIndex> {
  const { painter: painterScript = '', ...sources } = await bundles();
  const versions = LIBRARIES.map(
    name => JSON.parse(readFileSync(join(HOME, 'node_modules', name, 'package.json'), 'utf8')).version,
  );
  const hash = (script: string) =>
    createHash('sha1').update(script).update(namesIn(script)).update(versions.join()).digest('hex');
  const common = hash(painterScript);

  const known = readLedger();
  const drawn: Ledger = {};
  const changed: [name: string, script: string, fingerprint: string][] = [];
  for (const [name, script] of Object.entries(sources)) {
    const fingerprint = hash(common + script);
    const before = known[name];
    if (before?.fingerprint === fingerprint) drawn[name] = before;
    else {
      const sheets = takeDrawn(fingerprint, ART_FOLDER);
      if (sheets) drawn[name] = { fingerprint, ...sheets };
      else changed.push([name, script, fingerprint]);
    }
  }
  if (changed.length > 0) {
    const painter = join(ART_FOLDER, `code/painter-${process.pid}.mjs`);
    write(painter, painterScript);
    const names = Object.entries({ ArtConst, titles });
    const module = names
      .map(([name, value]) => `export const ${name} = ${JSON.stringify(value)};`)
      .join('\n');
    write(join(ART_FOLDER, 'code', NAMES_MODULE), module);
    const failures: string[] = [];
    const all = changed.length;
    let done = 0;
    const easel = async () => {
      for (let next = changed.pop(); next; next = changed.pop()) {
        const [name, script, fingerprint] = next;
        const report = await paint(name, painter, script);
        if ('error' in report) failures.push(`art/${name}.ts: ${report.error}`);
        else {
          drawn[name] = { fingerprint, ...report };
          keepDrawn(fingerprint, ART_FOLDER, report);
        }
        onDrawn?.(++done, all);
      }
    };
    await Promise.all(Array.from({ length: availableParallelism() }, easel));
    rmSync(painter);
    tidyStore();
    if (failures.length > 0) throw new Error(`Not all pictures can be drawn:\n  ${failures.join('\n  ')}`);
  }

  const ledger = Object.fromEntries(Object.keys(sources).map(name => [name, drawn[name] as Entry]));
  const entries = Object.values(ledger);
  const index: ArtIndex = {
    atlases: entries.flatMap(({ atlases }) => atlases),
    files: entries.flatMap(({ files }) => files),
  };
  refuseDoubles(index);
  const kept = new Set(entries.flatMap(outputs));
  for (const file of Object.values(known).flatMap(outputs)) {
    if (!kept.has(file)) rmSync(join(ART_FOLDER, file), { force: true });
  }
  write(join(ART_FOLDER, 'index.json'), JSON.stringify(index));
  write(LEDGER, JSON.stringify(ledger));
  return index;
}

function refuseDoubles({ atlases, files }: ArtIndex): void {
  const seen = new Set<string>();
  for (const name of [
    ...atlases.flatMap(atlas => Object.keys(atlas.pictures)),
    ...files.map(file => file.name),
  ]) {
    if (seen.has(name)) throw new Error(`Two sources draw ${name}`);
    seen.add(name);
  }
}
