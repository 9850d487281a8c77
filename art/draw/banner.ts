/** The place of a dungeon, as wide as a row. Texts stand on its dark right side. */
import type { Picture } from '../Picture.ts';
import { gold } from '../pictures/ui/palette.ts';
import { darken, fade, lighten, mix } from './colour.ts';
import { emblem } from './emblem.ts';
import type { GlyphName } from './glyph.ts';
import { mist, mountains, sky } from './landscape.ts';
import { across, circle, outward, rounded, shape, within } from './paint.ts';
import { randomFrom } from './random.ts';

const [WIDTH, HEIGHT] = [718, 204];

export interface Place {
  colours: readonly [sky: string, glow: string, ground: string];
  sign: GlyphName;
  sparks: string;
}

export const banner = (
  { colours: [high, glow, ground], sign, sparks }: Place,
  seed: number,
  height = HEIGHT,
  width = WIDTH,
): Picture => ({
  width,
  height,
  draw(brush) {
    // The inset of 3 is half of the widest line below, so the edge of 6 points just reaches the
    // picture's border and isn't cut.
    const edge = rounded(3, 3, width - 6, height - 6, 14);
    within(brush, edge, () => {
      sky(brush, width, height, high, mix(high, glow, 0.5), glow);
      const range = { width, spread: 150, mist: glow };
      mountains(brush, { ...range, seed: 40 + seed, foot: 190, height: 120, ink: mix(ground, glow, 0.45) });
      mist(brush, 150, lighten(glow, 0.3), 0.5, seed, width);
      mountains(brush, { ...range, seed: 60 + seed, foot: 230, height: 90, ink: ground });
      shape(brush, circle(104, 96, 120), outward(brush, 104, 96, 120, fade(sparks, 0.75), fade(sparks, 0)));
      emblem(brush, sign, gold.mid, 104, 84, 148);
      // Each spark takes four numbers in turn: x, y, radius and strength. One more call among them
      // would shift all that follow.
      const random = randomFrom(seed + 5);
      for (let spark = 0; spark < 26; spark++)
        shape(
          brush,
          circle(random() * width, random() * height, 1 + random() * 2.2),
          fade(sparks, 0.3 + random() * 0.6),
        );
      // Painted last inside the edge, so that it dims sky, sign and sparks alike. The sign spans
      // 30 to 178; at its right end the shade has come 58 of its 210 points, which makes about
      // 0.24 of the final 0.86.
      const shade = fade(darken(ground, 0.55), 0.86);
      shape(brush, `M0 0 H${width} V${height} H0 Z`, across(brush, 120, 330, fade(shade, 0), shade));
    });
    shape(brush, edge, null, '#1d120b', 6);
    // Half as wide as the dark line, it leaves 1.5 points of that on either side.
    shape(brush, edge, null, '#d9a441', 3);
  },
});
