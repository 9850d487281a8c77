/** The mounts of the bag, to pick one. */
import { UIUtil } from '#core/utils/UIUtil';
import { GearSelect } from './GearSelect.ts';
import { MountListItemRenderer } from './MountListItemRenderer.ts';

/**
 * Binds the shared picker to the mount skin and mount cells, and closes the window when the skin's
 * own button is tapped.
 */
export interface MountSelectScroll extends Skin<'MountSelectSkin'> {}
export class MountSelectScroll extends GearSelect {
  constructor() {
    super('MountSelectSkin', MountListItemRenderer);
    UIUtil.onTap(this.closeBtn, this.close, this, null);
  }
}
