/** What is left of an activity, as players read it. */
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import type { Milliseconds } from '#data/const/time';

export const timeLeft = (left: Milliseconds): string =>
  left > 0 ? Util.formatRemaining(left) : getText('ACTIVITY_END');
