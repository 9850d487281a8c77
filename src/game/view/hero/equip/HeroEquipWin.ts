/** The player goes along the line-up and makes each hero's pieces of equipment stronger, one by one. */
import { common, heroes, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { SystemConst } from '#data/const/SystemConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { DisplayNode } from '#engine';
import type { Barrier } from '#game/model/common/Barrier';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';
import { LineupView, type PageTab } from '#game/view/common/bases/LineupView';
import { ForgePage } from './ForgePage.ts';
import { GemPage } from './GemPage.ts';
import { HeroEquipItem } from './HeroEquipItem.ts';
import { IdentifyPage } from './IdentifyPage.ts';
import type { PiecePage } from './PiecePage.ts';
import { StepPage } from './StepPage.ts';

/**
 * onOpen compares the number it is given with these values, so changing one also changes which
 * page a caller opens.
 */
const Tab = { UPGRADE: 1, REFINE: 2, GEM: 3, CAST: 4, IDENTIFY: 5, CAST_GOLD: 7, FORGE: 8 } as const;
type TabType = ValueOf<typeof Tab>;

const BASIC = [
  { type: Tab.UPGRADE, name: '强化' },
  { type: Tab.REFINE, name: '精炼' },
  { type: Tab.GEM, name: '宝石' },
  { type: Tab.CAST, name: '升星' },
] as const satisfies readonly PageTab<TabType>[];
const HIGH = [{ type: Tab.IDENTIFY, name: '鉴定' }] as const;
const GOLDEN = [
  { type: Tab.CAST_GOLD, name: '鎏金' },
  { type: Tab.FORGE, name: '锻造' },
] as const;

export interface HeroEquipWin extends Skin<'HeroEquipSkin'> {}
export class HeroEquipWin extends LineupView<FightHeroData, TabType> {
  static readonly Tab = Tab;
  readonly hasRedDots = true;

  /**
   * With onSelect, a tap on a worn piece chooses its slot. On a bare place the tap still offers
   * equipment, and the chosen slot stays as it was.
   */
  private readonly slots = [this.slot1, this.slot2, this.slot3, this.slot4].map(
    (part, i) => new HeroEquipItem(part, i + 1, { onSelect: () => this.selectSlot(i + 1) }),
  );
  private readonly large = new HeroEquipItem(this.bigSlot, 1, { redDotEnabled: false });
  /** 1 to 4. It stays when another hero is chosen. */
  private slot = 1;

  /**
   * Has a field besides its entry in pages because showPage calls forget on it, which is asked of
   * no other page.
   */
  private readonly forging = new ForgePage(this, this.pagesGrp.forgeGrp);
  private readonly pages: Record<TabType, PiecePage> = {
    [Tab.UPGRADE]: new StepPage(this, this.pagesGrp.levelGrp, 'level'),
    [Tab.REFINE]: new StepPage(this, this.pagesGrp.refineGrp, 'refine'),
    [Tab.GEM]: new GemPage(this, this.pagesGrp.gemGrp),
    [Tab.CAST]: new StepPage(this, this.pagesGrp.starGrp, 'star'),
    [Tab.IDENTIFY]: new IdentifyPage(this, this.pagesGrp.identifyGrp, this.pagesGrp.identifiedGrp),
    [Tab.CAST_GOLD]: new StepPage(this, this.pagesGrp.goldGrp, 'gold'),
    [Tab.FORGE]: this.forging,
  };

  constructor() {
    super('HeroEquipSkin');
    UIUtil.onTap(this.chainBtn, () =>
      GameGlobal.viewer.open('EQUIP_REFINE_CHAIN_WIN', this.chosen?.lineupPosition ?? 1),
    );
    UIUtil.onChange(this.pageBar, () => jumpCtrl().onPageTurned('HERO_EQUIP', this.tab));
  }

  override onOpen(hero?: FightHeroData | null, slot?: number | null, tab?: number): void {
    // Null, undefined and 0 lead to the first slot. A tab number that is not in Tab is passed on
    // as undefined, so start gets no unknown one.
    this.slot = slot || 1;
    this.start(
      hero,
      Object.values(Tab).find(one => one === tab),
    );
  }

  override onExit(): void {
    for (const slot of [...this.slots, this.large]) slot.destroy();
  }

  // ---- the hero and its pieces

  protected entries(): readonly FightHeroData[] {
    return heroes().lineupHeroMap;
  }

  protected entryWaits({ equipSlots }: FightHeroData): boolean {
    return equipSlots.some(piece => piece.hasRedDot());
  }

  protected showChosen(hero: FightHeroData): void {
    // The small slots come before showSlot, because refresh ends in setGray(false) and would undo
    // the grey of the chosen one.
    for (const slot of this.slots) slot.refresh(hero);
    this.showSlot(hero);
  }

  private showSlot(hero: FightHeroData): void {
    this.markSlot(this.slots[this.slot - 1]?.part ?? null);
    // Greying the chosen slot also stops its shine; the others lose their grey and shine if the
    // quality of their piece is high enough.
    for (const slot of this.slots) slot.setGray(slot.slot === this.slot);
    // The number has to be set before refresh, which looks up the worn piece by it.
    this.large.setSlot(this.slot);
    this.large.refresh(hero);
    this.large.setMarksVisible(false);
    const { name = '', quality } = this.large.getWornItem() ?? {};
    this.nameLbl.elements = [{ text: name, style: UIUtil.qualityStyle(quality) }];
  }

  private selectSlot(slot: number): void {
    // The number is kept even while no hero is chosen. With one, the tabs are refreshed as well,
    // because tabsOf depends on the piece in the slot.
    this.slot = slot;
    if (!this.chosen) return;
    this.showSlot(this.chosen);
    this.refreshTabs();
  }

  /** Who wears nothing there is shown a piece to work on, or what could be put on. One just put on has its page in a moment. */
  override findHandPart(): DisplayNode | null | undefined {
    if (!this.chosen) return undefined;
    const piece = this.pieceOf(this.chosen);
    if (piece) {
      const { shownPage } = this;
      if (!shownPage) return null;
      if (shownPage.waits(piece)) return undefined;
      // Another piece for the same page is preferred. Without one, undefined is returned as long
      // as this page is not at its end and no task seeks strength; otherwise nextToGrow is taken,
      // or null.
      const next = this.nextPieceOn(shownPage);
      // What a task asks for may be for sale.
      return next || (!jumpCtrl().seeksStrength && !shownPage.isAtEnd(piece))
        ? next
        : (this.nextToGrow ?? null);
    }
    // A place with a worn piece goes before one that could be filled from the bag. Failing both, a
    // hero who wears something is looked for in the line-up.
    const slot =
      this.slots.find(one => one.getWornItem()) ?? this.slots.find(one => one.listCandidates().length > 0);
    return slot?.part ?? this.cellOf(({ equipSlots }) => equipSlots.some(piece => piece)) ?? null;
  }

  /** The way to another piece that can grow on the same page, of this hero or the next. */
  private nextPieceOn(page: PiecePage): DisplayNode | undefined {
    // The index is the slot number here, so 3 belongs to slots[2]. With -1, no piece of this hero
    // can grow on the page, or no hero is chosen, and the search goes on along the line-up.
    const slot = this.chosen?.equipSlots.findIndex(piece => piece && page.waits(piece)) ?? -1;
    return slot > 0
      ? this.slots[slot - 1]?.part
      : this.cellOf(({ equipSlots }) => equipSlots.some(piece => piece && page.waits(piece)));
  }

  private get shownPage(): PiecePage | undefined {
    // Goes by what is visible, which works because showPage hides the parts of the other pages.
    // With no piece in the slot there is no such page.
    return Object.values(this.pages).find(({ parts }) => parts.some(part => part.visible));
  }

  private pieceOf({ equipSlots }: FightHeroData): HeroEquipData | undefined {
    return equipSlots[this.slot];
  }

  // ---- the pages

  protected tabsOf(hero: FightHeroData): readonly PageTab<TabType>[] {
    const piece = this.pieceOf(hero)?.propInfo;
    // A bare place has the four basic tabs. The two questions are asked separately, so a piece
    // gets identification, the golden tabs, both or neither on top of them.
    return [...BASIC, ...(piece?.isHighEquip() ? HIGH : []), ...(piece?.isAboveQuality6() ? GOLDEN : [])];
  }

  protected override barrierToTab(tab: TabType): Barrier | undefined {
    return tab === Tab.IDENTIFY ? common().barrierTo(SystemConst.FEATURE_ID.EQUIP_IDENTIFY) : undefined;
  }

  protected override tabWaits(tab: TabType, hero: FightHeroData): boolean {
    const piece = this.pieceOf(hero);
    return piece !== undefined && this.pages[tab].waits(piece);
  }

  protected showPage(tab: TabType, hero: FightHeroData): boolean {
    const piece = this.pieceOf(hero);
    // Clears what the tab or piece before left visible. Without a piece it stays that way, and
    // false is returned.
    for (const { parts } of Object.values(this.pages)) for (const part of parts) part.visible = false;
    this.showBeside(tab === Tab.REFINE, this.chainBtn);
    // Going to another tab drops the chosen materials, while a redraw of the forge page itself
    // leaves them to the key in its draw.
    if (tab !== Tab.FORGE) this.forging.forget();
    if (piece) {
      for (const part of this.pages[tab].parts) part.visible = true;
      // Drawn after its parts are made visible, so that what a page hides while drawing stays
      // hidden.
      this.pages[tab].show(piece, hero);
    }
    return piece !== undefined;
  }

  /** An identified piece shows what it has become. */
  shine(): void {
    if (this.tab !== Tab.IDENTIFY) UIUtil.celebrate(this.bigSlot);
  }
}
