/** Writes into parts of skins what a fish is, how heavy, and what it gives. */

import { garden } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { ON_PAPER } from '#data/const/colours';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import type { Image, Label, RichLabel, TextElement } from '#engine';

/**
 * Looks up a fish in its table and turns row and weight into picture, price and texts, which
 * showPortrait and showFacts write into the parts they are given. Weights come in hundredths and
 * stay so in the reckoning; only weightText divides them, so that 1250 reads 12.50斤. A lookup may
 * find no row, and the writers accept that.
 */
type Row = RowOf<'GARDEN_FISH_FIG'>;

const NOTHING: readonly TextElement[] = [{ text: '不增加属性' }];
const VALUE = { textColor: ON_PAPER.enough, bold: true };

export const fishRow = (fish: number): Row | undefined => ConfigUtil.getRow('GARDEN_FISH_FIG', fish);
/**
 * Without a row the path is empty, so showPortrait also clears the picture of the fish shown
 * before.
 */
export const fishPicture = (row: Row | undefined): string =>
  row ? ArtConst.GARDEN_FISH + row.icon + ArtConst.IMAGE : '';

/** Of hundredths. */
export const weightText = (weight: number): string => `${(weight / 100).toFixed(2)}斤`;

/** What a merchant gives for it. */
export const fishPrice = ({ price: [item, value] }: Row, weight: number): ItemCount => [item, value * weight];

/** The model's colour is for dark grounds. */
export const attrsOnPaper = (attrs: Record<number, number>): readonly TextElement[] => {
  const runs = garden().attrRuns(attrs);
  // Only runs that carry a style get the colour for paper; plain runs stay as they are. An empty
  // list gives the line that says there are none.
  return runs.length > 0 ? runs.map(run => (run.style ? { ...run, style: VALUE } : run)) : NOTHING;
};

export function showPortrait(
  { fishImg, frameImg }: { readonly fishImg: Image; readonly frameImg: Image },
  row: Row | undefined,
): void {
  frameImg.source = UIUtil.qualityFrame(row?.quality);
  fishImg.source = fishPicture(row);
}

interface Facts {
  readonly nameLbl: Label;
  readonly bigImg: Image;
  readonly weightLbl: Label;
  readonly attrLbl: RichLabel;
}

export function showFacts(part: Facts, fish: number, weight: number): void {
  const row = fishRow(fish);
  part.nameLbl.text = row?.name ?? '';
  UIUtil.showQuality(part.nameLbl, row?.quality);
  part.weightLbl.text = weightText(weight);
  // A weight equal to bigWeight already counts as big. Without a row the sign stays hidden.
  setShown(part.bigImg, row && weight >= row.bigWeight);
  part.attrLbl.elements = attrsOnPaper(garden().fishAttrs(fish, weight));
}
