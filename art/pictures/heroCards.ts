/** The cards on which newly won heroes stand: one for all, and a brighter one for the rarest. */
import { fade } from '../draw/colour.ts';
import { beams, cloudSea, curledCloud, mist, moon, mountains, sky } from '../draw/landscape.ts';
import { shadowed, shape, within } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { type Box, box, eachCorner, edges, fill, inset, line, outline, sunken } from './ui/boxes.ts';
import { BRONZE_EDGE, GOLD_EDGE, gold, red, wood } from './ui/palette.ts';

/**
 * Paints the same card from two sets of colours. The card lays down its frame first, then has
 * paintScenery fill the inside from back to front, and ends with the shade, a thin line and the
 * corner ornaments. Scenery holds nothing but colours, so a change to the place of moon, mountains
 * or clouds shows on both cards.
 */
const WIDTH = 500;
const HEIGHT = 720;
/** Around the card, for its shadow and the ornaments. */
const ROOM = 16;

interface Scenery {
  sky: readonly string[];
  moon: string;
  far: string;
  near: string;
  mist: string;
  cloud: string;
  /** Beams from behind the hero. */
  rays?: string;
}

const NIGHT: Scenery = {
  sky: ['#0d2226', '#1d4a48', '#4f8475', '#a9b78c'],
  moon: '#f4dc9a',
  far: '#47776c',
  near: '#1f4a45',
  mist: '#d9dcae',
  cloud: '#9fc0a6',
};

const SUNRISE: Scenery = {
  sky: ['#5a1a16', '#a8402a', '#e39a45', '#fbe3a0'],
  moon: '#fff0b8',
  far: '#b8583a',
  near: '#6d2a20',
  mist: '#ffe9b4',
  cloud: '#ffd98a',
  rays: '#fff3c4',
};

const middle = WIDTH / 2;
/**
 * The beams start from this height too, so they stay behind the moon when it moves.
 */
const MOON = { y: 290, radius: 150 };

/**
 * Works in the measures of the whole card and paints under the frame as well, so the caller must
 * clip it. The order is that of distance: what comes later covers what came before.
 */
function paintScenery(brush: Brush, look: Scenery): void {
  sky(brush, WIDTH, HEIGHT, ...look.sky);
  // Only SUNRISE has rays; NIGHT skips this step.
  if (look.rays) beams(brush, middle, MOON.y, 460, look.rays);
  moon(brush, middle, MOON.y, MOON.radius, look.moon);
  mountains(brush, {
    seed: 31,
    foot: 560,
    height: 300,
    spread: 120,
    width: WIDTH,
    valley: 0.5,
    ink: look.far,
    mist: look.mist,
  });
  mist(brush, 520, look.mist, 0.5, 4, WIDTH);
  curledCloud(brush, 96, 210, 88, fade(look.cloud, 0.4), fade(gold.light, 0.6));
  curledCloud(brush, 412, 132, 70, fade(look.cloud, 0.35), fade(gold.light, 0.55));
  // The hero stands on the nearest clouds.
  cloudSea(brush, 560, HEIGHT, [look.mist, look.near], gold.light, 12, WIDTH);
}

/** A thunder sign with a gem, over the corner of the frame. */
function ornament(brush: Brush): void {
  // Drawn for the upper left corner, with that corner as 0, 0. It reaches 5 beyond the frame,
  // which the 16 of ROOM leaves space for.
  shape(brush, 'M-5 62 V14 Q-5 -5 14 -5 H62 L50 9 H22 Q9 9 9 22 V50 Z', gold.light, wood.dark, 2.5);
  shape(brush, 'M1 44 V18 Q1 1 18 1 H44', null, 'rgba(110,66,16,0.7)', 2);
  shape(brush, 'M16 6 L26 16 L16 26 L6 16 Z', red.mid, gold.dark, 2);
  shape(brush, 'M16 11 L21 16 L16 21 L11 16 Z', '#ec8a72');
}

const card = (scenery: Scenery): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  painting: true,
  draw(brush) {
    // With 16 left free on each side, the frame measures 468 by 688.
    const outside: Box = box(ROOM, ROOM, WIDTH - 2 * ROOM, HEIGHT - 2 * ROOM, 24);
    shadowed(brush, 'rgba(0,0,0,0.65)', 12, 4, () => fill(brush, outside, wood.dark));
    const inside = edges(brush, outside, [
      [3, wood.dark],
      [5, GOLD_EDGE],
      [6, BRONZE_EDGE],
      [2, gold.dark],
    ]);
    within(brush, outline(inside), () => paintScenery(brush, scenery));
    // Has to follow the scenery, or the painting would hide the shade along its edge.
    sunken(brush, inside, 0, 26, 'rgba(10,8,4,0.75)');
    line(brush, inset(inside, 8), 1.5, fade(gold.light, 0.5));
    // Last and outside the clip, since the ornaments lie across the rims and reach past them.
    eachCorner(brush, outside, () => ornament(brush));
  },
});

export const pictures: Pictures = {
  card_hero_png: card(NIGHT),
  card_hero_rare_png: card(SUNRISE),
};
