/** Knows the version of every file, from a list that is fetched fresh for the login and another for the game. */

import { ResConst } from '#data/const/ResConst';
import { assets, clock, reportError } from '#engine';
import { SingletonClass } from './base/SingletonClass.ts';
import { GameGlobal } from './GameGlobal.ts';
import { fetchData, fetchStart, fetchVersion, prepareData, type VersionLists } from './res/fetchAhead.ts';
import { uncached } from './res/uncached.ts';
import { unzipText } from './res/unzipText.ts';
import { LogUtil } from './utils/LogUtil.ts';
import type { Version } from './version/ResVersionController.ts';

/** No list covers these, since the login road needs them before the first list: they are fetched anew in every run. */
const FRESH_FILES = [ResConst.START_CONFIG, ResConst.START_THEME].map(file =>
  file.replace(ResConst.JSON, ''),
);

/** Milliseconds for which nobody asks for the game's list again. */
const FRESH = 60_000;

export class GameResUpdate extends SingletonClass {
  versionLists: VersionLists = {};
  /** An address keeps the version that it was first asked for with. */
  readonly versionCache = new Map<string, Version>();
  /** Of lists that are on their way before their turn, the addresses. */
  private readonly coming = new Map<string, string>();
  private gameList: { readonly list: Promise<string>; readonly until: number } | null = null;

  init(): void {
    this.versionLists = {};
  }

  loadLoginList(done?: () => void, receiver?: unknown): void {
    this.load(ResConst.LOGIN_VERSIONS, done, receiver);
  }

  loadGameList(done?: () => void, receiver?: unknown): void {
    fetchVersion();
    this.load(ResConst.GAME_VERSIONS, done, receiver);
  }

  /** Without enciphered files, developers have no lists either. */
  fetchStartAhead(): void {
    if (!GameGlobal.settings.isDecrypt || this.coming.size > 0) return;
    const list = this.freshAddress(ResConst.LOGIN_VERSIONS);
    this.coming.set(ResConst.LOGIN_VERSIONS, list);
    fetchStart(list);
  }

  /** The player reads the first window: the game's data come meanwhile. Whoever goes on soon needs no other list. */
  fetchGameAhead(): void {
    if (!GameGlobal.settings.isDecrypt) return;
    const list = this.readList(ResConst.GAME_VERSIONS);
    this.gameList = { list, until: clock.now + FRESH };
    list.then(json => prepareData(JSON.parse(json))).catch(() => {});
  }

  /** Calls back in any case: without a list the one before stays, and files without a version take the client's. */
  load(file: string, done?: () => void, receiver?: unknown): void {
    this.fetchList(file)
      .catch(error => LogUtil.warn('GameResUpdate', error.message))
      .then(() => done?.call(receiver))
      .catch(reportError);
  }

  setList(json: string): void {
    this.versionLists = JSON.parse(json);
  }

  getVersion(address: string): Version {
    const known = this.versionCache.get(address);
    if (known !== undefined) return known;
    const version = this.findVersion(address);
    this.versionCache.set(address, version);
    return version;
  }

  private async fetchList(file: string): Promise<void> {
    const recent = file === ResConst.GAME_VERSIONS ? await this.takeRecent() : null;
    this.setList(recent ?? (await this.readList(file)));
    if (GameGlobal.settings.isDecrypt) fetchData(this.versionLists);
  }

  /** The game's list, if it has come a short while ago. */
  private async takeRecent(): Promise<string | null> {
    const { gameList } = this;
    this.gameList = null;
    return gameList && clock.now < gameList.until ? gameList.list.catch(() => null) : null;
  }

  private readList(file: string): Promise<string> {
    const address = this.coming.get(file) ?? this.freshAddress(file);
    this.coming.delete(file);
    return assets.open(address, archive => unzipText(archive, file.replace(ResConst.ZIP, ResConst.JSON)));
  }

  private freshAddress(file: string): string {
    const { versionListUrl, resRoot = '' } = GameGlobal.settings;
    return uncached((versionListUrl || resRoot + ResConst.VERSION_FOLDER) + file);
  }

  private findVersion(address: string): Version {
    const { version = '' } = GameGlobal.settings;
    for (const [folder, files] of Object.entries(this.versionLists)) {
      const start = address.indexOf(`/${folder}/`);
      if (start >= 0) return files[address.slice(start + folder.length + 2)] || version;
    }
    return FRESH_FILES.some(file => address.includes(file)) ? Date.now() : version;
  }
}
