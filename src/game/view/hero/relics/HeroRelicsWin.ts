/** The player goes along all relics, wakes them, and makes them stronger for the heroes that they stand by. */

import { MessageConst } from '#core/const/MessageConst';
import { heroCtrl, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import { type Button, tween } from '#engine';
import { type Barrier, isFree, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { type DemonWeaponData, starBonus } from '#game/model/hero/worn/DemonWeaponData';
import { LineupView, type PageTab } from '#game/view/common/bases/LineupView';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { GrowthPanel, times } from '#game/view/common/parts/GrowthPanel';
import { Process } from '#game/view/common/parts/Process';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { showStars } from '#game/view/per/showStars';
import { RELIC_OP, relicStarAttrs, STAR_STEP, wholeSteps } from '#rules/gains/relicGains';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import { BooksPage } from './BooksPage.ts';
import { HeroRelicsItemRenderer } from './HeroRelicsItemRenderer.ts';
import { HeroRelicsSkillItem } from './HeroRelicsSkillItem.ts';

/**
 * Shows the relics with five pages for the chosen one, and sends the requests that wake or
 * strengthen it. The base view asks this class for entries, tabs, red dots and barriers;
 * `showChosen` draws what the pages have in common, and `showPage` draws the page itself. The six
 * slot items are made once and shared with `BooksPage`, which handles the books. Waking, levels,
 * skill and stars go through `act`, which finds in `GROWN` the number that tells whether the relic
 * has grown.
 */
const { SC_DEMON_WEAPON_DATA_UPDATE } = ServerConst.MESSAGE_ID;

/**
 * Counted from 1, so that no tab is falsy: `showChosen` tests `this.tab` for being set.
 */
const Tab = { INFO: 1, UPGRADE: 2, SKILL: 3, INLAY: 4, UPSTAR: 5 } as const;
type TabType = ValueOf<typeof Tab>;
const TABS: readonly PageTab<TabType>[] = [
  { type: Tab.INFO, name: '信息' },
  { type: Tab.UPGRADE, name: '升级' },
  { type: Tab.SKILL, name: '秘技' },
  { type: Tab.INLAY, name: '秘典' },
  { type: Tab.UPSTAR, name: '升星' },
];

const RULE = 252;
const ASLEEP = '请先激活这件遗物';
/** Milliseconds, for each way. */
const PULSE = 1500;

/**
 * For each action, a number read from the relic that rises when the action has worked. `act` uses
 * it to recognise the answer.
 */
const GROWN: Partial<Record<number, (relic: DemonWeaponData) => number>> = {
  [RELIC_OP.WAKE]: ({ owned }) => Number(owned),
  [RELIC_OP.LEVEL]: ({ level }) => level,
  [RELIC_OP.SKILL]: ({ skillLevel }) => skillLevel,
  // Stars weigh a million, so a new star counts as growth even when the points start again: star 2
  // with 900 points gives 2,000,900 and star 3 with none gives 3,000,000. The points have to stay
  // below a million for this.
  [RELIC_OP.STAR]: ({ star, starExp }) => star * 1e6 + starExp,
};

export interface HeroRelicsWin extends Skin<'HeroRelicsSkin'> {}
export class HeroRelicsWin extends LineupView<DemonWeaponData, TabType> {
  static readonly Tab = Tab;

  private readonly slots: readonly HeroRelicsSkillItem[];
  private readonly books: BooksPage;
  /**
   * These fields are set right after `super` returns, so the base constructor must have put the
   * parts of the skin in place by then.
   */
  private readonly levelPanel = new GrowthPanel(this.pagesGrp.levelGrp, (steps, button) =>
    this.act(RELIC_OP.LEVEL, button, steps),
  );
  /**
   * The number of steps is left out, so `act` falls back to a single one.
   */
  private readonly starPanel = new GrowthPanel(this.pagesGrp.starGrp.growthGrp, (_, button) =>
    this.act(RELIC_OP.STAR, button),
  );
  private readonly points = new Process(this.pointsBar);

  constructor() {
    super('HeroRelicsSkin', HeroRelicsItemRenderer);
    // The order counts: index 0 has to be slot 1, because `BooksPage` finds a drawn slot at
    // `lockIndex - 1`.
    const { slot1, slot2, slot3, slot4, slot5, slot6 } = this;
    this.slots = [slot1, slot2, slot3, slot4, slot5, slot6].map(part => new HeroRelicsSkillItem(part));
    const { booksGrp, infoGrp, skillGrp, starGrp } = this.pagesGrp;
    this.books = new BooksPage(this, booksGrp, this.slots);
    infoGrp.attrList.itemRenderer = HeroAttrItemRenderer;
    infoGrp.wakeGrp.costList.itemRenderer = CostItem3Renderer;
    skillGrp.costList.itemRenderer = CostItem3Renderer;

    for (const { skillBtn } of [infoGrp, skillGrp]) UIUtil.onTap(skillBtn, this.showSkills, this);
    UIUtil.onTap(infoGrp.wakeGrp.wakeBtn, () => this.act(RELIC_OP.WAKE, infoGrp.wakeGrp.wakeBtn));
    UIUtil.onTap(skillGrp.goBtn, () => this.act(RELIC_OP.SKILL, skillGrp.goBtn));
    UIUtil.onTap(starGrp.skillsBtn, () =>
      GameGlobal.viewer.open('RULE_UI', this.chosen?.starSkillText(), getText('STAR_SKILL')),
    );
    UIUtil.onTap(starGrp.bonusBtn, () =>
      GameGlobal.viewer.open('RULE_UI', this.chosen?.starBonusText(), getText('STAR_BOOST')),
    );
    UIUtil.onTap(this.useBtn, () => GameGlobal.viewer.open('HERO_RELICS_USE'));
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(RULE, this.titleLbl.text));
    UIUtil.onTap(this.infoBtn, () => GameGlobal.viewer.show('NEW_RELICS_INFO_VIEW', this.chosen));
  }

  override onEnter(): void {
    tween(this.relicGrp.lightImg, { loop: true }).to({ alpha: 0.5 }, PULSE).to({ alpha: 1 }, PULSE);
  }

  override onOpen(): void {
    this.start();
  }

  /**
   * Ends a draw that is still on show and drops the chosen book, which is kept outside this window
   * and would outlast it.
   */
  override onExit(): void {
    this.books.leave();
  }

  // ---- the relics

  protected entries(): readonly DemonWeaponData[] {
    return heroes().getRelicList();
  }

  protected entryWaits(relic: DemonWeaponData): boolean {
    return relic.hasRedDot();
  }

  protected tabsOf(): readonly PageTab<TabType>[] {
    return TABS;
  }

  protected override tabWaits(tab: TabType, relic: DemonWeaponData): boolean {
    if (tab === Tab.UPGRADE) return relic.canLevelUp();
    if (tab === Tab.SKILL) return relic.canSkillUp();
    // Once a book is chosen the tab stops calling, even if the relic could take one.
    if (tab === Tab.INLAY) return !heroes().selectedDemonBook && relic.canInlay();
    // The info tab ends up here as well and gets false.
    return tab === Tab.UPSTAR && relic.canStarUp();
  }

  /** One that sleeps has nothing but its description. */
  protected override barrierToTab(tab: TabType, { owned }: DemonWeaponData): Barrier | undefined {
    return unless(owned || tab === Tab.INFO, ASLEEP);
  }

  protected showChosen(relic: DemonWeaponData): void {
    const { level, owned, star } = relic;
    // Going from a relic that is awake to one that sleeps could leave a barred tab open, so the
    // window falls back to the info page.
    if (this.tab && !isFree(this.barrierToTab(this.tab, relic))) this.tab = Tab.INFO;
    const { cost = [], name = '', quality = 0 } = relic.baseEntry() ?? {};
    // The picture comes from the first item of the relic's price. If that item or its icon is
    // missing, the picture stays empty.
    const icon = ConfigUtil.getItem(cost[0]?.[0] ?? 0)?.icon;
    this.nameLbl.elements = [{ text: name, style: UIUtil.qualityStyle(quality) }, { text: ` ${level}级` }];
    this.relicGrp.pictureImg.source = icon ? ArtConst.TREASURE + icon + ArtConst.IMAGE : '';
    UIUtil.setGray(this.relicGrp.pictureImg, !owned);
    showStars(this.relicGrp.starGrp, star);
    // Runs whatever the tab is, since the info page shows the slots too. It also tells `BooksPage`
    // which relic its taps and prices are about.
    this.books.showSlots(relic);
    UIUtil.setRedDot(this.useBtn, heroes().hasRelicRedDot());
  }

  // ---- the pages

  protected showPage(tab: TabType, relic: DemonWeaponData): boolean {
    const { booksGrp, infoGrp, levelGrp, skillGrp, starGrp } = this.pagesGrp;
    infoGrp.visible = tab === Tab.INFO;
    levelGrp.visible = tab === Tab.UPGRADE;
    skillGrp.visible = tab === Tab.SKILL;
    booksGrp.visible = tab === Tab.INLAY;
    starGrp.visible = tab === Tab.UPSTAR;
    // The slots lie outside the groups of the pages, so hiding a page does not hide them; they are
    // switched here for the two pages that need them.
    for (const { part } of this.slots) part.visible = tab === Tab.INFO || tab === Tab.INLAY;
    // Hidden for every page first; `showStarPage` brings it back while there is a next star.
    this.pointsBar.visible = false;
    if (tab === Tab.INFO) this.showInfo(relic);
    else if (tab === Tab.UPGRADE) this.showLevels(relic);
    else if (tab === Tab.SKILL) this.showSkill(relic);
    else if (tab === Tab.INLAY) this.books.show(relic);
    else this.showStarPage(relic);
    return true;
  }

  /**
   * Serves the info and the skill page, whose groups name these parts alike. It reads `chosen`
   * rather than an argument, so the relic on show has to be the chosen one.
   */
  private drawSkill(part: Skin<'HeroRelicsSkin'>['pagesGrp']['infoGrp' | 'skillGrp']): void {
    const { description, icon, name = '' } = this.chosen?.skillEntry() ?? {};
    part.skillImg.source = UIUtil.itemIconPath(icon);
    part.skillLbl.elements = [{ text: `${name} ${this.chosen?.skillLevel ?? 0}级` }];
    part.descLbl.elements = TextUtil.parseRichText(description);
  }

  private showInfo(relic: DemonWeaponData): void {
    const { infoGrp } = this.pagesGrp;
    const { attrList, starSkillLbl, wakeGrp } = infoGrp;
    this.drawSkill(infoGrp);
    // Without a star no star skill is told here, while the star page already announces the one to
    // come.
    const starSkill = relic.star > 0 ? relic.starSkillEntry() : undefined;
    starSkillLbl.elements = starSkill
      ? [{ text: `${starSkill.name}：`, style: { bold: true } }, { text: starSkill.description }]
      : [];
    attrList.items = toldAttrs(relic.totalAttrs()).map(([attr, value]) => [attr, value, 1]);
    // An owned relic needs no waking, so its price and button are hidden, though they are still
    // filled below.
    wakeGrp.visible = !relic.owned;
    const price = relic.baseEntry()?.cost ?? [];
    wakeGrp.costList.items = price;
    showBarrier(wakeGrp.wakeBtn, () => barrierToSpend(...price));
    UIUtil.setRedDot(wakeGrp.wakeBtn, relic.canActivate());
  }

  private showLevels(relic: DemonWeaponData): void {
    const step = (level: number) => ({
      name: `${level}级`,
      attrs: toldAttrs(relic.levelEntry(level)?.attrs),
    });
    // A level without a row or a cost gives undefined, which means no price; otherwise the single
    // cost is wrapped into a list of one.
    const costOf = (level: number) => {
      const cost = relic.levelEntry(level)?.cost;
      return cost && [cost];
    };
    const { level } = relic;
    this.levelPanel.show({ told: { at: step }, price: { from: level, costOf } });
  }

  /** The next level may fail to come. */
  private showSkill(relic: DemonWeaponData): void {
    const { skillGrp } = this.pagesGrp;
    const { costList, goBtn, maxLbl, nextLbl, rateLbl } = skillGrp;
    this.drawSkill(skillGrp);
    // Price and chance of the next step stand in the row of the present level. The next row tells
    // what the step brings and whether there is one at all.
    const { cost = [], rate = 0 } = relic.skillEntry() ?? {};
    const next = relic.skillEntry(relic.skillLevel + 1);
    nextLbl.elements = next ? [{ text: '下一级：' }, ...TextUtil.parseRichText(next.description)] : [];
    // The rate is in hundredths of a percent and rounded down: 3550 shows as 35%.
    rateLbl.text = `成功率 ${Math.floor(rate / 100)}%`;
    costList.items = cost;
    // At the last level there is nothing to pay or try, so these give way to `maxLbl`.
    for (const part of [costList, goBtn, rateLbl]) part.visible = next !== undefined;
    maxLbl.visible = !next;
    showBarrier(goBtn, () => barrierToSpend(...cost));
    UIUtil.setRedDot(goBtn, relic.canSkillUp());
  }

  /** Each step is a share of the way to the next star. */
  private showStarPage(relic: DemonWeaponData): void {
    const { star, starExp } = relic;
    // As with the skill, bonus, price and needed points come from the row of the present star.
    const { bonus: reached = 0, cost = [], needed = 0 } = relic.starEntry() ?? {};
    const next = relic.starEntry(star + 1);
    const hasNext = next !== undefined;
    // With 0 steps these are the values of the present progress; with 1 they are those one
    // `STAR_STEP` further on.
    const after = (steps: number) =>
      toldAttrs(relicStarAttrs(ConfigUtil.getRow, relic, wholeSteps(relic) + steps * STAR_STEP));
    // Tells the skill of the next star, or the present one if the next star has no entry of its
    // own.
    const skill = relic.starSkillEntry(star + 1) ?? relic.starSkillEntry();
    // At the last star there is no next row, so the bonus already reached is told.
    const bonus = starBonus(next?.bonus ?? reached);
    // Missing parts drop out before joining, so no comma is left alone. With neither part the text
    // is empty and the note below is left out.
    const gains = [bonus, skill?.description].filter(Boolean).join('，');
    // The price is given for step 0 and just while there is a next star, so at the last star the
    // panel gets none.
    this.starPanel.show({
      told: {
        at: steps => ({ name: steps === 0 ? `${star}星` : '下一步', attrs: after(steps) }),
        note: gains ? [{ text: `${hasNext ? star + 1 : star}星　${gains}` }] : [],
      },
      price: { from: 0, costOf: from => (from === 0 && hasNext ? cost : undefined) },
    });
    // Depends on the bonus already reached, not on the one that the next star would bring.
    this.pagesGrp.starGrp.bonusBtn.visible = reached > 0;
    this.pagesGrp.starGrp.skillsBtn.visible = skill !== undefined;
    this.pointsBar.visible = hasNext;
    this.points.max = needed;
    this.points.value = starExp;
  }

  // ---- what can be done

  private showSkills(): void {
    const { chosen: relic } = this;
    if (relic) GameGlobal.viewer.open('DEMON_SKILL_DETAIL', relic.skillLevelEntries());
  }

  /** With the place that was drawn. */
  sendSlotAction(): void {
    // Has no effect before a relic was shown or while a draw is going on, as `useSlot` turns back
    // then.
    this.books.useSlot();
  }

  /**
   * Only the level panel passes on its own number of steps; waking, skill and stars rely on the
   * default of 1.
   */
  private act(operation: keyof typeof GROWN, button: Button, steps = 1): void {
    // Held for the whole request, because the player may have chosen another relic by the time the
    // answer comes.
    const { chosen: relic } = this;
    if (!relic) return;
    ask(this, {
      send: () => times(steps, () => heroCtrl().sendRelicAction(relic.id, operation)),
      answer: SC_DEMON_WEAPON_DATA_UPDATE,
      // Reads the held relic again, so an update has to change that very object; if it were
      // replaced, no growth would be seen.
      grows: () => GROWN[operation]?.(relic),
      button,
      done: () => {
        // The window celebrates just if this relic is still on show, whereas the news of a woken
        // one goes out in any case.
        if (relic === this.chosen) UIUtil.celebrate(this.relicGrp);
        // It was a thing in the bag until now.
        const [item] = relic.baseEntry()?.cost[0] ?? [];
        // The first item of the price is announced as a reward, once, and just for waking.
        if (operation === RELIC_OP.WAKE && item) tell(MessageConst.SHOW_GET_REWARDS, [[item, 1]]);
      },
    });
  }
}
