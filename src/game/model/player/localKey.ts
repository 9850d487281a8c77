import { Util } from '#core/utils/Util';
import { dateOf } from '#data/const/time';

/** What the device remembers for whoever plays on it. */
export const localKey = {
  /** The role that was in the game last. */
  lastRole: 'lastRole',
  /** The day on which the player looked at the steps of the spirit gathering, as in `dayText`. */
  buildNoticeDate: 'buildNoticeDate',
  /** `PENDING` while one of them could be paid for and the player has not looked. */
  buildNoticeFlag: 'buildNoticeFlag',
} as const;

export const PENDING = '1';

export function dayText(): string {
  const [year, month, day] = dateOf(Util.serverNow());
  return `${year}${month - 1}${day}`;
}
