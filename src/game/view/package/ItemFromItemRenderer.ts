/** A place where an item is found, with the way there. */
import { jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';

/** Stands for activities, which come and go: nothing leads there. */
const ACTIVITIES = 99;

/** Its record is a row of the jump table. */
export interface ItemFromItemRenderer extends Skin<'ItemSourceSkin'> {}
export class ItemFromItemRenderer extends ItemRenderer<number> {
  /**
   * Set anew by onData for each record, so that leadsTo and go work on the row that the cell
   * shows.
   */
  private jumpRow: RowOf<'JUMP'> | undefined;

  constructor() {
    super();
    this.skinName = 'ItemSourceSkin';
    UIUtil.onTap(this.goBtn, this.go, this);
  }

  protected override onData(): void {
    const row = ConfigUtil.getRow('JUMP', this.data);
    this.jumpRow = row;
    const leads = this.data !== ACTIVITIES && row !== undefined;
    const [item] = this.sought;
    // Asked only where a way exists. A barrier hides the button and puts its own text, or else the
    // row's description, below the name; an open way shows the button and no text.
    const barrier = leads ? jumpCtrl().barrierToItem(item, row.type, row.param) : undefined;
    this.nameLbl.text = row?.name ?? '';
    this.descLbl.text = barrier ? barrier.text || row?.description || '' : '';
    setShown(this.goBtn, leads && !barrier);
  }

  /**
   * Read from the window at each use, because its seek can change the needed count after the cells
   * were filled. Without the window it is item 0, none needed.
   */
  private get sought(): ItemCount {
    return GameGlobal.viewer.getView('ITEM_FROM')?.sought ?? [0, 0];
  }

  leadsTo(item: number): boolean {
    const row = this.jumpRow;
    // The button's visibility holds what onData found out: barred ways and activities end here as
    // false.
    return row !== undefined && this.goBtn.visible && jumpCtrl().leadsToItem(item, row.type, row.param);
  }

  private go(): void {
    const row = this.jumpRow;
    if (row) jumpCtrl().jumpToItem(...this.sought, row.type, row.param);
  }
}
