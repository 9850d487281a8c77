/**
 * The player goes along the line-up, fills each hero's places for souls, feeds the souls and rolls their random
 * attributes.
 */

import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import type { ValueOf } from '#data/const/ValueOf';
import type { DisplayNode, TextElement } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { HeroXianHunData } from '#game/model/hero/worn/HeroXianHunData';
import type { PageTab } from '#game/view/common/bases/LineupView';
import { BEST, reachedOf, soulLineOf } from '#rules/growth/soulGrowth';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { SocketView } from '../charms/SocketView.ts';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import { HeroAttrRangeItem4Renderer } from '../info/HeroAttrRangeItem4Renderer.ts';
import { DevourPanel } from './DevourPanel.ts';
import { RefinePanel } from './RefinePanel.ts';
import { SoulItem } from './SoulItem.ts';
import { clearPicks } from './soulPicks.ts';
import { attrText, extraText, soulAttrs } from './soulTexts.ts';

/**
 * Fits the shared socket view out for souls: six slots along the hero, and three pages that all
 * work on the one soul held in the inherited charm. On opening, the picks are cleared and the
 * first place is selected before the hero is started. From then on showPage is the switch: it
 * shows one page group, hides the other two and hands the soul to the devour panel, the refine
 * panel or showInfo. The totals window stands apart from the selected soul and goes by the levels
 * of all souls that the chosen hero wears.
 */
const TabType = { DEVOUR: 1, BAPTIZE: 2, INFO: 3 } as const;
type Tab = ValueOf<typeof TabType>;

const TABS: readonly PageTab<Tab>[] = [
  { type: TabType.INFO, name: '详情' },
  { type: TabType.DEVOUR, name: '吞噬' },
  { type: TabType.BAPTIZE, name: '洗练' },
];

/** Of a soul's random attributes, so many can be locked here. */
const LOCKABLE = 2;
const RULE = 6015;
const ALL_LOCKED = '英雄突破后开启仙魂的位置';
const SETS_TITLE = '仙魂共鸣';
/**
 * Text styles for openTotals: this one once enough souls have come to a set's level, AHEAD while
 * some are still lacking.
 */
const REACHED = { textColor: 0x3aa148 };
const AHEAD = { textColor: 0xd41501 };

/**
 * Merges with the class of the same name, so the skin's parts, such as pagesGrp or slot1, are
 * typed as members without being declared as fields.
 */
export interface HeroWenWin extends Skin<'HeroWenSkin'> {}
export class HeroWenWin extends SocketView<HeroXianHunData, Tab> {
  static readonly TabType = TabType;

  /**
   * In slot order, while slots count from 1: sockets[0] is slot 1 and sockets[5] is slot 6.
   */
  protected readonly sockets: readonly SoulItem[];

  /**
   * Field initialisers run right after super() returns and before the rest of the constructor, so
   * pagesGrp has to be there by then. The same goes for the refine panel below.
   */
  private readonly devour = new DevourPanel(this, this.pagesGrp.devourGrp, () => this.shine(1.5));
  private readonly refining = new RefinePanel(this, this.pagesGrp.refineGrp, LOCKABLE);

  constructor() {
    super('HeroWenSkin');
    const { slot1, slot2, slot3, slot4, slot5, slot6 } = this;
    // The index is shifted by one for both the item and its tap, which must agree: slot3 has i =
    // 2, becomes place 3 and selects 3.
    this.sockets = [slot1, slot2, slot3, slot4, slot5, slot6].map(
      (part, i) => new SoulItem(part, i + 1, () => this.select(i + 1)),
    );
    const { attrList, lineList, poolBtn } = this.pagesGrp.infoGrp;
    attrList.itemRenderer = HeroAttrItemRenderer;
    lineList.itemRenderer = HeroAttrRangeItem4Renderer;
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(RULE, getText('SOUL_RULE')));
    UIUtil.onTap(this.prayerBtn, () => GameGlobal.viewer.open('PRAYER_UI'));
    UIUtil.onTap(this.setsBtn, this.openTotals, this);
    // The charm is read at the tap and not when the listener is set, so the pool shown is that of
    // the soul selected by then. With no soul selected the tap does nothing.
    UIUtil.onTap(poolBtn, () => {
      if (this.charm) GameGlobal.viewer.open('SOUL_RAND_INFO_VIEW', this.charm.item.itemId);
    });
  }

  /**
   * The picks live in lists of the heroes model that other windows use too, so what was ticked
   * elsewhere would otherwise still be ticked here.
   */
  override onOpen(hero?: FightHeroData | null): void {
    clearPicks();
    this.selectFirst();
    this.start(hero);
  }

  override onExit(): void {
    for (const slot of this.sockets) slot.destroy();
  }

  /** Free places first, then what can be fed: from its place to the button. Once nothing is left, back to the heroes. */
  override findHandPart(): DisplayNode {
    return super.findHandPart() ?? this.nextToGrow ?? this.closeBtn;
  }

  protected entryWaits(hero: FightHeroData): boolean {
    return hero.soulSlotRedDot() || hero.soulRedDot();
  }

  // ---- the pages

  protected tabsOf(): readonly PageTab<Tab>[] {
    return TABS;
  }

  /** Rolling is up to luck and money, so nothing waits there. */
  protected override tabWaits(tab: Tab, { heroData, lineupPosition }: FightHeroData): boolean {
    // The comparison with true turns the undefined of a missing soul into a plain false.
    return tab === TabType.DEVOUR && this.charm?.canDevour(lineupPosition, heroData.breakLevel) === true;
  }

  /**
   * Groups and the hint for an empty place are set before the soul is looked at, so they are right
   * without one too. The result says whether there was a soul to draw.
   */
  protected showPage(tab: Tab): boolean {
    const { charm: soul } = this;
    const { devourGrp, infoGrp, refineGrp } = this.pagesGrp;
    devourGrp.visible = tab === TabType.DEVOUR;
    infoGrp.visible = tab === TabType.INFO;
    refineGrp.visible = tab === TabType.BAPTIZE;
    // One open place is enough for the hint to tap it; the text about breaking through needs all
    // six to be locked.
    this.emptyGrp.emptyLbl.text = this.sockets.every(({ isLocked }) => isLocked)
      ? ALL_LOCKED
      : getText('TAP_PLACE_TO_WEAR');
    if (!soul) return false;
    if (tab === TabType.DEVOUR) this.devour.show(soul);
    else if (tab === TabType.BAPTIZE) this.refining.show(soul);
    else this.showInfo(soul);
    return true;
  }

  private showInfo({ item }: HeroXianHunData): void {
    const { attrList, extraLbl, levelLbl, lineList } = this.pagesGrp.infoGrp;
    const { enchantAttrs, level } = item.equipInfo;
    levelLbl.text = `${level}级`;
    attrList.items = soulAttrs(item.itemId, level);
    extraLbl.text = extraText(item.itemId, level);
    // The share is the rolled value against BEST, so a line whose value equals BEST gets a percent
    // of 1.
    lineList.items = enchantAttrs.map(line => {
      const [key, value] = soulLineOf(ConfigUtil.getRow, line);
      return { key, value, percent: line.attr.value / BEST };
    });
  }

  /** What several souls give together once they have come to a level. */
  private openTotals(): void {
    const { chosen: hero } = this;
    if (!hero) return;
    const levels = heroes()
      .getWornSouls(hero.lineupPosition)
      .map(({ item }) => item.equipInfo.level);
    // Each set gives two pieces of text, so that the colour falls on the second alone. With a
    // count of 4 and 3 souls far enough, that one begins with （3/4） in the AHEAD style; a fourth
    // soul turns it to REACHED. Sets after the first start with a line break, and a missing table
    // leaves the list empty.
    const lines = Object.values(ConfigUtil.getTable('XIANHUN_SUIT_FIG') ?? {}).flatMap(
      (set, i): TextElement[] => {
        const { attrs, count, level } = set;
        const reached = reachedOf(set, levels);
        const gains = toldAttrs(attrs).map(attrText).join('　');
        return [
          { text: `${i > 0 ? '\n' : ''}${getText('SOUL_SUIT', { count, level })}` },
          { text: `（${reached}/${count}）\n　　${gains}`, style: reached >= count ? REACHED : AHEAD },
        ];
      },
    );
    GameGlobal.viewer.open('TIPS_UI', SETS_TITLE, lines);
  }
}
