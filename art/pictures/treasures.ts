/** Relics as large as life, and the light in which treasures float. */
import { ArtConst } from '#data/const/ArtConst';
import { relicGoods } from '../../data/tables/hero/relics.ts';
import { tables } from '../../data/tables/shop/items.ts';
import type { ItemRow } from '../../data/tables/Tables.ts';
import { fade } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { apart, circle, outward, shape } from '../draw/paint.ts';
import { type ItemIcon, itemIcons, material } from '../itemIcons.ts';
import type { Picture, Pictures } from '../Picture.ts';

const SIZE = 220;

/**
 * The icon leads to a sign and a material, and the material to the colour. At 0.86 of the side the
 * emblem measures about 189 points, which leaves some 15 around it.
 */
const large = (icon: ItemIcon): Picture => {
  const [sign, of] = itemIcons[icon];
  return {
    width: SIZE,
    height: SIZE,
    draw: brush => emblem(brush, sign, material[of], SIZE / 2, SIZE / 2, SIZE * 0.86),
  };
};

/** Equipment floats in it, too, long before the first relic: it must not bring all of these along. */
const light: Picture = {
  width: 300,
  height: 300,
  painting: true,
  draw(brush) {
    brush.translate(150, 150);
    shape(
      brush,
      circle(0, 0, 148),
      outward(brush, 0, 0, 148, fade('#fff3c0', 0.75), [0.4, fade('#ffd76a', 0.35)], fade('#ffc94a', 0)),
    );
    for (let ray = 0; ray < 16; ray++) {
      apart(brush, () => {
        // The angle is counted from zero for each ray, 22.5 degrees apart, so `apart` has to undo
        // the turn every time. Even rays are 142 long and odd ones 110.
        brush.rotate((ray * Math.PI) / 8);
        const length = ray % 2 ? 110 : 142;
        shape(
          brush,
          `M-7 -30 L0 ${-length} L7 -30 Z`,
          outward(brush, 0, 0, length, '#fff8dc77', '#fff8dc00'),
        );
      });
    }
    shape(brush, circle(0, 0, 118), null, fade('#fff3c0', 0.5), 2);
  },
};

const items: Partial<Record<number, ItemRow>> = tables.ITEM;

export const pictures: Pictures = {
  treasure_light_png: light,
  ...Object.fromEntries(
    relicGoods.relics.map(id => {
      // An icon that `itemIcons` lacks fails at once in `large`, while the module loads. Relics
      // that share an icon share a key, and the last one stands.
      const icon = items[id]?.icon as ItemIcon;
      return [ArtConst.TREASURE + icon + ArtConst.IMAGE, large(icon)];
    }),
  ),
};
