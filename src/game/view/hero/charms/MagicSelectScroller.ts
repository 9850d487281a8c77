/** The talismans that a slot can take. */
import { CharmSelect } from './CharmSelect.ts';
import { MagicListItemRender } from './MagicListItemRender.ts';

export class MagicSelectScroller extends CharmSelect {
  constructor() {
    super('MagicSelectSkin', MagicListItemRender);
  }
}
