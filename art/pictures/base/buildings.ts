/** The buildings of the home base, each on its island; the sign before it tells its name. */
import { Path2D } from '@napi-rs/canvas';
import { darken, fade, lighten } from '../../draw/colour.ts';
import { emblem } from '../../draw/emblem.ts';
import type { GlyphName } from '../../draw/glyph.ts';
import { type HallColours, hall, island, lantern, roof, storey, terrace, tree } from '../../draw/halls.ts';
import { write } from '../../draw/lettering.ts';
import { apart, circle, downward, glowing, outward, rounded, shape } from '../../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../../Picture.ts';
import { gold, red, wood } from '../ui/palette.ts';

/**
 * Builds the pictures of the home base for either of two realms, which differ in their colours. A
 * table gives each numbered building a name and a way to draw itself around the middle of its
 * foot, with y running upwards below zero. `onIsland` moves the brush there, paints island and
 * trees, lets the building draw itself and hangs the name board last. The palace has a larger
 * canvas of its own and no board. `buildingsOf` ties it together by making the picture names out
 * of building and realm.
 */
interface Realm extends HallColours {
  grass: string;
  rock: string;
  leaves: string;
}

/** Men live in the mountains of Kunlun, women on the isles of Penglai. */
const realms: Readonly<Record<1 | 2, Realm>> = {
  1: {
    tiles: '#2c8a74',
    metal: '#f0c860',
    pillars: '#b8382c',
    walls: '#e0c898',
    light: '#ffe29a',
    grass: '#8cb860',
    rock: '#8a7a64',
    leaves: '#5a9a4a',
  },
  2: {
    tiles: '#5a62b0',
    metal: '#f4d890',
    pillars: '#a84a6a',
    walls: '#ecdcd0',
    light: '#ffe6b0',
    grass: '#8ac0a0',
    rock: '#7a7488',
    leaves: '#e890a8',
  },
};

/**
 * The canvas of the buildings in the table; the palace sets its own measures.
 */
const WIDTH = 270;
const HEIGHT = 260;
/** Where buildings stand. */
const GROUND = 188;

/** The sign that hangs before the building. */
function nameBoard(brush: Brush, name: string, y: number): void {
  // 13 points to either side for each sign, plus a margin of 16: three signs give 55, a board 110
  // wide. On a canvas 270 wide nine signs still fit, with 133 of 135 to a side; ten do not.
  const half = 16 + name.length * 13;
  const board = rounded(-half, y - 17, 2 * half, 34, 8);
  // This first board is there for the dark glow around it and is then covered by the red one.
  glowing(brush, '#00000090', 5, () => shape(brush, board, wood.night));
  shape(brush, board, downward(brush, y - 17, y + 17, red.mid, red.night), gold.mid, 2.6);
  shape(brush, rounded(-half + 4, y - 13, 2 * half - 8, 26, 5), null, fade(gold.light, 0.4), 1);
  write(brush, name, 0, y, { size: 25, colours: ['#fffbe0', '#ffe79a', '#f0b93a'], spacing: 2 });
}

/**
 * x and y are the foot of the pole. The cloth hangs to its right, as far as x + 27, so a pair at
 * both sides of a building needs uneven x to look balanced.
 */
const banner = (brush: Brush, x: number, y: number, colour: string, sign: GlyphName): void => {
  shape(brush, `M${x} ${y} V${y - 78}`, null, '#4a2c14', 4);
  shape(
    brush,
    `M${x + 1} ${y - 76} Q${x + 14} ${y - 82} ${x + 27} ${y - 75} V${y - 36} L${x + 14} ${y - 44} L${x + 1} ${y - 36} Z`,
    downward(brush, y - 78, y - 36, lighten(colour, 0.2), darken(colour, 0.25)),
    darken(colour, 0.65),
    1.4,
  );
  emblem(brush, sign, '#ffe6a0', x + 14, y - 60, 18);
};

/**
 * x and y lie near the foot: the tip reaches 34 times the size above y, and the base 2 times the
 * size below it.
 */
export function crystal(brush: Brush, x: number, y: number, size: number, colour: string): void {
  apart(brush, () => {
    brush.translate(x, y);
    brush.scale(size, size);
    // The same outline twice: a dark one that carries the glow, then the shaded one over it with a
    // clean edge. The facets come last.
    glowing(brush, colour, 9, () => shape(brush, 'M-7 2 L-9 -18 L0 -34 L9 -20 L7 2 Z', darken(colour, 0.2)));
    shape(
      brush,
      'M-7 2 L-9 -18 L0 -34 L9 -20 L7 2 Z',
      downward(brush, -34, 2, lighten(colour, 0.65), colour),
      darken(colour, 0.55),
      1.2,
    );
    shape(brush, 'M0 -34 L-2 -16 L-7 2 M-2 -16 L-9 -18 M-2 -16 L9 -20', null, fade('#ffffff', 0.7), 1);
  });
}

/** A heap of rock with a way into it. */
export function cave(brush: Brush, rock: string, ore: string): void {
  // The heap comes first, then its creases, then the mouth and the crystals, since each lies on
  // the one before. The foot is at 4, just below the ground line, so that the heap sits in the
  // grass.
  shape(
    brush,
    'M-84 4 L-76 -40 L-52 -62 L-38 -98 L-8 -118 L22 -104 L44 -74 L66 -58 L82 -22 L86 4 Z',
    downward(brush, -118, 4, lighten(rock, 0.35), rock, darken(rock, 0.3)),
    darken(rock, 0.65),
    1.6,
  );
  shape(
    brush,
    'M-38 -98 L-20 -70 L-52 -62 M-8 -118 L-4 -84 L-20 -70 M22 -104 L30 -72 L-4 -84 M66 -58 L48 -34 L30 -72',
    null,
    fade(darken(rock, 0.6), 0.5),
    2,
  );
  shape(
    brush,
    'M-26 4 V-30 Q-24 -54 2 -56 Q28 -54 30 -30 V4 Z',
    outward(brush, 2, -8, 44, lighten(ore, 0.3), [0.4, darken(ore, 0.35)], '#120c0a'),
    '#4a2c14',
    5,
  );
  // Four stand along the foot; the last, at -96, grows from the rock near the top.
  for (const [x, y, size] of [
    [-58, 2, 1],
    [-42, 6, 0.7],
    [54, 3, 1.15],
    [70, 6, 0.7],
    [-18, -96, 0.55],
  ] as const) {
    crystal(brush, x, y, size, ore);
  }
}

/** What stands on each island, with the middle of its foot on 0, and where the sign hangs. */
interface Building {
  /**
   * The number of signs in it sets the width of the board.
   */
  name: string;
  /**
   * The height of the middle of the board, counted down from the ground line; `onIsland` takes 26
   * where it is left out.
   */
  sign?: number;
  draw: (brush: Brush, realm: Realm) => void;
}

/**
 * The key ends up in the picture's name and is also the seed of its island, so a new number
 * changes both. Keep 1 free: the palace has that name, and an entry here would replace it.
 */
const buildings: Readonly<Record<number, Building>> = {
  2: {
    name: '功法阁',
    draw(brush, realm) {
      hall(brush, 0, { half: 50, storeys: 3, wall: 26, roofHeight: 26 }, realm);
      emblem(brush, 'open-book', '#f4e2b0', 0, -40, 26);
    },
  },
  3: {
    name: '聚灵阵',
    draw(brush, realm) {
      // The terrace has to be there before the pool, which lies on its top, and the crystals come
      // last to stand in front of the water.
      terrace(brush, 2, 88, 14);
      const pool = new Path2D();
      pool.ellipse(0, -14, 66, 15, 0, 0, Math.PI * 2);
      shape(brush, pool, outward(brush, 0, -14, 66, '#ffffff', [0.3, '#9af0ff'], '#2a7ab0'), realm.metal, 3);
      glowing(brush, '#8af0ff', 16, () => emblem(brush, 'triple-yin', '#a8f0ff', 0, -72, 62));
      for (const [x, y, size] of [
        [-74, -8, 1.2],
        [74, -8, 1.2],
        [-38, -20, 0.8],
        [38, -20, 0.8],
      ] as const) {
        crystal(brush, x, y, size, '#5ad0f0');
      }
    },
  },
  4: {
    name: '演阵台',
    draw(brush, realm) {
      terrace(brush, 2, 92, 12);
      // The second step is narrower and 11 points higher, and the disc lies on it at -22.
      terrace(brush, -9, 70, 12);
      const disc = new Path2D();
      disc.ellipse(0, -22, 50, 12, 0, 0, Math.PI * 2);
      shape(brush, disc, downward(brush, -34, -10, '#f4e6c0', '#b89a60'), realm.metal, 2.4);
      glowing(brush, '#ffd870', 12, () => emblem(brush, 'yin-yang', '#f4e6c0', 0, -70, 58));
      // The x differ because the cloth hangs to the right of the pole: the left banner begins at
      // -84, and the right one ends at 58 + 27 = 85.
      for (const [x, colour] of [
        [-84, '#c0392c'],
        [58, '#2a6ab0'],
      ] as const) {
        banner(brush, x, 0, colour, 'flying-flag');
      }
    },
  },
  5: {
    name: '战阵',
    draw(brush, realm) {
      const stone = '#a8a08c';
      shape(
        brush,
        'M-84 2 L-78 -54 H78 L84 2 Z',
        downward(brush, -54, 2, lighten(stone, 0.25), darken(stone, 0.25)),
        darken(stone, 0.65),
        1.6,
      );
      // Four battlements that leave the middle free for the upper storey. Their outlines are open
      // at the bottom: the fill closes them by itself, while the stroke draws no line across their
      // feet.
      shape(
        brush,
        'M-80 -54 V-64 H-64 V-54 M-48 -54 V-64 H-32 V-54 M32 -54 V-64 H48 V-54 M64 -54 V-64 H80 V-54',
        lighten(stone, 0.15),
        darken(stone, 0.65),
        1.4,
      );
      shape(brush, 'M-80 -36 H80 M-82 -18 H82', null, fade(darken(stone, 0.5), 0.4), 1.4);
      shape(
        brush,
        'M-22 2 V-24 Q-20 -40 0 -41 Q20 -40 22 -24 V2 Z',
        downward(brush, -40, 2, '#5a2c18', '#2c130a'),
        realm.metal,
        3,
      );
      shape(brush, 'M0 -41 V2', null, '#1c0c06', 2);
      // Stands on the wall, whose top is at -54; the roof comes after it to cover its upper edge.
      storey(brush, -54, 42, 26, realm);
      roof(brush, -77, 60, 32, realm);
      // The poles start at -56, on top of the wall rather than on the ground.
      banner(brush, -72, -56, '#c0392c', 'crossed-swords');
      banner(brush, 52, -56, '#c0392c', 'shield');
    },
  },
  6: {
    name: '灵矿',
    draw: (brush, { rock }) => cave(brush, rock, '#4ad0e0'),
  },
  14: {
    name: '工坊',
    draw(brush, realm) {
      // The chimney comes before the hall, so that the roof hides its slanting foot.
      shape(
        brush,
        'M40 -60 V-118 H60 V-52 Z',
        downward(brush, -118, -52, '#b8a088', '#6a5544'),
        '#2f2018',
        1.6,
      );
      shape(brush, 'M36 -118 H64 V-126 H36 Z', '#8a705a', '#2f2018', 1.6);
      hall(brush, 0, { half: 58, storeys: 1, wall: 34, roofHeight: 40 }, realm);
      glowing(brush, '#ff9a3a', 14, () => emblem(brush, 'cauldron', '#c88a4a', -80, -10, 46));
      emblem(brush, 'anvil', '#a8b4ba', 82, -6, 36);
    },
  },
  16: {
    name: '商铺',
    draw(brush, realm) {
      hall(brush, 0, { half: 54, storeys: 2, wall: 32, roofHeight: 30 }, realm);
      // An awning over the goods.
      for (let strip = 0; strip < 8; strip++) {
        // Eight strips of 14 cover -56 to 56. Below, each runs from x - 1 to x + 15, so neighbours
        // overlap by 2 points and leave no gap.
        const x = -56 + strip * 14;
        shape(
          brush,
          `M${x} -34 H${x + 14} L${x + 15} -20 Q${x + 8} -14 ${x - 1} -20 Z`,
          strip % 2 ? '#fff0d0' : '#d04a3a',
          '#5a140c',
          1,
        );
      }
      emblem(brush, 'swap-bag', '#e0a060', -84, -4, 34);
      emblem(brush, 'coins-pile', '#f0b93a', 84, -2, 34);
      lantern(brush, -66, -40);
      lantern(brush, 66, -40);
    },
  },
  17: {
    name: '招贤馆',
    draw(brush, realm) {
      // One post, 12 points wide, around the given x. The beam and the roof come after the posts
      // and cover their tops.
      const gate = (x: number) =>
        shape(
          brush,
          `M${x - 6} 2 V-76 H${x + 6} V2 Z`,
          downward(brush, -76, 2, darken(realm.pillars, 0.2), realm.pillars),
          darken(realm.pillars, 0.65),
          1.4,
        );
      hall(brush, -8, { half: 40, storeys: 2, wall: 24, roofHeight: 24 }, realm);
      for (const x of [-78, -44, 44, 78]) gate(x);
      shape(brush, 'M-90 -66 H90 V-56 H-90 Z', realm.pillars, darken(realm.pillars, 0.65), 1.4);
      roof(brush, -72, 60, 24, realm);
      // 61 is halfway between the posts at 44 and 78, and -56 is the lower edge of the beam, so
      // the lanterns hang in the side openings.
      lantern(brush, -61, -56, 1.1);
      lantern(brush, 61, -56, 1.1);
    },
  },
  18: {
    name: '灵脉',
    draw(brush, { rock }) {
      cave(brush, darken(rock, 0.15), '#f0a03a');
      banner(brush, -74, 0, '#2a6ab0', 'crossed-swords');
      // Its pole stands at -60, within the outline of the heap, so the rock seems to hold it.
      banner(brush, 50, -60, '#c0392c', 'crossed-swords');
    },
  },
  19: {
    name: '封神榜',
    draw(brush, realm) {
      terrace(brush, 2, 84, 14);
      // The control point at -134 is not reached: the curve tops out halfway between it and the
      // shoulders at -118, which is -126.
      shape(
        brush,
        'M-34 -12 V-118 Q0 -134 34 -118 V-12 Z',
        downward(brush, -130, -12, '#f0e6c8', '#a8926a'),
        '#4a3820',
        2,
      );
      shape(brush, 'M-26 -18 V-110 Q0 -122 26 -110 V-18 Z', null, realm.metal, 2);
      // Strokes in place of writing; they begin below the wreath, which is centred at -88.
      for (const y of [-66, -54, -42, -30]) shape(brush, `M-18 ${y} H18`, null, '#8a6f4a', 3);
      glowing(brush, '#ffd060', 10, () => emblem(brush, 'laurel-crown', '#f0b93a', 0, -88, 34));
      roof(brush, -122, 46, 24, realm);
      emblem(brush, 'trophy', '#f0b93a', -66, -28, 32);
      emblem(brush, 'trophy', '#cfd8dc', 66, -28, 32);
    },
  },
  20: {
    name: '灵宠居',
    draw(brush, realm) {
      // Comes before the hall and so stands behind it, its crown showing past the roof.
      tree(brush, -62, 0, 2.4, realm.leaves);
      hall(brush, 2, { half: 44, storeys: 1, wall: 34, roofHeight: 38 }, realm);
      shape(brush, 'M-13 -8 V-28 Q-12 -38 0 -39 Q12 -38 13 -28 V-8 Z', '#2c1810', realm.metal, 2);
      emblem(brush, 'paw-print', '#ffe0a0', 0, -62, 24);
      emblem(brush, 'fox-head', '#ff9a4a', 76, -14, 40);
    },
  },
};

const onIsland = ({ draw, name, sign = 26 }: Building, realm: Realm, seed: number): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  draw(brush) {
    // From here 0, 0 is the middle of the ground line, which leaves 260 - 188 = 72 points below it
    // for the island and the board.
    brush.translate(WIDTH / 2, GROUND);
    island(brush, 126, 50, realm.grass, realm.rock, seed);
    tree(brush, -106, 2, 1, realm.leaves);
    tree(brush, 108, 0, 0.85, realm.leaves);
    draw(brush, realm);
    // Last of all, so that neither the island nor the building covers the name. At 26 the board
    // spans 9 to 43 below the ground line.
    nameBoard(brush, name, sign);
  },
});

/** The main building is larger than all others; its name and grade are told beside it. */
const palace = (realm: Realm): Picture => ({
  width: 420,
  height: 370,
  draw(brush) {
    brush.translate(210, 284);
    island(brush, 198, 74, realm.grass, realm.rock, 5);
    for (const [x, size] of [
      [-172, 1.5],
      [-146, 1.1],
      [150, 1.15],
      [174, 1.5],
    ] as const) {
      tree(brush, x, 4, size, realm.leaves);
    }
    // The wings are moved and not mirrored: both are the same hall, 112 points to either side.
    // `apart` keeps the first move from adding to the second.
    for (const side of [-1, 1]) {
      apart(brush, () => {
        brush.translate(112 * side, 4);
        hall(brush, 0, { half: 30, storeys: 2, wall: 26, roofHeight: 24, base: 8 }, realm);
      });
    }
    // After the wings, so that the main hall and its terrace stand in front of them.
    terrace(brush, 12, 116, 20);
    // The hall hands back the height of its top. Smaller y is higher, so the orb's middle sits 6
    // above it, and its radius of 8 lets it rest on the ridge with no gap.
    const top = hall(brush, -8, { half: 78, storeys: 3, wall: 38, roofHeight: 40, base: 10 }, realm);
    glowing(brush, '#ffe9a0', 16, () => shape(brush, circle(0, top - 6, 8), '#fff4c0', realm.metal, 2));
    lantern(brush, -92, -50, 1.2);
    lantern(brush, 92, -50, 1.2);
  },
});

/** All buildings of a realm. */
export const buildingsOf = (kind: 1 | 2): Pictures => ({
  [`build_1_${kind}_png`]: palace(realms[kind]),
  ...Object.fromEntries(
    Object.entries(buildings).map(([building, look]) => [
      `build_${building}_${kind}_png`,
      onIsland(look, realms[kind], Number(building)),
    ]),
  ),
});
