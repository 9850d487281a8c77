/** What stands around the pictures of people: their shadow, a head unknown, the back of cards. */
import { fade } from '../draw/colour.ts';
import { glyph } from '../draw/glyph.ts';
import { curledCloud, mist, mountains } from '../draw/landscape.ts';
import { circle, downward, outward, rounded, shadowed, shape, within } from '../draw/paint.ts';
import type { Pictures } from '../Picture.ts';

export const pictures: Pictures = {
  img_shadow_png: {
    width: 120,
    height: 30,
    draw(brush) {
      // Flattens a circle 120 points across to a height of 30, which fills the picture. The
      // shading is squeezed along with it.
      brush.scale(1, 0.25);
      shape(
        brush,
        circle(60, 60, 60),
        outward(brush, 60, 60, 60, '#000000a0', [0.55, '#00000078'], '#00000000'),
      );
    },
  },
  icon_head_png: {
    width: 96,
    height: 96,
    draw(brush) {
      // One gradient for head, topknot and shoulders, measured on the whole picture, so that the
      // three read as a single figure.
      const tone = downward(brush, 20, 96, '#c9ab73', '#6f5a3a');
      shape(brush, circle(48, 42, 21), tone, '#1d120b', 3);
      shape(brush, circle(48, 17, 8), tone, '#1d120b', 3);
      // The lower edge lies at 98, two points below the picture, so the outline there is cut off
      // and the shoulders seem to go on.
      shape(brush, 'M10 98 Q12 66 48 66 Q84 66 86 98 Z', tone, '#1d120b', 3);
    },
  },
  img_gallery_back_png: {
    width: 200,
    height: 280,
    draw(brush) {
      // Dark, gold and green, each set within the one before: 2 points of dark edge and 6 of gold
      // stay visible. The space left below is for the shadow.
      shadowed(brush, '#00000080', 5, 3, () => shape(brush, rounded(4, 3, 192, 270, 16), '#1d120b'));
      shape(brush, rounded(6, 5, 188, 266, 14), downward(brush, 5, 271, '#fbe7a8', '#d9a441', '#8a5a1c'));
      const card = rounded(12, 11, 176, 254, 10);
      shape(brush, card, downward(brush, 11, 265, '#163a38', '#2b5a52', '#16302f'));
      // Keeps hills and clouds off the golden border.
      within(brush, card, () => {
        mountains(brush, {
          seed: 812,
          foot: 236,
          height: 120,
          spread: 70,
          ink: '#22504a',
          mist: '#4f7f6c',
          width: 200,
        });
        mist(brush, 214, '#9fbf9c', 0.3, 9, 200);
        curledCloud(brush, 52, 66, 44, '#3f6b62', '#d9a441');
        curledCloud(brush, 152, 232, 44, '#3f6b62', '#d9a441');
      });
      // A dark disc over the landscape, so that the sign stands out.
      shape(brush, circle(100, 136, 46), fade('#0b1716', 0.7), '#d9a441', 3);
      shape(brush, circle(100, 136, 39), null, '#d9a44188', 1.6);
      glyph(brush, 'triple-yin', 100, 136, 62, downward(brush, 0, 512, '#fff1c4', '#d9a441'));
    },
  },
};
