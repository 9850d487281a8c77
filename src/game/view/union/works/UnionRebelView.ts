/** The rebels whom the members fight together: how strong each still is, what it brings to beat it, and when it is back. */
import { BaseView } from '#core/base/BaseView';
import { battleCtrl, battles, union } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { BattleConst } from '#data/const/BattleConst';
import { ON_DARK } from '#data/const/colours';
import { type Barrier, warning, warnUnless } from '#game/model/common/Barrier';
import { type Rebel, UnionRebelData } from '#game/model/union/UnionRebelData';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { monsterOf, rebelRow, unionMJItemRenderer } from './unionMJItemRenderer.ts';

/**
 * Shows up to three rebels on tabs and, for the chosen one, its figure, rewards, health or
 * countdown, with a button to fight it. refresh sorts the rebels, fills the tabs and ends in
 * choose, which marks the tab, calls tick and sets figure and rewards; tick redraws what changes
 * with time. tabs, rebels and tabParts share one index, and chosen points into it, so their orders
 * must agree.
 */
const { Union_Mijing } = BattleConst.BATTLE_TYPE;
const SIZE = 1.6;
const TIME = { textColor: ON_DARK.value };
const AWAY = '叛军正在重整，请稍后再来';

export interface UnionRebelView extends Skin<'UnionRebelSkin'> {}
export class UnionRebelView extends BaseView {
  private readonly figure = new HeroAnim();
  /**
   * Filled by refresh as rebels turn up, then reused; it can be shorter than tabParts.
   */
  private tabs: unionMJItemRenderer[] = [];
  private rebels: readonly Rebel[] = [];
  /** The weakest stands last. */
  private chosen = 2;

  constructor() {
    super();
    this.skinName = 'UnionRebelSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
    this.figure.scaleX = this.figure.scaleY = SIZE;
    this.figureGrp.addChild(this.figure);
    // Bound once to the place, not to a rebel: a tap picks whoever stands there after the latest
    // sort.
    for (const [i, tab] of this.tabParts.entries()) UIUtil.onTap(tab, () => this.choose(i));
    UIUtil.onTap(this.challengeBtn, this.challenge, this);
    keepFresh(this, this.refresh);
  }

  private get tabParts() {
    const { tabGrp1, tabGrp2, tabGrp3 } = this.tabsGrp;
    return [tabGrp1, tabGrp2, tabGrp3];
  }

  /**
   * Undefined while there are no rebels, so the methods that use it check first.
   */
  private get rebel(): Rebel | undefined {
    return this.rebels[this.chosen];
  }

  override onOpen(): void {
    this.refresh();
  }

  override onExit(): void {
    this.figure.release();
  }

  private refresh(): void {
    const { rebelCountA, rebelCountB, rebels } = union().rebelData;
    this.leftLbl.text = `剩余挑战 ${union().rebelFightsLeft}/${union().rebelFightsADay}`;
    this.todayLbl.text = `今日已击败 ${rebelCountA}`;
    this.everLbl.text = `累计击败 ${rebelCountB}`;
    // The highest kind comes first: kinds 1, 3, 2 become 3, 2, 1. A rebel without a row counts as
    // 0 and goes last. The copy is needed because sort works in place and would reorder the
    // model's array.
    this.rebels = [...rebels].sort((a, b) => (rebelRow(b)?.kind ?? 0) - (rebelRow(a)?.kind ?? 0));
    for (const [i, part] of this.tabParts.entries()) {
      const rebel = this.rebels[i];
      setShown(part, rebel);
      if (!rebel) continue;
      // A renderer stays with its tab and is merely given another rebel; a new one shows its rebel
      // from its constructor.
      const tab = this.tabs[i];
      if (tab) tab.show(rebel);
      else this.tabs[i] = new unionMJItemRenderer(part, rebel);
    }
    // Keeps the player's choice through a refresh but within the list: a choice of 2 becomes 1
    // when two rebels are left, and 0 when there are none.
    this.choose(Math.min(this.chosen, Math.max(0, this.rebels.length - 1)));
  }

  private choose(index: number): void {
    this.chosen = index;
    for (const [i, tab] of this.tabs.entries()) tab.chosen = i === index;
    // Comes after chosen is set, which it reads, and spares the new choice from showing the old
    // one's health until the next tick.
    this.tick();
    const { rebel } = this;
    if (!rebel) return;
    this.figure.playFigure(monsterOf(rebel)?.model ?? 0);
    this.rewardList.items = ConfigUtil.getRewardList(rebelRow(rebel)?.rewardId ?? 0);
  }

  override tick(): void {
    for (const tab of this.tabs) tab.tick();
    for (const [i, part] of this.tabParts.entries()) {
      const one = this.rebels[i];
      UIUtil.setRedDot(part, one && union().canFightRebel(one));
    }
    const { rebel } = this;
    if (!rebel) return;
    const wait = UnionRebelData.waitOf(rebel);
    const isAway = wait > 0;
    // hpRate counts hundredths of a percent, so 5678 is 56.78. A rebel that is away counts as
    // having none.
    const health = isAway ? 0 : rebel.hpRate / 100;
    // Rounded down, but never to 0% while some health is left: an hpRate of 40 is 0.4, which
    // floors to 0 and is lifted to 1%.
    this.healthBar.labelFunction = () => (health <= 0 ? '0%' : `${Math.max(1, Math.floor(health))}%`);
    this.healthBar.value = health;
    this.awayGrp.visible = isAway;
    this.countdownLbl.elements = isAway
      ? [{ text: '归来倒计时 ' }, { text: Util.formatMinutes(wait), style: TIME }]
      : [];
    UIUtil.setGray(this.figure, isAway);
    showBarrier(this.challengeBtn, () => this.barrier);
    UIUtil.setRedDot(this.challengeBtn, union().canFightRebel(rebel));
  }

  private get barrier(): Barrier | undefined {
    const { rebel } = this;
    // The first reason found is the one told: something that bars any battle, then no fights left
    // today, then a rebel that is away. With no rebel the last test passes, and challenge does
    // nothing by itself.
    return (
      warning(battles().barrierToBegin()) ??
      warnUnless(union().rebelFightsLeft > 0, getText('NO_CHALLENGES_TODAY')) ??
      warnUnless(!rebel || UnionRebelData.waitOf(rebel) <= 0, AWAY)
    );
  }

  private challenge(): void {
    const { rebel } = this;
    if (rebel)
      battleCtrl().challenge(Union_Mijing, rebel.rebelId, { back: ['UNION_NEW_VIEW', 'UNION_REBEL_VIEW'] });
  }
}
