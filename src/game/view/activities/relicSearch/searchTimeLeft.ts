/** How long the search for relics goes on, for its windows. */
import { activities } from '#core/features';
import { Util } from '#core/utils/Util';

export const SEARCH_ENDED = '活动已结束';

export function searchTimeLeft(): string {
  const { endTime = 0 } = activities().relicSearch ?? {};
  return endTime ? `剩余时间 ${Util.formatDuration(endTime)}` : SEARCH_ENDED;
}
