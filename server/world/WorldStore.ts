/** Keeps the world on the disk, in an embedded database where each part of a record is an entry of its own. */
import { copyFileSync, existsSync, mkdirSync, renameSync, rmSync, statSync } from 'node:fs';
import { dirname } from 'node:path';
import { open, type RootDatabase } from 'lmdb';

/** Plain data by the names of its parts. */
export type PlainRecord = Record<string, unknown>;

/** JSON by the part's name; nothing for a part that is gone. */
export type Parts = ReadonlyMap<string, string | undefined>;

export interface Store {
  /** By their numbers, as the server finds them; none in a new world. */
  readonly records: ReadonlyMap<number, PlainRecord>;
  /** Writes all of it or nothing; fails when it could not. */
  write(changed: ReadonlyMap<number, Parts>): Promise<void>;
  close(): Promise<void>;
}

type Database = RootDatabase<string, [record: number, part: string]>;

export class WorldStore implements Store {
  readonly records = new Map<number, PlainRecord>();
  private readonly database: Database;

  /** A damaged file is kept under another name, and the world as the last start found it counts. */
  constructor(path: string, log: (text: string) => void) {
    mkdirSync(dirname(path), { recursive: true });
    const before = `${path}.before`;
    try {
      this.database = this.readAll(path);
      if (this.records.size > 0) copyFileSync(path, before);
    } catch (error) {
      const aside = `${path}.broken-${Date.now()}`;
      renameSync(path, aside);
      rmSync(`${path}-lock`, { force: true });
      log(`The saved world cannot be read, and is kept as ${aside}: ${error}`);
      if (existsSync(before)) renameSync(before, path);
      this.database = this.readAll(path);
    }
  }

  /** Gives a new store what was kept elsewhere. */
  async fill(records: ReadonlyMap<number, PlainRecord>): Promise<void> {
    const texts = (record: PlainRecord) =>
      Object.entries(record).map(([part, data]) => [part, JSON.stringify(data)] as const);
    await this.write(new Map([...records].map(([id, record]) => [id, new Map(texts(record))])));
    await this.database.flushed;
    for (const [id, record] of records) this.records.set(id, record);
  }

  async write(changed: ReadonlyMap<number, Parts>): Promise<void> {
    // What is written in one turn is one transaction.
    const written = [...changed].flatMap(([id, parts]) =>
      [...parts].map(([part, text]) =>
        text === undefined ? this.database.remove([id, part]) : this.database.put([id, part], text),
      ),
    );
    await Promise.all(written);
  }

  async close(): Promise<void> {
    await this.database.flushed;
    await this.database.close();
  }

  private readAll(path: string): Database {
    this.records.clear();
    const database: Database = open({ path, encoding: 'string' });
    const { lastPageNumber, pageSize } = database.getStats() as Record<string, number>;
    // To read beyond the end would end the server.
    const isWhole = statSync(path).size >= (Number(lastPageNumber) + 1) * Number(pageSize);
    if (!isWhole) throw new Error('its end is missing');
    for (const { key, value } of database.getRange()) {
      const [id, part] = key;
      const record = this.records.get(id) ?? {};
      record[part] = JSON.parse(value);
      this.records.set(id, record);
    }
    return database;
  }
}
