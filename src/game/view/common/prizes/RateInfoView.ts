/** How likely the prizes of a draw are, for every window that draws. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { type RateGroup, type RateList, rateGroupsOf } from '#rules/prices/rateGroups';
import { RateInfoItem } from './RateInfoItem.ts';

/** One of several lists, counted from 1. */
export interface RateTab {
  readonly text: string;
  readonly type: number;
}

const BELOW_TABS = 92;

type Given = readonly RateGroup[] | readonly RateList[] | RateList;

const isReady = (list: Given): list is readonly RateGroup[] =>
  list.length > 0 && 'reward' in (list[0] as object);

export interface RateInfoView extends Skin<'RateInfoSkin'> {}
export class RateInfoView extends BaseView {
  private activity = 0;
  private given: Given | null = null;

  constructor() {
    super();
    this.skinName = 'RateInfoSkin';
    this.rateScroller.rateList.itemRenderer = RateInfoItem;
    UIUtil.onChange(this.tabGrp.tabBar, this.showTab, this);
  }

  /** Without groups, those of the draw's own row are shown. With tabs, each shows one of several lists. */
  override onOpen(
    activity: number,
    groups: Given | null = null,
    tabbed = false,
    tabs: readonly RateTab[] = [],
  ): void {
    this.activity = activity;
    this.given = groups;
    this.tabGrp.visible = tabbed;
    this.rateScroller.top = tabbed ? BELOW_TABS : 0;
    if (tabbed) {
      this.tabGrp.tabBar.items = tabs.map(tab => ({ ...tab, name: tab.text }));
      this.tabGrp.tabBar.selectedIndex = 0;
      this.showTab();
    } else this.showRates(groups ?? this.ownRates(1));
  }

  /** A draw's further lists stand beside the first. */
  private ownRates(type: number): RateList {
    const row = ConfigUtil.getRow('TREASURE_PARAM_FIG', this.activity) as
      | Partial<Record<string, unknown>>
      | undefined;
    return (row?.[type > 1 ? `rates${type}` : 'rates'] ?? []) as RateList;
  }

  private showTab(): void {
    const { type } = (this.tabGrp.tabBar.selectedItem ?? { type: 1 }) as RateTab;
    this.showRates((this.given as readonly RateList[] | null)?.[type - 1] ?? this.ownRates(type));
  }

  private showRates(list: Given): void {
    this.rateScroller.rateList.items = isReady(list) ? list : rateGroupsOf(list as RateList);
  }
}
