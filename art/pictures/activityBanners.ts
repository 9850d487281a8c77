/** The paintings at the top of activities, by their themes: a place, the name in brush letters, and who or what is there. */
import { ActivityConst } from '#data/const/ActivityConst';
import { ArtConst } from '#data/const/ArtConst';
import { cutOut } from '../cutouts.ts';
import { fade } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { sky } from '../draw/landscape.ts';
import { gilt, write } from '../draw/lettering.ts';
import { apart, outward, rounded, shape, within } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { titles } from '../titles.ts';
import { figureAt } from './banners/cast.ts';
import { type Stage, stages } from './banners/stages.ts';
import { gold } from './ui/palette.ts';

/**
 * These kinds become part of the keys `looking_<kind>` below, so the names of those paintings
 * follow the constants.
 */
const { LOOKING_MIDIAN, LOOKING_SHENQI, LOOKING_SHIPIN, LOOKING_ZUOQI } = ActivityConst.KIND;

/**
 * The picture without `cut` and `rise`. Places in this module are counted in it, from its upper
 * left corner, even when the finished picture is lower or higher.
 */
const [WIDTH, HEIGHT] = [676, 210];
/** Where a host stands, and the largest one; points to the edge of the picture that stay free. */
const HOST = { x: 556, scale: 0.77, edge: 13 };
/** Around the place of a figure, for whatever it may hold up. */
const REACH = [-300, -460, 300, 60] as const;

/**
 * What one painting is made of. `painted` turns it into a picture; `cut` and `rise` change only
 * its height, never its width. The host decides how many signs are seen: three without a host, two
 * for 'window', one beside a figure.
 */
export interface Banner {
  /** For a painting that several activities share; others bear the name of their activity. */
  title?: string;
  /** From the top of the sky to its foot. */
  sky: readonly string[];
  /**
   * Goes to the stage as its colour, and steps in wherever a sign or the sky has no colour to
   * give.
   */
  ink: string;
  /** One large thing and two beside it. */
  signs: readonly [GlyphName, GlyphName, GlyphName];
  /**
   * In the order of `signs`: the second colour belongs to the second sign.
   */
  colours: readonly [string, string, string];
  /**
   * Without one, the painting gets the mountains.
   */
  stage?: Stage;
  /** The figure of somebody who stands there, beside the first sign alone. `window`: the window puts a living one there. */
  host?: number | 'window';
  /** What is cut off at the top and at the bottom, where little room is left for it. */
  cut?: number;
  /** More sky above, for a window that gives it more room: stretched letters and coins look cheap. */
  rise?: number;
}

/**
 * Palettes to be spread into a banner: they bring `sky` and `ink` together, because the stage is
 * drawn in the ink and glows in the last tone of the sky.
 */
export const EVENING = { sky: ['#2b2f5c', '#7a4a78', '#f0a16a'], ink: '#3d2b54' };
export const DAWN = { sky: ['#1f5a6e', '#5fa8a4', '#f7dfae'], ink: '#23545f' };
const SPRING = { sky: ['#5b2a5e', '#d0739a', '#ffe3c4'], ink: '#6b3358' };
export const FEAST = { sky: ['#5a1420', '#a8322a', '#f4b45a'], ink: '#5c1a22' };

/**
 * By theme, which is also the key for `titles`. The place in this list decides the seed of a
 * painting, so a banner that is put in between changes the scenery of those after it; one added at
 * the end leaves the others as they are.
 */
const BANNERS: Record<string, Banner> = {
  exploit: {
    ...FEAST,
    stage: 'palace',
    host: 54012,
    signs: ['crown-coin', 'coins', 'coins'],
    colours: ['#f0b93a', '#f0b93a', '#f0b93a'],
  },
  pray_tree: {
    ...DAWN,
    stage: 'blossom',
    host: 57225,
    signs: ['lotus', 'star-swirl', 'cut-diamond'],
    colours: ['#f0a0b8', '#f7e08a', '#58b8e8'],
  },
  [`looking_${LOOKING_SHENQI}`]: {
    ...EVENING,
    stage: 'sea',
    host: 55015,
    signs: ['crossed-swords', 'treasure-map', 'spyglass'],
    colours: ['#d8dfe8', '#e9c98a', '#b9a58a'],
  },
  new_year: {
    ...FEAST,
    stage: 'feast',
    host: 55018,
    signs: ['dragon-head', 'firework-rocket', 'coins'],
    colours: ['#f0b93a', '#e0503c', '#f0b93a'],
  },
  celebration: {
    ...SPRING,
    stage: 'blossom',
    host: 54008,
    signs: ['flower-emblem', 'easter-egg', 'present'],
    colours: ['#f289ae', '#f0c34a', '#e0503c'],
  },
  battle_pass: {
    ...DAWN,
    stage: 'heights',
    host: 54019,
    signs: ['scroll-unfurled', 'cut-diamond', 'star-swirl'],
    colours: ['#e9c98a', '#58b8e8', '#f7e08a'],
  },
  first_charge: {
    ...FEAST,
    stage: 'palace',
    host: 'window',
    rise: 144,
    signs: ['crown-coin', 'coins', 'cut-diamond'],
    colours: ['#f0b93a', '#f0b93a', '#58b8e8'],
  },
  daily_offers: {
    ...DAWN,
    stage: 'grove',
    host: 57122,
    signs: ['present', 'cut-diamond', 'coins'],
    colours: ['#d9503f', '#58b8e8', '#f0b93a'],
  },
  weekly_offers: {
    ...EVENING,
    stage: 'sea',
    host: 57006,
    signs: ['locked-chest', 'cut-diamond', 'star-swirl'],
    colours: ['#d9952f', '#58b8e8', '#f7e08a'],
  },
  super_vip: {
    ...FEAST,
    stage: 'palace',
    host: 55020,
    signs: ['crown', 'cut-diamond', 'laurel-crown'],
    colours: ['#f7d46a', '#58b8e8', '#e9c98a'],
  },
  horcrux_welfare: {
    ...EVENING,
    stage: 'heights',
    host: 57310,
    signs: ['painted-pottery', 'cut-diamond', 'star-swirl'],
    colours: ['#8fe0c0', '#58b8e8', '#f7e08a'],
  },
  special_gift_1: {
    ...EVENING,
    stage: 'grove',
    signs: ['samurai-helmet', 'scroll-unfurled', 'cut-diamond'],
    colours: ['#e9c98a', '#e8d8b0', '#58b8e8'],
  },
  special_gift_2: {
    ...DAWN,
    host: 54017,
    signs: ['breastplate', 'crossed-swords', 'cut-diamond'],
    colours: ['#d8dfe8', '#e9c98a', '#58b8e8'],
  },
  special_gift_3: {
    ...FEAST,
    stage: 'heights',
    host: 'window',
    signs: ['star-swirl', 'cornucopia', 'cut-diamond'],
    colours: ['#f7e08a', '#e9a05a', '#58b8e8'],
  },
  invest_plan: {
    ...DAWN,
    stage: 'treasury',
    host: 54020,
    signs: ['profit', 'cut-diamond', 'coins'],
    colours: ['#f0b93a', '#58b8e8', '#f0b93a'],
  },
  server_total: {
    ...DAWN,
    stage: 'palace',
    host: 57210,
    signs: ['sunrise', 'cut-diamond', 'open-treasure-chest'],
    colours: ['#f7b04a', '#58b8e8', '#d9952f'],
  },
  server_gifts: {
    ...FEAST,
    stage: 'feast',
    host: 57031,
    signs: ['present', 'firework-rocket', 'cut-diamond'],
    colours: ['#f0b93a', '#f7e08a', '#58b8e8'],
  },
  showcase_1: {
    ...EVENING,
    stage: 'grove',
    host: 57004,
    signs: ['locked-chest', 'scroll-unfurled', 'cut-diamond'],
    colours: ['#d9952f', '#e8d8b0', '#58b8e8'],
  },
  showcase_2: {
    ...FEAST,
    stage: 'treasury',
    host: 57007,
    signs: ['locked-chest', 'crossed-swords', 'breastplate'],
    colours: ['#d9952f', '#d8dfe8', '#d8dfe8'],
  },
  showcase_3: {
    ...DAWN,
    stage: 'sea',
    host: 57105,
    signs: ['locked-chest', 'star-swirl', 'painted-pottery'],
    colours: ['#d9952f', '#f7e08a', '#8fe0c0'],
  },
  recharge_total: {
    ...FEAST,
    stage: 'treasury',
    host: 57110,
    signs: ['open-treasure-chest', 'cut-diamond', 'crown-coin'],
    colours: ['#d9952f', '#58b8e8', '#f0b93a'],
  },
  daily_recharge: {
    ...DAWN,
    stage: 'sea',
    host: 57201,
    signs: ['coins', 'calendar', 'cut-diamond'],
    colours: ['#f0b93a', '#d9503f', '#58b8e8'],
  },
  daily_loop: {
    ...DAWN,
    stage: 'blossom',
    host: 57121,
    signs: ['present', 'coins', 'cut-diamond'],
    colours: ['#d9503f', '#f0b93a', '#58b8e8'],
  },
  weekly_loop: {
    ...EVENING,
    host: 57229,
    signs: ['open-treasure-chest', 'present', 'coins'],
    colours: ['#d9952f', '#d9503f', '#f0b93a'],
  },
  monthly_loop: {
    ...FEAST,
    stage: 'feast',
    host: 57131,
    signs: ['crown-coin', 'open-treasure-chest', 'present'],
    colours: ['#f0b93a', '#d9952f', '#58b8e8'],
  },
  single_recharge: {
    ...FEAST,
    stage: 'palace',
    host: 57107,
    signs: ['crown-coin', 'open-treasure-chest', 'cut-diamond'],
    colours: ['#f0b93a', '#d9952f', '#58b8e8'],
  },
  exchange: {
    ...DAWN,
    stage: 'blossom',
    host: 57207,
    signs: ['present', 'star-swirl', 'cut-diamond'],
    colours: ['#b97be8', '#f7e08a', '#58b8e8'],
  },
  newcomer: {
    ...DAWN,
    host: 'window',
    rise: 62,
    signs: ['open-treasure-chest', 'star-swirl', 'coins'],
    colours: ['#d9952f', '#f7e08a', '#f0b93a'],
  },
  seven_days: {
    ...DAWN,
    stage: 'grove',
    host: 57009,
    signs: ['present', 'star-swirl', 'cut-diamond'],
    colours: ['#d9503f', '#f7e08a', '#58b8e8'],
  },
  level_fund: {
    ...EVENING,
    stage: 'treasury',
    host: 54018,
    signs: ['cut-diamond', 'crown-coin', 'coins'],
    colours: ['#58b8e8', '#f0b93a', '#f0b93a'],
  },
  pray_altar: {
    ...EVENING,
    stage: 'heights',
    host: 57232,
    signs: ['star-altar', 'incense', 'present'],
    colours: ['#f7d46a', '#ff9a5a', '#d9503f'],
  },
  lucky_star: {
    ...EVENING,
    stage: 'heights',
    host: 55023,
    signs: ['star-swirl', 'ticket', 'coins'],
    colours: ['#f7e08a', '#d9503f', '#f0b93a'],
  },
  relic_search: {
    ...EVENING,
    host: 57108,
    signs: ['ancient-ruins', 'trench-spade', 'amphora'],
    colours: ['#e9d8a8', '#cf8a4a', '#c8804a'],
  },
  [`looking_${LOOKING_MIDIAN}`]: {
    ...DAWN,
    stage: 'heights',
    host: 57224,
    signs: ['star-swirl', 'treasure-map', 'spyglass'],
    colours: ['#f7e08a', '#e9c98a', '#b9a58a'],
  },
  [`looking_${LOOKING_SHIPIN}`]: {
    ...FEAST,
    stage: 'treasury',
    host: 55008,
    signs: ['amphora', 'treasure-map', 'spyglass'],
    colours: ['#e08a4a', '#e9c98a', '#b9a58a'],
  },
  [`looking_${LOOKING_ZUOQI}`]: {
    ...DAWN,
    stage: 'grove',
    host: 57111,
    signs: ['saddle', 'treasure-map', 'spyglass'],
    colours: ['#cf8a4a', '#e9c98a', '#b9a58a'],
  },
  elite_recruit: {
    ...DAWN,
    stage: 'palace',
    host: 55013,
    signs: ['laurel-crown', 'scroll-unfurled', 'cut-diamond'],
    colours: ['#f0b93a', '#e9c98a', '#58b8e8'],
  },
  recharge_more: {
    ...DAWN,
    stage: 'palace',
    host: 57205,
    signs: ['present', 'crown-coin', 'cut-diamond'],
    colours: ['#d9503f', '#f0b93a', '#58b8e8'],
  },
};

/** As large as its headdress and its weapon allow: the frame trims neither. */
function standWithin(brush: Brush, host: number, foot: number, room: number): void {
  // A trial at full size, with the foot at the origin, tells how far the figure reaches: `originY`
  // is its height above the foot, and `width - originX` what it needs to the right.
  const seen = cutOut('', REACH, 1, sheet => figureAt(sheet, host, 0, 0, 1));
  // A figure that leaves nothing on the sheet is left out without a complaint; the rest of the
  // painting is still drawn.
  if (!seen) return;
  // With 188 of room, a figure that reaches 300 above its foot shrinks to 188 / 300 = 0.63, while
  // one of 200 would fit at 0.94 and is held at 0.77.
  const scale = Math.min(HOST.scale, room / seen.originY);
  const right = (seen.width - seen.originX) * scale;
  // Moves to the left only if the right side would come closer to the edge than 13: with 150 to
  // the right, the foot stands at 676 - 13 - 150 = 513 instead of 556. The left side is not
  // measured, so a wide figure may reach over the sign there.
  figureAt(brush, host, Math.min(HOST.x, WIDTH - HOST.edge - right), foot, scale);
}

/** `theme` is the middle of the picture's name. */
export const painted = (theme: string, banner: Banner, seed: number): Picture => {
  const { colours, cut = 0, host, ink, rise = 0, signs, sky: tones, stage = 'mountains' } = banner;
  // The name of the activity wins; the banner's own title counts only where `titles` has none for
  // the theme.
  const title = titles[theme] ?? banner.title;
  // Thrown while the picture is being put together, not when it is drawn. As the list at the end
  // is built on import, one banner without a title keeps the whole module from loading.
  if (!title) throw new Error(`No activity has the painting ${theme}, or several have: give it a title`);
  // `cut` is taken twice, from the top and from the bottom, and `rise` is added once: a rise of
  // 144 makes the picture 354 high, a cut of 20 makes it 170.
  return {
    width: WIDTH,
    height: HEIGHT - 2 * cut + rise,
    painting: true,
    package: 'game',
    draw(brush) {
      // From here on the top edge of the picture lies at y = cut - rise and the bottom edge at
      // HEIGHT - cut, so the places below hold for any height.
      brush.translate(0, rise - cut);
      // Two inside the edges, so that the bronze line, which is 4 wide and runs along the middle
      // of this outline, is not cut off.
      const frame = rounded(2, cut - rise + 2, WIDTH - 4, HEIGHT - 2 * cut + rise - 4, 16);
      within(brush, frame, () => {
        // The shift for the sky has to end with the sky: the stage, the signs and the title count
        // from the place set above.
        apart(brush, () => {
          brush.translate(0, -rise);
          // Covers the cut parts as well, which fall outside the picture. So a cut trims the sky
          // and does not squeeze its tones.
          sky(brush, WIDTH, HEIGHT + rise, ...tones);
        });
        // The last tone is the sky at its foot, where the scenery meets it.
        stages[stage](brush, { width: WIDTH, ink, glow: tones.at(-1) ?? ink, seed });
        // A pale light on the right half, over the scenery and behind the signs and the host, so
        // that they stand out.
        shape(brush, frame, outward(brush, 492, 106, 190, fade('#fff6cf', 0.5), fade('#fff6cf', 0)));
        if (host === 'window') {
          // Only the first two signs, far enough apart to leave the middle to the living figure.
          // They go up by 0.4 of the rise: at 144 they lie at y = 16.4, which is 160.4 below the
          // top edge.
          for (const [i, x] of [382, 614].entries())
            emblem(brush, signs[i] ?? signs[0], colours[i] ?? ink, x, 74 - 0.4 * rise, 66);
        } else if (host) {
          // The height that stays visible. Uncut it is 210, and the sign gets its full 100; with a
          // cut of 40 it is 130, and the sign shrinks to 70.
          const room = HEIGHT - 2 * cut;
          emblem(brush, signs[0], colours[0], 416, cut + 0.68 * room, Math.min(100, 0.54 * room));
          // The foot stands 9 above the visible bottom, and 13 stay free over the head: uncut, the
          // foot is at 201 and the figure may be 188 high.
          standWithin(brush, host, HEIGHT - cut - 9, room - 9 - HOST.edge);
        } else {
          // The two at the sides come first, because the large one overlaps both: it spans 418 to
          // 566, and they reach from 356 to 440 and from 548 to 632.
          emblem(brush, signs[1], colours[1], 398, 142, 84);
          emblem(brush, signs[2], colours[2], 590, 146, 84);
          emblem(brush, signs[0], colours[0], 492, 112, 148);
        }
        // Last, so that no sign or figure covers a letter. It climbs by half the rise, which keeps
        // it at the same distance from the middle of the picture.
        write(brush, title, 176, 84 - 0.5 * rise, gilt(74));
      });
      // Both lines are drawn after `within` has ended, or the outer half of this one would be lost
      // at the frame.
      shape(brush, frame, null, gold.bronze, 4);
      shape(
        brush,
        rounded(6, cut - rise + 6, WIDTH - 12, HEIGHT - 2 * cut + rise - 12, 12),
        null,
        fade(gold.light, 0.8),
        1.5,
      );
    },
  };
};

/**
 * Seeds are 17 apart, 300 for the first painting, 317 for the second, so that two with the same
 * stage still differ, and come out the same with every build.
 */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(BANNERS).map(([theme, banner], i) => [
    ArtConst.ACTIVITY_BANNER + theme + ArtConst.IMAGE,
    painted(theme, banner, 300 + i * 17),
  ]),
);
