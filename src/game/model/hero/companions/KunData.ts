/** A kun of another player. */
import { BaseClass } from '#core/base/BaseClass';
import type { ProfileRecord } from '../../player/OtherPlayerData.ts';

type Record = ProfileRecord['kunList'][number];

/**
 * Merges with the class below, which so has the record's fields by type without declaring or
 * initialising them.
 */
export interface KunData extends Record {}
export class KunData extends BaseClass {
  override parseRecord(record: Record): void {
    Object.assign(this, record);
  }
}
