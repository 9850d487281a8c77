/** The tasks of the pray altar, day by day. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { DayBar, type EventDays } from '../../common/parts/DayBar.ts';
import { altarTimeLeft, leaveWithAltar } from './altarTexts.ts';
import { PrayAltarTaskItemRenderer } from './PrayAltarTaskItemRenderer.ts';

/**
 * Shows the altar's tasks for one chosen day, with a bar of days above the list. Opening starts
 * the bar before the first refresh, because refresh takes the day from it; a tap on another day
 * ends in that same refresh. The bar counts days from 1 and the model from 0, so day 3 asks for
 * the reward and tasks at index 2.
 */
const daysOfAltar = (): EventDays => ({
  count: activities().getPrayAltarTasksByDay().length,
  today: activities().getPrayAltar()?.day ?? 0,
  hasReward: day => activities().hasPrayAltarDayReward(day - 1),
});

export interface PrayAltarTaskView extends Skin<'PrayAltarTaskSkin'> {}
export class PrayAltarTaskView extends BaseView {
  private readonly days: DayBar;

  constructor() {
    super();
    this.skinName = 'PrayAltarTaskSkin';
    this.days = new DayBar(this.dayBar, () => this.showDay());
    this.taskScroller.taskList.itemRenderer = PrayAltarTaskItemRenderer;
    keepFresh(this, this.refresh);
    leaveWithAltar(this);
  }

  override onOpen(): void {
    this.days.begin(daysOfAltar());
    this.refresh();
    this.tick();
  }

  override tick(): void {
    this.timeLbl.text = altarTimeLeft();
  }

  private showDay(): void {
    // The place scrolled to belongs to the day before, so the new list starts at its top.
    this.taskScroller.scrollY = 0;
    this.refresh();
  }

  private refresh(): void {
    this.days.show(daysOfAltar());
    // A day without an entry, such as day 0, gives an empty list.
    this.taskScroller.taskList.items = activities().getPrayAltarTasksByDay()[this.days.day - 1] ?? [];
  }
}
