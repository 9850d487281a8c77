/** The altar of prayers. */
import { Family } from '#core/base/Family';
import type { RunningActivity } from './RunningActivity.ts';

/**
 * An altar is a running activity with its currency and item counts; `getPrayAltar` may give null,
 * so callers must check first.
 */
interface PrayAltar extends RunningActivity {
  /** Items 40288, 40302 and 40303. */
  currency: number;
  prayItems: number;
  robItems: number;
}

export class PrayAltarState extends Family {
  getPrayAltar(): PrayAltar | null {
    return null;
  }

  hasPrayAltarRedDot(): boolean {
    return false;
  }
}
