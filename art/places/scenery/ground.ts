/** What paintings stand on: meadows, banks, terraces; and the stars above them. */
import { Path2D } from '@napi-rs/canvas';
import { darken, fade, lighten, mix } from '../../draw/colour.ts';
import { HEIGHT, mountains, pine, vignette, WIDTH } from '../../draw/landscape.ts';
import { apart, blurred, circle, downward, shape } from '../../draw/paint.ts';
import { randomFrom, wavesFrom } from '../../draw/random.ts';
import type { Brush } from '../../Picture.ts';

/** The dark bank that the player looks from, with an old pine on it. */
export function shore(brush: Brush, seed: number, size: number, pineX: number): void {
  // mountains paints the bank and hands back a function from x to the height of its crest, which
  // the pine needs to find its ground.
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
  // The foot of the pine lies 14 points below the crest, so that no gap shows under it where the
  // bank slopes.
  pine(brush, pineX, bank(pineX) + 14, size, '#07120f', '#24503f', seed);
  vignette(brush, WIDTH, HEIGHT, '#071214', 0.75, 0.7);
}

export function stars(brush: Brush, count: number, depth: number, seed: number): void {
  const random = randomFrom(seed);
  for (let star = 0; star < count; star++) {
    brush.fillStyle = fade('#fff4d8', 0.25 + random() * 0.6);
    brush.beginPath();
    // The cube keeps big stars rare: a draw of 0.5 gives a radius of 0.925, and one near 1 gives
    // almost 3.2. The end angle 7 is more than a full turn, so the circle closes.
    brush.arc(random() * WIDTH, random() * depth, 0.6 + random() ** 3 * 2.6, 0, 7);
    brush.fill();
  }
}

/** A round stone floor for a figure to stand on. */
export function terrace(brush: Brush, y: number, stone: string, edge: string): void {
  // The lowest and widest disc comes first. The front edges end at y + 136, y + 110 and y + 78,
  // which leaves two steps in sight, while the back edges of the lower discs hide behind the top
  // one.
  for (const [drop, half, high, colour] of [
    [44, 345, 92, darken(stone, 0.35)],
    [22, 330, 88, stone],
    [0, 300, 78, lighten(stone, 0.16)],
  ] as const) {
    const disc = new Path2D();
    disc.ellipse(375, y + drop, half, high, 0, 0, 7);
    shape(brush, disc, colour, fade(edge, 0.75), 3);
  }
  for (const half of [232, 150]) {
    const inlay = new Path2D();
    // 0.26 is also the ratio of the top disc, 78 / 300, so the inlays lie in its plane.
    inlay.ellipse(375, y, half, half * 0.26, 0, 0, 7);
    shape(brush, inlay, null, fade(edge, 0.4), 2.4);
  }
}

/** A boulder with a lit back and a shadow on the ground. */
function boulder(brush: Brush, x: number, y: number, size: number, colour: string): void {
  apart(brush, () => {
    brush.translate(x, y);
    brush.scale(size, size);
    shape(brush, 'M-30 4 Q0 12 44 4 Q10 -4 -30 4 Z', '#00000033');
    shape(brush, 'M-26 3 L-20 -16 L-4 -25 L14 -19 L25 3 Q0 8 -26 3 Z', darken(colour, 0.3));
    shape(brush, 'M-20 -16 L-4 -25 L14 -19 L4 -9 L-12 -6 Z', lighten(colour, 0.18));
    shape(brush, 'M-12 -6 L4 -9 L8 5 L-8 6 Z', darken(colour, 0.1));
  });
}

/** Open ground that comes nearer in waves, with grass and flowers on the rims. */
export function meadow(
  brush: Brush,
  top: number,
  [far, near]: [string, string],
  blade: string,
  seed: number,
): void {
  // One stream serves the flowers and tufts of all rims, so one more draw in a far rim moves
  // everything nearer.
  const random = randomFrom(seed);
  const rims = 5;
  for (let rim = 0; rim < rims; rim++) {
    const depth = rim / (rims - 1);
    // The power crowds the far rims together. With a top of 1090 and a HEIGHT of 1700 they rest at
    // about 1090, 1153, 1256, 1384 and 1529.
    const y = top + (HEIGHT - top) * depth ** 1.4 * 0.72;
    const wave = wavesFrom(seed + rim);
    const edge = (x: number) => y - wave(x / (170 + depth * 160)) * (26 + depth * 34);
    const body = mix(far, near, depth);
    const slope = new Path2D();
    slope.moveTo(0, HEIGHT);
    for (let x = 0; x <= WIDTH; x += 6) slope.lineTo(x, edge(x));
    slope.lineTo(WIDTH, HEIGHT);
    shape(brush, slope, downward(brush, y - 40, y + 240, lighten(body, 0.13), body));
    // The farthest rim gets no boulder; the others change sides, at x 688, 56, 664 and 72.
    if (rim > 0)
      boulder(
        brush,
        rim % 2 ? 700 - rim * 12 : 40 + rim * 8,
        edge(60) + 30,
        0.6 + depth * 0.9,
        mix(body, '#aab4a8', 0.4),
      );
    for (let flower = 0; flower < 16; flower++) {
      const x = random() * WIDTH;
      shape(brush, circle(x, edge(x) + 6 + random() * 40, 1 + depth * 1.6), fade(lighten(blade, 0.45), 0.75));
    }
    brush.lineCap = 'round';
    for (let tuft = 0; tuft < 34; tuft++) {
      const x = random() * WIDTH;
      const size = (5 + random() * 9) * (0.6 + depth);
      // Three blades share one foot. The control point takes just 0.3 of the lean, so they bend
      // near the tip.
      for (const lean of [-0.5, -0.1, 0.4]) {
        brush.strokeStyle = fade(mix(blade, body, random() * 0.5), 0.7);
        brush.lineWidth = 1 + depth * 1.6;
        brush.beginPath();
        brush.moveTo(x, edge(x) + 3);
        brush.quadraticCurveTo(x + lean * size * 0.3, edge(x) - size * 0.6, x + lean * size, edge(x) - size);
        brush.stroke();
      }
    }
  }
  // Light lies on the place where the two sides meet.
  blurred(brush, 60, soft => {
    soft.fillStyle = fade(lighten(far, 0.5), 0.2);
    soft.beginPath();
    soft.ellipse(WIDTH / 2, top + 260, 290, 120, 0, 0, 7);
    soft.fill();
  });
}
