/** The forbidden land: the beasts in it, the poachers who come for them, and what its levels bring. */

import { battleCtrl, carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { BattleConst } from '#data/const/BattleConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import type { Component } from '#engine';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { HolyData } from '#game/model/fuben/HolyData';
import { beginsFight } from '#game/view/common/parts/beginsFight';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { CostItem2Renderer } from '../../common/cells/CostItem2Renderer.ts';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { buyHolyAttempts } from './buyHolyAttempts.ts';
import { HolyItemRenderer } from './HolyItemRenderer.ts';

/**
 * Runs the two pages of the land, beasts and poachers, together with its level, its box and its
 * taming goal. The state is read anew from `carbon().holyData` through `land`, and nothing of it
 * is kept here. `refreshAll` goes through the counters, the level with the units, and the
 * countdown, and the parts that need the data return early while there is none. Taps either open
 * another window or send a request, and most requests go through `askOnce`, tied to their button.
 */
const ID = ServerConst.MESSAGE_ID;
const { ShenShou_3 } = BattleConst.BATTLE_TYPE;
const RULES = 117;
const FIGURE_SCALE = 1.7;
const GREEN = 0x0cf511;
const WHITE = 0xffffff;
/**
 * The value of `land.state` at which a tap on the state button claims instead of showing the
 * rewards.
 */
const CLAIMABLE = 1;
/**
 * Code of the text that `buyHolyAttempts` uses when a fight was tried with none left and no more
 * can be bought.
 */
const NONE_LEFT = 100;
const TABS = ['驯养', '盗猎者'];
/**
 * These are places in `TABS`, so both lines have to change together.
 */
const [BEASTS, POACHERS] = [0, 1];

export interface HolyPanel extends Skin<'HolyPanelSkin'> {}
export class HolyPanel extends DungeonView {
  /**
   * One figure serves whichever boss is there; it is released on exit and played again by
   * `refreshUnits` after the next entry.
   */
  private readonly figure = new HeroAnim();

  constructor() {
    super('HolyPanelSkin', RULES);
    const { beastsGrp, poachersGrp } = this;
    beastsGrp.unitList.itemRenderer = HolyItemRenderer;
    beastsGrp.costList.itemRenderer = CostItem2Renderer;
    beastsGrp.costList.items = [ConfigUtil.getParam(PARAMETER.NEW_BEASTS_PRICE)];
    poachersGrp.rewardList.itemRenderer = ItemIconRenderer;
    poachersGrp.figureGrp.addChild(this.figure);
    this.figure.scaleX = this.figure.scaleY = FIGURE_SCALE;
    this.tabBar.items = TABS.map(name => ({ name }));
    this.tabBar.on('change', this.showPage, this);

    const { viewer } = GameGlobal;
    UIUtil.onTap(this.stateBtn, this.onState, this);
    UIUtil.onTap(this.boxBtn, this.onBox, this);
    // The 1 here and the 2 further down choose what is bought: trainings or fights with the
    // poachers.
    UIUtil.onTap(beastsGrp.trainGrp.addBtn, () => buyHolyAttempts(1));
    UIUtil.onTap(beastsGrp.logBtn, () => viewer.open('CARBON_HOLY_LOG_UI'));
    UIUtil.onTap(beastsGrp.iconBtn, () => viewer.open('CARBON_HOLY_ICON'));
    UIUtil.onTap(beastsGrp.resetBtn, this.onReset, this);
    UIUtil.onTap(poachersGrp.fightGrp.addBtn, () => buyHolyAttempts(2));
    UIUtil.onTap(poachersGrp.challengeBtn, () => this.onFight(false));
    UIUtil.onTap(poachersGrp.sweepBtn, () => this.onFight(true));
    for (const button of [poachersGrp.challengeBtn, poachersGrp.sweepBtn]) beginsFight(button);
    keepFresh(this, this.refreshAll);
  }

  /**
   * The page is set directly as well, so that what is visible fits the first tab without relying
   * on a change event from the tab bar.
   */
  override onEnter(): void {
    this.tabBar.selectedIndex = BEASTS;
    this.showPage();
    this.refreshAll();
  }

  override onExit(): void {
    this.figure.release();
  }

  override tick(): void {
    this.secondTick();
  }

  /**
   * Null while there is no data of the land, so callers have to check before they use it.
   */
  private get land(): HolyData | null {
    return carbon().holyData;
  }

  private showPage(): void {
    this.beastsGrp.visible = this.tabBar.selectedIndex === BEASTS;
    this.poachersGrp.visible = this.tabBar.selectedIndex === POACHERS;
  }

  // ---- what is to be seen

  private refreshAll(): void {
    this.refreshCounters();
    this.refreshLevel();
    // Fills the countdown at once, so it doesn't stay empty until the next tick.
    this.secondTick();
  }

  private refreshCounters(): void {
    const { beastsGrp, land, poachersGrp, tabBar } = this;
    if (!land) return;
    const { bossClearedLevel, bossTimesLeft, level, trainTimesLeft } = land;
    showBarrier(beastsGrp.resetBtn, () => barrierToSpend(ConfigUtil.getParam(PARAMETER.NEW_BEASTS_PRICE)));
    beastsGrp.trainGrp.leftLbl.text = `${trainTimesLeft}/${ConfigUtil.getParam(PARAMETER.TRAININGS_A_DAY, 0)}`;
    poachersGrp.fightGrp.leftLbl.text = `${bossTimesLeft}/${ConfigUtil.getParam(PARAMETER.POACHER_FIGHTS_A_DAY, 0)}`;
    // The two buttons exclude each other. With level 5 cleared up to 4 the player has to
    // challenge; once 5 is cleared, the sweep takes its place until the land rises again.
    setShown(poachersGrp.sweepBtn, bossClearedLevel >= level);
    setShown(poachersGrp.challengeBtn, bossClearedLevel < level);
    this.refreshState();
    // The tab bar may have no cell for this place, so the dot is set only if there is one.
    const tab = tabBar.cellAt(POACHERS);
    if (tab) UIUtil.setRedDot(tab, bossTimesLeft > 0, 0, 0);
    for (const button of [poachersGrp.sweepBtn, poachersGrp.challengeBtn])
      UIUtil.setRedDot(button, bossTimesLeft > 0);
  }

  /** How many beasts were tamed, and whether that is rewarded. */
  private refreshState(): void {
    const { land } = this;
    if (!land) return;
    this.stateBtn.label = `驯服 ${land.stateProgress}/${ConfigUtil.getParam(PARAMETER.BEASTS_TO_TAME, 0)}`;
    UIUtil.setRedDot(this.stateBtn, land.state === CLAIMABLE, 12, 6);
  }

  private refreshLevel(): void {
    const { land, levelBar } = this;
    if (!land) return;
    const { exp, leaderLevel, leaderName, level } = land;
    const text = (key: 'CARBON_HOLY_LEVEL' | 'CARBON_HOLY_LEVEL2', value: number) => getText(key, value);
    this.levelLbl.text = getText('CARBON_HOLY_MAIN') + text('CARBON_HOLY_LEVEL', level);
    const isHighest = level >= ConfigUtil.maxHolyLevel;
    // At the highest level there is nothing to fill, so the bar stands at 100/100. Below it, 30
    // exp with 200 needed reads "30/200", and a level without a config row counts as needing 0.
    const [value, max] = isHighest ? [100, 100] : [exp, land.config?.expNeeded ?? 0];
    levelBar.labelFunction = () => `${value}/${max}`;
    levelBar.max = max;
    levelBar.value = value;
    // Without a next box the button is hidden and its label emptied. With one, the label names the
    // level that the box belongs to, and the dot shows only when that level is reached.
    const box = land.nextBox();
    setShown(this.boxBtn, box);
    this.boxBtn.label = box ? text('CARBON_HOLY_LEVEL', box.id) : '';
    UIUtil.setRedDot(this.boxBtn, box?.isReached === true, 12, 6);
    this.leaderLbl.elements = [
      { text: getText('CARBON_HOLY_TOP') },
      { text: ToolUtil.namePart(leaderName), style: { textColor: WHITE } },
      { text: text('CARBON_HOLY_LEVEL2', leaderLevel) },
    ];
    // The beasts and the boss are drawn from here, so a call of `refreshLevel` brings them up to
    // date too.
    this.refreshUnits();
  }

  private refreshUnits(): void {
    const { land, poachersGrp } = this;
    if (!land) return;
    // The list gets a copy, so it doesn't hold the model's own array.
    this.beastsGrp.unitList.items = [...land.units];
    const { boss } = land;
    setShown(this.figure, boss);
    // Without a boss the figure is hidden, and there is nothing to read a name, level or rewards
    // from.
    if (!boss) return;
    this.figure.playFigure(boss.figureId);
    poachersGrp.nameLbl.text = `${boss.name}　${boss.level}级`;
    poachersGrp.rewardList.items = boss.rewards;
  }

  /**
   * Called by `tick` and by `refreshAll`. Without data it empties the label.
   */
  secondTick(): void {
    const { land } = this;
    this.endLbl.elements = land
      ? [{ text: Util.formatDuration(land.endTime), style: { textColor: GREEN } }, { text: '后神兽更替' }]
      : [];
  }

  // ---- what the player can do

  /** A second tap before the answer would pay twice. */
  private askOnce(button: Component, answer: keyof Replies, send: () => void): void {
    ask(this, { answer, button, send });
  }

  /**
   * The player is asked first only if favour would be lost: a beast at 30 that is not yet tamed
   * raises the question, while beasts at 0 or already tamed don't. The reset itself is the same
   * either way.
   */
  private onReset(): void {
    const { land } = this;
    if (!land) return;
    const reset = () =>
      this.askOnce(this.beastsGrp.resetBtn, ID.SC_CARBON_HOLY_DATA, () => carbonCtrl().resetHolyEntries());
    const isUnderWay = land.units.some(({ isTamed, progress }) => progress > 0 && !isTamed);
    if (isUnderWay) GameGlobal.viewer.open('ALERT_UI', getText('CARBON_HOLY_CHANGE'), reset);
    else reset();
  }

  /**
   * A reached box is claimed by its id. One still ahead only has its rewards shown, and with no
   * box left nothing happens.
   */
  private onBox(): void {
    const box = this.land?.nextBox();
    const { viewer } = GameGlobal;
    if (box?.isReached)
      this.askOnce(this.boxBtn, ID.SC_CARBON_HOLY_DATA, () => carbonCtrl().selectHolyBox(box.id));
    else if (box) {
      // If the table has no row for this level, the window opens with an empty list instead of
      // failing.
      const { rewards } = ConfigUtil.getRow('WEST_LAYER_FIG', box.id) ?? { rewards: [] };
      const text = getText('CARBON_HOLY_REWARD', box.id);
      viewer.open('CARBON_HOLY_REWARD_UI', rewards, getText('CARBON_HOLY_LEVEL_REWARD'), text);
    }
  }

  /**
   * While the goal is claimable, a tap sends the claim and stops there. Otherwise it shows the
   * rewards and how many beasts have to be tamed for them.
   */
  private onState(): void {
    const { land } = this;
    if (!land) return;
    if (land.state === CLAIMABLE) {
      this.askOnce(this.stateBtn, ID.SC_CARBON_HOLY_DATA_UPDATE, () => carbonCtrl().sendHolyStateAction());
      return;
    }
    const rewards = ConfigUtil.getParam(PARAMETER.TAMING_REWARD);
    const text = `驯服${ConfigUtil.getParam(PARAMETER.BEASTS_TO_TAME, 0)}只神兽可领取`;
    const { viewer } = GameGlobal;
    viewer.open('CARBON_HOLY_REWARD_UI', rewards, getText('CARBON_HOLY_TRAIN'), text);
  }

  /**
   * Needs a boss. With no fights left, both buttons lead to buying; otherwise a sweep asks the
   * server for the gains directly, and a challenge begins a battle that names this view as the way
   * back.
   */
  private onFight(sweeps: boolean): void {
    const { land } = this;
    if (!land?.boss) return;
    // Passing a text code also makes `buyHolyAttempts` set `leads` to false, unlike the plus
    // button, which passes none.
    if (land.bossTimesLeft <= 0) buyHolyAttempts(2, NONE_LEFT);
    else if (sweeps)
      this.askOnce(this.poachersGrp.sweepBtn, ID.SC_BAG_SHOW_GETTED_ITEMS, () =>
        carbonCtrl().sweepDungeon(ShenShou_3, 0, 0, 1),
      );
    else battleCtrl().challenge(ShenShou_3, land.bossId, { back: ['CARBON_WIN', 'HOLY_VIEW'] });
  }
}
