/** What is worn on the head, or grows there. Drawn from the neck, like the head itself. */
import { darken, fade, lighten } from '../../draw/colour.ts';
import { apart, circle, outward, shape } from '../../draw/paint.ts';
import type { Brush } from '../../Picture.ts';
import type { Part } from '../../Skeleton.ts';
import { crease, cutOut, gleam, INK } from './cloth.ts';
import type { Look } from './Look.ts';

const gold = '#e6b045';

/**
 * The flip runs about the neck, so x lands on -x. The head is centred near x = 2, though, so
 * callers first move the brush by -4 inside the callback; x then lands on 4 - x, and a point at 34
 * is drawn at -30.
 */
const mirrored = (brush: Brush, paint: () => void) =>
  apart(brush, () => {
    brush.scale(-1, 1);
    paint();
  });

/** The knot on top of the head. */
const bun = (brush: Brush, hair: string) => {
  // The lower edge stays at y = -76, where a crown, cap or band drawn afterwards can cover it.
  cutOut(brush, 'M-12 -76 Q-18 -100 2 -101 Q22 -100 16 -76 Z', hair, [-24, 26], () =>
    gleam(brush, 'M2 -95 Q10 -93 11 -86', hair, 3),
  );
};

/** A ball of leaves with a wavy edge. */
const tuft = (x: number, y: number, radius: number) => {
  const bumps = 7;
  // The factor 0.87 squeezes the height only, so a tuft is a little wider than it is tall.
  const at = (angle: number, reach: number) =>
    `${x + Math.cos(angle) * radius * reach} ${y + Math.sin(angle) * radius * reach * 0.87}`;
  const turn = (Math.PI * 2) / bumps;
  // Each wave runs between two dips at 0.86 of the radius, pulled by a control point at 1.3 that
  // the curve never reaches: its crest comes to about 1.04 of the radius. The last wave ends after
  // a full turn, back at the start, so the closing Z adds no visible edge.
  const waves = Array.from(
    { length: bumps },
    (_, i) => `Q${at((i + 0.5) * turn, 1.3)} ${at((i + 1) * turn, 0.86)}`,
  );
  return `M${at(0, 0.86)} ${waves.join(' ')} Z`;
};

type Headdress = (brush: Brush, look: Look) => void;

/** Room around the neck; most need no more than the first. */
const ROOM: Part['room'] = [-62, -124, 64, 4];
/**
 * Left, top, right and bottom, measured from the neck with y growing downwards. A name without an
 * entry gets ROOM and the types do not complain, so a new wide or tall headdress needs a line
 * here. In leaves, the rightmost tuft stands at 64 with a radius of 25; its waves come to about
 * 90, within the 94 given.
 */
const rooms: Partial<Record<NonNullable<Look['headdress']>, Part['room']>> = {
  plumes: [-102, -172, 64, 4],
  bullHorns: [-78, -120, 82, 4],
  loops: [-62, -138, 64, 4],
  leaves: [-90, -164, 94, 4],
  scholar: [-86, -124, 90, 4],
  flame: [-62, -138, 64, 4],
  crest: [-62, -134, 64, 4],
  iceCrown: [-62, -140, 64, 4],
};

/**
 * A look that names no headdress counts as a bun, which has no entry of its own and so takes ROOM.
 * That is not the same as 'none', which draws nothing.
 */
export const headdressRoom = ({ headdress = 'bun' }: Look): Part['room'] => rooms[headdress] ?? ROOM;

/**
 * This record has to name every headdress, so a new name in Look will not compile until it can be
 * drawn. Later paint covers earlier paint: the order of calls in a method is the order from back
 * to front.
 */
export const headdresses: Record<NonNullable<Look['headdress']>, Headdress> = {
  none() {},
  // The call inside reaches the helper at the top, not this method: the name of a method is not in
  // scope in its own body, so nothing recurses.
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
      // Each lobe is built around its x, 12 to either side at the foot. The minus sign stands in
      // the path text, so the height is given as a positive number: 98 becomes y = -98.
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
      // Every flower is placed from the neck, so the move and the scale must end with apart;
      // otherwise the second flower would be set off from the first.
      apart(brush, () => {
        brush.translate(x, y);
        brush.scale(size, size);
        for (let petal = 0; petal < 5; petal++) {
          // The turns add up: five petals of 72 degrees each close the ring. The heart is painted
          // after the loop to cover the point where they all meet.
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
      // The pair is swapped because the brush is flipped: local 54 lands at -50 and local 10 at
      // -6, so the pair still runs from left to right in the picture.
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
    // The tail of cloth comes before the iron, so the helmet covers its root.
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
    // The same line is drawn twice, first wide in ink and then narrower in gold. What remains of
    // the ink is a rim of (6.4 - 3.2) / 2 = 1.6 on either side.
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
    // The knot has to come last, as it hides the gap between the two bows, whose inner ends lie at
    // 0 and 4.
    cutOut(brush, 'M-4 -83 H8 V-73 H-4 Z', darken(sash, 0.15), [-6, 10]);
  },
  antlers(brush, { trim }) {
    const branch = 'M16 -70 Q24 -86 22 -104 M22 -90 Q34 -92 38 -104 M22 -98 Q16 -106 16 -114';
    // Ink goes down for both antlers before any bone does. Since all tines are one path, the bone
    // then runs through the forks without an ink line across them.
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
  bullHorns(brush, { trim }) {
    const horn = 'M20 -62 Q44 -66 56 -84 Q60 -98 50 -112 Q78 -96 74 -70 Q66 -46 30 -46 Z';
    const bone = lighten(trim, 0.15);
    for (const side of [1, -1]) {
      apart(brush, () => {
        // Moving by 4 and then flipping gives 4 - x as well, the same mirror line as elsewhere.
        // The right side gets no move and a scale of 1, so it stays as drawn.
        brush.translate(side < 0 ? 4 : 0, 0);
        brush.scale(side, 1);
        cutOut(brush, horn, bone, side > 0 ? [14, 78] : [78, 14], () => {
          crease(brush, 'M34 -66 L36 -46 M46 -72 L52 -52 M56 -82 L68 -66', bone, 2);
          // The box is larger than the tip of the horn and counts on cutOut to keep the paint
          // within the outline.
          shape(brush, 'M44 -120 H84 V-88 H52 Z', darken(bone, 0.5));
        });
      });
    }
  },
  oneHorn(brush, { trim }) {
    const horn = lighten(trim, 0.3);
    cutOut(brush, 'M-4 -62 Q0 -92 22 -122 Q24 -90 16 -60 Z', horn, [-8, 24], () =>
      crease(brush, 'M-2 -72 L16 -68 M2 -84 L18 -80 M8 -96 L20 -92', horn, 2),
    );
  },
  roundEars(brush, { hair }) {
    for (const x of [-27, 32]) {
      shape(brush, circle(x, -70, 14), hair, INK, 3);
      shape(brush, circle(x, -69, 7), '#f0b8a4');
    }
  },
  /** A man's small cap of gold around his knot. */
  cap(brush, { hair, trim }) {
    bun(brush, hair);
    cutOut(brush, 'M-13 -74 L-16 -90 Q2 -97 20 -90 L17 -74 Q2 -69 -13 -74 Z', gold, [-18, 22], () =>
      gleam(brush, 'M-10 -86 Q2 -91 14 -86', gold, 2),
    );
    shape(brush, 'M-25 -81 H30', null, INK, 5.4);
    shape(brush, 'M-25 -81 H30', null, lighten(trim, 0.2), 2.4);
  },
  /** A general's headgear with two long feathers of a pheasant. */
  plumes(brush, look) {
    const feather = look.weaponColour ?? '#d9843a';
    for (const [line, colour, width] of [
      ['M-4 -84 Q-14 -150 -70 -150 Q-92 -148 -94 -122', feather, 8],
      ['M12 -84 Q14 -152 -34 -162 Q-62 -164 -74 -146', feather, 8],
    ] as const) {
      shape(brush, line, null, INK, width + 4);
      shape(brush, line, null, colour, width);
      // Short dashes across the width of the vane make the bars of the feather. The dash belongs
      // to the brush, so it must be cleared again, or the next outlines would be broken up too.
      brush.setLineDash([3, 9]);
      shape(brush, line, null, darken(colour, 0.5), width - 2);
      brush.setLineDash([]);
    }
    // Painted after the feathers, so that their roots at y = -84 vanish under the cap.
    cutOut(
      brush,
      'M-36 -44 Q-40 -84 2 -87 Q44 -84 39 -44 Q30 -56 2 -57 Q-26 -56 -36 -44 Z',
      look.sash,
      [-50, 50],
    );
    cutOut(
      brush,
      'M-37 -46 Q2 -66 40 -46 L42 -58 L30 -66 L24 -78 L12 -72 L3 -92 L-6 -72 L-18 -78 L-25 -66 L-38 -58 Z',
      gold,
      [-42, 46],
    );
    shape(brush, circle(3, -68, 5), look.trim, INK, 1.8);
  },
  /** Two high loops of hair, as those wear who fly. */
  loops(brush, { hair, sash }) {
    for (const x of [-17, 22]) {
      const loop = circle(x, -88, 14);
      // The circle is stroked, not filled: with radius 14 and width 14 the ink spans 7 to 21 from
      // the centre, so a hole of radius 7 stays open. The hair on top spans 9.8 to 18.2.
      shape(brush, loop, null, INK, 14);
      shape(brush, loop, null, hair, 8.4);
      shape(brush, `M${x + 4} -101 Q${x + 13} -98 ${x + 14} -88`, null, fade(lighten(hair, 0.6), 0.6), 2);
    }
    cutOut(brush, 'M-16 -74 Q2 -84 22 -74 L20 -66 Q2 -74 -14 -66 Z', gold, [-18, 24]);
    shape(brush, circle(3, -76, 5), lighten(sash, 0.2), INK, 1.8);
  },
  /** The flat hat of kings with its strings of beads. */
  beads(brush, { hair, sash, trim }) {
    bun(brush, hair);
    cutOut(brush, 'M-26 -70 Q2 -80 32 -70 L30 -92 H-24 Z', darken(sash, 0.4), [-30, 36]);
    shape(brush, 'M-26 -72 Q2 -82 32 -72', null, gold, 4);
    cutOut(brush, 'M-50 -92 L-44 -102 H52 L58 -92 Z', darken(sash, 0.5), [-56, 62], () =>
      shape(brush, 'M-60 -95 H70 V-90 H-60 Z', gold),
    );
    // Three strings hang on each side, and the stretch from -26 to 34 is left free for the face.
    for (const x of [-46, -36, -26, 34, 44, 54]) {
      shape(brush, `M${x} -92 V-56`, null, gold, 1.6);
      for (const y of [-84, -73, -62]) shape(brush, circle(x, y, 3.2), lighten(trim, 0.1), INK, 1.4);
    }
  },
  phoenix(brush, { hair, sash }) {
    bun(brush, hair);
    const wing =
      'M6 -72 Q22 -92 50 -100 Q46 -92 42 -88 Q50 -88 54 -86 Q48 -78 40 -77 Q46 -74 48 -70 Q30 -62 8 -66 Z';
    for (const side of [1, -1]) {
      apart(brush, () => {
        brush.translate(side < 0 ? 4 : 0, 0);
        brush.scale(side, 1);
        cutOut(brush, wing, gold, side > 0 ? [0, 56] : [56, 0], () =>
          crease(brush, 'M14 -74 Q28 -86 42 -89 M16 -70 Q30 -76 42 -78', gold, 1.8),
        );
        // The pendant is drawn inside the flipped space, so it follows its wing: at 42 on the
        // right and at -38 on the left.
        shape(brush, 'M42 -70 V-40', null, gold, 2);
        shape(brush, circle(42, -37, 4), sash, INK, 1.6);
      });
    }
    // The body of the bird covers the roots of both wings, so it has to follow them.
    cutOut(
      brush,
      'M-4 -70 Q-8 -88 2 -104 Q-2 -112 6 -116 L16 -110 L10 -106 Q14 -88 10 -70 Z',
      gold,
      [-8, 18],
    );
    shape(brush, circle(3, -78, 4.6), lighten(sash, 0.25), INK, 1.8);
  },
  /** The crown of a tree. */
  leaves(brush, { hair, trim }) {
    shape(brush, 'M-14 -66 Q-30 -96 -52 -106 M2 -68 V-112 M20 -66 Q34 -94 58 -102', null, INK, 10);
    shape(brush, 'M-14 -66 Q-30 -96 -52 -106 M2 -68 V-112 M20 -66 Q34 -94 58 -102', null, '#7a5a34', 5.4);
    for (const [x, y, radius, tone] of [
      [-58, -84, 25, -0.12],
      [64, -82, 25, 0],
      [-36, -112, 26, 0],
      [42, -112, 26, 0.12],
      [2, -124, 30, 0.08],
      [-24, -78, 22, -0.1],
      [30, -78, 22, 0.02],
      [3, -84, 20, -0.04],
    ] as const) {
      // The sign of the tone picks the direction, and darken gets the amount without its sign:
      // -0.12 darkens by 0.12, while 0 goes to lighten and adds nothing.
      const leaf = tone < 0 ? darken(hair, -tone) : lighten(hair, tone);
      cutOut(brush, tuft(x, y, radius), leaf, [x - radius, x + radius]);
    }
    for (const [x, y] of [
      [-40, -104],
      [20, -128],
      [54, -96],
    ] as const)
      shape(brush, circle(x, y, 4.4), trim, INK, 1.6);
  },
  flame(brush, { weaponColour = '#ff9a3a' }) {
    const fire =
      'M-34 -56 Q-44 -84 -30 -100 Q-26 -88 -18 -84 Q-18 -112 4 -132 Q2 -110 16 -98 Q22 -108 20 -118 Q42 -98 38 -56 Q20 -74 2 -74 Q-18 -74 -34 -56 Z';
    cutOut(brush, fire, weaponColour, [-44, 44], () =>
      shape(brush, 'M-20 -60 Q-14 -84 2 -104 Q4 -86 22 -64 Z', '#fff0a8'),
    );
  },
  /** The black gauze hat of officials. */
  scholar(brush, { trim }) {
    const gauze = '#2a2630';
    for (const side of [1, -1]) {
      apart(brush, () => {
        brush.translate(side < 0 ? 4 : 0, 0);
        brush.scale(side, 1);
        cutOut(brush, 'M28 -66 Q50 -80 80 -76 Q86 -68 78 -62 Q52 -60 28 -58 Z', gauze, [20, 90]);
      });
    }
    // The cap follows the two wings and overlaps their inner ends.
    cutOut(
      brush,
      'M-35 -46 Q-36 -72 -22 -76 Q-20 -102 4 -102 Q28 -100 27 -76 Q40 -72 38 -46 Q2 -62 -35 -46 Z',
      gauze,
      [-44, 46],
      () => shape(brush, 'M-24 -76 Q2 -84 29 -76', null, lighten(gauze, 0.3), 2.4),
    );
    shape(brush, circle(3, -64, 5), trim, INK, 1.8);
  },
  turban(brush, { sash }) {
    cutOut(
      brush,
      'M-36 -42 Q-42 -82 2 -84 Q44 -82 39 -42 Q24 -58 2 -56 Q-22 -58 -36 -42 Z',
      sash,
      [-44, 46],
      () => crease(brush, 'M-34 -52 Q0 -76 36 -60 M-28 -68 Q4 -84 34 -72', sash, 2.6),
    );
    cutOut(
      brush,
      'M-34 -54 Q-58 -60 -66 -40 Q-54 -44 -50 -38 Q-56 -30 -54 -20 Q-38 -28 -32 -44 Z',
      sash,
      [-66, -30],
    );
  },
  hood(brush, { robe, trim }) {
    cutOut(
      brush,
      'M-38 0 Q-56 -60 -20 -88 Q-2 -104 -14 -118 Q48 -104 44 -40 Q44 -14 36 0 Q36 -30 30 -46 Q18 -62 2 -62 Q-20 -62 -27 -42 Q-30 -20 -26 2 Z',
      robe,
      [-54, 54],
      () => {
        // This repeats the inner edge of the hood without closing it, so the trim does not run
        // along the neck. Change both paths together.
        shape(brush, 'M36 0 Q36 -30 30 -46 Q18 -62 2 -62 Q-20 -62 -27 -42 Q-30 -20 -26 2', null, trim, 7);
        crease(brush, 'M-40 -30 Q-42 -70 -14 -92', robe, 2.6);
      },
    );
  },
  iceCrown(brush, { weaponColour = '#a8e0ff' }) {
    const ice = lighten(weaponColour, 0.3);
    for (const [x, tall, lean] of [
      [-26, 26, -13],
      [31, 26, 13],
      [-13, 38, -7],
      [18, 38, 7],
      [2, 54, 0],
    ] as const) {
      // The feet follow the curve of the band, higher towards the middle: at x = 2 the foot is at
      // -76.4 and the tip at -130.4, at x = -26 they are at -68 and -94.
      const foot = -68 - (28 - Math.abs(x - 2)) * 0.3;
      cutOut(
        brush,
        `M${x - 7} ${foot} L${x + lean} ${foot - tall} L${x + 7} ${foot} Z`,
        ice,
        [x - 8, x + 10],
        () => gleam(brush, `M${x + 2} ${foot - 3} L${x + lean} ${foot - tall + 8}`, '#ffffff', 2),
      );
    }
    // The band hides the feet of the spikes, so it is drawn after them.
    cutOut(brush, 'M-34 -60 Q2 -84 38 -60 L37 -53 Q2 -76 -33 -53 Z', '#dbe8f0', [-36, 40]);
  },
  /** Feathers that stand up from the crown of a bird's head. */
  crest(brush, { sash, trim }) {
    for (const [turn, colour] of [
      [-0.75, darken(sash, 0.1)],
      [0.3, sash],
      [-0.25, lighten(sash, 0.15)],
    ] as const) {
      apart(brush, () => {
        // The move comes before the turn, so each feather pivots on its root at the crown of the
        // head and not on the neck. Angles are in radians: -0.75 leans about 43 degrees to the
        // left.
        brush.translate(2, -68);
        brush.rotate(turn);
        cutOut(brush, 'M-5 4 Q-14 -28 0 -56 Q14 -28 6 4 Z', colour, [-12, 12]);
        shape(brush, circle(0, -36, 4.4), trim, INK, 1.4);
      });
    }
  },
};
