/** The cloud dungeon: its layers, and the cells on which players walk. */
import { Path2D } from '@napi-rs/canvas';
import { banner, type Place } from '../draw/banner.ts';
import { darken, fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import {
  birds,
  cloudSea,
  curledCloud,
  mist,
  moon,
  mountains,
  scene,
  sky,
  vignette,
} from '../draw/landscape.ts';
import { apart, circle, downward, glowing, outward, rounded, shape, within } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

/**
 * Paints the banners of the layers, the six-sided cells, the signs that lie on them and the land
 * behind. One function gives the outline of a cell, and by moving it down or drawing it in, the
 * same outline serves for side, face, clip and inner edge. Open and closed cells differ in colours
 * and in a callback that decorates the face. The place in this list gives a banner's name and its
 * number for the painter, so new layers belong at the end.
 */
const layers: readonly Place[] = [
  { colours: ['#3f7a86', '#e4f0dc', '#2f5c5c'], sign: 'mountain-road', sparks: '#f4fff0' },
  { colours: ['#3a5a6a', '#b8d8d0', '#24443f'], sign: 'bamboo', sparks: '#d8fff0' },
  { colours: ['#8a4f3a', '#ffd8a0', '#5a3328'], sign: 'sunrise', sparks: '#ffe8b8' },
  { colours: ['#2f4468', '#c0d4ec', '#202f4a'], sign: 'wooden-pier', sparks: '#e8f4ff' },
  { colours: ['#6a2a3f', '#f4a884', '#3f1c28'], sign: 'fire-zone', sparks: '#ffc8a0' },
];

// ---- cells

const [WIDTH, HEIGHT, DEPTH] = [128, 118, 14];

/** Flat above and below; neighbours touch along their sides. */
const hexagon = (down = 0, inset = 0) => {
  const [left, right] = [4 + inset, 124 - inset];
  // Drawing in moves the slanted sides along with the flat ones: 0.87 is about the sine of 60
  // degrees, and the corners shift by half the inset. An inset of 5 gives 9 to 119 across and 7.35
  // to 96.65 down; the side corners stay at 52, the middle.
  const [top, bottom] = [3 + inset * 0.87 + down, 101 - inset * 0.87 + down];
  const path = new Path2D();
  path.moveTo(34 + inset * 0.5, top);
  path.lineTo(94 - inset * 0.5, top);
  path.lineTo(right, 52 + down);
  path.lineTo(94 - inset * 0.5, bottom);
  path.lineTo(34 + inset * 0.5, bottom);
  path.lineTo(left, 52 + down);
  path.closePath();
  return path;
};

const cell = (colour: string, edge: string, more: (brush: Brush) => void): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  draw(brush) {
    // The same outline 14 lower and darker becomes the thickness of the slab. It ends at 115, and
    // half the stroke still fits into the height of 118.
    shape(
      brush,
      hexagon(DEPTH),
      downward(brush, 60, 118, darken(colour, 0.45), darken(colour, 0.72)),
      '#12201f',
      3,
    );
    shape(brush, hexagon(), downward(brush, 0, 104, lighten(colour, 0.28), colour), '#12201f', 3);
    // Decoration is clipped 3 inside the outline, so callbacks may paint beyond the cell. The
    // light edge follows at 5, on top of it.
    within(brush, hexagon(0, 3), () => more(brush));
    shape(brush, hexagon(0, 5), null, edge, 2);
  },
});

const open = cell('#7fa084', '#f0e0a088', brush => {
  // Made anew at each drawing from a fixed number, so the stones and tufts keep their places. The
  // tufts go on with the same row of numbers, so another count of stones shifts them as well.
  const random = randomFrom(31);
  for (let stone = 0; stone < 9; stone++) {
    const [x, y] = [14 + random() * 100, 14 + random() * 76];
    shape(brush, `M${x} ${y} l${10 + random() * 12} ${random() * 6 - 3}`, null, '#4f6f5a88', 2.4);
  }
  for (let tuft = 0; tuft < 7; tuft++) {
    const [x, y] = [16 + random() * 96, 20 + random() * 68];
    shape(brush, `M${x} ${y} q-2 -6 -5 -8 M${x} ${y} q0 -7 1 -10 M${x} ${y} q3 -6 6 -7`, null, '#4f7f52', 2);
  }
});

const closed = cell('#5f7f88', '#dce8e044', brush => {
  // A plain rectangle is enough, as the cell cuts it to its shape. The haze is thick in the middle
  // and thins out towards the rim, where the ground shows through.
  shape(brush, 'M0 0 H128 V104 H0 Z', outward(brush, 64, 46, 74, '#e8f0eacc', '#8fa8a800'));
  curledCloud(brush, 64, 62, 92, '#e4ece4cc', '#ffffff99');
});

// ---- what lies on them

const mark = (sign: GlyphName, colour: string, size = 46): Picture => ({
  width: size + 8,
  height: size + 8,
  // The picture is 8 larger than the sign, and the sign sits one higher than the middle: size 46
  // gives 54 across with its centre at 27, 26.
  draw: brush => emblem(brush, sign, colour, size / 2 + 4, size / 2 + 3, size),
});

const seal = (sign: GlyphName, colour: string): Picture => ({
  width: 84,
  height: 84,
  draw(brush) {
    // Light from the upper left to a dark rim makes the seal look round; the glow is a lighter
    // tone of the same colour.
    glowing(brush, lighten(colour, 0.3), 8, () =>
      shape(
        brush,
        circle(42, 42, 33),
        outward(brush, 36, 32, 38, lighten(colour, 0.4), darken(colour, 0.4)),
        '#1d120b',
        3,
      ),
    );
    shape(brush, circle(42, 42, 29), null, fade('#fff0c0', 0.8), 2);
    emblem(brush, sign, '#f4d58a', 42, 41, 44);
  },
});

/** Around the layer that is open and not yet done. */
const here: Picture = {
  width: 718,
  height: 264,
  draw(brush) {
    // Six are left free on each side for the stroke and part of the glow: 718 - 12 and 264 - 12.
    // The height is the one that the layers' banners get below, so a change there must be made
    // here too.
    const edge = rounded(6, 6, 706, 252, 12);
    glowing(brush, '#ffe08a', 10, () => shape(brush, edge, null, '#ffe9a8', 5));
  },
};

/**
 * WIDTH and HEIGHT mean the size of a cell here, which is why the scene's 750 and 1700 are written
 * out.
 */
const ground = scene(brush => {
  sky(brush, 750, 1700, '#24485c', '#5f9098', '#c8d8c0', '#e8e0b8', '#8fb0a4', '#3a6a66');
  moon(brush, 120, 380, 70, '#fff4d0');
  birds(brush, 250, 330, 0.8, '#2a4f4f');
  mountains(brush, {
    seed: 91,
    foot: 860,
    height: 330,
    spread: 190,
    ink: '#8fb0a8',
    mist: '#f0ead0',
    valley: 0.6,
  });
  // The mist goes over the foot of the mountains, and the cloud sea from 820 down hides where they
  // end at 860.
  mist(brush, 800, '#fff8e0', 0.8, 92);
  apart(brush, () => cloudSea(brush, 820, 1700, ['#f0ecd8', '#7fa8a4'], '#fff8dc', 93));
  vignette(brush, 750, 1700, '#0f2430', 0.5, 0.45);
});

export const pictures: Pictures = {
  bg_cloud_png: ground,
  ...Object.fromEntries(layers.map((place, i) => [`cloud_layer_${i + 1}_png`, banner(place, i + 11, 264)])),
  cloud_here_png: here,
  cloud_open_png: open,
  cloud_closed_png: closed,
  cloud_fight_png: mark('crossed-swords', '#f0c860', 38),
  cloud_story_png: mark('scroll-unfurled', '#e8a93a'),
  cloud_find_png: mark('open-treasure-chest', '#7fc08a', 42),
  cloud_beaten_png: mark('broken-skull', '#c8c0b0', 34),
  cloud_prize_png: mark('locked-chest', '#f0b83a', 54),
  cloud_guard_png: seal('spiked-dragon-head', '#b8402f'),
  cloud_done_png: seal('laurel-crown', '#3a8a6a'),
};
