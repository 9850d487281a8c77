/** The player at home: the main building's level and the work on it, and the spring where spirit is gathered. */
import { BaseView } from '#core/base/BaseView';
import { BuildConst } from '#core/const/BuildConst';
import { MessageConst } from '#core/const/MessageConst';
import { house, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { stopCountdown } from '#core/utils/ui/countDown';
import { stopTweens } from '#engine';
import { HeroAnim } from '../hero/HeroAnim.ts';
import { BuildItem, gradeImage, hammer } from './BuildItem.ts';
import { buildingWaits, upgradeWaits } from './baseNotices.ts';
import { countWork } from './countWork.ts';
import { openSpeedUp } from './upgradePath.ts';

const { MAIN, TECHNOLOGY } = BuildConst.BUILD_KIND;

export interface BuildMainView extends Skin<'BuildMainSkin'> {}
export class BuildMainView extends BaseView {
  private readonly heroFigure = new HeroAnim();
  private readonly spiritItem: BuildItem;

  constructor() {
    super();
    this.skinName = 'BuildMainSkin';
    this.figureGrp.addChild(this.heroFigure);
    this.spiritItem = new BuildItem(this.spiritGrp, TECHNOLOGY);
    UIUtil.onTap(this.upgradeBtn, () => GameGlobal.viewer.open('BUILD_MAIN_ALERT_UI'));
    UIUtil.onTap(this.timerGrp.speedBtn, () => openSpeedUp(MAIN));
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    const { figureClass, figureKind, roleName } = player();
    this.heroFigure.playFigure(UIUtil.roleModelId(figureKind, figureClass), null, true);
    this.nameLbl.text = roleName;
    this.refresh();
  }

  override onExit(): void {
    this.heroFigure.release();
    this.spiritItem.destroy();
    stopTweens(this.timerGrp.busyImg);
    GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, 'MAIN_BOTTOM_UI');
  }

  private refresh(): void {
    this.refreshMain();
    this.spiritItem.setBuildData(house().gathering);
    this.refreshRedDots();
  }

  private refreshMain(): void {
    const main = house().findBuildingByType(MAIN);
    const row = main && ConfigUtil.getRow('DONGFU_RENMAI_FIG', main.level);
    const { busyImg, timeLbl, workBar } = this.timerGrp;
    this.levelLbl.text = row?.name ?? '';
    this.levelLbl.color = UIUtil.qualityStyle(row?.quality).textColor ?? 0;
    this.gradeImg.source = row ? gradeImage(row.quality) : '';
    this.descLbl.text = row?.unlockText ?? '';
    this.timerGrp.visible = main?.isUpgrading === true;
    stopCountdown(timeLbl);
    if (!main?.isUpgrading) return;
    hammer(busyImg);
    workBar.max = house().upgradeDuration(MAIN);
    countWork(timeLbl, main, {
      tick: left => {
        workBar.value = workBar.max - left;
      },
      done: () => this.refreshMain(),
    });
  }

  private refreshRedDots(): void {
    UIUtil.setRedDot(this.upgradeBtn, upgradeWaits(MAIN));
    this.spiritItem.setRedDot(buildingWaits(TECHNOLOGY));
  }
}
