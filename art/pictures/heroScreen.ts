/** The hero screen: medals that lead to what heroes have beyond their levels, signs of what they do, their pedestal. */
import { fade } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { outward, shadowed, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { box, disc, edges, fill, inset, line, outline } from './ui/boxes.ts';
import { BRONZE_EDGE, GOLD_EDGE, gold, ink, wood } from './ui/palette.ts';

const medals = {
  talisman: ['ringing-bell', '#f0b93a'],
  fate_star: ['polar-star', '#a8e2f5'],
  soul: ['soul', '#b97be8'],
  talent: ['third-eye', '#ffd75a'],
  awakening: ['lotus-flower', '#f289ae'],
  transform: ['duality-mask', '#4fc79a'],
  relic: ['ancient-ruins', '#ecd5a0'],
  totem: ['totem-head', '#e08a4a'],
  bond: ['linked-rings', '#ffd75a'],
  training: ['cauldron', '#ff9a5a'],
  beast: ['tiger-head', '#ff8a3a'],
  lineup: ['swords-emblem', '#cfd8dc'],
  sheet: ['scroll-unfurled', '#ecd5a0'],
  bonus: ['upgrade', '#7fc45a'],
  replace: ['body-swapping', '#a8e2f5'],
} as const satisfies Record<string, readonly [GlyphName, string]>;

const medal = ([sign, colour]: readonly [GlyphName, string], size = 84): Picture => ({
  width: size,
  height: size,
  draw(brush) {
    const middle = size / 2;
    shadowed(brush, '#000000aa', 4, 2, () => fill(brush, disc(middle, middle - 1, middle - 5), wood.black));
    const inside = edges(brush, disc(middle, middle - 1, middle - 6), [
      [size / 24, GOLD_EDGE],
      [1.5, gold.dark],
    ]);
    shape(
      brush,
      outline(inside),
      outward(brush, middle, middle * 0.7, middle, '#47786d', '#1b3836', ink.deep),
    );
    emblem(brush, sign, colour, middle, middle - 1, size * 0.56);
  },
});

/** What a hero does in a team, by the number that growth tables know it by. */
const duties = [
  ['shield', '#7fc4f0'],
  ['healing', '#9be08a'],
  ['focused-lightning', '#d0a0f5'],
  ['crossed-swords', '#ff9a5a'],
] as const satisfies readonly (readonly [GlyphName, string])[];

/** A round stone in the clouds, seen from above its edge; the hero stands on its middle. */
const pedestal: Picture = {
  width: 360,
  height: 120,
  draw(brush) {
    brush.scale(1, 0.3);
    fill(brush, disc(180, 200, 178), [fade('#000000', 0.35)]);
    fill(brush, disc(180, 216, 160), BRONZE_EDGE);
    fill(brush, disc(180, 196, 160), wood.black);
    const top = edges(brush, disc(180, 186, 158), [
      [6, GOLD_EDGE],
      [3, gold.dark],
    ]);
    shape(brush, outline(top), outward(brush, 180, 186, 150, '#8fb8a4', '#3f6f66', '#1d4440'));
    line(brush, inset(top, 18), 3, fade(gold.light, 0.6));
    line(brush, inset(top, 44), 2, fade(gold.light, 0.35));
  },
};

/** Holds something that a hero wears, over a scene. */
const niche: Picture = {
  width: 96,
  height: 96,
  draw(brush) {
    const inside = edges(brush, box(2, 2, 92, 92, 14), [
      [2.5, [gold.mid, gold.bronze]],
      [1.5, wood.black],
    ]);
    fill(brush, inside, ['#0c1c1bdd', '#1d3a37dd']);
  },
};

export const pictures: Pictures = {
  ...Object.fromEntries(Object.entries(medals).map(([name, look]) => [`hero_${name}_png`, medal(look)])),
  ...Object.fromEntries(duties.map((look, i) => [`hero_type_${i + 1}_png`, medal(look, 52)])),
  hero_pedestal_png: pedestal,
  hero_niche_png: niche,
};
