/** What the way into the game loads one after another comes side by side, and waits until its turn. */

import { ResConst } from '#data/const/ResConst';
import { assets } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';
import { type Version, withVersion } from '../version/ResVersionController.ts';
import { openArchive } from './decipher.ts';

/** Folder to the versions of its files, by their path below the folder. */
export type VersionLists = Record<string, Record<string, Version>>;

/** What the login road loads before it knows any versions; `list` is the address of those. */
export function fetchStart(list: string): void {
  const { resRoot = '' } = GameGlobal.settings;
  const theme = ResConst.START_THEME.replace(ResConst.JSON, ResConst.ENCIPHERED);
  for (const address of [resRoot + ResConst.START_CONFIG, list, resRoot + theme]) {
    void assets.fetchAhead(assets.versioned(address));
  }
}

/** What belongs to the client's version, which the chosen server names. */
export function fetchVersion(): void {
  const { versionDataFile, versionMapFile } = GameGlobal.settings;
  for (const address of [versionDataFile, versionMapFile]) {
    if (address) void assets.fetchAhead(assets.versioned(address));
  }
}

/** All data of the list that nobody has asked for yet, side by side. */
export function fetchData(lists: VersionLists): void {
  for (const [file, version] of dataOf(lists)) void fetchOne(file, version);
}

/** The same one by one, which leaves line and thread to others. What takes long to open is opened as well. */
export async function prepareData(lists: VersionLists): Promise<void> {
  for (const [file, version] of dataOf(lists)) {
    const entry = file.replace(ResConst.ENCIPHERED, ResConst.JSON);
    const isArchive = file.startsWith(ResConst.TABLES) || ResConst.GAME_THEME.endsWith(`/${entry}`);
    await fetchOne(file, version, isArchive ? archive => openArchive(archive, entry) : undefined);
  }
}

const dataOf = (lists: VersionLists) => Object.entries(lists[ResConst.DATA_FOLDER] ?? {});

async function fetchOne(
  file: string,
  version: Version,
  read?: (bytes: Uint8Array) => unknown,
): Promise<void> {
  const { resUpdate, settings } = GameGlobal;
  const address = `${settings.resRoot ?? ''}${ResConst.DATA_FOLDER}/${file}`;
  if (!resUpdate.versionCache.has(address)) await assets.fetchAhead(withVersion(address, version), read);
}
