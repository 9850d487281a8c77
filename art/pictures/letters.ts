/** What players send each other: letters, sealed and read, red envelopes, and words in a bubble. */
import { fade } from '../draw/colour.ts';
import { curledCloud } from '../draw/landscape.ts';
import { write } from '../draw/lettering.ts';
import { circle, downward, outward, rounded, shadowed, shape, within } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { gold, jade, paper, red, wood } from './ui/palette.ts';

const SIDE = 96;
/**
 * The body of the sealed letter, open in neither state of the flap; the read one has an outline of
 * its own with a notch.
 */
const SHEET = 'M12 30 H84 V78 Q84 82 80 82 H16 Q12 82 12 78 Z';

/**
 * Builds up from the back: a dark silhouette whose wide edge shows as the outline, the paper, the
 * folds, and last the flap, which covers the upper ends of the folds. The caller gives the flap as
 * a path in the units of SHEET.
 */
function envelope(brush: Brush, flap: string): void {
  shadowed(brush, '#00000066', 4, 3, () => shape(brush, SHEET, wood.black, wood.black, 5));
  shape(brush, SHEET, downward(brush, 30, 82, paper.cream, paper.mid), gold.bronze, 2);
  shape(brush, 'M14 80 L40 56 M82 80 L56 56', null, fade(gold.bronze, 0.7), 2);
  shape(brush, flap, downward(brush, 10, 62, paper.white, paper.mid), wood.black, 3);
}

/** Its flap is up once somebody has looked into it. */
const redEnvelope = (isOpen: boolean): Picture => ({
  width: 260,
  height: 340,
  draw(brush) {
    const sheet = rounded(20, 40, 220, 280, 18);
    shadowed(brush, '#000000aa', 10, 5, () => shape(brush, sheet, red.night));
    // The raised flap and the letter come before the front, which hides their lower parts. The
    // letter spans 26 to 146 and the front starts at 70, so 44 units of it look out.
    if (isOpen) {
      shape(brush, 'M24 70 Q130 -50 236 70 Z', downward(brush, 0, 70, red.dark, red.mid), wood.black, 3);
      shape(
        brush,
        rounded(44, 26, 172, 120, 8),
        downward(brush, 26, 146, paper.white, paper.mid),
        gold.bronze,
        2,
      );
    }
    // Both states end at 317, as 70 + 247 = 43 + 274. Opening lowers the upper edge by 27 and
    // leaves the foot where it was.
    const front = rounded(23, isOpen ? 70 : 43, 214, isOpen ? 247 : 274, 15);
    shape(brush, front, downward(brush, 43, 320, red.light, red.mid, red.dark), gold.mid, 3);
    // The clouds and the closed flap, which is wider than the front, are cut at the front's edge.
    within(brush, front, () => {
      curledCloud(brush, 70, 292, 60, '#8f2a20', fade(gold.mid, 0.8));
      curledCloud(brush, 196, 276, 60, '#8f2a20', fade(gold.mid, 0.8));
      if (!isOpen)
        shape(
          brush,
          'M20 40 H240 V110 Q130 210 20 110 Z',
          downward(brush, 40, 180, '#d9604a', red.mid),
          gold.mid,
          3,
        );
    });
    // When closed, the seal sits on the lowest point of the flap's curve, 160; when open it moves
    // down, clear of the letter.
    const y = isOpen ? 196 : 160;
    shadowed(brush, '#00000088', 6, 3, () => shape(brush, circle(130, y, 45), gold.dark));
    shape(
      brush,
      circle(130, y - 1, 43),
      outward(brush, 120, y - 16, 60, gold.pale, gold.light, gold.mid),
      gold.bronze,
      2,
    );
    write(brush, isOpen ? '福' : '开', 130, y - 2, { size: 54, colours: [red.mid, red.dark] });
  },
});

/** Dark, so that coloured words read as well in it as where they run across the screen. */
const bubble = (top: string, foot: string, edge: string): Picture => ({
  width: 60,
  height: 60,
  slice: [24, 24, 24, 24],
  // The slices of 24 leave a middle of 12 by 12 to stretch. The round corners end at 19, inside
  // the slices, so they keep their form at any size; a larger radius needs larger slices.
  draw(brush) {
    shadowed(brush, '#00000055', 3, 2, () => shape(brush, rounded(3, 2, 54, 54, 16), wood.black));
    shape(brush, rounded(4, 3, 52, 52, 15), downward(brush, 3, 55, top, foot), edge, 2);
  },
});

export const pictures: Pictures = {
  img_red_envelope_png: redEnvelope(false),
  img_red_envelope_open_png: redEnvelope(true),
  bubble_theirs_png: bubble('#3b2a1e', '#2a1d14', gold.bronze),
  bubble_own_png: bubble('#1f5f50', '#123f35', jade.light),
  btn_sticker_png: {
    width: 72,
    height: 72,
    draw(brush) {
      shadowed(brush, '#00000066', 3, 2, () => shape(brush, circle(36, 35, 29), wood.black));
      shape(
        brush,
        circle(36, 35, 27),
        outward(brush, 30, 26, 34, gold.pale, gold.light, gold.mid),
        gold.bronze,
        2,
      );
      shape(brush, circle(27, 30, 3.6), wood.dark);
      shape(brush, circle(45, 30, 3.6), wood.dark);
      // A stroke without a filling, since the mouth is just a curve.
      shape(brush, 'M22 41 Q36 56 50 41', null, wood.dark, 4);
    },
  },

  img_letter_png: {
    width: SIDE,
    height: SIDE,
    draw(brush) {
      envelope(brush, 'M12 30 H84 L52 60 Q48 63 44 60 Z');
      // The seal covers the tip of the flap, so it follows the envelope.
      shadowed(brush, '#00000080', 3, 2, () => shape(brush, circle(48, 56, 13), red.dark));
      shape(brush, circle(48, 55, 11.5), outward(brush, 45, 51, 13, red.light, red.mid));
      shape(brush, 'M43 51 H53 V59 H43 Z M48 48 V62', null, fade(gold.pale, 0.85), 2);
    },
  },
  img_letter_read_png: {
    width: SIDE,
    height: SIDE,
    // Order makes the depth here: raised flap, sheet, its lines, and then the pocket, whose notch
    // down to 58 lets the sheet look out.
    draw(brush) {
      shape(brush, 'M12 31 L46 7 Q48 5 50 7 L84 31 Z', paper.dark, wood.black, 3);
      shape(brush, 'M21 14 H75 V62 H21 Z', paper.white, gold.bronze, 2);
      // The last line stops at 54 instead of 67, like the end of a paragraph.
      for (const y of [24, 33, 42])
        shape(brush, `M29 ${y} H${y === 42 ? 54 : 67}`, null, fade(wood.mid, 0.6), 3);
      shape(
        brush,
        'M12 31 L48 58 L84 31 V78 Q84 82 80 82 H16 Q12 82 12 78 Z',
        downward(brush, 31, 82, paper.cream, paper.mid),
        wood.black,
        3,
      );
      shape(brush, 'M14 80 L42 54 M82 80 L54 54', null, fade(gold.bronze, 0.7), 2);
    },
  },
};
