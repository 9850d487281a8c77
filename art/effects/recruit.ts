/**
 * The summoning of heroes. A gate turns above the terrace; lights of fate fly into it and burst. When a great hero comes,
 * it breaks open in gold and wings unfold from it. Petals drift through the scene.
 */
import { ArtConst } from '#data/const/ArtConst';
import type { ArmatureData } from '../../engine/motion/ArmatureData.ts';
import { randomFrom } from '../draw/random.ts';
import type { Skeleton } from '../Skeleton.ts';
import { halo, IDLE, PLAIN_END, plain, resting } from './summoning/gate.ts';
import { BREAK, GREAT_LENGTH, great } from './summoning/great.ts';
import { armature, type Move, type Play } from './summoning/moves.ts';
import { frontParts, gateParts, leaf, SCREEN, spark } from './summoning/pieces.ts';

const { ACTION, RECRUIT } = ArtConst;

/** Over the gate: the flash, and what flies towards the player. It is shown twice as large. */
function front(at: number, length: number, piece: string, count: number): Play {
  // The count is also the seed, so changing how many pieces fly scatters them all anew.
  const random = randomFrom(count);
  const flying = Array.from({ length: count }, (_, i): Move => {
    // A piece sets out up to 420 after the flash in any direction, at 0.7 to 1.8 of its size.
    const [turn, start, size] = [random() * Math.PI * 2, at + random() * 420, 0.7 + random() * 1.1];
    // A flight takes 620 to 1120 but is cut at `length`, so that each piece has gone out by the
    // end of the animation, which runs only once.
    const end = Math.min(length, start + 620 + random() * 500);
    // Only sparks are light; embers are painted as solid pieces. The paths end on an oval, 330 to
    // the sides and 430 up and down, and slow down towards it.
    return {
      name: `${piece}${i}`,
      piece,
      isLight: piece === 'spark',
      rest: { scaleX: size, scaleY: size },
      keys: {
        x: [
          [start, 0],
          [end, Math.cos(turn) * 330, 'quadOut'],
        ],
        y: [
          [start, 0],
          [end, Math.sin(turn) * 430, 'quadOut'],
        ],
        rotation: [
          [start, 0],
          [end, 300 * (random() - 0.5)],
        ],
      },
      alpha: [
        [start, 0],
        [start + 60, 1],
        [end - 240, 1],
        [end, 0],
      ],
    };
  });
  // It rises within 60, from just before `at`, and takes 320 to fade. Half of SCREEN is enough for
  // the scale because the whole front is shown at double size.
  const flash: Move = {
    name: 'white',
    isLight: true,
    rest: { scaleX: SCREEN / 2, scaleY: SCREEN / 2 },
    alpha: [
      [at - 20, 0],
      [at + 40, 0.9],
      [at + 360, 0],
    ],
  };
  // The flash stands last, so it lies over the flying pieces.
  return { duration: length, times: 1, moves: [...flying, flash] };
}

// ---- the air of the place

const AIR = 16_000;
function drifting(piece: string, seed: number, rises: boolean): ArmatureData {
  const random = randomFrom(seed);
  const leaves = Array.from({ length: 18 }, (_, i): Move => {
    const size = 0.5 + random() * 0.9;
    // The latest start is 8800 and the longest life 7200, which together make just the 16000 of
    // AIR. So each leaf has faded before the round begins again; if one of these factors grows,
    // the other must shrink.
    const start = random() * AIR * 0.55;
    const end = start + AIR * (0.3 + random() * 0.15);
    // Rising pieces start at 420 below the middle and climb 520 to 820. Falling ones start at -720
    // and sink 1150 to 1350, which brings them to between 430 and 630.
    const way = rises ? -520 - random() * 300 : 1150 + random() * 200;
    const x = -430 + random() * 800;
    return {
      name: `leaf${i}`,
      piece,
      isLight: rises,
      rest: { x, y: rises ? 420 : -720, scaleX: size, scaleY: size },
      keys: {
        x: [
          [start, 0],
          [(start + end) / 2, 90 * (random() - 0.2)],
          [end, 190 * random()],
        ],
        y: [
          [start, 0],
          [end, way, 'linear'],
        ],
        rotation: [
          [start, 0],
          [end, 500 * (random() - 0.5), 'linear'],
        ],
      },
      alpha: [
        [start, 0],
        [start + 600, 0.9],
        [end - 900, 0.9],
        [end, 0],
      ],
    };
  });
  // A single endless round for the idle state; the moves carry all the timing.
  return armature({ [ACTION.IDLE]: { duration: AIR, moves: leaves } });
}

/**
 * In the great summoning the halo is named first to keep its place at the back, and its single
 * alpha key of 0 hides it throughout. The front takes its times from the gate's own PLAIN_END and
 * BREAK, so the two agree only if they start together. Both kinds of leaves use seed 5 and drift
 * alike; only their colour differs.
 */
export const skeletons: Skeleton[] = [
  {
    joints: {
      // The halo lies behind all others.
      [RECRUIT.GATE]: armature({
        [RECRUIT.GREAT]: { ...great, moves: [{ ...halo, alpha: [[0, 0]] }, ...great.moves] },
        [RECRUIT.PLAIN]: plain,
        [ACTION.IDLE]: { duration: IDLE, moves: resting },
      }),
    },
    parts: gateParts,
  },
  {
    joints: {
      [RECRUIT.FRONT]: armature({
        [RECRUIT.PLAIN]: front(PLAIN_END, PLAIN_END + 620, 'spark', 26),
        [RECRUIT.GREAT]: front(BREAK, GREAT_LENGTH, 'ember', 34),
      }),
    },
    parts: frontParts,
  },
  { joints: { [RECRUIT.AIR]: drifting('spark', 3, true) }, parts: { spark } },
  { joints: { [`${RECRUIT.AIR}1`]: drifting('leaf', 5, false) }, parts: leaf('#f0b04a') },
  { joints: { [`${RECRUIT.AIR}2`]: drifting('leaf', 5, false) }, parts: leaf('#f4a0c0') },
];
