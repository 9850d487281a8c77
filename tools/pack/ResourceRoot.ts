/** The folder of all packed files, with the lists by which the client finds them. */
import { strToU8, zipSync } from 'fflate';
import { XXTEA } from '#core/utils/crypt/XXTEA';
import { ResConst } from '#data/const/ResConst';
import type { ResourceItem } from '#engine';
import type { Package } from '../../art/ArtIndex.ts';
import { type Content, hash, type Output } from './Output.ts';

/** Folder to the versions of its files. */
type VersionLists = Record<string, Record<string, string>>;

/** Group name to the names of its resources. */
type Groups = Readonly<Record<string, readonly string[]>>;

export class ResourceRoot {
  private readonly output: Output;
  private readonly dataKey: string;
  private readonly resources: Record<Package, ResourceItem[]> = { start: [], game: [] };
  /** The game's list replaces that of the login road, so it holds all files. */
  private readonly versions: Record<Package, VersionLists> = { start: {}, game: {} };

  constructor(output: Output, dataKey: string) {
    this.output = output;
    this.dataKey = dataKey;
  }

  /** Writes a file in a folder whose files have versions of their own. */
  write(part: Package, path: string, source: Content, make?: () => Content): void {
    const version = this.output.write(path, source, make);
    const slash = path.indexOf('/');
    const folder = path.slice(0, slash);
    for (const lists of part === 'start' ? [this.versions.start, this.versions.game] : [this.versions.game]) {
      lists[folder] ??= {};
      lists[folder][path.slice(slash + 1)] = version;
    }
  }

  /** Writes the file of a resource and declares it. */
  add(part: Package, item: ResourceItem, source: Content, make?: () => Content): void {
    this.write(part, item.url, source, make);
    this.resources[part].push(item);
  }

  /** A data resource: enciphered text. */
  addText(part: Package, name: string, text: string): void {
    const url = `config/${name}${ResConst.ENCIPHERED}`;
    this.add(part, { name, type: 'bytes', url }, text, () => XXTEA.encrypt(text, this.dataKey));
  }

  /** A part of the configuration tables. */
  addTables(number: number, text: string): void {
    const part = ResConst.TABLES + number;
    const item = {
      name: part + ResConst.TABLES_SUFFIX,
      type: 'bytes',
      url: `config/${part}${ResConst.ENCIPHERED}`,
    };
    this.add('game', item, text, () => this.seal(part + ResConst.JSON, text));
  }

  addTheme(path: string, text: string): void {
    const file = path.replace(ResConst.JSON, ResConst.ENCIPHERED);
    const make = () => this.seal(path.slice(path.lastIndexOf('/') + 1), text);
    // The login road loads its theme before it has a list of versions.
    if (path === ResConst.START_THEME) this.output.write(file, text, make);
    else this.write('game', file, text, make);
  }

  private seal(entry: string, text: string): Uint8Array {
    return XXTEA.encrypt(zip(entry, text), this.dataKey);
  }

  /** Writes what leads to the files: resource configurations, version lists, version map, the data of the version. */
  finish(version: string, groups: Readonly<Record<Package, Groups>>): void {
    const { output, resources, versions } = this;
    this.write(
      'game',
      ResConst.GAME_CONFIG,
      JSON.stringify({ resources: resources.game, groups: groups.game }),
    );
    output.write(ResConst.START_CONFIG, JSON.stringify({ resources: resources.start, groups: groups.start }));

    const lists = JSON.stringify(versions.game);
    for (const [file, text] of [
      [ResConst.LOGIN_VERSIONS, JSON.stringify(versions.start)],
      [ResConst.GAME_VERSIONS, lists],
    ] as const) {
      const entry = file.replace(ResConst.ZIP, ResConst.JSON);
      output.write(ResConst.VERSION_FOLDER + file, text, () => zip(entry, text));
    }
    output.write(
      ResConst.VERSION_MAP,
      JSON.stringify({ [ResConst.DEFAULT_VERSION]: version, ...versions.game }),
    );
    const data = JSON.stringify({ version, files: hash(lists) });
    output.write(ResConst.VERSION_DATA + version + ResConst.ENCIPHERED, data, () =>
      this.seal(ResConst.VERSION_DATA_ENTRY, data),
    );
    output.finish();
  }
}

/** Without the time of packing, so that equal texts give equal files. */
function zip(entry: string, text: string): Uint8Array {
  // biome-ignore lint/plugin: archives keep local times
  return zipSync({ [entry]: strToU8(text) }, { mtime: new Date(2000, 0) });
}
