/** Takes away what has ended: it can be looked at for the rest of the day. By then it may have begun anew, and stays. */
import { Util } from '#core/utils/Util';
import { clock } from '#engine';

export function clearAtMidnight(hasEnded: () => boolean, clear: () => void): void {
  clock.after(Util.msToMidnight(), () => {
    if (hasEnded()) clear();
  });
}
