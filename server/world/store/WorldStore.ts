/** Keeps the world on the disk, in an embedded database where each part of a record is an entry of its own. */
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { open, type RootDatabase } from 'lmdb';
import { chooseWorld } from './StoreFiles.ts';
import { StoreLock } from './StoreLock.ts';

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
  private readonly lock: StoreLock | undefined;

  private constructor(path: string, lock: StoreLock | undefined) {
    this.lock = lock;
    this.database = open({ path, encoding: 'string' });
    for (const { key, value } of this.database.getRange()) {
      const [id, part] = key;
      const record = this.records.get(id) ?? {};
      record[part] = JSON.parse(value);
      this.records.set(id, record);
    }
  }

  /** Fails with `StoreInUse` while another server plays the same world. */
  static async open(path: string, log: (text: string) => void): Promise<WorldStore> {
    mkdirSync(dirname(path), { recursive: true });
    const lock = await StoreLock.take(path, log);
    try {
      chooseWorld(path, log);
      return new WorldStore(path, lock);
    } catch (error) {
      await lock?.release();
      throw error;
    }
  }

  /** Gives a new store what was kept elsewhere. */
  async fill(records: ReadonlyMap<number, PlainRecord>): Promise<void> {
    const texts = (record: PlainRecord) =>
      Object.entries(record).map(([part, data]) => [part, JSON.stringify(data)] as const);
    await this.write(new Map([...records].map(([id, record]) => [id, new Map(texts(record))])));
    for (const [id, record] of records) this.records.set(id, record);
  }

  /** At once, as the database ends the server when it runs out of room behind one's back. */
  async write(changed: ReadonlyMap<number, Parts>): Promise<void> {
    this.database.transactionSync(() => {
      for (const [id, parts] of changed)
        for (const [part, text] of parts) {
          if (text === undefined) this.database.removeSync([id, part]);
          else this.database.putSync([id, part], text);
        }
    });
  }

  async close(): Promise<void> {
    await this.database.close();
    await this.lock?.release();
  }
}
