/** The player goes along the guardian beasts, wakes them, and makes them stronger for the heroes whom they guard. */

import { heroCtrl, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { Button, Component, Group } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToSpend, barrierToStep } from '#game/model/common/barrierToSpend';
import type { BeastSkill, GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import { LineupView, type PageTab } from '#game/view/common/bases/LineupView';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { GrowthPanel } from '#game/view/common/parts/GrowthPanel';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { askAbout } from '#game/view/hero/askAbout';
import { HeroAnim } from '../HeroAnim.ts';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import { type BeastEquip, beastEquips } from './BeastEquip.ts';
import { BeastSkillComp } from './BeastSkillComp.ts';
import { BeastTabRender } from './BeastTabRender.ts';
import { barrierToGrow, equipGrowth, needTexts, starGrowth } from './beastGrowth.ts';
import { nameTexts, rankTexts } from './beastTexts.ts';
import { FateStars } from './FateStars.ts';

/**
 * Shows the chosen beast and one of four pages about it. showChosen draws what belongs to the
 * beast on any page, and showPage what depends on the tab. Taps on a piece or a star store the
 * slot and refresh the tabs, which leads back to drawing. Waking, upgrading, lighting a star and
 * levelling up all go through request, which waits for the server's answer and celebrates;
 * resetting a piece asks the player first and sends its own message.
 */
const { SC_PROTECTOR_BEAST_INFO } = ServerConst.MESSAGE_ID;

const Tab = { INFO: 1, UPGRADE: 2, SKILL: 3, STAR: 4 } as const;
type TabType = ValueOf<typeof Tab>;
const TABS: readonly PageTab<TabType>[] = [
  { type: Tab.INFO, name: '信息' },
  { type: Tab.UPGRADE, name: '装备' },
  { type: Tab.SKILL, name: '技能' },
  { type: Tab.STAR, name: '命宫' },
];

/** Steps at once. */
const MANY = 10;

const RULE = 254;
const NOTHING_TO_RESET = '这件装备还没有强化过';

/** Of a red dot, from the corner of a slot. */
const DOT = [0, 8] as const;

/**
 * What request needs to carry out one kind of growth.
 */
interface GrowthRequest {
  readonly button: Component;
  readonly send: () => void;
  /**
   * A function and not a number, so that it can be read anew after the answer. For waking it goes
   * from 0 to 1, for the others it is a level.
   */
  readonly grows: () => number;
  /** It is celebrated there. */
  readonly target: Group;
  /**
   * Runs after the answer, even if the player has moved on to another beast.
   */
  readonly after?: () => void;
}

export interface HeroBeastView extends Skin<'HeroBeastSkin'> {}
export class HeroBeastView extends LineupView<GuardMonsterData, TabType> {
  static readonly Tab = Tab;

  private readonly figure = new HeroAnim();
  private readonly equips: readonly BeastEquip[];
  /**
   * Fields are filled once super() has returned, so the parts of the skin are taken from there and
   * not before.
   */
  private readonly stars = new FateStars(this.fateGrp, slot => this.chooseStar(slot));
  private readonly equipPanel = new GrowthPanel(this.pagesGrp.equipGrp, (_, button) => this.upgrade(button));
  private readonly starPanel = new GrowthPanel(this.pagesGrp.fateGrp, (_, button) => this.lightStar(button));

  protected override readonly keepsTab = false;
  /**
   * The piece that the upgrade page works on, from 0 to 5. Both upgrade and reset act on it.
   */
  private equipSlot = 0;
  /** The lowest one until the player has chosen. */
  private starSlot: number | null = null;

  constructor() {
    super('HeroBeastSkin', BeastTabRender);
    // The six parts lie directly in this skin, so the view itself is handed over as their record.
    this.equips = beastEquips(this, slot => this.onEquipTap(slot));
    this.figureGrp.addChild(this.figure);

    const { viewer } = GameGlobal;
    const { infoGrp, skillGrp } = this.pagesGrp;
    infoGrp.attrList.itemRenderer = HeroAttrItemRenderer;
    infoGrp.wakeGrp.costList.itemRenderer = CostItem3Renderer;
    skillGrp.costList.itemRenderer = CostItem3Renderer;
    skillGrp.skillList.itemRenderer = BeastSkillComp;

    // Opens the beast at its highest state, without action buttons, so the player can see what it
    // may become before waking it.
    UIUtil.onTap(infoGrp.wakeGrp.fullBtn, () =>
      viewer.show('HERO_BEAST_INFO_VIEW', this.chosen, false, true),
    );
    UIUtil.onTap(infoGrp.wakeGrp.wakeBtn, this.wake, this);
    UIUtil.onTap(skillGrp.goBtn, this.levelUp, this);
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(RULE, this.titleLbl.text));
    UIUtil.onTap(this.suitBtn, () => this.chosen && viewer.open('BEAST_EQUIP_SUIT_VIEW', this.chosen));
    UIUtil.onTap(this.resetBtn, this.reset, this);
    UIUtil.onChange(skillGrp.skillList, () =>
      this.showSkill(skillGrp.skillList.selectedItem as BeastSkill | undefined),
    );
  }

  override onEnter(): void {
    // A star can only burn once its clip has loaded, so the stars are drawn again as the clips
    // come in.
    this.stars.enter(() => this.showStars());
  }

  override onOpen(id = 0): void {
    // Id 0, or none, names no beast, and null is passed on instead.
    this.start(id ? { id } : null);
  }

  override onExit(): void {
    this.figure.release();
    // The shine of a piece runs on a timer of its own, which has to be stopped here.
    for (const equip of this.equips) equip.destroy();
    this.stars.leave();
  }

  // ---- the beasts

  protected entries(): readonly GuardMonsterData[] {
    return heroes().guardMonsters;
  }

  protected entryWaits(beast: GuardMonsterData): boolean {
    return beast.hasRedDot();
  }

  protected tabsOf(): readonly PageTab<TabType>[] {
    return TABS;
  }

  protected override tabWaits(tab: TabType, beast: GuardMonsterData): boolean {
    if (tab === Tab.UPGRADE) return beast.upgradableEquipSlots().length > 0;
    if (tab === Tab.SKILL) return beast.canLevelUp();
    // The info page falls through to false, so it has no dot even when the beast could be woken;
    // that dot is on the button.
    return tab === Tab.STAR && beast.upgradableFateSlots().length > 0;
  }

  protected showChosen(beast: GuardMonsterData): void {
    this.nameLbl.elements = nameTexts(beast);
    this.figure.playFigure(beast.config?.model ?? '', null, true);
    // A beast that the player does not own yet is seen in grey.
    UIUtil.setGray(this.figure, !beast.owned);
    // Only the look of the pieces is set here. Whether they are visible, chosen or dotted depends
    // on the tab and is left to showPage.
    for (const [slot, equip] of this.equips.entries()) equip.show(beast, slot);
  }

  private forgetSlots(): void {
    this.equipSlot = 0;
    this.starSlot = null;
  }

  // ---- the pages

  protected showPage(tab: TabType, beast: GuardMonsterData): boolean {
    const { equipGrp, fateGrp, infoGrp, skillGrp } = this.pagesGrp;
    // The groups still have the visibility of the page shown before, so this must come before they
    // are set below. Going from equipment to skills finds equipGrp visible where it should no
    // longer be and forgets the slots; a refresh on the same page finds no difference and keeps
    // the player's choice.
    if (equipGrp.visible !== (tab === Tab.UPGRADE) || fateGrp.visible !== (tab === Tab.STAR)) {
      this.forgetSlots();
    }
    infoGrp.visible = tab === Tab.INFO;
    equipGrp.visible = tab === Tab.UPGRADE;
    this.showBeside(tab === Tab.UPGRADE, this.suitBtn, this.resetBtn);
    // A function, so that the level is that of the slot chosen when the barrier is asked for.
    const isRaised = () => (beast.equipLevels[this.equipSlot] ?? 0) > 0;
    // What keeps the beast from growing at all is told first; only then does a piece at level 0
    // count as having nothing to reset.
    showBarrier(this.resetBtn, () => barrierToGrow(beast) ?? unless(isRaised(), NOTHING_TO_RESET));
    skillGrp.visible = tab === Tab.SKILL;
    // Two groups of the same name: the page with the growth panel, and the sky with the stars
    // themselves.
    fateGrp.visible = this.fateGrp.visible = tab === Tab.STAR;
    for (const [slot, { part }] of this.equips.entries()) {
      part.visible = tab === Tab.INFO || tab === Tab.UPGRADE;
      // Dots stand on the pieces only where a tap leads to upgrading. If slots 0 and 3 can be
      // raised, those two get one on the equipment page and none on the info page.
      const waits = tab === Tab.UPGRADE && beast.upgradableEquipSlots().includes(slot);
      UIUtil.setRedDot(part, waits, ...DOT);
      this.equips[slot]?.setSelected(tab === Tab.UPGRADE && slot === this.equipSlot);
    }
    if (tab === Tab.INFO) this.showInfo(beast);
    else if (tab === Tab.UPGRADE) this.equipPanel.show(equipGrowth(beast, this.equipSlot), beast.owned);
    else if (tab === Tab.SKILL) this.showLevels(beast);
    else {
      this.starPanel.show(starGrowth(beast, this.chosenStar), beast.owned);
      // Drawn again with the page, because the marker and the sizes follow the chosen star.
      this.showStars();
    }
    return true;
  }

  private showInfo(beast: GuardMonsterData): void {
    const { attrList, descLbl, rankLbl, wakeGrp } = this.pagesGrp.infoGrp;
    rankLbl.elements = rankTexts(beast);
    descLbl.elements = TextUtil.parseRichText(beast.levelEntry()?.description);
    attrList.items = beast.totalAttrs() ?? [];
    // The price and the button for waking vanish once the beast is owned.
    for (const part of [wakeGrp.costList, wakeGrp.wakeBtn]) setShown(part, !beast.owned);
    wakeGrp.costList.items = beast.config?.cost ?? [];
    showBarrier(wakeGrp.wakeBtn, () => barrierToStep(beast.config?.cost));
    UIUtil.setRedDot(wakeGrp.wakeBtn, beast.canActivate());
  }

  /** Each level brings a skill, once the fate stars are ready for it. */
  private showLevels(beast: GuardMonsterData): void {
    const { costList, goBtn, maxLbl, needLbl, nextLbl, rankLbl, skillList } = this.pagesGrp.skillGrp;
    // Undefined at the highest level. That decides between the price with its button and the note
    // that no more levels follow.
    const next = beast.levelEntry(beast.level + 1);
    const cost = next?.cost ?? [];
    rankLbl.elements = rankTexts(beast);
    skillList.items = beast.skillList();
    nextLbl.elements = next
      ? [{ text: `下一级　${next.skillName}：`, style: { bold: true } }, { text: next.skillText ?? '' }]
      : [];
    const need = beast.nextLevelNeed();
    // A need with a count of 0 is not worth telling and leaves the line empty.
    needLbl.elements = need?.count ? needTexts(need) : [];
    costList.items = cost;
    for (const part of [costList, goBtn, needLbl]) part.visible = next !== undefined;
    maxLbl.visible = !next;
    // The first barrier found is the one told: the beast itself, then the materials, then the fate
    // stars. At the highest level the cost is empty and nothing is asked of the player's goods.
    showBarrier(goBtn, () => barrierToGrow(beast) ?? barrierToSpend(...cost) ?? barrierToLevel(beast));
    UIUtil.setRedDot(goBtn, beast.canLevelUp());
  }

  private get chosenStar(): number {
    const levels = this.chosen?.fateLevels ?? [];
    // Without a choice it is the first of the lowest: levels 3, 2, 2, 4 give slot 1. Without a
    // beast the list is empty and the result is -1, for which partOf finds no star, so lightStar
    // stops.
    return this.starSlot ?? levels.indexOf(Math.min(...levels));
  }

  private showStars(): void {
    // Clips may arrive before a beast has been chosen, and then there is nothing to draw.
    if (this.chosen) this.stars.show(this.chosen, this.chosenStar);
  }

  // ---- taps

  private onEquipTap(slot: number): void {
    // The pieces can be seen on two pages. On the info page a tap explains the piece, on the
    // equipment page it picks the one to upgrade.
    if (this.tab !== Tab.UPGRADE) {
      GameGlobal.viewer.show('BEAST_EQUIP_INFO_VIEW', this.chosen, slot);
      return;
    }
    this.equipSlot = slot;
    this.refreshTabs();
  }

  private chooseStar(slot: number): void {
    this.starSlot = slot;
    this.refreshTabs();
  }

  private showSkill(skill: BeastSkill | undefined): void {
    if (!skill) return;
    GameGlobal.viewer.show('BEAST_SKILL_INFO_VIEW', skill);
    // The choice is cleared, so that a second tap on the same skill is a change again and opens
    // the window once more.
    this.pagesGrp.skillGrp.skillList.selectedIndex = -1;
  }

  // ---- what can be done

  private wake(): void {
    const { chosen: beast } = this;
    if (!beast?.config) return;
    const { model, name } = beast.config;
    this.request({
      button: this.pagesGrp.infoGrp.wakeGrp.wakeBtn,
      send: () => heroCtrl().sendBeastActivate(beast.id),
      // Waking has no level to compare, so owned serves as one: 0 before, 1 after.
      grows: () => Number(beast.owned),
      target: this.figureGrp,
      after: () => GameGlobal.viewer.open('RECRUIT_HERO_FULL', [{ name, model }]),
    });
  }

  private upgrade(button: Button): void {
    const { chosen: beast, equipSlot: slot } = this;
    const part = this.equips[slot]?.part;
    if (!beast || !part) return;
    // The panel calls this for either of its buttons; the one that was tapped tells whether to ask
    // for ten steps or one.
    const count = button === this.pagesGrp.equipGrp.buttonsGrp.manyBtn ? MANY : 1;
    this.request({
      button,
      send: () => heroCtrl().sendBeastUpgrade(beast.id, slot, count),
      grows: () => beast.equipLevels[slot] ?? 0,
      target: part,
    });
  }

  private lightStar(button: Button): void {
    const { chosen: beast, chosenStar: slot } = this;
    const part = this.stars.partOf(slot);
    if (!beast || !part) return;
    this.request({
      button,
      send: () => heroCtrl().sendBeastTabAction(beast.id, slot),
      grows: () => beast.fateLevels[slot] ?? 0,
      target: part,
      // The next one is the lowest again.
      after: () => {
        // Otherwise the star just lit would stay chosen. From 2, 2, 3, 3 lighting slot 0 to 3
        // moves the choice on to slot 1.
        this.starSlot = null;
        this.refreshTabs();
      },
    });
  }

  private levelUp(): void {
    const { chosen: beast } = this;
    if (!beast) return;
    this.request({
      button: this.pagesGrp.skillGrp.goBtn,
      send: () => heroCtrl().sendBeastSkill(beast.id),
      grows: () => beast.level,
      target: this.figureGrp,
    });
  }

  private request({ after, button, grows, send, target }: GrowthRequest): void {
    // Kept from the time of asking, since the player may go to another beast before the answer
    // comes.
    const { chosen: beast } = this;
    ask(this, {
      send,
      grows,
      button,
      answer: SC_PROTECTOR_BEAST_INFO,
      done: () => {
        // The celebration belongs to the beast that grew, so it is left out when another one is on
        // view by then.
        if (beast === this.chosen) UIUtil.celebrate(target);
        after?.();
      },
    });
  }

  private reset(): void {
    const { chosen: beast, equipSlot: slot } = this;
    if (!beast) return;
    const text = `重置后，${beast.config?.equipNames[slot]}将回到0级，并返还以下材料：`;
    // A single amount, which askAbout wants as a list.
    const price = ConfigUtil.getParam(PARAMETER.BEAST_RESET_PRICE);
    // The message goes out only when the player agrees. Beast and slot were taken at the tap, so
    // they are the ones named in the question.
    askAbout({ text, things: beast.spentOnEquipSlot(slot), price: [price] }, () =>
      heroCtrl().sendBeastConfirmAction(beast.id, slot),
    );
  }
}

/** What the next level of its skills waits for, whatever the player has. */
function barrierToLevel(beast: GuardMonsterData): Barrier | undefined {
  // It ignores the materials, which showLevels checks before it. Without a need, or with one
  // already met, nothing holds the level back; otherwise the texts of the need are joined into one
  // message.
  const need = beast.nextLevelNeed();
  const told = need && needTexts(need).map(({ text }) => text);
  return unless(!need || need.can, told?.join('') ?? '');
}
