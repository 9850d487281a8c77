/** What the publisher answers to the check of the client's version, and the files that follow from it. */

import { GameGlobal } from '#core/GameGlobal';
import { ResConst } from '#data/const/ResConst';
import type { VersionAnswer } from '../../../../sdk/services.ts';

/** The number becomes part of the addresses of scripts, so nothing else may pass for one. */
const VERSION = /^v?(\d+(?:\.\d+)*)$/;

/** Some hosts answer JSON text. What cannot be read is left out. */
export function readVersionAnswer(answer: VersionAnswer | string | undefined): Partial<VersionAnswer> {
  try {
    const { version, ...others }: VersionAnswer = typeof answer === 'string' ? JSON.parse(answer) : answer;
    const number = VERSION.exec(version)?.[1];
    return number ? { ...others, version: number } : others;
  } catch {
    return {};
  }
}

/** From now on the files of that version are loaded, unless the page holds on to its own. */
export function useVersion(version: string, resRoot: string): void {
  const { settings } = GameGlobal;
  settings.version = version;
  if (settings.keepResRoot) return;
  settings.resRoot = resRoot;
  settings.versionDataFile = resRoot + ResConst.VERSION_DATA + version + ResConst.ENCIPHERED;
  settings.versionScripts = ResConst.GAME_SCRIPTS.map(script => script.replace('{version}', version));
}
