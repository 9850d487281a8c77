/** When something was said, without year and seconds: 05-01 08:00. */
import { Util } from '#core/utils/Util';

export const shortTime = (seconds: number): string => Util.formatDateTime(seconds, true).slice(0, -3);
