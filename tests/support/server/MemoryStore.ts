/** Keeps a world as the disk does, for a world that follows it. */
import type { Parts, PlainRecord, Store } from '../../../server/world/store/WorldStore.ts';

export class MemoryStore implements Store {
  /**
   * Goes from record id to part name to JSON text. Text doesn't follow later changes to the
   * objects it was made from, so only what was written shows up here.
   */
  private readonly texts = new Map<number, Map<string, string>>();

  get records(): ReadonlyMap<number, PlainRecord> {
    const parsed = (parts: Map<string, string>) =>
      Object.fromEntries([...parts].map(([part, text]) => [part, JSON.parse(text)]));
    return new Map([...this.texts].map(([id, parts]) => [id, parsed(parts)]));
  }

  async write(changed: ReadonlyMap<number, Parts>): Promise<void> {
    for (const [id, parts] of changed) {
      const texts = this.texts.get(id) ?? new Map();
      this.texts.set(id, texts);
      for (const [part, text] of parts) {
        // A write touches only the parts it names. A record whose last part is removed stays, as
        // an empty object.
        if (text === undefined) texts.delete(part);
        else texts.set(part, text);
      }
    }
  }

  async close(): Promise<void> {}
}
