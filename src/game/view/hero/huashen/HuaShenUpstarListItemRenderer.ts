/** A star of a shape; those that were reached stand out. */
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { attrColumns } from './attrColumns.ts';

/**
 * Draws one star of a shape: its number, whether it is reached, the text of its skill and its
 * attributes. The window that lists the stars finds the row and settles `isReached` beforehand, so
 * the player's record is not needed here.
 */
export interface TransformStar {
  readonly row: RowOf<'HERO_HUASHEN_STAR'>;
  readonly star: number;
  readonly isReached: boolean;
}

export interface HuaShenUpstarListItemRenderer extends Skin<'TransformStarSkin'> {}
export class HuaShenUpstarListItemRenderer extends ItemRenderer<TransformStar> {
  constructor() {
    super();
    this.skinName = 'TransformStarSkin';
  }

  protected override onData(): void {
    const { isReached, row, star } = this.data;
    this.titleLbl.text = `${star}星`;
    this.reachedLbl.text = isReached ? getText('REACHED') : getText('NOT_REACHED');
    this.descLbl.elements = Util.skillDescText(row.skillId2, 0, 0, 0);
    // Attributes alternate between the labels: of five, the first gets the 1st, 3rd and 5th, the
    // second the other two.
    const [first = [], second = []] = attrColumns(toldAttrs(row.attrs), 2);
    this.attrLbl1.elements = first;
    this.attrLbl2.elements = second;
  }
}
