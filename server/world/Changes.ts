/**
 * Notices by itself what changes in the records of the world. Whoever takes a part of a record in hand may change it, so
 * all such parts are compared a moment later, and what has changed is written.
 */
import type { Parts, PlainRecord, Store } from './WorldStore.ts';

/** Milliseconds in which further changes go into the same writing, and those after which a failed one is tried again. */
const [DELAY, PAUSE] = [150, 5000];

/** One record, seen by all who read and change it. */
class Watched implements ProxyHandler<PlainRecord> {
  readonly id: number;
  /** On the disk; others are written whole as soon as they have changed. */
  isStored: boolean;
  /** To be written whole in any case. */
  isDue: boolean;
  private readonly data: PlainRecord;
  private readonly onTouch: (watched: Watched) => void;
  /** The parts that somebody has had in hand since the last writing, as they were then. */
  private readonly before = new Map<string | symbol, string | undefined>();

  constructor(id: number, data: PlainRecord, isStored: boolean, onTouch: (watched: Watched) => void) {
    this.id = id;
    this.data = data;
    this.isStored = isStored;
    this.isDue = false;
    this.onTouch = onTouch;
  }

  get(data: PlainRecord, part: string): unknown {
    const value = data[part];
    if (typeof value === 'object' && !this.before.has(part)) this.touch(part);
    return value;
  }

  set(data: PlainRecord, part: string, value: unknown): boolean {
    if (!this.before.has(part)) this.touch(part);
    data[part] = value;
    return true;
  }

  deleteProperty(data: PlainRecord, part: string): boolean {
    if (!this.before.has(part)) this.touch(part);
    return delete data[part];
  }

  /** Since it was asked last. */
  takeChanged(): Parts {
    const parts = [...this.before.keys()].map(part => this.textOf(part as string));
    const changed = parts.filter(([part, text]) => text !== this.before.get(part));
    this.before.clear();
    const isWhole = this.isDue || (!this.isStored && changed.length > 0);
    return new Map(isWhole ? Object.keys(this.data).map(part => this.textOf(part)) : changed);
  }

  private touch(part: string): void {
    if (this.before.size === 0) this.onTouch(this);
    this.before.set(part, JSON.stringify(this.data[part]));
  }

  private textOf(part: string): [part: string, text: string | undefined] {
    return [part, JSON.stringify(this.data[part])];
  }
}

export class Changes {
  private readonly store: Store;
  private readonly log: (text: string) => void;
  private readonly touched = new Set<Watched>();
  private timer: NodeJS.Timeout | null = null;

  constructor(store: Store, log: (text: string) => void) {
    this.store = store;
    this.log = log;
  }

  /** The same record, for everybody to read and to change; a new one counts as changed. */
  watch<Data extends object>(id: number, data: Data, isNew: boolean): Data {
    const watched = new Watched(id, data as never, this.store.records.has(id), this.writeSoon);
    if (isNew) this.writeWhole(watched);
    return new Proxy(data, watched as ProxyHandler<object>) as Data;
  }

  async write(): Promise<void> {
    if (this.timer) clearTimeout(this.timer);
    this.timer = null;
    const changed = new Map<Watched, Parts>();
    for (const watched of this.touched) {
      const parts = watched.takeChanged();
      if (parts.size > 0) changed.set(watched, parts);
    }
    this.touched.clear();
    if (changed.size === 0) return;
    for (const watched of changed.keys()) Object.assign(watched, { isStored: true, isDue: false });
    try {
      await this.store.write(new Map([...changed].map(([{ id }, parts]) => [id, parts])));
    } catch (error) {
      this.log(`The world could not be saved, and is tried again: ${error}`);
      for (const watched of changed.keys()) this.writeWhole(watched, PAUSE);
    }
  }

  private writeWhole(watched: Watched, delay = DELAY): void {
    watched.isDue = true;
    this.writeSoon(watched, delay);
  }

  private readonly writeSoon = (watched: Watched, delay = DELAY): void => {
    this.touched.add(watched);
    this.timer ??= setTimeout(() => this.write(), delay);
  };
}
