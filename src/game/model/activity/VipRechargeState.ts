/** Offers for those who have paid much. */
import { Family } from '#core/base/Family';

export class VipRechargeState extends Family {
  hasRechargeVipRedDot(): boolean {
    return false;
  }
}
