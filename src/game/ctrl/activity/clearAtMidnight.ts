/** Takes away what has ended: it can be looked at for the rest of the day. By then it may have begun anew, and stays. */

import { session } from '#core/session';
import { Util } from '#core/utils/Util';

export function clearAtMidnight(hasEnded: () => boolean, clear: () => void): void {
  session.after(Util.msToMidnight(), () => {
    if (hasEnded()) clear();
  });
}
