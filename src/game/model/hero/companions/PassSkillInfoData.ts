/** A passive skill of another player's fostered pet. */
import { BaseClass } from '#core/base/BaseClass';
import type { ProfileRecord } from '../../player/OtherPlayerData.ts';

type Record = ProfileRecord['petFosters'][number]['passiveSkills'][number];

export class PassSkillInfoData extends BaseClass {
  skillId = 0;
  skillLevel = 0;
  unlocked = false;

  /**
   * Copied field by field, since `unlocked` comes as a number and is kept as a boolean.
   */
  override parseRecord({ skillId, skillLevel, unlocked }: Record): void {
    this.skillId = skillId;
    this.skillLevel = skillLevel;
    // Just 1 counts as unlocked; 0 or 2 would give false.
    this.unlocked = unlocked === 1;
  }
}
