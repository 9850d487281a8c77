/** Signs of the garden's map, and the fish of its waters. */
import { Path2D } from '@napi-rs/canvas';
import { darken, fade, lighten } from '../draw/colour.ts';
import { apart, circle, downward, glowing, outward, shadowed, shape, within } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

/** Points away from the figure around which it turns. */
const arrow: Picture = {
  width: 44,
  height: 40,
  // The tip lies at the top, at y 5, so unturned it points up.
  draw: brush =>
    glowing(brush, '#fff0b0', 6, () =>
      shape(
        brush,
        'M22 5 L39 32 L22 24 L5 32 Z',
        downward(brush, 4, 34, '#fff6cc', '#e6a83c'),
        '#5a3510',
        2.4,
      ),
    ),
};

/** Something can still be gathered so many times. */
const use: Picture = {
  width: 18,
  height: 18,
  draw(brush) {
    for (let petal = 0; petal < 5; petal++) {
      // The quarter turn taken off puts the first petal at the top, at (9, 4.4); the others follow
      // 72 degrees apart. With its line a petal reaches 8.4 from the middle, just inside the half
      // width of 9.
      const angle = (petal / 5) * Math.PI * 2 - Math.PI / 2;
      shape(
        brush,
        circle(9 + Math.cos(angle) * 4.6, 9 + Math.sin(angle) * 4.6, 3.4),
        '#ff9ac0',
        '#8a2a4a',
        0.8,
      );
    }
    // Painted last, to cover the inner ends of the petals.
    shape(brush, circle(9, 9, 2.6), '#ffe27a');
  },
};

// ---- fish, which look to the left

type Pattern = 'plain' | 'spots' | 'stripes' | 'patches' | 'scales';
/**
 * Three colours are required; all else has a default or is left away. Without a pattern a fish
 * gets scales, without a mark white.
 */
interface Fish {
  back: string;
  belly: string;
  fins: string;
  /**
   * Colour of stripes, spots and patches; scales are white whatever stands here.
   */
  mark?: string;
  pattern?: Pattern;
  /** Half of the body's height; 30 is plain. */
  girth?: number;
  /** Long fins that trail behind. */
  veils?: boolean;
  whiskers?: boolean;
  wings?: boolean;
  /**
   * Colour of a glow behind the fish; without it there is none.
   */
  light?: string;
}

const WIDTH = 240;
const HEIGHT = 160;

/**
 * Paints beyond the outline of the body without care, so the caller must clip to it. The default
 * girth has to match the one in fish, or the marks would no longer fit the body.
 */
function paintMarks(brush: Brush, { girth = 30, mark = '#ffffff', pattern = 'scales' }: Fish): void {
  // Seeded by the look, so that a fish keeps its spots from one painting to the next: 24 + 5 = 29
  // for the brook fish. Two spotted fish of the same girth would get the same spots.
  const random = randomFrom(girth + pattern.length);
  // Six stripes, at x -40 to 45, which start at the back and end at half the girth below the
  // middle.
  if (pattern === 'stripes')
    for (let x = -40; x < 50; x += 17)
      shape(brush, `M${x} ${-girth} q10 ${girth} 0 ${girth * 1.5}`, null, fade(mark, 0.65), 6);
  // Each spot takes three numbers in turn, for x, y and size, so another order moves them all.
  // With a girth of 24 the middles lie between y -24 and 12, which keeps the lower belly free.
  if (pattern === 'spots')
    for (let spot = 0; spot < 26; spot++)
      shape(
        brush,
        circle(-46 + random() * 100, -girth + random() * girth * 1.5, 2 + random() * 2.6),
        fade(mark, 0.8),
      );
  // These places are fixed and don't grow with the girth.
  if (pattern === 'patches')
    for (const [x, y, size] of [
      [-44, -8, 18],
      [-6, -22, 20],
      [30, -6, 17],
    ] as const)
      shape(
        brush,
        `M${x - size} ${y} q${size * 0.4} ${-size * 1.2} ${size * 1.3} ${-size * 0.5} q${size} ${size * 0.9} ${-size * 0.2} ${size * 1.2} q${-size * 0.9} ${size * 0.3} ${-size * 1.1} ${-size * 0.7} Z`,
        mark,
      );
  // Scales also lie over stripes, spots and patches. Odd rows move by 5; that works above the
  // middle too, since -3 % 2 is -1, which counts as true.
  if (pattern !== 'plain')
    for (let row = -3; row < 4; row++)
      for (let x = -34; x < 54; x += 11)
        shape(brush, `M${x + (row % 2 ? 5 : 0)} ${row * 9 - 4} q6 4 0 9`, null, fade('#ffffff', 0.3), 1.3);
}

const fish = (look: Fish): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  draw(brush) {
    const { back, belly, fins, girth = 30, light, veils, whiskers, wings } = look;
    const line = darken(back, 0.62);
    // From here on 0, 0 is the middle of the body, at (114, 84) in the picture. The mouth at -84
    // then lies at x 30, and the longest tail, to 112, ends at 226 of 240.
    brush.translate(WIDTH / 2 - 6, HEIGHT / 2 + 4);
    if (light)
      shape(
        brush,
        circle(0, 0, 78),
        outward(brush, 0, 0, 78, fade(light, 0.75), fade(light, 0.25), fade(light, 0)),
      );
    // The colours run from -60 to 60 for the whole fish and not for each fin, so fins on the back
    // come out lighter than those below.
    const fin = (path: string) =>
      shape(brush, path, downward(brush, -60, 60, lighten(fins, 0.35), fins), fade(line, 0.8), 1.8);
    // Tail and fins come before the body, which then covers their roots.
    shadowed(brush, '#00000066', 6, 5, () => {
      fin(
        veils
          ? 'M56 0 Q78 -52 112 -56 Q96 -26 104 -4 Q112 30 100 58 Q74 44 56 4 Z'
          : 'M58 0 Q78 -34 98 -38 Q86 -4 98 36 Q76 30 58 4 Z',
      );
      // The fin starts within the back and rises with the girth: at 30 its curve is pulled to y
      // -54, or to -68 with veils.
      fin(
        `M-34 ${-girth + 6} Q-10 ${-girth - (veils ? 38 : 24)} 34 ${-girth + 4 - (veils ? 14 : 2)} L40 ${-girth * 0.5} Z`,
      );
      fin(
        `M10 ${girth * 0.7} Q26 ${girth + (veils ? 30 : 16)} 44 ${girth + (veils ? 26 : 10)} Q44 ${girth * 0.8} 38 ${girth * 0.4} Z`,
      );
    });
    if (wings) fin('M-20 -8 Q0 -66 58 -68 Q40 -40 36 -18 Q20 -6 0 0 Z');
    // Kept as one path because it is filled, clips the marks and is outlined. Girth stretches it
    // only up and down; mouth and tail stay where they are.
    const body = new Path2D(
      `M-84 2 Q-62 ${-girth * 1.12} -10 ${-girth} Q40 ${-girth * 0.8} 68 -7 L68 8 Q40 ${girth * 0.9} -8 ${girth} Q-62 ${girth * 1.04} -84 2 Z`,
    );
    // The pair sets where the belly's colour is reached: with a girth of 30, at y 13.2, well below
    // the middle.
    shape(
      brush,
      body,
      downward(brush, -girth, girth, lighten(back, 0.12), back, [0.72, belly], lighten(belly, 0.3)),
    );
    within(brush, body, () => paintMarks(brush, look));
    // Drawn after the marks, which would otherwise cover the inner half of the line.
    shape(brush, body, null, line, 2.4);
    shape(brush, `M-50 ${-girth * 0.72} Q-38 0 -50 ${girth * 0.74}`, null, fade(line, 0.7), 2);
    // The side fin lies on the body, so it has to come after it.
    fin('M-34 6 Q-14 10 -4 30 Q-22 30 -38 14 Z');
    shape(brush, circle(-62, -6, 7), '#fffbe8', line, 1.6);
    // The pupil sits left of the eye's middle, the way the fish looks.
    shape(brush, circle(-63.5, -6, 3.8), '#1d120b');
    shape(brush, circle(-65, -7.6, 1.3), '#ffffff');
    shape(brush, 'M-84 3 Q-78 8 -70 7', null, line, 2);
    if (whiskers) shape(brush, 'M-80 6 q-14 8 -16 24 M-74 9 q-8 10 -6 24', null, darken(fins, 0.2), 2.2);
    apart(brush, () => {
      brush.globalAlpha = 0.5;
      shape(brush, `M-56 ${-girth * 0.62} Q-10 ${-girth * 0.98} 40 ${-girth * 0.4}`, null, '#ffffff', 3.4);
    });
  },
});

/**
 * The keys become part of the names of the pictures: koi gives garden_fish_koi_png.
 */
const fishes: Readonly<Record<string, Fish>> = {
  brook: { back: '#8a7a52', belly: '#e0cf9a', fins: '#b08a4a', mark: '#4a3a20', pattern: 'spots', girth: 24 },
  silver: { back: '#8aa2b0', belly: '#eef4f6', fins: '#b8c8d0', pattern: 'scales', girth: 21 },
  green: { back: '#4f9a6a', belly: '#cfeab8', fins: '#7fc48a', pattern: 'scales', girth: 22 },
  perch: {
    back: '#a88a3a',
    belly: '#f0dc9a',
    fins: '#d8a040',
    mark: '#4a3418',
    pattern: 'stripes',
    girth: 33,
  },
  ink: { back: '#3f4a52', belly: '#8f9a9a', fins: '#56636a', pattern: 'scales', girth: 34 },
  koi: {
    back: '#f4f0e6',
    belly: '#ffffff',
    fins: '#f8d8c8',
    mark: '#e0482e',
    pattern: 'patches',
    girth: 32,
    whiskers: true,
  },
  goldfish: { back: '#f08a3a', belly: '#ffd8a0', fins: '#ffb08a', pattern: 'scales', girth: 38, veils: true },
  arowana: {
    back: '#d89a2a',
    belly: '#ffe9a0',
    fins: '#e0782a',
    pattern: 'scales',
    girth: 27,
    whiskers: true,
    light: '#ffe08a',
  },
  salmon: {
    back: '#5f8a9a',
    belly: '#f0c8b8',
    fins: '#88a8b0',
    mark: '#2f4a5a',
    pattern: 'spots',
    girth: 29,
  },
  trout: { back: '#6a7ab0', belly: '#dfe4f8', fins: '#98a4d8', mark: '#f4f0c0', pattern: 'spots', girth: 28 },
  sturgeon: {
    back: '#7fb8c8',
    belly: '#e8fafc',
    fins: '#a0d8e4',
    mark: '#ffffff',
    pattern: 'stripes',
    girth: 23,
    whiskers: true,
  },
  ice: {
    back: '#3f7ac0',
    belly: '#c8ecff',
    fins: '#8ad0f8',
    mark: '#e8faff',
    pattern: 'patches',
    girth: 33,
    veils: true,
    whiskers: true,
    light: '#a8e4ff',
  },
  flying: { back: '#5a9ad0', belly: '#f0f8ff', fins: '#b0dcf8', pattern: 'scales', girth: 21, wings: true },
  ray: {
    back: '#e08a9a',
    belly: '#ffe4c8',
    fins: '#f8b088',
    mark: '#fff0d8',
    pattern: 'spots',
    girth: 36,
    wings: true,
    light: '#ffc8a8',
  },
  rainbow: {
    back: '#8a6ad0',
    belly: '#f8d8f0',
    fins: '#78d8c8',
    mark: '#ffd86a',
    pattern: 'stripes',
    girth: 29,
    veils: true,
    light: '#e8c8ff',
  },
  kun: {
    back: '#2f4a8a',
    belly: '#a8c8f0',
    fins: '#5a88d8',
    mark: '#ffe9a0',
    pattern: 'spots',
    girth: 44,
    wings: true,
    veils: true,
    light: '#9ac0ff',
  },
};

export const pictures: Pictures = {
  garden_arrow_png: arrow,
  garden_use_png: use,
  ...Object.fromEntries(
    Object.entries(fishes).map(([name, look]) => [`garden_fish_${name}_png`, fish(look)]),
  ),
};
