/** The mounts that there are, the best first. A tap tells all about one. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { ImageHeroItem } from '../../image/ImageHeroItem.ts';

export interface HolyIconUI extends Skin<'HolyIconSkin'> {}
export class HolyIconUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'HolyIconSkin';
    this.mountList.itemRenderer = ImageHeroItem;
    this.mountList.on('itemTap', ({ data }) => this.onItemTap((data.item as { id: number }).id));
  }

  override onOpen(): void {
    this.mountList.items = Object.entries(ConfigUtil.getTable('MOUNT_FIG') ?? {})
      .filter(([, row]) => row.show === 1)
      .sort(([, a], [, b]) => b.quality - a.quality)
      // As a card of the gallery it leaves the tap to this window.
      .map(([id]) => ({ id: Number(id), hero: false, isImage: true }));
  }

  private onItemTap(mount: number): void {
    GameGlobal.viewer.open('EQUIPEX_INFO', mount, null, GEAR_KIND.MOUNT, true);
  }
}
