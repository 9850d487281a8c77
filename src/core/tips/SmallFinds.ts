/** Whoever claims one thing after the other reads the first in a window. Small things that follow soon need none. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PackageConst } from '#data/const/PackageConst';
import type { ItemCount } from '#data/tables/Tables';
import { clock } from '#engine';

const { ITEM_TYPE } = PackageConst;

/** Milliseconds since the player has last read of gains. */
const SOON = 20_000;
/** From this quality on, material is worth a window each time. */
const PRECIOUS = 6;
/** What a window shows in one line. */
const MOST = 5;

export class SmallFinds {
  private readAt = Number.NEGATIVE_INFINITY;

  /** The player has read what there was to read. */
  onRead(): void {
    this.readAt = clock.now;
  }

  /** Gives items and counts if the rewards need no window. */
  take(rewards: readonly unknown[]): readonly ItemCount[] | null {
    if (clock.now - this.readAt > SOON || rewards.length > MOST) return null;
    const finds = rewards.flatMap(reward => (isSmall(reward) ? [reward] : []));
    if (finds.length < rewards.length) return null;
    this.onRead();
    return finds;
  }
}

/** Money and material; what has more to it than a count tells so in a window. */
function isSmall(reward: unknown): reward is ItemCount {
  if (!Array.isArray(reward) || reward[2]) return false;
  const row = ConfigUtil.getRow('ITEM', reward[0]);
  return (
    row?.type === ITEM_TYPE.TYPE_CURRENCY || (row?.type === ITEM_TYPE.TYPE_PROP && row.quality < PRECIOUS)
  );
}
