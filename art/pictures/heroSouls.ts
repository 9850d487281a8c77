/** Souls of heroes and scrolls with their shapes, as items: the hero's head, but nobody takes it for the hero. */
import { createCanvas } from '@napi-rs/canvas';
import { ArtConst } from '#data/const/ArtConst';
import { tables } from '../../data/tables/shop/items.ts';
import { mark } from '../draw/itemPictures.ts';
import { apart, downward, glowing } from '../draw/paint.ts';
import { pictures as forms } from '../figures/forms.ts';
import { pictures as legends } from '../figures/legends.ts';
import { pictures as masters } from '../figures/masters.ts';
import type { Picture, Pictures } from '../Picture.ts';

/**
 * The shapes come from ITEM and the heads from three lists, so a new item needs nothing here as
 * long as one of those lists knows its hero.
 */
const SIDE = 96;
/**
 * The sheet has 96 * 3 = 288 pixels a side and is drawn back into 96 units, so detail remains when
 * the brush itself is scaled up.
 */
const SHARPNESS = 3;
const heads: Pictures = { ...masters, ...legends, ...forms };

const kinds = {
  soul: { sign: 'soul', light: '#bfe8ff', wash: ['#f2fbffd0', '#7fc0eec0'] },
  shape: { sign: 'scroll-unfurled', light: '#ffe9b0', wash: ['#f6e2b0c0', '#b98048c8'] },
} as const;

function pictureOf(kind: keyof typeof kinds, hero: string): Picture {
  const head = heads[ArtConst.ICON + hero + ArtConst.IMAGE];
  // This runs while the list below is built, so an item without a head stops the import instead of
  // failing at the drawing.
  if (!head) throw new Error(`Nobody has the head ${hero}`);
  const { light, sign, wash } = kinds[kind];
  return {
    width: SIDE,
    height: SIDE,
    draw(brush) {
      // On a canvas of its own, for the wash covers whatever is there.
      const sheet = createCanvas(SIDE * SHARPNESS, SIDE * SHARPNESS).getContext('2d');
      sheet.scale(SHARPNESS, SHARPNESS);
      apart(sheet, () => head.draw(sheet));
      // Keeps the wash to pixels that the head has already painted; without it the rectangle would
      // tint the whole square.
      sheet.globalCompositeOperation = 'source-atop';
      sheet.fillStyle = downward(sheet, 0, SIDE, ...wash);
      sheet.fillRect(0, 0, SIDE, SIDE);
      glowing(brush, light, 7, () => brush.drawImage(sheet.canvas, 0, 0, SIDE, SIDE));
      mark(brush, sign);
    },
  };
}

export const pictures: Pictures = Object.fromEntries(
  Object.values(tables.ITEM).flatMap(({ icon }) => {
    // An icon such as soul_12 gives the kind soul and the hero 12. Others leave kind undefined and
    // add no picture.
    const [, kind, hero = ''] = /^(soul|shape)_(\d+)$/.exec(`${icon}`) ?? [];
    return kind
      ? [[`${ArtConst.ICON}${icon}${ArtConst.IMAGE}`, pictureOf(kind as keyof typeof kinds, hero)]]
      : [];
  }),
);
