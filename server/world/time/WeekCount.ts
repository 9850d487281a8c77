/** Something that a role may do so many times a week; it begins anew on Monday. */

import type { World } from '../World.ts';
import { DayCount } from './DayCount.ts';

export class WeekCount extends DayCount {
  protected override isCurrent({ clock }: World, at: number): boolean {
    return clock.weeksSince(at) === 0;
  }
}
