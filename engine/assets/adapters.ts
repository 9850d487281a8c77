/** Whom the kit asks for pictures and themes; game code may put its own in place. */
import { PictureFinder } from './PictureFinder.ts';
import { ThemeFinder } from './ThemeFinder.ts';

export const adapters = {
  pictures: new PictureFinder(),
  themes: new ThemeFinder(),
};
