/** A place where an item is found, with the way there. */
import { ViewConst } from '#core/const/ViewConst';
import { jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';

/** Stands for activities, which come and go: nothing leads there. */
const ACTIVITIES = 99;

/** Its record is a row of the jump table. */
export interface ItemFromItemRenderer extends Skin<'ItemSourceSkin'> {}
export class ItemFromItemRenderer extends ItemRenderer<number> {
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
    const barrier = leads ? jumpCtrl().barrierTo(row.type, row.param) : undefined;
    this.nameLbl.text = row?.name ?? '';
    this.descLbl.text = barrier ? barrier.text || row?.description || '' : '';
    setShown(this.goBtn, leads && !barrier);
  }

  leadsTo(item: number): boolean {
    const row = this.jumpRow;
    return row !== undefined && this.goBtn.visible && jumpCtrl().leadsToItem(item, row.type, row.param);
  }

  /** The windows that lie over the main screen make room, unless the way is closed after all. */
  private go(): void {
    const row = this.jumpRow;
    if (!row || !jumpCtrl().canJumpToSystem(row.type, true, row.param)) return;
    GameGlobal.viewer.closeAll(ViewConst.ROLE.FEATURE);
    jumpCtrl().jumpToSystem(row.type, '', undefined, row.param);
  }
}
