/** What the way into the game loads one after another comes side by side, and waits until its turn. */
import { assets } from '#engine';
import { ResConst } from '../const/ResConst.ts';
import { GameGlobal } from '../GameGlobal.ts';
import { type Version, withVersion } from '../version/ResVersionController.ts';

/** Folder to the versions of its files, by their path below the folder. */
export type VersionLists = Record<string, Record<string, Version>>;

/** What the login road loads before it knows any versions; `list` is the address of those. */
export function fetchStart(list: string): void {
  const { resRoot = '' } = GameGlobal.settings;
  const theme = ResConst.START_THEME.replace(ResConst.JSON, ResConst.ENCIPHERED);
  for (const address of [resRoot + ResConst.START_CONFIG, list, resRoot + theme]) {
    assets.fetchAhead(assets.versioned(address));
  }
}

/** All data of the list that nobody has asked for yet: at once, or one by one, which leaves the line to others. */
export async function fetchData(lists: VersionLists, atOnce: boolean): Promise<void> {
  const { resRoot = '' } = GameGlobal.settings;
  for (const [file, version] of Object.entries(lists[ResConst.DATA_FOLDER] ?? {})) {
    const address = `${resRoot}${ResConst.DATA_FOLDER}/${file}`;
    if (GameGlobal.resUpdate.versionCache.has(address)) continue;
    const coming = assets.fetchAhead(withVersion(address, version));
    if (!atOnce) await coming;
  }
}
