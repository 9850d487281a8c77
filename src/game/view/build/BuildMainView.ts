/** The player at home: the main building's level and the work on it, and the spring where spirit is gathered. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { house, jumpCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { stopCountdown } from '#core/utils/ui/countDown';
import { BuildConst } from '#data/const/BuildConst';
import { type DisplayNode, stopTweens } from '#engine';
import { HeroAnim } from '../hero/HeroAnim.ts';
import { BuildItem, gradePicture, hammer } from './BuildItem.ts';
import { buildingWaits, upgradeWaits } from './baseNotices.ts';
import { openSpeedUp } from './upgradePath.ts';
import { countWork } from './workshop/countWork.ts';

const { MAIN, TECHNOLOGY } = BuildConst.BUILD_KIND;

export interface BuildMainView extends Skin<'BuildMainSkin'> {}
export class BuildMainView extends BaseView {
  private readonly heroFigure = new HeroAnim();
  private readonly spiritItem: BuildItem;

  constructor() {
    super();
    this.skinName = 'BuildMainSkin';
    this.figureHolder.addChild(this.heroFigure);
    this.spiritItem = new BuildItem(this.spiritGroup, TECHNOLOGY);
    UIUtil.onTap(this.upgradeButton, () => GameGlobal.viewer.open('BUILD_MAIN_ALERT_UI'));
    UIUtil.onTap(this.timerGroup.speedButton, () => openSpeedUp(MAIN));
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.heroFigure.playFigure(player().mainHeroFigureId(), null, true);
    this.nameLabel.text = player().roleName;
    this.refresh();
  }

  override onExit(): void {
    this.heroFigure.release();
    this.spiritItem.destroy();
    stopTweens(this.timerGroup.busyIcon);
    GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, 'MAIN_BOTTOM_UI');
  }

  /** The map calls for the spring here, too. */
  override findHandPart(): DisplayNode | null | undefined {
    if (upgradeWaits(MAIN)) return this.upgradeButton;
    if (buildingWaits(TECHNOLOGY)) return this.spiritGroup;
    return jumpCtrl().seeksStrength ? null : undefined;
  }

  private refresh(): void {
    this.refreshMain();
    this.spiritItem.setBuildData(house().gathering);
    this.refreshRedDots();
  }

  private refreshMain(): void {
    const main = house().findBuildingByType(MAIN);
    const row = main && ConfigUtil.getRow('DONGFU_RENMAI_FIG', main.level);
    const { busyIcon, timeLabel, progressBar } = this.timerGroup;
    this.titleLabel.text = row?.name ?? '';
    UIUtil.showQuality(this.titleLabel, row?.quality);
    this.gradeImage.source = row ? gradePicture(row.quality) : '';
    this.descLabel.text = row?.unlockText ?? '';
    this.timerGroup.visible = main?.isUpgrading === true;
    stopCountdown(timeLabel);
    if (!main?.isUpgrading) return;
    hammer(busyIcon);
    progressBar.max = house().upgradeDuration(MAIN);
    countWork(timeLabel, main, {
      tick: left => {
        progressBar.value = progressBar.max - left;
      },
      done: () => this.refreshMain(),
    });
  }

  private refreshRedDots(): void {
    UIUtil.setRedDot(this.upgradeButton, upgradeWaits(MAIN));
    this.spiritItem.setRedDot(buildingWaits(TECHNOLOGY));
  }
}
