/** Lets three things float up and down, each in its own time. */
import { type Image, tween } from '#engine';

const HEIGHT = 20;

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
