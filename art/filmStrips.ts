/** Shows motion on paper: moments of an animation or a clip, side by side, as one picture. */
import type { Clip } from './Clip.ts';
import type { Source } from './draw.ts';
import type { Brush, Picture } from './Picture.ts';
import { drawPose } from './pose.ts';

/**
 * Lays out every sequence of a clip and every animation of a skeleton as a row of moments, yielded
 * one by one under its name. Both kinds become a function that draws a given share of the motion,
 * and strip calls it for each moment.
 */
const MOMENTS = 8;

/** Pictures of all animations of a source, named like `figure_52011:attack`. */
export function* filmStrips({ clips = {}, skeletons = [] }: Source): Generator<[string, Picture]> {
  for (const [name, clip] of Object.entries(clips)) {
    for (const [label, sequence] of Object.entries(clip.sequences)) {
      // The share picks the frame: with 4 frames, moment 3 gives floor(0.375 * 4) = 1, so each
      // frame shows twice. An empty sequence draws nothing.
      yield [
        `${name}:${label}`,
        strip(clip.room, (brush, share) => sequence[Math.floor(share * sequence.length)]?.(brush)),
      ];
    }
  }
  for (const { joints, parts } of skeletons) {
    for (const [name, data] of Object.entries(joints)) {
      for (const [animation, { duration }] of Object.entries(data.animations)) {
        const draw = (brush: Brush, share: number) =>
          drawPose(brush, data, parts, animation, share * duration);
        yield [`${name}:${animation}`, strip([-160, -330, 160, 60], draw)];
      }
    }
  }
}

const strip = (
  [left, top, right, bottom]: Clip['room'],
  draw: (brush: Brush, share: number) => void,
): Picture => ({
  width: (right - left) * MOMENTS,
  height: bottom - top,
  draw(brush) {
    for (let moment = 0; moment < MOMENTS; moment++) {
      brush.save();
      // Puts the left top corner of the room at the start of its column. For a room from -160 to
      // 160, moment 2 moves by 640 + 160 = 800.
      brush.translate((right - left) * moment - left, -top);
      // The last share is 7 / 8, so the end of the motion is not shown; in a loop it would repeat
      // the start.
      draw(brush, moment / MOMENTS);
      brush.restore();
    }
  },
});
