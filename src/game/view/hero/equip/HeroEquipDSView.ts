/** The player makes all that a hero wears stronger at once, or goes from piece to piece for gems, stars and identification. */

import { MessageConst } from '#core/const/MessageConst';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { CommonConst } from '#data/const/CommonConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { DisplayNode, TextElement } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';
import { slotOf } from '#game/model/hero/worn/wornPlace';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { LineupView, type PageTab } from '#game/view/common/bases/LineupView';
import { HeroAnim } from '../HeroAnim.ts';
import { BatchPage } from './BatchPage.ts';
import { EquipItemRender } from './EquipItemRender.ts';
import { GemPage } from './GemPage.ts';
import { HeroEquipItem } from './HeroEquipItem.ts';
import { IdentifyPage } from './IdentifyPage.ts';
import type { PieceHost } from './PiecePage.ts';
import { StepPage } from './StepPage.ts';

/**
 * The numbers are the keys of batches and pages, and part of the key that choosePiece compares.
 * Each tab belongs to exactly one of the two records.
 */
const tabTypes = { QH: 1, JL: 2, BS: 3, CN: 4, JD: 5 } as const;
type TabType = ValueOf<typeof tabTypes>;

/**
 * Places count from 1 in equipSlots, but the arrays here start at 0: place 3 is found at index 2
 * of pieces, places and slots.
 */
const SLOTS = [1, 2, 3, 4];
/** Of a hero, and of a single place. */
export const WEARS_NOTHING = '还没有穿戴装备';
const TOO_PLAIN = '红色以上品质的装备才能鉴定';
const NO_CAMP = '未拓印';
const VALUE = { textColor: 0xff7e00 };
const CAMP = { textColor: 0xfbecca };

const canStrengthen = ({ equipSlots }: FightHeroData) => equipSlots.some(piece => piece?.canStrengthen());

/**
 * Merges with the class of the same name, which thereby has the parts of the skin as typed
 * members. The field initialisers below already use them, so the base constructor must have put
 * them in place when it returns.
 */
export interface HeroEquipDSView extends Skin<'HeroEquipDSSkin'> {}
export class HeroEquipDSView extends LineupView<FightHeroData, TabType> implements PieceHost {
  readonly tabTypes = tabTypes;
  readonly tabs: readonly PageTab<TabType>[] = [
    { type: tabTypes.QH, name: '强化' },
    { type: tabTypes.JL, name: '精炼' },
    { type: tabTypes.BS, name: '宝石' },
    { type: tabTypes.CN, name: '升星' },
    { type: tabTypes.JD, name: '鉴定' },
  ];
  readonly hasRedDots = false;

  private readonly places = [this.place1, this.place2, this.place3, this.place4];
  private readonly slots = this.places.map(
    ({ slotGrp }, i) => new HeroEquipItem(slotGrp, i + 1, { redDotEnabled: false }),
  );
  private readonly figure = this.figureGrp.addChild(new HeroAnim());

  /**
   * Has a field of its own because progressOf asks for its socket. It must stand before pages,
   * whose initialiser uses it.
   */
  private readonly gems = new GemPage(this, this.pagesGrp.gemGrp);
  /** For all pieces together. */
  private readonly batches = {
    [tabTypes.QH]: new BatchPage(this, this.pagesGrp.levelGrp, 'level'),
    [tabTypes.JL]: new BatchPage(this, this.pagesGrp.refineGrp, 'refine'),
  };
  /** For the chosen piece. */
  private readonly pages = {
    [tabTypes.BS]: this.gems,
    [tabTypes.CN]: new StepPage(this, this.pagesGrp.starGrp, 'star'),
    [tabTypes.JD]: new IdentifyPage(this, this.pagesGrp.identifyGrp, this.pagesGrp.identifiedGrp),
  };
  /** Another hero or page begins with the first piece; news leave the choice as it is. */
  private shownFor = '';

  constructor() {
    super('HeroEquipDSSkin');
    this.pieceList.itemRenderer = EquipItemRender;
    UIUtil.onChange(this.pieceList, this.refreshTabs, this);
    // An entry without a piece leads to the slot at the same index, which offers what lies in the
    // bag. This holds because showPage fills the list with one entry for each place.
    this.pieceList.on('itemTap', ({ data: { index, item } }) => {
      if (!item) this.slots[index]?.offerEquipment();
    });
    UIUtil.onTap(this.chainBtn, () =>
      GameGlobal.viewer.open('EQUIP_REFINE_CHAIN_WIN', this.chosen?.lineupPosition ?? 1),
    );
  }

  override onOpen(hero?: FightHeroData | null): void {
    this.start(hero, tabTypes.QH);
  }

  override onExit(): void {
    for (const slot of this.slots) slot.destroy();
  }

  // ---- the hero

  protected entries(): readonly FightHeroData[] {
    return heroes().lineupHeroMap;
  }

  protected entryWaits(): boolean {
    return false;
  }

  protected tabsOf(): readonly PageTab<TabType>[] {
    return this.tabs;
  }

  protected showChosen(hero: FightHeroData): void {
    const { name, quality, shownModelId } = hero.heroData;
    this.figure.playFigure(shownModelId, null, true);
    this.nameLbl.elements = [{ text: name, style: UIUtil.qualityStyle(quality) }];
    for (const slot of this.slots) {
      slot.refresh(hero);
      slot.setMarksVisible(false);
    }
  }

  // ---- the pages

  /** The piece that the pages for gems, stars and identification are about. */
  get selectedPiece(): BagPropItemData | undefined {
    // Read from the selection of the list rather than from a field. The list is filled on the
    // batch pages as well, where it is hidden, so there is a value there too; a bare place gives
    // undefined.
    return this.selectedRecord?.propInfo;
  }

  private get selectedRecord(): HeroEquipData | null | undefined {
    return this.pieceList.selectedItem as HeroEquipData | null | undefined;
  }

  protected showPage(tab: TabType, hero: FightHeroData): boolean {
    // Bare places stay in as null, so that index and place keep matching; the batch pages get the
    // pieces without these gaps.
    const pieces = SLOTS.map(slot => hero.equipSlots[slot] ?? null);
    // Hides the parts of each page first; showBatch or showPiece then shows those of one page, or
    // of none.
    for (const page of [...Object.values(this.batches), ...Object.values(this.pages)])
      for (const part of page.parts) part.visible = false;
    this.showBeside(tab === tabTypes.JL, this.chainBtn);
    // Has to come before showPiece, which reads the selected piece from the list.
    this.choosePiece(`${hero.id} ${tab}`, pieces);
    for (const [i, { valueLbl }] of this.places.entries())
      valueLbl.elements = this.progressOf(tab, pieces[i]);

    // TypeScript follows this constant back to tab, so showBatch gets the two batch tabs and
    // showPiece the other three without a cast.
    const isBatch = tab === tabTypes.QH || tab === tabTypes.JL;
    this.pieceList.visible = !isBatch;
    for (const { slotGrp } of this.places) slotGrp.visible = isBatch;
    return isBatch
      ? this.showBatch(
          tab,
          pieces.flatMap(piece => piece ?? []),
        )
      : this.showPiece(tab, hero);
  }

  private choosePiece(shownFor: string, pieces: readonly (HeroEquipData | null)[]): void {
    // Taken before the items are replaced. For hero 12 the key "12 3" on the gem page becomes "12
    // 4" on the star page, so the index starts at 0 again; a negative index becomes 0 below.
    const index = shownFor === this.shownFor ? this.pieceList.selectedIndex : 0;
    this.shownFor = shownFor;
    this.pieceList.items = pieces;
    this.pieceList.selectedIndex = Math.max(0, index);
  }

  /**
   * False means there is nothing to work on: the parts stay hidden as showPage left them, and the
   * text for that case is already set.
   */
  private showBatch(tab: keyof HeroEquipDSView['batches'], pieces: readonly HeroEquipData[]): boolean {
    const page = this.batches[tab];
    this.emptyGrp.emptyLbl.text = WEARS_NOTHING;
    if (pieces.length === 0) return false;
    for (const part of page.parts) part.visible = true;
    page.show(pieces);
    return true;
  }

  private showPiece(tab: keyof HeroEquipDSView['pages'], hero: FightHeroData): boolean {
    const page = this.pages[tab];
    const { selectedRecord } = this;
    // The text is chosen before it is known whether it is needed. It fits the two ways to return
    // false: nothing worn at the chosen place, or, for identification, a piece that isHighEquip
    // turns down.
    this.emptyGrp.emptyLbl.text = selectedRecord ? TOO_PLAIN : WEARS_NOTHING;
    if (!selectedRecord || (tab === tabTypes.JD && !selectedRecord.propInfo.isHighEquip())) return false;
    for (const part of page.parts) part.visible = true;
    page.show(selectedRecord, hero);
    return true;
  }

  /** What the page tells below each place. */
  private progressOf(tab: TabType, piece: HeroEquipData | null | undefined): TextElement[] {
    // A bare place counts as zeros, so its label shows 0 for strengthening, refining, gems and
    // stars.
    const { boundGroup = 0, level = 0, refine = 0, star = 0 } = piece?.propInfo.equipInfo ?? {};
    // A bound group is told in the first text, in the colour of CAMP; without one, the notice goes
    // into the second, in that of VALUE.
    const camp = boundGroup ? [`${CommonConst.SLOT_COLUMN_B[boundGroup]}之印`, ''] : ['', NO_CAMP];
    const texts: Record<TabType, readonly (string | number)[]> = {
      [tabTypes.QH]: ['强化', level],
      [tabTypes.JL]: ['精炼', refine],
      [tabTypes.BS]: ['宝石', piece?.growingGem(this.gems.position).from ?? 0],
      [tabTypes.CN]: ['升星', star],
      [tabTypes.JD]: piece?.propInfo.isHighEquip() ? camp : [],
    };
    // The list has no entries when the piece cannot be identified or the place is bare, hence the
    // defaults for both texts.
    const [name = '', value = ''] = texts[tab];
    return [
      { text: String(name), style: tab === tabTypes.JD ? CAMP : {} },
      { text: String(value), style: VALUE },
    ];
  }

  // ---- what has grown

  shine(): void {
    UIUtil.celebrate(this.pieceList.cellAt(this.pieceList.selectedIndex), 1, false);
  }

  /** Where the hand shows how to raise all pieces, of one hero after the other; once that is done, it leads back. */
  override findHandPart(): DisplayNode | undefined {
    const elsewhere = this.partElsewhere('equipment');
    if (elsewhere) return elsewhere;
    const { chosen, pageBar, pagesGrp } = this;
    if (!chosen?.canRaiseEquipment())
      return this.cellOf(hero => hero.canRaiseEquipment()) ?? this.find('closeBtn');
    // Strengthening goes before refining. While another tab is open the hand points at the right
    // tab, and once that is open at its button.
    const page = canStrengthen(chosen) ? tabTypes.QH : tabTypes.JL;
    const index = this.tabs.findIndex(({ type }) => type === page);
    if (pageBar.selectedIndex !== index) return pageBar.cellAt(index);
    return pagesGrp[page === tabTypes.QH ? 'levelGrp' : 'refineGrp'].buttonsGrp.goBtn;
  }

  shineOn(pieces: readonly HeroEquipData[]): void {
    GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, 'HERO_EQUIP_DS');
    // slotOf counts from 1, so a piece in slot 3 lets places[2] shine.
    for (const piece of pieces) UIUtil.celebrate(this.places[slotOf(piece) - 1]?.slotGrp, 1, false);
  }
}
