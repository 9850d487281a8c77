/** Opens the files that the pack step has enciphered. */

import { ResConst } from '#data/const/ResConst';
import { assets } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';
import { XXTEA } from '../utils/crypt/XXTEA.ts';
import { unzipText } from './unzipText.ts';

export const cipherKeys = {
  /** Of data: tables, texts, schemas, themes, names, words. */
  get config(): string {
    return GameGlobal.settings.configKey || ResConst.CONFIG_KEY;
  },
  /** Of pictures and JSON resources. */
  get resource(): string {
    return GameGlobal.settings.resourceKey || ResConst.RESOURCE_KEY;
  },
};

export function decipher(bytes: Uint8Array, key: string): Uint8Array {
  const plain = XXTEA.decrypt(bytes, key);
  if (!plain) throw new Error('the file does not decipher: it is damaged, or has another key');
  return plain;
}

/** The value of one file in an enciphered archive. */
export async function openArchive(archive: Uint8Array, entry: string): Promise<unknown> {
  return JSON.parse(await unzipText(decipher(archive, cipherKeys.config), entry));
}

/**
 * Takes a data resource (texts, schema, names, words) out of the asset manager: the text of an enciphered file, else
 * what its type gives, a text or a parsed value.
 */
export async function takeData(name: string): Promise<unknown> {
  if (!GameGlobal.settings.isDecrypt) {
    const data = await assets.load(name);
    assets.destroy(name);
    return data;
  }
  const text = await assets.open(name, file => XXTEA.bytesToString(decipher(file, cipherKeys.config)));
  return GameGlobal.callSdk('trim', text) ?? text;
}

/** What `takeData` gives, as a record. */
export function parsed<Data>(data: unknown): Data {
  return typeof data === 'string' ? JSON.parse(data) : (data as Data);
}
