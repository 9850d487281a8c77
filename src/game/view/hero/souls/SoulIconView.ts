/** The catalogue of all souls, by their quality. */
import { BaseView } from '#core/base/BaseView';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { PackageConst } from '#data/const/PackageConst';
import type { ItemRow } from '#data/tables/Tables';
import { TabBarItemRender } from '#game/view/common/cells/TabBarItemRender';
import { SoulBoxItemRender1 } from './SoulBoxItemRender1.ts';

/** Among what souls share their item type with. */
const SOUL = 2;

/**
 * Item quality and the text key of its tab. The order matters: drawList takes the quality from the
 * entry at the selected index.
 */
const TABS = [
  [2, 'SOUL_FAN'],
  [3, 'SOUL_HUANG'],
  [4, 'SOUL_XUAN'],
  [5, 'SOUL_DI'],
  [6, 'SOUL_TIAN'],
] as const;

export interface SoulKind {
  readonly id: number;
  readonly item: ItemRow;
}

export interface SoulIconView extends Skin<'SoulIconSkin'> {}
export class SoulIconView extends BaseView {
  constructor() {
    super();
    this.skinName = 'SoulIconSkin';
    this.soulList.itemRenderer = SoulBoxItemRender1;
    this.tabBar.itemRenderer = TabBarItemRender;
    UIUtil.onChange(this.tabBar, this.drawList, this);
  }

  override onOpen(): void {
    this.tabBar.items = TABS.map(([quality, key]) => ({ quality, name: getText(key) }));
    // The list is drawn by a direct call below, so the first page does not hang on whether setting
    // the index counts as a change.
    this.tabBar.selectedIndex = 0;
    this.drawList();
  }

  private drawList(): void {
    // An index without an entry, such as -1, falls back to quality 0, which no tab stands for.
    const [quality = 0] = TABS[this.tabBar.selectedIndex] ?? [];
    this.soulList.items = this.soulsOfQuality(quality);
    // Back to the top, or a new quality would begin wherever the last one was scrolled to.
    this.soulList.scrollY = 0;
  }

  /**
   * Goes through the whole item table at each call, filtering and mapping in one pass. Table keys
   * are strings, hence the Number around the id.
   */
  soulsOfQuality(quality: number): SoulKind[] {
    return Object.entries(ConfigUtil.getTable('ITEM') ?? {}).flatMap(([id, item]) =>
      item.type === PackageConst.ITEM_TYPE.TYPE_XIANHUN && item.subType === SOUL && item.quality === quality
        ? [{ id: Number(id), item }]
        : [],
    );
  }
}
