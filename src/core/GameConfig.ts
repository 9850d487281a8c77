/** Holds the game's data: the configuration tables, the parts of random names, sensitive words and the version map. */

import { ConfigNameConst, type TableName } from '#data/const/ConfigNameConst';
import { ResConst } from '#data/const/ResConst';
import { assets } from '#engine';
import { SingletonClass } from './base/SingletonClass.ts';
import { GameGlobal } from './GameGlobal.ts';
import { cipherKeys, decipher, openArchive, parsed, takeData } from './res/decipher.ts';
import { endLoad, type LoadEnd } from './res/endLoad.ts';
import { unzipText } from './res/unzipText.ts';
import type { VersionMap } from './version/ResVersionController.ts';

/** A row's named cells, as the data gives them. */
export type ConfigRow = Record<string, unknown>;
/** Row key to row. All readers share it. */
export type ConfigTable = Record<string, ConfigRow>;

/** Parts of random names, each a list with commas between the entries. */
export interface NameConfig {
  shared: string;
  male: string;
  female: string;
}

export interface WordConfig {
  words: string[];
}

export class GameConfig extends SingletonClass {
  tables: Partial<Record<TableName, ConfigTable>> = {};
  /** Number of the next table part to load. */
  partIndex = 1;

  private names: NameConfig | null = null;
  private words: WordConfig | null = null;
  private versions: VersionMap | null = null;

  init(): void {
    this.tables = {};
    this.names = null;
    this.words = null;
    this.versions = null;
  }

  // ---- tables

  getTable(name: TableName): ConfigTable | undefined {
    return this.tables[name];
  }

  /**
   * Loads the table parts one after another, up to the first number that no resource configuration names. After a
   * failure the next call begins with the first part again.
   */
  load(...end: LoadEnd): void {
    const [done, receiver, failed] = end;
    const part = ResConst.TABLES + this.partIndex;
    if (!assets.has(part + ResConst.TABLES_SUFFIX)) {
      this.partIndex = 1;
      done?.call(receiver);
      if (GameGlobal.platform.isDebug() && GameGlobal.settings.liveTables) this.loadLiveTables();
      return;
    }
    const next = () => {
      this.partIndex++;
      this.load(...end);
    };
    endLoad(this.loadPart(part), 'GameConfig', part, next, null, error => {
      this.partIndex = 1;
      failed?.call(receiver, error);
    });
  }

  /** Each table replaces the one of the same name. */
  merge(data: unknown): void {
    Object.assign(this.tables, parsed(data));
  }

  private async loadPart(part: string): Promise<void> {
    const read = (archive: Uint8Array) => openArchive(archive, part + ResConst.JSON);
    this.merge(await assets.open(part + ResConst.TABLES_SUFFIX, read));
  }

  /** Replaces what the parts gave by the developer's own tables, as far as there are any. */
  private loadLiveTables(): void {
    const root = (GameGlobal.settings.resRoot ?? '') + ResConst.LIVE_TABLES;
    const now = Date.now();
    for (const name of new Set([...Object.values(ConfigNameConst.TABLE_NAME), ...Object.keys(this.tables)])) {
      assets.loadUrl(`${root}${name}${ResConst.JSON}?t=${now}`, 'json').then(
        table => this.merge({ [name]: parsed(table) }),
        () => {},
      );
    }
  }

  // ---- data of the client's version

  loadVersionData(...end: LoadEnd): void {
    const address = GameGlobal.settings.versionDataFile;
    if (!address) end[0]?.call(end[1]);
    else endLoad(this.fetchVersionData(address), 'GameConfig', address, ...end);
  }

  /** Kept under a global name of the page. */
  setVersionData(data: unknown): void {
    Object.assign(globalThis, { [ResConst.VERSION_DATA_GLOBAL]: data });
  }

  private async fetchVersionData(address: string): Promise<void> {
    if (GameGlobal.settings.isDecrypt) {
      const read = (file: Uint8Array) =>
        unzipText(decipher(file, cipherKeys.config), ResConst.VERSION_DATA_ENTRY);
      this.setVersionData(await assets.open(address, read));
    } else this.setVersionData(await assets.loadUrl(address, 'json'));
  }

  get versionMap(): VersionMap | null {
    return this.versions;
  }

  loadVersionMap(...end: LoadEnd): void {
    const address = GameGlobal.settings.versionMapFile;
    if (!address) end[0]?.call(end[1]);
    else {
      const load = assets.loadUrl(address, 'json').then(data => this.setVersionMap(data as VersionMap));
      endLoad(load, 'GameConfig', address, ...end);
    }
  }

  setVersionMap(data: VersionMap): void {
    this.versions = data;
  }

  // ---- names and words

  get nameConfig(): NameConfig | null {
    return this.names;
  }

  loadNameConfig(...end: LoadEnd): void {
    const load = takeData(ResConst.NAMES).then(data => this.setNameConfig(data));
    endLoad(load, 'GameConfig', ResConst.NAMES, ...end);
  }

  setNameConfig(data: unknown): void {
    this.names = parsed(data);
  }

  get sensitiveWords(): WordConfig | null {
    return this.words;
  }

  loadSensitiveWords(...end: LoadEnd): void {
    const load = takeData(ResConst.WORDS).then(data => this.setSensitiveWords(data));
    endLoad(load, 'GameConfig', ResConst.WORDS, ...end);
  }

  /** The publisher's own words, which may come much later, are added at the end. */
  setSensitiveWords(data: unknown): void {
    this.words = parsed(data);
    GameGlobal.platform.getSensitiveWords(this.addWords, this);
  }

  /** `more` is a list or its JSON text; anything else adds nothing. */
  private addWords(more: unknown): void {
    try {
      const words = parsed(more);
      if (Array.isArray(words)) this.words?.words.push(...words);
    } catch {
      // The game goes on with the words it has.
    }
  }
}
