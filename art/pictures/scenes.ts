/**
 * The paintings behind whole screens. They are 1700 points tall for the longest phones and stand centred, so a screen
 * of 1334 points shows them from 183 to 1517.
 */
import { Path2D } from '@napi-rs/canvas';
import { darken, fade, lighten, mix } from '../draw/colour.ts';
import {
  birds,
  cloudSea,
  curledCloud,
  HEIGHT,
  mist,
  moon,
  mountains,
  pagoda,
  pavilion,
  pine,
  scene,
  sky,
  vignette,
  WIDTH,
  water,
} from '../draw/landscape.ts';
import { apart, blurred, circle, downward, shape } from '../draw/paint.ts';
import { randomFrom, wavesFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

/** Night over the islands of the immortals: the first thing that a player sees. */
const login = scene(brush => {
  // The painting is built from back to front, and each layer hides the foot of the one before it.
  // Moving a call up or down therefore changes what covers what.
  sky(brush, WIDTH, HEIGHT, '#0b1c22', '#163a3d', '#3f7467', '#c9bd8a', '#c9bd8a');
  moon(brush, 500, 600, 104, '#f4dc9a');
  curledCloud(brush, 130, 420, 130, '#7fa69555', '#e8cf8e88');
  curledCloud(brush, 640, 640, 170, '#a9bd9a66', '#f0dca088');
  mountains(brush, {
    seed: 11,
    foot: 1010,
    height: 470,
    spread: 190,
    ink: '#5d8a7c',
    mist: '#c9c796',
    valley: 0.68,
  });
  birds(brush, 300, 560, 0.9, '#21443f');
  mist(brush, 930, '#e9dfb0', 0.5, 5);
  // The range gives back its outline as a function from x to height, so that things can be set on
  // the ridge.
  const near = mountains(brush, {
    seed: 27,
    foot: 1130,
    height: 430,
    spread: 150,
    ink: '#2f5c54',
    mist: '#b6bd8c',
    valley: 0.62,
  });
  // The pagoda stands 8 below the ridge line at its own x, so that no gap opens beneath it where
  // the ground slopes.
  pagoda(brush, 118, near(118) + 8, 1.25, '#16302f', '#ffd98a', 4);
  mist(brush, 1085, '#e4dcae', 0.55, 8);
  // The water starts at 1110, above the foot of the near range at 1130, and so covers its lower
  // end.
  water(brush, 1110, HEIGHT, ['#a9b188', '#16302f'], '#fff0bc', 520, 3);
  // A low range painted after the water stands in it like islands, and the pavilion is set on it
  // at a fixed height.
  mountains(brush, {
    seed: 44,
    foot: 1180,
    height: 150,
    spread: 240,
    ink: '#1d413c',
    mist: '#5c7c66',
    valley: 0.7,
  });
  pavilion(brush, 212, 1130, 1.2, '#10272a', '#ffd98a');
  mist(brush, 1190, '#d9d4a6', 0.35, 13);
  // Has to stay last, because it also darkens the borders of the whole painting.
  shore(brush, 62, 1.9, 40);
}, true);

/** The dark bank that the player looks from, with an old pine on it. */
function shore(brush: Brush, seed: number, size: number, pineX: number): void {
  // The foot lies at 1760, below the painting's end at 1700, so the bank runs out of the picture
  // without a visible base.
  const bank = mountains(brush, {
    seed,
    foot: 1760,
    height: 330,
    spread: 420,
    ink: '#0c1d1e',
    mist: '#0c1d1e',
    rough: 0.25,
    valley: 0.62,
  });
  // The pine is sunk 14 into the bank at its own x. It shares the bank's seed, so a new seed
  // changes both.
  pine(brush, pineX, bank(pineX) + 14, size, '#07120f', '#24503f', seed);
  vignette(brush, WIDTH, HEIGHT, '#071214', 0.75, 0.7);
}

/** Dawn over a sea of clouds: choosing a server. */
const dawn = scene(brush => {
  // The layers go from far to near here too, with mist between the ranges to part them.
  sky(brush, WIDTH, HEIGHT, '#1a3540', '#4a7a78', '#d8a878', '#f0d29a', '#d9bd8a');
  moon(brush, 240, 640, 82, '#ffd08a');
  curledCloud(brush, 590, 470, 150, '#f0cfa055', '#fff0c888');
  curledCloud(brush, 90, 820, 150, '#f0cfa055', '#fff0c888');
  mountains(brush, {
    seed: 71,
    foot: 1090,
    height: 420,
    spread: 170,
    ink: '#8a9a88',
    mist: '#f0d9a8',
    valley: 0.3,
  });
  birds(brush, 400, 700, 1, '#4a5a50');
  mist(brush, 1010, '#fff0cc', 0.7, 21);
  const near = mountains(brush, {
    seed: 83,
    foot: 1240,
    height: 420,
    spread: 180,
    ink: '#4d6f66',
    mist: '#ead3a0',
    valley: 0.32,
  });
  pagoda(brush, 610, near(610) + 8, 1.35, '#203f3c', '#ffe0a0', 3);
  mist(brush, 1190, '#fff0cc', 0.75, 22);
  mountains(brush, {
    seed: 97,
    foot: 1430,
    height: 300,
    spread: 260,
    ink: '#28504a',
    mist: '#d9c796',
    rough: 0.5,
    valley: 0.4,
  });
  // The clouds begin at 1400, a little above the foot of the last range at 1430, and hide it.
  cloudSea(brush, 1400, HEIGHT, ['#f0dcae', '#7a8468'], '#fffbe8', 25);
  // Same bank as on the login painting but with another seed, and with the pine on the right at
  // 700 instead of the left at 40.
  shore(brush, 105, 1.7, 700);
}, true);

/** A violet night with falling stars: making a role. */
const create = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#120f24', '#2b2650', '#5a4a7c', '#b08a9c', '#6a5a7a');
  // Stars follow the sky and precede the moon, whose disc then covers the ones behind it. They
  // keep to the top 900.
  stars(brush, 120, 900, 7);
  moon(brush, 375, 560, 190, '#f6e2c4');
  curledCloud(brush, 110, 720, 160, '#8a78a855', '#f0d9c077');
  curledCloud(brush, 650, 600, 150, '#8a78a855', '#f0d9c077');
  mountains(brush, {
    seed: 131,
    foot: 1110,
    height: 430,
    spread: 170,
    ink: '#5a5484',
    mist: '#c0a0a8',
    valley: 0.5,
  });
  mist(brush, 1040, '#f0d0c4', 0.5, 31);
  mountains(brush, {
    seed: 149,
    foot: 1270,
    height: 380,
    spread: 160,
    ink: '#352f5c',
    mist: '#94809a',
    valley: 0.5,
  });
  mist(brush, 1220, '#e8c8c4', 0.5, 33);
  cloudSea(brush, 1250, HEIGHT, ['#c8a4b4', '#3a2f5a'], '#ffe8dc', 35);
  // The terrace lies on the clouds, so it must follow them; the thin mist after it softens its
  // lower rim.
  terrace(brush, 1230, '#2a2346', '#d9b884');
  mist(brush, 1360, '#e0bcc0', 0.35, 36);
  vignette(brush, WIDTH, HEIGHT, '#0a0818', 0.7, 0.75);
}, true);

function stars(brush: Brush, count: number, depth: number, seed: number): void {
  // A seeded source gives the same stars at each drawing. Each star takes four numbers in a fixed
  // order: strength, x, y, size. One more call in between would move all the stars that follow.
  const random = randomFrom(seed);
  for (let star = 0; star < count; star++) {
    brush.fillStyle = fade('#fff4d8', 0.25 + random() * 0.6);
    brush.beginPath();
    // The third power keeps most stars small: a draw of 0.5 gives a radius of 0.925, while the
    // largest come near 3.2. The end angle of 7 is a little more than a full turn, so the circle
    // closes.
    brush.arc(random() * WIDTH, random() * depth, 0.6 + random() ** 3 * 2.6, 0, 7);
    brush.fill();
  }
}

/** A round stone floor for a figure to stand on. */
function terrace(brush: Brush, y: number, stone: string, edge: string): void {
  // The steps are painted from the lowest up, each smaller, higher and lighter than the last, so
  // that what stays visible of the lower ones looks like the side of the stone.
  for (const [drop, half, high, colour] of [
    [44, 345, 92, darken(stone, 0.35)],
    [22, 330, 88, stone],
    [0, 300, 78, lighten(stone, 0.16)],
  ] as const) {
    const disc = new Path2D();
    disc.ellipse(375, y + drop, half, high, 0, 0, 7);
    shape(brush, disc, colour, fade(edge, 0.75), 3);
  }
  // The factor 0.26 is the flatness of the top step, 78 / 300, which makes the inlaid rings lie in
  // the same plane. The ring of 150 is 39 high.
  for (const half of [232, 150]) {
    const inlay = new Path2D();
    inlay.ellipse(375, y, half, half * 0.26, 0, 0, 7);
    shape(brush, inlay, null, fade(edge, 0.4), 2.4);
  }
}

/** The road through the gate in the morning: waiting for the game. */
const loading = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#0e2327', '#24504f', '#7fa58f', '#e3d3a0', '#a9b58c');
  moon(brush, 375, 520, 120, '#f8e6b0');
  curledCloud(brush, 140, 600, 170, '#a8c4aa55', '#f4e4b488');
  curledCloud(brush, 640, 480, 130, '#a8c4aa55', '#f4e4b488');
  mountains(brush, {
    seed: 211,
    foot: 1030,
    height: 480,
    spread: 160,
    ink: '#64917f',
    mist: '#dcd4a2',
    valley: 0.5,
  });
  birds(brush, 180, 440, 0.9, '#2a5049');
  mist(brush, 950, '#f4e8bc', 0.6, 41);
  mountains(brush, {
    seed: 223,
    foot: 1180,
    height: 400,
    spread: 150,
    ink: '#346a5e',
    mist: '#c4c494',
    valley: 0.5,
  });
  // The pagoda stands at a fixed height in the middle of the road, not on a ridge, and the clouds
  // that start 30 below its foot are painted after it.
  pagoda(brush, 375, 1030, 1.9, '#1a3a38', '#ffdf9a', 4);
  cloudSea(brush, 1060, HEIGHT, ['#dcd6a8', '#24463f'], '#fffbe0', 43);
  vignette(brush, WIDTH, HEIGHT, '#071214', 0.7, 0.8);
}, true);

/** Grounds of the battles: far mountains above, an open place for two sides below. */
interface Field {
  /**
   * Handed to sky in this order, from the top downwards.
   */
  sky: string[];
  far: string;
  near: string;
  mist: string;
  /**
   * The colour at the horizon first, then the one nearest to the viewer.
   */
  ground: [string, string];
  /**
   * Grass uses it mixed with the ground, and flowers use a much lighter shade of it.
   */
  blade: string;
  light: string;
  /**
   * The ranges, mists and waves add small numbers to it, so one seed fixes the whole place.
   */
  seed: number;
}

/** The ground begins at `horizon`. */
const field = (
  { sky: colours, far, near, mist: haze, ground, blade, light, seed }: Field,
  horizon: number,
): Picture =>
  scene(brush => {
    // The sky is stretched over twice the horizon, which puts its middle on the line where the
    // ground begins: 1720 for a horizon of 860, 1140 for one of 570. The meadow later covers the
    // lower half.
    sky(brush, WIDTH, 2 * horizon, ...colours);
    // The heights in the sky are shares of the horizon, so the moon moves along with it: at about
    // 421 on the road and 279 in an arena.
    moon(brush, 560, horizon * 0.49, 76, light);
    curledCloud(brush, 150, horizon * 0.47, 130, fade(haze, 0.3), fade(light, 0.5));
    mountains(brush, {
      seed,
      foot: horizon - 30,
      height: 400,
      spread: 180,
      ink: far,
      mist: haze,
      valley: 0.6,
    });
    mist(brush, horizon - 100, haze, 0.55, seed + 5);
    // The foot lies 40 below the horizon, where the meadow covers it, so no strip of sky can show
    // between hills and ground.
    const ridge = mountains(brush, {
      seed: seed + 9,
      foot: horizon + 40,
      height: 300,
      spread: 150,
      ink: near,
      mist: haze,
      valley: 0.55,
    });
    pagoda(brush, 90, ridge(90) + 6, 0.95, darken(near, 0.45), '#ffdf9a', 3);
    mist(brush, horizon - 10, haze, 0.5, seed + 6);
    // Comes after the ridge and the pagoda, because its first wave has to overlap their lower
    // parts.
    meadow(brush, horizon, ground, blade, seed);
    vignette(brush, WIDTH, HEIGHT, '#071214', 0.7, 0.6);
  });

/** Heroes on their way look far into the country; those who fight need room. */
const ROAD = 860;
/**
 * The ground starts 290 higher than on the road. On a screen of 1334 points, which begins at 183,
 * that is 387 below the top.
 */
const ARENA = 570;

/** A boulder with a lit back and a shadow on the ground. */
function boulder(brush: Brush, x: number, y: number, size: number, colour: string): void {
  apart(brush, () => {
    // Shifting before scaling keeps x and y in points of the painting; the other way round they
    // would be multiplied by the size.
    brush.translate(x, y);
    brush.scale(size, size);
    shape(brush, 'M-30 4 Q0 12 44 4 Q10 -4 -30 4 Z', '#00000033');
    // The whole stone is laid down in the dark tone first, and the lit top and the front face then
    // cover parts of it. What is left dark reads as the shaded sides.
    shape(brush, 'M-26 3 L-20 -16 L-4 -25 L14 -19 L25 3 Q0 8 -26 3 Z', darken(colour, 0.3));
    shape(brush, 'M-20 -16 L-4 -25 L14 -19 L4 -9 L-12 -6 Z', lighten(colour, 0.18));
    shape(brush, 'M-12 -6 L4 -9 L8 5 L-8 6 Z', darken(colour, 0.1));
  });
}

/** Open ground that comes nearer in waves, with grass and flowers on the rims. */
function meadow(brush: Brush, top: number, [far, near]: [string, string], blade: string, seed: number): void {
  // One source feeds flowers and grass over all the rims, so changing a count shifts everything
  // drawn after it.
  const random = randomFrom(seed);
  const rims = 5;
  for (let rim = 0; rim < rims; rim++) {
    // Runs from 0 at the horizon to 1 at the nearest rim, in steps of 0.25, and drives spacing,
    // colour and size alike.
    const depth = rim / (rims - 1);
    // The power crowds the rims near the horizon and spreads them in front. With the top at 570
    // and a height of 1700 they lie at about 570, 687, 878 and so on down to 1384.
    const y = top + (HEIGHT - top) * depth ** 1.4 * 0.72;
    const wave = wavesFrom(seed + rim);
    // The one outline of this rim: the slope, the boulder, the flowers and the grass all take
    // their height from it, so they stay on the ground together. Nearer waves are both longer and
    // higher.
    const edge = (x: number) => y - wave(x / (170 + depth * 160)) * (26 + depth * 34);
    const body = mix(far, near, depth);
    const slope = new Path2D();
    slope.moveTo(0, HEIGHT);
    // The outline is sampled every 6 points, fine enough for waves this long to look smooth. The
    // path starts and ends at the bottom, so each slope also covers the lower parts of those
    // behind it.
    for (let x = 0; x <= WIDTH; x += 6) slope.lineTo(x, edge(x));
    slope.lineTo(WIDTH, HEIGHT);
    shape(brush, slope, downward(brush, y - 40, y + 240, lighten(body, 0.13), body));
    // The furthest rim stays bare. Boulders then change sides: 688 and 664 on the odd rims, 56 and
    // 72 on the even ones, growing from 0.825 to 1.5.
    if (rim > 0)
      boulder(
        brush,
        rim % 2 ? 700 - rim * 12 : 40 + rim * 8,
        edge(60) + 30,
        0.6 + depth * 0.9,
        mix(body, '#aab4a8', 0.4),
      );
    // Flowers and grass are painted within the loop, so the next slope hides whatever hangs below
    // its edge.
    for (let flower = 0; flower < 16; flower++) {
      const x = random() * WIDTH;
      shape(brush, circle(x, edge(x) + 6 + random() * 40, 1 + depth * 1.6), fade(lighten(blade, 0.45), 0.75));
    }
    brush.lineCap = 'round';
    for (let tuft = 0; tuft < 34; tuft++) {
      const x = random() * WIDTH;
      // A tuft is between 5 and 14 high before the depth counts; that factor runs from 0.6 at the
      // horizon to 1.6 in front.
      const size = (5 + random() * 9) * (0.6 + depth);
      // Three blades share one root and lean left, almost upright and right, each with a shade of
      // its own.
      for (const lean of [-0.5, -0.1, 0.4]) {
        brush.strokeStyle = fade(mix(blade, body, random() * 0.5), 0.7);
        brush.lineWidth = 1 + depth * 1.6;
        brush.beginPath();
        brush.moveTo(x, edge(x) + 3);
        // The middle point has only 0.3 of the lean, so a blade rises steeply first and bends
        // towards its tip.
        brush.quadraticCurveTo(x + lean * size * 0.3, edge(x) - size * 0.6, x + lean * size, edge(x) - size);
        brush.stroke();
      }
    }
  }
  // Light lies on the place where the two sides meet.
  blurred(brush, 60, soft => {
    // Painted after all the rims, or the slopes would cover it. Its middle is 260 below the start
    // of the ground, at 830 in an arena.
    soft.fillStyle = fade(lighten(far, 0.5), 0.2);
    soft.beginPath();
    soft.ellipse(WIDTH / 2, top + 260, 290, 120, 0, 0, 7);
    soft.fill();
  });
}

/** By the kind of the player's figure and the variant of the place. */
const fields: Record<string, Field> = {
  '1_1': {
    sky: ['#16302f', '#3f6b62', '#d9c58f', '#8fa07a'],
    far: '#5c8677',
    near: '#2c554d',
    mist: '#cfcf9c',
    ground: ['#6f8d62', '#1d3a33'],
    blade: '#a9bd74',
    light: '#f4d58a',
    seed: 301,
  },
  '1_2': {
    sky: ['#2a1a24', '#7a3a34', '#e0905a', '#b8744e'],
    far: '#9a6258',
    near: '#5c3436',
    mist: '#eeb98a',
    ground: ['#a0704a', '#38221f'],
    blade: '#e0b070',
    light: '#ffd9a0',
    seed: 331,
  },
  '2_1': {
    sky: ['#12203c', '#3a5f8c', '#b4d0dc', '#a8bcc8'],
    far: '#7897b0',
    near: '#3f5f7c',
    mist: '#e4f0f4',
    ground: ['#c4d6e0', '#46607a'],
    blade: '#f2fafc',
    light: '#f4f8ff',
    seed: 367,
  },
  '2_2': {
    sky: ['#150f26', '#3c2a5c', '#8a4a80', '#5c3a64'],
    far: '#5c4480',
    near: '#33254f',
    mist: '#b884b0',
    ground: ['#5f4a74', '#1c1530'],
    blade: '#b88ad0',
    light: '#f4c4dc',
    seed: 389,
  },
};

/** Grounds of battles that are fought in one place only. */
const arenas: Record<string, Field> = {
  heaven: {
    sky: ['#2a5a80', '#7fb4cc', '#fff0cc', '#e8e4c4'],
    far: '#a4c4c8',
    near: '#6f9cac',
    mist: '#fffaec',
    ground: ['#dcd8b4', '#7f9c94'],
    blade: '#fffbe0',
    light: '#fff4c4',
    seed: 419,
  },
  palace: {
    sky: ['#0e0a12', '#3a1420', '#8a2a2a', '#4a1a20'],
    far: '#5a2a34',
    near: '#30141c',
    mist: '#b85a48',
    ground: ['#5a3434', '#180c10'],
    blade: '#c86a4a',
    light: '#ff9a70',
    seed: 433,
  },
  beast: {
    sky: ['#0c1c14', '#24503a', '#9aa85a', '#6a7a44'],
    far: '#4f7a54',
    near: '#234a34',
    mist: '#c4c87a',
    ground: ['#5a7a3c', '#142c1c'],
    blade: '#b4d05a',
    light: '#f0e88a',
    seed: 449,
  },
  chaos: {
    sky: ['#0a1020', '#1c3a5c', '#5a8a9a', '#3a5a6a'],
    far: '#3f6a80',
    near: '#1f3a50',
    mist: '#8ac0c4',
    ground: ['#44707a', '#0e1c2a'],
    blade: '#7fd8d0',
    light: '#b4f0f0',
    seed: 463,
  },
};

/** The player's home among the clouds. */
const home = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#1c3f4a', '#5f9a94', '#f0deb0', '#c8cfa0');
  moon(brush, 600, 360, 70, '#ffe8b0');
  curledCloud(brush, 160, 380, 160, '#d4e4cc66', '#fff4d0aa');
  curledCloud(brush, 560, 560, 120, '#d4e4cc66', '#fff4d0aa');
  mountains(brush, {
    seed: 411,
    foot: 980,
    height: 430,
    spread: 170,
    ink: '#6f9f90',
    mist: '#eae2b4',
    valley: 0.45,
  });
  mist(brush, 900, '#fff4d0', 0.6, 61);
  // Both buildings stand on this one outline, so a new seed moves them up or down with the ridge.
  const near = mountains(brush, {
    seed: 433,
    foot: 1090,
    height: 340,
    spread: 190,
    ink: '#3f7a6a',
    mist: '#d4d6a4',
    valley: 0.5,
  });
  pagoda(brush, 640, near(640) + 8, 1.3, '#1f4640', '#ffe0a0', 4);
  pavilion(brush, 130, near(130) + 6, 1, '#1f4640', '#ffe0a0');
  mist(brush, 1040, '#fff4d0', 0.5, 62);
  // The meadow begins at 1050, above the foot of the near range at 1090, and so has to follow the
  // range and what stands on it.
  meadow(brush, 1050, ['#8fb078', '#2a5546'], '#d0dc94', 451);
  vignette(brush, WIDTH, HEIGHT, '#071a1a', 0.55, 0.6);
});

/** Quiet hills at dusk behind lists and pages that need no scene of their own. */
const quiet = scene(brush => {
  // The tones lie close together and the ranges carry no buildings, which leaves text and lists in
  // front easy to read. The feet at 900, 1180 and 1560 spread the ranges over the height.
  sky(brush, WIDTH, HEIGHT, '#0c1a1c', '#1a3a39', '#2f5a52', '#1d3b38');
  moon(brush, 590, 330, 66, '#c8c08c');
  mountains(brush, {
    seed: 511,
    foot: 900,
    height: 420,
    spread: 190,
    ink: '#2c564e',
    mist: '#3f6a5c',
    valley: 0.6,
  });
  mist(brush, 840, '#7fa088', 0.25, 71);
  mountains(brush, {
    seed: 523,
    foot: 1180,
    height: 420,
    spread: 200,
    ink: '#1d413c',
    mist: '#2f564c',
    valley: 0.4,
  });
  mist(brush, 1120, '#6f9480', 0.22, 72);
  mountains(brush, {
    seed: 541,
    foot: 1560,
    height: 420,
    spread: 260,
    ink: '#122b2a',
    mist: '#1a3935',
    valley: 0.6,
  });
  vignette(brush, WIDTH, HEIGHT, '#071214', 0.6, 0.75);
});

/** Ink on old paper: the map of the campaign. */
const campaign = (paper: readonly [string, string], ink: string) =>
  scene(brush => {
    // The second paper colour marks top and bottom and the first fills the middle, so the sheet
    // looks darker towards its ends.
    sky(brush, WIDTH, HEIGHT, paper[1], paper[0], paper[0], paper[1]);
    moon(brush, 560, 330, 62, '#e8a868');
    for (let range = 0; range < 6; range++) {
      const depth = range / 5;
      // The six feet lie 215 apart, from 640 to 1715. The last is below the painting's end, so no
      // bare paper is left under it.
      const foot = 640 + range * 215;
      // The share of paper falls from 0.6 for the furthest range to 0.25 for the nearest, which
      // makes the ink stronger towards the viewer.
      const body = mix(mix(ink, paper[0], 0.6), mix(ink, paper[0], 0.25), depth);
      const crest = mountains(brush, {
        seed: 700 + range * 17,
        foot,
        height: 300,
        spread: 170 + range * 8,
        ink: body,
        mist: paper[0],
        valley: range % 2 ? 0.66 : 0.34,
      });
      // Buildings change sides with each range, as the valley does: it is at 0.66 when they stand
      // at 150, and at 0.34 when they stand at 610.
      const x = range % 2 ? 150 : 610;
      // Ranges 1 and 4 carry a pavilion and ranges 0 and 3 a pagoda; 2 and 5 stay empty.
      if (range % 3 === 1) pavilion(brush, x, crest(x) + 6, 0.8, darken(body, 0.35), '#ffe0a0');
      if (range % 3 === 0) pagoda(brush, x, crest(x) + 6, 0.75, darken(body, 0.35), '#ffe0a0', 3);
      // The mist comes after the building and before the next range, so it veils the foot of this
      // one only.
      mist(brush, foot - 40, lighten(paper[0], 0.3), 0.75, 720 + range);
    }
    vignette(brush, WIDTH, HEIGHT, darken(paper[1], 0.6), 0.5, 0.5);
  });

/**
 * The four places in fields are painted twice, with the low horizon as bg_battle and the high one
 * as bg_arena, while those in arenas exist only as bg_arena. A new place in either list gets its
 * pictures without further changes.
 */
export const pictures: Pictures = {
  bg_login_png: login,
  bg_server_png: dawn,
  bg_create_png: create,
  bg_loading_png: loading,
  ...Object.fromEntries(
    Object.entries(fields).map(([place, look]) => [`bg_battle_${place}_png`, field(look, ROAD)]),
  ),
  ...Object.fromEntries(
    Object.entries({ ...fields, ...arenas }).map(([place, look]) => [
      `bg_arena_${place}_png`,
      field(look, ARENA),
    ]),
  ),
  img_guanqia_bg_png: campaign(['#f0e0ba', '#d9bf8a'], '#2f4a44'),
  img_guanqia_bg_alt_png: campaign(['#dfe4d8', '#b4c0b4'], '#33424c'),
  bg_home_png: home,
  bg_quiet_png: quiet,
};
