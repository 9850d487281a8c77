/** What the dolls wear or grow on their backs: the largest part of many outlines. */
import { darken, lighten } from '../../draw/colour.ts';
import { apart, circle, downward, outward, shape } from '../../draw/paint.ts';
import type { Brush } from '../../Picture.ts';
import type { Part } from '../../Skeleton.ts';
import { crease, cutOut, gleam, INK, NOTHING } from './cloth.ts';
import type { Look } from './Look.ts';

/**
 * A painter draws from the waist at 0 0 with y growing downward, so negative heights lie above the
 * belt. It gets the whole look and takes from it the colours it needs.
 */
type Back = (brush: Brush, look: Look) => void;

/**
 * The key type makes the compiler ask for a painter for each kind that Look allows, and rooms
 * below is typed the same way. A new kind therefore needs a name in Look, a painter here and a
 * room there. A changed outline has to be checked against its room as well: the long rays of the
 * sun reach 100 above a centre at -56, thus -156, and its room begins at -160.
 */
const backs: Record<NonNullable<Look['back']>, Back> = {
  cape(brush, { sash }) {
    const cloth = darken(sash, 0.12);
    cutOut(
      brush,
      'M-18 -34 Q2 -42 20 -34 Q26 10 22 56 Q-6 68 -54 60 Q-40 10 -18 -34 Z',
      cloth,
      [-60, 30],
      () => {
        crease(brush, 'M-12 -28 Q-26 20 -34 60 M0 -30 Q-6 20 -10 62', cloth, 3);
      },
    );
  },
  wings(brush, { trim }) {
    const feather = lighten(trim, 0.45);
    for (const side of [1, -1]) {
      apart(brush, () => {
        // Scaling by -1 mirrors the one path for the left wing. The edges handed to cutOut are
        // swapped with it: 90 in the mirrored frame lies at -90 on the picture, so [90, 0] still
        // runs from left to right there, as [0, 90] does for the right wing.
        brush.scale(side, 1);
        cutOut(
          brush,
          'M6 -22 Q34 -74 78 -72 Q74 -60 66 -54 Q76 -50 80 -44 Q70 -34 58 -34 Q66 -28 68 -20 Q56 -12 44 -16 Q48 -8 46 -2 Q22 4 6 -10 Z',
          feather,
          side > 0 ? [0, 90] : [90, 0],
          () =>
            crease(
              brush,
              'M16 -26 Q40 -56 66 -54 M18 -20 Q40 -36 58 -34 M18 -14 Q34 -20 44 -16',
              feather,
              2.2,
              0.25,
            ),
        );
      });
    }
  },
  tails(brush, { hair }) {
    for (const turn of [-62, -36, -10]) {
      apart(brush, () => {
        // Moved first and turned after, so that each tail swings about a root at -4 12. The path
        // stands upright and the turns are negative, so the three lean to the left, and the one at
        // -10 is drawn last, over its neighbours.
        brush.translate(-4, 12);
        brush.rotate((turn * Math.PI) / 180);
        cutOut(
          brush,
          'M-4 0 Q-24 -30 -10 -70 Q-4 -84 4 -86 Q20 -64 16 -36 Q12 -12 5 0 Z',
          hair,
          [-20, 22],
          () => shape(brush, 'M-16 -56 L-6 -62 L0 -54 L8 -64 L20 -56 V-90 H-16 Z', '#fff3e4'),
        );
      });
    }
  },
  ribbons(brush, { sash }) {
    const silk = lighten(sash, 0.25);
    const band = 'M16 -34 Q64 -70 70 -24 Q72 10 48 30 Q62 6 56 -18 Q46 -48 18 -24 Z';
    cutOut(brush, band, silk, [10, 76], () => gleam(brush, 'M24 -36 Q58 -56 63 -20', silk, 2.4));
    apart(brush, () => {
      // The same band mirrored, with its edges swapped to 76 and 10 because they land at -76 and
      // -10.
      brush.scale(-1, 1);
      cutOut(brush, band, silk, [76, 10]);
    });
  },
  swords(brush, { trim }) {
    for (const turn of [-34, 0, 34]) {
      apart(brush, () => {
        brush.translate(0, 4);
        brush.rotate((turn * Math.PI) / 180);
        // The shading is measured from tip to guard in the turned frame, so it follows the blade
        // at any angle.
        shape(
          brush,
          'M-4 0 L-3 -88 L0 -96 L3 -88 L4 0 Z',
          downward(brush, -96, 0, '#ffffff', '#9fb6c2'),
          INK,
          2.4,
        );
        shape(brush, 'M-9 -2 H9 V4 H-9 Z', trim, INK, 2);
      });
    }
  },
  /** Of an eagle, raised high. */
  greatWings(brush, { trim, weaponColour }) {
    const feather = lighten(trim, 0.2);
    // The weapon's colour may be missing from a look; the tips then take a darker tone of the
    // trim, so that they still stand out from the feathers.
    const tips = weaponColour ?? darken(trim, 0.3);
    for (const side of [-1, 1]) {
      apart(brush, () => {
        brush.scale(side, 1);
        cutOut(
          brush,
          'M4 -14 Q30 -64 74 -112 Q112 -128 126 -124 Q118 -112 116 -104 Q126 -102 130 -96 Q120 -86 112 -82 Q120 -78 122 -72 Q110 -62 98 -60 Q104 -54 104 -48 Q90 -40 78 -40 Q82 -34 80 -28 Q46 -14 6 0 Z',
          feather,
          side > 0 ? [0, 130] : [130, 0],
          () => {
            // Reaches out to 140 although the wing ends at 126. It is drawn inside the callback
            // and counts on cutOut to hold it to the outline, which is why its outer side need not
            // follow the feathers.
            shape(brush, 'M140 -130 L96 -122 Q92 -88 72 -54 Q60 -34 40 -8 H140 Z', tips);
            crease(
              brush,
              'M18 -22 Q64 -62 112 -108 M18 -18 Q66 -50 112 -84 M18 -14 Q60 -38 98 -60 M18 -10 Q50 -26 78 -38',
              tips,
              2.4,
              0.35,
            );
          },
        );
      });
    }
  },
  batWings(brush, { sash }) {
    const skin = darken(sash, 0.3);
    for (const side of [-1, 1]) {
      apart(brush, () => {
        brush.scale(side, 1);
        // The three ribs end just above the points of the scalloped lower edge: at 78 -24, 54 -16
        // and 34 -6, over points at 78 -22, 54 -14 and 34 -4. Move a point and its rib has to move
        // too.
        cutOut(
          brush,
          'M6 -20 Q26 -66 58 -92 Q56 -98 62 -106 L68 -92 Q92 -70 102 -26 Q88 -34 78 -22 Q66 -32 54 -14 Q42 -22 34 -4 Q20 -10 6 -6 Z',
          skin,
          side > 0 ? [0, 104] : [104, 0],
          () =>
            crease(brush, 'M64 -92 Q76 -60 78 -24 M62 -90 Q60 -50 54 -16 M60 -90 Q40 -50 34 -6', skin, 3.4),
        );
      });
    }
  },
  nineTails(brush, { hair, trim }) {
    // The outermost tails come first on each side, and the upright one is last, so that it covers
    // the roots of the others. The remainder by 4 shades them by turns: 100 and 56 divide evenly
    // and keep the hair colour, 78 and 34 leave 2 and are darkened, so neighbours in the fan
    // differ.
    for (const turn of [-100, -78, -56, -34, 34, 56, 78, 100, 0]) {
      apart(brush, () => {
        brush.translate(0, 8);
        brush.rotate((turn * Math.PI) / 180);
        cutOut(
          brush,
          'M-5 0 Q-22 -40 -14 -84 Q-8 -112 6 -120 Q20 -92 17 -60 Q14 -24 6 0 Z',
          turn % 4 ? darken(hair, 0.08) : hair,
          [-20, 22],
          () => shape(brush, 'M-24 -84 L-8 -92 L0 -80 L8 -92 L24 -82 V-124 H-24 Z', lighten(trim, 0.4)),
        );
      });
    }
  },
  /** Silk that floats in an arc above the head, as heavenly maidens wear it. */
  silkRing(brush, { sash }) {
    const silk = lighten(sash, 0.3);
    const line =
      'M-34 66 Q-78 58 -62 20 Q-48 -8 -66 -40 Q-76 -108 0 -128 Q76 -108 68 -40 Q52 -6 66 18 Q86 50 52 70';
    // One line stroked three times, from wide to narrow. The silk of 11 over the ink of 17 leaves
    // a rim of 3 on either side; in another order the ink would hide the rest.
    shape(brush, line, null, INK, 17);
    shape(brush, line, null, silk, 11);
    shape(brush, line, null, lighten(silk, 0.5), 2.4);
  },
  swordBox(brush, { sash, trim }) {
    apart(brush, () => {
      brush.rotate(-0.42);
      // The hilts come before the box, whose upper edge at -60 then lies over the feet of the
      // grips. The whole group is tilted at once, so hilts and box stay in line.
      for (const x of [-11, 0, 11]) {
        shape(brush, `M${x - 2.6} -60 V-84 H${x + 2.6} V-60 Z`, darken(sash, 0.2), INK, 2.4);
        shape(brush, circle(x, -87, 4), trim, INK, 2);
        shape(brush, `M${x - 7} -64 H${x + 7}`, null, '#e6b045', 4);
      }
      cutOut(brush, 'M-19 -60 H19 L15 46 H-15 Z', '#7a4a26', [-24, 24], () => {
        shape(brush, 'M-24 -46 H24 V-38 H-24 Z M-24 22 H24 V30 H-24 Z', '#e6b045');
        crease(brush, 'M-6 -36 V20 M6 -36 V20', '#7a4a26');
      });
    });
  },
  /** The four flags of a general on the stage. */
  banners(brush, { sash, trim }) {
    // The two outer flags are drawn first and the two inner ones over them. The poles share one
    // foot at 0 -12, because the brush is moved before it is turned.
    for (const turn of [-52, 44, -22, 18]) {
      apart(brush, () => {
        brush.translate(0, -12);
        brush.rotate((turn * Math.PI) / 180);
        shape(brush, 'M0 0 V-112', null, INK, 6);
        shape(brush, 'M0 0 V-112', null, '#e6b045', 2.6);
        // Makes each flag fly away from the middle: a turn of -52 gives -1 and a cloth from 0 to
        // -46. The path is built with the sign instead of a mirrored brush, so the edges are
        // written out from left to right.
        const side = turn < 0 ? -1 : 1;
        cutOut(
          brush,
          `M0 -108 L${side * 46} -86 L${side * 36} -78 L${side * 42} -66 L0 -54 Z`,
          sash,
          side > 0 ? [0, 46] : [-46, 0],
          () => shape(brush, `M${side * 50} -90 L${side * 26} -78 L${side * 50} -60 Z`, trim),
        );
        shape(brush, 'M0 -124 L5 -112 H-5 Z', '#e8eef2', INK, 2);
      });
    }
  },
  /** The ring of drums on which thunder is beaten. */
  drums(brush, { sash, weaponColour = '#b79aff' }) {
    shape(brush, circle(0, -42, 74), null, INK, 10);
    shape(brush, circle(0, -42, 74), null, '#e6b045', 4.6);
    for (let drum = 0; drum < 8; drum++) {
      // The extra eighth of pi sets the first drum at 22.5 degrees, so no drum hangs exactly at
      // the top, the bottom or the sides. That first one lies at about 68 -14, on the ring of
      // radius 74 around 0 -42.
      const angle = (drum / 8) * Math.PI * 2 + Math.PI / 8;
      const [x, y] = [Math.cos(angle) * 74, -42 + Math.sin(angle) * 74];
      shape(brush, circle(x, y, 17), sash, INK, 3);
      shape(brush, circle(x, y, 11.5), '#f8ecd0', '#e6b045', 2.4);
      // H takes an absolute x, so the zigzag is written out from the centre of the drum instead of
      // moving the brush.
      shape(
        brush,
        `M${x + 2} ${y - 8} L${x - 5} ${y + 1} H${x} L${x - 2} ${y + 8} L${x + 5} ${y - 1} H${x} Z`,
        darken(weaponColour, 0.2),
      );
    }
  },
  /** The sun itself, with its tongues of fire. */
  sun(brush, { weaponColour = '#ffb04a' }) {
    apart(brush, () => {
      brush.translate(0, -56);
      for (let ray = 0; ray < 12; ray++) {
        // The turns add up within the one saved state: twelve steps of 30 degrees close the
        // circle. The brush turns before it draws, so the first ray stands at 30 degrees and the
        // last one upright. Even rays are the long ones, to 100, and odd ones end at 84.
        brush.rotate(Math.PI / 6);
        shape(
          brush,
          ray % 2 ? 'M-11 -56 Q-4 -70 8 -84 Q6 -66 12 -54 Z' : 'M-13 -56 Q-8 -80 6 -100 Q4 -72 14 -54 Z',
          weaponColour,
          INK,
          3,
        );
      }
      // Comes after the rays, whose roots lie about 56 from the centre and so vanish under a disc
      // of radius 62.
      shape(
        brush,
        circle(0, 0, 62),
        outward(brush, 0, 0, 62, '#fff6c8', [0.72, '#ffd75a'], weaponColour),
        INK,
        3,
      );
      shape(brush, circle(0, 0, 50), null, '#ffffff99', 2.4);
    });
  },
  basket(brush, { trim }) {
    const reed = '#c9995a';
    // The herbs go in before the basket. Their stems start at -22, below its rim at -30, so the
    // reed painted next hides the feet.
    for (const [x, y, colour] of [
      [-38, -44, '#6fa84a'],
      [-22, -52, '#8fc45a'],
      [-50, -38, '#e88aa0'],
      [-12, -46, '#5a9a4a'],
    ] as const)
      cutOut(brush, `M${x - 8} -22 Q${x - 16} ${y} ${x} ${y - 14} Q${x + 14} ${y} ${x + 8} -22 Z`, colour, [
        x - 12,
        x + 12,
      ]);
    cutOut(brush, 'M-62 -30 H0 Q-2 14 -14 26 H-46 Q-60 12 -62 -30 Z', reed, [-64, 4], () => {
      crease(brush, 'M-62 -14 H4 M-60 0 H2 M-54 14 H0 M-48 -30 V26 M-32 -30 V26 M-16 -30 V26', reed, 2);
      shape(brush, 'M-70 -34 H8 V-26 H-70 Z', trim);
    });
  },
  /** Of a tortoise, as large as a shield. */
  shell(brush, { robe, trim }) {
    const horn = darken(robe, 0.15);
    cutOut(brush, 'M-58 8 Q-66 -54 -2 -66 Q62 -54 58 8 Q40 52 0 54 Q-42 52 -58 8 Z', horn, [-64, 62], () => {
      shape(brush, 'M-24 -30 L2 -44 L28 -30 V4 L2 18 L-24 4 Z', lighten(horn, 0.16), trim, 3.4);
      // Six seams, one from each corner of the middle plate outward. They overrun the shell and
      // depend on cutOut to end them at its edge.
      shape(
        brush,
        'M2 -44 V-70 M28 -30 L50 -46 M28 4 L56 22 M2 18 V58 M-24 4 L-54 24 M-24 -30 L-48 -46',
        null,
        trim,
        3.4,
      );
    });
  },
  branches(brush, { hair, sash }) {
    const wood = '#7a5a34';
    const lines =
      'M-8 -20 Q-44 -44 -60 -92 M-36 -50 Q-62 -54 -78 -44 M8 -20 Q44 -48 54 -98 M34 -54 Q60 -62 78 -52';
    shape(brush, lines, null, INK, 11);
    shape(brush, lines, null, wood, 6);
    // The first four balls of leaves sit at the ends of the lines above, such as 15 wide around
    // -62 -96 for the branch that ends at -60 -92; the last two fill the way between. A changed
    // branch needs its leaves moved along.
    for (const [x, y, radius] of [
      [-62, -96, 15],
      [-82, -46, 12],
      [56, -100, 15],
      [82, -54, 12],
      [-46, -70, 10],
      [46, -76, 10],
    ] as const) {
      // The light is set 4 to the right of the centre and 5 above it, which makes the ball look
      // lit from the upper right.
      shape(
        brush,
        circle(x, y, radius),
        outward(brush, x + 4, y - 5, radius * 1.3, lighten(hair, 0.3), hair),
        INK,
        3,
      );
      shape(brush, circle(x + 3, y + 2, 3), sash);
    }
  },
  quiver(brush, { sash, trim }) {
    apart(brush, () => {
      brush.translate(-16, -6);
      brush.rotate(-0.5);
      // The shafts run down to -40, inside the quiver that opens at -46 and is painted after them,
      // so the arrows seem to stand in it.
      for (const x of [-8, 0, 8]) {
        shape(brush, `M${x} -40 V-70`, null, INK, 4);
        cutOut(brush, `M${x - 5} -58 L${x - 6} -78 L${x} -70 L${x + 6} -78 L${x + 5} -58 Z`, trim, [
          x - 6,
          x + 8,
        ]);
      }
      cutOut(brush, 'M-14 -46 H14 L10 34 H-10 Z', darken(sash, 0.2), [-18, 18], () =>
        shape(brush, 'M-18 -38 H18 V-30 H-18 Z', '#e6b045'),
      );
    });
  },
};

/** Room around the waist. */
const rooms: Record<NonNullable<Look['back']>, Part['room']> = {
  cape: [-60, -44, 30, 70],
  wings: [-84, -78, 84, 8],
  greatWings: [-134, -130, 134, 8],
  batWings: [-106, -110, 106, 4],
  tails: [-92, -90, 24, 24],
  nineTails: [-126, -118, 126, 40],
  ribbons: [-76, -62, 76, 34],
  silkRing: [-92, -138, 92, 82],
  swords: [-64, -96, 64, 14],
  swordBox: [-66, -98, 44, 60],
  banners: [-104, -134, 104, 6],
  drums: [-96, -138, 96, 54],
  sun: [-104, -160, 104, 48],
  basket: [-68, -78, 10, 32],
  shell: [-66, -72, 66, 60],
  branches: [-98, -120, 98, 6],
  quiver: [-68, -86, 22, 40],
};

/** Behind everything else. Joint: the waist. */
export const back = (look: Look): Part => ({
  room: look.back ? rooms[look.back] : NOTHING.room,
  // Without a back there is nothing to draw, and the room above falls back to that of NOTHING.
  // Both tests ask for the same field and have to stay alike.
  draw(brush) {
    if (look.back) backs[look.back](brush, look);
  },
});
