/** What the arenas and the maps with other players have in common. Each keeps its state in `arena/`. */
import { BaseModel } from '#core/base/BaseModel';
import { joinFamilies } from '#core/base/Family';
import { carbon, common } from '#core/features';
import { SystemConst } from '#data/const/SystemConst';
import { families } from '#families/ArenaModel';
import type { ArenaCtrl } from '../ctrl/ArenaCtrl.ts';

export class ArenaModel extends BaseModel<ArenaCtrl> {
  constructor(ctrl: ArenaCtrl) {
    super(ctrl);
    joinFamilies(this, families);
  }

  hasCrossWarChallenges(): boolean {
    return common().isSystemOpen(SystemConst.FEATURE_ID.SGZC) && carbon().crossWarTimesLeft > 0;
  }

  hasAnyArenaRedDot(): boolean {
    return (
      this.hasArenaChallenges() ||
      this.hasSkyChallenges() ||
      this.hasCrossTodo() ||
      this.hasCrossWarChallenges()
    );
  }
}
