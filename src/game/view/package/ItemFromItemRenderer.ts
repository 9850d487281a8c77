/** A place where an item is found, with the way there. */
import { ViewConst } from '#core/const/ViewConst';
import { jumpCtrl, shop } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { jumpTargets } from '#game/ctrl/jump/jumpTargets';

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

  /** Whether the way brings more of it: shops do so for who can pay. */
  leadsTo(item: number): boolean {
    const isShop = this.jumpRow && jumpTargets[this.jumpRow.type].window === 'SHOP_WIN';
    return this.goBtn.visible && (!isShop || shop().sells(item, 1));
  }

  /** The windows that lie over the main screen make room, unless the way is closed after all. */
  private go(): void {
    const row = this.jumpRow;
    if (!row || !jumpCtrl().canJumpToSystem(row.type, true, row.param)) return;
    GameGlobal.viewer.closeAll(ViewConst.ROLE.FEATURE);
    jumpCtrl().jumpToSystem(row.type, '', undefined, row.param);
  }
}
