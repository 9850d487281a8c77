/** Head of the doll: face, eyes, beard, hair and what is worn on it. The joint is the neck; the face looks right. */
import { darken, fade, lighten } from '../../draw/colour.ts';
import { apart, circle, downward, outward, shape } from '../../draw/paint.ts';
import type { Brush } from '../../Picture.ts';
import type { Part } from '../../Skeleton.ts';
import { crease, cutOut, gleam, INK } from './cloth.ts';
import type { Look } from './Look.ts';

const SKIN = '#f8dcb8';

const mirrored = (brush: Brush, paint: () => void) =>
  apart(brush, () => {
    brush.scale(-1, 1);
    paint();
  });

export const face = ({ skin = SKIN, mark, woman, beard, hair }: Look): Part => ({
  room: [-42, -72, 42, 34],
  draw(brush) {
    shape(brush, 'M-7 -8 H9 V3 H-7 Z', darken(skin, 0.22));
    shape(brush, 'M-7 -6 V2 M9 -6 V2', null, INK, 2.4);
    // The ear that the turned head shows.
    cutOut(brush, 'M-29 -34 Q-38 -40 -37 -28 Q-36 -18 -27 -21 Z', darken(skin, 0.06), [-38, -26]);
    cutOut(
      brush,
      'M-30 -36 Q-30 -66 2 -67 Q34 -66 33 -34 Q33 -14 18 -5 Q8 1 2 1 Q-6 1 -16 -5 Q-30 -14 -30 -36 Z',
      skin,
      [-46, 52],
    );
    for (const x of [-15, 21])
      shape(brush, circle(x, -15, 7), outward(brush, x, -15, 7, '#f0806a88', '#f0806a00'));
    shape(brush, 'M5 -19 Q8 -17 5 -16', null, darken(skin, 0.32), 1.8);
    if (mark) shape(brush, 'M4 -56 Q9 -50 4 -43 Q-1 -50 4 -56 Z', mark, darken(mark, 0.4), 1.4);
    if (woman) shape(brush, 'M0 -9.5 Q2 -11.5 4.5 -10 Q7 -11.5 9 -9.5 Q4.5 -5 0 -9.5 Z', '#c9453c');
    else if (!beard) shape(brush, 'M0 -9 Q5 -6.5 9 -9.5', null, '#8a3b2a', 2.2);
    if (beard) drawBeard(brush, beard, hair);
  },
});

function drawBeard(brush: Brush, kind: 'long' | 'short', colour: string): void {
  const outline =
    kind === 'long'
      ? 'M-16 -14 Q-10 -8 4 -13 Q18 -8 23 -15 Q24 4 12 20 Q6 30 3 33 Q-2 28 -6 18 Q-16 2 -16 -14 Z'
      : 'M-13 -13 Q-8 -8 4 -12 Q16 -8 20 -14 Q19 2 4 8 Q-11 2 -13 -13 Z';
  cutOut(brush, outline, colour, [-24, 28], () => {
    crease(brush, 'M-4 -4 Q-2 12 2 28 M8 -4 Q9 10 5 24', colour, 2);
  });
  shape(brush, 'M0 -8 Q4 -6 8 -8', null, '#8a3b2a', 2.2);
}

/** Open eyes: tall, bright, with the light of the upper right in them. */
export const eyes = ({ eyes: iris = '#4a2f1c', mood = 'calm', woman, hair }: Look): Part => ({
  room: [-24, -52, 34, -12],
  draw(brush) {
    for (const x of [-10, 17]) {
      const outer = x < 0 ? -1 : 1;
      const half = x < 0 ? 5.6 : 5;
      shape(
        brush,
        `M${x - half} -27 Q${x - half} -36 ${x} -36 Q${x + half} -36 ${x + half} -27 Q${x + half} -18.5 ${x} -18.5 Q${x - half} -18.5 ${x - half} -27 Z`,
        INK,
      );
      shape(
        brush,
        `M${x - half + 1.6} -25 Q${x} -29 ${x + half - 1.6} -25 Q${x + half - 1.8} -20 ${x} -20 Q${x - half + 1.8} -20 ${x - half + 1.6} -25 Z`,
        downward(brush, -27, -19, iris, lighten(iris, 0.5)),
      );
      shape(brush, circle(x + 1.8, -31.5, 2.1), '#ffffff');
      shape(brush, circle(x - 2, -22.5, 1.1), '#ffffffcc');
      const lid = mood === 'fierce' ? 3 : mood === 'sly' ? 1.8 : 0;
      shape(
        brush,
        `M${x - half * 1.25} ${-34 + (outer > 0 ? lid : -lid * 0.2)} Q${x} -39.5 ${x + half * 1.25} ${-34 + (outer < 0 ? lid : -lid * 0.2)}`,
        null,
        INK,
        woman ? 3.2 : 2.6,
      );
      if (woman)
        shape(
          brush,
          `M${x + outer * half} -33.5 l${outer * 4} -3 M${x + outer * half * 1.1} -31 l${outer * 3.6} -0.8`,
          null,
          INK,
          1.8,
        );
      const tilt = { calm: 0, gentle: -1.5, fierce: 4, sly: 2 }[mood];
      shape(
        brush,
        `M${x - outer * 6} ${-43 + tilt} Q${x} ${-46.5 + tilt * 0.2} ${x + outer * 7} ${-43 - tilt * 0.7}`,
        null,
        darken(hair, 0.35),
        woman ? 2 : 3.2,
      );
    }
  },
});

/** A blink. */
export const closedEyes = ({ hair, woman }: Look): Part => ({
  room: [-24, -52, 34, -12],
  draw(brush) {
    shape(brush, 'M-17 -28 Q-10 -22 -4 -28 M11 -28 Q17 -22 23 -28', null, INK, 3);
    shape(brush, 'M-16 -43 Q-10 -46 -3 -43 M11 -43 Q17 -46 24 -43', null, darken(hair, 0.35), woman ? 2 : 3);
  },
});

/** Eyes shut tight, for pain. */
export const shutEyes = ({ hair }: Look): Part => ({
  room: [-24, -52, 34, -12],
  draw(brush) {
    shape(brush, 'M-17 -30 L-6 -26 L-17 -22 M23 -30 L12 -26 L23 -22', null, INK, 3);
    shape(brush, 'M-17 -41 L-5 -38 M24 -41 L12 -38', null, darken(hair, 0.35), 3);
  },
});

const FRONT: Record<Look['hairFront'], string> = {
  parted:
    'M-33 -22 Q-40 -74 2 -76 Q43 -75 36 -24 Q33 -34 31 -42 Q20 -46 13 -60 Q4 -44 -16 -42 Q-26 -40 -28 -30 Q-29 -20 -27 -10 Q-33 -14 -33 -22 Z',
  swept:
    'M-33 -24 Q-41 -75 4 -77 Q44 -74 37 -26 Q35 -38 30 -46 Q26 -40 18 -39 Q22 -44 22 -50 Q10 -38 -8 -37 Q-2 -42 0 -48 Q-14 -44 -25 -34 Q-28 -24 -26 -8 Q-33 -14 -33 -24 Z',
  fringe:
    'M-33 -14 Q-42 -75 2 -76 Q44 -75 37 -14 Q33 -8 32 -16 Q33 -30 31 -40 L24 -38 L21 -45 L13 -38 L8 -46 L1 -38 L-4 -46 L-11 -38 L-17 -45 L-25 -36 Q-29 -26 -27 -8 Q-32 -6 -33 -14 Z',
  bare: 'M-33 -30 Q-38 -74 2 -75 Q41 -74 35 -32 Q33 -50 22 -57 Q12 -55 5 -62 Q-4 -55 -16 -56 Q-28 -48 -29 -28 Q-32 -26 -33 -30 Z',
};

export const hairFront = (look: Look): Part => ({
  room: [-62, -124, 64, 4],
  draw(brush) {
    const { hair } = look;
    cutOut(brush, FRONT[look.hairFront], hair, [-54, 58], () => {
      crease(brush, 'M-24 -40 Q-24 -60 -6 -70 M30 -42 Q30 -60 14 -70 M-4 -44 Q4 -54 8 -70', hair, 2.2, 0.5);
      shape(brush, 'M-22 -58 Q0 -72 26 -59 Q2 -65 -22 -58 Z', fade(lighten(hair, 0.6), 0.5));
    });
    headdresses[look.headdress ?? 'bun'](brush, look);
  },
});

const bun = (brush: Brush, hair: string) => {
  cutOut(brush, 'M-12 -76 Q-18 -100 2 -101 Q22 -100 16 -76 Z', hair, [-24, 26], () =>
    gleam(brush, 'M2 -95 Q10 -93 11 -86', hair, 3),
  );
};

const gold = '#e6b045';

type Headdress = (brush: Brush, look: Look) => void;

const headdresses: Record<NonNullable<Look['headdress']>, Headdress> = {
  bun(brush, { hair, sash }) {
    bun(brush, hair);
    cutOut(brush, 'M-15 -82 Q2 -76 19 -82 L18 -74 Q2 -69 -14 -74 Z', sash, [-18, 22]);
  },
  crown(brush, { hair, trim }) {
    bun(brush, hair);
    cutOut(
      brush,
      'M-17 -74 L-20 -92 L-10 -86 L-6 -100 L2 -90 L11 -100 L14 -86 L24 -92 L21 -74 Q2 -68 -17 -74 Z',
      gold,
      [-24, 28],
      () => gleam(brush, 'M-14 -78 Q2 -73 18 -78', gold, 2),
    );
    shape(brush, circle(2, -82, 4), outward(brush, 3, -84, 6, '#ffffff', trim), INK, 1.6);
  },
  flowers(brush, { hair, sash }) {
    for (const [x, tall] of [
      [-16, 98],
      [20, 98],
    ] as const) {
      cutOut(
        brush,
        `M${x - 12} -70 Q${x - 18} -${tall} ${x} -${tall} Q${x + 18} -${tall} ${x + 12} -70 Z`,
        hair,
        [x - 20, x + 20],
      );
    }
    for (const [x, y, size] of [
      [-29, -60, 1],
      [-19, -69, 0.75],
    ] as const) {
      apart(brush, () => {
        brush.translate(x, y);
        brush.scale(size, size);
        for (let petal = 0; petal < 5; petal++) {
          brush.rotate((Math.PI * 2) / 5);
          shape(brush, 'M0 0 Q-7 -7 0 -11 Q7 -7 0 0 Z', lighten(sash, 0.35), INK, 1.6);
        }
        shape(brush, circle(0, 0, 2.8), '#ffe27a');
      });
    }
  },
  horns(brush, { trim }) {
    const horn = 'M18 -68 Q36 -78 34 -104 Q52 -82 38 -58 Q30 -54 24 -58 Z';
    const bone = lighten(trim, 0.25);
    cutOut(brush, horn, bone, [10, 54], () =>
      crease(brush, 'M28 -66 L38 -58 M33 -76 L44 -70 M36 -86 L45 -83', bone, 2),
    );
    mirrored(brush, () => {
      brush.translate(-4, 0);
      cutOut(brush, horn, bone, [54, 10], () =>
        crease(brush, 'M28 -66 L38 -58 M33 -76 L44 -70 M36 -86 L45 -83', bone, 2),
      );
    });
  },
  foxEars(brush, { hair }) {
    const ear = 'M10 -68 Q16 -102 40 -108 Q44 -82 33 -58 Z';
    const inner = 'M19 -70 Q24 -90 36 -98 Q37 -80 30 -64 Z';
    cutOut(brush, ear, hair, [4, 46], () => shape(brush, inner, '#f6c6b4'));
    mirrored(brush, () => {
      brush.translate(-4, 0);
      cutOut(brush, ear, hair, [46, 4], () => shape(brush, inner, '#f6c6b4'));
    });
  },
  helmet(brush, { trim, sash }) {
    const iron = '#9fb0ba';
    cutOut(brush, 'M-4 -82 Q-10 -112 -34 -116 Q-14 -124 6 -108 Q14 -98 9 -82 Z', sash, [-34, 12]);
    cutOut(
      brush,
      'M-36 -38 Q-42 -84 2 -86 Q45 -84 39 -38 L32 -44 Q20 -50 3 -50 Q-16 -50 -29 -43 Z',
      iron,
      [-60, 60],
      () => {
        gleam(brush, 'M8 -80 Q28 -76 33 -58', iron, 4);
        crease(brush, 'M3 -86 V-50', iron, 3);
      },
    );
    cutOut(brush, 'M-34 -48 Q2 -62 38 -48 L38 -41 Q2 -54 -34 -41 Z', gold, [-40, 44]);
    shape(brush, circle(3, -54, 4.6), outward(brush, 4, -56, 6, '#ffffff', trim), INK, 1.8);
  },
  hat(brush, { trim, sash }) {
    const straw = '#d9b46a';
    cutOut(
      brush,
      'M-58 -52 Q-30 -62 2 -96 Q34 -62 62 -52 Q32 -40 2 -42 Q-28 -40 -58 -52 Z',
      straw,
      [-70, 66],
      () => {
        crease(brush, 'M2 -96 L-34 -46 M2 -96 L-12 -42 M2 -96 L16 -42 M2 -96 L40 -46', straw, 1.8, 0.3);
        shape(brush, 'M-20 -73 Q2 -66 24 -73 L28 -67 Q2 -59 -25 -67 Z', sash);
      },
    );
    shape(brush, circle(2, -94, 3.6), trim, INK, 2);
  },
  hairpin(brush, { hair, trim }) {
    bun(brush, hair);
    shape(brush, 'M-30 -94 L34 -80', null, INK, 6.4);
    shape(brush, 'M-30 -94 L34 -80', null, gold, 3.2);
    shape(brush, circle(-31, -94, 5.4), outward(brush, -30, -96, 7, '#ffffff', trim), INK, 2);
    shape(brush, 'M-31 -88 V-78', null, gold, 2);
    shape(brush, circle(-31, -75, 3), trim, INK, 1.6);
  },
  ribbon(brush, { hair, sash }) {
    bun(brush, hair);
    cutOut(
      brush,
      'M0 -80 Q-26 -100 -30 -82 Q-30 -68 0 -76 Z M4 -80 Q30 -100 34 -82 Q34 -68 4 -76 Z',
      sash,
      [-34, 38],
    );
    cutOut(brush, 'M-4 -83 H8 V-73 H-4 Z', darken(sash, 0.15), [-6, 10]);
  },
  antlers(brush, { trim }) {
    const branch = 'M16 -70 Q24 -86 22 -104 M22 -90 Q34 -92 38 -104 M22 -98 Q16 -106 16 -114';
    for (const [line, width] of [
      [INK, 9],
      [lighten(trim, 0.3), 4.6],
    ] as const) {
      shape(brush, branch, null, line, width);
      mirrored(brush, () => {
        brush.translate(-4, 0);
        shape(brush, branch, null, line, width);
      });
    }
  },
};

const BACK: Record<Exclude<Look['hairBack'], 'none'>, string> = {
  long: 'M-36 -44 Q-34 -72 2 -72 Q38 -70 36 -42 Q42 0 34 40 Q26 62 8 60 Q-2 66 -14 60 Q-40 62 -44 36 Q-46 -4 -36 -44 Z',
  short: 'M-37 -44 Q-34 -72 2 -72 Q38 -70 36 -42 Q38 -16 26 -2 Q2 10 -24 0 Q-40 -12 -37 -44 Z',
  tail: 'M-8 -84 Q-50 -98 -64 -56 Q-74 -14 -56 34 Q-52 8 -42 -2 Q-44 20 -34 40 Q-28 -4 -22 -34 Q-34 -60 -4 -66 Z',
  twin: 'M-26 -62 Q-58 -62 -58 -22 Q-60 20 -46 44 Q-42 16 -32 -2 Q-24 -30 -24 -50 Z M30 -62 Q62 -60 60 -22 Q62 18 50 40 Q46 14 36 -4 Q28 -30 26 -50 Z',
  wild: 'M-38 -50 L-60 -64 L-52 -36 L-68 -22 L-50 -12 L-60 12 L-38 6 L-34 26 L-12 12 L10 24 L20 6 L40 12 L40 -10 L54 -20 L40 -36 L50 -60 L30 -58 Z',
};

/** The hair behind the body. Joint: the crown of the head, 56 points above the neck, from which it swings. */
export const hairBack = ({ hair, hairBack: style }: Look): Part => ({
  room: [-76, -46, 70, 128],
  draw(brush) {
    if (style === 'none') return;
    const deep = darken(hair, 0.16);
    brush.translate(0, 56);
    cutOut(brush, BACK[style], deep, [-64, 60], () => {
      if (style === 'long')
        crease(brush, 'M-26 -20 Q-32 20 -28 54 M-10 0 Q-12 30 -8 60 M22 -10 Q28 20 20 56', deep, 2.6, 0.5);
      if (style === 'tail')
        crease(brush, 'M-18 -74 Q-52 -64 -54 10 M-14 -70 Q-40 -50 -40 16', deep, 2.6, 0.5);
      if (style === 'twin') crease(brush, 'M-36 -50 Q-52 -20 -46 26 M40 -50 Q54 -20 50 24', deep, 2.6, 0.5);
    });
  },
});
