/** A spirit animal of another player. */
import { BaseClass } from '#core/base/BaseClass';
import type { ProfileRecord } from '../player/OtherPlayerData.ts';

type Record = ProfileRecord['spiritAnimals'][number];

export interface SpiritAnimalData extends Record {}
export class SpiritAnimalData extends BaseClass {
  override parseRecord(record: Record): void {
    // Copies only the top level: lists and objects inside the record stay shared with whoever else
    // holds it.
    Object.assign(this, record);
  }
}
