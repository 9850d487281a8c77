/** The contest across the servers. */
import { Family } from '#core/base/Family';

export class CrossArenaState extends Family {
  /** Once a day, the best three are shown. There is no contest yet. */
  checkCrossTopThreeShow(): void {}
}
