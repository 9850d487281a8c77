/** Those from whom a player chooses a role: their portraits, and what stands around them. */
import { darken, lighten } from '../draw/colour.ts';
import { type GlyphName, glyph } from '../draw/glyph.ts';
import { write } from '../draw/lettering.ts';
import { apart, circle, downward, outward, rounded, shadowed, shape, within } from '../draw/paint.ts';
import { stand, standBehindFace } from '../figures/doll/figure.ts';
import type { Look } from '../figures/doll/Look.ts';
import type { SlotName } from '../figures/doll/skeleton.ts';
import { choices } from '../figures/players.ts';
import { type Brush, forStart, type Picture, type Pictures } from '../Picture.ts';
import { disc, edges, fill } from './ui/boxes.ts';
import { round } from './ui/buttons.ts';
import { BRONZE_EDGE, GOLD_EDGE, gold, jade, paper, wood } from './ui/palette.ts';

/** In the order of the role window. */
const CANDIDATES = [
  [52011, '人族'],
  [52021, '妖族'],
  [52031, '仙族'],
  [52131, '魔族'],
] as const;

/**
 * The ring spans x 20 to 128 and y 38 to 146, so it fits within a square of this side.
 */
const SIDE = 148;
/** Crowns, ears and horns rise above the ring. */
const [MIDDLE_X, MIDDLE_Y, RADIUS] = [74, 92, 54];

/** A face in a ring; who is not chosen stands in the shade. */
function portrait(brush: Brush, figure: number, chosen: boolean): void {
  // The figure must be a key of choices; the cast hides a missing one, and reading its robe would
  // then fail.
  const look = choices[figure] as Look;
  const outside = disc(MIDDLE_X, MIDDLE_Y, RADIUS);
  shadowed(brush, chosen ? '#ffd97acc' : '#000000aa', chosen ? 9 : 5, chosen ? 0 : 3, () =>
    fill(brush, outside, wood.black),
  );
  const inside = edges(brush, outside, [
    [2, wood.black],
    [chosen ? 5 : 4, chosen ? GOLD_EDGE : BRONZE_EDGE],
    [1.5, wood.night],
  ]);
  const ground = outward(
    brush,
    MIDDLE_X,
    MIDDLE_Y - 12,
    RADIUS * 1.1,
    lighten(look.robe, chosen ? 0.55 : 0.2),
    darken(look.robe, chosen ? 0.3 : 0.6),
  );
  const face = circle(MIDDLE_X, MIDDLE_Y, inside.r);
  shape(brush, face, ground);
  // Both passes below call this with the same place and scale, so the two halves of the figure
  // meet without a seam.
  const draw = (hidden: SlotName[]) => standBehindFace(brush, look, MIDDLE_X, MIDDLE_Y + 2, 0.98, hidden);
  // First the whole figure, cut off at the inner edge of the ring.
  within(brush, face, () => draw([]));
  // Then once more over the rim, but only in the strip from y 0 to 68, so that what rises from the
  // head passes in front of the ring. Hair at the back, arms and weapons are left out here, or
  // they would stick out of the ring too.
  within(brush, rounded(0, 0, SIDE, MIDDLE_Y - 24, 0), () =>
    draw(['back', 'hairBack', 'weapon', 'offhand', 'armFront', 'armBack']),
  );
  if (chosen) return;
  apart(brush, () => {
    // Paints only where something is already painted, so the clear corners around the ring stay
    // clear. The mode must not outlast this block, because candidate goes on to paint the ribbon
    // with the same brush.
    brush.globalCompositeOperation = 'source-atop';
    brush.fillStyle = '#10182266';
    brush.fillRect(0, 0, SIDE, SIDE);
  });
}

const face = (figure: number): Picture => ({
  width: SIDE,
  height: SIDE + 4,
  // Painted as chosen, so these faces never get the shade.
  draw: brush => portrait(brush, figure, true),
});

/** With the name of the people on a ribbon. */
const candidate = (figure: number, name: string, chosen: boolean): Picture => ({
  width: SIDE,
  height: 182,
  // The ribbon comes after the portrait: it covers the foot of the ring, which reaches y 146, and
  // stays out of the shade laid over those not chosen. The name sits at 155, halfway between 136
  // and 174.
  draw(brush) {
    portrait(brush, figure, chosen);
    const ribbon = 'M14 136 H134 L126 155 L134 174 H14 L22 155 Z';
    shadowed(brush, '#000000aa', 3, 2, () => shape(brush, ribbon, wood.black));
    const cloth = chosen ? ['#c8473a', '#8a2018'] : ['#39655c', '#14292a'];
    shape(brush, ribbon, downward(brush, 136, 174, ...cloth), chosen ? gold.light : gold.bronze, 2.5);
    write(brush, name, 74, 155, {
      size: 31,
      spacing: 3,
      colours: chosen ? ['#fffbe0', '#f4d58a'] : ['#e8dcc0', '#b9a888'],
    });
  },
});

/** A lamp beside each candidate. */
const mark = (lit: boolean): Picture => ({
  width: 44,
  height: 44,
  draw(brush) {
    shadowed(brush, '#000000aa', 3, 1, () => fill(brush, disc(22, 21, 18), wood.black));
    const inside = edges(brush, disc(22, 21, 17), [[2.5, lit ? GOLD_EDGE : BRONZE_EDGE]]);
    fill(brush, inside, lit ? [jade.light, jade.mid] : ['#2c3a3a', '#131e1f']);
    // The tick belongs to the lit lamp alone; the other stays an empty dark disc.
    if (lit) shape(brush, 'M14 21.5 L20 27.5 L30.5 15.5', null, paper.white, 5);
  },
});

const sexMark = (sign: GlyphName, colour: string): Picture => ({
  width: 40,
  height: 40,
  draw(brush) {
    shadowed(brush, '#000000aa', 3, 1, () => fill(brush, disc(20, 19, 16), wood.black));
    fill(brush, edges(brush, disc(20, 19, 15.5), [[2, GOLD_EDGE]]), [
      lighten(colour, 0.2),
      darken(colour, 0.25),
    ]);
    glyph(brush, sign, 20, 19, 20, paper.white);
  },
});

/** The four peoples, painted onto the scroll of the prologue. */
const travellers: Picture = {
  width: 660,
  height: 210,
  draw(brush) {
    // The middles fall at x 102, 246, 390 and 534. Each shadow is painted before its figure, so
    // that the feet at y 200 stand on it.
    for (const [i, [figure]] of CANDIDATES.entries()) {
      const x = 102 + i * 144;
      shape(brush, `M${x - 38} 200 Q${x} 188 ${x + 40} 200 Q${x} 212 ${x - 38} 200 Z`, '#3b241466');
      stand(brush, choices[figure] as Look, x, 200, 0.85);
    }
  },
};

/**
 * Two pictures for each candidate, numbered from 1 by place in the list: 52011 gives
 * img_create_1_png and img_create_1_on_png. A new order there changes which figure a name shows.
 */
const candidates: Pictures = Object.fromEntries(
  CANDIDATES.flatMap(([figure, people], i) => [
    [`img_create_${i + 1}_png`, candidate(figure, people, false)],
    [`img_create_${i + 1}_on_png`, candidate(figure, people, true)],
  ]),
);
/**
 * One for every figure in choices, not just the four candidates. Object.keys gives text, hence the
 * Number.
 */
const faces: Pictures = Object.fromEntries(
  Object.keys(choices).map(figure => [`img_create_face_${figure}_png`, face(Number(figure))]),
);

/**
 * The five strokes of length 0.1 in the path of the dice are its pips, which get their size from
 * the line's width.
 */
export const pictures = forStart({
  ...candidates,
  ...faces,
  img_create_mark_png: mark(false),
  img_create_mark_on_png: mark(true),
  img_create_sex_1_png: sexMark('male', '#3d7fc4'),
  img_create_sex_2_png: sexMark('female', '#d0587a'),
  img_wz_people_png: travellers,
  ...round('btn_dice', 'jade', 84, {
    path: 'M-9 -9 H9 V9 H-9 Z M-4 -4 V-3.9 M4 -4 V-3.9 M0 0 V0.1 M-4 4 V4.1 M4 4 V4.1',
    width: 3.4,
  }),
});
