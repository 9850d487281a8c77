/** The log of the world maps, the latest first. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena } from '#core/features';
import { listen } from '#core/news';
import { setShown } from '#core/utils/ui/setShown';
import { UniverseLogItem } from './UniverseLogItem.ts';

export interface UniverseLogView extends Skin<'UniverseLogSkin'> {}
export class UniverseLogView extends BaseView {
  constructor() {
    super();
    this.skinName = 'UniverseLogSkin';
    this.logScroller.logList.itemRenderer = UniverseLogItem;
    listen(this, { [MessageConst.UNIVERSE_LOG_CHANGE]: this.refresh });
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const { mapLog } = arena();
    this.logScroller.logList.items = mapLog;
    setShown(this.emptyGrp, mapLog.length === 0);
  }
}
