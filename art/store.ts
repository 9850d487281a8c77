/** Keeps what has been drawn for all clones on this machine, so that each picture is drawn once. */
import { createHash } from 'node:crypto';
import {
  constants,
  copyFileSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
} from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import type { Drawn } from './Drawn.ts';
import { write } from './write.ts';

type Sheets = Pick<Drawn, 'atlases' | 'files'>;

const STORE = process.env.ART_STORE ?? join(homedir(), '.cache/game-art');
const FORGET_AFTER = 14 * 24 * 60 * 60 * 1000;

const filesOf = ({ atlases, files }: Sheets) => [...atlases, ...files].map(({ file }) => file);

/** Brings what a source with this fingerprint gives into the folder; null when nobody has drawn it yet. */
export function takeDrawn(fingerprint: string, folder: string): Sheets | null {
  const shelf = join(STORE, fingerprint);
  try {
    const sheets: Sheets = JSON.parse(readFileSync(join(shelf, 'sheets.json'), 'utf8'));
    mkdirSync(folder, { recursive: true });
    for (const file of filesOf(sheets)) {
      const draft = join(folder, `${file}.${process.pid}`);
      copyFileSync(join(shelf, file), draft, constants.COPYFILE_FICLONE);
      renameSync(draft, join(folder, file));
    }
    const now = Date.now() / 1000;
    utimesSync(shelf, now, now);
    return sheets;
  } catch {
    return null;
  }
}

/** Keeps for others what has just been drawn. A store that cannot be written only costs time. */
export function keepDrawn(fingerprint: string, folder: string, { atlases, files }: Sheets): void {
  const draft = join(STORE, `${fingerprint}.${process.pid}`);
  try {
    mkdirSync(draft, { recursive: true });
    for (const file of filesOf({ atlases, files })) copyFileSync(join(folder, file), join(draft, file));
    write(join(draft, 'sheets.json'), JSON.stringify({ atlases, files }));
    renameSync(draft, join(STORE, fingerprint));
  } catch {
    rmSync(draft, { recursive: true, force: true });
  }
}

/**
 * The file of a picture with these pixels. Making it takes most of the time, and a change to shared code leaves most
 * pictures as they were.
 */
export async function encodedOnce(
  pixels: NodeJS.ArrayBufferView,
  settings: string,
  encode: () => Promise<Buffer>,
): Promise<Buffer> {
  const path = join(STORE, `${createHash('sha1').update(pixels).update(settings).digest('hex')}.webp`);
  try {
    const known = readFileSync(path);
    const now = Date.now() / 1000;
    utimesSync(path, now, now);
    return known;
  } catch {
    const content = await encode();
    try {
      write(path, content);
    } catch {
      // It only costs time.
    }
    return content;
  }
}

/** Throws away what no build has wanted for two weeks. */
export function tidyStore(): void {
  try {
    for (const shelf of readdirSync(STORE)) {
      const path = join(STORE, shelf);
      if (Date.now() - statSync(path).mtimeMs > FORGET_AFTER) rmSync(path, { recursive: true, force: true });
    }
  } catch {
    // Another build is tidying it.
  }
}
