/** The divine weapons of the bag, to pick one. */
import { GearSelect } from './GearSelect.ts';
import { ShenBingListItemRenderer } from './ShenBingListItemRenderer.ts';

export class ShenBingSelectScroll extends GearSelect {
  constructor() {
    super('ArtifactSelectSkin', ShenBingListItemRenderer);
  }
}
