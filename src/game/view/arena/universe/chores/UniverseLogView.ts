/** The log of the world maps, the latest first. */

import { BaseView } from '#core/base/BaseView';
import { arena, arenaCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { setShown } from '#core/utils/ui/setShown';
import { UniverseLogItem } from './UniverseLogItem.ts';

/**
 * Lists the model's log and shows a note in its place when it is empty. Opening asks for the log
 * and draws at once what is already held; refresh is also handed to keepFresh, so that later
 * entries can appear.
 */
export interface UniverseLogView extends Skin<'UniverseLogSkin'> {}
export class UniverseLogView extends BaseView {
  constructor() {
    super();
    this.skinName = 'UniverseLogSkin';
    this.logScroller.logList.itemRenderer = UniverseLogItem;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    arenaCtrl().requestMapLog();
    this.refresh();
  }

  private refresh(): void {
    const { mapLog } = arena();
    this.logScroller.logList.items = mapLog;
    setShown(this.emptyGrp, mapLog.length === 0);
  }
}
