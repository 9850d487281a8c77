/** What the dolls hold. The joint is the hand; weapons point up. */
import { darken, lighten } from '../../draw/colour.ts';
import { apart, circle, downward, glowing, outward, shape } from '../../draw/paint.ts';
import type { Brush } from '../../Picture.ts';
import type { Part } from '../../Skeleton.ts';
import { crease, cutOut, gleam, INK, NOTHING } from './cloth.ts';
import type { Look, Weapon } from './Look.ts';

/**
 * Holds a painter for every weapon and for every thing in the other hand, and wraps the one that a
 * look names into a part. The origin is the hand, with negative y above it; rooms give left, top,
 * right and bottom around that point. Weapons get a single colour, their own or the one of the
 * look, while things for the other hand get the whole look and may match the clothes. Painters
 * work from back to front, so fittings in gold come late to hide the joints between pieces.
 */
const wood = '#7a4a26';
const gold = '#e6b045';

/**
 * From top to bottom, measured from the hand: -84 and 58 make a pole of 142 that is held nearer
 * its lower end.
 */
const pole = (brush: Brush, top: number, bottom: number) =>
  cutOut(brush, `M-3 ${top} H3 V${bottom} H-3 Z`, wood, [-4, 5]);

/**
 * Metal shaded from white through a light to a darker tone of the colour. The shading runs from
 * top down to the hand at 0, so top should be about the height of the tip.
 */
const steel = (brush: Brush, outline: string, colour: string, top: number) =>
  shape(
    brush,
    outline,
    downward(brush, top, 0, '#ffffff', lighten(colour, 0.35), darken(colour, 0.12)),
    INK,
    2.6,
  );

/**
 * A weapon that is added to Look does not compile until it has an entry here. The room must hold
 * the outline with half its stroke and any glow; the colour is what a look without weaponColour
 * gets.
 */
const draws: Record<
  Weapon,
  { room: Part['room']; colour: string; draw(brush: Brush, colour: string): void }
> = {
  sword: {
    room: [-16, -104, 16, 26],
    colour: '#a9c6d4',
    draw(brush, colour) {
      steel(brush, 'M-5 -8 L-4.4 -88 L0 -99 L4.4 -88 L5 -8 Z', colour, -100);
      crease(brush, 'M0 -90 V-10', colour, 1.8, 0.3);
      // The guard goes over the foot of the blade, which ends at -8, and the grip over the guard.
      cutOut(brush, 'M-13 -11 Q0 -5 13 -11 L11 -4 Q0 0 -11 -4 Z', gold, [-14, 16]);
      cutOut(brush, 'M-3.4 -4 H3.4 V15 H-3.4 Z', wood, [-4, 5]);
      shape(brush, circle(0, 18, 4), gold, INK, 2);
    },
  },
  blade: {
    room: [-18, -100, 26, 26],
    colour: '#b4c4cc',
    draw(brush, colour) {
      steel(brush, 'M-5 -8 Q-8 -50 6 -94 Q22 -70 14 -40 Q9 -22 9 -8 Z', colour, -96);
      gleam(brush, 'M8 -84 Q16 -62 9 -36', colour, 2);
      cutOut(brush, 'M-11 -10 H14 V-3 H-11 Z', gold, [-14, 16]);
      cutOut(brush, 'M-3.6 -3 H4 V16 H-3.6 Z', '#6b1d18', [-4, 5]);
    },
  },
  spear: {
    room: [-16, -126, 20, 62],
    colour: '#b9ccd6',
    draw(brush, colour) {
      pole(brush, -84, 58);
      // The tassel lies between pole and head, so the head covers the place where it is tied.
      shape(brush, 'M-8 -84 Q-14 -68 -4 -66 Q0 -74 4 -66 Q14 -68 8 -84 Z', '#c9342a', INK, 2);
      steel(brush, 'M0 -122 Q10 -104 5 -84 H-5 Q-10 -104 0 -122 Z', colour, -122);
    },
  },
  trident: {
    room: [-24, -134, 24, 62],
    colour: '#b9ccd6',
    draw(brush, colour) {
      pole(brush, -84, 58);
      // All three points are one outline, so no seams show between them. Its base curves down to
      // -82, past the top of the pole at -84.
      steel(
        brush,
        'M-20 -124 L-12 -108 V-98 Q-8 -92 -4 -92 V-116 L0 -131 L4 -116 V-92 Q8 -92 12 -98 V-108 L20 -124 L20 -94 Q14 -82 0 -82 Q-14 -82 -20 -94 Z',
        colour,
        -130,
      );
    },
  },
  glaive: {
    room: [-16, -140, 36, 62],
    colour: '#b9ccd6',
    draw(brush, colour) {
      pole(brush, -76, 58);
      steel(brush, 'M-5 -78 Q-6 -112 14 -136 Q34 -112 24 -92 L16 -96 Q18 -84 6 -78 Z', colour, -136);
      gleam(brush, 'M14 -126 Q26 -110 20 -98', colour, 2);
      // This collar spans -82 to -72 and so hides the joint between the blade, which ends at -78,
      // and the pole, which begins at -76.
      cutOut(brush, 'M-8 -82 H11 V-72 H-8 Z', gold, [-10, 14]);
      shape(brush, 'M-4 -70 Q-16 -62 -10 -50 Q-2 -58 2 -70 Z', '#c9342a', INK, 2);
    },
  },
  axe: {
    room: [-36, -100, 36, 34],
    colour: '#9fb0ba',
    draw(brush, colour) {
      pole(brush, -88, 30);
      // One blade is drawn twice, the second time mirrored across the pole. The scale is set
      // within apart to keep the mirroring out of what follows.
      for (const side of [1, -1]) {
        apart(brush, () => {
          brush.scale(side, 1);
          steel(brush, 'M2 -78 L14 -82 Q18 -92 26 -96 Q38 -72 26 -46 Q18 -52 14 -62 L2 -64 Z', colour, -96);
        });
      }
      // Covers the inner edges of both blades and the pole between them.
      cutOut(brush, 'M-7 -82 H7 V-60 H-7 Z', gold, [-8, 10]);
    },
  },
  /** Studded, of iron or of a tree. */
  club: {
    room: [-24, -104, 24, 22],
    colour: '#7a5a3a',
    draw(brush, colour) {
      cutOut(
        brush,
        'M-4 18 L-5 -20 Q-20 -60 -17 -88 Q0 -104 17 -88 Q20 -60 5 -20 L4 18 Z',
        colour,
        [-22, 22],
        () => gleam(brush, 'M8 -88 Q14 -64 4 -30', colour, 3),
      );
      // Each pair is the middle of a stud: -9, -80 becomes a triangle from -13, -77 over its tip
      // at -9, -86 to -5, -77.
      for (const [x, y] of [
        [-9, -80],
        [8, -84],
        [-7, -58],
        [8, -62],
        [0, -71],
        [-1, -44],
      ] as const)
        shape(brush, `M${x - 4} ${y + 3} L${x} ${y - 6} L${x + 4} ${y + 3} Z`, '#e8eef2', INK, 1.8);
    },
  },
  flute: {
    room: [-12, -62, 14, 34],
    colour: '#7fb86a',
    draw(brush, colour) {
      cutOut(brush, 'M-4 -58 H4 V28 H-4 Z', colour, [-5, 6], () =>
        shape(brush, 'M-6 -46 H6 V-42 H-6 Z M-6 16 H6 V20 H-6 Z', gold),
      );
      for (const y of [-30, -20, -10, 0]) shape(brush, circle(0, y, 1.9), INK);
      shape(brush, 'M0 28 Q8 30 6 34', null, '#c9342a', 2.4);
    },
  },
  bell: {
    room: [-26, -60, 26, 18],
    colour: '#e0b04a',
    draw(brush, colour) {
      // The bell stands on its handle, which the hand holds from below. Handle and cord come
      // first, so that the body of the bell covers their upper parts.
      cutOut(brush, 'M-3.4 -12 H3.4 V14 H-3.4 Z', wood, [-4, 5]);
      shape(brush, circle(0, -6, 12), null, '#c9342a', 2);
      cutOut(
        brush,
        'M-21 -14 Q-14 -22 -14 -36 Q-12 -54 0 -54 Q12 -54 14 -36 Q14 -22 21 -14 Q0 -6 -21 -14 Z',
        colour,
        [-24, 24],
        () => {
          gleam(brush, 'M6 -48 Q10 -36 12 -20', colour, 3);
          crease(brush, 'M-16 -24 Q0 -18 16 -24 M-14 -38 Q0 -34 14 -38', colour, 2);
        },
      );
      // The clapper is painted last and so shows in front of the rim.
      shape(brush, circle(0, -9, 4.4), gold, INK, 2);
    },
  },
  umbrella: {
    room: [-66, -122, 66, 22],
    colour: '#d9485a',
    draw(brush, colour) {
      pole(brush, -96, 18);
      // The cloth hides the upper end of the pole, which stops at -96, while the cloth goes up to
      // -112.
      cutOut(
        brush,
        'M-62 -66 Q-48 -106 0 -112 Q48 -106 62 -66 Q46 -76 31 -66 Q16 -76 0 -66 Q-16 -76 -31 -66 Q-46 -76 -62 -66 Z',
        colour,
        [-72, 72],
        () => {
          crease(brush, 'M0 -112 V-60 M0 -112 Q-24 -98 -31 -64 M0 -112 Q24 -98 31 -64', colour, 2);
          shape(brush, 'M-64 -78 Q-44 -100 0 -100 Q44 -100 64 -78', null, lighten(colour, 0.6), 3);
        },
      );
      shape(brush, 'M-3 -110 L0 -121 L3 -110 Z', gold, INK, 2);
    },
  },
  /** The horsetail of a sage. */
  whisk: {
    room: [-34, -64, 16, 34],
    colour: '#f4f1ea',
    draw(brush, colour) {
      cutOut(brush, 'M-3 -50 H3 V28 H-3 Z', wood, [-4, 5]);
      // The hair falls to the left, behind a doll that looks right, hence the uneven room.
      cutOut(
        brush,
        'M-5 -50 Q2 -64 8 -50 Q10 -38 2 -40 Q-6 -30 -8 -4 Q-12 14 -24 22 Q-34 2 -26 -22 Q-20 -42 -5 -50 Z',
        colour,
        [-34, 12],
        () => crease(brush, 'M-2 -46 Q-20 -28 -22 14 M2 -44 Q-12 -28 -16 12', colour, 1.8, 0.25),
      );
      // Hides where the hair is tied to the handle.
      cutOut(brush, 'M-5 -54 H6 V-46 H-5 Z', gold, [-6, 8]);
    },
  },
  /** Nothing in the hand but what grows there. */
  claws: { room: [0, 0, 2, 2], colour: '#ffffff', draw() {} },
  staff: {
    room: [-26, -112, 26, 62],
    colour: '#3fae86',
    draw(brush, colour) {
      pole(brush, -72, 58);
      // Only the ball is drawn inside glowing; the golden claws around it stay without light. The
      // bright spot lies 3 to the right of the middle of the ball and 4 above it.
      glowing(brush, lighten(colour, 0.3), 8, () =>
        shape(
          brush,
          circle(0, -86, 11),
          outward(brush, 3, -90, 16, '#ffffff', lighten(colour, 0.25), colour),
          INK,
          2.4,
        ),
      );
      const claws = 'M-4 -72 Q-22 -82 -17 -98 Q-12 -108 -3 -107 M4 -72 Q22 -82 17 -98 Q12 -108 3 -107';
      // First 7 wide in ink, then 3.4 in gold, which leaves an edge of 1.8 on either side. They
      // follow the ball because they grip it from the front.
      shape(brush, claws, null, INK, 7);
      shape(brush, claws, null, gold, 3.4);
    },
  },
  fan: {
    room: [-48, -58, 48, 14],
    colour: '#e88aa0',
    draw(brush, colour) {
      cutOut(brush, 'M0 6 L-43 -24 Q-26 -54 0 -54 Q26 -54 43 -24 Z', lighten(colour, 0.35), [-60, 60], () => {
        // The rim has the full colour, against the lighter leaf beneath it.
        shape(
          brush,
          'M-44 -24 Q-26 -54 0 -54 Q26 -54 44 -24 L36 -18 Q22 -43 0 -43 Q-22 -43 -36 -18 Z',
          colour,
        );
        crease(brush, 'M0 4 L-28 -34 M0 4 L-10 -44 M0 4 L10 -44 M0 4 L28 -34', colour, 1.8, 0.25);
      });
      // The rivet covers the point where the ribs meet.
      shape(brush, circle(0, 5, 4), gold, INK, 2);
    },
  },
  bow: {
    room: [-24, -64, 30, 64],
    colour: '#c98a4a',
    draw(brush, colour) {
      // The string comes first, so that the bow lies over its ends.
      shape(brush, 'M-14 -56 L-14 56', null, '#f5ead0', 1.8);
      // One path in three widths, widest first: ink of 9.4 keeps an edge of 2.2 around the colour
      // of 5, and the light of 1.6 runs along the middle. In another order the wide strokes would
      // hide the narrow ones.
      for (const [line, width] of [
        [INK, 9.4],
        [colour, 5],
        [lighten(colour, 0.4), 1.6],
      ] as const) {
        shape(brush, 'M-16 -58 Q-6 -56 2 -40 Q22 -14 6 0 Q22 14 2 40 Q-6 56 -16 58', null, line, width);
      }
      shape(brush, 'M2 -8 H11 V8 H2 Z', gold, INK, 2);
    },
  },
  hammer: {
    room: [-40, -92, 40, 30],
    colour: '#a0703c',
    draw(brush, colour) {
      pole(brush, -50, 26);
      // The head reaches down to -46 and overlaps the pole, which starts at -50, by 4.
      cutOut(brush, 'M-34 -86 Q-38 -66 -34 -46 H34 Q38 -66 34 -86 Z', colour, [-44, 44], () =>
        gleam(brush, 'M-26 -80 H28', colour, 4),
      );
      // Each band is 8 wide, so -24 and 16 give -24 to -16 and 16 to 24, even on both sides.
      for (const x of [-24, 16]) cutOut(brush, `M${x} -88 H${x + 8} V-44 H${x} Z`, gold, [x, x + 12]);
    },
  },
  brush: {
    room: [-14, -94, 14, 40],
    colour: '#2a2438',
    draw(brush, colour) {
      cutOut(brush, 'M-4 -50 H4 V36 H-4 Z', '#c9963f', [-5, 6]);
      cutOut(brush, 'M-5 -56 H5 V-46 H-5 Z', gold, [-6, 8]);
      // The colour of the weapon is just the ink on the tip; handle and hair keep theirs.
      cutOut(brush, 'M-6 -55 Q-13 -72 0 -90 Q12 -72 6 -55 Z', '#f1e9d8', [-12, 14], () =>
        shape(brush, 'M-14 -70 Q0 -62 14 -70 V-94 H-14 Z', colour),
      );
    },
  },
  lute: {
    room: [-30, -84, 30, 44],
    colour: '#a8552e',
    draw(brush, colour) {
      cutOut(brush, 'M-4 -74 H4 L5 -26 H-5 Z', wood, [-6, 7]);
      shape(brush, 'M-12 -70 H12 M-11 -62 H11', null, INK, 4);
      // The body covers the lower end of the neck, from -34 to -26. The strings must follow both,
      // as they run across them.
      cutOut(
        brush,
        'M0 -34 Q26 -18 25 10 Q22 38 0 39 Q-22 38 -25 10 Q-26 -18 0 -34 Z',
        colour,
        [-34, 34],
        () => gleam(brush, 'M10 -20 Q20 -4 18 12', colour, 3),
      );
      shape(brush, 'M-4 -66 V24 M0 -66 V24 M4 -66 V24', null, '#fff1d0', 1.2);
      shape(brush, 'M-11 24 H11', null, INK, 4);
    },
  },
  orb: {
    room: [-34, -54, 34, 16],
    colour: '#8f6ae0',
    draw(brush, colour) {
      // The orb floats: its middle is 24 above the hand and its radius 17, which leaves a gap of
      // 7.
      glowing(brush, lighten(colour, 0.35), 12, () =>
        shape(
          brush,
          circle(0, -24, 17),
          outward(brush, 5, -30, 24, '#ffffff', lighten(colour, 0.4), colour),
          INK,
          2.6,
        ),
      );
      apart(brush, () => {
        // Moves the origin to the middle of the orb, so that the ring tilts around it and not
        // around the hand.
        brush.translate(0, -24);
        brush.rotate(-0.35);
        brush.beginPath();
        // Little more than the lower half of the ellipse, which passes in front of the orb. The
        // upper half is left out, as if the orb hid it.
        brush.ellipse(0, 0, 28, 8, 0, 0.1, Math.PI * 1.04);
        brush.strokeStyle = gold;
        brush.lineWidth = 3;
        brush.stroke();
      });
    },
  },
};

/**
 * The painter is bound to its colour here but runs later, when the part is drawn.
 */
export const weapon = (look: Look): Part => {
  const { room, colour, draw } = draws[look.weapon];
  return { room, draw: brush => draw(brush, look.weaponColour ?? colour) };
};

/**
 * These hang below the hand, like gourd and lantern, or stand up from it, like dagger and
 * talisman.
 */
const offhands: Record<
  NonNullable<Look['offhand']>,
  { room: Part['room']; draw(brush: Brush, look: Look): void }
> = {
  shield: {
    room: [-36, -42, 36, 46],
    // Takes its colours from robe and trim, so weaponColour does not change it.
    draw(brush, { robe, trim }) {
      cutOut(
        brush,
        'M-31 -34 Q0 -44 31 -34 Q36 14 0 42 Q-36 14 -31 -34 Z',
        darken(robe, 0.1),
        [-40, 40],
        () => {
          shape(brush, 'M-31 -34 Q0 -44 31 -34 Q36 14 0 42 Q-36 14 -31 -34 Z', null, gold, 12);
        },
      );
      shape(brush, circle(0, -4, 12), outward(brush, 4, -9, 17, '#ffffff', trim), INK, 2.6);
    },
  },
  gourd: {
    room: [-20, -8, 20, 54],
    draw(brush, { weaponColour }) {
      // The skin of the gourd, not that of the doll; the look colours just the cord.
      const skin = '#d9953f';
      cutOut(
        brush,
        'M-4 0 H4 L5 8 Q12 14 8 22 Q18 30 16 40 Q12 51 0 51 Q-12 51 -16 40 Q-18 30 -8 22 Q-12 14 -5 8 Z',
        skin,
        [-20, 20],
        () => gleam(brush, 'M8 30 Q12 38 7 45', skin, 3),
      );
      shape(brush, 'M-9 22 Q0 27 9 22', null, weaponColour ?? '#c9342a', 3.6);
    },
  },
  lantern: {
    room: [-26, -6, 26, 62],
    // The default applies where the look leaves weaponColour out, and it tints glow, paper and
    // ribs alike.
    draw(brush, { weaponColour = '#ffb04a' }) {
      shape(brush, 'M0 0 V14', null, INK, 2.6);
      glowing(brush, weaponColour, 9, () =>
        shape(
          brush,
          'M-9 14 H9 Q20 20 18 32 Q16 44 9 48 H-9 Q-16 44 -18 32 Q-20 20 -9 14 Z',
          outward(brush, 0, 32, 22, '#fff8d8', weaponColour),
          INK,
          2.8,
        ),
      );
      shape(brush, 'M-10 12 H10 M-10 49 H10', null, wood, 4);
      crease(brush, 'M-7 16 Q-12 32 -7 46 M7 16 Q12 32 7 46', weaponColour, 1.8);
    },
  },
  scroll: {
    room: [-12, -26, 42, 34],
    draw(brush, { trim }) {
      cutOut(brush, 'M0 -16 L34 -10 L30 24 L-2 16 Z', '#f6ecd0', [-6, 40], () =>
        crease(brush, 'M6 -8 L5 12 M13 -7 L12 14 M20 -6 L18 15', '#c9b48a', 2.4),
      );
      // The roller is painted last, over the left edge of the sheet.
      cutOut(brush, 'M-6 -22 H3 V22 H-6 Z', trim, [-8, 6]);
    },
  },
  dagger: {
    room: [-10, -58, 10, 16],
    // Without a colour in the look it is the same steel as the sword.
    draw(brush, { weaponColour = '#a9c6d4' }) {
      steel(brush, 'M-5 -6 L-4 -42 L0 -54 L4 -42 L5 -6 Z', weaponColour, -54);
      cutOut(brush, 'M-9 -8 H9 V-2 H-9 Z', gold, [-10, 12]);
      cutOut(brush, 'M-3 -2 H3 V12 H-3 Z', wood, [-4, 5]);
    },
  },
  talisman: {
    room: [-14, -50, 16, 6],
    draw(brush) {
      cutOut(brush, 'M-10 -46 L12 -44 L9 2 L-9 0 Z', '#f6d75a', [-14, 16], () =>
        shape(brush, 'M-3 -38 H6 M1 -40 V-6 M-4 -28 Q6 -24 -2 -18 Q8 -16 0 -8', null, '#c9342a', 2.6),
      );
    },
  },
};

/** In the other hand; it hangs from it or points up, like weapons. */
export const offhand = (look: Look): Part => {
  // An empty hand still yields a part, since dollParts needs one for each name.
  if (!look.offhand) return NOTHING;
  const { room, draw } = offhands[look.offhand];
  return { room, draw: brush => draw(brush, look) };
};
