/** A building of the home base. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { Seconds } from '#data/const/time';
import type { RecordOf } from '#data/messages/Messages';
import type { building } from '#data/messages/main/house';
import { buildingRow, secondsUntil } from '#rules/baseBuildings';

export class BuildInfoData extends BaseClass {
  /** One of `BuildConst`. */
  type = 0;
  level = 0;
  outputTime: Seconds = 0;
  endTime: Seconds = 0;
  state = 0;

  override parseRecord({ type, level, outputTime, endTime, state }: RecordOf<typeof building>): void {
    this.type = type;
    this.level = level;
    this.outputTime = outputTime;
    this.endTime = endTime;
    this.state = state;
  }

  /** Until the next level is reached; 0 while nobody works on the building. */
  get secondsLeft(): number {
    return secondsUntil(this.endTime, Util.serverNow());
  }

  get isUpgrading(): boolean {
    return this.secondsLeft > 0;
  }

  /** Of a mine. */
  get hasOutput(): boolean {
    return this.outputTime > 0 && Util.isPast(this.outputTime);
  }

  /** What the building gives, and what it takes to reach the next level. */
  get row() {
    return buildingRow(ConfigUtil.getRow, this.type, this.level);
  }

  get isMax(): boolean {
    return buildingRow(ConfigUtil.getRow, this.type, this.level + 1) === undefined;
  }
}
