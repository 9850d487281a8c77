/** Chooses the file with which the world goes on, and keeps the copy from which it could. */
import { spawnSync } from 'node:child_process';
import { copyFileSync, existsSync, renameSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';

const READER = join(import.meta.dirname, 'readStore.mjs');
/** Milliseconds; a damaged file may lead in circles. */
const LONGEST_READING = 60_000;

/** In bytes; 0 for what is not there. */
const sizeOf = (path: string): number => statSync(path, { throwIfNoEntry: false })?.size ?? 0;

/**
 * Why a file is no whole world; nothing for one that is. Fails when nobody could look, as on a machine without memory: that
 * says nothing about the file.
 */
function faultOf(path: string, log: (text: string) => void): string | undefined {
  if (sizeOf(path) === 0) return existsSync(path) ? 'it is empty' : 'it is gone';
  const { error, status, signal, stderr, stdout } = spawnSync(process.execPath, [READER, path], {
    encoding: 'utf8',
    timeout: LONGEST_READING,
  });
  if (status === 0) {
    if (stdout) log(`The saved world ${path} was damaged: ${stdout.trim()}.`);
    return undefined;
  }
  const tookTooLong = (error as NodeJS.ErrnoException | undefined)?.code === 'ETIMEDOUT';
  if ((error && !tookTooLong) || signal === 'SIGKILL')
    throw new Error(`The saved world ${path} could not be checked, and stays as it is: ${error ?? signal}`);
  return /^\w*Error: .*/m.exec(stderr)?.[0] ?? `reading it ends with ${signal ?? status}`;
}

/**
 * Leaves a whole world at the path, or nothing for a new one. Files that cannot be read are kept under other names, and
 * the world as the last start found it counts.
 */
export function chooseWorld(path: string, log: (text: string) => void): void {
  const copy = `${path}.before`;
  if (sizeOf(path) === 0 && sizeOf(copy) === 0) return;
  for (const file of [path, copy]) {
    const fault = faultOf(file, log);
    if (fault === undefined) {
      if (file === copy) {
        renameSync(copy, path);
        log('The world goes on as the last start found it.');
      }
      keepCopy(path, copy, log);
      return;
    }
    const aside = `${file}.broken-${Date.now()}`;
    if (sizeOf(file) > 0) renameSync(file, aside);
    rmSync(`${file}-lock`, { force: true });
    log(
      `The saved world ${file} cannot be read: ${fault}.${existsSync(aside) ? ` It is kept as ${aside}.` : ''}`,
    );
  }
  log('A new world begins.');
}

/** It is whole at any moment, and never gives way to less: a store grows, but does not shrink. */
function keepCopy(path: string, copy: string, log: (text: string) => void): void {
  const next = `${copy}.next`;
  try {
    copyFileSync(path, next);
    if (sizeOf(copy) > sizeOf(next)) {
      const aside = `${copy}.larger-${Date.now()}`;
      renameSync(copy, aside);
      log(`The saved world has become smaller. As it was before, it is kept as ${aside}.`);
    }
    renameSync(next, copy);
  } catch (error) {
    rmSync(next, { force: true });
    log(`The saved world could not be copied, and the copy of an earlier start stays: ${error}`);
  }
}
