/** Gifts that come back, with a tab for each group: those of the day, of the week and of the month. */

import { activities } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { periodOf } from '#game/model/activity/offers/LoopGiftState';
import { ActivityPanel } from '../ActivityPanel.ts';
import { LimitLoopGiftRenderer } from './LimitLoopGiftRenderer.ts';

const PERIOD_NAMES: Partial<Record<number, string>> = ActivityConst.PERIOD_NAME;

export interface LimitLoopGift extends Skin<'LoopGiftSkin'>, ActivityPanel {}
export class LimitLoopGift extends ActivityPanel {
  constructor(activity: number) {
    super('LoopGiftSkin', activity);
    this.rowScroller.rowList.itemRenderer = LimitLoopGiftRenderer;
    UIUtil.onChange(this.tabBar, this.showGroup, this);
  }

  private get group() {
    return activities().getLoopGiftGroups()[this.tabBar.selectedIndex];
  }

  /** Of the gifts on the screen. */
  protected override get endTime(): number {
    return this.group?.endTime ?? 0;
  }

  /** Whoever has seen what is for sale needs no dots for it. */
  override refresh(): void {
    const groups = activities().getLoopGiftGroups();
    this.tabBar.items = groups.map(one => ({ name: PERIOD_NAMES[periodOf(one)] ?? '' }));
    this.tabBar.selectedIndex = Math.max(0, this.tabBar.selectedIndex);
    const { group } = this;
    const activity = group?.actId ?? 0;
    this.rowScroller.rowList.items = activities().getLoopGiftRows(activity);
    if (group) activities().setActivityBanner(this.bannerImg, activity);
    this.tick();
    if (activity && !activities().isLoopGiftSeenToday(activity)) activities().markLoopGiftSeen(activity);
    groups.forEach(({ actId }, index) => {
      UIUtil.setRedDot(this.tabBar.cellAt(index), activities().hasLoopGiftRedDot(actId));
    });
  }

  private showGroup(): void {
    this.rowScroller.scrollY = 0;
    this.refresh();
  }
}
