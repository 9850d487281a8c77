/** Claims the rewards for features that have opened. */
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
import { FeatureModel } from '../model/FeatureModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.FEATURE]: FeatureCtrl;
  }
}

export class FeatureCtrl extends BaseCtrl<FeatureModel> {
  override init(): void {
    this.initModel(FeatureModel);
  }
}
