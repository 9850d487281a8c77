/** The two month cards: plaques on a cord, as those carry who may pass a gate. */
import { darken, fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { curledCloud, moon, mountains, sky } from '../draw/landscape.ts';
import { circle, downward, outward, rounded, shadowed, shape, within } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { GOLD_EDGE, gold, red } from './ui/palette.ts';

/**
 * In points. With a margin of 20 on either side the plaque is 130 wide and 162 high.
 */
const [WIDTH, HEIGHT] = [170, 236];
/** The plaque; the cord and its knot are above, the tassel below. */
const [LEFT, TOP, BOTTOM] = [20, 34, 196];
const MIDDLE = WIDTH / 2;

/**
 * `body` also gives the metal, the dark edges, the ink of the mountains and the emblem their
 * shades; `light` colours the mist and the shine behind the emblem.
 */
interface Card {
  body: string;
  sky: readonly string[];
  sign: GlyphName;
  light: string;
}

/**
 * The keys become the names of the pictures.
 */
const cards: Record<string, Card> = {
  month_card_jade_png: {
    body: '#3fae8a',
    sky: ['#123f4a', '#3f8f8c', '#d8efc8'],
    sign: 'heron',
    light: '#eafff4',
  },
  month_card_gold_png: {
    body: '#e0a52e',
    sky: ['#4a1030', '#b0402e', '#ffd98a'],
    sign: 'dragon-head',
    light: '#ffe08a',
  },
};

const plaque = ({ body, light, sign, sky: tones }: Card): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  draw(brush) {
    // The window in the plaque, 12 points in from its edge: 106 wide and 138 high.
    const inner = rounded(LEFT + 12, TOP + 12, WIDTH - 2 * LEFT - 24, BOTTOM - TOP - 24, 12);
    // The same line twice, broad and dark, then narrow and light, makes a cord with dark edges.
    // Its ends lie 8 points below the top of the plaque, which is painted later and hides them.
    shape(brush, `M${MIDDLE - 12} ${TOP + 8} Q${MIDDLE} -12 ${MIDDLE + 12} ${TOP + 8}`, null, red.dark, 7);
    shape(brush, `M${MIDDLE - 12} ${TOP + 8} Q${MIDDLE} -12 ${MIDDLE + 12} ${TOP + 8}`, null, red.light, 3.5);
    // The threads start close together under the plaque and spread: the outermost is 3.6 points
    // from the middle at the top and 9 at the end.
    for (const x of [-9, -3, 3, 9]) {
      const thread = `M${MIDDLE + x * 0.4} ${BOTTOM} Q${MIDDLE + x} ${BOTTOM + 18} ${MIDDLE + x} ${HEIGHT - 5}`;
      shape(brush, thread, null, red.dark, 6);
      shape(brush, thread, null, red.light, 3);
    }
    const plate = rounded(LEFT, TOP, WIDTH - 2 * LEFT, BOTTOM - TOP, 22);
    const metal = [lighten(body, 0.55), body, darken(body, 0.45)];
    shadowed(brush, '#00000080', 6, 4, () => shape(brush, plate, downward(brush, TOP, BOTTOM, ...metal)));
    shape(brush, plate, null, darken(body, 0.75), 3);
    // The landscape is painted across the full width and cut to the window here, so its parts need
    // not fit.
    within(brush, inner, () => {
      sky(brush, WIDTH, BOTTOM, ...tones);
      moon(brush, MIDDLE, 104, 40, '#fff6d8');
      const range = { width: WIDTH, ink: darken(body, 0.6), mist: light, spread: 60 };
      mountains(brush, { ...range, seed: 12, foot: 190, height: 44 });
      curledCloud(brush, 46, 186, 34, '#fffaf0', fade(gold.mid, 0.7));
      curledCloud(brush, 126, 190, 38, '#fffaf0', fade(gold.mid, 0.7));
      shape(
        brush,
        circle(MIDDLE, 112, 60),
        outward(brush, MIDDLE, 112, 60, fade(light, 0.5), fade(light, 0)),
      );
      emblem(brush, sign, lighten(body, 0.25), MIDDLE, 112, 84);
    });
    // Drawn after the cut is lifted; inside it, the outer half of this line would be lost.
    shape(brush, inner, null, downward(brush, TOP, BOTTOM, ...GOLD_EDGE), 3);
    // The knobs cover the places where cord and tassel meet the plaque.
    for (const y of [TOP + 1, BOTTOM - 1]) {
      shape(
        brush,
        circle(MIDDLE, y, 8),
        outward(brush, MIDDLE - 2, y - 3, 10, gold.pale, gold.mid),
        gold.dark,
        2,
      );
    }
  },
});

export const pictures: Pictures = Object.fromEntries(
  Object.entries(cards).map(([name, card]) => [name, plaque(card)]),
);
