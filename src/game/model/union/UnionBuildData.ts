/** What the player has given to the guild. */
import { BaseClass } from '#core/base/BaseClass';
import type { Reply } from '../Reply.ts';

export class UnionBuildData extends BaseClass {
  donationsToday = 0;

  parse({ donationsToday }: Reply<'SC_RECEIVE_DONATE_INFO'>): void {
    this.donationsToday = donationsToday;
  }
}
