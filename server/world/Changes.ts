/**
 * Notices by itself what changes in the records of the world. Whoever takes a part of a record in hand may change it, so
 * all such parts are compared a moment later, and what has changed is written.
 */
import type { Parts, Store } from './WorldStore.ts';

/** Milliseconds in which further changes go into the same writing. */
const DELAY = 150;

interface Watched {
  readonly id: number;
  readonly data: object;
  /** The parts that somebody has had in hand since the last writing, as they were then. */
  readonly before: Map<string, string | undefined>;
  /** Others are written whole as soon as they have changed. */
  isStored: boolean;
  /** To be written whole in any case. */
  isDue: boolean;
}

const textOf = ({ data }: Pick<Watched, 'data'>, part: string): string | undefined =>
  JSON.stringify((data as Record<string, unknown>)[part]);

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
    const before = new Map<string, string | undefined>();
    const watched = { id, data, before, isStored: this.store.records.has(id), isDue: isNew };
    if (isNew) this.writeSoon(watched);
    const touch = (part: string | symbol) => {
      if (typeof part !== 'string' || before.has(part)) return;
      before.set(part, textOf(watched, part));
      this.writeSoon(watched);
    };
    return new Proxy(data, {
      get(_, part) {
        const value = Reflect.get(data, part);
        if (typeof value === 'object') touch(part);
        return value;
      },
      set(_, part, value) {
        touch(part);
        return Reflect.set(data, part, value);
      },
      deleteProperty(_, part) {
        touch(part);
        return Reflect.deleteProperty(data, part);
      },
    });
  }

  async write(): Promise<void> {
    if (this.timer) clearTimeout(this.timer);
    this.timer = null;
    const changed = new Map([...this.touched].map(watched => [watched, changedParts(watched)] as const));
    this.touched.clear();
    for (const [watched, parts] of changed) {
      watched.before.clear();
      if (parts.size === 0) changed.delete(watched);
      else Object.assign(watched, { isStored: true, isDue: false });
    }
    if (changed.size === 0) return;
    try {
      await this.store.write(new Map([...changed].map(([{ id }, parts]) => [id, parts])));
    } catch (error) {
      this.log(`The world could not be saved: ${error}`);
      for (const watched of changed.keys()) {
        watched.isDue = true;
        this.touched.add(watched);
      }
    }
  }

  private writeSoon(watched: Watched): void {
    this.touched.add(watched);
    this.timer ??= setTimeout(() => this.write(), DELAY);
  }
}

function changedParts(watched: Watched): Parts {
  const { before, data, isDue, isStored } = watched;
  const now = [...before.keys()].map(part => [part, textOf(watched, part)] as const);
  const changed = now.filter(([part, text]) => text !== before.get(part));
  const isWhole = isDue || (!isStored && changed.length > 0);
  return new Map(isWhole ? Object.keys(data).map(part => [part, textOf(watched, part)]) : changed);
}
