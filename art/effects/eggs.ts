/** The three eggs of the celebration: whole they sway; the mallet breaks them, and the lower half stays. */
import { Path2D } from '@napi-rs/canvas';
import { ArtConst } from '#data/const/ArtConst';
import { darken, fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { glyph } from '../draw/glyph.ts';
import { across, apart, circle, outward, shape, within } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush } from '../Picture.ts';
import type { Parts, Skeleton } from '../Skeleton.ts';
import { glow, petal, ring, star } from './light/light.ts';
import { armature, both, type Move } from './summoning/moves.ts';

/**
 * Builds three egg skeletons, one for each entry of COLOURS, that differ only in the tint of their
 * parts. The parts hold the still drawings, and one shared set of joints moves them by name
 * through the actions WHOLE, BREAK and BROKEN. In BREAK the intact egg is swapped for two halves
 * that together look just like it, so the swap shows only as a crack. The times of that action are
 * counted from HIT and LENGTH, which keeps mallet, light, cap and petals in step.
 */
const { BREAK, BROKEN, WHOLE } = ArtConst.EGG_ACTION;
const COLOURS = ['#e0503c', '#f0b93a', '#b97be8'];
const ROOM = [-90, -206, 90, 14] as const;

/** It stands on the point where its holder puts it. */
const SHELL =
  'M0 -194 C42 -194 76 -128 76 -78 C76 -28 44 0 0 0 C-44 0 -76 -28 -76 -78 C-76 -128 -42 -194 0 -194 Z';
/** Where it breaks, from the left to the right. */
const CRACK = 'L-60 -92 L-42 -112 L-24 -86 L-4 -110 L16 -84 L36 -108 L54 -88 L90 -104';
/**
 * Both outlines follow the same crack and then close far outside the shell, the cup at y 20 and
 * the cap at y -220. Used as clips, they therefore cut the egg along the crack and nowhere else.
 */
const [CUP, CAP] = [`M-90 -102 ${CRACK} L90 20 L-90 20 Z`, `M-90 -102 ${CRACK} L90 -220 L-90 -220 Z`];

/**
 * Everything inside is clipped to the egg, so bands and shine may run past its edge. The outline
 * comes last and outside that clip, which would otherwise cut away the outer half of its 4 points.
 */
function shell(brush: Brush, colour: string): void {
  within(brush, new Path2D(SHELL), () => {
    shape(
      brush,
      SHELL,
      outward(brush, -24, -124, 150, lighten(colour, 0.55), [0.45, colour], darken(colour, 0.45)),
    );
    // Each band ends at x 90, beyond the shell's 76, and the clip trims it. Its lower edge is the
    // upper one moved down by 15, so the band is equally thick all along.
    for (const y of [-140, -52]) {
      const band = `M-90 ${y} Q0 ${y + 34} 90 ${y} L90 ${y + 15} Q0 ${y + 49} -90 ${y + 15} Z`;
      shape(brush, band, across(brush, -76, 76, '#a8701c', [0.35, '#fff0b0'], '#8a5412'), '#5f3a10', 1.5);
    }
    glyph(brush, 'flower-emblem', 0, -76, 66, across(brush, 0, 512, '#fff3c0', '#f0b93a'));
    shape(brush, 'M-44 -146 Q-58 -110 -52 -84 Q-40 -120 -28 -152 Z', fade('#ffffff', 0.5));
  });
  shape(brush, SHELL, null, darken(colour, 0.7), 4);
}

/**
 * Draws the whole shell and lets the clip keep one side, so shading, bands and emblem meet exactly
 * at the crack. The pale edge is clipped to the shell as well, because CRACK is reached from x -90
 * and ends at x 90.
 */
const half = (colour: string, side: string) => ({
  room: ROOM,
  draw(brush: Brush) {
    within(brush, new Path2D(side), () => shell(brush, colour));
    within(brush, new Path2D(SHELL), () => shape(brush, `M-90 -102 ${CRACK}`, null, '#fff3d0', 5));
  },
});

const parts = (colour: string): Parts => ({
  shadow: {
    room: [-100, -22, 100, 22],
    draw: brush =>
      apart(brush, () => {
        // Flattens the circle of 96 to a half height of 19.2, which fits the room of 22.
        brush.scale(1, 0.2);
        shape(
          brush,
          circle(0, 0, 96),
          outward(brush, 0, 0, 96, '#00000088', [0.6, '#00000066'], '#00000000'),
        );
      }),
  },
  egg: { room: ROOM, draw: brush => shell(brush, colour) },
  cup: half(colour, CUP),
  cap: half(colour, CAP),
  light: {
    room: [-150, -150, 150, 150],
    draw(brush) {
      glow(brush, 140, '#ffd75a', 0.9);
      star(brush, 140, 12, 0.2, 0.8, '#fff3c0');
      ring(brush, 90, 4, '#ffe9a0', 0.7);
    },
  },
  petal: { room: [-14, -14, 14, 14], draw: brush => petal(brush, 12, lighten(colour, 0.4)) },
  mallet: { room: [-60, -60, 60, 60], draw: brush => emblem(brush, 'toy-mallet', '#f0b93a', 0, 0, 108) },
});

/**
 * The moment the mallet lands. It must stay above 220, as the mallet has a key at HIT - 120 and
 * its alpha one at 100.
 */
const HIT = 360;
const LENGTH = 1300;

const shadow: Move = { name: 'shadow' };
const hidden = (name: string): Move => ({ name, alpha: [[0, 0]] });
/**
 * Two keys one step apart make a switch instead of a fade: with `at` 440, alpha is still 0 at 439
 * and is 1 at 440.
 */
const from = (name: string, at: number): Move => ({
  name,
  alpha: [
    [0, 0],
    [at - 1, 0],
    [at, 1],
  ],
});

const petals = Array.from({ length: 16 }, (_, i): Move => {
  // A fixed seed for each petal gives the same flight on every load. The draws are taken in order,
  // so a further call in between would change all values after it.
  const random = randomFrom(i + 3);
  // With random() between 0 and 1, the turn lies between half a turn and a full one, where the
  // sine is not positive: petals first fly up, to either side. A draw of 0.5 sends one straight up
  // by 130.
  const [turn, size] = [Math.PI * (1 + random()), 0.7 + random() * 0.8];
  // Petals end at different times from 1000 to 1300, so their fade, 260 earlier, starts at 740 at
  // the soonest and stays behind HIT.
  const end = LENGTH - random() * 300;
  return {
    name: `petal${i}`,
    piece: 'petal',
    rest: { y: -96, scaleX: size, scaleY: size },
    keys: {
      x: [
        [HIT, 0],
        [end, Math.cos(turn) * 150, 'quadOut'],
      ],
      y: [
        [HIT, 0],
        [(HIT + end) / 2, Math.sin(turn) * 130, 'quadOut'],
        [end, 60, 'quadIn'],
      ],
      rotation: [
        [HIT, 0],
        [end, 600 * (random() - 0.5), 'linear'],
      ],
    },
    alpha: [
      [HIT - 1, 0],
      [HIT, 1],
      [end - 260, 1],
      [end, 0],
    ],
  };
});

/**
 * In BREAK the egg goes out at HIT + 80, on the very step at which cup and cap appear, so there is
 * neither a gap nor a doubled egg. BROKEN then shows the cup alone, as BREAK leaves it once the
 * cap has faded.
 */
const joints = armature({
  [WHOLE]: {
    duration: 2600,
    moves: [
      shadow,
      {
        name: 'egg',
        keys: {
          rotation: [
            [0, 0],
            [500, -4],
            [1000, 3],
            [1400, -1],
            [1700, 0],
            [2600, 0],
          ],
        },
      },
      { ...hidden('light'), isLight: true, rest: { y: -100 } },
      hidden('cup'),
      hidden('cap'),
    ],
  },
  [BREAK]: {
    duration: LENGTH,
    times: 1,
    moves: [
      shadow,
      {
        name: 'egg',
        keys: {
          x: [
            [HIT, 0],
            [HIT + 40, -5],
            [HIT + 80, 5],
          ],
        },
        alpha: [
          [HIT + 79, 1],
          [HIT + 80, 0],
        ],
      },
      from('cup', HIT + 80),
      {
        name: 'light',
        keys: both([HIT, 0.3], [HIT + 260, 1.25, 'quadOut'], [LENGTH, 1.5]),
        alpha: [
          [HIT - 1, 0],
          [HIT + 60, 1],
          [LENGTH - 400, 0.7],
          [LENGTH, 0],
        ],
      },
      {
        name: 'cap',
        keys: {
          x: [
            [HIT + 80, 0],
            [LENGTH, 120, 'quadOut'],
          ],
          y: [
            [HIT + 80, 0],
            [HIT + 380, -90, 'quadOut'],
            [LENGTH, 40, 'quadIn'],
          ],
          rotation: [
            [HIT + 80, 0],
            [LENGTH, 110, 'linear'],
          ],
        },
        alpha: [
          [HIT + 79, 0],
          [HIT + 80, 1],
          [LENGTH - 360, 1],
          [LENGTH - 60, 0],
        ],
      },
      ...petals,
      {
        name: 'mallet',
        rest: { x: 74, y: -190, scaleX: -1 },
        keys: {
          x: [
            [0, 20],
            [HIT - 120, 26],
            [HIT, -34, 'quadIn'],
            [HIT + 200, 10],
          ],
          y: [
            [0, -30],
            [HIT - 120, -40],
            [HIT, 14, 'quadIn'],
            [HIT + 200, -20],
          ],
          rotation: [
            [0, 10],
            [HIT - 120, 45],
            [HIT, -50, 'quadIn'],
            [HIT + 200, 0],
          ],
        },
        alpha: [
          [0, 0],
          [100, 1],
          [HIT + 120, 1],
          [HIT + 260, 0],
        ],
      },
    ],
  },
  [BROKEN]: {
    duration: 400,
    times: 1,
    moves: [shadow, hidden('egg'), { name: 'cup', alpha: [[0, 1]] }],
  },
});

/**
 * The index in COLOURS becomes the end of the joints' name, so reordering the colours gives the
 * eggs other tints.
 */
export const skeletons: Skeleton[] = COLOURS.map((colour, egg) => ({
  joints: { [`${ArtConst.SMASH_EGG}${egg}`]: joints },
  parts: parts(colour),
}));
