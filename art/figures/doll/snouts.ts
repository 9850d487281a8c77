/** Faces of animals. Eyes are drawn over them, where people have theirs. */
import { darken, lighten } from '../../draw/colour.ts';
import { circle, downward, outward, shape } from '../../draw/paint.ts';
import type { Brush } from '../../Picture.ts';
import { crease, cutOut, gleam, INK, SKIN } from './cloth.ts';
import type { Look } from './Look.ts';

/**
 * Paints the heads of animals from back to front: ears or fins, then the head, then muzzle, nose
 * and mouth. Later shapes cover earlier ones, so the order within a painter matters. Most tones
 * are lightened or darkened from the skin of the look, with SKIN where it has none, so an animal
 * can be recoloured by its look alone. This outline is the head of several of them.
 */
const ROUND =
  'M-32 -38 Q-32 -68 2 -68 Q36 -68 36 -38 Q36 -16 20 -4 Q10 3 4 3 Q-6 3 -16 -4 Q-32 -16 -32 -38 Z';

/**
 * Keyed by all snouts that a look can name, so a new one does not compile until it is painted
 * here.
 */
export const snouts: Record<NonNullable<Look['snout']>, (brush: Brush, look: Look) => void> = {
  fox(brush, { skin = SKIN }) {
    const cheeks =
      'M-32 -46 Q-30 -68 2 -68 Q35 -68 37 -46 Q38 -30 54 -18 Q36 -12 26 -6 Q14 6 6 7 Q-4 6 -14 -4 Q-26 -12 -46 -18 Q-33 -30 -32 -46 Z';
    // The pale muzzle is wider than the head, from -50 to 58 where the cheeks end at -46 and 54,
    // so it is handed to cutOut as an inner drawing and not painted afterwards.
    cutOut(brush, cheeks, skin, [-52, 60], () =>
      shape(brush, 'M-50 -18 Q-24 -32 -6 -20 Q6 -34 18 -20 Q34 -32 58 -18 L30 12 H-20 Z', '#fff6ea'),
    );
    shape(brush, 'M0 -14 Q7 -19 14 -14 Q11 -7 7 -7 Q3 -7 0 -14 Z', INK);
    shape(brush, 'M7 -7 V-3 Q2 1 -3 -2 M7 -3 Q12 1 17 -2', null, INK, 2.2);
  },
  ox(brush, { skin = SKIN }) {
    cutOut(
      brush,
      'M-34 -46 Q-50 -50 -58 -40 Q-50 -28 -32 -34 Z M38 -46 Q52 -50 60 -40 Q52 -28 36 -34 Z',
      skin,
      [-58, 62],
    );
    // Painted after the ears, so that the head lies over their inner ends.
    cutOut(brush, ROUND, skin, [-46, 52]);
    cutOut(
      brush,
      'M-25 -8 Q-26 -22 -8 -22 Q6 -25 20 -22 Q36 -22 35 -8 Q34 10 5 11 Q-25 10 -25 -8 Z',
      lighten(skin, 0.45),
      [-34, 44],
    );
    shape(brush, 'M-11 -12 Q-6 -16 -3 -11 Z M13 -11 Q17 -16 22 -12 Z', INK, INK, 2.4);
    // The nose ring is one path stroked twice: 6 wide in ink, then 3 wide in gold, which leaves an
    // edge of 1.5 on either side. The other way round the ink would hide the gold.
    shape(brush, 'M-4 -6 Q5 13 15 -6', null, INK, 6);
    shape(brush, 'M-4 -6 Q5 13 15 -6', null, '#f0c052', 3);
  },
  deer(brush, { skin = SKIN }) {
    cutOut(
      brush,
      'M-28 -50 Q-52 -62 -58 -46 Q-46 -34 -28 -40 Z M34 -50 Q56 -62 60 -46 Q50 -34 32 -40 Z',
      skin,
      [-58, 62],
    );
    cutOut(
      brush,
      'M-29 -44 Q-28 -68 2 -68 Q34 -68 34 -44 Q33 -26 21 -14 Q20 8 6 9 Q-8 8 -10 -14 Q-27 -26 -29 -44 Z',
      skin,
      [-44, 50],
      () => shape(brush, 'M-14 -6 Q6 -22 26 -6 V16 H-14 Z', lighten(skin, 0.6)),
    );
    // The spots are translucent white, so they take on some of the skin below.
    for (const [x, y] of [
      [-14, -52],
      [18, -54],
      [2, -60],
    ] as const)
      shape(brush, circle(x, y, 2.6), '#ffffffaa');
    shape(brush, 'M-1 -10 Q6 -14 13 -10 Q10 -4 6 -4 Q2 -4 -1 -10 Z', INK);
    shape(brush, 'M6 -4 V0 M1 2 Q6 4 11 2', null, INK, 2);
  },
  tiger(brush, { skin = SKIN }) {
    cutOut(
      brush,
      'M-34 -42 Q-32 -68 2 -68 Q38 -68 39 -42 L48 -30 L40 -26 L46 -14 L34 -13 Q22 6 5 6 Q-12 6 -26 -13 L-40 -14 L-34 -26 L-44 -30 Z',
      skin,
      [-48, 54],
      () => {
        // The stripes are darkened from the skin and so suit a tiger of any colour. The muzzle
        // follows them and covers what reaches into it.
        shape(
          brush,
          'M2 -68 L-4 -56 H10 Z M-34 -34 L-22 -32 L-36 -26 Z M42 -34 L28 -32 L42 -26 Z M-32 -20 L-20 -22 L-30 -13 Z M40 -20 L28 -22 L38 -13 Z',
          darken(skin, 0.7),
        );
        shape(brush, 'M-6 -58 H12 M-3 -52 H9 M3 -60 V-46', null, darken(skin, 0.7), 2.8);
        shape(brush, 'M-18 -8 Q-16 -20 5 -18 Q28 -20 30 -8 Q26 12 5 10 Q-16 12 -18 -8 Z', '#fff6ea');
      },
    );
    shape(brush, 'M-1 -17 H12 L5.5 -10 Z', '#c9655a', INK, 2);
    shape(brush, 'M5.5 -10 V-6 Q0 0 -7 -3 M5.5 -6 Q11 0 18 -3', null, INK, 2.4);
    // Fangs come after the lines of the mouth, so that they hang in front of them.
    shape(brush, 'M-3 -2 L-1 5 L2 -1 Z M9 -1 L12 5 L14 -2 Z', '#ffffff', INK, 1.4);
  },
  dragon(brush, { skin = SKIN, trim }) {
    const fins =
      'M-26 -44 L-54 -56 L-46 -40 L-60 -28 L-44 -24 L-48 -10 L-22 -14 Z M30 -44 L60 -56 L52 -40 L66 -28 L50 -24 L54 -10 L26 -14 Z';
    // Fins take the trim and lie behind the head, which hides their roots.
    cutOut(brush, fins, trim, [-60, 66]);
    cutOut(brush, ROUND, skin, [-46, 52], () =>
      shape(brush, 'M-8 -66 Q3 -58 14 -66 L9 -40 H-3 Z', lighten(skin, 0.35)),
    );
    cutOut(
      brush,
      'M-24 -8 Q-28 -22 -12 -26 Q4 -30 20 -26 Q38 -22 34 -8 Q30 12 5 13 Q-20 12 -24 -8 Z',
      lighten(skin, 0.3),
      [-34, 44],
    );
    shape(brush, 'M-13 -18 Q-7 -23 -3 -17 Z M13 -17 Q17 -23 23 -18 Z', INK, INK, 2.4);
    shape(brush, 'M-18 -3 Q-8 4 5 1 Q18 4 28 -3', null, INK, 2.6);
    shape(brush, 'M-11 0 L-8 9 L-4 2 Z M14 2 L18 9 L21 0 Z', '#ffffff', INK, 1.6);
    // Whiskers in two passes, both of them in ink before the gold, with 1.5 of ink left on either
    // side.
    for (const [width, colour] of [
      [6, INK],
      [3, '#ffe27a'],
    ] as const)
      shape(brush, 'M-22 -12 Q-44 -8 -46 18 M32 -12 Q54 -8 56 18', null, colour, width);
  },
  beak(brush, { skin = SKIN, trim }) {
    // The patch around the beak comes from the trim, while the beak itself keeps its own orange
    // for every bird.
    cutOut(brush, ROUND, skin, [-46, 52], () =>
      shape(brush, 'M-40 -14 Q-14 -38 4 -18 Q20 -38 44 -14 V10 H-40 Z', lighten(trim, 0.2)),
    );
    // Reaches beyond the right edge of the head, the way the doll looks.
    cutOut(brush, 'M-4 -22 Q18 -28 42 -8 Q48 0 42 6 Q34 -2 20 -4 Q4 -4 -4 -22 Z', '#f0a52e', [-6, 52], () =>
      gleam(brush, 'M4 -20 Q20 -22 36 -8', '#f0a52e', 2.4),
    );
    crease(brush, 'M2 -13 Q20 -14 38 0', '#f0a52e', 2);
  },
  tusks(brush, { skin = SKIN, mark }) {
    cutOut(
      brush,
      'M-30 -50 L-54 -58 Q-48 -36 -28 -30 Z M36 -50 L58 -58 Q54 -36 34 -30 Z',
      darken(skin, 0.08),
      [-54, 58],
    );
    cutOut(
      brush,
      'M-31 -42 Q-30 -68 2 -68 Q36 -68 35 -42 L38 -14 Q30 6 14 9 H-6 Q-26 6 -32 -12 Z',
      skin,
      [-46, 52],
    );
    shape(
      brush,
      'M-2 -22 Q5 -28 12 -22 Q14 -14 5 -14 Q-4 -14 -2 -22 Z',
      darken(skin, 0.16),
      darken(skin, 0.5),
      2,
    );
    shape(brush, 'M-18 -4 Q5 -12 28 -4 Q5 3 -18 -4 Z', '#5a1a16', INK, 2.4);
    // Tusks are painted over the mouth, so that they seem to rise from it. Their shading starts at
    // -20, the height of the tips.
    shape(
      brush,
      'M-17 -3 Q-20 -16 -13 -20 Q-11 -10 -8 -5 Z M27 -3 Q31 -16 24 -20 Q21 -10 18 -5 Z',
      downward(brush, -20, 0, '#ffffff', '#e8dcb8'),
      INK,
      2.2,
    );
    // The pearl on the brow appears only for a look with a mark.
    if (mark) shape(brush, circle(3, -54, 5), outward(brush, 3, -54, 6, '#ffffff', mark), INK, 1.6);
  },
};
