/** The player's heroes: who stands in the line-up, and what the player looks like. */
import type { RecordOf } from '#data/messages/Messages';
import type { lineupHero } from '#data/messages/Records';
import { BaseModel } from '../../core/base/BaseModel.ts';

export type LineupHero = RecordOf<typeof lineupHero>;

export class HeroModel extends BaseModel {
  lineup: LineupHero[] = [];

  /** 0 for the looks that a player begins with. */
  faceModelId = 0;
  lookPartId = 0;
  /** A new look was won and not seen yet. */
  lookRedDot = false;

  /** `position` is a place of the formation, 1 to 6. */
  getFormationHeroAt(position: number): LineupHero | undefined {
    return this.lineup.find(({ formationSlot }) => formationSlot === position);
  }

  hasHeroTabRedDot(): boolean {
    return false;
  }

  hasGodNotice(): boolean {
    return false;
  }
}
