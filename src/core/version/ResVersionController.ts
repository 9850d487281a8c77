/** Appends its version to every address, so that a cached file is used until it changes. */

import { ResConst } from '#data/const/ResConst';
import type { VersionController } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';

export type Version = string | number;

/** Path, or part of a path, to a version or to the map of what lies below. */
export interface VersionMap {
  [path: string]: Version | VersionMap;
}

export const withVersion = (address: string, version: Version): string =>
  `${address}${address.includes('?') ? '&' : '?'}v=${version}`;

export class ResVersionController implements VersionController {
  private pathCache = new Map<string, Version | undefined>();

  async init(): Promise<void> {
    this.pathCache.clear();
  }

  getVirtualUrl(address: string): string {
    const { isDecrypt, version = '' } = GameGlobal.settings;
    const fixed = GameGlobal.platform.isDebug() && !isDecrypt;
    return withVersion(address, fixed ? version : GameGlobal.resUpdate.getVersion(address));
  }

  /** The version of a path in the version map, if that has been loaded. */
  versionOfPath(path: string): Version | undefined {
    const map = GameGlobal.config.versionMap;
    if (!map) return this.pathCache.get(path);
    if (!this.pathCache.has(path)) this.pathCache.set(path, lookUp(map, path));
    return this.pathCache.get(path);
  }
}

function lookUp(map: VersionMap, path: string): Version | undefined {
  let found: Version | VersionMap | undefined = map[path];
  if (found === undefined) {
    found = map;
    for (const part of path.split('/')) {
      if (part === '' || found === undefined) break;
      found = typeof found === 'object' ? found[part] : undefined;
    }
  }
  const version = isVersion(found) ? found : map[ResConst.DEFAULT_VERSION];
  return isVersion(version) ? version : undefined;
}

function isVersion(value: unknown): value is Version {
  return typeof value === 'string' ? value !== '' : typeof value === 'number' && value > 0;
}
