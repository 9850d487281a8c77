/** The souls that a slot can take. */
import { CharmSelect } from '../charms/CharmSelect.ts';
import { SoulListItemRender } from './SoulListItemRender.ts';

export class SoulSelectScroller extends CharmSelect {
  constructor() {
    super('SoulSelectSkin', SoulListItemRender);
  }
}
