/** Tasks with a target. */
import { Family } from '#core/base/Family';

export class TargetTaskState extends Family {
  hasTargetTaskReward(): boolean {
    return false;
  }
}
