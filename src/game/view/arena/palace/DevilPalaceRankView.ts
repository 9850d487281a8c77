/** How the last event in the palace of silence has ended: for all, and among the servers that stand together. */
import { BaseView } from '#core/base/BaseView';
import { arena, arenaCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { UIUtil } from '#core/utils/UIUtil';
import { DevilPalaceRankItemRenderer } from './DevilPalaceRankItemRenderer.ts';
import { DevilPalaceRankItemRenderer2 } from './DevilPalaceRankItemRenderer2.ts';
import { showRanking } from './showRanking.ts';

const TABS = ['上次排行', '本界排行'];
/** Kind of the first tab's ranking; the next one follows. */
const LAST = 2;

export interface DevilPalaceRankView extends Skin<'DevilPalaceRankSkin'> {}
export class DevilPalaceRankView extends BaseView {
  constructor() {
    super();
    this.skinName = 'DevilPalaceRankSkin';
    this.tabBar.items = TABS.map(name => ({ name }));
    UIUtil.onChange(this.tabBar, this.onTabChange, this);
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    this.onTabChange();
  }

  private onTabChange(): void {
    const { selectedIndex } = this.tabBar;
    const row = selectedIndex === 0 ? DevilPalaceRankItemRenderer : DevilPalaceRankItemRenderer2;
    this.rankList.itemRenderer = this.ownList.itemRenderer = row;
    this.rankList.scrollY = 0;
    this.refresh();
    arenaCtrl().requestPalaceRank(LAST + selectedIndex);
  }

  private refresh(): void {
    const { palaceRank2, palaceRank3 } = arena();
    showRanking(this, this.tabBar.selectedIndex === 0 ? palaceRank2 : palaceRank3);
  }
}
