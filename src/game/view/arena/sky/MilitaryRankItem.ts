/** A military rank in the list of all of them. */
import { ItemRenderer } from '#engine';
import { militaryRow, militarySign } from './militaryRank.ts';

/**
 * Draws one rank number as a row with its sign and both forms of its name, whichever of them fits
 * the player. A rank without a table row leaves the texts and the sign empty.
 */
export interface MilitaryRankItem extends Skin<'MilitaryRankItemSkin'>, ItemRenderer<number> {}
export class MilitaryRankItem extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'MilitaryRankItemSkin';
  }

  protected override onData(): void {
    const row = militaryRow(this.data);
    // Counted from 0, so the second, fourth and further even rows get the stripe.
    this.stripeImg.source = this.itemIndex % 2 === 1 ? 'panel_note_png' : '';
    this.signImg.source = militarySign(this.data);
    this.nameLbl.text = row?.name ?? '';
    this.name2Lbl.text = row?.name2 ?? '';
  }
}
