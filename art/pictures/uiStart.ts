/** Panels, buttons and controls that the login road needs too: they come with the first download. */
import { across, downward, shape } from '../draw/paint.ts';
import { forStart, type Pictures } from '../Picture.ts';
import { pills, round } from './ui/buttons.ts';
import { choice, filling, redDot, track } from './ui/controls.ts';
import { band, chosenPanel, lacquer, panel, sheet, titlePlate, window } from './ui/frames.ts';
import { gold, ink, paper, wood } from './ui/palette.ts';
import { paperGrain } from './ui/signs.ts';
import { sideTab } from './ui/tabs.ts';

/**
 * A table from picture names to pictures, built once when the module loads and handed to forStart
 * below. Most entries come straight from a painter in the ui folder; pills and round return groups
 * of entries that are spread in under their own names. The gleam and the ink shade are drawn here
 * by hand. A name that occurs twice would silently keep the later picture, so new names must
 * differ from those in the spread groups too.
 */
const common: Pictures = {
  img_common_tc1_png: window({ goldEdge: 4, brownEdge: 6, capSize: 0.86 }),
  img_common_tc2_png: window({ goldEdge: 3, brownEdge: 4, capSize: 0.7 }),
  paper_grain_png: paperGrain(),
  plate_title_png: titlePlate(110),

  panel_paper_png: sheet(),
  panel_chosen_png: chosenPanel(),
  panel_sunken_png: panel({
    ground: '#dfcd9f',
    edge: '#bfa067',
    edgeWidth: 2,
    sunken: 'rgba(90,55,15,0.45)',
  }),
  panel_ink_png: lacquer(),
  input_png: panel({
    ground: [paper.mid, paper.cream],
    edge: wood.warm,
    edgeWidth: 2,
    radius: 12,
    sunken: 'rgba(60,30,5,0.5)',
  }),
  tips_1_png: band(160, 44, '#0b1716e6', gold.mid),

  ...pills(['gold', 'jade', 'red', 'quiet'], 84),
  ...round('btn_close', 'red', 84, { path: 'M-7 -7 L7 7 M7 -7 L-7 7', width: 4.6 }),

  tab_side_png: sideTab(false),
  tab_side_on_png: sideTab(true),

  check_png: choice('box', false),
  check_on_png: choice('box', true),
  radio_png: choice('ring', false),
  radio_on_png: choice('ring', true),

  bar_track_png: track(32),
  bar_jade_png: filling(24, ['#7be0b6', '#35a27e', '#1c755a']),
  bar_gold_png: filling(24, ['#ffe9a0', '#f0b945', '#c98a20']),
  bar_red_png: filling(24, ['#f08a74', '#d9503f', '#96281c']),

  // The light that runs over golden buttons.
  btn_gleam_png: {
    width: 64,
    height: 84,
    // The band leans: its top runs from x 34 to 58, its foot from 6 to 32. The light is clear at
    // both ends and strongest halfway, so the slanted sides have no hard edge.
    draw: brush =>
      shape(
        brush,
        'M34 8 H58 L32 71 H6 Z',
        across(brush, 8, 56, '#ffffff00', [0.5, '#ffffffb0'], '#ffffff00'),
      ),
  },

  dot_red_png: redDot(),
  shade_ink_png: {
    width: 16,
    height: 128,
    slice: [6, 0, 6, 0],
    draw(brush) {
      // Two hex digits for opacity are put behind the colour, so ink.night must be a plain
      // six-digit hex colour. The shade goes from ee, about 93 percent, at the top to nothing at
      // the foot.
      brush.fillStyle = downward(brush, 0, 128, `${ink.night}ee`, `${ink.night}00`);
      brush.fillRect(0, 0, 16, 128);
    },
  },
};

export const pictures = forStart(common);
