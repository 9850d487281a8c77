/** The player goes along all gods, calls them, and raises their levels and stars. */

import { heroCtrl, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { Button } from '#engine';
import { unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import { LineupView, type PageTab } from '#game/view/common/bases/LineupView';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { GrowthPanel, times } from '#game/view/common/parts/GrowthPanel';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import { callGod } from './callGod.ts';
import { GodFigure } from './GodFigure.ts';
import { GodsSkillItemRender } from './GodsSkillItemRender.ts';
import { nameOf, percent, showGodStars } from './godTexts.ts';
import { HeroGodsTabRender } from './HeroGodsTabRender.ts';

/**
 * Runs the window in which a god is chosen and then read about, levelled or given stars, on one of
 * three tabs. The protected methods are the hooks of LineupView: they supply the gods and tabs,
 * their marks, the figure and the page. `onOpen` has to fill `sortedGods` before it calls `start`,
 * since `entries` hands out that list. The two growth panels lead back into `grow`, which sends
 * the request and waits for SC_GODS_INFO; a new level is then celebrated on the figure, a new star
 * in another window.
 */
const { SC_GODS_INFO } = ServerConst.MESSAGE_ID;

const Tab = { INFO: 1, LEVEL: 2, STAR: 3 } as const;
type TabType = ValueOf<typeof Tab>;
const TABS: readonly PageTab<TabType>[] = [
  { type: Tab.INFO, name: '信息' },
  { type: Tab.LEVEL, name: '升级' },
  { type: Tab.STAR, name: '升星' },
];

const RULE = 242;
const TITLE = '神灵';
const ABSENT = '先请来这位神灵吧';
const BOOST = { textColor: ON_PAPER.enough, bold: true };
/** Of the figure, from its feet. */
const WAIST = -150;

export interface HeroGodsCultivateView extends Skin<'GodsGrowthSkin'> {}
export class HeroGodsCultivateView extends LineupView<GodsData, TabType> {
  protected override readonly keepsTab = false;
  /** They keep their places while the window is open. */
  private sortedGods: readonly GodsData[] = [];
  private onClosed: (() => void) | null = null;
  /**
   * The figure and both panels are made as soon as super() returns, before the rest of the
   * constructor runs, so the groups of the skin must exist by then.
   */
  private readonly figure = new GodFigure(this.figureGrp);
  private readonly levelPanel = new GrowthPanel(this.pagesGrp.levelGrp.growthGrp, (steps, button) =>
    this.grow('level', button, steps),
  );
  /**
   * The number of steps is dropped here, because a star is raised by one request at a time, while
   * levels can be raised by several.
   */
  private readonly starPanel = new GrowthPanel(this.pagesGrp.starGrp.growthGrp, (_, button) =>
    this.grow('star', button),
  );

  constructor() {
    super('GodsGrowthSkin', HeroGodsTabRender);
    const { infoGrp, levelGrp, starGrp } = this.pagesGrp;
    infoGrp.attrList.itemRenderer = HeroAttrItemRenderer;
    infoGrp.skillList.itemRenderer = GodsSkillItemRender;
    infoGrp.wakeGrp.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(infoGrp.wakeGrp.wakeBtn, this.call, this);
    UIUtil.onTap(levelGrp.toStarBtn, this.goToStars, this);
    UIUtil.onTap(starGrp.skillsBtn, () =>
      GameGlobal.viewer.show('HERO_GODS_SKILL_PREVIEW_VIEW', this.chosen),
    );
    UIUtil.onTap(this.infoBtn, () => GameGlobal.viewer.show('HERO_GODS_INFO_VIEW', this.chosen, true));
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(RULE, TITLE));
    UIUtil.onTap(this.closeBtn, () => this.closeThen(this.onClosed));
  }

  /** Without a god it is the first one. */
  override onOpen(god = 0, onClosed: (() => void) | null = null): void {
    this.onClosed = onClosed;
    this.sortedGods = heroes().sortGodEntries(heroes().gods);
    this.start({ id: god });
  }

  // ---- the gods

  protected entries(): readonly GodsData[] {
    return this.sortedGods;
  }

  protected entryWaits(god: GodsData): boolean {
    return god.canGrow();
  }

  protected tabsOf(): readonly PageTab<TabType>[] {
    return TABS;
  }

  protected override tabWaits(tab: TabType, god: GodsData): boolean {
    // The info tab fails both comparisons and gets false. That a god can be called is marked on
    // the button of that page instead.
    return tab === Tab.LEVEL ? god.canLevelUp() : tab === Tab.STAR && god.canStarUp();
  }

  protected showChosen(god: GodsData): void {
    this.nameLbl.elements = [nameOf(god)];
    this.figure.show(god.id);
    // The grey is laid on the group and not on the skeleton, which may still be loading at this
    // point.
    UIUtil.setGray(this.figure, !god.owned);
    showGodStars(this.starGrp, god);
  }

  // ---- the pages

  protected showPage(tab: TabType, god: GodsData): boolean {
    const { infoGrp, levelGrp, starGrp } = this.pagesGrp;
    infoGrp.visible = tab === Tab.INFO;
    levelGrp.visible = tab === Tab.LEVEL;
    starGrp.visible = tab === Tab.STAR;
    if (tab === Tab.INFO) this.showInfoPage(god);
    else if (tab === Tab.LEVEL) this.showLevelPage(god);
    else this.showStarPage(god);
    return true;
  }

  private showInfoPage(god: GodsData): void {
    const { attrList, noSkillLbl, rateLbl, skillList, wakeGrp } = this.pagesGrp.infoGrp;
    const { config, owned, star } = god;
    attrList.items = god.totalAttrs();
    // A god without a config still gets its page: the rate counts as 0, and the list of costs
    // below stays empty.
    rateLbl.elements = [{ text: `守护的英雄获得神灵属性的${percent(config?.rate ?? 0)}` }];
    skillList.items = god.starSkills(star);
    noSkillLbl.visible = star === 0;
    wakeGrp.visible = !owned;
    wakeGrp.costList.items = config ? [config.cost] : [];
    showBarrier(wakeGrp.wakeBtn, () => barrierToSpend(config?.cost));
    UIUtil.setRedDot(wakeGrp.wakeBtn, god.canActivate());
  }

  /**
   * The panel is given functions of a level instead of finished values, so it can ask about levels
   * that lie ahead of the present one.
   */
  private showLevelPage(god: GodsData): void {
    const { growthGrp, toStarBtn } = this.pagesGrp.levelGrp;
    const step = (level: number) => ({ name: `${level}级`, attrs: god.levelAttrs(level) });
    const costOf = (from: number) => {
      const cost = god.levelCost(from + 1);
      // `costOf` prices the step that leaves `from`: at level 9 it asks for the cost of level 10.
      // Only a cost of exactly two parts counts; any other length gives undefined, which stands
      // for no price.
      return cost.length === 2 ? [cost] : undefined;
    };
    const { level } = god;
    // An answer of 0 or less means that no further star is needed for the level after `at`. If
    // level 21 needs star 3, then `at` = 20 gives the text that names 3 stars.
    const needsStar = (at: number) => {
      const star = god.starNeededFor(at + 1);
      return unless(star <= 0, `升到${star}星后可以继续升级`);
    };
    this.levelPanel.show({
      told: { at: step },
      price: { from: level, costOf },
      // The order decides what the player is told: the star is looked at only when owning the god
      // is no obstacle.
      barrier: at => unless(god.owned, ABSENT) ?? needsStar(at),
    });
    // It stands where the buttons do.
    const waitsForStar = god.owned && god.starNeededForNextLevel() > 0;
    toStarBtn.visible = waitsForStar;
    // This comes after `levelPanel.show`, so that nothing the panel does to its buttons can undo
    // it.
    if (waitsForStar) growthGrp.buttonsGrp.visible = false;
  }

  /** All attributes rise alike, and one skill with them. All three come with the first star, and stand at the last. */
  private showStarPage(god: GodsData): void {
    const { star } = god;
    // The panel gets no attributes, as the loop below tells their common rise as one percentage
    // for each side.
    const step = (at: number) => ({ name: `${at}星`, attrs: [] });
    // At the last star this gives undefined, so it serves both as the price and, through `next`,
    // as the test for whether another star follows.
    const costOf = (from: number) => (from < god.maxStar ? god.starCost(from + 1) : undefined);
    const next = costOf(star);
    const [before, after] = next ? god.starSkillChange(star, true) : [];
    const { nextGrp, nowGrp } = this.pagesGrp.starGrp.growthGrp.stepsGrp;
    // Each row holds a part of the skin, the star it stands for and its skills. At star 3 of 5,
    // `nowGrp` shows star 3 with the skill before the change and `nextGrp` star 4 with the skill
    // after it. At star 0, `nextGrp` lists all skills of star 1. At star 5, `nowGrp` lists all
    // that the god has, and `nextGrp` gets a lone undefined, which the filter below takes out.
    for (const [part, at, skills] of [
      [nowGrp, star, next ? [before] : god.starSkills(star, true)],
      [nextGrp, star + 1, star === 0 ? god.starSkills(1, true) : [after]],
    ] as const) {
      // One pair is enough, since its value is the boost that all attributes share. A star without
      // attributes counts as 0.
      const boost = percent(god.starAttrs(at)[0]?.[1] ?? 0);
      part.boostLbl.elements = [{ text: `${getText('ATTRIBUTE_BOOST')} ` }, { text: boost, style: BOOST }];
      part.skillList.itemRenderer = GodsSkillItemRender;
      part.skillList.items = skills.filter(skill => skill !== undefined);
    }
    this.starPanel.show({
      told: { at: step },
      price: { from: star, costOf },
      barrier: () => unless(god.owned, ABSENT),
    });
  }

  // ---- what can be done

  private goToStars(): void {
    this.tab = Tab.STAR;
    this.refreshTabs();
  }

  private call(): void {
    const { chosen: god } = this;
    if (god) callGod(this, god, this.pagesGrp.infoGrp.wakeGrp.wakeBtn);
  }

  /** A new star is celebrated in a window of its own. */
  private grow(what: 'level' | 'star', button: Button, steps = 1): void {
    // The god is held for the whole exchange. If the player moves on to another one before the
    // answer comes, `grows` and `done` still speak of the god that was raised.
    const { chosen: god } = this;
    if (!god) return;
    ask(this, {
      // The message for a level carries no count, so five levels go out as five messages.
      send: () =>
        what === 'level'
          ? times(steps, () => heroCtrl().sendGodCultivate(god.id))
          : heroCtrl().sendGodCultivate2(god.id),
      answer: SC_GODS_INFO,
      // `what` is also the name of the field, so this reads the level or the star as it is at the
      // time of the call.
      grows: () => god[what],
      button,
      done: () => {
        if (what === 'star') GameGlobal.viewer.show('HERO_GODS_STAR_SUCCESS_VIEW', god);
        else this.shine(god);
      },
    });
  }

  private shine(god: GodsData): void {
    // Another god may have been chosen since the request, and the effect would then play on the
    // wrong figure.
    if (god === this.chosen) UIUtil.celebrateIn(this.figureGrp, { scale: 1.5, y: WAIST });
  }
}
