/** Tells where a thing is found, and leads there. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import type { RowOf } from '#data/tables/Tables';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { HelpEntry } from './HelpEntry.ts';
import { HelpGoResourceRender } from './HelpGoResourceRender.ts';

const ICON_SCALE = 0.7;

export interface HelpGetResourcesItemRender extends Skin<'HelpResourceSkin'> {}
/**
 * The base does the folding; this class fills the header and the list of ways inside the part that
 * unfolds.
 */
export class HelpGetResourcesItemRender extends HelpEntry<RowOf<'WAYOFRESOURCE_PRODUCTION'>> {
  private readonly icon = new ItemIconRenderer();

  constructor() {
    // Has to come first: it sets the skin whose parts the next lines use, and folds the entry.
    super('HelpResourceSkin');
    this.headerGrp.iconGrp.addChild(this.icon);
    this.icon.scaleX = ICON_SCALE;
    this.icon.scaleY = ICON_SCALE;
    this.detailGrp.goList.itemRenderer = HelpGoResourceRender;
  }

  protected override onData(): void {
    const { description, item } = this.data;
    const row = ConfigUtil.getItem(item);
    this.icon.data = [item, 0];
    this.headerGrp.titleLbl.text = row?.name ?? '';
    this.headerGrp.descLbl.elements = TextUtil.parseRichText(description);
    // An item without a row gets an empty title and an empty list, so nothing of an earlier entry
    // stays on show.
    this.detailGrp.goList.items = row?.sources ?? [];
  }
}
