/** The help centre: good line-ups, ways to grow stronger, where things are found, answers to questions. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { TableName } from '#data/const/ConfigNameConst';
import type { RowOf } from '#data/tables/Tables';
import { type CellClass, List, Scroller } from '#engine';
import { HelpEntry } from './HelpEntry.ts';
import { HelpGetResourcesItemRender } from './HelpGetResourcesItemRender.ts';
import { HelpHeroItemRender } from './HelpHeroItemRender.ts';
import { HelpQuestionItemRender } from './HelpQuestionItemRender.ts';
import { HelpStrongItemRender } from './HelpStrongItemRender.ts';
import { HelpZrtjRenderer } from './HelpZrtjRenderer.ts';

/**
 * Fills its table lists once, when the window is built; the row of heroes is read anew at each
 * opening and each change of tab. Which hero is picked is kept nowhere but in the selection of
 * `heroList`. The advice cells read it through `getPickedHero`, so whatever changes the selection
 * must also refresh `adviceList`.
 */
const TAB = { RECOMMEND: 0, STRATEGY: 1, OFFICIAL: 2, VERSION_FORECAST: 3, IMAGE: 4 } as const;

export interface HelpWin extends Skin<'HelpSkin'> {}
export class HelpWin extends BaseView {
  static readonly Tab = TAB;

  constructor() {
    super();
    this.skinName = 'HelpSkin';
    this.tabBar.items = [
      { name: '推荐阵容' },
      { name: getText('HELP_TAB_NAME1') },
      { name: getText('HELP_TAB_NAME2') },
      { name: getText('HELP_TAB_NAME3') },
    ];
    this.tabBar.stack = this.pages;
    const { adviceList, heroList, lineUpList, questionList, resourceList } = this.pages;
    fill(lineUpList, HelpZrtjRenderer, 'RECOMMENDED_LINE_UP');
    fill(adviceList, HelpStrongItemRender, 'CULTIVATION_RECOMMENDATION');
    fill(resourceList, HelpGetResourcesItemRender, 'WAYOFRESOURCE_PRODUCTION');
    fill(questionList, HelpQuestionItemRender, 'COMMON_QROBLEM');
    heroList.itemRenderer = HelpHeroItemRender;
    // The barriers in the advice cells depend on the picked hero and would otherwise still be
    // those of the one before.
    UIUtil.onChange(heroList, () => adviceList.refresh());
    UIUtil.onChange(this.tabBar, this.refreshHeroes, this);
  }

  /** `tab` is one of `HelpWin.Tab`. */
  override onOpen(tab: number = TAB.RECOMMEND): void {
    this.tabBar.selectedIndex = tab;
    this.refreshHeroes();
  }

  /** `index` is the place in the line-up, from 0. */
  getPickedHero(): { id: number | undefined; index: number } {
    const { selectedIndex: index, selectedItem } = this.pages.heroList;
    return { id: selectedItem as number | undefined, index };
  }

  private refreshHeroes(): void {
    const { adviceList, heroList } = this.pages;
    heroList.items = heroes()
      .getLineupHeroes()
      .map(({ heroData }) => heroData.configId);
    // Has to come before the refresh below, whose cells read this index. The pick falls back to
    // the first hero each time.
    heroList.selectedIndex = 0;
    adviceList.refresh();
  }

  /** One entry of a list is unfolded at a time. It is scrolled until its end shows. */
  keepInSight(entry: HelpEntry): void {
    const list = entry.parent;
    // An entry that does not lie in a scrolled list is left alone, and its neighbours stay
    // unfolded.
    if (!(list instanceof List && list.parent instanceof Scroller)) return;
    for (const other of list.children) if (other !== entry && other instanceof HelpEntry) other.collapse();
    const { y, height } = entry;
    // Place and height are read only after the others have collapsed, as that can move this entry.
    // With y 500, height 300 and a view 600 high, the list scrolls to 200; if it already stands
    // further down, `Math.max` leaves it there.
    list.scrollY = Math.max(list.scrollY, y + height - list.parent.height);
  }
}

function fill(list: List, cell: CellClass, table: TableName): void {
  list.itemRenderer = cell;
  list.items = rowsOf(table);
}

/**
 * Each row is copied and gets its key as `id`: the row under key 3 carries id '3'. The key is
 * written last, so it wins over a column of the same name. A table that is not there gives an
 * empty list.
 */
const rowsOf = <Name extends TableName>(table: Name): (RowOf<Name> & { id: string })[] =>
  Object.entries(ConfigUtil.getTable(table) ?? {}).map(([id, row]) => ({ ...row, id }));
