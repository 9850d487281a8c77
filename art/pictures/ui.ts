/** Panels, tabs, frames and signs of the game proper. */
import { ArtConst } from '#data/const/ArtConst';
import { across } from '../draw/paint.ts';
import type { Pictures } from '../Picture.ts';
import { pills, round } from './ui/buttons.ts';
import { chosenCell, emptyCell, glassCell, headFrame, headGround, qualityFrame } from './ui/cells.ts';
import { badge, filling, lifeFills, track } from './ui/controls.ts';
import { band, panel, titleBand } from './ui/frames.ts';
import { gold, ink, jade, paper, red } from './ui/palette.ts';
import * as signs from './ui/signs.ts';
import { bottomBoard, bottomTab, groove, pageTab } from './ui/tabs.ts';

/**
 * The number goes both into the key and into the drawing, so each frame is filed under the quality
 * it shows. A further quality needs its number in this list.
 */
const qualityFrames: Pictures = Object.fromEntries(
  [1, 2, 3, 4, 5, 6, 7].map(quality => [
    ArtConst.QUALITY_FRAME + quality + ArtConst.IMAGE,
    qualityFrame(quality),
  ]),
);

/**
 * The keys are the names under which the pictures are found, and a spread adds several at once.
 * `pills` gives `btn_off_small_png` and an up and a down picture for each of the four colours,
 * nine in all; `round` gives three for each name: up, down and off. A later entry with the same
 * key would replace an earlier one. Signs are measured in a field of 24 points and grow with the
 * button: at 72 the face has a radius of 24.8 and the scale is about 1.16, so the arm of 7.5 in
 * `btn_plus` becomes about 8.7.
 */
export const pictures: Pictures = {
  panel_pill_png: panel({
    ground: ['#1b423dea', '#0d2120ea'],
    edge: [gold.mid, gold.bronze],
    edgeWidth: 2,
    radius: 22,
  }),
  band_ink_png: band(160, 48, '#0b1716d0'),
  band_red_png: band(160, 64, '#8f261be6', gold.light),
  row_title_png: titleBand(),
  // From the left edge of a scene inwards.
  shade_side_png: {
    width: 128,
    height: 16,
    slice: [0, 6, 0, 6],
    // The shade changes only from left to right and its rows are all alike, so the 4 points
    // between the two slices of 6 can stretch to the height of a scene without a visible seam.
    draw(brush) {
      // The last two digits are the opacity: 80 is 128 of 255, about half, and 00 is clear. They
      // are appended to the colour, so `ink.night` has to stay in the form of six hex digits.
      brush.fillStyle = across(brush, 0, 128, `${ink.night}80`, `${ink.night}00`);
      brush.fillRect(0, 0, 128, 16);
    },
  },
  line_paper_png: signs.divider(),

  ...pills(['gold', 'jade', 'red', 'quiet'], 68, '_small'),
  ...round('btn_add', 'jade', 44, { path: 'M-7.5 0 H7.5 M0 -7.5 V7.5', width: 4.4 }),
  ...round('btn_plus', 'jade', 72, { path: 'M-7.5 0 H7.5 M0 -7.5 V7.5', width: 4 }),
  ...round('btn_minus', 'jade', 72, { path: 'M-7.5 0 H7.5', width: 4 }),
  ...round('btn_back', 'ink', 84, { path: 'M4 -8 L-4.5 0 L4 8', width: 4.2 }),
  // The arrow on it turns round.
  ...round('btn_fold', 'ink', 48),
  ...round('btn_help', 'ink', 60, {
    path: 'M-4 -4 Q-4 -8.5 0.3 -8.5 Q4.8 -8.5 4.6 -4.6 Q4.4 -1.8 0.3 -0.2 V2.4 M0.3 7.2 V7.3',
    width: 3.2,
  }),

  tab_page_png: pageTab(false),
  tab_page_on_png: pageTab(true),
  tab_main_board_png: bottomBoard(),
  tab_main_on_png: bottomTab(),
  tab_main_groove_png: groove(),

  ...qualityFrames,
  cell_empty_png: emptyCell(),
  cell_glass_png: glassCell(),
  cell_chosen_png: chosenCell(),
  cell_current_png: chosenCell(false),
  lock_png: signs.lock(),
  [ArtConst.DEFAULT_HEAD_FRAME]: headFrame(),
  head_ground_png: headGround(),

  bar_thin_track_png: track(14),
  bar_paper_track_png: track(14, 'paper'),
  bar_points_track_png: track(32, 'paper'),
  ...lifeFills(ArtConst.LIFE_FILL.OWN, ['#7be0b6', '#2c9a74']),
  ...lifeFills(ArtConst.LIFE_FILL.ENEMY, ['#f08a74', '#b53526']),
  bar_thin_gold_png: filling(10, ['#ffe9a0', '#d99a2a']),
  slider_thumb_png: signs.thumb(56),
  joystick_png: signs.joystick(),
  joystick_thumb_png: signs.thumb(100),

  badge_red_png: badge([red.light, '#96281c'], 36),
  badge_jade_png: badge([jade.light, jade.mid], 36),
  ribbon_png: signs.ribbon(),
  seal_png: signs.seal(),
  star_png: signs.star('won'),
  star_great_png: signs.star('great'),
  star_off_png: signs.hollowStar(),
  break_png: signs.breakStar('jade'),
  break_great_png: signs.breakStar('great'),
  heading_png: signs.headingMark(),
  more_below_png: signs.moreBelow(),
  scroll_arrow_png: signs.scrollArrow(),
  scroll_shade_png: signs.scrollShade(),
  bubble_tail_png: signs.bubbleTail(),
  nothing_here_png: signs.nothingHere(),
  panel_note_png: panel({ ground: [paper.light, '#efe0bd'], edge: '#d9c08c', edgeWidth: 2, radius: 12 }),
};
