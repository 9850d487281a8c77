/** The trial through which the player ascends to the universe. */
import { Family } from '#core/base/Family';

export class AscensionState extends Family {
  /** 1 once the player has a place in the universe. */
  universeState = 0;
}
