/** The places of the daily dungeons, as wide as their rows. Texts stand on the dark right side. */
import { darken, fade, lighten, mix } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { mist, mountains, sky } from '../draw/landscape.ts';
import { across, circle, outward, rounded, shape, within } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Picture, Pictures } from '../Picture.ts';

const [WIDTH, HEIGHT] = [718, 204];

interface Place {
  colours: readonly [sky: string, glow: string, ground: string];
  sign: GlyphName;
  sparks: string;
}

const places: readonly Place[] = [
  { colours: ['#3a4f7a', '#c8d8e8', '#2f4060'], sign: 'stone-tablet', sparks: '#dff0ff' },
  { colours: ['#7a4f22', '#ffdf94', '#5a3a1c'], sign: 'open-treasure-chest', sparks: '#ffe9a0' },
  { colours: ['#2f6a4f', '#d8ecb0', '#1f4a3a'], sign: 'forest', sparks: '#e4ffc0' },
  { colours: ['#7a2f22', '#ffb070', '#4a1f1c'], sign: 'volcano', sparks: '#ffc880' },
  { colours: ['#4f3a7a', '#d8b8f0', '#33264f'], sign: 'crystal-growth', sparks: '#f0d8ff' },
];

const scene = ({ colours: [high, glow, ground], sign, sparks }: Place, seed: number): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  draw(brush) {
    const edge = rounded(3, 3, WIDTH - 6, HEIGHT - 6, 14);
    within(brush, edge, () => {
      sky(brush, WIDTH, HEIGHT, high, mix(high, glow, 0.5), glow);
      const range = { width: WIDTH, spread: 150, mist: glow };
      mountains(brush, { ...range, seed: 40 + seed, foot: 190, height: 120, ink: mix(ground, glow, 0.45) });
      mist(brush, 150, lighten(glow, 0.3), 0.5, seed, WIDTH);
      mountains(brush, { ...range, seed: 60 + seed, foot: 230, height: 90, ink: ground });
      shape(brush, circle(104, 96, 120), outward(brush, 104, 96, 120, fade(sparks, 0.75), fade(sparks, 0)));
      emblem(brush, sign, mix(ground, glow, 0.35), 104, 84, 148);
      const random = randomFrom(seed + 5);
      for (let spark = 0; spark < 26; spark++)
        shape(
          brush,
          circle(random() * WIDTH, random() * HEIGHT, 1 + random() * 2.2),
          fade(sparks, 0.3 + random() * 0.6),
        );
      const shade = fade(darken(ground, 0.55), 0.86);
      shape(brush, `M0 0 H${WIDTH} V${HEIGHT} H0 Z`, across(brush, 120, 330, fade(shade, 0), shade));
    });
    shape(brush, edge, null, '#1d120b', 6);
    shape(brush, edge, null, '#d9a441', 3);
  },
});

export const pictures: Pictures = Object.fromEntries(
  places.map((place, i) => [`daily_${i + 1}_png`, scene(place, i + 1)]),
);
