/** A fate star of a guardian beast, which burns in the colour of its quality. */
import { ArtConst } from '#data/const/ArtConst';
import { type Clips, frames } from '../Clip.ts';
import { apart } from '../draw/paint.ts';
import { glow, ring, star } from './light/light.ts';

const COLOURS = { 2: '#5fd08a', 3: '#5aa8ff', 4: '#d070f0', 5: '#ffa04a', 6: '#ff5a48', 7: '#ffd24a' };

export const clips: Clips = {
  [ArtConst.FATE_STAR_CLIP]: {
    room: [-62, -62, 62, 62],
    frameRate: 12,
    soft: true,
    sequences: Object.fromEntries(
      Object.entries(COLOURS).map(([quality, colour]) => [
        quality,
        frames(12, (brush, share) => {
          const swell = Math.sin(share * Math.PI * 2);
          glow(brush, 50 + 5 * swell, colour, 0.85);
          ring(brush, 32, 1.6, colour, 0.5 + 0.2 * swell);
          // A third of a turn looks like none.
          star(brush, 46 + 4 * swell, 6, (share * Math.PI * 2) / 3, 0.9, '#fffbe8');
          for (const side of [0, 1, 2]) {
            apart(brush, () => {
              brush.rotate(((share + side) / 3) * Math.PI * 2);
              brush.translate(32, 0);
              glow(brush, 8, colour, 1);
            });
          }
        }),
      ]),
    ),
  },
};
