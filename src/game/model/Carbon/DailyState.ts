/** The dungeons that give materials every day. */
import { Family } from '#core/base/Family';

export class DailyState extends Family {
  hasDailyRedDot(): boolean {
    return false;
  }
}
