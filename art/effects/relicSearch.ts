/** What is dug out in the search for relics: earth flies up, and something rises out of it in its light. */
import { ArtConst } from '#data/const/ArtConst';
import { type Clip, type Clips, frames } from '../Clip.ts';
import { fade } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { apart, circle, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush } from '../Picture.ts';
import { glow, star } from './light/light.ts';

const CLODS = 16;

/** They fly in arcs and fall back. */
function clods(brush: Brush, share: number): void {
  // The row starts afresh from the same seed in each frame, so every clod keeps its reach, height
  // and size. A seed that changed with the frame would make them jump about.
  const random = randomFrom(71);
  for (let clod = 0; clod < CLODS; clod++) {
    const [reach, height, size] = [(random() - 0.5) * 260, 60 + random() * 130, 5 + random() * 9];
    // The arc is 0 at both ends and reaches the full height halfway. With a height of 100, a clod
    // is 75 up at share 0.25 and 100 up at 0.5.
    const [x, y] = [reach * share, -height * 4 * share * (1 - share)];
    shape(brush, circle(x, y, size), fade('#6a4a2c', 1 - share), fade('#1c120a', 0.8 * (1 - share)), 2);
  }
}

/**
 * The two finds share one course and differ in sign, colours and the number of sparks.
 */
const find = (sign: GlyphName, colour: string, light: string, sparks: number): Clip => ({
  room: [-150, -230, 150, 30],
  frameRate: 12,
  sequences: {
    [ArtConst.ACTION.PLAY]: frames(16, (brush, share) => {
      // The thing is fully risen at a share of about 0.56 and then hangs still for the rest of the
      // clip.
      const risen = Math.min(1, share * 1.8);
      apart(brush, () => {
        brush.translate(0, -40 - 50 * risen);
        glow(brush, 60 + 80 * risen, light, 0.3 + 0.6 * risen);
        // The wobble dies out as the thing rises. It comes after the glow, so it is there for the
        // emblem.
        brush.rotate(Math.sin(share * 30) * 0.08 * (1 - risen));
        emblem(brush, sign, colour, 0, 0, 60 + 60 * risen);
      });
      for (let spark = 0; spark < sparks; spark++) {
        const strength = Math.max(0, Math.sin((share + spark / sparks) * Math.PI * 3));
        // The sparks wait until the thing is half risen, at a share of about 0.28.
        if (strength === 0 || risen < 0.5) continue;
        // Evenly spaced around an oval that widens with the rise.
        const angle = (spark * 2 * Math.PI) / sparks;
        apart(brush, () => {
          brush.translate(Math.cos(angle) * 100 * risen, -90 + Math.sin(angle) * 84 * risen);
          star(brush, 16 * strength, 4, 0, strength, '#fffbe0');
        });
      }
      // Drawn last, so the earth flies in front of the thing. The clods are down and faded out at
      // a share of about 0.71.
      clods(brush, Math.min(1, share * 1.4));
    }),
  },
});

export const clips: Clips = {
  [ArtConst.RELIC_FIND_CLIP]: find('locked-chest', '#c8884a', '#ffd890', 5),
  [ArtConst.RELIC_GREAT_FIND_CLIP]: find('dragon-orb', '#ffc83a', '#fff0a0', 11),
};
