/** A relic. */
import type { RecordOf } from '#data/messages/Messages';
import type { relic } from '#data/messages/Records';
import { BaseClass } from '../../../core/base/BaseClass.ts';

type Relic = RecordOf<typeof relic>;

export interface DemonWeaponData extends Relic {}
export class DemonWeaponData extends BaseClass {
  owned = false;

  override parseRecord(record: Relic): void {
    Object.assign(this, record, { owned: true });
  }
}
