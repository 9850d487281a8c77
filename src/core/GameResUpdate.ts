/** Knows the version of every file, from a list that is fetched fresh for the login and another for the game. */
import { assets, reportError } from '#engine';
import { SingletonClass } from './base/SingletonClass.ts';
import { ResConst } from './const/ResConst.ts';
import { GameGlobal } from './GameGlobal.ts';
import { unzipText } from './res/decipher.ts';
import { LogUtil } from './utils/LogUtil.ts';
import type { Version } from './version/ResVersionController.ts';

/** Folder to the versions of its files, by their path below the folder. */
type VersionLists = Record<string, Record<string, Version>>;

/** No list covers these, since the login road needs them before the first list: they are fetched anew in every run. */
const FRESH_FILES = [ResConst.START_CONFIG, ResConst.START_THEME].map(file =>
  file.replace(ResConst.JSON, ''),
);

export class GameResUpdate extends SingletonClass {
  versionLists: VersionLists = {};
  /** An address keeps the version that it was first asked for with. */
  readonly versionCache = new Map<string, Version>();

  init(): void {
    this.versionLists = {};
  }

  loadLoginList(done?: () => void, receiver?: unknown): void {
    this.load(ResConst.LOGIN_VERSIONS, done, receiver);
  }

  loadGameList(done?: () => void, receiver?: unknown): void {
    this.load(ResConst.GAME_VERSIONS, done, receiver);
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
    const { versionListUrl, resRoot = '' } = GameGlobal.settings;
    const base = versionListUrl || resRoot + ResConst.VERSION_FOLDER;
    const entry = file.replace(ResConst.ZIP, ResConst.JSON);
    this.setList(await assets.open(`${base}${file}?t=${Date.now()}`, archive => unzipText(archive, entry)));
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
