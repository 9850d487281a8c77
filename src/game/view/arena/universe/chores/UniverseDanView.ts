/** The pill of the day: one comes by itself when its time is up, more are paid for. */

import { BaseView } from '#core/base/BaseView';
import { arena, arenaCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { countDown } from '#core/utils/ui/countDown';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { ON_PAPER } from '#data/const/colours';
import { tween } from '#engine';
import { type Barrier, onlyTold, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { chanceGroups } from '#rules/prices/chanceGroups';

/**
 * Lets the player take the day's pill, or pay for another once it is taken. The model's danState
 * splits the view in two: isTaken chooses the label, the cost list, the barrier and the act that
 * is sent. While the pill is neither taken nor ready, a countdown stands in place of the button.
 * Nothing is stored in the view, so refresh can run at any time and draws from the model alone.
 */
const { BUY, TAKE } = ArenaConst.PILL_ACT;
const IS_TAKEN = 1;
const [RISE, RISE_TIME, PAUSE] = [20, 1500, 200];

export interface UniverseDanView extends Skin<'UniverseDanSkin'> {}
export class UniverseDanView extends BaseView {
  constructor() {
    super();
    this.skinName = 'UniverseDanSkin';
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.actionBtn, this.onClaim, this);
    keepBarrier(this.actionBtn, () => this.barrier);
    UIUtil.onTap(this.rateBtn, this.showRates, this);
    keepFresh(this, this.refresh);
  }

  override onEnter(): void {
    super.onEnter();
    // The resting place is read before the tween moves the picture. Each round rises 20 above it
    // and ends on it again, so the loop of 3400 ms restarts without a jump.
    const top = this.danImg.top ?? 0;
    tween(this.danImg, { loop: true })
      .to({ top: top - RISE }, RISE_TIME)
      .wait(PAUSE)
      .to({ top }, RISE_TIME)
      .wait(PAUSE);
    this.refresh();
  }

  /** Further ones are paid for. */
  private get isTaken(): boolean {
    // While there is no map info this is false, so the pill counts as not taken.
    return arena().mapInfo?.danState === IS_TAKEN;
  }

  private get settings() {
    return ConfigUtil.getRow('UNIVERSE_OPERATE_FIG', 1);
  }

  refresh(): void {
    const { mapInfo } = arena();
    const { isTaken, settings } = this;
    // Until both the map info and the settings row are there, the skin is left as it is.
    if (!mapInfo || !settings) return;
    const { danBuysLeft, danTime } = mapInfo;
    // Once the first pill is taken the button stays in view, since more can be bought without
    // waiting for the time.
    const isReady = isTaken || arena().hasDanReward();
    this.actionBtn.label = isTaken ? '再炼一炉' : '开炉取丹';
    setShown(this.actionBtn, isReady);
    setShown(this.costList, isTaken);
    this.costList.items = [settings.danCost];
    setShown(this.timeGrp, !isReady);
    if (!isReady) countDown(this.timeGrp.timeLbl, danTime);
    this.countLbl.elements = [
      { text: '今日还可加炼 ' },
      { text: `${danBuysLeft}/${settings.danBuyMax}`, style: { textColor: ON_PAPER.enough, bold: true } },
    ];
  }

  /**
   * Taking the first pill has no barrier here. For a bought one the remaining count is tested
   * first, and the cost only matters if some are left; missing map info counts as none left.
   */
  private get barrier(): Barrier | undefined {
    if (!this.isTaken) return undefined;
    const isLeft = Boolean(arena().mapInfo?.danBuysLeft);
    return (
      unless(isLeft, getText('ARENA_UNIVERSE_ERROR3')) ?? onlyTold(barrierToSpend(this.settings?.danCost))
    );
  }

  private onClaim(): void {
    // The act is chosen at the moment of the tap, so it follows the state the model holds then.
    arenaCtrl().requestDanReward(this.isTaken ? BUY : TAKE);
  }

  private showRates(): void {
    const chances = ConfigUtil.getField('DROP_FIG', this.settings?.danRewardId ?? 0, 'chances', []);
    const groups = chanceGroups(chances);
    // The rates are weights, not percentages, so they are divided by their sum. Rates of 1 and 2
    // give 33 and 66: rounding down means that the shown numbers may add up to less than 100.
    const total = groups.reduce((sum, { rate }) => sum + rate, 0);
    const odds = groups.map(({ rate, reward }) => ({
      rate: Math.floor((100 * rate) / total),
      reward: reward.map(([item]) => [item, 0] as const),
    }));
    GameGlobal.viewer.open('RATE_INFO_VIEW', 0, odds);
  }
}
