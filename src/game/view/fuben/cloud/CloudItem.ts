/** A layer of the cloud dungeon in the list. */

import { carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { ItemRenderer } from '#engine';
import { type Barrier, isFree, unless } from '#game/model/common/Barrier';
import { SmallItemRenderer } from '#game/view/common/cells/SmallItemRenderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { levelTitle } from '#game/view/per/levelTitle';
import { SWEEP_COST } from '#rules/cloudGrid';
import { barrierToSweep } from '../barrierToSweep.ts';
import { guardRewards } from './guardRewards.ts';
import { hasStamina } from './stamina.ts';

const { SC_BAG_SHOW_GETTED_ITEMS } = ServerConst.MESSAGE_ID;

export interface CloudItem extends Skin<'CloudItemSkin'>, ItemRenderer<number> {}
/**
 * Its data is the number of a layer, and what may be done there follows from comparing that number
 * with cloudTopLayer and cloudLayer. onData fills everything in; the figure alone is released on
 * exit and played again on enter.
 */
export class CloudItem extends ItemRenderer<number> {
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'CloudItemSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.figureGrp.addChild(this.figure);
    // The ground shows no barrier of its own, so it is checked here, and a tap on a blocked layer
    // does nothing.
    UIUtil.onTap(this.groundImg, () => isFree(this.barrier) && this.enterLayer());
    UIUtil.onTap(this.enterBtn, this.enterLayer, this);
    UIUtil.onTap(this.sweepBtn, this.sweepLayer, this);
    UIUtil.onTap(this.rewardBtn, this.showRewards, this);
  }

  /**
   * Coming back with the same data needs the figure again, since onExit released it. Before any
   * data has been given there is nothing to play.
   */
  protected override onEnter(): void {
    if (this.data) this.showFigure();
  }

  protected override onExit(): void {
    this.figure.release();
  }

  protected override onData(): void {
    const row = ConfigUtil.getRow('NORTHING_DUP_FIG', this.data);
    // For a layer without a row the renderer keeps whatever it showed before.
    if (!row) return;
    const { cloudTopLayer: top } = carbon();
    this.groundImg.source = `cloud_layer_${row.pic}_png`;
    this.nameLbl.text = `第${this.data}层 ${row.mapName}`;
    this.levelLbl.text = `推荐等级：${levelTitle(row.recommend)}`;
    this.captionLbl.text = row.rewardTextB;
    this.rewardList.items = guardRewards(this.data);
    this.hereImg.visible = this.data === top;
    const badge = this.badge;
    this.hereGrp.hereLbl.text = badge;
    setShown(this.hereGrp, badge);
    // With top at 5, layer 4 can be entered and swept, layer 5 only entered, and layer 6 shows the
    // lock.
    setShown(this.enterBtn, this.data <= top);
    // Handed over as a function, so that each call works the barrier out from the current state of
    // carbon().
    showBarrier(this.enterBtn, () => this.barrier);
    setShown(this.sweepBtn, this.data < top);
    showBarrier(this.sweepBtn, () => barrierToSweep('clouds'));
    setShown(this.lockGrp, this.data > top);
    this.showFigure();
  }

  /** Where the player is or may go on; once the last layer is won, it says so. */
  private get badge(): string {
    // The checks run by rank: a layer that is both the current and the top one reads as being
    // explored. The last layer is the one with no row after it; if that is 10, it counts as won
    // once cloudTopLayer is 11.
    const { cloudLayer, cloudTopLayer } = carbon();
    if (this.data === cloudLayer) return '探索中';
    if (this.data === cloudTopLayer) return getText('CAN_BE_EXPLORED');
    const isLast = !ConfigUtil.getRow('NORTHING_DUP_FIG', this.data + 1);
    return isLast && this.data < cloudTopLayer ? getText('AT_THE_TOP') : '';
  }

  private showFigure(): void {
    this.figure.playFigure(ConfigUtil.getField('NORTHING_DUP_FIG', this.data, 'model', 0));
  }

  /**
   * Gives the first reason that applies, or undefined when the way is free. A cloudLayer of 0
   * means the player is in no layer; with 3, layer 3 can be entered again but layer 2 is refused
   * until 3 is left.
   */
  private get barrier(): Barrier | undefined {
    const { cloudLayer, cloudTopLayer } = carbon();
    return (
      unless(this.data <= cloudTopLayer, getText('CARBON_CLOUND_LIMIT')) ??
      unless(!cloudLayer || cloudLayer === this.data, getText('CARBON_CLOUND_DOING'))
    );
  }

  /**
   * The window opens before the request goes out. CloudPanel starts idle while cloudLayer is 0 and
   * turns to the grid when the change of layer is announced.
   */
  private enterLayer(): void {
    GameGlobal.viewer.open('FUBEN_WIN', SystemConst.FEATURE_ID.NORTHERN_EXPEDITION);
    carbonCtrl().enterCloudLayer(this.data);
  }

  private sweepLayer(): void {
    // When stamina falls short of SWEEP_COST, hasStamina has already offered more, so nothing else
    // needs to be said here.
    if (!hasStamina(SWEEP_COST)) return;
    ask(this, {
      button: this.sweepBtn,
      // The layer is read when the request is sent, not when the button is set up.
      send: () => carbonCtrl().sweepCloudLayer(this.data),
      answer: SC_BAG_SHOW_GETTED_ITEMS,
    });
  }

  private showRewards(): void {
    GameGlobal.viewer.open('CLOUD_REWARD_SHOW', this.data);
  }
}
