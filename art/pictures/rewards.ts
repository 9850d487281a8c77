/** What celebrates rewards: turning light behind them, a band for their heading, medals for the first three ranks. */
import { fade } from '../draw/colour.ts';
import { write } from '../draw/lettering.ts';
import { outward, shadowed, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { band } from './ui/band.ts';
import { ball, disc, edges, gloss, line, outline } from './ui/boxes.ts';
import { gold, red, wood } from './ui/palette.ts';

/**
 * Paints the rays behind rewards and the medals, and takes its two heading bands ready made from
 * band. The rays are built around a shifted origin by repeated turns, while each medal is layered
 * from ribbon to coin to numeral with the colours of one row of metals.
 */
const RAYS = 400;

/** Soft, so that it can be shown much larger. */
const rays: Picture = {
  width: RAYS,
  height: RAYS,
  painting: true,
  draw(brush) {
    const middle = RAYS / 2;
    brush.translate(middle, middle);
    const light = '#ffe9a8';
    shape(brush, outline(disc(0, 0, middle)), outward(brush, 0, 0, middle, fade(light, 0.6), fade(light, 0)));
    // Fourteen turns of a seventh of a half circle make one full round, with wide and narrow beams
    // in turn.
    for (let beam = 0; beam < 14; beam++) {
      brush.rotate(Math.PI / 7);
      const wide = beam % 2 === 0 ? 26 : 14;
      const beamLight = outward(
        brush,
        0,
        0,
        middle,
        fade(light, 0.75),
        [0.4, fade(light, 0.35)],
        fade(light, 0),
      );
      // The outer corners of a beam lie beyond the radius of 200, but its light has already faded
      // to nothing there.
      shape(brush, `M0 0 L${middle} ${-wide} L${middle} ${wide} Z`, beamLight);
    }
  },
};

/** From the rim inwards: edge, light and shade of the metal. */
const METALS = [
  { name: '一', rim: gold.bronze, light: '#fff0b0', shade: '#d8962c', ink: '#6b3a08' },
  { name: '二', rim: '#5d6d78', light: '#f7fbfd', shade: '#9db0bd', ink: '#34444f' },
  { name: '三', rim: '#6b3a1c', light: '#f7cfa2', shade: '#b8743e', ink: '#4d240c' },
] as const;

const medal = ({ name, rim, light, shade, ink }: (typeof METALS)[number]): Picture => ({
  width: 88,
  height: 104,
  draw(brush) {
    for (const side of [-1, 1]) {
      // Mirrors the ribbon around the middle at 44: at(30) is 14 for the left tail and 74 for the
      // right.
      const at = (x: number) => 44 + side * x;
      const tail = `M${at(4)} 50 L${at(30)} 60 L${at(26)} 100 L${at(16)} 88 L${at(4)} 98 Z`;
      shadowed(brush, 'rgba(0,0,0,0.4)', 3, 2, () => shape(brush, tail, red.mid, red.night, 2));
    }
    // The coin comes after both tails and covers their upper ends.
    const coin = disc(44, 42, 38);
    shadowed(brush, 'rgba(0,0,0,0.45)', 4, 2, () => shape(brush, outline(coin), wood.dark));
    // The bands take 2 + 5 + 2 = 9 from the radius of 38, which leaves 29, just the radius of the
    // ball below. Change one and the other must follow.
    edges(brush, coin, [
      [2, wood.dark],
      [5, [light, shade]],
      [2, rim],
    ]);
    ball(brush, 44, 42, 29, light, shade);
    line(brush, disc(44, 42, 25), 1.5, fade(rim, 0.6));
    write(brush, name, 44, 42, { size: 50, colours: [ink, ink] });
    gloss(brush, disc(44, 42, 29), 0.35);
  },
});

/**
 * The medals take their number from their place in METALS, so the order of the rows decides which
 * is first.
 */
export const pictures: Pictures = {
  img_reward_rays_png: rays,
  img_reward_band_png: band('恭喜获得'),
  img_true_form_band_png: band('真身显现'),
  ...Object.fromEntries(METALS.map((metal, i) => [`img_medal_${i + 1}_png`, medal(metal)])),
};
