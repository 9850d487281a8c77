/** Keeps the world on the disk: written soon after a change, always as a whole. */
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

/** Milliseconds in which further changes go into the same writing. */
const DELAY = 200;

export class SaveFile {
  private readonly path: string;
  private readonly log: (text: string) => void;
  private written = '';
  private timer: NodeJS.Timeout | null = null;

  constructor(path: string, log: (text: string) => void) {
    this.path = path;
    this.log = log;
  }

  /** Nothing for a new world. A file that `isGood` does not know is kept under another name. */
  read<State>(isGood: (content: unknown) => content is State): State | undefined {
    if (!existsSync(this.path)) return undefined;
    this.written = readFileSync(this.path, 'utf8');
    try {
      const content: unknown = JSON.parse(this.written);
      if (isGood(content)) return content;
    } catch {}
    const aside = `${this.path}.broken-${Date.now()}`;
    renameSync(this.path, aside);
    this.log(`The save file cannot be read. It is kept as ${aside}; a new world begins.`);
    return undefined;
  }

  writeSoon(state: unknown): void {
    this.timer ??= setTimeout(() => this.write(state), DELAY);
  }

  write(state: unknown): void {
    if (this.timer) clearTimeout(this.timer);
    this.timer = null;
    const text = JSON.stringify(state);
    if (text === this.written) return;
    try {
      // Whoever reads it, whenever this process ends: there is always one whole file.
      mkdirSync(dirname(this.path), { recursive: true });
      writeFileSync(`${this.path}.new`, text, { flush: true });
      renameSync(`${this.path}.new`, this.path);
      this.written = text;
    } catch (error) {
      this.log(`The world could not be saved: ${error}`);
    }
  }
}
