/** What leads players on: the medallion of a feature, the words that greet one that has opened, the gallery's cards. */
import { ArtConst } from '#data/const/ArtConst';
import { fade } from '../draw/colour.ts';
import { gilt, write } from '../draw/lettering.ts';
import { fadingStrip, outward, shadowed, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { disc, edges, line, outline, sunken } from './ui/boxes.ts';
import { qualityFrame } from './ui/cells.ts';
import { BRONZE_EDGE, GOLD_EDGE, gold, ink, wood } from './ui/palette.ts';

/**
 * Paints a medallion, a wide band, two gilt titles and seven cards, each on its own and with
 * nothing shared but the palette. The medallion is built from the rim inwards, and its petals are
 * laid on last by turning the brush. The cards are left to qualityFrame, which gets a quality from
 * 1 to 7 and one size for all.
 */
const SIZE = 232;

/** Four petals of gold on its rim, towards the corners. */
const medallion: Picture = {
  width: SIZE,
  height: SIZE,
  draw(brush) {
    const middle = SIZE / 2;
    const coin = disc(middle, middle, 104);
    shadowed(brush, 'rgba(0,0,0,0.6)', 10, 4, () => shape(brush, outline(coin), wood.black));
    const inside = edges(brush, coin, [
      [3, wood.black],
      [9, GOLD_EDGE],
      [5, BRONZE_EDGE],
      [3, ink.night],
    ]);
    shape(
      brush,
      outline(inside),
      outward(brush, middle, middle - 12, 96, '#6fa595', ink.light, [0.75, '#1d423d'], ink.dark),
    );
    sunken(brush, inside, 3, 12, 'rgba(0,0,0,0.6)');
    line(brush, disc(middle, middle, 76), 1.5, fade(gold.light, 0.45));
    brush.translate(middle, middle);
    // The quarter turn adds up from petal to petal, while the eighth within save and restore is
    // undone each time. The petals so land at 135, 225, 315 and 45 degrees; without restore each
    // step would be 135 degrees and they would miss the corners.
    for (let petal = 0; petal < 4; petal++) {
      brush.rotate(Math.PI / 2);
      brush.save();
      brush.rotate(Math.PI / 4);
      // Sits astride the rim, whose radius is 104, and stays within the 116 from the middle to the
      // edge.
      shape(brush, 'M-22 -95 Q-12 -116 0 -113 Q12 -116 22 -95 Q0 -86 -22 -95 Z', gold.light, wood.dark, 2.5);
      shape(brush, 'M0 -109 L8 -101 L0 -93 L-8 -101 Z', '#a5352a', gold.dark, 1.5);
      brush.restore();
    }
  },
};

/** Behind the name of a feature, fading at both ends. */
const band: Picture = {
  width: 750,
  height: 280,
  draw(brush) {
    fadingStrip(brush, 750, 0, 280, '#0b1716e0');
    // Two lines at each edge, mirrored: the inner ones end 11 from the top and begin 11 from the
    // bottom, and 277 + 3 meets the edge at 280.
    for (const y of [0, 8, 269, 277]) fadingStrip(brush, 750, y, 3, gold.mid);
  },
};

const title = (words: string): Picture => ({
  width: 560,
  height: 120,
  draw: brush => write(brush, words, 280, 60, { ...gilt(96), spacing: 10 }),
});

export const pictures: Pictures = {
  ...Object.fromEntries(
    [1, 2, 3, 4, 5, 6, 7].map(quality => [
      ArtConst.QUALITY_CARD + quality + ArtConst.IMAGE,
      qualityFrame(quality, 146, 196),
    ]),
  ),
  img_feature_band_png: band,
  img_feature_medallion_png: medallion,
  img_feature_open_png: title('新功能开启'),
  img_feature_bought_png: title('特权开启'),
};
