/** At the pray altar: the boxes of the three pools, what glitters around the robber, and what flies past him. */
import { ArtConst } from '#data/const/ArtConst';
import { PrayAltarConst } from '#data/const/PrayAltarConst';
import { type Clip, type Clips, frames } from '../Clip.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { apart, circle, outward, shape } from '../draw/paint.ts';
import type { Brush } from '../Picture.ts';
import type { Parts, Skeleton } from '../Skeleton.ts';
import { glow, star } from './light/light.ts';
import { armature, both, type Move } from './summoning/moves.ts';

const { PLAY } = ArtConst.ACTION;
const { BOX, FLIGHT, LOOT_CLIP, MOMENT } = PrayAltarConst;

// ---- boxes

/** By pool: the box and its light. */
const BOXES = [
  ['#f0b93a', '#ffe27a'],
  ['#b97be8', '#e0b0ff'],
  ['#4fb08a', '#a8ffd8'],
] as const;
/** The box shakes, springs open and fades away. */
const [OPENS, GOES, LENGTH] = [340, 620, 900];

/**
 * The four keys are the names that the moves in boxJoints use; rename one only together with the
 * other. All pools share those joints, and only the two colours here differ between them.
 */
const boxParts = ([colour, light]: readonly [string, string]): Parts => ({
  shadow: {
    room: [-50, -10, 50, 10],
    draw: brush =>
      apart(brush, () => {
        // The squeeze turns the round gradient of radius 46 into a flat ellipse about 9 high,
        // which fits the room of 10 above and below.
        brush.scale(1, 0.2);
        shape(brush, circle(0, 0, 46), outward(brush, 0, 0, 46, '#00000088', '#00000000'));
      }),
  },
  closed: { room: [-52, -52, 52, 52], draw: brush => emblem(brush, 'locked-chest', colour, 0, 0, 92) },
  open: { room: [-52, -52, 52, 52], draw: brush => emblem(brush, 'open-treasure-chest', colour, 0, 0, 92) },
  light: {
    room: [-80, -80, 80, 80],
    draw(brush) {
      glow(brush, 76, light, 0.9);
      star(brush, 76, 10, 0.2, 0.8, light);
    },
  },
});

/**
 * Alpha keys for a piece that appears at once at `from`, stays until `until` and then fades over
 * 180, but not past LENGTH. With `from` 0 it starts visible, and the two extra keys are left out,
 * since the first would fall at -1. For the open box, from 340 to 620, the keys are 0 at 0, 0 at
 * 339, 1 at 340, 1 at 620 and 0 at 800.
 */
const lasting = (name: string, from: number, until: number): Pick<Move, 'alpha' | 'name'> => ({
  name,
  alpha: [
    [0, from === 0 ? 1 : 0],
    ...(from === 0
      ? []
      : ([
          [from - 1, 0],
          [from, 1],
        ] as const)),
    [until, 1],
    [Math.min(until + 180, LENGTH), 0],
  ],
});

/**
 * The closed box rocks 0, 7, -7, 7, -7, 7 until 300 and springs open at 340, together with the
 * flash. It fades until 519 while the open one is already there, so there is no empty moment
 * between them. The reward comes at 460, just when the open box is at its largest, 1.12.
 */
const boxJoints = armature({
  [PLAY]: {
    duration: LENGTH,
    times: 1,
    events: [
      [OPENS, MOMENT.FLASH],
      [OPENS + 120, MOMENT.REWARD],
    ],
    moves: [
      lasting('shadow', 0, GOES),
      {
        ...lasting('closed', 0, OPENS - 1),
        rest: { y: -46 },
        keys: {
          rotation: [0, 60, 120, 180, 240, 300].map((time, i) => [time, i === 0 ? 0 : i % 2 ? 7 : -7]),
        },
      },
      {
        ...lasting('open', OPENS, GOES),
        rest: { y: -46 },
        keys: both([OPENS, 0.9], [OPENS + 120, 1.12, 'quadOut'], [GOES, 1]),
      },
      {
        name: 'light',
        isLight: true,
        rest: { y: -56 },
        keys: both([OPENS, 0.3], [GOES, 1.1, 'quadOut'], [LENGTH, 1.3]),
        alpha: [
          [0, 0],
          [OPENS - 1, 0],
          [OPENS + 40, 1],
          [LENGTH, 0],
        ],
      },
    ],
  },
});

// ---- past the robber

/** Stolen goods that hop over the hills on their own, from the left and from the right. */
const GOODS = ['coin', 'gem', 'purse'] as const;
const ACROSS = 4200;

/**
 * Side 1 crosses from left to right and -1 from right to left; the rolling turns with it, so the
 * goods roll the way they go.
 */
const flight = (side: 1 | -1) => ({
  duration: ACROSS,
  times: 1,
  moves: GOODS.map((name, i): Move => {
    // Each thing sets out 260 after the one before. The last starts at 520 and arrives at 4120,
    // still within the 4200 of the flight. The first starts at 0, so its second alpha key stands
    // at start + 1 and does not meet the key at 0.
    const start = 260 * i;
    // Nine stops, 450 apart, give four hops: the odd stops are 46 up and the even ones on the
    // ground. It slows on the way up and speeds up on the way down.
    const steps = Array.from({ length: 9 }, (_, step) => start + (step * (ACROSS - 600)) / 8);
    return {
      name,
      keys: {
        x: [
          [start, -460 * side],
          [ACROSS - 600 + start, 460 * side, 'linear'],
        ],
        y: steps.map((time, step) => [time, step % 2 ? -46 : 0, step % 2 ? 'quadOut' : 'quadIn']),
        rotation: [
          [start, 0],
          [ACROSS - 600 + start, 360 * side, 'linear'],
        ],
      },
      alpha: [
        [0, 0],
        [start + 1, 1],
        [ACROSS, 1],
      ],
    };
  }),
});

/**
 * Without `as const` the room would widen to a list of numbers of no fixed length.
 */
const thing = (name: GlyphName, colour: string) => ({
  room: [-34, -34, 34, 34] as const,
  draw: (brush: Brush) => emblem(brush, name, colour, 0, 0, 58),
});

/**
 * Pools count from 1 in the names, so the first row of BOXES belongs to the joints that end in 1.
 * In the flight, animation 1 comes from the left and 2 from the right, and its parts carry the
 * names listed in GOODS.
 */
export const skeletons: Skeleton[] = [
  ...BOXES.map((box, i) => ({ joints: { [`${BOX}${i + 1}`]: boxJoints }, parts: boxParts(box) })),
  {
    joints: { [`${FLIGHT}pray_altar`]: armature({ 1: flight(1), 2: flight(-1) }) },
    parts: {
      coin: thing('two-coins', '#f0b93a'),
      gem: thing('cut-diamond', '#4cb8f0'),
      purse: thing('swap-bag', '#d46a5a'),
    },
  },
];

// ---- around the robber

/** Without a thing, only the light. */
const loot = (light: string, name?: GlyphName, colour = light): Clip => ({
  room: [-56, -60, 56, 50],
  frameRate: 12,
  sequences: {
    [PLAY]: frames(18, (brush, share) => {
      const beat = Math.sin(share * Math.PI * 2);
      glow(brush, 46, light, 0.4 + 0.15 * beat);
      apart(brush, () => {
        // The absolute value makes the thing rise by 5 twice in a round, while the light swells
        // only once.
        brush.translate(0, -5 * Math.abs(beat));
        if (name) emblem(brush, name, colour, 0, 0, 64);
      });
      // The star shows only in the first half of the round. This leaves the whole drawing of the
      // frame, so whatever must show in every frame belongs above it.
      if (beat <= 0) return;
      brush.translate(22, -24);
      star(brush, 14, 4, 0, beat, '#fffbe0');
    }),
  },
});

/**
 * The third has no thing, so its clip is the light and the star alone.
 */
export const clips: Clips = {
  [`${LOOT_CLIP}1`]: loot('#9ad8ff', 'cut-diamond', '#4cb8f0'),
  [`${LOOT_CLIP}2`]: loot('#ffd0a0', 'swap-bag', '#d46a5a'),
  [`${LOOT_CLIP}3`]: loot('#ffd84a'),
};
