/** Whether a player is there, or since when not. */
import { Util } from '#core/utils/Util';
import { unitsOf } from '#data/const/time';

/**
 * Tells the time since a player was last online in its largest unit alone: 90000 seconds, a day
 * and an hour, read as one day.
 */
const ONLINE = '在线';
const JUST_LEFT = '刚刚离开';
const LONG = 7;

export function lastSeen(online: boolean, lastOnlineTime: number): string {
  if (online) return ONLINE;
  // lastOnlineTime is in seconds, so the server's milliseconds are divided first.
  const { days, hours, minutes } = unitsOf(Math.floor(Util.serverNow() / 1000) - lastOnlineTime);
  if (days >= LONG) return `离线${LONG}天以上`;
  if (days > 0) return `离线${days}天`;
  if (hours > 0) return `离线${hours}小时`;
  return minutes > 0 ? `离线${minutes}分钟` : JUST_LEFT;
}
