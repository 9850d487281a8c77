/** Head of the doll: face, eyes and beard. The joint is the neck; the face looks right. */
import { darken, lighten } from '../../draw/colour.ts';
import { apart, circle, downward, glowing, outward, shape } from '../../draw/paint.ts';
import type { Brush } from '../../Picture.ts';
import type { Part } from '../../Skeleton.ts';
import { crease, cutOut, INK, SKIN } from './cloth.ts';
import type { Look } from './Look.ts';
import { snouts } from './snouts.ts';

/**
 * Centred on x = 2 rather than 0, with the right side a little farther out, since the head is
 * turned. The chin ends between 1 and 5, over the top of the neck.
 */
const FACES: Record<NonNullable<Look['face']>, string> = {
  round: 'M-30 -36 Q-30 -66 2 -67 Q34 -66 33 -34 Q33 -14 18 -5 Q8 1 2 1 Q-6 1 -16 -5 Q-30 -14 -30 -36 Z',
  long: 'M-28 -38 Q-29 -67 2 -67 Q33 -67 32 -38 Q32 -20 24 -8 Q12 5 4 5 Q-4 5 -15 -5 Q-27 -18 -28 -38 Z',
  square: 'M-30 -38 Q-30 -67 2 -67 Q35 -67 34 -38 L33 -18 Q29 -3 15 3 H-5 Q-22 -2 -28 -16 Z',
  sharp: 'M-29 -40 Q-30 -67 2 -67 Q34 -67 33 -40 Q32 -21 19 -9 Q9 3 4 5 Q-3 3 -15 -9 Q-28 -20 -29 -40 Z',
};

/**
 * A named face wins; otherwise boys get the round one too.
 */
const faceOf = ({ face, woman, build }: Look) => face ?? (woman || build === 'child' ? 'round' : 'long');

/**
 * The lower edge at 40 leaves space for the long beard, whose tip is at 39. A snout needs more
 * breadth instead.
 */
export const face = (look: Look): Part => ({
  room: look.snout ? [-54, -74, 60, 16] : [-42, -72, 42, 40],
  draw(brush) {
    const { skin = SKIN, mark, woman, beard, hair } = look;
    // The neck is painted first so that the jaw covers its upper end, and before the snout is
    // tested, so beasts have it too.
    shape(brush, 'M-9 -8 H11 V5 H-9 Z', darken(skin, 0.22));
    shape(brush, 'M-9 -6 V4 M11 -6 V4', null, INK, 2.4);
    // A snout replaces all that follows: ear, cheeks, nose, mark, beard and mouth. Its painter
    // gets the whole look and must paint whatever of it should show.
    if (look.snout) {
      snouts[look.snout](brush, look);
      return;
    }
    // The ear that the turned head shows.
    cutOut(brush, 'M-29 -34 Q-38 -40 -37 -28 Q-36 -18 -27 -21 Z', darken(skin, 0.06), [-38, -26]);
    cutOut(brush, FACES[faceOf(look)], skin, [-46, 52]);
    if (woman || look.build === 'child')
      for (const x of [-15, 21])
        shape(brush, circle(x, -15, 7), outward(brush, x, -15, 7, '#f0806a88', '#f0806a00'));
    if (woman) shape(brush, 'M5 -19 Q8 -17 5 -16', null, darken(skin, 0.32), 1.8);
    else shape(brush, 'M6 -26 L10.5 -17 Q7 -14.5 3.5 -15.5', null, darken(skin, 0.42), 2.2);
    if (mark) shape(brush, 'M4 -56 Q9 -50 4 -43 Q-1 -50 4 -56 Z', mark, darken(mark, 0.4), 1.4);
    // Just one of three mouths is painted. A beard comes first, even for a woman, and drawBeard
    // adds the mouth itself.
    if (beard) drawBeard(brush, beard, hair);
    else if (woman) shape(brush, 'M0 -9.5 Q2 -11.5 4.5 -10 Q7 -11.5 9 -9.5 Q4.5 -5 0 -9.5 Z', '#c9453c');
    else shape(brush, 'M-2 -7.5 Q5 -5.5 11 -8.5', null, '#8a3b2a', 2.4);
  },
});

const BEARDS: Record<NonNullable<Look['beard']>, string> = {
  long: 'M-20 -20 Q-12 -10 4 -14 Q20 -10 27 -22 Q28 4 16 22 Q8 34 4 39 Q-2 32 -8 20 Q-20 2 -20 -20 Z',
  short: 'M-13 -13 Q-8 -8 4 -12 Q16 -8 20 -14 Q19 4 4 10 Q-11 4 -13 -13 Z',
  full: 'M-31 -34 Q-24 -14 -10 -14 Q4 -18 16 -14 Q30 -14 35 -34 Q42 -8 30 6 L24 4 L20 16 L10 12 L3 22 L-5 12 L-15 16 L-19 4 L-27 6 Q-38 -8 -31 -34 Z',
  goatee: 'M-3 -3 Q4 -1 11 -3 Q11 14 4 24 Q-2 14 -3 -3 Z',
};

function drawBeard(brush: Brush, kind: NonNullable<Look['beard']>, colour: string): void {
  cutOut(brush, BEARDS[kind], colour, [-30, 34], () => {
    crease(brush, 'M-6 -4 Q-4 12 1 30 M10 -4 Q11 10 7 26', colour, 2);
  });
  // The moustache covers the mouth's corners.
  if (kind === 'short') shape(brush, 'M0 -8 Q4 -6 8 -8', null, '#8a3b2a', 2.2);
  else {
    // The same line twice: 6.4 of ink under 3.2 of hair leaves a dark rim of 1.6 on either side.
    shape(brush, 'M4 -14 Q-8 -14 -13 -5 M4 -14 Q16 -14 21 -5', null, INK, 6.4);
    shape(brush, 'M4 -14 Q-8 -14 -13 -5 M4 -14 Q16 -14 21 -5', null, lighten(colour, 0.12), 3.2);
    // Has to come last, because the beard's fill covers the place of the mouth.
    shape(brush, 'M0 -7 Q4 -5 8 -7', null, '#8a3b2a', 2.4);
  }
}

const ROOM: Part['room'] = [-30, -56, 40, -10];

/** Eyes of women and children are large; men look out of narrower ones. */
const gazeOf = ({ gaze, woman, build }: Look) => gaze ?? (woman || build === 'child' ? 'wide' : 'narrow');

/**
 * Points by which the inner end of a brow sinks while the outer end rises; a negative value turns
 * this round, as for 'gentle'.
 */
const tilts = { calm: 0, gentle: -1.5, fierce: 4, sly: 2 };

/** Brows tell the temper; men have them in one thick stroke that thins outwards. */
function brow(brush: Brush, x: number, outer: number, { hair, mood = 'calm', woman, gaze }: Look): void {
  const tilt = tilts[mood];
  const colour = gaze === 'glow' ? INK : darken(hair, 0.4);
  if (woman) {
    const line = `M${x - outer * 6} ${-43 + tilt} Q${x} ${-46.5 + tilt * 0.2} ${x + outer * 7} ${-43 - tilt * 0.7}`;
    shape(brush, line, null, colour, 2);
    return;
  }
  // The path runs out along the upper edge and returns to a point 3.4 below its start, hence the
  // taper. Fierce, with tilt 4, puts the inner end at -35 and the far one at -46.6; gentle gives
  // -40.5 and -41.65.
  const [inner, far] = [-39 + tilt, -43 - tilt * 0.9];
  shape(
    brush,
    `M${x - outer * 7} ${inner} Q${x} ${inner - 6} ${x + outer * 10} ${far} Q${x} ${inner - 1} ${x - outer * 7} ${inner + 3.4} Z`,
    colour,
    colour,
    1.4,
  );
}

/** Open eyes, with the light of the upper right in them. */
export const eyes = (look: Look): Part => ({
  room: ROOM,
  draw(brush) {
    const { eyes: iris = '#4a2f1c', mood = 'calm', woman } = look;
    const gaze = gazeOf(look);
    for (const x of [-10, 17]) {
      // The sign that mirrors brows, lashes and glowing eyes: multiplied by it, a positive
      // distance leads away from the nose.
      const outer = x < 0 ? -1 : 1;
      // Stands before the tests of the gaze, since closed and glowing eyes leave the loop early
      // but need brows as well.
      brow(brush, x, outer, look);
      if (gaze === 'closed') {
        shape(brush, `M${x - 7} -28 Q${x} -22 ${x + 7} -28`, null, INK, 3);
        continue;
      }
      if (gaze === 'glow') {
        glowing(brush, iris, 5, () =>
          shape(
            brush,
            `M${x - outer * 7} -25 L${x + outer * 8} -33 Q${x + outer * 7} -21 ${x - outer * 7} -25 Z`,
            lighten(iris, 0.45),
            INK,
            1.6,
          ),
        );
        continue;
      }
      // The left eye is the nearer one on a head turned right, so it is a little wider.
      const half = x < 0 ? 5.6 : 5;
      apart(brush, () => {
        if (gaze === 'narrow') {
          // Squeezes the eye around its own middle at y = -28, so it stays in place: the top moves
          // from -36 to -33.6 and the bottom from -18.5 to about -21.4. Lid and lights shrink with
          // it, the brow does not.
          brush.translate(x, -28);
          brush.scale(1.08, 0.7);
          brush.translate(-x, 28);
        }
        shape(
          brush,
          `M${x - half} -27 Q${x - half} -36 ${x} -36 Q${x + half} -36 ${x + half} -27 Q${x + half} -18.5 ${x} -18.5 Q${x - half} -18.5 ${x - half} -27 Z`,
          INK,
        );
        // The iris fills only the lower part of the ink shape; the dark left above it serves as
        // the pupil.
        shape(
          brush,
          `M${x - half + 1.6} -25 Q${x} -29 ${x + half - 1.6} -25 Q${x + half - 1.8} -20 ${x} -20 Q${x - half + 1.8} -20 ${x - half + 1.6} -25 Z`,
          downward(brush, -27, -19, iris, lighten(iris, 0.5)),
        );
        // Not mirrored by `outer`: the light comes from one side, so it sits to the right in both
        // eyes.
        shape(brush, circle(x + 1.8, -31.5, 2.1), '#ffffff');
        if (woman) shape(brush, circle(x - 2, -22.5, 1.1), '#ffffffcc');
        // Lowers the inner end of the lid and lifts the outer by a fifth as much: fierce turns -34
        // into -31 and -34.6.
        const lid = mood === 'fierce' ? 3 : mood === 'sly' ? 1.8 : 0;
        shape(
          brush,
          `M${x - half * 1.25} ${-34 + (outer > 0 ? lid : -lid * 0.2)} Q${x} -39.5 ${x + half * 1.25} ${-34 + (outer < 0 ? lid : -lid * 0.2)}`,
          null,
          INK,
          woman ? 3.2 : 3,
        );
        if (woman)
          shape(
            brush,
            `M${x + outer * half} -33.5 l${outer * 4} -3 M${x + outer * half * 1.1} -31 l${outer * 3.6} -0.8`,
            null,
            INK,
            1.8,
          );
      });
    }
  },
});

/** A blink. */
export const closedEyes = (look: Look): Part => ({
  room: ROOM,
  draw(brush) {
    shape(brush, 'M-17 -28 Q-10 -22 -4 -28 M11 -28 Q17 -22 23 -28', null, INK, 3);
    // The same brows as over the open eyes, so they keep still when a blink takes the place of
    // those.
    for (const x of [-10, 17]) brow(brush, x, x < 0 ? -1 : 1, look);
  },
});

/** Eyes shut tight, for pain. */
export const shutEyes = ({ hair }: Look): Part => ({
  room: ROOM,
  draw(brush) {
    shape(brush, 'M-17 -30 L-6 -26 L-17 -22 M23 -30 L12 -26 L23 -22', null, INK, 3);
    // These brows slope down towards the nose in any mood; only the colour of the hair is taken
    // from the look.
    shape(brush, 'M-17 -41 L-5 -38 M24 -41 L12 -38', null, darken(hair, 0.35), 3);
  },
});
