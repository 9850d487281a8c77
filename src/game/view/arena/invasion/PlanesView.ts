/** The player's own plane: how far it is, what it gives to all heroes, and what raises it. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arenaCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { comesWithAnswer } from '#core/viewer/reading';
import { ArenaConst } from '#data/const/ArenaConst';
import { ArtConst } from '#data/const/ArtConst';
import { ON_DARK } from '#data/const/colours';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { FrameClip, type ProgressBar } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { Reply } from '#game/model/Reply';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { SmallItemRenderer } from '#game/view/common/cells/SmallItemRenderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { HeroAttrItemRenderer } from '#game/view/hero/info/HeroAttrItemRenderer';
import { planeLevelGains, planeStageGains } from '#rules/gains/planeGains';
import { toldAttrs } from '#rules/growth/wornAttrs';

/**
 * Draws the player's plane on two tabs, one for upgrading it in either of two ways, the other for
 * its stars and their rewards. Opening the window asks for the figures. They reach refresh with
 * the PLANES_INFO_UPDATE news, and it keeps them in info and redraws both tabs at once, whichever
 * is visible. On the way showPrices stores the two current costs, which the barriers of the
 * upgrade buttons read later. Until the first answer info is null and a tap for the day reward
 * does nothing.
 */
type PlanesInfo = Reply<'SC_PLANES_INFO'>;

const RULES = 239;
const TABS = ['培养', '星阶'];
const FLOAT_TIME = 500;
/** Of stars that are still to come. */
const DIM = 0.25;
const LIMIT_REACHED = '今日培养次数已用完';
const VALUE = { textColor: ON_DARK.value };
/**
 * Attributes with an id above that of HP are left out of both lists.
 */
const shown = (pairs: readonly AttrPair[]) => toldAttrs(pairs).filter(([attr]) => attr <= HeroConst.ATTR.HP);

/** The last one goes on. */
const at = (list: readonly ItemCount[], index: number): ItemCount | undefined =>
  list[Math.min(index, list.length - 1)];

/**
 * A star without a row gives an empty list, so asking for the one after the last is harmless.
 */
const rewardsOf = (stage: number) => ConfigUtil.getRow('CORE_STARUP_FIG', stage)?.rewards ?? [];
const settings = () => ConfigUtil.getRow('CROSS_INVADE_FIG', 1);

const { GEM_TYPE, ITEM_TYPE } = ArenaConst.PLANES_ACT;

export interface PlanesView extends Skin<'PlanesSkin'> {}
export class PlanesView extends BaseView {
  private info: PlanesInfo | null = null;
  /**
   * Both costs are undefined until showPrices has run, and also when their price list is empty.
   */
  private gemCost: ItemCount | undefined;
  private itemCost: ItemCount | undefined;
  private clip: FrameClip | null = null;

  constructor() {
    super();
    this.skinName = 'PlanesSkin';
    const { growGrp, stageGrp } = this;
    this.tabBar.items = TABS.map(name => ({ name }));
    growGrp.gemList.itemRenderer = growGrp.itemList.itemRenderer = CostItem2Renderer;
    growGrp.rewardList.itemRenderer = ItemIconRenderer;
    growGrp.attrList.itemRenderer = stageGrp.attrList.itemRenderer = HeroAttrItemRenderer;
    for (const part of [stageGrp.nowGrp, stageGrp.nextGrp]) part.rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(growGrp.gemBtn, () => this.upgrade(GEM_TYPE));
    // The cost is read from the field inside the callback, not when the button is set up, so each
    // check sees the price of the latest refresh.
    keepBarrier(growGrp.gemBtn, () => this.barrierToUpgrade(this.gemCost));
    UIUtil.onTap(growGrp.itemBtn, () => this.upgrade(ITEM_TYPE));
    keepBarrier(growGrp.itemBtn, () => this.barrierToUpgrade(this.itemCost));
    UIUtil.onTap(this.dayBtn, this.openDayReward, this);
    UIUtil.onTap(this.ruleBtn, () => Util.showRuleText(RULES));
    UIUtil.onChange(this.tabBar, this.applyTab, this);
    comesWithAnswer(growGrp, stageGrp);
    listen(this, { [MessageConst.PLANES_INFO_UPDATE]: this.refresh });
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    // Called by hand so that the groups fit the first tab even if setting the index from code
    // reports no change.
    this.applyTab();
    arenaCtrl().requestPlanesInfo();
    // The request above goes out on each opening, but the clip and the movement of the ring are
    // set up just when no clip is held.
    if (this.clip) return;
    const clip = this.planeGrp.clipGrp.addChild(new FrameClip());
    this.clip = clip;
    Util.loadMovieClip(this, clip, ArtConst.CORE_CLIP, () => clip.play(ArtConst.ACTION.PLAY, -1));
    UIUtil.spinAndFloat(this.ringImg, null, FLOAT_TIME, this.planeGrp);
  }

  override onExit(): void {
    // The field takes what removeMovieClip returns. A null there makes the next onOpen build a new
    // clip.
    this.clip = Util.removeMovieClip(this.clip);
  }

  private applyTab(): void {
    this.growGrp.visible = this.tabBar.selectedIndex === 0;
    this.stageGrp.visible = this.tabBar.selectedIndex === 1;
  }

  refresh(info: PlanesInfo): void {
    this.info = info;
    const { dayRewardState, energy, exp, level, stage, stageProgress } = info;
    const { growGrp, stageGrp, starGrp } = this;
    const stars = [starGrp.star1, starGrp.star2, starGrp.star3, starGrp.star4, starGrp.star5];
    // With stage 3 the stars at index 0 to 2 are fully opaque and the last two are dim. Stage 0
    // dims all five.
    for (const [i, star] of stars.entries()) star.alpha = i < stage ? 1 : DIM;
    this.levelLbl.elements = [{ text: '位面 ' }, { text: `等级${level}`, style: { ...VALUE, size: 22 } }];
    this.showBar(growGrp.expBar, exp, ConfigUtil.getField('CORE_LVUP_FIG', level, 'exp', 1));
    // Without a settings row the bar still gets a maximum of 1 rather than none.
    this.showBar(growGrp.energyBar, energy, settings()?.energyCap ?? 1);
    growGrp.attrList.items = shown(planeLevelGains(ConfigUtil.getRow, level));
    stageGrp.attrList.items = shown(planeStageGains(ConfigUtil.getRow, stage));
    // Zero stands for a star that has no next one: the label is emptied and the group of the next
    // star hidden. With 10 needed and a progress of 4, the label tells of 6 more.
    const needed = ConfigUtil.getRow('CORE_STARUP_FIG', stage)?.upgrades ?? 0;
    stageGrp.needLbl.elements = needed
      ? [
          { text: '再培养 ' },
          { text: String(needed - stageProgress), style: VALUE },
          { text: ' 次，可升至下一星' },
        ]
      : [];
    stageGrp.nowGrp.rewardList.items = rewardsOf(stage);
    stageGrp.nextGrp.rewardList.items = rewardsOf(stage + 1);
    setShown(stageGrp.nextGrp, needed);
    this.showPrices(info);
    UIUtil.setRedDot(this.dayBtn, dayRewardState === 0, 15, 25);
  }

  private showBar(bar: ProgressBar, value: number, most: number): void {
    bar.max = most;
    bar.value = value;
  }

  /**
   * The number of upgrades done today is also the index of the next price, as the lists count from
   * 0. With three prices, 0 done picks the first, and 2 or more pick the third.
   */
  private showPrices({ upgradesToday: done }: PlanesInfo): void {
    const row = settings();
    // Without settings the costs and lists stay as they were.
    if (!row) return;
    const { growGrp } = this;
    const list = (cost: ItemCount | undefined) => (cost ? [cost] : []);
    this.gemCost = at(row.gemCosts, done);
    this.itemCost = at(row.itemCosts, done);
    growGrp.gemList.items = list(this.gemCost);
    growGrp.itemList.items = list(this.itemCost);
    growGrp.rewardList.items = list(at(row.upgradeRewards, done));
    const left = `${row.upgrades - done}/${row.upgrades}`;
    growGrp.leftLbl.elements = [{ text: '今日可培养 ' }, { text: left, style: VALUE }];
  }

  /**
   * The cost is checked first, so a player who can't pay and has no upgrades left is told about
   * the cost. Before the first answer the upgrades of today count as 0. Without a settings row the
   * limit is 0 too, and the button stays barred.
   */
  private barrierToUpgrade(cost: ItemCount | undefined): Barrier | undefined {
    const isLeft = (this.info?.upgradesToday ?? 0) < (settings()?.upgradeLimit ?? 0);
    return barrierToSpend(cost) ?? unless(isLeft, LIMIT_REACHED);
  }

  /**
   * Sends the chosen way and names SC_PLANES_INFO as the answer that belongs to it, the same reply
   * that refresh draws from. Nothing is counted up here; the new level and prices come from the
   * server.
   */
  private upgrade(way: typeof GEM_TYPE | typeof ITEM_TYPE): void {
    const { gemBtn, itemBtn } = this.growGrp;
    ask(this, {
      // The next upgrade may have another price.
      button: way === GEM_TYPE ? gemBtn : itemBtn,
      send: () => arenaCtrl().requestPlanesUpgrade(way),
      answer: ServerConst.MESSAGE_ID.SC_PLANES_INFO,
    });
  }

  private openDayReward(): void {
    if (!this.info) return;
    const { dayRewardState, stage } = this.info;
    // Passes the rewards of the present star, not of the next, together with the state that also
    // decides the red dot.
    GameGlobal.viewer.show('PLANES_DAY_REWARD_VIEW', rewardsOf(stage), dayRewardState);
  }
}
