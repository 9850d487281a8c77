/** Where something to chase the robber with comes from today. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { setShown } from '#core/utils/ui/setShown';
import { leaveWithAltar } from './altarTexts.ts';
import { PrayAltarGetRobbersItemRenderer } from './PrayAltarGetRobbersItemRenderer.ts';

/**
 * Lists the altar's tasks that bring items, or a notice when there are none. The window keeps no
 * tasks of its own: refresh reads them from the activity model on opening and whenever keepFresh
 * calls it. Each row hides its own button once its task has expired.
 */
export interface PrayAltarGetRobbersView extends Skin<'PrayAltarSourcesSkin'> {}
export class PrayAltarGetRobbersView extends BaseView {
  constructor() {
    super();
    this.skinName = 'PrayAltarSourcesSkin';
    this.taskList.itemRenderer = PrayAltarGetRobbersItemRenderer;
    keepFresh(this, this.refresh);
    leaveWithAltar(this);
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
