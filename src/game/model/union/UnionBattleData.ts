/** The guild battle: how the player stands in it, who fights on which field, and what it has brought. */
import { BaseClass } from '#core/base/BaseClass';

export class UnionBattleData extends BaseClass {
  battleActive = false;
  /** 0 for none. */
  rank = 0;
  score = 0;
  power = 0;
  streak = 0;
  /** Of the power, in hundredths of a per cent. */
  change = 0;

  hasScoreRewardRedDot(): boolean {
    return false;
  }
}
