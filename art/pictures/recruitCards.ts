/** The cards on which summoned heroes turn up, the lights behind them, and the words above; and the marks of wishes. */
import { fade, lighten } from '../draw/colour.ts';
import { beams, cloudSea, curledCloud, moon, mountains, sky } from '../draw/landscape.ts';
import { gilt, write } from '../draw/lettering.ts';
import { apart, blurred, circle, outward, shadowed, shape, within } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { box, eachCorner, edges, fill, inset, line, outline, sunken } from './ui/boxes.ts';
import { qualityCorners } from './ui/cells.ts';
import { BRONZE_EDGE, GOLD_EDGE, gold, wood } from './ui/palette.ts';

/**
 * Paints portrait cards for heroes by quality, the backs for qualities 6 and 7, two lights, the
 * frames of wishes and single letters. A set of colours goes into face or back, and both hand
 * their scene to the same frame, which paints shadow and metal first, then the scene inside them,
 * then the ornaments. The pictures are only descriptions with a size and a draw function, so
 * nothing is painted until draw gets a brush. The map at the end ties each one to its name.
 */
const CARD = { width: 260, height: 336 };
/** Around the card, for its shadow. */
const ROOM = 8;

/**
 * The scene on the front takes sky, moon, far, near and cloud, while light goes to the frame. The
 * back uses only light and the first two sky colours, so their order matters: dark first, then the
 * middle tone.
 */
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
    sky: ['#1c1036', '#4a2f7c', '#a07ac0'],
    moon: '#e8d4f8',
    far: '#6a4a98',
    near: '#2c1a50',
    cloud: '#c4a4e0',
    light: '#d0a8ff',
  },
  5: {
    sky: ['#3a1a08', '#9a5218', '#f0b45a'],
    moon: '#fff0c0',
    far: '#a8602a',
    near: '#552a10',
    cloud: '#ffd690',
    light: '#ffca6a',
  },
  6: {
    sky: ['#3a060a', '#a0201c', '#f08a5a'],
    moon: '#ffe0b0',
    far: '#a03028',
    near: '#500c10',
    cloud: '#ffb090',
    light: '#ff9a70',
  },
  7: {
    sky: ['#5a3a08', '#d09a24', '#fff0a8'],
    moon: '#ffffff',
    far: '#c48a2a',
    near: '#7a4c10',
    cloud: '#fff4c4',
    light: '#fff6b0',
  },
};

/** Without a quality, the corners tell none. */
function framed(brush: Brush, paint: () => void, light: string, quality?: number): void {
  // The shadow needs the room on all sides: 260 - 16 leaves a card 244 wide, and 336 - 16 leaves
  // it 320 high.
  const outside = box(ROOM, ROOM, CARD.width - 2 * ROOM, CARD.height - 2 * ROOM, 16);
  shadowed(brush, 'rgba(0,0,0,0.65)', 7, 3, () => fill(brush, outside, wood.dark));
  // The bands run from the rim inwards and add up to 12. The result is the space left inside them,
  // and the scene, the inner shade and the line are all fitted to it, so a wider band needs no
  // change further down.
  const inside = edges(brush, outside, [
    [2, wood.dark],
    [4, GOLD_EDGE],
    [4, BRONZE_EDGE],
    [2, gold.dark],
  ]);
  // Both kinds of scene paint over the full 260 by 336, so holding them within this outline is
  // what keeps them off the metal.
  within(brush, outline(inside), paint);
  // The shade has to follow the scene, which would otherwise cover it.
  sunken(brush, inside, 0, 16, 'rgba(10,8,4,0.7)');
  line(brush, inset(inside, 5), 1.6, fade(light, 0.8));
  // A quality of 0 counts as none, just like undefined, and gets the plain corners.
  if (quality) {
    qualityCorners(brush, outside, quality, 1.7);
    return;
  }
  // The paths are written around 0, 0 for a single corner, and eachCorner repeats them at all
  // four.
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
        // Only qualities 6 and 7 get beams. They come before the moon, so that its disc covers the
        // point from which they spread.
        if (quality > 5) beams(brush, width / 2, 140, 230, look.moon, { count: 14, strength: 0.6 });
        moon(brush, width / 2, 136, 74, look.moon);
        // The range has its foot at 262, where the sea of clouds begins, so the clouds painted
        // later hide it. The seed differs by quality, from 604 to 607, which keeps the cards from
        // sharing one ridge.
        mountains(brush, {
          seed: 600 + quality,
          foot: 262,
          height: 130,
          spread: 62,
          width,
          valley: 0.5,
          ink: look.far,
          mist: look.cloud,
        });
        curledCloud(brush, 50, 96, 40, fade(look.cloud, 0.45), fade(gold.light, 0.7));
        curledCloud(brush, 214, 66, 34, fade(look.cloud, 0.4), fade(gold.light, 0.65));
        cloudSea(brush, 262, height, [look.cloud, look.near], gold.light, 60 + quality, width);
      },
      look.light,
      quality,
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
        // The corners lie about 212 from the middle, further than the radius of 200, so they are
        // filled with the last colour, dark.
        brush.fillStyle = outward(brush, x, y, 200, lighten(middle, 0.25), middle, dark);
        brush.fillRect(0, 0, width, height);
        shape(
          brush,
          circle(x, y, 110),
          outward(brush, x, y, 110, fade(light, 0.9), [0.4, fade(light, 0.35)], fade(light, 0)),
        );
        // The shift and the turns must end with the rays, since the circles and the letter below
        // are placed from the card's corner again.
        apart(brush, () => {
          brush.translate(x, y);
          for (let ray = 0; ray < 24; ray++) {
            // The turns add up: 24 steps of 15 degrees make one full round. Even rays are rounded
            // petals and odd ones narrow points, so the two kinds alternate.
            brush.rotate(Math.PI / 12);
            shape(brush, ray % 2 ? 'M-3 -92 L0 -112 L3 -92 Z' : 'M-5 -92 Q0 -126 5 -92 Z', light);
          }
        });
        for (const radius of [88, 78]) shape(brush, circle(x, y, radius), null, light, 2.4);
        // The edge stands after the spread, so it replaces any edge that gilt brings along.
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
    // The halo fades to nothing at 118, which keeps a hard rim from showing just inside the
    // picture's border at 120.
    shape(brush, circle(0, 0, 118), outward(brush, 0, 0, 118, '#fff3c0e0', [0.4, '#ffcf6a66'], '#ffb84a00'));
    // One fill serves all the beams, because a gradient centred on the turning point looks the
    // same after each turn.
    brush.fillStyle = outward(brush, 0, 0, 118, '#fffbe0f0', [0.5, '#ffe08a88'], '#ffcf6a00');
    for (let beam = 0; beam < 16; beam++) {
      brush.rotate(Math.PI / 8);
      brush.beginPath();
      brush.moveTo(0, 0);
      // Odd beams are 10 wide at the rim and even ones 26; 16 turns of 22.5 degrees close the
      // circle.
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
      // The margin of 27 leaves room for the blur of 12 to run out before the border, and the
      // solid part is 136 by 174.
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
    // The widest and faintest stroke comes first and the narrow full one last, all on the same
    // path, which gives a bright line with a glow on both sides. With the middle at 74 the path
    // runs 12 from the border, and the stroke of 12 reaches to 6.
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

/**
 * The crest and its jewel are painted before the frame, so the two lines of the frame run across
 * them. The lighter line is narrower and lies 1 further in, which leaves the dark one showing as a
 * rim.
 */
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

/**
 * The keys of faces arrive as text and are turned back into numbers, since face compares and adds
 * them. The backs take their colours apart at once, so removing entry 6 or 7 from faces would fail
 * while the module loads, not when drawing. The letters are numbered from 1, giving
 * recruit_word_1_png to recruit_word_4_png.
 */
export const pictures: Pictures = {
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
