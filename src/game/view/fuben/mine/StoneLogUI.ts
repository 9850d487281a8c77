/** Who has fought for the mine, and how it went. */
import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { StoneLogItem } from './StoneLogItem.ts';

/**
 * Lists the fights held in the shared state at the moment of opening, or shows the empty note if
 * there are none; it does not redraw while open.
 */
export interface StoneLogUI extends Skin<'StoneLogSkin'> {}
export class StoneLogUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'StoneLogSkin';
    this.logList.itemRenderer = StoneLogItem;
  }

  override onOpen(): void {
    const { mineLog } = carbon();
    this.logList.items = mineLog;
    setShown(this.emptyGrp, mineLog.length === 0);
    UIUtil.slideIn(this.logList);
  }
}
