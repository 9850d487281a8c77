/** How the gate moves: at rest, and when it lets plain heroes come. */
import { ArtConst } from '#data/const/ArtConst';
import type { Key } from '../../../engine/motion/ArmatureData.ts';
import { both, type Move, type Play, turning } from './moves.ts';
import { DRAWN, SCREEN } from './pieces.ts';

const { MOMENT } = ArtConst;

/**
 * One round of the gate at rest, in milliseconds. The turns in the resting moves end here on whole
 * multiples of 360 degrees, so that the round can start again without a jerk.
 */
export const IDLE = 24_000;
/**
 * Must go into the round an even number of times. Here it goes 8 times, which makes 9 keys, and
 * both the first and the last have 0.94; with an odd number the halo would jump in size at the
 * seam.
 */
const BREATH = 3000;
/**
 * The alpha begins at 0 on purpose: armature() then hides the slot by default, so the halo stays
 * away from animations that don't move it. One millisecond later it is at 0.8.
 */
export const halo: Move = {
  name: 'halo',
  piece: 'jade',
  isLight: true,
  rest: { scaleX: 5.8, scaleY: 5.8 },
  keys: both(...Array.from({ length: IDLE / BREATH + 1 }, (_, i): Key => [i * BREATH, i % 2 ? 1.05 : 0.94])),
  alpha: [
    [0, 0],
    [1, 0.8],
  ],
};
/**
 * The order is the order of the layers, so the halo lies under the gate. The gate joint carries no
 * piece; its scale of 1.25 makes up for pieces drawn at 0.8, and eye, band and trigrams hang from
 * it to share that. The arms are not its children, so the distances of the sparks, 232, 252 and
 * 272, are not enlarged. Neighbouring arms turn against each other, three times each way in a
 * round.
 */
export const resting: Move[] = [
  halo,
  { name: 'gate', piece: null, rest: { scaleX: 1 / DRAWN, scaleY: 1 / DRAWN } },
  { name: 'eye', parent: 'gate', keys: turning([0, 0], [IDLE, 720, 'linear']) },
  { name: 'band', parent: 'gate', keys: turning([0, 0], [IDLE, -360, 'linear']) },
  { name: 'trigrams', parent: 'gate', keys: turning([0, 0], [IDLE, 360, 'linear']) },
  ...Array.from({ length: 6 }, (_, i): Move[] => [
    {
      name: `arm${i}`,
      piece: null,
      rest: { rotation: i * 60 },
      keys: turning([0, 0], [IDLE, i % 2 ? 1080 : -1080, 'linear']),
    },
    {
      name: `spark${i}`,
      parent: `arm${i}`,
      piece: 'spark',
      isLight: true,
      rest: { x: 232 + (i % 3) * 20 },
      alpha: [
        [0, 0],
        [1, 1],
      ],
    },
  ]).flat(),
];

/** So many lights fly into the gate, one after the other. */
const LIGHTS = 10;
const FIRST_LIGHT = 120;
/**
 * Much shorter than a flight, so up to nine lights are on their way at once.
 */
const BETWEEN = 75;
const FLIGHT = 620;
/**
 * When the last light lands: 120 + 9 * 75 + 620 = 1415. The shaking, the cracks and both endings
 * are timed from here, so a change to the lights moves them all.
 */
export const ALL_IN = FIRST_LIGHT + (LIGHTS - 1) * BETWEEN + FLIGHT;

/**
 * Each comet moves only along x, from 760 to the centre, while the joint it hangs from turns by
 * 150 degrees; together that bends the path into a spiral. Steps of 144 degrees give five
 * directions, so light 5 starts from the same side as light 0.
 */
export const flights = Array.from({ length: LIGHTS }, (_, i): Move[] => {
  const start = FIRST_LIGHT + i * BETWEEN;
  const end = start + FLIGHT;
  return [
    {
      name: `way${i}`,
      piece: null,
      rest: { rotation: i * 144 },
      keys: turning([start, 0], [end, 150, 'quadIn']),
    },
    {
      name: `comet${i}`,
      parent: `way${i}`,
      piece: 'comet',
      isLight: true,
      rest: { x: 760 },
      keys: {
        x: [
          [start, 0],
          [end, -760, 'quadIn'],
        ],
      },
      alpha: [
        [start, 0],
        [start + 90, 1],
        [end - 20, 1],
        [end, 0],
      ],
    },
  ];
}).flat();

/** The gate turns ever faster until it lets go. */
export const spinning = (end: number, isBroken: boolean): Move[] => {
  // Starts at 1, unlike the lights, so that armature() does not hide the gate's pieces in the
  // animations where they have no alpha of their own.
  const gone: Key[] = [
    [0, 1],
    [end, 1],
    [end + 260, 0],
  ];
  // Twelve jolts of 9 to either side, 40 apart, the last one back at 0 so that the gate does not
  // stay off centre. They end 480 after the lights are in. An unbroken gate gets no x keys at all.
  const shaken: Key[] = isBroken
    ? [
        [ALL_IN, 0],
        ...Array.from({ length: 12 }, (_, i): Key => [ALL_IN + 40 * (i + 1), i === 11 ? 0 : i % 2 ? 9 : -9]),
      ]
    : [];
  // These joints bear the same names as those at rest, and armature() takes the rest pose from
  // whichever play names a joint first. The scale of the gate therefore has to be the same in both
  // places.
  return [
    {
      name: 'gate',
      piece: null,
      rest: { scaleX: 1 / DRAWN, scaleY: 1 / DRAWN },
      keys: {
        ...both([0, 1], [ALL_IN, 1.12], [end, 0.96], [end + 260, 1.9, 'quadOut']),
        ...(isBroken && { x: shaken }),
      },
    },
    { name: 'eye', parent: 'gate', keys: turning([0, 0], [end + 260, 1500, 'quadIn']), alpha: gone },
    { name: 'band', parent: 'gate', keys: turning([0, 0], [end + 260, -1300, 'quadIn']), alpha: gone },
    { name: 'trigrams', parent: 'gate', keys: turning([0, 0], [end + 260, 900, 'quadIn']), alpha: gone },
  ];
};

/**
 * The size stands in the keys and not in the rest pose, so plays can share the joint and still use
 * different sizes. Within one play each burst needs a name of its own, since of two with the same
 * name only the keys of the last survive.
 */
export const burst = (name: string, piece: string, at: number, size: number): Move => ({
  name,
  piece,
  isLight: true,
  keys: both([at, 0.2 * size], [at + 520, size, 'quadOut']),
  alpha: [
    [at - 30, 0],
    [at, 1],
    [at + 520, 0],
  ],
});

/** The scene darkens while the gate works. */
export const nightfall = (end: number, depth: number): Move => ({
  name: 'night',
  rest: { scaleX: SCREEN, scaleY: SCREEN },
  alpha: [
    [0, 0],
    [400, depth],
    [end - 200, depth],
    [end, 0],
  ],
});

/**
 * Comes to 1575. The gate lets go here and is gone 260 later.
 */
export const PLAIN_END = ALL_IN + 160;
/**
 * The heroes appear at 1715, when the pillar has reached its full width and the core is about to
 * reach its largest, at 1735. Both fade until 2175, shortly before the play ends at 2195, so
 * nothing is cut off.
 */
export const plain: Play = {
  duration: PLAIN_END + 620,
  times: 1,
  // The light covers all.
  events: [[PLAIN_END + 140, MOMENT.APPEAR]],
  moves: [
    nightfall(PLAIN_END + 620, 0.5),
    ...spinning(PLAIN_END, false),
    ...flights,
    {
      name: 'core',
      piece: 'jade',
      isLight: true,
      keys: both([300, 0.4], [ALL_IN, 3], [PLAIN_END, 2.2], [PLAIN_END + 160, 8, 'quadOut']),
      alpha: [
        [250, 0],
        [ALL_IN, 1],
        [PLAIN_END + 160, 1],
        [PLAIN_END + 600, 0],
      ],
    },
    {
      name: 'pillar',
      piece: 'jadePillar',
      isLight: true,
      rest: { y: 300, scaleX: 4.8, scaleY: 5.6 },
      keys: {
        scaleX: [
          [PLAIN_END, 0.1],
          [PLAIN_END + 140, 1, 'backOut'],
          [PLAIN_END + 600, 0.2],
        ],
      },
      alpha: [
        [PLAIN_END - 10, 0],
        [PLAIN_END + 60, 1],
        [PLAIN_END + 300, 1],
        [PLAIN_END + 600, 0],
      ],
    },
    burst('wave', 'wave', PLAIN_END, 10),
  ],
};
