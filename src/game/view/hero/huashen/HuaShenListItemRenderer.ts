/** The shapes that the player has, or those that are lacking. */
import { ItemRenderer } from '#engine';
import type { TransformGroup } from '#game/model/hero/companions/transforms';
import { HuaShenItemRenderer } from './HuaShenItemRenderer.ts';

/**
 * Draws one group as a title with a list of cards. The entries arrive already grouped, so `active`
 * only picks the title here, and each card finds out its own state.
 */
export interface HuaShenListItemRenderer extends Skin<'TransformGroupSkin'> {}
export class HuaShenListItemRenderer extends ItemRenderer<TransformGroup> {
  constructor() {
    super();
    this.skinName = 'TransformGroupSkin';
    this.entryList.itemRenderer = HuaShenItemRenderer;
  }

  protected override onData(): void {
    const { active, entries } = this.data;
    this.titleLbl.text = active ? '可幻化' : '待激活';
    this.entryList.items = entries;
  }
}
