/** How long the search for relics goes on, for its windows, and what becomes of them at its end. */
import type { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { Util } from '#core/utils/Util';
import { leaveWhenOver } from '../leaveWhenOver.ts';

export const SEARCH_ENDED = '活动已结束';

export function searchTimeLeft(): string {
  const { endTime = 0 } = activities().relicSearch ?? {};
  return endTime ? `剩余时间 ${Util.formatDuration(endTime)}` : SEARCH_ENDED;
}

/** Shaft and boards can be looked at for a day after the end; all else ends at once. */
export const leaveWithSearch = (view: BaseView, canBeLookedAt = false): void =>
  leaveWhenOver(view, () => {
    const search = activities().relicSearch;
    return !search || (!canBeLookedAt && search.endTime <= 0);
  });
