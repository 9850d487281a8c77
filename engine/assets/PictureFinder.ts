/** Finds the pictures that the kit's images ask for. */
import { reportError } from '../display/Emitter.ts';
import { assets } from './Assets.ts';
import { Picture } from './Picture.ts';

type Take = (picture: Picture | null, source: string) => void;

export class PictureFinder {
  /**
   * `source` is a resource name or an address. The callback comes once: at once when the picture is loaded already,
   * and with `null` when it cannot be had.
   */
  getAsset(source: string, callback: Take, receiver?: unknown): void {
    const loaded = assets.get(source);
    if (loaded instanceof Picture) {
      callback.call(receiver, loaded, source);
      return;
    }
    assets
      .loadPicture(source)
      .catch(error => {
        this.missing(error);
        return null;
      })
      .then(picture => callback.call(receiver, picture, source))
      .catch(reportError);
  }

  protected missing(error: Error): void {
    console.warn(error.message);
  }
}
