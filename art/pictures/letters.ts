/** Letters as the mail shows them: sealed, and read. */
import { fade } from '../draw/colour.ts';
import { circle, downward, outward, shadowed, shape } from '../draw/paint.ts';
import type { Brush, Pictures } from '../Picture.ts';
import { gold, paper, red, wood } from './ui/palette.ts';

const SIDE = 96;
const SHEET = 'M12 30 H84 V78 Q84 82 80 82 H16 Q12 82 12 78 Z';

function envelope(brush: Brush, flap: string): void {
  shadowed(brush, '#00000066', 4, 3, () => shape(brush, SHEET, wood.black, wood.black, 5));
  shape(brush, SHEET, downward(brush, 30, 82, paper.cream, paper.mid), gold.bronze, 2);
  shape(brush, 'M14 80 L40 56 M82 80 L56 56', null, fade(gold.bronze, 0.7), 2);
  shape(brush, flap, downward(brush, 10, 62, paper.white, paper.mid), wood.black, 3);
}

export const pictures: Pictures = {
  img_letter_png: {
    width: SIDE,
    height: SIDE,
    draw(brush) {
      envelope(brush, 'M12 30 H84 L52 60 Q48 63 44 60 Z');
      shadowed(brush, '#00000080', 3, 2, () => shape(brush, circle(48, 56, 13), red.dark));
      shape(brush, circle(48, 55, 11.5), outward(brush, 45, 51, 13, red.light, red.mid));
      shape(brush, 'M43 51 H53 V59 H43 Z M48 48 V62', null, fade(gold.pale, 0.85), 2);
    },
  },
  img_letter_read_png: {
    width: SIDE,
    height: SIDE,
    draw(brush) {
      shape(brush, 'M12 31 L46 7 Q48 5 50 7 L84 31 Z', paper.dark, wood.black, 3);
      shape(brush, 'M21 14 H75 V62 H21 Z', paper.white, gold.bronze, 2);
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
