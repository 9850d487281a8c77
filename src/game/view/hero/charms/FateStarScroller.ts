/** The fate stars that a slot can take. */
import { ChangeFateStarItemRenderer } from './ChangeFateStarItemRenderer.ts';
import { CharmSelect } from './CharmSelect.ts';

export class FateStarScroller extends CharmSelect {
  constructor() {
    super('FateStarSelectSkin', ChangeFateStarItemRenderer);
  }
}
