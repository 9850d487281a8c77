/** A random attribute with its range. */
import { ItemRenderer, type TextElement } from '#engine';

/**
 * Shows the pieces of text it is given unchanged; title, range and style are put together by the
 * view that fills the list.
 */
export interface SoulRandInfoItemRender extends Skin<'SoulPoolLineSkin'> {}
export class SoulRandInfoItemRender extends ItemRenderer<readonly TextElement[]> {
  constructor() {
    super();
    this.skinName = 'SoulPoolLineSkin';
  }

  protected override onData(): void {
    this.textLbl.elements = this.data;
  }
}
