/** The asset manager: what resources there are, which are loaded, and how files come in. */
import { soundLoader } from '../device/Sound.ts';
import { reportError } from '../display/Emitter.ts';
import { bring, dropFetches, fetchFile, Refused } from '../net/download.ts';
import { fontLoader } from '../ui/text/fontLoader.ts';
import { LoadQueue } from './LoadQueue.ts';
import { bytesLoader, decodeImage, jsonLoader, pictureLoader, textLoader } from './loaders.ts';
import { Picture } from './Picture.ts';
import { PictureRoom } from './PictureRoom.ts';
import { PictureSheet } from './PictureSheet.ts';
import type { PictureInfo, ResourceConfig, ResourceItem } from './ResourceConfig.ts';
import { ResourceFile } from './ResourceFile.ts';
import { addressOf, type LoaderHost, type ResourceLoader } from './ResourceLoader.ts';
import { sendSheet } from './sendSheet.ts';

/** Gives every address its version, so that a cached file is used until it changes. */
export interface VersionController {
  /** Is awaited before the first file is fetched. */
  init(): Promise<void>;
  getVirtualUrl(address: string): string;
}

export interface GroupOptions {
  /** Higher ones go first; single loads have 0. */
  priority?: number;
  progress?: (done: number, total: number) => void;
}

/** What a load by address can give. */
interface FileTypes {
  bytes: Uint8Array;
  text: string;
  json: unknown;
  picture: Picture;
}

/** A file that is fetched before somebody asks for it. */
interface Ahead {
  readonly bytes: Promise<Uint8Array>;
  /** What `read` has made of it; null when it has failed. */
  value?: Promise<{ readonly made: unknown } | null>;
}

interface Entry {
  readonly file: ResourceFile;
  /** The resource's name within the file. */
  readonly part: string;
}

class Assets {
  /** `anonymous` or `use-credentials`: how files of other hosts are asked for. */
  crossOrigin = 'anonymous';
  /** How bytes come in and become pictures; tests replace both. */
  fetch = (address: string, fresh = false) =>
    fetchFile(address, {
      credentials: this.crossOrigin === 'use-credentials' ? 'include' : 'same-origin',
      cache: fresh ? 'reload' : 'default',
    });
  decode = decodeImage;

  private readonly room = new PictureRoom();
  private readonly queue = new LoadQueue();
  private readonly loaders = new Map<string, ResourceLoader>();
  private readonly entries = new Map<string, Entry>();
  private readonly groups = new Map<string, readonly string[]>();
  /** Pictures loaded by address, for as long as they are in memory. */
  private readonly remote = new Map<string, ResourceFile>();
  /** Files that were fetched before somebody asks for them, by their addresses with versions. */
  private readonly ahead = new Map<string, Ahead>();
  private versions: VersionController | null = null;
  private versionsReady: Promise<void> | undefined;

  constructor() {
    this.reset();
  }

  /** Forgets everything, so that the next test starts clean. */
  reset(): void {
    for (const file of [...this.files()]) this.free(file);
    this.entries.clear();
    this.groups.clear();
    this.remote.clear();
    this.ahead.clear();
    this.loaders.clear();
    this.setLoader('bytes', bytesLoader);
    this.setLoader('text', textLoader);
    this.setLoader('json', jsonLoader);
    this.setLoader('picture', pictureLoader);
    this.setLoader('sound', soundLoader);
    this.setLoader('font', fontLoader);
    this.setVersions(null);
  }

  // ---- settings

  /** How many files are loaded at once. */
  get maxLoads(): number {
    return this.queue.limit;
  }
  set maxLoads(value: number) {
    this.queue.limit = value;
  }

  /** For how many milliseconds nothing urgent must have been on its way before files for later may come. */
  get loadPause(): number {
    return this.queue.pause;
  }
  set loadPause(value: number) {
    this.queue.pause = value;
  }

  /** Megabytes that pictures may take before those go that nobody shows. */
  get pictureRoom(): number {
    return this.room.limit;
  }
  set pictureRoom(value: number) {
    this.room.limit = value;
  }

  /** Engine: so much of the room, in bytes, is taken for good by something else. */
  holdRoom(bytes: number): void {
    this.room.hold(bytes);
  }

  setLoader<Value>(type: string, loader: ResourceLoader<Value>): void {
    this.loaders.set(type, loader as ResourceLoader);
  }

  setVersions(versions: VersionController | null): void {
    this.versions = versions;
    this.versionsReady = undefined;
  }

  versioned(address: string): string {
    const inline = /^(data|blob):/.test(address);
    return inline || !this.versions ? address : this.versions.getVirtualUrl(address);
  }

  // ---- what there is

  /** Adds the resources and groups of a configuration file; later files replace what earlier ones name alike. */
  async loadConfig(address: string, root = ''): Promise<void> {
    const config = (await this.loadUrl(`${root}${address}`, 'json')) as ResourceConfig;
    for (const item of config.resources) this.add({ ...item, root });
    for (const [name, resources] of Object.entries(config.groups ?? {})) this.setGroup(name, resources);
  }

  /**
   * Adds a file with its resource or, for an atlas, its resources; those of the same names are replaced. A file that
   * is known already stays as it is, loaded or not.
   */
  add(item: ResourceItem): void {
    const known = this.entries.get(item.name)?.file;
    const file =
      known && JSON.stringify(known.item) === JSON.stringify(item) ? known : new ResourceFile(item);
    for (const name of [item.name, ...Object.keys(item.pictures ?? {})]) {
      this.setEntry(name, { file, part: name });
    }
  }

  /** From now on `name` stands for the resource that `other` stands for. */
  repoint(name: string, other: string): void {
    const entry = this.entries.get(other);
    if (!entry) throw new Error(`There is no resource "${other}"`);
    this.setEntry(name, entry);
  }

  /** Whether a resource of that name is known; it need not be loaded. */
  has(name: string): boolean {
    return this.entries.has(name);
  }

  setGroup(name: string, resources: readonly string[]): void {
    this.groups.set(name, resources);
  }

  /** Size and edges of a picture, known before it is loaded; of an address, only while it is in memory. */
  pictureInfo(source: string): PictureInfo | null {
    const entry = this.entry(source);
    return entry?.file.info(entry.part) ?? null;
  }

  // ---- loading

  /** The value of a loaded resource: a `Picture`, a JSON value, a text, bytes. Else `undefined`. */
  get(name: string): unknown {
    const entry = this.entry(name);
    return entry?.file.get(entry.part);
  }

  async load(name: string, priority = 0): Promise<unknown> {
    const entry = this.entries.get(name);
    if (!entry) throw new Error(`There is no resource "${name}"`);
    await this.fill(entry.file, priority);
    return entry.file.get(entry.part);
  }

  /** Loads the file at an address that no configuration names. */
  async loadUrl<Type extends keyof FileTypes>(address: string, type: Type): Promise<FileTypes[Type]> {
    const file = this.remote.get(address) ?? new ResourceFile({ name: address, type, url: address });
    if (type === 'picture') this.remote.set(address, file);
    try {
      await this.fill(file, 0);
    } catch (error) {
      this.remote.delete(address);
      throw error;
    }
    return file.get(address) as FileTypes[Type];
  }

  /**
   * Loads the bytes of a resource or of an address and answers what `read` makes of them; nothing is kept. Whoever opens
   * files in a way of its own takes this, since only `read` can tell that a file is damaged.
   */
  async open<Value>(source: string, read: (bytes: Uint8Array) => Value | Promise<Value>): Promise<Value> {
    const item = this.entries.get(source)?.file.item ?? { name: source, type: 'bytes', url: source };
    const address = this.versioned(addressOf(item));
    const ahead = this.ahead.get(address);
    const value = await ahead?.value;
    if (value) {
      this.ahead.delete(address);
      return value.made as Value;
    }
    return this.bring(item, async fresh => {
      const host = this.host(fresh);
      const load = async () => read(await host.fetch(host.versioned(addressOf(item))));
      // What has been fetched ahead takes no place on the line.
      return this.ahead.has(address) ? load() : this.queue.run({ priority: 0 }, load);
    });
  }

  /**
   * The file comes now, beside all others, and waits for whoever loads or opens it. With `read`, it is opened as well, as those would
   * do it who ask for it. The address has its version already. Ends when the file is there, or is lost: then it is fetched again when
   * its turn comes.
   */
  async fetchAhead(address: string, read?: (bytes: Uint8Array) => unknown): Promise<void> {
    const file: Ahead = this.ahead.get(address) ?? {
      bytes: bring(fresh => this.fetch(address, fresh)),
    };
    this.ahead.set(address, file);
    const bytes = await file.bytes.catch(() => null);
    // Somebody may have taken it, or wait for it.
    if (this.ahead.get(address) !== file) return;
    if (!bytes) this.ahead.delete(address);
    if (!bytes || !read) return;
    file.value ??= (async () => ({ made: await read(bytes) }))().catch(() => null);
    await file.value;
  }

  /** Lets go of the files that are on their way, as for a restart of the game: they count as lost. */
  dropLoads(): void {
    dropFetches();
  }

  /** The picture with this resource name or address. */
  async loadPicture(source: string): Promise<Picture> {
    const value = this.has(source) ? await this.load(source) : await this.loadUrl(source, 'picture');
    if (value instanceof Picture) return value;
    throw new Error(`${source} is no picture`);
  }

  /** Ends in any case, and answers what went wrong. */
  async loadGroup(name: string, { priority = 0, progress }: GroupOptions = {}): Promise<readonly Error[]> {
    const resources = this.groups.get(name);
    if (!resources) return [new Error(`There is no resource group "${name}"`)];
    const errors: Error[] = [];
    // Who asks for a group needs all of it at once.
    const held: PictureSheet[] = [];
    let done = 0;
    const loadOne = async (resource: string) => {
      await this.load(resource, priority).catch(error => errors.push(error));
      const value = this.entry(resource)?.file.value;
      if (value instanceof PictureSheet) {
        value.retain();
        held.push(value);
      }
      done++;
      try {
        progress?.(done, resources.length);
      } catch (error) {
        reportError(error);
      }
    };
    await Promise.all(resources.map(loadOne));
    for (const sheet of held) {
      sheet.release();
      this.room.await(sheet);
    }
    return errors;
  }

  /**
   * Nobody needs the resource, or those of a group, for now. Pictures stay while there is room, and so does what came with
   * them; the answer tells whether all has gone.
   */
  letGo(name: string): boolean {
    const files = this.withMembers(name);
    if (!this.room.isFull && files.some(({ value }) => value instanceof PictureSheet)) return false;
    for (const file of files) this.drop(file);
    return true;
  }

  /**
   * Drops the loaded value of a resource, or those of a group; they stay known and can be loaded again. A picture
   * in use stays until its last user lets go.
   */
  destroy(name: string): void {
    for (const file of this.withMembers(name)) this.drop(file);
  }

  private withMembers(name: string): ResourceFile[] {
    return [name, ...(this.groups.get(name) ?? [])].flatMap(resource => this.entry(resource)?.file ?? []);
  }

  /**
   * Engine: the graphics card was taken away and has come back empty. What is shown goes there first; `onSent` hears of each picture.
   */
  async sendAgain(onSent: () => void): Promise<void> {
    const sheets = [...this.loadedSheets].sort((a, b) => Number(b.used) - Number(a.used));
    for (const { source } of sheets) await sendSheet(source).then(onSent, reportError);
  }

  /** The picture files in memory, for tests that look for forgotten ones. */
  get loadedSheets(): readonly PictureSheet[] {
    return [...this.files()].map(file => file.value).filter(value => value instanceof PictureSheet);
  }

  private setEntry(name: string, entry: Entry): void {
    const before = this.entries.get(name)?.file;
    if (before && before !== entry.file) this.drop(before);
    this.entries.set(name, entry);
  }

  private entry(source: string): Entry | undefined {
    const file = this.remote.get(source);
    return this.entries.get(source) ?? (file && { file, part: source });
  }

  private files(): Set<ResourceFile> {
    return new Set([...[...this.entries.values()].map(entry => entry.file), ...this.remote.values()]);
  }

  private fill(file: ResourceFile, priority: number): Promise<void> {
    if (file.value !== undefined) return Promise.resolve();
    if (priority > file.priority) {
      file.priority = priority;
      this.queue.letIn();
    }
    file.loading ??= this.bring(file.item, fresh =>
      this.queue.run(file, () => this.loadFile(file, fresh)),
    ).finally(() => {
      file.loading = null;
      file.priority = Number.NEGATIVE_INFINITY;
    });
    return file.loading;
  }

  private async loadFile(file: ResourceFile, fresh: boolean): Promise<void> {
    const { item } = file;
    const loader = this.loaders.get(item.type);
    if (!loader) throw new Refused(`nothing loads the type "${item.type}"`);
    const value = await loader.load(this.host(fresh), item);
    if (value instanceof PictureSheet) {
      this.room.enter(value, () => this.free(file));
      await sendSheet(value.source);
      this.room.await(value);
    }
    file.value = value;
  }

  /** While a file that was lost waits for its next try, others have its place on the line. */
  private async bring<Value>(item: ResourceItem, load: (fresh: boolean) => Promise<Value>): Promise<Value> {
    try {
      this.versionsReady ??= this.versions?.init();
      await this.versionsReady;
      return await bring(load);
    } catch (error) {
      const reason = error instanceof Error ? error.message : String(error);
      throw new Error(`${describe(item)} did not load: ${reason}`, { cause: error });
    }
  }

  private host(fresh: boolean): LoaderHost {
    return {
      fetch: address => (fresh ? undefined : this.takeAhead(address)) ?? this.fetch(address, fresh),
      versioned: address => this.versioned(address),
      decode: bytes => this.decode(bytes),
    };
  }

  /** Nothing for a file that nobody has fetched ahead, or that didn't come. */
  private takeAhead(address: string): Promise<Uint8Array> | undefined {
    const file = this.ahead.get(address);
    this.ahead.delete(address);
    return file?.bytes;
  }

  private drop(file: ResourceFile): void {
    if (!file.used) this.free(file);
  }

  private free(file: ResourceFile): void {
    if (file.value === undefined) return;
    if (file.value instanceof PictureSheet) this.room.leave(file.value);
    this.loaders.get(file.item.type)?.release?.(file.value);
    file.value = undefined;
    this.remote.delete(file.item.name);
  }
}

function describe(item: ResourceItem): string {
  // An address may hold a whole picture.
  const address = addressOf(item).slice(0, 200);
  return item.name.startsWith(address) ? address : `${item.name} (${address})`;
}

export const assets = new Assets();
