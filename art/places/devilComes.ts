/** Where the devils come down, and the banners of the five sides that await them there. */
import { darken, fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { realmPainter } from '../draw/land/realm.ts';
import { crag, leafyTree, shadow, stone } from '../draw/land/trees.ts';
import { apart, blurred, circle, downward, glowing, outward, shadowed, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { bones, flag } from './scenery/landmarks.ts';

// ---- the ground

const [WIDTH, HEIGHT] = [1126, 1734];
/** Where the devil stands. */
const [MIDDLE, PIT] = [562, 740];
const NIGHT = fade('#08040e', 0.8);

/**
 * The look is settled once here, and the result is called later with four numbers to get a
 * function that takes the brush. Of the landmarks, only the crags and the trees use the seed they
 * are handed.
 */
const land = realmPainter({
  ground: ['#6a4a74', '#20142e'],
  mist: '#a05a9a',
  stream: '#8a2a8a',
  shine: '#ffb0ff',
  road: '#6f5a7a',
  blade: '#8a4a9a',
  flower: '#ff8ad0',
  seed: 5081,
  landmarks: [
    { count: 70, width: 170, height: 190, draw: (brush, seed) => crag(brush, '#3a2548', '#b070c8', seed) },
    { count: 12, width: 420, height: 230, draw: brush => bones(brush, 0, 0, 0.9, '#c8b8d0', '#5a3a6a') },
    { count: 26, width: 150, height: 240, draw: brush => flag(brush, 0, 0, 0.7, '#7a2a5a') },
    {
      count: 60,
      width: 130,
      height: 150,
      draw(brush, seed) {
        // The shadow goes down before the tree, so that trunk and leaves cover it.
        shadow(brush, 70, NIGHT);
        leafyTree(brush, '#1c1026', '#5a2a6a', seed, true);
      },
    },
    { count: 60, width: 64, height: 40, draw: brush => stone(brush, '#4a3a58') },
  ],
});

/** A round seal in the ground, broken by what has come through. */
function brokenSeal(brush: Brush): void {
  // The squashed axes must end with this block, for the cracks below add MIDDLE and PIT
  // themselves.
  apart(brush, () => {
    brush.translate(MIDDLE, PIT);
    // Circles drawn from here on lie flat: the one of radius 330 becomes 660 wide and about 277
    // high.
    brush.scale(1, 0.42);
    shape(brush, circle(0, 0, 420), outward(brush, 0, 0, 420, '#ff6ad0aa', '#a03ac055', '#a03ac000'));
    shape(
      brush,
      circle(0, 0, 330),
      outward(brush, 0, 0, 330, '#2a0f38', '#1a0a26', '#3a2048'),
      '#0c0614',
      10,
    );
    for (const radius of [300, 232, 150])
      glowing(brush, '#ff7ae0', 18, () => shape(brush, circle(0, 0, radius), null, '#ffb8f0', 5));
    // Sixteen rays, 22.5 degrees apart, fill the gap between the rings at 232 and 300. Rays 0, 4,
    // 8 and 12 are three times as thick and mark the four quarters.
    for (let ray = 0; ray < 16; ray++) {
      const angle = (ray * Math.PI) / 8;
      const [x, y] = [Math.cos(angle), Math.sin(angle)];
      const line = `M${x * 236} ${y * 236} L${x * 296} ${y * 296}`;
      shape(brush, line, null, '#ffb8f0cc', ray % 4 ? 4 : 12);
    }
  });
  const random = randomFrom(17);
  for (let crack = 0; crack < 11; crack++) {
    let angle = (crack * 2 * Math.PI) / 11;
    // Starts on an oval of 110 by 46, which has nearly the same flatness as the seal (110 × 0.42
    // is 46.2).
    let [x, y] = [MIDDLE + 110 * Math.cos(angle), PIT + 46 * Math.sin(angle)];
    let path = `M${x} ${y}`;
    for (let step = 0; step < 6; step++) {
      // The heading turns by at most 0.4 radians a step, so a crack wanders but keeps running
      // outwards. Steps are half as long downwards as across, to suit the slanted view.
      angle += (random() - 0.5) * 0.8;
      x += Math.cos(angle) * (40 + 40 * random());
      y += Math.sin(angle) * (20 + 20 * random());
      path += ` L${x} ${y}`;
    }
    glowing(brush, '#ff5ad8', 14, () => shape(brush, path, null, '#ffd8fa', 5));
  }
}

const ground: Picture = {
  width: WIDTH,
  height: HEIGHT,
  painting: true,
  draw(brush) {
    land(1300, 900, HEIGHT, HEIGHT)(brush);
    // A soft dark hollow, wider than the seal's stone, must come first so that it shows only
    // around the seal.
    blurred(brush, 60, soft => {
      soft.fillStyle = '#1a0a2acc';
      soft.beginPath();
      // An end angle of 7 is more than a full turn, which the canvas draws as a closed oval.
      soft.ellipse(MIDDLE, PIT, 470, 220, 0, 0, 7);
      soft.fill();
    });
    brokenSeal(brush);
    // Darkens the top and, more lightly, the bottom, and leaves the middle clear.
    brush.fillStyle = downward(brush, 0, HEIGHT, '#12061ecc', '#12061e00', '#12061e00', '#12061e88');
    brush.fillRect(0, 0, WIDTH, HEIGHT);
  },
};

// ---- the banners

/** By side. */
const SIDES: readonly (readonly [colour: string, sign: GlyphName])[] = [
  ['#3f6fc0', 'water-drop'],
  ['#d08a2c', 'sun'],
  ['#7a4aa8', 'lightning-storm'],
  ['#3a8a44', 'oak-leaf'],
  ['#c0482f', 'flame'],
];

const BANNER = 'M12 8 H108 V98 L60 136 L12 98 Z';

const banner = ([colour, sign]: (typeof SIDES)[number]): Picture => ({
  width: 120,
  height: 144,
  draw(brush) {
    shadowed(brush, '#000000aa', 7, 4, () =>
      shape(brush, BANNER, downward(brush, 8, 136, '#ffe9a8', '#b07a2a'), '#2a1a0e', 4),
    );
    // The same outline as BANNER drawn in by 9 at the top and sides, so that the gold beneath
    // shows as a border.
    const cloth = 'M21 17 H99 V94 L60 124 L21 94 Z';
    shape(
      brush,
      cloth,
      downward(brush, 17, 124, lighten(colour, 0.25), colour, darken(colour, 0.5)),
      '#2a1a0e',
      3,
    );
    glowing(brush, lighten(colour, 0.6), 8, () => emblem(brush, sign, '#fff4d4', 60, 62, 58));
  },
});

/**
 * The place in SIDES gives the number in the name, from devil_side_1_png to devil_side_5_png, so
 * reordering the list swaps the pictures.
 */
export const pictures: Pictures = {
  bg_devil_ground_png: ground,
  ...Object.fromEntries(SIDES.map((side, i) => [`devil_side_${i + 1}_png`, banner(side)])),
};
