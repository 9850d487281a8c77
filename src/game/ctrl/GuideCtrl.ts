/** Leads new players from step to step. */
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { ConfigUtil } from '../../core/utils/ConfigUtil.ts';
import { GuideModel } from '../model/GuideModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.GUIDE]: GuideCtrl;
  }
}

export class GuideCtrl extends BaseCtrl<GuideModel> {
  override init(): void {
    this.initModel(GuideModel);
  }

  /** `step` is a row of the guide table. */
  showGuideStep(step: number): void {
    if (ConfigUtil.getRow('GUIDE', step)) GameGlobal.viewer.open('GUIDE_UTIL_UI', step);
  }
}
