/** Signs of the arenas: the military ranks, the camps of the war, and what stands between two opponents. */
import { createCanvas } from '@napi-rs/canvas';
import { darken, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { gilt, write } from '../draw/lettering.ts';
import { circle, downward, glowing, outward, shadowed, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { figureAt } from './banners/cast.ts';

/** Five ranks each, from the lowest on. */
const ORDERS: readonly (readonly [sign: GlyphName, colour: string])[] = [
  ['plain-dagger', '#a8794e'],
  ['broadsword', '#8fa0ac'],
  ['winged-sword', '#4f9a6a'],
  ['winged-shield', '#4a86c8'],
  ['dragon-head', '#a052c4'],
  ['imperial-crown', '#e0a02c'],
];
/**
 * Also the factor in the names of the pictures, so another number here renumbers the ranks.
 */
const STEPS = 5;
/** A cloaked figure that could be anybody. */
const UNKNOWN = 54007;
/**
 * The outline below and the places of the sign and the stars are written out for this size; they
 * do not follow a change.
 */
const SIZE = 150;
const MIDDLE = SIZE / 2;

/**
 * Even on both sides of x = 75, the middle, which lets the same path serve as rim and as field.
 */
const SHIELD = 'M75 8 L130 28 V78 Q128 118 75 140 Q22 118 20 78 V28 Z';

/** The stars below say which of the five it is. */
const rankSign = (order: number, step: number): Picture => ({
  width: SIZE,
  height: SIZE,
  draw(brush) {
    // The fallback serves only an order beyond the list; the pictures below ask for none.
    const [sign, colour] = ORDERS[order] ?? ['shield', '#888888'];
    // The whole shield in gold. The smaller one that comes over it leaves a rim of this.
    shadowed(brush, '#000000aa', 7, 4, () => shape(brush, SHIELD, '#e8bc5e', '#2a1a0e', 6));
    brush.save();
    // Shrinks around the middle instead of the upper left corner: the left side moves from 20 to
    // 75 - 55 * 0.87 = 27, the right side from 130 to 123.
    brush.translate(MIDDLE, MIDDLE);
    brush.scale(0.87, 0.87);
    brush.translate(-MIDDLE, -MIDDLE);
    shape(brush, SHIELD, downward(brush, 8, 140, lighten(colour, 0.1), darken(colour, 0.62)), '#2a1a0e', 3);
    // The sign and the stars are placed in the full size again.
    brush.restore();
    emblem(brush, sign, lighten(colour, 0.35), MIDDLE, 62, 74);
    const stars = step + 1;
    // A row around the middle that bends up at its ends, like the foot of the shield. Five stars
    // stand at x = 37, 56, 75, 94 and 113, the outer ones about 10.6 higher. `Math.abs` is needed,
    // as a negative number to the power of 1.4 is NaN.
    for (let star = 0; star < stars; star++)
      emblem(
        brush,
        'round-star',
        '#ffd45a',
        MIDDLE + 19 * (star - (stars - 1) / 2),
        113 - 4 * Math.abs(star - (stars - 1) / 2) ** 1.4,
        22,
      );
  },
});

/**
 * A hanging banner with a notch in its foot, for one side of the war.
 */
const camp = (sign: GlyphName, colour: string): Picture => ({
  width: 110,
  height: 130,
  draw(brush) {
    shadowed(brush, '#000000aa', 6, 4, () =>
      shape(
        brush,
        'M10 8 H100 V110 L55 92 L10 110 Z',
        downward(brush, 8, 110, lighten(colour, 0.15), darken(colour, 0.4)),
        '#2a1a0e',
        4,
      ),
    );
    // The golden line repeats the outline 7 further in, outside `shadowed`, so that it casts no
    // shadow on the cloth.
    shape(brush, 'M17 15 H93 V98 L55 83 L17 98 Z', null, '#f0c870', 3);
    emblem(brush, sign, '#ffe9b8', 55, 50, 58);
  },
});

const versus: Picture = {
  width: 260,
  height: 180,
  draw(brush) {
    // Fades to nothing at its radius of 88, just inside the height of 180, so that no edge shows.
    shape(
      brush,
      circle(130, 90, 88),
      outward(brush, 130, 90, 88, '#ffb84ad0', [0.5, '#d8401c88'], '#d8401c00'),
    );
    emblem(brush, 'crossed-swords', '#d8dfe4', 130, 90, 150);
    write(brush, '对决', 130, 92, gilt(86));
  },
};

/** Leads to a fight that can be seen again. */
const replay: Picture = {
  width: 48,
  height: 48,
  draw(brush) {
    shadowed(brush, '#000000aa', 5, 3, () =>
      shape(brush, circle(24, 23, 20), outward(brush, 24, 18, 22, '#3f8a6a', '#123a2e'), '#f0c870', 3),
    );
    shape(brush, 'M18 13 L34 23 L18 33 Z', downward(brush, 13, 33, '#fff6d4', '#f0c060'), '#2a1a0e', 2);
  },
};

/** How a game or a bet has ended. */
const outcome = (word: string, colour: string): Picture => ({
  width: 76,
  height: 76,
  draw(brush) {
    shadowed(brush, '#00000088', 5, 3, () =>
      shape(
        brush,
        circle(38, 37, 33),
        outward(brush, 38, 28, 36, lighten(colour, 0.2), darken(colour, 0.35)),
        '#f0c870',
        4,
      ),
    );
    write(brush, word, 38, 38, gilt(40));
  },
});

const like: Picture = {
  width: 44,
  height: 44,
  draw: brush => emblem(brush, 'thumb-up', '#e8a83a', 22, 21, 38),
};

/** Whoever is still being looked for. */
const unknown: Picture = {
  width: 240,
  height: 300,
  draw(brush) {
    // A sheet of its own, because the tint below would otherwise colour whatever the brush has
    // already drawn. It has twice the pixels in both directions and is drawn back at half the
    // size, which keeps the outline fine.
    const sheet = createCanvas(480, 600).getContext('2d');
    sheet.scale(2, 2);
    figureAt(sheet, UNKNOWN, 120, 278, 1.2);
    // From now on paint sticks only where the figure already is. The rectangle covers the whole
    // sheet and still leaves a silhouette.
    sheet.globalCompositeOperation = 'source-atop';
    sheet.fillStyle = downward(sheet, 20, 290, '#4f7a70', '#16302e');
    sheet.fillRect(0, 0, 240, 300);
    // The glow follows the silhouette, since the rest of the sheet has stayed transparent.
    glowing(brush, '#8fd0b8', 8, () => brush.drawImage(sheet.canvas, 0, 0, 240, 300));
    write(brush, '？', 120, 170, gilt(92));
  },
};

/**
 * Ranks are numbered from 1 through all orders: the fourth step of the third order is 5 * 2 + 3 +
 * 1 = 14, and the last one is 30.
 */
export const pictures: Pictures = {
  ...Object.fromEntries(
    ORDERS.flatMap((_, order) =>
      Array.from({ length: STEPS }, (_, step): [string, Picture] => [
        `military_${STEPS * order + step + 1}_png`,
        rankSign(order, step),
      ]),
    ),
  ),
  war_camp_1_png: camp('tiger-head', '#a8322a'),
  war_camp_2_png: camp('sea-dragon', '#2a5f9c'),
  war_camp_3_png: camp('eagle-emblem', '#2f7a4c'),
  war_unknown_png: unknown,
  versus_png: versus,
  contest_replay_png: replay,
  contest_won_png: outcome('胜', '#2f8a5a'),
  contest_lost_png: outcome('负', '#a8322a'),
  like_png: like,
};
