/** What the windows of the palace of silence know of it. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { weekdayOf } from '#data/const/time';

export const RULES = 209;

const NEEDED = 50;

export const settings = () => ConfigUtil.getRow('PUB_ZOM_BASE_FIG', 1);

/** Points for the way up. */
export const pointsNeeded = (): number => settings()?.needed || NEEDED;

/** 1 for days of the first list, 2 for all others. */
export function dayKind(): 1 | 2 {
  return settings()?.days.includes(weekdayOf(Util.serverNow())) ? 1 : 2;
}
