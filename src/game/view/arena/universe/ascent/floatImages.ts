/** How pictures of the way into the universe move. */
import { type Image, tween } from '#engine';
import { sway } from '../../../common/parts/sway.ts';

const HEIGHT = 20;

/** Up and down, each in its own time. */
export function floatImages(images: readonly [Image, Image, Image]): void {
  const [first, second, third] = images;
  sway(first, -HEIGHT, 800);
  sway(second, -HEIGHT, 1600);
  sway(third, HEIGHT, 1600);
}

/** Turns, and grows pale and bright. */
export function glow(image: Image): void {
  tween(image, { loop: true }).to({ rotation: 180, alpha: 0.5 }, 2000).to({ rotation: 360, alpha: 1 }, 2000);
}
