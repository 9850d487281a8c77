/** What each level of a map of the line-up tower brings. */
import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { clock } from '#engine';
import { LineupTowerPassRewardItemRender } from './LineupTowerPassRewardItemRender.ts';

/**
 * Lists what the levels of one map bring, under a tab for first clears and one for sweeps. onOpen
 * stores the map and returns to the first tab before it calls refresh; a change of tab calls
 * refresh too.
 */
const TABS = [
  {
    // As a getter, the text is looked up when it is read, not when the module loads.
    get name() {
      return getText('FIRST_CLEAR');
    },
    type: 1,
  },
  {
    get name() {
      return getText('SWEEP_GAINS');
    },
    type: 2,
  },
] as const;
const GAP = 14;

export interface LineupTowerPassRewardView extends Skin<'LineupTowerPassRewardSkin'> {}
export class LineupTowerPassRewardView extends BaseView {
  private map = 0;

  constructor() {
    super();
    this.skinName = 'LineupTowerPassRewardSkin';
    this.rewardList.itemRenderer = LineupTowerPassRewardItemRender;
    this.tabBar.items = TABS;
    UIUtil.onChange(this.tabBar, this.refresh, this);
  }

  override onOpen(map: number): void {
    this.map = map;
    this.tabBar.selectedIndex = 0;
    this.refresh();
  }

  /** The next level comes first, or the one that can be swept. */
  refresh(): void {
    const { type } = TABS[this.tabBar.selectedIndex] ?? TABS[0];
    this.rewardList.items = carbon().getLineupPassRewards(this.map, type);
    const { passed = 0 } = carbon().lineupTowerMaps[this.map] ?? {};
    // Rows count from 0: with 7 levels passed, index 7 is level 8 and index 6 is level 7. The
    // maximum keeps index 0 when nothing is passed.
    const first = type === 1 ? passed : Math.max(0, passed - 1);
    // The view may have left the stage by the time this runs, and then there is nothing to scroll.
    clock.later(() => this.stage && UIUtil.scrollDownTo(this.rewardList, first, GAP));
  }
}
