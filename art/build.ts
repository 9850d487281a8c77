/** Draws all pictures, clips, figures and sounds of the game into `.generated/art/`, and only what changed. */

import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { build } from 'esbuild';
import type { ArtFile, ArtIndex, Atlas } from './ArtIndex.ts';
import type { Source } from './draw.ts';

const HOME = resolve(dirname(fileURLToPath(import.meta.url)), '..');
export const ART_FOLDER = join(HOME, '.generated/art');
const LEDGER = join(ART_FOLDER, 'ledger.json');

/** Folders whose files each give pictures, clips, figures or sounds; folders below them hold what these share. */
const SOURCES = ['pictures', 'clips', 'figures', 'sounds'];

/** Libraries that shape what is drawn. */
const LIBRARIES = ['@napi-rs/canvas', '@iconify-json/game-icons', '@fontsource/ma-shan-zheng', 'sharp'];

interface Entry {
  /** Hash of all code that the source runs. */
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

/** Others may read the file at any time, so it changes in one step. */
function write(file: string, content: string | Buffer): void {
  const path = join(ART_FOLDER, file);
  const draft = `${path}.${process.pid}`;
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(draft, content);
  renameSync(draft, path);
}

const outputs = (entry?: Entry) => (entry ? [...entry.atlases, ...entry.files].map(({ file }) => file) : []);

/** Each source with all that it imports, as one script: what it is made of, and what runs it. */
async function bundles(): Promise<Record<string, string>> {
  const sources = SOURCES.filter(folder => existsSync(join(HOME, 'art', folder))).flatMap(folder =>
    readdirSync(join(HOME, 'art', folder), { withFileTypes: true })
      .filter(file => file.isFile() && file.name.endsWith('.ts'))
      .map(file => `art/${folder}/${file.name}`),
  );
  const { outputFiles } = await build({
    absWorkingDir: HOME,
    entryPoints: ['art/draw.ts', ...sources],
    outbase: 'art',
    outdir: '/',
    bundle: true,
    write: false,
    format: 'esm',
    platform: 'node',
    packages: 'external',
    minifySyntax: true,
    minifyWhitespace: true,
  });
  return Object.fromEntries(outputFiles.map(({ path, text }) => [path.slice(1, -'.js'.length), text]));
}

async function load(name: string, script: string): Promise<Source> {
  const file = `code/${name.replace('/', '-')}-${process.pid}-${performance.now()}.mjs`;
  write(file, script);
  try {
    return await import(pathToFileURL(join(ART_FOLDER, file)).href);
  } finally {
    rmSync(join(ART_FOLDER, file));
  }
}

export async function buildArt(): Promise<ArtIndex> {
  const { draw: drawScript = '', ...sources } = await bundles();
  const versions = LIBRARIES.map(
    name => JSON.parse(readFileSync(join(HOME, 'node_modules', name, 'package.json'), 'utf8')).version,
  );
  const hash = (text: string) => createHash('sha1').update(text).update(versions.join()).digest('hex');
  const common = hash(drawScript);

  const known = readLedger();
  const entries = Object.entries(sources).map(async ([name, script]): Promise<[string, Entry]> => {
    const fingerprint = hash(common + script);
    const before = known[name];
    if (before?.fingerprint === fingerprint) return [name, before];
    const { draw } = await import('./draw.ts');
    const { atlases, files, contents } = await draw(name, await load(name, script));
    for (const [file, content] of Object.entries(contents)) write(file, content);
    return [name, { fingerprint, atlases, files }];
  });
  const ledger: Ledger = Object.fromEntries(await Promise.all(entries));

  const index: ArtIndex = {
    atlases: Object.values(ledger).flatMap(entry => entry.atlases),
    files: Object.values(ledger).flatMap(entry => entry.files),
  };
  refuseDoubles(index);
  const kept = new Set(Object.values(ledger).flatMap(outputs));
  for (const file of Object.values(known).flatMap(outputs)) {
    if (!kept.has(file)) rmSync(join(ART_FOLDER, file), { force: true });
  }
  write('index.json', JSON.stringify(index));
  write('ledger.json', JSON.stringify(ledger));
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
