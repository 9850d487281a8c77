/** A relic, whether the player has it or not. */
import type { RecordOf } from '#data/messages/Messages';
import type { relic } from '#data/messages/Records';
import { BaseClass } from '../../../core/base/BaseClass.ts';

type Relic = RecordOf<typeof relic>;

export class DemonWeaponData extends BaseClass {
  id: number;
  level = 0;
  star = 1;
  starExp = 0;
  skillLevel = 0;
  /** The place in the line-up that it stands by; 0 for none. */
  formationPos = 0;
  slotBookIds: number[] = [];
  slotStates: number[] = [];
  owned = false;

  constructor(id = 0) {
    super();
    this.id = id;
  }

  override parseRecord(record: Relic): void {
    Object.assign(this, record, { owned: true });
  }
}
