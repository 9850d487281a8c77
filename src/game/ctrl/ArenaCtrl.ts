/** Speaks with the server of the arenas and of the maps with other players. Each has its messages in `arena/`. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { joinFamilies } from '#core/base/Family';
import type { SystemConst } from '#data/const/SystemConst';
import { families } from '#families/ArenaCtrl';
import { ArenaModel } from '../model/ArenaModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.ARENA]: ArenaCtrl;
  }
}

export class ArenaCtrl extends BaseCtrl<ArenaModel> {
  override init(): void {
    this.initModel(ArenaModel);
    joinFamilies(this, families);
  }
}
