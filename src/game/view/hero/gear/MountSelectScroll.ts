/** The mounts of the bag, to pick one. */
import { GearSelect } from './GearSelect.ts';
import { MountListItemRenderer } from './MountListItemRenderer.ts';

export class MountSelectScroll extends GearSelect {
  constructor() {
    super('MountSelectSkin', MountListItemRenderer);
  }
}
