/**
 * The shaft of the search for relics: the gate above it, chambers that repeat on the way down, and the rock that hides
 * those below. A ladder runs through all of them.
 */
import { darken, fade, lighten, mix } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { type GlyphName, glyph } from '../draw/glyph.ts';
import { beams, mist, moon, mountains, sky } from '../draw/landscape.ts';
import { apart, circle, downward, glowing, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

/**
 * Gate, chambers and rock all get this width from `painting`, so one x means the same place in
 * each of them.
 */
const WIDTH = 750;
/** Of a chamber, and where one stands in it. */
const [HEIGHT, GROUND] = [556, 462];
/** Of the gate, whose lowest part alone is seen on the smallest phones. */
const GATE = 640;
/**
 * The middle of the ladder, for the gate and the chambers alike. With a value of its own in
 * either, the ladder would break where two pictures meet.
 */
const LADDER = 648;
const INK = '#17100b';

const painting = (height: number, draw: Picture['draw']): Picture => ({
  width: WIDTH,
  height,
  painting: true,
  package: 'game',
  draw,
});

/**
 * Each rail and rung is stroked twice along the same line, first wide in ink, then narrower in
 * wood. What stays visible of the ink is the outline: 13 against 8 leaves 2.5 on either side.
 */
function ladder(brush: Brush, top: number, bottom: number): void {
  for (const x of [LADDER - 24, LADDER + 24]) {
    shape(brush, `M${x} ${top} V${bottom}`, null, INK, 13);
    shape(brush, `M${x} ${top} V${bottom}`, null, '#9a6a3a', 8);
  }
  // As far from each other as fits a chamber, so that they go on in the next one.
  for (let y = top + 23; y < bottom; y += HEIGHT / 12) {
    // In a chamber the rungs lie 556 / 12 = 46.33 apart from 23 on, so the twelfth is at 532.67.
    // The next would be at 579, which is 23 in the chamber below, just where that one begins.
    shape(brush, `M${LADDER - 28} ${y} h56`, null, INK, 11);
    shape(brush, `M${LADDER - 28} ${y} h56`, null, '#b98048', 6);
  }
}

/** Courses of hewn stone, each block a little different. */
function wall(brush: Brush, seed: number, colour: string, top: number, bottom: number): void {
  // All blocks draw from this one row of numbers, so one more or one fewer call of `random`
  // changes every block after it.
  const random = randomFrom(seed);
  // This dark ground shows through between the blocks as joints, so the blocks must come after it.
  shape(brush, `M0 ${top} H${WIDTH} V${bottom} H0 Z`, darken(colour, 0.55));
  const course = 66;
  for (let y = top; y < bottom; y += course) {
    // A course begins up to 90 left of the picture, which shifts the joints from course to course
    // and leaves no gap at the edge. The loop header has no step, since x grows by the random
    // width at the end of the body.
    for (let x = -random() * 90; x < WIDTH; ) {
      const width = 84 + random() * 74;
      const tone = mix(colour, random() < 0.5 ? '#000000' : '#ffe2b0', random() * 0.16);
      // The outline keeps inside its cell: from 3 to 64 of the 66 in height, and from 2 to the
      // full width across. That leaves joints of 5 between courses and of 2 between neighbours.
      const block = `M${x + 4} ${y + 3} h${width - 6} l2 3 v${course - 11} l-4 3 h${8 - width} l-2 -4 Z`;
      shape(brush, block, downward(brush, y, y + course, lighten(tone, 0.14), darken(tone, 0.22)));
      x += width;
    }
  }
}

/** Raw rock at both sides, behind which the shaft goes on. */
function rocks(brush: Brush, seed: number, colour: string, height: number): void {
  const random = randomFrom(seed);
  for (const side of [0, 1]) {
    // Mirrors x for the right side, so that one outline serves both. An x of -4 lies outside the
    // picture on either side, which keeps the ink line along the border out of sight.
    const at = (x: number) => (side === 0 ? x : WIDTH - x);
    let edge = `M${at(-4)} 0 `;
    for (let y = 0; y < height; y += 46) edge += `L${at(22 + random() * 40)} ${y} `;
    edge += `L${at(34)} ${height} L${at(-4)} ${height} Z`;
    shape(brush, edge, darken(colour, 0.5), INK, 4);
  }
}

/**
 * The glow goes first, so that handle and flame lie on top of it. Its colour fades to nothing at
 * the radius of the circle, 210, or the rim would show on the wall. The y is where flame and
 * handle meet.
 */
function torch(brush: Brush, x: number, y: number): void {
  shape(
    brush,
    circle(x, y - 20, 210),
    outward(brush, x, y - 20, 210, fade('#ffc45a', 0.5), fade('#ff8a2a', 0)),
  );
  shape(brush, `M${x - 7} ${y} h14 l-4 58 h-6 Z`, '#7a4a22', INK, 3);
  glowing(brush, '#ffb03a', 18, () =>
    shape(
      brush,
      `M${x - 15} ${y} Q${x - 20} ${y - 26} ${x - 3} ${y - 52} Q${x + 1} ${y - 34} ${x + 10} ${y - 38} Q${x + 20} ${y - 16} ${x + 14} ${y} Z`,
      downward(brush, y - 52, y, '#fff6c0', '#ffc23a', '#e8601c'),
    ),
  );
}

interface Chamber {
  readonly seed: number;
  readonly colour: string;
  /** Carved into the wall. */
  readonly sign: GlyphName;
  /**
   * The size also decides how high the thing is placed, see the call of `emblem` in `chamber`.
   */
  readonly thing: readonly [sign: GlyphName, colour: string, size: number];
}

/**
 * All shades of a chamber are derived from its one colour. The seed is used for the wall, seed + 1
 * for loose stones and seed + 2 for the rocks, so seeds of two chambers should differ by 3 or more
 * to share none.
 */
const chamber = ({ colour, seed, sign, thing }: Chamber): Picture =>
  painting(HEIGHT, brush => {
    wall(brush, seed, colour, 0, GROUND);
    // The sign is drawn dark, then faintly light and moved by 2 and 3, which makes it look cut
    // into the stone.
    apart(brush, () => {
      glyph(brush, sign, 375, 214, 236, fade(darken(colour, 0.75), 0.55));
      glyph(brush, sign, 377, 217, 236, fade(lighten(colour, 0.4), 0.16));
    });
    // With their blocks the pillars reach from 78 to 158 and from 516 to 596, so the right one
    // ends just before the hatch, which begins at 602.
    for (const x of [118, 556]) {
      const pillar = `M${x - 30} 0 H${x + 30} V${GROUND} H${x - 30} Z`;
      shape(brush, pillar, downward(brush, 0, GROUND, lighten(colour, 0.2), darken(colour, 0.15)), INK, 4);
      for (const y of [16, GROUND - 18])
        shape(brush, `M${x - 40} ${y - 13} h80 v26 h-80 Z`, lighten(colour, 0.3), INK, 4);
      torch(brush, x, 196);
    }
    // The lid of the next chamber, with a way down for the ladder.
    shape(brush, `M0 ${GROUND - 6} H${WIDTH} V${HEIGHT} H0 Z`, darken(colour, 0.6));
    shape(
      brush,
      `M0 ${GROUND - 6} H${WIDTH} V${GROUND + 34} H0 Z`,
      downward(brush, GROUND - 6, GROUND + 34, lighten(colour, 0.42), colour),
      INK,
      4,
    );
    // A generator of its own, so that a change to these stones leaves the wall as it is.
    const random = randomFrom(seed + 1);
    for (let stone = 0; stone < 16; stone++) {
      const [x, y] = [random() * WIDTH, GROUND + 44 + random() * 36];
      shape(
        brush,
        `M${x} ${y} l${30 + random() * 40} -7 l16 14 l-34 12 Z`,
        darken(colour, 0.3 + random() * 0.2),
      );
    }
    // The hatch covers the floor and must come after it, but before the ladder that hangs in it.
    // It ends at 558, 2 below the picture, so its lower outline is not seen and the shaft stays
    // open to the next chamber.
    shape(brush, `M${LADDER - 46} ${GROUND - 2} h92 v${HEIGHT - GROUND + 4} h-92 Z`, '#0c0806', INK, 4);
    ladder(brush, 0, HEIGHT);
    const [name, tone, size] = thing;
    // A larger thing is centred higher, so that its foot stays near the floor: size 92 gives y =
    // 429.5, size 110 gives 421.6.
    emblem(brush, name, tone, 190, GROUND + 8 - size * 0.44, size);
    rocks(brush, seed + 2, colour, HEIGHT);
    // Dark above, where the light does not reach.
    shape(
      brush,
      `M0 0 H${WIDTH} V120 H0 Z`,
      downward(brush, 0, 120, fade('#0a0604', 0.75), fade('#0a0604', 0)),
    );
  });

/** Layers of earth, with something that glimmers in them. */
const rock = painting(HEIGHT, brush => {
  const random = randomFrom(431);
  const layers = ['#4a3423', '#3f2c20', '#523a26', '#38271d', '#463121'];
  // Each layer is filled down to the bottom and the next covers all but its upper strip, so no gap
  // can open between their uneven edges. The tops are 111.2 apart and waver by up to 13. The first
  // is kept straight at 0, or the picture would have holes along its upper edge.
  for (const [i, layer] of layers.entries()) {
    const top = (i * HEIGHT) / layers.length;
    let edge = `M0 ${top} `;
    for (let x = 0; x <= WIDTH; x += 50) edge += `L${x} ${i === 0 ? 0 : top + (random() - 0.5) * 26} `;
    shape(brush, `${edge} L${WIDTH} ${HEIGHT} L0 ${HEIGHT} Z`, layer, fade(INK, 0.6), 3);
  }
  for (let stone = 0; stone < 70; stone++) {
    const [x, y, size] = [random() * WIDTH, random() * HEIGHT, 8 + random() * 26];
    const tone = mix('#6a5038', '#241812', random());
    shape(
      brush,
      `M${x} ${y} l${size} ${-size / 3} l${size / 2} ${size / 2} l${-size} ${size / 2} Z`,
      tone,
      fade(INK, 0.5),
      2,
    );
  }
  for (const [sign, x, y, size, turn] of [
    ['amphora', 170, 150, 84, 0.5],
    ['skull-crack', 560, 330, 74, -0.3],
    ['two-coins', 330, 430, 60, 0.2],
    ['relic-blade', 600, 110, 92, 0.9],
  ] as const)
    apart(brush, () => {
      // The origin moves to the place of the sign before the turn, so the sign turns about itself
      // and not about the corner of the picture. The angle is in radians. `apart` has to undo
      // both, or each further sign would start from the last one.
      brush.translate(x, y);
      brush.rotate(turn);
      glyph(brush, sign, 0, 0, size, fade('#c8a468', 0.4));
    });
  shape(brush, `M0 0 H${WIDTH} V${HEIGHT} H0 Z`, fade('#0a0604', 0.25));
});

const gate = painting(GATE, brush => {
  sky(brush, WIDTH, GATE, '#1f3f5c', '#6a8fa0', '#f0d29a', '#c8a070');
  moon(brush, 250, 300, 62, '#fff3cf');
  beams(brush, 250, 300, 620, '#fff0c0', { count: 10, strength: 0.14 });
  // What both ranges share. It is spread first, so a range may still replace a value by naming it
  // afterwards.
  const range = { mist: '#f0d8a8', rough: 0.9 };
  mountains(brush, { ...range, seed: 401, foot: 470, height: 210, spread: 160, ink: '#54788a' });
  mist(brush, 450, '#fff0cc', 0.6, 402);
  mountains(brush, { ...range, seed: 405, foot: 590, height: 170, spread: 240, ink: '#3a5448' });
  const floor = GATE - 64;
  shape(
    brush,
    `M0 ${floor} Q375 ${floor - 26} ${WIDTH} ${floor} V${GATE} H0 Z`,
    downward(brush, floor - 20, GATE, '#a8a06a', '#5a4a30'),
    INK,
    4,
  );
  // Two broken rows of columns lead to the hole.
  for (const [x, height] of [
    [70, 210],
    [178, 140],
    [470, 170],
    [560, 236],
  ] as const) {
    // Heights are measured up from the floor at 576, so a column of 210 has its top at 366. Its
    // shaft goes 8 below the floor line, where the foot block drawn last hides the end.
    const top = floor - height;
    shape(
      brush,
      `M${x - 24} ${floor + 8} V${top + 10} l12 -14 l10 10 l14 -12 l12 14 V${floor + 8} Z`,
      downward(brush, top, floor, '#e4d8b4', '#8f8262'),
      INK,
      4,
    );
    shape(
      brush,
      `M${x - 9} ${top + 22} V${floor} M${x + 9} ${top + 20} V${floor}`,
      null,
      fade('#5a4c34', 0.6),
      3,
    );
    shape(brush, `M${x - 34} ${floor - 8} h68 v22 h-68 Z`, '#c8bc94', INK, 4);
  }
  emblem(brush, 'stone-bust', '#c8bc94', 320, floor - 56, 130);
  shape(
    brush,
    `M${LADDER - 74} ${floor + 10} Q${LADDER} ${floor - 20} ${LADDER + 74} ${floor + 10} L${LADDER + 60} ${GATE} H${LADDER - 60} Z`,
    '#0c0806',
    '#6a5638',
    8,
  );
  // It begins 60 above the floor, so that its upper end stands out of the hole, and runs to the
  // lower edge, where the ladder of the first chamber takes over.
  ladder(brush, floor - 60, GATE);
});

export const pictures: Pictures = {
  relic_gate_png: gate,
  relic_floor_0_png: chamber({
    seed: 411,
    colour: '#8a6f52',
    sign: 'rune-stone',
    thing: ['amphora', '#c8804a', 92],
  }),
  relic_floor_1_png: chamber({
    seed: 417,
    colour: '#5f7478',
    sign: 'yin-yang',
    thing: ['stone-bust', '#a8b4a8', 110],
  }),
  relic_floor_2_png: chamber({
    seed: 423,
    colour: '#78607a',
    sign: 'dragon-head',
    thing: ['locked-chest', '#c8923a', 94],
  }),
  relic_rock_png: rock,
};
