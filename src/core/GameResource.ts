/** Loads what the game is shown with: resource configurations, groups of resources and themes. */
import { adapters, assets, loadTheme, type Picture, reportError, type ThemeData } from '#engine';
import { SingletonClass } from './base/SingletonClass.ts';
import { GameGlobal } from './GameGlobal.ts';
import { endLoad, type LoadEnd } from './res/endLoad.ts';
import { LogUtil } from './utils/LogUtil.ts';

type GroupProgress = (done: number, total: number) => void;

interface GroupCallbacks {
  readonly onComplete: (() => void) | undefined;
  readonly onProgress: GroupProgress | undefined;
  readonly receiver: unknown;
}

/** Begin the names of groups that are made from lists. */
const NAMED_LIST = 'list:';
const PRELOADED = 'preload:';

export class GameResource extends SingletonClass {
  configQueue: { file: string; root: string }[] = [];
  /** Of each group that is being loaded, those of the last caller. */
  readonly groupCallbacks = new Map<string, GroupCallbacks>();

  /** Pictures that restricted mode replaces when `altTextures` is set. */
  readonly altTextureMap = {
    img_common_tc1_png: 'img_common_tc1_alt_png',
    img_common_tc2_png: 'img_common_tc2_alt_png',
    img_guanqia_bg_png: 'img_guanqia_bg_alt_png',
  };

  private configsEnd: LoadEnd = [];
  /** Number of the run that counts: a restart of the game begins another while a file is on its way. */
  private configRun = 0;

  init(): void {
    this.reset();
  }

  reset(): void {
    this.configQueue = [];
    this.groupCallbacks.clear();
  }

  // ---- resource configurations

  addConfig(file: string, root: string): void {
    this.configQueue.push({ file, root });
  }

  /** Loads the queued files one after another. One that fails ends the run, and the rest of the queue with it. */
  loadConfigs(...end: LoadEnd): void {
    this.configsEnd = end;
    this.configRun++;
    this.loadNextConfig();
  }

  loadNextConfig(): void {
    const next = this.configQueue.shift();
    if (next) {
      const run = this.configRun;
      const load = assets.loadConfig(next.file, next.root);
      const done = () => run === this.configRun && this.onConfigLoaded();
      const failed = (error: Error) => run === this.configRun && this.onConfigFailed(error);
      endLoad(load, 'GameResource', next.file, done, null, failed);
      return;
    }
    const [done, receiver] = this.configsEnd;
    this.configsEnd = [];
    done?.call(receiver);
  }

  /** A later file names the replaced pictures anew, so they are replaced after each. */
  onConfigLoaded(): void {
    const { restricted, altTextures } = GameGlobal.settings;
    if (restricted && altTextures) {
      for (const [name, other] of Object.entries(this.altTextureMap)) {
        if (assets.has(name) && assets.has(other)) assets.repoint(name, other);
      }
    }
    this.loadNextConfig();
  }

  private onConfigFailed(error: Error): void {
    const [, receiver, failed] = this.configsEnd;
    this.configsEnd = [];
    this.configQueue = [];
    failed?.call(receiver, error);
  }

  addResourceItem(name: string, type: string, url: string): void {
    assets.add({ name, type, url });
  }

  // ---- groups

  createGroup(name: string, resources: readonly string[]): void {
    assets.setGroup(name, resources);
  }

  /** Completes also when some of the group cannot be loaded. A second call for the same group replaces the callbacks. */
  loadGroup(name: string, onComplete?: () => void, onProgress?: GroupProgress, receiver?: unknown): void {
    this.groupCallbacks.set(name, { onComplete, onProgress, receiver });
    this.startGroup(name, 0);
  }

  loadNamedList(
    name: string,
    resources: readonly string[],
    onComplete?: () => void,
    onProgress?: GroupProgress,
    receiver?: unknown,
  ): void {
    this.createGroup(NAMED_LIST + name, resources);
    this.loadGroup(NAMED_LIST + name, onComplete, onProgress, receiver);
  }

  /** Loads what will be needed soon, after everything that is needed now. */
  preloadList(name: string, resources: readonly string[] = [name]): void {
    this.createGroup(PRELOADED + name, resources);
    this.preloadGroup(PRELOADED + name);
  }

  preloadGroup(name: string): void {
    this.startGroup(name, -1);
  }

  onGroupComplete(name: string): void {
    const callbacks = this.groupCallbacks.get(name);
    this.groupCallbacks.delete(name);
    callbacks?.onComplete?.call(callbacks.receiver);
  }

  onGroupProgress(name: string, done: number, total: number): void {
    const callbacks = this.groupCallbacks.get(name);
    callbacks?.onProgress?.call(callbacks.receiver, done, total);
  }

  onGroupError(name: string, errors: readonly Error[]): void {
    LogUtil.warn('GameResource', `Some of the group ${name} did not load:`, ...errors.map(e => e.message));
    this.onGroupComplete(name);
  }

  private startGroup(name: string, priority: number): void {
    const progress: GroupProgress = (done, total) => this.onGroupProgress(name, done, total);
    assets
      .loadGroup(name, { priority, progress })
      .then(errors => (errors.length > 0 ? this.onGroupError(name, errors) : this.onGroupComplete(name)))
      .catch(reportError);
  }

  // ---- what the kit asks for

  /** Lets components wear the skins of a theme. */
  loadTheme(path: string, root: string, ...end: LoadEnd): void {
    endLoad(loadTheme(root + path), 'GameResource', path, ...end);
  }

  getAsset(source: string, callback: (picture: Picture | null) => void, receiver?: unknown): void {
    adapters.pictures.getAsset(source, callback, receiver);
  }

  getTheme(address: string, callback: (theme: ThemeData) => void, receiver?: unknown): void {
    adapters.themes.getTheme(
      address,
      callback,
      error => LogUtil.error('GameResource', error.message),
      receiver,
    );
  }
}
