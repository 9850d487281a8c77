/** The tree of prayers. */
import { Family } from '#core/base/Family';

export class PrayTreeState extends Family {
  /** The end is told in seconds. */
  prayTree: { endTime: number; actionsLeft: number } | null = null;
  prayTreeRefreshTimer = 0;

  hasPrayTreeReward(): boolean {
    return false;
  }

  /** On a new day: asks for the tree on the first of its days. */
  checkPrayTreeWindow(): void {}
}
