/** Small things that the player finds again and again: from the fifth time in a row on, they need no window. */
import { ConfigUtil } from '#core/utils/ConfigUtil';

const WINDOWS = 4;
/** From this quality on, a thing is worth a window each time. */
const PRECIOUS = 5;

export class RepeatedFinds {
  private last = 0;
  private times = 0;

  /** Gives the item and its count if it is all that was found, and small, and well known by now. */
  add(rewards: readonly unknown[]): readonly [id: number, count: number] | null {
    const [only] = rewards.length === 1 ? rewards : [];
    const [id = 0, count = 0]: readonly number[] = Array.isArray(only) ? only : [];
    const isSmall = ConfigUtil.getField('ITEM', id, 'quality', PRECIOUS) < PRECIOUS;
    this.times = isSmall && id === this.last ? this.times + 1 : 1;
    this.last = isSmall ? id : 0;
    return isSmall && this.times > WINDOWS ? [id, count] : null;
  }
}
