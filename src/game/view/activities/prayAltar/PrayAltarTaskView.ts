/** The tasks of the pray altar, day by day. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { type DayTab, DayTabRenderer } from '../../common/cells/DayTabRenderer.ts';
import { altarTimeLeft, leaveWithAltar } from './altarTexts.ts';
import { PrayAltarTaskItemRenderer } from './PrayAltarTaskItemRenderer.ts';

export interface PrayAltarTaskView extends Skin<'PrayAltarTaskSkin'> {}
export class PrayAltarTaskView extends BaseView {
  private openDays = 0;
  /** The last one that was open. */
  private dayIndex = 0;

  constructor() {
    super();
    this.skinName = 'PrayAltarTaskSkin';
    this.dayBar.itemRenderer = DayTabRenderer;
    this.taskScroller.taskList.itemRenderer = PrayAltarTaskItemRenderer;
    UIUtil.onChange(this.dayBar, this.chooseDay, this);
    keepFresh(this, this.refresh);
    leaveWithAltar(this);
  }

  override onOpen(): void {
    this.dayIndex = -1;
    this.refresh();
    this.tick();
  }

  override tick(): void {
    this.timeLbl.text = altarTimeLeft();
  }

  private refresh(): void {
    const days = activities().getPrayAltarTasksByDay();
    this.openDays = Math.min(days.length, activities().getPrayAltar()?.day ?? 0);
    if (this.dayIndex < 0) this.dayIndex = Math.max(0, this.openDays - 1);
    this.dayBar.items = days.map((_, i): DayTab => {
      const locked = i >= this.openDays;
      return { name: `第${i + 1}天`, locked, red: !locked && activities().hasPrayAltarDayReward(i) };
    });
    this.dayBar.selectedIndex = this.dayIndex;
    this.taskScroller.taskList.items = days[this.dayIndex] ?? [];
  }

  private chooseDay(): void {
    const { selectedIndex } = this.dayBar;
    if (selectedIndex >= this.openDays) GameGlobal.tips.tipLang('DAY_NOT_YET');
    else {
      this.dayIndex = selectedIndex;
      this.taskScroller.scrollY = 0;
    }
    this.refresh();
  }
}
