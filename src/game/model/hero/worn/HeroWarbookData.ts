/** A war book of another player's hero. */
import { BaseClass } from '#core/base/BaseClass';
import type { ProfileRecord } from '../../player/OtherPlayerData.ts';

type Record = ProfileRecord['warbooks'][number];

/**
 * Merges with the class below, which so has the record's fields without declaring them;
 * `parseRecord` copies their values in.
 */
export interface HeroWarbookData extends Record {}
export class HeroWarbookData extends BaseClass {
  override parseRecord(record: Record): void {
    Object.assign(this, record);
  }
}
