/** Small things that the player finds again and again: once windows have told of each of them often, they need none. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount } from '#data/tables/Tables';

const WINDOWS = 4;
/** More at once want to be looked at. */
const MOST = 3;
/** From this quality on, a thing is worth a window each time. */
const PRECIOUS = 5;

const isSmall = (reward: unknown): reward is ItemCount =>
  Array.isArray(reward) && ConfigUtil.getField('ITEM', reward[0], 'quality', PRECIOUS) < PRECIOUS;

export class RepeatedFinds {
  /** By item. */
  private readonly windows = new Map<number, number>();

  /** Gives what was found if all of it is small, and well known by now. */
  add(rewards: readonly unknown[]): readonly ItemCount[] | null {
    const finds = rewards.filter(isSmall);
    const timesOf = ([id]: ItemCount) => this.windows.get(id) ?? 0;
    if (
      finds.length === rewards.length &&
      finds.length <= MOST &&
      finds.every(one => timesOf(one) >= WINDOWS)
    )
      return finds;
    for (const find of finds) this.windows.set(find[0], timesOf(find) + 1);
    return null;
  }
}
