/** A kind of souls in the catalogue. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemCell } from '#game/view/common/cells/ItemCell';
import type { SoulKind } from './SoulIconView.ts';

/**
 * Draws a cell from the item id of its kind, and opens WEN_INFO with that same id, read at the
 * tap, so that it fits whatever the cell holds by then.
 */
export interface SoulBoxItemRender1 extends Skin<'NamedItemSkin'> {}
export class SoulBoxItemRender1 extends ItemCell<SoulKind> {
  constructor() {
    super();
    this.skinName = 'NamedItemSkin';
    UIUtil.onTap(this, () => GameGlobal.viewer.open('WEN_INFO', this.data.id));
  }

  protected override onData(): void {
    this.drawItem(this.data.id);
  }
}
