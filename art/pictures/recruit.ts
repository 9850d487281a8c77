/** The terrace above the clouds where heroes are summoned. */
import { fade } from '../draw/colour.ts';
import {
  birds,
  cloudSea,
  curledCloud,
  HEIGHT,
  mist,
  moon,
  mountains,
  pagoda,
  scene,
  sky,
  vignette,
  WIDTH,
} from '../draw/landscape.ts';
import { apart, blurred, circle, downward, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Pictures } from '../Picture.ts';
import { gold } from './ui/palette.ts';

/** Where the gate of summoning stands: 150 points above the middle of the screen. */
const GATE = { x: WIDTH / 2, y: HEIGHT / 2 - 150 };

function stars(brush: Brush): void {
  // A fixed seed gives the same sky at every drawing. The values are used up in order, so an added
  // call to `random` would move the stars that follow.
  const random = randomFrom(77);
  for (let star = 0; star < 170; star++) {
    brush.fillStyle = fade('#fff4d8', 0.2 + random() * 0.65);
    brush.beginPath();
    // The powers push stars upwards and keep most of them small: a value of 0.5 gives a height of
    // about 349 instead of 430, and a radius of 0.9 where 3 is the limit. An end angle of 7 is
    // more than a full turn, so the circle closes.
    brush.arc(random() * WIDTH, random() ** 1.3 * 860, 0.6 + random() ** 3 * 2.4, 0, 7);
    brush.fill();
  }
}

/** Three round steps of stone with golden edges, seen a little from above. */
function terrace(brush: Brush, y: number): void {
  // Drop, half the width, half the depth, and two colours. The lowest and widest comes first, so
  // that each higher step covers the middle of the one below.
  const steps = [
    [96, 372, 104, '#10232a', '#1c3a40'],
    [50, 322, 90, '#17333a', '#2a5254'],
    [0, 268, 74, '#24494b', '#3d6f6a'],
  ] as const;
  for (const [drop, half, high, dark, light] of steps) {
    // The outline of a whole step: around the back, 34 points down, and back along the front. The
    // ellipse drawn next covers its upper part, and what remains is the side.
    const disc = `M${375 - half} ${y + drop} A${half} ${high} 0 0 1 ${375 + half} ${y + drop} V${y + drop + 34} A${half} ${high} 0 0 1 ${375 - half} ${y + drop + 34} Z`;
    shape(
      brush,
      disc,
      downward(brush, y + drop, y + drop + high + 34, dark, '#081417'),
      fade(gold.bronze, 0.8),
      2,
    );
    const top = `M${375 - half} ${y + drop} A${half} ${high} 0 0 1 ${375 + half} ${y + drop} A${half} ${high} 0 0 1 ${375 - half} ${y + drop} Z`;
    shape(brush, top, outward(brush, 375, y + drop, half, light, dark), gold.mid, 3);
  }
  for (const half of [214, 150]) {
    // The factor of 0.27 is close to that of the top step, 74 to 268, so the inlaid rings seem to
    // lie flat on it.
    const inlay = `M${375 - half} ${y} A${half} ${half * 0.27} 0 0 1 ${375 + half} ${y} A${half} ${half * 0.27} 0 0 1 ${375 - half} ${y} Z`;
    shape(brush, inlay, null, fade(gold.light, 0.55), 2.4);
  }
  blurred(brush, 26, soft => {
    soft.fillStyle = fade('#ffe9a8', 0.34);
    soft.beginPath();
    soft.ellipse(375, y, 190, 46, 0, 0, 7);
    soft.fill();
  });
}

/** A bronze lamp on a pillar; its foot stands on x and y. */
function lamp(brush: Brush, x: number, y: number, size: number): void {
  // Drawn at its own scale with the foot at the origin, then moved and sized: at 1.1 the lamp is
  // about 189 points high.
  apart(brush, () => {
    brush.translate(x, y);
    brush.scale(size, size);
    shape(brush, 'M-16 0 H16 L11 -12 H-11 Z M-6 -12 V-104 H6 V-12 Z', '#0e2024', gold.bronze, 2);
    // The glow comes after the pillar but before the lantern, which thus stays crisp in front of
    // it.
    shape(
      brush,
      circle(0, -128, 74),
      outward(brush, 0, -128, 74, '#ffd98acc', [0.35, '#ffb85a55'], '#ffb85a00'),
    );
    shape(
      brush,
      'M-20 -108 H20 L24 -146 H-24 Z',
      downward(brush, -146, -108, '#fff3c0', '#f0a040'),
      gold.dark,
      3,
    );
    shape(
      brush,
      'M-34 -144 Q0 -152 34 -144 Q14 -158 8 -172 H-8 Q-14 -158 -34 -144 Z M-18 -104 H18',
      '#15302f',
      gold.mid,
      2.4,
    );
    shape(brush, 'M-8 -108 V-146 M8 -108 V-146', null, fade(gold.dark, 0.7), 2);
  });
}

/**
 * Painted from far to near, as each layer covers the ones before: sky and moon, hills, pagodas,
 * clouds, terrace, lamps. Moving a call changes what stands in front.
 */
const place = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#081620', '#12343f', '#2f6a66', '#d9b878', '#d9b878');
  stars(brush);
  // Its middle is that of the gate, so the moon frames whatever is summoned there.
  moon(brush, GATE.x, GATE.y, 200, '#f8e2a4');
  curledCloud(brush, 110, 470, 150, '#7fb0a455', '#f0d28a99');
  curledCloud(brush, 650, 560, 170, '#7fb0a455', '#f0d28a99');
  curledCloud(brush, 96, 812, 120, '#a9c4a455', '#f0d28a88');
  mountains(brush, {
    seed: 511,
    foot: 1050,
    height: 470,
    spread: 170,
    ink: '#4f8478',
    mist: '#d9c48c',
    valley: 0.5,
  });
  birds(brush, 520, 430, 1, '#d9e0c0');
  mist(brush, 980, '#f4dfa4', 0.55, 51);
  // The result tells the height of this ridge at a given x. The pagodas below use it and stand 10
  // points deeper, so they sink into the slope instead of floating.
  const near = mountains(brush, {
    seed: 523,
    foot: 1150,
    height: 430,
    spread: 150,
    ink: '#24564f',
    mist: '#c4bd84',
    valley: 0.5,
  });
  pagoda(brush, 82, near(82) + 10, 1.25, '#10292b', '#ffd98a', 4);
  pagoda(brush, 680, near(680) + 10, 1.05, '#10292b', '#ffd98a', 3);
  mist(brush, 1080, '#f0dca4', 0.6, 53);
  // Has to precede the terrace, which would otherwise drown in the clouds.
  cloudSea(brush, 1090, HEIGHT, ['#cfc690', '#12302f'], '#fff0c0', 55);
  terrace(brush, 1010);
  lamp(brush, 82, 1118, 1.1);
  lamp(brush, 668, 1118, 1.1);
  mist(brush, 1190, '#e4dcae', 0.45, 57);
  // Last, so that it darkens the edges of everything painted so far.
  vignette(brush, WIDTH, HEIGHT, '#061014', 0.85, 0.9);
});

export const pictures: Pictures = { bg_recruit_png: place };
