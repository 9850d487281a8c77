/** The folder that the pack step fills: writes what has changed and takes away what is gone. */
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { write } from '../../art/write.ts';

interface Packed {
  /** Hash of what the file was made from. */
  readonly source: string;
  /** Hash of the file itself, which is its version. */
  readonly version: string;
}

export type Content = string | Uint8Array;

export const hash = (...contents: readonly Content[]): string => {
  const sum = createHash('sha1');
  for (const content of contents) sum.update(content);
  return sum.digest('hex').slice(0, 10);
};

/** Remembers the last run. */
const LEDGER = '.packed.json';

export class Output {
  private readonly folder: string;
  private readonly recipe: string;
  private readonly before: Record<string, Packed>;
  private readonly files: Record<string, Packed> = {};

  /** `recipe` stands for all that shapes the files beside their sources. */
  constructor(folder: string, recipe: string) {
    this.folder = folder;
    this.recipe = recipe;
    const ledger = join(folder, LEDGER);
    this.before = existsSync(ledger) ? JSON.parse(readFileSync(ledger, 'utf8')) : {};
  }

  /** Makes a file out of its source, unless both are as they were; gives the file's version. */
  write(path: string, source: Content, make: () => Content = () => source): string {
    const known = this.before[path];
    const sourceHash = hash(this.recipe, source);
    if (known?.source === sourceHash && existsSync(join(this.folder, path))) this.files[path] = known;
    else {
      const content = make();
      this.files[path] = { source: sourceHash, version: hash(content) };
      write(join(this.folder, path), content);
    }
    return (this.files[path] as Packed).version;
  }

  finish(): void {
    for (const path of Object.keys(this.before)) {
      if (!this.files[path]) rmSync(join(this.folder, path), { force: true });
    }
    write(join(this.folder, LEDGER), JSON.stringify(this.files));
  }
}
