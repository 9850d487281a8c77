/** The stickers of the chat: a small immortal in all moods, as a face alone and with a word on a scroll. */
import { ArtConst } from '#data/const/ArtConst';
import { tables } from '../../data/tables/main/chat.ts';
import { glyph } from '../draw/glyph.ts';
import { write } from '../draw/lettering.ts';
import { apart, circle, downward, outward, rounded, shadowed, shape } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { gold, jade, paper, red } from './ui/palette.ts';

const INK = '#2a1a12';
const ROSE = '#f0787a';
const TEAR = '#6cc4f0';

/**
 * Strokes the path without filling it, so open curves stay open.
 */
const line = (brush: Brush, path: string, width = 3.6, colour = INK) =>
  shape(brush, path, null, colour, width);

/** Both eyes stand 15 points beside the middle of the face, which is 0. */
const both = (draw: (brush: Brush, side: -1 | 1) => void) => (brush: Brush) => {
  // The drawing is moved but not mirrored. A part that has to be symmetrical multiplies its own x
  // by `side`, which is -1 for the left eye and 1 for the right.
  for (const side of [-1, 1] as const) {
    apart(brush, () => {
      brush.translate(15 * side, 0);
      draw(brush, side);
    });
  }
};

/**
 * Each entry draws around the origin that `face` has put at eye level, so the eyes can be
 * exchanged without moving anything else.
 */
const EYES = {
  open: both(brush => {
    shape(brush, circle(0, 0, 5.4), INK);
    // Without `side` the glint sits at the upper right of both pupils, as if from one light.
    shape(brush, circle(1.6, -2, 1.9), '#ffffff');
  }),
  happy: both(brush => line(brush, 'M-7 2 Q0 -8 7 2')),
  shut: both(brush => line(brush, 'M-7 -1 Q0 6 7 -1')),
  flat: both(brush => line(brush, 'M-7 0 H7')),
  wide: both(brush => {
    shape(brush, circle(0, 0, 8.5), '#ffffff', INK, 3);
    shape(brush, circle(0, 0, 2.8), INK);
  }),
  side: both(brush => {
    shape(brush, circle(0, 0, 8), '#ffffff', INK, 3);
    shape(brush, circle(4, 1, 3.2), INK);
  }),
  cross: both(brush => line(brush, 'M-6 -6 L6 6 M6 -6 L-6 6')),
  squeezed: both((brush, side) => line(brush, `M${6 * side} -6 L${-5 * side} 0 L${6 * side} 6`)),
  angry: both((brush, side) => {
    shape(brush, circle(0, 2, 4.8), INK);
    // The brow slopes down towards the nose: on the right it runs from -8, -5 to 8, -12, and on
    // the left `side` turns that round.
    line(brush, `M${-8 * side} -5 L${8 * side} -12`, 4);
  }),
  loving: both(brush => glyph(brush, 'hearts', 0, 0, 21, ROSE)),
  golden: both(brush => {
    shape(brush, circle(0, 0, 9), gold.light, INK, 2.6);
    shape(brush, 'M-3 -3 H3 V3 H-3 Z', null, INK, 2.2);
  }),
  // The two eyes differ, so this one does without `both` and places them itself: one at -15, the
  // other from 8 to 21.
  wink(brush: Brush) {
    shape(brush, circle(-15, 0, 5.4), INK);
    line(brush, 'M8 -4 L21 0 L8 5');
  },
} satisfies Record<string, (brush: Brush) => void>;

/**
 * Here the origin is the middle of the mouth, 13 points below the eyes, where `face` moves it
 * before the call.
 */
const MOUTHS = {
  smile: brush => line(brush, 'M-9 0 Q0 9 9 0'),
  laugh: brush => {
    shape(brush, 'M-13 -2 H13 Q11 15 0 15 Q-11 15 -13 -2 Z', '#8f261b', INK, 3);
    shape(brush, 'M-7 11 Q0 5 7 11 Q4 14 0 14 Q-4 14 -7 11 Z', ROSE);
  },
  small: brush => line(brush, 'M-4 2 Q0 5 4 2'),
  smirk: brush => line(brush, 'M-7 3 Q3 7 11 -3'),
  tongue: brush => {
    // The tongue comes first, so that the line of the lips, drawn next, runs over its flat upper
    // edge.
    shape(brush, 'M-5 3 V9 Q0 17 6 9 V3 Z', ROSE, INK, 2.6);
    line(brush, 'M-10 1 Q0 7 10 1');
  },
  round: brush => shape(brush, circle(0, 6, 6), '#8f261b', INK, 3),
  flat: brush => line(brush, 'M-8 4 H8'),
  sad: brush => line(brush, 'M-9 8 Q0 -2 9 8'),
  wail: brush => shape(brush, 'M-11 14 Q-11 -2 0 -2 Q11 -2 11 14 Z', '#8f261b', INK, 3),
  wavy: brush => line(brush, 'M-11 5 Q-7 0 -4 5 T4 5 T11 4'),
  teeth: brush => {
    shape(brush, rounded(-12, -1, 24, 12, 4), '#ffffff', INK, 3);
    // Two uprights cut the 24 points of width into three parts of 8, and the line at 5 halves the
    // height from -1 to 11: six teeth.
    line(brush, 'M-4 0 V10 M4 0 V10 M-12 5 H12', 1.8);
  },
  kiss: brush => line(brush, 'M-2 -2 Q6 0 0 4 Q7 6 -2 10'),
} satisfies Record<string, (brush: Brush) => void>;

/**
 * Takes what differs and returns the drawing function that the table needs. The place, 34 to the
 * right and 26 above the eyes, is the same for all signs made here.
 */
const sign =
  (name: Parameters<typeof glyph>[1], colour: string, size = 30) =>
  (brush: Brush) => {
    shadowed(brush, '#00000066', 2, 1, () => glyph(brush, name, 34, -26, size, colour));
  };
/**
 * The colour is given twice, so the letter has one even tone, and the pale edge sets it off from
 * the hair and the outline of the head.
 */
const letters = (text: string, colour: string) => (brush: Brush) =>
  write(brush, text, 32, -27, { size: 30, colours: [colour, colour], edge: ['#fffaf0', 2.4] });

/** What stands beside the face or runs down it. */
const SIGNS = {
  none: () => {},
  blush: both((brush, side) => shape(brush, circle(9 * side, 13, 8), '#f0787a88')),
  heart: sign('hearts', ROSE),
  question: letters('？', '#1560a8'),
  bang: letters('！', '#b3261a'),
  sleep: letters('Z', '#1560a8'),
  dots: letters('…', '#3a2418'),
  drop: brush => shape(brush, 'M31 -24 Q40 -10 31 -8 Q22 -10 31 -24 Z', TEAR, INK, 2.2),
  tears: both(brush => shape(brush, 'M-4 7 H4 V30 Q0 34 -4 30 Z', TEAR)),
  fume: sign('fire', '#e0503c', 32),
  dizzy: sign('star-swirl', gold.mid, 34),
  coins: sign('two-coins', gold.mid, 34),
  cup: sign('beer-stein', gold.mid, 36),
  wave: sign('hand', '#e8b98a', 34),
} satisfies Record<string, (brush: Brush) => void>;

/**
 * The names come from the keys of the three tables, so a misspelt part does not compile. Without a
 * sign, `face` falls back to `none`.
 */
type Mood = readonly [eyes: keyof typeof EYES, mouth: keyof typeof MOUTHS, sign?: keyof typeof SIGNS];

/**
 * The keys have to match the names in the table of emoticons exactly. They are typed as plain
 * strings, so a gap shows only when `pictures` is built, not at compile time.
 */
const MOODS: Readonly<Record<string, Mood>> = {
  微笑: ['open', 'smile', 'blush'],
  大笑: ['happy', 'laugh'],
  偷笑: ['happy', 'smirk', 'blush'],
  害羞: ['shut', 'small', 'blush'],
  喜欢: ['loving', 'laugh', 'heart'],
  得意: ['shut', 'smirk'],
  调皮: ['wink', 'tongue'],
  惊讶: ['wide', 'round', 'bang'],
  疑惑: ['side', 'small', 'question'],
  思考: ['side', 'flat', 'dots'],
  无语: ['flat', 'flat', 'dots'],
  流汗: ['open', 'wavy', 'drop'],
  委屈: ['open', 'sad', 'drop'],
  大哭: ['shut', 'wail', 'tears'],
  生气: ['angry', 'sad', 'fume'],
  抓狂: ['squeezed', 'teeth', 'fume'],
  睡觉: ['shut', 'round', 'sleep'],
  晕倒: ['cross', 'wavy', 'dizzy'],
  害怕: ['wide', 'teeth', 'drop'],
  鄙视: ['side', 'sad'],
  飞吻: ['wink', 'kiss', 'heart'],
  发财: ['golden', 'laugh', 'coins'],
  干杯: ['happy', 'smile', 'cup'],
  再见: ['open', 'laugh', 'wave'],

  恭喜: ['happy', 'laugh', 'blush'],
  加油: ['angry', 'laugh'],
  多谢: ['shut', 'smile', 'blush'],
  厉害: ['loving', 'laugh'],
  来战: ['angry', 'smirk', 'fume'],
  求带: ['open', 'small', 'tears'],
  稳了: ['shut', 'smirk'],
  佩服: ['wide', 'round', 'bang'],
  收徒: ['side', 'smile'],
  告辞: ['flat', 'flat', 'drop'],
  早安: ['open', 'laugh', 'blush'],
  晚安: ['shut', 'small', 'sleep'],
};

/** Around 0, 40 points in radius, with a knot of hair on top. */
function face(brush: Brush, [eyes, mouth, beside = 'none']: Mood): void {
  // One gradient serves the knot and the hair on the forehead, so their tones run on from one to
  // the other.
  const hair = downward(brush, -50, 10, '#4a3a34', '#241813');
  shape(brush, circle(0, -38, 10), hair, INK, 2.4);
  // This disc is 2 points larger than the skin drawn over it and so gives the outline. It alone
  // casts the shadow, which the skin must not repeat. Both cover the lower part of the knot, which
  // is why the knot comes first.
  shadowed(brush, '#00000055', 3, 2, () => shape(brush, circle(0, 2, 37), INK));
  shape(brush, circle(0, 2, 35), outward(brush, -6, -8, 46, '#fff6e6', '#ffe3c2', '#f5c596'));
  shape(brush, 'M-35 4 Q-34 -33 0 -33 Q34 -33 35 4 Q27 -12 15 -16 Q3 -20 -5 -17 Q-26 -14 -35 4 Z', hair);
  line(brush, 'M-14 -38 L15 -41', 4, gold.mid);
  shape(brush, circle(16, -41, 4), jade.light, INK, 1.8);
  apart(brush, () => {
    // The origin goes to the eyes at 5, then to the mouth at 18, and back to the eyes for the
    // sign. The step back matters: blushes and tears use `both` and have to stand under the eyes.
    brush.translate(0, 5);
    EYES[eyes](brush);
    brush.translate(0, 13);
    MOUTHS[mouth](brush);
    brush.translate(0, -13);
    SIGNS[beside](brush);
  });
}

const small = (mood: Mood): Picture => ({
  width: 98,
  height: 100,
  draw(brush) {
    // With this origin the head spans 21 to 95 of the 100 points in height, and the knot reaches
    // up to about 8.
    brush.translate(47, 56);
    face(brush, mood);
  },
});

/** In a robe, behind an unrolled scroll. */
const large = (word: string, mood: Mood): Picture => ({
  width: 148,
  height: 184,
  // Painted from back to front: robe, collar, head, scroll. At 1.28 times its size the head ends
  // near 118, so the chin hides the top of the collar but stays clear of the scroll, which begins
  // at 128.
  draw(brush) {
    const robe = 'M32 182 Q34 110 74 104 Q114 110 116 182 Z';
    shape(brush, robe, downward(brush, 104, 182, jade.light, jade.mid, jade.dark), INK, 3);
    shape(brush, 'M60 106 L74 132 L88 106', paper.cream, INK, 2.4);
    apart(brush, () => {
      brush.translate(72, 68);
      brush.scale(1.28, 1.28);
      face(brush, mood);
    });
    shadowed(brush, '#00000066', 4, 2, () => shape(brush, rounded(14, 128, 120, 48, 5), INK));
    shape(brush, rounded(16, 130, 116, 44, 4), downward(brush, 130, 174, paper.white, paper.mid));
    // The rods overlap the ends of the sheet by 4 points and stand out 4 above and below it, so
    // they must be drawn after it.
    for (const x of [8, 130]) {
      shape(brush, rounded(x, 124, 10, 56, 4), downward(brush, 124, 180, red.light, red.dark), INK, 2);
    }
    write(brush, word, 74, 152, { size: 42, colours: [red.mid, red.dark], spacing: 4 });
  },
});

/**
 * The id gives the picture its key, while the name picks the mood and, for types other than 1, is
 * also the word on the scroll.
 */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(tables.EMOTICON).map(([id, { type, name }]) => {
    const mood = MOODS[name];
    // This runs while the module loads, so one unknown name stops all stickers instead of leaving
    // a single one blank.
    if (!mood) throw new Error(`Nobody knows what the sticker "${name}" looks like`);
    return [ArtConst.STICKER + id + ArtConst.IMAGE, type === 1 ? small(mood) : large(name, mood)];
  }),
);
