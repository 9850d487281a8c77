/** Tabs for the days of an event: it begins with today's, and days to come say that they have not come. */
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import type { TabBar } from '#engine';
import { type DayTab, DayTabRenderer } from '../cells/DayTabRenderer.ts';

export interface EventDays {
  readonly count: number;
  /** From 1. It goes on after the last one. */
  readonly today: number;
  /** `day` counts from 1. */
  hasReward(day: number): boolean;
}

export class DayBar {
  /** The one that the player looks at, from 1. */
  day = 0;

  private readonly bar: TabBar;
  private readonly onChosen: () => void;
  private today = 0;

  constructor(bar: TabBar, onChosen: () => void) {
    this.bar = bar;
    this.onChosen = onChosen;
    bar.itemRenderer = DayTabRenderer;
    UIUtil.onChange(bar, this.choose, this);
  }

  /** Whenever the window opens. */
  begin(days: EventDays): void {
    this.day = Math.max(1, Math.min(days.today, days.count));
    this.show(days);
  }

  show({ count, today, hasReward }: EventDays): void {
    this.today = today;
    this.bar.items = Array.from({ length: count }, (_, i): DayTab => {
      const locked = i >= today;
      return { name: `第${i + 1}天`, locked, red: !locked && hasReward(i + 1) };
    });
    this.bar.selectedIndex = this.day - 1;
  }

  private choose(): void {
    const day = this.bar.selectedIndex + 1;
    if (day > this.today) {
      GameGlobal.tips.refuse(getText('DAY_NOT_YET'));
      this.bar.selectedIndex = this.day - 1;
    } else {
      this.day = day;
      this.onChosen();
    }
  }
}
