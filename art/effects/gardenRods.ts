/** The rods of the garden: how they are cast, wait over the water, and bring up what has bitten. */
import { ArtConst } from '#data/const/ArtConst';
import type { AnimationData, ArmatureData, Key } from '../../engine/motion/ArmatureData.ts';
import { darken, fade, lighten } from '../draw/colour.ts';
import { circle, glowing, outward, shape } from '../draw/paint.ts';
import type { Parts, Skeleton } from '../Skeleton.ts';

/**
 * Builds one skeleton for each rod in LOOKS; they share bones and animations and differ in the
 * colours of their parts. The helper motion() turns the lean of the rod and the length of the line
 * into keys for four bones. Casting, waiting, reeling and showing the result follow one another,
 * and each starts with the lean and length at which the one before it ends.
 */
const { FISH, HOOK, IDLE, REEL, RESULT, THROW, WAIT } = ArtConst.FISHING;

/** Points of line for a scale of 1. */
const LINE = 100;
/** From the tip down to the water. */
const DEEP = 300;
/**
 * The rod's curve ends here and the tip bone sits here, so both move together. The highlight and
 * the line guides have figures of their own and would not follow a change.
 */
const TIP = { x: -210, y: -430 };

/** The line hangs straight down however the rod leans. */
function motion(
  duration: number,
  lean: readonly Key[],
  line: readonly Key[],
  more: Omit<AnimationData, 'duration' | 'bones'> & { sway?: readonly Key[] } = {},
): AnimationData {
  // The sway is taken out first, so that the spread below passes on only real animation fields.
  // Without one, a single key holds the hook at 0.
  const { sway = [[0, 0]], ...rest } = more;
  // The tip turns back by what the rod leans: 48 on the rod gives -48 on the tip, in sum 0. Line
  // and hook take the same keys, once as a scale and once in points, so a length of 90 gives
  // scaleY 0.9 and y 90 and the hook stays at the end of the line.
  return {
    duration,
    ...rest,
    bones: {
      rod: { rotation: lean },
      tip: { rotation: lean.map(([at, turn, ease]): Key => (ease ? [at, -turn, ease] : [at, -turn])) },
      line: {
        scaleY: line.map(([at, long, ease]): Key => (ease ? [at, long / LINE, ease] : [at, long / LINE])),
      },
      [HOOK]: { y: line, rotation: sway },
    },
  };
}

/**
 * Animations that pass no ripples leave the ring at its slot's alpha of 0.
 */
const ripples = (...keys: Key[]) => ({ ring: { alpha: keys } });

/**
 * The ring hangs on no other bone and keeps its place while the rod moves. It lies at x -20, y
 * -130, exactly where the hook is when the rod leans 0 and the line is DEEP long. The hook is a
 * child of the tip and not of the line, whose stretching would distort the float.
 */
const rod: ArmatureData = {
  bones: [
    { name: 'ring', x: TIP.x + 190, y: TIP.y + DEEP },
    { name: 'rod', x: 190 },
    { name: 'tip', parent: 'rod', ...TIP },
    { name: 'line', parent: 'tip' },
    { name: HOOK, parent: 'tip' },
  ],
  slots: [
    { name: 'ring', bone: 'ring', piece: 'ring', alpha: 0 },
    { name: 'line', bone: 'line', piece: 'line' },
    { name: HOOK, bone: HOOK, piece: 'float' },
    { name: 'rod', bone: 'rod', piece: 'rod' },
  ],
  animations: {
    [IDLE]: motion(
      2800,
      [
        [0, 14],
        [1400, 16],
        [2800, 14],
      ],
      [
        [0, 90],
        [1400, 96],
        [2800, 90],
      ],
      {
        sway: [
          [0, -6],
          [1400, 6],
          [2800, -6],
        ],
      },
    ),
    [THROW]: motion(
      1000,
      [
        [0, 14],
        [360, 48, 'quadOut'],
        [620, -12, 'quadIn'],
        [1000, 0],
      ],
      [
        [0, 90],
        [480, 60],
        [900, DEEP, 'quadIn'],
      ],
      {
        times: 1,
        slots: ripples([0, 0], [860, 0], [940, 1]),
      },
    ),
    [WAIT]: motion(
      2400,
      [
        [0, 0],
        [1200, 1],
        [2400, 0],
      ],
      [
        [0, DEEP],
        [600, DEEP - 6],
        [1200, DEEP],
        [1800, DEEP - 6],
        [2400, DEEP],
      ],
      { slots: ripples([0, 0.9], [1200, 0.35], [2400, 0.9]) },
    ),
    [REEL]: motion(
      1300,
      [
        [0, 0],
        [300, -7],
        [500, 2],
        [700, -8],
        [1300, 22, 'quadOut'],
      ],
      [
        [0, DEEP],
        [250, DEEP + 20],
        [450, DEEP - 4],
        [650, DEEP + 24],
        [1300, 170, 'quadOut'],
      ],
      {
        times: 1,
        slots: ripples([0, 1], [800, 1], [1200, 0]),
        events: [[760, FISH]],
      },
    ),
    [RESULT]: motion(
      1200,
      [
        [0, 22],
        [600, 18],
        [1200, 20],
      ],
      [
        [0, 170],
        [1200, 160],
      ],
      {
        times: 1,
        sway: [
          [0, 0],
          [200, 16],
          [450, -14],
          [700, 10],
          [950, -6],
          [1200, 0],
        ],
      },
    ),
  },
};

interface Look {
  wood: string;
  wrap: string;
  float: string;
  light?: string;
}

/**
 * The curve is stroked twice, dark at 13 and then in wood at 9, which leaves a rim of 2 on either
 * side. The grip is done the same way.
 */
const parts = ({ float, light, wood, wrap }: Look): Parts => ({
  rod: {
    room: [-230, -450, 60, 110],
    draw(brush) {
      const curve = `M30 90 Q-10 -120 ${TIP.x} ${TIP.y}`;
      const paint = () => {
        shape(brush, curve, null, darken(wood, 0.6), 13);
        shape(brush, curve, null, wood, 9);
      };
      // Only the rod itself is painted with the glow; highlight, grip and guides are laid over it
      // afterwards.
      if (light) glowing(brush, light, 14, paint);
      else paint();
      shape(brush, 'M4 -22 Q-60 -210 -206 -424', null, lighten(wood, 0.45), 2.4);
      shape(brush, 'M32 96 Q24 40 14 0', null, darken(wrap, 0.5), 22);
      shape(brush, 'M32 96 Q24 40 14 0', null, wrap, 17);
      for (const [x, y] of [
        [-5, -60],
        [-42, -160],
        [-98, -270],
        [-160, -364],
      ] as const)
        shape(brush, circle(x, y, 6), null, '#f4d58a', 3);
    },
  },
  line: {
    room: [-3, 0, 3, LINE],
    // Must be exactly LINE long, because motion() divides by LINE to get the scale.
    draw: brush => shape(brush, `M0 0 V${LINE}`, null, '#fffdf0', 2),
  },
  float: {
    room: [-14, -22, 14, 30],
    draw(brush) {
      shape(brush, 'M0 -20 V28', null, '#4a2c14', 2.4);
      shape(brush, 'M-10 0 Q-10 -14 0 -16 Q10 -14 10 0 Z', float, '#4a100a', 1.6);
      shape(brush, 'M-10 0 Q-9 14 0 18 Q9 14 10 0 Z', '#fff8e6', '#4a100a', 1.6);
    },
  },
  ring: {
    room: [-70, -24, 70, 24],
    draw(brush) {
      // Flattens the outer circle of 66 to a half height of 19.8, within the room of 24.
      brush.scale(1, 0.3);
      shape(
        brush,
        circle(0, 0, 66),
        outward(brush, 0, 0, 66, fade('#ffffff', 0.1), fade('#ffffff', 0.35), fade('#ffffff', 0)),
      );
      shape(brush, circle(0, 0, 26), null, '#ffffffcc', 4);
      shape(brush, circle(0, 0, 46), null, '#ffffff88', 3);
    },
  },
});

/**
 * Each key is joined to GARDEN_ROD to name the joints, so it has to be the rod's id.
 */
const LOOKS: Readonly<Record<number, Look>> = {
  1: { wood: '#8fae5a', wrap: '#b8925a', float: '#e0503c' },
  40371: { wood: '#8a5a9a', wrap: '#4a3a6a', float: '#b97be8' },
  40372: { wood: '#b0703a', wrap: '#c9483a', float: '#f0b93a' },
  40373: { wood: '#f1e6cf', wrap: '#d8a030', float: '#4cb8f0', light: '#9adcff' },
};

export const skeletons: Skeleton[] = Object.entries(LOOKS).map(([id, look]) => ({
  joints: { [ArtConst.GARDEN_ROD + id]: rod },
  parts: parts(look),
}));
