/** A monster in the clouds that stands in the player's way. */
import { BaseView } from '#core/base/BaseView';
import { carbon, carbonCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import type { CloudFoe } from '#game/model/fuben/GridUnit';
import { SmallItemRenderer } from '#game/view/common/cells/SmallItemRenderer';
import { beginsFight } from '#game/view/common/parts/beginsFight';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { CENTRE, isSame } from '#rules/cloudGrid';
import { showHealth } from './showHealth.ts';
import { hasStamina } from './stamina.ts';

/** The last fight here was lost. */
const TAKES_STAMINA = 2;

export interface CloudBossUI extends Skin<'CloudBossSkin'> {}
/**
 * Holds the cell it was opened with and fights on that one. It closes once the fight has been sent
 * off and otherwise stays open, so the player can buy stamina and try again.
 */
export class CloudBossUI extends BaseView {
  private readonly figure = new HeroAnim();
  private cell: CloudFoe | null = null;

  constructor() {
    super();
    this.skinName = 'CloudBossSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.figureGrp.addChild(this.figure);
    UIUtil.onTap(this.fightBtn, this.onFight, this);
    beginsFight(this.fightBtn);
  }

  override onExit(): void {
    this.figure.release();
  }

  override onOpen(cell: CloudFoe): void {
    this.cell = cell;
    showHealth(this.healthGrp, cell.health, 4);
    this.nameLbl.elements = [{ text: cell.name, style: UIUtil.qualityStyle(cell.quality) }];
    this.rewardList.items = cell.dropRewards;
    this.figure.playFigure(cell.figureId);
  }

  private onFight(): void {
    const { cell } = this;
    // Stays null until onOpen has run.
    if (!cell) return;
    const { cloudPlace, cloudPosition } = carbon();
    // Only the centre can count as afar, as long as carbon() still places the player on another
    // cell.
    const isAfar = isSame(cell, CENTRE) && !isSame(cloudPlace, CENTRE);
    // An afar centre costs stamina, and so does a cell whose fightState is 2; a missing
    // cloudPosition counts as free.
    const isFree = !isAfar && cloudPosition?.fightState !== TAKES_STAMINA;
    // The order matters: hasStamina() offers a purchase when there is none, so a free fight must
    // not reach it.
    if ((isFree || hasStamina()) && carbonCtrl().fightCloudCell(cell.x, cell.y)) this.close();
  }
}
