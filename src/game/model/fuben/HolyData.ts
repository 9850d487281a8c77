/** The player's forbidden land: how high it has risen, the beasts in it, and what can still be done today. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import type { Reply } from '../Reply.ts';
import { HolyInfo } from './HolyInfo.ts';

type HolyRecord = Reply<'SC_CARBON_HOLY_DATA'>;

/** The fields stand in the message. */
export interface HolyData extends Omit<HolyRecord, 'units'> {}
export class HolyData {
  units: readonly HolyInfo[] = [];

  constructor({ units, ...record }: HolyRecord) {
    Object.assign(this, record);
    this.setUnits(units);
  }

  setUnits(units: HolyRecord['units']): void {
    this.units = units.map(({ id, progress }) => new HolyInfo(id, progress));
  }

  get config(): RowOf<'WEST_LAYER_FIG'> | undefined {
    return ConfigUtil.getRow('WEST_LAYER_FIG', this.level);
  }

  /** The poachers of the land's level; none while the id is 0. */
  get boss(): HolyInfo | null {
    return this.bossId ? new HolyInfo(this.bossId, 0) : null;
  }

  findUnit(id: number): HolyInfo | undefined {
    return this.units.find(unit => unit.id === id);
  }

  /** The next box on the way up. */
  nextBox(): { id: number; isReached: boolean } | null {
    const box = ConfigUtil.holyRewardList().find(
      ({ id }) => id > this.level || !this.claimedBoxes.includes(id),
    );
    return box ? { id: box.id, isReached: box.id <= this.level } : null;
  }
}
