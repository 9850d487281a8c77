/** A chapter of the length game. */
import { getText } from '#core/getText';
import { ItemRenderer } from '#engine';

/** Its record is the chapter's name. */
export interface LengthChapterRow extends Skin<'LengthChapterRowSkin'> {}
export class LengthChapterRow extends ItemRenderer<string> {
  constructor() {
    super();
    this.skinName = 'LengthChapterRowSkin';
  }

  protected override onData(): void {
    this.nameLbl.text = this.data;
    this.noteLbl.text = this.itemIndex === 0 ? '可挑战' : getText('TO_COME');
  }
}
