/** How long the search for relics goes on, for its windows, and what becomes of them at its end. */
import type { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import { leaveWhenOver } from '../leaveWhenOver.ts';

export function searchTimeLeft(): string {
  const { endTime = 0 } = activities().relicSearch ?? {};
  return endTime ? getText('TIME_LEFT_IS', Util.formatDuration(endTime)) : getText('ACTIVITY_END_TIP');
}

/** Shaft and boards can be looked at for a day after the end; all else ends at once. */
export const leaveWithSearch = (view: BaseView, canBeLookedAt = false): void =>
  leaveWhenOver(view, () => {
    const search = activities().relicSearch;
    return !search || (!canBeLookedAt && search.endTime <= 0);
  });
