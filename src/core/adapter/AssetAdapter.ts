/** Finds the pictures of images, by resource name or by address, and logs those that cannot be had. */
import { PictureFinder } from '#engine';
import { LogUtil } from '../utils/LogUtil.ts';

export class AssetAdapter extends PictureFinder {
  protected override missing(error: Error): void {
    LogUtil.warn('AssetAdapter', error.message);
  }
}
