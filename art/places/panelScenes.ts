/**
 * Scenes inside of panels, behind figures and light letters. Panels grow with tall phones: the lower 560 points are
 * always seen, and the ground lies at the foot.
 */
import { darken, fade, lighten } from '../draw/colour.ts';
import { hall } from '../draw/halls.ts';
import { beams, cloudSea, mist, moon, mountains, sky } from '../draw/landscape.ts';
import { across, apart, circle, downward, outward, rounded, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { lantern } from './scenery/landmarks.ts';

const WIDTH = 720;
const MIDDLE = WIDTH / 2;
/**
 * Scenes made with `tall` count from 0 at the top of the place to 900 at its foot, and from -200
 * to 0 in the strip above it.
 */
const TALL = 900;
/** What the longest phones see above that. */
const MORE = 200;
const LINE = '#1a100c';

/**
 * Gives each panel the same width and the mark `painting`; the height is left to the caller.
 */
const panel = (height: number, draw: Picture['draw']): Picture => ({
  width: WIDTH,
  height,
  painting: true,
  draw,
});

/** A place of `TALL` points; `above` is the colour of what lies over it. */
const tall = (above: string, draw: Picture['draw']): Picture =>
  panel(TALL + MORE, brush => {
    // The strip reaches 2 points below the place's upper edge, so that no gap can show there. It
    // comes before the scene, which may then paint over it with stars, cords or rock. The three
    // callers pass the colour with which their own background ends at the top, so the two run into
    // one another.
    shape(brush, `M0 0 H${WIDTH} V${MORE + 2} H0 Z`, above);
    brush.translate(0, MORE);
    draw(brush);
  });

/**
 * Moving comes before scaling: `x` and `y` are points of the scene, while whatever `paint` draws
 * is measured around that place and multiplied by `size`.
 */
const at = (brush: Brush, x: number, y: number, size: number, paint: () => void) =>
  apart(brush, () => {
    brush.translate(x, y);
    brush.scale(size, size);
    paint();
  });

/**
 * Heights run from -200 to `height`, so the stars also fill the strip above the place. This has to
 * follow the sky, which would cover them.
 */
function stars(brush: Brush, height: number, seed: number): void {
  const random = randomFrom(seed);
  for (let star = 0; star < 110; star++)
    shape(
      brush,
      circle(random() * WIDTH, random() * (height + MORE) - MORE, 0.7 + random() * 1.5),
      '#fff4d0aa',
    );
}

/** Boards and a carpet that comes towards the viewer. */
function floor(brush: Brush, top: number, wood: string, carpet: string): void {
  shape(
    brush,
    `M0 ${top} H${WIDTH} V${TALL} H0 Z`,
    downward(brush, top, TALL, lighten(wood, 0.16), darken(wood, 0.45)),
  );
  // Nineteen joints fan out from 44 apart at the back to 92 at the front. The outermost start at
  // 360 ± 396, beyond both borders, so the boards leave no bare corner.
  for (let board = -9; board <= 9; board++) {
    const line = `M${MIDDLE + board * 44} ${top} L${MIDDLE + board * 92} ${TALL}`;
    shape(brush, line, null, fade(LINE, 0.4), 2);
  }
  // The carpet widens from 300 at the back to 560 at the front. It covers the joints of the boards
  // beneath, and the golden line at the back is laid over both.
  const path = `M${MIDDLE - 150} ${top} H${MIDDLE + 150} L${MIDDLE + 280} ${TALL} H${MIDDLE - 280} Z`;
  shape(brush, path, downward(brush, top, TALL, carpet, darken(carpet, 0.35)), '#d8a54a', 4);
  shape(brush, `M0 ${top} H${WIDTH}`, null, '#d8a54a', 4);
}

/** A street on the night of the fair: here heroes are met. */
const fair = tall('#160f2c', brush => {
  // Painted from the sky towards the viewer. The houses stand on 778 and the floor begins at 776,
  // so the floor, coming last, covers their lowest edge.
  sky(brush, WIDTH, TALL, '#160f2c', '#2c1a48', '#6a3058', '#c8684a');
  stars(brush, 560, 5);
  moon(brush, MIDDLE, 500, 92, '#ffe6b0');
  mountains(brush, {
    seed: 12,
    foot: 760,
    height: 190,
    spread: 180,
    ink: '#4a2c54',
    mist: '#d8785a',
    width: WIDTH,
  });
  const houses = {
    tiles: '#3a3458',
    metal: '#d8a54a',
    pillars: '#8a3428',
    walls: '#5a2628',
    light: '#ffd07a',
  };
  // Each pair mirrors around 360: 86 with 634, 222 with 498. The lower houses come second and lie
  // over the taller ones where they meet.
  for (const [x, size, storeys, half] of [
    [86, 1.5, 3, 76],
    [634, 1.5, 3, 76],
    [222, 1, 2, 56],
    [498, 1, 2, 56],
  ] as const)
    at(brush, x, 778, size, () => hall(brush, 0, { half, storeys }, houses));
  for (const [left, sag] of [
    [0, 400],
    [360, 400],
  ] as const) {
    shape(brush, `M${left} ${sag} Q${left + 180} ${sag + 90} ${left + 360} ${sag}`, null, '#3a1a20', 3);
    for (const share of [0.2, 0.5, 0.8]) {
      // This is the height of the cord itself at that share: a curve whose control point lies 90
      // lower sinks by 2 * 90 * share * (1 - share). At 0.2 that is 28.8, in the middle 45. The 90
      // in the path and the 180 here must change together.
      const drop = sag + 180 * share * (1 - share);
      lantern(brush, left + 360 * share, drop + 44, 0.62, '#e0503c', '#f0c060');
    }
  }
  floor(brush, 776, '#6a3c2a', '#9a2c30');
});

/** A snowed-in pass by night, where the beast of the new year comes down. */
const pass = tall('#0e1830', brush => {
  sky(brush, WIDTH, TALL, '#0e1830', '#20365a', '#5a5a80', '#e08a5a');
  stars(brush, 600, 9);
  moon(brush, 470, 490, 84, '#ffd8a0');
  const far = { seed: 41, foot: 770, height: 300, spread: 210, ink: '#3c4c74', mist: '#c8a0a0' };
  mountains(brush, { ...far, width: WIDTH, valley: 0.62, rough: 0.9 });
  mist(brush, 720, '#e8d0d0', 0.6, 42, WIDTH);
  // One rock serves for both walls. At the right border a scale of -1 turns it over, so its points
  // count inwards from either side. It begins at -10 to keep its outer line outside the picture.
  for (const [x, side] of [
    [0, 1],
    [WIDTH, -1],
  ] as const)
    at(brush, x, 790, 1, () => {
      brush.scale(side, 1);
      const rock = 'M-10 40 V-420 Q60 -400 70 -330 L110 -250 L96 -180 L150 -90 L190 40 Z';
      shape(brush, rock, across(brush, 0, 190, '#141c34', '#2c3c60', '#4a5c84'), LINE, 3);
      shape(brush, 'M-10 -420 Q60 -400 70 -330 L110 -250 L84 -262 L60 -300 L30 -290 L-10 -330 Z', '#dfe8f4');
      shape(brush, 'M96 -180 L150 -90 L124 -104 L104 -92 L84 -120 Z', '#c8d4e8');
      lantern(brush, 118, -272, 0.7, '#e0503c', '#f0c060');
    });
  // Follows the rocks, whose feet reach down to 830, and buries them.
  const snow = `M0 790 Q150 752 330 778 Q520 806 ${WIDTH} 764 V${TALL} H0 Z`;
  shape(brush, snow, downward(brush, 750, TALL, '#b8c8e0', '#4a5c88'));
  // Place and size are drawn before `at` runs its painting, turn and colour inside it. Reordering
  // these calls would scatter the shreds differently.
  const random = randomFrom(3);
  // Shreds of fire crackers.
  for (let shred = 0; shred < 70; shred++)
    at(brush, 40 + random() * 640, 800 + random() * 90, 0.6 + random() * 0.7, () => {
      brush.rotate(random() * 6);
      shape(brush, rounded(-6, -2.5, 12, 5, 1.5), random() < 0.75 ? '#d0382e' : '#f0b84a');
    });
});

/** The hall in which names are read out: behind the first three of a board. */
const honour = panel(460, brush => {
  sky(brush, WIDTH, 460, '#0f2628', '#1a3c3c', '#2c5a50');
  beams(brush, MIDDLE, -40, 460, '#ffe6a0', { strength: 0.4, count: 16 });
  const glow = outward(brush, MIDDLE, 210, 250, '#ffe09a66', '#ffe09a00');
  shape(brush, circle(MIDDLE, 210, 250), glow);
  for (const x of [10, 238, 482, 710]) {
    // The outer columns are 44 wide and partly cut by the border, the inner ones 26. Their inner
    // edges fall on 32, 225, 495 and 688, which are the very numbers between which the cloths
    // hang; other widths need other cloths.
    const wide = x < 20 || x > 700 ? 44 : 26;
    const column = `M${x - wide / 2} 0 h${wide} V400 h${-wide} Z`;
    shape(brush, column, across(brush, x - wide / 2, x + wide / 2, '#3c1614', '#7a2c24', '#3c1614'), LINE, 2);
    shape(brush, `M${x - wide * 0.7} 376 h${wide * 1.4} v22 h${-wide * 1.4} Z`, '#a8803c', LINE, 2);
  }
  for (const [from, to] of [
    [32, 225],
    [495, 688],
  ] as const) {
    const half = (to - from) / 2;
    // After the upper edge the path runs back from right to left in two swags, which meet in the
    // middle at 40.
    const cloth = `M${from} 0 H${to} V34 Q${to - half * 0.5} 92 ${from + half} 40 Q${from + half * 0.5} 92 ${from} 34 Z`;
    shape(brush, cloth, downward(brush, 0, 80, '#5a1c20', '#a83a34'), '#d8a54a', 3);
  }
  cloudSea(brush, 356, 470, ['#5a8a7a', '#1c3c3a'], '#e8d8a0', 8, WIDTH);
  // A dark veil over the finished hall, thinnest around the middle and heaviest at the foot. It
  // has to stay last to dim columns and clouds alike.
  shape(brush, `M0 0 H${WIDTH} V460 H0 Z`, downward(brush, 0, 460, '#0a1a1c33', '#0a1a1c22', '#0a1a1c99'));
});

/** A deep cave with heaps of coins at both sides: here wheels turn. */
const treasury = tall('#24140f', brush => {
  const light = outward(brush, MIDDLE, 660, 640, '#f0b050', [0.35, '#a8622a'], [0.75, '#4a2a1c'], '#24140f');
  shape(brush, `M0 0 H${WIDTH} V${TALL} H0 Z`, light);
  beams(brush, MIDDLE, 560, 620, '#ffe9a0', { strength: 0.4, count: 18 });
  // The left wall is turned over to make the right one. At the top each reaches 364 inwards, 4
  // past the middle, so the two close into a roof.
  for (const side of [1, -1])
    at(brush, side > 0 ? 0 : WIDTH, 0, 1, () => {
      brush.scale(side, 1);
      const rock =
        'M0 -210 H364 V-60 L322 -20 L292 44 L300 92 L232 118 L204 196 L214 262 L168 318 L182 400 L150 470 L156 530 L122 560 L110 640 L66 690 L74 770 L30 820 L0 840 Z';
      shape(brush, rock, across(brush, 0, 300, '#1a0f0c', '#3a2218', '#6a4228'), LINE, 3);
      const cracks =
        'M250 -200 L226 -90 L240 -30 L212 70 L170 120 M90 -200 L130 -60 L110 30 L130 130 L96 220 L120 300 M40 60 L70 240 L50 380 M110 380 L84 470 L96 560 M40 440 L70 530 L50 620';
      shape(brush, cracks, null, '#1a0f0c88', 4);
    });
  for (const [x, y, size] of [
    [MIDDLE, 40, 0.9],
    [262, 190, 0.8],
    [458, 190, 0.8],
    [196, 330, 0.6],
    [524, 330, 0.6],
  ] as const) {
    // Cords start at the very top of the strip above the place, so that even the longest panel
    // shows no loose end.
    shape(brush, `M${x} ${-MORE} V${y - 40 * size}`, null, LINE, 3);
    lantern(brush, x, y, size, '#e0503c', '#f0c060');
  }
  const random = randomFrom(17);
  const coins = Array.from({ length: 620 }, () => {
    const x = random() * WIDTH;
    // The heap is low in the middle and climbs to the sides: 30 at 360, about 73 at 180, and 160
    // at the border. The exponent keeps the middle flat for longer than a straight slope would.
    const height = 30 + 130 * Math.abs(x / MIDDLE - 1) ** 1.6;
    // Sorting from top to bottom lets the nearer coins cover those behind them. The places use up
    // their random numbers first; the colours follow later in sorted order.
    return [x, TALL + 10 - random() * height] as const;
  }).sort(([, one], [, other]) => one - other);
  for (const [x, y] of coins)
    at(brush, x, y, 1, () => {
      // Flattens the coin and its square hole together, from a height of 24 to 13.2, as if seen
      // from the side.
      brush.scale(1, 0.55);
      shape(brush, circle(0, 0, 12), random() < 0.5 ? '#f7cf5a' : '#e0a030', '#7a4a10', 2);
      shape(brush, 'M-4 -4 H4 V4 H-4 Z', '#9a6414');
    });
});

/** A rock in the sky, dug open where the chest stands. */
const digGround: Picture = {
  width: 460,
  height: 190,
  // The grass is wider than the rock and painted over its upper edge and cracks. The pit comes
  // next, and the clods are last because they lie on its rim.
  draw(brush) {
    const rock =
      'M16 52 Q60 26 140 34 H320 Q410 26 444 52 L420 92 L372 104 L340 142 L268 150 L226 184 L180 148 L118 140 L92 104 L40 90 Z';
    shape(brush, rock, downward(brush, 30, 184, '#8a7058', '#4a3c3a'), LINE, 3);
    shape(
      brush,
      'M70 76 L96 100 M150 80 L170 130 M250 76 L236 150 M330 80 L316 128 M392 70 L380 96',
      null,
      '#2c201c88',
      4,
    );
    const grass =
      'M8 50 Q30 22 96 24 Q160 8 230 16 Q320 6 372 24 Q438 24 452 50 Q430 74 400 62 Q380 82 350 66 Q322 84 290 68 Q250 88 214 70 Q176 86 146 68 Q112 84 88 64 Q40 76 8 50 Z';
    shape(brush, grass, downward(brush, 12, 84, '#9ac46a', '#4f8a58'), LINE, 3);
    shape(
      brush,
      'M110 44 Q160 26 230 28 Q302 26 350 44 Q300 62 230 62 Q160 62 110 44 Z',
      '#5a4030',
      '#3a2820',
      3,
    );
    for (const [x, y, size] of [
      [96, 44, 13],
      [120, 54, 10],
      [366, 42, 14],
      [342, 54, 10],
    ] as const)
      shape(brush, circle(x, y, size), downward(brush, y - size, y + size, '#a8805a', '#6a4a36'), LINE, 2);
  },
};

export const pictures: Pictures = {
  bg_panel_fair_png: fair,
  bg_panel_pass_png: pass,
  bg_panel_honour_png: honour,
  bg_panel_treasury_png: treasury,
  dig_ground_png: digGround,
};
