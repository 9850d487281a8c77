/** The universe: its sky, the islands from which one goes on, and the seals of those who hold office on its maps. */
import { darken, fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { type HallColours, hall, island, tree } from '../draw/halls.ts';
import { cloudSea, curledCloud, HEIGHT, pagoda, scene, vignette, WIDTH } from '../draw/landscape.ts';
import { apart, blurred, circle, downward, glowing, outward, shadowed, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { volcano } from './scenery/landmarks.ts';

// ---- the sky

function nebula(brush: Brush, seed: number, colours: readonly string[]): void {
  // The clouds follow a slanting band from the lower left to the upper right: along at 0 gives y
  // 1180, at 1 it gives 280. Each is then pushed up to 110 sideways and 150 up or down, so that
  // the band has no hard edge.
  const random = randomFrom(seed);
  // The clouds have to be drawn on soft, the brush that blurred hands over; drawn on the outer
  // brush they would keep sharp outlines.
  blurred(brush, 50, soft => {
    for (let cloud = 0; cloud < 46; cloud++) {
      const along = random();
      const x = WIDTH * (0.05 + 0.9 * along) + (random() - 0.5) * 220;
      const y = 1180 - 900 * along + (random() - 0.5) * 300;
      // The colours are taken in turn. White stands in when the list has none, since a remainder
      // by zero finds no entry.
      soft.fillStyle = fade(colours[cloud % colours.length] ?? '#ffffff', 0.1 + random() * 0.16);
      soft.beginPath();
      // The end angle of 7 is more than a full turn, which closes the ellipse. The tilt of -0.7
      // lays the clouds along the band.
      soft.ellipse(x, y, 80 + random() * 150, 40 + random() * 80, -0.7, 0, 7);
      soft.fill();
    }
  });
}

/**
 * One source serves both the small stars and the large ones with rays, so changing the number of
 * small stars also moves the large ones.
 */
function stars(brush: Brush, seed: number): void {
  const random = randomFrom(seed);
  for (let star = 0; star < 420; star++) {
    // The fourth power keeps nearly all stars small: a draw of 0.5 gives about 0.66, and the upper
    // limit is 3.1.
    const [x, y, size] = [random() * WIDTH, random() * HEIGHT, 0.5 + random() ** 4 * 2.6];
    shape(brush, circle(x, y, size), fade(random() < 0.7 ? '#f4f6ff' : '#ffe0b0', 0.25 + random() * 0.7));
  }
  for (let star = 0; star < 16; star++) {
    const [x, y, size] = [random() * WIDTH, random() * 1200, 7 + random() * 11];
    // Two thin rhombs, one lying and one standing, cross at the star. They are 2.2 thick in the
    // middle and run to points at the full size.
    const rays = `M${x - size} ${y} L${x} ${y - 1.1} L${x + size} ${y} L${x} ${y + 1.1} Z M${x} ${y - size} L${x + 1.1} ${y} L${x} ${y + size} L${x - 1.1} ${y} Z`;
    glowing(brush, '#cfe0ff', 8, () => shape(brush, rays, '#ffffffdd'));
  }
}

function planet(brush: Brush, x: number, y: number, radius: number, colour: string, ringed: boolean): void {
  shape(
    brush,
    circle(x, y, radius * 2),
    outward(brush, x, y, radius * 2, fade(colour, 0.45), fade(colour, 0)),
  );
  // The light falls from the upper left, as the gradient is centred there. Its radius of 1.7
  // reaches past the far edge of the disc, about 1.64 away, so the shading runs on to the rim.
  shape(
    brush,
    circle(x, y, radius),
    outward(
      brush,
      x - radius * 0.4,
      y - radius * 0.5,
      radius * 1.7,
      lighten(colour, 0.6),
      [0.45, colour],
      darken(colour, 0.8),
    ),
  );
  if (!ringed) return;
  apart(brush, () => {
    brush.translate(x, y);
    brush.rotate(-0.35);
    for (const [size, width, alpha] of [
      [1.7, 5, 0.75],
      [1.95, 2.4, 0.5],
    ] as const) {
      brush.beginPath();
      // Angles from 0 to half a turn are the lower side on a canvas, so just the front of the ring
      // is drawn and the top of the planet stays whole. The 0.12 left out at each end keeps the
      // tips from closing.
      brush.ellipse(0, 0, radius * size, radius * size * 0.26, 0, 0.12, Math.PI - 0.12);
      brush.strokeStyle = fade(lighten(colour, 0.6), alpha);
      brush.lineWidth = width;
      brush.stroke();
    }
  });
}

/**
 * Everything far away is painted before the clouds, and the vignette comes last so that it darkens
 * all layers alike.
 */
const sky = scene(brush => {
  brush.fillStyle = downward(brush, 0, HEIGHT, '#080b22', '#141b48', '#2c2a66', '#5a4a86', '#2a2c5a');
  brush.fillRect(0, 0, WIDTH, HEIGHT);
  nebula(brush, 71, ['#4a7ad0', '#9a5ac8', '#e08ab0', '#5ac0d8']);
  stars(brush, 73);
  planet(brush, 118, 360, 46, '#d0845a', true);
  planet(brush, 668, 470, 24, '#6ab0c8', false);
  curledCloud(brush, 640, 1020, 150, '#8a86d044', '#fff0c888');
  curledCloud(brush, 90, 900, 130, '#8a86d044', '#fff0c888');
  cloudSea(brush, 1290, HEIGHT, ['#8f8fd0', '#23244e'], '#ffe9c0', 79);
  vignette(brush, WIDTH, HEIGHT, '#050818', 0.6, 0.6);
});

// ---- islands

const JADE_HALL: HallColours = {
  tiles: '#3f8fa0',
  metal: '#f0d080',
  pillars: '#a8442f',
  walls: '#f4ead0',
  light: '#ffe9a0',
};

/**
 * The furnishings are drawn with 0, 0 at the middle of the island's ground and negative y upwards.
 * In a picture 330 wide with its foot at 190, a tree at -104, 8 stands at 61, 198.
 */
const floating = (
  width: number,
  height: number,
  foot: number,
  [grass, rock]: readonly [string, string],
  seed: number,
  furnish: (brush: Brush) => void,
): Picture => ({
  width,
  height,
  draw(brush) {
    apart(brush, () => {
      brush.translate(width / 2, foot);
      shape(
        brush,
        circle(0, -30, width * 0.48),
        outward(brush, 0, -30, width * 0.48, fade(lighten(grass, 0.5), 0.42), fade(grass, 0)),
      );
      // The depth is what remains below the foot less 12, so the rock ends inside the picture: 290
      // - 190 - 12 = 88.
      island(brush, width * 0.42, height - foot - 12, grass, rock, seed);
      furnish(brush);
    });
  },
});

/**
 * The measures follow from size: for 40 the picture is 80 square, the ground lies at 28 and the
 * rock goes 44 deeper, to 72. A larger rock therefore keeps its margins.
 */
const rock = (size: number, seed: number): Picture => ({
  width: 2 * size,
  height: 2 * size,
  draw(brush) {
    apart(brush, () => {
      brush.translate(size, size * 0.7);
      island(brush, size * 0.85, size * 1.1, '#7fa0b8', '#5a5a86', seed);
    });
  },
});

// ---- seals of office

const SEALS: Readonly<Record<number, { colour: string; signs: readonly GlyphName[] }>> = {
  1001: {
    colour: '#3f7fb0',
    signs: [
      'imperial-crown',
      'scroll-unfurled',
      'star-swirl',
      'lightning-storm',
      'water-drop',
      'flame',
      'winged-sword',
      'shield',
      'feather',
    ],
  },
  1002: {
    colour: '#3f8a4a',
    signs: [
      'crown',
      'fox',
      'tiger-head',
      'eagle-emblem',
      'wolf-howl',
      'fox-head',
      'wolf-head',
      'paw',
      'cave-entrance',
    ],
  },
  1003: {
    colour: '#a03a34',
    signs: [
      'horned-skull',
      'devil-mask',
      'blood',
      'spiked-halo',
      'bat-wing',
      'ghost',
      'sailboat',
      'prisoner',
      'broadsword',
    ],
  },
};

/**
 * The outline runs from 6 to 144 both ways around the middle at 75. The metal's gradient uses the
 * same limits, so a change of shape needs a change there.
 */
const SEAL =
  'M75 6 L100 22 H128 V50 L144 75 L128 100 V128 H100 L75 144 L50 128 H22 V100 L6 75 L22 50 V22 H50 Z';

const seal = (sign: GlyphName, colour: string, rank: number): Picture => ({
  width: 150,
  height: 150,
  draw(brush) {
    // Ranks 1 to 3 are gold and the rest a pale grey metal. The rank is the place in the list of
    // signs plus one, so the order in SEALS decides both the metal and the number in the picture's
    // name, such as post_1001_1_png.
    const metal = rank <= 3 ? ['#ffe9a8', '#c88a2c'] : ['#e8e4d4', '#8a8672'];
    shadowed(brush, '#000000aa', 7, 4, () =>
      shape(brush, SEAL, downward(brush, 6, 144, ...metal), '#2a1a0e', 4),
    );
    shape(
      brush,
      circle(75, 75, 49),
      outward(brush, 60, 55, 80, lighten(colour, 0.35), colour, darken(colour, 0.55)),
      '#2a1a0e',
      3,
    );
    shape(brush, circle(75, 75, 43), null, fade(metal[0] ?? '#ffffff', 0.8), 1.6);
    emblem(brush, sign, '#fff4d4', 75, 75, 62);
  },
});

// ---- the furnace of the pill

const furnace: Picture = {
  width: 320,
  height: 360,
  draw(brush) {
    shape(brush, circle(160, 190, 156), outward(brush, 160, 190, 156, '#ffc85a88', '#ff8a2a00'));
    // One gradient over the whole height serves legs, belly and lid, so that the light runs on
    // from part to part.
    const bronze = downward(brush, 90, 330, '#e8c070', '#a8702c', '#4a2c14');
    // The order hides the joints: the belly covers the tops of the legs, the rim covers the
    // belly's edge, and the lid and its knob follow.
    shadowed(brush, '#000000aa', 10, 6, () => {
      shape(brush, 'M84 296 L70 348 H100 L116 300 Z M236 296 L250 348 H220 L204 300 Z', bronze, '#2a170a', 4);
      shape(brush, 'M46 176 Q46 312 160 316 Q274 312 274 176 Z', bronze, '#2a170a', 5);
      shape(brush, 'M30 168 H290 V190 H30 Z', downward(brush, 168, 190, '#ffe0a0', '#a8702c'), '#2a170a', 4);
      shape(brush, 'M66 168 Q78 104 160 98 Q242 104 254 168 Z', bronze, '#2a170a', 5);
      shape(brush, 'M142 98 Q134 74 160 58 Q186 74 178 98 Z', '#e8a83c', '#2a170a', 4);
    });
    // The factor of -1 or 1 mirrors a single handle. It starts at x 30 or 290, the two ends of the
    // rim, and bends outwards and up.
    for (const side of [-1, 1])
      shape(brush, `M${160 + 130 * side} 180 q${34 * side} -26 ${20 * side} -64`, null, '#c88a3a', 12);
    // The fire is painted on the finished belly and glows over it, so it has to come before the
    // emblem that stands dark against it.
    glowing(brush, '#ff9a3a', 16, () =>
      shape(brush, circle(160, 244, 42), outward(brush, 160, 250, 46, '#fff4c0', '#ffb040', '#c8401c')),
    );
    emblem(brush, 'yin-yang', '#8a2f12', 160, 244, 54);
    shape(brush, 'M84 214 q14 -16 28 0 q14 16 0 0 M208 214 q14 -16 28 0', null, '#ffe9b0', 4);
  },
};

/** Above somebody's head. */
const sign = (name: GlyphName, colour: string): Picture => ({
  width: 56,
  height: 56,
  draw(brush) {
    shadowed(brush, '#000000aa', 5, 2, () => shape(brush, circle(28, 28, 24), '#1d120bdd', colour, 3));
    emblem(brush, name, lighten(colour, 0.4), 28, 28, 36);
  },
});

/** Somebody on the small map. */
const dot = (colour: string): Picture => ({
  width: 12,
  height: 12,
  // With half its outline the dot reaches 5.4 from the centre and so stays within the 12 points of
  // the picture.
  draw: brush => shape(brush, circle(6, 6, 4.6), colour, '#1d120b', 1.6),
});

/**
 * Names built from the lists are spread in among the fixed ones. A later entry with the same name
 * would replace an earlier one, so each group has its own prefix.
 */
export const pictures: Pictures = {
  bg_universe_png: sky,
  universe_1001_png: floating(330, 290, 190, ['#a8d0c8', '#5f7fa0'], 5, brush => {
    hall(brush, 12, { half: 62, storeys: 2 }, JADE_HALL);
    tree(brush, -104, 8, 1.1, '#f0b8c8');
    tree(brush, 104, 12, 1, '#f4d08a');
  }),
  universe_1002_png: floating(290, 250, 160, ['#5f9a54', '#4a5a48'], 9, brush => {
    pagoda(brush, 20, 6, 1.1, '#1f4a34', '#ffd98a', 4);
    for (const [x, y, size] of [
      [-84, 6, 1.3],
      [-54, 16, 1],
      [80, 10, 1.2],
    ] as const)
      tree(brush, x, y, size, '#5aa04a');
  }),
  universe_1003_png: floating(290, 260, 170, ['#7a3434', '#3a1c28'], 12, brush => {
    // The volcano is shrunk to 0.34 to fit an island 290 wide and stands 10 below its middle line.
    volcano(brush, 0, 10, 0.34, '#2f141c', '#ff7a34');
  }),
  universe_palace_png: floating(200, 190, 120, ['#6a5a7a', '#2f2440'], 15, brush =>
    pagoda(brush, 0, 8, 0.85, '#1a1024', '#c89aff', 4),
  ),
  universe_team_png: floating(190, 180, 112, ['#8fa07a', '#5a4a48'], 18, brush =>
    emblem(brush, 'rally-the-troops', '#ffe0a0', 0, -34, 92),
  ),
  universe_rock_1_png: rock(40, 21),
  universe_rock_2_png: rock(30, 24),
  universe_rock_3_png: rock(24, 28),
  universe_lamp_png: {
    width: 60,
    height: 60,
    draw: brush =>
      glowing(brush, '#ffcf7a', 14, () =>
        shape(brush, circle(30, 30, 9), outward(brush, 30, 30, 10, '#ffffff', '#ffc85a')),
      ),
  },
  universe_furnace_png: furnace,
  ...Object.fromEntries(
    Object.entries(SEALS).flatMap(([map, { colour, signs }]) =>
      signs.map((sign, i) => [`post_${map}_${i + 1}_png`, seal(sign, colour, i + 1)]),
    ),
  ),
  map_battle_png: sign('crossed-swords', '#e8a83c'),
  map_dead_png: sign('skull-crossed-bones', '#8a8a94'),
  map_frame_png: {
    width: 188,
    height: 188,
    draw(brush) {
      // The ring is a stroke without fill, so the map shows through. It reaches 93 from the centre
      // at 94, and the gold of 7 laid over it leaves a dark rim of 2.5 on either side.
      shadowed(brush, '#000000aa', 8, 3, () => shape(brush, circle(94, 94, 87), null, '#2a1a0e', 12));
      shape(brush, circle(94, 94, 87), null, '#d9a441', 7);
      shape(brush, circle(94, 94, 90), null, '#fbe7a8', 1.6);
    },
  },
  ...Object.fromEntries(
    Object.entries({
      own: '#ffe27a',
      safe: '#c8c8d0',
      red: '#ff5a44',
      other: '#6fe0a8',
      monster: '#c88aff',
    }).map(([kind, colour]): [string, Picture] => [`dot_map_${kind}_png`, dot(colour)]),
  ),
};
