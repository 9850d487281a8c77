/** Where great heroes awaken: a night above the clouds, and the ring of nodes that the hero lights one by one. */
import { fade } from '../draw/colour.ts';
import {
  cloudSea,
  curledCloud,
  HEIGHT,
  mist,
  moon,
  mountains,
  scene,
  sky,
  vignette,
  WIDTH,
} from '../draw/landscape.ts';
import { circle, glowing, outward, shadowed, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { ball, disc, edges, fill, gloss, line } from './ui/boxes.ts';
import { GOLD_EDGE, gold, wood } from './ui/palette.ts';

/**
 * Scatters 150 stars between the top and `depth`. The seed is fixed, so the sky stays the same; a
 * star takes four numbers in a row, and one more call in the loop would move all that follow.
 */
function stars(brush: Brush, depth: number): void {
  const random = randomFrom(17);
  for (let star = 0; star < 150; star++) {
    // The cube keeps large stars rare: sizes go from 0.6 to 3, but a middling 0.5 gives only 0.9.
    const [x, y, size] = [random() * WIDTH, random() * depth, 0.6 + random() ** 3 * 2.4];
    shape(brush, circle(x, y, size), fade('#f2fbe8', 0.25 + random() * 0.6));
  }
}

/**
 * Painted from the back to the front, as later layers cover earlier ones: the moon hides the stars
 * behind it, and the clouds hide the feet of the mountains.
 */
const night = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#06131d', '#0f2c3b', '#2c6470', '#9fb89a', '#3c6a66');
  stars(brush, 900);
  moon(brush, 375, 712, 210, '#e9f2cf');
  curledCloud(brush, 90, 470, 150, '#7fb0a855', '#e8e0a877');
  curledCloud(brush, 670, 560, 160, '#7fb0a855', '#e8e0a877');
  mountains(brush, {
    seed: 631,
    foot: 1090,
    height: 360,
    spread: 170,
    valley: 0.5,
    ink: '#3f7478',
    mist: '#b9cba6',
  });
  // Lies between the two ranges and parts them; the nearer one is darker and stands lower.
  mist(brush, 1010, '#dfe8c4', 0.5, 81);
  mountains(brush, {
    seed: 653,
    foot: 1240,
    height: 330,
    spread: 190,
    valley: 0.5,
    ink: '#1f4c52',
    mist: '#86a890',
  });
  mist(brush, 1150, '#dfe8c4', 0.4, 83);
  cloudSea(brush, 1190, HEIGHT, ['#a9c4ac', '#16393f'], '#f2edc4', 85);
  // Last, so that it darkens the edges of all layers alike.
  vignette(brush, WIDTH, HEIGHT, '#040d12', 0.7, 0.7);
});

// ---- the ring behind the hero

const RING = 600;

/** The eight signs of old, from the lowest line up: 1 is unbroken. */
const TRIGRAMS = ['111', '110', '101', '100', '011', '010', '001', '000'];

/**
 * Circles, with eight trigrams in the band between the two outer and the two inner ones. The ring
 * is drawn in one pale gold with different strengths, so that what lies behind shines through.
 */
const ring: Picture = {
  width: RING,
  height: RING,
  draw(brush) {
    // The faint light is strongest at 0.8 of this radius, 240, in the middle of the trigrams.
    const middle = RING / 2;
    const light = gold.pale;
    shape(
      brush,
      circle(middle, middle, middle),
      outward(
        brush,
        middle,
        middle,
        middle,
        [0.5, fade(light, 0)],
        [0.8, fade(light, 0.16)],
        [1, fade(light, 0)],
      ),
    );
    for (const [radius, width, alpha] of [
      [middle - 8, 3, 0.8],
      [middle - 18, 1.5, 0.5],
      [middle - 92, 2.5, 0.7],
      [middle - 150, 1.5, 0.4],
    ] as const) {
      line(brush, disc(middle, middle, radius), width, fade(light, alpha));
    }
    // Now the brush can turn around the middle; the places below are distances from there,
    // upwards.
    brush.translate(middle, middle);
    for (const trigram of TRIGRAMS) {
      for (const [i, whole] of [...trigram].entries()) {
        // The first line lies innermost, so a trigram has its foot towards the middle. The three
        // take up 220 to 262, between the circles at 208 and 282.
        const y = -middle + 72 - i * 17;
        // A broken line has the same width of 68, with a gap of 8 in its middle.
        for (const [x, width] of whole === '1'
          ? [[-34, 68]]
          : [
              [-34, 30],
              [4, 30],
            ]) {
          brush.fillStyle = fade(light, 0.75);
          brush.fillRect(x ?? 0, y, width ?? 0, 8);
        }
      }
      // Half a step of 22.5 degrees, for the marks between two trigrams. With the second turn
      // below, eight rounds add up to a full circle.
      brush.rotate(Math.PI / 8);
      shape(
        brush,
        `M0 ${-middle + 46} L5 ${-middle + 55} L0 ${-middle + 64} L-5 ${-middle + 55} Z`,
        fade(light, 0.7),
      );
      shape(brush, `M0 ${-middle + 96} V${-middle + 148}`, null, fade(light, 0.35), 2);
      brush.rotate(Math.PI / 8);
    }
  },
};

// ---- the nodes

const NODE = 112;

/** A stone that sleeps, one that is lit, and one of a hero in its true form. */
const stones = {
  dark: ['#5d7076', '#1c2b30', null],
  lit: ['#8af0c8', '#0f6a55', '#7dffd0'],
  true: ['#fff0a0', '#c07a18', '#ffd75a'],
} as const;

/**
 * One stone in its golden setting. Only a stone with a glow shines; a sleeping one, whose third
 * entry is null, casts a shadow instead.
 */
const node = ([inner, outer, glow]: (typeof stones)[keyof typeof stones]): Picture => ({
  width: NODE,
  height: NODE,
  draw(brush) {
    const middle = NODE / 2;
    // Leaves 10 around it for the glow or the shadow.
    const around = disc(middle, middle, middle - 10);
    if (glow) glowing(brush, glow, 12, () => fill(brush, around, glow));
    else shadowed(brush, '#000000aa', 6, 3, () => fill(brush, around, wood.black));
    edges(brush, around, [
      [4, GOLD_EDGE],
      [2, gold.dark],
    ]);
    // Its radius of 40 is 6 less than that of the setting, just what the two edges of 4 and 2
    // need.
    ball(brush, middle, middle, middle - 16, inner, outer);
    gloss(brush, disc(middle, middle, middle - 16), 0.35);
  },
});

/** Around the node that the player looks at. */
const chosen: Picture = {
  width: 140,
  height: 140,
  draw(brush) {
    const middle = 70;
    // With a radius of 56 it runs clear of a node's setting, which ends at 46.
    glowing(brush, gold.light, 10, () => line(brush, disc(middle, middle, 56), 4, gold.pale));
    brush.translate(middle, middle);
    // Four points on the ring, a quarter turn apart.
    for (let point = 0; point < 4; point++) {
      shape(brush, 'M0 -66 L9 -54 L0 -46 L-9 -54 Z', gold.pale, gold.dark, 2);
      brush.rotate(Math.PI / 2);
    }
  },
};

/**
 * The keys of `stones` are part of the names, as in `awakening_node_lit_png`; a renamed key
 * renames its picture.
 */
export const pictures: Pictures = {
  bg_hero_awaking_png: night,
  awakening_ring_png: ring,
  ...Object.fromEntries(
    Object.entries(stones).map(([name, look]) => [`awakening_node_${name}_png`, node(look)]),
  ),
  awakening_chosen_png: chosen,
};
