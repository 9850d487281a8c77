/** A soul that a hero wears, in one of six slots. */

import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PackageConst } from '#data/const/PackageConst';
import type { RecordOf } from '#data/messages/Messages';
import type { wornCharm } from '#data/messages/Records';
import { PRECIOUS_SOUL } from '#rules/growth/soulGrowth';
import { rowAt } from '../../package/rowAt.ts';
import { WornCharm } from './WornCharm.ts';
import { placeOf, slotOf } from './wornPlace.ts';

export class HeroXianHunData extends WornCharm {
  protected readonly bagKind = PackageConst.BAG_KIND.TYPE_XIANHUN;
  maxLevel = 0;

  override parseRecord(record: RecordOf<typeof wornCharm>): void {
    super.parseRecord(record);
    while (rowAt('XIANHUN_LEVELUP_FIG', this.item.itemId, this.maxLevel + 1)?.attrs) this.maxLevel++;
  }

  /** Whether the hero at that place wears it, and there is something to feed; for several `steps`, enough for so many levels. */
  canDevour(position: number, breakLevel: number, steps = 1): boolean {
    if (placeOf(this) !== position) return false;
    const needed = ConfigUtil.getField('XIANHUN_POS_UNLOCK_FIG', slotOf(this), 'breakLevel', 0);
    return needed <= breakLevel && this.canRise(steps);
  }

  /** Food is eaten first, then the souls that nobody keeps. */
  canRise(steps = 1): boolean {
    const { equipInfo, itemId } = this.item;
    const { exp, level } = equipInfo;
    if (level >= this.maxLevel) return false;
    const worth = items().soulFeedWorth(PRECIOUS_SOUL);
    const lacking = (rowAt('XIANHUN_LEVELUP_FIG', itemId, level)?.exp ?? 0) - exp;
    return worth > 0 && (steps === 1 || worth >= steps * lacking);
  }
}
