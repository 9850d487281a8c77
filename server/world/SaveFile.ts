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

  /**
   * Nothing for a new world. A file that `isGood` does not know is kept under another name, and the one before it
   * counts.
   */
  read<State>(isGood: (content: unknown) => content is State): State | undefined {
    for (const path of [this.path, this.before]) {
      if (!existsSync(path)) continue;
      this.written = readFileSync(path, 'utf8');
      const content = parsed(this.written);
      if (isGood(content)) return content;
      const aside = `${path}.broken-${Date.now()}`;
      renameSync(path, aside);
      this.written = '';
      this.log(`The save file cannot be read, and is kept as ${aside}.`);
    }
    return undefined;
  }

  /** The last writing but one. */
  private get before(): string {
    return `${this.path}.before`;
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
      // Whenever this process ends, there is one whole file.
      mkdirSync(dirname(this.path), { recursive: true });
      writeFileSync(`${this.path}.new`, text, { flush: true });
      if (existsSync(this.path)) renameSync(this.path, this.before);
      renameSync(`${this.path}.new`, this.path);
      this.written = text;
    } catch (error) {
      this.log(`The world could not be saved: ${error}`);
    }
  }
}

/** Nothing for what is no JSON. */
function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
