/** The place where heroes are summoned, the cards on which they turn up, and the words above them. */
import { fade, lighten } from '../draw/colour.ts';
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
import { gilt, write } from '../draw/lettering.ts';
import { apart, blurred, circle, downward, outward, shadowed, shape, within } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { box, eachCorner, edges, fill, inset, line, outline, sunken } from './ui/boxes.ts';
import { BRONZE_EDGE, GOLD_EDGE, gold, wood } from './ui/palette.ts';

// ---- the terrace above the clouds

/** Where the gate of summoning stands: 150 points above the middle of the screen. */
const GATE = { x: WIDTH / 2, y: HEIGHT / 2 - 150 };

function stars(brush: Brush): void {
  const random = randomFrom(77);
  for (let star = 0; star < 170; star++) {
    brush.fillStyle = fade('#fff4d8', 0.2 + random() * 0.65);
    brush.beginPath();
    brush.arc(random() * WIDTH, random() ** 1.3 * 860, 0.6 + random() ** 3 * 2.4, 0, 7);
    brush.fill();
  }
}

/** Three round steps of stone with golden edges, seen a little from above. */
function terrace(brush: Brush, y: number): void {
  const steps = [
    [96, 372, 104, '#10232a', '#1c3a40'],
    [50, 322, 90, '#17333a', '#2a5254'],
    [0, 268, 74, '#24494b', '#3d6f6a'],
  ] as const;
  for (const [drop, half, high, dark, light] of steps) {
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
  apart(brush, () => {
    brush.translate(x, y);
    brush.scale(size, size);
    shape(brush, 'M-16 0 H16 L11 -12 H-11 Z M-6 -12 V-104 H6 V-12 Z', '#0e2024', gold.bronze, 2);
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

const place = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#081620', '#12343f', '#2f6a66', '#d9b878', '#d9b878');
  stars(brush);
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
  const near = mountains(brush, {
    ...{ seed: 523, foot: 1150, height: 430, spread: 150, ink: '#24564f', mist: '#c4bd84', valley: 0.5 },
  });
  pagoda(brush, 82, near(82) + 10, 1.25, '#10292b', '#ffd98a', 4);
  pagoda(brush, 680, near(680) + 10, 1.05, '#10292b', '#ffd98a', 3);
  mist(brush, 1080, '#f0dca4', 0.6, 53);
  cloudSea(brush, 1090, HEIGHT, ['#cfc690', '#12302f'], '#fff0c0', 55);
  terrace(brush, 1010);
  lamp(brush, 82, 1118, 1.1);
  lamp(brush, 668, 1118, 1.1);
  mist(brush, 1190, '#e4dcae', 0.45, 57);
  vignette(brush, WIDTH, HEIGHT, '#061014', 0.85, 0.9);
});

// ---- the cards

const CARD = { width: 260, height: 336 };
/** Around the card, for its shadow. */
const ROOM = 8;

interface Face {
  sky: readonly string[];
  moon: string;
  far: string;
  near: string;
  cloud: string;
  /** The line within the frame. */
  light: string;
}

/** By the hero's quality. */
const faces: Record<number, Face> = {
  4: {
    ...{ sky: ['#1c1036', '#4a2f7c', '#a07ac0'], moon: '#e8d4f8', far: '#6a4a98' },
    ...{ near: '#2c1a50', cloud: '#c4a4e0', light: '#d0a8ff' },
  },
  5: {
    ...{ sky: ['#3a1a08', '#9a5218', '#f0b45a'], moon: '#fff0c0', far: '#a8602a' },
    ...{ near: '#552a10', cloud: '#ffd690', light: '#ffca6a' },
  },
  6: {
    ...{ sky: ['#3a060a', '#a0201c', '#f08a5a'], moon: '#ffe0b0', far: '#a03028' },
    ...{ near: '#500c10', cloud: '#ffb090', light: '#ff9a70' },
  },
  7: {
    ...{ sky: ['#5a3a08', '#d09a24', '#fff0a8'], moon: '#ffffff', far: '#c48a2a' },
    ...{ near: '#7a4c10', cloud: '#fff4c4', light: '#fff6b0' },
  },
};

function beams(brush: Brush, colour: string): void {
  apart(brush, () => {
    brush.translate(CARD.width / 2, 140);
    brush.fillStyle = outward(brush, 0, 0, 230, fade(colour, 0.6), fade(colour, 0));
    for (let beam = 0; beam < 14; beam++) {
      brush.rotate(Math.PI / 7);
      brush.beginPath();
      brush.moveTo(0, 0);
      brush.lineTo(230, -20);
      brush.lineTo(230, 20);
      brush.fill();
    }
  });
}

function framed(brush: Brush, paint: () => void, light: string): void {
  const outside = box(ROOM, ROOM, CARD.width - 2 * ROOM, CARD.height - 2 * ROOM, 16);
  shadowed(brush, 'rgba(0,0,0,0.65)', 7, 3, () => fill(brush, outside, wood.dark));
  const inside = edges(brush, outside, [
    [2, wood.dark],
    [4, GOLD_EDGE],
    [4, BRONZE_EDGE],
    [2, gold.dark],
  ]);
  within(brush, outline(inside), paint);
  sunken(brush, inside, 0, 16, 'rgba(10,8,4,0.7)');
  line(brush, inset(inside, 5), 1.6, fade(light, 0.8));
  eachCorner(brush, outside, () => {
    shape(brush, 'M-3 34 V8 Q-3 -3 8 -3 H34 L27 6 H13 Q6 6 6 13 V27 Z', gold.light, wood.dark, 2);
    shape(brush, 'M10 4 L16 10 L10 16 L4 10 Z', light, gold.dark, 1.4);
  });
}

const face = (quality: number, look: Face): Picture => ({
  ...CARD,
  draw: brush =>
    framed(
      brush,
      () => {
        const { width, height } = CARD;
        sky(brush, width, height, ...look.sky);
        if (quality > 5) beams(brush, look.moon);
        moon(brush, width / 2, 136, 74, look.moon);
        mountains(brush, {
          ...{ seed: 600 + quality, foot: 262, height: 130, spread: 62, width, valley: 0.5 },
          ...{ ink: look.far, mist: look.cloud },
        });
        curledCloud(brush, 50, 96, 40, fade(look.cloud, 0.45), fade(gold.light, 0.7));
        curledCloud(brush, 214, 66, 34, fade(look.cloud, 0.4), fade(gold.light, 0.65));
        cloudSea(brush, 262, height, [look.cloud, look.near], gold.light, 60 + quality, width);
      },
      look.light,
    ),
});

/** The back of a card that holds a great hero: it shines before it turns. */
const back = ({ sky: [dark = '', middle = ''], light }: Face): Picture => ({
  ...CARD,
  draw: brush =>
    framed(
      brush,
      () => {
        const { width, height } = CARD;
        const [x, y] = [width / 2, height / 2];
        brush.fillStyle = outward(brush, x, y, 200, lighten(middle, 0.25), middle, dark);
        brush.fillRect(0, 0, width, height);
        shape(
          brush,
          circle(x, y, 110),
          outward(brush, x, y, 110, fade(light, 0.9), [0.4, fade(light, 0.35)], fade(light, 0)),
        );
        apart(brush, () => {
          brush.translate(x, y);
          for (let ray = 0; ray < 24; ray++) {
            brush.rotate(Math.PI / 12);
            shape(brush, ray % 2 ? 'M-3 -92 L0 -112 L3 -92 Z' : 'M-5 -92 Q0 -126 5 -92 Z', light);
          }
        });
        for (const radius of [88, 78]) shape(brush, circle(x, y, radius), null, light, 2.4);
        write(brush, '缘', x, y, { ...gilt(112), edge: [dark, 6] });
      },
      light,
    ),
});

// ---- lights behind cards and heroes; skins show them larger

const LIGHT = 240;
const turningLight: Picture = {
  width: LIGHT,
  height: LIGHT,
  draw(brush) {
    brush.translate(LIGHT / 2, LIGHT / 2);
    shape(brush, circle(0, 0, 118), outward(brush, 0, 0, 118, '#fff3c0e0', [0.4, '#ffcf6a66'], '#ffb84a00'));
    brush.fillStyle = outward(brush, 0, 0, 118, '#fffbe0f0', [0.5, '#ffe08a88'], '#ffcf6a00');
    for (let beam = 0; beam < 16; beam++) {
      brush.rotate(Math.PI / 8);
      brush.beginPath();
      brush.moveTo(0, 0);
      brush.lineTo(118, beam % 2 ? -5 : -13);
      brush.lineTo(118, beam % 2 ? 5 : 13);
      brush.fill();
    }
  },
};

const AURA = { width: 190, height: 228 };
const aura: Picture = {
  ...AURA,
  draw: brush =>
    blurred(brush, 12, soft => {
      soft.fillStyle = '#ffd060';
      soft.beginPath();
      soft.roundRect(27, 27, AURA.width - 54, AURA.height - 54, 16);
      soft.fill();
    }),
};

// ---- wishes: what marks a place, and the frame of the great one

const around = (side: number, draw: (brush: Brush, middle: number) => void): Picture => ({
  width: side,
  height: side,
  draw: brush => draw(brush, side / 2),
});

const chosen = (colour: string) =>
  around(148, (brush, middle) => {
    for (const [width, strength] of [
      [12, 0.3],
      [6, 0.6],
      [3, 1],
    ] as const) {
      brush.strokeStyle = fade(colour, strength);
      brush.lineWidth = width;
      brush.beginPath();
      brush.roundRect(middle - 62, middle - 62, 124, 124, 16);
      brush.stroke();
    }
  });

const highFrame = around(144, (brush, middle) => {
  shape(
    brush,
    `M${middle - 30} 16 L${middle - 12} 4 L${middle} 12 L${middle + 12} 4 L${middle + 30} 16 Z`,
    gold.light,
    gold.dark,
    2,
  );
  shape(brush, circle(middle, 13, 5), '#e0402c', gold.dark, 1.6);
  line(brush, box(9, 9, 126, 126, 18), 6, gold.dark);
  line(brush, box(10, 10, 124, 124, 17), 4, gold.light);
  eachCorner(brush, box(10, 10, 124, 124), () =>
    shape(brush, 'M-4 26 V8 Q-4 -4 8 -4 H26 L20 5 H13 Q5 5 5 13 V20 Z', gold.light, gold.dark, 2),
  );
});

// ---- words, a picture for each letter, since they come one after the other

const letters = (name: string, words: string): Pictures =>
  Object.fromEntries(
    [...words].map((letter, i) => [
      `${name}_${i + 1}_png`,
      { width: 110, height: 116, draw: (brush: Brush) => write(brush, letter, 55, 58, gilt(96)) },
    ]),
  );

export const pictures: Pictures = {
  bg_recruit_png: place,
  ...Object.fromEntries(
    Object.entries(faces).map(([quality, look]) => [
      `recruit_card_${quality}_png`,
      face(Number(quality), look),
    ]),
  ),
  recruit_glow_6_png: back(faces[6] as Face),
  recruit_glow_7_png: back(faces[7] as Face),
  recruit_light_png: turningLight,
  recruit_aura_png: aura,
  wish_high_png: highFrame,
  wish_chosen_png: chosen('#8ff0c8'),
  wish_chosen_high_png: chosen('#ffd86a'),
  ...letters('recruit_word', '仙缘已至'),
};
