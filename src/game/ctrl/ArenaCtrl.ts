/** Speaks with the server of the arenas. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import type { SystemConst } from '#core/const/SystemConst';
import { ArenaModel } from '../model/ArenaModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.ARENA]: ArenaCtrl;
  }
}

export class ArenaCtrl extends BaseCtrl<ArenaModel> {
  override init(): void {
    this.initModel(ArenaModel);
  }
}
