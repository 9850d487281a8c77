/** The tree of prayers on its island: its flowers sway, each head in its own time, and petals fall. */
import { ArtConst } from '#data/const/ArtConst';
import type { Key } from '../../engine/motion/ArmatureData.ts';
import { fade } from '../draw/colour.ts';
import { circle, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import { BEHIND, CROWNS, crown, inShade, island, trunk } from '../places/scenery/landmarks.ts';
import type { Parts, Skeleton } from '../Skeleton.ts';
import { petal } from './light/light.ts';
import { armature, type Move } from './summoning/moves.ts';

const { ACTION, PRAY_TREE } = ArtConst;
const [WOOD, FLOWER] = ['#6b4526', '#f4a9c0'];
const ROUND = 6000;
/**
 * Nine steps for eight parts of a round, as both ends need a key. Step 8 falls on ROUND with the
 * same sine as step 0, so the round closes without a jump. With a reach of 2.5 and start 0 the
 * keys, 750 apart, begin 0, 1.77, 2.5, 1.77, 0.
 */
const STEPS = [0, 1, 2, 3, 4, 5, 6, 7, 8];

/**
 * Ties each head's part to its move: both are built from CROWNS by the same place.
 */
const headOf = (place: number) => `flowers${place}`;

const parts: Parts = {
  light: {
    room: [-180, -180, 180, 180],
    draw: brush =>
      shape(brush, circle(0, 0, 180), outward(brush, 0, 0, 180, fade('#ffe6a8', 0.45), fade('#ffe6a8', 0))),
  },
  island: { room: [-190, -70, 190, 130], draw: brush => island(brush, 0, 0, 0.7, '#6a5a72', '#a7c98a') },
  trunk: { room: [-100, -220, 100, 14], draw: brush => trunk(brush, WOOD) },
  ...Object.fromEntries(
    CROWNS.map(([, , radius, shade], place) => [
      headOf(place),
      {
        room: [-1.3 * radius, -1.1 * radius, 1.3 * radius, 1.1 * radius] as const,
        // Each crown has a seed of its own, so the heads do not all get the same pattern.
        draw: brush => crown(brush, 0, 0, radius, inShade(FLOWER, shade), randomFrom(17 + place)),
      } satisfies Parts[string],
    ]),
  ),
  petal: { room: [-8, -8, 8, 8], draw: brush => petal(brush, 7, FLOWER) },
};

/** There and back in a round, beginning anywhere on the way. */
const swaying = (reach: number, start: number): Key[] =>
  STEPS.map(step => [
    (step * ROUND) / 8,
    Math.round(100 * reach * Math.sin(2 * Math.PI * (step / 8 + start))) / 100,
  ]);

/**
 * The three starts differ, so a head does not move along one straight line, and neighbours are out
 * of step. Higher heads swing wider: at y -180 the sideways reach is 7, at y 0 it is 4.
 */
const heads = CROWNS.map(
  ([x, y], place): Move => ({
    name: headOf(place),
    rest: { x, y },
    keys: {
      x: swaying(4 - y / 60, place * 0.07),
      y: swaying(2.5, place * 0.17),
      rotation: swaying(2.5, place * 0.11),
    },
  }),
);

/**
 * One row of numbers serves all petals, taken in the order of the calls below. One more call, or a
 * change of order, moves every number after it.
 */
const random = randomFrom(29);
const petals = Array.from({ length: 9 }, (_, place): Move => {
  // Births lie about 429 apart, so the petals come one after another instead of in a shower.
  const [birth, life] = [(place * ROUND) / 14, 2400 + 300 * random()];
  const end = birth + life;
  // Each petal needs its own name to move by itself, while `piece` lets all nine share one
  // drawing.
  return {
    name: `petal${place}`,
    piece: 'petal',
    rest: { x: 220 * (random() - 0.5), y: -150 - 60 * random() },
    keys: {
      x: [
        [birth, 0],
        [end, -30 - 60 * random(), 'linear'],
      ],
      y: [
        [birth, 0],
        [end, 190, 'linear'],
      ],
      rotation: [
        [birth, 0],
        [end, 500, 'linear'],
      ],
    },
    alpha: [
      [0, 0],
      [birth, 0],
      [birth + 300, 1],
      [end - 500, 1],
      [end, 0],
    ],
  };
});

/**
 * The order of the moves is the order of depth: light, island, the heads up to BEHIND, the trunk,
 * the other heads, and the petals in front. The trunk leans by only 0.6, so the crown seems to
 * move on a firm stem.
 */
export const skeletons: Skeleton[] = [
  {
    joints: {
      [PRAY_TREE]: armature({
        [ACTION.PLAY]: {
          duration: ROUND,
          moves: [
            { name: 'light', rest: { y: -134 } },
            { name: 'island', rest: { y: 12 } },
            ...heads.slice(0, BEHIND),
            { name: 'trunk', keys: { rotation: swaying(0.6, 0) } },
            ...heads.slice(BEHIND),
            ...petals,
          ],
        },
      }),
    },
    parts,
  },
];
