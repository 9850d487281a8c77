/** What belongs to the first days of a server. */
import { Family } from '#core/base/Family';

export class ServerOpenState extends Family {
  hasServerOpenActivities(): boolean {
    return false;
  }

  hasServerOpenActRedDot(): boolean {
    return false;
  }
}
