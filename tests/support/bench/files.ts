/** Gives the asset manager files from memory or from a folder, and pictures of their real sizes. */
import { existsSync, readFileSync } from 'node:fs';
import { assets, type PictureData } from '#engine';
import { Refused } from '../../../engine/net/download.ts';
import { imageSize } from '../../../tools/pack/imageSize.ts';

/** Address to content, before the folder is asked; an address without content fails. */
export const files = new Map<string, Uint8Array>();
/** Every address asked for, in order. */
export const fetched: string[] = [];

/** Starts with an empty asset manager; addresses without their query are looked up below `folder`. */
export function serveFiles(folder?: string): void {
  files.clear();
  fetched.length = 0;
  assets.reset();
  // So that what nobody uses goes, and what was forgotten shows.
  assets.pictureRoom = 0;
  assets.fetch = async address => {
    fetched.push(address);
    const path = `${folder}/${address.replace(/\?.*/, '')}`;
    const file = files.get(address) ?? (folder && existsSync(path) && readFileSync(path));
    if (!file) throw new Refused('no such file');
    return file;
  };
  assets.decode = async bytes => imageSize(bytes) as PictureData;
}

export const bytesOf = (text: string): Uint8Array => new TextEncoder().encode(text);
export const jsonBytes = (value: unknown): Uint8Array => bytesOf(JSON.stringify(value));
