/** Both workshops: how far they have come, the study that goes on there, and the ways to more of it. */
import { BaseView } from '#core/base/BaseView';
import { house } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ON_PAPER } from '#data/const/colours';
import type { DisplayNode } from '#engine';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { finishTerm, showTerm, workshopName } from './workshopTerm.ts';

/**
 * Two fixed panels, where the one at index i stands for workshop i + 1; the whole view counts on
 * that order. `refreshFromModel` redraws levels, bars and dots on opening and when the model has
 * changed, while `tick` redraws just the running terms. Taps pass a workshop's number to the two
 * open methods, which look the workshop up before they open a window.
 */
const RULES = 182;
const [EXP, TOP] = [{ textColor: ON_PAPER.enough }, { textColor: 0xffb200 }];

export interface BuildWorkshopView extends Skin<'BuildWorkshopSkin'> {}
export class BuildWorkshopView extends BaseView {
  constructor() {
    super();
    this.skinName = 'BuildWorkshopSkin';
    for (const [i, part] of this.panels.entries()) {
      // Each turn of the loop has its own constant, so a tap keeps the right number, and the model
      // is looked up when the tap comes.
      const workshop = i + 1;
      part.termGrp.costList.itemRenderer = CostItem2Renderer;
      UIUtil.onTap(part.upgradeBtn, () => this.openUpgradeWindow(workshop));
      UIUtil.onTap(part.makeBtn, () => this.openMakeWindow(workshop));
      UIUtil.onTap(part.termGrp.finishBtn, () => finishTerm(house().workshopByType(workshop)));
    }
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(RULES, getText('SHUGE_RULE')));
    keepFresh(this, this.refreshFromModel);
  }

  private get panels() {
    return [this.workshop1, this.workshop2];
  }

  override onOpen(): void {
    this.refreshFromModel();
  }

  override tick(): void {
    this.refreshCountdown();
  }

  private refreshFromModel(): void {
    for (const [i, part] of this.panels.entries()) {
      const workshop = house().workshopByType(i + 1);
      // A workshop that isn't found leaves its panel as it was, and the other one is still drawn.
      if (!workshop) continue;
      const { exp, isBusy, isMax, level, neededExp } = workshop;
      part.levelLbl.elements = [
        { text: `${workshopName(i + 1)}　${level}级` },
        ...(isMax ? [{ text: `　${getText('HAVE_MAXLEVEL')}`, style: TOP }] : []),
      ];
      part.expLbl.elements = isMax ? [] : [{ text: '经验　' }, { text: `${exp}/${neededExp}`, style: EXP }];
      // A `neededExp` of 0 gives a maximum of 1, so with nothing left to need, the top level shows
      // 1 of 1, a full bar. Below the top, 30 of 120 fills a quarter.
      part.expBar.max = neededExp || 1;
      part.expBar.value = isMax ? 1 : exp;
      // Both must hold: a busy workshop shows its term instead, and one at the top has no level
      // left to study for.
      setShown(part.idleGrp, !isBusy && !isMax);
      setShown(part.upgradeBtn, !isMax);
    }
    this.refreshRedDots();
    this.refreshCountdown();
  }

  private refreshRedDots(): void {
    for (const [i, part] of this.panels.entries()) {
      UIUtil.setRedDot(part.makeBtn, house().canMakeInWorkshop(i + 1));
      UIUtil.setRedDot(part.upgradeBtn, house().canBuyWorkshopTerm(i + 1));
    }
  }

  private refreshCountdown(): void {
    for (const [i, part] of this.panels.entries()) showTerm(part.termGrp, house().workshopByType(i + 1));
  }

  /** What a formation lacks comes first: there is always something that could be made. */
  override findHandPart(): DisplayNode | undefined {
    // `findIndex` gives -1 for none. With `place` -1 and `term` 1 the hand goes to the second
    // panel's upgrade button; with both at -1 the lookup gives undefined.
    const place = this.panels.findIndex((_, i) => house().canMakeMissing(i + 1));
    const term = this.panels.findIndex((_, i) => house().canBuyWorkshopTerm(i + 1));
    return place < 0 ? this.panels[term]?.upgradeBtn : this.panels[place]?.makeBtn;
  }

  // ---- also where jumps lead

  openUpgradeWindow(number: number): void {
    const workshop = house().workshopByType(number);
    // The button is hidden at the top level, but a jump doesn't need the button, so the refusal is
    // given here.
    if (workshop?.isMax) GameGlobal.tips.refuse(getText('HAVE_MAXLEVEL'));
    else if (workshop) GameGlobal.viewer.open('BUILD_WORKSHOP_UPGRADE_VIEW', workshop);
  }

  openMakeWindow(number: number): void {
    const workshop = house().workshopByType(number);
    if (workshop) GameGlobal.viewer.open('BUILD_WORKSHOP_MAKE_VIEW', workshop);
  }
}
