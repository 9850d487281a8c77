/** An item in its frame with its count, as large as rows have room for. */
import { ItemIconRenderer } from './ItemIconRenderer.ts';

export class SmallItemRenderer extends ItemIconRenderer {
  constructor() {
    super('SmallItemSkin');
  }
}
