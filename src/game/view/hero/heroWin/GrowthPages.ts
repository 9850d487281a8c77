/** The sheet of the hero page: its tabs, and the page that shows. */
import { common } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { RED } from '#data/const/qualities';
import { SystemConst } from '#data/const/SystemConst';
import type { Button, DisplayNode, List } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { GrowthField } from '#game/model/hero/HeroData';
import { type PageType, tabs } from '#game/model/hero/tabs';
import { TabBarItemRender } from '#game/view/common/cells/TabBarItemRender';
import { markCells } from '#game/view/common/parts/choices';
import { AwakeningPage } from './AwakeningPage.ts';
import { BreakPage } from './BreakPage.ts';
import type { GrowthHost } from './GrowthHost.ts';
import type { GrowthPage } from './GrowthPage.ts';
import { LevelPage } from './LevelPage.ts';
import { StarPage } from './StarPage.ts';

const PAGES: readonly { type: PageType; name: string }[] = [
  { type: tabs.UPGRADE, name: '升级' },
  { type: tabs.ADVANCE, name: '升星' },
  { type: tabs.UPSTAR, name: '突破' },
  { type: tabs.SPECIAL, name: '觉醒' },
];

const FIELD_OF: Readonly<Record<PageType, GrowthField>> = {
  [tabs.UPGRADE]: 'level',
  [tabs.ADVANCE]: 'star',
  [tabs.UPSTAR]: 'breakLevel',
  [tabs.SPECIAL]: 'awakeningStage',
};

/** Of a red dot, from the corner of its tab: top and right. */
const DOT = [4, 4] as const;

export class GrowthPages {
  private readonly host: GrowthHost;
  readonly levelPage: LevelPage;
  private readonly pages: Readonly<Record<PageType, GrowthPage>>;
  /** Stays when another hero is chosen. */
  currentPage: PageType = tabs.UPGRADE;

  constructor(host: GrowthHost) {
    this.host = host;
    this.levelPage = new LevelPage(host);
    this.pages = {
      [tabs.UPGRADE]: this.levelPage,
      [tabs.ADVANCE]: new StarPage(host),
      [tabs.UPSTAR]: new BreakPage(host),
      [tabs.SPECIAL]: new AwakeningPage(host),
    };
    host.pageBar.itemRenderer = TabBarItemRender;
    UIUtil.onChange(host.pageBar, this.showPage, this);
    UIUtil.onTap(host.bonusBtn, this.showBonuses, this);
  }

  private get shownTabs(): typeof PAGES {
    return this.host.pageBar.items as typeof PAGES;
  }

  /** Of those who can take a step on the page that shows; the chosen hero among equals. */
  nextToGrow(lineup: readonly (FightHeroData | null)[]): FightHeroData | undefined {
    const page = this.pages[this.currentPage];
    const able = lineup.filter(hero => hero !== null).filter(hero => page.canGrow(hero));
    const most = Math.max(...able.map(hero => page.urgency(hero)));
    const next = able.filter(hero => page.urgency(hero) === most);
    return next.find(hero => hero === this.host.selectedHero) ?? next[0];
  }

  /** What the page that shows raises. */
  get field(): GrowthField {
    return FIELD_OF[this.currentPage];
  }

  /** Where the chosen hero takes the step: the button of its page, or first the tab. */
  partFor(field: GrowthField): DisplayNode | undefined {
    if (field === this.field) return this.button;
    return this.host.pageBar.cellAt(this.shownTabs.findIndex(({ type }) => FIELD_OF[type] === field));
  }

  /** Where nobody can grow, it tells what is missing and where that is found. */
  get button(): Button {
    return this.pages[this.currentPage].button;
  }

  refreshPageBar(): void {
    const { pageBar, selectedHero } = this.host;
    const awakens =
      selectedHero !== undefined &&
      selectedHero.heroData.quality >= RED &&
      common().isSystemOpen(SystemConst.FEATURE_ID.ADAVANCE);
    pageBar.items = PAGES.filter(({ type }) => type !== tabs.SPECIAL || awakens);
    this.selectPage(this.currentPage);
  }

  /** The first page stands in for one that the hero lacks. */
  selectPage(page: PageType): void {
    this.host.pageBar.selectedIndex = Math.max(
      0,
      this.shownTabs.findIndex(({ type }) => type === page),
    );
    this.showPage();
  }

  private showPage(): void {
    const { pageBar, selectedHero } = this.host;
    const { type } = this.shownTabs[pageBar.selectedIndex] ?? { type: tabs.UPGRADE };
    this.currentPage = type;
    for (const [key, { part }] of Object.entries(this.pages)) {
      part.visible = selectedHero !== undefined && Number(key) === type;
    }
    if (selectedHero) this.pages[type].show(selectedHero);
    this.refreshPageRedDots();
  }

  /** The page that the player looks at has its dot on the button alone. */
  private refreshPageRedDots(): void {
    const { pageBar, selectedHero } = this.host;
    const waits = (type: PageType) => selectedHero && this.pages[type].canGrow(selectedHero);
    for (const { type } of this.shownTabs) UIUtil.setRedDot(this.pages[type].button, waits(type));
    const otherWaits = ({ type }: (typeof PAGES)[number]) => type !== this.currentPage && waits(type);
    markCells(pageBar as List<(typeof PAGES)[number]>, otherWaits, ...DOT);
  }

  private showBonuses(): void {
    const { selectedHero } = this.host;
    if (selectedHero) this.pages[this.currentPage].showBonuses(selectedHero);
  }
}
