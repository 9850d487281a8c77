/** Which horcruxes the player has woken. */
import { BaseModel } from '#core/base/BaseModel';

export class HorcruxModel extends BaseModel {
  /** So much longer idle earnings pile up. */
  getDurationBonusMs(): number {
    return 0;
  }

  /** Percent by which the formation building brings more. */
  getPercentBonus(): number {
    return 0;
  }

  /** One could be woken with what the player owns. */
  hasActivatable(): boolean {
    return false;
  }
}
