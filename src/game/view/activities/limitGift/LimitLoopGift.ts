/** Gifts that come back, with a tab for those of each day, week and month. */

import { activities } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { ActivityPanel } from '../ActivityPanel.ts';
import { LimitLoopGiftRenderer } from './LimitLoopGiftRenderer.ts';

const { PERIOD, PERIOD_NAME } = ActivityConst;
const PERIODS = Object.values(PERIOD);

export interface LimitLoopGift extends Skin<'LoopGiftSkin'>, ActivityPanel {}
export class LimitLoopGift extends ActivityPanel {
  constructor(activity: number) {
    super('LoopGiftSkin', activity);
    this.rowScroller.rowList.itemRenderer = LimitLoopGiftRenderer;
    this.tabBar.items = PERIODS.map(period => ({ name: PERIOD_NAME[period] }));
    UIUtil.onChange(this.tabBar, this.showGroup, this);
  }

  override start(): void {
    super.start();
    this.tabBar.selectedIndex = 0;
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
    const { group } = this;
    const activity = group?.actId ?? 0;
    this.rowScroller.rowList.items = activities().getLoopGiftRows(activity);
    if (group) activities().setActivityBanner(this.bannerImg, activity);
    this.tick();
    if (activity && !activities().isLoopGiftSeenToday(activity)) activities().markLoopGiftSeen(activity);
    activities()
      .getLoopGiftGroups()
      .forEach(({ actId }, index) => {
        UIUtil.setRedDot(this.tabBar.cellAt(index), activities().hasLoopGiftRedDot(actId));
      });
  }

  private showGroup(): void {
    this.rowScroller.scrollY = 0;
    this.refresh();
  }
}
