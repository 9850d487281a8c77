/** Body of the doll: boots, skirt, upper robe and sleeves with hands. */
import { darken, fade, lighten } from '../../draw/colour.ts';
import { apart, circle, downward, outward, shape } from '../../draw/paint.ts';
import type { Brush } from '../../Picture.ts';
import type { Part } from '../../Skeleton.ts';
import { attackOf } from './builds.ts';
import { crease, cutOut, gleam, INK, SKIN } from './cloth.ts';
import type { Look } from './Look.ts';

const IRON = '#a9b9c3';

/** Joint: the hip. */
export const leg = ({ trim, robe, cut, sash }: Look): Part => ({
  room: [-16, -8, 22, 44],
  draw(brush) {
    // Tunic and bare have hems at 25 and 24, so more of the leg shows. They get wider trousers in
    // the colour of the sash and boots that begin at 14 instead of 20. A look without a cut counts
    // as long.
    const bare = cut === 'tunic' || cut === 'bare';
    const cloth = bare ? darken(sash, 0.25) : darken(trim, 0.25);
    cutOut(brush, bare ? 'M-10 -6 H10 L9 28 H-9 Z' : 'M-8 -6 H8 L7 28 H-7 Z', cloth, [-12, 12]);
    const boot = cut === 'armour' ? '#4a5560' : darken(robe, 0.55);
    // The boot overlaps the trouser leg, which runs on to 28, so no gap opens between them.
    cutOut(
      brush,
      bare ? 'M-10 14 H9 L10 31 Q20 33 19 41 H-11 Z' : 'M-8 20 H7 L8 31 Q18 33 17 41 H-9 Z',
      boot,
      [-12, 20],
      () => gleam(brush, bare ? 'M-8 18 H8' : 'M-6 24 H6', boot, 2),
    );
  },
});

/** Hem and width of each cut; the tunic leaves the knees free. */
const skirts: Record<NonNullable<Look['cut']>, { hem: number; wide: number }> = {
  robe: { hem: 50, wide: 0 },
  armour: { hem: 42, wide: 0 },
  dress: { hem: 50, wide: 8 },
  tunic: { hem: 25, wide: -6 },
  bare: { hem: 24, wide: -8 },
  gown: { hem: 56, wide: 16 },
};

const tassets = (brush: Brush) => {
  // Three rows on either hip, each 13 lower and 3 further out than the one above: the left plates
  // start at -27, -30 and -33, the right ones at 18, 21 and 24, following the spread of the skirt.
  // The shading spans 0 to 40 for all rows, so the lower plates are darker.
  for (const x of [-27, 18]) {
    for (let row = 0; row < 3; row++) {
      shape(
        brush,
        `M${x - row * (x < 0 ? 3 : -3)} ${-2 + row * 13} h${14} v11 q-7 5 -14 0 Z`,
        downward(brush, 0, 40, '#c4d0d8', '#72858f'),
        INK,
        1.6,
      );
    }
  }
};

/** Joint: the waist. */
export const skirt = ({ robe, trim, sash, cut = 'robe' }: Look): Part => ({
  room: [cut === 'gown' ? -72 : -48, -14, cut === 'gown' ? 56 : 48, 66],
  draw(brush) {
    const { hem, wide } = skirts[cut];
    const train = cut === 'gown' ? 14 : 0;
    // The hem lies 36 plus the extra width to either side, and the train lengthens the left only.
    // A robe ends at 36 and -36; a gown at 52 and, with 16 and 14 added, at -66, which its wider
    // room from -72 still holds. Wider cuts need that room checked.
    const outline = `M-19 -10 Q0 -15 19 -10 Q28 ${hem * 0.32} ${36 + wide} ${hem} Q18 ${hem + 8} 0 ${hem + 5} Q-18 ${hem + 8} ${-36 - wide - train} ${hem + train * 0.2} Q-28 ${hem * 0.32} -19 -10 Z`;
    const cloth = cut === 'bare' ? darken(robe, 0.12) : robe;
    cutOut(brush, outline, cloth, [-44, 44], () => {
      // The band starts 8 above the hem and runs on to 74, past the longest skirt; cutOut trims it
      // to the hem.
      shape(brush, `M-74 ${hem - 8} Q0 ${hem + 2} ${56} ${hem - 8} V74 H-74 Z`, trim, darken(trim, 0.4), 2);
      crease(brush, `M-12 -8 Q-18 18 -22 ${hem} M14 -8 Q20 18 25 ${hem}`, cloth);
      // A gown stays closed and gets more folds. Robe, armour and dress have hems over 40 and open
      // in front, while the short cuts get neither.
      if (cut === 'gown') crease(brush, `M-15 -6 Q-28 24 -44 ${hem} M4 -4 Q4 24 2 ${hem}`, cloth);
      // The open front shows the inner robe.
      else if (hem > 40)
        shape(brush, `M-1 -10 L-9 ${hem + 8} H13 L6 -10 Z`, lighten(trim, 0.3), darken(robe, 0.45), 2);
      if (cut === 'armour') tassets(brush);
    });
    // Ends of the sash.
    const long = hem > 40 ? 1 : 0.8;
    // Outside the callback, so the ends hang freely over the skirt. On short cuts they shrink by a
    // fifth, from 30 to 24, so as not to hang below a hem of 25 or 24.
    cutOut(
      brush,
      `M-7 -8 L-13 ${30 * long} L-3 ${26 * long} L0 -8 Z M2 -8 L6 ${24 * long} L14 ${20 * long} L8 -8 Z`,
      sash,
      [-14, 16],
    );
  },
});

/**
 * Drawn last by torso, over the lower edge of the upper robe and whatever is worn on it.
 */
const belt = (brush: Brush, sash: string) => {
  cutOut(brush, 'M-21 -6 Q0 0 22 -6 L23 6 Q0 12 -22 6 Z', sash, [-24, 26], () =>
    gleam(brush, 'M-18 -2 Q0 4 19 -2', sash, 2),
  );
  shape(brush, 'M-4 -1 Q1 -5 6 -1 V8 Q1 11 -4 8 Z', '#f0c052', INK, 1.8);
};

/** A strong man with one half of his chest bare. */
function bareChest(brush: Brush, { robe, trim, skin = SKIN, hair }: Look): void {
  const outline = 'M-20 4 L-26 -36 Q-14 -47 -6 -47 H10 Q22 -47 29 -36 L21 4 Q0 9 -20 4 Z';
  cutOut(brush, outline, skin, [-36, 38], () => {
    crease(brush, 'M-20 -24 Q-8 -16 2 -23 Q12 -16 24 -24 M2 -40 V-4 M-9 -10 H-3 M7 -10 H13', skin, 2.6, 0.35);
    // Laid over the muscles drawn before it, so the chest shows only to the right of the slanting
    // edge, which the trim then follows.
    shape(brush, 'M-32 -52 L-8 -52 Q4 -22 24 -6 V12 H-26 Z', robe, INK, 2.6);
    shape(brush, 'M-12 -52 Q2 -22 24 -8', null, trim, 5);
    crease(brush, 'M-18 -34 Q-14 -12 -4 2', robe);
  });
  // A string of great beads.
  for (const [x, y] of [
    [-13, -42],
    [-8, -35],
    [0, -31],
    [9, -32],
    [16, -38],
  ] as const)
    shape(brush, circle(x, y, 4.4), darken(hair, 0.1), INK, 1.6);
}

/** Joint: the waist. */
export const torso = (look: Look): Part => ({
  room: [-34, -58, 36, 12],
  draw(brush) {
    const { robe, trim, sash, cut, woman, skin = SKIN } = look;
    // The bare cut draws its own chest and skips the collar; belt and arms are shared with the
    // others.
    if (cut === 'bare') bareChest(brush, look);
    else {
      // Women have a waist, men have shoulders.
      const outline = woman
        ? 'M-18 4 Q-16 -14 -23 -34 Q-14 -46 -6 -47 H10 Q20 -46 26 -34 Q20 -14 20 4 Q0 9 -18 4 Z'
        : 'M-20 4 L-27 -36 Q-16 -47 -6 -47 H10 Q22 -47 30 -36 L21 4 Q0 9 -20 4 Z';
      cutOut(brush, outline, robe, [-32, 34], () => {
        shape(brush, 'M-5 -50 L4 -26 L13 -50 Z', skin);
        // The order makes the collar: skin at the neck first, then the two lapels, the one from
        // the right shoulder last and so crossing over the other.
        shape(brush, 'M-12 -50 L5 -18 L-2 4 L-10 4 L-3 -16 L-18 -42 Z', trim, darken(trim, 0.45), 1.8);
        shape(brush, 'M17 -50 L5 -18 L-1 -8 L-7 -14 L10 -50 Z', lighten(trim, 0.18), darken(trim, 0.45), 1.8);
        crease(brush, 'M17 -30 Q14 -12 16 2 M-17 -26 Q-15 -10 -16 2', robe);
      });
    }
    if (cut === 'armour') {
      const plate = 'M-21 -36 Q2 -28 26 -36 Q26 -14 19 -4 Q2 2 -16 -4 Q-22 -16 -21 -36 Z';
      cutOut(brush, plate, IRON, [-30, 34], () => {
        gleam(brush, 'M12 -30 Q18 -20 15 -8', IRON, 4);
        crease(brush, 'M2 -32 V0', IRON, 2.4);
      });
      shape(brush, circle(3, -19, 5), downward(brush, -24, -14, '#ffe9a8', '#d9a441'), INK, 1.8);
    }
    belt(brush, sash);
  },
});

/** Half the width of a sleeve at the hand. */
const sleeves: Record<NonNullable<Look['cut']>, number> = {
  robe: 15,
  armour: 9,
  dress: 18,
  tunic: 9,
  bare: 9,
  gown: 25,
};

/** Joint: the shoulder; the hand hangs 46 points below it. */
export const sleeve = ({ robe, trim, sash, cut = 'robe', skin = SKIN }: Look): Part => ({
  room: [-32, -16, 32, cut === 'gown' ? 74 : 60],
  draw(brush) {
    // The hand comes before the sleeve, which then covers its upper part and leaves the fingers
    // out.
    shape(brush, circle(0, 46, 8), skin, INK, 2.6);
    const wide = sleeves[cut];
    if (cut === 'bare') {
      cutOut(
        brush,
        'M-9 -4 Q-4 -12 8 -8 Q15 4 11 18 L9 40 Q0 46 -8 40 L-11 16 Q-13 4 -9 -4 Z',
        skin,
        [-16, 18],
        () => crease(brush, 'M-8 16 Q2 22 9 14', skin, 2.4, 0.3),
      );
    } else {
      const fall = cut === 'gown' ? 20 : 0;
      // Only a gown has a fall, which drops the left corner to 68 while the right one stays at 46;
      // its room reaches 74 for that. With a fall of 0 the lower corners lie at about 40.
      const outline = `M-8 -6 Q0 -11 9 -5 Q14 14 ${wide} ${40 + fall * 0.3} Q2 47 ${-wide * 0.5} ${40 + fall} Q${-wide} ${40 + fall * 1.4} ${-wide} 38 Q-14 14 -8 -6 Z`;
      cutOut(brush, outline, robe, [-20, 22], () => {
        shape(brush, `M${-wide - 4} 30 Q0 40 ${wide + 4} 32 V78 H-34 Z`, trim, darken(trim, 0.45), 2);
        crease(brush, 'M-2 2 Q-5 18 -4 32', robe, 2.2);
      });
    }
    if (cut === 'tunic' || cut === 'bare')
      cutOut(brush, 'M-11 24 Q0 29 11 24 L10 39 Q0 44 -10 39 Z', darken(sash, 0.2), [-14, 16], () =>
        gleam(brush, 'M-8 29 Q0 33 8 29', sash, 2),
      );
    if (cut === 'armour') {
      cutOut(brush, 'M-15 -2 Q-12 -15 2 -15 Q18 -14 17 2 Q16 10 12 14 Q0 18 -13 12 Z', IRON, [-18, 22], () =>
        gleam(brush, 'M2 -10 Q12 -9 12 2', IRON, 3),
      );
    }
  },
});

/** The light of an attack, in front of the body: the trail of a blade, or the burst of a spell. */
export const flash = ({ weapon, weaponColour = '#bfeaff' }: Look): Part => ({
  room: [-20, -90, 100, 70],
  draw(brush) {
    // Casting and shooting burst at a point 44 in front of the body and return early; other
    // attacks go on to the trail of the blade.
    if (attackOf[weapon] === 'cast' || attackOf[weapon] === 'shoot') {
      shape(
        brush,
        circle(44, -10, 44),
        outward(brush, 44, -10, 44, '#ffffffcc', [0.3, fade(weaponColour, 0.75)], fade(weaponColour, 0)),
      );
      apart(brush, () => {
        brush.translate(44, -10);
        for (let ray = 0; ray < 8; ray++) {
          // Eight turns of 45 degrees add up to a full circle. The even rays reach 52, past the
          // glow of 44, and the odd ones stop at 30.
          brush.rotate(Math.PI / 4);
          shape(brush, ray % 2 ? 'M0 -5 L30 0 L0 5 Z' : 'M0 -6 L52 0 L0 6 Z', '#ffffffcc');
        }
      });
      return;
    }
    // The gradient begins at radius 40, so the colour sits in a ring: strongest tint at 0.72,
    // about 80 out, white at 0.92, about 92, and gone at 96. Cut by the crescent below, this gives
    // a bright outer edge that fades inward.
    const light = brush.createRadialGradient(0, -10, 40, 0, -10, 96);
    light.addColorStop(0, fade(weaponColour, 0));
    light.addColorStop(0.72, fade(lighten(weaponColour, 0.3), 0.85));
    light.addColorStop(0.92, '#ffffff');
    light.addColorStop(1, fade(weaponColour, 0));
    shape(brush, 'M6 -88 Q104 -62 92 12 Q84 50 40 66 Q72 30 66 -8 Q58 -58 6 -88 Z', light);
  },
});
