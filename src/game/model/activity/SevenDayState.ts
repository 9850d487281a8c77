/** The seven days of a new player. */
import { Family } from '#core/base/Family';

export class SevenDayState extends Family {
  hasSevenDayTaskReward(): boolean {
    return false;
  }
}
