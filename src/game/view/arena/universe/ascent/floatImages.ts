/** How pictures of the way into the universe move. */
import { type Image, tween } from '#engine';

const HEIGHT = 20;

/** Up and down, each in its own time. */
export function floatImages(images: readonly [Image, Image, Image]): void {
  for (const [i, [first, time]] of (
    [
      [HEIGHT, 800],
      [HEIGHT, 1600],
      [-HEIGHT, 1600],
    ] as const
  ).entries()) {
    const image = images[i] as Image;
    const { y } = image;
    tween(image, { loop: true })
      .to({ y: y + first }, time)
      .to({ y }, time)
      .to({ y: y - first }, time)
      .to({ y }, time);
  }
}

/** Turns, and grows pale and bright. */
export function glow(image: Image): void {
  tween(image, { loop: true }).to({ rotation: 180, alpha: 0.5 }, 2000).to({ rotation: 360, alpha: 1 }, 2000);
}
