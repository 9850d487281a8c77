/** Pictures of the login road that are not controls: name of the game, notices, marks of servers, the guide's hand. */
import { Path2D } from '@napi-rs/canvas';
import { darken, fade, lighten } from '../draw/colour.ts';
import { glyph } from '../draw/glyph.ts';
import { curledCloud, mist, mountains } from '../draw/landscape.ts';
import { gilt, write } from '../draw/lettering.ts';
import {
  across,
  apart,
  blurred,
  circle,
  downward,
  outward,
  rounded,
  shadowed,
  shape,
  within,
} from '../draw/paint.ts';
import { forStart, type Picture, type Pictures } from '../Picture.ts';

const logo: Picture = {
  width: 560,
  height: 250,
  painting: true,
  draw(brush) {
    // One stroke of ink behind the letters, dry at its end.
    apart(brush, () => {
      // One path for the blurred and the sharp stroke, so that the soft edge follows the ink
      // exactly.
      const stroke = new Path2D(
        'M34 150 Q60 84 190 82 Q330 60 470 92 Q540 104 528 140 Q470 128 430 150 Q500 150 508 172 Q400 166 300 184 Q150 204 70 186 Q30 178 34 150 Z',
      );
      blurred(brush, 5, soft => shape(soft, stroke, '#071214aa'));
      // The ink thins from left to right, as its opacity falls from ee to 99.
      shape(brush, stroke, across(brush, 30, 530, '#0d2021ee', '#14302fdd', '#0d202199'));
    });
    curledCloud(brush, 96, 82, 74, '#2b5a52cc', '#e8cf8e');
    curledCloud(brush, 468, 196, 66, '#2b5a52cc', '#e8cf8e');
    // The spacing stands after the spread, so it wins over one that gilt may bring along.
    write(brush, '云渡九霄', 256, 134, { ...gilt(118), spacing: -2 });
    shadowed(brush, '#000000aa', 4, 2, () => shape(brush, rounded(498, 62, 40, 78, 7), '#a5281d'));
    // A thin frame 4 units inside the red stamp; the two characters are set below each other on
    // its middle line, 518.
    shape(brush, rounded(502, 66, 32, 70, 5), null, '#f7d9a8', 1.6);
    write(brush, '问', 518, 85, { size: 28, colours: ['#ffeecb'] });
    write(brush, '仙', 518, 116, { size: 28, colours: ['#ffeecb'] });
  },
};

/** The official mark for games from sixteen years on. */
const ageMark: Picture = {
  width: 84,
  height: 108,
  draw(brush) {
    shape(brush, rounded(1, 1, 82, 106, 10), '#ffffff');
    shape(brush, rounded(4, 4, 76, 100, 8), downward(brush, 4, 104, '#3f9be6', '#1b63b5'));
    brush.fillStyle = '#ffffff';
    brush.textAlign = 'center';
    // The font has to be registered with the canvas before this is drawn, or another one takes its
    // place. Centred text makes 42 the middle of the mark.
    brush.font = 'bold 44px "Ma Shan Zheng"';
    brush.fillText('16+', 42, 54);
    shape(brush, rounded(8, 68, 68, 30, 5), '#ffffff');
    write(brush, '适龄提示', 42, 83, { size: 17, colours: ['#1b63b5'] });
  },
};

/** A lamp for the state of a server, with a sign of its own for those who do not tell colours apart. */
const stateMark = (colour: string, sign: string): Picture => ({
  width: 36,
  height: 36,
  draw(brush) {
    // From the outside in: a faint halo of radius 17, a dark rim of 12.5 and the lamp of 11. The
    // sign comes last, as a stroked path in the units of the 36 by 36 picture.
    shape(brush, circle(18, 18, 17), fade(colour, 0.28));
    shape(brush, circle(18, 18, 12.5), darken(colour, 0.55));
    shape(brush, circle(18, 18, 11), outward(brush, 15, 13, 16, lighten(colour, 0.55), colour));
    shape(brush, sign, null, '#ffffff', 2.8);
  },
});

const serverField: Picture = {
  width: 520,
  height: 64,
  slice: [120, 0, 120, 0],
  draw(brush) {
    // The fade ends at 0.14 * 520, about 73, and that of the golden lines at 104. Both lie within
    // the slices of 120, so the middle that stretches has one even colour and the fades keep their
    // length.
    const shade = across(brush, 0, 520, '#0b171600', [0.14, '#0b1716e0'], [0.86, '#0b1716e0'], '#0b171600');
    brush.fillStyle = shade;
    brush.fillRect(0, 2, 520, 60);
    const line = across(brush, 0, 520, '#d9a44100', [0.2, '#f4d58a'], [0.8, '#f4d58a'], '#d9a44100');
    brush.fillStyle = line;
    brush.fillRect(0, 0, 520, 2);
    brush.fillRect(0, 62, 520, 2);
  },
};

const notice: Picture = {
  width: 84,
  height: 84,
  draw(brush) {
    shadowed(brush, '#00000099', 5, 3, () => shape(brush, circle(42, 41, 37), '#1d120b'));
    // Gold up to 36 and red up to 32 leave a golden rim of 4.
    shape(brush, circle(42, 41, 36), downward(brush, 4, 78, '#fbe7a8', '#d9a441', '#8a5a1c'));
    shape(brush, circle(42, 41, 32), outward(brush, 42, 34, 36, '#c8473a', '#7a1d15'));
    shadowed(brush, '#00000099', 2, 2, () => glyph(brush, 'trumpet-flag', 42, 41, 44, '#fff1c4'));
  },
};

/** Left edge, top edge and corner radius of the three boxes that make a plaque with stepped ends. */
const PLAQUE = [
  [44, 8, 16],
  [18, 20, 20],
  [6, 38, 17],
] as const;

/** The largest thing to press on the title screen. */
const startButton: Picture = {
  width: 340,
  height: 116,
  draw(brush) {
    // Joins the three boxes into one path. The first, without inset, is 252 by 94; with an inset
    // of 9 it is 234 by 76 and its radius drops from 16 to 10.6. The value down moves the plaque
    // without changing its size, as the height is reckoned from y alone.
    const plaque = (inset: number, down = 0) => {
      const path = new Path2D();
      for (const [left, top, radius] of PLAQUE) {
        const [x, y] = [left + inset, top + inset];
        path.addPath(rounded(x, y + down, 340 - 2 * x, 110 - 2 * y, radius - inset * 0.6));
      }
      return path;
    };
    shadowed(brush, '#000000aa', 8, 4, () => shape(brush, plaque(0, 6), '#5f3a10'));
    // The rims are ever smaller plaques filled over each other. A stroke would also draw the edges
    // of the boxes where they overlap inside the plaque.
    shape(brush, plaque(0), '#4a2c0c');
    shape(brush, plaque(3), downward(brush, 8, 102, '#fff6cf', '#f4cf73', '#b9771f'));
    shape(brush, plaque(7), '#8a5412');
    shape(brush, plaque(9), downward(brush, 14, 96, '#ffe396', '#f0b945', '#c77f20'));
    // A gloss on the upper half, clipped to a plaque slightly smaller than the face so that it
    // does not touch the rim.
    within(brush, plaque(11), () => {
      brush.fillStyle = downward(brush, 16, 56, '#ffffff88', '#ffffff0a');
      brush.fillRect(0, 0, 340, 54);
    });
    // The two diamonds lie 122 to either side of the middle, 170.
    for (const x of [48, 292]) {
      shape(brush, `M${x - 9} 55 L${x} 46 L${x + 9} 55 L${x} 64 Z`, '#a5352a', '#fff1c4', 2);
    }
    const words = { size: 50, spacing: 4, colours: ['#7a3410', '#4a1a08'] };
    write(brush, '开始游戏', 170, 54, { ...words, edge: ['#fff0bd', 2.5] });
  },
};

const skip: Picture = {
  width: 130,
  height: 60,
  draw(brush) {
    // The radius 29 is half the height 58, so the ends are half circles. The word is centred at
    // 54, left of the middle, to leave room for the arrows.
    shape(brush, rounded(1, 1, 128, 58, 29), '#0b1716cc', '#d9a441', 2);
    write(brush, '跳过', 54, 30, { size: 32, colours: ['#fff1c4', '#f4d58a'] });
    shape(brush, 'M90 20 L99 30 L90 40 M101 20 L110 30 L101 40', null, '#f4d58a', 3.4);
  },
};

/** The painted scroll behind the words of the prologue. */
const prologue: Picture = {
  width: 750,
  height: 620,
  painting: true,
  draw(brush) {
    // Painted from far to near: paper, pale mountains, mist over their feet, darker mountains, and
    // the rods last, which cover whatever reaches the ends.
    brush.fillStyle = downward(brush, 0, 620, '#e8d7ae', '#f3e6c6', '#e2cd9c');
    brush.fillRect(0, 0, 750, 620);
    mountains(brush, {
      seed: 611,
      foot: 520,
      height: 330,
      spread: 170,
      ink: '#a3a88c',
      mist: '#f0e3c2',
      valley: 0.45,
    });
    mist(brush, 450, '#f8edd0', 0.7, 81);
    // The foot at 640 lies below the picture's edge at 620, so this range runs out of the scroll.
    mountains(brush, {
      seed: 631,
      foot: 640,
      height: 260,
      spread: 200,
      ink: '#7c8a74',
      mist: '#e8d9b0',
      valley: 0.5,
    });
    for (const y of [0, 596]) {
      brush.fillStyle = downward(brush, y, y + 24, '#6b4526', '#3a2418');
      brush.fillRect(0, y, 750, 24);
      brush.fillStyle = '#d9a441';
      // The golden line lies on the inner side of its rod: just below the upper one at 24, and
      // just above the lower one at 596 - 4 = 592.
      brush.fillRect(0, y === 0 ? 24 : 592, 750, 4);
    }
  },
};

const guideHand: Picture = {
  width: 96,
  height: 110,
  draw(brush) {
    shadowed(brush, '#000000aa', 6, 4, () => {
      const hand =
        'M22 8 Q30 2 36 12 L47 42 Q52 36 58 41 Q65 37 70 44 Q78 42 81 51 L86 72 Q88 88 78 98 L52 104 Q40 98 32 86 L13 66 Q8 56 18 54 Q25 54 32 62 L19 20 Q16 12 22 8 Z';
      // The dark hand is stroked 6 wide and the light one covers the inner half, so an outline of
      // 3 remains.
      shape(brush, hand, '#1d120b', '#1d120b', 6);
      shape(brush, hand, downward(brush, 4, 104, '#fff3df', '#f6d7b0', '#e0ac78'));
      // These lines start in the notches between the fingers and carry them on into the hand.
      shape(brush, 'M47 42 L51 54 M58 41 L62 54 M70 44 L73 56', null, '#a8703a', 2.6);
      shape(brush, 'M52 104 L78 98 L82 108 L56 110 Z', '#a5352a', '#1d120b', 3);
    });
  },
};

/**
 * Two of the server marks share their green, so the sign alone tells them apart; keep the signs
 * different when colours change.
 */
export const pictures: Pictures = forStart({
  logo_png: logo,
  btn_start_png: startButton,
  icon_gonggao_png: notice,
  img_age_warn_16_png: ageMark,
  img_dl_xuanfu_png: serverField,
  img_dl_xinghao_png: {
    width: 20,
    height: 20,
    // Three strokes cross at 10, 10 and make a star with six arms.
    draw: brush => shape(brush, 'M10 2 V18 M3 6 L17 14 M17 6 L3 14', null, '#ffba4e', 3.4),
  },
  img_xuanfu_biaozhi01_png: stateMark('#3fae5e', 'M13 18.5 L16.5 22 L23 14.5'),
  img_server_new_png: stateMark('#3fae5e', 'M18 12.5 V23.5 M12.5 18 H23.5'),
  img_server_crowd_png: stateMark('#d9503f', 'M13 21.5 L18 14.5 L23 21.5'),
  img_server_close_png: stateMark('#8d8a80', 'M14 14 L22 22 M22 14 L14 22'),
  img_tiaoguo_png: skip,
  img_wz_bg_png: prologue,
  img_guide_hand_png: guideHand,
});
