/** How nodes show pictures: they borrow them while they are on the stage. */
import { adapters } from './adapters.ts';
import type { Picture } from './Picture.ts';

/**
 * Borrows the picture with the resource name or address `source`. `show` gets it as soon as it is there, which is
 * at once when it is loaded already, and `null` when it cannot be had. The answer gives the picture back: from then
 * on `show` is not called any more and the texture must not be drawn.
 *
 * Borrow on entering the stage and give back on leaving it, since nodes are never destroyed. The size is known
 * without borrowing (`assets.pictureInfo`), unless the source is the address of a picture that has never come yet.
 */
export function usePicture(source: string, show: (picture: Picture | null) => void): () => void {
  let borrowed: Picture | null = null;
  let wanted = true;
  const take = (picture: Picture | null) => {
    // Somebody has destroyed it on its way here.
    if (picture?.sheet.destroyed) {
      if (wanted) adapters.pictures.getAsset(source, take);
      return;
    }
    picture?.sheet.retain();
    if (wanted) {
      borrowed = picture;
      show(picture);
    } else picture?.sheet.release();
  };
  adapters.pictures.getAsset(source, take);
  return () => {
    wanted = false;
    borrowed?.sheet.release();
    borrowed = null;
  };
}
