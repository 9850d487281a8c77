/** A fostered pet of another player, with its skills and runes. */
import { BaseClass } from '#core/base/BaseClass';
import type { ProfileRecord } from '../player/OtherPlayerData.ts';

type Record = ProfileRecord['petFosters'][number];

export interface PetFosterInfoData extends Record {}
export class PetFosterInfoData extends BaseClass {
  override parseRecord(record: Record): void {
    Object.assign(this, record);
  }
}
