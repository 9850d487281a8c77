/**
 * The summoning of heroes. A bronze gate with the eight trigrams turns above the terrace; lights of fate fly into it and
 * burst. When a great hero comes, the gate breaks open in gold and wings unfold from it. Petals drift through the scene.
 */
import { ArtConst } from '#core/const/ArtConst';
import type {
  ArmatureData,
  BoneData,
  BoneKeys,
  Key,
  SlotData,
  SlotKeys,
} from '../../engine/motion/ArmatureData.ts';
import { fade, lighten } from '../draw/colour.ts';
import { glyph } from '../draw/glyph.ts';
import { across, apart, circle, downward, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush } from '../Picture.ts';
import type { Part, Parts, Skeleton } from '../Skeleton.ts';
import { bolt, glow, petal, ring, star } from './light/light.ts';

const { ACTION, MOMENT, RECRUIT } = ArtConst;

const JADE = '#7fe8d8';
const GOLD = '#ffc84a';

// ---- what it is made of

/** From heaven round to wind: whole lines are 1, broken ones 0, from the inside out. */
const TRIGRAMS = ['111', '011', '101', '001', '000', '100', '010', '110'];

function bronze(brush: Brush, outer: number, inner: number): void {
  const band = circle(0, 0, outer);
  band.addPath(circle(0, 0, inner));
  brush.fillStyle = outward(
    brush,
    0,
    0,
    outer,
    '#24504e',
    [inner / outer, '#15302f'],
    [0.93, '#2f6a62'],
    '#0e2224',
  );
  brush.fill(band, 'evenodd');
  for (const [radius, width] of [
    [outer, 6],
    [outer - 8, 1.6],
    [inner + 7, 1.6],
    [inner, 5],
  ] as const) {
    shape(brush, circle(0, 0, radius), null, '#5f3a10', width + 2);
    shape(brush, circle(0, 0, radius), null, '#f4d58a', width);
  }
}

function trigrams(brush: Brush): void {
  bronze(brush, 214, 152);
  TRIGRAMS.forEach((lines, turn) => {
    apart(brush, () => {
      brush.rotate((turn * Math.PI) / 4);
      brush.translate(0, -183);
      const bars = [...lines].map((whole, row) => {
        const y = 12 - row * 12;
        return whole === '1' ? `M-22 ${y} H22` : `M-22 ${y} H-5 M5 ${y} H22`;
      });
      shape(brush, bars.join(' '), null, '#5f3a10', 9);
      shape(brush, bars.join(' '), null, '#ffe9a8', 5.6);
    });
  });
}

/** The night behind the gate, with stars that are drawn into it. */
function eye(brush: Brush): void {
  shape(
    brush,
    circle(0, 0, 150),
    outward(brush, 0, 0, 150, '#bff5e8', [0.16, '#4fb8ac'], [0.5, '#16504f'], '#071a20'),
  );
  const random = randomFrom(9);
  for (let arm = 0; arm < 5; arm++) {
    apart(brush, () => {
      brush.rotate((arm / 5) * Math.PI * 2);
      shape(brush, 'M6 0 Q50 -70 138 -40 Q70 -46 18 8 Z', fade(JADE, 0.4));
      shape(brush, 'M4 0 Q44 -50 120 -66', null, fade('#ffffff', 0.4), 2);
    });
  }
  for (let spark = 0; spark < 46; spark++) {
    const [far, turn] = [30 + random() * 112, random() * 7];
    shape(
      brush,
      circle(far * Math.cos(turn), far * Math.sin(turn), 0.8 + random() * 2),
      fade('#ffffff', 0.8),
    );
  }
}

/** Flies to the left, where the gate is; its tail lies to the right. */
const comet = (colour: string) => (brush: Brush) => {
  shape(
    brush,
    'M-6 -9 Q80 -7 190 0 Q80 7 -6 9 Z',
    across(brush, -6, 190, '#ffffff', [0.2, lighten(colour, 0.4)], fade(colour, 0)),
  );
  glow(brush, 30, colour, 1);
  star(brush, 28, 8, 0.2, 1);
};

/** Soft lights are drawn small and shown larger. */
const SOFT = 0.5;
/** The gate's own pieces are a little smaller too, so that all find room on one sheet. */
const DRAWN = 0.8;
const scaled = (scale: number, reach: number, draw: (brush: Brush) => void): Part => ({
  room: [-reach * scale, -reach * scale, reach * scale, reach * scale],
  draw(brush) {
    brush.scale(scale, scale);
    draw(brush);
  },
});
const soft = (reach: number, draw: (brush: Brush) => void) => scaled(SOFT, reach, draw);
const light = (colour: string) => soft(102, brush => glow(brush, 100, colour, 1));

const pillar = (colour: string): Part => ({
  room: [-31, -211, 31, 1],
  draw: brush =>
    shape(
      brush,
      'M-30 0 L-17 -210 H17 L30 0 Z',
      across(
        brush,
        -30,
        30,
        ...[fade(colour, 0), [0.3, fade(colour, 0.6)] as const, '#ffffff'],
        ...[[0.7, fade(colour, 0.6)] as const, fade(colour, 0)],
      ),
    ),
});

function rays(brush: Brush): void {
  brush.fillStyle = outward(brush, 0, 0, 240, '#fff8d8', [0.35, fade(GOLD, 0.75)], fade(GOLD, 0));
  for (let beam = 0; beam < 18; beam++) {
    brush.rotate(Math.PI / 9);
    brush.beginPath();
    brush.moveTo(0, 0);
    brush.lineTo(240, beam % 2 ? -10 : -24);
    brush.lineTo(240, beam % 2 ? 10 : 24);
    brush.fill();
  }
}

/** Of the right; its root is the joint. */
function wing(brush: Brush): void {
  apart(brush, () => {
    brush.rotate(-0.35);
    for (let feather = 0; feather < 9; feather++) {
      apart(brush, () => {
        brush.rotate(-1.25 + feather * 0.2);
        const long = 250 - Math.abs(feather - 3) * 20;
        shape(
          brush,
          `M0 0 Q${long * 0.5} -30 ${long} -6 Q${long * 0.86} 16 ${long * 0.5} 18 Q${long * 0.2} 16 0 0 Z`,
          across(brush, 0, long, '#ffffff', [0.3, '#ffe48a'], [0.75, '#ff9a3a'], '#e0401c'),
          '#fff3c0',
          2.4,
        );
        shape(brush, `M10 2 Q${long * 0.5} -8 ${long * 0.92} -2`, null, fade('#ffffff', 0.8), 2);
      });
    }
    glow(brush, 70, GOLD, 0.9);
  });
}

const spark: Part = { room: [-16, -16, 16, 16], draw: brush => glow(brush, 15, '#fff0b0', 1) };
/** Small, since it is one colour that covers the whole screen. */
const cover = (colour: string): Part => ({
  room: [-20, -20, 20, 20],
  draw: brush => shape(brush, 'M-20 -20 H20 V20 H-20 Z', colour),
});

const gateParts: Parts = {
  night: cover('#03080c'),
  trigrams: scaled(DRAWN, 220, trigrams),
  band: scaled(DRAWN, 150, brush => {
    ring(brush, 132, 4, JADE, 0.9);
    for (let mark = 0; mark < 24; mark++) {
      apart(brush, () => {
        brush.rotate((mark / 24) * Math.PI * 2);
        shape(brush, mark % 3 ? 'M0 -126 V-118' : 'M-5 -128 L0 -110 L5 -128 Z', '#e8fff8', '#e8fff8', 2);
      });
    }
  }),
  eye: scaled(DRAWN, 152, eye),
  comet: { room: [-32, -32, 194, 32], draw: comet('#6fd8ff') },
  spark,
  jade: light(JADE),
  gold: light(GOLD),
  jadePillar: pillar(JADE),
  goldPillar: pillar(GOLD),
  wave: soft(120, brush => ring(brush, 104, 7, '#ffffff', 1)),
  rays: soft(242, rays),
  wing: { room: [-72, -264, 258, 72], draw: wing },
  cracks: soft(230, brush => {
    for (let crack = 0; crack < 7; crack++) {
      const turn = (crack / 7) * Math.PI * 2 + 0.3;
      bolt(brush, [0, 0], [210 * Math.cos(turn), 210 * Math.sin(turn)], 31 + crack, 1, GOLD);
    }
  }),
};

const frontParts: Parts = {
  spark,
  white: cover('#fffbe8'),
  ember: {
    room: [-20, -20, 20, 20],
    draw(brush) {
      glow(brush, 19, '#ff8a3a', 0.5);
      glyph(brush, 'feather', 0, 0, 26, downward(brush, 0, 512, '#fffbe0', '#ffb43a'));
    },
  },
};

// ---- how it moves

interface Move {
  /** The joint, which carries its piece unless another is named. */
  name: string;
  piece?: string | null;
  parent?: string;
  rest?: Omit<BoneData, 'name' | 'parent'>;
  /** Lights add up. */
  isLight?: boolean;
  keys?: BoneKeys;
  alpha?: readonly Key[];
}

const PIECE = { from: -20, to: 20 };
/** Covers the longest phones from wherever the gate stands. */
const SCREEN = 2600 / (PIECE.to - PIECE.from);

const both = (...keys: Key[]): BoneKeys => ({ scaleX: keys, scaleY: keys });
const turning = (...keys: Key[]): BoneKeys => ({ rotation: keys });

interface Play {
  duration: number;
  moves: readonly Move[];
  times?: number;
  events?: [number, string][];
}

/** Joints that several animations move are named alike; they lie in the order in which they are named first. */
function armature(plays: Record<string, Play>): ArmatureData {
  const joints = new Map<string, Move>();
  for (const { moves } of Object.values(plays)) {
    for (const move of moves) if (!joints.has(move.name)) joints.set(move.name, move);
  }
  const all = [...joints.values()];
  return {
    bones: all.map(({ name, parent, rest }): BoneData => ({ name, ...(parent && { parent }), ...rest })),
    slots: all.flatMap(({ name, piece = name, isLight, alpha }): SlotData[] => {
      // What fades in is not there before, nor in the other animations.
      const isHidden = alpha?.[0]?.[1] === 0;
      const look = { ...(isLight && { blend: 'add' as const }), ...(isHidden && { alpha: 0 }) };
      return piece === null ? [] : [{ name, bone: name, piece, ...look }];
    }),
    animations: Object.fromEntries(
      Object.entries(plays).map(([action, { duration, moves, times, events = [] }]) => {
        const bones = moves.flatMap(({ name, keys }): [string, BoneKeys][] => (keys ? [[name, keys]] : []));
        const slots = moves.flatMap(({ name, alpha }): [string, SlotKeys][] =>
          alpha ? [[name, { alpha }]] : [],
        );
        return [
          action,
          {
            ...{ duration, events, ...(times && { times }) },
            ...{ bones: Object.fromEntries(bones), slots: Object.fromEntries(slots) },
          },
        ];
      }),
    ),
  };
}

const IDLE = 24_000;
const BREATH = 3000;
const halo: Move = {
  ...{ name: 'halo', piece: 'jade', isLight: true, rest: { scaleX: 5.8, scaleY: 5.8 } },
  keys: both(...Array.from({ length: IDLE / BREATH + 1 }, (_, i): Key => [i * BREATH, i % 2 ? 1.05 : 0.94])),
  alpha: [
    [0, 0],
    [1, 0.8],
  ],
};
const resting: Move[] = [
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
      ...{ name: `spark${i}`, parent: `arm${i}`, piece: 'spark', isLight: true },
      ...{
        rest: { x: 232 + (i % 3) * 20 },
        alpha: [
          [0, 0],
          [1, 1],
        ],
      },
    },
  ]).flat(),
];

/** So many lights fly into the gate, one after the other. */
const LIGHTS = 10;
const FIRST_LIGHT = 120;
const BETWEEN = 75;
const FLIGHT = 620;
const ALL_IN = FIRST_LIGHT + (LIGHTS - 1) * BETWEEN + FLIGHT;

const flights = Array.from({ length: LIGHTS }, (_, i): Move[] => {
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
      ...{ name: `comet${i}`, parent: `way${i}`, piece: 'comet', isLight: true, rest: { x: 760 } },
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
const spinning = (end: number, isBroken: boolean): Move[] => {
  const gone: Key[] = [
    [0, 1],
    [end, 1],
    [end + 260, 0],
  ];
  const shaken: Key[] = isBroken
    ? [
        [ALL_IN, 0],
        ...Array.from({ length: 12 }, (_, i): Key => [ALL_IN + 40 * (i + 1), i === 11 ? 0 : i % 2 ? 9 : -9]),
      ]
    : [];
  return [
    {
      ...{ name: 'gate', piece: null, rest: { scaleX: 1 / DRAWN, scaleY: 1 / DRAWN } },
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

const burst = (name: string, piece: string, at: number, size: number): Move => ({
  ...{ name, piece, isLight: true },
  keys: both([at, 0.2 * size], [at + 520, size, 'quadOut']),
  alpha: [
    [at - 30, 0],
    [at, 1],
    [at + 520, 0],
  ],
});

/** The scene darkens while the gate works. */
const nightfall = (end: number, depth: number): Move => ({
  ...{ name: 'night', rest: { scaleX: SCREEN, scaleY: SCREEN } },
  alpha: [
    [0, 0],
    [400, depth],
    [end - 200, depth],
    [end, 0],
  ],
});

const PLAIN_END = ALL_IN + 160;
const plain: Play = {
  duration: PLAIN_END + 620,
  times: 1,
  moves: [
    nightfall(PLAIN_END + 620, 0.5),
    ...spinning(PLAIN_END, false),
    ...flights,
    {
      ...{ name: 'core', piece: 'jade', isLight: true },
      keys: both([300, 0.4], [ALL_IN, 3], [PLAIN_END, 2.2], [PLAIN_END + 160, 8, 'quadOut']),
      alpha: [
        [250, 0],
        [ALL_IN, 1],
        [PLAIN_END + 160, 1],
        [PLAIN_END + 600, 0],
      ],
    },
    {
      ...{ name: 'pillar', piece: 'jadePillar', isLight: true, rest: { y: 300, scaleX: 4.8, scaleY: 5.6 } },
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

/** The gate holds for a moment, cracks, and gives way to the light behind it. */
const BREAK = ALL_IN + 620;
const GREAT_LENGTH = BREAK + 1750;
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
const wingAlpha: Key[] = [
  [BREAK + 100, 0],
  [BREAK + 260, 1],
  [GREAT_LENGTH - 260, 1],
  [GREAT_LENGTH, 0],
];

const great: Play = {
  duration: GREAT_LENGTH,
  times: 1,
  moves: [
    nightfall(GREAT_LENGTH, 0.8),
    {
      ...{
        name: 'rays',
        isLight: true,
        keys: {
          ...both([BREAK, 0.4], [BREAK + 500, 5.2, 'backOut'], [GREAT_LENGTH, 6.8]),
          ...turning([BREAK, 0], [GREAT_LENGTH, 130, 'linear']),
        },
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
      ...{ name: 'cracks', isLight: true, parent: 'gate' },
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
      ...{ name: 'heart', piece: 'gold', isLight: true },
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
      ...{ name: 'column', piece: 'goldPillar', isLight: true, rest: { y: 330, scaleX: 5, scaleY: 6 } },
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
  ],
};

/** Over the gate: the flash, and what flies towards the player. It is shown twice as large. */
function front(at: number, length: number, piece: string, count: number): Play {
  const random = randomFrom(count);
  const flying = Array.from({ length: count }, (_, i): Move => {
    const [turn, start, size] = [random() * Math.PI * 2, at + random() * 420, 0.7 + random() * 1.1];
    const end = Math.min(length, start + 620 + random() * 500);
    return {
      ...{ name: `${piece}${i}`, piece, isLight: piece === 'spark', rest: { scaleX: size, scaleY: size } },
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
  const flash: Move = {
    ...{ name: 'white', isLight: true, rest: { scaleX: SCREEN / 2, scaleY: SCREEN / 2 } },
    alpha: [
      [at - 20, 0],
      [at + 40, 0.9],
      [at + 360, 0],
    ],
  };
  return { duration: length, times: 1, moves: [...flying, flash] };
}

// ---- the air of the place

const AIR = 16_000;
function drifting(piece: string, seed: number, rises: boolean): ArmatureData {
  const random = randomFrom(seed);
  const leaves = Array.from({ length: 18 }, (_, i): Move => {
    const size = 0.5 + random() * 0.9;
    const start = random() * AIR * 0.55;
    const end = start + AIR * (0.3 + random() * 0.15);
    const way = rises ? -520 - random() * 300 : 1150 + random() * 200;
    const x = -430 + random() * 800;
    return {
      ...{
        name: `leaf${i}`,
        piece,
        isLight: rises,
        rest: { x, y: rises ? 420 : -720, scaleX: size, scaleY: size },
      },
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
  return armature({ [ACTION.IDLE]: { duration: AIR, moves: leaves } });
}

const leaf = (colour: string): Parts => ({
  leaf: { room: [-18, -18, 18, 18], draw: brush => petal(brush, 15, colour) },
});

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
