/** The two schools that a new role may join, Kunlun in the snow and Penglai in the sea, with their halls. */
import { Path2D } from '@napi-rs/canvas';
import { darken, fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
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
import { gilt, type Writing, write } from '../draw/lettering.ts';
import { across, downward, rounded, shadowed, shape, within } from '../draw/paint.ts';
import { type Brush, forStart, type Picture, type Pictures } from '../Picture.ts';
import { box, disc, edges, fill } from '../pictures/ui/boxes.ts';
import { GOLD_EDGE, gold, wood } from '../pictures/ui/palette.ts';

/** Snow and blue shadow on the roof of the world. */
function kunlun(brush: Brush): void {
  sky(brush, WIDTH, HEIGHT, '#10263c', '#2f5f86', '#8fb6cc', '#dfe8ea', '#a8c0cc');
  moon(brush, 560, 430, 92, '#eef4fa');
  curledCloud(brush, 130, 520, 150, '#c4d8e455', '#f4fafc88');
  // Both ranges share these settings. Each call spreads them and adds its own seed, foot, height
  // and ink, so a change here alters the far and the near mountains together.
  const range = { spread: 170, mist: '#e4eef2', valley: 0.45 };
  mountains(brush, { ...range, seed: 512, foot: 1060, height: 600, ink: '#8fb0c6' });
  mist(brush, 980, '#f6fafc', 0.6, 51);
  // The result gives the height of the ridge at any x, so the pagoda's foot can be tied to it. It
  // stands 8 below near(600), which leaves no gap between rock and building if the seed or height
  // changes.
  const near = mountains(brush, { ...range, seed: 533, foot: 1200, height: 480, ink: '#4a7694' });
  pagoda(brush, 600, near(600) + 8, 1.5, '#1c3448', '#ffe2a0', 4);
  birds(brush, 200, 640, 1, '#35566e');
  cloudSea(brush, 1130, HEIGHT, ['#dfe9ee', '#33556e'], '#ffffff', 55);
  vignette(brush, WIDTH, HEIGHT, '#0a1622', 0.7, 0.75);
}

/** Islands in the evening sea. */
function penglai(brush: Brush): void {
  sky(brush, WIDTH, HEIGHT, '#241c3a', '#7a4258', '#e08e62', '#f8d49a', '#d89a70');
  moon(brush, 250, 560, 110, '#ffdf9a');
  curledCloud(brush, 610, 470, 150, '#f8c49a55', '#ffe8c088');
  const islands = { spread: 210, mist: '#f4c490', valley: 0.3 };
  mountains(brush, { ...islands, seed: 571, foot: 1060, height: 330, ink: '#a8686a' });
  mist(brush, 1020, '#ffdcb0', 0.6, 61);
  water(brush, 1040, HEIGHT, ['#e0a070', '#2c2440'], '#fff0c8', 250, 62);
  // The second valley stands after the spread and so replaces the 0.3 of islands with 0.25 for
  // this nearer range. Placed before the spread, it would have no effect.
  const near = mountains(brush, {
    ...islands,
    seed: 593,
    foot: 1150,
    height: 260,
    ink: '#5c3a52',
    valley: 0.25,
  });
  pavilion(brush, 590, near(590) + 6, 1.5, '#2a1c34', '#ffdc90');
  pine(brush, 690, near(690) + 14, 1, '#20152a', '#7a4a58', 64);
  birds(brush, 430, 640, 1, '#5c3a4a');
  vignette(brush, WIDTH, HEIGHT, '#140c20', 0.7, 0.8);
}

/** One sign below the other, the first centred on x and y. */
function writeDown(brush: Brush, text: string, x: number, y: number, step: number, style: Writing): void {
  // Spreading the text splits it by code point, so a sign outside the basic plane is not torn in
  // two. With y 186 and step 120, two signs land at 186 and 306.
  for (const [i, sign] of [...text].entries()) write(brush, sign, x, y + i * step, style);
}

/** `sight`: how far down the painting the best of it begins. */
const SCHOOLS = [
  { name: '昆仑', paint: kunlun, cloth: '#2f5f86', sight: 560 },
  { name: '蓬莱', paint: penglai, cloth: '#a8452c', sight: 790 },
] as const;
type School = (typeof SCHOOLS)[number];

/** Part of a school's landscape, as seen through an opening of that size. */
function view(brush: Brush, { paint, sight }: School, width: number, height: number, above = 0): void {
  // The painting is scaled by width alone, so it keeps its proportions. The height merely sets
  // where the clip ends.
  const scale = width / WIDTH;
  within(brush, rounded(0, 0, width, height, 0), () => {
    // This move comes before the scaling, so its distance has to be multiplied by scale here. With
    // above at 620, Penglai (sight 790) loses its top 170 points, while Kunlun (560) gives a
    // negative number and is held at 0, for else an empty strip would show above the sky. With
    // above left at 0, the view starts right at sight.
    brush.translate(0, -Math.max(0, sight - above) * scale);
    brush.scale(scale, scale);
    paint(brush);
  });
}

/** A banner that hangs from a rod. */
const banner = (school: School): Picture => ({
  width: 316,
  height: 560,
  painting: true,
  draw(brush) {
    const cloth = new Path2D('M16 18 H300 V470 L158 540 L16 470 Z');
    shadowed(brush, '#000000bb', 12, 6, () => shape(brush, cloth, wood.black));
    shape(brush, cloth, downward(brush, 18, 540, lighten(school.cloth, 0.15), darken(school.cloth, 0.45)));
    // The opening lies 18 inside the cloth at the left, right and top. It is 248 wide and 482 deep
    // at its tip, so the view of 248 by 490 below fills it to the point.
    const opening = new Path2D('M34 34 H282 V456 L158 516 L34 456 Z');
    within(brush, opening, () => {
      brush.translate(34, 34);
      view(brush, school, 248, 490, 620);
    });
    // Both gold edges are stroked after the painting, which would otherwise cover their inner
    // halves. They use the banner's own coordinates again, so they rely on within having undone
    // the move to 34, 34.
    shape(brush, opening, null, gold.light, 4);
    shape(brush, cloth, null, gold.mid, 4);
    fill(brush, box(0, 4, 316, 22, 11), wood.black);
    fill(brush, box(2, 6, 312, 18, 9), [...GOLD_EDGE, gold.bronze]);
    writeDown(brush, school.name, 158, 186, 120, gilt(112));
  },
});

/** A wide name board; the letters are half as tall. */
const board = (school: School, width: number, height: number): Picture => ({
  width,
  height,
  painting: width > 500,
  draw(brush) {
    const outside = box(8, 6, width - 16, height - 18, 20);
    shadowed(brush, '#000000bb', 8, 4, () => fill(brush, outside, wood.black));
    // The strips are laid from the outside inwards, and the box that remains within them comes
    // back. The landscape is clipped to that box, so the order of the list is the order of the
    // frame.
    const inside = edges(brush, outside, [
      [3, wood.dark],
      [4, GOLD_EDGE],
      [3, school.cloth],
    ]);
    within(brush, rounded(inside.x, inside.y, inside.w, inside.h, inside.r), () => {
      brush.translate(inside.x, inside.y);
      view(brush, school, inside.w, inside.h);
      // A dark veil behind the letters: clear at both ends and at its full 40% (hex 66) between
      // 0.3 and 0.7 of the width. It must follow the view, and its coordinates start at the inner
      // box because of the move above.
      brush.fillStyle = across(
        brush,
        0,
        inside.w,
        '#0b171600',
        [0.3, '#0b171666'],
        [0.7, '#0b171666'],
        '#0b171600',
      );
      brush.fillRect(0, 0, inside.w, inside.h);
    });
    // The 3 taken off puts the letters in the middle of the board and not of the picture: the
    // board starts at 6 and is height - 18 tall, so for 270 its middle is 6 + 126 = 132. Size and
    // spacing follow the measures, here 121.5 and 26.4.
    write(brush, school.name, width / 2, height / 2 - 3, { ...gilt(height * 0.45), spacing: width * 0.04 });
  },
});

/**
 * This one has no landscape, just a ragged stroke in the school's darkened cloth colour that thins
 * from 0.9 opacity at the left to 0.6 at the right.
 */
const title = (school: School): Picture => ({
  width: 300,
  height: 110,
  draw(brush) {
    shape(
      brush,
      'M10 66 Q40 26 130 30 Q230 18 288 44 Q270 60 290 78 Q200 92 130 88 Q50 96 10 66 Z',
      across(brush, 10, 290, fade(darken(school.cloth, 0.6), 0.9), fade(darken(school.cloth, 0.7), 0.6)),
    );
    write(brush, school.name, 150, 56, { ...gilt(78), spacing: 10 });
  },
});

// ---- the halls: each school has two, and each hall teaches two of its figures

const HALLS = [
  { name: '天剑堂', sign: 'crossed-swords', colour: '#6fa8d0' },
  { name: '观涛阁', sign: 'big-wave', colour: '#e09a5c' },
  { name: '长生殿', sign: 'lotus-flower', colour: '#7cc8a0' },
  { name: '万象宫', sign: 'yin-yang', colour: '#b08ad8' },
] as const satisfies readonly { name: string; sign: GlyphName; colour: string }[];
type Hall = (typeof HALLS)[number];

/**
 * The black disc is 1 wider than the gilt one and so leaves a thin dark rim. What edges returns is
 * the disc inside the gold strip, and that is filled before the emblem goes on top.
 */
const crest = ({ sign, colour }: Hall): Picture => ({
  width: 84,
  height: 84,
  draw(brush) {
    shadowed(brush, '#000000aa', 4, 2, () => fill(brush, disc(42, 41, 37), wood.black));
    fill(brush, edges(brush, disc(42, 41, 36), [[3.5, GOLD_EDGE]]), ['#2b5a52', '#10201f']);
    emblem(brush, sign, colour, 42, 41, 46);
  },
});

/**
 * Upright swaps width and height. The three signs of a name then stand at 24, 66 and 108, so the
 * middle one sits at half of 132.
 */
const hallName = ({ name, colour }: Hall, upright: boolean): Picture => ({
  width: upright ? 44 : 132,
  height: upright ? 132 : 44,
  draw(brush) {
    const style = { size: 34, colours: ['#fffbe8', lighten(colour, 0.45)], edge: [wood.black, 2.5] } as const;
    if (upright) writeDown(brush, name, 22, 24, 42, style);
    else write(brush, name, 66, 22, { ...style, spacing: 4 });
  },
});

/**
 * Numbers start at 1 and follow the order of the list, so the first school becomes
 * img_school_1_png. Moving an entry in SCHOOLS or HALLS changes which picture stands behind a
 * name.
 */
const numbered = <Item>(prefix: string, items: readonly Item[], draw: (item: Item) => Picture): Pictures =>
  Object.fromEntries(items.map((item, i) => [`${prefix}${i + 1}_png`, draw(item)]));

export const pictures = forStart({
  ...numbered('bg_create_', SCHOOLS, ({ paint }) => scene(paint)),
  ...numbered('img_school_', SCHOOLS, banner),
  ...numbered('img_school_board_', SCHOOLS, school => board(school, 660, 270)),
  ...numbered('img_school_plate_', SCHOOLS, school => board(school, 300, 110)),
  ...numbered('img_school_title_', SCHOOLS, title),
  ...numbered('img_hall_', HALLS, crest),
  ...numbered('img_hall_name_', HALLS, hall => hallName(hall, false)),
  ...numbered('img_hall_sign_', HALLS, hall => hallName(hall, true)),
});
