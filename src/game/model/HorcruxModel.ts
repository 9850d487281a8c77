/** Which horcruxes the player has woken. */
import { BaseModel } from '../../core/base/BaseModel.ts';

export class HorcruxModel extends BaseModel {
  /** One could be woken with what the player owns. */
  hasActivatable(): boolean {
    return false;
  }
}
