/** How long a board of the race goes on. */
import { Util } from '#core/utils/Util';

/** Seconds; 0 for a board that is over. */
export const raceTimeLeft = (endTime: number): string =>
  `剩余时间 ${endTime > 0 ? Util.formatDuration(endTime) : '已结束'}`;
