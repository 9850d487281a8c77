/** Finds the pictures that the kit's images ask for. */
import type { Picture } from './Picture.ts';

export interface PictureAdapter {
  /**
   * `source` is a resource name or an address. The callback comes once: at once when the picture is loaded already,
   * and with `null` when it cannot be had.
   */
  getAsset(
    source: string,
    callback: (picture: Picture | null, source: string) => void,
    receiver?: unknown,
  ): void;
}
