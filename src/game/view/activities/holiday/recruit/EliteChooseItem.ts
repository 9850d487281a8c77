/** A prize to choose, with its name, for heroes and others whom a picture alone does not tell. */
import { ItemSelectIconRenderer } from '../../../common/cells/ItemSelectIconRenderer.ts';

export class EliteChooseItem extends ItemSelectIconRenderer {
  constructor() {
    super('SelectNamedItemSkin');
  }
}
