/** How long a board of the race goes on. */
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';

/** Seconds; 0 for a board that is over. */
export const raceTimeLeft = (endTime: number): string =>
  getText('TIME_LEFT_IS', endTime > 0 ? Util.formatDuration(endTime) : getText('ACTIVITY_END'));
