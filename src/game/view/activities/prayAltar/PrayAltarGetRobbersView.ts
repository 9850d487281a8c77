/** Where something to chase the robber with comes from today. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { listen } from '#core/news';
import { setShown } from '#core/utils/ui/setShown';
import { PrayAltarGetRobbersItemRenderer } from './PrayAltarGetRobbersItemRenderer.ts';

export interface PrayAltarGetRobbersView extends Skin<'PrayAltarSourcesSkin'> {}
export class PrayAltarGetRobbersView extends BaseView {
  constructor() {
    super();
    this.skinName = 'PrayAltarSourcesSkin';
    this.taskList.itemRenderer = PrayAltarGetRobbersItemRenderer;
    listen(this, { [MessageConst.PRAY_ALTAR_DATA_UPDATE]: this.refresh });
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const tasks = activities().getPrayAltarItemTasks();
    this.taskList.items = tasks;
    setShown(this.emptyLbl, tasks.length === 0);
  }
}
