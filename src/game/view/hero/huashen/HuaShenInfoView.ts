/** One shape: the player wakes it, raises its level and its star, and puts it on. */

import { BaseView } from '#core/base/BaseView';
import { heroCtrl, heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { setShown } from '#core/utils/ui/setShown';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import type { Button } from '#engine';
import { type Barrier, isFree, offering, unless } from '#game/model/common/Barrier';
import { barrierToSpend, barrierToStep } from '#game/model/common/barrierToSpend';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { TabBarItemRender } from '#game/view/common/cells/TabBarItemRender';
import { GrowthPanel } from '#game/view/common/parts/GrowthPanel';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { showStars } from '#game/view/per/showStars';
import {
  hasStars,
  ownedGains,
  transformLevelCost,
  transformLevelRow,
  transformStarCost,
  transformStarRow,
} from '#rules/gains/transformGains';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { HeroAnim } from '../HeroAnim.ts';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import { milestoneLine, milestoneList } from './milestones.ts';

/**
 * Shows one shape on up to three tabs and sends what the player does with it to the server. onOpen
 * stores the id, and the getters look up the row, the level, the star and the skills by it each
 * time, so no copy of them can go stale. refresh rebuilds the tabs and goes on to onTabChange,
 * which draws the header, the chosen page and the red dots. Waking and growing go through operate,
 * while putting on and resetting send their own requests.
 */
const { SC_GET_HUASHEN_INFO } = ServerConst.MESSAGE_ID;
const OP = HeroConst.HUASHEN_OP;

/**
 * Each value is at once the index of the tab, the index of its name in NAMES and the `type` of its
 * item, so both orders must change together. UPSTAR has to stay last: refresh leaves it out for
 * shapes without stars, and the indexes of the other two must not shift.
 */
const Tab = { TOTAL: 0, UPGRADE: 1, UPSTAR: 2 } as const;
const NAMES = ['总览', '升级', '升星'];
const DOT = [4, 4] as const;

const NAME_WIDTH = 180;
const SKILL_WIDTH = 116;
/** Of the figure, from its feet. */
const WAIST = -150;

const ASLEEP = '请先激活这个化身';
const IN_USE = '正在幻化，请先取消幻化再重置';
const NOTHING_TO_RESET = '这个化身还没有培养过';

export interface HuaShenInfoView extends Skin<'TransformSkin'> {}
export class HuaShenInfoView extends BaseView {
  static readonly Tab = Tab;

  private id = 0;
  private readonly figure = new HeroAnim();
  private readonly levelPanel: GrowthPanel;
  private readonly starPanel: GrowthPanel;

  constructor() {
    super();
    // The skin is set before the lines below, which reach for its parts.
    this.skinName = 'TransformSkin';
    this.figureGrp.addChild(this.figure);
    this.tabBar.itemRenderer = TabBarItemRender;
    const { levelGrp, starGrp, totalGrp } = this.pagesGrp;
    for (const { attrList } of [totalGrp.wornGrp, totalGrp.ownedGrp])
      attrList.itemRenderer = HeroAttrItemRenderer;
    totalGrp.costList.itemRenderer = CostItem3Renderer;
    // One callback serves both buttons of the panel, and the pressed one picks the operation:
    // manyBtn sends HUASHEN_ONEKEYLV, any other HUASHEN_LVL.
    this.levelPanel = new GrowthPanel(levelGrp.growthGrp, (_, button) => {
      const isMany = button === levelGrp.growthGrp.buttonsGrp.manyBtn;
      this.operate(isMany ? OP.HUASHEN_ONEKEYLV : OP.HUASHEN_LVL, button);
    });
    this.starPanel = new GrowthPanel(starGrp.growthGrp, (_, button) => this.operate(OP.HUASHEN_STAR, button));

    UIUtil.onChange(this.tabBar, this.onTabChange, this);
    for (const [i, part] of [this.skillsGrp.skill1, this.skillsGrp.skill2].entries()) {
      UIUtil.onTap(part, () => {
        // Read at the tap and not when the view is built, so it follows the shape and star of that
        // moment. An id of 0 stands for no skill, and the tap does nothing.
        const skill = this.skills[i];
        if (skill) GameGlobal.viewer.open('SKILL_DETAIL_VIEW', skill, undefined, this.id);
      });
    }
    UIUtil.onTap(totalGrp.wakeBtn, this.wake, this);
    UIUtil.onTap(totalGrp.wearBtn, this.putOn, this);
    UIUtil.onTap(totalGrp.resetBtn, this.reset, this);
    UIUtil.onTap(levelGrp.milestonesBtn, () => {
      GameGlobal.viewer.open('RULE_UI', milestoneList(this.id), getText('LEVEL_BONUS'), '幻化后生效');
    });
    UIUtil.onTap(starGrp.starsBtn, () => GameGlobal.viewer.open('HUASHEN_UPSTAR_LIST_VIEW', this.id));
    keepFresh(this, this.refresh);
  }

  override onOpen(id = 0): void {
    this.id = id;
    // refresh keeps the selected tab, so it is put back to the first one here. Otherwise another
    // shape would open on the tab that was left last.
    this.tabBar.selectedIndex = 0;
    this.refresh();
  }

  override onExit(): void {
    this.figure.release();
  }

  private get row() {
    return ConfigUtil.getRow('HERO_HUASHEN', this.id);
  }

  /** As those that the player lacks are shown, too. */
  private get grown() {
    const { level = 0, star = 0 } = heroes().getTransformRecord(this.id) ?? {};
    // Having the id as well, this can stand in for a record, which is how showTotal gets the gains
    // of a shape that has none.
    return { id: this.id, level, star };
  }

  /**
   * The two ids come from the row of the present star, in the order of the two skill parts. A
   * missing row gives [0, 0], so callers can index it without a check.
   */
  private get skills(): readonly number[] {
    const { skillId = 0, skillId2 = 0 } = transformStarRow(ConfigUtil.getRow, this.id, this.grown.star) ?? {};
    return [skillId, skillId2];
  }

  // ---- what it shows

  private refresh(): void {
    const types = hasStars(ConfigUtil.getRow, this.id) ? Object.values(Tab) : [Tab.TOTAL, Tab.UPGRADE];
    // Kept from before the items are replaced and set again after, so that a refresh leaves the
    // player on the same page. Math.max turns -1, no selection, into the first tab.
    const { selectedIndex } = this.tabBar;
    this.tabBar.items = types.map(type => ({ type, name: NAMES[type] ?? '' }));
    this.tabBar.selectedIndex = Math.max(0, selectedIndex);
    // Called directly, so the page is drawn anew even if the index has not changed.
    this.onTabChange();
  }

  private onTabChange(): void {
    const tab = this.tabBar.selectedIndex;
    const { levelGrp, starGrp, totalGrp } = this.pagesGrp;
    this.showHeader();
    totalGrp.visible = tab === Tab.TOTAL;
    levelGrp.visible = tab === Tab.UPGRADE;
    starGrp.visible = tab === Tab.UPSTAR;
    if (tab === Tab.TOTAL) this.showTotal();
    else if (tab === Tab.UPGRADE) this.showLevels();
    else this.showStarPage();
    // In the order of the tabs, as the position of a notice picks the cell that gets the dot. The
    // first one also marks the wake button on the total page.
    const notices = [
      heroes().transformNoticeA(this.id),
      heroes().transformNoticeB(this.id),
      heroes().transformNoticeC(this.id),
    ];
    for (const [i, waits] of notices.entries()) UIUtil.setRedDot(this.tabBar.cellAt(i), waits, ...DOT);
  }

  private showHeader(): void {
    const hero = ConfigUtil.getHero(this.row?.hero ?? 0);
    // Without a hero to show, the header stays as it is, and onTabChange still goes on to the
    // page.
    if (!hero) return;
    const { level, star } = this.grown;
    // The hero's own model is used only when the row of the shape names none.
    this.figure.playFigure(this.row?.model ?? hero.model, null, true);
    this.categoryImg.source = `hero_type_${hero.category}_png`;
    this.nameLbl.elements = [
      { text: hero.name, style: UIUtil.qualityStyle(hero.quality) },
      { text: ` ${level}级` },
    ];
    fitWidth(this.nameLbl, NAME_WIDTH);
    showStars(this.starGrp, star);
    for (const [i, part] of [this.skillsGrp.skill1, this.skillsGrp.skill2].entries()) {
      const { icon, name = '' } = ConfigUtil.getRow('SKILL_FIG', this.skills[i] ?? 0) ?? {};
      part.iconImg.source = UIUtil.skillIconPath(icon);
      part.nameLbl.text = name;
      fitWidth(part.nameLbl, SKILL_WIDTH);
    }
  }

  /** What a level gives; before the first one nothing, of each attribute. */
  private levelAttrs(level: number): AttrPair[] {
    const attrs = toldAttrs(transformLevelRow(ConfigUtil.getRow, this.id, level)?.attrs);
    if (attrs.length > 0) return attrs;
    // If level 0 has no attributes and level 1 gives [[5, 300]], the result is [[5, 0]], so the
    // player sees which attributes will grow. Past the last level neither row exists, and the list
    // is empty.
    const next = toldAttrs(transformLevelRow(ConfigUtil.getRow, this.id, level + 1)?.attrs);
    return next.map(([attr]) => [attr, 0]);
  }

  private showTotal(): void {
    const { costList, ownedGrp, resetBtn, wakeBtn, wearBtn, wornGrp } = this.pagesGrp.totalGrp;
    const { level } = this.grown;
    const isOwned = heroes().getTransformInfo(this.id) !== undefined;
    const isWorn = heroes().isCurrentTransform(this.id);
    wornGrp.stepLbl.text = getText('WORN_SHAPE_ATTRIBUTES');
    wornGrp.attrList.items = this.levelAttrs(level);
    ownedGrp.stepLbl.text = getText('OWNED_SHAPE_ATTRIBUTES');
    ownedGrp.attrList.items = toldAttrs(ownedGains(ConfigUtil.getRow, this.grown));
    // This is the price of waking, so a shape that is owned shows none.
    costList.items = isOwned ? [] : (this.row?.cost ?? []);
    for (const button of [wearBtn, resetBtn]) setShown(button, isOwned);
    setShown(wakeBtn, !isOwned);
    showBarrier(wakeBtn, () => barrierToStep(this.row?.cost));
    showBarrier(resetBtn, () => this.barrierToReset);
    wearBtn.label = isWorn ? '取消幻化' : '幻化';
    // The dot depends on no shape being worn at all, not on the one shown here. It goes with the
    // button, which is hidden as long as the shape is not owned.
    UIUtil.setRedDot(wearBtn, heroes().currentTransformId() === 0);
    UIUtil.setRedDot(wakeBtn, heroes().transformNoticeA(this.id));
  }

  private showLevels(): void {
    const { level: from } = this.grown;
    const costOf = (level: number) => transformLevelCost(ConfigUtil.getRow, this.id, level);
    const step = (level: number) => ({ name: `${level}级`, attrs: this.levelAttrs(level) });
    this.levelPanel.show({
      told: { at: step, note: milestoneLine(this.id) },
      price: { from, costOf },
      barrier: () => this.barrier,
    });
    // Hidden without milestones, as the window behind it would have no lines.
    this.pagesGrp.levelGrp.milestonesBtn.visible = heroes().getTransformMilestones(this.id).length > 0;
  }

  private showStarPage(): void {
    const { star: from } = this.grown;
    const costOf = (star: number) => transformStarCost(ConfigUtil.getRow, this.id, star);
    // The page shows the `boosts` of a star's row, whereas the list behind starsBtn shows the
    // `attrs` of the same row.
    const step = (star: number) => ({
      name: `${star}星`,
      attrs: toldAttrs(transformStarRow(ConfigUtil.getRow, this.id, star)?.boosts),
    });
    // A star without a price has no next one. The note is then empty, and the panel gets no skill
    // to announce.
    const next = costOf(from) && transformStarRow(ConfigUtil.getRow, this.id, from + 1);
    // The first parameter counts hundredths of a percent: 12500 is told as 125%.
    const { name = '', param: [ratio = 0] = [] } = ConfigUtil.getRow('SKILL_FIG', next?.skillId2 ?? 0) ?? {};
    this.starPanel.show({
      told: {
        at: step,
        note: next ? [{ text: `${from + 1}星　${name}伤害提升至${ratio / 100}%` }] : [],
      },
      price: { from, costOf },
      barrier: () => this.barrier,
    });
  }

  /** One that sleeps does not grow. */
  private get barrier(): Barrier | undefined {
    return unless(heroes().getTransformInfo(this.id) !== undefined, ASLEEP);
  }

  // ---- what can be done

  private wake(): void {
    this.operate(OP.HUASHEN_OPEN, this.pagesGrp.totalGrp.wakeBtn);
  }

  private putOn(): void {
    // The same button takes off a shape that is worn, by sending the operation with id 0 in place
    // of the shape's.
    const id = heroes().isCurrentTransform(this.id) ? 0 : this.id;
    ask(this, {
      send: () => heroCtrl().sendTransformAction(id, OP.HUASHEN_SET),
      answer: SC_GET_HUASHEN_INFO,
      button: this.pagesGrp.totalGrp.wearBtn,
    });
  }

  private get resetCost(): ItemCount[] {
    // Entries with a count of 0 are dropped, so a cost of [[7, 0]] becomes an empty list, and
    // reset asks its question as for a free one.
    return this.row?.resetCost.filter(([, count]) => count > 0) ?? [];
  }

  private get barrierToReset(): Barrier | undefined {
    const { level, star } = this.grown;
    // Being worn is checked first, so a worn shape gives that reason even if it has not grown. The
    // sum is 0 only at level 0 and star 0; a single level is enough to allow a reset.
    const barrier =
      unless(!heroes().isCurrentTransform(this.id), IN_USE) ?? unless(level + star > 0, NOTHING_TO_RESET);
    const explain = () => GameGlobal.viewer.open('ALERT_UI', barrier?.text ?? '');
    // Only the question names the price, so who can't pay reads it as well.
    return offering(barrier, explain) ?? offering(barrierToSpend(...this.resetCost), () => this.reset());
  }

  private reset(): void {
    const price = this.resetCost.map(([item, count]) => `${count}${ConfigUtil.getItem(item)?.name ?? ''}`);
    // A price of 50 makes the question start with 是否消耗50 and the name of the item; several prices
    // are joined by 、, and an empty list gives 是否免费.
    const question = `${price.length > 0 ? `是否消耗${price.join('、')}` : '是否免费'}重置这个化身？升级与升星的材料全部返还。`;
    GameGlobal.viewer.open('ALERT_UI', question, () => {
      // The question also opens for players who can't pay, so the price is checked here, on their
      // consent, before anything is sent. What they own may also have changed while the question
      // stood open.
      if (!isFree(barrierToSpend(...this.resetCost))) return;
      ask(this, {
        send: () => heroCtrl().sendTransformAction(this.id, OP.HUASHEN_REBORN),
        answer: SC_GET_HUASHEN_INFO,
        button: this.pagesGrp.totalGrp.resetBtn,
      });
    });
  }

  /** What lets it grow is celebrated. */
  private operate(
    operation: Parameters<ReturnType<typeof heroCtrl>['sendTransformAction']>[1],
    button: Button,
  ): void {
    // Held apart from the field, which onOpen can change before the answer comes. The request and
    // the measure of growth must concern the same shape.
    const { id } = this;
    const reached = () => {
      const record = heroes().getTransformRecord(id);
      // One number that rises with waking, levels and stars alike, so that one measure serves each
      // operation: 0 without a record, 1 when just woken, 8 at level 5 and star 2.
      return record ? 1 + record.level + record.star : 0;
    };
    ask(this, {
      send: () => heroCtrl().sendTransformAction(id, operation),
      answer: SC_GET_HUASHEN_INFO,
      grows: reached,
      button,
      done: () => UIUtil.celebrateIn(this.figureGrp, { scale: 1.5, y: WAIST }),
    });
  }
}
