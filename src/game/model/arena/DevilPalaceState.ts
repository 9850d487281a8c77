/** The devils' palace. */
import { Family } from '#core/base/Family';

export class DevilPalaceState extends Family {
  /** The server of another player in the palace. Nobody else is there yet. */
  palaceUnitValue(_roleId: number): number {
    return 0;
  }
}
