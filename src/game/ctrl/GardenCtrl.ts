/** Walks the garden and fishes in its ponds. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import type { SystemConst } from '#core/const/SystemConst';
import { GardenModel } from '../model/GardenModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.GARDEN]: GardenCtrl;
  }
}

export class GardenCtrl extends BaseCtrl<GardenModel> {
  override init(): void {
    this.initModel(GardenModel);
  }
}
