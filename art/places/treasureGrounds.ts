/**
 * Behind the windows in which treasures grow: an armoury, a stable, the map of the stars, an altar, the hall of the
 * gods, the grove of the totems, the hall of mirrors, the valley of souls.
 */
import { darken, fade, lighten } from '../draw/colour.ts';
import { type GlyphName, glyph } from '../draw/glyph.ts';
import {
  birds,
  cloudSea,
  curledCloud,
  HEIGHT,
  mist,
  mountains,
  pagoda,
  pavilion,
  scene,
  sky,
  vignette,
  WIDTH,
} from '../draw/landscape.ts';
import { apart, circle, glowing, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

/** Where the treasure floats. */
const [X, Y] = [WIDTH / 2, 700];

interface Place {
  readonly sky: readonly string[];
  readonly far: string;
  readonly near: string;
  /**
   * Colours the mists, the mist on the mountains and the drifting clouds, so that they blend.
   */
  readonly haze: string;
  /**
   * The first colour also gives, made lighter, the crests of the cloud sea; the second, made
   * darker, tints the edges of the painting.
   */
  readonly floor: readonly [string, string];
  readonly light: string;
  /**
   * The base of five numbers in a row: with 811 the far range takes 811, its mist 812, the near
   * range 813, the second mist 814 and the cloud sea 815.
   */
  readonly seed: number;
  /** Stands behind the treasure, in light. */
  readonly sign?: GlyphName;
  /** What makes the place its own, between the mountains and the floor. */
  readonly furnish: (brush: Brush, ridge: (x: number) => number) => void;
}

/** Two rings of light around the place of the treasure, with small marks between them. */
function halo(brush: Brush, light: string, sign?: GlyphName): void {
  // The glow falls from half opacity through 0.14 halfway to nothing at 330, the radius of the
  // disc itself, so no rim can be seen.
  shape(
    brush,
    circle(X, Y, 330),
    outward(brush, X, Y, 330, fade(light, 0.5), [0.5, fade(light, 0.14)], fade(light, 0)),
  );
  // Places without a sign just show the rings. At 0.16 opacity the sign stays a pale shape behind
  // the treasure.
  if (sign) glyph(brush, sign, X, Y, 380, fade(lighten(light, 0.3), 0.16));
  for (const [radius, width, alpha] of [
    [262, 3, 0.6],
    [248, 1.4, 0.4],
    [206, 1.8, 0.45],
  ] as const) {
    shape(brush, circle(X, Y, radius), null, fade(light, alpha), width);
  }
  // Twenty-four marks, 15 degrees apart. Every third is large, 18 tall against 8, which makes
  // eight large ones at steps of 45 degrees. They sit at radius 227, midway between the rings of
  // 206 and 248.
  for (let mark = 0; mark < 24; mark++) {
    // Each mark moves and turns from a fresh state. Without apart the turns would add up and the
    // marks would wander off the circle.
    apart(brush, () => {
      brush.translate(X, Y);
      brush.rotate((mark * Math.PI) / 12);
      const half = mark % 3 === 0 ? 9 : 4;
      shape(
        brush,
        `M0 ${-227 - half} L${half / 2} -227 L0 ${-227 + half} L${-half / 2} -227 Z`,
        fade(light, 0.6),
      );
    });
  }
}

/**
 * The layers go from back to front: sky, halo, clouds, far range, near range, furnishings, floor.
 * The halo comes before the mountains so that they stand dark against it.
 */
const place = ({ sky: colours, far, near, haze, floor, light, seed, sign, furnish }: Place): Picture =>
  scene(brush => {
    sky(brush, WIDTH, HEIGHT, ...colours);
    halo(brush, light, sign);
    curledCloud(brush, 100, 470, 140, fade(haze, 0.3), fade(light, 0.4));
    curledCloud(brush, 660, 560, 150, fade(haze, 0.3), fade(light, 0.4));
    const range = { spread: 170, mist: haze, valley: 0.5 };
    mountains(brush, { ...range, seed, foot: 1080, height: 380, ink: far });
    mist(brush, 990, haze, 0.5, seed + 1);
    // The near range hands back its ridge line, which furnish needs to set things on the slopes;
    // the far range's line is not used.
    const ridge = mountains(brush, { ...range, seed: seed + 2, foot: 1190, height: 300, ink: near });
    // Called between the near mountains and the second mist, so that haze and cloud sea veil the
    // feet of whatever is placed here.
    furnish(brush, ridge);
    mist(brush, 1130, haze, 0.45, seed + 3);
    cloudSea(brush, 1170, HEIGHT, [...floor], lighten(floor[0], 0.5), seed + 4);
    vignette(brush, WIDTH, HEIGHT, darken(floor[1], 0.6), 0.65, 0.7);
  });

/** Old blades that stand in the ground, dark against the light. */
function blades(brush: Brush, ridge: (x: number) => number): void {
  for (const [x, size, lean] of [
    [70, 190, -0.2],
    [165, 130, 0.12],
    [590, 140, -0.1],
    [690, 200, 0.18],
  ] as const) {
    apart(brush, () => {
      // Moving to the spot before turning lets the blade be drawn at 0, 0 and turn about its own
      // middle. That middle is 0.28 of the size above the ridge, about 53 for 190, so the lower
      // end reaches below the ridge line.
      brush.translate(x, ridge(x) - size * 0.28);
      brush.rotate(Math.PI * 0.75 + lean);
      glyph(brush, 'broadsword', 0, 0, size, '#1a0c0c');
    });
  }
}

function stars(brush: Brush, count: number, seed: number): void {
  // A seeded source gives the same stars on each run. The draws come in a fixed order, x, y, size
  // and then opacity, so one draw more or less would shift each star after it.
  const random = randomFrom(seed);
  for (let star = 0; star < count; star++) {
    // The cube favours small stars: a draw of 0.5 gives a radius of 0.9, while the largest come
    // close to 3.
    const [x, y, size] = [random() * WIDTH, random() * 980, 0.6 + random() ** 3 * 2.4];
    shape(brush, circle(x, y, size), fade('#f4f0dc', 0.25 + random() * 0.6));
  }
}

/** The seven stars of the north, from the bowl to the end of the handle. */
const NORTHERN = [
  [560, 500],
  [540, 590],
  [430, 610],
  [400, 522],
  [300, 492],
  [214, 470],
  [120, 522],
] as const;

function constellation(brush: Brush): void {
  const line = NORTHERN.map(([x, y], i) => `${i === 0 ? 'M' : 'L'}${x} ${y}`).join(' ');
  const [[bowlX, bowlY]] = NORTHERN;
  // The line through all seven leaves the bowl open, so a second stroke joins the fourth star to
  // the first. Its start, 400 522, is written out and has to follow if that star is moved.
  shape(brush, `${line} M400 522 L${bowlX} ${bowlY}`, null, '#d9e4ff66', 2);
  for (const [x, y] of NORTHERN) {
    // The stars come after the line and cover its joints.
    glowing(brush, '#cfe0ff', 18, () => shape(brush, circle(x, y, 6), '#fffbe8'));
  }
}

/** Carved poles on the slopes. */
function poles(brush: Brush, ridge: (x: number) => number): void {
  for (const [x, size] of [
    [60, 250],
    [168, 160],
    [604, 170],
    [696, 240],
  ] as const) {
    // The middle of a pole is 0.32 of its size above the ridge, 80 for the pole of 250. That is
    // less than half its height, so its foot reaches below the ridge line.
    glyph(brush, 'totem', x, ridge(x) - size * 0.32, size, '#1c3a2e');
  }
}

/** Mirrors that hang in the air and look at each other. */
function mirrors(brush: Brush): void {
  // These places are fixed and ignore the ridge, as the mirrors hang free; they keep to the two
  // sides and leave the middle to the treasure.
  for (const [x, y, size] of [
    [96, 600, 150],
    [664, 560, 170],
    [70, 860, 110],
    [690, 850, 120],
  ] as const) {
    glowing(brush, '#f0c8ff', 26, () => glyph(brush, 'mirror-mirror', x, y, size, '#f4e2ff'));
  }
}

/** Lights that drift up from the valley. */
function wisps(brush: Brush): void {
  // A fixed seed keeps the lights in place from run to run. They spread over the full width, from
  // 420 down to 1140, with radii from 2 to 7.
  const random = randomFrom(907);
  for (let wisp = 0; wisp < 26; wisp++) {
    const [x, y, size] = [random() * WIDTH, 420 + random() * 720, 2 + random() * 5];
    glowing(brush, '#8affe0', 16, () => shape(brush, circle(x, y, size), fade('#dcfff4', 0.7)));
  }
}

export const pictures: Pictures = {
  bg_armoury_png: place({
    sky: ['#140a10', '#4a1a1c', '#b8502e', '#e8a058', '#7a3a28'],
    far: '#7a3a34',
    near: '#3c1a1c',
    haze: '#e89a64',
    floor: ['#a85c3c', '#24100f'],
    light: '#ffc878',
    seed: 811,
    sign: 'crossed-swords',
    furnish: blades,
  }),
  bg_stable_png: place({
    sky: ['#1c4450', '#5f9c98', '#e8dcaa', '#f0d89a', '#a8b48a'],
    far: '#7fa894',
    near: '#3f7464',
    haze: '#f4e8bc',
    floor: ['#b4c48a', '#2a5546'],
    light: '#fff0b8',
    seed: 823,
    sign: 'horseshoe',
    // Each building asks for the ridge at its own x and stands 8 below it, so that its base meets
    // the slope. When one is moved, both numbers have to change together.
    furnish(brush, ridge) {
      pavilion(brush, 110, ridge(110) + 8, 1.4, '#1f4640', '#ffe0a0');
      pavilion(brush, 650, ridge(650) + 8, 1.1, '#1f4640', '#ffe0a0');
      birds(brush, 210, 600, 1, '#2f5a50');
    },
  }),
  bg_star_map_png: place({
    sky: ['#060a1c', '#131f44', '#2f4478', '#6a7aa4', '#2c3a62'],
    far: '#3c4c7c',
    near: '#1c2750',
    haze: '#8a9ac4',
    floor: ['#6a7ab0', '#101838'],
    light: '#c8d8ff',
    seed: 839,
    // The pagoda is drawn last so that no star or line of the constellation lies over it.
    furnish(brush, ridge) {
      stars(brush, 170, 841);
      constellation(brush);
      pagoda(brush, 660, ridge(660) + 8, 1.2, '#0e1634', '#ffe2a0', 4);
    },
  }),
  bg_altar_png: place({
    sky: ['#120a20', '#341f54', '#74448a', '#c088a0', '#5a3a6a'],
    far: '#6a4a86',
    near: '#35224f',
    haze: '#c89ac0',
    floor: ['#a07ab0', '#1e1234'],
    light: '#f4c8ec',
    seed: 853,
    sign: 'yin-yang',
    furnish(brush, ridge) {
      stars(brush, 70, 857);
      pagoda(brush, 96, ridge(96) + 8, 1.3, '#1e1232', '#ffdf9a', 4);
      pagoda(brush, 660, ridge(660) + 8, 1, '#1e1232', '#ffdf9a', 3);
    },
  }),
  bg_gods_hall_png: place({
    sky: ['#17264f', '#3f5f9c', '#c9b8c4', '#ffe2a8', '#e8b878'],
    far: '#8f9cc4',
    near: '#5f6ea4',
    haze: '#fff0cc',
    floor: ['#fff0d0', '#8a7ab4'],
    light: '#fff3c0',
    seed: 907,
    furnish(brush, ridge) {
      pagoda(brush, 70, ridge(70) + 8, 1.4, '#3a4478', '#ffe9a8', 5);
      pagoda(brush, 684, ridge(684) + 8, 1.2, '#3a4478', '#ffe9a8', 4);
      birds(brush, 220, 430, 1, '#3a4478');
    },
  }),
  bg_beast_peak_png: place({
    sky: ['#10243a', '#2f5f80', '#a8c4b4', '#f0d8a0', '#7f9a94'],
    far: '#5f8a94',
    near: '#2f5a64',
    haze: '#e4ecd4',
    floor: ['#a4c0b0', '#1c3f44'],
    light: '#ffe9a8',
    seed: 887,
    sign: 'tiger-head',
    furnish(brush, ridge) {
      pagoda(brush, 84, ridge(84) + 8, 1.3, '#16343c', '#ffe0a0', 5);
      pavilion(brush, 668, ridge(668) + 8, 1.2, '#16343c', '#ffe0a0');
      birds(brush, 560, 520, 1, '#24505a');
    },
  }),
  bg_totem_grove_png: place({
    sky: ['#0c1c1a', '#1c4438', '#7a8a4a', '#e8b85c', '#6a6a34'],
    far: '#5a7a4c',
    near: '#24443a',
    haze: '#e0c47a',
    floor: ['#a8a45c', '#14281e'],
    light: '#ffe09a',
    seed: 883,
    furnish: poles,
  }),
  bg_mirror_hall_png: place({
    sky: ['#1a1030', '#43306e', '#9a6cb0', '#f0c0c8', '#8a6a9c'],
    far: '#8a6cae',
    near: '#4c3574',
    haze: '#e4c4e8',
    floor: ['#c8a4d0', '#2a1c48'],
    light: '#ffdcf8',
    seed: 911,
    sign: 'duality-mask',
    // The mirrors come after the pavilions and so hang in front of them where they meet.
    furnish(brush, ridge) {
      stars(brush, 60, 913);
      pavilion(brush, 120, ridge(120) + 8, 1.2, '#2c1c4c', '#ffe0a0');
      pavilion(brush, 640, ridge(640) + 8, 1.3, '#2c1c4c', '#ffe0a0');
      mirrors(brush);
    },
  }),
  bg_soul_valley_png: place({
    sky: ['#04141a', '#0d3a40', '#1f7470', '#7ac4a8', '#1f5a56'],
    far: '#2f7470',
    near: '#123f42',
    haze: '#7ac8b0',
    floor: ['#5aa898', '#0a2a2e'],
    light: '#b4ffe4',
    seed: 877,
    sign: 'lotus-flower',
    furnish: wisps,
  }),
};
