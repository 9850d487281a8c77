/** The next level of the main building: what all heroes gain by it, and what it takes. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { PlayRuleConst } from '#core/const/PlayRuleConst';
import { heroes, house, login, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { BuildConst } from '#data/const/BuildConst';
import { clock } from '#engine';
import { barrierToLevel, barrierToWork } from '#game/model/build/barrierToBuild';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { type Step, showSteps } from '#game/view/common/parts/showSteps';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { upgradeWaits } from './baseNotices.ts';
import { openSpeedUp, startUpgrade } from './upgradePath.ts';

const { MAIN } = BuildConst.BUILD_KIND;
/** The tutorial that led here goes on once the window has closed, after so many milliseconds. */
const [GUIDED, GUIDED_ON] = ['main_building', 'main_building_grows'];
const SETTLED = 50;

export interface BuildMainAlert extends Skin<'BuildMainAlertSkin'> {}
export class BuildMainAlert extends BaseView {
  constructor() {
    super();
    this.skinName = 'BuildMainAlertSkin';
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.upgradeButton, () => startUpgrade(MAIN, () => this.onUpgradeConfirmed()));
    UIUtil.onTap(this.speedButton, () => openSpeedUp(MAIN));
    UIUtil.onTap(this.previewButton, () => GameGlobal.viewer.open('BUILD_MAIN_PREVIEW_UI'));
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(PlayRuleConst.TYPE.BUILD_MAIN));
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.DONGBU_BUILD_MAIN_ALERT]: this.close });
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const [leader] = heroes().getLineupHeroes();
    this.heroGroup.visible = leader !== undefined;
    if (leader) {
      this.heroGroup.heroFrame.source = UIUtil.qualityFrame(leader.heroData.quality);
      this.heroGroup.heroPortrait.source = UIUtil.itemIconPath(leader.heroData.iconPath);
    }
    this.heroGroup.captionLabel.text = getText(player().figureKind === 1 ? 'MAIN_DES_LM' : 'MAIN_DES_BL');
    const main = house().findBuildingByType(MAIN);
    const now = main && stepOf(main.level);
    if (!main || !now) return;
    const next = stepOf(main.level + 1);
    showSteps(this, now, next);
    const { nextGrp, nowGrp } = this.stepsGrp;
    nowGrp.stepLbl.color = gradeInk(main.level);
    nextGrp.stepLbl.color = gradeInk(main.level + 1);
    this.costList.items = main.row?.cost ?? [];
    const isWaiting = next !== null && !main.isUpgrading;
    showBarrier(this.upgradeButton, () => (isWaiting ? barrierToLevel(main) : undefined), {
      barrierLbl: this.barrierLbl,
      prices: this.costList,
    });
    if (isWaiting) showBarrier(this.upgradeButton, () => barrierToWork(main));
    this.costList.visible &&= isWaiting;
    setShown(this.upgradeButton, next !== null && !main.isUpgrading);
    setShown(this.speedButton, main.isUpgrading);
    UIUtil.setRedDot(this.upgradeButton, upgradeWaits(MAIN));
  }

  private onUpgradeConfirmed(): void {
    tell(MessageConst.DONGBU_BUILD_MAIN_ALERT);
    GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, 'BUILD_MAIN_ALERT_UI');
    if (login().guideMarker !== GUIDED) return;
    clock.after(SETTLED, () => {
      login().guideMarker = GUIDED_ON;
      tell(MessageConst.CHECK_GUIDD);
    });
  }
}

const gradeInk = (level: number): number =>
  UIUtil.qualityInk(ConfigUtil.getRow('DONGFU_RENMAI_FIG', level)?.quality);

function stepOf(level: number): Step | null {
  const row = ConfigUtil.getRow('DONGFU_RENMAI_FIG', level);
  return row
    ? {
        name: `${row.name}　${UIUtil.qualityName(row.quality)}${level}级`,
        attrs: toldAttrs(row.attrs),
      }
    : null;
}
