/** The coming of the devils: the player chooses a stage, withstands its waves, or gets what the best run has brought. */

import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl, battles, carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { ON_LIGHT } from '#data/const/colours';
import { JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import type { ItemCount } from '#data/tables/Tables';
import { tween } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { InvasionLevel, InvasionRun } from '#game/model/fuben/InvasionState';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { CostItem2Renderer } from '../../common/cells/CostItem2Renderer.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { keepBarrier, showBarrier } from '../../common/parts/showBarrier.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { CarbonInvasionTabItemRender } from './CarbonInvasionTabItemRender.ts';
import { InvasionItem } from './InvasionItem.ts';
import { roundText, timeText } from './invasionTexts.ts';

/**
 * Shows the stages as tabs and, for the chosen one, its ranking, the player's best run, the
 * rewards and the ways to fight. `selectedLevelId` is the centre of it: `selectLevel` sets it, and
 * the getters look up the stage and the best run by it. News of the stages comes to `refreshTabs`,
 * which may move the choice onward before it calls `selectLevel`. `stayOnLevel` holds back that
 * move once, and is set by a challenge or a quick clear before their results arrive.
 */
const { MoShenJianLin } = BattleConst.BATTLE_TYPE;
const RULES = 91;
const FIGURE_SCALE = 1.5;
/** So many tabs fit on the screen. */
const TABS_IN_SIGHT = 6;
const SCROLL_TIME = 50;
const { READY, TAKEN } = CarbonConst.FIRST_REWARD;
const GREEN = 0x00ffa2;
/** Of the best run, in the question before a quick clear. */
const BEST = ON_LIGHT.enough;

const FULL = '剩余次数已满，无需购买';

/**
 * Missing data counts as no attempts left, so a fight is barred until the counts are there.
 */
const barrierToFight = () =>
  unless((carbon().invasionTimes?.timesLeft ?? 0) > 0, getText('NO_ATTEMPTS_TODAY'));

/**
 * How many attempts can still be added before the allowance is full: with an allowance of 5 and 3
 * left, it is 2.
 */
const roomFor = (timesLeft: number) => ConfigUtil.getParam(PARAMETER.INVASION_ATTEMPTS, 0) - timesLeft;

function barrierToBuy(): Barrier | undefined {
  const { timesBought = 0, timesLeft = 0 } = carbon().invasionTimes ?? {};
  // The prices stand in the order of buying, so after two purchases the entry at index 2 is the
  // next one. Past the end of the list there is no price, which means that no more can be bought.
  const price = ConfigUtil.getParam(PARAMETER.INVASION_ATTEMPT_PRICES)[timesBought];
  // The first barrier found is the one given. The price has to be checked before `barrierToSpend`,
  // which needs a real amount.
  return (
    unless(roomFor(timesLeft) > 0, FULL) ??
    unless(price !== undefined, getText('NO_PURCHASES_TODAY')) ??
    barrierToSpend([JADE, price])
  );
}

export interface InvasionPanel extends Skin<'InvasionPanelSkin'> {}
export class InvasionPanel extends DungeonView {
  private readonly figure = new HeroAnim();
  /**
   * 0 stands for no stage, and `level` is then undefined unless a stage has that id.
   */
  private selectedLevelId = 0;
  /** The next news of the stages leave the chosen one. */
  private stayOnLevel = false;

  constructor() {
    super('InvasionPanelSkin', RULES);
    const { firstGrp, roundGrp, sweepGrp, tabScroller } = this;
    tabScroller.tabList.itemRenderer = CarbonInvasionTabItemRender;
    tabScroller.tabList.on('itemTap', ({ data }) => this.selectLevel((data.item as InvasionLevel).id));
    this.rankList.itemRenderer = InvasionItem;
    sweepGrp.costList.itemRenderer = CostItem2Renderer;
    firstGrp.rewardList.itemRenderer = SmallItemRenderer;
    roundGrp.rewardList.itemRenderer = SmallItemRenderer;
    setShown(roundGrp.takenGrp, false);
    this.figureGrp.addChild(this.figure);
    // The negative scale mirrors the figure sideways; its size is the same in both directions.
    this.figure.scaleX = -FIGURE_SCALE;
    this.figure.scaleY = FIGURE_SCALE;
    UIUtil.onTap(firstGrp.moreBtn, this.openFirstReward, this);
    UIUtil.onTap(roundGrp.moreBtn, this.openRoundRewards, this);
    UIUtil.onTap(sweepGrp.sweepBtn, this.onSweep, this);
    UIUtil.onTap(this.challengeBtn, this.onChallenge, this);
    UIUtil.onTap(this.timesGrp.addBtn, this.onBuyTimes, this);
    keepBarrier(this.timesGrp.addBtn, () => barrierToBuy());
    keepFresh(this, this.refreshOwnBest, this.refreshRank);
    listen(this, { [MessageConst.INVASION_INFOS_CHANGE]: this.refreshTabs });
  }

  override onOpen(): void {
    // Opens on the last stage in the list that is not closed.
    this.selectedLevelId =
      carbon()
        .getInvasionLevels()
        .findLast(({ isClose }) => !isClose)?.id ?? 0;
    this.refreshTabs();
  }

  override onExit(): void {
    this.figure.release();
  }

  private get level(): InvasionLevel | undefined {
    return carbon()
      .getInvasionLevels()
      .find(({ id }) => id === this.selectedLevelId);
  }

  /**
   * Only the first of the player's runs is used, for the label, for the cost of a quick clear and
   * for its question.
   */
  private get ownBest(): InvasionRun | undefined {
    return carbon().getOwnInvasionRecord(this.selectedLevelId)?.runs[0];
  }

  // ---- what is to be seen

  /** Goes on to the furthest open stage behind the chosen one, unless it is to stay. */
  private refreshTabs(): void {
    const levels = carbon().getInvasionLevels();
    const { tabList } = this.tabScroller;
    const chosen = levels.findIndex(({ id }) => id === this.selectedLevelId);
    // Searches from the chosen stage onward, itself included. With index 2 chosen and the stages
    // open up to index 4, the choice moves to 4; if nothing from there on is open, `Math.max`
    // keeps the chosen one.
    const furthest = levels.findLastIndex(({ isClose }, i) => i >= chosen && !isClose);
    const index = this.stayOnLevel ? chosen : Math.max(chosen, furthest);
    tabList.items = levels;
    // Index 5 is the sixth tab and still in sight; from index 6 the list scrolls to its end.
    // `Math.max` keeps the target from going below 0 when the tabs are narrower than the list.
    if (!this.stayOnLevel && index >= TABS_IN_SIGHT) {
      tween(tabList).to({ scrollX: Math.max(0, tabList.contentWidth - tabList.width) }, SCROLL_TIME);
    }
    // Used up by this one refresh, so later news can move the choice again.
    this.stayOnLevel = false;
    this.selectLevel(levels[index]?.id ?? 0);
  }

  private selectLevel(id: number): void {
    // Has to come first, since the getters and the refreshes below all go by this id.
    this.selectedLevelId = id;
    const { level } = this;
    this.refreshOwnBest();
    this.refreshRank();
    this.refreshTabMarks();
    // Without a stage the name, the figure and the rewards have no source, but the ranking, the
    // marks and the buttons above are already up to date.
    if (!level) return;
    this.nameLbl.text = level.name;
    this.textLbl.text = level.text;
    this.figure.playFigure(level.model);
    this.refreshRewards(level);
  }

  private refreshTabMarks(): void {
    const { tabList } = this.tabScroller;
    // Goes through all the stages, so the old mark is taken away along with setting the new one. A
    // place without a cell is skipped.
    for (const [i, { id }] of carbon().getInvasionLevels().entries())
      (tabList.cellAt(i) as CarbonInvasionTabItemRender | null)?.setSelected(id === this.selectedLevelId);
  }

  private refreshButtons(): void {
    const { level } = this;
    const isOpen = level !== undefined && !level.isClose;
    const { timesLeft = 0 } = carbon().invasionTimes ?? {};
    setShown(this.challengeBtn, isOpen);
    UIUtil.setRedDot(this.challengeBtn, timesLeft > 0);
    showBarrier(this.challengeBtn, () => battles().barrierToBegin() ?? barrierToFight());
    showBarrier(
      this.sweepGrp.sweepBtn,
      () => battles().barrierToBegin() ?? barrierToFight() ?? barrierToSpend(...this.sweepCost().slice(0, 1)),
    );
    setShown(this.timesGrp, isOpen);
    // A quick clear is offered only for an open stage marked `isQuick`; a closed or missing stage
    // shows the lock instead.
    setShown(this.sweepGrp, isOpen && level.isQuick);
    setShown(this.lockGrp, !isOpen);
    this.timesGrp.leftLbl.text = `${timesLeft}/${ConfigUtil.getParam(PARAMETER.INVASION_ATTEMPTS, 0)}`;
    this.sweepGrp.costList.items = this.sweepCost().slice(0, 1);
  }

  private refreshRank(): void {
    const runs = carbon().getInvasionRecord(this.selectedLevelId)?.runs ?? [];
    this.rankList.items = runs;
    setShown(this.emptyLbl, runs.length === 0);
  }

  private refreshOwnBest(): void {
    const best = this.ownBest;
    this.ownLbl.elements = [
      { text: '我的最佳：' },
      { text: best ? `第${best.rank}名` : '暂无战绩', style: { textColor: GREEN } },
    ];
    setShown(this.ownRoundLbl, best);
    setShown(this.ownTimeLbl, best);
    this.ownRoundLbl.text = best ? `击退${roundText(best.round)}` : '';
    this.ownTimeLbl.text = best ? `用时 ${timeText(best.time)}` : '';
    // The cost of a quick clear depends on the best run, so the buttons have to be redrawn with
    // it.
    this.refreshButtons();
  }

  private refreshRewards({ degree, firstRewards, firstRewardState }: InvasionLevel): void {
    this.firstGrp.rewardList.items = firstRewards;
    setShown(this.firstGrp.takenGrp, firstRewardState === TAKEN);
    UIUtil.setRedDot(this.firstGrp.moreBtn, firstRewardState === READY);
    // Shows the last entry of the round rewards of this degree, or nothing if there is none; the
    // button beside it opens them by degree.
    this.roundGrp.rewardList.items = ConfigUtil.roundRewards(degree).at(-1)?.rewards ?? [];
  }

  private openFirstReward(): void {
    if (this.level) GameGlobal.viewer.open('CARBON_INVASION_FIRST_UI', this.level);
  }

  private openRoundRewards(): void {
    if (this.level) GameGlobal.viewer.open('CARBON_INVASION_REWARD_UI', this.level.degree);
  }

  // ---- what the player can do

  private sweepCost(): readonly ItemCount[] {
    // The best run's round picks the reward row. With a best of 12 and rewards [[10, 501], [12,
    // 502]], the cost is that of row 502. Without a run or a match the id is 0, and the cost is
    // empty if no row answers to it.
    const round = this.ownBest?.round;
    const [, reward = 0] = this.level?.rewards.find(([of]) => of === round) ?? [];
    return ConfigUtil.getField('BARBARIAN_REWARD_FIG', reward, 'cost', []);
  }

  private onChallenge(): void {
    const { level } = this;
    if (!level) return;
    const next = carbon()
      .getInvasionLevels()
      .find(({ degree }) => degree === level.degree + 1);
    // If the next stage is already open, a victory has nothing new to lead to, and the choice
    // stays. If it is still closed, the flag stays false, so the refresh after a victory can move
    // on to the stage just opened.
    this.stayOnLevel = next !== undefined && !next.isClose;
    battleCtrl().challenge(MoShenJianLin, level.id, { back: ['CARBON_WIN', 'INVASION_PANEL'] });
  }

  private onSweep(): void {
    const { level, ownBest } = this;
    // The question below quotes the best run, so there is nothing to ask without one.
    if (!level || !ownBest) return;
    const question = [
      { text: `快速通关${level.name}，获得最佳战绩的奖励？\n` },
      { text: '最佳战绩：' },
      {
        text: `${roundText(ownBest.round)}，用时${Util.formatSpan(ownBest.time)}`,
        style: { textColor: BEST, bold: true },
      },
    ];
    GameGlobal.viewer.open('ALERT_UI', question, () => {
      // Set only in the callback, so that merely opening the question doesn't hold the choice in
      // place.
      this.stayOnLevel = true;
      carbonCtrl().sweepInvasion(level.id);
    });
  }

  private onBuyTimes(): void {
    const { invasionTimes } = carbon();
    if (!invasionTimes) return;
    const { timesBought, timesLeft } = invasionTimes;
    // Takes the prices still ahead, one for each attempt that there is room for. With 1 bought and
    // room for 2, these are the entries at index 1 and 2; a shorter price list gives fewer, and
    // the text counts what is really there.
    const costs = ConfigUtil.getParam(PARAMETER.INVASION_ATTEMPT_PRICES)
      .slice(timesBought, timesBought + roomFor(timesLeft))
      .map((price): ItemCount => [JADE, price]);
    const text = `还可购买${costs.length}次`;
    GameGlobal.viewer.open('COMMON_BUY_2_UI', text, costs, count => carbonCtrl().buyInvasionTimes(count));
  }
}
