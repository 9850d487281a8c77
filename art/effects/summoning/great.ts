/** How the gate breaks open in gold when a great hero comes, and wings unfold from it. */
import { ArtConst } from '#data/const/ArtConst';
import type { BoneKeys, Key } from '../../../engine/motion/ArmatureData.ts';
import { ALL_IN, burst, flights, nightfall, spinning } from './gate.ts';
import { both, type Play, turning } from './moves.ts';

const { MOMENT } = ArtConst;

/** The gate holds for a moment, cracks, and gives way to the light behind it. */
export const BREAK = ALL_IN + 620;
/**
 * With the break at 2035 this comes to 3785. The last keys of the wings, rays, heart and column
 * all lie on it, so a shorter play would have to squeeze what lies between.
 */
export const GREAT_LENGTH = BREAK + 1750;
/**
 * The piece is drawn for the right, so side mirrors it: the left wing gets a scaleX of -1.85 where
 * the right gets 1.85, and its angles change sign too. scaleY stays positive for both, or the left
 * wing would stand on its head. After opening, the angles of the right go from -8 to 10 to -14,
 * which is the beat of the wings.
 */
const wingKeys = (side: 1 | -1): BoneKeys => ({
  scaleX: [
    [BREAK + 120, 0.1 * side],
    [BREAK + 620, 1.85 * side, 'backOut'],
    [BREAK + 1100, 1.7 * side],
    [GREAT_LENGTH, 2.6 * side, 'quadIn'],
  ],
  scaleY: [
    [BREAK + 120, 0.2],
    [BREAK + 620, 1.85, 'backOut'],
    [BREAK + 1100, 1.7],
    [GREAT_LENGTH, 2.6, 'quadIn'],
  ],
  rotation: [
    [BREAK + 120, 60 * side],
    [BREAK + 620, -8 * side, 'backOut'],
    [BREAK + 980, 10 * side],
    [BREAK + 1350, -14 * side],
  ],
});
/**
 * Begins 20 before the first key of the motion, while the wings are still folded to a tenth of
 * their width. The 0 at the start also keeps them out of the other animations.
 */
const wingAlpha: Key[] = [
  [BREAK + 100, 0],
  [BREAK + 260, 1],
  [GREAT_LENGTH - 260, 1],
  [GREAT_LENGTH, 0],
];

/**
 * Rays can mix both() and turning() because these fill different fields; two spreads of the same
 * field would keep only the later. The cracks hang from the gate and so grow and shake with it.
 * The three shakes fall on the landing of the last light, the break and the third wave, and the
 * hero appears 60 after that wave starts, at 2995, while the heart grows towards 11.
 */
export const great: Play = {
  duration: GREAT_LENGTH,
  times: 1,
  moves: [
    nightfall(GREAT_LENGTH, 0.8),
    {
      name: 'rays',
      isLight: true,
      keys: {
        ...both([BREAK, 0.4], [BREAK + 500, 5.2, 'backOut'], [GREAT_LENGTH, 6.8]),
        ...turning([BREAK, 0], [GREAT_LENGTH, 130, 'linear']),
      },
      alpha: [
        [BREAK - 10, 0],
        [BREAK + 120, 1],
        [GREAT_LENGTH - 300, 1],
        [GREAT_LENGTH, 0],
      ],
    },
    ...spinning(BREAK, true),
    ...flights,
    {
      name: 'cracks',
      isLight: true,
      parent: 'gate',
      keys: both([ALL_IN + 60, 1], [BREAK, 2.1]),
      alpha: [
        [ALL_IN + 40, 0],
        [ALL_IN + 90, 1],
        [ALL_IN + 170, 0.25],
        [ALL_IN + 260, 1],
        [ALL_IN + 340, 0.4],
        [ALL_IN + 430, 1],
        [BREAK, 1],
        [BREAK + 120, 0],
      ],
    },
    {
      name: 'heart',
      piece: 'gold',
      isLight: true,
      keys: both(
        [ALL_IN, 0.8],
        [BREAK, 3],
        [BREAK + 200, 9, 'quadOut'],
        [BREAK + 560, 2.4],
        [BREAK + 1300, 2.8],
        [GREAT_LENGTH, 11],
      ),
      alpha: [
        [ALL_IN, 0],
        [ALL_IN + 100, 1],
        [GREAT_LENGTH - 200, 1],
        [GREAT_LENGTH, 0],
      ],
    },
    { name: 'left', piece: 'wing', keys: wingKeys(-1), alpha: wingAlpha },
    { name: 'right', piece: 'wing', keys: wingKeys(1), alpha: wingAlpha },
    {
      name: 'column',
      piece: 'goldPillar',
      isLight: true,
      rest: { y: 330, scaleX: 5, scaleY: 6 },
      keys: {
        scaleX: [
          [BREAK, 0.1],
          [BREAK + 260, 1, 'backOut'],
          [GREAT_LENGTH, 1.3],
        ],
      },
      alpha: [
        [BREAK - 10, 0],
        [BREAK + 90, 1],
        [BREAK + 420, 0.35],
        [GREAT_LENGTH, 0],
      ],
    },
    burst('wave', 'wave', BREAK, 12),
    burst('second', 'wave', BREAK + 220, 12),
    burst('third', 'wave', BREAK + 900, 14),
  ],
  events: [
    [ALL_IN, MOMENT.SHAKE],
    [BREAK, MOMENT.SHAKE],
    [BREAK + 900, MOMENT.SHAKE],
    [BREAK + 960, MOMENT.APPEAR],
  ],
};
