/**
 * Notices by itself what changes in the records of the world. Whoever takes a part of a record in hand may change it, so
 * all such parts are compared a moment later, and what has changed is written. What a refused request has changed gets back
 * what it was. The text of a part is kept until somebody has the part in hand again, as writing it takes most of the time.
 */
import { isNoted, note } from '../Seen.ts';
import { attempt, ifUndone, underWay } from '../WholeOrNot.ts';
import { copyOf } from './CopyOf.ts';
import type { Parts, Store } from './WorldStore.ts';

/** Milliseconds in which further changes go into the same writing, and those after which a failed one is tried again. */
const [DELAY, PAUSE] = [150, 5000];
/** Characters of all texts that are kept; then those are gone that were written first. */
const MOST_KEPT = 30_000_000;

/** By the name of a part, where its value lies; the same for all records. */
const places = new Map<string, number>();
/** By place. */
const names: string[] = [];
const accessors: PropertyDescriptor[] = [];

/** What is kept for a world, and goes with it. */
interface Texts {
  /** Records of which texts are kept, in the order in which they were first written. */
  readonly written: Set<Watched>;
  /** Characters of all of them. */
  kept: number;
}
const noTexts = (): Texts => ({ written: new Set(), kept: 0 });

/** What is known of one record: its parts, and what has become of them since the last writing. */
class Watched {
  readonly id: number;
  /** On the disk; others are written whole as soon as they have changed. */
  isStored: boolean;
  /** To be written whole in any case. */
  isDue = false;
  readonly values: unknown[] = [];
  /** By place: the attempt in which the part was noted last. */
  readonly noted: number[] = [];
  /** The parts that somebody has had in hand since the last writing, as they were then. */
  readonly before = new Map<number, string | undefined>();
  /** By place, as far as somebody has asked for them, and the attempts in which they were written. */
  private readonly texts: (string | undefined)[] = [];
  private readonly writtenIn: number[] = [];
  /** By place: the last attempt that would give the part back as it was. */
  private readonly undoneBy: number[] = [];
  private readonly all: Texts;
  private readonly onTouch: ((watched: Watched) => void) | undefined;

  /** Nobody writes it without `onTouch`. */
  constructor(id: number, isStored: boolean, all: Texts, onTouch?: (watched: Watched) => void) {
    this.id = id;
    this.isStored = isStored;
    this.all = all;
    this.onTouch = onTouch;
  }

  /** Before somebody gets it in hand, or sets it. */
  touch(place: number): void {
    // Many begin with the same, and most never look at most of it.
    if (this.noted[place] === undefined) this.values[place] = copyOf(this.values[place]);
    const isNew = this.onTouch !== undefined && !this.before.has(place);
    const current = underWay();
    if (isNew || (current > 0 && this.undoneBy[place] !== current)) {
      const text = this.textOf(place);
      this.undoneBy[place] = current;
      ifUndone(() => this.restore(place, text));
      if (isNew && this.before.size === 0) this.onTouch?.(this);
      if (isNew) this.before.set(place, text);
    }
    this.noted[place] = attempt.number;
    if (isNoted()) this.noteSight(place);
  }

  /** Others may have changed it in this attempt; then it is looked at once more. */
  private noteSight(place: number): void {
    const text = this.texts[place];
    note(() => this.textOf(place) === text);
  }

  /** Written anew if somebody has had the part in hand since. */
  private textOf(place: number): string | undefined {
    const { [place]: writtenIn = 0 } = this.writtenIn;
    const { [place]: noted = 0 } = this.noted;
    if (writtenIn > noted) return this.texts[place];
    const text = JSON.stringify(this.values[place]);
    const { all } = this;
    all.kept += (text?.length ?? 0) - (this.texts[place]?.length ?? 0);
    this.texts[place] = text;
    this.writtenIn[place] = attempt.number;
    all.written.add(this);
    for (const first of all.written) {
      if (all.kept <= MOST_KEPT || first === this) break;
      first.forgetTexts();
    }
    return text;
  }

  private forgetTexts(): void {
    for (const text of this.texts) this.all.kept -= text?.length ?? 0;
    this.texts.length = 0;
    this.writtenIn.length = 0;
    this.all.written.delete(this);
  }

  /** What has not changed stays the same object, for those who still hold it. */
  private restore(place: number, text: string | undefined): void {
    this.writtenIn[place] = 0;
    if (JSON.stringify(this.values[place]) === text) return;
    this.values[place] = text === undefined ? undefined : JSON.parse(text);
  }

  /** Since it was asked last. */
  takeChanged(): Parts {
    const changed = new Map<string, string | undefined>();
    for (const [place, before] of this.before) {
      const text = this.textOf(place);
      if (text !== before) changed.set(names[place] as string, text);
    }
    this.before.clear();
    const isWhole = this.isDue || (!this.isStored && changed.size > 0);
    if (isWhole)
      this.values.forEach((value, place) => {
        changed.set(names[place] as string, JSON.stringify(value));
      });
    return changed;
  }
}

/**
 * A record as all see it who read and change it. Each of its parts has a getter of its own, as the server reads millions
 * of them in a second; a `Proxy` takes four times as long.
 */
class WatchedRecord {
  readonly #watched: Watched;

  constructor(watched: Watched, data: object) {
    this.#watched = watched;
    for (const [part, value] of Object.entries(data)) this.#add(part, value);
  }

  /** Notices parts that a record has not had before. */
  static readonly newcomers = new Proxy(Object.prototype, {
    set(_, part, value, record: WatchedRecord) {
      record.#add(part as string, undefined);
      return Reflect.set(record, part, value);
    },
  });

  #add(part: string, value: unknown): void {
    const place = places.get(part) ?? places.size;
    places.set(part, place);
    names[place] = part;
    accessors[place] ??= WatchedRecord.#accessorOf(place);
    this.#watched.values[place] = value;
    Object.defineProperty(this, part, accessors[place]);
  }

  static #accessorOf(place: number): PropertyDescriptor & ThisType<WatchedRecord> {
    return {
      enumerable: true,
      get() {
        const watched = this.#watched;
        const value = watched.values[place];
        if (typeof value !== 'object' || watched.noted[place] === attempt.number) return value;
        watched.touch(place);
        return watched.values[place];
      },
      set(value) {
        const watched = this.#watched;
        if (watched.noted[place] !== attempt.number) watched.touch(place);
        watched.values[place] = value;
      },
    };
  }
}
Object.setPrototypeOf(WatchedRecord.prototype, WatchedRecord.newcomers);

/** For what lasts as long as the server runs; refused requests change nothing in it either. */
export const unsaved = <Data extends object>(data: Data): Data =>
  new WatchedRecord(new Watched(0, false, noTexts()), data) as Data;

export class Changes {
  private readonly store: Store | undefined;
  /** The records that it holds from before. */
  private readonly stored: ReadonlySet<number>;
  private readonly log: (text: string) => void;
  private readonly texts = noTexts();
  private readonly touched = new Set<Watched>();
  private timer: NodeJS.Timeout | null = null;

  /** Without a store, the world ends with the server. */
  constructor(store: Store | undefined, log: (text: string) => void) {
    this.store = store;
    this.stored = new Set(store?.records.keys());
    this.log = log;
  }

  /** The same record, for everybody to read and to change; a new one counts as changed. `data` stays as it is. */
  watch<Data extends object>(id: number, data: Data, isNew: boolean): Data {
    const { store } = this;
    const watched = new Watched(id, this.stored.has(id), this.texts, store && this.writeSoon);
    if (store && isNew) this.writeWhole(watched);
    return new WatchedRecord(watched, data) as Data;
  }

  /** Tells whether all of it is on the disk. */
  async write(): Promise<boolean> {
    if (this.timer) clearTimeout(this.timer);
    this.timer = null;
    const changed = new Map<Watched, Parts>();
    // Whoever has had them in hand is done with them.
    attempt.number++;
    for (const watched of this.touched) {
      const parts = watched.takeChanged();
      if (parts.size > 0) changed.set(watched, parts);
    }
    this.touched.clear();
    if (changed.size === 0) return true;
    for (const watched of changed.keys()) Object.assign(watched, { isStored: true, isDue: false });
    try {
      await this.store?.write(new Map([...changed].map(([{ id }, parts]) => [id, parts])));
      return true;
    } catch (error) {
      this.log(`The world could not be saved, and is tried again: ${error}`);
      for (const watched of changed.keys()) this.writeWhole(watched, PAUSE);
      return false;
    }
  }

  /** What could not be written by now is lost, and the log has told so. */
  async close(): Promise<void> {
    await this.write();
    if (this.timer) clearTimeout(this.timer);
    await this.store?.close();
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
