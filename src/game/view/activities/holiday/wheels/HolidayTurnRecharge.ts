/** The wheel of the fair, which turns for what is recharged. */
import { UIUtil } from '#core/utils/UIUtil';
import type { HubPanel } from '../../ActivityHub.ts';
import { LimitRechargeTurnView } from '../../limitGift/LimitRechargeTurnView.ts';

export class HolidayTurnRecharge extends LimitRechargeTurnView implements HubPanel {
  /** What is left to turn and to win is told while the light still runs. Only its tab has a dot. */
  override refresh(): void {
    if (this.isTurning) this.refreshHeader();
    else super.refresh();
    UIUtil.setRedDot(this.wheelGrp.spinBtn, false);
  }

  getTurnPanel(): LimitRechargeTurnView | null {
    return this.isTurning ? this : null;
  }
}
