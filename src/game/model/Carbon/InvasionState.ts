/** The invasion of the devils, stage by stage. */
import { Family } from '#core/base/Family';

export class InvasionState extends Family {
  hasInvasionRedDot(): boolean {
    return false;
  }
}
