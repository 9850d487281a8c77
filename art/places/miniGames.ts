/** The mini games: rooms of the tower, cliffs and the bamboo pole between them, what flies, and the lanes to run on. */
import { darken, fade, lighten } from '../draw/colour.ts';
import { circle, downward, glowing, outward, rounded, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { GOLD_EDGE, gold, jade, red } from '../pictures/ui/palette.ts';

/**
 * Serves as the outline colour in both the rooms and the landscape pieces. Where a softer line is
 * wanted, as for the cracks in the rock, it goes through `fade` first.
 */
const INK = '#14110d';

// ---- the tower

const ROOM = { width: 360, height: 210 };
/**
 * Works out at 180. The light in the room is centred on it, and the two lanterns at 84 and 276 lie
 * 96 to either side.
 */
const MIDDLE = ROOM.width / 2;

/**
 * Each colour is the base from which `room` works out a gradient, except for `edge`, which is used
 * as it stands for the floor line, the feet of the pillars and the beam on top.
 */
interface Walls {
  back: string;
  pillar: string;
  floor: string;
  edge: string;
}

/**
 * Both sets share the same `edge`, so the two kinds of room differ in walls, pillars and floor but
 * have the same trim.
 */
const RED: Walls = { back: '#7d3526', pillar: '#a8442f', floor: '#5a3420', edge: '#e8bc5e' };
const GREEN: Walls = { back: '#2c5a50', pillar: '#3d8070', floor: '#4a3a24', edge: '#e8bc5e' };

/** Open to the front, so that whoever is inside can be seen. */
const room = ({ back, edge, floor, pillar }: Walls): Picture => ({
  ...ROOM,
  // Painted from back to front: wall, light, lanterns, floor, pillars, beam. The order matters
  // where parts meet. The pillars end at 178, just where the floor begins, and their feet from 166
  // to 180 cover that joint. The beam from 2 to 14 hides the upper ends of the pillars and of the
  // lantern cords.
  draw(brush) {
    const { height, width } = ROOM;
    const light = downward(brush, 0, height, darken(back, 0.55), back);
    shape(brush, rounded(14, 4, width - 28, height - 8, 2), light, INK, 3);
    // The gradient reaches full transparency at the same 120 that is the radius of the circle, so
    // the light ends without a visible rim.
    shape(
      brush,
      circle(MIDDLE, 96, 120),
      outward(brush, MIDDLE, 96, 120, fade('#ffd890', 0.5), fade('#ffd890', 0)),
    );
    // Cord, body and tassel follow on one another: 10 to 34, 34 to 64, and 64 to 78. Moving one of
    // them means moving the others.
    for (const x of [84, width - 84]) {
      shape(brush, `M${x} 10 V34`, null, INK, 4);
      glowing(brush, '#ffb84a', 10, () =>
        shape(brush, rounded(x - 13, 34, 26, 30, 10), '#ffcf70', '#7a2418', 2.6),
      );
      shape(brush, `M${x} 64 V78`, null, '#e0503c', 4);
    }
    shape(
      brush,
      rounded(4, height - 32, width - 8, 28, 3),
      downward(brush, height - 32, height, lighten(floor, 0.25), floor),
      INK,
      3,
    );
    shape(brush, `M8 ${height - 30} H${width - 8}`, null, edge, 3);
    // With a width of 26 the pillars cover 14 to 40 and 320 to 346, which leaves 14 points free at
    // both sides. A change of the 26 therefore asks for a change of the 40 in `width - 40` too.
    for (const x of [14, width - 40]) {
      shape(
        brush,
        rounded(x, 4, 26, height - 36, 3),
        downward(brush, 0, height, lighten(pillar, 0.2), pillar),
        INK,
        3,
      );
      // The foot is 34 wide and starts 4 to the left of its pillar, so it sticks out by 4 on
      // either side.
      shape(brush, rounded(x - 4, height - 44, 34, 14, 3), edge, INK, 2.4);
    }
    shape(brush, rounded(4, 2, width - 8, 12, 3), edge, INK, 2.6);
  },
});

/**
 * It is 40 wider than a room, which leaves eaves of 20 at each side when it is centred over one.
 */
const roof: Picture = {
  width: 400,
  height: 90,
  draw(brush) {
    const tiles = '#2f7466';
    const path = 'M6 70 Q36 84 60 84 H340 Q364 84 394 70 Q320 56 286 14 H114 Q80 56 6 70 Z';
    shape(brush, path, downward(brush, 10, 86, lighten(tiles, 0.3), tiles, darken(tiles, 0.45)), INK, 3);
    // Nine seams between the tiles, 19 apart; the fifth falls on the middle at 200 and stays
    // upright.
    for (let x = 124; x <= 276; x += 19) {
      // Seams spread out towards the eaves in proportion to their distance from the middle. The
      // first, at 124, gets -76 / 80 * 52 = -49.4 and so ends at about 75; the last, at 276,
      // mirrors it and ends at about 325.
      const lean = ((x - 200) / 80) * 52;
      shape(
        brush,
        `M${x} 18 Q${x + lean * 0.3} 54 ${x + lean} 80`,
        null,
        fade(darken(tiles, 0.6), 0.55),
        2.6,
      );
    }
    shape(brush, 'M14 71 Q38 81 62 81 H338 Q362 81 386 71', null, '#e8bc5e', 3.4);
    shape(brush, rounded(108, 6, 184, 12, 4), '#e8bc5e', INK, 2.4);
  },
};

// ---- cliffs

/** Grass on a pillar of rock that fades into the mist below. */
const cliff = (width: number, seed: number): Picture => ({
  width,
  height: 560,
  // The width moves the right side and sets the number of cracks and tufts, while heights stay
  // fixed. The body has no outline of its own, since a line around it would show where the rock is
  // meant to vanish.
  draw(brush) {
    // One seeded sequence serves first the cracks and then the grass. Each crack takes four
    // numbers from it, so another count of cracks also gives another fringe of grass.
    const random = randomFrom(seed);
    const rock = '#5d6f74';
    const fill = downward(
      brush,
      0,
      560,
      lighten(rock, 0.15),
      [0.5, darken(rock, 0.2)],
      fade(darken(rock, 0.3), 0),
    );
    shape(brush, `M6 18 H${width - 6} L${width - 18} 240 L${width - 34} 560 H34 L16 260 Z`, fill);
    // The count grows with the width: 220 / 14 is 15.7 and gives 16 cracks, a width of 180 gives
    // 13.
    for (let crack = 0; crack < width / 14; crack++) {
      const [x, y] = [20 + random() * (width - 50), 50 + random() * 300];
      shape(brush, `M${x} ${y} l${6 - random() * 12} ${24 + random() * 40}`, null, fade(INK, 0.28), 3);
    }
    // Lines follow the flanks just to 260 on the left and 240 on the right, and leave the fading
    // lower part open.
    shape(brush, `M6 18 L16 260 M${width - 6} 18 L${width - 18} 240`, null, fade(INK, 0.7), 3);
    let grass = `M2 10 Q4 2 14 2 H${width - 14} Q${width - 4} 2 ${width - 2} 10 V26`;
    // The fringe is drawn from right to left, 16 points a round. `Q` hangs a tuft below 26, and
    // `T` mirrors its control point, so the next bend rises again without a kink. `Math.max` keeps
    // the path from passing 2, where it began; a width of 180 ends there exactly, since its last
    // round starts at 18.
    for (let x = width - 2; x > 14; x -= 16)
      grass += ` Q${x - 4} ${38 + random() * 12} ${x - 8} 26 T${Math.max(2, x - 16)} 26`;
    shape(brush, `${grass} Z`, downward(brush, 0, 48, '#a9d66a', '#4f8f4a'), INK, 3);
  },
});

/**
 * The joints are centred on 11 and 69, inside the 12 points that `slice` names at the left and
 * right. Nothing is marked in the stretch between them, so it can be lengthened without pulling a
 * joint out of shape.
 */
const pole: Picture = {
  width: 80,
  height: 16,
  slice: [12, 2, 12, 2],
  draw(brush) {
    shape(
      brush,
      rounded(1.5, 1.5, 77, 13, 6),
      downward(brush, 0, 16, '#e7f0a0', '#9dbb4c', '#5d7f2c'),
      INK,
      2.4,
    );
    shape(brush, 'M11 2 V14 M69 2 V14', null, '#4d6b24', 2.6);
  },
};

// ---- what flies, and what is run over

function orb(brush: Brush, colour: string): void {
  // The white heart sits at 24, in the round head. The tail ends at 62, which is 38 away and so
  // beyond the radius of 34, where the gradient holds the full colour.
  glowing(brush, colour, 10, () =>
    shape(
      brush,
      'M26 62 Q6 44 12 26 Q16 8 26 4 Q36 8 40 26 Q46 44 26 62 Z',
      outward(brush, 26, 24, 34, '#ffffff', lighten(colour, 0.3), colour),
    ),
  );
}

/** Flies upwards. */
const arrow: Picture = { width: 52, height: 66, draw: brush => orb(brush, '#ffb03a') };

/** A board of lacquer that strengthens whoever runs through it. */
const boost = ({ dark, light }: { light: string; dark: string }): Picture => ({
  width: 220,
  height: 130,
  draw(brush) {
    // The glow takes the lighter of the two colours, while the face runs from light at the top to
    // dark at the foot.
    glowing(brush, light, 6, () =>
      shape(brush, rounded(5, 5, 210, 120, 14), downward(brush, 0, 130, light, dark), gold.dark, 5),
    );
    shape(brush, rounded(6, 6, 208, 118, 13), null, downward(brush, 0, 130, ...GOLD_EDGE), 3);
    shape(brush, rounded(14, 14, 192, 102, 8), null, fade(gold.light, 0.45), 1.5);
    // Three chevrons point upwards, one above the other; each tip lies 26 above its arms, so the
    // topmost reaches 34.
    for (const y of [100, 80, 60])
      shape(brush, `M74 ${y} L110 ${y - 26} L146 ${y}`, null, fade(gold.light, 0.26), 7);
  },
});

/**
 * Three humps and a sagging underside, all measured in `size`: the bush spans `x - size` to `x +
 * size`, rises about 0.9 of `size` above `y` and sinks 0.2 below it. Minus signs are written into
 * the path as text, so `size` has to be positive; a negative one would give a double sign and a
 * broken path.
 */
function bush(brush: Brush, x: number, y: number, size: number): void {
  const leaves = `M${x - size} ${y} q-${size * 0.1} -${size * 0.6} ${size * 0.5} -${size * 0.6} q${size * 0.5} -${size * 0.6} ${size} 0 q${size * 0.6} 0 ${size * 0.5} ${size * 0.6} q-${size} ${size * 0.4} -${size * 2} 0 Z`;
  shape(brush, leaves, downward(brush, y - size, y + size * 0.3, '#7fb868', '#2f6a48'), INK, 3);
  // The places are shares of `size`, but a flower keeps its own size. A small bush therefore looks
  // more densely covered than a big one.
  for (const [dx, dy] of [
    [-0.4, -0.3],
    [0.2, -0.6],
    [0.6, -0.2],
  ] as const)
    flower(brush, x + dx * size, y + dy * size, '#f7b6cb');
}

/**
 * Petals stand 72 degrees apart around the centre, which is painted last to cover the place where
 * they meet. The whole reaches 7.4 from its middle.
 */
function flower(brush: Brush, x: number, y: number, colour: string): void {
  for (let petal = 0; petal < 5; petal++) {
    const angle = (petal * Math.PI * 2) / 5;
    shape(brush, circle(x + 4 * Math.cos(angle), y + 4 * Math.sin(angle), 3.4), colour);
  }
  shape(brush, circle(x, y, 2.4), '#e0a030');
}

/** Two lanes of stone; it repeats upwards. */
const lanes: Picture = {
  width: 750,
  height: 600,
  painting: true,
  // To repeat without a seam, the top must continue the bottom. The stones fill exactly 8 rows of
  // 75, the edges of the lanes run straight through, and tufts and bushes keep clear of both ends.
  // The number of rows has to stay even, or two rows with the same joints would meet at the seam.
  draw(brush) {
    const random = randomFrom(7);
    shape(brush, 'M0 0 H750 V600 H0 Z', '#3f6b55');
    for (let tuft = 0; tuft < 90; tuft++) {
      // The first number picks the side and the second the place on it, so tufts start within 40
      // points of the left or right border and leave the lanes free.
      const x = random() < 0.5 ? random() * 40 : 710 + random() * 40;
      const y = 10 + random() * 580;
      shape(brush, `M${x - 6} ${y} q3 -12 6 0 q3 -14 6 0`, null, fade('#a9d66a', 0.7), 2.4);
    }
    // The lanes cover 60 to 365 and 385 to 690. The strip of 20 between them has its middle at
    // 375, where the row of flowers grows.
    for (const left of [60, 385]) {
      shape(brush, `M${left} 0 H${left + 305} V600 H${left} Z`, '#b9a98a');
      for (let row = 0; row < 8; row++)
        for (let column = 0; column < 5; column++) {
          const width = 305 / 4;
          // Odd rows move left by half a stone, 38.125, so that their joints fall between those of
          // the rows next to them. `x` and `right` are then held inside the lane: the first stone
          // of such a row is cut to its right half, and the fifth, which would run from 266.875 to
          // 343.125, ends at 305.
          const shift = row % 2 === 0 ? 0 : -width / 2;
          const x = Math.max(left, left + column * width + shift);
          const right = Math.min(left + 305, left + (column + 1) * width + shift);
          shape(
            brush,
            rounded(x + 2, row * 75 + 2, right - x - 4, 71, 6),
            fade(random() < 0.5 ? '#d6c7a4' : '#a39373', 0.55),
          );
        }
      shape(brush, `M${left} 0 V600 M${left + 305} 0 V600`, null, '#5a4a34', 6);
    }
    // What grows beside the lanes reaches a little over their edges.
    for (const [x, y, size] of [
      [26, 90, 44],
      [58, 132, 26],
      [20, 330, 36],
      [40, 506, 46],
      [722, 60, 38],
      [728, 236, 46],
      [694, 280, 24],
      [716, 450, 40],
    ] as const)
      bush(brush, x, y, size);
    // The remainder by 3 chooses the colour: 120 and 360 divide evenly and get the pale one, the
    // other five are pink.
    for (let y = 40; y < 600; y += 80) flower(brush, 375, y, y % 3 ? '#f7b6cb' : '#fff1b8');
  },
};

/** Flies to the right. */
const shot: Picture = {
  width: 52,
  height: 66,
  // The light is centred at 32, nearer to the tip at 48 than to the tail at 4, which gives the
  // flight its direction.
  draw(brush) {
    glowing(brush, '#4cb8f0', 9, () =>
      shape(
        brush,
        'M48 33 Q38 20 24 22 Q10 26 4 33 Q10 40 24 44 Q38 46 48 33 Z',
        outward(brush, 32, 33, 26, '#ffffff', '#a8e2f5', '#4cb8f0'),
      ),
    );
  },
};

/** Repeats to all sides; what would show that lies upon it in pieces of its own. */
const meadow: Picture = {
  width: 500,
  height: 500,
  painting: true,
  draw(brush) {
    const random = randomFrom(21);
    shape(brush, 'M0 0 H500 V500 H0 Z', '#5d9160');
    for (let patch = 0; patch < 16; patch++) {
      // Centres lie between 90 and 410 and the radius stays below 90, so no patch touches a
      // border. One that did would be cut off and show as an edge when the picture repeats.
      const [x, y, radius] = [90 + random() * 320, 90 + random() * 320, 40 + random() * 50];
      const colour = random() < 0.5 ? '#699a66' : '#55885a';
      shape(brush, circle(x, y, radius), outward(brush, x, y, radius, fade(colour, 0.8), fade(colour, 0)));
    }
    for (let tuft = 0; tuft < 60; tuft++) {
      // The same care holds for the tufts, which are 12 wide and stay within the 500 points.
      const [x, y] = [14 + random() * 470, 20 + random() * 470];
      shape(brush, `M${x - 6} ${y} q3 -12 6 0 q3 -14 6 0`, null, fade('#b9dc86', 0.45), 2.2);
    }
  },
};

/** Flat on the ground, so that one can run over it: still water with leaves. */
const pond: Picture = {
  width: 300,
  height: 170,
  draw(brush) {
    const rim =
      'M10 90 Q20 30 96 24 Q150 4 214 26 Q292 40 290 92 Q282 146 196 150 Q120 170 66 146 Q8 136 10 90 Z';
    shape(brush, rim, '#c8b98a', INK, 3);
    const shore =
      'M26 90 Q34 44 102 38 Q150 20 208 40 Q274 50 274 92 Q264 132 190 136 Q122 152 76 132 Q24 124 26 90 Z';
    shape(brush, shore, downward(brush, 20, 150, '#3f8a98', '#7fd0cc'), '#3a5a50', 2.4);
    for (const [x, y, width] of [
      [90, 64, 50],
      [170, 54, 40],
      [130, 116, 60],
      [216, 98, 36],
    ] as const)
      shape(brush, `M${x} ${y} q${width / 2} -7 ${width} 0`, null, '#e8fff8aa', 2.6);
    // The arc takes the long way round from the right side, and the lines back to `x`, `y` leave
    // the notch of a lily leaf. Its height is 0.55 of its width, to look flat on the water: a size
    // of 17 gives radii of 17 and 9.35.
    for (const [x, y, size] of [
      [82, 92, 17],
      [110, 82, 12],
      [206, 74, 15],
      [182, 118, 13],
    ] as const) {
      shape(
        brush,
        `M${x} ${y} L${x + size} ${y - 4} A${size} ${size * 0.55} 0 1 1 ${x + size * 0.7} ${y - size * 0.4} Z`,
        '#6fb05a',
        INK,
        2,
      );
    }
    shape(brush, 'M98 74 Q92 62 100 58 Q104 50 108 58 Q118 60 110 74 Z', '#f4a8c0', INK, 2);
  },
};

const flowers: Picture = {
  width: 150,
  height: 90,
  // The blades are painted before the blossoms, so that no blade crosses one. Both draw on one
  // sequence, and another number of blades would also move the blossoms.
  draw(brush) {
    const random = randomFrom(5);
    for (let blade = 0; blade < 26; blade++) {
      const [x, y] = [16 + random() * 118, 34 + random() * 48];
      shape(
        brush,
        `M${x - 7} ${y} q2 -16 5 -20 q1 10 2 20 q3 -14 8 -18 q-2 10 -3 18 Z`,
        '#7fb862',
        '#3f6b45',
        1.4,
      );
    }
    for (let flower = 0; flower < 12; flower++) {
      const [x, y] = [18 + random() * 114, 22 + random() * 50];
      // Colours go round in turn, which gives four blossoms of each. The remainder is 0, 1 or 2,
      // so the fallback is never taken; it serves the type, where an index may be read as
      // undefined.
      const colour = ['#f6e7a8', '#f2a8c0', '#ffffff'][flower % 3] ?? '#ffffff';
      for (let leaf = 0; leaf < 5; leaf++) {
        const angle = (leaf / 5) * Math.PI * 2;
        shape(brush, circle(x + Math.cos(angle) * 4.6, y + Math.sin(angle) * 4.6, 3.8), colour, '#8a5a4a', 1);
      }
      shape(brush, circle(x, y, 2.8), '#e8a03a');
    }
  },
};

const stones: Picture = {
  width: 160,
  height: 100,
  draw(brush) {
    // The second number is where the gradient starts, near the top of that stone; both gradients
    // end at 94. The larger stone comes second and overlaps the smaller.
    for (const [path, top] of [
      ['M14 86 Q8 52 40 44 Q70 38 82 64 Q92 88 74 92 H26 Z', 44],
      ['M66 90 Q58 40 96 24 Q140 18 148 64 Q154 92 132 94 H84 Z', 22],
    ] as const) {
      shape(brush, path, downward(brush, top, 94, '#c4cdc0', '#7d8d88'), INK, 3);
    }
    shape(brush, 'M88 42 Q100 30 122 32 M28 60 Q36 52 50 52', null, '#f0f4e8', 3);
    // The grass is painted last and hides the lower edges of the stones, which makes them look
    // sunk into the ground.
    shape(
      brush,
      'M70 92 Q100 76 150 88 L146 96 H66 Z M10 88 Q34 78 62 90 L60 96 H12 Z',
      '#7fb862',
      '#3f6b45',
      1.6,
    );
  },
};

/** Steps across the grass. */
const path: Picture = {
  width: 380,
  height: 130,
  draw(brush) {
    for (const [x, y, size] of [
      [40, 96, 1],
      [104, 74, 1.1],
      [172, 84, 0.95],
      [236, 58, 1.1],
      [300, 48, 1],
      [346, 26, 0.8],
    ] as const) {
      // Half the width and half the height of a step. The first reaches from 8 to 72 across; the
      // last, at 0.8, from about 320 to 372, so the row just fits into the 380.
      const [wide, high] = [32 * size, 18 * size];
      const stone = `M${x - wide} ${y} Q${x - wide} ${y - high} ${x} ${y - high} Q${x + wide} ${y - high} ${x + wide} ${y} Q${x + wide * 0.8} ${y + high} ${x} ${y + high} Q${x - wide} ${y + high} ${x - wide} ${y} Z`;
      shape(brush, stone, downward(brush, y - high, y + high, '#d8cfae', '#a89c7c'), fade(INK, 0.6), 2.4);
    }
  },
};

/**
 * The two pictures marked `painting`, the meadow and the lanes, are the ones whose keys start with
 * `bg_`.
 */
export const pictures: Pictures = {
  bg_mini_meadow_png: meadow,
  mini_pond_png: pond,
  mini_flowers_png: flowers,
  mini_stones_png: stones,
  mini_path_png: path,
  mini_room_png: room(RED),
  mini_room_own_png: room(GREEN),
  mini_roof_png: roof,
  mini_cliff_png: cliff(220, 3),
  mini_cliff_far_png: cliff(180, 8),
  mini_pole_png: pole,
  mini_bullet_png: shot,
  mini_arrow_png: arrow,
  mini_boost_1_png: boost(red),
  mini_boost_2_png: boost(jade),
  bg_mini_lanes_png: lanes,
};
