/** The line-up tower: the country around it, and the three maps of its ranks. */
import type { Place } from '../draw/banner.ts';
import { darken, fade, mix } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { beams, birds, mist, mountains, pagoda, scene, sky, vignette } from '../draw/landscape.ts';
import { circle, downward, outward, rounded, shape, within } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { gold } from '../pictures/ui/palette.ts';

/**
 * Paints a tall background with a pagoda, and one small card for each entry of this list. A card
 * draws all its colours from its entry: the sky, the mountains, the light behind the sign and the
 * shade at the foot are mixed from them. The position in the list gives both the number in the
 * name and the seed of the mountains.
 */
const maps: readonly Place[] = [
  { colours: ['#8a5a2a', '#ffe0a0', '#5a3a1c'], sign: 'crossed-swords', sparks: '#fff0c0' },
  { colours: ['#5a2a4f', '#f0a0a8', '#3a1c33'], sign: 'lotus-flower', sparks: '#ffd0d8' },
  { colours: ['#24486a', '#a8dcec', '#1a3348'], sign: 'hourglass', sparks: '#d8f8ff' },
];

/**
 * The size of a card, not of a scene; the background below writes out its 750 by 1700.
 */
const [WIDTH, HEIGHT] = [236, 150];

/** Of the map, to choose it; names stand on its foot. */
const card = ({ colours: [high, glow, ground], sign, sparks }: Place, seed: number): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  draw(brush) {
    const edge = rounded(4, 4, WIDTH - 8, HEIGHT - 8, 14);
    within(brush, edge, () => {
      sky(brush, WIDTH, HEIGHT, high, mix(high, glow, 0.5), glow);
      mountains(brush, {
        width: WIDTH,
        seed: 70 + seed,
        foot: 150,
        height: 70,
        spread: 70,
        ink: mix(ground, glow, 0.3),
        mist: glow,
      });
      // Fades to the same colour at opacity 0, so the light behind the sign ends without an edge.
      shape(brush, circle(118, 52, 74), outward(brush, 118, 52, 74, fade(sparks, 0.8), fade(sparks, 0)));
      emblem(brush, sign, gold.mid, 118, 46, 72);
      const shade = fade(darken(ground, 0.5), 0.92);
      // The shade grows from clear at 84 to nearly solid at 112 and stays so to the bottom, which
      // gives names an even ground.
      shape(brush, `M0 84 H${WIDTH} V${HEIGHT} H0 Z`, downward(brush, 84, 112, fade(shade, 0), shade));
    });
    shape(brush, edge, null, '#1d120b', 6);
    shape(brush, edge, null, '#d9a441', 3);
  },
});

const ground = scene(brush => {
  sky(brush, 750, 1700, '#2a3658', '#6a6a8a', '#d8a888', '#f0d0a0', '#8a7a70', '#3a3a48');
  beams(brush, 375, 420, 520, '#fff0c8', { strength: 0.25 });
  birds(brush, 150, 520, 0.8, '#3a3448');
  mountains(brush, {
    seed: 147,
    foot: 900,
    height: 320,
    spread: 180,
    ink: '#a08a8a',
    mist: '#f4dcb8',
    valley: 0.5,
  });
  pagoda(brush, 375, 910, 2.4, '#5a3f4a', '#ffd890', 5);
  // Painted after the pagoda and starting from 880, above its foot at 910, so the tower rises out
  // of the haze.
  mist(brush, 880, '#ffe8c8', 0.8, 148);
  mountains(brush, { seed: 149, foot: 1120, height: 150, spread: 150, ink: '#5a4a52', mist: '#e0b898' });
  mist(brush, 1100, '#e8c8a8', 0.5, 150);
  shape(brush, 'M0 1090 H750 V1700 H0 Z', downward(brush, 1090, 1700, '#6a5a5400', '#4a3f40', '#241f28'));
  vignette(brush, 750, 1700, '#141020', 0.5, 0.45);
});

export const pictures: Pictures = {
  bg_lineup_tower_png: ground,
  ...Object.fromEntries(maps.map((map, i) => [`lineup_map_${i + 1}_png`, card(map, i)])),
};
