/**
 * The base of windows in which the player goes along the line-up and makes one hero after the other stronger; gods,
 * beasts and relics are gone through in the same way. Its skin is a `LineupPage`.
 */
import { BaseView } from '#core/base/BaseView';
import { jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { filled } from '#core/utils/filled';
import { UIUtil } from '#core/utils/UIUtil';
import type { Air } from '#core/viewer/Air';
import { type CellClass, clock, type DisplayNode, type Group, Image, type List, type TabBar } from '#engine';
import { markedButtonIn, markedIn } from '#game/ctrl/jump/findAction';
import { type Barrier, isFree } from '#game/model/common/Barrier';
import { type BestStep, bestStepFrom } from '#game/model/hero/bestStep';
import { HeroItemRenderer } from '#game/view/hero/picks/HeroItemRenderer';
import { standBetweenBars } from '#game/view/main/barInsets';
import { centreChosen, markCells, ON_PORTRAIT } from '../parts/choices.ts';
import type { SkinWith } from './SkinWith.ts';

export interface PageTab<Type extends number = number> {
  readonly type: Type;
  readonly name: string;
}

/** Of a red dot, from the corner of its tab: top and right. */
const DOT = [4, 4] as const;

interface LineupParts<Entry, Tab> {
  readonly groundImg: Image;
  readonly groundAir: Air;
  readonly heroList: List<Entry>;
  readonly pageBar: TabBar<Tab>;
  readonly pagesGrp: Group;
  readonly emptyGrp: Group;
}

export abstract class LineupView<
  Entry extends { readonly id: number },
  Tab extends number = number,
> extends BaseView {
  override hasMask = false;

  private readonly parts = this as unknown as LineupParts<Entry, PageTab<Tab>>;

  protected tab: Tab | undefined;
  /** It stays when something else is chosen; else the first one comes. */
  protected readonly keepsTab: boolean = true;
  private chosenId = 0;
  /** Points left of the sheet, as its skin has them. */
  private besideWidth: number | null = null;
  private readonly chosenMark = filled(new Image('cell_chosen_png'), {
    inFlow: false,
    touchable: false,
    width: 100,
    height: 100,
    centerX: 0,
    top: -6,
  });

  constructor(skin: SkinWith<LineupParts<unknown, unknown>>, heroCell: CellClass = HeroItemRenderer) {
    super();
    this.skinName = skin;
    this.parts.heroList.itemRenderer = heroCell;
    UIUtil.onChange(this.parts.heroList, this.onEntryTap, this);
    UIUtil.onChange(this.parts.pageBar, this.onTabTap, this);
    keepFresh(this, this.refresh);
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  // ---- what each window says

  /** Heroes, or whatever stands in the row. */
  protected abstract entries(): readonly Entry[];
  /** Those that it has now. */
  protected abstract tabsOf(entry: Entry): readonly PageTab<Tab>[];
  /** Draws name, figure and slots, when another one is chosen and after every change. */
  protected abstract showChosen(entry: Entry): void;
  /** Draws the page of the tab; `false` when there is nothing to grow, and the skin's text says so. */
  protected abstract showPage(tab: Tab, entry: Entry): boolean;
  protected abstract entryWaits(entry: Entry): boolean;
  protected tabWaits(_tab: Tab, _entry: Entry): boolean {
    return false;
  }

  /** What a page waits for, such as a closed feature: its tab has a lock, and the page that shows stays. */
  protected barrierToTab(_tab: Tab, _entry: Entry): Barrier | undefined {
    return undefined;
  }

  // ---- what windows call

  /** When it opens. Without an entry it is the first one. */
  protected start(entry?: Pick<Entry, 'id'> | null, tab?: Tab): void {
    this.chosenId = entry?.id ?? 0;
    this.tab = tab;
    this.refresh();
    // The row has its width then.
    clock.later(() => centreChosen(this.parts.heroList));
  }

  /** For windows that open with different scenes. */
  protected setGround(painting: string): void {
    this.parts.groundImg.source = painting;
    this.parts.groundAir.of = painting;
  }

  /** After every change. Entry and tab stay chosen, while they are there. */
  refresh(): void {
    const entries = this.entries();
    const index = entries.findIndex(({ id }) => id === this.chosenId);
    this.parts.heroList.items = entries;
    this.parts.heroList.selectedIndex = Math.max(0, index);
    markCells(this.parts.heroList, entry => this.entryWaits(entry), ON_PORTRAIT);
    const { chosen } = this;
    if (!chosen) return;
    this.chosenId = chosen.id;
    this.showChosen(chosen);
    this.refreshTabs();
  }

  override findHandPart(): DisplayNode | null | undefined {
    return jumpCtrl().seeksStrength ? (this.nextToGrow ?? null) : undefined;
  }

  /**
   * For whoever is led to what makes stronger, and does so here in one way: out of the window as soon as another one brings more,
   * and else to the hero for whom it does most.
   */
  protected partElsewhere(way: BestStep['way']): DisplayNode | undefined {
    const { shown } = GameGlobal.viewer.getView('HREO_WIN') ?? {};
    const best = jumpCtrl().seeksStrength ? bestStepFrom(way, shown) : undefined;
    if (!best) return undefined;
    if (best.way !== way) return this.find('closeBtn');
    return best.hero.id === this.chosenId ? undefined : this.cellOf(({ id }) => id === best.hero.id);
  }

  /** What has a dot: on the page that shows, on others, for the others in the row. */
  protected get nextToGrow(): DisplayNode | undefined {
    const { heroList, pageBar, pagesGrp } = this.parts;
    return (
      markedButtonIn(pagesGrp) ??
      markedIn(pagesGrp) ??
      markedIn(pageBar) ??
      markedIn(this, heroList) ??
      this.cellOf(entry => entry !== this.chosen && this.entryWaits(entry))
    );
  }

  /** Alone when another slot was chosen. */
  protected refreshTabs(): void {
    const { chosen } = this;
    const { pageBar } = this.parts;
    if (!chosen) return;
    const tabs = this.tabsOf(chosen);
    pageBar.items = tabs.map(tab => ({ ...tab, isLocked: Boolean(this.barrierToTab(tab.type, chosen)) }));
    // With the line below them.
    if (pageBar.parent) pageBar.parent.visible = tabs.length > 1;
    pageBar.selectedIndex = Math.max(
      0,
      tabs.findIndex(({ type }) => type === this.tab),
    );
    this.showChosenPage();
  }

  /** Nothing while nobody stands in the row. */
  protected get chosen(): Entry | undefined {
    return this.parts.heroList.selectedItem;
  }

  /** Of the first one in the row to whom it applies. */
  protected cellOf(fits: (entry: Entry) => unknown): DisplayNode | undefined {
    const index = this.entries().findIndex(fits);
    return index < 0 ? undefined : this.parts.heroList.cellAt(index);
  }

  /** Frames the slot that the pages are about. */
  protected markSlot(slot: Group | null): void {
    // Below the name.
    if (slot) slot.addChild(this.chosenMark, 1);
    else this.chosenMark.removeFromParent();
  }

  /** Round buttons beside the sheet. Without them its paper takes their room; the tabs stay under the finger. */
  protected showBeside(isShown: boolean, ...buttons: DisplayNode[]): void {
    for (const button of buttons) button.visible = isShown;
    const sheet = this.parts.pagesGrp.parent;
    if (!sheet) return;
    this.besideWidth ??= sheet.left;
    sheet.left = isShown ? this.besideWidth : sheet.right;
  }

  // ---- taps

  private onEntryTap(): void {
    const { id = 0 } = this.chosen ?? {};
    if (id !== this.chosenId && !this.keepsTab) this.tab = undefined;
    this.chosenId = id;
    this.refresh();
    centreChosen(this.parts.heroList);
  }

  private onTabTap(): void {
    const { chosen } = this;
    const { pageBar } = this.parts;
    const { type } = pageBar.selectedItem ?? {};
    if (chosen && type !== undefined && !isFree(this.barrierToTab(type, chosen))) {
      pageBar.selectedIndex = pageBar.items.findIndex(tab => tab.type === this.tab);
      return;
    }
    this.showChosenPage();
  }

  private showChosenPage(): void {
    const { chosen } = this;
    const { emptyGrp, pageBar, pagesGrp } = this.parts;
    const { type } = pageBar.selectedItem ?? {};
    if (!chosen || type === undefined) return;
    this.tab = type;
    const hasPage = this.showPage(type, chosen);
    pagesGrp.visible = hasPage;
    emptyGrp.visible = !hasPage;
    markCells(pageBar, tab => tab.type !== type && this.tabWaits(tab.type, chosen), ...DOT);
  }
}
