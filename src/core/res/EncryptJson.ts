/** Loads JSON data that the publisher keeps enciphered. */
import { addressOf, type LoaderHost, type ResourceItem, type ResourceLoader } from '#engine';
import { XXTEA } from '../utils/crypt/XXTEA.ts';
import { cipherKeys, decipher } from './decipher.ts';

export class EncryptJson implements ResourceLoader {
  async load(host: LoaderHost, item: ResourceItem): Promise<unknown> {
    const bytes = await host.fetch(host.versioned(addressOf(item)));
    // `decipher` throws where the key does not fit, so the load rejects before anything is parsed;
    // text that is no JSON rejects it too.
    return JSON.parse(XXTEA.bytesToString(decipher(bytes, cipherKeys.resource)));
  }
}
