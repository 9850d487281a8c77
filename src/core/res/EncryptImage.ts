/** Loads pictures that the publisher keeps enciphered. */
import { addressOf, type LoaderHost, PictureSheet, type ResourceItem, type ResourceLoader } from '#engine';
import { cipherKeys, decipher } from './decipher.ts';

export class EncryptImage implements ResourceLoader<PictureSheet> {
  /** The address is used as it is: these files carry a hash of their content in their names. */
  async load(host: LoaderHost, item: ResourceItem): Promise<PictureSheet> {
    const bytes = decipher(await host.fetch(addressOf(item)), cipherKeys.resource);
    return PictureSheet.open(host, item, bytes);
  }

  release(sheet: PictureSheet): void {
    sheet.destroy();
  }
}
