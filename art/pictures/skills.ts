/** The icons of skills: small paintings in the colours of their power. */
import { fade } from '../draw/colour.ts';
import { glyph } from '../draw/glyph.ts';
import { apart, downward, outward, rounded, shadowed, shape, within } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { power, type SkillIcon, skillIcons } from '../skillIcons.ts';

/**
 * The centres below are written as 46, half of this side, so a change here has to move them and
 * the radii around them too.
 */
const SIDE = 92;

function painting(name: SkillIcon): Picture {
  const [sign, kind] = skillIcons[name];
  const [light, middle, dark] = power[kind];
  return {
    width: SIDE,
    height: SIDE,
    draw(brush) {
      shape(brush, rounded(0, 0, SIDE, SIDE, 16), '#1d120b');
      // The gradient runs over the height of the gold plate, 2 to 90. The plate leaves 2 points of
      // dark rim, and the ground, inset by 6, leaves 4 points of gold.
      const gold = downward(brush, 2, SIDE - 2, '#fbe7a8', '#d9a441', '#8a5a1c');
      shape(brush, rounded(2, 2, SIDE - 4, SIDE - 4, 14), gold);
      const ground = rounded(6, 6, SIDE - 12, SIDE - 12, 11);
      shape(brush, ground, outward(brush, 46, 40, 58, middle, [0.55, middle], [1, dark]));
      // The rays reach 70 points from the centre but the ground only 40, so they have to be cut
      // off at its outline.
      within(brush, ground, () => {
        rays(brush, light);
        shape(
          brush,
          rounded(0, 0, SIDE, SIDE, 0),
          outward(brush, 46, 44, 40, fade(light, 0.65), fade(light, 0)),
        );
        shadowed(brush, fade(dark, 0.95), 3, 2, () =>
          glyph(brush, sign, 46, 46, 66, downward(brush, 0, 512, '#ffffff', '#fffdf2', light)),
        );
        shape(brush, rounded(6, 6, SIDE - 12, SIDE - 12, 11), null, fade(dark, 0.8), 3);
      });
    },
  };
}

/** Light that breaks out from behind the sign. */
function rays(brush: Parameters<Picture['draw']>[0], colour: string): void {
  apart(brush, () => {
    brush.translate(46, 46);
    brush.fillStyle = fade(colour, 0.16);
    for (let ray = 0; ray < 9; ray++) {
      // The turns add up: the rays lie at 40, 80 and so on to 360 degrees, so the loop must not
      // reset the brush between them.
      brush.rotate((Math.PI * 2) / 9);
      brush.beginPath();
      brush.moveTo(0, 0);
      brush.lineTo(70, -11);
      brush.lineTo(70, 11);
      brush.fill();
    }
  });
}

export const pictures: Pictures = Object.fromEntries(
  (Object.keys(skillIcons) as SkillIcon[]).map(name => [`icon_skill_${name}_png`, painting(name)]),
);
