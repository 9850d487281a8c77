/** The wheel of the fair, which turns for what is recharged. */
import type { HubPanel } from '../../ActivityHub.ts';
import { LimitRechargeTurnView } from '../../limitGift/LimitRechargeTurnView.ts';

export class HolidayTurnRecharge extends LimitRechargeTurnView implements HubPanel {
  getTurnPanel(): LimitRechargeTurnView | null {
    return this.isTurning ? this : null;
  }
}
