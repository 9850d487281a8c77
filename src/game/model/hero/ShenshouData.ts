/** A divine beast of another player. */
import { BaseClass } from '#core/base/BaseClass';
import type { ProfileRecord } from '../player/OtherPlayerData.ts';

type Record = ProfileRecord['divineBeasts'][number];

/**
 * Merges with the class below, which so has the record's fields in its type without declaring or
 * initialising them.
 */
export interface ShenshouData extends Record {}
export class ShenshouData extends BaseClass {
  override parseRecord(record: Record): void {
    Object.assign(this, record);
  }
}
