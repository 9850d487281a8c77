/** Hair of the doll: what frames the face, and what swings behind the body. */
import { darken, fade, lighten } from '../../draw/colour.ts';
import { shape } from '../../draw/paint.ts';
import type { Part } from '../../Skeleton.ts';
import { crease, cutOut } from './cloth.ts';
import { headdresses, headdressRoom } from './headdresses.ts';
import type { Look } from './Look.ts';

/**
 * Measured like the faces in head.ts, with y growing downwards: the skull ends at -67 and the hair
 * at -75 to -77, so it stands 8 to 10 points above. Each path runs over the crown and returns
 * along the hairline, which leaves the face open.
 */
const FRONT: Record<Exclude<Look['hairFront'], 'none'>, string> = {
  parted:
    'M-33 -22 Q-40 -74 2 -76 Q43 -75 36 -24 Q33 -34 31 -42 Q20 -46 13 -60 Q4 -44 -16 -42 Q-26 -40 -28 -30 Q-29 -20 -27 -10 Q-33 -14 -33 -22 Z',
  swept:
    'M-33 -24 Q-41 -75 4 -77 Q44 -74 37 -26 Q35 -38 30 -46 Q26 -40 18 -39 Q22 -44 22 -50 Q10 -38 -8 -37 Q-2 -42 0 -48 Q-14 -44 -25 -34 Q-28 -24 -26 -8 Q-33 -14 -33 -24 Z',
  fringe:
    'M-33 -14 Q-42 -75 2 -76 Q44 -75 37 -14 Q33 -8 32 -16 Q33 -30 31 -40 L24 -38 L21 -45 L13 -38 L8 -46 L1 -38 L-4 -46 L-11 -38 L-17 -45 L-25 -36 Q-29 -26 -27 -8 Q-32 -6 -33 -14 Z',
  locks:
    'M-34 4 Q-42 -74 2 -76 Q44 -75 38 4 Q32 0 30 -10 Q33 -34 29 -44 Q18 -50 5 -64 Q-8 -50 -22 -46 Q-30 -34 -25 -8 Q-28 2 -34 4 Z',
  bare: 'M-33 -30 Q-38 -74 2 -75 Q41 -74 35 -32 Q33 -50 22 -57 Q12 -55 5 -62 Q-4 -55 -16 -56 Q-28 -48 -29 -28 Q-32 -26 -33 -30 Z',
};

export const hairFront = (look: Look): Part => ({
  room: headdressRoom(look),
  draw(brush) {
    const { hair } = look;
    // Without front hair the headdress below is still painted.
    if (look.hairFront !== 'none')
      cutOut(brush, FRONT[look.hairFront], hair, [-54, 58], () => {
        // One set of strands serves all styles because cutOut clips it to the outline. With 'bare'
        // the hairline climbs to -62, so the strand that begins at -4 -44 starts on the forehead
        // and only its upper end shows.
        crease(brush, 'M-24 -40 Q-24 -60 -6 -70 M30 -42 Q30 -60 14 -70 M-4 -44 Q4 -54 8 -70', hair, 2.2, 0.5);
        shape(brush, 'M-22 -58 Q0 -72 26 -59 Q2 -65 -22 -58 Z', fade(lighten(hair, 0.6), 0.5));
      });
    // Comes after the hair so that it lies on top. A look that names no headdress wears a bun;
    // 'none' is looked up and called like the others, so the table needs an entry for it.
    headdresses[look.headdress ?? 'bun'](brush, look);
  },
});

/**
 * Like the front hair these are measured from the neck, not from the joint at the crown; the shift
 * in `draw` makes up for it.
 */
const BACK: Record<Exclude<Look['hairBack'], 'none'>, string> = {
  long: 'M-36 -44 Q-34 -72 2 -72 Q38 -70 36 -42 Q42 0 34 40 Q26 62 8 60 Q-2 66 -14 60 Q-40 62 -44 36 Q-46 -4 -36 -44 Z',
  short: 'M-37 -44 Q-34 -72 2 -72 Q38 -70 36 -42 Q38 -16 26 -2 Q2 10 -24 0 Q-40 -12 -37 -44 Z',
  tail: 'M-8 -84 Q-50 -98 -64 -56 Q-74 -14 -56 34 Q-52 8 -42 -2 Q-44 20 -34 40 Q-28 -4 -22 -34 Q-34 -60 -4 -66 Z',
  twin: 'M-26 -62 Q-58 -62 -58 -22 Q-60 20 -46 44 Q-42 16 -32 -2 Q-24 -30 -24 -50 Z M30 -62 Q62 -60 60 -22 Q62 18 50 40 Q46 14 36 -4 Q28 -30 26 -50 Z',
  braid:
    'M-37 -44 Q-34 -72 2 -72 Q38 -70 36 -42 Q36 -18 20 -6 Q-6 2 -20 -4 Q-34 8 -26 22 Q-42 30 -32 44 Q-46 54 -36 66 Q-46 78 -44 92 Q-56 86 -56 70 Q-66 58 -54 46 Q-62 34 -50 22 Q-56 6 -42 -8 Q-40 -24 -37 -44 Z',
  blown:
    'M-14 -72 Q40 -72 36 -30 Q30 -4 6 -2 Q-16 6 -34 26 Q-54 46 -86 44 Q-70 36 -64 26 Q-84 28 -98 14 Q-78 14 -66 4 Q-84 2 -92 -14 Q-70 -8 -56 -20 Q-46 -66 -14 -72 Z',
  willow:
    'M-36 -50 Q-28 -80 2 -78 Q34 -78 40 -46 Q56 -20 54 26 Q50 44 44 50 Q46 20 38 4 Q36 40 26 62 Q22 34 16 20 L-12 20 Q-16 52 -28 78 Q-30 46 -34 24 Q-42 54 -56 66 Q-50 30 -50 8 Q-58 30 -70 36 Q-60 -8 -36 -50 Z',
  mane: 'M2 -86 L16 -78 L32 -82 L38 -68 L54 -64 L50 -46 L62 -34 L50 -22 L56 -4 L40 0 L36 16 L20 10 L6 22 L-8 10 L-24 18 L-32 2 L-50 0 L-46 -20 L-58 -32 L-46 -46 L-52 -62 L-34 -68 L-28 -82 L-12 -78 Z',
  wild: 'M-38 -50 L-60 -64 L-52 -36 L-68 -22 L-50 -12 L-60 12 L-38 6 L-34 26 L-12 12 L10 24 L20 6 L40 12 L40 -10 L54 -20 L40 -36 L50 -60 L30 -58 Z',
};

/** The hair behind the body. Joint: the crown of the head, 56 points above the neck, from which it swings. */
export const hairBack = ({ hair, hairBack: style }: Look): Part => ({
  room: [style === 'blown' ? -102 : -76, -46, 70, style === 'braid' ? 152 : 140],
  draw(brush) {
    if (style === 'none') return;
    // A darker tone sets this hair off from the front hair; the strands are darkened from it once
    // more.
    const deep = darken(hair, 0.16);
    // Moves the origin from the crown down to the neck. The braid's tip at 92 thus lies 148 below
    // the joint, just inside its room of 152; a longer style needs a larger room.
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
