/** Whether a player is there, or since when not. */
import { Util } from '#core/utils/Util';

const [MINUTE, HOUR, DAY] = [60, 3600, 86_400];
const ONLINE = '在线';
const JUST_LEFT = '刚刚离开';
const LONG_AWAY = '离线7天以上';

export function lastSeen(online: boolean, lastOnlineTime: number): string {
  if (online) return ONLINE;
  const away = Math.floor(Util.serverNow() / 1000) - lastOnlineTime;
  if (away < MINUTE) return JUST_LEFT;
  if (away < HOUR) return `离线${Math.floor(away / MINUTE)}分钟`;
  if (away < DAY) return `离线${Math.floor(away / HOUR)}小时`;
  return away < 7 * DAY ? `离线${Math.floor(away / DAY)}天` : LONG_AWAY;
}
